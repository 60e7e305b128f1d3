using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>The icons beside the little map: rows by table, some behind others, and all can be tucked away.</summary>
public sealed partial class IconsManagerData : QXBaseData
{
    public IconsManagerLogic Logic => GetLogic<IconsManagerLogic>()!;

    public void PickUp()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg("IconsManager_ShowStateChange", !Logic.isShowing, true);
    }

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
