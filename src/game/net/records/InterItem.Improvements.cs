/*
 * Stores the results of improving an item: upgrades, washing, refining, and extra attributes of
 * equipment and pets. SetWashing writes the six washed slots in one go and IsWashed reads them
 * back. Clone treats the lists here in two ways, which matters to anyone who edits a copy.
 */
using Lantern;

namespace InterMsg;

/// <summary>What was done to an item to make it better.</summary>
public partial class InterItem
{
    public int mUpgradeCount;
    public int mSubUpgradeCount;
    public long mStrongVitality;
    public int mStrongDef;
    public int mStrongMDef;
    public int mStrongPower;
    public int mStrongAccuracy;
    public int mStrongDodge;
    public int mStrongCritRate;
    public int mStrongAntiCritRate;

    /// <summary>
    /// SetWashing needs a span of at least six entries; a shorter one throws after the earlier
    /// slots are already written. IsWashed looks at the Add values alone: a slot with Add 0 and
    /// Flags 3 does not count as washed.
    /// </summary>
    public int mWashPrayAdd1;
    public int mWashPrayflags1;
    public int mWashPrayAdd2;
    public int mWashPrayflags2;
    public int mWashPrayAdd3;
    public int mWashPrayflags3;
    public int mWashPrayAdd4;
    public int mWashPrayflags4;
    public int mWashPrayAdd5;
    public int mWashPrayflags5;
    public int mWashPrayAdd6;
    public int mWashPrayflags6;

    /// <summary>
    /// Clone gives the copy its own list here, so ids added to the copy do not show up in the
    /// source.
    /// </summary>
    public List<int> mRefineIds = [];
    public int mPurifyLevel;
    public int mSpiritLevel;
    public int mSuitFlag;

    public int mExcellentStar;
    /// <summary>
    /// Clone copies only the reference of this and the other collections below, and of
    /// mCapeDataParam. Adding to one through a copy changes the source too; assign a new list to
    /// part them.
    /// </summary>
    public List<int> mExcellentAttriKeyList = [];
    public List<long> mExcellentAttriValList = [];
    public List<int> mFourSystemEquipAttributeKeyList = [];
    public List<long> mFourSystemEquipAttributeValueList = [];
    public Dictionary<int, long> mEquipExtraAttrDic = [];
    public UtilCapeDataParam mCapeDataParam = new();

    public int mPetExp;
    public bool mPetLockFlag;
    public int mPetUpgradeCount;
    public int mPetMainAttributeKey;
    public List<int> mPetExtraAttributeKeyList = [];
    public List<long> mPetExtraAttributeValList = [];

    /// <summary>Something was washed into it.</summary>
    public bool IsWashed => mWashPrayAdd1 > 0 || mWashPrayAdd2 > 0 || mWashPrayAdd3 > 0
        || mWashPrayAdd4 > 0 || mWashPrayAdd5 > 0 || mWashPrayAdd6 > 0;

    /// <summary>Six washed values, each with its flags.</summary>
    public void SetWashing(ReadOnlySpan<(int Add, int Flags)> slots)
    {
        (mWashPrayAdd1, mWashPrayflags1) = slots[0];
        (mWashPrayAdd2, mWashPrayflags2) = slots[1];
        (mWashPrayAdd3, mWashPrayflags3) = slots[2];
        (mWashPrayAdd4, mWashPrayflags4) = slots[3];
        (mWashPrayAdd5, mWashPrayflags5) = slots[4];
        (mWashPrayAdd6, mWashPrayflags6) = slots[5];
    }
}
