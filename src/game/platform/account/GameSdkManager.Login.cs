using System.Collections;
using System.Text.Json.Nodes;

namespace Lantern;

public sealed partial class GameSdkManager
{
    /// <summary>The channel has an account for us.</summary>
    public bool mLoginSucceed;
    public string loginSucceedData = "";

    private Routine? waitAndTryLoginCor;

    /// <summary>Logouts that the client asked for and the channel has still to confirm.</summary>
    private int askedLogouts;

    public void SDK_Login()
    {
        if (GameConfigManager.IS_QX_DEMO()) mLoginSucceed = true;
        var user = GetUserInfo(true);
        PrintLog("[SDK_Login]", user);
        ChannelAgent.Login(user);
    }

    public void LoginCallback(string json)
    {
        // The answer proves the account: it is not for the log.
        LoggerHelper.Debug($"SDK LoginCallback-------------->>>{json.Length}");
        if (json.Length > 0) OnLogin(json);
        else (mLoginSucceed, loginSucceedData) = (false, "");
    }

    public void OnLogin(string data)
    {
        (mLoginSucceed, loginSucceedData) = (true, data);
        LoginVerify(null);
    }

    /// <summary>The answer of a portal, which knows the account by its id alone.</summary>
    public void PcLoginCallback(bool success)
    {
        if (success) LoginCallback(new JsonObject { ["uid"] = InterfacePCsdk.GetSDKUserID() }.ToJsonString());
        else LoggerHelper.Error("SDK PcLoginCallback-------------->>>false");
    }

    public void SDK_Logout()
    {
        mLoginSucceed = GameConfigManager.IS_QX_DEMO();
        var user = GetUserInfo(true);
        PrintLog("[SDK_Logout]", user);
        askedLogouts++;
        ChannelAgent.Logout(user);
    }

    public void LogoutCallback() => OnLogout();

    /// <summary>The channel has logged the player out. What the client itself asked for is no surprise and changes nothing.</summary>
    public void OnLogout()
    {
        ReportLogoutRole();
        // A login may have been confirmed in between, so the account alone does not tell.
        if (askedLogouts > 0) askedLogouts--;
        else BackToLogin();
    }

    public void BackToLogin()
    {
        if (GameConfigManager.IS_QX_DEMO() || !mLoginSucceed) return;
        MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, true, true);
        DisplayMap.mIsAutoLogin = false;
    }

    public void SwitchAccount(bool needLogout)
    {
        if (UIMsgReceive.instance) UIMsgReceive.instance.PlayDengLuSound();
        if (needLogout) SDK_Logout();
        SDK_Login();
    }

    public void isSessionValid() => SwitchAccount(true);

    /// <summary>From the login screen: logs in as soon as the update is over, unless that has happened already.</summary>
    public void ToWaitAndTryLogin()
    {
        if (GameConfigManager.IS_QX_DEMO()) return;
        waitAndTryLoginCor?.Stop();
        waitAndTryLoginCor = mLoginSucceed ? null : StartRoutine(WaitAndTryLogin());
    }

    private IEnumerator WaitAndTryLogin()
    {
        LoggerHelper.Info("Do WaitAndTryLogin!!!!!!!!!  AssetsManager.FinishUpdateProcess = " + AssetsManager.FinishUpdateProcess);
        while (!AssetsManager.FinishUpdateProcess) yield return DelayWaitCache.Delay_1;
        if (!mLoginSucceed) SDK_Login();
        while (!mLoginSucceed) yield return null;
    }
}
