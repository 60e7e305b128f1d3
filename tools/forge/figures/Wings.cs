using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A pair of wings that beat slowly behind whoever wears them, and lie back when he runs.</summary>
/// <param name="root">Colour near the body.</param>
/// <param name="tip">Colour of the long feathers' ends.</param>
/// <param name="glow">How much the ends shine by themselves.</param>
public sealed class WingsRecipe(int root, int tip, float glow) : ModelRecipe
{
    private enum Joint { Root, InnerL, OuterL, InnerR, OuterR }

    private const float Elbow = 0.42f;

    private static readonly int[] Above = [-1, 0, 1, 0, 3];

    protected override float Spot => 0;

    protected override int Far => FarPeople;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        for (int side = 1; side >= -1; side -= 2)
        {
            mesh.Rig = place => SkinOf(place, side);
            Wing(mesh, side);
        }
        mesh.Rig = null;
        return mesh;
    }

    protected override Skeleton Bones() => new(
    [
        new Bone("root", -1, Vector3.Zero), At("innerl", 0, new(0.05f, 0.02f, 0)), At("outerl", 1, Arm(Elbow, 1)),
        At("innerr", 0, new(-0.05f, 0.02f, 0)), At("outerr", 3, Arm(Elbow, -1)),
    ], []);

    protected override AnimationClip[] Moves()
    {
        var pair = new Pair();
        return
        [
            MotionBaker.Bake("idle", 2.8f, true, 0, pair, time => pair.Beat(time / 2.8f, lift: 6, sweep: 13, back: 8)),
            MotionBaker.Bake("run", 0.8f, true, 0, pair, time => pair.Beat(time / 0.8f, lift: -4, sweep: 9, back: 34)),
            MotionBaker.Bake("skill1", 1, false, 0, pair, time => pair.Beat(time, lift: 10, sweep: 38, back: 0)),
        ];
    }

    private static Bone At(string name, int parent, Vector3 rest) => new(name, parent, Handedness.Mirror(rest));

    /// <summary>The line that carries the feathers.</summary>
    private static Vector3 Arm(float along, int side) =>
        new(side * (0.05f + along * 0.82f), 0.02f + 0.42f * MathF.Sin(along * 2.1f), -0.05f - 0.1f * along);

    private static Skin SkinOf(Vector3 place, int side)
    {
        var inner = (byte)(side > 0 ? Joint.InnerL : Joint.InnerR);
        var bend = MathF.Abs(Arm(Elbow, side).X);
        return new Skin(inner, (byte)(inner + 1), BodyFrame.Smooth(Math.Clamp((MathF.Abs(place.X) - bend + 0.09f) / 0.18f, 0, 1)));
    }

    private void Wing(MeshBuilder mesh, int side)
    {
        Paint inside = Paint.Of(root, 0.4f), end = Paint.Of(tip, 0.6f, glow);
        // From behind: the long ones, and two rows of cover that lie on them.
        Feathers(mesh, side, count: 13, length: 0.86f, width: 0.062f, depth: 0, along => Paint.Mix(inside, end, along * along));
        Feathers(mesh, side, count: 11, length: 0.46f, width: 0.056f, depth: 0.014f, along => Paint.Mix(inside, end, along * 0.45f));
        Feathers(mesh, side, count: 9, length: 0.24f, width: 0.05f, depth: 0.026f, _ => inside);
        mesh.Strand(0.04f, 0.034f, Vector3.UnitZ, inside.Shade(1.05f), Arm(0, side), Arm(0.3f, side), Arm(0.65f, side), Arm(1, side));
    }

    private static void Feathers(MeshBuilder mesh, int side, int count, float length, float width, float depth, Func<float, Paint> paint)
    {
        for (int i = 0; i < count; i++)
        {
            float along = i / (count - 1f);
            // Near the body they hang down, at the end they reach out.
            var (out_, down) = MathF.SinCos(-0.1f + along * 1.55f);
            var way = new Vector3(side * out_, -down, -0.12f);
            var from = Arm(along, side) + new Vector3(0, 0, -depth);
            float reach = length * (0.62f + 0.38f * MathF.Sin(along * 2.4f));
            mesh.Strand(width, 0.007f, Vector3.UnitZ, paint, from, from + way * (reach * 0.5f) + new Vector3(0, 0.02f, 0), from + way * reach);
        }
    }

    private sealed class Pair : IPosed
    {
        private readonly Quaternion[] turns = new Quaternion[Above.Length];

        public IReadOnlyList<int> Parents => Above;

        public Quaternion Whole => Quaternion.Identity;

        public Vector3 Shift => Vector3.Zero;

        public float Lids => 1;

        public Quaternion TurnOf(int bone) => turns[bone];

        /// <param name="time">Share of a beat; the ends follow the roots.</param>
        public void Beat(float time, float lift, float sweep, float back)
        {
            turns[0] = Quaternion.Identity;
            float beat = MathF.Sin(time * MathF.Tau), late = MathF.Sin(time * MathF.Tau - 0.9f);
            for (int side = 0; side < 2; side++)
            {
                int way = side == 0 ? 1 : -1, bone = 1 + side * 2;
                turns[bone] = Turn(way * back, way * (lift + sweep * beat));
                turns[bone + 1] = turns[bone] * Turn(way * back * 0.5f, way * sweep * 0.7f * late);
            }
        }

        private static Quaternion Turn(float yaw, float roll) => Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, roll * MathF.PI / 180);
    }
}
