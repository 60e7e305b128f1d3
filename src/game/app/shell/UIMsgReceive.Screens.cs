using System.Collections;

namespace Lantern;

/// <summary>From the check of updates to the login, into the world, and back again.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>Which screen <see cref="loadBgPanel"/> opens next; -1 for none.</summary>
    public int mBgState = -1;

    /// <summary>Where the player went when he last left the world.</summary>
    public int mBackState;
    public bool mIsGameBack;
    public Dictionary<int, int>? mDisposeFlag = [];

    private DelayedCall? netStateTip;

    public static class BgState
    {
        public const int STATE_LOGIN = 1;
        public const int STATE_SELECTCHAR = 2;
        public const int STATE_NONETWORKTIPS = 3;
        public const int STATE_CHECK_UPDATE = 4;
    }

    public static class BackStateFromGame
    {
        public const int BACK_STATE_NONE = 0;
        public const int BACK_STATE_LOGIN = 1;
        public const int BACK_STATE_SELECTCHAR = 2;
        public const int BACK_STATE_CONNECTAGAIN = 3;
    }

    public void OpenCheckUpdateUI()
    {
        mBgState = BgState.STATE_CHECK_UPDATE;
        loadBgPanel(null, null);
    }

    public void PcLoginCallback(bool suc)
    {
        LoggerHelper.Debug("PcLoginCallback " + suc);
        OpenCheckUpdateUI();
    }

    public void loadBgPanel(Node? go, object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        if (mBgState == BgState.STATE_LOGIN) loadLogin(null);
        else if (mBgState == BgState.STATE_CHECK_UPDATE) loadCheckUpdatePanel(null);
        else return;
        mBgState = -1;
    }

    /// <summary>With an expansion file its check comes first.</summary>
    public void loadCheckUpdatePanel(object? param)
    {
        GameConfigManager.isUseObb = GameSdkManager.GetIsUseObb();
        if (GameConfigManager.isUseObb) MsgDispatch.AddListener(LocalMsgType.OBB_CHECK_COMPLETE, ObbCheckFinishCallback);
        else GameHttpManager.instance.Init(GameHttpManagerInitCallback);
    }

    public void ObbCheckFinishCallback(object? param)
    {
        LoggerHelper.Debug(param);
        MsgDispatch.RemoveListener(LocalMsgType.OBB_CHECK_COMPLETE, ObbCheckFinishCallback);
        GameHttpManager.instance.Init(GameHttpManagerInitCallback);
    }

    public void GameHttpManagerInitCallback()
    {
        GameHttpReportedManager.instance.ReportedOpenWinLog();
        GameSdkManager.instance.Init();
    }

    /// <summary>The channel is ready.</summary>
    public void OpenLoadingpanel()
    {
        Setting3DStatic.LoadData();
        GameHttpReportedManager.instance.StartApp();
        UIManager.GetInstance().Open("loadingpanel", 0, callback: loadCheckUpdatePanelDown);
    }

    public void loadCheckUpdatePanelDown(Node? go, object? param) => GameHttpManager.instance.Get_Http_InitInfo();

    public void UpdateCheckComplete(object? param) => SetFriendlyTipPanelWaittingTime();

    /// <summary>The update is over.</summary>
    public void OpenLoginPanel() => StartRoutine(DelayOpenLoginPanel());

    public void OpenLoginPanel(object? param)
    {
        GameTimeWatchLog.GameUpdateLoadWatchStart();
        SystemOpenUtil.enterOpenUIID = 0;
        loadLogin(param);
    }

    public void OpenBGPANEL(object? param)
    {
        if (!reconnecting) loadLogin(param);
    }

    public void loadLogin(object? param)
    {
        EndReconnecting();
        var panels = UIManager.GetInstance();
        if (NeedOpenTermsOfUsePanel())
        {
            panels.Open("termsofusepanel");
            return;
        }
        LoginController.serverType = -1;
        if (!panels.IsPanelDisplay("login")) panels.Open("login", param, tfParent: Login);
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        PlayDengLuSound();
        panels.CloseAll("login");
    }

    /// <summary>One country asks for the player's consent first.</summary>
    public bool NeedOpenTermsOfUsePanel() =>
        Global.GetGlobalConfig("CURRENT_BRANCH_ENVIRONMENT") == "Korean" && Preferences.GetInt("TermsOfUse_Consent", -1) != 1;

    public void PlayDengLuSound() => MsgDispatch.SendMsg(LocalMsgType.PLAY_LOGIN_SOUND, "1003");

    /// <summary>An account without a character makes one.</summary>
    public void loadChar(object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        PlayDengLuSound();
        UIManager.GetInstance().Open("characterpanel", tfParent: Login);
    }

    public void processUIentergame(object? param)
    {
        if (param is not (100 or 106)) return;
        EndReconnecting();
        Setting3DStatic.OnUIEnterGame();
        Global.mInterClient.OrNull()?.IconTalk("czxg", "", "100");
        FuBenMessage();
        ReqChangeName();
    }

    public void ReqChangeName() => ToServer.change_name.LoginCheckForForcedRename();

    /// <summary>The character stands in the world.</summary>
    public void InGame()
    {
        if (_GamePanelController) _GamePanelController.Node.QXShow();
        if (_ChatMessage) _ChatMessage.Node.QXShow();
        if (mMainPanel) mMainPanel.Alpha = 1;
        netStateTip?.Cancel();
        netStateTip = After(13, ShowNetStateTip);
    }

    public void ShowNetStateTip()
    {
        var height = Global.mRTAnchor is { Destroyed: false } corner ? corner.Node.LocalPosition.Y : 0;
        Make<Component>("Login/NetStateTip", Login, new(0, height, 0));
    }

    /// <summary>Nothing but these panels leads on from the start, so without them the client would stand still.</summary>
    private void OnPanelFailed(string name)
    {
        // A start without its screen is poor, but it is a start.
        if (name == "loadingpanel") loadCheckUpdatePanelDown(null, 0);
        else if (name is "login" or "termsofusepanel") StartNotice.ShowUnreadable(() => loadLogin(null));
    }

    private IEnumerator DelayOpenLoginPanel()
    {
        var portal = InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult;
        yield return portal ? DelayWaitCache.Delay_03 : DelayWaitCache.Delay_05;
        if (portal)
        {
            // Its players see the list of servers only once they are known.
            GameSdkManager.instance.SDK_Login();
            while (GameSdkManager.instance.LoginVerifying) yield return DelayWaitCache.Delay_02;
        }
        UIManager.GetInstance().Close("loadingpanel");
        AssetsManager.FinishUpdateProcess = true;
        if (!portal) GameSdkManager.instance.SDK_Login();
        mBgState = BgState.STATE_LOGIN;
        loadBgPanel(null, null);
    }
}
