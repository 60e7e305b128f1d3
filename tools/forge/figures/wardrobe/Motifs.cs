using System.Numerics;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>What is sewn onto robes.</summary>
public static class Motifs
{
    public static void Stars(MeshBuilder mesh, Vector3 at, Vector3 face, int number) =>
        mesh.Star(at, face, 0.02f + number * 7 % 4 * 0.008f, Light(0xE8F0FF));

    public static void Lanterns(MeshBuilder mesh, Vector3 at, Vector3 face, int number) => mesh.Put(at, face, 0.034f, () =>
    {
        mesh.Dot(Vector3.Zero, Vector3.UnitY, 1, Light(0xFFCB5A));
        // On upright cloth, z points up.
        foreach (var end in Ornaments.Sides) mesh.Box(new(0, 0, end), new(0.9f, 0.2f, 0.3f), Gold with { Ink = 0 });
        mesh.Box(new(0, 0, -1.7f), new(0.22f, 0.2f, 1.1f), Red with { Ink = 0 });
    });

    public static Figure.Motif Flowers(Paint petal) => (mesh, at, face, number) =>
    {
        var size = 0.03f + number % 2 * 0.012f;
        mesh.Star(at, face, size, petal, 5, 0.66f);
        mesh.Star(at + face * 0.007f, face, size * 0.3f, Gold, 2, 1);
    };

    public static Figure.Motif Coins(Paint metal) => (mesh, at, face, _) => mesh.Coin(at, face, 0.032f, metal);

    public static void Patches(MeshBuilder mesh, Vector3 at, Vector3 face, int number)
    {
        if (number % 3 != 1) mesh.Star(at, face, 0.055f, Paint.Of(number % 2 == 0 ? 0xA8935E : 0x6E5A44), 2, 0.9f);
    }
}
