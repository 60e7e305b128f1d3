namespace Lantern.Practice;

/// <summary>The flowers that a character has given and received.</summary>
public sealed class FlowerBook
{
    public int Day { get; set; }

    public FlowerPage Today { get; set; } = new();

    public FlowerPage Yesterday { get; set; } = new();

    public FlowerPage AllTime { get; set; } = new();

    public int Charm { get; set; }

    /// <summary>The last gift that came while he was away.</summary>
    public MissedFlowers? Missed { get; set; }

    public FlowerBook On(int day)
    {
        if (day == Day) return this;
        (Yesterday, Today, Day) = (day == Day + 1 ? Today : new(), new(), day);
        return this;
    }
}

/// <summary>How many, by the other's role id.</summary>
public sealed class FlowerPage
{
    public Dictionary<long, int> Received { get; set; } = [];

    public Dictionary<long, int> Sent { get; set; } = [];
}

public sealed record MissedFlowers(long From, int Item, int Count);
