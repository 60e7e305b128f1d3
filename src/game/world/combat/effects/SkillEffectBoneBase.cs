using System.Numerics;

namespace Lantern;

/// <summary>Lends a part of an effect to a character. Whoever rebuilds the figure gives it back first.</summary>
public partial class SkillEffectBoneBase : Component
{
    public Node? _Effect;
    public Node? _defaultParent;
    public Player3D? _SkillPlayer3D;

    public void SetBone(Node? effectParent, Player3D? skillPlayer3D)
    {
        if (!_defaultParent) _defaultParent = Node.Parent;
        if (!_Effect || !effectParent) return;
        _SkillPlayer3D = skillPlayer3D;
        _Effect.SetParent(effectParent);
        _Effect.QXReset();
        if (skillPlayer3D && skillPlayer3D.mPlayer3DRenderComponent) skillPlayer3D.mPlayer3DRenderComponent.AddSkillBoneCache(this);
    }

    public void SetRotateBone(float angle)
    {
        if (_Effect) _Effect.LocalAngles = new Vector3(0, angle, 0);
    }

    /// <param name="remove">The figure has to forget it too.</param>
    public void ResetBone(bool remove)
    {
        if (remove) _SkillPlayer3D.OrNull()?.mPlayer3DRenderComponent.OrNull()?.RemoveSkillBoneCache(this);
        _SkillPlayer3D = null;
        if (!_Effect)
        {
            LoggerHelper.Error("ResetBone _Effect is null");
            return;
        }
        _Effect.SetParent(_defaultParent ? _defaultParent : Node);
        _Effect.QXReset();
    }

    public void ToShow() => _Effect.QXShow();

    public void ToHide() => _Effect.QXHide();
}

/// <summary>Marks effects that go back by themselves.</summary>
public sealed class SkillEffectBoneAutoReset : Component;
