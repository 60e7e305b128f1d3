namespace Lantern.Engine;

/// <summary>How much work goes into a picture of the world. Without a graphics card Middle is three times as quick as High.</summary>
/// <param name="SmoothEdges">Several samples for each point, if the window has them.</param>
/// <param name="ShadowPoints">The side of the sun's map.</param>
/// <param name="Fine">Sixteen looks into that map for each point in place of four, and the finest grain of the ground.</param>
/// <param name="Reach">How far grass and the fine versions of models are seen, as a share of their own distances.</param>
/// <param name="Scale">The size in which the world is drawn before it is stretched under the interface.</param>
public sealed record Fineness(bool SmoothEdges, int ShadowPoints, bool Fine, float Reach, float Scale)
{
    public static readonly Fineness High = new(SmoothEdges: true, ShadowPoints: 2048, Fine: true, Reach: 1, Scale: 1);
    public static readonly Fineness Middle = new(SmoothEdges: false, ShadowPoints: 1024, Fine: false, Reach: 0.5f, Scale: 1);
    public static readonly Fineness Low = Middle with { ShadowPoints = 512, Scale = 2 / 3f };

    static Fineness() => Scene.Ended += () => Chosen = High;

    /// <summary>What the player has chosen.</summary>
    public static Fineness Chosen { get; set; } = High;

    /// <summary>Somebody watches a picture that the processor draws: High would not be playable.</summary>
    public static bool Sparing { get; set; }

    public static Fineness Current => Sparing && ReferenceEquals(Chosen, High) ? Middle : Chosen;
}
