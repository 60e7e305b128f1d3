using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>One panel in a client that has played far enough to have a character. Saving a layout shows it anew.</summary>
internal sealed class PanelCommand : ICommand
{
    private const float SecondsBetweenLooks = 0.3f;

    public string Name => "panel";

    public string Help => "NAME [--shot FILE] [--after STAGE]  one panel, page or function, shown anew whenever a layout is saved; F1 lists its widgets";

    public int Run(CommandLine line)
    {
        var name = line.Next() ?? throw new ArgumentException("Which panel? " + string.Join(" ", PanelPreview.Names()));
        using var window = new GameWindow(new WindowOptions("Lantern: " + name, Hidden: line.Has("shot")));
        using var preview = new PanelPreview(line["after"]);
        if (!preview.Open(name)) return 1;
        if (line["shot"] is { } file)
        {
            preview.Save(window, file);
            return 0;
        }
        var untilLook = SecondsBetweenLooks;
        var inspector = new PanelInspector(window, name);
        window.Run(seconds =>
        {
            untilLook -= seconds;
            if (untilLook < 0)
            {
                untilLook = SecondsBetweenLooks;
                if (preview.HasChanged) preview.Open(name);
            }
            preview.Step(seconds);
            Screen.Draw(window.Device);
            inspector.Frame();
        });
        return 0;
    }
}
