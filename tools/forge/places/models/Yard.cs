using System.Numerics;

namespace Lantern.Forge;

/// <summary>What stands around houses in which people live.</summary>
public static class Yard
{
    private static readonly Paint Wood = Paint.Of(0x84664C, 0.1f), Stone = Paint.Of(0xA9A698, 0.1f), Straw = Paint.Of(0xD0B06C, 0.1f);

    /// <summary>Three metres of bamboo, tied crosswise.</summary>
    public static MeshBuilder Fence(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        for (int i = 0; i < 3; i++) mesh.Tube(new(i * 1.5f - 1.5f, -0.1f, 0), new(i * 1.5f - 1.5f, 1.05f + random.Offset(0.05f), 0),
            0.045f, Wood, 6);
        foreach (float y in new[] { 0.42f, 0.82f }) mesh.Tube(new(-1.55f, y, 0.03f), new(1.55f, y + random.Offset(0.03f), 0.03f),
            0.028f, Wood.Shade(1.15f), 5);
        for (int i = 0; i < 12 && !mesh.Far; i++)
        {
            float x = (i + 0.5f) / 12 * 3 - 1.5f;
            mesh.Tube(new(x - 0.1f, 0.08f, 0.06f), new(x + 0.1f, 0.95f + random.Offset(0.06f), 0.06f), 0.014f,
                Wood.Shade(1.3f) with { Ink = 0 }, 4);
        }
        return mesh;
    }

    /// <summary>A round well under a little roof, with its bucket.</summary>
    public static MeshBuilder Well(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        Vector3[] Ring(float r, float y) =>
            [.. Enumerable.Range(0, 12).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 12), 0, MathF.Cos(i * MathF.Tau / 12)) * r
                + new Vector3(0, y, 0))];
        mesh.Sheet([Ring(0.85f, 0), Ring(0.8f, 0.72f), Ring(0.85f, 0.76f), Ring(0.85f, 0.86f), Ring(0.6f, 0.86f), Ring(0.58f, 0.3f)],
            Stone, true, true);
        mesh.Sheet([new(Ring(0.6f, 0.45f), Paint.Of(0x2F5560, 0.6f, 0, 0)), new(Ring(0, 0.45f), Paint.Of(0x3F6C78, 0.6f, 0, 0))]);
        foreach (int side in new[] { -1, 1 }) mesh.Tube(new(side * 0.95f, 0, 0), new(side * 0.88f, 2.05f, 0), 0.06f, Wood, 7);
        mesh.Tube(new(-1, 1.62f, 0), new(1, 1.62f, 0), 0.055f, Wood.Shade(1.1f), 7);
        mesh.Tube(new(0.1f, 1.6f, 0.05f), new(0.1f, 1.12f, 0.05f), 0.012f, Straw, 4);
        mesh.Loft([new(new(0.1f, 0.9f, 0.05f), 0.12f, Wood), new(new(0.1f, 1.13f, 0.05f), 0.16f, Wood.Shade(1.2f))], 9, Vector3.UnitZ);
        Roof.Build(mesh, new(0, 2.05f, 0), 2.3f, 1.6f, 0.55f, 2.1f, Palette.Village, 0.18f, 1, 0.3f);
        return mesh;
    }

    /// <summary>Four beds of cabbages.</summary>
    public static MeshBuilder Beds(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        for (int row = 0; row < 4; row++)
        {
            float z = row * 1.05f - 1.6f;
            mesh.Loft([new(new(-2.4f, 0, z), 0.3f, 0.12f, Paint.Of(0x8A6A4A, 0, 0, 0)),
                new(new(2.4f, 0, z), 0.3f, 0.12f, Paint.Of(0x94724F, 0, 0, 0))], 6, Vector3.UnitY);
            for (int i = 0; i < 9; i++)
            {
                var at = new Vector3(i * 0.56f - 2.24f + random.Offset(0.05f), 0.16f, z);
                var leaf = Paint.Of(row % 2 == 0 ? 0x8FBF6A : 0x6FA874, 0.15f, 0, 0.5f).Shade(0.92f + random.Offset(0.1f));
                mesh.Ball(at + new Vector3(0, 0.05f, 0), new Vector3(0.13f, 0.11f, 0.13f), leaf.Shade(1.12f), 6, true);
                for (int k = 0; k < 5 && !mesh.Far; k++)
                {
                    var (x, way) = MathF.SinCos(k * MathF.Tau / 5 + i);
                    Vector3 tip = at + new Vector3(x * 0.26f, 0.07f, way * 0.26f), side = new Vector3(way, 0, -x) * 0.1f;
                    mesh.Quad(at, at + (tip - at) * 0.6f - side, tip, at + (tip - at) * 0.6f + side, leaf);
                }
            }
        }
        return mesh;
    }

    public static MeshBuilder Haystack(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(3);
        int sides = mesh.Far ? 7 : 12;
        Vector3[] Ring(float r, float y) => [.. Enumerable.Range(0, sides).Select(i =>
            new Vector3(MathF.Sin(i * MathF.Tau / sides), 0, MathF.Cos(i * MathF.Tau / sides)) * (r + random.Offset(0.05f))
                + new Vector3(0, y, 0))];
        mesh.Sheet([new(Ring(0.95f, 0), Straw.Shade(0.75f)), new(Ring(1.1f, 0.5f), Straw.Shade(0.92f)), new(Ring(0.95f, 1.1f), Straw),
            new(Ring(0.5f, 1.75f), Straw.Shade(1.08f)),
            new(Ring(0, 2.15f), Straw.Shade(1.15f))]);
        mesh.Tube(new(0, 1.9f, 0), new(0.05f, 2.5f, 0), 0.03f, Wood, 5);
        return mesh;
    }

    /// <summary>A tall cloth on a pole, for feasts and for shops.</summary>
    public static MeshBuilder Banner(int colour, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        mesh.Box(new(0, 0.15f, 0), new(0.4f, 0.3f, 0.4f), Stone, 0.8f);
        mesh.Tube(new(0, 0.2f, 0), new(0, 4.3f, 0), 0.045f, 0.035f, Wood.Shade(0.8f), 7);
        mesh.Tube(new(-0.05f, 4.05f, 0), new(0.75f, 4.05f, 0), 0.025f, Wood.Shade(0.8f), 5);
        mesh.Ball(new(0, 4.36f, 0), 0.07f, Paint.Of(0xD9A850, 0.6f), 7);
        mesh.Sway = p => p.X * 0.16f * (1 + (4 - p.Y) * 0.25f);
        var cloth = Paint.Of(colour, 0.15f);
        const int rows = 7;
        Vector3[] Across(int i, float z) =>
            [new(0.08f, 4 - i * 0.38f, z), new(0.4f, 4 - i * 0.38f + (i == rows ? 0.16f : 0), z + 0.03f), new(0.7f, 4 - i * 0.38f, z)];
        mesh.Sheet(Enumerable.Range(0, rows + 1).Reverse().Select(i =>
            new Row(Across(i, 0.01f), i is 1 or 6 ? Paint.Of(0xE8C878, 0.2f) : cloth)).ToArray(), false);
        mesh.Sheet(Enumerable.Range(0, rows + 1).Select(i =>
            new Row(Across(i, -0.01f), (i is 1 or 6 ? Paint.Of(0xE8C878, 0.2f) : cloth).Shade(0.85f))).ToArray(), false);
        return mesh;
    }
}
