namespace Lantern;

/// <summary>To the game server, and past its door.</summary>
public partial class LoginController
{
    private const int AuthType = 101;
    private const int RefusedTip = 101;
    private const int FullTip = 106;
    private const string LastServer = "lastserver_id";

    private DelayedCall? waitingForAddress;

    public void connectServer(object? param)
    {
        if (!GameSdkManager.instance.mLoginSucceed)
        {
            LoggerHelper.Warning("sdk 没有成功登陆！");
            LetStartAgain();
        }
        else if (string.IsNullOrEmpty(Global.serverIP))
        {
            LoggerHelper.Error("connectServer------------->Global.serverIP is null! ");
            LetStartAgain();
            MsgDispatch.SendMsg(LocalMsgType.SHOWNONETWORKTIPS, NoNetworkTipsType.SERVER_IP);
        }
        else if (!NetworkHelper.isNetworkReachable())
        {
            LoggerHelper.Debug("connectServer------------->no netWork(网络不可用)!");
            LetStartAgain();
            HIDE_PROGRESS(null);
            MsgDispatch.SendMsg(LocalMsgType.SHOWNONETWORKTIPS, NoNetworkTipsType.NET_WORK);
        }
        else
        {
            GameHttpReportedManager.instance.ReportedLoginGameServerLogBegin();
            LoggerHelper.Debug($"ServerIP = {Global.serverIP}:{Global.serverPort}");
            GameTimeWatchLog.GameStartGameToRoleWatchPrint("connecting");
            InterClient.Connect(mRecieve ? mRecieve : Node, Global.serverIP, Global.serverPort);
            ShowWaiting(true);
            Await();
        }
    }

    public void Process_CONNECT(int state)
    {
        timeOut?.Cancel();
        if (state == ConnectionState.Connected)
        {
            Connect();
            return;
        }
        LoggerHelper.Debug("CONNECT Error: " + state);
        LetStartAgain();
        MsgDispatch.SendMsg(LocalMsgType.DISCONNECT, state);
    }

    /// <summary>
    /// Proves whose account it is: by the signature that our own service gave, or on a server in the house by its name alone.
    /// </summary>
    public void Connect()
    {
        GameTimeWatchLog.GameStartGameToRoleWatchPrint("connected");
        GameHttpReportedManager.instance.ReportedLoginGameServerLogEnd();
        serverType = 0;
        if (crossPlayiMasterCrossServerID == 0) MsgDispatch.SendMsg(LocalMsgType.SHOWBG, 1);
        else
        {
            DisplayMap.mServerId = crossPlayiMasterCrossServerID.ToString();
            crossPlayiMasterCrossServerID = 0;
            if (Preferences.HasKey(LastServer)) serverType = Preferences.GetString(LastServer) == DisplayMap.mServerId ? 2 : 1;
        }
        Prove();
    }

    public void LoginVerifyCompleted(bool succeeded, object loginUser)
    {
        timeOut?.Cancel();
        LoggerHelper.Debug("LoginVerifyCompleted--->issucceed:" + succeeded);
        if (CheckNeedUpdateApkOrRes())
        {
            LoggerHelper.Debug("Check---->LoginVerifyCompleted回调，检测到需要更新！");
            LetStartAgain();
        }
        else if (!succeeded || loginUser is not LoginUser user) LetStartAgain();
        else Authenticate(user.login_sign, user.user_id, user.login_time);
    }

    public void checkLogin(int result)
    {
        LoggerHelper.Debug("checkLogin----------->" + result);
        GameTimeWatchLog.GameStartGameToRoleWatchPrint("account");
        Answered();
        switch (result)
        {
            case AuthenticateResult.cResAuthenticateResultSucc: ListCharacter(); break;
            case AuthenticateResult.cReqAuthenticateResultErrorServerFullError:
                ShowLoginFailTips(FullTip, result, Global.GetTip("L_C_11494"));
                break;
            case >= 101 and <= 105: ShowLoginFailTips(RefusedTip, result, Global.GetTip("L_C_" + (11388 + result))); break;
            default: LetStartAgain(); break;
        }
    }

    public void ShowLoginFailTips(int type, int code, string text)
    {
        LoggerHelper.Debug("error: " + code);
        LetStartAgain();
        MsgDispatch.SendMsg(LocalMsgType.UNUSUALTIPS, new UnusualTipParam { Type = type, Tips = text });
    }

    public bool CheckNeedUpdateApkOrRes() => GameSdkManager.instance.CheckNeedUpdate();

    private void Prove()
    {
        waitingForAddress?.Cancel();
        if (string.IsNullOrEmpty(Global.server))
        {
            waitingForAddress = After(1, Prove);
            return;
        }
        var account = GameSdkManager.instance;
        if (GameConfigManager.IS_Intranet())
        {
            Authenticate("", $"{account.GetChannel()}_{account.GetUserID()}", TimerManager.GetCurrentTime());
            return;
        }
        account.LoginVerify(LoginVerifyCompleted);
        Await();
    }

    private void Authenticate(string sign, string user, int time)
    {
        if (Session is not { } session) return;
        session.Authenticate(AuthType, sign, user, time, GameSdkManager.instance.GetChannel());
        Shell.mIsSessionClosed = false;
        Await();
    }
}
