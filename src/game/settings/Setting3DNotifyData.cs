/*
 * Ties the reminder page to its logic: the page is bound and filled on creation, its buttons are
 * passed on, and its lists are written for the sender when it is destroyed.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>Page of the settings: of what the computer reminds the player while he is away.</summary>
public sealed partial class Setting3DNotifyData : CustomBehavior
{
    private const string EveryDay = "8";

    private Setting3DNotifyLogic Logic => GetLogic<Setting3DNotifyLogic>()!;

    public static bool IsDayly(private_notificationDB def) => def._real_day == EveryDay;

    public void OnReturnCharacter() => Logic.LogicOnReturnCharacter();

    public void OnSwitchAccount() => Logic.LogicOnSwitchAccount();

    public void OnReset()
    {
        Global.OpenCloseSound();
        Logic.LogicOnReset();
    }

    protected override void OnCreate()
    {
        LoadLogic("Setting3DNotifyLogic");
        // Before Init, which takes the grid and the row template from the bound page.
        Logic.Bind(this);
        MsgDispatch.SendMsg("Setting3DNotifyData_Awake", this, true);
        Logic.Init();
    }

    protected override void OnDestroy() => Logic.Save();
}
