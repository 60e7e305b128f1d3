using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A client that shows panels straight from their layout files, as they are on the disk now.</summary>
internal sealed class PanelPreview : IDisposable
{
    /// <summary>Panels want a character; until the client gets that far by itself, the farthest stage will do.</summary>
    private static readonly string[] Stages = ["world", "created", "start"];

    /// <summary>Time for answers of the server, pictures and motions.</summary>
    private const float SettlingSeconds = 2;

    private readonly AloneWorld world = new();
    private readonly Action<string, Action<Node?>> packages;
    private LayoutFolder layouts = ReadLayouts();
    private string? open;

    public PanelPreview(string? stage)
    {
        stage ??= Stages.First(name => Classes.All<IStage>().Any(type => ((IStage)Activator.CreateInstance(type)!).Name == name));
        // What the client says on its way is not about the panel.
        var output = Log.Output;
        Log.Output = null;
        var failure = PlayAlone.Play(world, Lantern.Stages.To(stage));
        Log.Output = output;
        if (failure is not null) Console.Error.WriteLine(failure);
        UIManager.GetInstance().CloseAll();
        // The covers of start and login lie over everything.
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS, null, true);
        MsgDispatch.SendMsg(LocalMsgType.HIDEBG, null, true);
        packages = PanelTemplates.Load;
        PanelTemplates.Load = Load;
    }

    public bool HasCharacter => Global.mInterClient is { Destroyed: false, mMainCharacter.mLevel: > 0 };

    public bool HasChanged => layouts.IsOutdated;

    /// <summary>Without those that there is one of: a second root takes the place of the first, a second login ends the session.</summary>
    public static IEnumerable<string> Names() =>
        ReadLayouts().Panels.Select(panel => panel.Name).Where(name => name is not ("UIRoot" or "LoginController")).Order(StringComparer.Ordinal);

    public void Step(float seconds)
    {
        for (; seconds > 0; seconds -= AloneWorld.FrameTime) world.Step();
    }

    /// <param name="name">A panel, a page, or the number of a function.</param>
    public bool Open(string name)
    {
        if (HasChanged) layouts = ReadLayouts();
        if (open is not null) UIManager.GetInstance().Close(open);
        // What the last one had to say is not about this one.
        Confirm.Close();
        Step(AloneWorld.FrameTime);
        if (int.TryParse(name, out var function)) SystemOpenUtil.OpenPanel(function);
        else if (layouts.Panels.Find(panel => panel.Name == name)?.Layout.Kind == "page") OpenInWindow(name);
        else UIManager.OpenPanel(name);
        open = UIManager.GetInstance().IsPanelDisplay(name) ? name
            : QxWindowMgrView.Instance is { Destroyed: false } windows && windows.FullshieldShowing() ? UIManager.WindowName
            : null;
        if (open is null) Console.Error.WriteLine($"There is no panel '{name}'.");
        return open is not null;
    }

    public void Save(GameWindow window, string file)
    {
        Step(SettlingSeconds);
        Screen.Save(window, file);
    }

    public void Dispose()
    {
        PanelTemplates.Load = packages;
        world.Dispose();
    }

    private static LayoutFolder ReadLayouts() =>
        new(TableFiles.Root ?? throw new ArgumentException("Layouts are only there beside the sources."));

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
            select new FullShieldWindowMsg(window.Key, "", tab.UID, submenu: tab.SubMenus?.FirstOrDefault(sub => sub?.Path == path)?.Name);
        UIManager.OpenPanel(UIManager.WindowName, places.First());
    }

    private void Load(string name, Action<Node?> done)
    {
        if (layouts.Build(name) is { } panel) done(panel);
        else packages(name, done);
    }
}
