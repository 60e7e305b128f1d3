/*
 * Shows what the item of an already owned title yields when taken apart, and asks for that on
 * confirmation. Init takes the item's type id; SureClick looks for such an item in the bag, sends
 * the request for one piece and closes the window.
 */
namespace Lantern;

/// <summary>Offers to take apart the item of a title that the player has already.</summary>
public sealed partial class TitleTips : CustomBehavior
{
    public const string PanelName = "titlecomposepanel";

    public int itemID;

    public override void Init(object? param)
    {
        if (param is not int item) return;
        itemID = item;
        var products = CellPair.WholeOf(JsonDB.Get_itemdefDB(itemID)?._decompose);
        if (products is not [var (first, _), ..]) return;
        ItemCell.Show(metrialItem_tf, first);
        // Adds up the amounts of the first product alone: (5, 2), (5, 3), (8, 1) shows item 5 with
        // x5.
        materialNum_lbl.Text = "x" + products.Where(product => product.Id == first).Sum(product => product.Amount);
    }

    public void SureClick()
    {
        var positions = My.Session.BagItemDic.Where(place => place.Value.mTypeID == itemID).Select(place => place.Key);
        // The last match is taken; if none is left in the bag, nothing is sent and the window
        // stays open.
        if (positions.Select(My.Character.mItems.GetValueOrDefault).LastOrDefault() is not { } item) return;
        My.Session.DecomposeEquip(item.mPosition, item.mTypeID, 1);
        CancelClick();
    }

    public void CancelClick() => UIManager.GetInstance().Close(PanelName);
}
