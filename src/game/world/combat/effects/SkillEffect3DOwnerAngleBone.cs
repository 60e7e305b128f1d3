/*
 * Stands at the caster and lends a piece of the effect to a point of his body through
 * _skillEffectBoneBase; a second part may lie at the target. Init finds the point by BindBoneType
 * and attaches the piece, and Play shows the parts. RecycleSelf takes the piece back before the
 * base class puts the effect away.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Hangs from a part of the body.</summary>
public partial class SkillEffect3DOwnerAngleBone : SkillEffect3D
{
    public enum BoneType
    {
        Default,
        headBone,
        weaponLPoint,
        weaponRPoint,
        wingPoint,
        waistPoint,

        /// <summary>Not a bone: the whole figure, which turns.</summary>
        followRotation,
    }

    public BoneType BindBoneType;
    public SkillEffectBoneBase? _skillEffectBoneBase;
    public float baseAngle;

    public override void Init(Eff eff)
    {
        base.Init(eff);
        if (Caster is not { } caster) return;
        Stand(SceneRoot, caster.Node.Position, FacingOf(caster) + baseAngle);
        if (!_skillEffectBoneBase) return;
        // Without a live point the piece stays where it is.
        if (PointOf(caster) is { Destroyed: false } point) _skillEffectBoneBase.SetBone(point, caster);
        // The caster's own node does not carry the facing of his model, so the yaw that Stand has
        // set is passed on. It comes after SetBone, which resets the piece.
        if (BindBoneType == BoneType.Default) _skillEffectBoneBase.SetRotateBone(Node.LocalAngles.Y);
    }

    public override void Play()
    {
        base.Play();
        objEffect.QXShow();
        if (_skillEffectBoneBase) _skillEffectBoneBase.ToShow();
        if (!objEffect2) return;
        PlaceAtTarget(objEffect2, Vector3.Zero);
        objEffect2.QXShow();
    }

    public override void RecycleSelf()
    {
        // Otherwise the piece would stay on the figure while its effect waits in the cache. With
        // true the figure also drops it from its own list.
        if (_skillEffectBoneBase)
        {
            _skillEffectBoneBase.ToHide();
            _skillEffectBoneBase.ResetBone(true);
        }
        base.RecycleSelf();
    }

    private Node? PointOf(Player3D caster)
    {
        // Needs no model, so it is answered before the check for one.
        if (BindBoneType == BoneType.Default) return caster.Node;
        if (caster.mPlayer3DRenderComponent.OrNull()?.playerAnimator is not { Destroyed: false } body) return null;
        // followRotation takes the last case, the node of the model itself.
        return BindBoneType switch
        {
            BoneType.headBone => body.headBone,
            BoneType.weaponLPoint => body.weaponLPoint,
            BoneType.weaponRPoint => body.weaponRPoint,
            BoneType.wingPoint => body.wingPoint,
            BoneType.waistPoint => body.waistPoint,
            _ => body.Node,
        };
    }
}
