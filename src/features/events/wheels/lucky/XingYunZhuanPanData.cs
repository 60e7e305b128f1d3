namespace Lantern;

/// <summary>The lucky wheel: tells its logic what is pressed.</summary>
public sealed partial class XingYunZhuanPanData : CustomBehavior
{
    private const string Prefix = "XingYunZhuanPanLogic_";

    public int iconId;

    public List<Node> mItemParentList => itemsParent;

    public override void Init(object? param)
    {
        if (param is int id) iconId = id;
    }

    public void ClickButton(string times) => Post("ClickButton", times);

    public void LabelEvent(Node go) => Post("LabelEvent", go);

    public void Close() => Post("Close");

    public void HelpClick() => Post("HelpClick");

    public void TweenEvent() => Post("TweenEvent");

    public void Click() => Post("Click");

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject(className = "LogicLibrary.XingYunZhuanPanLogic");
        Post("Awake", this);
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnDestroy() => Post("OnDestroy");

    private static void Post(string what, object? param = null) => MsgDispatch.SendMsg(Prefix + what, param, true);
}
