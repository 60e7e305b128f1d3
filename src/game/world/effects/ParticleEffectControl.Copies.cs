using System.Numerics;

namespace Lantern;

// Flourishes of blows and skills: each time a copy, which lives for a few seconds.
public partial class ParticleEffectControl
{
    private const float BoundSeconds = 3;

    // What is copied: the first two stay where they appeared, the others go along with their owner

    public Node?[] objAttackSelf = [];
    public Node?[] objSkillSelf = [];
    public Node?[] objAttackSelfBind = [];
    public Node?[] objSkillSelfBind = [];

    /// <summary>Skills appear at their target.</summary>
    public bool isTarget;
    public float attackContinueTime = 3;
    public float skillContinueTime = 3;

    private readonly List<Node> list = [];

    public void PlayAttack()
    {
        foreach (var part in objAttackSelfBind) CopyEffect(part, true, false, null, attackContinueTime);
        foreach (var part in objAttackSelf) CopyEffect(part, false, false, null, attackContinueTime);
    }

    public void PlaySkill(Eff? eff)
    {
        foreach (var part in objSkillSelfBind) CopyEffect(part, true, false, null, BoundSeconds);
        var target = isTarget ? TargetOf(eff) : null;
        foreach (var part in objSkillSelf) CopyEffect(part, false, isTarget, target, skillContinueTime);
    }

    public void CopyEffect(Node? clone, bool needBind, bool isTarget, Node? target, float continue_time)
    {
        if (!clone) return;
        TryRemoveList();
        var copy = clone.Copy(clone.Parent);
        if (!needBind)
        {
            if (isTarget && target)
            {
                copy.SetParent(target);
                (copy.LocalScale, copy.LocalPosition) = (Vector3.One, Vector3.Zero);
            }
            copy.SetParent(Global.mGameReceive, keepWorld: true);
        }
        copy.QXHideShow();
        copy.Destroy(continue_time);
        list.Add(copy);
    }

    public void TryRemoveList() => list.RemoveAll(static copy => copy.Destroyed);

    private static Node? TargetOf(Eff? eff)
    {
        if (eff is not { paramID: not 0 }) return null;
        return (DisplayMap.mLayerMid?.find_object(eff.paramID) as Player3D).OrNull()?.Node;
    }

    private void DestroyCopies()
    {
        foreach (var copy in list) copy.Destroy();
        list.Clear();
    }
}
