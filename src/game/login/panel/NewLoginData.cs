using System.Collections;

namespace Lantern;

/// <summary>The first screen: which server, and in. What it does lies in <see cref="LogicLibrary.NewLoginLogic"/>.</summary>
public sealed partial class NewLoginData : CustomBehavior
{
    public TouchArea StartCollider => start_go.Get<TouchArea>()!;

    public void Enter_Game()
    {
        GameSdkManager.instance.ToWaitAndTryLogin();
        CallMethodNoParam("Enter_Game");
    }

    public void Change_Server() => CallMethodNoParam("Change_Server");

    public void IPInput() => CallMethodNoParam("IPInput");

    public void ServerInput() => CallMethodNoParam("ServerInput");

    /// <summary>For scripts that put such a button here.</summary>
    public void ChangeAccount() => Global.OpenCloseSound();

    public void Help()
    {
        Global.OpenCloseSound();
        LoggerHelper.Debug("Help");
    }

    public void Play_Movie() => MsgDispatch.SendMsg(LocalMsgType.PLAY_GAME_MOVIE, "movie1");

    public void ShowBullentinPanel()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(LocalMsgType.OPENMAINBULLENTIN);
    }

    protected override void OnCreate()
    {
        LoadLogic("NewLoginLogic");
        CallMethodOneParam("Bind", this);
        MsgDispatch.SendMsg("NewLogin_Awake", this, true);
    }

    protected override void OnFirstFrame()
    {
        GameTimeWatchLog.GameUpdateLoadWatchStop();
        CallMethodNoParam("Start");
        if (UIMsgReceive.instance is not { Destroyed: false, needPushBullentinPanel: true } shell) return;
        shell.needPushBullentinPanel = false;
        MsgDispatch.SendMsg(LocalMsgType.OPENMAINBULLENTIN, null, true);
        if (shell.loginController) StartRoutine(WaitForNotices(shell.loginController));
    }

    protected override void OnDestroy() => CallMethodNoParam("OnDestroy");

    /// <summary>
    /// The login shows together with its notices, or they would open under a click that is meant for it. On a slow line they come later.
    /// </summary>
    private IEnumerator WaitForNotices(LoginController controller)
    {
        const float Patience = 2;
        var (panel, until) = (Node.Need<Panel>(), Clock.RealNow + Patience);
        panel.Alpha = 0;
        while (Clock.RealNow < until && (controller.AwaitsNotices || IsOnItsWay())) yield return null;
        panel.Alpha = 1;

        bool IsOnItsWay() => controller.m_BullentinDatas.Count > 0 && !Ui.Root.GetBelow<BullentinControllerView>();
    }
}
