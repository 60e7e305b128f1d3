namespace Lantern;

/// <summary>The scene that the client begins with: one root, and the templates of its services and screens.</summary>
public static class StartScene
{
    /// <summary>The game begins in the next frame.</summary>
    public static ProjectRoot Build()
    {
        (PanelTemplates.Load, PanelTemplates.Has) = (Global.netload.LoadPanelTemplate, Global.netload.HasPackage);
        var root = new Node(nameof(ProjectRoot));
        root.SetActive(false);
        var start = root.Add<ProjectRoot>();
        start.sceneGamePrefab = WorldScene.Build();
        start.audioManagerPrefab = Template<AudioManager>("AudioManager");
        start.assetCachePrefab = Template<AssetsCacheManager>("AssetsCacheManager");
        start.uiRootPrefab = BuiltIn("Start/InterfaceRoot");
        start.loadingPrefab = BuiltIn("Start/NetLoading");
        start.loginControllerPrefab = BuiltIn("Start/LoginController");
        start.playerAttributePrefab = BuiltIn("Start/PlayerAttributePanel");
        start.lessLeftWarnPrefab = BuiltIn("Start/LessLifeWarn", () => Template<LessLifeWarn>("LessLifeWarn"));
        start.voiceControllerPrefab = BuiltIn("Start/VoiceController");
        start.commonTipsPanelPrefab = BuiltIn("Start/CommonTipsPanel");
        start.dontDestroyWindowName.AddRange(
        [
            "MainPanel", "NpcTalkPanel", "FightLabels", "BuffWords", "pubhelppanel", "itemtipspanel", "getitempanel", "confirmwindow",
            "teammemberoperate",
        ]);
        root.SetActive(true);
        return start;
    }

    /// <summary>Screens that were drawn come from a package of the program; a game without them still runs.</summary>
    private static Node? BuiltIn(string path, Func<Node>? otherwise = null) =>
        Resources.Has(path) ? Resources.Load<Node>(path) : otherwise?.Invoke();

    private static Node Template<T>(string name) where T : Component, new()
    {
        var template = Node.Template(name);
        template.Add<T>();
        return template;
    }
}
