using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A chasm under a black sky, lit by its crystals: a chamber, a middle floor, and four lairs around it.</summary>
public class Grotto : MapPlan
{
    private static readonly Vector2 Middle = new(60, 66);

    private static readonly (Vector2 At, float Radius)[] Floors =
    [
        (new(60, 13), 9), (new(60, 38), 12), (Middle, 19), (new(26, 60), 11), (new(94, 60), 11), (new(40, 98), 11), (new(80, 98), 11),
    ];

    protected static readonly (float X, float Z, float Radius)[] Pools =
        [(66.5f, 22, 3.2f), (50, 34, 3.6f), (70, 43, 3), (45, 73, 4), (75, 74, 4), (60, 85, 4.5f), (19, 66, 3), (101, 54, 3), (34, 105, 3),
            (86, 105, 3)];

    public override string Name => "grotto";

    public override (Vector3 From, Vector3 To) View => Behind(60, 16, 0);

    public override string Ambience => "cave";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.25f, 0.85f, -0.45f), Disc = -Vector3.UnitY, SunTint = Colour.Parse("B4BCEC"),
        ShadeTint = Colour.Parse("5C5CA8"),
        SkyTop = Colour.Parse("040410"), SkyLow = Colour.Parse("0C0C28"), Fog = Colour.Parse("1C2460"), FogGlow = Colour.Parse("4868C0"),
        FogRange = new Vector4(24, 190, 6, 0.5f), Clouds = 0, Lamps = 1.5f, LampTint = Colour.Parse("58C8FF"),
        Shallow = Colour.Parse("2870B0"), Deep = Colour.Parse("58E0F0"), WaterGlow = 0.8f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("3C5484", "446C90", "30346C");

    public override (string Earth, string Stone, string Bed)? Soil => ("6C70A4", "585CA4", "284C88");

    public override (float X, float Z)[] Spots => [(60, 16), (60, 50), (60, 52), .. Floors.Select(floor => (floor.At.X, floor.At.Y))];

    public override float? Water => -0.15f;

    protected virtual CaveKit Growth => CaveKit.Cold;

    public override bool Carries(float x, float z) => Rock(x, z) < 1.5f;

    public override float Bare(float x, float z) => Ease((-Rock(x, z) - 1.5f + Hills(x * 6, z * 6) * 1.2f) / 2.5f);

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "moss", Plants.Grass(1, height: 0.16f), 4, 26).Highest = 1;
        Cover(root, ground, "shards", Growth.Shards(), 0.5f, 28).Highest = 1;
        Afloat(root, "motes", "80E8FF", 0.06f, new Vector3(0.05f, 0.35f, 0), 190, glows: true);
    }

    protected override float Shape(float x, float z)
    {
        var rock = Rock(x, z);
        return 0.1f + 4.5f * Ease(rock / 2.6f) + (6 + Hills(x * 3, z * 3) * 1.6f) * Ease((rock - 5) / 3.5f) + 6 * Ease((rock - 13) / 8);
    }

    protected override float Flow(float x, float z, float height)
    {
        foreach (var pool in Pools) height = float.Lerp(height, -1, Ease((pool.Radius + 0.8f - Away(x, z, pool.X, pool.Z)) / 2.6f));
        return height;
    }

    protected override void Furnish()
    {
        // The heart of the chasm, seen from its mouth.
        Put(Growth.Crystals[0], 60, 90.5f, 20, 5.5f, raise: -Height(60, 90.5f) - 0.6f);
        Pair(Growth.Crystals[1], 5.5f, 88, 80, 2.8f, -0.5f);
        foreach (var (i, (x, z, size)) in new[] { (53.4f, 22f, 1.3f), (68.5f, 26f, 1.6f), (52.5f, 28.5f, 1.7f), (67.5f, 49f, 1.8f),
            (52.5f, 49f, 1.5f) }.Index())
        {
            Put(Growth.Crystals[i % 2], x, z, i * 70, size, raise: -0.3f);
        }
        Put(Growth.Mushrooms[1], 66.4f, 17.6f, 250);
        Put(Growth.Mushrooms[0], 53.8f, 18.4f, 100, 0.8f);
        Walls(new Random(14));
        for (var i = 0; i < 110; i++)
        {
            var (x, z) = Towards(60, 60, i * 137.5f, 5 * MathF.Sqrt(i));
            if (Rock(x, z) < -3 && Pools.All(pool => Away(x, z, pool.X, pool.Z) > pool.Radius + 3.5f))
            {
                Put(Growth.Veins, x, z, i * 75, 0.8f + i % 3 * 0.2f);
            }
        }
    }

    /// <summary>What grows at the foot of the walls and on their ledges.</summary>
    private void Walls(Random random)
    {
        for (var i = 0; i < 5200; i++)
        {
            var (x, z, size) = (random.NextSingle() * Side, random.NextSingle() * Side, 0.7f + random.NextSingle() * 0.8f);
            var rock = Rock(x, z);
            if (rock is not (> -1.3f and < 0.1f or > 2.8f and < 4.8f or > 9 and < 10) || !IsClearOfThings(x, z) || Height(x, z) < 0)
            {
                continue;
            }
            var model = (i % 5) switch
            {
                0 or 1 => Growth.Crystals[i / 5 % 2],
                2 when rock < 5 => Growth.Mushrooms[i / 5 % 2],
                _ =>
                Growth.Spike
            };
            Put(model, x, z, i * 40, rock < 1 ? size * 0.75f : size * 1.3f, raise: -0.15f);
        }
    }

    /// <summary>How deep in the rock a place lies; below 0 on the floors and in the passages between them.</summary>
    private static float Rock(float x, float z)
    {
        var rock = Beside(x, z, new(60, 0), Middle) - 6;
        foreach (var (at, radius) in Floors)
        {
            rock = MathF.Min(rock, MathF.Min(Away(x, z, at.X, at.Y) - radius, at == Middle ? rock : Beside(x, z, Middle, at) - 4.5f));
        }
        return rock - 0.6f + Hills(x * 7, z * 7) * 0.5f;
    }

    private bool IsClearOfThings(float x, float z) =>
        ToSomebody(x, z) > 3 && !Things.Exists(thing => Away(x, z, thing.Spot.At.X, thing.Spot.At.Z) < 3);
}
