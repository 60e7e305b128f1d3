using LogicLibrary;

namespace Lantern;

/// <summary>The picture of a blessing or an ailment. A shade runs over it while its time passes.</summary>
public sealed partial class BuffIconData : QXBaseData
{
    public readonly BuffIconLogic logic;

    public BuffIconData() => logic = new BuffIconLogic(this);

    public void OnIconClick()
    {
        Global.OpenCloseSound();
        logic.managerLogic?.ShowBuff();
    }

    protected override void OnCreate() => MsgDispatch.SendMsg("BuffIconData_Awake", this, true);

    protected override void OnUpdate() => passed_spr.FillAmount = logic.Passed;
}
