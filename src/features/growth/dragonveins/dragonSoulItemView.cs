namespace Lantern;

/// <summary>Goods of a personal shop, for a list that only shows them.</summary>
public sealed partial class dragonSoulItemView : Component
{
    public personal_shop_itemDB? DB;

    public void SetInfo(shopsystem.pShopItemNode node)
    {
        DB = JsonDB.Get_personal_shop_itemDB(node.itemIndex);
        if (DB is null) return;
        ItemCell.Show(item_tf, new UtilItemParam { mTypeID = DB._item_id, mZipNum = 1, freshNum = true });
        dragonShopItemView.SetName(name_lbl, DB._item_id);
    }
}
