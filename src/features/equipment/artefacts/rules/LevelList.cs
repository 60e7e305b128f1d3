namespace Lantern;

/// <summary>
/// Reads cells that hold a list for each level, one after the other: <c>0_6205;1#1_6205;2|6206;1</c>. Before each list stands its head,
/// and each entry is a key with its value.
/// </summary>
internal static class LevelList
{
    public static int Count(string cell) => cell.Length == 0 ? 0 : cell.Split('#').Length;

    /// <summary>The entries as they stand there; null past the last level.</summary>
    public static string[]? Texts(int level, string cell)
    {
        var levels = cell.Split('#');
        return level < 0 || level >= levels.Length || levels[level].Split('_') is not [_, var entries, ..] ? null : entries.Split('|');
    }

    /// <summary>Nothing past the last level.</summary>
    public static List<(int Key, int Value)> At(int level, string cell) => Entries(Texts(level, cell) ?? []);

    /// <summary>All lists with their heads, in order.</summary>
    public static IEnumerable<(string Head, List<(int Key, int Value)> Entries)> All(string cell) =>
        from level in cell.Split('#')
        let parts = level.Split('_')
        where parts.Length > 1
        select (parts[0], Entries(parts[1].Split('|')));

    /// <summary>What is no pair of numbers is left out.</summary>
    private static List<(int Key, int Value)> Entries(IEnumerable<string> texts)
    {
        var entries = new List<(int, int)>();
        foreach (var text in texts)
        {
            if (text.Split(';') is [var key, var value, ..] && int.TryParse(key, out var id) && int.TryParse(value, out var amount))
            {
                entries.Add((id, amount));
            }
        }
        return entries;
    }
}
