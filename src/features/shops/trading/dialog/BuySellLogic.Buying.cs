using GameActivity;
using Lantern;

namespace LogicLibrary;

// The request that each kind of goods is bought with.
public sealed partial class BuySellLogic
{
    /// <summary>The collector's money, the shop that sells it, and the function that tells about it.</summary>
    private const int OldCoin = 1115, OldCoinShop = 2, OldCoinPage = 1158;

    /// <summary>The id of goods in the treasure tower is their number in thousands, and their kind.</summary>
    private const int TowerKinds = 1000;

    private bool LacksJade => My.Character.mDiamond < (long)mPrice * mNum;

    private C2S_BuyItem? ActivityOrder => good is null ? null : new() { nID = good.nID, nBuyNum = mNum };

    public void Buy_Click()
    {
        SoundAndClose();
        if (curSellItemData is not null) Buy_Click_GodPowerShop(curSellItemData);
        else if (good is not null)
        {
            if (good.nIDSpecified) ToServer.GameActivity.BuyActivityGoods(ActivityOrder!);
        }
        else if (IsWine) Buy_BangPaiShop();
        else if (mGoodDate is not { } row) LoggerHelper.Error($"购买出错 msg:shop {mShopID} does not sell {mTypeID}");
        else if (InterItemDef.IsGodHood(mTypeID)) BuyGodHood(row);
        else BuyInShop(row);
    }

    public void Buy_Click_GodPowerShop(BuySellItemData goods)
    {
        if (goods.consumeItemId == Jade && LacksJade) OfferRecharge();
        else if (goods.param is [int id, ..]) ToServer.GodPowerEquip.BuyGodPowerShopGoods(new() { nGoodsId = id, nBuyNum = mNum });
    }

    public void Buy_BangPaiShop()
    {
        LoggerHelper.Debug($"帮派酒坊==购买==ItemID=={mTypeID}==Num=={mNum}");
        ToServer.GuildWineShop.BuyGuildShopGoods(new() { nItemID = mTypeID, nNum = mNum });
    }

    public void Buy_ClickLua()
    {
        if (!isThanksPanel)
        {
            Buy_Click();
            return;
        }
        SoundAndClose();
        if (ActivityOrder is { } order) ToServer.GameActivity.BuyGoodsWithDonationPoints(order);
    }

    /// <summary>The only one that leaves the dialog open.</summary>
    public void Buy_Click_DonationPoints()
    {
        Global.OpenCloseSound();
        if (ActivityOrder is { } order) ToServer.GameActivity.BuyGoodsWithDonationPoints(order);
    }

    /// <summary>For the exchange of the day-by-day event.</summary>
    public void Buy_JYT_Click()
    {
        SoundAndClose();
        if (ActivityOrder is { } order) ToServer.GameActivity.BuyGoodsOfTreasureTower(order);
    }

    public void Buy_Rank_Click()
    {
        if (good is not null) ToServer.GameActivity.BuyRankEventGoods(new() { actType = activetyId, buyNum = mNum, id = good.nID });
        SoundAndClose();
    }

    public void Buy_TreasuresTowerPanel()
    {
        if (!isTreasuresTowerPanel)
        {
            Buy_Click();
            return;
        }
        if (mGoodDate is { _id: var id })
        {
            ToServer.GameActivity.BuyMysteryShopGoods(new() { nId = id / TowerKinds, nBuyCnt = mNum, nType = id % TowerKinds });
        }
        SoundAndClose();
    }

    public void Buy_CustomBuiltWelfare_Click()
    {
        if (!isCustomBuiltWelfarePanel)
        {
            Buy_Click();
            return;
        }
        DataLibrary.CustomBuiltWelfareData.Send_ShopBuyItem(mShopID, mNum);
        SoundAndClose();
    }

    private void BuyGodHood(shop_itemDB row)
    {
        if (mGodHoodBagMaxNum < 1) Global.Alert(Global.GetTip("B_S_L_10996"));
        else if (limitNum < 1) Global.Alert(Global.GetTip("B_S_L_10997"));
        else if (mNum < 1) Global.Alert(Global.GetTip("B_S_L_10998"));
        else ToServer.godhoodsystem.BuyGodhoodItems($"{row._id}_{mNum}");
    }

    /// <summary>The server decides; the dialog only shows the way to what will be lacking.</summary>
    private void BuyInShop(shop_itemDB row)
    {
        ToServer.shop.BuyGoods(new() { nid = row._id, nshopid = row._shopid, nitemid = row._itemid, nbuynum = mNum });
        if (row._moneyid == Jade && LacksJade) OfferRecharge();
        if (row._moneyid != OldCoin || InterItemDef.GetItemNumInBag(OldCoin) >= row._price) return;
        if (SystemOpenUtil.Exists(OldCoinPage)) SystemOpenUtil.OpenPanel(OldCoinPage); // may be absent
        BuyDialog.Open(OldCoin, OldCoinShop);
    }

    private void OfferRecharge() => BuyDialog.OfferRecharge(Global.GetTip("B_S_L_10999"), OpenChongZhi);
}
