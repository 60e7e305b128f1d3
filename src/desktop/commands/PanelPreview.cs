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

    public bool HasChanged => layouts.IsOutdated;

    /// <summary>Without the root that they all stand on: a second one would take its place.</summary>
    public static IEnumerable<string> Names() =>
        ReadLayouts().Panels.Select(panel => panel.Name).Where(name => name != "UIRoot").Order(StringComparer.Ordinal);

    public void Step(float seconds)
    {
        for (; seconds > 0; seconds -= AloneWorld.FrameTime) world.Step();
    }

    public bool Open(string name)
    {
        if (HasChanged) layouts = ReadLayouts();
        if (open is not null) UIManager.GetInstance().Close(open);
        Step(AloneWorld.FrameTime);
        UIManager.OpenPanel(name);
        open = UIManager.GetInstance().IsPanelDisplay(name) ? name : null;
        if (open is null) Console.Error.WriteLine($"There is no panel '{name}'.");
        return open is not null;
    }

    public void Save(GameWindow window, string file)
    {
        Step(SettlingSeconds);
        // Twice: letters and pictures that were seen for the first time are there in the second.
        for (var i = 0; i < 2; i++) window.Show(_ => Screen.Draw(window.Device));
        window.SavePicture(file);
        Console.WriteLine(Path.GetFullPath(file));
    }

    public void Dispose()
    {
        PanelTemplates.Load = packages;
        world.Dispose();
    }

    private static LayoutFolder ReadLayouts() =>
        new(TableFiles.Root ?? throw new ArgumentException("Layouts are only there beside the sources."));

    private void Load(string name, Action<Node?> done)
    {
        if (layouts.Build(name) is { } panel) done(panel);
        else packages(name, done);
    }
}
