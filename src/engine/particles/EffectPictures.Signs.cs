using System.Numerics;

namespace Lantern.Engine;

internal static partial class EffectPictures
{
    // The eight signs from the top on, each with its three lines from the inside out: 1 whole, 0 broken.
    private static readonly int[] Trigrams = [0b111, 0b011, 0b010, 0b001, 0b000, 0b100, 0b101, 0b110];

    /// <summary>The eight signs around the circle of dark and light.</summary>
    private static float Rune(float x, float y)
    {
        var (turn, far) = Polar(x, y);
        var light = Bell(far - 0.93f, 0.012f) + Bell(far - 0.87f, 0.007f) + Bell(far - 0.5f, 0.009f) + 0.2f * Bell(far - 0.9f, 0.07f);
        var eighth = turn * 8;
        var number = (int)MathF.Round(eighth);
        var aside = MathF.Abs((eighth - number) / 8 * MathF.Tau * far);
        var sign = Trigrams[(number + 8) % 8];
        for (var line = 0; line < 3; line++)
        {
            var up = MathF.Abs(far - 0.6f - line * 0.08f);
            var whole = (sign >> line & 1) == 1;
            var gap = whole ? 1 : Step(0.018f, 0.028f, aside);
            light += Step(0.026f, 0.018f, up) * Step(0.155f, 0.145f, aside) * gap;
        }
        return light + Balance(x / 0.4f, y / 0.4f) * 0.85f;
    }

    /// <summary>Dark and light, each with a seed of the other.</summary>
    private static float Balance(float x, float y)
    {
        var far = Length(x, y);
        if (far > 1.06f) return 0;
        var upper = Length(x, y - 0.5f);
        var lower = Length(x, y + 0.5f);
        var bright = upper < 0.5f || x > 0 && lower > 0.5f;
        if (upper < 0.15f) bright = false;
        if (lower < 0.15f) bright = true;
        return bright ? Step(1, 0.96f, far) : Bell(far - 0.98f, 0.03f);
    }

    private static float Lotus(float x, float y)
    {
        var light = 0f;
        for (var ring = 0; ring < 3; ring++)
        {
            var reach = 0.98f - ring * 0.28f;
            for (var i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 8);
                // Seen along the petal, whose root lies in the middle.
                float across = x * cos - y * sin, along = (x * sin + y * cos) / reach * 2 - 1;
                var petal = Petal(across / reach * 2, along, 0.5f);
                if (petal <= 0) continue;
                var edge = petal * (1 - Petal(across / reach * 2.35f, along * 1.08f, 0.5f));
                light = MathF.Max(light, petal * (0.32f + 0.2f * ring + 0.1f * along) + 0.55f * edge);
            }
        }
        return light + 0.7f * Power(1 - Length(x, y) * 4, 1.2f);
    }

    /// <summary>Wings spread, three long feathers behind: the phoenix.</summary>
    private static float Bird(float x, float y)
    {
        var wide = MathF.Abs(x);
        var body = Petal(x * 3.4f, (y - 0.16f) * 2.1f, 0.5f);
        var head = Step(0.09f, 0.06f, Length(x, y - 0.66f));
        var beak = Step(0.02f, 0, Segment(new(x, y), new(0, 0.62f), new(0.02f, 0.84f)) - 0.02f);
        var light = body + head + beak;
        for (var feather = 0; feather < 8; feather++)
        {
            // From the first feather, which points up and out, to those that lie along the body.
            var t = feather / 7f;
            var root = new Vector2(0.06f + 0.3f * (1 - t) * (1 - t), 0.3f + 0.26f * (1 - t));
            var turn = 0.75f + t * 1.75f;
            var tip = root + new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * (0.72f - 0.3f * t);
            var p = new Vector2(wide, y);
            var along = Math.Clamp(Vector2.Dot(p - root, tip - root) / (tip - root).LengthSquared(), 0, 1);
            var width = 0.1f * MathF.Sqrt(along + 0.15f) * Power(1.02f - along, 0.4f);
            var distance = Segment(p, root, tip);
            var glow = 0.5f + 0.4f * Step(width * 0.3f, width, distance) + 0.25f * (1 - along);
            light = MathF.Max(light, Step(width, width * 0.6f, distance) * glow);
        }
        for (var tail = -1; tail <= 1; tail++)
        {
            var bend = tail * 0.3f * Power(-y, 1.4f);
            var width = 0.05f + 0.045f * Bell(y + 0.84f, 0.1f);
            if (y is < 0 and > -0.96f) light = MathF.Max(light, Step(width, width * 0.35f, MathF.Abs(x - bend)) * 0.8f);
        }
        return light + 0.25f * Power(1 - Length(x, y), 1.5f);
    }
}
