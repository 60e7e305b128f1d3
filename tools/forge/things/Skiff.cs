/*
 * Supplies a ModelRecipe with a boat's mesh, its single bone, three clips and the points where
 * riders stand. Cut gives the cross-sections from which Mesh lays hull, floor and rails. Moves
 * bakes its clips by having Hull.Rock set a pose for each moment, which the baker takes through
 * IPosed. Mesh and Points share Floor, so riders stay on the planks if it changes.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>An open boat with a lantern at its bow. It rocks, and lifts its nose when it is under way.</summary>
public sealed class SkiffRecipe : ModelRecipe
{
    /// <summary>
    /// An even number puts a cut at the exact middle, where the boat is widest.
    /// </summary>
    private const int Steps = 10;
    private const float Floor = 0.1f;

    protected override float Spot => 0;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        Paint lacquer = Paint.Of(0x6E2C24, 0.6f), plank = Paint.Of(0xC29A62, 0.25f), gold = Paint.Of(0xE0B25A, 0.8f);
        mesh.Sheet(Enumerable.Range(0, Steps + 1).Select(i => Cut(i, 0, -0.12f)), lacquer, false, true);
        // Running the cuts backwards turns this sheet's faces the other way from the hull's, into
        // the boat. The inset of 0.03 leaves a wall between them.
        mesh.Sheet(Enumerable.Range(0, Steps + 1).Select(i => Cut(Steps - i, 0.03f, Floor)), plank, false, true);
        // Entries 0 and 3 of a cut are its upper edges. The inset of 0.015 centres the rail on the
        // wall.
        foreach (var rim in new[] { 0, 3 }) mesh.Loft([.. Enumerable.Range(0, Steps + 1).Select(i => new Ring(Cut(i, 0.015f, 0)[rim], 0.03f, gold))], 6, Vector3.UnitY);
        mesh.Box(new(0, 0.27f, -0.85f), new(0.82f, 0.05f, 0.24f), plank.Shade(1.1f));
        mesh.Tube(new(0, 0.3f, 1.3f), new(0, 1.25f, 1.62f), 0.02f, lacquer);
        mesh.Tube(new(0, 1.25f, 1.62f), new(0, 1.1f, 1.72f), 0.008f, gold);
        mesh.Ball(new(0, 0.98f, 1.72f), new Vector3(0.11f, 0.14f, 0.11f), Paint.Of(0xFF9A4A, 0.3f, 0.9f), 10);
        return mesh;
    }

    protected override Skeleton Bones() => new([new Bone("hull", -1, Vector3.Zero)]);

    protected override AnimationClip[] Moves()
    {
        // One pose serves all clips, since Rock overwrites it whole. Dividing by the clip's length
        // makes one full swing per clip, so the loops close.
        var hull = new Hull();
        return
        [
            MotionBaker.Bake("idle", 3.2f, true, 0, hull, time => hull.Rock(time / 3.2f, 0)),
            MotionBaker.Bake("run", 1.4f, true, 0, hull, time => hull.Rock(time / 1.4f, -0.05f)),
            MotionBaker.Bake("skill1", 1, false, 0, hull, time => hull.Rock(time, 0)),
        ];
    }

    protected override Dictionary<string, object> Points(Node root) => new()
    {
        ["mountPoint"] = Prefabs.AddPoint(root, "mountpt", "hull", new Vector3(0, Floor, 0)),
        ["mountPoint1"] = Prefabs.AddPoint(root, "mountpt1", "hull", new Vector3(0, Floor, 0.45f)),
        ["mountPoint2"] = Prefabs.AddPoint(root, "mountpt2", "hull", new Vector3(0, Floor, -0.4f)),
    };

    private static Vector3[] Cut(int step, float inset, float bottom)
    {
        // Steps 0 to 10 become -1 to 1. At step 5 the half width is 0.58 with no rise; at either
        // end it is about 0.017, with the rim lifted by 0.34.
        float along = step * 2f / Steps - 1, wide = (0.58f - inset) * (1 - MathF.Pow(MathF.Abs(along), 2.6f) * 0.97f), rise = 0.34f * MathF.Pow(along, 4);
        return
        [
            new(-wide, 0.28f + rise, along * 1.6f), new(-wide * 0.78f, bottom + rise, along * 1.52f),
            new(wide * 0.78f, bottom + rise, along * 1.52f), new(wide, 0.28f + rise, along * 1.6f),
        ];
    }

    private sealed class Hull : IPosed
    {
        private Quaternion turn;

        public IReadOnlyList<int> Parents => [-1];

        public Quaternion Whole => Quaternion.Identity;

        public Vector3 Shift { get; private set; }

        public float Lids => 1;

        public Quaternion TurnOf(int bone) => turn;

        /// <summary>
        /// Shares 0 and 1 give the same pose. A negative pitch lifts the bow, which points to +Z;
        /// at -0.05 the swing of 0.018 never brings it level.
        /// </summary>
        public void Rock(float share, float pitch)
        {
            var (sin, cos) = MathF.SinCos(share * MathF.Tau);
            (turn, Shift) = (Quaternion.CreateFromYawPitchRoll(0, pitch + 0.018f * cos, 0.03f * sin), new Vector3(0, 0.02f * sin, 0));
        }
    }
}
