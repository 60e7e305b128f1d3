namespace Lantern.Forge;

/// <summary>Lines of code that are too long to be read once.</summary>
internal sealed class LineCheck : ICheck
{
    /// <summary>Folders that still have some. The empty lines between them let two people each delete one at the same time.</summary>
    public const string Waiting = "tools/forge/code/waiting.txt";

    /// <summary>As <c>.editorconfig</c> says.</summary>
    private const int MostColumns = 140;

    /// <summary>Poses and figures are tables in the shape of code, several values to a line.</summary>
    private static readonly string[] Tables = ["tools/forge/figures", "tools/forge/creatures"];

    public IEnumerable<string> Run(SourceTree sources)
    {
        var tooLong = sources.Files("src", "*.cs").Concat(sources.Files("tools", "*.cs"))
            .Where(file => !Tables.Any(folder => IsIn(folder, file)))
            .AsParallel().SelectMany(file => TooLong(file, sources.Text(file)))
            .ToList();
        var waiting = sources.Text(Waiting).Split('\n');
        var done = waiting.Index().Where(entry => entry.Item != "" && !tooLong.Any(line => IsIn(entry.Item, line.File)));
        return
        [
            .. tooLong.Where(line => !waiting.Any(folder => IsIn(folder, line.File)))
                .Select(line => $"{line.File}:{line.Number}: {line.Columns} columns, {MostColumns} are the most"),
            .. done.Select(entry => $"{Waiting}:{entry.Index + 1}: {entry.Item} has no long line any more; take it off this list"),
        ];
    }

    private static IEnumerable<(string File, int Number, int Columns)> TooLong(string file, string text) =>
        from line in text.Split('\n').Index()
        where line.Item.Length > MostColumns
        select (file, line.Index + 1, line.Item.Length);

    private static bool IsIn(string folder, string file) => file.StartsWith(folder + "/", StringComparison.Ordinal);
}
