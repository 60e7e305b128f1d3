using System.Numerics;

namespace Lantern.Forge;

/// <summary>A horizontal cut through an upright body: half width, depth to the front and to the back.</summary>
/// <param name="Z">Where the middle of the cut lies.</param>
/// <param name="Square">2 gives an oval, larger values a rounded box.</param>
/// <param name="Slant">How much the cut rises towards the front: hems of wide sleeves.</param>
public readonly record struct Slice(float Y, float Width, float Front, float Back, float Z = 0, float Square = 2, float Slant = 0)
{
    public Slice(float y, float radius) : this(y, radius, radius, radius) { }
}

/// <summary>
/// An upright body described by a few cuts: head, torso, skirt, sleeve. Since any point of its skin can be
/// computed, eyes, collars, belts and seams can be laid exactly onto it: see <see cref="FormDrawing"/>.
/// </summary>
public sealed class Form
{
    private readonly Slice[] slices;

    /// <param name="slices">From the lowest to the highest.</param>
    public Form(params Slice[] slices) => this.slices = slices;

    public float Bottom => slices[0].Y;
    public float Top => slices[^1].Y;

    /// <summary>Folds of cloth: how many, and how deep they are at the hem. They run out towards the top.</summary>
    public (int Count, float Depth) Folds { get; init; }

    /// <summary>1 on the ridge of a fold, -1 in the valley, and less towards the top.</summary>
    public float Fold(float angle, float y) =>
        MathF.Cos(angle * Folds.Count) * MathF.Pow(Math.Clamp((Top - y) / (Top - Bottom), 0, 1), 1.5f);

    /// <summary>The cut at any height, on a smooth curve through the given ones.</summary>
    public Slice At(float y)
    {
        int i = 0;
        while (i < slices.Length - 2 && y > slices[i + 1].Y) i++;
        Slice a = slices[Math.Max(i - 1, 0)], b = slices[i], c = slices[i + 1], d = slices[Math.Min(i + 2, slices.Length - 1)];
        float t = Math.Clamp((y - b.Y) / (c.Y - b.Y), 0, 1);
        float Curve(float va, float vb, float vc, float vd)
        {
            float step = c.Y - b.Y, t2 = t * t, t3 = t2 * t;
            float slopeB = a.Y == b.Y ? vc - vb : (vc - va) / (c.Y - a.Y) * step;
            float slopeC = c.Y == d.Y ? vc - vb : (vd - vb) / (d.Y - b.Y) * step;
            return (2 * t3 - 3 * t2 + 1) * vb + (t3 - 2 * t2 + t) * slopeB + (3 * t2 - 2 * t3) * vc + (t3 - t2) * slopeC;
        }
        return new Slice(y,
            MathF.Max(0, Curve(a.Width, b.Width, c.Width, d.Width)),
            MathF.Max(0, Curve(a.Front, b.Front, c.Front, d.Front)),
            MathF.Max(0, Curve(a.Back, b.Back, c.Back, d.Back)),
            Curve(a.Z, b.Z, c.Z, d.Z), float.Lerp(b.Square, c.Square, t), Curve(a.Slant, b.Slant, c.Slant, d.Slant));
    }

    /// <param name="angle">0 is the front, a quarter turn the left side of the body.</param>
    /// <param name="lift">Height above the skin.</param>
    public Vector3 Point(float angle, float y, float lift = 0)
    {
        var cut = At(y);
        var (x, z) = MeshBuilder.Oval(angle, cut.Square);
        if (Folds.Count > 0) lift += Fold(angle, y) * Folds.Depth;
        z *= (z > 0 ? cut.Front : cut.Back) + lift;
        return new Vector3(x * (cut.Width + lift), y + cut.Slant * z, cut.Z + z);
    }

    public Vector3 Normal(float angle, float y)
    {
        const float step = 0.004f;
        var across = Point(angle + 0.02f, y) - Point(angle - 0.02f, y);
        var up = Point(angle, y + step) - Point(angle, y - step);
        var normal = Vector3.Cross(across, up);
        return normal.LengthSquared() < 1e-16f ? Vector3.UnitY : Vector3.Normalize(normal);
    }

    /// <summary>The angle at which the front lies at x, for drawings made flat.</summary>
    public float AngleOf(float x, float y) => MathF.Asin(Math.Clamp(x / MathF.Max(At(y).Width, 1e-4f), -0.999f, 0.999f));

    /// <summary>All the way round, without repeating the first point.</summary>
    public Vector3[] Around(float y, int sides, float lift = 0) => Arc(y, sides, lift, 0, MathF.Tau)[..sides];

    /// <summary>From one angle to another, both included.</summary>
    public Vector3[] Arc(float y, int sides, float lift, float from, float to)
    {
        var points = new Vector3[sides + 1];
        for (int i = 0; i <= sides; i++) points[i] = Point(from + (to - from) * i / sides, y, lift);
        return points;
    }
}
