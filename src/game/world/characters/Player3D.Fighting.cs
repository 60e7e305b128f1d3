/*
 * Shows blows and skills that arrive as an Eff. The Server methods pass them to the Handle
 * methods, which prepare the character through BeginToFight, pick a movement, by IndexOf or a
 * fixed one for beasts, and start it on the figure. The callbacks add effects, and OnSkillCallback
 * starts DelayQuickMove, which carries the user along where the skill asks for it. BeginToFight
 * turns the player's own character away; automatic skills don't pass through it and are shown for
 * him too.
 */
using System.Collections;
using System.Numerics;
using static Lantern.AniStateMachineEnum;

namespace Lantern;

// Blows and skills of others, as the server tells of them. The player's own begin with himself.
public partial class Player3D
{
    private const float UsualDash = 0.3f;

    /// <summary>Monsters and summons fight in their own way; robots are monsters that fight like players.</summary>
    private bool FightsAsBeast => mObjectType == InterGhost.GHOST_TYPE_SLAVE
        || mObjectType == InterGhost.GHOST_TYPE_MONSTER && !(Record is { } record && InterGhost.IsRobotMonster(record.mMonsterTypeID));

    public void ServerAttack(Eff eff_param) => HandleActionAttack(eff_param);

    public void ServerMagic(Eff eff_param) => HandleActionMagic(eff_param);

    public void ServerAutomaticMagic(Eff eff_param) => HandleAutomaticActionMagic(eff_param);

    public void HandleActionAttack(Eff eff)
    {
        if (BeginToFight(eff) is not { } use) return;
        var blow = FightsAsBeast ? AniStateSkillIndex.Attack1 : IndexOf(eff.skill_type);
        // No movement at all, a skill that is not his, and one beyond the four blows all stop
        // here.
        if (blow is not (>= AniStateSkillIndex.Attack1 and <= AniStateSkillIndex.Attack4)) return;
        Strike(use, FightsAsBeast ? OnMonsterAttackCallBack : null, blow.Value);
        PlayMountSkillAni(use);
    }

    public void HandleActionMagic(Eff eff)
    {
        if (BeginToFight(eff) is not { } use) return;
        var skill = FightsAsBeast ? AniStateSkillIndex.Skill1 : IndexOf(eff.skill_type);
        if (skill is null) return;
        // Blows and skills that are not his lie below Skill1; they are shown as an extra effect,
        // not as one of the school's skills.
        if (skill < AniStateSkillIndex.Skill1)
        {
            if (Body) Body.OtherSkill(use, OnOtherSkill1CallBack);
            return;
        }
        Strike(use, OnMonsterSkill1CallBack, skill.Value);
        PlayMountSkillAni(use);
    }

    /// <summary>Happens by itself, whatever he does.</summary>
    public void HandleAutomaticActionMagic(Eff eff)
    {
        DownMount3D();
        if (Body) Body.OtherSkill(Use(eff), OnOtherSkill1CallBack);
        if (mIsMain) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "skill_" + eff.skill_type, true);
    }

    public void OnMonsterAttackCallBack(UtilUseSkillParam usp)
    {
        if (IsBeast && Body.OrNull()?.particleEffectControl.OrNull() is { } flourish) flourish.PlayAttack();
    }

    public void OnMonsterSkill1CallBack(UtilUseSkillParam usp)
    {
        // IsBeast takes in robots, which FightsAsBeast leaves out: they move like players here and
        // still get the flourish of monsters.
        if (IsBeast && Body.OrNull()?.particleEffectControl.OrNull() is { } flourish) flourish.PlaySkill(usp.eff);
        OnSkillCallback(usp);
    }

    public void OnOtherSkill1CallBack(object? ret, object? param)
    {
        // Loading may have failed, or the effect may be gone by the time this is called.
        if (ret is not Node { Destroyed: false } effect || effect.Get<SkillEffect3D>() is not { } skill) return;
        if (param is not UtilUseSkillParam { eff: { } eff }) return;
        skill.Init(eff);
        skill.Play();
    }

    public void OnSkillCallback(UtilUseSkillParam usp) => StartRoutine(DelayQuickMove(usp));

    /// <summary>For scripts: movements of a mount while its rider fights.</summary>
    public void PlayMountSkillAni(UtilUseSkillParam usp) { }

    private bool IsBeast => mObjectType is InterGhost.GHOST_TYPE_SLAVE or InterGhost.GHOST_TYPE_MONSTER;

    private UtilUseSkillParam? BeginToFight(Eff eff)
    {
        if (mIsMain) return null;
        DownMount3D();
        SkillForceAdjustAngle(eff.paramX, eff.paramY);
        // Made after he was told to dismount, because it copies onMount, and DelayQuickMove later
        // picks the times of the dash by that.
        var use = Use(eff);
        if (FightsAsBeast) use.job = 0;
        return use;
    }

    private UtilUseSkillParam Use(Eff eff) => new()
    {
        eff = eff, skillType = eff.skill_type, targetParam = eff.paramID,
        job = mGhostJob, gender = mGender, onMount = onMount, isReq = false,
    };

    private void Strike(UtilUseSkillParam use, GameAniStateMachine.StateMachineEnterCallBack? begun, AniStateSkillIndex index)
    {
        if (Body) Body.AttackOrSkill(use, begun, index);
    }

    /// <summary>Which movement a skill has in his school: none without a school, the default for one that is not his.</summary>
    internal AniStateSkillIndex? IndexOf(int skill)
    {
        if (JsonDB.Get_jobskilldefDB(mGhostJob) is not { } row)
        {
            LoggerHelper.Error("InterClient.jobSkillDefDic 找不到 " + mGhostJob);
            return null;
        }
        ReadOnlySpan<int> skills =
        [
            row._attack1, row._attack2, row._attack3, row._attack4,
            row._skill1, row._skill2, row._skill3, row._skill4, row._skill5, row._skill6, row._skill7, row._skill8,
        ];
        // The list has to keep the order of the enum. A skill found in _skill2 is at 5 and gives
        // Attack1 + 5; one not found is at -1 and gives the value just below Attack1, which the
        // callers' range tests count on.
        return AniStateSkillIndex.Attack1 + skills.IndexOf(skill);
    }

    /// <summary>Some skills carry their user along: forward, up to his enemy, or back.</summary>
    public IEnumerator DelayQuickMove(UtilUseSkillParam usp)
    {
        // The row of level 1 serves for all levels, and 0 there means that the skill moves nobody.
        if (SkillUtil.GetDefByIDAndLevel(usp.skillType, 1) is not { _t_pos_change: not 0 } row) yield break;
        yield return null;
        var (wait, seconds) = DashTimes(row._t_change_pos_time, usp.onMount);
        var distance = (float)Math.Abs(row._t_pos_change);
        // With an enemy to go to, the way to him replaces the row's distance. A skill that carries
        // backwards, and the dash itself, keep their own.
        if (usp.skillType != SkillUtil.Dash && row is { _t_pos_change: > 0, _t_pos_change_type: > 0, _t_auto_select_target: 1 }
            && DisplayMap.mLayerMid?.find_object(usp.targetParam) is { Destroyed: false } target)
        {
            var end = DisplayMap.GetSkill3Point(Node.LocalPosition, target.GetTransformX(), target.GetTransformZ());
            distance = Vector2.Distance(Ground, new Vector2(end.X, end.Z));
        }
        if (wait > 0) yield return Wait.Seconds(wait);
        // Asked after the wait, since a leap may have begun in the meantime.
        if (IsLeap || mIsMain && DisplayMap.mIsCrossAuto) yield break;
        var way = GetDirForPlayer(row._t_pos_change >= 0);
        var free = FreeSteps(way, (int)distance);
        // Steps are counted whole: of a distance of 4.7, 4 free steps let him go all of it, and 3
        // cut it to 3.
        if (free < (int)distance) distance = free;
        if (distance <= 0) yield break;
        var goal = DisplayMap.GetSkill3Point(Node.LocalPosition, GetTransformX() + way.X * distance, GetTransformZ() + way.Z * distance);
        // Speed follows from the distance, so a shortened dash takes as long as a full one: 3 in
        // 0.3 seconds is 10 a second.
        QuickMoveToLogic(goal.X, goal.Z, distance / seconds);
    }

    /// <summary>Seconds before a dash and of it: "wait;duration" in thousandths, and behind "|" the same for riders.</summary>
    internal static (float Wait, float Seconds) DashTimes(string text, bool riding)
    {
        // "100;200|50;400" gives 0.1 and 0.2 on foot, 0.05 and 0.4 for a rider. A rider whose part
        // is missing gets the usual dash, not the times for walkers.
        var times = text.Split('|').ElementAtOrDefault(riding ? 1 : 0)?.Split(';');
        // A duration of zero or less is replaced as well, because the caller divides by it; the
        // wait is dropped with it.
        if (times is not [var wait, var seconds, ..] || seconds.QXToFloat() <= 0) return (0, UsualDash);
        return (wait.QXToFloat() / 1000, seconds.QXToFloat() / 1000);
    }
}
