namespace Lantern;

/// <summary>What the tip of a spirit symbol is opened with.</summary>
public sealed class ShenBingLlingItemTipPanelData
{
    public bool showIsRightBtn;
    public ShenBingLianLingItemData? itemData;

    /// <summary>It is a good of the auction house.</summary>
    public bool isJiShouHang;
}
