using System.Globalization;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A picture of every panel and of the sheets that show what panels are made of.</summary>
internal sealed class ShotsCommand : ICommand
{
    private readonly List<string> errors = [];
    private string doing = "";

    /// <summary>Quickly drawn, to see whether all is there.</summary>
    private bool small;

    public string Name => "shots";

    public string Help =>
        "FOLDER [WORD] [--after STAGE] [--processes N] [--small]"
        + "  a picture of every panel, map and sheet of figures whose name holds the word";

    public int Run(CommandLine line)
    {
        var folder = line.Next() ?? throw new UsageException("Where to? Name a folder.");
        var word = line.Next() ?? "";
        small = line.Has("small");
        var many = line["processes"] ?? "1";
        if (!int.TryParse(many, out var processes) || processes < 1) throw new UsageException($"'{many}' is no number of processes.");
        Directory.CreateDirectory(folder);
        if (processes == 1) return Take(line, folder, word, _ => true);
        if (line["turn"] is not { } turn) return SideBySide(processes, folder, word, line["after"]);
        // Each of several takes what is at its turn.
        return Take(line, folder, word, place => place % processes == int.Parse(turn, CultureInfo.InvariantCulture));
    }

    private int SideBySide(int processes, string folder, string word, string? stage)
    {
        List<string> common = [Name, folder, word, "--processes", $"{processes}"];
        if (small) common.Add("--small");
        if (stage is not null) common.AddRange(["--after", stage]);
        var runs = Enumerable.Range(0, processes).Select(turn => Task.Run(() => OwnProcess.Run([.. common, "--turn", $"{turn}"])));
        return Task.WhenAll(runs).Result.All(well => well) ? 0 : 1;
    }

    private int Take(CommandLine line, string folder, string word, Func<int, bool> mine)
    {
        var options = new WindowOptions("Lantern", Hidden: true);
        using var window = new GameWindow(small ? options with { Width = 640, Height = 360, Samples = 1 } : options);
        Log.Written += Listen;
        SceneShots.Take(window, folder, word, mine);
        var names = PanelPreview.Names().Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase))
            .Where((_, place) => mine(place))
            .ToLookup(name => Stages.Showing(name) is null);
        var failed = names[false].Count(name => !OwnProcess.Run("panel", name, "--shot", Path.Combine(folder, name + ".png")));
        var empty = new List<string>();
        PanelPreview? preview = null;
        var onSheets = new HashSet<string>();
        // Sheets first: a panel that one of them has filled needs no empty picture, which would take the place of the full one.
        foreach (var name in names[true].OrderByDescending(PanelPreview.IsSheet))
        {
            if (onSheets.Contains(name)) continue;
            preview ??= new PanelPreview(line["after"]);
            var played = preview.HasCharacter;
            var before = PanelPreview.Showing();
            doing = name;
            var shows = preview.Open(name) && preview.Settle();
            if (small) Fineness.Chosen = Fineness.Low;
            if (shows) Screen.Save(window, Path.Combine(folder, name + ".png"));
            else empty.Add(name);
            var filled = PanelPreview.Showing().Except(before).Where(shown => !PanelPreview.IsSheet(shown));
            if (PanelPreview.IsSheet(name)) onSheets.UnionWith(filled);
            preview.Close();
            if (!played || preview.HasCharacter) continue;
            // It has ended the session; the next one wants to be in the world.
            preview.Dispose();
            preview = null;
        }
        preview?.Dispose();
        Log.Written -= Listen;
        onSheets.IntersectWith(names[true]);
        if (onSheets.Count > 0) Console.WriteLine("On the sheets: " + string.Join(' ', onSheets.Order(StringComparer.Ordinal)));
        if (empty.Count > 0) Console.WriteLine("Nothing to see until the game has something to tell: " + string.Join(' ', empty));
        foreach (var error in errors) Console.WriteLine(error);
        return failed == 0 && errors.Count == 0 ? 0 : 1;
    }

    private void Listen(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) errors.Add($"{doing}: {text.Split('\n')[0]}");
    }
}
