using LogicLibrary;

namespace Lantern;

/// <summary>A blessing or an ailment in words: what it does and how long.</summary>
public sealed partial class BuffItemData : QXBaseData
{
    public readonly BuffItemLogic logic;

    public BuffItemData() => logic = new BuffItemLogic(this);

    public int buffId => logic.def?._id ?? 0;

    public void FreezeClick()
    {
        Global.OpenCloseSound();
        logic.SettingTimerState();
    }

    protected override void OnCreate() => MsgDispatch.SendMsg("BuffItemData_Awake", this, true);

    protected override void OnUpdate() => logic.RefreshTime();
}
