namespace Lantern;

/// <summary>The player's account with the channel: logging in, what the channel is told, who the player is.</summary>
public sealed partial class GameSdkManager : Component
{
    /// <summary>Where events are reported to, once somebody has asked.</summary>
    public static string gamereporturl = "";
    public static string mIsChild = "100";

    private static GameSdkManager? single;

    private bool isCallInitialize;

    public static GameSdkManager instance => single ? single : new Node(nameof(GameSdkManager)).Add<GameSdkManager>();

    /// <summary>Starts the channel's own services; their answer opens the loading screen.</summary>
    public void Init()
    {
        if (isCallInitialize) return;
        isCallInitialize = true;
        ChannelAgent.Initialize();
    }

    /// <summary>The file of assets beside the program is unpacked; the start waits for this where there is one.</summary>
    public void ObbCheckFinish(string str)
    {
        LoggerHelper.Debug("obb检测完成" + str);
        MsgDispatch.SendMsg(LocalMsgType.OBB_CHECK_COMPLETE, str);
    }

    protected override void OnCreate()
    {
        single = this;
        _ = Scheduler.Instance;
        ChannelAgentEvent.InitializedEvent += InitializedCallback;
        ChannelAgentEvent.LoginEvent += LoginCallback;
        ChannelAgentEvent.LogoutEvent += LogoutCallback;
        ChannelAgentEvent.ExitEvent += ExitCallback;
        ChannelAgentEvent.CommonEvent += CommonCallBack;
    }

    protected override void OnDestroy()
    {
        ChannelAgentEvent.InitializedEvent -= InitializedCallback;
        ChannelAgentEvent.LoginEvent -= LoginCallback;
        ChannelAgentEvent.LogoutEvent -= LogoutCallback;
        ChannelAgentEvent.ExitEvent -= ExitCallback;
        ChannelAgentEvent.CommonEvent -= CommonCallBack;
    }

    private void InitializedCallback(bool state)
    {
        LoggerHelper.Info("SDK InitializedCallback--------------->>>" + state);
        if (UIMsgReceive.instance) UIMsgReceive.instance.OpenLoadingpanel();
        InitTally();
        GameVoxManager.instance.Init();
        GameKeshManager.instance.Init();
        GamePrMp3Manager._instance.Init();
    }

    private void ExitCallback() => OnExit();

    private void OnExit()
    {
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Width = 640,
            Height = 360,
            Title = Global.GetTip("G_S_M_10376"),
            Text = Global.GetTip("G_S_M_10377"),
            LButtonFont = Global.GetTip("C_cancel2"),
            RButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = () =>
            {
                ExtrasCallback("exit");
                DeviceTool.Quit();
            },
        });
    }
}
