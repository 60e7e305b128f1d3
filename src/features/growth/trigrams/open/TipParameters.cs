namespace Lantern;

/// <summary>What the tip of a talisman is opened with.</summary>
public class LlingItemTipPanelData
{
    /// <summary>With buttons for what can be done with it.</summary>
    public bool showIsRightBtn;
    public LianLingItemData? itemData;

    /// <summary>It is a good of the auction house.</summary>
    public bool isJiShouHang;
}

/// <summary>The same for a symbol of the divine weapons.</summary>
public sealed class ShenBingLlingItemTipPanelData : LlingItemTipPanelData
{
    public bool showIsGuaZhenLingFuData = true;
}

/// <summary>An attribute of a talisman, as a line.</summary>
public class LlingItemTipAttrData
{
    public int attrId;
    public long attrValue;
    public int sortIndex;

    /// <summary>The trigram that makes it stronger.</summary>
    public string? guaId;
}

/// <summary>The same for a symbol of the divine weapons.</summary>
public sealed class ShenBingLlingItemTipAttrData : LlingItemTipAttrData
{
    /// <summary>The signs that it adds to the symbol.</summary>
    public int guaNum;
    public int addValue;
}
