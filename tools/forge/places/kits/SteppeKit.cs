/*
 * Makes the landmarks of the steppe: giant swords, rock needles, reddened boulders and torn
 * banners. Sword and Rag are factories that turn a lean or a colour into a finished model, and the
 * static fields call them once for each variant. The needles take their shape and height from a
 * seed, while Rocks repaints the boulders of Kit and leaves their form alone.
 */
using System.Numerics;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>What giants and armies have left on the red steppe.</summary>
public static class SteppeKit
{
    public const int Rust = 0xB05C40, Crust = 0xD08C5C;

    /// <summary>Twelve metres of stone, upright and leaning.</summary>
    public static readonly Model[] Swords = [Sword(0.08f), Sword(-0.3f)];

    /// <summary>
    /// The seed chooses the shape and also lifts the upper heights, so the needles end at 9, 10 and
    /// 11 above the ground after the sink of 1. Heights in a profile must keep rising: 6.5 stays
    /// below 7 + seed.
    /// </summary>
    public static readonly Model[] Needles = [.. Enumerable.Range(0, 3).Select(seed => new Model($"needle{seed}", Of(mesh =>
    {
        Paint rock = Paint.Of(Rust, 0.1f), top = Paint.Of(Crust, 0.1f);
        mesh.Crag(Up(-1), seed, rock, top, (0, 2.2f), (2, 1.5f), (3.6f, 1.35f), (4.2f, 1), (6.5f, 0.9f), (7 + seed, 0.62f),
            (9 + seed, 0.45f),
            (10 + seed, 0));
        mesh.Crag(new(1.6f, -1, 0.6f), seed + 7, rock, top, (0, 1.2f), (2.2f, 0.8f), (3.8f, 0.5f), (4.6f, 0));
    })) { Versions = 1, Distances = [], Parts = [Part.Round(-0.4f, 0, 2.1f)] })];

    public static readonly Model[] Rocks =
        [.. Kit.Boulders.Select(boulder => boulder.Repainted("red" + boulder.Name, vertex => vertex.Paint.Dyed(0x9C5C48, 0.62f)))];

    public static readonly Model RedRag = Rag("redrag", 0xC0302C), BlueRag = Rag("bluerag", 0x3468A8);

    /// <summary>
    /// Only the sign of the lean goes into the name: 0.08 gives stonesword0 and -0.3 gives
    /// stonesword1. Two swords leaning to the same side would get the same name.
    /// </summary>
    private static Model Sword(float lean) => new($"stonesword{(lean < 0 ? 1 : 0)}", Of(mesh =>
    {
        Paint stone = Paint.Of(0xA8A4AC, 0.25f), dark = Paint.Of(0x747080, 0.2f);
        for (var i = 0; i < 5; i++) mesh.Rock(Bearing(i * 1.3f) * 0.9f, new(0.8f, 0.5f, 0.7f), Paint.Of(Rust, 0.1f), i, sides: 6);
        // The rubble is laid before the tilt and stays level; all that follows leans about the
        // foot. The blade points down to -3.5, so its tip stays buried.
        mesh.Place = Matrix4x4.CreateRotationZ(lean);
        mesh.Blade(Up(8), Up(-3.5f), 0.8f, 0.26f, Vector3.UnitZ, stone);
        for (var i = 0; i < 6; i++)
        {
            // At 0.54 deep, each glowing mark goes through the blade and shows on both faces.
            mesh.Box(Up(7 - i * 0.7f), new(i % 2 == 0 ? 0.34f : 0.14f, 0.3f, 0.54f), Paint.Of(0xFF8A48, 0, 0.9f, 0));
        }
        mesh.Box(Up(8.2f), new(2.6f, 0.6f, 0.75f), dark, 1.25f);
        foreach (var side in BothSides) mesh.Rock(new(side * 1.6f, 8.5f, 0), new(0.4f, 0.55f, 0.45f), dark, side + 2);
        mesh.Tube(Up(8.4f), Up(11), 0.3f, 0.26f, stone.Shade(0.85f));
        for (var i = 0; i < 4; i++) mesh.Tube(Up(8.9f + i * 0.5f), Up(9.1f + i * 0.5f), 0.34f, dark);
        mesh.Hoop(Up(11.5f), Vector3.UnitZ, 0.5f, 0.18f, dark, 10);
    }))
    { Parts = [Part.Round(0, 0, 1.3f)] };

    /// <summary>A banner torn into strips, on a crooked spear.</summary>
    private static Model Rag(string name, int colour) => new(name, Of(mesh =>
    {
        Vector3 top = new(0.35f, 4.2f, 0), wind = new(0.3f, -0.04f, 0.05f);
        mesh.Tube(Up(-0.2f), top, 0.05f, 0.035f, Paint.Of(0x4A3530), 6);
        mesh.Blade(top, top * 1.12f, 0.06f, 0.02f, Vector3.UnitZ, Paint.Of(0xB8B8C0, 0.8f));
        // Sway starts at x 0.4. The spear ends at 0.35 * 1.12 = 0.392 and so stands still, while
        // cloth at x 1 gets 0.13.
        mesh.Sway = p => MathF.Max(0, p.X - 0.4f) * 0.22f;
        foreach (var (strip, length) in new[] { 7, 5, 6, 3, 4 }.Index())
        {
            // i counts along the wind, and down goes from the upper edge (0) to the lower (1). At
            // the spear a strip's lower edge meets the next one's upper edge; further out lower
            // strips sag more, which opens the tears. At i = 3 the gap is 9 * 0.008 = 0.072.
            Vector3 At(int i, float down) => top * (0.98f - (strip + down) * 0.065f) + wind * i - Up(i * i * 0.008f * (strip + 1));
            var cloth = Paint.Of(colour, 0.1f, 0.15f).Shade(1 - strip % 2 * 0.12f);
            for (var i = 0; i < length; i++)
            {
                // The last patch narrows to a tenth of the strip's width, for a ragged point.
                mesh.Patch(Vector3.UnitY, cloth, At(i, 0), At(i + 1, 0), At(i + 1, i + 1 < length ? 1 : 0.1f), At(i, 1));
            }
        }
    }))
    { Material = Engine.PlaceMaterials.Leaves, Parts = [Part.Round(0, 0, 0.1f)] };
}
