namespace Lantern;

/// <summary>A drag over a cell turns the page of the list that it belongs to.</summary>
public static class PageSwipe
{
    public static float X => Touch.LastPlace.X;

    /// <param name="selling">The cell stands in a list of what is to be sold.</param>
    public static void End(float startX, int position, bool selling)
    {
        var list = selling ? "EquipShop_"
            : InterItemDef.IsBagPos(position) ? "EquipBag_"
            : InterItemDef.IsDepotPos(position) ? "EquipDepot_"
            : InterItemDef.IsTreasureDepotPos(position) ? "TreasureDepot_"
            : "";
        MsgDispatch.SendMsg(list + (X > startX ? "PageUp" : X < startX ? "PageDown" : ""), null, true);
    }
}
