/*
 * Draws one offer as a card and opens the purchase dialog on a click. InitData sets the node name
 * and the item, then leaves price, discount and remaining count to FreshNum, which the panel also
 * calls by itself when a single offer changes.
 */
using GameActivity;

namespace Lantern;

/// <summary>An offer of the flash sale.</summary>
public sealed partial class xsqgItemData : Component
{
    public NotifyGoodCount? goodCount;

    public GoodsCard card = null!;

    public void InitData(NotifyGoodCount info)
    {
        Node.Name = info.nID.ToString();
        card.Show(new UtilItemParam { mTypeID = info.nItemID, CanClick = false }).Buys(ClickItem);
        // An item that is unknown or has no data gets only a name here. FreshNum is skipped, so
        // goodCount is not set.
        var isKnown = InterClient.mItemDesp2.TryGetValue(info.nItemID, out var item);
        if (!isKnown) card.name_lbl.Text = Global.GetTip("x_I_D_11397") + info.nItemID;
        else if (item?._DB is null) card.name_lbl.Text = Global.GetTip("x_I_D_11396");
        else FreshNum(info);
    }

    public void FreshNum(NotifyGoodCount info)
    {
        goodCount = info;
        card.Price(UtilCurrencyItemID.Diamond, info.nPrice, info.nOriPrice).SoldOut(info.nLeftCount < 1);
        card.sale_go.SetActive(false);
        discount_go.SetActive(info.nOriPrice > 0);
        // A price of 30 against a former 100 gives 10.0 * 30 / 100 = 3.
        if (info.nOriPrice > 0) discount_lbl.Text = $"{10.0 * info.nPrice / info.nOriPrice:0}{Global.GetTip("x_I_D_11398")}";
        var colour = info.nLeftCount > 0 ? "[F9B283]" : "[dc4a62]";
        card.Limit($"{colour}{Global.GetTip("x_I_D_11399")}{info.nLeftCount}/{info.nBuyTimes}[-]");
    }

    /// <summary>The dialog says when all are sold.</summary>
    public void ClickItem()
    {
        if (goodCount is not null) BuyDialog.Open(goodCount);
    }
}
