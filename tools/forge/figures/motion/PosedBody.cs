using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Turns a <see cref="Pose"/> into one matrix a bone. Create one for each figure and call <see cref="Take"/> every frame.
/// Skirts, hair and scarves follow in PosedCloth.cs.
/// </summary>
public sealed partial class PosedBody : IPosed
{
    private const float Degree = MathF.PI / 180;

    private readonly BodyFrame frame;
    private readonly Vector3[] joints = new Vector3[(int)BodyBone.Count];
    private readonly Quaternion[] turns = new Quaternion[(int)BodyBone.Count];

    public PosedBody(BodyFrame frame)
    {
        this.frame = frame;
        Take(new Pose());
    }

    /// <summary>For the shader: from the rest position to the posed one.</summary>
    public Matrix4x4[] Matrices { get; } = new Matrix4x4[(int)BodyBone.Count];

    IReadOnlyList<int> IPosed.Parents => BodyFrame.Parents;

    public Vector3 Shift => Joint(BodyBone.Pelvis) - frame.Rest[(int)BodyBone.Pelvis];

    public float Lids { get; private set; } = 1;

    public Quaternion Whole { get; private set; } = Quaternion.Identity;

    public Quaternion TurnOf(int bone) => turns[bone];

    public Vector3 Joint(BodyBone bone) => joints[(int)bone];
    public Quaternion Turn(BodyBone bone) => turns[(int)bone];

    public Matrix4x4 Grip(int side) => frame.Grip(side) * Matrices[(int)BodyBone.HandL + side * 4];

    public void Take(Pose pose, Air air = default)
    {
        float leg = frame.Hip - frame.Ankle;
        Put(BodyBone.Root, Vector3.Zero, Quaternion.Identity);
        Put(BodyBone.Pelvis, frame.Rest[(int)BodyBone.Pelvis] + pose.Hips * leg, Euler(pose.HipTurn));
        Follow(BodyBone.Spine, BodyBone.Pelvis, Euler(pose.Back * 0.45f));
        Follow(BodyBone.Chest, BodyBone.Spine, Euler(pose.Back * 0.55f));
        Follow(BodyBone.Neck, BodyBone.Chest, Euler(pose.Head * 0.4f));
        Follow(BodyBone.Head, BodyBone.Neck, Euler(pose.Head * 0.6f));

        var right = new Arm(1, pose.HandR, pose.Elbows.Y, Direction(1, pose.BladeR), pose.BladeR.Z);
        TakeArm(right);
        Write(BodyBone.HandR);
        var left = new Arm(0, pose.HandL, pose.Elbows.X, Direction(0, pose.BladeL), pose.BladeL.Z);
        TakeArm(pose.Both.X > 0 ? JoinHands(left, pose.Both) : left);
        TakeLeg(0, pose.FootL * leg, pose.StepL);
        TakeLeg(1, pose.FootR * leg, pose.StepR);

        ground = pose.Ground;
        TakeRobe(air);
        TakeStrand(BodyBone.HairTop, BodyBone.Head, air);
        TakeStrand(BodyBone.TailTop, BodyBone.Chest, air);
        for (int side = 0; side < 2; side++) Follow(BodyBone.SleeveL + side, BodyBone.ForearmL + side * 4, Quaternion.Identity);
        for (var bone = BodyBone.Root; bone < BodyBone.Count; bone++) Write(bone);
        Lids = pose.Eyes;
        Whole = Euler(new Vector3(0, pose.Whirl, 0));
        Follow(BodyBone.Eyes, BodyBone.Head, Quaternion.Identity);
    }

    private void Put(BodyBone bone, Vector3 joint, Quaternion turn) => (joints[(int)bone], turns[(int)bone]) = (joint, turn);

    private Vector3 Carried(BodyBone bone, BodyBone parent) => Joint(parent)
        + Vector3.Transform(frame.Rest[(int)bone] - frame.Rest[(int)parent], Turn(parent));

    private void Follow(BodyBone bone, BodyBone parent, Quaternion turn) => Put(bone, Carried(bone, parent), Turn(parent) * turn);

    private void Write(BodyBone bone) => Matrices[(int)bone] = Matrix4x4.CreateTranslation(-frame.Rest[(int)bone])
        * Matrix4x4.CreateFromQuaternion(Turn(bone)) * Matrix4x4.CreateTranslation(Joint(bone));

    private static Quaternion Euler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, -degrees.Z * Degree);

    /// <param name="Hand">Outward and up in degrees, reach as a share of the arm.</param>
    /// <param name="Blade">Where the blade points, obeyed as far as the hand is firm.</param>
    /// <param name="Shaft">A place to grasp instead, as far as Grasp says.</param>
    private readonly record struct Arm(int Side, Vector3 Hand, float Elbow, Vector3 Blade, float Firm, Vector3 Shaft = default, float Grasp = 0);

    /// <summary>The direction (outward, up) for one side, seen from the chest.</summary>
    private Vector3 Direction(int side, Vector3 degrees)
    {
        var (outward, ahead) = MathF.SinCos(degrees.X * Degree);
        var (up, level) = MathF.SinCos(degrees.Y * Degree);
        return Vector3.Transform(new Vector3((side == 0 ? outward : -outward) * level, up, ahead * level), Turn(BodyBone.Chest));
    }

    /// <summary>The left hand also takes hold of the weapon in the right one.</summary>
    private Arm JoinHands(Arm left, Vector2 both)
    {
        var grip = Grip(1);
        var along = Vector3.TransformNormal(Vector3.UnitY, grip);
        return left with
        {
            Blade = Vector3.Normalize(Vector3.Lerp(left.Blade, along, both.X)), Firm = MathF.Max(left.Firm, both.X),
            Shaft = Vector3.Transform(new Vector3(0, both.Y, 0), grip), Grasp = both.X,
        };
    }

    private void TakeArm(Arm arm)
    {
        BodyBone clavicle = BodyBone.ClavicleL + arm.Side * 4, upper = clavicle + 1, fore = clavicle + 2, hand = clavicle + 3;
        float x = arm.Side == 0 ? 1 : -1, length = frame.Build.Arms, first = frame.UpperArm;
        // A raised arm takes its shoulder along.
        Follow(clavicle, BodyBone.Chest, Euler(new Vector3(0, 0, -x * 22 * Math.Clamp((arm.Hand.Y + 10) / 90, 0, 1))));
        var shoulder = Carried(upper, clavicle);
        var goal = shoulder + Direction(arm.Side, arm.Hand) * arm.Hand.Z * length;
        // The wrist stays beside the shaft, not in it.
        if (arm.Grasp > 0) goal = Vector3.Lerp(goal, arm.Shaft - Vector3.Normalize(arm.Shaft - shoulder) * 0.06f, arm.Grasp);
        var pole = Vector3.Transform(new Vector3(x * (0.35f + arm.Elbow * 1.4f), -0.55f + arm.Elbow * 0.8f, -0.75f), Turn(BodyBone.Chest));
        var elbow = Joints.Bend(shoulder, ref goal, first, length - first, pole);

        // How the arm was built: hanging a little aside, the thumb in front.
        Vector3 down = new(x * MathF.Sin(BodyFrame.ArmSpread), -MathF.Cos(BodyFrame.ArmSpread), 0), thumb = Vector3.UnitZ;
        Vector3 upperWay = Vector3.Normalize(elbow - shoulder), foreWay = Vector3.Normalize(goal - elbow);
        Put(upper, shoulder, Joints.Between(down, thumb, upperWay, Directions.Across(upperWay, -pole)));
        var bent = Directions.Shortest(Vector3.Transform(down, Turn(upper)), foreWay) * Turn(upper);
        Put(fore, elbow, HangSleeve(foreWay, Vector3.Transform(thumb, bent)) * bent);
        Put(hand, goal, Turn(fore));
        if (arm.Firm <= 0) return;

        // The thumb side follows the blade, while the fingers stay near the line of the forearm.
        var fingers = foreWay - arm.Blade * Vector3.Dot(foreWay, arm.Blade);
        if (fingers.Length() < 0.25f) fingers += Vector3.Transform(down - thumb, Turn(fore)) * 0.3f;
        var held = Joints.Between(down, thumb, Directions.Across(arm.Blade, fingers), arm.Blade);
        Put(hand, goal, Quaternion.Slerp(Turn(fore), held, MathF.Min(arm.Firm, 1)));
    }

    /// <summary>Rolls a level forearm until the thumb is above and the wide sleeve below it.</summary>
    private static Quaternion HangSleeve(Vector3 foreWay, Vector3 thumb)
    {
        var up = Directions.Across(foreWay, Vector3.UnitY);
        float roll = MathF.Atan2(Vector3.Dot(Vector3.Cross(thumb, up), foreWay), Vector3.Dot(thumb, up));
        float level = BodyFrame.Smooth(Math.Clamp((0.85f - MathF.Abs(foreWay.Y)) / 0.35f, 0, 1));
        return Quaternion.CreateFromAxisAngle(foreWay, Math.Clamp(roll, -1.9f, 1.9f) * level);
    }

    private void TakeLeg(int side, Vector3 shift, Vector3 step)
    {
        BodyBone thigh = BodyBone.ThighL + side * 3, shin = thigh + 1, foot = thigh + 2;
        float x = side == 0 ? 1 : -1;
        var hip = Carried(thigh, BodyBone.Pelvis);
        var ankle = frame.Rest[(int)foot] + shift with { X = shift.X * x };
        var (aside, ahead) = MathF.SinCos(step.Z * Degree);
        // Knees follow most of the turn of the hips. In a raised leg they point up rather than into the body.
        var turn = Quaternion.Slerp(Quaternion.Identity, Turn(BodyBone.Pelvis), 0.7f);
        var pole = Vector3.Transform(new Vector3(aside * x, 0, ahead), turn) + new Vector3(0, 0.25f, 0);
        var knee = Joints.Bend(hip, ref ankle, frame.Hip - frame.Knee, frame.Knee - frame.Ankle, pole);
        Vector3 thighWay = Vector3.Normalize(knee - hip), shinWay = Vector3.Normalize(ankle - knee);
        Put(thigh, hip, Joints.Between(-Vector3.UnitY, Vector3.UnitZ, thighWay, Directions.Across(thighWay, pole)));
        Put(shin, knee, Joints.Between(-Vector3.UnitY, Vector3.UnitZ, shinWay, Directions.Across(shinWay, pole)));
        Put(foot, ankle, Quaternion.CreateFromYawPitchRoll(step.Y * x * Degree, -step.X * Degree, 0));
    }
}
