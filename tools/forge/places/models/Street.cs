using System.Numerics;

namespace Lantern.Forge;

/// <summary>Small things that make a place look lived in.</summary>
public static class Street
{
    private static readonly Paint Wood = Paint.Of(0x77503A, 0.2f), Dark = Paint.Of(0x4A3530, 0.2f), Stone = Paint.Of(0xB5B0A2, 0.1f),
        Gold = Paint.Of(0xD9A850, 0.6f);
    private static readonly int[] BothSides = [-1, 1];

    /// <summary>A paper lantern that hangs from the given point.</summary>
    public static void Lantern(MeshBuilder mesh, Vector3 top, float size = 0.24f, int colour = 0xF0603C)
    {
        int pleats = mesh.Far ? 7 : 22, rows = mesh.Far ? 4 : 7;
        Paint paper = Paint.Of(colour, 0.1f, 0.6f).Shade(0.8f), candle = Paint.Of(0xFFC46A, 0.1f, 0.8f);
        var centre = top - new Vector3(0, size * 1.35f, 0);
        Vector3 Below(float y) => centre - new Vector3(0, size * y, 0);
        mesh.Tube(top, centre, 0.008f, Dark, 4);
        mesh.Sheet(Enumerable.Range(0, rows + 1).Select(r =>
        {
            var (y, radius) = MathF.SinCos(2.3f * r / rows - 1.15f);
            var points = Enumerable.Range(0, pleats).Select(c =>
            {
                var (x, z) = MathF.SinCos(c * MathF.Tau / pleats);
                float r = radius * (c % 2 == 0 || mesh.Far ? 1 : 0.945f);
                return centre + new Vector3(x * r, y * 0.86f, z * r) * size;
            });
            // Brightest where the candle stands.
            return new Row(points.ToArray(), Paint.Mix(paper, candle, 0.75f * MathF.Exp(-MathF.Pow((r * 8f / rows - 3.4f) / 2.2f, 2))));
        }).ToArray());
        foreach (int end in BothSides) mesh.Tube(Below(end * 0.74f), Below(end * 0.92f), size * 0.5f, size * 0.46f, Gold, 10);
        mesh.Sway = _ => 0.03f;
        mesh.Loft([new(Below(0.9f), 0.012f, Gold), new(Below(1.2f), 0.026f, Gold), new(Below(2f), 0.03f, Gold.Shade(0.8f))], 6,
            Vector3.UnitZ);
        mesh.Sway = null;
    }

    public static MeshBuilder LanternPost(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        mesh.Box(new(0, 0.12f, 0), new(0.42f, 0.24f, 0.42f), Stone, 0.8f);
        mesh.Tube(new(0, 0.2f, 0), new(0, 2.75f, 0), 0.06f, 0.05f, Dark);
        mesh.Tube(new(-0.1f, 2.6f, 0), new(0.62f, 2.6f, 0), 0.035f, 0.03f, Dark, 6);
        mesh.Tube(new(0.05f, 2.3f, 0), new(0.32f, 2.58f, 0), 0.022f, Dark, 6);
        Lantern(mesh, new(0.52f, 2.58f, 0));
        return mesh;
    }

    /// <summary>One that floats, upright as if somebody held it.</summary>
    public static MeshBuilder LooseLantern(int colour, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        Lantern(mesh, new(0, 0.4f, 0), 0.2f, colour);
        return mesh;
    }

    /// <summary>A little stone house for a light.</summary>
    public static MeshBuilder StoneLantern(int light, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        mesh.Box(new(0, 0.08f, 0), new(0.62f, 0.16f, 0.62f), Stone, 0.85f);
        mesh.Tube(new(0, 0.16f, 0), new(0, 0.72f, 0), 0.12f, 0.1f, Stone, 6);
        mesh.Box(new(0, 0.78f, 0), new(0.5f, 0.12f, 0.5f), Stone.Shade(1.06f));
        mesh.Box(new(0, 0.99f, 0), new(0.26f, 0.3f, 0.26f), Paint.Of(light, 0, 0.95f, 0));
        foreach (int x in BothSides) foreach (int z in BothSides) mesh.Box(new(x * 0.15f, 0.99f, z * 0.15f), new(0.07f, 0.3f, 0.07f),
            Stone);
        Vector3[] Square(float r, float y) => [new(r, y, r), new(r, y, -r), new(-r, y, -r), new(-r, y, r)];
        mesh.Sheet([Square(0.1f, 1.14f), Square(0.36f, 1.14f), Square(0.38f, 1.2f), Square(0.13f, 1.4f), Square(0, 1.46f)], Stone,
            true, true);
        mesh.Ball(new(0, 1.5f, 0), 0.065f, Stone, 6);
        return mesh;
    }

    /// <summary>A rope with lanterns between two points, sagging in the middle.</summary>
    public static void LanternRope(MeshBuilder mesh, Vector3 from, Vector3 to, int lanterns)
    {
        float sag = Vector3.Distance(from, to) * 0.32f;
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, t * (1 - t) * sag, 0);
        for (int i = 0; i < 10; i++) mesh.Tube(At(i / 10f), At((i + 1) / 10f), 0.012f, Dark, 4);
        for (int i = 1; i <= lanterns; i++) Lantern(mesh, At(i / (lanterns + 1f)), 0.19f, i % 2 == 0 ? 0xF0A03C : 0xF0603C);
    }

    /// <summary>A counter with baskets of fruit under a striped awning.</summary>
    public static MeshBuilder Stall(int cloth, int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        foreach (int x in BothSides)
        {
            foreach (int z in BothSides) mesh.Tube(new(x * 1.25f, 0, z * 0.75f), new(x * 1.25f, z > 0 ? 2.15f : 2.6f, z * 0.75f),
                0.045f, 0.04f, Wood, 6);
            Lantern(mesh, new(x * 1.2f, 2.12f, 1.1f), 0.15f);
        }
        mesh.Box(new(0, 0.46f, 0.35f), new(2.5f, 0.92f, 0.8f), Wood);
        mesh.Box(new(0, 0.94f, 0.35f), new(2.66f, 0.07f, 0.96f), Wood.Shade(1.25f));
        mesh.Box(new(0, 0.6f, 0.76f), new(2.3f, 0.5f, 0.03f), Paint.Of(cloth, 0.15f));
        Awning(mesh, Paint.Of(cloth, 0.15f), Paint.Of(0xF2E8D4, 0.15f));
        int[] fruits = [0xD9482F, 0xE8A33A, 0x7FA65A, 0xB86A9A, 0xE8D9B0];
        for (int i = 0; i < 4; i++) Basket(mesh, new(-0.93f + i * 0.62f, 0.97f, 0.4f), Paint.Of(fruits[random.Next(fruits.Length)], 0.4f));
        return mesh;
    }

    /// <summary>Sags a little between its poles and ends in a scalloped border.</summary>
    private static void Awning(MeshBuilder mesh, Paint stripe, Paint pale)
    {
        const int strips = 10;
        for (int i = 0; i < strips; i++)
        {
            var paint = i % 2 == 0 ? stripe : pale;
            float left = -1.5f + 3f * i / strips, right = left + 3f / strips, middle = (left + right) / 2;
            // t runs from the back to the front.
            Vector3 At(float x, float t, float drop = 0) => new(x, 2.72f - t * 0.62f - 0.07f * MathF.Sin(t * MathF.PI) - drop,
                -0.95f + t * 2.15f);
            Vector3[] Across(float t) => [At(left, t), At(middle, t), At(right, t)];
            mesh.Sheet([[At(left, 1, 0.2f), At(middle, 1, 0.27f), At(right, 1, 0.2f)], Across(1), Across(1), Across(0.5f), Across(0)],
                paint, false);
            Vector3[] Below(float t, float drop = 0.03f) => [At(left, t, drop), At(right, t, drop)];
            mesh.Sheet([Below(0), Below(0.5f), Below(1), Below(1, 0.22f)], paint.Shade(0.62f), false);
        }
    }

    private static void Basket(MeshBuilder mesh, Vector3 at, Paint fruit)
    {
        Paint straw = Paint.Of(0xB98E56);
        Vector3 Up(float y) => at + new Vector3(0, y, 0);
        mesh.Loft([new(at, 0.2f, straw), new(Up(0.12f), 0.26f, straw.Shade(1.1f)), new(Up(0.1f), 0.22f, Dark)], 10, Vector3.UnitZ);
        for (int i = 0; i < 9 && !mesh.Far; i++)
        {
            // Six around, three on top.
            var (x, z) = MathF.SinCos(i * 2.4f);
            float r = i < 6 ? 0.135f : 0.05f;
            mesh.Ball(at + new Vector3(x * r, i < 6 ? 0.13f : 0.2f, z * r), 0.068f, fruit.Shade(0.9f + i % 3 * 0.08f) with { Ink = 0 }, 5);
        }
    }

    /// <summary>An arch of stone that leads along X, for a stream along Z.</summary>
    public static MeshBuilder Bridge(float length = 9, float width = 2.6f, float rise = 1.5f)
    {
        const int steps = 14;
        var mesh = new MeshBuilder();
        float Top(int i) => 0.12f + rise * MathF.Sin(i * MathF.PI / steps);
        float Arch(int i) => (rise - 0.12f) * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((i / (float)steps - 0.5f) / 0.33f, 2))) - 0.35f;
        Vector3 At(int i, float y, float z) => new((i / (float)steps - 0.5f) * length, y, z * width / 2);
        for (int i = 0; i < steps; i++)
        {
            float low = MathF.Min(Top(i), Top(i + 1)), high = MathF.Max(Top(i), Top(i + 1));
            mesh.Box(At(i, high - 0.1f, 0) + new Vector3(length / steps / 2, 0, 0),
                new(length / steps + 0.01f, 0.2f + high - low, width + 0.08f),
                Stone.Shade(i % 2 == 0 ? 1.04f : 0.98f));
            mesh.Quad(At(i, Arch(i), 1), At(i + 1, Arch(i + 1), 1), At(i + 1, Top(i + 1), 1), At(i, Top(i), 1), Stone.Shade(0.92f));
            mesh.Quad(At(i + 1, Arch(i + 1), -1), At(i, Arch(i), -1), At(i, Top(i), -1), At(i + 1, Top(i + 1), -1), Stone.Shade(0.92f));
            mesh.Quad(At(i, Arch(i), -1), At(i + 1, Arch(i + 1), -1), At(i + 1, Arch(i + 1), 1), At(i, Arch(i), 1), Stone.Shade(0.7f));
        }
        foreach (int side in BothSides)
            for (int i = 0; i <= steps; i += 2)
            {
                Vector3 Post(int k, float y) => At(k, Top(k) + y, side * (1 - 0.2f / width));
                mesh.Box(Post(i, 0.42f), new(0.17f, 0.84f, 0.17f), Stone.Shade(1.08f));
                mesh.Ball(Post(i, 0.92f), 0.11f, Stone.Shade(1.12f), 8);
                if (i == steps) continue;
                mesh.Tube(Post(i, 0.66f), Post(i + 2, 0.66f), 0.06f, Stone.Shade(1.05f), 4);
                mesh.Tube(Post(i, 0.3f), Post(i + 2, 0.3f), 0.05f, Stone, 4);
            }
        return mesh;
    }

    public static MeshBuilder Crate()
    {
        var mesh = new MeshBuilder();
        mesh.Box(new(0, 0.25f, 0), new(0.56f, 0.5f, 0.56f), Wood.Shade(1.2f));
        foreach (int side in BothSides)
        {
            mesh.Box(new(side * 0.26f, 0.25f, side * 0.29f), new(0.08f, 0.44f, 0.04f), Wood.Shade(0.9f));
            foreach (float y in new[] { 0.05f, 0.45f })
            {
                mesh.Box(new(0, y, side * 0.28f), new(0.62f, 0.09f, 0.05f), Wood.Shade(0.9f));
                mesh.Box(new(side * 0.28f, y, 0), new(0.05f, 0.09f, 0.62f), Wood.Shade(0.9f));
            }
        }
        return mesh;
    }

    /// <summary>A wine jar under a red cloth.</summary>
    public static MeshBuilder Jar(int colour)
    {
        var mesh = new MeshBuilder();
        Paint clay = Paint.Of(colour, 0.5f), cloth = Paint.Of(0xB84A38);
        Ring At(float y, float radius, Paint paint) => new(new(0, y, 0), radius, paint);
        mesh.Loft([At(0, 0.2f, clay), At(0.2f, 0.32f, clay), At(0.45f, 0.3f, clay), At(0.58f, 0.15f, clay), At(0.62f, 0.15f, cloth),
            At(0.7f, 0.2f, cloth),
            At(0.74f, 0.06f, cloth)], 14, Vector3.UnitZ);
        return mesh;
    }
}
