namespace Lantern.Forge;

/// <summary>The table a body is made from; metres, or shares where said.</summary>
public sealed record Proportions
{
    public float Height { get; init; } = 1.8f;
    /// <summary>Chin to crown. A sixth of the height is natural; a little more is charming and reads from afar.</summary>
    public float Head { get; init; } = 0.325f;
    /// <summary>Half the distance of the shoulder joints.</summary>
    public float Shoulders { get; init; } = 0.2f;
    public float Hips { get; init; } = 0.085f;
    /// <summary>Height of the hip joints as a share of the whole.</summary>
    public float Legs { get; init; } = 0.495f;
    public float Arms { get; init; } = 0.46f;
    /// <summary>Thickness of trunk and limbs.</summary>
    public float Girth { get; init; } = 1;
    public bool Woman { get; init; }

    public static readonly Proportions Man = new();
    public static readonly Proportions Lady = new()
    {
        Height = 1.68f, Head = 0.33f, Shoulders = 0.145f, Hips = 0.085f, Legs = 0.505f, Arms = 0.43f, Girth = 0.86f, Woman = true,
    };
    public static readonly Proportions Giant = new()
    {
        Height = 1.92f, Head = 0.34f, Shoulders = 0.225f, Hips = 0.1f, Legs = 0.48f, Arms = 0.52f, Girth = 1.25f,
    };
}
