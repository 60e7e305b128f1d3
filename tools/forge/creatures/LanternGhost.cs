/*
 * Builds the mesh of a paper lantern spirit, in a common or a torn form chosen by the size of its
 * grin. The parts are drawn one after another into one mesh builder, whose Rig and Sway apply to
 * whatever is drawn next. Each step must therefore set them before it draws, and set them back if
 * later parts need something else. Occlusion is baked last, when all the shapes are there.
 */
using System.Numerics;

namespace Lantern.Forge;

/// <param name="Lit">The paper where the flame is nearest.</param>
/// <param name="Grin">Size of the mouth; above 1 it has torn the paper.</param>
public sealed record GhostLook(Paint Paper, Paint Lit, Paint Ribs, Paint Rags, Paint Fire, float Grin = 1)
{
    public static readonly GhostLook Common = new(Paint.Of(0xF08A4B, 0.2f, 0.55f), Paint.Of(0xFFC070, 0.2f, 0.7f),
        Paint.Of(0xB8452E, 0.2f, 0.25f, 0),
        Paint.Of(0x9FC9CF, 0.5f, 0.12f), Paint.Of(0xFFF3B0, 0, 1));

    /// <summary>
    /// A grin of 1.7 widens the mouth, brings in the torn parts and leaves out the talisman.
    /// </summary>
    public static readonly GhostLook LampEater = new(Paint.Of(0x6A34A8, 0.2f, 0.5f), Paint.Of(0xB070E8, 0.2f, 0.7f),
        Paint.Of(0x3A1C66, 0.2f, 0.25f, 0),
        Paint.Of(0x4A3A70, 0.5f, 0.12f), Paint.Of(0xD8FFB0, 0, 1), 1.7f);
}

/// <summary>A paper lantern that has come to life; its rags hang below it.</summary>
public static class LanternGhost
{
    public static MeshBuilder Build(GhostLook look, int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse, Rig = Fixed(GhostBone.Body) };
        Paint paper = look.Paper, rib = look.Ribs, black = Paint.Of(0x2B2228, 0.4f), gold = Paint.Of(0xD9A850, 0.8f);
        var body = new Form(new(1.02f, 0.15f), new(1.08f, 0.22f), new(1.3f, 0.315f), new(1.52f, 0.235f), new(1.58f, 0.16f));
        mesh.Body(body, body.Bottom, body.Top, 12, 28, paper.Shade(0.86f), look.Lit);
        // Seven ribs cut the height of 0.56 into eight equal parts of 0.07, from 1.09 to 1.51, so
        // none falls on an end of the body.
        for (int i = 1; i < 8; i++)
        {
            float y = float.Lerp(body.Bottom, body.Top, i / 8f);
            mesh.Belt(body, y - 0.006f, y + 0.006f, 28, 0.005f, rib);
        }
        foreach (float y in new[] { 1.0f, 1.6f })
        {
            mesh.Tube(new(0, y - 0.03f, 0), new(0, y + 0.03f, 0), 0.175f, black, 20);
            // The gold band is 0.009 wider than the black cap and less than half as high, so it
            // shows as a thin line around its middle.
            mesh.Tube(new(0, y - 0.012f, 0), new(0, y + 0.012f, 0), 0.184f, gold, 20);
        }
        mesh.Hoop(new(0, 1.63f, 0), Vector3.UnitZ, 0.13f, 0.011f, black, 20);
        GhostFace(mesh, body, look);
        if (look.Grin > 1) Torn(mesh, body, look);
        GhostRags(mesh, look.Rags, black);
        // The rags leave the rig on an arm bone. Without this the talisman would swing with a
        // sleeve.
        mesh.Rig = Fixed(GhostBone.Body);
        // A talisman that did not hold.
        if (look.Grin == 1) mesh.Sheet(
            [[new(-0.04f, 1.2f, 0.36f), new(0.04f, 1.19f, 0.365f)], [new(-0.042f, 1.4f, 0.345f), new(0.042f, 1.4f, 0.345f)],
                [new(-0.04f, 1.56f, 0.22f), new(0.04f, 1.56f, 0.22f)]],
            Paint.Of(0xF3DC7A, 0.1f, 0.2f), false);
        mesh.Rig = null;
        Occlusion.Bake(mesh, 0.05f, 0.35f);
        return mesh;
    }

    /// <summary>Cut out of the paper, with the flame behind it.</summary>
    private static void GhostFace(MeshBuilder mesh, Form body, GhostLook look)
    {
        Paint fire = look.Fire, soot = Paint.Of(0x4A1F1C, 0);
        for (int side = -1; side <= 1; side += 2)
        {
            // The outline of one eye, pushed outwards by grow. The wider one in soot lies lower,
            // at 0.009, and leaves a dark rim around the fire at 0.013.
            Vector2[] Slit(float grow)
            {
                Vector2[] left = [new(0.045f - grow, 1.335f - grow), new(0.1f, 1.31f - grow), new(0.165f + grow, 1.36f),
                    new(0.16f + grow, 1.42f + grow),
                    new(0.06f - grow * 0.4f, 1.365f + grow)];
                // Changing the sign of X makes the outline run the other way round; reversing the
                // points gives it back the direction of the left eye.
                return side > 0 ? left : left.Select(p => p with { X = -p.X }).Reverse().ToArray();
            }
            mesh.Patch(body, Slit(0.014f), 0.009f, soot);
            mesh.Patch(body, Slit(0), 0.013f, fire);
        }
        Vector2[] teeth = [new(-0.15f, 1.235f), new(-0.1f, 1.17f), new(-0.06f, 1.215f), new(-0.02f, 1.155f), new(0.02f, 1.21f),
            new(0.06f, 1.155f),
            new(0.1f, 1.21f), new(0.15f, 1.235f)];
        // Only the width grows with the grin: the corners go from 0.15 to 0.255 at 1.7, and the
        // heights of the teeth stay.
        teeth = Array.ConvertAll(teeth, tooth => tooth with { X = tooth.X * look.Grin });
        // The clamp keeps the corners of the mouth from closing to nothing: the sine is 1 in the
        // middle and still about 0.25 at both ends. With a grin of 1 the soot is 0.058 wide in the
        // middle and the fire 0.029.
        float Open(float t) => look.Grin * MathF.Sin(MathF.PI * Math.Clamp(t, 0.08f, 0.92f));
        mesh.Stroke(body, teeth, t => 0.012f + 0.046f * Open(t), 0.009f, soot);
        mesh.Stroke(body, teeth, t => 0.003f + 0.026f * Open(t), 0.014f, fire);
    }

    /// <summary>Shreds stand off the paper, and the flames of all the lamps it has eaten come out at the top.</summary>
    private static void Torn(MeshBuilder mesh, Form body, GhostLook look)
    {
        mesh.Put(Ornaments.Up(1.6f), 0.46f, () => mesh.Eaves(6, 0.4f, Paints.Black, Paints.Gold));
        for (var i = 0; i < 8; i++)
        {
            // The angles run from 1.1 to about 5.18, equally far from the front on both sides,
            // which keeps the face free. The remainder spreads the heights over 1.16, 1.29 and
            // 1.42: i = 4 gives 20 % 3 = 2, so 1.42.
            var (angle, y) = (1.1f + i * 0.583f, 1.16f + i * 5 % 3 * 0.13f);
            mesh.Star(body.Point(angle, y, 0.012f), body.Normal(angle, y), 0.09f, look.Fire, 3, 0.4f);
            // The lift grows from 0 to 0.2 along the shred, so its root stays on the paper and its
            // tip stands off.
            mesh.Leaf(0.06f, body.Normal(angle, y), _ => look.Paper, body.Point(angle, y + 0.05f), body.Point(angle, y + 0.1f, 0.12f),
                body.Point(angle, y + 0.22f, 0.2f));
        }
        for (var i = -1; i <= 1; i++)
            mesh.Flame(new(i * 0.08f, 1.7f, 0), new(i * 0.24f, 2.25f - Math.Abs(i) * 0.16f, 0), 0.11f, look.Fire, look.Lit);
        mesh.Strand(0.06f, 0.014f, Vector3.UnitZ, Paint.Of(0xE04878, 0.5f, 0.3f), new(0, 1.19f, 0.27f), new(0.02f, 1.12f, 0.4f),
            new(-0.03f, 0.95f, 0.42f),
            new(0.05f, 0.82f, 0.52f));
    }

    private static void GhostRags(MeshBuilder mesh, Paint rag, Paint claws)
    {
        // Nothing at a height of 1.05 or more, then growing downwards: 0.04 at 0.55, and 0.08 at
        // most.
        mesh.Sway = p => Math.Clamp(1.05f - p.Y, 0, 1) * 0.08f;
        // Body passes into RagTop between 1.02 and 0.82, and RagTop into RagEnd between 0.75 and
        // 0.5. Both branches give RagTop alone at 0.75, so the rags do not tear where they meet.
        // Change that height in both.
        mesh.Rig = p => p.Y > 0.75f
            ? new Skin((byte)GhostBone.Body, (byte)GhostBone.RagTop, BodyFrame.Smooth(Math.Clamp((1.02f - p.Y) / 0.2f, 0, 1)))
            : new Skin((byte)GhostBone.RagTop, (byte)GhostBone.RagEnd, BodyFrame.Smooth(Math.Clamp((0.75f - p.Y) / 0.25f, 0, 1)));
        for (int i = 0; i < 9; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 9);
            // The remainder mixes the lengths between 0.5 and 0.76 without chance: i = 2 gives 14
            // % 5 = 4, the longest, which ends at a height of 0.1.
            float length = 0.5f + 0.26f * (i * 7 % 5) / 4f;
            Vector3 At(float away, float y) => new(x * away, y, z * away);
            mesh.Strand(0.075f, 0.012f, new(x, 0, z), rag.Shade(0.86f + i % 3 * 0.09f), At(0.11f, 1), At(0.2f, 0.86f),
                At(0.16f, 0.86f - length * 0.5f),
                At(0.24f, 0.86f - length));
        }
        // The sleeves and the talisman come later and must not sway with the rags.
        mesh.Sway = null;
        for (int side = -1; side <= 1; side += 2)
        {
            // Sleeves without arms, and three claws each.
            mesh.Rig = Fixed(side > 0 ? GhostBone.ArmL : GhostBone.ArmR);
            // The last ring is narrower and darker and lies just past the cuff, so the sleeve
            // looks hollow.
            mesh.Loft([
                new(new(side * 0.28f, 1.26f, 0.05f), 0.03f, 0.035f, rag), new(new(side * 0.42f, 1.18f, 0.16f), 0.055f, 0.075f, rag),
                new(new(side * 0.47f, 1.2f, 0.3f), 0.07f, 0.11f, rag),
                new(new(side * 0.475f, 1.2f, 0.32f), 0.05f, 0.08f, rag.Shade(0.5f))], 10, Vector3.UnitY);
            for (int claw = -1; claw <= 1; claw++)
                mesh.Strand(0.016f, 0.014f, Vector3.UnitY, claws, new(side * 0.47f + claw * 0.025f, 1.21f, 0.3f),
                    new(side * 0.47f + claw * 0.04f, 1.23f, 0.38f), new(side * 0.47f + claw * 0.045f, 1.17f, 0.44f));
        }
    }

    /// <summary>
    /// Ignores the point, so that a whole piece follows one bone stiffly.
    /// </summary>
    private static Func<Vector3, Skin> Fixed(GhostBone bone) => _ => new Skin((byte)bone);
}
