/*
 * Describes the looks a guardian can have: four paints, two switches and up to four drawing
 * actions for chest, head, shoulder and forearm. StoneGuardian.Build reads the paints by position
 * and runs each action with the mesh already moved to its place and bound to its bone, so the
 * actions draw in local coordinates. The ready-made looks are static and shared, and differ only
 * in these values.
 */
using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>What a guardian is hewn from, and what grows out of it.</summary>
/// <param name="Core">Burns in its joints, its eyes and its seal.</param>
public sealed record Warden(Paint Stone, Paint Dark, Paint Core, Paint Bands)
{
    /// <summary>
    /// Off unless set; it is read once, after the mesh has been shaded.
    /// </summary>
    public bool Mossy { get; init; }

    /// <summary>Whether cracks of its core run over chest and limbs.</summary>
    public bool Seams { get; init; } = true;

    // Drawn from the middle of the chest, of the head, and of the left shoulder and fist; the right ones are their mirror image.
    public Action<MeshBuilder>? Chest { get; init; }
    /// <summary>
    /// An action left null draws nothing. The same holds for the other three.
    /// </summary>
    public Action<MeshBuilder>? Head { get; init; }
    public Action<MeshBuilder>? Shoulder { get; init; }
    public Action<MeshBuilder>? Forearm { get; init; }

    /// <summary>
    /// Static fields are set in the order they are written, and OfEmbers reads Basalt and Lava
    /// while it is being made, so these paints must stay ahead of the looks.
    /// </summary>
    private static readonly Paint Ice = Paint.Of(0x58A8E8, 0.9f, 0.2f), Frost = Paint.Of(0xD0F0FF, 0.9f, 0.45f);
    private static readonly Paint Lava = Light(0xFF5A1C), Heart = Light(0xFFD048), Basalt = Paint.Of(0x38323A, 0.3f);

    /// <summary>
    /// Has no actions at all: the plain blocks, with moss in place of cracks.
    /// </summary>
    public static readonly Warden Temple = new(Paint.Of(0x9AA09C, 0.15f), Paint.Of(0x747C7C, 0.15f), Paint.Of(0x6FF0C0, 0.3f, 1, 0.4f),
        Paint.Of(0xB58344, 0.7f))
    {
        Mossy = true, Seams = false,
    };

    public static readonly Warden OfBronze = new(Paint.Of(0xCC9444, 0.75f), Paint.Of(0x8A5E2E, 0.7f), Light(0x48D8A0), Gold)
    {
        Chest = mesh =>
        {
            // The profile is drawn at radius 1, and Put is given 0.21 to bring it to size.
            mesh.Put(new(0, 0, 0.27f), Vector3.UnitZ, 0.21f,
                () => mesh.Lathe(16, (1, -0.2f, Gold), (1, 0.22f, Gold), (0.85f, 0.24f, Bronze), (0, 0.24f, Gold)));
            mesh.Box(new(0, 0, 0.31f), new(0.17f, 0.17f, 0.04f), Light(0xFF8A28));
            mesh.Star(new(0, 0, 0.335f), Vector3.UnitZ, 0.08f, Heart);
            // It carries the first coin that was ever struck.
            mesh.Put(new(0, 0.42f, -0.36f), Vector3.UnitZ, 0.66f, () =>
            {
                // From the inside out, the faces lie at 0.05 to either side and the rim from 0.9
                // to 1 at 0.09, so the rim stands proud of both.
                mesh.Lathe(24, (0, -0.05f, Bronze), (0.88f, -0.05f, Bronze), (0.9f, -0.09f, Gold), (1, -0.09f, Gold), (1, 0.09f, Gold),
                    (0.9f, 0.09f, Gold),
                    (0.88f, 0.05f, Bronze.Shade(0.7f)), (0, 0.05f, Bronze.Shade(0.7f)));
                mesh.Box(Vector3.Zero, new(0.5f, 0.14f, 0.5f), Light(0x48D8A0));
                // Eight signs to a face. From i = 8 on, the fraction passes a full turn and comes
                // back to the same eight places, now on the other face and turned the other way;
                // 0.06 lifts them just off the face at 0.05.
                for (var i = 0; i < 16; i++) mesh.Sign(Round(i / 8f, 0.68f, i < 8 ? 0.06f : -0.06f), Up(i < 8 ? 1 : -1), 0.13f, Gold, i);
            });
        },
        Shoulder = mesh => mesh.Put(new(0.04f, 0.12f, 0), new(0.4f, 1, 0), 0.3f, () => mesh.Eaves(4, 0.6f, Paint.Of(0x3E8C78, 0.6f), Gold)),
    };

    public static readonly Warden OfIce = new(Paint.Of(0x86C0EE, 0.8f, 0.1f), Paint.Of(0x4478C0, 0.8f), Light(0xF0FCFF), Silver)
    {
        Shoulder = mesh =>
        {
            mesh.Crystal(Vector3.Zero, new(0.3f, 0.8f, -0.05f), 0.11f, Ice, Frost);
            // Spread over about half a turn, from 0.02 to 0.5, with tips at 0.4 and 0.28 in turn.
            for (var i = 0; i < 4; i++)
                mesh.Crystal(Vector3.Zero, Round(i * 0.16f + 0.02f, 0.36f, 0.4f - i % 2 * 0.12f), 0.07f, Ice, Frost);
        },
        Forearm = mesh => mesh.Crystal(Vector3.Zero, new(0.4f, 0.22f, -0.15f), 0.07f, Ice, Frost),
        Chest = mesh =>
        {
            // The middle tip reaches 0.75 and the outer two 0.5, all leaning back.
            for (var i = -1; i <= 1; i++)
                mesh.Crystal(new(i * 0.1f, 0, -0.15f), new(i * 0.3f, 0.75f - Math.Abs(i) * 0.25f, -0.6f), 0.1f, Ice, Frost);
        },
        Head = mesh =>
        {
            mesh.Crystal(new(0, 0.12f, 0.1f), new(0, 0.5f, 0.2f), 0.05f, Ice, Frost);
            // Hangs down like a beard: the middle tip ends at -0.4, the outer ones at -0.32.
            for (var i = -1; i <= 1; i++)
                mesh.Crystal(new(i * 0.07f, -0.17f, 0.15f), new(i * 0.09f, -0.4f + Math.Abs(i) * 0.08f, 0.22f), 0.03f, Frost, Frost);
        },
    };

    public static readonly Warden OfEmbers = new(Basalt, Basalt.Shade(0.7f), Lava, Paint.Of(0x8A3A24, 0.7f))
    {
        Head = mesh =>
        {
            mesh.Flame(Up(0.15f), Up(0.95f), 0.17f, Heart, Lava);
            // A ring of seven around the central flame. Tips alternate between 0.58 and 0.72, and
            // as seven is odd, the last and the first are both low.
            for (var i = 0; i < 7; i++)
                mesh.Flame(Round(i / 7f, 0.15f, 0.17f), Round(i / 7f, 0.3f, 0.58f + i % 2 * 0.14f), 0.08f, Heart, Lava);
        },
        Shoulder = mesh =>
        {
            mesh.Horn(0.13f, Fade(Basalt, Lava, 0.4f), Vector3.Zero, new(0.32f, 0.12f, 0), new(0.5f, 0.5f, 0));
            mesh.Flame(Up(0.1f), new(0.05f, 0.52f, -0.05f), 0.1f, Heart, Lava);
        },
        Forearm = mesh =>
        {
            // The tips lie twice as far apart as the roots, so the three flames fan out.
            for (var i = -1; i <= 1; i++) mesh.Flame(new(0.1f, 0, i * 0.09f), new(0.34f, 0.3f, i * 0.18f), 0.07f, Heart, Lava);
        },
    };
}
