using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// Trees without textures: a dark core, and around it hundreds of small leaves that are lit like the core itself.
/// So the light stays soft while the outline looks like foliage. Leaves have one side: draw them from both.
/// </summary>
public static class Plants
{
    private static readonly Paint Bark = Paint.Of(0x6B5044, 0.1f, 0, 0.6f);

    /// <summary>Cherry, plum or peach; with green leaves any common tree.</summary>
    public static MeshBuilder Blossom(int seed, int colour = 0xFBC0C6, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        var petals = Paint.Of(colour, 0.15f);
        var fork = new Vector3(random.Offset(0.25f), 1.35f, random.Offset(0.25f));
        Branch(mesh, 0.22f, 0.13f, new(0, -0.1f, 0), new(random.Offset(0.12f), 0.7f, random.Offset(0.12f)), fork);
        mesh.Sway = p => MathF.Max(0, p.Y - 1.6f) * 0.02f;
        for (int i = 0; i < 5; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / 5 + random.Offset(0.4f));
            float reach = 0.95f + random.Offset(0.25f);
            Vector3 tip = new(x * reach, 2.45f + random.Offset(0.35f), z * reach),
                size = new(0.82f + random.Offset(0.14f), 0.56f + random.Offset(0.1f), 0.82f + random.Offset(0.14f));
            if (from != Sight.Distant) Branch(mesh, 0.1f, 0.035f, fork, Vector3.Lerp(fork, tip, 0.5f) + new Vector3(0, 0.14f, 0), tip);
            Crown(mesh, random, tip + new Vector3(0, 0.15f, 0), size, petals.Shade(0.95f + random.Offset(0.05f)), 130);
        }
        Crown(mesh, random, fork + new Vector3(random.Offset(0.2f), 1.85f, random.Offset(0.2f)), new(0.95f, 0.66f, 0.95f),
            petals.Shade(1.04f), 160);
        return mesh;
    }

    /// <summary>The crooked pine of ink paintings, with flat clouds of needles.</summary>
    public static MeshBuilder Pine(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        float lean = random.Offset(1) > 0 ? 1 : -1;
        Vector3[] trunk =
        [
            new(0, -0.1f, 0), new(0.18f * lean, 1.1f, random.Offset(0.15f)), new(-0.15f * lean, 2.3f, random.Offset(0.2f)),
            new(0.35f * lean, 3.5f, random.Offset(0.2f)), new(0.5f * lean, 4.3f, 0),
        ];
        Branch(mesh, 0.24f, 0.06f, trunk);
        mesh.Sway = p => MathF.Max(0, p.Y - 1.6f) * 0.012f;
        var spine = MeshBuilder.Curve(trunk, 12);
        for (int i = 0; i < 6; i++)
        {
            var (z, x) = MathF.SinCos(i * 2.5f + random.Offset(0.5f));
            float reach = i == 5 ? 0 : 1.35f - i * 0.17f, wide = 0.95f - i * 0.07f;
            Vector3 root = spine[5 + i], tip = root + new Vector3(x * reach, 0.18f, z * reach);
            if (i < 5 && !mesh.Far) Branch(mesh, 0.07f, 0.03f, root, Vector3.Lerp(root, tip, 0.6f) + new Vector3(0, -0.05f, 0), tip);
            Crown(mesh, random, tip + new Vector3(0, 0.14f, 0), new(wide, 0.26f, wide * 0.85f),
                Paint.Of(0x4C7F62, 0.15f).Shade(0.95f + i * 0.03f), 100);
        }
        return mesh;
    }

    /// <summary>A fir for dense woods: skirts of needles, jagged at the rim.</summary>
    public static MeshBuilder Fir(int seed, Sight from = Sight.Near)
    {
        int sides = from switch { Sight.Near => 14, Sight.Far => 8, _ => 5 }, skirts = from == Sight.Distant ? 3 : 5;
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        mesh.Tube(new(0, -0.1f, 0), new(0, 1.4f, 0), 0.16f, 0.12f, Bark, 7);
        mesh.Sway = p => MathF.Max(0, p.Y - 1) * 0.008f;
        for (int i = 0; i < skirts; i++)
        {
            float step = i * 5f / skirts, low = 0.95f + step * 0.72f, high = low + (1.15f - step * 0.06f) * 5 / (skirts + 1) * 1.2f,
                radius = 1.32f - step * 0.235f;
            var needles = Paint.Of(0x3F7560, 0.12f, 0, 0.5f).Shade(0.86f + step * 0.06f);
            Vector3[] Rim(float scale, float y, float jag) => Enumerable.Range(0, sides).Select(c =>
            {
                var (z, x) = MathF.SinCos(-c * MathF.Tau / sides - i * 0.5f);
                float tooth = c % 2 == 0 ? jag : -jag, r = radius * scale * (1 + tooth) * (1 + random.Offset(0.05f));
                return new Vector3(x * r, y - MathF.Max(0, tooth) * 0.35f, z * r);
            }).ToArray();
            var edge = Rim(1, low, 0.13f);
            Row tip = new(Rim(0, high, 0), needles.Shade(1.12f));
            if (mesh.Far) mesh.Sheet([new(edge, needles.Shade(0.85f)), tip]);
            else mesh.Sheet([
                new(Rim(0.3f, low + 0.12f, 0), needles.Shade(0.5f)), new(edge, needles.Shade(0.5f)), new(edge, needles.Shade(0.9f)),
                new(Rim(0.5f, float.Lerp(low, high, 0.42f), 0.05f), needles), tip]);
        }
        return mesh;
    }

    /// <summary>A clump of stalks that lean apart, leaves in their upper half.</summary>
    public static MeshBuilder Bamboo(int seed, Sight from = Sight.Near)
    {
        const int stalks = 9, joints = 9;
        var mesh = new MeshBuilder { From = from, Sway = p => p.Y * p.Y * 0.006f };
        var random = new Random(seed);
        int leaves = from switch { Sight.Near => 8, Sight.Far => 4, _ => 2 };
        for (int i = 0; i < stalks; i++)
        {
            var foot = new Vector3(random.Offset(0.9f), 0, random.Offset(0.9f));
            var lean = Vector3.Normalize(new Vector3(foot.X + random.Offset(0.4f), 0, foot.Z + random.Offset(0.4f)))
                * (0.5f + random.Offset(0.3f));
            float height = 4.2f + random.Offset(1.1f);
            var green = Paint.Of(0x7FA85C, 0.35f, 0, 0.5f).Shade(0.9f + random.Offset(0.12f));
            Vector3 At(float joint) => foot + lean * MathF.Pow(joint / joints, 2) + new Vector3(0, height * joint / joints, 0);
            var rings = new List<Ring>();
            for (int k = 0; k <= joints; k += mesh.Far ? 3 : 1)
            {
                float thick = 0.045f - k * 0.002f;
                rings.Add(new Ring(At(k), thick + (mesh.Far ? 0 : 0.006f), green.Shade(mesh.Far ? 1 : 1.25f)));
                if (!mesh.Far && k < joints) rings.Add(new Ring(At(k + 0.12f), thick, green));
            }
            mesh.Loft(rings, mesh.Far ? 3 : 5, Vector3.UnitZ);
            for (int k = 3; k < joints; k++)
            {
                for (int leaf = 0; leaf < leaves; leaf++)
                {
                    var (z, x) = MathF.SinCos(leaf * 2.4f + k);
                    var root = At(k + 1) + new Vector3(x, 0.15f, z) * 0.2f * (1 + leaf % 3);
                    float size = MathF.Sqrt(8f / leaves);
                    Leaf(mesh, root, root + new Vector3(x * 0.36f, -0.2f, z * 0.36f) * size, 0.06f * size,
                        Paint.Of(0x9CC86A, 0.2f).Shade(0.88f + random.Offset(0.14f)));
                }
            }
        }
        return mesh;
    }

    /// <summary>A willow: a short trunk, domes of small leaves, and long strands that hang to the water.</summary>
    public static MeshBuilder Willow(int seed, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        var random = new Random(seed);
        var fork = new Vector3(random.Offset(0.3f), 1.7f, random.Offset(0.3f));
        Branch(mesh, 0.3f, 0.17f, new(0, -0.1f, 0), new(random.Offset(0.25f), 0.8f, random.Offset(0.25f)), fork);
        mesh.Sway = p => MathF.Max(0, 4.2f - p.Y) * 0.05f * MathF.Min(1, new Vector2(p.X, p.Z).Length());
        int strands = from switch { Sight.Near => 30, Sight.Far => 13, _ => 5 };
        var green = Paint.Of(0xA4C067, 0.12f, 0, 0);
        for (int i = 0; i < 6; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / 5 + random.Offset(0.3f));
            float reach = i == 5 ? 0.1f : 1.15f + random.Offset(0.2f), high = i == 5 ? 4.1f : 3.35f + random.Offset(0.35f);
            var dome = new Vector3(x * reach, high, z * reach);
            float wide = 0.95f + random.Offset(0.12f);
            if (from != Sight.Distant) Branch(mesh, 0.11f, 0.03f, fork, Vector3.Lerp(fork, dome, 0.5f) + new Vector3(0, 0.3f, 0), dome);
            Crown(mesh, random, dome, new(wide, 0.46f, wide), green.Shade(0.94f + random.Offset(0.06f)), 190);
            for (int k = 0; k < strands; k++)
            {
                var (v, u) = MathF.SinCos(k * 2.39996f + i);
                float away = wide * (0.45f + 0.55f * MathF.Sqrt((k + 0.5f) / strands)), length = (high - 0.5f)
                    * (0.5f + 0.42f * random.NextSingle());
                Vector3 top = dome + new Vector3(u * away, 0.28f - away * 0.3f, v * away),
                    foot = top + new Vector3(u * 0.16f, -length, v * 0.16f);
                Strand(mesh, top, foot, 0.055f * MathF.Sqrt(30f / strands), green.Shade(0.95f + random.Offset(0.1f)));
            }
        }
        return mesh;
    }

    /// <summary>A bush of small leaves; with another colour azaleas.</summary>
    public static MeshBuilder Bush(int seed, int colour = 0x7FA65A, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from, Sway = p => p.Y * 0.02f };
        var random = new Random(seed);
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(random.Offset(0.4f), 0.32f + random.Offset(0.08f), random.Offset(0.4f));
            Crown(mesh, random, at, new(0.5f, 0.36f, 0.5f), Paint.Of(colour, 0.12f).Shade(0.94f + i * 0.05f), 60);
        }
        return mesh;
    }

    /// <summary>Five blades. White takes the colour of the ground that it stands on.</summary>
    public static MeshBuilder Grass(int seed, int colour = 0xFFFFFF, float height = 0.24f, int blades = 5, float bend = 0.4f)
    {
        var mesh = new MeshBuilder { Sway = p => MathF.Max(0, p.Y) * 0.36f };
        var random = new Random(seed);
        for (int i = 0; i < blades; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.4f + random.Offset(0.5f));
            float h = height * (0.95f + random.Offset(0.35f));
            Vector3 foot = new Vector3(x, 0, z) * (0.05f + 0.09f * random.NextSingle()), side = new Vector3(z, 0, -x)
                * (0.02f + height * 0.01f);
            var paint = Paint.Of(colour, 0, 0, 0);
            int a = mesh.Add(foot - side, Vector3.UnitY, paint), b = mesh.Add(foot + side, Vector3.UnitY, paint);
            int c = mesh.Add(foot + new Vector3(x * bend, 1, z * bend) * h, Vector3.UnitY, colour == 0xFFFFFF ? paint : paint.Shade(1.2f));
            mesh.Triangle(a, b, c);
        }
        return mesh;
    }

    /// <summary>Tall blades with brown heads between them.</summary>
    public static MeshBuilder Reeds(int seed)
    {
        var mesh = Grass(seed, 0x9FA862, 1.25f, 7, 0.16f);
        mesh.Sway = p => p.Y * 0.1f;
        var random = new Random(seed);
        for (int i = 0; i < 2; i++)
        {
            Vector3 foot = new(random.Offset(0.12f), 0, random.Offset(0.12f)),
                top = foot + new Vector3(random.Offset(0.1f), 1.25f + random.Offset(0.15f), random.Offset(0.1f));
            var head = Vector3.Lerp(foot, top, 0.84f);
            Diamond(mesh, (foot + top) / 2, new(0.008f, 0, 0), (top - foot) / 2, Vector3.UnitY, Paint.Of(0x9A9A5A, 0, 0, 0));
            foreach (var side in new[] { Vector3.UnitX, Vector3.UnitZ }) mesh.Quad(head - side * 0.022f, head + side * 0.022f,
                top + side * 0.022f, top - side * 0.022f, Paint.Of(0x6E4A30, 0, 0, 0));
        }
        return mesh;
    }

    public static MeshBuilder Flower(int colour)
    {
        var mesh = new MeshBuilder { Sway = p => p.Y * 0.36f };
        var head = new Vector3(0, 0.2f, 0);
        for (int i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 5);
            Leaf(mesh, head, head + new Vector3(x * 0.07f, 0.03f, z * 0.07f), 0.028f, Paint.Of(colour, 0.2f, 0.1f));
        }
        return mesh;
    }

    /// <summary>Between -span and +span.</summary>
    internal static float Offset(this Random random, float span) => (random.NextSingle() * 2 - 1) * span;

    internal static void Branch(MeshBuilder mesh, float from, float to, params Vector3[] through)
    {
        var path = MeshBuilder.Curve(through, mesh.Far ? through.Length : through.Length * 2);
        mesh.Loft(path.Select((p, i) => new Ring(p, float.Lerp(from, to, i / (path.Length - 1f)), Bark)).ToArray(), mesh.Far ? 4 : 7,
            Vector3.UnitZ);
    }

    /// <param name="leaves">From near; few leaves must be large ones.</param>
    private static void Crown(MeshBuilder mesh, Random random, Vector3 centre, Vector3 size, Paint paint, int leaves)
    {
        paint = paint with { Ink = 0 };
        float leaf = 0.1f;
        if (mesh.Far) (leaves, leaf) = (leaves / 3, 0.165f);
        if (mesh.From == Sight.Distant) leaves = 0;
        mesh.Ball(centre, size * (leaves > 0 ? 0.86f : 1.02f), paint.Shade(leaves > 0 ? 0.9f : 0.97f),
            mesh.From switch { Sight.Near => 10, Sight.Far => 7, _ => 5 });
        for (int i = 0; i < leaves; i++)
        {
            // Spread evenly over the ball, then tilted anyhow.
            float up = 1 - 2 * (i + 0.5f) / leaves, ring = MathF.Sqrt(1 - up * up);
            var (z, x) = MathF.SinCos(i * 2.39996f + random.Offset(0.15f));
            var way = new Vector3(x * ring, up, z * ring);
            var anyhow = new Vector3(random.Offset(1), random.Offset(1), random.Offset(1));
            var side = Vector3.Normalize(Vector3.Cross(way, anyhow));
            // They stand out a little, like feathers: at the rim one sees single ones.
            var along = Vector3.Normalize(Vector3.Cross(way, side) + way * (0.55f + random.Offset(0.5f)));
            Diamond(mesh, centre + way * size * (0.95f + random.Offset(0.07f)), side * leaf * (1.05f + random.Offset(0.3f)),
                along * leaf * (1.25f + random.Offset(0.35f)), Vector3.Normalize(way / size),
                paint.Shade(0.98f + random.Offset(0.08f) + 0.08f * up));
        }
    }

    private static void Strand(MeshBuilder mesh, Vector3 top, Vector3 foot, float wide, Paint paint)
    {
        var outward = Vector3.Normalize((foot - top) with { Y = 0 });
        var side = new Vector3(outward.Z, 0, -outward.X) * wide;
        var normal = Vector3.Normalize(outward + new Vector3(0, 0.7f, 0));
        var middle = Vector3.Lerp(top, foot, 0.5f) + outward * 0.1f;
        int a = mesh.Add(top, normal, paint.Shade(0.92f)), b = mesh.Add(middle - side, normal, paint),
            c = mesh.Add(middle + side, normal, paint),
            d = mesh.Add(foot, normal, paint.Shade(1.12f));
        mesh.Triangle(a, b, c);
        mesh.Triangle(b, d, c);
    }

    private static void Diamond(MeshBuilder mesh, Vector3 at, Vector3 side, Vector3 along, Vector3 normal, Paint paint)
    {
        int a = mesh.Add(at - along, normal, paint), b = mesh.Add(at + side, normal, paint), c = mesh.Add(at + along, normal, paint),
            d = mesh.Add(at - side, normal, paint);
        mesh.Triangle(a, b, c);
        mesh.Triangle(a, c, d);
    }

    private static void Leaf(MeshBuilder mesh, Vector3 from, Vector3 to, float width, Paint paint) => Diamond(mesh, (from + to) / 2,
        Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * width, (to - from) / 2, Vector3.UnitY, paint with { Ink = 0 });
}
