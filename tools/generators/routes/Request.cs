namespace Lantern.Generators;

/// <summary>A line of <c>requests.csv</c>.</summary>
internal sealed class Request
{
    private readonly Dictionary<string, string> _cells;

    private Request(int line, Dictionary<string, string> cells) => (Line, _cells) = (line, cells);

    public int Line { get; }
    public string System => _cells["system"];
    public string Id => _cells["id"];
    public string Name => _cells["name"];
    public string Asks => _cells["asks"];

    /// <summary>What it can be given: records by their full names, or one of the words <c>none</c>, <c>blank</c> and <c>text</c>.</summary>
    public string[] Carried => _cells["record"].Split([" or "], StringSplitOptions.None);

    public static List<Request> All(string table)
    {
        var columns = Csv.Lines(table).First().Cells;
        return Csv.Rows(table).Select(line => new Request(line.Number, columns.Zip(line.Cells, (column, cell) => (column, cell))
            .ToDictionary(pair => pair.column, pair => pair.cell))).ToList();
    }
}
