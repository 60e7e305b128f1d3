/*
 * Builds a small walking lantern with its bones and moves, and draws the bodies of winged spirits.
 * The lantern's mesh, skeleton and clips all refer to the same four bones by number, so the
 * puppet's list, the skins and the turns must change together. The spirits share one drop-shaped
 * body with a face, drawn around a common middle point, and each adds its own leaves, flames,
 * petals or halo to it.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>A knee-high lantern that waddles after its master and pulls faces.</summary>
public sealed class WalkingLanternRecipe : ModelRecipe
{
    private const float Hip = 0.17f;

    /// <summary>
    /// A bone's number is its place in this list, and the second value is its parent's number: body
    /// is 1, legl 2 and legr 3, and both legs hang from the body.
    /// </summary>
    private readonly Puppet puppet = new(("root", -1, default), ("body", 0, Up(Hip)), ("legl", 1, Up(Hip)), ("legr", 1, Up(Hip)));

    protected override float Spot => 0.25f;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse, Rig = _ => new Skin(1) };
        Paint soot = Paint.Of(0x4A1F1C, 0), paper = Paint.Of(0xF8A040, 0.2f, 0.6f);
        var body = new Form(new(Hip, 0.1f), new(0.21f, 0.16f), new(0.34f, 0.21f), new(0.47f, 0.165f), new(0.52f, 0.1f));
        mesh.Body(body, Hip, body.Top, 8, 24, paper, Light(0xFFD070));
        // Five hoops from 0.228 to 0.46, all between the lower end at 0.17 and the top at 0.52.
        for (var i = 1; i < 6; i++)
            mesh.Belt(body, Hip + i * 0.058f, Hip + 0.005f + i * 0.058f, 24, 0.002f, paper.Shade(0.8f) with { Ink = 0 });
        foreach (var y in new[] { Hip, body.Top }) mesh.Tube(Up(y - 0.018f), Up(y + 0.018f), 0.11f, Red.Shade(0.7f), 16);
        mesh.Hoop(Up(0.56f), Vector3.UnitZ, 0.07f, 0.009f, Gold);
        // One eye wide, one screwed shut, and the tongue out.
        mesh.Ball(body.Point(0.4f, 0.385f), new Vector3(0.042f, 0.05f, 0.02f), Light(0xFFFFFF), 10);
        // Lifted 0.014 off the paper, so that the pupil is not buried in the white of the eye.
        mesh.Ball(body.Point(0.37f, 0.38f, 0.014f), new Vector3(0.02f, 0.026f, 0.012f), soot, 8);
        // This stroke and the next both end at (-0.045, 0.375), which makes the wedge of the shut
        // eye.
        mesh.Stroke(body, [new(-0.125f, 0.41f), new(-0.085f, 0.395f), new(-0.045f, 0.375f)], _ => 0.016f, 0.008f, soot);
        mesh.Stroke(body, [new(-0.125f, 0.355f), new(-0.085f, 0.365f), new(-0.045f, 0.375f)], _ => 0.016f, 0.008f, soot);
        mesh.Stroke(body, FormDrawing.Round([new(-0.09f, 0.31f), new(0, 0.27f), new(0.1f, 0.315f)]), _ => 0.022f, 0.008f, soot);
        mesh.Strand(0.036f, 0.01f, Vector3.UnitZ, Paint.Of(0xE8485C, 0.4f), new(0.01f, 0.285f, 0.2f), new(0.015f, 0.26f, 0.235f),
            new(0.02f, 0.19f, 0.235f));
        // The leaves start at 0.63, the top of the hoop: its middle at 0.56 plus its radius of
        // 0.07.
        mesh.Both(() => mesh.Leaf(0.045f, Vector3.UnitZ, _ => Red, Up(0.63f), new(0.08f, 0.68f, 0), new(0.16f, 0.66f, 0)));
        foreach (var side in Sides)
        {
            // Everything before this belongs to the body; from here each leg is drawn with its own
            // bone. The rig has to be set before the shapes it is meant for.
            mesh.Rig = _ => new Skin((byte)(side > 0 ? 2 : 3));
            mesh.Tube(new(side * 0.06f, 0.02f, 0), new(side * 0.055f, Hip, 0), 0.014f, Black);
            mesh.Ball(new(side * 0.065f, 0.026f, 0.025f), new Vector3(0.036f, 0.026f, 0.06f), Red, 8);
        }
        return mesh;
    }

    protected override Skeleton Bones() => puppet.ToSkeleton();

    protected override AnimationClip[] Moves()
    {
        // Gives a function of an angle in radians. The sine swings once to each side in a round,
        // and its absolute value lifts the body twice, once for each step.
        Action<float> Waddle(float stride, float hop, float lean) => round =>
        {
            var swing = MathF.Sin(round);
            puppet.Shift = Up(hop * MathF.Abs(swing));
            puppet.Turn(1, swing * 10, lean, swing * 6);
            // The legs are children of the body, so its lean and its roll are taken off again. In
            // the run at full swing one leg gets 55 - 14 = 41 and the other -55 - 14 = -69, which
            // with the body's 14 comes to about 55 each way.
            foreach (var side in Sides) puppet.Turn(side > 0 ? 2 : 3, 0, side * stride * swing - lean, -swing * 6);
        };
        return [puppet.Bake("idle", 2.2f, Waddle(0, 0, 0)), puppet.Bake("run", 0.36f, Waddle(55, 0.05f, 14)),
            puppet.Bake("skill1", 0.8f, Waddle(30, 0.25f, 0))];
    }
}

/// <summary>The bodies of the spirits that live in wings: a drop of light with a face.</summary>
public static class WingSpirits
{
    public static readonly Vector3 Middle = Up(0.95f), Back = new(0, 0.9f, -0.1f);

    public static void Dew(MeshBuilder mesh)
    {
        Body(mesh, 0.24f, Paint.Of(0x6CDCB0, 0.6f, 0.6f), Light(0xD0FCE4));
        // The drop's tip is at 1.55 * 0.24 = 0.372 above the middle, so leaves that start at 0.36
        // are rooted just inside it.
        mesh.Both(() => mesh.Leaf(0.06f, Vector3.UnitZ, _ => Paint.Of(0x48B068), Middle + Up(0.36f), Middle + new Vector3(0.18f, 0.5f, 0)));
    }

    public static void Spark(MeshBuilder mesh)
    {
        Paint heart = Light(0xFFD460), edge = Light(0xF8641C);
        Body(mesh, 0.27f, edge, heart);
        for (var i = -2; i <= 2; i++)
        {
            // The middle flame is the tallest at 0.72 and the outermost reach 0.44. All of them
            // lean to negative z, away from the face.
            mesh.Flame(Middle + new Vector3(i * 0.07f, 0.14f, -0.03f), Middle + new Vector3(i * 0.15f, 0.72f - Math.Abs(i) * 0.14f, -0.08f),
                0.12f, heart, edge);
            mesh.Strand(0.05f, 0.02f, Vector3.UnitZ, Fade(edge, heart), Middle - Up(0.2f),
                Middle + new Vector3(i * 0.04f + 0.08f, -0.5f, -0.15f),
                Middle + new Vector3(i * 0.16f - 0.05f, -0.92f + Math.Abs(i) * 0.1f, -0.25f));
        }
    }

    public static void Star(MeshBuilder mesh)
    {
        Body(mesh, 0.3f, Paint.Of(0xF8D888, 0.6f, 0.6f), Light(0xFFFAEC));
        mesh.Put(Middle + Up(0.26f), 0.2f, () => mesh.Petals(7, 1.5f, 0.35f, _ => Gold));
        // Put with y pointing down, so these petals open below the body as a skirt, while those
        // above open upwards.
        mesh.Put(Middle - Up(0.2f), -Vector3.UnitY, 0.3f, () => mesh.Petals(8, 1.4f, 0.35f, Fade(White, Gold)));
        mesh.Hoop(Middle + Up(0.68f), Vector3.UnitY, 0.2f, 0.016f, Light(0xFFE070), 18);
    }

    public static void Stars(MeshBuilder mesh)
    {
        // Ten stars in five places: i / 2 is a whole-number division, so two neighbours share a
        // place and Sides turns them opposite ways. Every second place is 0.14 higher; i = 7 is in
        // place 3, at 0.6 of the round and a height of 0.76.
        for (var i = 0; i < 10; i++)
            mesh.Star(Round(i / 2 / 5f, 0.62f, 0.62f + i / 2 % 2 * 0.14f), Round(i / 2 / 5f, Sides[i % 2]), 0.1f, Light(0xFFD850), 5,
                0.45f);
    }

    /// <summary>
    /// The drop is drawn at unit size, 1 wide at its widest, and Put scales it and moves it to
    /// Middle. Numbers in here are therefore shares of the size, not metres.
    /// </summary>
    private static void Body(MeshBuilder mesh, float size, Paint low, Paint high) => mesh.Put(Middle, size, () =>
    {
        var drop = new Form(new(-0.9f, 0.02f), new(-0.8f, 0.5f), new(-0.45f, 0.9f), new(0, 1), new(0.5f, 0.82f), new(1, 0.36f),
            new(1.55f, 0.02f));
        mesh.Body(drop, drop.Bottom, drop.Top, mesh.Coarse == 1 ? 18 : 7, 24, low with { Ink = 0.7f }, high with { Ink = 0.7f });
        var dark = Paint.Of(0x33242C, 0.5f, 0, 0);
        mesh.Both(() =>
        {
            mesh.Ball(drop.Point(0.38f, 0.05f), new Vector3(0.13f, 0.2f, 0.08f), dark, 10);
            mesh.Dot(drop.Point(0.35f, 0.13f, 0.08f), Vector3.UnitZ, 0.055f, Light(0xFFFFFF));
            // Takes the skin's own normal, so that the cheek lies flat on the curve.
            mesh.Dot(drop.Point(0.68f, -0.2f, 0.01f), drop.Normal(0.68f, -0.2f), 0.15f, Paint.Of(0xFF98A0, 0, 0.7f));
        });
        // Stands outside Both, since its points already run from one side to the other.
        mesh.Stroke(drop, FormDrawing.Round([new(-0.14f, -0.17f), new(0, -0.3f), new(0.14f, -0.17f)]), _ => 0.05f, 0.02f, dark);
    });
}
