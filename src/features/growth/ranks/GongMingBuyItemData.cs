namespace Lantern;

/// <summary>An offer of rank points.</summary>
public sealed partial class GongMingBuyItemData : Component
{
    public buy_achieve_pointDB? mDB;

    public void Init(buy_achieve_pointDB? row)
    {
        mDB = row;
        if (row is null) return;
        label_deleNum.Text = row._price.ToString();
        if (JsonDB.Get_itemdefDB(row._item_id) is not { } thing) return;
        ItemCell.Show(item_tf, row._item_id);
        label_itemName.Text = thing._name;
        label_itemName.Colour = EquipUtil.GetLabelColor(thing._quality, false);
        var (points, amount) = CellPair.Of(thing._use);
        worth_lbl.Text = amount > 0 ? $"{amount} {JsonDB.Get_itemdefDB(points)?._name}" : "";
    }

    public void SetDeleSprite(string name) => Icon.Set(sprite_deleType, name);

    private void ClickBuy() => MsgDispatch.SendMsg("GongMingBuyItemData_ClickBuy", this, true);
}
