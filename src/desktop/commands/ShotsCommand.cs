using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A picture of every panel and of the sheets that show what panels are made of.</summary>
internal sealed class ShotsCommand : ICommand
{
    public string Name => "shots";

    public string Help => "FOLDER [WORD] [--after STAGE]  a picture of every panel, map and sheet of figures whose name holds the word";

    public int Run(CommandLine line)
    {
        var folder = line.Next() ?? throw new ArgumentException("Where to? Name a folder.");
        var word = line.Next() ?? "";
        Directory.CreateDirectory(folder);
        using var window = new GameWindow(new WindowOptions("Lantern", Hidden: true));
        SceneShots.Take(window, folder, word);
        var names = PanelPreview.Names().Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)).ToLookup(name => Stages.Showing(name) is null);
        var failed = names[false].Count(name => !OwnProcess.Run("panel", name, "--shot", Path.Combine(folder, name + ".png")));
        var empty = new List<string>();
        PanelPreview? preview = null;
        var onSheets = new HashSet<string>();
        // Sheets first: a panel that one of them has filled needs no empty picture, and a second copy of it would take the place of the first.
        foreach (var name in names[true].OrderByDescending(PanelPreview.IsSheet))
        {
            if (onSheets.Contains(name)) continue;
            preview ??= new PanelPreview(line["after"]);
            var played = preview.HasCharacter;
            var before = PanelPreview.Showing();
            if (preview.Open(name) && preview.Settle()) Screen.Save(window, Path.Combine(folder, name + ".png"));
            else empty.Add(name);
            if (PanelPreview.IsSheet(name)) onSheets.UnionWith(PanelPreview.Showing().Except(before).Where(shown => !PanelPreview.IsSheet(shown)));
            preview.Close();
            if (!played || preview.HasCharacter) continue;
            // It has ended the session; the next one wants to be in the world.
            preview.Dispose();
            preview = null;
        }
        preview?.Dispose();
        onSheets.IntersectWith(names[true]);
        if (onSheets.Count > 0) Console.WriteLine("On the sheets: " + string.Join(' ', onSheets.Order(StringComparer.Ordinal)));
        if (empty.Count > 0) Console.WriteLine("Nothing to see until the game has something to tell: " + string.Join(' ', empty));
        return failed == 0 ? 0 : 1;
    }
}
