namespace Lantern;

/// <summary>
/// Leads the client from screen to screen and answers the events that belong to no single feature. One for the whole run,
/// on the root of the interface.
/// </summary>
public sealed partial class UIMsgReceive : Component
{
    public const int Never = int.MaxValue;

    public static UIMsgReceive? instance;

    // Places of the interface, from its template.

    public Node? outputPanel;

    /// <summary>Where login, role and connection screens hang.</summary>
    public Node? Login;
    public Node? longstandingWindow;

    /// <summary>Where panels hang unless they are told another place.</summary>
    public Node? Windows;
    public Node? hideUIBtn;
    public Anchor? righttopAnchor;

    // What the start puts there.

    /// <summary>Shown while the client waits for the network.</summary>
    public Node? mNetLoadingIcon;
    public LoginController? loginController;
    public GamePanelController? _GamePanelController;
    public FriendAttributePanelView? _PlayerAttributePanel;
    public LessLifeWarn? _LessLifeWarn;

    /// <summary>The main screen; it fades in when <see cref="AddMainPanelAlpha"/> is set.</summary>
    public Panel? mMainPanel;
    public bool AddMainPanelAlpha;

    /// <summary>The screen over a reconnection, while there is one.</summary>
    public LoadingPanelData? loadController;

    /// <summary>Quality that the equipment of the four systems is first sorted for.</summary>
    public int fourSysEquipSelectQuality = 3;

    protected override void OnCreate()
    {
        instance = this;
        Global.mUIReceive = Node;
        Global.uiMsgReceive = this;
        var panels = UIManager.GetInstance();
        DisplayMap.ChangeCameraParam = 1;
        Preferences.SetFloat("UICameraSize", 1);
        DisplayMap.UICameraSize = 1;
        DisplayMap.lastEnermyCountryLoadData = new RoadData();
        SoundInit();
        RegisterUIEvent();
        panels.LoadFailed += OnPanelFailed;
        panels.SetFullShiledOpenImpl(FullShiledOpenImpl);
        panels.SetFullShiledCloseImpl(FullShiledCloseImpl);
        Global.mRTAnchor = righttopAnchor;
        LoadChatHornItemData();
        Application.Paused += OnApplicationPause;
        InitPCSDK();
        windowGameControl.instance.Init();
    }

    protected override void OnFirstFrame() => SetDepth(Windows, 10, 0, true);

    protected override void OnDestroy()
    {
        Application.Paused -= OnApplicationPause;
        DisposeAllProxy();
        DisposeAllManagerListeners();
    }

    public void SoundInit() => AudioManager.instance.OrNull()?.InitUserConfig();

    /// <summary>Portals put the button that hides the interface elsewhere.</summary>
    public void InitPCSDK()
    {
        InterfacePCsdk.InitSDK();
        if (InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult && hideUIBtn && hideUIBtn.Parent.OrNull()?.Get<Anchor>() is { } anchor)
        {
            anchor.Side = Pivot.Bottom;
            if (hideUIBtn.Get<Sprite>() is { } button) (button.Width, button.Height) = (65, 65);
            hideUIBtn.QXSetXY(37, 50);
        }
        OpenCheckUpdateUI();
    }
}
