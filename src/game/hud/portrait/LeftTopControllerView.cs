using LogicLibrary;

namespace Lantern;

/// <summary>The upper left corner of the main screen: the player with his life, mana, level and power.</summary>
public sealed partial class LeftTopControllerView : QXBaseData
{
    public const int Vip = Functions.Recharge;
    private const int Wedding = 1228;
    private const int CrossServer = 1230;
    private const int FarRealms = 120301;

    public static LeftTopControllerView? Instance;

    public List<UtilTiYanVipTipsVector> vipTiYanTipPos = [];

    public void UpdatePower() => Logic?.LogicUpdatePower(null);

    public void UpdateLevelAndName() => Logic?.LogicUpdateLevelAndName(null);

    public void ClearCritText() => Logic?.LogicClearCritText(null);

    public void UpdateHpMp()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        var life = Share(me.mHp, me.mMaxHp);
        hp_spr.FillAmount = life;
        hp_lbl.Text = $"{life * 100:f1}%";
        mp_spr.FillAmount = Share(me.mMp, me.mMaxMp);
    }

    /// <summary>Large numbers in units of ten thousand.</summary>
    public string BuildHpMpString(long value) =>
        value <= 10000 ? value.ToString() : StringHelper.ParseNumber(value);

    /// <summary>For scripts: a skill was used in this attack mode.</summary>
    public void AttackModePrompt(int SkillID) { }

    public void PlaySound() => Global.OpenCloseSound();

    public void Portrait_Click() => DownControllerView.Instance.OrNull()?.SwitchButtons();

    public void Attribute_Click()
    {
        if (SystemOpenUtil.Exists(Functions.Attributes)) SystemOpenUtil.OpenPanel(Functions.Attributes);
    }

    public void VipClick() => SystemOpenUtil.OpenPanel(Vip);

    public void ShowModePanel()
    {
        PlaySound();
        UIManager.GetInstance().Open("attackmodepanel", 0, tfParent: Node, layerT: UILayerType.BackgroundTip);
    }

    public void OnMarryNotice()
    {
        if (SystemOpenUtil.CheckUIDOpen(Wedding.ToString())) SystemOpenUtil.OpenPanel(Wedding);
    }

    public void OnZhuanShengNotice() => SystemOpenUtil.OpenPanel(Functions.Awakening);

    public void OnKuaFuNotice() => SystemOpenUtil.OpenPanel(CrossServer);

    public void OnGodSkillNoticec() => UIManager.OpenPanel("godskillnoticepanel");

    public void OnSecretBossNoticec()
    {
        Preferences.SetInt(LairsSeen, 1);
        ShowLairNews();
        UIManager.OpenPanel("secretbossnotice");
    }

    public void ClickGetVip()
    {
        if (vipRp_spr.Node.ActiveSelf) VipClick();
        else Global.Alert("HUD_NO_VIP_GIFT", true);
    }

    // Talk by voice

    public void SettingClick() => Open("voicecontrollerpanel");

    public void GiftClick() => Open("sendgiftspanel");

    public void VoiceControlClick()
    {
        PlaySound();
        voiceDown_go.SetActive(!voiceDown_go.ActiveSelf);
    }

    public void VoiceMaskClick() => voiceDown_go.SetActive(false);

    protected override void OnCreate()
    {
        Instance = this;
        ListenForOffers();
        this.Listen(LocalMsgType.FRESH_RED_POINT, ShowAwakening);
        this.Listen(LocalMsgType.FRESH_RED_POINT, () => ShowComing(marryNotice_go, Wedding, Functions.Marriage));
        this.Listen(LocalMsgType.FRESH_RED_POINT, () => ShowComing(kuaFuNotice_go, CrossServer, FarRealms));
        this.Listen(LocalMsgType.FRESH_RED_POINT, ShowLairNews);
        LoadLogic(nameof(LeftTopControllerLogic));
        CallMethodOneParam("Awake", this);
    }

    /// <summary>Offered while the boss of the next stage waits, before other news: until he falls, the level stands still.</summary>
    private void ShowAwakening()
    {
        var waits = RedPointTipsData.HasRedPoint(Functions.Awakening);
        if (waits != zhuanShengNotice_go.ActiveSelf) ShowNotice(zhuanShengNotice_go, waits);
    }

    /// <summary>Until the function itself opens, unless there is other news.</summary>
    private void ShowComing(Node button, int news, int function)
    {
        var isNews = SystemOpenUtil.CheckUIDOpen($"{news}") && !SystemOpenUtil.CheckUIDOpen($"{function}");
        if (isNews ? !notice_go.ActiveSelf : button.ActiveSelf) ShowNotice(button, isNews);
    }

    /// <summary>From their level on, until the player has looked at it.</summary>
    private void ShowLairNews()
    {
        var isNews = SystemOpenUtil.CheckUIDOpen($"{Functions.SecretBosses}") && Preferences.GetInt(LairsSeen, 0) == 0;
        if (isNews ? !notice_go.ActiveSelf : secretBossNotice_go.ActiveSelf) ShowNotice(secretBossNotice_go, isNews);
    }

    protected override void OnFirstFrame() => CallMethodNoParam("LogicStart");

    protected override void OnEnable()
    {
        CallMethodNoParam("LogicOnEnable");
        CheckWeidunOpen();
    }

    /// <summary>Each of the player's characters is told once.</summary>
    private static string LairsSeen => $"HiddenLairsSeen{Global.mInterClient.OrNull()?.mMainCharacter.roleID}";

    private LeftTopControllerLogic? Logic => typeObj as LeftTopControllerLogic;

    private static float Share(long now, long most) => most == 0 ? 0 : (float)now / most;

    private void Open(string panel)
    {
        PlaySound();
        UIManager.OpenPanel(panel);
    }
}
