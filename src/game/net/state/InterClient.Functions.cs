namespace Lantern;

/// <summary>Which functions are open, what wants attention, and the server's parameters.</summary>
public sealed partial class InterClient
{
    /// <summary>Content of the server; functions with a higher version stay closed.</summary>
    public int nVersion;

    public WindowSwitches mEnable_Window { get; set; } = new();

    /// <summary>Count-downs on the screen, by their number.</summary>
    public Dictionary<int, cNotifyCountDown> mCountDownTime { get; set; } = [];
    public Dictionary<int, int> mRedPointDic { get; set; } = [];

    /// <summary>Functions that the server switches, whatever the tables say: 1 is open.</summary>
    public Dictionary<int, int> serverSystemOpenDic = [];

    /// <summary>Functions that still have to show that they opened.</summary>
    public Dictionary<int, int> serverOpenEffectDic = [];

    // Numbers of merged icons
    public int HDUID = 9999;
    public int MergeUid1 = 9998;
    public int MergeUid2 = 9997;

    public Dictionary<int, GameActivity.IconPic> mSubIcons = [];
    public Dictionary<int, Dictionary<int, GameActivity.IconPic>> iconEnterIdDic = [];
    public Dictionary<int, bool> BigNewStateDic = [];
    public Dictionary<int, Dictionary<string, object>> BigNewEventDic = [];
    public funcsystem.s_c_soul_discount? soulDiscountInfo;

    public int mServerPayType;
    public int mMaxMagicAnti = 10;
    public int mStandRelivePrice = 100;
    public int mChartOpenLimitLevel = 20;
    public int mAddDepotPrice = 100;
    public int mDieDropBagProb;
    public int mIfSceenModelBlock;
    public int mDirectFlyPrice = 10;
    public int mPlayerNameHeight = 80;
    public int mNpcNameHeight = 80;
    public int mMaxWarEmailNum;
}

/// <summary>Which windows are switched on, and the last message about it.</summary>
public sealed class WindowSwitches
{
    public int flag;
    public int num;
    public int texiao;
    public List<int> windownid = [];
}
