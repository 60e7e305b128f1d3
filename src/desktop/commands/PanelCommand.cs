using System.Diagnostics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>One panel in a client that has played far enough to have a character. Saving a layout shows it anew.</summary>
internal sealed class PanelCommand : ICommand
{
    private const float SecondsBetweenLooks = 0.3f;

    public string Name => "panel";

    public string Help =>
        "NAME [--shot FILE] [--after STAGE]  one panel, page or function, shown anew whenever a layout is saved; F1 lists its widgets";

    public int Run(CommandLine line)
    {
        var name = line.Next() ?? throw new UsageException("Which panel? " + string.Join(" ", PanelPreview.Names()));
        using var window = new GameWindow(new WindowOptions("Lantern: " + name, Hidden: line.Has("shot")));
        var stage = line["after"] ?? Stages.Showing(name);
        var preview = new PanelPreview(stage);
        try
        {
            if (!preview.Open(name)) throw new UsageException($"There is no panel '{name}' that opens without being told what to show.");
            if (line.File("shot") is { } file)
            {
                // The update is over in a moment.
                if (stage != "update") preview.Settle();
                Screen.Save(window, file);
            }
            else
            {
                Watch(window, name, stage, ref preview);
            }
            return 0;
        }
        finally
        {
            preview.Dispose();
        }
    }

    private static void Watch(GameWindow window, string name, string? stage, ref PanelPreview preview)
    {
        var inspector = new PanelInspector(window, name);
        var sinceLook = Stopwatch.StartNew();
        while (!window.WantsToClose)
        {
            var shown = preview;
            Ui.Input = window.Input;
            window.Show(seconds =>
            {
                shown.Frame(seconds);
                Screen.Draw(window.Device);
                inspector.Frame();
            });
            if (sinceLook.Elapsed.TotalSeconds < SecondsBetweenLooks) continue;
            sinceLook.Restart();
            if (!preview.HasChanged) continue;
            if (Stages.Showing(name) is not null)
            {
                // Only the way there opens it with all that it needs.
                preview.Dispose();
                preview = new PanelPreview(stage);
            }
            preview.ReadAgain();
            preview.Open(name);
        }
    }
}
