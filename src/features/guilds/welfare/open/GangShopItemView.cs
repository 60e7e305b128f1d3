using GuildWineShop;

namespace Lantern;

/// <summary>Goods of the guild's wine shop, on the template <c>guild-goods</c>. The cell hands itself to the buy dialog.</summary>
public sealed partial class GangShopItemView : Component
{
    public int mItemId;

    /// <summary>How many the member may still buy, and how many the shop has.</summary>
    public int mHaveTime;
    public int nRemainNum;

    public void InitShowInfo(GoodsNode data)
    {
        mItemId = data.nItemID;
        RefreshShowInfo(data);
        var row = JsonDB.Get_itemdefDB(mItemId);
        itemName_lbl.Text = row is null ? "" : $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]";
        ground_spr.SpriteName = $"tip-{Math.Clamp(row?._quality ?? 0, 0, 7)}";
        ItemCell.Show(item_tf, mItemId);
        SettingGoldInfo();
    }

    public void RefreshShowInfo(GoodsNode data)
    {
        mHaveTime = data.nPlyCanBuyTimes;
        buyTimes_lbl.Text = Global.GetTip("BpShop_Tip_2", mHaveTime);
        RefreshShowInfo(data.nRemainNum);
    }

    public void RefreshShowInfo(int remainNum)
    {
        nRemainNum = remainNum;
        num_lbl.Text = Global.GetTip("GUILD_SHOP_STOCK", remainNum);
    }

    /// <summary>Two prices, each an icon and an amount.</summary>
    public void SettingGoldInfo()
    {
        var prices = (JsonDB.Get_guild_wine_shop_refreshDB(mItemId)?._buyConsume ?? "").Split('|');
        prices_go.SetActive(prices.Length > 1);
        if (prices.Length < 2) return;
        Show(prices[0], goldIconL_spr, goldNumL_lbl);
        Show(prices[1], goldIconR_spr, goldNumR_lbl);
    }

    public void BuyClick()
    {
        if (mHaveTime < 1) Global.Alert("M_D_H_I_L_10796", true);
        else BuyDialog.Open(this);
    }

    private static void Show(string price, Sprite coin, Label amount)
    {
        if (price.Split(';') is not [var icon, var count, ..]) return;
        Icon.Set(coin, icon);
        amount.Text = count;
    }
}
