using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>
/// What the tests share that speak nonsense to the client and to the server. Each does one quick run;
/// <c>LANTERN_SEEDS=20-40 ./test session EveryRe</c> does others. A failure names its seed, which repeats it.
/// </summary>
internal static class Hostile
{
    private const int Patience = 60_000;

    private static string doing = "";
    private static readonly Timer Watcher = new(_ => Environment.FailFast($"It never ends: {doing}"));

    public static IEnumerable<int> Seeds
    {
        get
        {
            var ends = (Environment.GetEnvironmentVariable("LANTERN_SEEDS") ?? "1").Split('-').Select(int.Parse).ToArray();
            return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
        }
    }

    public static IEnumerable<CsvRow> Catalogue(string name) => CsvFile.Load(Path.Combine(TableFiles.Root!, "src/game/net", name)).Rows;

    /// <summary>An exception by its words and the places where it came from.</summary>
    public static string Brief(string text)
    {
        const int Frames = 4;
        var lines = text.Split('\n');
        var frames = lines.Where(line => line.StartsWith("   at ", StringComparison.Ordinal)).Take(Frames).Select(line => line.Trim().Split('(')[0]);
        return $"{lines[0].Trim()} {string.Join(" < ", frames)}";
    }

    /// <summary>A loop without an end would hold up the run and never be named.</summary>
    public static void Watch(string what)
    {
        doing = what;
        Watcher.Change(Patience, Timeout.Infinite);
    }

    public static void Rest() => Watcher.Change(Timeout.Infinite, Timeout.Infinite);
}
