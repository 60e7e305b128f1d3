using System.Numerics;
using static Lantern.Engine.Speckle;

namespace Lantern.Engine;

internal static partial class EffectPictures
{
    /// <summary>Air pushed outward: hard in front, torn behind.</summary>
    private static float Wave(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var torn = 0.55f + 0.45f * Noise(turn * 40 + 80, far * 3);
        return Step(0.97f, 0.9f, far) * (Power(far / 0.93f, 9) * torn + 0.25f * Power(far / 0.93f, 3));
    }

    private static float Burst(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var ray = Noise(turn * 26 + 100, 0.5f);
        var length = 0.35f + 0.65f * ray * ray;
        return Power(1 - far / length, 1.2f) * (0.3f + ray) + 1.2f * Power(1 - far * 2, 2);
    }

    /// <summary>A stroke of the brush over the upper half: thick in its middle, its hairs showing at the end.</summary>
    private static float Slash(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var along = Math.Clamp(turn / 0.33f, -1.02f, 1.02f);
        var thick = 0.46f * Power(1 - along * along, 0.75f);
        var inside = (0.95f - far) / MathF.Max(thick, 0.001f);
        if (inside < -0.2f || inside > 1.1f) return 0;
        var hairs = 0.6f + 0.4f * Noise(far * 46, along * 2.5f + 9);
        var edge = Bell(inside - 0.1f, 0.09f);
        return Step(-0.06f, 0.08f, inside) * (0.8f * Power(1 - inside, 1.1f) * float.Lerp(1, hairs, Step(0, 0.7f, inside)) + 0.5f * edge)
            * (0.8f + 0.2f * along);
    }

    /// <summary>The same all around, growing thicker until it ends.</summary>
    private static float Whirl(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var along = turn - MathF.Floor(turn);
        var thick = 0.1f + 0.34f * along;
        var inside = (0.95f - far) / thick;
        if (inside < -0.2f || inside > 1.1f) return 0;
        var hairs = 0.55f + 0.45f * Noise(far * 40, along * 7);
        return Step(-0.06f, 0.08f, inside) * (0.9f * Power(1 - inside, 1.2f) * hairs + 0.5f * Bell(inside - 0.08f, 0.1f))
            * Step(0, 0.5f, along) * Step(1, 0.96f, along);
    }

    /// <summary>Jagged lines from the middle outward, each with a branch.</summary>
    private static Func<float, float, float> Cracks(int count)
    {
        var lines = new List<(Vector2 From, Vector2 To, float Width)>();
        for (var i = 0; i < count; i++)
        {
            var turn = (i + 0.6f * Grain(i, 1)) * MathF.Tau / count;
            var at = Vector2.Zero;
            for (var step = 1; step <= 5; step++)
            {
                var bent = turn + (Grain(i, step + 7) - 0.5f) * 1.1f;
                var next = at + new Vector2(MathF.Cos(bent), MathF.Sin(bent)) * (0.12f + 0.1f * Grain(i, step + 20));
                lines.Add((at, next, 0.05f * (1.05f - step / 5f)));
                if (step == 2) lines.Add((next, next + new Vector2(MathF.Cos(bent + 0.9f), MathF.Sin(bent + 0.9f)) * 0.25f, 0.014f));
                at = next;
            }
        }
        return (x, y) =>
        {
            var light = 0f;
            foreach (var (from, to, width) in lines)
            {
                var distance = Segment(new Vector2(x, y), from, to);
                light = MathF.Max(light, MathF.Max(Step(width + 0.012f, width - 0.008f, distance), 0.4f * Bell(distance, width + 0.05f)));
            }
            return light * Step(1, 0.8f, Length(x, y));
        };
    }

    private static Func<float, float, float> Lightning()
    {
        var points = Enumerable.Range(0, 12).Select(i =>
            new Vector2(i is 0 or 11 ? 0 : (Grain(i, 3) - 0.5f) * 0.62f, 1 - i * 2 / 11f)).ToArray();
        return (x, y) =>
        {
            var nearest = 9f;
            for (var i = 1; i < points.Length; i++) nearest = MathF.Min(nearest, Segment(new Vector2(x, y), points[i - 1], points[i]));
            for (var i = 3; i < 10; i += 3)
            {
                var tip = points[i] + new Vector2(i % 2 == 0 ? 0.4f : -0.36f, -0.26f);
                nearest = MathF.Min(nearest, Segment(new Vector2(x, y), points[i], tip) + 0.02f);
            }
            return (Step(0.05f, 0.015f, nearest) + 0.5f * Bell(nearest, 0.13f)) * Step(1, 0.9f, MathF.Abs(y)) * Step(1, 0.8f, MathF.Abs(x));
        };
    }

    /// <summary>Three arms that wind outward.</summary>
    private static float Swirl(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var arm = turn * 3 + 1.7f * MathF.Log(far + 0.06f) - 0.2f;
        arm = MathF.Abs(arm - MathF.Floor(arm) - 0.5f) * 2;
        return Power(arm, 2.4f) * Step(1, 0.7f, far) * Step(0, 0.3f, far) * (0.6f + 0.4f * Noise(far * 24, turn * 20 + 50))
            + 0.5f * Power(1 - far * 1.6f, 2);
    }

    private static float Sword(float x, float y)
    {
        var wide = MathF.Abs(x);
        var blade = y > -0.45f ? Step(0.012f, -0.012f, wide - 0.075f * Math.Clamp((0.95f - y) / 0.3f, 0, 1)) * Step(0.97f, 0.93f, y) : 0;
        var guard = Step(0.02f, -0.01f, MathF.Max(wide - 0.24f, MathF.Abs(y + 0.48f) - 0.03f));
        var grip = Step(0.02f, -0.01f, MathF.Max(wide - 0.035f, MathF.Abs(y + 0.66f) - 0.17f));
        return MathF.Max(blade * (0.75f + 0.25f * Step(0.03f, 0, wide)), MathF.Max(guard, grip) * 0.8f)
            + 0.35f * Bell(wide, 0.16f) * Step(1, 0.7f, MathF.Abs(y));
    }

    private static float Snow(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var sixth = MathF.Abs(turn * 6 - MathF.Round(turn * 6)) / 6 * MathF.Tau;
        var p = new Vector2(MathF.Cos(sixth), MathF.Sin(sixth)) * far;
        var nearest = Segment(p, Vector2.Zero, new Vector2(0.9f, 0));
        foreach (var at in new[] { 0.35f, 0.56f, 0.74f })
        {
            nearest = MathF.Min(nearest, Segment(p, new Vector2(at, 0), new Vector2(at + 0.14f, 0.24f * (1.05f - at))));
        }
        return Step(0.045f, 0.015f, nearest) + 0.35f * Bell(nearest, 0.1f) * Step(1, 0.7f, far);
    }

    private static float Flame(float x, float y)
    {
        var bent = x + 0.16f * MathF.Sin(y * 4 + 0.6f) * (y + 1) * 0.5f;
        var width = 0.62f * Power((y + 0.98f) * 0.9f, 0.5f) * Power((0.98f - y) * 0.62f, 1.15f);
        var inside = MathF.Abs(bent) / MathF.Max(width, 0.001f);
        return Step(1, 0.55f, inside) * (0.55f + 0.6f * Power(1 - inside, 1.5f) * Step(0.9f, -0.6f, y)) * Step(-1, -0.8f, y);
    }

    private static float Claw(float x, float y)
    {
        var bent = x - 0.2f * (1 - y * y) + 0.1f;
        var width = 0.09f * Power(1 - y * y, 0.8f);
        return width < 0.002f ? 0 : Step(1.15f, 0.5f, MathF.Abs(bent) / width) + 0.3f * Bell(bent, 0.1f) * (1 - y * y);
    }

    private static float Chain(float x, float y)
    {
        var nearest = 1f;
        for (var link = -2; link <= 2; link++)
        {
            var p = new Vector2(x, y - link * 0.4f);
            // Every second link is seen from its edge.
            nearest = MathF.Min(nearest, link % 2 == 0
                ? MathF.Abs(Segment(p, new Vector2(0, -0.13f), new Vector2(0, 0.13f)) - 0.14f)
                : Segment(p, new Vector2(0, -0.2f), new Vector2(0, 0.2f)));
        }
        return (Step(0.05f, 0.025f, nearest) + 0.3f * Bell(nearest, 0.1f)) * Step(1, 0.85f, MathF.Abs(y)) * Step(1, 0.6f, MathF.Abs(x));
    }
}
