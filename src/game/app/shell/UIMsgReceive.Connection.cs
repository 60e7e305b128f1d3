using System.Collections;

namespace Lantern;

/// <summary>What the player sees when the connection ends, and what he can do about it.</summary>
public sealed partial class UIMsgReceive
{
    private const string OfferReconnection = "2";
    private const string NoticeTitle = "A_U_G_P_L_10119";

    /// <summary>The server says why: <c>code#text</c>, or a text alone.</summary>
    public void Process_SESSION_CLOSED(object? param)
    {
        var reason = param as string ?? "";
        HideProgress();
        var parts = reason.Split('#');
        if (parts.Length > 1)
        {
            ResetWatchDog();
            mSessionCloseDesp = reason;
            if (parts[0] == OfferReconnection) ShowReconnectionOffer(parts[1]);
            else Ask(parts[1], "UIM_R_10502", () => BackToLogin(true), countDown: 10);
        }
        else if (!mIsSessionClosed)
        {
            BackToLogin(reason.Length > 0);
            StartRoutine(SessionClosed(reason));
        }
    }

    public IEnumerator SessionClosed(string reason)
    {
        yield return DelayWaitCache.Delay_1;
        if (reason.Length > 0) MsgDispatch.SendMsg(LocalMsgType.UNUSUALTIPS, new UnusualTipParam { Type = 17, Tips = reason });
    }

    public void HideProgress()
    {
        if (LoginController.crossPlayiMasterCrossServerID != 0) MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, -1);
        else MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
    }

    /// <summary>A short line over the login screen.</summary>
    public void processUnusualtip(object? param) =>
        Make<ConnectFailTips>("Login/ConnectFailTipPanel", Login).OrNull()?.SetData(param as UnusualTipParam);

    public void loadNoNetworkTips(object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        GameVoxManager.instance.ChangeChannelMode(PrChannelMode.mute, true);
        if (DisplayMap.mTarget)
        {
            Ask(Global.GetTip("UIM_R_10516"), "Sure_tip2", ConnectGameAgain);
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL);
        BackToLogin(true);
        ShowFailTips(Global.GetTip(param switch
        {
            3 => "UIM_R_10519",
            2 => "UIM_R_10518",
            1 => "UIM_R_10517",
            _ => "UIM_R_10520",
        }));
    }

    public void ShowFailTips(string text) => Ask(text, "Sure_tip2", null);

    public void DisconnectNet(object? param)
    {
        if (DisplayMap.mTarget)
        {
            ShowConnectAgainTips(false);
            return;
        }
        // Between the entry and the first map: the loading screen is up, and perhaps the main screen below it.
        HideProgress();
        if (Character is { roleID: not 0 }) BackToLogin(true);
        Global.SetUICameraSize(1);
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL);
        ShowFailTips(Global.GetTip("UIM_R_10520"));
    }

    public void ConnectGameAgain()
    {
        if (NetworkHelper.isNetworkReachable())
        {
            Global.OpenCloseSound();
            MsgDispatch.SendMsg(LocalMsgType.CONNECTAGAINTIPS);
        }
        else if (!DisplayMap.mTarget) OpenLoginPanel(null);
        else loadNoNetworkTips(0);
    }

    private static void ResetWatchDog()
    {
        if (Global.mInterClient) Global.mInterClient.mPingWatchDog = 0;
    }

    /// <summary>While he lies dead nothing but the panel of revival is drawn, and that has nobody to ask any more.</summary>
    private static void ShowNotice(TipParam notice)
    {
        if (instance is { Destroyed: false, IsDie: true }) instance.CloseRevivalPanel(null);
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, notice);
    }

    /// <summary>A notice with one button.</summary>
    private static void Ask(string text, string button, CommTipData.ButtonClick? action, int countDown = 0) =>
        ShowNotice(new TipParam
        {
            isSystemTip = true,
            Title = Global.GetTip(NoticeTitle),
            Text = text,
            isOneButton = true,
            mustAnswer = action is not null,
            MButtonFont = Global.GetTip(button),
            MCallBack = action,
            nCountDown = countDown,
        });

    private void ShowReconnectionOffer(string text)
    {
        mIsSessionClosed = true;
        ShowNotice(new TipParam
        {
            isSystemTip = true,
            Title = Global.GetTip(NoticeTitle),
            Text = text,
            LButtonFont = Global.GetTip("C_cancel2"),
            RButtonFont = Global.GetTip("Sure_tip2"),
            LCallBack = GiveUp,
            XXCallBack = GiveUp,
            RCallBack = () => AcceptReconnection(text),
            nCountDown = 10,
        });
    }

    private void GiveUp()
    {
        mIsSessionClosed = false;
        DropProbe();
        BackToLogin(true);
    }

    /// <summary>The socket says how it went: the offer comes back when it failed.</summary>
    private void AcceptReconnection(string text)
    {
        ResetWatchDog();
        // He has said yes: nothing more to ask once the server can be reached.
        mFromConnect2 = true;
        if (!mIsSessionClosed)
        {
            ConnectAgain();
            return;
        }
        ShowNotice(new TipParam
        {
            Title = Global.GetTip(NoticeTitle),
            Text = text,
            mShowLoading = true,
            LButtonFont = Global.GetTip("C_cancel2"),
            RButtonFont = "",
            LCallBack = GiveUp,
            XXCallBack = GiveUp,
        });
        DropProbe();
        if (loginController) loginController.Node.Add<QXSocket>().OnStartConnect_Click(Global.serverIP ?? "", Global.serverPort);
    }

    /// <summary>The line that only tried whether the server can be reached; a session gets one of its own.</summary>
    private void DropProbe()
    {
        if (loginController.OrNull()?.Node.Get<QXSocket>() is { } probe) probe.DestoryToEnd(null);
    }
}
