using System.Numerics;

namespace Lantern.Engine;

/// <summary>Keeps its node at a place of a bone: a hand, the head, a saddle. What is worn there hangs below.</summary>
public sealed class BonePoint : Component
{
    public string Bone = "";

    /// <summary>Seen from the joint, when the model is at rest.</summary>
    public Vector3 Offset;

    public Vector3 Turn;

    private Rig? rig;
    private string found = "?";
    private int number;
    private Quaternion turned = Quaternion.Identity;

    protected override void OnEnable()
    {
        rig = Node.GetAbove<Rig>();
        if (rig) rig.Hold(this);
    }

    protected override void OnDisable()
    {
        if (rig) rig.LetGo(this);
    }

    internal void Follow(Rig rig)
    {
        if (!ReferenceEquals(found, Bone))
        {
            found = Bone;
            number = Math.Max(0, rig.Skeleton!.Find(Bone));
            turned = Angles.ToRotation(Turn);
        }
        var turn = rig.TurnOf(number);
        Node.Place(rig.JointOf(number) + Vector3.Transform(Offset, turn), turn * turned);
    }
}
