namespace Lantern;

/// <summary>How far a cape has grown; every item has one of these, mostly empty.</summary>
public sealed class UtilCapeDataParam
{
    public int level;
    public int exp;
    public List<UtilCapeWashDataParam> washDataList = [];
    public long washPower;

    /// <summary>What the last washing gave, until it is kept or washed again.</summary>
    public List<UtilCapeWashDataParam> washDataTempList = [];
    public long washTempPower;
    public List<int> capeAttrPosLevel = [];
}

public class UtilCapeWashDataParam(int attrKey, long attrValue, int washStar, int lockValue)
{
    public int attrKey = attrKey;
    public long attrValue = attrValue;
    public int washStar = washStar;
    public int lockValue = lockValue;
}
