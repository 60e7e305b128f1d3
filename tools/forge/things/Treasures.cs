/*
 * Builds two ornaments, each in a new MeshBuilder that is returned to the caller. LotusLamp stacks
 * its parts around one height, while Banner lays two-sided cloth behind a pole and gives the
 * builder a Sway function that loosens it towards its end.
 */
using System.Numerics;

namespace Lantern.Forge;

/// <summary>What floats beside whoever has earned it.</summary>
public static class Treasures
{
    /// <summary>A lotus of glass that shines by itself, under a roof of bronze.</summary>
    public static MeshBuilder LotusLamp()
    {
        var mesh = new MeshBuilder();
        Paint bronze = Paint.Of(0xB98B45, 0.8f), glass = Paint.Of(0xFFD9A0, 0.6f, 0.85f), petal = Paint.Of(0xF4A9BC, 0.5f, 0.3f);
        // The other heights of the lamp are counted from here, so changing it moves the lamp as a
        // whole.
        const float middle = 1.2f;
        mesh.Ball(new(0, middle, 0), new Vector3(0.13f, 0.17f, 0.13f), glass, 12);
        for (int ring = 0; ring < 2; ring++)
        {
            for (int i = 0; i < 8; i++)
            {
                // SinCos gives the sine first, so petal 0 points to +Z. The second ring is turned
                // by half a gap, 22.5 degrees, to fill the spaces of the first, and it spreads
                // wider and lower: 0.32 out and 0.13 up against 0.2 and 0.22.
                var (x, z) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 8);
                Vector3 way = new(x, 0, z), low = new(0, middle - 0.2f, 0);
                mesh.Strand(0.075f, 0.008f, way, t => Paint.Mix(petal.Shade(0.8f), petal, t),
                    low, low + way * (0.15f + ring * 0.06f) + new Vector3(0, 0.05f, 0),
                    low + way * (0.2f + ring * 0.12f) + new Vector3(0, 0.22f - ring * 0.09f, 0));
            }
        }
        mesh.Loft([
            new(new(0, middle + 0.16f, 0), 0.2f, bronze), new(new(0, middle + 0.19f, 0), 0.19f, bronze.Shade(1.1f)),
            new(new(0, middle + 0.24f, 0), 0.08f, bronze),
            new(new(0, middle + 0.31f, 0), 0.02f, bronze)], 8, Vector3.UnitZ);
        mesh.Ball(new(0, middle + 0.33f, 0), 0.025f, glass, 8);
        mesh.Loft([
            new(new(0, middle - 0.2f, 0), 0.05f, bronze), new(new(0, middle - 0.26f, 0), 0.02f, bronze),
            new(new(0, middle - 0.28f, 0), 0.026f, petal),
            new(new(0, middle - 0.5f, 0), 0.034f, petal.Shade(0.85f))], 8, Vector3.UnitZ);
        return mesh;
    }

    /// <summary>A pennant on a pole that is carried on the back; it flies behind its bearer.</summary>
    public static MeshBuilder Banner()
    {
        const int rows = 9;
        // Sway is zero down to z = -0.08, which keeps the shaft at -0.06 stiff, and grows to about
        // 0.21 at the pennant's end at z = -1.02.
        var mesh = new MeshBuilder { Sway = place => MathF.Max(0, -0.08f - place.Z) * 0.22f };
        Paint wood = Paint.Of(0x4A3028, 0.5f), gold = Paint.Of(0xE8B850, 0.8f), silk = Paint.Of(0xC22E2A, 0.35f, 0.1f);
        mesh.Tube(new(0, -0.35f, -0.06f), new(0, 1.55f, -0.06f), 0.018f, wood);
        mesh.Tube(new(0, 1.55f, -0.06f), new(0, 1.76f, -0.06f), 0.035f, 0.002f, gold);
        mesh.Ball(new(0, 1.53f, -0.06f), 0.045f, silk, 8);
        foreach (var side in new[] { -1, 1 })
        {
            // The wave is the same for both sides, so the two cloths bend together and keep their
            // gap. It is multiplied by out_ and so vanishes at the pole, while the half height
            // narrows from 0.38 to about 0.023.
            Vector3 At(float out_, float high, float lift) =>
                new(side * (0.004f + lift) + 0.05f * MathF.Sin(out_ * 7) * out_, 1.1f - 0.12f * out_ + high * 0.38f * (1 - out_ * 0.94f),
                    -0.07f - out_ * 0.95f);
            // Low and high change places with the side, which turns the faces of each cloth
            // outwards.
            void Cloth(float low, float high, float lift, Paint paint) => mesh.Sheet(
                Enumerable.Range(0, rows).Select(i => i / (rows - 1f)).Select(out_ =>
                    new[] { At(out_, side > 0 ? high : low, lift), At(out_, side > 0 ? low : high, lift) }),
                paint, around: false);
            Cloth(-1, 1, 0, gold);
            // The narrower silk lies 0.003 above the gold, enough to cover it and leave a gold
            // border along both edges.
            Cloth(-0.78f, 0.78f, 0.003f, silk);
            mesh.Hoop(At(0.24f, 0, 0.004f), Vector3.UnitX, 0.11f, 0.016f, gold);
        }
        return mesh;
    }
}
