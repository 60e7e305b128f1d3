namespace Lantern;

/// <summary>Rewards by level, as <c>1-29*19001;500|1217;1#30-99*19001;900</c>.</summary>
public static class LevelBands
{
    /// <summary>The list of the first band whose upper level he has not passed; none above the last.</summary>
    public static string? Find(string text, int level) => Find(text, (_, most) => level <= most);

    /// <summary>The same for rows whose bands may leave gaps.</summary>
    public static string? FindWithin(string text, int level) =>
        Find(text, (lower, most) => int.TryParse(lower, out var least) && least <= level && level <= most);

    private static string? Find(string text, Func<string, int, bool> holds)
    {
        foreach (var band in text.Split('#'))
        {
            if (band.Split('*') is not [var levels, var list, ..] || levels.Split('-') is not [var lower, var upper, ..]) continue;
            if (int.TryParse(upper, out var most) && holds(lower, most)) return list;
        }
        return null;
    }
}
