using Lantern;
using Vipwindow;

namespace LogicLibrary;

/// <summary>The VIP badge, and the days of VIP that the server gives to try it.</summary>
public sealed partial class LeftTopControllerLogic
{
    private const int Window = 13;
    private const int Claimable = 1;
    private const string TriedGrade = "tiyanVipLv";
    private const string TriedState = "tiyanVipState";

    public List<LevelAwardState> VipAdStates = [];

    private int mtime;
    private DelayedCall? mCoroutine;

    /// <summary>Seconds of the trial that are left.</summary>
    public int mExpVipTime
    {
        get => mtime;
        set
        {
            mtime = VIPData.TrialTime = value;
            VIPData.Recount();
            SetVipLabel();
            RefreshVIPStatus(null);
        }
    }

    public void RefreshVIPStatus(object? param)
    {
        if (Me is not { } me) return;
        Global.SetGrey(data.vipBg_spr, me.mVip <= 0 && mExpVipTime <= 0 && me.mLevel <= 0);
        // Without a rank and without a way to one the badge has nothing to say.
        data.vip_go.SetActive(me.mVipLevel > 0 || SystemOpenUtil.Exists(LeftTopControllerView.Vip));
        data.vipLevel_lbl.Text = me.mVipLevel.ToString();
    }

    public void Process_NOTIFY_VIP_CHANGE(object? param)
    {
        if (param is null) return;
        VIPData.VIPTIMELIMIT = BusParam.Get<int>(param, "level");
        VIPData.Recount();
        RefreshVIPStatus(null);
    }

    public void SetVipLabel()
    {
        data.tiyanVipTime_lbl.Text = mtime > 0 ? TimeFormatHelper.Second2Display(mtime) : "";
        if (mtime <= 0) data.tiyanVip_go.SetActive(false);
    }

    /// <summary>Nothing is tried any more on the way to the login or without a connection.</summary>
    public void Close(object? param)
    {
        mCoroutine?.Cancel();
        data.tiyanVip_go.SetActive(false);
    }

    private void ListenForVip()
    {
        data.Listen<object?>(InterProtocol.cNotifyVipChange, Process_NOTIFY_VIP_CHANGE);
        data.Listen<object?>(LocalMsgType.BACKLOGIN, Close);
        data.Listen<object?>(LocalMsgType.BACKSELECTCHAR, Close);
        data.Listen<object?>(InterProtocol.cNotifySessionClosed, Close);
        data.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != ConnectionState.Connected) Close(null);
        });
        data.ListenRecord<s_c_vip_info_res>(Window, 1, info => ShowAwards(info.stateList));
        data.ListenRecord<s_c_vip_get_level_award>(Window, 3, taken =>
        {
            if (taken.newInfo is { } state) ShowAwards([.. VipAdStates.Select(old => old.level == taken.level ? state : old)]);
        });
        data.ListenRecord<S_C_Free_vip_Grade_Info>(Window, 5, Try);
    }

    private void ShowAwards(List<LevelAwardState> states)
    {
        if (!data.tiyanVip_go.ActiveSelf) return;
        VipAdStates = states;
        var waiting = states.Any(state => state.freeState == Claimable);
        Global.SetGreyRecursively(data.getVip_go, !waiting);
        data.vipRp_spr.Node.SetActive(waiting);
    }

    private void ShowGrade(int grade)
    {
        if (JsonDB.Get_free_vip_gradeDB(grade) is not { } row) return;
        Icon.Set(data.tiyanVipTips_spr, row._mainUI_IconTips);
        if (data.vipTiYanTipPos.Find(place => place.key == grade) is not { } place) return;
        data.tiyanVipTips_spr.Node.LocalPosition = mExpVipTime > 0 && data.Node.Active ? place.pos : place.dontHaveTimeLabelPos;
    }

    private void Try(S_C_Free_vip_Grade_Info grade)
    {
        mCoroutine?.Cancel();
        mExpVipTime = grade.nIndex < 1 ? 0 : grade.nRemainTime;
        ShowGrade(grade.nIndex);
        var (shown, state) = (Preferences.GetInt(TriedGrade), Preferences.GetInt(TriedState));
        LoggerHelper.Debug($"vipLv={shown}==tiyanvip=={state}==info.nIndex=={grade.nIndex}");
        // It is over, or the player has closed it once for this grade.
        if (mExpVipTime < 1 || shown == grade.nIndex && state != 0)
        {
            data.tiyanVip_go.SetActive(false);
            return;
        }
        Preferences.SetInt(TriedGrade, grade.nIndex);
        Preferences.SetInt(TriedState, 0);
        data.tiyanVip_go.SetActive(true);
        ToServer.vip.VIPStateAndLevelRewards();
        // The time runs on while the main screen is hidden.
        mCoroutine = Global.uiMsgReceive!.Every(1, 1, () =>
        {
            if (--mExpVipTime <= 0) mCoroutine?.Cancel();
        });
    }
}
