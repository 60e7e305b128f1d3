using System.Globalization;

namespace Lantern;

/// <summary>Where a function leads, as <c>functions.csv</c> says.</summary>
/// <param name="Target">Name of a panel, number of another function, or operation of a class.</param>
/// <param name="Tab">The tab to open, when it is not the usual one of the function.</param>
/// <param name="Title">Key of the window's title.</param>
/// <param name="Without">What the panel is given when the caller hands over nothing.</param>
/// <param name="Depth">How much room for models it gets; none: what the caller asks for.</param>
/// <param name="Needs">What the player must have, else he gets to <paramref name="Otherwise"/>.</param>
internal sealed record FunctionRow(
    int Id, string Kind, string Target, string Tab, string Title, string Argument, string Without, int? Depth, UILayerType Layer,
    string Needs, int Otherwise);

/// <param name="Closes">The window from which the player came.</param>
internal sealed record ActivityRow(string Action, string Target, bool Closes);

/// <summary>What function ids stand for. The files lie in the program, since the client's code knows their kinds.</summary>
internal static class FunctionTable
{
    public static Dictionary<int, FunctionRow> Opening { get; } = Read("functions").ToDictionary(row => Int(row["function"]), ReadFunction);

    public static Dictionary<int, ActivityRow> Entering { get; } = Read("activities")
        .ToDictionary(row => Int(row["function"]), row => new ActivityRow(row["action"], row["target"], row["closes"] == "1"));

    /// <summary>An empty name stands for all panels.</summary>
    public static Dictionary<int, string> Closing { get; } = Read("closing").ToDictionary(row => Int(row["function"]), row => row["panel"]);

    /// <summary>Functions that share a tab.</summary>
    public static Dictionary<int, string> Tabs { get; } = Read("sharedtabs")
        .SelectMany(row => row["functions"].Split(' ').SelectMany(Range).Select(id => (id, tab: row["tab"])))
        .ToDictionary(entry => entry.id, entry => entry.tab);

    private static FunctionRow ReadFunction(CsvRow row) => new(
        Int(row["function"]),
        row["kind"],
        row["target"],
        row["tab"],
        row["title"],
        row["argument"],
        row["without"],
        row["depth"] == "caller" ? null : row["depth"].QXToInt(),
        row["layer"] is { Length: > 0 } layer ? Enum.Parse<UILayerType>(layer) : UILayerType.Default,
        row["needs"],
        row["otherwise"].QXToInt());

    private static IEnumerable<int> Range(string text)
    {
        var ends = text.Split('-');
        return Enumerable.Range(Int(ends[0]), Int(ends[^1]) - Int(ends[0]) + 1);
    }

    private static int Int(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static List<CsvRow> Read(string name)
    {
        using var stream = typeof(FunctionTable).Assembly.GetManifestResourceStream($"functions/{name}.csv")!;
        using var reader = new StreamReader(stream);
        return new CsvFile(name, reader.ReadToEnd()).Rows;
    }
}
