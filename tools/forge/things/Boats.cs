/*
 * Draws three boats and gives a boat its bones, moves and mount points. BoatRecipe takes the
 * drawing as a delegate and does the rest alike for each boat: one bone carries everything, and
 * three moves rock it. Skiff and Dragon share Hull, which is built from the cross-sections of Cut;
 * Lotus is round and has its own shape. The stern lies at negative z, the bow at positive z.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>It rocks, and lifts its nose when it is under way.</summary>
public sealed class BoatRecipe(Action<MeshBuilder> draw) : ModelRecipe
{
    private readonly Puppet hull = new(("hull", -1, Vector3.Zero));

    protected override float Spot => 0;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        draw(mesh);
        return mesh;
    }

    protected override Skeleton Bones() => hull.ToSkeleton();

    protected override AnimationClip[] Moves()
    {
        // Sine and cosine alone drive the motion, so it closes after a full turn of round. Both
        // lines change the one hull that is baked.
        Action<float> Rock(float pitch) => round =>
        {
            hull.Turn(0, 0, pitch + MathF.Cos(round), 1.7f * MathF.Sin(round));
            hull.Shift = Up(0.02f * MathF.Sin(round));
        };
        // Only run has the pitch of -3 that holds the nose up; skill1 rocks like idle, but in 1
        // second instead of 3.2.
        return [hull.Bake("idle", 3.2f, Rock(0)), hull.Bake("run", 1.4f, Rock(-3)), hull.Bake("skill1", 1, Rock(0))];
    }

    /// <summary>
    /// The points hang on the bone by its name, so they rock with the boat.
    /// </summary>
    protected override Dictionary<string, object> Points(Node root) => new()
    {
        ["mountPoint"] = Prefabs.AddPoint(root, "mountpt", "hull", new Vector3(0, Boats.Floor, 0)),
        ["mountPoint1"] = Prefabs.AddPoint(root, "mountpt1", "hull", new Vector3(0, Boats.Floor, 0.45f)),
        ["mountPoint2"] = Prefabs.AddPoint(root, "mountpt2", "hull", new Vector3(0, Boats.Floor, -0.4f)),
    };
}

public static class Boats
{
    /// <summary>
    /// Height of the planks amidships and of the mount points; towards the ends Cut raises the
    /// planks above it.
    /// </summary>
    public const float Floor = 0.1f;

    private const int Steps = 10;

    /// <summary>Open, with a lantern at its bow.</summary>
    public static void Skiff(MeshBuilder mesh)
    {
        var lacquer = Paint.Of(0x6E2C24, 0.6f);
        Hull(mesh, lacquer);
        mesh.Tube(new(0, 0.3f, 1.3f), new(0, 1.25f, 1.62f), 0.02f, lacquer);
        mesh.Tube(new(0, 1.25f, 1.62f), new(0, 1.1f, 1.72f), 0.008f, Gold);
        mesh.Ball(new(0, 0.98f, 1.72f), new Vector3(0.11f, 0.14f, 0.11f), Paint.Of(0xFF9A4A, 0.3f, 0.9f), 10);
    }

    public static void Lotus(MeshBuilder mesh)
    {
        Paint leaf = Paint.Of(0x4AA878, 0.4f), heart = Light(0xFFDC70);
        mesh.Lathe(20, (1.6f, -0.02f, leaf), (1.62f, 0.05f, leaf.Shade(1.2f)), (0.9f, 0.02f, leaf), (0.9f, 0.02f, Gold),
            (0.88f, Floor, heart), (0, Floor, heart));
        for (var i = 0; i < 36; i++)
        {
            // Three rings of twelve petals. Ring 1 is turned by half a petal to fill the gaps of
            // ring 0. Outer rings lie flatter: the tips go from 1.2 out and 0.8 up to 1.78 out and
            // 0.3 up.
            var ring = i / 12;
            var way = Round((i + ring * 0.5f) / 12, 1);
            mesh.Leaf(0.3f, Up(1) - way * (1 - ring * 0.4f), Fade(Paint.Of(0xFFF0F0, 0.3f, 0.35f), Paint.Of(0xF06C9C, 0.4f, 0.25f), 0.15f),
                way * 0.8f + Up(0.03f), way * (1.12f + ring * 0.13f) + Up(0.28f - ring * 0.08f),
                way * (1.2f + ring * 0.29f) + Up(0.8f - ring * 0.25f));
        }
        for (var i = 0; i < 14; i++) mesh.Ball(Round(i / 14f, 0.86f, 0.2f), 0.04f, heart, 5);
    }

    public static void Dragon(MeshBuilder mesh)
    {
        // Only the hull is stretched, so Place must go back to identity before the rest is drawn.
        // Height keeps its scale of 1, and Floor still fits.
        mesh.Place = Matrix4x4.CreateScale(1.25f, 1, 1.35f);
        Hull(mesh, Red with { Sheen = 0.6f });
        mesh.Place = Matrix4x4.Identity;
        var look = Serpent.Ember with { Scales = Gold, Belly = Red, Mane = Red, Grade = 2 };
        Vector3[] neck = [new(0, 0.2f, 1.6f), new(0, 0.6f, 2.15f), new(0, 1.15f, 2), new(0, 1.6f, 2.1f)];
        mesh.Rope(along => 0.24f - along * 0.09f, _ => Gold, neck);
        foreach (var at in MeshBuilder.Curve(neck, 7)) mesh.Horn(0.09f, Red, at, at + new Vector3(0, 0.16f, -0.38f));
        mesh.Put(neck[^1], 2.3f, () => look.Head(mesh));
        mesh.Horn(0.2f, Gold, new(0, 0.25f, -1.7f), new(0, 0.7f, -2.25f), new(0, 1.3f, -2.2f));
        for (var i = -1; i <= 1; i++)
            mesh.Flame(new(0, 1.1f, -2.25f), new(i * 0.25f, 1.8f - Math.Abs(i) * 0.15f, -2.45f), 0.13f, Gold, Red);
        // The roof keeps to the stern, so that whoever steers can be seen from above.
        var roof = new Vector3(0, 2.15f, -1.05f);
        mesh.Put(roof, 0.95f, () => mesh.Eaves(4, 0.45f, Paint.Of(0xF4C040, 0.5f), Red));
        mesh.Both(() =>
        {
            foreach (var z in new[] { -0.65f, -1.45f }) mesh.Tube(new(0.48f, 0.2f, z), new(0.48f, roof.Y, z), 0.03f, Red, 6);
            // Rope and lanterns follow the same three points, so change them together.
            mesh.Rope(0.01f, Gold, new(0.66f, 2.15f, -0.4f), new(0.72f, 1.3f, 0.6f), new(0.15f, 1.25f, 1.9f));
            foreach (var at in MeshBuilder.Curve([new(0.66f, 2.15f, -0.4f), new(0.72f, 1.3f, 0.6f), new(0.15f, 1.25f, 1.9f)], 6)[..5])
                mesh.Lantern(at, 0.22f);
        });
    }

    private static void Hull(MeshBuilder mesh, Paint lacquer)
    {
        var plank = Paint.Of(0xC29A62, 0.25f);
        var steps = Enumerable.Range(0, Steps + 1).ToArray();
        mesh.Sheet(steps.Select(i => Cut(i, 0, -0.12f)), lacquer, false, true);
        // Laid from bow to stern, against the order of the outside, so that its faces look inward.
        mesh.Sheet(steps.Select(i => Cut(Steps - i, 0.03f, Floor)), plank, false, true);
        // Corners 0 and 3 of a cut are its upper edges; the inset of 0.015 sets the rim midway
        // between outside and inside.
        foreach (var rim in new[] { 0, 3 })
            mesh.Loft([.. steps.Select(i => new Ring(Cut(i, 0.015f, 0)[rim], 0.03f, Gold))], 6, Vector3.UnitY);
        mesh.Box(new(0, 0.27f, -0.85f), new(0.82f, 0.05f, 0.24f), plank.Shade(1.1f));
    }

    /// <summary>
    /// Gives four corners, from one upper edge down and across to the other. Without inset, step 5
    /// is 0.58 wide to each side and 0.28 high; at step 10 the width shrinks to 0.017 and the rise
    /// of 0.34 lifts the edge to 0.62, which makes the ends pointed and upturned.
    /// </summary>
    private static Vector3[] Cut(int step, float inset, float bottom)
    {
        float along = step * 2f / Steps - 1, rise = 0.34f * MathF.Pow(along, 4);
        var wide = (0.58f - inset) * (1 - MathF.Pow(MathF.Abs(along), 2.6f) * 0.97f);
        return
        [
            new(-wide, 0.28f + rise, along * 1.6f), new(-wide * 0.78f, bottom + rise, along * 1.52f),
            new(wide * 0.78f, bottom + rise, along * 1.52f), new(wide, 0.28f + rise, along * 1.6f),
        ];
    }
}
