using LogicLibrary;

namespace Lantern;

/// <summary>Page of the settings: pictures, sound, other players, and whose requests the player wants.</summary>
public sealed partial class Setting3DEffectView : CustomBehavior
{
    private const int Shields = 2009;

    private Setting3DEffectLogic Logic => GetLogic<Setting3DEffectLogic>()!;

    public void OnCheck(string name) => Logic.LogicOnCheck(name);

    public void OnMusicChange() => Logic.SaveMusicSound();

    public void OnSoundChange() => Logic.SaveMusicSound();

    public void OnPeopleChange() => Logic.SavePeopleNum();

    public void OnReturnCharacter() => Logic.LogicOnReturnCharacter();

    public void OnSwitchAccount() => Logic.LogicOnSwitchAccount();

    public void OnReset()
    {
        Global.OpenCloseSound();
        Logic.LogicOnReset(true);
    }

    protected override void OnCreate()
    {
        LoadLogic("Setting3DEffectLogic");
        Logic.Bind(this);
        MsgDispatch.SendMsg("Setting3DEffectData_Awake", this, true);
        this.ListenRecord<Misc.S_C_SystemShieldSetting>(Shields, 18, list =>
        {
            foreach (var shield in list.list) Logic.ShowShield(shield.nType, shield.nStatus == 1);
        });
        ToServer.misc.ShieldSettings();
        // At once: closing saves what the page shows, also before its first frame.
        Logic.Load();
    }

    protected override void OnDestroy() => Logic.Save();
}
