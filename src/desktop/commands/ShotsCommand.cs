using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A picture of every panel and of the sheets that show what panels are made of.</summary>
internal sealed class ShotsCommand : ICommand
{
    public string Name => "shots";

    public string Help => "FOLDER [WORD] [--after STAGE]  a picture of every panel and map whose name holds the word";

    public int Run(CommandLine line)
    {
        var folder = line.Next() ?? throw new ArgumentException("Where to? Name a folder.");
        var word = line.Next() ?? "";
        Directory.CreateDirectory(folder);
        using var window = new GameWindow(new WindowOptions("Lantern", Hidden: true));
        SceneShots.Take(window, folder, word);
        var preview = new PanelPreview(line["after"]);
        var played = preview.HasCharacter;
        var failed = 0;
        foreach (var name in PanelPreview.Names().Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            if (preview.Open(name)) preview.Save(window, Path.Combine(folder, name + ".png"));
            else failed++;
            if (!played || preview.HasCharacter) continue;
            // Panels of the login leave the world; those after them want to be in it.
            preview.Dispose();
            preview = new PanelPreview(line["after"]);
        }
        preview.Dispose();
        return failed == 0 ? 0 : 1;
    }
}
