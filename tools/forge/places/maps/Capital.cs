/*
 * Plans a walled city that is nearly symmetrical about an avenue at x = 60. The ground methods
 * give the terraces, the moat and the paving, and Furnish then calls Walls, Avenue and Quarters
 * before it scatters plants, lotus and kites. Moat and Edges are shared between ground and models,
 * so moving one shifts both the earth and the marble along it. The widths of the gaps in the walls
 * fit particular models of RoyalKit and must change with them.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A royal city at high noon: an avenue that crosses a moat and climbs three terraces to the palace.</summary>
public sealed class Capital : MapPlan
{
    /// <summary>
    /// The z of the moat's middle. Flow digs its full 1.5 metres within 3.4 of this line and
    /// nothing beyond 4.6.
    /// </summary>
    private const float Moat = 30;

    /// <summary>Where each terrace begins.</summary>
    private static readonly float[] Edges = [40, 68, 84];

    public override string Name => "capital";

    public override (Vector3 From, Vector3 To) View => Behind(60, 18, 0);

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(0.3f, 0.85f, -0.45f), SunTint = Colour.Parse("FFFCF2"), ShadeTint = Colour.Parse("8C9CCC"),
        SkyTop = Colour.Parse("1C5CC4"), SkyLow = Colour.Parse("8CC4F0"), Fog = Colour.Parse("B4D4F0"), FogGlow = Colour.Parse("F4F8FF"),
        FogRange = new Vector4(70, 420, 8, 0.2f), Clouds = 0.6f,
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("6CA850", "84B858", "6CA45C");

    public override (string Earth, string Stone, string Bed)? Soil => ("D8C8A4", "ECEAE2", "6C9484");

    public override (float X, float Z)[] Spots => [(60, 56), (60, 60), (60, 78), (86, 50), (60, 88), (102, 60), (110, 60)];

    public override float? Water => -0.45f;

    protected override float Shape(float x, float z)
    {
        // Hills begin 85 metres from the centre, outside the walls, and reach full height at 135.
        var height = (8 + Hills(x, z) * 3) * Ease((Away(x, z, 60, 60) - 85) / 50);
        // Each edge adds one storey over two metres: at z = 69 the first gives 1.6 and the second
        // 0.8, so 2.4 in all. RoyalKit.Edge is deep enough to cover this slope.
        foreach (var edge in Edges) height += RoyalKit.Storey * Math.Clamp((z - edge) / 2, 0, 1);
        return height;
    }

    /// <summary>No house may level the edge of a terrace.</summary>
    protected override float Flow(float x, float z, float height) => Shape(x, z) - 1.5f * Ease((4.6f - MathF.Abs(z - Moat)) / 1.2f);

    /// <summary>
    /// These bounds lie just within the ramparts that Walls sets at 5, 9 and 115.
    /// </summary>
    public override bool Carries(float x, float z) => x is > 10 and < 114 && z is > 6 and < 114;

    /// <summary>
    /// The carters' yard, around the same centre as the fence in Quarters.
    /// </summary>
    public override float Bare(float x, float z) => Ease((8 - Away(x, z, 87, 49)) / 2);

    public override float Paved(float x, float z)
    {
        // Each term is the distance in metres to the border of a paved shape, positive inside. Min
        // cuts shapes down to where they overlap, and Max joins them.
        var avenue = 6.5f - MathF.Abs(x - 60);
        var streets = MathF.Max(MathF.Min(3 - MathF.Abs(z - 60), x - 22), 3.5f - MathF.Abs(MathF.Abs(z - Moat) - 7));
        var courts = MathF.Max(13 - Away(x, z, 60, 58), MathF.Min(z - 68, 26 - MathF.Abs(x - 60)));
        // The border itself comes to 0.5, and paving fades from full to none between 0.25 metres
        // inside and 0.25 outside.
        return Ease(MathF.Max(avenue, MathF.Max(streets, courts)) * 2 + 0.5f);
    }

    public override void Decorate(Node root, Terrain ground)
    {
        (ground.RoundPaving, ground.Swept) = (new Vector3(60, 60, 7.8f), true);
        Cover(root, ground, "lawn", Plants.Grass(1, height: 0.15f), 4, 28);
        Cover(root, ground, "peonies", Plants.Flower(0xF0608C), 0.5f, 26).Patchy = 0.9f;
    }

    protected override void Furnish()
    {
        Horizon(Peaks.Mountains(41, 130, 22, 0x5C9488, 0x84A0B8));
        Walls();
        Avenue();
        Quarters();
        // Looking two metres to each side keeps whole plants, not just their stems, off paving and
        // walls. The test for exactly 0 works because Ease gives 0 for anything well outside the
        // paving.
        bool Lawn(float x, float z) => Carries(x + 2, z) && Carries(x - 2, z + 2) && z > 9 && Paved(x - 2, z - 2) + Paved(x + 2, z + 2) == 0
            && Edges.All(edge => MathF.Abs(z - edge) > 4);
        Plant(8, [Kit.Pine, Kit.OldPine, Kit.Pine, Kit.Cherry], 300, Lawn, 0.9f, 1.4f);
        Plant(9, [Kit.Azalea, Kit.Bush], 220, Lawn, 0.9f, 1.4f, 1);
        for (var i = 0; i < 46; i++)
        {
            // The wave stays within 2.2 of the middle, where the moat has its full depth. Float
            // lifts the flowers from the bed to the water, and the strip around the bridges is
            // left free.
            float x = 14 + i * 2.1f, z = Moat + MathF.Sin(i * 2.4f) * 2.2f;
            if (MathF.Abs(x - 60) > 6) Put(Kit.Lotus, x, z, i * 40, 1.2f, raise: Float(x, z));
        }
        foreach (var (i, (x, z)) in new[] { (42f, 46f), (82f, 44f), (72f, 74f), (36f, 72f), (98f, 72f) }.Index())
        {
            Put(RoyalKit.Kites[i % 3], x, z, i * 20, 0.75f + i % 3 * 0.1f);
        }
    }

    private void Walls()
    {
        // The spacing of 10 is the length of a Rampart. The gaps from 54 to 66 in this wall and in
        // the one at x = 115 are for the two gates.
        Line(RoyalKit.Rampart, new(4, 5), new(54, 5), 10);
        Line(RoyalKit.Rampart, new(66, 5), new(116, 5), 10);
        Line(RoyalKit.Rampart, new(5, 115), new(115, 115), 10);
        Line(RoyalKit.Rampart, new(9, 5), new(9, 115), 10);
        Line(RoyalKit.Rampart, new(115, 4), new(115, 54), 10);
        Line(RoyalKit.Rampart, new(115, 66), new(115, 116), 10);
        Put(RoyalKit.Gate, 60, 5, 0, 1.4f);
        Put(RoyalKit.Gate, 115, 60, 270, 1.4f);
        foreach (var edge in Edges)
        {
            // The gap from 54 to 66 is exactly the twelve metres of the stairs. Terraces rise
            // towards +z while the models look to +z, so the stairs are turned by 180 and the
            // edges are lined up from high x to low.
            Line(RoyalKit.Edge, new(54, edge), new(6, edge), 6);
            Line(RoyalKit.Edge, new(114, edge), new(66, edge), 6);
            Put(RoyalKit.Stairs, 60, edge, 180);
        }
        // Five metres from the middle is just beyond the moat's slope, which ends at 4.6. The gap
        // from 56 to 64 lets the three bridges through.
        foreach (var z in new[] { Moat - 5, Moat + 5 })
        {
            Line(RoyalKit.Balustrade, new(11, z), new(56, z), 3);
            Line(RoyalKit.Balustrade, new(64, z), new(115, z), 3);
        }
    }

    private void Avenue()
    {
        // The ground here is the bed of the moat at -1.5. Taking its height away again puts the
        // bridge at -0.05, level with the banks.
        Put(RoyalKit.Bridge, 60, Moat, 90, 0.8f, raise: -Height(60, Moat) - 0.05f);
        Pair(RoyalKit.Bridge, 2.7f, Moat, 90, 0.72f, -Height(60, Moat) - 0.05f);
        Put(RoyalKit.Plinth, 60, 60);
        Put(RoyalKit.Plinth, 60, 78, 0, 0.7f);
        Put(RoyalKit.Palace, 60, 102, 180, 1.55f);
        Pair(RoyalKit.Pagoda, 21, 99, 180, 1.15f);
        // No banner stands between 22.5 and 37, where the moat and its banks are. At 53 and 67
        // they line the avenue half a metre outside its paving, and the two rows are turned
        // opposite ways.
        foreach (var z in new[] { 16f, 22.5f, 37, 49, 53, 66, 73, 77, 81, 88 })
        {
            Put(RoyalKit.Banner, 53, z, 0, 1.15f);
            Put(RoyalKit.Banner, 67, z, 180, 1.15f);
        }
        foreach (var z in new[] { 13f, 19.5f, 43.5f, 71.5f, 87.5f }) Pair(Kit.StoneLantern, 8.2f, z, 0, 1.2f);
        foreach (var (aside, z) in new[] { (11f, 17f), (12f, 45.5f), (17f, 64.5f) }) Pair(Kit.Pine, aside, z, 70, 1.2f);
    }

    private void Quarters()
    {
        Pair(RoyalKit.House, 20, 77, 90, 1.1f);
        Pair(RoyalKit.House, 38, 77, 180, 1.2f);
        Pair(RoyalKit.House, 39, 97, 180, 1.2f);
        Pair(RoyalKit.House, 24, 14, 0);
        Pair(RoyalKit.Pavilion, 38, 16, 30);
        Put(RoyalKit.House, 38, 50, 20, 1.1f);
        Put(RoyalKit.Palace, 19, 56, 90, 0.8f);
        Put(RoyalKit.House, 99, 49, 290);
        // The stalls stand beyond the paving of the cross street, which ends at z = 63.
        Put(Kit.YellowStall, 78, 64.6f, 180);
        Put(Kit.RedStall, 83, 64.6f, 180);
        Put(Kit.BlueStall, 36, 64.6f, 180);
        // The carters' yard.
        Arc(Kit.Fence, new(87, 49), 6.4f, 110, 260, 3);
        Put(Kit.Haystack, 91, 46.4f);
        Put(Kit.Well, 82, 47, 60);
        for (var i = 0; i < 5; i++) Put(i % 2 == 0 ? Kit.Crate : Kit.BrownJar, 85 + i * 0.8f, 45 + i % 2 * 0.6f, i * 25, 1.2f);
    }
}
