namespace Lantern;

/// <summary>A material that something takes, and the price of what the player lacks if he lets it be bought.</summary>
public sealed partial class MaterialCost : Component
{
    private (int Item, long Needed, bool AutoBuy) shown;

    public void Show(int item, long needed, bool autoBuy)
    {
        shown = (item, needed, autoBuy);
        ItemCell.ShowCost(item_tf, item, needed);
        name_lbl.Text = ItemName.Of(item);
        ShowPrice();
    }

    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyItemChange, ShowPrice);

    private void ShowPrice()
    {
        if (InterItemDef.GetItemPriceInShop(shown.Item) is not [> 0 and var currency, var each])
        {
            money_spr.Node.SetActive(false);
            return;
        }
        var missing = shown.AutoBuy ? Math.Max(0, shown.Needed - InterItemDef.GetItemNumInBag(shown.Item)) : 0;
        money_spr.Node.SetActive(true);
        PriceTag.ShowCost(money_spr, money_lbl, currency, missing * each);
    }
}
