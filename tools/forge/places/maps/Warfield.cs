using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A red steppe at sunset, the same from both ends: two bases, two routes, three mounds.</summary>
public sealed class Warfield : MapPlan
{
    private static readonly float[] Mounds = [34, 60, 86];

    public override string Name => "warfield";

    public override (Vector3 From, Vector3 To) View => Behind(14, 60, 90);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.12f, 0.46f, -0.88f), Disc = new Vector3(1, 0.12f, -0.3f), SunTint = Colour.Parse("FFD4B0"),
        ShadeTint = Colour.Parse("8C6C9C"), SkyTop = Colour.Parse("54405C"), SkyLow = Colour.Parse("FF8C50"), Fog = Colour.Parse("C8705C"),
        FogGlow = Colour.Parse("FFB468"), FogRange = new Vector4(40, 300, 7, 0.4f), Clouds = 0.95f, Storm = 0.9f, Lamps = 0.5f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("A05C44", "B4805C", "9C5840");

    public override (string Earth, string Stone, string Bed)? Soil => ("C88458", "B89484", "7C5040");

    public override (float X, float Z)[] Spots =>
    [
        (14, 60), (106, 60), (26, 60), (94, 60), (6, 60), (48, 60), (100, 68), (100, 52), .. Mounds.Select(z => (60f, z)),
        .. from z in new[] { 34f, 86 } from x in new[] { 34f, 48, 72, 86 } select (x, z),
    ];

    protected override float Shape(float x, float z)
    {
        var aside = MathF.Abs(x - 60);
        var swell = Hills(aside * 1.6f, z * 1.6f) * 0.35f + 1.6f * Ease((aside - 26) / 14);
        return swell + Rim(60 - aside + 3 * Ease((16 - MathF.Abs(z - 60)) / 4), z) * 0.8f + 4 * Ease((Away(x, z, 60, 60) - 70) / 50);
    }

    protected override float Flow(float x, float z, float height)
    {
        foreach (var mound in Mounds) height += 1.5f * Ease((9 - Away(x, z, 60, mound)) / 5.5f);
        return height;
    }

    public override float Bare(float x, float z) => MathF.Max(
        Ease((7.5f - Away(MathF.Abs(x - 60), z, 46, 60)) / 3), Ease((Hills(MathF.Abs(x - 60) * 5, z * 5) - 0.55f) * 2));

    public override float Paved(float x, float z) => Ease(3.6f - Away(x, z, 60, MathF.Round((Math.Clamp(z, 34, 86) - 60) / 26) * 26 + 60));

    public override void Decorate(Node root, Terrain ground)
    {
        ground.Swept = true;
        Cover(root, ground, "silvergrass", Plants.Grass(5, 0xC8C0C8, 0.42f, 6, 0.55f), 3, 42).Patchy = 0.8f;
        Afloat(root, "embers", "FF9040", 0.055f, new Vector3(1.4f, 0.3f, 0.5f), 160, glows: true);
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(62, 150, 16, SteppeKit.Crust, 0x8C5048));
        Way(1.8f, (2, 60), (26, 60), (60, 60), (94, 60), (118, 60));
        foreach (var z in new[] { 34f, 86 })
        {
            Way(1.8f, (26, 60), (28, (z + 60) / 2), (34, z), (48, z), (72, z), (86, z), (92, (z + 60) / 2), (94, 60));
        }
        foreach (var (x, z) in Spots) Clear(x, z, 5);
        Base(14, 90, SteppeKit.BlueRag, Kit.Tent);
        Base(106, 270, SteppeKit.RedRag, Kit.RedTent);
        foreach (var (i, (aside, z, size)) in new[] { (19f, 72f, 1f), (14f, 47f, 1.1f), (8f, 98f, 1.7f), (30f, 22f, 1.5f),
            (36f, 99f, 1.3f) }.Index())
        {
            Pair(SteppeKit.Swords[(i + 1) % 2], aside, z, 70 + i * 12, size);
        }
        Put(SteppeKit.Swords[0], 60, 73, 90, 1.25f);
        foreach (var z in Mounds) Pair(SteppeKit.RedRag, 4, z + 4, 250, 0.8f);
        var random = new Random(12);
        for (var i = 0; i < 260; i++)
        {
            var (aside, z, size) = (3 + random.NextSingle() * 72, random.NextSingle() * 150 - 15, 0.6f + random.NextSingle());
            var outside = MathF.Abs(z - 60) > 36 || aside > 50 && MathF.Abs(z - 60) > 17;
            if (!IsFree(60 - aside, z, 6) || !IsFree(60 + aside, z, 6) || Away(aside, z, 46, 60) < 16) continue;
            if (outside && i % 3 == 0) Pair(SteppeKit.Needles[i / 3 % 3], aside, z, i * 40, size);
            else Pair(i % 11 == 0 ? Kit.DeadTree : i % 7 == 0 ? SteppeKit.BlueRag : SteppeKit.Rocks[i % 4], aside, z, i * 40, size);
        }
    }

    private void Base(float x, float front, Model flag, Model tent)
    {
        foreach (var side in Sketch.BothSides)
        {
            var (from, to) = (front + side * 42, front + side * 150);
            Arc(Kit.Palisade, new(x, 60), 12.5f, MathF.Min(from, to), MathF.Max(from, to), 2.9f);
            foreach (var (model, turn, far) in new[] { (Kit.Watchtower, 47, 15f), (tent, 105, 8.5f), (tent, 135, 9), (flag, 27, 11),
                (Kit.Fire, 52, 6),
                (Kit.Crate, 80, 10), (GroveKit.Rack, 88, 10.6f) })
            {
                var at = Towards(x, 60, front + side * turn, far);
                Put(model, at.X, at.Z, model == flag ? 70 : front + side * turn + 180);
            }
        }
    }
}
