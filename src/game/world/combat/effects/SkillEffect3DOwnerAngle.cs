/*
 * Places the effect at its caster in Init, hung from his model or standing in the scene, and shows
 * its one part in Play.
 */
namespace Lantern;

/// <summary>Around the one who casts it; with some skills it goes where the player goes.</summary>
public partial class SkillEffect3DOwnerAngle : SkillEffect3D
{
    public float baseAngle;

    public override void Init(Eff eff)
    {
        base.Init(eff);
        if (Caster is not { } caster) return;
        var follows = caster == DisplayMap.mTarget && JsonDB.Get_skilldef_descDB(eff.skill_type)?._can_move == 1;
        // On the model the yaw is 0, as the parent's turn already counts; in the scene a facing of
        // 90 and a baseAngle of 30 give 120.
        if (follows && ModelOf(caster) is { } model) Stand(model, caster.Node.Position, 0);
        else Stand(SceneRoot, caster.Node.Position, FacingOf(caster) + baseAngle);
        // Milliseconds to seconds: 2500 becomes 2.5. Without a positive time playTime stays.
        if (SkillUtil.GetDefByIDAndLevel(eff.skill_type, -1) is { _t_effect_time: > 0 and var life }) playTime = life / 1000f;
    }

    public override void Play()
    {
        base.Play();
        objEffect.QXShow();
    }
}
