/*
 * Shows one article of the shop with its price, icon and name, and starts its purchase. SetInfo
 * keeps the server's entry and the config row, and ShowBuyPanel later reads both, either to refuse
 * a sold-out article or to announce the purchase as a message. SetName also serves
 * dragonSoulItemView.
 */
namespace Lantern;

/// <summary>A bead that the dragon shop sells.</summary>
public sealed partial class dragonShopItemView : Component
{
    public shopsystem.itemInfo? Goods;
    public shop_itemDB? DB;

    /// <summary>
    /// Only goods with a countright other than 0 can sell out; otherwise a countleft of 0 is
    /// ignored.
    /// </summary>
    private bool IsSoldOut => Goods is { countright: not 0, countleft: 0 };

    public static void SetName(Label label, int itemId)
    {
        if (ItemName.Of(itemId) is { Length: > 0 } name) label.Text = name;
        else LoggerHelper.Info($"物品表不存在key  {itemId}");
    }

    public void SetInfo(shopsystem.itemInfo node)
    {
        (Goods, DB) = (node, JsonDB.Get_shop_itemDB(node.itemkey));
        soldOut_go.SetActive(IsSoldOut);
        if (DB is not { _itemid: var itemId }) return;
        price_lbl.Text = DB._price.ToString();
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = itemId, mZipNum = 1, freshNum = true,
            BgClick = _ =>
            {
                Bead.ShowTip(itemId);
                Global.OpenCloseSound();
            },
        });
        SetName(name_lbl, itemId);
    }

    public void ShowBuyPanel()
    {
        if (IsSoldOut) Global.Alert(Global.GetTip("M_D_H_I_L_10796"));
        else MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, $"{DB?._itemid ?? 0}_{Bead.Shop}_{Goods?.countleft ?? 0}", true);
    }

    protected override void OnCreate() => Bead.ShowIcon(icon_tex, Money.DragonCrystal);
}
