using System.Numerics;

namespace Lantern;

/// <summary>Back into the world after a lost connection; without a question when the game had been in the background.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>The game went to the background while the player was in the world.</summary>
    public static bool NeedCheckNetword;
    public static bool useNetworkOutage = true;

    /// <summary>The connection was lost after that: login and role screen go on by themselves.</summary>
    public static bool isNetworkOutage;

    private bool mFromConnect2;

    /// <summary>A connection is being made without the login panel, which would end it by opening.</summary>
    private bool reconnecting;

    private DelayedCall? outageWatch;

    public void OnConnectAgainTips(object? param) => ShowConnectAgainTips(true);

    public void ShowConnectAgainTips(bool fromConnect2) => GoConnectAgain(fromConnect2);

    public void ConnectAgain() => GoConnectAgain(mFromConnect2);

    public void ConnectAgainByMsg(object? param)
    {
        DropProbe();
        GoConnectAgain(mFromConnect2);
    }

    /// <summary>At once, or with a notice first.</summary>
    public void GoConnectAgain(bool fromConnect2)
    {
        if (mIsSessionClosed) return;
        if (!NetworkHelper.isNetworkReachable() && DisplayMap.mTarget)
        {
            mFromConnect2 = fromConnect2;
            Ask(Global.GetTip("UIM_R_10516"), "Sure_tip2", ConnectAgain);
            return;
        }
        MsgDispatch.SendMsg("CommTip_Close_Click");
        UIManager.GetInstance().Close(UIManager.WindowName);
        DisplayMap.mIsAutoLogin = true;
        mBackState = BackStateFromGame.BACK_STATE_CONNECTAGAIN;
        MsgDispatch.SendMsg(LocalMsgType.QUITRELIVEPANEL);
        CleanConnectAgainData(fromConnect2);
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        PlayDengLuSound();
    }

    public void loadConnectAgainTips11()
    {
        UIManager.GetInstance().CloseAll("login");
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL);
    }

    /// <summary>For scripts: a loaded screen takes over while the connection is made.</summary>
    public void loadConnectAgainTips(Node go, object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAP_MUSIC);
        reconnecting = true;
        go.SetParent(Login);
        go.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        SetDepth(go, 55, 1, false);
        loadController = go.Get<LoadingPanelData>();
        if (!loadController) return;
        loadController.mType = LoadingPanelData.MyType.ConnectAgainTips;
        loadController.StartLoadProcess(0, false);
    }

    public static void CallNetworkOutage(int indd)
    {
        if (!NeedCheckNetword || indd < 2) return;
        isNetworkOutage = true;
        if (instance) instance.CallReconnect();
    }

    /// <summary>Takes the notice away again: nobody needs to press it.</summary>
    public void CallReconnect()
    {
        if (!isNetworkOutage) return;
        outageWatch?.Cancel();
        MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
    }

    public void InGamenApplicationPause()
    {
        if (useNetworkOutage && InGameScene) NeedCheckNetword = true;
    }

    public void CancelNeedCheckNetword() => isNetworkOutage = false;

    /// <summary>The login says so whatever went wrong on the way.</summary>
    private void OnLoginGivenUp(object? param)
    {
        if (!reconnecting) return;
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
        loadLogin(null);
    }

    private void EndReconnecting()
    {
        reconnecting = false;
        if (loadController) loadController.Node.Destroy();
        loadController = null;
    }

    private void OnApplicationPause(bool pause)
    {
        if (pause)
        {
            InGamenApplicationPause();
            return;
        }
        if (!useNetworkOutage) return;
        outageWatch?.Cancel();
        outageWatch = After(3, CancelNeedCheckNetword);
    }
}
