namespace Lantern.Forge;

/// <summary>Lines of code that are too long to be read once.</summary>
internal sealed class LineCheck : ICheck
{
    /// <summary>As <c>.editorconfig</c> says.</summary>
    private const int MostColumns = 140;

    /// <summary>Poses and figures are tables in the shape of code, several values to a line.</summary>
    private static readonly string[] Tables = ["tools/forge/figures/", "tools/forge/creatures/"];

    public IEnumerable<string> Run(SourceTree sources) =>
        sources.Files("src", "*.cs").Concat(sources.Files("tools", "*.cs"))
            .Where(file => !Tables.Any(folder => file.StartsWith(folder, StringComparison.Ordinal)))
            .AsParallel().SelectMany(file => TooLong(file, sources.Text(file)))
            .ToList();

    private static IEnumerable<string> TooLong(string file, string text) =>
        from line in text.Split('\n').Index()
        where line.Item.Length > MostColumns
        select $"{file}:{line.Index + 1}: {line.Item.Length} columns, {MostColumns} are the most";
}
