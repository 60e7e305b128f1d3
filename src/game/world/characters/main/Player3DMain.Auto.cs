using System.Numerics;

namespace Lantern;

// Fighting by himself: whom, with what, and from where.
public partial class Player3DMain
{
    private const float RangeSpare = 0.05f;
    private const float ShortestRange = 0.01f;

    /// <summary>The road that he is on leads to an enemy.</summary>
    public bool FindRoadAttack;

    public bool CanAutoUseSkill() => DisplayMap.mAutoFightState != 0;

    public Player3D? FindNearestTarget(string targetId) => new AttackTargetFinder(this).FindNearestTarget(targetId);

    /// <summary>Keeps his enemy or, if he may, finds one.</summary>
    public bool autoAttack(bool isFind)
    {
        autoAttackLuaHofix();
        if (isFind && (!AttackTarget || AttackTarget is Player3D now && IsNoEnemy(now))) AttackTarget = FindNearestTarget("");
        if (!AttackTarget)
        {
            ForgetBlows();
            return false;
        }
        DisplayMap.mStartAutoFight = DisplayMap.mUseSkillNowFlag = true;
        DisplayMap.mLastFindTargetName = AttackTarget.mUniqueID;
        DisplayMap.mLastFindTargetID = AttackTarget.mParam;
        return true;
    }

    /// <summary>Drops whom nobody fights.</summary>
    public void autoAttackLuaHofix()
    {
        if (AttackTarget is { mObjectType: InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLANT }
            or { mObjectType: InterGhost.GHOST_TYPE_MONSTER, isDie: true })
        {
            AttackTarget = null;
        }
    }

    public void autoSkill()
    {
        if (!AttackTarget) ForgetBlows();
        if (DisplayMap.IsMapLimitUseSkill(false)) return;
        var skill = SkillUtil.GetBestSkill(
            CanAnimatorMove(true), Body.OrNull()?.IsNextSkillStateTag == true, Body.OrNull()?.NowStateTag ?? -1, IsComboSkill());
        if (skill < 0) return;
        if (AttackTarget is not Player3D enemy)
        {
            if (DisplayMap.mAutoFightState != 0) LookForAnother();
            return;
        }
        var type = SkillUtil.GetAttackType(skill);
        if (type == 0 && !CanBuffAttack() || type == 1 && !CanBuffSkill()) return;
        if (!CanAutoUseSkill())
        {
            ForgetBlows();
            return;
        }
        if (enemy.mObjectType == InterGhost.GHOST_TYPE_PLAYER) LeftTopControllerView.Instance.OrNull()?.AttackModePrompt(skill);
        if (enemy.isDie || IsOwnStatue(enemy))
        {
            LookForAnother();
            ForgetBlows();
            return;
        }
        if (SkillUtil.GetDefByIDAndLevel(skill, -1) is { } row && IsInRange(row, enemy)) Use(row, enemy);
    }

    /// <summary>Facing as the server counts it: from east, against the clock.</summary>
    public new int GetAngleForServer() => (int)Player3DMoveUtil.FormatAngle(MathF.Truncate(base.GetAngleForServer()) + 90);

    public int GetAngleForClient() => Body ? (int)Player3DMoveUtil.FormatAngle(base.GetAngleForServer()) : 0;

    private void ForgetBlows()
    {
        if (Body) Body.ClearAction();
    }

    private static void LookForAnother() => (DisplayMap.mStartAutoFight, DisplayMap.mStartFindTarget) = (false, true);

    private static bool IsNoEnemy(Player3D one)
    {
        if (one.isDie || one.IsState(Player3DAnimator.STATE_DIE_TAG)) return true;
        return one.mObjectType == InterGhost.GHOST_TYPE_MONSTER && one.Record is { IsSpared: true };
    }

    private static bool IsOwnStatue(Player3D one) =>
        Global.GetGlobalConfig("Guild_statue") is { Length: > 0 } statues && one.Kind is { } kind && one.Record?.mTeamID == Own?.mTeamID
        && statues.Split('|').Contains(kind._id.ToString());

    /// <summary>Walks up to his enemy, if the skill wants that.</summary>
    private bool IsInRange(skilldefDB skill, Player3D enemy)
    {
        var range = MathF.Max(ShortestRange, skill._t_range_limit - RangeSpare);
        if (SkillUtil.IsInDistanceRange(GetTransformX(), GetTransformZ(), enemy.GetTransformX(), enemy.GetTransformZ(), range)) return true;
        if (skill._t_auto_select_target != 1) return skill._t_range_limit < 1;
        AutoGotoNavPosHasDis(enemy.GetTransformX(), enemy.GetTransformZ(), range);
        FindRoadAttack = true;
        return false;
    }

    private void Use(skilldefDB skill, Player3D enemy)
    {
        StopAutoGotoLogic();
        TurnLookPlayer(enemy);
        var goal = GoalOf(skill, enemy);
        PlayerAttackAndSkill(new UtilUseSkillParam
        {
            skillType = skill._skill_id, job = mGhostJob, gender = mGender, targetX = goal.X, targetZ = goal.Z, targetParam = enemy.mParam,
            angle = GetAngleForServer(),
            eff = new Eff { ownerID = mParam, paramID = enemy.mParam, godSkillAppearType = Global.mInterClient!.godSkillAppearanceType },
        });
    }

    /// <summary>Where it carries him: forward, back, or up to his enemy.</summary>
    private Vector3 GoalOf(skilldefDB skill, Player3D enemy)
    {
        var dashes = skill._skill_id == SkillUtil.Dash;
        if (!dashes && skill._t_pos_change >= 0) return DisplayMap.GetSkill3Point(enemy.GetTransformX(), enemy.GetTransformZ());
        var way = GetDirForPlayer(dashes);
        return Node.LocalPosition + way * FreeSteps(way, Math.Abs(skill._t_pos_change));
    }
}
