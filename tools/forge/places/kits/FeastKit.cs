using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>A garden dressed for a night of celebration.</summary>
public static class FeastKit
{
    public const float RopeLength = 10;

    private const float DaisHeight = 0.4f;

    private static readonly Paint Red = Paint.Of(0xD02830, 0.1f, 0.25f), Gold = Paint.Of(0xF0C060, 0.5f, 0.3f);

    private static readonly Palette Festive = new()
    {
        Wall = Paint.Of(0xE8C8B0, 0.1f), Column = Paint.Of(0xD03028, 0.3f, 0.2f),
        Light = Paint.Of(0xFFC070, 0, 1, 0)
    };

    public static readonly Model Hall = Kit.HallIn("weddinghall", Festive), Gate = Kit.GateIn("gardengate", Festive),
        Pavilion = Kit.Pavilion("bathpavilion", Festive), Pagoda = Kit.Tower("gardenpagoda", 4, 4.6f, Festive);

    public static readonly Model Cherry = Lit(Kit.Cherry), Plum = Lit(Kit.Plum), Hedge = Lit(Kit.Azalea);

    /// <summary>Two posts along X, and lanterns between them.</summary>
    public static readonly Model Rope = new("lanternrope", Of(mesh =>
    {
        var end = new Vector3(RopeLength / 2, 4.8f, 0);
        foreach (var side in BothSides) mesh.Tube(new(side * end.X, -1, 0), end with { X = side * end.X }, 0.08f, 0.06f, Festive.Column);
        Street.LanternRope(mesh, end with { X = -end.X }, end, 7);
    }))
    {
        Parts = [Part.Round(-RopeLength / 2, 0, 0.1f), Part.Round(RopeLength / 2, 0, 0.1f)], Distances = [12],
        Lights = [new(-2.5f, 3.95f, 0), new(0, 3.75f, 0), new(2.5f, 3.95f, 0)],
    };

    /// <summary>Twenty-two metres that lead to the front, and the dais at their end.</summary>
    public static readonly Model Carpet = new("carpet", Of(mesh =>
    {
        const float length = 22;
        mesh.Box(new(0, 0.03f, length / 2), new(3.6f, 0.06f, length), Gold);
        mesh.Box(new(0, 0.04f, length / 2), new(3.3f, 0.06f, length), Red);
        for (var z = 2f; z < length; z += 3) mesh.Inlay(new(0, 0.08f, z), 0.6f, 0.48f, Gold, 8);
        foreach (var (radius, top) in new[] { (4.2f, DaisHeight / 2), (3.5f, DaisHeight) })
        {
            mesh.Lathe(new(0, 0, 25), 24, true, (radius, 0, Gold.Shade(0.8f)), (radius, top, Gold), (radius - 0.15f, top, Red),
                (0, top, Red));
        }
        foreach (var side in BothSides) mesh.Hoop(new(side * 0.8f, 2.4f, 28), Vector3.UnitZ, 1.7f, 0.1f, Gold with { Glow = 0.9f }, 28);
    }))
    {
        Versions = 1, Distances = [], IsFloor = true,
        Parts = [new(new(0, 11), new(1.8f, 11), _ => 0.07f), new(new(0, 25), new(4.2f, 0), _ => DaisHeight / 2),
            new(new(0, 25), new(3.5f, 0), _ => DaisHeight)],
    };

    public static readonly Model SkyLantern = new("skylantern", Of(mesh =>
    {
        Paint flame = Paint.Of(0xFFE8A0, 0, 1, 0), paper = Paint.Of(0xF07830, 0, 1, 0);
        mesh.Sway = _ => 0.4f;
        mesh.Lathe(default, 6, false, (0, 0, flame), (0.16f, 0, flame), (0.27f, 0.5f, paper), (0, 0.66f, paper));
    }))
    { Versions = 1, Distances = [], IsFloor = true };

    /// <summary>Blossom with lamps below it: the underside shines most.</summary>
    private static Model Lit(Model tree) => tree.Repainted("lit" + tree.Name, vertex => vertex.Paint.Rgb.X < 0.6f
        ? vertex.Paint
        : vertex.Paint.Dyed(0xF890B8, 0.86f) with { Glow = 0.5f - 0.3f * vertex.Normal.Y });
}
