using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A road that climbs between cliffs to a walled gate. Up here it is autumn already, and the first snow is in the air.</summary>
public sealed class Highpass : MapPlan
{
    private const float GateZ = 75;

    public override string Name => "highpass";

    public override (Vector3 From, Vector3 To) View => (new(60, 3.2f, 54), new(56, 3, 75));

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(-0.5f, 0.66f, -0.52f), SunTint = Colour.Parse("FFF3E2"), ShadeTint = Colour.Parse("8496C6"),
        SkyTop = Colour.Parse("4F86B8"), SkyLow = Colour.Parse("E4ECF2"),
        Fog = Colour.Parse("D5DFEA"), FogRange = new Vector4(22, 210, 8, 0.5f),
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("98A65A", "C9B264", "9FA66C");

    protected override float Shape(float x, float z)
    {
        var beyond = Aside(x, z) + Hills(x * 4, z * 4) * 1.1f;
        var cliffs = 7 * Ease(beyond / 4.5f) + 9 * Ease((beyond - 9) / 7);
        return 7 * Ease((z - 10) / 62) + Hills(x, z) * 0.4f + cliffs + Rim(x, z);
    }

    /// <summary>The yard behind the gate.</summary>
    public override float Bare(float x, float z) => Ease((9 - Away(x, z, 57, 88)) / 3);

    public override float Paved(float x, float z) => Ease((1.7f - MathF.Abs(x - 56)) / 1.2f + 0.5f) * Ease((9 - MathF.Abs(z - GateZ)) / 4);

    public override void Decorate(Node root, Terrain ground)
    {
        (ground.Earth, ground.Stone) = (Colour.Parse("C9BBA0"), Colour.Parse("B4B6B8"));
        Cover(root, ground, "grass", Plants.Grass(1), 4, 36);
        Cover(root, ground, "gentians", Plants.Flower(0x6F86E0), 0.2f, 26).Patchy = 0.9f;
        var snow = SceneBuilder.Add<Drift>(root, "snow");
        (snow.Colour, snow.Size, snow.Wind, snow.Count) = (Colour.White, 0.022f, new Vector3(0.7f, -0.8f, -0.4f), 260);
    }

    protected override void Furnish()
    {
        Details.Add(new Detail("mountains", Peaks.Mountains(13).ToMesh(), Toon.Plain, new Vector3(60, 0, 60)));
        Way(1.6f, (55, -18), (56, 12), (56, 22), (63, 38), (61, 54), (56, 66), (56, 84), (58, 100), (57, 138));
        Put(Kit.Gate, 56, GateZ, 180, 1.1f);
        foreach (var side in new[] { -1, 1 })
        {
            // The wall runs level into the cliffs.
            var x = 56 + side * 12.2f;
            Put(Kit.Wall, x, GateZ, 180, 1.3f, raise: Height(56, GateZ) - Height(x, GateZ) - 0.2f);
            Put(Kit.Watchtower, 56 + side * 8, GateZ + 4.5f, 180, 1.2f);
            Put(Kit.RedBanner, 56 + side * 3.4f, GateZ - 4, 180);
            Put(Kit.StoneLantern, 56 + side * 2.8f, GateZ - 8);
        }
        Garrison();
        Put(Kit.GreenPavilion, 52, 42, 100);
        foreach (var (x, z) in new[] { (53.2f, 23f), (66f, 40f), (57.4f, 55f) }) Put(Kit.LanternPost, x, z, x > 60 ? 0 : 180);
        var random = new Random(17);
        Model[] woods = [Kit.Fir, Kit.TallFir, Kit.OldPine, Kit.Maple, Kit.Birch];
        Scatter(random, woods, 420, new(60, 60), 0, 70, (x, z) => Aside(x, z) is > -7 and < -1 && MathF.Abs(z - GateZ) > 7);
        Scatter(random, [Kit.Fir, Kit.TallFir], 420, new(60, 60), 0, 85, (x, z) => Aside(x, z) is > 5.5f and < 8.5f or > 18);
        Scatter(random, Kit.Boulders, 700, new(60, 60), 0, 62, (x, z) => Aside(x, z) is > -5 and < 0.5f, 0.8f, 3);
    }

    /// <summary>How far beyond the foot of the cliffs; they stand closest at the gate.</summary>
    private static float Aside(float x, float z) =>
        MathF.Abs(x - 57 - 4 * MathF.Sin((GateZ - z) * 0.07f)) - 13 - 9 * Ease((MathF.Abs(z - GateZ) - 4) / 24);

    private void Garrison()
    {
        Put(Kit.Pagoda, 68, 102, 200, 0.9f);
        Put(Kit.RedTent, 50.5f, 88, 100);
        Put(Kit.Tent, 51, 93, 120);
        Put(Kit.Hut, 65, 89, 265);
        Put(Kit.Fire, 60.5f, 87);
        Put(Kit.Crate, 62.4f, 84.4f, 20);
        Put(Kit.BrownJar, 63.3f, 84.9f);
    }
}
