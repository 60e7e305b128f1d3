using TreasureWare;
using static LogicLibrary.BaoQiPanelLogic;

namespace Lantern;

/// <summary>The pages of the treasures, by their functions.</summary>
public enum BqPanelType
{
    None = 0,
    BaoQi_Base = 131801,
    BaoQi_UpLevel = 131802,
    BaoQi_UpStar = 131803,
    BaoQi_FuLing = 131804,
    BaoQi_Synthetic = 131805,
}

/// <summary>A treasure of the list, the player's or not.</summary>
public sealed class BqItemData
{
    public int nId;
    public int defaultNce;

    /// <summary>For a treasure that he does not own: level 1, no stars.</summary>
    public TreasureWareInfo dataItem = new() { nLevel = defaultLv, nSkillLv = defaultSkillLv };

    public long sortIndex;

    /// <summary>1 when he owns it.</summary>
    public int activeIs;

    public bool IsOwned => activeIs > 0;
}

/// <summary>What a spirit bead gives in one treasure.</summary>
public sealed class BqBeadData
{
    /// <summary>0 when that treasure does not take the bead.</summary>
    public int bqItemId;
    public int beadId;
    public int sortIndex;
    public readonly List<BqBeadAttrData> attrDataList = [];
}

/// <summary>An attribute that beads raise, in hundredths of a percent.</summary>
public sealed class BqBeadAttrData
{
    public int attrId;
    public int sortIndex;

    /// <summary>Of one bead or of several together.</summary>
    public float attrValue;
    public float baseValue;
}

/// <summary>A line of attributes.</summary>
public sealed class AttrSortShow
{
    public int attrId;
    public float attrValue;
    public float attrBaseValue;
    public int attrSort;
}
