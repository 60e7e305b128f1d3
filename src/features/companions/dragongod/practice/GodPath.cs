namespace Lantern.Practice;

/// <summary>How far a character has come with each of the dragon gods.</summary>
public sealed class GodPaths
{
    public Dictionary<int, GodPath> Of { get; set; } = [];
}

public sealed class GodPath
{
    public int Chapter { get; set; } = 1;

    /// <summary>Of each task of the chapter: what had been done of its deed before.</summary>
    public Dictionary<int, long> Before { get; set; } = [];

    /// <summary>The tasks that were handed in, of all chapters.</summary>
    public List<int> Tasks { get; set; } = [];

    /// <summary>The steps of the track whose rewards were claimed, from 1.</summary>
    public List<int> Steps { get; set; } = [];

    /// <summary>How often each gift was bought.</summary>
    public Dictionary<int, int> Gifts { get; set; } = [];

    /// <summary>What he has learned from the tasks, which raises the pass.</summary>
    public int Experience { get; set; }

    public bool HasHighPass { get; set; }

    /// <summary>The levels of the pass whose reward for everybody was claimed, and those of the golden pass.</summary>
    public List<int> Free { get; set; } = [];

    public List<int> High { get; set; } = [];
}
