namespace Lantern;

/// <summary>Records that the session takes itself; the catalogue of routes names these operations.</summary>
public sealed partial class InterClient
{
    public void OpenArenaHistoryHighestRankPanel(Stream msg) =>
        UIManager.GetInstance().Open("arenahistoryhighestrankpanel", msg, modelZ: 1000);

    /// <summary>A renaming that the server demands.</summary>
    public void CheckOpenChangeName(ChangeName.s_c_login_check_change_name record)
    {
        if (record.res == 1) UIManager.GetInstance().Open("changenamepanel", 2, layerT: UILayerType.Chapter);
    }

    internal void OnFreeAwardTaken(GameActivity2.S_C_GetActivityFreeAwardsSucc record)
    {
        foreach (var icons in iconEnterIdDic.Values)
        {
            if (!icons.TryGetValue(record.nIconId, out var icon)) continue;
            icon.nPanelAwardFlag = record.nPanelAwardFlag;
            MsgDispatch.SendMsg("GameActivityView_RefreshCommonAwardRP", record, true);
            return;
        }
    }

    internal void OnActivityRanking(GameActivity2.S_C_RankActivityData record) =>
        MsgDispatch.SendMsg("ActRankPanelData_RankActivityData", record);

    internal void OnRechargeSuccess(RechargePanelNamespace.S_C_RechargeSuccess record)
    {
        GameSdkManager.instance.CommonUToS("", record.money.ToString());
        UIManager.GetInstance().Close("dragongodtargetactivepanel");
    }

    internal void OnVein(StarPulse.S_C_SendMtpOnGame record) => mMainCharacter.mVein = record.nMtp;

    internal void OnStoryProgress(Stream msg) => MsgDispatch.SendMsg("STORYLINE_DEBRES_PROGRESS", msg);

    internal void OnServerTime(Misc.Msg_S_C_Send_Cur_Time record) =>
        TimerManager.mServerTimeDiff = record.nCurTime - TimerManager.GetCurrentTime();

    internal void OnKillRecord() => MsgDispatch.SendMsg("Msg_S_C_Notify_Kill_Record", "", true);

    internal void OnLevelLimit(Misc.Msg_S_C_PlayerMaxLevel record) => Global.maxLevel = record.nMaxLevel;

    internal void OnServerDay(Misc.Msg_S_C_ServerStartDay record)
    {
        TimerManager.serverOpenDates = record.nDay;
        LoggerHelper.Debug(record.nDay + "serverOpenDates");
    }

    /// <summary>Only leaves its line in the log; whoever wants such a record hears it over the bus.</summary>
    internal void OnNoted()
    {
    }

    /// <summary>The first moments of a new character: everything but the world is out of sight.</summary>
    internal void OnNewPlayer()
    {
        // Also when the greeting is still there: a new map has brought the screen back.
        DisplayGround.ShowMainScreen(false);
        if (!UIManager.GetInstance().IsPanelDisplay("btnewplayerpanel")) UIManager.OpenPanel("btnewplayerpanel");
        DisplayMap.mIsFirstInGame = false;
    }

    internal void OnPersonalService(Misc.msg_s_c_gm_info_ntfy record) => UIManager.OpenPanel("properservicepanel", record);

    internal void OnTreasuryDay(Misc.S_C_TodayWillOpenGYGT record)
    {
        LoggerHelper.Info("通知今天是否会开国运国探:" + record.nFlag);
        if (UIMsgReceive.instance is { Destroyed: false } shell) shell.todayWillOpenGYGT = record.nFlag == 1;
    }

    internal void OnFlightPause(Misc.s_c_flyUpRoad_cd record)
    {
        if (UIMsgReceive.instance is { Destroyed: false } shell) shell.flyUpRodeData = record;
        MsgDispatch.SendMsg("LeftTopControllerLogic_FlyUpRodeCD", null, true);
    }

    internal void OnChooseTarget() => UIManager.OpenPanel("selectgotopanel");

    internal void OnSoulDiscount(funcsystem.s_c_soul_discount record)
    {
        soulDiscountInfo = record;
        MsgDispatch.SendMsg(LocalMsgType.SOUL_DISCOUNT, record);
    }
}
