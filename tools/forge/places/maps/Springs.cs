using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Hot springs under a full moon, and behind a hedge of blossom the garden where people marry.</summary>
public sealed class Springs : MapPlan
{
    private const float Hedge = 64;

    private static readonly (float X, float Z, float Radius)[] Pools = [(60, 40, 17), (33, 30, 5), (32, 48, 4)];

    public override string Name => "springs";

    public override (Vector3 From, Vector3 To) View => Behind(60, 16, 0);

    public override string Ambience => "night";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.4f, 0.75f, -0.45f), Disc = new Vector3(0.3f, 0.17f, 1), SunTint = Colour.Parse("A8A8DC"),
        ShadeTint = Colour.Parse("5C5494"),
        SkyTop = Colour.Parse("101440"), SkyLow = Colour.Parse("443878"), Fog = Colour.Parse("4C407C"), FogGlow = Colour.Parse("9884C4"),
        FogRange = new Vector4(40, 260, 6, 0.35f), Clouds = 0.25f, Stars = 12, Lamps = 1.1f, LampTint = Colour.Parse("FF8868"),
        Shallow = Colour.Parse("98D8C4"), Deep = Colour.Parse("50B0A4"), WaterGlow = 0.85f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("5C9468", "80A474", "508070");

    public override (string Earth, string Stone, string Bed)? Soil => ("C8B0A4", "BCB4B8", "88C0B0");

    public override (float X, float Z)[] Spots =>
        [(60, 16), (60, 20), (60, 40), (88, 44), (60, 64), (60, 68), (50, 76), (70, 76), (50, 84), (70, 84), (60, 90)];

    public override float? Water => -0.3f;

    public override bool Swims => true;

    protected override float Shape(float x, float z) =>
        1.2f * Ease((20 - z) / 7) + (6 + Hills(x, z) * 2.5f) * Ease((Away(x, z, 60, 62) - 52) / 30) + Rim(x, z) * 0.8f;

    protected override float Flow(float x, float z, float height) => float.Lerp(height, -1.7f, Ease((1 - Shore(x, z)) / 4.5f));

    public override float Bare(float x, float z) => Ease((9 - Away(x, z, 88, 44)) / 2.5f);

    public override float Paved(float x, float z) => MathF.Max(
        Ease(3.4f - Shore(x, z)) * Ease(Shore(x, z) + 0.6f), Ease(MathF.Min(14 - MathF.Abs(x - 60), 17.5f - MathF.Abs(z - 80.5f))));

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "grass", Plants.Grass(1), 4, 28);
        Cover(root, ground, "fallen", Plants.Flower(0xFFC0D8), 0.6f, 24).Patchy = 0.6f;
        Afloat(root, "petals", "FFC8E0", 0.04f, new Vector3(0.4f, -0.3f, -0.2f), 130);
        foreach (var (x, z, radius) in Pools)
        {
            Rising(root, "steam", "D8F0F058", 1.7f, 0.3f, (int)radius * 5, new(x, 2.9f, z), new(radius * 0.8f, 1.3f, radius * 0.8f));
        }
        Rising(root, "skylanterns", "FFA850", 0.6f, 0.45f, 110, new(60, 17, 80), new(55, 14, 30));
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(81, shoulders: 0x54648C, flanks: 0x6C6C98));
        Way(1.5f, (60, 6), (60, 14), (60, 21));
        Way(1.3f, (60, 58), (60, 66));
        Way(1.2f, (79, 42), (88, 44));
        Bath();
        Garden();
        bool Ashore(float x, float z) => Shore(x, z) > 4.5f && Paved(x, z) == 0 && MathF.Abs(z - Hedge) > 2.5f && Away(x, z, 60, 12) > 9;
        Clear(88, 44, 8);
        Clear(60, 82, 16);
        Plant(15, [FeastKit.Cherry, FeastKit.Plum], 330, (x, z) => Ashore(x, z) && IsInside(x, z), 1.2f, 1.8f, 3);
        Plant(16, [Kit.Fir, Kit.TallFir, Kit.OldPine], 420, (x, z) => !IsInside(x, z), 1.1f, 1.8f);
        var random = new Random(17);
        for (var i = 0; i < 60; i++)
        {
            Put(FeastKit.SkyLantern, 60 + random.Offset(45), 78 + random.Offset(28), 0, 1.3f, raise: 13 + random.Offset(7));
        }
    }

    /// <summary>How far from the nearest water.</summary>
    private static float Shore(float x, float z)
    {
        var least = float.MaxValue;
        foreach (var pool in Pools) least = MathF.Min(least, Away(x, z, pool.X, pool.Z) - pool.Radius);
        return least;
    }

    private void Bath()
    {
        Put(Kit.Jetty, 60, 21.2f, 0, 1.2f, raise: -0.25f);
        Put(FeastKit.Pavilion, 43, 56, 130);
        Put(FeastKit.Pagoda, 90, 92, 210);
        foreach (var turn in new[] { 32, 122, 150, 210, 238, 270, 328 })
        {
            var (x, z) = Towards(60, 40, turn, 20.6f);
            Put(FeastKit.Rope, x, z, turn, 0.85f);
        }
        foreach (var turn in new[] { 20, 50, 135, 158, 202, 225, 290, 340 })
        {
            var (x, z) = Towards(60, 40, turn, turn is 20 or 340 ? 21.5f : 23);
            Put(turn % 20 == 0 ? FeastKit.Plum : FeastKit.Cherry, x, z, turn, 1.4f);
        }
        Pair(Kit.StoneLantern, 2.6f, 21);
        Hear("stream", 60, 30);
        for (var i = 0; i < 90; i++)
        {
            var (x, z, radius) = Pools[i < 64 ? 0 : 1 + i % 2];
            (x, z) = Towards(x, z, i * 137.5f, radius - 0.2f);
            if (MathF.Abs(x - 60) > 4 && Away(x, z, 77, 43) > 5) Put(Kit.Boulders[i % 4], x, z, i * 50, 0.7f + i % 5 * 0.25f);
        }
        for (var i = 0; i < 16; i++)
        {
            var (x, z) = Towards(60, 40, i * 137.5f, 6 + i * 0.55f);
            Put(Kit.DrownedLantern, x, z, 0, 1.1f, raise: Float(x, z));
        }
    }

    private void Garden()
    {
        Put(FeastKit.Gate, 60, Hedge, 180, 0.9f);
        Line(FeastKit.Hedge, new(8, Hedge), new(55, Hedge), 1.5f, 1.9f);
        Line(FeastKit.Hedge, new(65, Hedge), new(112, Hedge), 1.5f, 1.9f);
        Put(FeastKit.Carpet, 60, 65);
        Put(FeastKit.Hall, 60, 103, 180, 1.1f);
        foreach (var z in new[] { 72f, 80, 86 }) Put(FeastKit.Rope, 60, z);
        foreach (var z in new[] { 72f, 82, 92 }) Pair(FeastKit.Cherry, 16, z, z * 9, 1.6f);
        Pair(FeastKit.Plum, 8.5f, 93, 40, 1.4f);
        Pair(Kit.StoneLantern, 4.6f, 93.5f);
    }
}
