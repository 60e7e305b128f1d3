using LogicLibrary;

namespace Lantern;

/// <summary>The icons beside the little map: rows by table, some behind others, and all can be tucked away.</summary>
public sealed partial class IconsManagerData : QXBaseData
{
    public IconsManagerLogic Logic => GetLogic<IconsManagerLogic>()!;

    /// <summary>The little map decides: it also tucks them away by itself.</summary>
    public void PickUp()
    {
        if (LittleMapData.Instance) LittleMapData.Instance.PickUpMapPanel();
    }

    public void OpenShouChong() => CallMethodNoParam("OpenShouChong");

    public void CloseShouChong() => CallMethodNoParam("CloseShouChong");

    protected override void OnCreate()
    {
        LoadLogic(nameof(IconsManagerLogic));
        CallMethodOneParam("Awake", this);
    }

    protected override void OnEnable()
    {
        CallMethodNoParam("RefershShow");
        MsgDispatch.SendMsg("DownController_ChangeRightDown2", BigNewGrid.Node.ChildCount);
    }

    protected override void OnFirstFrame() => CallMethodNoParam("LogicStart");
}
