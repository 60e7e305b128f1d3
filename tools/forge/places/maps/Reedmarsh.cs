using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Flat land full of water: a causeway, a long bridge, and behind a palisade people who live off both.</summary>
public sealed class Reedmarsh : MapPlan
{
    private static readonly Vector2 Heron = new(30, 60), Drowned = new(92, 46), Camp = new(60, 28);

    public override string Name => "reedmarsh";

    public override (Vector3 From, Vector3 To) View => (new(60, 4, 104), new(60, 1, 84));

    public override float? Water => -0.3f;

    public override bool Swims => true;

    /// <summary>A late afternoon; the air is thick and golden.</summary>
    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.7f, 0.5f, -0.42f), SunTint = Colour.Parse("FFE9C4"), ShadeTint = Colour.Parse("8C92A8"),
        SkyTop = Colour.Parse("6E9FA8"),
        SkyLow = Colour.Parse("F2E2BE"), Fog = Colour.Parse("D9D3B4"), FogGlow = Colour.Parse("FFE3A8"),
        FogRange = new Vector4(14, 150, 5, 0.95f), Clouds = 0.85f, Lamps = 0.35f,
    };

    public override string Ambience => "marsh";

    protected override float Shape(float x, float z)
    {
        var away = Away(x, z, 60, 60);
        return 0.25f + Hills(x * 1.3f, z * 1.3f) * 0.16f + (6 + Hills(x, z) * 2.5f) * Ease((away - 52) / 60) + Rim(x, z) * 0.8f;
    }

    protected override float Flow(float x, float z, float height)
    {
        var stream = MathF.Abs(z - Stream(x));
        height -= 1.7f * Ease(1.5f - stream / 2.8f);
        height -= 1.9f * Ease((13.5f - Vector2.Distance(new(x, z), Heron) + Hills(x * 4, z * 4) * 0.5f) / 4);
        height -= 1.5f * Ease((8.5f - Vector2.Distance(new(x, z), Drowned)) / 4);
        // Shallow pools anywhere between; one wades through them.
        var pool = Ease((MathF.Sin(x * 0.19f + 1) * MathF.Sin(z * 0.17f + MathF.Sin(x * 0.11f)) - 0.34f) * 5);
        return height - 0.75f * pool * (1 - MathF.Min(1, Trodden(x, z) * 3)) * Ease((Vector2.Distance(new(x, z), Camp) - 14) / 4)
            * Ease((ToSomebody(x, z) - 2) / 3);
    }

    public override float Bare(float x, float z) => Ease((9.5f - Away(x, z, Camp.X, Camp.Y)) / 3 + 0.3f);

    protected override void Furnish()
    {
        Details.Add(new Detail("mountains", Peaks.Mountains(21, 120).ToMesh(), Toon.Plain, new Vector3(60, 0, 60)));
        Way(1.6f, (60, 138), (60, 112), (60, 92), (60, 84), (60, 70), (59, 54), (60, 40), (60, 30));
        Way(0.8f, (59.5f, 97), (55, 96), (51, 95));
        Fishers();
        BanditCamp();
        Growth(new Random(9));
    }

    private static float Stream(float x) => 84 + MathF.Sin((x - 60) * 0.1f) * 0.4f - 5.5f * Ease((50 - x) / 14);

    private void Fishers()
    {
        for (var x = 10f; x < Side; x += 20) Hear("stream", x, Stream(x));
        Put(Kit.LongBridge, 60, 84, 90);
        foreach (var (x, z) in new[] { (62.2f, 110f), (57.8f, 98f), (62.2f, 91.4f), (57.8f, 76.6f) }) Put(Kit.LanternPost, x, z,
            x > 60 ? 180 : 0);
        Put(Kit.Hut, 50, 99, 175);
        Put(Kit.Nets, 54.4f, 98.8f, 200);
        Put(Kit.Crate, 47.4f, 96.6f, 30);
        Put(Kit.BrownJar, 52.6f, 96.9f);
        Put(Kit.Jetty, 50.4f, 87.6f, 180, raise: 0.05f);
        Put(Kit.Boat, 46.9f, 83.8f, 80, raise: Float(46.9f, 83.8f) - 0.1f);
        Put(Kit.Jetty, 42.6f, 60, 270);
        Put(Kit.Boat, 36.8f, 62.4f, 250, raise: Float(36.8f, 62.4f) - 0.1f);
        Put(Kit.GreenPavilion, 90, 48, 300, 0.95f, -0.08f, Float(90, 48) - 0.05f);
    }

    private void BanditCamp()
    {
        const int posts = 22;
        for (var i = 0; i < posts; i++)
        {
            var turn = i * MathF.Tau / posts;
            var (sin, cos) = MathF.SinCos(turn);
            // The gap where the road comes in.
            if (i != 0) Put(Kit.Palisade, Camp.X + sin * 11.2f, Camp.Y + cos * 11.2f, turn * 180 / MathF.PI, 1.05f, 0.02f * (i % 3));
        }
        Put(Kit.Fire, 60, 28, 0, 1.25f);
        Put(Kit.Hut, 53.4f, 24.2f, 55);
        Put(Kit.Hut, 67, 24.6f, 300);
        Put(Kit.Hut, 60.4f, 19.6f, 0, 1.1f);
        Put(Kit.RedTent, 52, 33.4f, 125);
        Put(Kit.Watchtower, 67.8f, 33.4f, 160);
        Put(Kit.LanternPost, 57.4f, 41.2f, 0);
        foreach (var (x, y, z, turn) in new[] { (66.4f, 0f, 30.2f, 10f), (67f, 0, 30.8f, 50), (66.6f, 0.5f, 30.5f, 30),
            (56.2f, 0, 21.4f, 70), (56.9f, 0, 21.2f, 20), (63.8f, 0, 22.4f, 0) })
        {
            Put(Kit.Crate, x, z, turn, y > 0 ? 0.85f : 1.1f, raise: y);
        }
        Put(Kit.BlueJar, 55.2f, 27.4f);
        Put(Kit.BrownJar, 55.5f, 28.1f, 0, 0.85f);
    }

    private void Growth(Random random)
    {
        Model[] trees = [Kit.Willow, Kit.Willow, Kit.Ash, Kit.DeadTree, Kit.OldDeadTree, Kit.Willow, Kit.Pine];
        bool Outside(float x, float z) => Away(x, z, Camp.X, Camp.Y) > 14;
        Scatter(random, trees, 110, new(60, 60), 6, 66, Outside, 0.8f, 1.35f);
        Scatter(random, [Kit.Willow, Kit.Ash, Kit.Elm, Kit.Fir], 170, new(60, 60), 62, 98, (x, z) => !IsInside(x, z), 0.9f, 1.5f);
        Scatter(random, [Kit.Bush], 70, new(60, 60), 4, 60, Outside, 0.6f, 1.3f);
        for (var i = 0; i < 130; i++)
        {
            float x = 4 + 112 * random.NextSingle(), z = 4 + 112 * random.NextSingle(), depth = Water!.Value - Height(x, z);
            if (depth is > 0.25f and < 1.3f && Away(x, z, 60, 84) > 5) Put(Kit.Lotus, x, z, i * 33, 0.8f + 0.5f * random.NextSingle(),
                raise: Float(x, z));
        }
    }

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "grass", Plants.Grass(1), 5, 36);
        var reeds = Cover(root, ground, "reeds", Plants.Reeds(2), 3.2f, 46);
        (reeds.Lowest, reeds.Highest, reeds.MostBare, reeds.Patchy) = (Water!.Value - 0.6f, Water.Value + 0.35f, 0.2f, 0.55f);
        var motes = SceneBuilder.Add<Drift>(root, "midges");
        (motes.Colour, motes.Size, motes.Wind, motes.Glows, motes.Count) = (new Colour(1, 0.9f, 0.6f, 0.8f), 0.03f,
            new Vector3(0.1f, 0.02f, 0.05f), true, 70);
    }
}
