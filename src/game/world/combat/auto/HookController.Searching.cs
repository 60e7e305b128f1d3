namespace Lantern;

/// <summary>Looks for the next one, and keeps the character near his place.</summary>
public partial class HookController
{
    private const float FirstSearch = 0.5f;
    private const float AtPlace = 0.5f;
    private const float Arrival = 0.02f;

    public float mFindMonTime;

    /// <summary>Without the mana for this skill no fight is begun.</summary>
    public int mSkillID;

    /// <summary>The map begins with a count-down.</summary>
    public bool isWaitingCountDown;

    /// <summary>On some maps fights begin only after a count-down.</summary>
    public void SetWait()
    {
        if (Global.MapRow is { } row) isWaitingCountDown = row._automatic_fighting == 2;
    }

    public bool IfReturnToHookPoint() => Global.MapRow is not { _map_if_ruturn: 1 };

    /// <summary>Where there is no way back he goes on from where he is.</summary>
    public void ReturnToHookPoint()
    {
        var place = DisplayMap.mHookPoint;
        if (Player is not { } player || !CheckHookPointCanArrived(place.X, place.Y, place.Z))
        {
            StartAutoFight();
            return;
        }
        DisplayMap.mIsOutHookPoint = true;
        DisplayMap.mStartAutoFight = false;
        ForgetRoad();
        player.AttackTarget = null;
        player.AutoGoToNavPos(place, Arrival);
    }

    public bool CheckHookPointCanArrived(float x, float y, float z)
    {
        var swims = false;
        return GameRecastManager._instance.fixposition(new(x, 0, z), ref swims, true) is not null;
    }

    private void FindMonster()
    {
        if (DisplayMap.mFollowTargetID != 0) return;
        if (mFindMonTime < FirstSearch)
        {
            mFindMonTime += Clock.Delta;
            return;
        }
        if (XmlDataParse.BeginPickUp || isWaitingCountDown || Player is not { } player) return;
        if (!player.CanAnimatorMove(false) || !player.CanUseSkill()) return;
        if (DisplayMap.mStartFindTarget && !Search(player)) return;
        if (DisplayMap.mAutoFightState != AutoFightState.AUTO_NONE && !player.AttackTarget && !DisplayMap.mIsOutHookPoint)
        {
            DisplayMap.mStartFindTarget = true;
        }
    }

    /// <returns>False when he does something else first.</returns>
    private bool Search(Player3DMain player)
    {
        DisplayMap.mStartAutoFight = false;
        if (!DisplayMap.mOneAttack && XmlDataParse.CanPickUpItem(false)) return false;
        var hooking = DisplayMap.mAutoFightState == AutoFightState.AUTO_HOOKING;
        var place = DisplayMap.mHookPoint;
        var away = DisplayMap.CalPointDistance(place.X, place.Z, player.GetTransformX(), player.GetTransformZ());
        if (!fubenNavigate.isInFuben && hooking && !DisplayMap.mIsOutHookPoint && away > DisplayMap.mHookRange && IfReturnToHookPoint())
        {
            ReturnToHookPoint();
            return false;
        }
        if (DisplayMap.mIsOutHookPoint || hooking && !CheckHookFlag(SearchSwitch)) return false;
        if (fubenNavigate.isInFuben) player.FubenNavigateIndexCheck();
        if (mSkillID == 0) mSkillID = DisplayMap.mOneSkill;
        if (!SkillUtil.IsEnoughMp(mSkillID) || !player.autoAttack(true))
        {
            if (fubenNavigate.isInFuben) player.FubenNavigateWithSpan();
            else if (hooking && away > AtPlace && IfReturnToHookPoint()) ReturnToHookPoint();
        }
        DisplayMap.mStartFindTarget = false;
        return true;
    }

    private static void ForgetRoad()
    {
        DisplayMap.mLastFindTargetName = "";
        DisplayMap.mLastFindTargetID = 0;
        DisplayMap.ResetLastFindData();
    }
}
