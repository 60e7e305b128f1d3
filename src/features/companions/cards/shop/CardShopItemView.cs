using DataLibrary;
using shopsystem;

namespace Lantern;

/// <summary>A card for sale.</summary>
public sealed partial class CardShopItemView : Component
{
    private const int Marked = 1;

    public GoodsCard card = null!;
    public pShopItemNode? Goods;
    public personal_shop_itemDB? DB;

    public void SetInfo(pShopItemNode node)
    {
        (Goods, DB) = (node, JsonDB.Get_personal_shop_itemDB(node.itemIndex));
        if (DB is null) return;
        card.Show(node, BuyClick);
        card.Mark(node.extState == Marked ? Global.GetTip("CARDS_NEEDED") : "");
    }

    public void BuyClick() =>
        ModelManager.Instance.Get<CardSystemViewData>().Send_CardShopBuy(CardShopPanelView.shopType, Goods!.itemIndex);
}
