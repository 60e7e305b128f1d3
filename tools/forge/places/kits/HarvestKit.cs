using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>Rice, maples and the mill of the terraces.</summary>
public static class HarvestKit
{
    private static readonly Paint Wood = Paint.Of(0x7A5638, 0.1f), Brick = Paint.Of(0x8A5A48, 0.1f),
        Water = Paint.Of(0xCFEAF0, 0.5f, 0.3f, 0);

    public static readonly Model Scarlet = Kit.Leafy("scarlet", 31, 0xE0402A), Crimson = Kit.Leafy("crimson", 32, 0xC8322C),
        Pear = Kit.Leafy("pear", 33, 0xFBFAF0), Apple = Kit.Leafy("apple", 34, 0xF6F2EA);

    public static readonly Model RustBush = Kit.Tree("rustbush", from => Plants.Bush(9, 0xC8642E, from), 0.35f);

    /// <summary>One for each nation, with a tablet in its colour.</summary>
    public static readonly Model[] Stones = [.. RoyalKit.Nations.Select((colour, i) => new Model($"nationstone{i}", Of(mesh =>
    {
        var stone = Paint.Of(0xA8A498, 0.1f, 0, 0.7f);
        mesh.Rock(Up(2.2f), new(0.95f, 2.5f, 0.55f), stone, i + 4, 0.07f, 4, 10);
        mesh.Rock(Up(0.1f), new(1.3f, 0.35f, 0.9f), stone.Shade(0.9f), i, 0.1f, 4);
        mesh.Box(new(0, 2.5f, 0.56f), new(0.72f, 2.1f, 0.12f), Paint.Of(0xD9A850, 0.6f));
        mesh.Box(new(0, 2.5f, 0.6f), new(0.58f, 1.96f, 0.1f), Paint.Of(colour, 0.2f, 0.25f));
        for (var k = 0; k < 6; k++)
        {
            mesh.Box(new(0, 1.85f + k * 0.26f, 0.66f), new(k % 2 == 0 ? 0.34f : 0.2f, 0.07f, 0.02f), Paint.Of(0xF6E2A8));
        }
    })) { Parts = [Part.Block(0, 0, 1.1f, 0.7f)] })];

    public static readonly Model Chimney = new("chimney", Of(mesh =>
    {
        mesh.Lathe(default, 8, true, (1.9f, 0, Brick), (1.7f, 1.6f, Brick.Shade(0.9f)), (0.85f, 2.9f, Brick), (0.55f, 9, Brick.Shade(0.6f)),
            (0.75f, 9.1f, Brick.Shade(0.5f)), (0.75f, 9.5f, Brick.Shade(0.2f)), (0, 9.3f, Brick));
        for (var y = 4f; y < 9; y += 1.6f) mesh.Hoop(Up(y), Vector3.UnitY, 0.95f - y * 0.045f, 0.06f, Paint.Of(0x3A3638), 8);
        mesh.Box(new(0, 0.65f, 1.62f), new(0.9f, 0.9f, 0.3f), Paint.Of(0xFF8A30, 0, 1, 0));
    }))
    { Parts = [Part.Round(0, 0, 1.9f)], Lights = [new(0, 0.7f, 1.9f)], Pad = 2, Sound = "fire" };

    /// <summary>A trough on stilts that leads to the front, where its water falls.</summary>
    public static readonly Model Flume = new("flume", Of(mesh =>
    {
        const float high = 5.3f, length = 14;
        mesh.Box(new(0, high, -length / 2), new(0.8f, 0.3f, length), Wood);
        mesh.Box(new(0, high + 0.14f, -length / 2), new(0.6f, 0.06f, length + 0.05f), Water);
        for (var z = 3.4f; z < length; z += 3.2f)
        {
            foreach (var side in BothSides) mesh.Tube(new(side * 0.8f, -2, -z), new(side * 0.3f, high, -z), 0.09f, Wood.Shade(0.85f), 6);
        }
        mesh.Sway = _ => 0.04f;
        mesh.Strand(0.28f, 0.1f, Vector3.UnitZ, Water, Up(high + 0.12f), new(0, high - 0.1f, 0.5f), new(0, high - 1.1f, 0.9f));
    }));

    /// <summary>A mill wheel around X.</summary>
    public static MeshBuilder Wheel()
    {
        const int spokes = 12;
        const float radius = 2.6f;
        var mesh = new MeshBuilder();
        mesh.Tube(new(-1.2f, 0, 0), new(1.6f, 0, 0), 0.2f, Wood.Shade(0.7f));
        for (var i = 0; i < spokes; i++)
        {
            mesh.Place = Matrix4x4.CreateRotationX(i * MathF.Tau / spokes);
            foreach (var side in BothSides)
            {
                mesh.Box(new(side * 0.42f, radius / 2, 0), new(0.08f, radius, 0.12f), Wood);
                mesh.Box(new(side * 0.46f, radius - 0.25f, 0), new(0.08f, 0.3f, 1.32f), Wood.Shade(1.25f));
                mesh.Box(new(side * 0.46f, radius * 0.48f, 0), new(0.07f, 0.12f, 0.7f), Wood.Shade(1.1f));
            }
            mesh.Box(Up(radius - 0.1f), new(0.95f, 0.65f, 0.07f), Wood.Shade(0.8f));
        }
        return mesh;
    }

    /// <summary>A tuft whose ears bow under their weight.</summary>
    public static MeshBuilder Rice()
    {
        var mesh = Plants.Grass(3, 0xD8A838, 0.42f, 4, 0.25f);
        for (var i = 0; i < 3; i++)
        {
            var way = Bearing(i * 2.2f);
            Vector3 neck = way * 0.08f + Up(0.44f + i * 0.03f), side = new Vector3(way.Z, 0, -way.X) * 0.018f, middle = neck + way * 0.1f;
            mesh.Patch(Vector3.UnitY, Paint.Of(0xFAD868, 0), way * 0.03f + Up(0.15f), middle - side, neck + way * 0.2f - Up(0.1f),
                middle + side);
        }
        return mesh;
    }

    /// <summary>Hills cut into steps, all around the valley.</summary>
    public static MeshBuilder SteppedHills(MeshBuilder mesh, int field, int bank)
    {
        const int sides = 16;
        var random = new Random(2);
        for (var hill = 0; hill < 15; hill++)
        {
            var foot = Bearing(hill * MathF.Tau / 15) * (108 + random.Offset(10));
            var (steps, wide, phase) = (11 + random.Next(6), 34 + random.Offset(5), random.Offset(3));
            var rows = new List<Row>();
            for (var step = 0; step <= steps; step++)
            {
                var radius = wide * (1 - MathF.Pow(step / (float)steps, 1.15f));
                Vector3[] Contour(float y, float inset) => [.. Enumerable.Range(0, sides).Select(i => i * MathF.Tau / sides).Select(angle =>
                    foot + Up(y) + Bearing(angle) * MathF.Max(0,
                        radius - inset) * (1 + 0.14f * MathF.Sin(angle * 3 + phase + step * 0.2f)))];
                Paint wall = Paint.Of(bank, 0, 0, 0), crop = Paint.Of(field, 0, 0, 0).Shade(0.92f + step * 7 % 3 * 0.06f);
                Vector3[] low = Contour(step * 1.5f, 0), edge = Contour(step * 1.5f + 0.7f, 0.1f);
                rows.AddRange([new(low, crop), new(low, wall), new(edge, wall), new(edge, crop)]);
            }
            mesh.Sheet(rows);
        }
        return mesh;
    }
}
