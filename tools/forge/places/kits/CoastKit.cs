using System.Numerics;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>Limestone, red bridges and a lighthouse that nobody tends.</summary>
public static class CoastKit
{
    private const float Span = 20, Rise = 1.5f;

    private static readonly Paint Lime = Paint.Of(0xDCD8C8, 0.1f), Turf = Paint.Of(0x68A458, 0.1f), Red = Paint.Of(0xD83C28, 0.3f);

    private static readonly Palette Bleached = new()
    {
        Wall = Paint.Of(0xF4F0E4, 0.1f), Column = Paint.Of(0xB87868), Tile = Paint.Of(0x5C9C94, 0.2f), Light = Paint.Of(0x34404C, 0, 0, 0),
    };

    /// <summary>Worn thin by the waves at its foot, with a pine that the wind has bent.</summary>
    public static readonly Model[] Stacks = [.. Enumerable.Range(0, 3).Select(seed => new Model($"seastack{seed}", Of(mesh =>
    {
        var tall = 6.5f + seed * 2;
        mesh.Crag(Up(-2), seed + 3, Lime, Turf, (0, 3), (3.2f, 1.9f), (4.4f, 2.7f), (tall * 0.5f + 2.8f, 2.9f), (tall + 0.6f, 2.5f),
            (tall + 1.8f, 2.2f),
            (tall + 2.4f, 0));
        mesh.Stamp(Plants.Pine(4 + seed, mesh.From + 1), Matrix4x4.CreateRotationZ(0.4f) * Matrix4x4.CreateTranslation(0, tall - 0.3f, 0));
        mesh.Stamp(Plants.Bush(seed, from: mesh.From + 1), new Vector3(1.2f, tall - 0.3f, 0.6f), 0, 1.5f);
    })) { Material = Engine.PlaceMaterials.Leaves, Distances = [60], Parts = [Part.Round(0, 0, 2.4f)] })];

    /// <summary>Leads along X.</summary>
    public static readonly Model Bridge = new("redbridge", Of(mesh =>
    {
        const int planks = 40;
        Vector3 At(float i, float up, float z) => new((i / planks - 0.5f) * Span, Deck((i / planks - 0.5f) * Span) + up, z);
        for (var i = 0; i < planks; i++)
        {
            mesh.Box(At(i + 0.5f, -0.1f, 0), new(Span / planks, 0.2f, 4), Paint.Of(0xB08860, 0.1f).Shade(1 - i % 2 * 0.08f));
        }
        foreach (var (side, i) in BothSides.SelectMany(side => Enumerable.Range(0, 11).Select(post => (side * 2f, post * 4))))
        {
            mesh.Tube(At(i, i % 8 == 4 ? -4 : -0.3f, side), At(i, 1.05f, side), 0.11f, Red);
            mesh.Ball(At(i, 1.14f, side), 0.13f, Palette.Temple.Gold, mesh.Far ? 4 : 8);
            if (i == planks) continue;
            foreach (var (up, thick) in new[] { (-0.15f, 0.18f), (0.42f, 0.05f), (0.82f, 0.07f) })
            {
                mesh.Tube(At(i, up, side), At(i + 4, up, side), thick, Red, 6);
            }
        }
    }))
    {
        Parts = [new(default, new(Span / 2, 2), at => Deck(at.X)), Part.Block(0, 2.1f, Span / 2, 0.05f),
        Part.Block(0, -2.1f, Span / 2, 0.05f)]
    };

    /// <summary>A pagoda whose top has fallen; the fire still burns between the stumps.</summary>
    public static readonly Model Lighthouse = new("lighthouse", Of(mesh =>
    {
        const float top = 10.6f;
        mesh.Stamp(Scenery.Pagoda(Bleached, 5, 4.4f, mesh.From).Below(top), default(Vector3));
        mesh.Box(Up(top - 0.6f), new(3, 0.5f, 3), Bleached.Stone);
        for (var i = 0; i < 8; i++)
        {
            mesh.Rock(Bearing(i * MathF.Tau / 8) * 1.4f + Up(top), new(0.5f, 0.5f + i * 3 % 5 * 0.35f, 0.5f), Bleached.Wall, i, 0.15f, 5);
            mesh.Rock(Bearing(1.2f + i * 0.55f) * 4.6f, new(0.7f, 0.45f, 0.55f), i % 3 == 0 ? Bleached.Tile : Bleached.Wall, i + 9, 0.15f,
                5);
        }
        mesh.Flames(Up(top), 2.4f);
    }))
    { Corners = Kit.Walls, Pad = 4, Parts = [Part.Block(0, 0, 3.5f, 3.5f)], Lights = [new(0, 11.6f, 0)] };

    /// <summary>Red, blue and yellow: one for each isle.</summary>
    public static readonly (Model Banner, Model Tent)[] Sides = [.. new[] { 0xD83C30, 0x3078D0, 0xF0C030 }.Select(colour => (
        new Model($"banner{colour:x}", from => Yard.Banner(colour, from)) { Parts = Kit.RedBanner.Parts },
        new Model($"tent{colour:x}", from => Camp.Tent(colour, from)) { Parts = Kit.Tent.Parts, Corners = Kit.Corners }))];

    private static float Deck(float x) => 0.1f + Rise * MathF.Cos(Math.Clamp(x / Span, -0.5f, 0.5f) * MathF.PI);

    /// <summary>What is left when all above a height is broken off.</summary>
    private static MeshBuilder Below(this MeshBuilder whole, float height)
    {
        var rest = new MeshBuilder();
        for (var i = 0; i < whole.Corners.Length; i += 3)
        {
            Vertex[] corners = [whole.Vertices[whole.Corners[i]], whole.Vertices[whole.Corners[i + 1]],
                whole.Vertices[whole.Corners[i + 2]]];
            if (corners.Any(corner => corner.Position.Y > height)) continue;
            var kept = corners.Select(corner => rest.Add(corner.Position, corner.Normal, corner.Paint)).ToArray();
            rest.Triangle(kept[0], kept[1], kept[2]);
        }
        return rest;
    }
}
