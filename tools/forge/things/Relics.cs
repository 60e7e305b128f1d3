/*
 * Adds display models to the MeshBuilder that the caller hands in and returns nothing. Some
 * methods lay out lathes, leaves, hoops and signs by formula, often inside a Put that gives them a
 * space of their own. The weapons instead describe a WeaponStyle and go through Show, which sets
 * mesh.Place, has Weaponsmith make the weapon, runs any extra drawing and puts the old Place back.
 * mesh.Place is thus shared state, and code that reads it, as DuskAndDawn does, depends on the
 * moment of reading.
 */
using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>
/// Treasures, hidden weapons and divine ones. They float where a figure has its middle, so that panels can show them in its place.
/// </summary>
public static class Relics
{
    /// <summary>
    /// Show brings weapons here. FerryBell, Sounds, PocketPagoda, Signs, Blades and SmallSwords
    /// carry heights of their own and would stay behind if this moved.
    /// </summary>
    public static readonly Vector3 Middle = Up(1);

    private static readonly Paint Ice = Paint.Of(0x7CC4F4, 0.9f, 0.3f), Violet = Paint.Of(0x7A48D0, 0.9f, 0.2f), Lava = Light(0xFF641C);

    public static void FerryBell(MeshBuilder mesh) => mesh.Put(Up(1.45f), 0.5f, () =>
    {
        var patina = Paint.Of(0x3E8C78, 0.6f);
        // The profile starts inside on the axis, goes down to the mouth at -1 and climbs the
        // outside to the crown. A point given twice with two paints changes colour over no length,
        // which keeps the bands sharp.
        mesh.Lathe(18, (0, -0.6f, Black), (0.46f, -1, Bronze.Shade(0.5f)), (0.56f, -1, Gold), (0.5f, -0.88f, Gold), (0.5f, -0.88f, Bronze),
            (0.42f, -0.7f, Bronze), (0.42f, -0.7f, patina), (0.39f, -0.48f, patina), (0.39f, -0.48f, Bronze), (0.36f, -0.24f, Bronze),
            (0.24f, -0.08f, Gold), (0, -0.02f, Gold));
        mesh.Hoop(Up(0.1f), Vector3.UnitZ, 0.14f, 0.04f, Gold);
        for (var i = 0; i < 8; i++)
        {
            // Halfway between the profile points at -0.7 and -0.48 the wall has radius 0.405, so
            // 0.415 holds the sign just clear of it.
            mesh.Sign(Round(i / 8f, 0.415f, -0.59f), Round(i / 8f, 1, 0.14f), 0.075f, Gold, i);
            mesh.Ball(Round(i / 8f, 0.37f, -0.34f), 0.035f, Gold, 5);
        }
        mesh.Ball(Up(-1.06f), 0.15f, Jade, 10);
        mesh.Tassel(Up(-1.18f), 0.5f, Red);
    });

    public static void Sounds(MeshBuilder mesh)
    {
        for (var i = 0; i < 3; i++)
            mesh.Hoop(Up(1.28f - i * 0.15f), Vector3.Normalize(Round(i / 3f, 0.16f, 1)), 0.3f + i * 0.07f, 0.006f, Light(0x7CF0C8), 24);
    }

    public static void PocketPagoda(MeshBuilder mesh)
    {
        mesh.Cloud(Up(0.72f), 0.3f, Paint.Of(0xFFF8F0, 0.2f, 0.5f, 0.4f));
        // Both size and spacing shrink upwards: storey 0 stands at 0.83 with size 0.27, storey 6
        // at 1.676 with size 0.132, and the steps between fall from 0.161 to 0.121.
        for (var storey = 0; storey < 7; storey++)
            mesh.Put(Up(0.83f + storey * (0.165f - storey * 0.004f)), 0.27f - storey * 0.023f, () =>
            {
                mesh.Lathe(6, (0.6f, 0, Red), (0.6f, 0.5f, Red));
                for (var i = 0; i < 6; i++) mesh.Dot(Round(i / 6f, 0.53f, 0.24f), Round(i / 6f, 1), 0.14f, Light(0xFFF0A8));
                mesh.Put(Up(0.42f), 1, () => mesh.Eaves(6, 0.45f, Gold, Gold.Shade(0.8f)));
            });
        mesh.Crystal(Up(1.76f), Up(1.96f), 0.03f, Gold, Light(0xFFE890));
    }

    public static void Signs(MeshBuilder mesh)
    {
        // The whole division i / 2 puts two signs on each of six places, one for each entry of
        // Sides, and both show the same sign. Each place is 0.1 higher than the last, from 1 to
        // 1.5.
        for (var i = 0; i < 12; i++)
            mesh.Sign(Round(i / 2 / 6f, 0.42f, 1 + i / 2 * 0.1f), Round(i / 2 / 6f, Sides[i % 2]), 0.055f, Light(0xFFD860), i / 2);
    }

    public static void FrostNeedles(MeshBuilder mesh)
    {
        var root = Middle - Up(0.45f);
        for (var i = -2; i <= 2; i++)
        {
            // The fan opens by 0.062 of a turn, about 22 degrees, per needle. The middle one
            // reaches 1.08 from the root and the outermost 0.92.
            mesh.Crystal(root + Dial(i * 0.062f, 0.2f), root + Dial(i * 0.062f, 1.08f - Math.Abs(i) * 0.08f), 0.034f, Ice, Light(0xD8F2FF));
            mesh.Ball(root + Dial(i * 0.062f, 0.22f), 0.036f, Silver, 8);
        }
        foreach (var face in Sides) mesh.Star(root, new(0, 0, face), 0.17f, Light(0xB8E4FF), 6, 0.4f);
    }

    public static void WillowDart(MeshBuilder mesh) => mesh.Put(Middle, 1, () =>
    {
        Vector3[] line = [new(-0.08f, -0.2f, 0), new(-0.1f, 0.25f, 0), new(0.24f, 0.72f, 0)];
        mesh.Leaf(0.17f, Vector3.UnitZ, Fade(Paint.Of(0x1E8C64, 0.9f), Jade), line);
        // The rib follows the leaf's own line on both faces, lifted by 0.034 at the bend and by
        // 0.01 at the ends. Reshaping the line moves leaf and rib together.
        foreach (var face in Sides)
            mesh.Horn(0.014f, Gold, [.. line.Select((at, i) => at + new Vector3(0, 0, face * (i == 1 ? 0.034f : 0.01f)))]);
        mesh.Hoop(new(-0.07f, -0.27f, 0), Vector3.UnitZ, 0.07f, 0.018f, Gold);
        for (var i = 0; i < 2; i++)
            mesh.Strand(0.045f, 0.008f, Vector3.UnitZ, Fade(Red, Paint.Of(0xFF9A8A)), new(-0.07f, -0.33f, 0),
                new(0.05f - i * 0.2f, -0.5f, 0.03f),
                new(0.3f - i * 0.4f, -0.55f - i * 0.1f, 0), new(0.46f - i * 0.3f, -0.8f, 0));
    });

    public static void EmberCoin(MeshBuilder mesh) => mesh.Put(Middle, Vector3.UnitZ, 0.42f, () =>
    {
        var hot = Paint.Of(0xC8341C, 0.6f, 0.4f);
        // Here up is the coin's axis, which Put turns towards Z. The profile begins and ends at
        // radius 0.3, which leaves the hole open.
        mesh.Lathe(24, (0.3f, -0.08f, Lava), (0.84f, -0.07f, hot), (0.86f, -0.13f, Gold), (1, -0.1f, Gold), (1, 0.1f, Gold),
            (0.86f, 0.13f, Gold),
            (0.84f, 0.07f, hot), (0.3f, 0.08f, Lava));
        // The last point repeats the first to close the collar. With corners at 0.46 its flat
        // sides lie at about 0.325, still beyond the disc's inner edge at 0.3.
        mesh.Lathe(4, (0.3f, -0.13f, Gold), (0.46f, -0.13f, Gold), (0.46f, 0.13f, Gold), (0.3f, 0.13f, Gold), (0.3f, -0.13f, Gold));
        // The angle grows with the radius, by 0.015 and then 0.06 of a turn, so the flames all
        // sweep the same way round.
        for (var i = 0; i < 12; i++)
            mesh.Leaf(0.17f, Vector3.UnitY, Fade(hot, Light(0xFFC840)), Round(i / 12f, 0.92f), Round(i / 12f + 0.015f, 1.22f),
                Round(i / 12f + 0.06f, 1.48f));
        // From i = 4 on, i / 4f passes a whole turn and meets the same four places again, now on
        // the other face.
        for (var i = 0; i < 8; i++) mesh.Sign(Round(i / 4f, 0.6f, i < 4 ? 0.09f : -0.09f), Up(i < 4 ? 1 : -1), 0.16f, Light(0xFFE880), i);
    });

    public static void ThunderShuttle(MeshBuilder mesh) => mesh.Put(Middle, 1, () =>
    {
        mesh.Lathe(6, (0, -0.8f, Silver), (0.07f, -0.52f, Violet), (0.2f, -0.1f, Gold), (0.22f, -0.06f, Light(0xD8B8FF)),
            (0.22f, 0.06f, Gold),
            (0.2f, 0.1f, Violet), (0.07f, 0.52f, Silver), (0, 0.8f, Silver));
        // The whole division i / 4 picks the end of the shuttle and i / 4f the quarter turn: four
        // horns bend towards each end.
        for (var i = 0; i < 8; i++)
            mesh.Horn(0.035f, Gold, Round(i / 4f, 0.18f), Round(i / 4f, 0.3f, Sides[i / 4] * 0.18f),
                Round(i / 4f, 0.17f, Sides[i / 4] * 0.44f));
    });

    public static void Lightning(MeshBuilder mesh)
    {
        // Each bolt winds one and a half turns, the second half a turn from the first. The sine
        // takes the radius from 0.12 to 0.44 at i = 9 and back; the 0.11 on odd points makes the
        // height jump 0.19 and then drop 0.03, which gives the zigzag.
        for (var bolt = 0; bolt < 2; bolt++)
            mesh.Loft([.. Enumerable.Range(0, 19).Select(i => new Ring(
                Middle + Round(i / 12f + bolt * 0.5f, 0.12f + 0.32f * MathF.Sin(i * MathF.PI / 18), i * 0.08f - 0.72f + i % 2 * 0.11f),
                0.014f, Light(0xFFF29A)))],
                4, Vector3.UnitY);
    }

    public static void IronLotus(MeshBuilder mesh) => mesh.Put(Middle - Up(0.2f), new(0, 1, 0.55f), 1, () =>
    {
        // The rings have 10, 8 and 6 petals, each ring shorter than the last. Fade ends at 0.6, so
        // the outer part of a petal has the tip's paint alone.
        for (var ring = 0; ring < 3; ring++)
            mesh.Petals(10 - ring * 2, 0.82f - ring * 0.14f, 0.95f - ring * 0.3f,
                Fade(ring == 1 ? Bronze : Iron, ring == 1 ? Gold : Silver, 0, 0.6f), ring * 0.5f);
        mesh.Ball(Up(0.24f), 0.13f, Light(0xFF5A48), 12);
        mesh.Tassel(Vector3.Zero, 0.5f, Red);
    });

    public static void Blades(MeshBuilder mesh)
    {
        for (var i = 0; i < 6; i++)
            mesh.Leaf(0.04f, Round(i / 6f, 1), _ => Gold with { Glow = 0.5f }, Round(i / 6f, 0.8f, 1.2f),
                Round(i / 6f + 0.04f, 0.82f, 1.5f));
    }

    public static void Reedcutter(MeshBuilder mesh) => Show(mesh, WeaponKind.Sabre, -24, 1.45f, 0.42f, new()
    {
        Blade = Paint.Of(0x4A9478, 0.85f), Fittings = Bronze, Gem = Paint.Of(0xE8D080, 0.7f, 0.4f), Inlay = Inlay.Reeds, Tassel = Red,
        Size = 1.3f,
    });

    public static void HeronsBeak(MeshBuilder mesh) => Show(mesh, WeaponKind.Spear, -24, 0.8f, 0.4f, new()
    {
        Blade = Silver, Fittings = Silver, Shaft = White, Gem = Light(0x6CB8FF), Inlay = Inlay.Line, Guard = Guard.Wings, Ribbons = Ice,
        Size = 1.7f,
    }, () => mesh.Put(Up(0.95f), -Vector3.UnitY, 1, () => mesh.Petals(9, 0.4f, 0.3f, Fade(White, Paint.Of(0x46506A), 0.6f))));

    /// <summary>
    /// The sign of M11 tells the two passes of Both apart: it picks the colour and sets one blade
    /// before the other where they cross. It must be read here, before Show's quarter turn takes
    /// the sign out of M11.
    /// </summary>
    public static void DuskAndDawn(MeshBuilder mesh) => mesh.Both(() => mesh.Put(new(0, 0, mesh.Place.M11 * 0.03f), 1, () =>
        Show(mesh, WeaponKind.TwinBlades, 36, 1.6f, 0.3f, new()
        {
            Blade = Paint.Of(mesh.Place.M11 > 0 ? 0x8452E0 : 0xF878A4, 0.8f, 0.5f), Fittings = Gold, Gem = Light(0xFFF4E0),
            Inlay = Inlay.Wave, Guard = Guard.Cloud, Ribbons = White, Size = 1.35f,
        })));

    public static void MountainsTooth(MeshBuilder mesh) => Show(mesh, WeaponKind.GreatBlade, -20, 0.85f, 0.68f, new()
    {
        Blade = Paint.Of(0x3C363E, 0.5f), Fittings = Iron, Gem = Lava, Inlay = Inlay.Veins, Guard = Guard.Cloud, Size = 2,
    }, () =>
    {
        for (var i = 0; i < 6; i++)
            mesh.Crystal(new(0, 0.5f + i * 0.25f, -0.04f), new(0, 0.72f + i * 0.25f, -0.26f), 0.055f, Black, Black.Shade(1.5f));
        // Six links hang on each side. Neighbours lie about 0.089 apart, less than a link's width
        // of 0.096, and their axes alternate between X and Z, so they hook into each other like a
        // chain.
        for (var i = 0; i < 12; i++)
            mesh.Hoop(new(0, 0.2f - i / 2 * 0.085f, Sides[i % 2] * (0.2f + i / 2 * 0.025f)), i / 2 % 2 == 0 ? Vector3.UnitX : Vector3.UnitZ,
                0.048f, 0.012f, Iron, 6);
    });

    public static void MoonLadle(MeshBuilder mesh) => Show(mesh, WeaponKind.Staff, -14, 0.78f, 0.25f, new()
    {
        Fittings = Silver, Shaft = Silver.Shade(0.8f), Gem = Light(0x9CC8FF), Guard = Guard.Cloud, Ribbons = Paint.Of(0x6A88E0, 0.4f, 0.3f),
        Head = head =>
        {
            // The arc covers 0.792 of a turn, and the sine thins it to 0.004 at both ends with
            // 0.089 by 0.034 in between: a crescent, open where the arc is missing.
            head.Loft([.. Enumerable.Range(0,
                19).Select(i => (At: Dial(0.2f + i * 0.044f, 0.33f), Full: MathF.Sin(i * MathF.PI / 18))).Select(point =>
                new Ring(Up(0.38f) + point.At, 0.004f + 0.085f * point.Full, 0.004f + 0.03f * point.Full, Light(0xDCE8FF)))], 8,
                Vector3.UnitZ);
            head.Ball(new(0.04f, 0.42f, 0), 0.125f, Paint.Of(0xFFF0C8, 0.9f, 0.7f), 14);
        },
    });

    public static void FirstLight(MeshBuilder mesh) => Show(mesh, WeaponKind.Sword, 0, 1.4f, 0.55f, Dawn);

    public static void SmallSwords(MeshBuilder mesh)
    {
        // The direction has 0.25 outwards for 1 upwards, so the swords lean out by about 14
        // degrees.
        for (var i = 0; i < 6; i++)
            mesh.Put(Round(i / 6f, 0.52f, 0.7f), Round(i / 6f, 0.25f, 1), 1, () =>
            {
                mesh.Blade(Vector3.Zero, Up(0.55f), 0.035f, 0.014f, Vector3.UnitZ, Light(0xFFE8A0));
                mesh.Box(Vector3.Zero, new(0.15f, 0.025f, 0.03f), Gold);
                mesh.Box(Up(-0.07f), new(0.025f, 0.14f, 0.025f), Gold);
            });
    }

    private static WeaponStyle Dawn => WeaponStyle.SealSilver with
    {
        Blade = Light(0xFFFCF0),
        Gem = Light(0xFFB838),
        Tassel = Gold,
        Size = 1.3f,
    };

    /// <param name="centre">The height of the weapon that comes to lie in the middle.</param>
    /// <param name="more">Drawn in the weapon's own space.</param>
    private static void Show(MeshBuilder mesh, WeaponKind kind, float lean, float size, float centre, WeaponStyle style,
        Action? more = null)
    {
        // The matrices apply from left to right: the centre drops to the origin, then come turn,
        // size and lean, and only then the lift to Middle and the caller's space. So centre is
        // measured before scaling: in FirstLight height 0.55 lands at 1, and height 1.55 at 1 +
        // 1.4 = 2.4.
        var place = mesh.Place;
        // A blade shows its flat, a staff its moon.
        mesh.Place = Matrix4x4.CreateTranslation(0, -centre, 0) * Matrix4x4.CreateRotationY(kind == WeaponKind.Staff ? 0 : MathF.PI / 2)
            * Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(lean)) * Matrix4x4.CreateTranslation(Middle)
                * place;
        // The extras must follow while Place is still the weapon's, and Place goes back last so
        // that the next drawing is not leaned and scaled too.
        new Weaponsmith(mesh, style, Outfits.SwordMan).Make(kind);
        more?.Invoke();
        mesh.Place = place;
    }
}
