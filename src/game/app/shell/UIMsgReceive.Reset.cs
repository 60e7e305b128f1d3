using DataLibrary;

namespace Lantern;

/// <summary>Nothing of the old character and his world may be left when the next one comes.</summary>
public sealed partial class UIMsgReceive
{
    public void ResetGameData()
    {
        EndReconnecting();
        Confirm.Close();
        Confirm.AskAnew();
        // Nobody speaks for a guild or a nation from outside the world, and the next character has no microphone.
        RestMic();
        AnchorSystemViewData.isMineGrabMic = false;
        // The server forgets who was in which room: whoever comes back joins anew, and no song follows him to the login.
        GameVoxManager.instance.ChangeChannelMode(PrChannelMode.mute, true);
        AnchorSystemViewData.todayCallShowTip = true;
        // Every feature forgets what is its own.
        MsgDispatch.SendMsg(LocalMsgType.ResetGameData);
        EmailControllerData.mEmail = null;
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_EMAIL_NUM, 0, true);
        var panels = UIManager.GetInstance();
        panels.Close("newfunctiontipsspecial");
        panels.Close(UIManager.WindowName);
        panels.CloseAll();
        panels.ForgetLoading();
        ShowControllers();
        MsgDispatch.SendMsg(LocalMsgType.BGPANEL);
        LeaveWorld();
        SkillUtil.bestSkillIndex = -1;
        MsgDispatch.SendMsg(LocalMsgType.WORLD_LEVEL_EFF_EXP, 0, true);
        HDTSData.RecPKHDTS = true;
        // The greeting was for him, not for the next one.
        DisplayMap.mIsFirstInGame = false;
        mIsShoeLuckTenGou = todayWillOpenGYGT = false;
        FuBenMessage();
        ModelManager.Instance.Dispose();
        StoryManager.instance.OrNull()?.Dispose();
        CleanInterface();
        ForgetCharacter();
        ClearMonsterDeadEffect();
        Global.GC_Unload();
    }

    /// <summary>What a return to the login clears besides.</summary>
    public void CleanLoginData()
    {
        mIsGameBack = true;
        DisplayMap.mPreLoaderFlag = false;
        Loader.Instance.ClearAllManaged(false);
        RemovePlayer();
        XmlDataParse.BeginPickUp = false;
        DisplayMap.mIsAutoLogin = false;
        DisplayMap.CleanData(true);
        DisplayMap.DestroyTheEnd(true);
        Global.mGameMsgReceive.OrNull()?.MeetList.Clear();
        ForgetTalk();
        ShowControllers();
    }

    /// <summary>Connects again at once, or tells the player first.</summary>
    public void CleanConnectAgainData(bool fromConnect2)
    {
        ResetGameData();
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        reconnecting = fromConnect2;
        if (fromConnect2) MsgDispatch.SendMsg(LocalMsgType.CONNECTSERVER, null, true);
        else
        {
            Ask(Global.GetTip("UIM_R_10520"), "Sure_tip2", loadConnectAgainTips11);
            CallNetworkOutage(2);
        }
        RemovePlayer();
        ForgetTalk();
    }

    public void CleanSelectCharData()
    {
        ResetGameData();
        MsgDispatch.SendMsg(LocalMsgType.QUITMAPLOADING);
        DisplayMap.mPreLoaderFlag = false;
        Loader.Instance.ClearAllManaged(false);
        RemovePlayer();
        XmlDataParse.BeginPickUp = false;
        Global.mGameMsgReceive.OrNull()?.MeetList.Clear();
        reconnecting = true;
        MsgDispatch.SendMsg(LocalMsgType.CONNECTSERVER);
        ForgetTalk();
    }

    private static void ShowControllers() => MsgDispatch.SendMsg("ControllerShowUIFun",
        new ControllerShowData { Type = ControllerShowData.EventType.All, Object = true });

    private static void RemovePlayer()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        player.StopAutoMove();
        player.AttackTarget = null;
        player.Node.Destroy();
    }

    private static void ForgetTalk()
    {
        DisplayMap.mContinuFindRoud = "";
        Global.ReplaceWelcomeName = true;
        Global.DetectCacheParam = "";
    }

    private void LeaveWorld()
    {
        RemovePlayer();
        Global.mInterClient.OrNull()?.DestroyTheEnd();
        DisplayMap.ResetState();
        if (GameCameraEffect) GameCameraEffect.DestroyMapLoading();
        MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, false);
        DisplayMap.CleanData(false);
        DisplayMap.DestroyTheEnd(false);
        DisplayMap.SetmAutoFightState(0);
        Global.mGameMsgReceive.OrNull()?.CleanPlayerItem();
    }

    private void CleanInterface()
    {
        LeftTopControllerView.Instance.OrNull()?.ClearCritText();
        if (ConfirmWindow.Instance) ConfirmWindow.Instance.mContent.QXHide();
        MsgDispatch.SendMsg(LocalMsgType.CLOSEACTIVITYTIPS);
        MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", true, true);
        MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_IN, true, true);
        if (mMainPanel) mMainPanel.Alpha = 1;
        AddMainPanelAlpha = false;
        if (_LessLifeWarn) _LessLifeWarn.CloseRedShine();
        // Its lines stay for whoever only lost his connection; the login takes them from anybody else.
        if (_ChatMessage) _ChatMessage.Node.QXHide();
        hideUIBtn.QXHide();
        if (_DisplayGround) _DisplayGround.LeftTopController.OrNull()?.ClearSouls();
        if (littleChatPanel) littleChatPanel.NPCTalkButton.QXHide();
        if (_GamePanelController) _GamePanelController.Node.QXHide();
        // Before their icons: what still waits would light them again.
        mAllReqFriendInfoDic.Clear();
        DeadHelpPanel.ClearParam();
        if (mainPanelIconNotify) mainPanelIconNotify.ReSetAll();
        HookController.instance.OrNull()?.ReSetHookButton();
        if (_AutoActTip) _AutoActTip.HideAutoTips();
        LogicLibrary.IconsManagerLogic.ClearBigNewItems();
    }

    private void ForgetCharacter()
    {
        XmlDataParse.BeginPickUp = false;
        XmlDataParse.mInstance.OrNull()?.CleanData();
        summonCDTimeCountCor?.Stop();
        openpanelcor?.Stop();
        netStateTip?.Cancel();
        panelDic.Clear();
        BuffManagerData.Instance.OrNull()?.Clear();
        BuffManagerData.InstanceOther.OrNull()?.Clear();
        isShowFlyShoesTips = false;
        if (!Global.mInterClient) return;
        Global.mInterClient.BigNewEventDic.Clear();
        Global.mInterClient.isEnterGameOver = false;
    }
}
