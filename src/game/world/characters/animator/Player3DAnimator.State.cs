namespace Lantern;

// What the model is doing, by the tag of the state that its animator is in.
public partial class Player3DAnimator
{
    public int NowStateTag => GetStateTag();

    public int GetStateTag() => Valid ? animator!.StateTag : -1;

    public bool IsStateTag(int stateTag) => stateTag == GetStateTag();

    public bool CanUseSkill() => !IsBetween(GetStateTag(), 5, 12);

    /// <summary>In a blow that another one can follow.</summary>
    public bool IsComboSkill() => IsBetween(GetStateTag(), 1, 3);

    public bool IsInFightAni() => IsBetween(GetStateTag(), 1, 12);

    public bool IsInSwimAni() => Valid && animator!.GetBool(SWIM_HASH);

    public bool IsDrinking() => GetStateTag() == DRINK_HASH;

    /// <summary>
    /// Somebody with a school stands still while he strikes, not in what <see cref="jobskilldefDB._can_move_action"/> names, as being
    /// struck; monsters and people always may walk.
    /// </summary>
    /// <param name="isCheckSill">Also skills that allow walking count as standing.</param>
    public bool CanMove(bool isCheckSill)
    {
        if (!player)
        {
            LoggerHelper.Debug("在非身体模型上调用了CanMove()");
            return false;
        }
        if (player.mGhostJob == 0) return true;
        var tag = GetStateTag();
        if (!isCheckSill && MayWalkIn(tag)) return true;
        return nextHASH == 0 && (tag == STATE_IDLE_TAG || tag == STATE_RUN_TAG || tag == STATE_COLLECT_TAG
            || tag == STATE_MOUNT_IDLE_TAG || tag == STATE_MOUNT_RUN_TAG || tag == STATE_SWIM_IDLE_TAG || tag == STATE_SWIM_RUN_TAG);
    }

    private static bool MayWalkIn(int tag) =>
        Global.mInterClient is { Destroyed: false, mMainCharacter.mJob: var job } && SkillUtil.CanMoveInActionState(job, tag);

    private static bool IsBetween(int tag, int first, int last) =>
        tag > 0 && Array.IndexOf(TriggerHashes, tag, first, last - first + 1) > 0;
}
