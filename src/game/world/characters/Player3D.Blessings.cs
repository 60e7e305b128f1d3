/*
 * Turns the statuses on a character into bans on moving, fighting and jumping, and hands effects
 * and clothes on to whoever shows them. CheckMainBuffState gathers the bans into four flags, and
 * the CanBuff methods read those, so their answers are as fresh as its last run. CanMove joins
 * them with the leap and with what the figure's present movement allows.
 */
namespace Lantern;

// What blessings and ailments forbid and show, and what somebody wears.
public partial class Player3D
{
    private const int BannerBuff = 100015;
    private const string ReflectionPool = "BuffReflectionPool";

    public bool buffCanNotMove;
    public bool buffCanNotSkill;
    public bool buffCanNotAttack;
    public bool buffCanNotJump;

    /// <summary>One that forbids something is enough.</summary>
    public void CheckMainBuffState()
    {
        // Cleared first, so that a ban ends with its status; without a record of his own nothing
        // is forbidden.
        buffCanNotMove = buffCanNotSkill = buffCanNotAttack = buffCanNotJump = false;
        foreach (var status in Own?.mStatus.Values ?? Enumerable.Empty<InterStatus>())
        {
            // Statuses that have run out, or that have no row, don't count.
            if (status.dura < 1 || Global.Get_buff_msgDB(status.id) is not { } row) continue;
            // A 0 forbids, and a later status can't lift it: rows with 1, 0 and 1 still leave him
            // unable to move.
            buffCanNotMove |= row._can_move == 0;
            buffCanNotSkill |= row._can_skill == 0;
            buffCanNotAttack |= row._can_attack == 0;
            buffCanNotJump |= row._can_jump == 0;
        }
    }

    public bool CanBuffMove() => !buffCanNotMove;

    public bool CanBuffSkill() => !buffCanNotSkill;

    public bool CanBuffAttack() => !buffCanNotAttack;

    public bool CanBuffJump() => !buffCanNotJump;

    /// <summary>Stands firm when he is struck.</summary>
    public bool CheckBuffNoInjureAction()
    {
        // Reads the statuses afresh at each call, unlike the four flags.
        if (Record is not { } record) return false;
        foreach (var status in record.mStatus.Values)
        {
            if (status.dura >= 1 && Global.Get_buff_msgDB(status.id)?._no_injure_action == 1) return true;
        }
        return false;
    }

    public void AddBuffEffect(int buffID)
    {
        // The banner is put on by the figure's renderer and not by the buff manager, so
        // RemoveBuffEffect has to part the two in the same way.
        if (buffID == BannerBuff) mPlayer3DRenderComponent.DressBanner();
        else playerBuffManager.AddBuff(buffID);
    }

    public void RemoveBuffEffect(int buffID)
    {
        if (buffID == BannerBuff) mPlayer3DRenderComponent.RecycleBanner();
        else playerBuffManager.RemoveBuff(buffID);
    }

    /// <summary>A blow came back to whoever struck it.</summary>
    public void PlayReflectionBuff()
    {
        if (PoolManager.Instance().Spawn(ReflectionPool, buffParent) is not { } effect) return;
        effect.QXReset();
        // Goes back to the pool it was taken from, so both calls need the same name.
        effect.Need<AutoRecyclePool>().SetAutoRecycle(ReflectionPool);
    }

    /// <summary>Whoever looks like a cart changes only what goes beside him.</summary>
    public void Dress(int type, int id, bool yabiao_change = false)
    {
        var goesBeside = type is Player3DLoadRenderComponent.Treasure or Player3DLoadRenderComponent.HousePet;
        if (IsEscorting && !yabiao_change && !goesBeside) return;
        mPlayer3DRenderComponent.Dress(type, id);
    }

    // What his movement allows; a figure that has not come yet forbids little

    public bool NoAnimator() => !Body;

    public bool IsState(int state) => Body && Body.IsStateTag(state);

    /// <summary>
    /// Without a figure the answer is no, whereas CanAnimatorMove and IsComboSkill then say yes.
    /// </summary>
    public bool CanUseSkill() => Body && Body.CanUseSkill();

    public bool CanAnimatorMove(bool isCheckSkill) => !Body || Body.CanMove(isCheckSkill);

    public bool CanMove() => !IsLeap && CanBuffMove() && CanAnimatorMove(false);

    public bool IsComboSkill() => !Body || Body.IsComboSkill();
}
