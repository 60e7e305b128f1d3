/*
 * Builds the mesh of a lion-headed stone figure from separate blocks, each bound to one bone of a
 * human frame. Build goes from the pelvis up to the chest, then through the arm and leg of either
 * side, and ends with the head. Its helpers Block and Grow set the mesh's Rig before they draw,
 * and plain mesh calls after them keep the bone that was set last. The Warden passed in supplies
 * the paints and draws the extras. Shading and moss come last, because they work on the finished
 * vertices.
 */
using System.Numerics;

namespace Lantern.Forge;

/// <summary>A temple lion of stone that has stood up; jade burns in its joints. It is drawn at about twice its size.</summary>
public static class StoneGuardian
{
    /// <summary>Made for the <see cref="BodyFrame"/> of people, so the guardian knows all their movements.</summary>
    public static readonly Proportions Body = new() { Height = 1.9f, Head = 0.36f, Shoulders = 0.36f, Hips = 0.15f, Legs = 0.42f,
        Arms = 0.72f, Girth = 1.5f };

    /// <summary>
    /// Coarse goes straight into the mesh, and Seams draws its cracks only when it is 1. The order
    /// of the blocks is part of the result, since each takes the next seed.
    /// </summary>
    public static MeshBuilder Build(Warden look, int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        var bones = new BodyFrame(Body);
        // Taken by position from Stone, Dark, Core and Bands, so jade is whatever the core is: for
        // OfEmbers it is lava.
        var (stone, dark, jade, bronze) = look;
        Vector3 Joint(BodyBone bone) => bones.Rest[(int)bone];
        int seed = 5;
        // Moves the seed on with each rock, so a block put in between changes the seed of those
        // after it. Cracks need the stone paint and a Y size over 0.15: the chest at 0.24 gets
        // them, the block on top of it at 0.14 does not.
        void Block(BodyBone bone, Vector3 at, Vector3 size, Paint paint, float square = 4)
        {
            mesh.Rig = BodyFrame.Fixed(bone);
            mesh.Rock(at, size, paint, seed++, 0.09f, square);
            if (look.Seams && paint == stone && size.Y > 0.15f) Seams(mesh, at, size, jade, seed);
        }
        // Runs an extra with its origin at the given point. The scale comes before the move, so a
        // negative X mirrors the drawing about its own origin and not about the body's middle; X =
        // 0 stays unmirrored. Place has to return to identity, or the blocks that follow would be
        // moved too.
        void Grow(BodyBone bone, Vector3 at, Action<MeshBuilder>? draw)
        {
            mesh.Rig = BodyFrame.Fixed(bone);
            mesh.Place = Matrix4x4.CreateScale(at.X < 0 ? -1 : 1, 1, 1) * Matrix4x4.CreateTranslation(at);
            draw?.Invoke(mesh);
            mesh.Place = Matrix4x4.Identity;
        }

        Block(BodyBone.Pelvis, Joint(BodyBone.Pelvis), new(0.25f, 0.14f, 0.19f), dark);
        Block(BodyBone.Spine, Joint(BodyBone.Spine) + new Vector3(0, 0.05f, 0), new(0.2f, 0.13f, 0.16f), jade.Shade(0.75f), 3);
        var chest = Joint(BodyBone.Chest) + new Vector3(0, 0.14f, 0);
        Block(BodyBone.Chest, chest, new(0.4f, 0.24f, 0.27f), stone);
        Block(BodyBone.Chest, chest + new Vector3(0, 0.17f, -0.07f), new(0.3f, 0.14f, 0.2f), stone);
        // The seal that keeps it awake.
        mesh.Hoop(chest + new Vector3(0, 0.01f, 0.27f), Vector3.UnitZ, 0.125f, 0.022f, bronze, 20);
        // Like the hoop, it hangs on the chest only because the last Block set that rig.
        mesh.Ball(chest + new Vector3(0, 0.01f, 0.27f), new Vector3(0.085f, 0.085f, 0.035f), jade, 12);
        Grow(BodyBone.Chest, chest, look.Chest);

        for (int side = 0; side < 2; side++)
        {
            float x = side == 0 ? 1 : -1;
            // Relies on the order of BodyBone: the right arm starts four bones after the left, the
            // right leg three after, and the lower joints follow at +1 and +2.
            BodyBone arm = BodyBone.UpperArmL + side * 4, leg = BodyBone.ThighL + side * 3;
            Vector3 shoulder = Joint(arm), elbow = Joint(arm + 1), wrist = Joint(arm + 2), knee = Joint(leg + 1), ankle = Joint(leg + 2);
            Block(arm, shoulder + new Vector3(x * 0.05f, 0.05f, 0), new(0.2f, 0.17f, 0.2f), stone, 3);
            Block(arm, Vector3.Lerp(shoulder, elbow, 0.62f), new(0.1f, 0.17f, 0.11f), dark);
            Block(arm + 1, elbow, new(0.075f), jade, 2);
            Block(arm + 1, Vector3.Lerp(elbow, wrist, 0.55f), new(0.155f, 0.2f, 0.16f), stone);
            // Keeps the forearm's rig from the Block before it, so it must stay behind that call.
            mesh.Tube(Vector3.Lerp(elbow, wrist, 0.8f), Vector3.Lerp(elbow, wrist, 0.93f), 0.175f, 0.165f, bronze, 12);
            Block(arm + 2, wrist + new Vector3(x * 0.02f, -0.09f, 0.01f), new(0.12f, 0.1f, 0.13f), stone);
            for (int finger = -1; finger <= 1; finger++)
                Block(arm + 2, wrist + new Vector3(0, -0.19f, finger * 0.075f + 0.01f), new(0.07f, 0.055f, 0.036f), dark);
            Block(leg, Vector3.Lerp(Joint(leg), knee, 0.45f), new(0.125f, 0.2f, 0.14f), dark);
            Block(leg + 1, knee, new(0.07f), jade, 2);
            Block(leg + 1, Vector3.Lerp(knee, ankle, 0.5f), new(0.155f, 0.19f, 0.165f), stone);
            // Only X follows the ankle; height and depth are fixed, so the foot stays by the
            // ground whatever the length of the leg.
            Block(leg + 2, ankle with { Y = 0.06f, Z = 0.06f }, new(0.15f, 0.07f, 0.22f), dark);
            Grow(arm, shoulder + new Vector3(x * 0.05f, 0.08f, 0), look.Shoulder);
            Grow(arm + 1, Vector3.Lerp(elbow, wrist, 0.5f), look.Forearm);
        }
        // LionHead sets no rig of its own, so the head bone has to be chosen first.
        mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        LionHead(mesh, new Vector3(0, bones.Chin + 0.1f, 0.12f), stone, dark, jade);
        Grow(BodyBone.Head, new Vector3(0, bones.Chin + 0.1f, 0.12f), look.Head);

        mesh.Rig = null;
        Occlusion.Bake(mesh, 0.06f, 0.55f);
        if (look.Mossy) Moss(mesh, Paint.Of(0x7C9558, 0.1f));
        return mesh;
    }

    /// <summary>Cracks that run down a block, half sunk into it.</summary>
    private static void Seams(MeshBuilder mesh, Vector3 at, Vector3 size, Paint light, int seed)
    {
        // Five cracks stand 1.26 radians apart, about a fifth of a turn each, and the seed turns
        // the whole set.
        for (var crack = 0; crack < 5 && mesh.Coarse == 1; crack++)
            mesh.Loft([.. Enumerable.Range(0, 6).Select(i =>
            {
                var (ring, height) = MeshBuilder.Oval(0.5f + i * 0.42f, 3.5f);
                // The parity of ring and crack swings every other ring by 0.24 radians, which
                // makes the zigzag; neighbouring cracks swing the opposite way.
                var (x, z) = MeshBuilder.Oval(seed + crack * 1.26f + (i + crack) % 2 * 0.24f, 3.5f);
                // Rings 0 and 5 shrink to 0.004, so both ends taper.
                return new Ring(at + new Vector3(x * ring, height, z * ring) * size * 0.98f, i % 5 == 0 ? 0.004f : 0.016f,
                    light with { Ink = 0 });
            })], 4, Vector3.UnitZ);
    }

    /// <summary>Grows where rain falls, on the upper half.</summary>
    private static void Moss(MeshBuilder mesh, Paint moss)
    {
        // The loop variable is a reference, so the new paint lands in the mesh itself. Glowing and
        // shiny vertices are passed over, which keeps moss off them.
        foreach (ref var vertex in mesh.Vertices)
        {
            if (vertex.Paint.Glow > 0 || vertex.Paint.Sheen > 0.5f) continue;
            // Moss needs a normal that points well up and a height over 0.5. With a normal Y of
            // 0.8 at height 1.0, level is 0.55 and high is 0.5, so 0.275 of the paint turns to
            // moss; the most is 0.8.
            float level = Math.Clamp((vertex.Normal.Y - 0.55f) * 2.2f, 0, 0.8f), high = Math.Clamp(vertex.Position.Y - 0.5f, 0, 1);
            vertex.Paint = Paint.Mix(vertex.Paint, moss, level * high);
        }
    }

    /// <summary>
    /// Counts its own seeds from 31, so adding or removing body blocks leaves the head as it was.
    /// All positions are offsets from the head's centre.
    /// </summary>
    private static void LionHead(MeshBuilder mesh, Vector3 at, Paint stone, Paint dark, Paint jade)
    {
        int seed = 31;
        void Stone(float x, float y, float z, Vector3 size, Paint paint) =>
            mesh.Rock(at + new Vector3(x, y, z), size, paint, seed++, 0.05f, 3);
        Stone(0, 0, 0, new(0.19f, 0.18f, 0.18f), stone);
        Stone(0, -0.06f, 0.13f, new(0.135f, 0.075f, 0.1f), stone);
        Stone(0, -0.015f, 0.225f, new(0.05f, 0.035f, 0.03f), dark);
        Stone(0, -0.165f, 0.1f, new(0.12f, 0.045f, 0.09f), dark);
        mesh.Box(at + new Vector3(0, -0.122f, 0.12f), new(0.2f, 0.03f, 0.16f), jade.Shade(0.8f));
        for (int side = -1; side <= 1; side += 2)
        {
            mesh.Ball(at + new Vector3(side * 0.08f, 0.05f, 0.155f), new Vector3(0.036f, 0.03f, 0.025f), jade, 8);
            Stone(side * 0.085f, 0.1f, 0.16f, new(0.075f, 0.032f, 0.045f), dark);
            Stone(side * 0.17f, 0.16f, 0, new(0.04f, 0.06f, 0.035f), stone);
            mesh.Blade(at + new Vector3(side * 0.075f, -0.14f, 0.2f), at + new Vector3(side * 0.08f, -0.05f, 0.215f), 0.016f, 0.014f,
                Vector3.UnitZ,
                Paint.Of(0xE8E0CC, 0.4f));
        }
        // The mane: three rows of curls.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9; i++)
            {
                // SinCos gives the sine first, so angle 0 is the crown. Nine curls run from -2.25
                // to 2.25 radians, about 129 degrees to either side, and leave the chin free. The
                // middle row is shifted by 0.12, and each row is wider and further back than the
                // one before.
                var (x, y) = MathF.SinCos((i / 4f - 1) * 2.25f + row % 2 * 0.12f);
                mesh.Ball(at + new Vector3(x, y, 0) * (0.2f + row * 0.018f) - new Vector3(0, 0, 0.02f + row * 0.075f), 0.058f,
                    row % 2 == 0 ? dark : stone, 7, true);
            }
    }
}
