/*
 * Carries a press through to the use of a skill. ClickHander runs the checks in order and hands
 * over to Aim, which picks a target and either strikes through UseSkill or starts a walk. A walk
 * leaves prepareSkill, walksTo and walksWithin behind; OnGoToEnd reads them on arrival and goes
 * through ClickHander again, so every check is repeated. SkillToEmpty is the way out when there is
 * no one to aim at.
 */
using System.Numerics;

namespace Lantern;

/// <summary>From a press to the blow: whether it may be, whom it meets, and where.</summary>
public sealed partial class RotaryButton
{
    private const float Nearest = 0.01f;
    private const float Reach = 0.05f;
    private const float ArrivalSlack = 1;

    // Where the walk before a blow leads

    private Vector3 walksTo;
    /// <summary>
    /// Kept with walksTo from the moment the walk began; neither follows a target that moves on.
    /// </summary>
    private float walksWithin;

    private static InterClient Session => Global.mInterClient!;

    public void ClickHander()
    {
        // A new press drops the blow that an earlier walk was to end in; Aim sets the flag again
        // if he is still too far away.
        prepareSkill = false;
        if (Player is not { } player || !Global.mInterClient) return;
        // Comes before the test for Locked, so a press on an empty button also ends sitting or
        // drinking.
        GetUp(player);
        if (Locked || !MayBegin(player)) return;
        if (DisplayMap.mFollowTargetID != 0)
        {
            Global.Alert("R_B_11435", true);
            return;
        }
        DisplayMap.CutRoad();
        if (!CheckTarget(player)) return;
        if (ButtonID != Bomb && (DisplayMap.mIsCollecting || !player.CanUseSkill())) return;
        // Only the first obstacle is told: without enough mana, the cooldown is not mentioned.
        if (!SkillUtil.IsEnoughMp(ButtonID)) Global.Alert("R_B_11436", true);
        else if (SkillCDManager.IsCoolingDown(ButtonID)) Global.Alert("R_B_11437", true);
        else Aim(player);
    }

    /// <summary>Nobody strikes sitting, or with a cup in his hand: the first touch ends that.</summary>
    private static void GetUp(Player3DMain player)
    {
        if (DisplayMap.mIsSitting && SittingData.Instance is { Destroyed: false } seat) seat.CanelSitting();
        if (player.mPlayer3DRenderComponent.IsDrinking()) Player3DMain.StopWork();
    }

    /// <summary>Straight ahead, at nobody.</summary>
    public void SkillToEmpty()
    {
        if (Player is not { } player) return;
        var place = GetEmptyPoint();
        // A skill that moves the player lands that far ahead of him; with 0 it stays at his own
        // place.
        if (SkillUtil.GetDefByIDAndLevel(ButtonID, -1) is { _t_pos_change: not 0 } row) place = SkillUtil.Ahead(player, row._t_pos_change);
        LeftTopControllerView.Instance.OrNull()?.AttackModePrompt(ButtonID);
        UseSkill(place.X, place.Z, 0);
    }

    /// <summary>Where the player stands. A skill without a row is a mistake in the tables.</summary>
    public Vector3 GetEmptyPoint()
    {
        if (Player is not { } player)
        {
            LoggerHelper.Error("GetEmptyPoint-------------->>>mTarget null");
            return default;
        }
        // Only logged; the player's place is still returned. Without a player, the result is the
        // zero vector.
        if (SkillUtil.GetDefByIDAndLevel(ButtonID, -1) is null)
        {
            LoggerHelper.Error("GetEmptyPoint-------------->>>skillDef null" + ButtonID);
        }
        return player.GetTransformXYZ();
    }

    /// <summary>
    /// The place is given on the ground plane, so emptyY below takes the Z value. targetParam is
    /// the target's ID, or 0 for a blow at nobody.
    /// </summary>
    public void UseSkill(float targetX, float targetZ, uint targetParam)
    {
        if (Player is not { } player) return;
        Player3DMain.StopWork();
        var me = Session.mMainCharacter;
        PlayEffectAndAttack(new UtilUseSkillParam
        {
            skillType = ButtonID, job = me.mJob, gender = me.mGender, targetX = targetX, targetZ = targetZ, targetParam = targetParam,
            angle = player.GetAngleForServer(), buttontrigger = true,
            eff = new Eff
            {
                ownerID = player.mID, paramID = targetParam, emptyX = targetX, emptyY = targetZ, skill_type = ButtonID,
                godSkillAppearType = Session.godSkillAppearanceType,
            },
        });
    }

    public void PlayEffectAndAttack(UtilUseSkillParam usp) => Player.OrNull()?.PlayerAttackAndSkill(usp);

    /// <summary>Maps, companions, movements and ailments may forbid it; the modes say so themselves.</summary>
    private bool MayBegin(Player3DMain player)
    {
        if (DisplayMap.IsMapLimitUseSkill(true)) return false;
        if (player.IsWeddingPartyMode(true) || player.IsWeddingPartyFollowMode(true) || player.IsDoubleMountFollow(true)) return false;
        // The bomb is held back by maps and companions, but not by movements or ailments.
        if (ButtonID == Bomb) return true;
        // A combo skill may begin even while the animator does not let him move.
        if (!player.CanAnimatorMove(false) && !player.IsComboSkill()) return false;
        return SkillUtil.GetAttackType(ButtonID) switch
        {
            0 => player.CanBuffAttack(),
            1 => player.CanBuffSkill(),
            _ => true,
        };
    }

    /// <summary>People and plants stop a blow; whoever is dead or a friend is no longer the target.</summary>
    private bool CheckTarget(Player3DMain player)
    {
        // Having no target is no obstacle, since Aim looks for one later.
        if (player.AttackTarget is not Player3D { Destroyed: false } target) return true;
        if (ButtonID != Bomb)
        {
            if (target.mObjectType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLANT) return false;
            var comrade = DisplayGround.IsSameGroup(target) || DisplayGround.IsSameTeamID(target);
            // Holds for monsters only; players of the same group or team pass this check.
            if (target.mObjectType == InterGhost.GHOST_TYPE_MONSTER && comrade) return false;
        }
        var spared = target.mObjectType == InterGhost.GHOST_TYPE_MONSTER && Session.mMap.Ghost(target.mID) is { IsSpared: true };
        // The press goes on without a target, so Aim can pick the nearest one instead.
        if (target.isDie || spared) player.AttackTarget = null;
        return true;
    }

    /// <summary>
    /// Decides only whether Aim shows a warning; the walk starts either way.
    /// </summary>
    private static bool IsLeftInPeace(Player3D target) => Session.mMainCharacter.mAttackMode == AttackMode.Peace
        && target.mObjectType == InterGhost.GHOST_TYPE_PLAYER && Session.mMap.Ghost(target.mID) is { mIsBeHurt: 0 };

    private void Aim(Player3DMain player)
    {
        var row = SkillUtil.GetDefByIDAndLevel(ButtonID, -1);
        if (row is null or { _t_auto_select_target: 0 })
        {
            SkillToEmpty();
            return;
        }
        // With 1 or 2 the skill is meant for the player himself, and his current target is left
        // alone.
        Player3D? target = row._t_target is 1 or 2 ? player : player.AttackTarget as Player3D;
        if (!target)
        {
            target = player.FindNearestTarget("");
            // Remembered, so that the next press and the end of a walk find the same target.
            if (target) player.AttackTarget = target;
        }
        if (!target)
        {
            SkillToEmpty();
            return;
        }
        if (player.AttackTarget) DisplayMap.mOneAttack = true;
        // Stays a little inside the limit: 3 gives 2.95. A limit of 0.05 or less would leave
        // nothing, so it becomes 0.01.
        var range = row._t_range_limit - Reach;
        if (range <= 0) range = Nearest;
        var (from, to) = (player.GetTransformXYZ(), target.GetTransformXYZ());
        if (!SkillUtil.IsInDistanceRange(from.X, from.Z, to.X, to.Z, range))
        {
            // On the way there is time to change the mode.
            if (IsLeftInPeace(target)) Global.Alert("WORLD_AT_PEACE", true);
            player.AutoGotoNavPosHasDis(to.X, to.Z, range);
            // Has to come before prepareSkill is set, or it could wipe out what this button is
            // about to remember.
            Wheel.OrNull()?.ForgetPrepared();
            (prepareSkill, walksTo, walksWithin) = (true, to, range);
            return;
        }
        if (!ReferenceEquals(target, player)) player.TurnLook(to);
        LeftTopControllerView.Instance.OrNull()?.AttackModePrompt(ButtonID);
        var leaps = ButtonID == SkillUtil.Dash || row._t_pos_change < 0;
        // A positive _t_pos_change counts only in SkillToEmpty; here such a skill goes to the
        // target's place, unless it is the dash.
        var place = leaps ? SkillUtil.Ahead(player, row._t_pos_change) : DisplayMap.GetSkill3Point(to.X, to.Z);
        UseSkill(place.X, place.Z, target.mID);
    }

    /// <summary>A walk has ended. If he was led elsewhere meanwhile, there is nothing to finish.</summary>
    public void OnGoToEnd()
    {
        if (!prepareSkill) return;
        // Cleared first, so one walk leads to one attempt at most, whatever the checks below say.
        prepareSkill = false;
        if (Player is not { } player || !player.AttackTarget || DisplayMap.mIsCrossAuto) return;
        var place = player.GetTransformXYZ();
        // The slack forgives a stop slightly short: a limit of 3 accepts 3.95 from the remembered
        // place. ClickHander then measures anew, and walks again if the target has moved off.
        if (SkillUtil.IsInDistanceRange(place.X, place.Z, walksTo.X, walksTo.Z, walksWithin + ArrivalSlack)) ClickHander();
    }
}
