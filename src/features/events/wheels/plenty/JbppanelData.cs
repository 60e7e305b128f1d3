namespace Lantern;

/// <summary>The cornucopia: tells its logic what is pressed.</summary>
public sealed partial class JbppanelData : CustomBehavior
{
    public void Cq_BtnClick() => Post("Jbp_Cq_BtnClick");

    public void Close_Fun()
    {
        Global.OpenCloseSound();
        Post("Jbp_Close_Click");
    }

    public void Wenhao_Fun()
    {
        Global.OpenCloseSound();
        Post("Jbp_help");
    }

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject(className = "LogicLibrary.JbpPanelLogic");
        Post("Jbp_Awake", this);
    }

    protected override void OnDestroy() => Post("Jbp_OnDestroy");

    private static void Post(string what, object? param = null) => MsgDispatch.SendMsg(what, param, true);
}
