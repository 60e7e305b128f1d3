using System.Numerics;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>What grows in a chasm, in the two colours of its light.</summary>
public sealed class CaveKit(string name, int bright, int dark, int rock)
{
    public static readonly CaveKit Cold = new("cold", 0x48DCF0, 0xA060F0, 0x484C88), Hot = new("hot", 0xFFA030, 0xF04820, 0x443C40);

    public Model[] Crystals { get; } = [Cluster(name + "crystal", bright, rock, 1), Cluster(name + "darkcrystal", dark, rock, 2)];

    public Model[] Mushrooms { get; } = [Mushroom(name + "mushroom", bright), Mushroom(name + "darkmushroom", dark)];

    public Model Spike { get; } = new(name + "spike", Of(mesh =>
    {
        var stone = Paint.Of(rock, 0.3f);
        mesh.Crag(Up(-1), 1, stone, stone.Shade(1.3f), (0, 1.3f), (1.6f, 0.9f), (3, 0.6f), (4.6f, 0.3f), (6, 0));
        mesh.Crag(new(1, -1, 0.4f), 2, stone, stone.Shade(1.3f), (0, 0.8f), (1.6f, 0.5f), (2.5f, 0.25f), (3.4f, 0));
    }))
    { Versions = 1, Distances = [], Parts = [Part.Round(-0.2f, 0, 1.1f)] };

    /// <summary>Cracks in the floor through which the light comes; they run four metres from where they are put.</summary>
    public Model Veins { get; } = new(name + "veins", Of(mesh =>
    {
        var random = new Random(3);
        void Run(Vector3 from, float angle, int steps)
        {
            for (; steps > 0; steps--)
            {
                var to = from + Bearing(angle + random.Offset(0.7f)) * 0.6f;
                mesh.Streak(Vector3.UnitY, from, to, 0.012f + steps * 0.011f, Paint.Of(bright, 0, 0.9f).Shade(0.55f + steps * 0.06f));
                if (steps % 3 == 0) Run(to, angle + random.Offset(1.6f), steps - 2);
                from = to;
            }
        }
        foreach (var angle in new[] { 0, 2.5f, 4 }) Run(Up(0.06f), angle, angle == 0 ? 7 : 5);
    }))
    { Versions = 1, Distances = [70], IsFloor = true };

    /// <summary>Small enough to walk through.</summary>
    public MeshBuilder Shards()
    {
        var mesh = new MeshBuilder();
        for (var i = 0; i < 3; i++)
        {
            Prism(mesh, Bearing(i * 2.1f) * 0.05f, Bearing(i * 2.1f) * 0.12f + Up(0.14f + i * 0.05f), 0.035f, bright, 3);
        }
        return mesh;
    }

    private static Model Cluster(string name, int colour, int rock, int seed) => new(name, Of(mesh =>
    {
        var random = new Random(seed);
        // Its foot reaches far down, for those that grow on an edge.
        mesh.Crag(default, seed, Paint.Of(rock, 0.2f), Paint.Of(rock, 0.2f), (-3, 1.5f), (-1.2f, 1.2f), (0.1f, 0.85f), (0.35f, 0));
        for (var i = 0; i < (mesh.Far ? 6 : 9); i++)
        {
            var (way, tall) = (Bearing(i * 2.4f), 2.6f / (1 + i * 0.28f) * (1 + random.Offset(0.15f)));
            var foot = way * 0.24f * MathF.Sqrt(i);
            Prism(mesh, foot, foot + (Vector3.UnitY + way * (0.1f + i * 0.09f)) * tall, 0.08f + tall * 0.085f, colour, 6);
        }
    }))
    { Parts = [Part.Round(0, 0, 0.85f)], Lights = [new(0, 1.3f, 0)] };

    private static void Prism(MeshBuilder mesh, Vector3 foot, Vector3 tip, float radius, int colour, int sides)
    {
        var paint = Paint.Of(colour, 0.7f, 0.85f, 0.4f);
        var first = mesh.Vertices.Length;
        mesh.Loft([new(foot, radius * 0.7f, paint), new(Vector3.Lerp(foot, tip, 0.78f), radius, paint), new(tip, 0.001f, paint)], sides,
            Vector3.UnitZ, true);
        // It shines by itself, so its facets must be painted: dark at the foot, pale at the tip.
        for (var i = first; i < mesh.Vertices.Length; i++)
        {
            ref var vertex = ref mesh.Vertices[i];
            var up = Math.Clamp((vertex.Position.Y - foot.Y) / (tip.Y - foot.Y), 0, 1);
            vertex.Paint = Paint.Mix(paint.Shade(0.35f + 0.45f * up + (i - first) / 4 % 3 * 0.12f), paint with { Rgb = Vector3.One },
                MathF.Pow(up, 6) * 0.6f);
        }
    }

    private static Model Mushroom(string name, int colour) => new(name, Of(mesh =>
    {
        Paint stem = Paint.Of(0xD8D4E8, 0.2f, 0.25f), cap = Paint.Of(colour, 0.4f, 0.55f),
            gills = Paint.Mix(cap, Paint.Of(0xFFFFFF, 0, 1), 0.6f);
        foreach (var (foot, size) in new[] { (Vector3.Zero, 1f), (new(0.7f, 0, 0.3f), 0.55f), (new(-0.4f, 0, 0.6f), 0.32f) })
        {
            var top = foot * 1.3f + new Vector3(0.15f, 2, 0) * size;
            mesh.Loft([new(foot, 0.17f * size, stem), new(foot + Up(size), 0.09f * size, stem), new(top, 0.11f * size, stem)], 6,
                Vector3.UnitZ);
            mesh.Lathe(top, mesh.Far ? 7 : 14, false, (0.1f * size, -0.1f * size, gills), (0.85f * size, -0.12f * size, gills),
                (0.86f * size, -0.04f * size, cap),
                (0.6f * size, 0.26f * size, cap.Shade(0.75f)), (0, 0.42f * size, cap.Shade(0.6f)));
            for (var i = 0; i < 6 && !mesh.Far; i++)
            {
                mesh.Ball(top + (Bearing(i * 1.05f) * 0.62f + Up(0.22f)) * size, 0.07f * size, gills with { Ink = 0 }, 5);
            }
        }
    }))
    { Parts = [Part.Round(0, 0, 0.3f)], Lights = [new(0, 1.6f, 0)] };
}
