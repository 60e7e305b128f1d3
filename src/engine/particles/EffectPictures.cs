using System.Numerics;
using static Lantern.Engine.Speckle;

namespace Lantern.Engine;

/// <summary>How much light is where, for x and y from -1 to 1, y up.</summary>
internal static partial class EffectPictures
{
    public static Func<float, float, float> Painter(EffectPicture picture) => picture switch
    {
        EffectPicture.Glow => static (x, y) => Power(1 - Length(x, y), 2.2f),
        EffectPicture.Ball => static (x, y) => 0.75f * Step(0.8f, 0.45f, Length(x, y)) + 0.6f * Power(1 - Length(x, y), 2),
        EffectPicture.Ring => static (x, y) => Bell(Length(x, y) - 0.84f, 0.035f) + 0.35f * Bell(Length(x, y) - 0.8f, 0.12f),
        EffectPicture.Wave => Wave,
        EffectPicture.Spark => Spark,
        EffectPicture.Star => static (x, y) => Ray(x, y) + Ray(y, x) + 0.7f * Power(1 - Length(x, y) * 1.4f, 2),
        EffectPicture.Burst => Burst,
        EffectPicture.Petal => static (x, y) => Petal(x, y, 0.52f) * (0.62f + 0.38f * y) + 0.25f * Petal(x, y, 0.52f) * Bell(x, 0.05f),
        EffectPicture.Smoke => static (x, y) => Power(1 - Length(x, y), 0.9f) * Step(0.25f, 0.75f, Cloud(x * 2 + 5, y * 2 + 3)) * 0.9f,
        EffectPicture.Slash => Slash,
        EffectPicture.Whirl => Whirl,
        EffectPicture.Crack => Cracks(11),
        EffectPicture.Rune => Rune,
        EffectPicture.Swirl => Swirl,
        EffectPicture.Sword => Sword,
        EffectPicture.Lightning => Lightning(),
        EffectPicture.Leaf => static (x, y) => Petal(x * 2.1f, y, 0.46f) * (0.6f + 0.4f * Step(-0.1f, 0.1f, x)),
        EffectPicture.Snow => Snow,
        EffectPicture.Flame => Flame,
        EffectPicture.Beam => Beam,
        EffectPicture.Lotus => Lotus,
        EffectPicture.Claws => static (x, y) => Claw(x - 0.42f, y) + Claw(x, y) + Claw(x + 0.42f, y),
        EffectPicture.Chain => Chain,
        _ => static (x, y) => Bird(x * 1.1f, y * 1.1f + 0.08f),
    };

    /// <summary>Wide in the middle, pointed above and below.</summary>
    private static float Spark(float x, float y)
    {
        var inward = 1 - MathF.Abs(y);
        return Bell(x, 0.05f + 0.3f * Power(inward, 1.6f)) * Power(inward, 0.7f) * Step(1, 0.8f, MathF.Abs(x));
    }

    /// <summary>Upright, bright along its middle.</summary>
    private static float Beam(float x, float y)
    {
        var light = 0.62f * Bell(x, 0.12f) + 0.42f * Bell(x, 0.4f);
        return light * Step(1, 0.1f, MathF.Abs(y)) * Step(1, 0.75f, MathF.Abs(x));
    }

    private static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    private static float Power(float value, float power) => value <= 0 ? 0 : MathF.Pow(value, power);

    private static float Bell(float distance, float width) => MathF.Exp(-distance * distance / (width * width));

    /// <summary>0 before the first edge and 1 after the second, whichever of them is larger.</summary>
    private static float Step(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    private static float Cloud(float x, float y) =>
        Noise(x * 2, y * 2) * 0.52f + Noise(x * 4.3f, y * 4.3f) * 0.28f + Noise(x * 9, y * 9) * 0.2f;

    private static float Ray(float x, float y) => Bell(x, 0.015f + 0.05f * (1 - MathF.Abs(y))) * Power(1 - MathF.Abs(y), 1.8f);

    /// <summary>The part that two circles share: pointed above and below.</summary>
    private static float Petal(float x, float y, float width)
    {
        var offset = (1 - width * width) / (2 * width);
        var radius = offset + width;
        return Step(0, -0.1f, Length(MathF.Abs(x) + offset, y * 0.96f) - radius);
    }

    private static float Segment(Vector2 p, Vector2 a, Vector2 b)
    {
        Vector2 way = b - a, from = p - a;
        return Vector2.Distance(from, way * Math.Clamp(Vector2.Dot(from, way) / way.LengthSquared(), 0, 1));
    }

    private static (float Turn, float Far) Polar(float x, float y) => (MathF.Atan2(x, y) / MathF.Tau, Length(x, y));
}
