using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A guild's own land at dusk: a clearing in tall bamboo, with one great fire before the hall.</summary>
public sealed class Guildyard : MapPlan
{
    private static readonly Vector2 Fire = new(60, 60), Drill = new(32, 58), Pen = new(88, 52), Pool = new(87, 85);

    public override string Name => "guildyard";

    public override (Vector3 From, Vector3 To) View => Behind(60, 30, 0);

    public override string Ambience => "night";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(-0.3f, 0.75f, -0.55f), Disc = new Vector3(-0.2f, -0.06f, 1), SunTint = Colour.Parse("C4B4DC"),
        ShadeTint = Colour.Parse("56809C"), SkyTop = Colour.Parse("3C2C84"), SkyLow = Colour.Parse("B484CC"), Fog = Colour.Parse("6C64A8"),
        FogGlow = Colour.Parse("F4A8B4"), FogRange = new Vector4(34, 240, 7, 0.45f), Clouds = 0.4f, Stars = 0.6f, Lamps = 1.2f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("4C9860", "68A864", "408868");

    public override (string Earth, string Stone, string Bed)? Soil => ("B49C7C", "B0B0A8", "48706C");

    public override (float X, float Z)[] Spots => [(60, 30), (60, 22), (60, 60), (60, 80), (32, 58), (88, 52), (81, 80)];

    public override float? Water => -0.3f;

    protected override float Shape(float x, float z) =>
        1.2f * Ease((z - 66) / 14) * Ease((Away(x, z, Pool.X, Pool.Y) - 7) / 9)
            + (5 + Hills(x, z) * 2) * Ease((Away(x, z, 60, 60) - 44) / 30)
        + Rim(x, z);

    protected override float Flow(float x, float z, float height) => float.Lerp(height, -1, Ease((6.4f - Away(x, z, Pool.X, Pool.Y)) / 3));

    public override float Bare(float x, float z) => Ease(MathF.Max(
        MathF.Max(12 - Away(x, z, Drill.X, Drill.Y), 5.5f - Away(x, z, Pen.X, Pen.Y)), 9 - Away(x, z, Fire.X, Fire.Y)) / 2 + 0.5f);

    public override float Paved(float x, float z) =>
        Ease((1.6f - MathF.Abs(x - 60)) / 1.2f + 0.5f) * Ease(86 - z) * Ease(Away(x, z, Fire.X, Fire.Y) - 7);

    public override void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "grass", Plants.Grass(1), 5, 30);
        Cover(root, ground, "irises", Plants.Flower(0xC8A0F8), 0.25f, 24).Patchy = 0.9f;
        Afloat(root, "fireflies", "D8FF80", 0.07f, new Vector3(0.12f, 0.03f, 0.08f), 150, glows: true);
        Rising(root, "sparks", "FFB050", 0.1f, 1.8f, 90, new(Fire.X, 5.5f, Fire.Y), new(1.1f, 4.5f, 1.1f));
        Rising(root, "spray", "C8E0FF50", 1.2f, 0.5f, 20, new(89, 2, 87), new(1.8f, 1.6f, 1.8f));
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(51, shoulders: 0x3C6C70, flanks: 0x64688C));
        Way(1.8f, (60, -18), (60, 22), (60, 52), (60, 84));
        Way(1.2f, (54, 60), (48, 58), (42, 58));
        Way(1.2f, (66, 59), (75, 54), (83, 52));
        Way(1, (62, 70), (73, 75), (81, 80));
        Put(GroveKit.Gate, 60, 17, 180);
        Put(GroveKit.Hall, 60, 92, 180, 1.1f);
        Put(GroveKit.House, 44, 80, 140);
        Put(GroveKit.House, 79, 66, 245);
        Put(GroveKit.House, 74, 44, 300);
        Put(GroveKit.Pavilion, 47, 46, 80);
        Put(GroveKit.Hearth, Fire.X, Fire.Y);
        foreach (var turn in new[] { 28, 60, 120, 152, 208, 240, 300, 332 })
        {
            var (x, z) = Towards(Fire.X, Fire.Y, turn, 5.2f);
            Put(GroveKit.Seat, x, z, turn);
        }
        foreach (var z in new[] { 21f, 35, 44, 51, 70, 78 }) Pair(Kit.LanternPost, 3, z);
        Pair(Kit.RedBanner, 5.5f, 82);
        Arc(GroveKit.Rack, Drill, 12.4f, 200, 380, 7.5f);
        Arc(Kit.StoneLantern, Drill, 12.8f, 0, 360, 13.4f);
        Arc(Kit.Fence, Pen, 6, 300, 600, 3);
        Put(Kit.Hut, Pen.X + 9, Pen.Y + 1, 270);
        Put(Kit.Haystack, Pen.X + 3, Pen.Y - 3.4f, 0, 0.7f);
        Put(Kit.LanternPost, 81, 55.4f);
        Put(GroveKit.Waterfall, 90, 88, 225, raise: Float(90, 88));
        Put(Kit.StoneLantern, 80, 83);
        Grove();
    }

    private void Grove()
    {
        foreach (var (middle, radius) in new[] { (Fire, 13f), (Drill, 12), (Pen, 7), (Pool, 7), (new(60, 76), 12), (new(76, 72), 7) })
        {
            Clear(middle.X, middle.Y, radius);
        }
        foreach (var z in new[] { 31f, 37.5f, 44 }) Pair(GroveKit.Bamboo, 8.5f, z, z * 20, 1.8f);
        Plant(10, [GroveKit.Bamboo], 560, (x, z) => Away(x, z, 60, 60) < 68 && MathF.Abs(x - 60) > 7 || z > 100, 1.6f, 2.4f, 3.5f);
        Plant(11, [Kit.Bush, Kit.Boulders[0], Kit.Boulders[2], Kit.Bush], 500, IsInside, 0.7f, 1.5f, 0.6f);
    }
}
