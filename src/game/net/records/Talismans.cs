namespace Lantern;

/// <summary>A talisman with what the server told of it.</summary>
public class LianLingItemData
{
    public int mPosition;
    public InterItem? dataItem;
    public item.ExtraAttr? attrData;
    public item.ExtraData? extraData;
    public int nCe;
    public int nStar1;
    public int nStar2;
    public long creatTime;
    public List<int> haveGuaIds = [];
}

/// <summary>The same for a symbol of the divine weapons.</summary>
public class ShenBingLianLingItemData : LianLingItemData
{
    public int nGuaNum;

    /// <summary>1: the cell does not say how many signs it bears.</summary>
    public int showIsGuaNum;
}
