/*
 * Takes a press on the start button through its checks to the CONNECTSERVER message, which
 * LoginController answers. Enter_Game tests agreement, server, update and account, then locks the
 * button and starts OriginEnterGame, which settles the login name and connects. Each refusal after
 * the lock must go through DISCONNECTPanel, which unlocks the button and hides the waiting icon.
 * Demo builds skip the update and account checks and take name and address from input fields
 * instead.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Lantern;

namespace LogicLibrary;

/// <summary>The big button: everything is asked for that a server wants to know, then the controller connects.</summary>
public partial class NewLoginLogic
{
    private static readonly char[] NoLetters = [' ', '\\', '/', ':', '*', '?', '"', '<', '>', '|'];

    /// <summary>
    /// While this is filled in a demo build, SetAddress keeps it in place of the server's own
    /// address, except when entering through a shared server.
    /// </summary>
    private string typedAddress = "";

    /// <summary>
    /// An empty setting or "0" turns the agreement off, and a portal that gives the server never
    /// asks for it.
    /// </summary>
    private static bool NeedsAgreement => !ServerIsGiven && Global.GetGlobalConfig("AGREEMENT_IN_LOGIN_OPEN") is not ("" or "0");

    public void Enter_Game()
    {
        UIMsgReceive.NeedCheckNetword = false;
        // A disabled collider means an attempt is already running, so a second call from a timer,
        // a reconnect or a verification ends here.
        if (!newLogin.StartCollider.Enabled || !CheckHasAgreementReaded()) return;
        // As the newest list has it.
        var server = Find(DisplayMap.mServerId.QXToInt()) ?? mServerData;
        // Without a server this check is skipped; OriginEnterGame then finds Global.server empty
        // and tells the player.
        if (mServerData is not null && !GameHttpManager.instance.CheckNeedOpen(server, true)) return;
        if (!GameConfigManager.IS_QX_DEMO())
        {
            if (GameSdkManager.instance.CheckNeedUpdate()) return;
            if (!GameSdkManager.instance.LoginVerifySucceed)
            {
                AskToVerify();
                return;
            }
        }
        GameTimeWatchLog.GameStartGameToRoleWatchStart();
        Shell.mNetLoadingIcon.QXShow();
        // Stays off until AllowStart switches it on again, through DISCONNECTPanel for instance.
        newLogin.StartCollider.Enabled = false;
        newLogin.StartRoutine(OriginEnterGame());
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "clickloginbutton", true);
    }

    public bool CheckHasAgreementReaded()
    {
        if (!NeedsAgreement || newLogin.agreementSel.Node.ActiveSelf) return true;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("LOGIN_AGREEMENT_9"),
            isOneButton = true,
            MButtonFont = Global.GetTip("Sure_tip2"),
        });
        return false;
    }

    public IEnumerator OriginEnterGame()
    {
        yield return DelayWaitCache.Delay_01;
        var demo = GameConfigManager.IS_QX_DEMO();
        var name = DisplayMap.mLoginName = demo ? newLogin.IDInput.Value : GameSdkManager.instance.login_user.user_id;
        // Only typed names are checked: "ab c" is refused for its space, and an empty name gets a
        // tip of its own.
        if (demo && (name.Length == 0 || name.IndexOfAny(NoLetters) >= 0))
        {
            Global.Alert(Global.GetTip(name.Length == 0 ? "N_L_L_10832" : "N_L_L_10833"));
            DISCONNECTPanel();
            yield break;
        }
        // Start empties Global.server and Apply fills it, so an empty value means that no server
        // was applied.
        var chosen = !string.IsNullOrEmpty(Global.server);
        if (!chosen || name.Length == 0)
        {
            DISCONNECTPanel();
            var tip = new UnusualTipParam { Type = 105, Tips = Global.GetTip("N_L_L_10834") };
            if (!chosen) MsgDispatch.SendMsg(LocalMsgType.UNUSUALTIPS, tip);
            yield break;
        }
        // During a change to another server the remembered name and server are left alone, so that
        // a later login still finds the player's own choice.
        var ownWish = LoginController.crossPlayiMasterCrossServerID == 0;
        if (ownWish) Preferences.SetString(LastName, name);
        GameSdkManager.instance.SetTallyUserId(DisplayMap.mLoginName);
        GameSdkManager.instance.ReportEnterZone(true);
        MsgDispatch.SendMsg(LocalMsgType.CONNECTSERVER);
        if (ownWish) Preferences.SetString(LastServer, DisplayMap.mServerId);
    }

    /// <summary>Whatever the answer: an account that is still unconfirmed is asked about again.</summary>
    public void LoginVerifyCompleted(bool succeeded, object user)
    {
        LoggerHelper.Debug("LoginVerifyCompleted--->issucceed:" + succeeded);
        // The answer can arrive after the panel is gone. On failure, Enter_Game comes to
        // AskToVerify again if its earlier checks pass.
        if (newLogin) Enter_Game();
    }

    /// <summary>Our service has not confirmed the account yet.</summary>
    private void AskToVerify()
    {
        // On a portal's own page there is no button to go on with afterwards.
        var portal = InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult;
        // Off a portal no callback is passed, so the player presses start again himself. On a
        // portal, cancel asks again as well.
        void Again() => GameSdkManager.instance.LoginVerify(portal ? LoginVerifyCompleted : null);

        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Width = 640,
            Height = 360,
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("N_L_L_10831"),
            LButtonFont = Global.GetTip("C_cancel2"),
            LCallBack = portal ? Again : null,
            RButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = Again,
        });
    }

    // Builds without a channel

    public void IPInput()
    {
        var typed = newLogin.mIPInput.Value;
        if (Address().IsMatch(typed))
        {
            Global.serverIP = typedAddress = typed;
            Preferences.SetString(LastAddress, typed);
            return;
        }
        Preferences.DeleteKey(LastAddress);
        typedAddress = "";
        if (mServerData is { ip.Length: > 0 } server) newLogin.mIPInput.Value = Global.serverIP = server.ip;
        else newLogin.mIPInput.Value = Global.GetTip("N_L_L_10830");
    }

    public void ServerInput()
    {
        // With the remembered server forgotten as well, TryGetServerInfo falls back to the
        // recommended one.
        Global.serverIP = "";
        if (LoginController.crossPlayiMasterCrossServerID == 0) Preferences.DeleteKey(LastServer);
        TryGetServerInfo();
    }

    /// <summary>
    /// Start calls this before TryGetServerInfo, because the saved address must be in typedAddress
    /// by the time SetAddress decides which one to use.
    /// </summary>
    private void ShowDemoInputs()
    {
        var demo = GameConfigManager.IS_QX_DEMO();
        newLogin.demo_go.SetActive(demo);
        if (!demo) return;
        newLogin.mServerInput.Value = newLogin.mServerInput.DefaultText = GameSdkManager.instance.GetChannel();
        // The upper bound is exclusive, so names run from Random_1000 to Random_9999. Storing the
        // name keeps it the same at the next start.
        if (!Preferences.HasKey(LastName)) Preferences.SetString(LastName, "Random_" + Chance.Source.Next(1000, 10000));
        newLogin.IDInput.Value = Preferences.GetString(LastName);
        if (LoginController.crossPlayiMasterCrossServerID == 0) DisplayMap.mLoginName = newLogin.IDInput.Value;
        newLogin.mIPInput.DefaultText = Global.GetTip("N_L_L_10830");
        typedAddress = Preferences.GetString(LastAddress);
        if (typedAddress.Length > 0) newLogin.mIPInput.Value = Global.serverIP = typedAddress;
    }

    [GeneratedRegex(@"^((2[0-4]\d|25[0-5]|[01]?\d\d?)\.){3}(2[0-4]\d|25[0-5]|[01]?\d\d?)$")]
    private static partial Regex Address();
}
