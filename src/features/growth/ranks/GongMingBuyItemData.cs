namespace Lantern;

/// <summary>An offer of rank points.</summary>
public sealed partial class GongMingBuyItemData : Component
{
    public buy_achieve_pointDB? mDB;

    public void Init(buy_achieve_pointDB? row)
    {
        mDB = row;
        if (row is null) return;
        if (JsonDB.Get_itemdefDB(row._item_id) is { } thing)
        {
            ItemCell.Show(item_tf, row._item_id);
            label_itemName.Text = thing._name;
            label_itemName.Colour = EquipUtil.GetLabelColor(thing._quality, false);
            worth_lbl.Text = thing._use.Split(';') is [var points, var count] ? $"{count} {JsonDB.Get_itemdefDB(points.QXToInt())?._name}" : "";
        }
        label_deleNum.Text = row._price.ToString();
    }

    public void SetDeleSprite(string name) => Icon.Set(sprite_deleType, name);

    private void ClickBuy() => MsgDispatch.SendMsg("GongMingBuyItemData_ClickBuy", this, true);
}
