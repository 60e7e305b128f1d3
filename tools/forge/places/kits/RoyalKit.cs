/*
 * Holds the royal buildings, made by Kit in one shared palette, and the marble pieces from which
 * terraces, stairs and walls are put together. Flight and Railing are the shared builders: Stairs
 * uses the first, Balustrade and Edge the second, and HeightsKit calls Flight for its dais. Pieces
 * that stand in rows have fixed lengths, three metres for Balustrade, six for Edge and ten for
 * Rampart, which whoever lines them up must use as the spacing. Storey ties the heights of Edge
 * and Stairs to the terraces of the map.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>White marble, vermilion walls and yellow roofs.</summary>
public static class RoyalKit
{
    /// <summary>From one terrace to the next.</summary>
    public const float Storey = 1.6f;

    /// <summary>Dawn, Frost and Ember.</summary>
    public static readonly int[] Nations = [0x2F6FC4, 0x2F9A58, 0xD03C2C];

    /// <summary>
    /// Static fields are set in the order they are written. Royal reads Marble, and the buildings
    /// below read Royal, so this order must stay.
    /// </summary>
    public static readonly Paint Marble = Paint.Of(0xF0EEE6, 0.15f);

    private static readonly Palette Royal = new()
    {
        Tile = Paint.Of(0xF0B42C, 0.4f), Ridge = Paint.Of(0xCC8A1C, 0.4f), Wall = Paint.Of(0xC4402C, 0.1f),
        Column = Paint.Of(0xB02C22, 0.3f),
        Beam = Paint.Of(0x1F7C8C, 0.2f), Stone = Marble.Shade(0.92f), Light = Paint.Of(0xF6D48A, 0, 0.15f, 0),
    };

    public static readonly Model Palace = Kit.HallIn("palace", Royal), Gate = Kit.GateIn("royalgate", Royal),
        Pagoda = Kit.Tower("royalpagoda", 5, 5.4f, Royal), House = Kit.Building("royalhouse", Royal, 8, 4.6f),
        Pavilion = Kit.Pavilion("royalpavilion", Royal);

    /// <summary>
    /// The liveries follow the order of Nations, so an index into one fits the other. They share
    /// the banner's name and differ from it in the colour of the cloth.
    /// </summary>
    public static readonly Model Banner = new("royalbanner", from => Yard.Banner(0x8A4CC0, from))
    {
        Parts = [Part.Round(0, 0, 0.2f)],
        Liveries = [.. Nations.Select(colour => new Model("royalbanner", from => Yard.Banner(colour, from)))],
    };

    /// <summary>
    /// The dye is the same colour as Marble, so the bridge matches the balustrades beside it.
    /// </summary>
    public static readonly Model Bridge = Kit.LongBridge.Repainted("marblebridge", vertex => vertex.Paint.Dyed(0xF0EEE6, 0.72f));

    /// <summary>Three metres of it.</summary>
    public static readonly Model Balustrade = new("balustrade", Of(mesh => Railing(mesh, default, 3)))
    { Parts = [Part.Block(0, 0, 1.5f, 0.15f)], Distances = [18] };

    /// <summary>Six metres of the edge of a terrace; it is put at its foot, and looks away from it.</summary>
    public static readonly Model Edge = new("terraceedge", Of(mesh =>
    {
        // The block reaches 2.2 back from the face, enough to hide ground that rises over two
        // metres behind it. Its top stands 0.02 above Storey, clear of the upper terrace.
        mesh.Box(new(0, Storey / 2, -1.1f), new(6, Storey + 0.04f, 2.2f), Marble.Shade(0.9f));
        foreach (var y in new[] { 0.15f, Storey - 0.1f }) mesh.Box(new(0, y, 0.04f), new(6, 0.3f, 0.2f), Marble);
        foreach (var side in BothSides)
        {
            mesh.Box(new(side * 1.5f, Storey / 2, 0), new(2.4f, 0.6f, 0.08f), Marble.Shade(0.8f));
            Railing(mesh, new(side * 1.5f, Storey, -0.2f), 3);
        }
    }))
    { Parts = [Part.Block(0, -0.9f, 3, 1)], Distances = [18] };

    /// <summary>Twelve metres wide, with a red runner; put like an edge.</summary>
    public static readonly Model Stairs = new("royalstairs",
        Of(mesh => Flight(mesh, new(0, 0, 2), 12, 4, Storey, Paint.Of(0xC03828, 0.1f))))
    { Versions = 1, Distances = [], Parts = [new(default, new(6, 2.1f), at => Storey * Math.Clamp(0.55f - at.Y / 4, 0, 1))] };

    /// <summary>
    /// The base is centred on the ground, so half of its two metres are buried and uneven ground
    /// leaves no gap. The wall runs from 1 to 7, where the roof begins.
    /// </summary>
    public static readonly Model Rampart = new("rampart", Of(mesh =>
    {
        mesh.Box(Up(0), new(10, 2, 2.3f), Royal.Stone);
        mesh.Box(Up(4), new(10, 6, 2), Royal.Wall);
        Roof.Build(mesh, Up(7), 10, 3.2f, 1, 10, Royal, 0, 1, 0.5f);
    }))
    { Parts = [Part.Block(0, 0, 5, 1.2f)] };

    /// <summary>Low enough to step on, for a statue or a flag.</summary>
    public static readonly Model Plinth = new("plinth", Of(mesh =>
    {
        // Three octagons with radii 3.2, 2.4 and 1.6 have their tops at 0.2, 0.4 and 0.6. The
        // Parts repeat these tops with radii 0.15 smaller.
        for (var i = 0; i < 3; i++) mesh.Lathe(default, 8, true, (3.2f - i * 0.8f, 0, Marble.Shade(0.9f)),
            (3.2f - i * 0.8f, 0.2f + i * 0.2f, Marble),
            (0, 0.2f + i * 0.2f, Marble));
        mesh.Inlay(Up(0.61f), 1.35f, 1.15f, Royal.Gold, 8);
    }))
    {
        Versions = 1, Distances = [],
        Parts = [.. Enumerable.Range(0, 3).Select(i => new Part(default, new(3.05f - i * 0.8f, 0), _ => 0.2f + i * 0.2f))],
    };

    /// <summary>It hangs on its line far above where it is put.</summary>
    public static readonly Model[] Kites = [.. new[] { 0xE8483C, 0xF8D048, 0x48C8C0 }.Select(colour =>
        new Model($"kite{colour:x}", Of(mesh =>
    {
        var at = new Vector3(4, 11, 0);
        // Sway grows with height: nothing at the foot of the line, 0.44 at the kite, so the line
        // stays tied to its place.
        mesh.Sway = p => p.Y * 0.04f;
        mesh.Tube(default, at, 0.012f, Paint.Of(0xFFFFFF, 0, 0, 0), 3);
        Paint cloth = Paint.Of(colour, 0, 0.6f), pale = Paint.Of(0xFFF6E0, 0, 0.6f);
        foreach (var side in BothSides)
        {
            mesh.Patch(Vector3.UnitZ, cloth, at + Up(0.7f), at + new Vector3(side * 1.3f, 0.5f, 0), at + new Vector3(side * 0.5f, -0.2f, 0),
                at);
            mesh.Patch(Vector3.UnitZ, pale, at, at + new Vector3(side * 0.5f, -0.2f, 0), at + new Vector3(side * 0.6f, -1, 0),
                at - Up(0.4f));
            // Both tails drift the same way, since only the start depends on the side. Each streak
            // begins where the last one ended, so six streaks need the seven points 0 to 6.
            Vector3 Tail(int i) => at + new Vector3(side * 0.5f + i * 0.3f + MathF.Sin(i * 1.4f) * 0.25f, -0.9f - i * 0.45f, 0);
            for (var i = 0; i < 6; i++) mesh.Streak(Vector3.UnitZ, Tail(i), Tail(i + 1), 0.1f, cloth);
        }
    })) { Material = PlaceMaterials.Leaves, Versions = 1, Distances = [], IsFloor = true })];

    /// <summary>Steps that climb away from the front, from the middle of their foot.</summary>
    public static void Flight(MeshBuilder mesh, Vector3 foot, float width, float run, float rise, Paint runner, Paint? stone = null)
    {
        // The riser is adjusted to fit a whole number of steps: a rise of 1.6 gives 10 and 1.28
        // gives 8. A rise under 0.08 rounds to none, and nothing is drawn.
        var steps = (int)MathF.Round(rise / 0.16f);
        for (var i = 0; i < steps; i++)
        {
            var (top, deep) = (rise * (i + 1) / steps, run / steps);
            // Each step is a full block from the foot up to its own top, not a slab, so there are
            // no holes underneath. With a rise of 1.6 and a run of 4, the first is 0.16 high and
            // 0.4 deep, and later ones move towards -z.
            var middle = foot + new Vector3(0, top / 2, -deep * (i + 0.5f));
            mesh.Box(middle, new(width, top + 0.02f, deep), (stone ?? Marble).Shade(i % 2 == 0 ? 0.97f : 0.9f));
            // The runner is shifted a centimetre up and forward, so it shows on both tread and
            // riser instead of sharing their faces.
            mesh.Box(middle + new Vector3(0, 0.01f, 0.01f), new(width / 4, top + 0.02f, deep), runner.Shade(i % 2 == 0 ? 1 : 0.9f));
        }
    }

    private static void Railing(MeshBuilder mesh, Vector3 middle, float length)
    {
        mesh.Box(middle + Up(0.8f), new(length, 0.12f, 0.14f), Marble);
        mesh.Box(middle + Up(0.27f), new(length, 0.46f, 0.1f), Marble.Shade(0.93f));
        // Posts at a quarter of the length from each end keep an even spacing along a row: 1.5
        // apart within a piece of three metres and across the joint to the next.
        foreach (var x in new[] { -length / 4, length / 4 })
        {
            var post = middle + new Vector3(x, 0, 0);
            mesh.Box(post + Up(0.5f), new(0.2f, 1, 0.2f), Marble);
            // The far version keeps rails, panel and posts and drops the small carving that
            // follows.
            if (mesh.Far) continue;
            mesh.Lathe(post, 6, false, (0.05f, 1, Marble), (0.13f, 1.12f, Marble), (0, 1.32f, Marble));
            // Offset from the posts, these fall at the middle and at the right end. The lower one,
            // a third of the length wide, reaches over the joint into the next piece of a row.
            mesh.Box(post + new Vector3(length / 4, 0.62f, 0), new(0.24f, 0.26f, 0.08f), Marble.Shade(0.96f), 0.5f);
            mesh.Box(post + new Vector3(length / 4, 0.28f, 0), new(length / 3, 0.22f, 0.13f), Marble.Shade(0.84f) with { Ink = 0 });
        }
    }
}
