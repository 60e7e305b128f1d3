using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A level square with a stream beside it, among hills that rise towards the mountains.</summary>
public sealed class Lanternford : MapPlan
{
    private const float Square = 6.6f;

    public override string Name => "lanternford";

    public override (Vector3 From, Vector3 To) View => (new(61, 3.4f, 47), new(60.5f, 2, 62));

    public override float? Water => -0.38f;

    /// <summary>Late in the afternoon: the first lanterns are lit.</summary>
    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.66f, 0.56f, -0.42f), SunTint = Colour.Parse("FFEFD6"), ShadeTint = Colour.Parse("868CBE"), Lamps = 0.25f,
    };

    protected override float Shape(float x, float z)
    {
        float away = Away(x, z, 60, 60), hills = Hills(x - 60, 60 - z);
        return MathF.Max(0, hills + 0.6f) * 1.1f * Ease((away - 22) / 25) + (9 + hills * 4) * Ease((away - 50) / 60) + Rim(x, z);
    }

    protected override float Flow(float x, float z, float height)
    {
        var shore = MathF.Abs(x - Stream(z));
        return height * Ease((shore - 3) / 6) - 1.25f * Ease(1.55f - shore / 2.2f);
    }

    /// <summary>Around the stones of the square the ground is trodden bare, with a ragged edge.</summary>
    public override float Bare(float x, float z)
    {
        var edge = Square + 1 + Hills(x * 7, z * 7) * 0.6f;
        var around = Ease((edge - Away(x, z, 60, 62)) / 2.5f + 0.5f);
        var west = Ease((8.5f - Away(x, z, 55, 62)) / 2.5f) * 0.9f;
        return MathF.Max(around, west);
    }

    /// <summary>The square, and the street that leads through it to the hall.</summary>
    public override float Paved(float x, float z) => MathF.Max(
        Ease((Square - Away(x, z, 60, 62)) / 0.6f + 0.5f),
        Ease((1.5f - MathF.Abs(x - 60)) / 1.2f + 0.5f) * Ease((z - 42) / 6) * Ease(85 - z));

    public override void Decorate(Node root, Terrain ground)
    {
        (ground.RoundPaving, ground.Stone) = (new Vector3(60, 62, Square), Colour.Parse("BDBCB2"));
        base.Decorate(root, ground);
    }

    protected override void Furnish()
    {
        Details.Add(new Detail("mountains", Peaks.Mountains(3).ToMesh(), Toon.Plain, new Vector3(60, 0, 60)));
        Way(1.7f, (62, -18), (62, 14), (59, 34), (60, 52));
        Way(1.5f, (60, 72), (60, 80), (50, 84), (46, 92), (44, 100), (45, 138));
        Way(1.5f, (75, 62), (86, 61), (100, 62), (138, 60));
        Way(1.2f, (59, 50), (54, 50.4f), (49, 48.6f), (42, 48), (34, 47), (26, 48), (18, 48), (-18, 50));
        Buildings();
        Market();
        Outskirts();
        Green(new Random(11));
    }

    /// <summary>Where it runs; it makes a bend around the trading house.</summary>
    private static float Stream(float z) => 71.5f + MathF.Sin((60 - z) * 0.13f) * 1.6f + 5 * MathF.Exp(-MathF.Pow((z - 77) / 6, 2));

    private void Buildings()
    {
        Put(Kit.Hall, 60, 89, 180);
        Put(Kit.Gate, 60, 72, 180);
        Put(Kit.Pagoda, 84, 104, 200);
        Put(Kit.GreenPavilion, 79, 65, 190);
        Put(Kit.House, 46.5f, 64.5f, 102);
        Put(Kit.LargeHouse, 46, 56, 84, shade: 0.03f);
        Put(Kit.LargeHouse, 46, 73, 100);
        // Or the way to the valley would squeeze between tea house and clinic.
        Put(Kit.Fence, 48.2f, 68.3f, 90, 0.7f);
        Put(Kit.House, 69, 76, 212, shade: -0.03f);
        Put(Kit.House, 36, 75, 120);
    }

    private void Market()
    {
        for (var z = 6f; z < Side; z += 18) Hear("stream", Stream(z), z);
        Put(Kit.Bridge, Stream(62), 62);
        Put(Kit.RedStall, 52.8f, 64.2f, 132);
        Put(Kit.BlueStall, 51.4f, 59.8f, 106);
        Put(Kit.YellowStall, 65.2f, 67.6f, 204);
        foreach (var (x, z) in new[] { (55.4f, 68.4f), (64f, 70.2f), (54.8f, 56.8f), (67f, 57.4f), (62.6f, 47f), (57.6f, 34f),
            (64f, 20f), (47.6f, 92f), (88f, 63.4f), (40f, 50f), (23f, 50.2f) })
        {
            Put(Kit.LanternPost, x, z, x > 60 ? 0 : 180);
        }
        for (var i = 0; i < 5; i++) Put(i % 2 == 0 ? Kit.BrownJar : Kit.BlueJar, 50.2f + i % 3 * 0.62f, 57.6f - i / 3 * 0.6f, i * 50,
            0.85f + i % 2 * 0.2f);
        foreach (var (x, y, z, turn) in new[] { (56.1f, 0f, 55.4f, 20f), (56.7f, 0, 55.9f, -10), (56.3f, 0.5f, 55.6f, 50),
            (65.6f, 0, 56.6f, 35) })
        {
            Put(Kit.Crate, x, z, turn, y > 0 ? 0.85f : 1, raise: y);
        }
    }

    /// <summary>People live here, not only shops.</summary>
    private void Outskirts()
    {
        foreach (var z in new[] { 76.2f, 79.6f })
        {
            Put(Kit.StoneLantern, 57.2f, z);
            Put(Kit.StoneLantern, 62.8f, z);
        }
        Put(Kit.RedBanner, 56.6f, 75, 180);
        Put(Kit.RedBanner, 63.4f, 75, 180);
        Put(Kit.BlueBanner, 50.6f, 51.6f, 120);
        Put(Kit.Well, 53.4f, 47.8f, 20);

        Put(Kit.House, 49, 37, 75);
        Put(Kit.House, 70.4f, 33, 280, shade: 0.03f);
        Put(Kit.LargeHouse, 46.5f, 27.5f, 100, shade: -0.03f);
        Put(Kit.Beds, 42.4f, 35.6f, 75);
        Put(Kit.Beds, 41.2f, 40.4f, 75);
        Put(Kit.Haystack, 47.4f, 42.6f);
        Put(Kit.Haystack, 45.2f, 44, 0, 0.8f);
        for (var i = 0; i < 4; i++) Put(Kit.Fence, 38.2f + i * 0.8f, 33.4f + i * 2.9f, 285);
        foreach (var (x, z, turn) in new[] { (53.6f, 31.6f, 96f), (53.9f, 28.6f, 96), (66.4f, 37.6f, 280),
            (66f, 28.4f, 275) }) Put(Kit.Fence, x, z, turn);

        // The guarded road into the mountains.
        Put(Kit.Gate, 95.5f, 61.8f, 270, 0.9f);
        Put(Kit.House, 88, 70.4f, 190);
        Put(Kit.Tent, 91.6f, 56.2f, 20);
        Put(Kit.Fire, 89.2f, 58.4f, 0, 0.9f);
        Put(Kit.BlueBanner, 93.6f, 65.4f, 270);
        Put(Kit.BlueBanner, 93.6f, 58.2f, 270);

        Put(Kit.Jetty, 75.4f, 54.4f, 275, 0.62f);
        Put(Kit.Boat, Stream(51) + 0.3f, 51, 5, 0.85f, raise: Float(Stream(51), 51) - 0.1f);
    }

    private void Green(Random random)
    {
        Put(Kit.Cherry, 55.2f, 69.8f, 0, 1.25f);
        Put(Kit.Peach, 68.4f, 66.2f, 80, 1.15f);
        Put(Kit.Plum, 76, 58.5f, 80, 1.2f);
        Put(Kit.Pine, 75.5f, 71, 0, 1.2f);
        Put(Kit.OldPine, 50.8f, 69.2f, 40, 1.1f);
        Put(Kit.Bamboo, 50.4f, 52.5f);
        Put(Kit.Bamboo, 41.5f, 68.4f, 0, 1.2f);
        Put(Kit.Willow, 74.6f, 50, 0, 1.1f);
        Put(Kit.Willow, 68.2f, 80, 90);
        bool Dry(float x, float z) => MathF.Abs(x - Stream(z)) > 4.5f && Away(x, z, 60, 61) > 15 && (x > 42 || MathF.Abs(z - 48) > 5);
        Model[] woods = [Kit.Fir, Kit.TallFir, Kit.Fir, Kit.TallFir, Kit.Pine, Kit.OldPine, Kit.Ash, Kit.Elm, Kit.Cherry, Kit.Peach];
        Scatter(random, woods, 190, new(60, 60), 24, 78, Dry);
        Scatter(random, woods, 260, new(60, 60), 60, 96, (x, z) => !IsInside(x, z));
        Scatter(random, [Kit.Bush, Kit.Azalea], 70, new(60, 60), 14, 60, Dry, 0.7f, 1.4f);
        for (var i = 0; i < 46; i++)
        {
            float z = 60 + random.Offset(50), x = Stream(z) + (i % 2 == 0 ? 2.1f : -2.1f);
            if (MathF.Abs(z - 62) > 2) Put(Kit.Boulders[i % 4], x, z, i * 37, 0.4f + 0.35f * random.NextSingle());
        }
    }
}
