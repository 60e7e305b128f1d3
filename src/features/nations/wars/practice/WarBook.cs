namespace Lantern.Practice;

/// <summary>What the world keeps of its wars, by the name of their event.</summary>
public sealed class WarBook
{
    public SortedDictionary<string, WarPage> Wars { get; set; } = [];

    public WarPage Of(string name) => Wars.TryGetValue(name, out var page) ? page : Wars[name] = new();
}

public sealed class WarPage
{
    /// <summary>Declared, or being fought; none.</summary>
    public Declaration? Next { get; set; }

    /// <summary>How many there have been. Each declaration is numbered by it.</summary>
    public int Count { get; set; }

    /// <summary>How often a nation was declared war on today.</summary>
    public Dictionary<int, int> Received { get; set; } = [];

    /// <summary>The latest first.</summary>
    public List<PastWar> Past { get; set; } = [];
}

/// <param name="Time">When it begins, in seconds since 1970.</param>
public sealed record Declaration(int Number, int Attacker, int Defender, int Time);

/// <param name="Winner">0: nobody.</param>
/// <param name="Seconds">How long it lasted.</param>
public sealed record PastWar(int Attacker, int Defender, int Winner, int Time, int Seconds);
