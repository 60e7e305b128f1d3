namespace Lantern;

/// <summary>Icons that know what a tap does, but that only scripts show: the empty methods here are theirs to fill.</summary>
public sealed partial class MainPanelIconNotify
{
    private const int Mine = 1155;
    private const int Offline = 1279;
    private const int DialogueClosed = 1;
    private const string Dialogue = "dialogbox";

    /// <summary>What a game master has said and the player has not read.</summary>
    public readonly List<object> mGMChatParam = [];

    /// <summary>1 while the dialogue with the game master is closed, 0 while it is only put aside.</summary>
    public int isHideGm = DialogueClosed;

    private bool talksWithMaster;

    public int fifteenNoticeDay;

    /// <summary>Seconds until the pet is back, and how many they were.</summary>
    public int SlaveDeadTime;

    public int time;

    public void cNotifySlaveState(object? param) { }

    public void SetKillRecordIcon(bool show) => Show(mKillRecord, show);

    /// <summary>The gift of the next day is announced, or its notice was read.</summary>
    public void ShowFifteenDayNoticeBtn(object? param)
    {
        if (BusParam.Get<int>(param, "day") is > 0 and var day) fifteenNoticeDay = day;
        Show(mFifteenDayNoticeBtn, BusParam.Get<bool>(param, "show"));
    }

    public void SET_PLAYER_PROPOSE_INFO_MINE(object? param) { }

    public void FreshRedPack(bool show) { }

    /// <summary>What he says is kept for the icon, unless the player is talking with him.</summary>
    public void ShowGMBtnIcon(object? line)
    {
        if (line is null) return;
        if (talksWithMaster && UIManager.GetInstance().IsPanelDisplay(Dialogue))
        {
            MsgDispatch.SendMsg("S_C_GM_CHAT", new List<object> { line });
            return;
        }
        mGMChatParam.Add(line);
        Show(mGmBtn, true);
    }

    public void HideGMBtnIcon(int state)
    {
        (isHideGm, talksWithMaster) = (state, false);
        if (state == DialogueClosed) Show(mGmBtn, false);
    }

    public void OnClickGMBtn()
    {
        talksWithMaster = true;
        var unread = mGMChatParam.ToList();
        mGMChatParam.Clear();
        var putAside = isHideGm != DialogueClosed && UIManager.GetInstance().IsPanelDisplay(Dialogue);
        if (putAside) MsgDispatch.SendMsg("S_C_GM_CHAT", unread);
        else UIManager.OpenPanel(Dialogue, unread);
    }

    /// <summary>Counts <see cref="SlaveDeadTime"/> down, and takes the icon away at its end.</summary>
    public void FreshDeadTime() => Countdown.Start(PetDeadTimeLabel, SlaveDeadTime, () => Show(PetDeadIcon, false), left =>
    {
        SlaveDeadTime = left;
        PetDeadFillSprite.FillAmount = time > 0 ? (float)left / time : 0;
        return left > 0 ? left + "s" : "";
    });

    public void PetDeadClick() => Global.Alert("ALERT_PET_AUTO_REVIVE", true);

    public void OnKillRecordClick()
    {
        UIManager.OpenPanel("killrecordpanel");
        SetKillRecordIcon(false);
    }

    public void OnGuaJiClick() => Open(mGuaji, () => SystemOpenUtil.OpenPanel(Offline));

    public void ShouKuang_Click() => SystemOpenUtil.OpenPanel(Mine); // may be absent

    public void ShowFifteenDayNoticeUI() => UIManager.OpenPanel("fifteendaynotice", fifteenNoticeDay);

    public void OpenGuildRaisePigNotifyClick() => LoggerHelper.Debug("The reminder of the guild's pig was tapped.");

    public void OpenGuildMiJingNotifyClick() => LoggerHelper.Debug("The reminder of the guild's secret place was tapped.");

    private void ListenForScripts()
    {
        this.Listen<object?>(InterProtocol.S_C_GM_Chat_Ntfy, ShowGMBtnIcon);
        this.Listen<int>("Msg_S_C_GM_HIDE", HideGMBtnIcon);
        this.Listen<object?>(InterProtocol.cNotifySlaveState, cNotifySlaveState);
        this.Listen("Msg_S_C_Notify_Kill_Record", ShowKillRecordIcon);
        this.Listen<object?>(LocalMsgType.IF_SHOW_FIFTEENDAYNOTIC_BTN, ShowFifteenDayNoticeBtn);
        this.Listen<object?>("MarrySystemLogic_SET_PROPOSE_STATUS", SET_PLAYER_PROPOSE_INFO_MINE);
    }

    private void ShowKillRecordIcon() => SetKillRecordIcon(true);
}
