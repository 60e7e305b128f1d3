namespace Lantern;

/// <summary>Rewards by level, as <c>1-29*19001;500|1217;1#30-99*19001;900</c>.</summary>
public static class LevelBands
{
    /// <summary>The list of the first band whose upper level he has not passed; none above the last.</summary>
    public static string? Find(string text, int level)
    {
        foreach (var band in text.Split('#'))
        {
            if (band.Split('*') is [var head, var list, ..] && head.Split('-') is [_, var upper, ..] && int.TryParse(upper, out var most) && level <= most) return list;
        }
        return null;
    }
}
