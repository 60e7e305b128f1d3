namespace InterMsg;

/// <summary>The player's own character: all that others have, and what only he may know.</summary>
public partial class InterCharacter : InterGhost
{
    public int mJob;
    public int mGender;
    public int mAllyNation;
    public int mGhostMode;
    public int mFromServerID;
    public int mLoadtime;
    public uint mCreatTime;
    public uint mLevelUpTime;

    public long mExperience;
    public long mExperienceNext;

    /// <summary>100 all, 101 peace, 102 team, 103 guild, 104 evil, 105 camp.</summary>
    public int mAttackMode;
    public int mGroupPickMode;
    public List<Dictionary<string, object>> mGroupMembers = [];

    public long mMarryRoleID;
    public int mMarryState;

    /// <summary>Everything he has, by position; worn things have negative ones.</summary>
    public Dictionary<int, InterItem> mItems = [];
    public Dictionary<int, InterSkill> mSkills = [];
    public Dictionary<int, InterTask> mTasks = [];
    public Dictionary<long, cResFriendChange> mFriends = [];

    /// <summary>Whom he talks to in private.</summary>
    public Dictionary<long, cResFriendChange> mListPrivate = [];
    public Dictionary<int, object> mEquipWindows = [];
    public Dictionary<int, object> mConsignSellItems = [];
    public Dictionary<int, object> mConsignSellItemsInfo = [];
    public Dictionary<int, object> mConsignBuyItems = [];

    public int mBagBasicSize;
    public int mDepotBasicSize;
    public int mBagSlotAdd;
    public int mDepotSlotAdd;

    public int mMaxBurden;
    public int mBurden;
    public int mMaxLoad;
    public int mLoad;
    public int mMaxBrawn;
    public int mBrawn;

    public Dictionary<int, InterItem> CopyItems()
    {
        lock (mItems) return mItems.ToDictionary(item => item.Key, item => item.Value.Clone());
    }

    public bool IsStatus(int id) => mStatus.TryGetValue(id, out var status) && status.dura > 1;

    public int GetMarriageStatus() => mMarryState;
}
