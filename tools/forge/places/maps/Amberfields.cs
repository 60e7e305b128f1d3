/*
 * Plans a stepped valley around a road along z = 60. Shape, Flow, Bare and Paved answer for single
 * points of ground, Furnish lays roads and puts the models, and Decorate adds what grows and
 * moves. Coordinates tie these together: the mill pond, the fields and the farm each appear in
 * several methods and must be moved in all of them. Woods, Shrub, FarTerraces, Live and Farm are
 * virtual, so a derived map can change the look and the farm while keeping the land.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A valley of rice terraces on a late autumn afternoon: a mill, a crossing, and three stones where the roads part.</summary>
public class Amberfields : MapPlan
{
    private const float Step = 0.8f;

    /// <summary>
    /// The middle of the farm, which Farm and the smoke in Live measure from. The same point is
    /// written out in Stubble, which levels its ground.
    /// </summary>
    protected static readonly Vector2 Mint = new(34, 26);

    /// <summary>
    /// Each field is levelled and cleared in Furnish, left without growth by Bare and offered as
    /// one of the Spots.
    /// </summary>
    private static readonly (float X, float Z, float Radius)[] Stubble =
        [(74, 40, 7), (46, 72, 7), (80, 92, 7), (30, 98, 9), (34, 26, 11), (24, 60, 6), (92, 33, 4)];

    /// <summary>
    /// Furnish puts a large tree on the middle of each knoll, with the coordinates written out
    /// again there.
    /// </summary>
    private static readonly (float X, float Z, float Radius, float Height)[] Knolls = [(95, 48, 11, 3), (71, 72, 10, 3.4f),
        (38, 50, 9, 2.6f)];

    public override string Name => "amberfields";

    public override (Vector3 From, Vector3 To) View => Behind(100, 60, 270);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.46f, 0.52f, -0.72f), Disc = new Vector3(-0.8f, 0.22f, -0.62f), SunTint = Colour.Parse("FFEECC"),
        ShadeTint = Colour.Parse("AC9CC0"), SkyTop = Colour.Parse("6A9CBC"), SkyLow = Colour.Parse("FFE0A8"), Fog = Colour.Parse("F2D6AC"),
        FogGlow = Colour.Parse("FFE2A0"), FogRange = new Vector4(40, 340, 8, 0.4f), Lamps = 0.15f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("DDAA3C", "EEC654", "E0B048");

    public override (string Earth, string Stone, string Bed)? Soil => ("DCC49C", "C4B8A4", "7C7A58");

    public override (float X, float Z)[] Spots =>
        [.. Stubble.Select(open => (open.X, open.Z)), (88, 62), (26, 63), (38, 32), (60, 60), (92, 30), (92, 38)];

    /// <summary>
    /// Between the valley floor at 0 and the pond's bed at -1.1, so the pond is 0.75 deep in the
    /// middle.
    /// </summary>
    public override float? Water => -0.35f;

    /// <summary>
    /// Furnish picks single trees by a remainder of 3, so an override needs at least three entries.
    /// </summary>
    protected virtual Model[] Woods => [HarvestKit.Scarlet, HarvestKit.Crimson, HarvestKit.Scarlet, Kit.Maple, Kit.Birch];

    protected virtual Model Shrub => HarvestKit.RustBush;

    protected virtual (int Field, int Bank) FarTerraces => (0xE8B846, 0x94683C);

    protected override float Shape(float x, float z)
    {
        // The slope starts six metres from the road and the hills fade in from four, which keeps
        // the road's strip flat.
        var aside = MathF.Abs(z - 60);
        var slope = MathF.Max(0, 0.17f * (aside - 6) + Hills(x * 1.3f, z * 1.3f) * Ease((aside - 4) / 16));
        foreach (var knoll in Knolls) slope += knoll.Height * Ease(1 - Away(x, z, knoll.X, knoll.Z) / knoll.Radius);
        // West of x = 16 the ground climbs too, and closes that end of the valley.
        var steps = (slope + 0.12f * MathF.Max(0, 16 - x)) / Step;
        // Each step is flat for 70% of its run and climbs in the last 30%: 2.85 steps become 2.5,
        // or 2 metres. Steps must not be negative, or the remainder would be negative too. The rim
        // is added afterwards and stays smooth.
        return Step * (MathF.Floor(steps) + Math.Clamp((steps % 1 - 0.7f) / 0.3f, 0, 1)) + Rim(x, z) * 0.8f;
    }

    /// <summary>The mill pond.</summary>
    protected override float Flow(float x, float z, float height) => float.Lerp(height, -1.1f, Ease((4.6f - Away(x, z, 93.5f, 68)) / 2.4f));

    public override float Bare(float x, float z)
    {
        var most = Ease((5 - Away(x, z, 87, 64)) / 2);
        // The added 0.3 carries the bare ground past the field's edge: for a radius of 7 it is
        // complete at 5.6 and gone at 7.6.
        foreach (var field in Stubble) most = MathF.Max(most, Ease((field.Radius - Away(x, z, field.X, field.Z)) / 2 + 0.3f));
        return most;
    }

    /// <summary>Dry stone holds up every step.</summary>
    public override float Paved(float x, float z)
    {
        // The height difference over half a metre in both directions, read from the finished land.
        // On a bank with a slope of 0.17 a riser climbs about 0.28 in that span, well over the
        // 0.23 that counts as full wall; a flat terrace gives 0.
        var rise = new Vector2(Land.Height(x + 0.25f, z) - Land.Height(x - 0.25f, z),
            Land.Height(x, z + 0.25f) - Land.Height(x, z - 0.25f));
        // The hills that close the valley are no steps.
        var wall = Ease((rise.Length() - 0.15f) / 0.08f) * Ease((0.9f - Rim(x, z)) / 0.6f);
        return MathF.Max(wall, Ease(7.2f - Away(x, z, 30, 98)));
    }

    public override void Decorate(Node root, Terrain ground)
    {
        (ground.RoundPaving, ground.Terraced) = (new Vector3(30, 98, 6.6f), true);
        Live(root, ground);
    }

    protected virtual void Live(Node root, Terrain ground)
    {
        var rice = Cover(root, ground, "rice", HarvestKit.Rice(), 5, 22);
        (rice.RowGap, rice.Highest, rice.Size) = (0.6f, 14, 0.8f);
        Afloat(root, "leaves", "E0482A", 0.06f, new Vector3(-0.5f, -0.45f, 0.3f), 110);
        // The smoke rises from the chimney that Farm puts at the same offset from Mint; move both
        // together.
        Rising(root, "smoke", "8A807850", 1.1f, 0.7f, 16, new(Mint.X + 5, 13, Mint.Y - 6), new(0.7f, 3.6f, 0.7f));
    }

    protected override void Furnish()
    {
        Horizon(HarvestKit.SteppedHills(Peaks.Mountains(21, 150, 22, 0xB09A6C, 0xA89C9C), FarTerraces.Field, FarTerraces.Bank));
        // Ways join by sharing points. (24, 60) and (60, 60) each occur in three of them, so a
        // junction has to be moved in all three.
        Way(1.6f, (138, 60), (108, 60), (88, 60), (74, 59), (60, 60), (42, 61), (24, 60), (10, 60), (-18, 60));
        Way(1.2f, (24, 60), (21, 68), (18, 74), (10, 80), (-18, 90));
        Way(1.2f, (24, 60), (21, 52), (18, 46), (10, 40), (-18, 30));
        Way(1.3f, (60, 60), (59, 76), (61, 90), (60, 102), (60, 110), (60, 138));
        Way(1.2f, (60, 60), (54, 49), (44, 36), (38, 30));
        Way(1.1f, (80, 59), (85, 50), (91, 39), (92, 30));
        Way(1, (59, 80), (48, 94), (36, 98));
        foreach (var (x, z, radius) in Stubble)
        {
            // All fields are levelled and cleared before the first model is put.
            Level(x, z, radius - 1);
            Clear(x, z, radius);
        }
        Mill();
        Crossings();
        Farm();
        foreach (var (x, z, size) in new[] { (99f, 67.5f, 1.5f), (92f, 54.6f, 1.55f), (101f, 45f, 1.4f), (71f, 72f, 1.9f), (95f, 48f, 1.7f),
            (65f, 65.5f, 1.5f), (38f, 50f, 1.9f), (54f, 66f, 1.3f) })
        {
            // The x coordinate also picks the kind and the turn: 71 % 3 = 2 takes the third of
            // Woods. Moving a tree one metre along x therefore changes its kind.
            Put(Woods[(int)x % 3], x, z, x * 30, size);
        }
        // Trees fill the land outside, the rim and a few thickets where the fine hill pattern is
        // high; shrubs are kept to the inside.
        Plant(3, Woods, 340, (x, z) => !IsInside(x, z) || Rim(x, z) > 0.3f || Hills(x * 3, z * 3) > 0.75f, 1.1f, 1.8f, 3.2f);
        Plant(4, [Shrub], 60, (x, z) => IsInside(x, z), 0.8f, 1.4f, 1);
    }

    /// <summary>What stands on the level ground in the south-west.</summary>
    protected virtual void Farm()
    {
        // The palisade covers 316 degrees. The gap from 22 to 66 faces the way that comes in from
        // (44, 36).
        Arc(Kit.Palisade, Mint, 12.5f, 66, 382, 2.9f);
        Put(Kit.LargeHouse, Mint.X - 5, Mint.Y - 6, 40, shade: -0.15f);
        Put(HarvestKit.Chimney, Mint.X + 5, Mint.Y - 6, 340);
        Put(Kit.Watchtower, Mint.X - 3, Mint.Y + 9, 40);
        for (var i = 0; i < 5; i++) Put(Kit.Crate, Mint.X - 9 + i % 2 * 0.8f, Mint.Y + 1 + i * 0.6f, i * 35, 1.2f);
    }

    private void Mill()
    {
        Level(87.5f, 67, 4);
        Put(Kit.House, 87.2f, 68, 180);
        // The wheel's height is given outright, unlike that of models that are put, so it does not
        // follow changes of the ground.
        Details.Add(new Detail("wheel", HarvestKit.Wheel().ToMesh(), Toon.World, new(92.4f, 1.9f, 68), new(-22, 0, 0)));
        // The flume stands over the pond's bed, so Float raises it to the water.
        Put(HarvestKit.Flume, 92.4f, 68.4f, 180, raise: Float(92.4f, 68.4f));
        Hear("stream", 93, 68);
        Clear(93, 72, 4);
        Line(Kit.Fence, new(91, 63), new(97, 63.2f), 3);
        Put(Kit.LanternPost, 90.2f, 62.8f, 270);
        foreach (var (x, z, size) in new[] { (82f, 65f, 1f), (80.4f, 66.6f, 0.75f), (88.5f, 56f, 0.8f), (86.6f, 55.6f, 0.6f) })
        {
            Put(Kit.Haystack, x, z, x * 20, size);
        }
        Put(Kit.BrownJar, 84.4f, 64.4f);
        Put(Kit.Crate, 85.2f, 64.2f, 20);
    }

    private void Crossings()
    {
        foreach (var (i, z) in new[] { 66f, 62.8f, 54f }.Index())
        {
            // The stones land at (26, 67), (17, 63.6) and (25.2, 54.6), around the parting of the
            // roads at (24, 60).
            Put(HarvestKit.Stones[i], i == 1 ? 17 : 26 - i * 0.4f, z + 1 - i * 0.2f, 90);
        }
        Put(Kit.Gate, 92, 26.5f, 0, 1.1f, -0.1f);
        Put(Kit.RedBanner, 88.6f, 30);
        Put(Kit.BlueBanner, 95.4f, 30);
        Put(Kit.RedPavilion, 72, 52.5f, 20, 0.9f);
        foreach (var (x, z) in new[] { (57f, 63.4f), (63f, 104f), (96f, 57.2f) }) Put(Kit.LanternPost, x, z, 90);
        // The haystacks stand just outside the field of radius 9 and leave the side from 40 to 190
        // degrees open.
        Arc(Kit.Haystack, new(30, 98), 10, 190, 400, 7.5f);
    }
}
