namespace InterMsg;

/// <summary>Whose it is, and what only some kinds of objects have.</summary>
public partial class InterGhost
{
    /// <summary>The summon that a player has out, and whose summon this is.</summary>
    public uint mPetID;
    public int mOwnerID;
    public int mPetQuality;
    public int mPetAwakeLevel;
    public string mAI = "";

    public string mOwnerName = "";
    public int mOwnerType;
    public int mOwnerGroupFlag;

    public int mMapItemOwner;
    public int mMapItemType;
    public int mFromSrcid;
    public int mNumber;

    public int mBossDieCountDown;
    public int mBossEnhancementLevel;
    public bool mSpecialMonster;

    public long escortCarOwnerId;
    public int escortCarStatus;
    public int escortCarQuality;
    public int escortCarState;

    public UtilDomainFlagParam? flagParam;
    public int ThreeBoundaryFlag;
    public int jimaoxin;
    public int qiyun;

    public int mNpcGoodPage;
    public List<InterGoods> mNpcGoods = [];
    public int mDiamondAccu;
    public int mGold;
    public int mMianZuo;
}
