namespace Lantern;

/// <summary>
/// Script on a state of a character's animator. Here blows, skills and leaps become real: when their movement begins, the effect
/// starts, the character is told, and the server is asked if it was the player's own wish.
/// </summary>
public partial class GameAniStateMachine : StateBehaviour
{
    public delegate void StateMachineEnterCallBack(UtilUseSkillParam usp);

    /// <summary>How fast the animator plays while the state lasts.</summary>
    public float _AniSpeed = 1;
    public Player3DAnimator? player3DAnimator;
    public StateMachineEnterCallBack? enterCallBack;
    public UtilUseSkillParam? usp;
    public string skilleffectIDStr = "";

    /// <summary>An effect that is there and waits for its moment.</summary>
    public Node? effectObj;

    /// <summary>Of skills whose tables name no effect.</summary>
    private static readonly Dictionary<int, string> UsualEffects = [];

    private LoadCallback? arrived;

    /// <summary>Prepares the state for a request; it comes true when the state is entered.</summary>
    public void SetSkillEffect(UtilUseSkillParam? usp, StateMachineEnterCallBack? enterCallBack, Player3DAnimator? ssplayer3DAnimator)
    {
        skilleffectIDStr = "";
        if (usp is null) return;
        if (effectObj && effectObj.Get<SkillEffect3D>() is { } waiting) waiting.RecycleSelf();
        effectObj = null;
        if (ssplayer3DAnimator) player3DAnimator = ssplayer3DAnimator;
        (this.usp, this.enterCallBack) = (usp, enterCallBack);
        if (usp.eff is null) LoggerHelper.Debug("usp.eff == null");
        else skilleffectIDStr = NameOfEffect(usp);
    }

    public void SetSkillEffectEnterCallBack(StateMachineEnterCallBack enterCallBack) => this.enterCallBack = enterCallBack;

    /// <summary>Where many fight and the frame rate suffers, some skills of others go without an effect.</summary>
    public bool CheckCanPlaySkillEffect(UtilUseSkillParam usp) =>
        !Global.limitSkillEffectPlay || SkillEffect3D.sceneSkillEffectCount < Global.limitSkillEffectCount
        || SkillUtil.GetAttackType(usp.skillType) != 1 || DisplayMap.mTarget && DisplayMap.mTarget.mParam == usp.eff!.ownerID;

    public void UseSkill()
    {
        if (usp is null) return;
        if (effectObj) OnLoadSkillDone(effectObj, usp);
        else SkillEffect3DLoader.GetSkill(skilleffectIDStr, arrived ??= OnLoadSkillDone, usp, false);
        if (!usp.isReq) return;
        if (usp.skillType != UtilUseSkillParam.Leap)
        {
            SkillUtil.UseSkill(usp.skillType, usp.targetX, usp.targetZ, usp.targetParam, usp.angle);
        }
        else if (usp.OtherParam is LeapParam leap)
        {
            Global.mInterClient.OrNull()?.UseLeap(leap.startX, leap.startY, leap.endX, leap.endY, leap.type, 0);
        }
    }

    public void OnLoadSkillDone(object? ret, object? param)
    {
        effectObj = null;
        if (ret is not Node { Destroyed: false } effect || effect.Get<SkillEffect3D>() is not { } skill) return;
        if (param is not UtilUseSkillParam { eff: { } eff } use) return;
        eff.skill_type = use.skillType;
        skill.Init(eff);
        skill.Play();
    }

    /// <summary>The effect that the skill's table names, else the usual one; monsters have only the former.</summary>
    private string NameOfEffect(UtilUseSkillParam usp)
    {
        if (SkillUtil.GetDefByIDAndLevel(usp.skillType, 1)?._t_effect_name is { Length: > 0 } name) return name;
        if (usp.job == 0 || !CheckCanPlaySkillEffect(usp)) return "";
        if (!UsualEffects.TryGetValue(usp.skillType, out name)) UsualEffects[usp.skillType] = name = "skillstand" + usp.skillType;
        return name;
    }
}
