namespace Lantern.Practice;

/// <summary>How far one cape has grown.</summary>
public sealed class Cape
{
    public int Level { get; set; } = 1;

    public int Experience { get; set; }

    /// <summary>The levels of the values that are trained.</summary>
    public int[] Columns { get; set; } = [1, 1, 1, 1];

    public List<WashedValue> Washed { get; set; } = [];

    /// <summary>Of the last wash, until it is kept or washed over.</summary>
    public List<WashedValue> Pending { get; set; } = [];
}

public sealed class CapeShowing
{
    public bool Hidden { get; set; }
}
