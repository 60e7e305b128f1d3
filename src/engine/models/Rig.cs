using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The bones of one model in the scene: how each is turned, where that brings it, and what hangs on it.
/// An <see cref="Animator"/> on the same node moves it; without one it stands at rest.
/// </summary>
public sealed class Rig : Component
{
    [Copied] private Skeleton? skeleton;
    private Quaternion[] turns = [];
    private Vector3[] joints = [];
    private readonly List<BonePoint> points = [];
    private SwingState? swing;
    private int lastSeen = int.MinValue / 2;

    public Skeleton? Skeleton
    {
        get => skeleton;
        set
        {
            skeleton = value;
            Prepare();
        }
    }

    /// <summary>Something that it moves was drawn in the last frame.</summary>
    public bool Seen => Clock.Frame - lastSeen <= 1;

    internal Animator? Mover { get; set; }

    /// <summary>Hair and cloth swing; not for what is far away, where nobody would see it.</summary>
    public bool Swings { get; internal set; } = true;

    /// <summary>How each bone is turned against its parent. Write here, then <see cref="Apply"/>.</summary>
    public Quaternion[] Pose { get; private set; } = [];

    /// <summary>Shift of the second bone, which carries the body.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>1 for open eyes, 0 for closed ones.</summary>
    public float Lids { get; set; } = 1;

    /// <summary>From the model at rest to its pose, for the shader.</summary>
    public Matrix4x4[] Matrices { get; private set; } = [];

    /// <summary>Where a joint is, in the space of this node.</summary>
    public Vector3 JointOf(int bone) => joints[bone];

    public Quaternion TurnOf(int bone) => turns[bone];

    /// <summary>Brings bones, matrices and what hangs on them up to date with the pose.</summary>
    public void Apply(float seconds = 0)
    {
        if (skeleton is null) return;
        var bones = skeleton.Bones;
        turns[0] = Pose[0];
        joints[0] = bones[0].Rest;
        for (var i = 1; i < bones.Length; i++)
        {
            var parent = bones[i].Parent;
            var offset = bones[i].Rest - bones[parent].Rest;
            if (i == 1) offset += Shift;
            turns[i] = turns[parent] * Pose[i];
            joints[i] = joints[parent] + Vector3.Transform(offset, turns[parent]);
        }
        if (Swings && seconds > 0 && skeleton.Swings.Length > 0)
        {
            (swing ??= new SwingState(skeleton)).Advance(Node.WorldMatrix, Pose, turns, joints, seconds);
        }
        for (var i = 0; i < bones.Length; i++)
        {
            var matrix = Matrix4x4.CreateFromQuaternion(turns[i]);
            matrix.Translation = joints[i] - Vector3.Transform(bones[i].Rest, turns[i]);
            Matrices[i] = matrix;
        }
        CloseLids(skeleton);
        foreach (var point in points) point.Follow(this);
    }

    /// <summary>It was put elsewhere: hair and cloth hang as if they had always been there.</summary>
    public void Settle() => swing = null;

    /// <summary>About to be drawn: what nobody saw until now has an old pose.</summary>
    internal void See()
    {
        lastSeen = Clock.Frame;
        if (Mover) Mover.Pose(0);
    }

    protected override void OnCreate() => Prepare();

    internal void Hold(BonePoint point)
    {
        points.Add(point);
        if (skeleton is not null) point.Follow(this);
    }

    internal void LetGo(BonePoint point) => points.Remove(point);

    private void Prepare()
    {
        var count = skeleton?.Bones.Length ?? 0;
        if (Pose.Length == count) return;
        Pose = new Quaternion[count];
        Array.Fill(Pose, Quaternion.Identity);
        turns = new Quaternion[count];
        joints = new Vector3[count];
        Matrices = new Matrix4x4[count];
        swing = null;
        Apply();
    }

    /// <summary>The drawing of an eye is squeezed to the line of its lashes.</summary>
    private void CloseLids(Skeleton bones)
    {
        if (Lids >= 1 || bones.Find("eyes") is not (> 0 and var eyes)) return;
        Matrices[eyes] = Matrix4x4.CreateScale(1, MathF.Max(Lids, 0.18f), 1, bones.Bones[eyes].Rest) * Matrices[eyes];
    }
}
