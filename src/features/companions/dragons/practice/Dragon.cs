namespace Lantern.Practice;

/// <summary>How far one dragon has grown.</summary>
public sealed class Dragon
{
    public int Grade { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Experience { get; set; }

    /// <summary>The levels of the values that are trained.</summary>
    public int[] Columns { get; set; } = [1, 1, 1, 1];

    public List<WashedValue> Washed { get; set; } = [];

    /// <summary>Of the last wash, until it is kept or washed over.</summary>
    public List<WashedValue> Pending { get; set; } = [];
}

/// <summary>The dragons that are with a character.</summary>
public sealed class Eyrie
{
    public SortedDictionary<int, Dragon> Dragons { get; set; } = [];

    /// <summary>The one that goes with him; 0 while all stay at home.</summary>
    public int Shown { get; set; }
}
