namespace Lantern.Engine;

/// <summary>How a motion spreads over its time.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOut,
    OutQuart,
    OutBack,
    InBack,
    InCubic,

    /// <summary>Beyond its end and back, several times.</summary>
    OutElastic,
}

public static class Easing
{
    /// <summary>How far the motion is when a share of its time is over.</summary>
    public static float At(this Ease ease, float share) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(share * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(share * MathF.PI / 2),
        Ease.InOut => (1 - MathF.Cos(share * MathF.PI)) / 2,
        Ease.OutQuart => 1 - MathF.Pow(1 - share, 4),
        Ease.OutBack => 1 + 2.70158f * MathF.Pow(share - 1, 3) + 1.70158f * MathF.Pow(share - 1, 2),
        Ease.InBack => 2.70158f * share * share * share - 1.70158f * share * share,
        Ease.InCubic => share * share * share,
        Ease.OutElastic => MathF.Pow(2, -10 * share) * MathF.Sin((share * 10 - 0.75f) * MathF.Tau / 3) + 1,
        _ => share,
    };
}
