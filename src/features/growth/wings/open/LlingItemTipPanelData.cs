namespace Lantern;

/// <summary>What the tip of a spirit symbol is opened with.</summary>
public sealed class LlingItemTipPanelData
{
    public bool showIsRightBtn;
    public LianLingItemData? itemData;

    /// <summary>It is a good of the auction house.</summary>
    public bool isJiShouHang;
}
