using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A client that shows panels straight from their layout files, as they are on the disk now.</summary>
public sealed class PanelPreview : IDisposable
{
    /// <summary>Time for answers of the server, pictures and motions.</summary>
    public const float SettlingSeconds = 2;

    private readonly AloneWorld world;
    private readonly Action<string, Action<Node?>> packages;
    private readonly Dictionary<string, Node?> built = [];
    private LayoutFolder layouts = ReadLayouts();
    private string? open;
    private List<string> before = [];

    public PanelPreview(string? stage, AloneWorld? played = null)
    {
        world = played ?? new AloneWorld();
        packages = PanelTemplates.Load;
        PanelTemplates.Load = Load;
        if (PlayAlone.Quietly(world, stage ?? "veteran") is { } failure) Console.Error.WriteLine(failure);
    }

    public bool HasCharacter => Global.mInterClient is { Destroyed: false, mMainCharacter.mLevel: > 0 };

    private static bool HasWindow => QxWindowMgrView.IsOpen;

    public bool HasChanged => layouts.IsOutdated;

    /// <summary>Layouts with capitals in their names are pieces that code puts somewhere; the sheets show those.</summary>
    public static IEnumerable<string> Names() =>
        ReadLayouts().Panels.Select(panel => panel.Name).Where(name => !name.Any(char.IsUpper)).Order(StringComparer.Ordinal);

    /// <summary>Those of the game itself that a character in the world may come upon.</summary>
    public static IEnumerable<string> OfTheGame() => Names().Where(name => !IsSheet(name) && Stages.Showing(name) is null);

    public static bool IsSheet(string name) => name.StartsWith("sheet-", StringComparison.Ordinal);

    /// <summary>The panels of which something is drawn, by the names of their layouts.</summary>
    public static HashSet<string> Showing() =>
    [
        .. from panel in Ui.Root.GetAllBelow<Panel>(inactive: false)
           where Draws(panel.Node)
           select panel.Node.Name.Replace("(Clone)", "").ToLowerInvariant(),
    ];

    public void ReadAgain()
    {
        layouts = ReadLayouts();
        built.Clear();
    }

    /// <summary>One frame, so that a click of the window's mouse counts once.</summary>
    public void Frame(float seconds) => world.Step(MathF.Min(seconds, 0.1f));

    private void Step(float seconds)
    {
        for (; seconds > 0; seconds -= AloneWorld.FrameTime) world.Step();
    }

    /// <summary>False when there is none, or it closes itself without a parameter.</summary>
    /// <param name="name">A panel, a page, or the number of a function.</param>
    public bool Open(string name)
    {
        Close();
        if (UIManager.GetInstance().IsPanelDisplay(name) || Stages.Showing(name) is not null && Showing().Contains(name)) return true;
        before = [.. UIManager.GetInstance().DisplayedPanels];
        if (int.TryParse(name, out var function)) SystemOpenUtil.OpenPanel(function);
        else if (layouts.Panels.Find(panel => panel.Name == name)?.Layout.Kind == "page") OpenInWindow(name);
        else UIManager.OpenPanel(name);
        open = UIManager.GetInstance().IsPanelDisplay(name) ? name
            : HasWindow ? UIManager.WindowName
            : function == 0 ? null : UIManager.GetInstance().DisplayedPanels.Except(before).FirstOrDefault();
        return open is not null;
    }

    public void Close()
    {
        if (open is null) return;
        UIManager.GetInstance().Close(open);
        // A sheet may have called up a window and more.
        foreach (var other in UIManager.GetInstance().DisplayedPanels.Except(before).ToList()) UIManager.GetInstance().Close(other);
        if (HasWindow) UIManager.GetInstance().Close(UIManager.WindowName);
        open = null;
        // What it had to say is not about the next one.
        Confirm.Close();
        Step(AloneWorld.FrameTime);
        // A greeting sends the character off into the story, where fights would get into pictures and measurements.
        DisplayMap.IsAutoTask = false;
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION);
    }

    /// <summary>False when there is nothing to see, as of a panel that waits for a message.</summary>
    public bool Settle()
    {
        Step(SettlingSeconds);
        // Many sheets only call up a popup or a window, which lies elsewhere.
        return open is null or UIManager.WindowName || IsSheet(open) || Scene.Find(open) is { Destroyed: false } panel && Draws(panel);
    }

    public void Dispose()
    {
        PanelTemplates.Load = packages;
        world.Dispose();
    }

    private static bool Draws(Node node) =>
        node.GetAllBelow<Widget>(inactive: false).Any(widget => widget is Sprite or Label or TexturePicture);

    private static LayoutFolder ReadLayouts() =>
        new(TableFiles.Root ?? throw new UsageException("Layouts are only there beside the sources."));

    /// <summary>Where its tab is, else alone.</summary>
    private static void OpenInWindow(string page)
    {
        const string Alone = "preview";
        var path = page + ".assetbundle";
        var text = $$"""{"title":"{{page}}","nolist":true,"menus":[{"Name":"{{page}}","UID":"997","Path":"{{path}}"}]}""";
        QxWindow.cacheMenuDic[Alone] = QxWindow.CreateMenuNew(text);
        var places =
            from window in QxWindow.cacheMenuDic
            from tab in window.Value?.menus ?? []
            where tab?.Path == path || tab?.SubMenus?.Any(sub => sub?.Path == path) == true
            orderby window.Key == Alone
            let sub = tab.SubMenus?.FirstOrDefault(sub => sub?.Path == path)?.Name
            select new FullShieldWindowMsg(window.Key, "", tab.UID, QxWindow.WordFor(tab.UID), submenu: sub);
        UIManager.OpenPanel(UIManager.WindowName, places.First());
    }

    private void Load(string name, Action<Node?> done)
    {
        if (!built.TryGetValue(name, out var panel)) built[name] = panel = layouts.Build(name);
        if (panel) done(panel);
        else packages(name, done);
    }
}
