using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>What a guild builds for itself, deep in the bamboo.</summary>
public static class GroveKit
{
    public const float FallHeight = 11;

    private static readonly Paint Log = Paint.Of(0x74543C, 0.1f), Steel = Paint.Of(0xC8D0D8, 1);

    private static readonly Palette Timber = Palette.Village with
    {
        Tile = Paint.Of(0x3C4654, 0.25f),
        Wall = Paint.Of(0x5E4636, 0.1f),
        Column = Paint.Of(0x44302A),
        Stone = Paint.Of(0x8C9088, 0.1f),
        Light = Paint.Of(0xFFBE5C, 0, 1, 0),
    };

    public static readonly Model Hall = Kit.HallIn("guildhall", Timber), Gate = Kit.GateIn("guildgate", Timber),
        House = Kit.Building("guildhouse", Timber, 8, 4.6f), Pavilion = Kit.Pavilion("guildpavilion", Timber);

    public static readonly Model Bamboo = new("tallbamboo", from =>
        Plants.Bamboo(3, from).Repaint(vertex => vertex.Paint.Dyed(0x48A070, 0.55f)))
    { Material = PlaceMaterials.Leaves, Versions = 3, Distances = [6, 22, 80], Parts = Kit.Bamboo.Parts };

    public static readonly Model Seat = new("logseat", Of(mesh =>
    {
        mesh.Tube(new(-1.1f, 0.24f, 0), new(1.1f, 0.24f, 0), 0.27f, 0.24f, Log, 10);
        mesh.Tube(new(-1.11f, 0.24f, 0), new(1.11f, 0.24f, 0), 0.21f, 0.19f, Paint.Of(0xC8A470, 0.1f, 0, 0), 10);
        mesh.Tube(new(0.4f, 0.3f, 0.1f), new(0.5f, 0.45f, 0.4f), 0.07f, Log, 5);
    }))
    { Parts = [Part.Block(0, 0, 1, 0.15f)] };

    /// <summary>
    /// The ring of stones around the great fire. One can walk in, so that whoever tends the fire can be put at its middle.
    /// </summary>
    public static readonly Model Hearth = new("hearth", Of(mesh =>
    {
        for (var i = 0; i < 14; i++)
        {
            mesh.Rock(Bearing(i * MathF.Tau / 14) * 1.8f + Up(0.1f), new(0.36f, 0.22f, 0.34f), Timber.Stone, i, sides: 6);
        }
        for (var i = 0; i < 7; i++) mesh.Tube(Bearing(i * 0.9f) * 1.3f, Bearing(i * 0.9f) * 0.3f + Up(1.3f), 0.15f, 0.1f, Log.Shade(0.5f));
        mesh.Flames(Up(0.2f), 3);
    }))
    { Lights = [new(0, 1, -0.9f), new(0.8f, 1.4f, 0.5f), new(-0.8f, 1.8f, 0.5f)], Sound = "fire", IsFloor = true };

    public static readonly Model Rack = new("weaponrack", Of(mesh =>
    {
        foreach (var side in BothSides) mesh.Box(new(side * 1.1f, 0.8f, 0), new(0.12f, 1.6f, 0.4f), Log, 0.5f);
        foreach (var y in new[] { 0.3f, 1.3f }) mesh.Box(Up(y), new(2.3f, 0.1f, 0.1f), Log);
        for (var i = 0; i < 5; i++)
        {
            var top = new Vector3(i * 0.42f - 0.84f, 1.9f + i % 2 * 0.25f, 0.07f);
            mesh.Tube(top with { Y = 0, Z = 0.2f }, top, 0.025f, Paint.Of(0x8A3028), 5);
            mesh.Ball(top, 0.07f, Paint.Of(0xD84030), 6);
            mesh.Blade(top, top + Up(0.55f), 0.05f + i % 2 * 0.04f, 0.015f, Vector3.UnitZ, Steel, i % 2 * 0.03f);
        }
    }))
    { Parts = [Part.Block(0, 0, 1.2f, 0.2f)] };

    /// <summary>A cliff with a thread of water that falls before it.</summary>
    public static readonly Model Waterfall = new("waterfall", Of(mesh =>
    {
        Paint rock = Paint.Of(0x68747C, 0.1f), moss = Paint.Of(0x3C7C58, 0.1f);
        foreach (var (x, z, tall) in new[] { (0f, -3.4f, FallHeight), (-3.6f, -2.2f, 13f), (3.6f, -2.4f, 12f), (-6.5f, -1f, 7f),
            (6.4f, -0.8f, 6f) })
        {
            mesh.Crag(new(x, -1, z), (int)(x * 3) + 30, rock, moss, (0, 3), (tall * 0.35f, 2.7f), (tall * 0.7f, 2.5f), (tall + 0.6f, 2.2f),
                (tall + 1, 0));
        }
        mesh.Sway = _ => 0.07f;
        for (var i = -2; i <= 2; i++)
        {
            var water = Paint.Of(i % 2 == 0 ? 0xE4F4FC : 0xA4D4EC, 0, 0.7f, 0);
            mesh.Loft([.. Enumerable.Range(0, 9).Select(k => k / 8f).Select(t => new Ring(
                new(i * (0.14f + 0.12f * t), FallHeight * (1 - t * t) - 0.3f, t * 2.6f - 1.4f), 0.13f + 0.1f * t, water))], 4,
                    Vector3.UnitX);
            mesh.Ball(new(i * 0.45f, 0.2f, 1.2f + i % 2 * 0.3f), new Vector3(0.5f, 0.35f, 0.5f), water, 7);
        }
    }))
    { Parts = [Part.Block(0, -2.2f, 8.5f, 3)], Sound = "stream", Versions = 1, Distances = [] };
}
