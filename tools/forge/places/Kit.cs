using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The models that maps are furnished with.</summary>
public static partial class Kit
{
    internal static (float, float) Walls => (0.3f, 0.45f);

    public static readonly Model House = Building("house", Palette.Village, 6, 4.2f);
    public static readonly Model LargeHouse = Building("largehouse", Palette.Village, 8, 4.6f);

    public static readonly Model Hall = HallIn("hall", Palette.Temple);
    public static readonly Model Pagoda = Tower("pagoda", 5, 5.4f);
    public static readonly Model SealPagoda = Tower("sealpagoda", 4, 4.6f);
    public static readonly Model GreenPavilion = Pavilion("greenpavilion", Palette.Jade);
    public static readonly Model RedPavilion = Pavilion("redpavilion", Palette.Temple);

    public static readonly Model Gate = GateIn("gate", Palette.Temple);

    public static readonly Model Wall = new("wall", from => Scenery.Wall(Palette.Village, 10, from))
    {
        Corners = Walls,
        Parts = [Part.Block(0, 0, 5, 0.28f)],
    };

    internal static Model HallIn(string name, Palette palette) => new(name, from => Scenery.Hall(palette, from: from))
    {
        Corners = Walls,
        Pad = 12,
        Parts = [.. Platform(13, 8, 1.1f, 1.2f, 13 / 5f), .. Columns(13, 8, 5), Part.Block(0, 0, 5.35f, 2.85f)],
    };

    internal static Model GateIn(string name, Palette palette) => new(name, from => Scenery.Gate(palette, from: from))
    {
        Corners = Walls,
        Pad = 5,
        Parts = [.. new[] { -4.5f, -2.61f, 2.61f, 4.5f }.Select(x => Part.Block(x, 0, 0.43f, 0.65f))],
    };

    internal static Model Building(string name, Palette palette, float width, float depth) =>
        new(name, from => Scenery.House(palette, width, depth, from))
        {
            Corners = Walls,
            Pad = width * 0.85f,
            Parts = [Part.Block(0, 0.2f, width / 2 + 0.45f, depth / 2 + 0.65f)],
        };

    internal static Model Tower(string name, int storeys, float width, Palette? palette = null) =>
        new(name, from => Scenery.Pagoda(palette ?? Palette.Jade, storeys, width, from))
        {
            Corners = Walls,
            Pad = width * 1.2f,
            Parts = [.. Platform(width, width, 0.9f, 1.3f, width / 3), Part.Block(0, 0, width / 2, width / 2)],
        };

    internal static Model Pavilion(string name, Palette palette)
    {
        const int sides = 6;
        const float radius = 2.4f;
        Vector2 Post(float i) => new Vector2(-MathF.Sin((i + 0.5f) * MathF.Tau / sides), MathF.Cos((i + 0.5f) * MathF.Tau / sides))
            * radius;
        return new(name, from => Scenery.Pavilion(palette, from: from))
        {
            Corners = Walls,
            Pad = 4,
            Parts =
            [
                new(Vector2.Zero, new(radius + 1, 0), _ => 0.2f), new(Vector2.Zero, new(radius + 0.6f, 0), _ => 0.42f),
                // All sides have a railing but the last, which is the entrance.
                .. from side in Enumerable.Range(0, sides - 1) from k in Enumerable.Range(0, 7)
                   select Part.Round(Vector2.Lerp(Post(side), Post(side + 1), k / 6f).X,
                       Vector2.Lerp(Post(side), Post(side + 1), k / 6f).Y, 0.1f),
            ],
        };
    }

    /// <summary>A stone base with stairs in front, as <see cref="Scenery"/> builds it.</summary>
    internal static IEnumerable<Part> Platform(float width, float depth, float height, float edge, float stairs)
    {
        var steps = MathF.Max(1, MathF.Round(height / 0.17f));
        var (front, run) = (depth / 2 + edge, steps * 0.3f);
        yield return new(Vector2.Zero, new(width / 2 + edge, front), _ => height);
        yield return new(new(0, front + run / 2), new(stairs * 0.65f, run / 2), at => height * Math.Clamp(1 - (at.Y - front) / run, 0, 1));
    }

    private static IEnumerable<Part> Columns(float width, float depth, int bays) =>
        from side in new[] { -1, 1 }
        from i in Enumerable.Range(0, bays + 1)
        select Part.Round((i / (float)bays - 0.5f) * width, side * depth / 2, 0.2f);
}
