/*
 * Draws one article of a members' shop and opens the dialog to buy it. SetInfo joins two sources:
 * the server's node says how often it may still be bought, the table row gives item, price and
 * tag. After a purchase the panel finds the card by GetGoodsId and calls SetInfo again with the
 * new count.
 */
using BlueDiamond;

namespace Lantern;

/// <summary>Something that members may buy.</summary>
public sealed partial class welfareShopItemView : Component
{
    private const int NoLimit = -1;

    public ShopGoodsNode? Goods;
    public BlueDiamondShopGoodsDB? dB;

    public void SetInfo(ShopGoodsNode node)
    {
        (Goods, dB) = (node, JsonDB.Get_BlueDiamondShopGoodsDB(node.nGoodsId));
        // Goods is already set here, so GetGoodsId answers even for an article without a table
        // row, while the look stays unchanged.
        if (dB is null) return;
        if (JsonDB.Get_itemdefDB(dB._itemID) is { } item)
        {
            name_lbl.Text = $"{EquipUtil.GetEffectLabelColor(item._quality)}{item._name}[-]";
            bg_go.Get<Sprite>()!.SpriteName = "tip-" + item._quality;
            // Takes the colour of the quality but keeps the sprite's own transparency.
            shine_spr.Colour = ColorFormatHelper.GetRBGColorByQuality(item._quality, true, false) with { A = shine_spr.Colour.A };
            CreateItem(dB._itemID);
        }
        Icon.Set(icon_spr, dB._useItemID.ToString());
        num_lbl.Text = dB._useItemNum.ToString();
        SetTagUI(dB._type);
        // 0 left marks the article as gone and greys the gold sprite; -1 means no limit and hides
        // the counter below.
        gone_go.SetActive(node.nCanBuyTimes == 0);
        Global.SetGrey(gold_spr, node.nCanBuyTimes == 0);
        buyNum_go.SetActive(node.nCanBuyTimes != NoLimit);
        // With 3 of 5 left the text is "3/5", the 3 in the first colour; at 0 it takes the second.
        buyNum_lbl.Text = $"{(node.nCanBuyTimes > 0 ? "[0eac00]" : "[d32f1d]")}{node.nCanBuyTimes}[-]/{dB._canBuyTimes}";
    }

    public int GetGoodsId() => Goods?.nGoodsId ?? 0;

    public void CreateItem(int typeId) => ItemCell.Show(item_tf, typeId);

    /// <param name="state">0 for none; one that is not known keeps the old word.</param>
    public void SetTagUI(int state)
    {
        tag_go.SetActive(state != 0);
        if (state is >= 0 and <= 3) tag_lbl.Text = state == 0 ? "" : Global.GetTip("C_W_B_" + state);
    }

    public void BuyGodPowerItem()
    {
        // Both halves are needed: the price comes from the table, the remaining count from the
        // server's node.
        if (dB is null || Goods is null) return;
        BuyDialog.Open(new Dictionary<string, object>
        {
            ["goodsId"] = dB._goodsId, ["itemID"] = dB._itemID, ["useItemNum"] = dB._useItemNum, ["useItemID"] = dB._useItemID,
            ["nCanBuyTimes"] = Goods.nCanBuyTimes,
        });
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => bg_go.OnClick(() =>
    {
        BuyGodPowerItem();
        PlaySound();
    });
}
