namespace Lantern;

/// <summary>A material that something takes, and the price of what the player lacks if he lets it be bought.</summary>
public sealed partial class MaterialCost : Component
{
    private const float AbovePrice = 16;

    private (int Item, long Needed, bool AutoBuy, bool AtLeastOne) shown;

    /// <param name="atLeastOne">Who has enough reads what one piece costs.</param>
    public void Show(int item, long needed, bool autoBuy, bool atLeastOne = false)
    {
        shown = (item, needed, autoBuy, atLeastOne);
        ItemCell.ShowCost(item_tf, item, needed);
        name_lbl.Text = ItemName.Of(item);
        ShowPrice();
    }

    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyItemChange, ShowPrice);

    private void ShowPrice()
    {
        var bought = Bought();
        var price = InterItemDef.GetItemPriceInShop(shown.Item);
        var hasPrice = bought > 0 && price[0] > 0;
        money_spr.Node.SetActive(hasPrice);
        name_lbl.Node.QXSetY(hasPrice ? AbovePrice : 0);
        if (hasPrice) PriceTag.ShowCost(money_spr, money_lbl, price[0], bought * price[1]);
    }

    private long Bought()
    {
        if (!shown.AutoBuy || shown.Needed <= 0) return 0;
        return Math.Max(shown.AtLeastOne ? 1 : 0, shown.Needed - InterItemDef.GetItemNumInBag(shown.Item));
    }
}
