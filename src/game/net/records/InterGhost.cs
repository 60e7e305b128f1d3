using Lantern;

namespace InterMsg;

/// <summary>
/// What the client knows of an object on the current map: another player, an NPC, a monster, a summon, a drop, a plant. Messages fill
/// it as they come, so anything may still be at its beginning.
/// </summary>
public partial class InterGhost
{
    public const int GHOST_TYPE_NPC = 500;
    public const int GHOST_TYPE_PLAYER = 501;
    public const int GHOST_TYPE_MONSTER = 502;
    public const int GHOST_TYPE_MAP_ITEM = 503;
    public const int GHOST_TYPE_SLAVE = 504;
    public const int GHOST_TYPE_NEUTRAL = 505;
    public const int GHOST_TYPE_PLANT = 507;
    public const int GHOST_TYPE_GHOST_ITEM = 509;

    /// <summary>The player himself.</summary>
    public const int GHOST_TYPE_THIS = 999;

    /// <summary>Its number on the map.</summary>
    public uint mID;
    public long roleID;
    public int mType;
    public string mName = "";
    public string mShortName = "";
    public string? _mUniqueID;

    public int mMonsterTypeID;
    public int mNpcDefId;
    public int mLevel;
    public int mRebornLevel;
    public int mGhostGender;
    public int mGhostJob;
    public int mNation;
    public string? mCoutry;
    public int officeId;
    public int mVip;
    public int mVipLevel;

    /// <summary>Ground position and one of eight directions.</summary>
    public float mX;
    public float mY;
    public int mDir;

    public long mHp;
    public long mMp;
    public long mMaxHp;
    public long mMaxMp;
    public int mDead;
    public int mBattleState;

    /// <summary>0 when a monster cannot be attacked.</summary>
    public int mIsBeHurt;
    public int mPKState;
    public int mPKValue;
    public int mSittingState;

    /// <summary>Running buffs by their number.</summary>
    public Dictionary<int, InterStatus> mStatus = [];

    /// <summary>Things that a viewed player wears, by position.</summary>
    public Dictionary<int, InterItem> mInfoItems = [];

    public string mUniqueID
    {
        get => string.IsNullOrEmpty(_mUniqueID) ? mName : _mUniqueID;
        set => _mUniqueID = value;
    }

    /// <summary>A monster that the player does not strike: it cannot be hurt, or is of his nation or its ally.</summary>
    internal bool IsSpared => mIsBeHurt == 0
        || Global.mInterClient is { Destroyed: false, mMainCharacter: var own } && Standing.IsOfOwnSide(this, own);

    /// <summary>What it wears of one growth system; 0 for nothing.</summary>
    public int GetAppearanceID(int playerSystemTypeID)
    {
        if (mPlayerSystem.TryGetValue(playerSystemTypeID, out var look)) return look;
        LoggerHelper.Debug("外观数据==不存在==mtype-->" + playerSystemTypeID);
        return 0;
    }

    public bool HasMountAvata() => mPlayerSystem.ContainsKey(UtilPlayerSystemType.MOUNT);

    /// <summary>The talisman of its civil rank, whose rows come first.</summary>
    public int GetTalismanItemID() => JsonDB.Get_achieve_amuletDB(1000 + mTalismanLevel)?._itemID ?? 0;

    public bool IsHookMonster() => false;

    public bool IsCruiseMonster() => false;

    /// <summary>Monsters that look and fight like players.</summary>
    public static bool IsRobotMonster(int id) => id is >= 2300001 and <= 2399999;
}
