using Lantern.Engine;

namespace Lantern;

/// <summary>The scene that the client begins with: one root, and the templates of its services and screens.</summary>
public static class StartScene
{
    private const string Folder = "Start/";

    /// <summary>The game begins in the next frame.</summary>
    public static ProjectRoot Build()
    {
        PanelTemplates.Load = Global.netload.LoadPanelTemplate;
        var world = new Node("Game");
        world.SetActive(false);
        world.Add<GameMsgReceive>();
        var root = new Node(nameof(ProjectRoot));
        root.SetActive(false);
        var start = root.Add<ProjectRoot>();
        start.sceneGamePrefab = world;
        start.audioManagerPrefab = Template<AudioManager>("AudioManager");
        start.assetCachePrefab = Template<AssetsCacheManager>("AssetsCacheManager");
        start.uiRootPrefab = BuiltIn("UIRoot", PlainRoot);
        start.loadingPrefab = BuiltIn("NetLoading", () => Node.Template("NetLoading"));
        start.loginControllerPrefab = BuiltIn("LoginController", () => Template<LoginController>("LoginController"));
        start.playerAttributePrefab = BuiltIn("PlayerAttributePanel");
        start.lessLeftWarnPrefab = BuiltIn("LessLifeWarn", () => Template<LessLifeWarn>("LessLifeWarn"));
        start.voiceControllerPrefab = BuiltIn("VoiceController");
        start.commonTipsPanelPrefab = BuiltIn("CommonTipsPanel");
        start.dontDestroyWindowName.Add("MainPanel");
        root.SetActive(true);
        return start;
    }

    /// <summary>Screens that were drawn come from a package of the program; a game without them still runs.</summary>
    private static Node? BuiltIn(string name, Func<Node>? otherwise = null) =>
        Resources.Has(Folder + name) ? Resources.Load<Node>(Folder + name) : otherwise?.Invoke();

    private static Node Template<T>(string name) where T : Component, new()
    {
        var template = Node.Template(name);
        template.Add<T>();
        return template;
    }

    private static Node PlainRoot()
    {
        var root = Node.Template("UIRoot");
        var shell = root.Add<UIMsgReceive>();
        shell.Windows = Place("Windows", root);
        shell.longstandingWindow = Place("longstandingWindow", root);
        shell.Login = Place("Login", root);
        shell.outputPanel = Place("outputPanel", root);
        shell.hideUIBtn = Place("hideUIBtn", shell.outputPanel);
        shell.righttopAnchor = Place("righttopAnchor", shell.outputPanel).Add<Anchor>();
        shell.righttopAnchor.Side = Pivot.TopRight;
        return root;
    }

    private static Node Place(string name, Node parent)
    {
        var node = new Node(name, parent) { Layer = Ui.Layer };
        node.Add<Panel>();
        return node;
    }
}
