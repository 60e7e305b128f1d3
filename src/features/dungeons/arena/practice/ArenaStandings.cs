namespace Lantern.Practice;

/// <summary>The ladder: role ids from the first rank on.</summary>
public sealed class ArenaStandings
{
    public List<long> Order { get; set; } = [];
}

/// <summary>What the arena keeps of a character.</summary>
public sealed class ArenaRecord
{
    /// <summary>0 before his first duel.</summary>
    public int Best { get; set; }

    /// <summary>Where he stood before the rise that he has not been shown yet; 0 when there is none.</summary>
    public int ShownBest { get; set; }

    /// <summary>Newest last.</summary>
    public List<ArenaReport> Reports { get; set; } = [];

    public bool HasNews { get; set; }

    /// <summary>The second at which somebody may challenge him.</summary>
    public int NextChallenge { get; set; }
}

/// <summary>A duel as he remembers it.</summary>
public sealed class ArenaReport
{
    public long Rival { get; set; }

    public bool Attacked { get; set; }

    public bool Won { get; set; }

    /// <summary>Both ranks before the duel.</summary>
    public int Rank { get; set; }

    public int RivalRank { get; set; }

    public bool Swapped { get; set; }

    public int At { get; set; }
}

/// <summary>Counts of one day.</summary>
public sealed class ArenaDay : Daily
{
    public const int Fought = 1, Bought = 2, Claimed = 3;
}
