namespace Lantern;

/// <summary>Where everything starts: makes the services and screens of the client, in their order, in one frame.</summary>
public sealed class ProjectRoot : Component
{
    private const string MainPanel = "MainPanel";
    private const string BattlePanel = "FactionBattlePanel";

    public static ProjectRoot? instance;

    /// <summary>The world's own nodes; they wake when everything else is there.</summary>
    public Node? sceneGamePrefab;

    // Templates

    /// <summary>May be absent: the pools lie with the screens that use them.</summary>
    public Node? poolManagerPrefab;
    public Node? audioManagerPrefab;
    public Node? assetCachePrefab;
    public Node? uiRootPrefab;
    public Node? loadingPrefab;
    public Node? loginControllerPrefab;
    public Node? playerAttributePrefab;
    public Node? lessLeftWarnPrefab;
    public Node? voiceControllerPrefab;
    public Node? commonTipsPanelPrefab;

    /// <summary>Windows that stay for the whole run.</summary>
    public List<string> dontDestroyWindowName = [];
    public bool needLoadLongstandingWindow = true;

    private static UIMsgReceive Shell => Global.uiMsgReceive!;

    /// <summary>Each step may need the ones before it.</summary>
    public void StartGame()
    {
        Font.ReadAhead();
        new Node("Dispatcher").Add<Scheduler>();
        new Node("Mouse").Add<MouseEventDispatch>();
        new Node("QX_Recieve").Add<Recieve>();
        new Node("Notification").Add<NewNotification>();
        poolManagerPrefab.OrNull()?.Copy();
        audioManagerPrefab.OrNull()?.Copy();
        _ = GameConfigManager.instance;
        assetCachePrefab.OrNull()?.Copy();
        _ = GameHttpManager.instance;
        LoadUIRoot();
        LoadLoading();
        LoadLoginController();
        LoadPlayerAttribute();
        LoadLessLifeWarn();
        LoadVoiceController();
        LoadCommonTipsPanel();
        sceneGamePrefab.QXShow();
    }

    public void LoadUIRoot()
    {
        // The interface lies far above the world, where no camera of the world sees it.
        if (Place(uiRootPrefab, Ui.Root) is { } root) root.SiblingIndex = 0;
    }

    public void LoadLoading()
    {
        Shell.mNetLoadingIcon = Place(loadingPrefab, Shell.outputPanel);
        Shell.mNetLoadingIcon.QXHide();
    }

    public void LoadLoginController() => Shell.loginController = Place(loginControllerPrefab, Shell.Login).OrNull()?.Get<LoginController>();

    public void LoadPlayerAttribute() =>
        Shell._PlayerAttributePanel = Place(playerAttributePrefab, Shell.longstandingWindow).OrNull()?.Get<FriendAttributePanelView>();

    public void LoadLessLifeWarn() =>
        Shell._LessLifeWarn = Place(lessLeftWarnPrefab, Shell.longstandingWindow).OrNull()?.Get<LessLifeWarn>();

    public void LoadVoiceController() => Place(voiceControllerPrefab, Shell.outputPanel);

    public void LoadCommonTipsPanel() => Place(commonTipsPanelPrefab, Shell.longstandingWindow);

    public void LoadLongstandingWindow()
    {
        if (!needLoadLongstandingWindow) return;
        needLoadLongstandingWindow = false;
        if (!dontDestroyWindowName.Contains(BattlePanel)) dontDestroyWindowName.Add(BattlePanel);
        foreach (var name in dontDestroyWindowName)
        {
            var address = $"{AssetsManager.ab_dir}{name.ToLowerInvariant()}.assetbundle";
            // A client may come without the wars of the factions.
            if (name == BattlePanel && !AssetsManager.instance.IsListed(address)) continue;
            // One that is in memory already comes back instead of calling.
            if (Global.netload.LoadPanelAsset(address, LoadPanelComplete, name) is { } held) LoadPanelComplete(held, name);
        }
    }

    public void LoadPanelComplete(object? retValue, object? param)
    {
        if (retValue is not Node template || param is not string name) return;
        var main = name == MainPanel;
        var panel = template.Copy(main ? Shell.outputPanel : Shell.longstandingWindow);
        panel.Name = name;
        if (!main) return;
        Shell._GamePanelController = panel.Get<GamePanelController>();
        Shell.mMainPanel = panel.Get<Panel>();
        panel.SiblingIndex = 0;
        // Until there is a world to play in.
        panel.SetActive(false);
    }

    protected override void OnCreate()
    {
        instance = this;
        Application.Quitting += OnApplicationQuit;
        Application.Paused += OnApplicationPause;
    }

    protected override void OnFirstFrame() => StartGame();

    protected override void OnDestroy()
    {
        Application.Quitting -= OnApplicationQuit;
        Application.Paused -= OnApplicationPause;
    }

    private static Node? Place(Node? template, Node? parent)
    {
        if (!template) return null;
        var copy = template.Copy(parent);
        copy.Name = template.Name;
        return copy;
    }

    private static void OnApplicationQuit() => LoggerHelper.Debug("OnApplicationQuit----------------ProjectRoot>>>>>");

    private static void OnApplicationPause(bool pause) => LoggerHelper.Debug("OnApplicationPause----------------ProjectRoot>>>>>");
}
