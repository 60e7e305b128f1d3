namespace Lantern.Practice;

/// <summary>The highest card of the boss hunters that a character has bought, 0 for none.</summary>
public sealed class BossCard
{
    public int Active { get; set; }

    /// <summary>Those whose first gift is taken.</summary>
    public HashSet<int> Welcomed { get; set; } = [];
}
