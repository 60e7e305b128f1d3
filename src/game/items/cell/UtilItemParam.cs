using System.Numerics;

namespace Lantern;

/// <summary>Which screen shows a cell; some mark and treat worn things differently.</summary>
public enum UtilPubItemUIType
{
    Default = 0,
    HorseSystem = 1,
    WingSystem = 2,
    FazhenSystem = 3,
    TraceSystem = 4,
    FourSysEqpBag = 5,
    FourSysEqpStr = 6,
    FourSysSuit = 7,
    FourSysWear = 8,
    Jade = 9,
    Cloak = 10,
    Trump = 11,
}

/// <summary>What an item cell shall show, and how. The cell keeps it: later changes show when it counts anew.</summary>
public partial class UtilItemParam
{
    public const int NoPosition = int.MaxValue;

    public delegate void OnClickBg(PubItemView cell);

    /// <summary>Finds the item among the character's own when <see cref="mItem"/> is not given.</summary>
    public int mPos = NoPosition;

    /// <summary>Below 1 the cell is empty.</summary>
    public int mTypeID = -1;

    /// <summary>The count, or how many are needed.</summary>
    public long mZipNum;
    public int TargetPos = NoPosition;
    public int VipLevel;
    public InterItem? mItem;
    public Node? mParent;
    public Vector3 mLocalPos;

    /// <summary>A tenth lets the cell pop up.</summary>
    public Vector3 mLocalScale = Vector3.One;
    public Vector3 Anim2Scale = Vector3.One;
    public Node? CallBackTarget;
    public string CallBackMethod = "";
    public bool BiaoQian;
    public bool ShowSelect = true;
    public bool ShowTag;
    public bool CanClick = true;

    /// <summary>In place of the count.</summary>
    public string? showText;
    public bool freshNum;
    public bool shortNum = true;
    public bool mAlwaysShowNum;

    /// <summary>What the player has against what is needed.</summary>
    public bool ShowNumInBag;
    public bool ShowQualityBg = true;
    public bool ShowHardenLvEffect;
    public bool ShowItemName;
    public bool ShowItemLevel;

    /// <summary>The count stands below the cell.</summary>
    public bool ShowNumInDown;
    public Vector3 mItemNamePos = new(0, -46, 0);
    public int mItemNameLabelFontSize = 16;
    public Pivot mItemNameLabelPivot = Pivot.Centre;
    public UtilPubItemUIType UIType;
    public bool IsSetGrey;

    /// <summary>Grey while the player has none.</summary>
    public bool IsFreshGrey;
    public int mComparNum;
    public bool ShowComparNum;
    public bool showUpgradeLevel = true;
    public bool showGodPowerEquipPahse = true;
    public ScrollView? secondScrollView;
    public OnClickBg? BgClick;
    public OnClickBg? BGDoubleClick;
    public string IconName = "";
    public bool IsShowDressFlag = true;
    public int haveNum;
    public long playerRoleId;
    public InterGhost? otherIg;
    public bool IsBagItem;
    public bool otherTipState1;

    public static UtilItemParam BuildItemParam(Node parent, int itemID, long itemNum) =>
        new() { mParent = parent, mTypeID = itemID, mZipNum = itemNum };

    /// <summary>What a row of the quest list is made from.</summary>
    public sealed class UtilMiniTaskParam
    {
        public int TaskID;
        public string TaskDesp = "";
        public Dictionary<int, TaskData>? mTaskMap;
        public bool AutoDoTask = true;
        public int TaskState;
    }
}
