namespace Lantern;

/// <summary>
/// A cell such as <c>3402;1</c>: a thing or an attribute, and how much. What is no number counts as 0, what follows the amount is not
/// read.
/// </summary>
public readonly record struct CellPair(int Id, int Amount)
{
    public static CellPair Of(string? cell)
    {
        var parts = (cell ?? "").Split(';');
        return new(Cells.NumberOr0(parts[0]), Cells.NumberOr0(parts.ElementAtOrDefault(1)));
    }

    /// <summary>All entries of <c>3402;1|3403;2</c>; one without an amount has 0.</summary>
    public static IEnumerable<CellPair> AllOf(string? cell) => Entries(cell).Select(Of);

    /// <summary>Only the entries that have an amount; <paramref name="broken"/> hears of the others.</summary>
    public static List<CellPair> WholeOf(string? cell, Action<string>? broken = null)
    {
        var entries = Entries(cell).ToLookup(entry => entry.Contains(';'));
        foreach (var entry in entries[false]) broken?.Invoke(entry);
        return [.. entries[true].Select(Of)];
    }

    private static string[] Entries(string? cell) => (cell ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries);
}
