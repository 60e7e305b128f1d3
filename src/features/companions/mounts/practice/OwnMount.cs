namespace Lantern.Practice;

/// <summary>What a character's mount has become. The five attributes that grow have the numbers 1 to 5.</summary>
public sealed class OwnMount
{
    public const int Attributes = 5, FirstRate = 6000, BestRate = 10000;

    /// <summary>Empty until he gives it one.</summary>
    public string Name { get; set; } = "";

    public int Level { get; set; } = 1;

    public int Experience { get; set; }

    public int Grade { get; set; } = 1;

    public int Star { get; set; }

    /// <summary>What failed attempts at the next star have added up to.</summary>
    public int Effort { get; set; }

    /// <summary>In the order of their places.</summary>
    public List<int> Skills { get; init; } = [];

    public List<Bloodline> Lines { get; init; } = [.. Enumerable.Range(0, Attributes).Select(_ => new Bloodline())];

    /// <summary>The attribute of the main bloodline, or 0.</summary>
    public int Main { get; set; }

    /// <summary>How much of each attribute its owner gets, in hundredths of a percent.</summary>
    public List<int> Rates { get; set; } = [.. Enumerable.Repeat(FirstRate, Attributes)];

    /// <summary>Washed, and neither kept nor discarded yet.</summary>
    public List<int> Roll { get; set; } = [];

    public sealed class Bloodline
    {
        public int Quality { get; set; }

        public int Experience { get; set; }
    }
}
