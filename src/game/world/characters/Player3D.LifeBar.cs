namespace Lantern;

// The bar over somebody's head: how much, in which colour, and whether at all.
public partial class Player3D
{
    private const float AttackerSeconds = 4;

    public long mCurHp;
    public long mMaxHp;
    public HPBarColor hpBarColor;

    /// <summary>The player has chosen it as his target.</summary>
    public bool ShowName_Hp;

    /// <summary>It struck the player a moment ago.</summary>
    public bool isMainAttacker;
    public bool isTempShowHp;

    private DelayedCall? forgetAttack;
    private DelayedCall? hideHp;
    private IDisposable? attackModes;

    public void AddAttackOrNameChangeListener() =>
        attackModes ??= this.Listen(InterProtocol.cResChangeAttackMode, () => OnResChangeAttacMode(null));

    public void RemoveAttackOrNameChangeListener()
    {
        attackModes?.Dispose();
        attackModes = null;
    }

    public void SetHP(long cur_hp, long max_hp)
    {
        (mCurHp, mMaxHp) = (cur_hp, max_hp);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_SCENE_OBJECT_HP_BY_ATTACK, new LifeChange(mParam, cur_hp, max_hp));
    }

    public void RefreshHpBar(bool autoChange)
    {
        if (autoChange) hpBarColor = new HpBarColorSelector(this).Select();
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_SCENE_OBJECT_HP_COLOR, new LifeColourChange(mParam, hpBarColor));
    }

    public void OnResChangeAttacMode(object? param)
    {
        if (!mIsMain) RefreshHpBar(true);
    }

    /// <summary>Red for a while, whatever he is otherwise.</summary>
    public void MarkMainAttacker()
    {
        isMainAttacker = true;
        RefreshHpBar(true);
        if (forgetAttack is null) forgetAttack = After(AttackerSeconds, DelayResetMainAttacker);
        else forgetAttack.Again(AttackerSeconds);
    }

    public void ShowHpInTime(int second)
    {
        if (hideHp is null) hideHp = After(second, DelayResetShowHpInTime);
        else hideHp.Again(second);
        isTempShowHp = true;
        SetHP(mCurHp, mMaxHp);
    }

    public bool CheckNeedShowHPBar()
    {
        var record = Record;
        if (record is not null && Global.MonsterIsPig(record.mUniqueID)) return true;
        if (mObjectType is InterGhost.GHOST_TYPE_PLANT or InterGhost.GHOST_TYPE_GHOST_ITEM) return false;
        if (isTempShowHp) return true;
        if (mObjectType == InterGhost.GHOST_TYPE_MONSTER && !isDie && record is not null && Standing.IsBoss(record)) return true;
        return Global.mInterClient is { Destroyed: false } session && Global.mapNeedShowHPBar.Contains(session.mMap.mMap_ID);
    }

    private void DelayResetMainAttacker()
    {
        isMainAttacker = false;
        RefreshHpBar(true);
    }

    private void DelayResetShowHpInTime()
    {
        isTempShowHp = false;
        ShowName_Hp = DisplayMap.mTarget.OrNull()?.AttackTarget == this;
        SetHP(mCurHp, mMaxHp);
    }
}

/// <summary>Red for whoever may be fought.</summary>
public enum HPBarColor
{
    Red,
    Green,
}

/// <summary>Somebody's life, by his number on the map.</summary>
public sealed record LifeChange(uint userTempID, long cur_hp, long max_hp);

public sealed record LifeColourChange(uint userTempID, HPBarColor hpBarColor);
