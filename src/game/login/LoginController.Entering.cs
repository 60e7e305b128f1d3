using System.Collections;

namespace Lantern;

/// <summary>The chosen character goes into the world.</summary>
public partial class LoginController
{
    private const int Entered = 100;
    private const int EnterOnceMore = 106;

    /// <summary>A server that wants him once more for ever would never let him do anything else.</summary>
    private const int MostEntries = 10;

    public string mCharacterName = "";
    public long mCharacterUid;

    private int entries;

    /// <param name="request">An <see cref="EnterGameRequest"/>, or the same as a map.</param>
    public void userEntergame(object? request)
    {
        if (BusParam.Get(request, "enterCharUid") is null)
        {
            Tell(Global.GetTip("L_C_11495"), Back2Login);
            return;
        }
        mCharacterName = BusParam.Get<string>(request, "enterCharName") ?? "";
        mCharacterUid = BusParam.Get<long>(request, "enterCharUid");
        entries = 0;
        var home = BusParam.Get<int>(request, "serverID");
        if (home >= 1 && home != config.serverThisID)
        {
            LoggerHelper.Debug("userEntergame on server " + home);
            (crossPlayiMasterCrossServerID, crossPlayName) = (home, mCharacterName);
            Shell.BackToLogin(false);
            return;
        }
        GameTimeWatchLog.GameEnterMapWatchStart();
        DisplayMap.netloaderM = new InterSource.NetLoaderMaster { RoleId = mCharacterUid };
        DisplayMap.netloaderM.TheInit();
    }

    /// <summary>All that he needs is there.</summary>
    public void processEnterOK(object? param)
    {
        var who = $"mCharacterName:{mCharacterName}    mCharacterUid:{mCharacterUid}";
        LoggerHelper.Debug($"processEnterOK------------------->{who}    time:{Clock.RealNow}");
        if (Session is not { } session)
        {
            Process_ENTER_GAME(999);
            return;
        }
        session.EnterGame(mCharacterName, mCharacterUid);
        Await();
    }

    public void Process_ENTER_GAME(int result)
    {
        Answered();
        LoggerHelper.Debug("Process_ENTER_GAME " + result);
        switch (result)
        {
            case Entered: Welcome(result); break;
            case EnterOnceMore when ++entries < MostEntries:
                Welcome(result);
                StartRoutine(InvokeEnter());
                break;
            case 101 or 102: ShowEnterGameFailTips(result, Global.GetTip("L_C_11496")); break;
            case >= 103 and <= 105: ShowEnterGameFailTips(result, Global.GetTip("L_C_" + (11394 + result))); break;
            default: ShowEnterGameFailTips(result, Global.GetTip("L_C_11500")); break;
        }
    }

    public void ShowEnterGameFailTips(int state, string text)
    {
        LoggerHelper.Debug("ENTER_GAME_ERROR : " + state);
        HIDE_PROGRESS(null);
        LetStartAgain();
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL);
        Tell(text);
    }

    public IEnumerator InvokeEnter()
    {
        yield return Wait.EndOfFrame;
        processEnterOK(null);
    }

    /// <summary>For scripts.</summary>
    public IEnumerator DelayAutoEnterGame(object? request)
    {
        yield return DelayWaitCache.Delay_2;
        Enter(request);
    }

    /// <summary>What he earned while nobody played.</summary>
    public void CheckOffLine() => Session.OrNull()?.IconTalk("lxgj", "", "101");

    public void Back2Login() => Shell.BackToLogin(true);

    public void SetInLoginScene()
    {
        UIMsgReceive.InGameScene = true;
        LoggerHelper.Debug("InGameScene");
    }

    private void Enter(object? request)
    {
        userEntergame(request);
        UpdateProgress(1);
    }

    private void Welcome(int result)
    {
        var (account, reports, session) = (GameSdkManager.instance, GameHttpReportedManager.instance, Session!);
        account.ReportLoginRole();
        ToServer.plugin.IdleStateAfterEnteringGame();
        session.UpdateChinaLimit("", "", GameSdkManager.isChild);
        session.IconTalk("FunctionLevel", "", "100");
        CloseLogin();
        After(4, CheckOffLine);
        MsgDispatch.SendMsg(LocalMsgType.UIENTERGAME, result);
        reports.ReportedJoinSceneLog();
        reports.ReportedRoleLoginLog();
        reports.ReportedRoleDataUpdateLog(2);
        account.ReportRebateEvent(mCharacterUid);
        SetInLoginScene();
    }
}
