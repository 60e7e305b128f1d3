using System.Numerics;

namespace Lantern.Forge;

/// <summary>What people build who do not mean to stay.</summary>
public static class Camp
{
    private static readonly Paint Log = Paint.Of(0x7A5C42, 0.1f), Rope = Paint.Of(0xB99A6A, 0.1f, 0, 0), Straw = Paint.Of(0xC2A468, 0.1f),
        Stone = Paint.Of(0x9C9C92, 0.1f, 0, 0.6f);

    /// <summary>Canvas over a ridge, open in front.</summary>
    public static MeshBuilder Tent(int cloth, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        const float width = 1.45f, height = 1.75f, length = 1.5f;
        Paint canvas = Paint.Of(cloth, 0.1f), inside = canvas.Shade(0.5f);
        foreach (int side in new[] { -1, 1 })
        {
            // Sags between ridge and ground.
            Vector3 At(float t, float z, float lift) =>
                new(side * (width * t + lift), height * (1 - t) - 0.12f * MathF.Sin(t * MathF.PI) + lift, z * length);
            Vector3[] Course(float t, float lift) => [At(t, -1, lift), At(t, 0, lift - 0.03f), At(t, 1, lift)];
            var outer = new[] { 1f, 0.66f, 0.33f, 0f }.Select(t => Course(t, 0.03f)).ToArray();
            var inner = new[] { 0f, 0.33f, 0.66f, 1f }.Select(t => Course(t, 0)).ToArray();
            if (side > 0) (outer, inner) = ([.. outer.Reverse()], [.. inner.Reverse()]);
            mesh.Sheet(outer, canvas, false);
            mesh.Sheet(inner, inside, false);
            mesh.Tube(new(side * 0.35f, height + 0.3f, length), new(side * -width * 0.95f, 0, length + 0.05f), 0.04f, Log, 6);
            mesh.Tube(new(side * (width + 0.05f), 0.1f, length * 0.8f), new(side * (width + 0.55f), 0, length * 1.1f), 0.012f, Rope, 4);
        }
        mesh.Tube(new(0, height + 0.03f, -length - 0.15f), new(0, height + 0.03f, length + 0.3f), 0.045f, Log, 6);
        mesh.Quad(new(width, 0, -length), new(-width, 0, -length), new(0, height, -length), new(0, height, -length), canvas.Shade(0.85f));
        mesh.Box(new(0.45f, 0.08f, -0.2f), new(0.7f, 0.16f, 1.9f), Paint.Of(0x8A4A3A, 0.1f));
        return mesh;
    }

    public static MeshBuilder Fire(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        for (int i = 0; i < 8; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 8);
            mesh.Rock(new Vector3(x * 0.52f, 0.07f, z * 0.52f), new Vector3(0.16f, 0.13f, 0.15f), Stone, i, 0.15f, 2.5f, 6);
        }
        for (int i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f);
            mesh.Tube(new(x * 0.42f, 0.05f, z * 0.42f), new(x * -0.05f, 0.42f, z * -0.05f), 0.055f, 0.04f, Log.Shade(0.6f), 6);
        }
        mesh.Sway = p => MathF.Max(0, p.Y - 0.15f) * 0.22f;
        (int Colour, float Size)[] tongues = [(0xFF7A2A, 1), (0xFFB03A, 0.72f), (0xFFE58A, 0.42f)];
        foreach (var (colour, size) in tongues)
        {
            for (int i = 0; i < 3; i++)
            {
                var (x, z) = MathF.SinCos(i * MathF.Tau / 3 + size * 3);
                var foot = new Vector3(x, 0, z) * 0.12f * size + new Vector3(0, 0.12f, 0);
                mesh.Strand(0.15f * size, 0.15f * size, Vector3.UnitZ, Paint.Of(colour, 0, 1, 0), foot,
                    foot + new Vector3(x * 0.08f, 0.35f * size, z * 0.08f),
                    foot + new Vector3(x * -0.03f, 0.85f * size, z * -0.03f));
            }
        }
        return mesh;
    }

    /// <summary>A line between two posts, with something hung up to dry.</summary>
    public static MeshBuilder Rack(int colour, int pieces, bool nets, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        foreach (int side in new[] { -1, 1 }) mesh.Tube(new(side * 1.3f, 0, 0), new(side * 1.25f, 1.75f, 0), 0.05f, 0.04f, Log, 6);
        mesh.Tube(new(-1.3f, 1.65f, 0), new(1.3f, 1.65f, 0), 0.02f, Rope, 4);
        mesh.Sway = p => MathF.Max(0, 1.6f - p.Y) * 0.04f;
        for (int i = 0; i < pieces; i++)
        {
            float x = (i + 0.5f) / pieces * 2.3f - 1.15f, half = 1.0f / pieces, low = nets ? 0.5f : 0.75f + i % 2 * 0.12f;
            var paint = Paint.Of(colour, 0.1f, 0, 0.6f).Shade(0.85f + i % 3 * 0.12f);
            Vector3[] Across(float y, float wide) => [new(x - half * wide, y, 0.015f), new(x, y - 0.03f, 0.05f),
                new(x + half * wide, y, 0.015f)];
            Vector3[][] front = [Across(low, 0.45f), Across(low + 0.28f, 0.95f), Across(1.35f, 0.7f), Across(1.64f, 0.95f)];
            mesh.Sheet(front, paint, false);
            mesh.Sheet(front.Select(row => row.Reverse().Select(p => p - new Vector3(0, 0, 0.03f)).ToArray()), paint.Shade(0.8f), false);
        }
        return mesh;
    }

    /// <summary>Sharpened logs, three metres of them.</summary>
    public static MeshBuilder Palisade(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        const int logs = 9;
        for (int i = 0; i < logs; i++)
        {
            float x = (i + 0.5f) / logs * 3 - 1.5f, high = 2.3f + random.Offset(0.22f), thick = 0.165f;
            var foot = new Vector3(x, -0.2f, random.Offset(0.05f));
            var top = foot + new Vector3(random.Offset(0.05f), high, random.Offset(0.07f));
            var paint = Log.Shade(0.9f + random.Offset(0.12f));
            mesh.Loft([new(foot, thick, paint), new(top, thick * 0.92f, paint),
                new(top + new Vector3(0, 0.32f, 0), 0.015f, paint.Shade(1.35f))],
                mesh.Far ? 4 : 7, Vector3.UnitZ);
        }
        mesh.Tube(new(-1.5f, 1.5f, -0.17f), new(1.5f, 1.5f, -0.17f), 0.06f, Log.Shade(0.8f), 6);
        return mesh;
    }

    /// <summary>Planks under thick straw.</summary>
    public static MeshBuilder Hut(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        const float width = 3.6f, depth = 3, wall = 2.3f, eave = 0.55f, ridge = 3.5f;
        mesh.Box(new(0, wall / 2 + 0.1f, 0), new(width, wall, depth), Log.Shade(1.05f));
        mesh.Box(new(0, 0.12f, 0), new(width + 0.5f, 0.24f, depth + 0.5f), Stone);
        for (int i = 0; i <= 8 && !mesh.Far; i++)
        {
            float x = (i / 8f - 0.5f) * width;
            foreach (int side in new[] { -1, 1 }) mesh.Box(new(x, wall / 2, side * depth / 2), new(0.07f, wall, 0.08f),
                Log.Shade(0.75f) with { Ink = 0 });
        }
        mesh.Box(new(0, 0.95f, depth / 2 + 0.02f), new(0.95f, 1.6f, 0.1f), Paint.Of(0x3A2A24));
        mesh.Box(new(0, 1.78f, depth / 2 + 0.05f), new(1.2f, 0.1f, 0.14f), Log);
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 At(float t, float x, float lift) =>
                new(x * (width / 2 + 0.45f), float.Lerp(wall - 0.5f, ridge, t) + 0.12f * MathF.Sin(t * MathF.PI) + lift,
                    side * (depth / 2 + eave) * (1 - t));
            const int columns = 10;
            Vector3[] Course(float t, float lift, float jag) => [.. Enumerable.Range(0, columns + 1).Select(c =>
            {
                var x = c / (columns / 2f) - 1;
                return At(t, x * side, lift) - new Vector3(0, c % 2 * jag, 0);
            })];
            mesh.Sheet([new(Course(0.15f, -0.1f, 0), Straw.Shade(0.5f)), new(Course(0, -0.12f, 0.1f), Straw.Shade(0.6f)),
                new(Course(0, 0.12f, 0.05f), Straw.Shade(0.95f)),
                new(Course(0.5f, 0.16f, 0.03f), Straw), new(Course(0.5f, 0.1f, 0), Straw.Shade(0.9f)),
                    new(Course(1, 0.14f, 0), Straw.Shade(1.08f))], false);
            // The gable bends halfway up, as the straw does.
            const float halfway = (depth / 2 + eave) / 2;
            var bend = At(0.5f, 0, 0.1f).Y;
            Vector3 Gable(float y, float z) => new(side * width / 2, y, side * z);
            mesh.Quad(Gable(wall + 0.1f, depth / 2), Gable(wall + 0.1f, -depth / 2), Gable(bend, -halfway), Gable(bend, halfway), Log);
            mesh.Quad(Gable(bend, halfway), Gable(bend, -halfway), Gable(ridge + 0.1f, 0), Gable(ridge + 0.1f, 0), Log);
        }
        mesh.Loft([new(new(-width / 2 - 0.5f, ridge + 0.12f, 0), 0.16f, Straw),
            new(new(width / 2 + 0.5f, ridge + 0.12f, 0), 0.16f, Straw)], 7, Vector3.UnitY);
        return mesh;
    }

    /// <summary>Four legs, a ladder and a roof: somebody up there sees you first.</summary>
    public static MeshBuilder Watchtower(Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        Vector3 Leg(int i, float y) => new((i % 2 * 2 - 1) * (1.15f - y * 0.06f), y, (i / 2 * 2 - 1) * (1.15f - y * 0.06f));
        for (int i = 0; i < 4; i++)
        {
            mesh.Tube(Leg(i, -0.2f), Leg(i, 6.1f), 0.1f, 0.08f, Log, 7);
            int next = i switch { 0 => 1, 1 => 3, 3 => 2, _ => 0 };
            mesh.Tube(Leg(i, 0.6f), Leg(next, 3.4f), 0.05f, Log.Shade(0.85f), 5);
            mesh.Tube(Leg(i, 4.9f), Leg(next, 4.9f), 0.045f, Log, 5);
        }
        mesh.Box(new(0, 3.95f, 0), new(2.3f, 0.14f, 2.3f), Log.Shade(1.1f));
        for (int i = 0; i < 11 && !mesh.Far; i++) mesh.Tube(new(-0.28f, 0.35f * i + 0.2f, 1.32f - i * 0.03f),
            new(0.28f, 0.35f * i + 0.2f, 1.32f - i * 0.03f), 0.025f, Log, 4);
        foreach (int side in new[] { -1, 1 }) mesh.Tube(new(side * 0.28f, 0, 1.35f), new(side * 0.28f, 4.2f, 0.98f), 0.035f, Log, 5);
        Vector3[] Ring(float r, float y) =>
            [.. Enumerable.Range(0, 8).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 8), 0, MathF.Cos(i * MathF.Tau / 8)) * r
                + new Vector3(0, y - i % 2 * 0.08f, 0))];
        mesh.Sheet([new(Ring(1.2f, 5.95f), Straw.Shade(0.5f)), new(Ring(1.75f, 5.75f), Straw.Shade(0.6f)),
            new(Ring(1.75f, 5.9f), Straw), new(Ring(0, 7.4f), Straw.Shade(1.1f))]);
        return mesh;
    }
}
