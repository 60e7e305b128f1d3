using System.Numerics;

namespace Lantern.Forge;

/// <summary>Mountains of the kind that stands in mist.</summary>
public static class Peaks
{
    private const int Green = 0x6F957C, Grey = 0x93A5A4;

    /// <summary>A peak of the kind that stands in mist: steep flanks of bare rock, green on the shoulders.</summary>
    public static void Add(MeshBuilder mesh, Vector3 foot, float width, float height, int seed, int shoulders = Green, int flanks = Grey)
    {
        const int sides = 12;
        (float Rise, float Width)[] shape = [(0, 1.25f), (0.12f, 1), (0.3f, 0.86f), (0.48f, 0.74f), (0.66f, 0.6f), (0.82f, 0.42f),
            (0.94f, 0.22f), (1, 0)];
        Paint green = Paint.Of(shoulders, 0, 0, 0), rock = Paint.Of(flanks, 0, 0, 0);
        var random = new Random(seed);
        // Ribs run from foot to top; the whole peak leans a little.
        var rib = Enumerable.Range(0, sides).Select(_ => 0.78f + 0.44f * random.NextSingle()).ToArray();
        var lean = new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * width * 0.5f;
        var rows = shape.Select((cut, r) => Enumerable.Range(0, sides).Select(c =>
        {
            var (x, z) = MathF.SinCos((c + r % 2 * 0.3f) * MathF.Tau / sides);
            float radius = width * cut.Width * rib[c] * (0.92f + 0.16f * random.NextSingle());
            float up = cut.Rise is 0 or 1 ? cut.Rise : cut.Rise + (random.NextSingle() - 0.5f) * 0.07f;
            return foot + new Vector3(x * radius, height * up, z * radius) + lean * cut.Rise;
        }).ToArray()).ToArray();
        int first = mesh.Vertices.Length;
        mesh.Sheet(rows, rock, true, true);
        for (int i = first; i < mesh.Vertices.Length; i++)
        {
            // What is not too steep for soil is green.
            ref var vertex = ref mesh.Vertices[i];
            vertex.Paint = Paint.Mix(rock, green, Math.Clamp((vertex.Normal.Y - 0.12f) * 3.2f, 0, 1)).Shade(0.96f + i / 4 % 5 * 0.02f);
        }
    }

    /// <summary>A ring of peaks around the valley, the higher ones farther away.</summary>
    public static MeshBuilder Mountains(int seed, float near = 95, int count = 30, int shoulders = Green, int flanks = Grey)
    {
        var mesh = new MeshBuilder();
        var random = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos(i * 2.39996f);
            float away = near + 125 * MathF.Pow(i / (float)count, 0.9f);
            float tall = 18 + 24 * random.NextSingle() + away * 0.13f, wide = 8 + 9 * random.NextSingle() + away * 0.035f;
            Add(mesh, new Vector3(x * away, -4, z * away), wide, tall, seed + i, shoulders, flanks);
        }
        return mesh;
    }
}
