namespace Lantern.Forge;

public enum Mark
{
    None,
    /// <summary>Three red petals on the forehead, as ladies paint them.</summary>
    Petals,
    /// <summary>A flame between the brows.</summary>
    Flame,
    Drop,
}

/// <summary>What makes one face different from the next. 1 is usual everywhere, angles are degrees.</summary>
public sealed record Features
{
    public float Jaw { get; init; } = 1;
    /// <summary>How far the chin reaches down.</summary>
    public float Chin { get; init; } = 1;
    public float EyeSize { get; init; } = 1;
    /// <summary>Height of the opening: 0.75 for a cool glance.</summary>
    public float EyeOpen { get; init; } = 1;
    /// <summary>Outer corners up.</summary>
    public float EyeTilt { get; init; }
    public float EyeApart { get; init; } = 1;
    public float Brows { get; init; } = 1;
    /// <summary>Outer ends up: stern. Down: gentle.</summary>
    public float BrowTilt { get; init; }
    public float Mouth { get; init; } = 1;
    /// <summary>Corners of the mouth: 1 up, 0 level, below 0 down.</summary>
    public float Smile { get; init; } = 1;
    public float Nose { get; init; } = 1;
    /// <summary>Lines of age, 0 to 1.</summary>
    public float Age { get; init; }
    public Mark Mark { get; init; }
    /// <summary>Length of the beard in heads.</summary>
    public float Beard { get; init; } = 0.16f;
    /// <summary>A cut that healed, across the left eye.</summary>
    public bool Scar { get; init; }
}
