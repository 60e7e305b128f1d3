using DataLibrary;
using DragonGodTarget;

namespace Lantern;

/// <summary>Something that a dragon god gives for his favour, a few times.</summary>
public sealed partial class dragonTargetGiftItemView : Component
{
    private GiftNode gift = new();
    private (int Item, int Count) price;

    public void SetInfo(GiftNode node)
    {
        var before = JsonDB.Get_DragonGodGiftDB(gift.nId);
        gift = node;
        if (JsonDB.Get_DragonGodGiftDB(node.nId) is not { } row) return;
        // What is sold out goes last. One press too many would buy what takes its place.
        if (before != row && before?._dragon_type == row._dragon_type) readFirst.Begin();
        price = row._consume is [var cost, ..] ? (cost._key, cost._value) : default;
        name_lbl.Text = row._name;
        count_lbl.Text = Global.GetTip("WishingTree_p_5", node.nCanBuyNum);
        ItemCell.Fill(item_grid, row._awards.Select(award => new CommonAwardInfo { typeId = award._value_x, num = award._value_y }));
        buy_go.SetActive(node.nCanBuyNum > 0);
        state_go.SetActive(node.nCanBuyNum < 1);
        RefreshBtn();
    }

    /// <summary>After a change of the player's money.</summary>
    public void RefreshBtn()
    {
        PriceTag.ShowCost(priceIcon_spr, price_lbl, price.Item, price.Count);
        Global.SetGreyRecursively(buy_go, !CanPay(price));
        rp_go.SetActive(gift.nCanBuyNum > 0 && CanPay(price));
    }

    public static bool CanPay((int Item, int Count) price) => InterItemDef.GetItemNumInBag(price.Item) >= price.Count;

    private void BuyClick() => ModelManager.Instance.Get<DragonGodTargetViewData>().Send_BuyGift(gift.nId);
}
