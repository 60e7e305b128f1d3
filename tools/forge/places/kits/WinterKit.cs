/*
 * Turns models of Kit into winter ones by repainting their vertices, and adds a rack of pages, the
 * ice and a mine. Snowed and Black both end in Cover, which mixes in snow by how far a face looks
 * up; Black first darkens the green of the conifers. Paint that glows is passed through unchanged,
 * and the mine relies on this to keep some surfaces bare. The ice is drawn by Plates from the same
 * radius and height that its walkable Part uses.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>The kit under snow, the ice of the lake, and the mine.</summary>
public static class WinterKit
{
    public const float IceRadius = 20, IceTop = 0.06f;

    private static readonly Paint Snow = Paint.Of(0xF8FAFF, 0.1f), Timber = Paint.Of(0x5A4030, 0.1f), Rock = Paint.Of(0x5C6274, 0.1f);

    public static readonly Model Fir = Black(Kit.Fir, 0.55f), TallFir = Black(Kit.TallFir, 0.55f), Pine = Black(Kit.Pine, 0.7f),
        OldPine = Black(Kit.OldPine, 0.7f);

    /// <summary>
    /// With a limit of 0.93, even a face that looks straight up gets just (1 - 0.93) * 9 = 0.63 of
    /// snow, so the blossom keeps its red.
    /// </summary>
    public static readonly Model Plum = Snowed(Kit.Leafy("winterplum", 41, 0xD02444), 0.93f),
        OldPlum = Snowed(Kit.Leafy("oldwinterplum", 42, 0xBC1C3C), 0.93f);

    public static readonly Model Shrine = Snowed(Kit.Hall), Pagoda = Snowed(Kit.SealPagoda), Gate = Snowed(Kit.Gate), Hut = Snowed(Kit.Hut),
        Tent = Snowed(Kit.RedTent, 0.68f), StoneLantern = Snowed(Kit.StoneLantern), Pavilion = Snowed(Kit.RedPavilion),
        Boat = Snowed(Kit.Boat), Crate = Snowed(Kit.Crate);

    public static readonly Model[] Boulders = [.. Kit.Boulders.Select(boulder => Snowed(boulder, 0.55f))];

    public static readonly Model Pages = new("pages", from => Camp.Rack(0xF6E8C4, 6, nets: false, from))
    { Parts = [Part.Block(0, 0, 1.35f, 0.1f)], Material = PlaceMaterials.Leaves };

    /// <summary>
    /// The floor is a flat disc at IceTop. It fits the drawing because Plates pulls its outer
    /// corners in to IceRadius.
    /// </summary>
    public static readonly Model Ice = new("ice", Of(Plates))
    { IsFloor = true, Versions = 1, Distances = [], Material = Toon.Plain, Parts = [new(default, new(IceRadius, 0), _ => IceTop)] };

    public static readonly Model Mine = Snowed(new Model("mine", Of(mesh =>
    {
        mesh.Rock(new(0, 2, -4.2f), new(7, 6.5f, 4.2f), Rock, 3, 0.1f, 2.6f, 14);
        // The glow keeps the mouth of the mine free of snow as well as giving it its dim colour.
        mesh.Box(new(0, 1.7f, -0.4f), new(3.2f, 3.4f, 1.6f), Paint.Of(0x0C0E18, 0, 0.3f, 0));
        foreach (var side in BothSides)
        {
            mesh.Rock(new(side * 3.9f, 1, -0.6f), new(2.2f, 3, 2), Rock, 6 + side, 0.14f);
            foreach (var z in new[] { 0.5f, 1.7f }) mesh.Box(new(side * 1.7f, 1.7f, z), new(0.4f, 3.4f, 0.4f), Timber);
            // A glow of 0.01 is too faint to notice, but it makes Cover leave the rails bare; the
            // sleepers below use the same trick.
            mesh.Box(new(side * 0.5f, 0.1f, 2), new(0.08f, 0.1f, 4), Paint.Of(0x8890A0, 0.8f) with { Glow = 0.01f });
            Street.Lantern(mesh, new(side * 2.2f, 3.3f, 1.9f));
        }
        for (var i = 0; i < 6; i++) mesh.Box(new(0, 0.03f, 0.6f + i * 0.6f), new(1.5f, 0.08f, 0.2f), Timber with { Glow = 0.01f });
        mesh.Box(new(0, 3.5f, 1.7f), new(5, 0.45f, 0.5f), Timber);
        Roof.Build(mesh, new(0, 3.8f, 0.9f), 5.6f, 3.2f, 1, 5.6f, Palette.Village, 0.2f);
    }))
    { Parts = [Part.Block(0, -3.6f, 6.4f, 4.4f)], Pad = 5, Lights = [new(-2.2f, 3, 1.9f), new(2.2f, 3, 1.9f)] }, 0.5f);

    /// <summary>Snow lies on whatever looks up steeply enough and does not shine.</summary>
    private static Model Snowed(Model model, float from = 0.42f) =>
        model.Repainted("snowy" + model.Name, vertex => Cover(vertex, vertex.Paint, from));

    /// <summary>
    /// More green than red marks a vertex as foliage, which is dyed dark. Bark keeps its colour,
    /// and both then take snow.
    /// </summary>
    private static Model Black(Model tree, float from) => tree.Repainted("snowy" + tree.Name, vertex =>
        Cover(vertex, vertex.Paint.Rgb.Y > vertex.Paint.Rgb.X ? vertex.Paint.Dyed(0x24403E, 0.36f) : vertex.Paint, from));

    /// <summary>
    /// Snow goes from none to full within 1/9 above the limit: with 0.42, a normal of 0.5 gives
    /// 0.72, and 0.53 or so gives all of it. The snow takes over the ink of the paint it covers, so
    /// outlines do not change.
    /// </summary>
    private static Paint Cover(Vertex vertex, Paint paint, float from) => paint.Glow > 0
        ? paint
        : Paint.Mix(paint, Snow with { Ink = paint.Ink }, Math.Clamp((vertex.Normal.Y - from) * 9, 0, 1));

    /// <summary>Plates of different depth, with white cracks between some of them.</summary>
    private static void Plates(MeshBuilder mesh)
    {
        const int half = 8;
        var random = new Random(4);
        var corners = new Vector3[half * 2 + 1, half * 2 + 1];
        // Length counts both dimensions of the array, 17 * 17 = 289 corners, and remainder and
        // quotient turn i into column and row.
        for (var i = 0; i < corners.Length; i++)
        {
            var (u, v) = (i % (half * 2 + 1), i / (half * 2 + 1));
            var at = new Vector3(u - half + random.Offset(0.38f), 0, v - half + random.Offset(0.38f)) * (IceRadius + 1) / half;
            // Corners beyond the shore are pulled back onto it: (21, 21) is 29.7 away and is
            // scaled by 0.67. A corner at the very centre is harmless, as dividing by zero gives
            // infinity here and Min picks 1.
            corners[u, v] = at * MathF.Min(1, IceRadius / at.Length()) + Up(IceTop);
        }
        for (var i = 0; i < half * half * 4; i++)
        {
            var (u, v) = (i % (half * 2), i / (half * 2));
            Vector3 a = corners[u, v], b = corners[u + 1, v], c = corners[u + 1, v + 1], d = corners[u, v + 1];
            // The cube keeps the deep colour far out: halfway to the shore the pale share is only
            // about 0.125 before the random offset.
            var shore = Math.Clamp(MathF.Pow(a.Length() / IceRadius, 3) + random.Offset(0.12f), 0, 1);
            mesh.Patch(Vector3.UnitY, Paint.Mix(Paint.Of(0x38C0D0, 0.35f, 0.3f), Paint.Of(0xA8E8EE, 0.35f, 0.3f), shore), a, b, c, d);
            // Each plate offers its diagonal and the two edges that start at a, so an edge between
            // two plates is not drawn twice. The filter runs lazily, its draws alternating with
            // those for the widths; collecting the ends first would change the pattern.
            foreach (var end in new[] { b, c, d }.Where(end => end != a && random.NextSingle() < 0.55f))
            {
                mesh.Streak(Vector3.UnitY, a + Up(0.012f), end + Up(0.012f), 0.03f + random.NextSingle() * 0.05f,
                    Paint.Of(0xE4FAFC, 0, 0.4f));
            }
        }
    }
}
