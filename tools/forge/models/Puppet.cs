using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A few bones that are turned by a formula: hulls, wings, whatever floats.</summary>
public sealed class Puppet(params (string Name, int Parent, Vector3 Joint)[] bones) : IPosed
{
    private readonly Quaternion[] turns = [.. bones.Select(_ => Quaternion.Identity)];

    public IReadOnlyList<int> Parents { get; } = [.. bones.Select(bone => bone.Parent)];

    public Quaternion Whole => Quaternion.Identity;

    public Vector3 Shift { get; set; }

    public float Lids => 1;

    public Quaternion TurnOf(int bone) => turns[bone];

    public Skeleton ToSkeleton() => new([.. bones.Select(bone => new Bone(bone.Name, bone.Parent, Handedness.Mirror(bone.Joint)))]);

    /// <summary>In degrees against its parent, which must have been turned before.</summary>
    public void Turn(int bone, float yaw = 0, float pitch = 0, float roll = 0)
    {
        var turn = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch),
            float.DegreesToRadians(roll));
        turns[bone] = Parents[bone] < 0 ? turn : turns[Parents[bone]] * turn;
    }

    /// <param name="pose">Is told the angle of the round, from 0 to a whole turn.</param>
    public AnimationClip Bake(string name, float seconds, Action<float> pose) =>
        MotionBaker.Bake(name, seconds, name != "skill1", 0, this, time => pose(time / seconds * MathF.Tau));
}

/// <summary>Hangs in the air and bobs, while a part of it circles the upright axis.</summary>
public sealed class FloatingRecipe(Action<MeshBuilder> body, Action<MeshBuilder>? circling = null) : ModelRecipe
{
    private readonly Puppet puppet = new(("root", -1, default), ("carrier", 0, default), ("body", 1, default), ("circle", 1, default));

    protected override float Spot => 0;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => OtherGraphs.Still;

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse, Rig = _ => new Skin(2) };
        body(mesh);
        mesh.Rig = _ => new Skin(3);
        circling?.Invoke(mesh);
        return mesh;
    }

    protected override Skeleton Bones() => puppet.ToSkeleton();

    protected override AnimationClip[] Moves() =>
    [
        puppet.Bake("idle", 7, round =>
        {
            puppet.Shift = new Vector3(0, 0.035f * MathF.Sin(round * 2), 0);
            puppet.Turn(2, 14 * MathF.Sin(round));
            puppet.Turn(3, float.RadiansToDegrees(round));
        }),
    ];
}
