using RaiseDragons;

namespace Lantern;

/// <summary>What the pages need to know of a dragon that is active.</summary>
public sealed class UtilRaiseDragonDataParam
{
    /// <summary>0 until the dragon is active.</summary>
    public int level;
    public int exp;
    public readonly List<UtilRaiseDragonWashDataParam> washDataList = [];
    public long washPower;

    /// <summary>The last wash, until it is kept or washed over.</summary>
    public readonly List<UtilRaiseDragonWashDataParam> washDataTempList = [];
    public long washTempPower;

    /// <summary>The level of each value that is trained.</summary>
    public readonly Dictionary<int, int> RaiseDragonAttrPosLevel = [];

    public void Take(int level, int exp, IEnumerable<CultureColumnInfo> columns)
    {
        (this.level, this.exp) = (level, exp);
        foreach (var column in columns) RaiseDragonAttrPosLevel[column.nColumnId] = column.nColumnLevel;
    }

    /// <summary>A side whose power is not told stays as it is.</summary>
    public void Take(WashInfo wash)
    {
        level = wash.nLevel;
        if (wash.nCurWashCESpecified) washPower = Fill(washDataList, wash.curWashAttr, wash.nCurWashCE);
        if (wash.nAfterWashCESpecified) washTempPower = Fill(washDataTempList, wash.afterWashAttr, wash.nAfterWashCE);
    }

    private static long Fill(List<UtilRaiseDragonWashDataParam> list, List<WashAttributeStu> told, long power)
    {
        list.Clear();
        list.AddRange(told.Select(value => new UtilRaiseDragonWashDataParam(value.nKey, value.nValue, value.nStar, value.nLock)));
        return power;
    }
}

/// <summary>A washed value of a dragon.</summary>
public sealed class UtilRaiseDragonWashDataParam(int attrKey, long attrValue, int washStar, int lockValue)
    : UtilCapeWashDataParam(attrKey, attrValue, washStar, lockValue);
