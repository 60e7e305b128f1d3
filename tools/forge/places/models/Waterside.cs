using System.Numerics;

namespace Lantern.Forge;

/// <summary>Things that stand in water or beside it.</summary>
public static class Waterside
{
    private static readonly Paint Plank = Paint.Of(0x8E7256, 0.1f), Post = Paint.Of(0x6A5442, 0.1f);

    /// <summary>Five metres of planks that lead out to the front.</summary>
    public static MeshBuilder Jetty(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        for (int i = 0; i < 16; i++)
        {
            mesh.Box(new(random.Offset(0.04f), 0.3f + random.Offset(0.01f), i * 0.32f + 0.1f),
                new(1.7f + random.Offset(0.06f), 0.06f, 0.28f), Plank.Shade(0.95f + random.Offset(0.1f)));
        }
        for (int i = 0; i < 3; i++)
        {
            foreach (int side in new[] { -1, 1 }) mesh.Tube(new(side * 0.78f, -1.6f, i * 2.3f + 0.3f),
                new(side * 0.78f, 0.62f + i % 2 * 0.2f, i * 2.3f + 0.3f), 0.085f, Post, 7);
        }
        return mesh;
    }

    /// <summary>A flat boat with a bamboo hood, its bow in front.</summary>
    public static MeshBuilder Boat(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        const int steps = 8;
        Vector3[] Cut(int i, float inset)
        {
            float t = i / (float)steps * 2 - 1, wide = (0.62f - inset) * (1 - MathF.Pow(MathF.Abs(t), 3) * 0.72f), rise = 0.42f * t * t;
            return [new(-wide, 0.42f + rise, t * 2.1f), new(-wide * 0.72f, 0.02f + rise + inset, t * 2),
                new(wide * 0.72f, 0.02f + rise + inset, t * 2), new(wide, 0.42f + rise, t * 2.1f)];
        }
        mesh.Sheet(Enumerable.Range(0, steps + 1).Select(i => Cut(i, 0)), Post, false, true);
        mesh.Sheet(Enumerable.Range(0, steps + 1).Select(i => Cut(steps - i, 0.06f)), Plank, false, true);
        foreach (float z in new[] { -1.1f, 1.2f }) mesh.Box(new(0, 0.36f, z), new(0.95f, 0.06f, 0.28f), Plank.Shade(1.1f));
        Vector3[] Arch(float z, float r) =>
            [.. Enumerable.Range(0, 9).Select(i => new Vector3(-MathF.Cos(i * MathF.PI / 8) * r, 0.4f + MathF.Sin(i * MathF.PI / 8) * r
                * 1.25f, z))];
        var straw = Paint.Of(0xB99A5E, 0.1f);
        mesh.Sheet([Arch(0.65f, 0.6f), Arch(-0.65f, 0.6f)], straw, false);
        mesh.Sheet([Arch(-0.65f, 0.56f), Arch(0.65f, 0.56f)], straw.Shade(0.55f), false);
        return mesh;
    }

    /// <summary>Leaves on the water, and now and then a blossom above them.</summary>
    public static MeshBuilder Lotus(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from, Sway = _ => 0.015f };
        var random = new Random(seed);
        for (int i = 0; i < 9; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f);
            var at = new Vector3(x, 0, z) * 0.42f * MathF.Sqrt(i + 0.3f) + new Vector3(0, 0.02f + i % 3 * 0.006f, 0);
            float size = 0.2f + 0.14f * random.NextSingle();
            var paint = Paint.Of(0x5F9A6A, 0.3f, 0, 0).Shade(0.9f + random.Offset(0.12f));
            int middle = mesh.Add(at, Vector3.UnitY, paint.Shade(0.85f)), first = -1, last = -1;
            // One slice is missing, as it is in a lily pad.
            int sides = mesh.Far ? 6 : 10;
            for (int k = 1; k < sides; k++)
            {
                var (u, v) = MathF.SinCos(k * MathF.Tau / sides + i);
                int next = mesh.Add(at + new Vector3(u * size, 0.015f, v * size), Vector3.UnitY, paint);
                if (last >= 0) mesh.Triangle(middle, last, next);
                if (first < 0) first = next;
                last = next;
            }
            if (i % 4 == 1) Blossom(mesh, at + new Vector3(0, 0.14f, 0), random);
        }
        return mesh;
    }

    /// <summary>What lightning and salt have left of a tree.</summary>
    public static MeshBuilder DeadTree(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        Vector3[] trunk = [new(0, -0.2f, 0), new(random.Offset(0.2f), 1.2f, random.Offset(0.2f)),
            new(random.Offset(0.5f), 2.7f, random.Offset(0.4f)), new(random.Offset(0.8f), 3.9f, random.Offset(0.5f))];
        Plants.Branch(mesh, 0.26f, 0.05f, trunk);
        var spine = MeshBuilder.Curve(trunk, 10);
        for (int i = 0; i < (from == Sight.Distant ? 2 : 5); i++)
        {
            var (x, z) = MathF.SinCos(i * 2.1f + random.Offset(0.5f));
            Vector3 root = spine[4 + i], tip = root + new Vector3(x, 0.55f + random.Offset(0.2f), z) * (1.1f - i * 0.14f);
            Plants.Branch(mesh, 0.08f, 0.015f, root, Vector3.Lerp(root, tip, 0.55f) + new Vector3(0, -0.12f, 0), tip);
        }
        return mesh;
    }

    private static void Blossom(MeshBuilder mesh, Vector3 at, Random random)
    {
        var pink = Paint.Of(random.Next(2) == 0 ? 0xF7B8CC : 0xFBE6EA, 0.2f, 0.12f, 0);
        for (int ring = 0; ring < 2; ring++)
        {
            for (int i = 0; i < 6; i++)
            {
                var (x, z) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 6);
                float lean = ring == 0 ? 0.12f : 0.06f, tall = ring == 0 ? 0.08f : 0.13f;
                Vector3 way = new(x, 0, z), side = new Vector3(z, 0, -x) * 0.035f;
                mesh.Quad(at, at + way * lean * 0.6f - side + new Vector3(0, tall * 0.5f, 0), at + way * lean + new Vector3(0, tall, 0),
                    at + way * lean * 0.6f + side + new Vector3(0, tall * 0.5f, 0), pink.Shade(0.94f + ring * 0.08f));
            }
        }
    }
}
