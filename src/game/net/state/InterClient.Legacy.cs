/*
 * Keeps a set of plain values on the session object so that scripts which name them still find
 * something to read. There is no logic here and nothing is static: each InterClient starts with
 * its own copy of the initial values. Renaming a member or changing its type can break a script
 * without the compiler noticing.
 */
namespace Lantern;

/// <summary>Values that no message sets any more; scripts may still read them.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// Numbers without an initial value start at 0, so a 0 read here does not tell whether anything
    /// was ever stored.
    /// </summary>
    public int mChinaLimitLv, mChinaLimitTime, mOfflineTime, mOfflineTimeValide, mOfflineTimeValideMax, mOfflineExp;
    public int mOfflinePrice1, mOfflinePrice2, mOfflinePrice4, mProsperity, mProsperityNext, mInfoItemExchangeResult;
    public int mInfoItemExchangePos, mInfoItemExchangeTypeID, mBlackBoardFlags, mDeleteExchangeUpdFromEquip;
    public int mTradeLimitDiamondDay, mUpStoneFusionNum, mGemStoneFusionNum, mFeatherFusionNum, mUpStoneMaxLevel;
    public int mGemStoneMaxLevel, mGemStoneDebrislType, mGemStoneTypeMax, mFeatherMaxLevel, mFusionPriorityBindFlag;
    public int mVcoinShopNpcID, mHuntType, mFreeHuntTimes, mHuntLifeTimes, mHuntBuyTimes, mLightHuntTimes, mConsignBuyType;
    public int mConsignBuyPage, StrengthenNum;
    /// <summary>
    /// Unsigned, unlike their neighbours: C# widens arithmetic between uint and int to long, so the
    /// result needs a cast to go back into either.
    /// </summary>
    public uint mChinaLimitTimeTick, mPingTime;

    // What states once added
    public int mStatusQiseshendanAC, mStatusQiseshendanACMax, mStatusQiseshendanMAC, mStatusQiseshendanMACMax;
    /// <summary>
    /// Four groups share ten endings, a value and its Max for AC, MAC, DC, MC and SC. Qiseshendan
    /// alone adds Base and Gap for Hpmax and Mpmax, and Vip alone adds a single Hp, so code that
    /// builds these names from a pattern must allow for the difference.
    /// </summary>
    public int mStatusQiseshendanDC, mStatusQiseshendanDCMax, mStatusQiseshendanMC, mStatusQiseshendanMCMax;
    public int mStatusQiseshendanSC, mStatusQiseshendanSCMax, mStatusQiseshendanHpmaxBase, mStatusQiseshendanHpmaxGap;
    public int mStatusQiseshendanMpmaxBase, mStatusQiseshendanMpmaxGap, mStatusYuanshenhutiAC, mStatusYuanshenhutiACMax;
    public int mStatusYuanshenhutiMAC, mStatusYuanshenhutiMACMax, mStatusYuanshenhutiDC, mStatusYuanshenhutiDCMax;
    public int mStatusYuanshenhutiMC, mStatusYuanshenhutiMCMax, mStatusYuanshenhutiSC, mStatusYuanshenhutiSCMax, mStatusVipAC;
    public int mStatusVipACMax, mStatusVipMAC, mStatusVipMACMax, mStatusVipDC, mStatusVipDCMax, mStatusVipMC, mStatusVipMCMax;
    public int mStatusVipSC, mStatusVipSCMax, mStatusVipHp, mStatusBaqihutiAC, mStatusBaqihutiACMax, mStatusBaqihutiMAC;
    public int mStatusBaqihutiMACMax, mStatusBaqihutiDC, mStatusBaqihutiDCMax, mStatusBaqihutiMC, mStatusBaqihutiMCMax;
    public int mStatusBaqihutiSC, mStatusBaqihutiSCMax;

    /// <summary>
    /// From here to threadRecflag the starting value is not the type's default, so a test against 0
    /// or false does not find an untouched one.
    /// </summary>
    public int mHuntPage = 1;
    public int mCurHuntPage = 1;
    public int mSteelEquipCostBase = 1000;
    public int mSteelEquipCostMul = 2;
    public int mWalkSpeedWarriorClientParam = 3;
    public int mExchangeUpdProbBase = 50;
    public int mExchangeUpdProbGap = 5;
    public int mExchangeUpdDropMax = 3;
    public int mExchangeUpdCostGM = 1000;
    public int mExchangeUpdCostBV = 100;
    public bool threadRecflag = true;

    /// <summary>
    /// These are properties, not fields: reflection finds them with GetProperty, and they cannot be
    /// passed by ref.
    /// </summary>
    public string mInfoItemExchangeMsg { get; set; } = "";
    public string mBlackBoardTitle { get; set; } = "";
    public string mBlackBoardMsg { get; set; } = "";
    public string mResPath { get; set; } = "";

    public InterGhost mVcoinShopNpc { get; set; } = new();
    public Dictionary<int, Dictionary<int, int>> SoldiersStrengthen = [], MasterStrengthen = [], PriestsStrengthen = [];
    public Dictionary<int, object> mSuitSetDesp { get; set; } = [];
    /// <summary>
    /// Keys compare as objects, so their type counts: an entry stored under the int 5 is not found
    /// with the long 5 or the string "5".
    /// </summary>
    public Dictionary<object, object> mGemList { get; set; } = [];
    public Dictionary<object, object> mEquipWindow { get; set; } = [];
    public Dictionary<object, object> mSkillDesp { get; set; } = [];
    public Dictionary<object, object> mVcoinShopItemList { get; set; } = [];
    public Dictionary<object, object> mHuntLifeDesp { get; set; } = [];
    public List<object> mConsignBuyData { get; set; } = [];
    public List<object> mHuntData { get; set; } = [];
    public List<object> mTreasureList { get; set; } = [];
    public List<object> mTreasureRecentList { get; set; } = [];
    public List<object> mTreasureFindResult { get; set; } = [];
    public List<object> mTreasureFindNews { get; set; } = [];
}
