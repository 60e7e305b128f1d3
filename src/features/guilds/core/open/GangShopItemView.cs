namespace Lantern;

/// <summary>Goods of the guild's wine shop. The cell hands itself to the buy dialog.</summary>
public sealed partial class GangShopItemView : Component
{
    public int mItemId;

    /// <summary>How many the member may still buy, and how many the shop has.</summary>
    public int mHaveTime;
    public int nRemainNum;
}
