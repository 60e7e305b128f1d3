using System.Collections;
using GameActivity;
using Lantern;

namespace LogicLibrary;

// The kinds of goods that the dialog is opened with.
public sealed partial class BuySellLogic
{
    private const int Jade = UtilCurrencyItemID.Diamond, BoundJade = UtilCurrencyItemID.DiamondBind;

    /// <summary>Points that the caller counts, not the purse.</summary>
    private const int ThanksScore = 19013, Score = 19020;
    private const int FrameWidth = 68;

    public void QXUIInit(object? param)
    {
        gangShopItem = null;
        BuySell.TotalPrice1.SetActive(true);
        BuySell.TotalPrice2.SetActive(false);
        if (param is null) return;
        curSellItemData = null;
        switch (param)
        {
            case BuySellItemData data:
                QXUIInit_GodPowerShop(data);
                return;
            case string text: TakeShopGoods(text.Split('_')); break;
            case NotifyGoodCount goods: TakeActivityGoods(goods, Jade); break;
            case IDictionary: TakeEventGoods(param); break;
            case GangShopItemView cell: (good, gangShopItem, mTypeID) = (null, cell, cell.mItemId); break;
            default:
                LoggerHelper.Error("param type error!\nparam.GetType() == " + param.GetType().FullName);
                return;
        }
        if (!ShowItem()) return;
        ShowName();
        GetNumPrice();
    }

    public void QXUIInit_GodPowerShop(BuySellItemData data)
    {
        curSellItemData = data;
        (mTypeID, BuyTime) = (data.typeID, data.buyTimes);
        if (!ShowItem()) return;
        ShowName();
        Offer(data.consumeItemId, data.price, data.limitNum, PriceColours.New, data.initNum);
    }

    public void QXUIInit_DonationPoints(object? param)
    {
        var score = BusParam.Get<int>(param, "personScore");
        if (BusParam.Get(param, "info") is NotifyGoodCount goods && score != 0) OfferForScore(goods, Score, score, PriceColours.New);
    }

    /// <summary>For the thanksgiving panel, which scripts host.</summary>
    public void QXUIInitLua(object? param)
    {
        isThanksPanel = param is IDictionary;
        if (!isThanksPanel) QXUIInit(param);
        if (BusParam.Get(param, "notifyGoodCount") is not NotifyGoodCount goods || !Has(param, "personScore")) return;
        OfferForScore(goods, ThanksScore, BusParam.Get<int>(param, "personScore"), PriceColours.Usual);
    }

    public void TreasuresTowerPanel_QXUIInit_Add(object? param)
    {
        isTreasuresTowerPanel = param is IDictionary;
        if (!isTreasuresTowerPanel) QXUIInit(param);
        if (!Has(param, "id", "itemIndex", "price")) return;
        mTypeID = BusParam.Get<int>(param, "id");
        var most = BuyTime = Has(param, "BuyTime") ? BusParam.Get<int>(param, "BuyTime") : 1;
        mGoodDate = new shop_itemDB { _id = BusParam.Get<int>(param, "itemIndex"), _moneyid = BoundJade, _buypile = 1 };
        if (!ShowItem()) return;
        ShowName();
        if (Has(param, "DuiHuan"))
        {
            BuySell.price_go.SetActive(false);
            if (Has(param, "canBuyMax"))
            {
                BuySell.otherTip.Text = Global.GetTip("Max_change_Tip", BuyTime);
                most = BusParam.Get<int>(param, "canBuyMax");
            }
        }
        Offer(BoundJade, BusParam.Get<int>(param, "price"), most, PriceColours.Brown);
        if (most >= 1 && BuyTime == 0) limitNum = mGoodDate._maxbuycount;
    }

    public void CustomBuiltWelfare_QXUIInit_Add(object? param)
    {
        isCustomBuiltWelfarePanel = param is IDictionary;
        if (!isCustomBuiltWelfarePanel) QXUIInit(param);
        if (!Has(param, "goodsId", "itemID", "useItemNum", "useItemID", "nCanBuyTimes")) return;
        (mShopID, mTypeID) = (BusParam.Get<int>(param, "goodsId"), BusParam.Get<int>(param, "itemID"));
        var (currency, price) = (BusParam.Get<int>(param, "useItemID"), BusParam.Get<int>(param, "useItemNum"));
        BuyTime = BusParam.Get<int>(param, "nCanBuyTimes");
        if (!ShowItem()) return;
        ShowName();
        Offer(currency, price, BuyTime == 0 ? 0 : Affordable(InterItemDef.GetItemNumInBag(currency), price), PriceColours.Members);
    }

    private static bool Has(object? param, params string[] keys) => param is IDictionary given && Array.TrueForAll(keys, given.Contains);

    private static int Affordable(long money, int price) => price > 0 ? (int)Math.Min(money / price, int.MaxValue) : 0;

    /// <summary>Item, shop, purchases left, and either "true" for an exchange or the free places of the god-hood bag.</summary>
    private void TakeShopGoods(string[] parts)
    {
        good = null;
        mTypeID = parts[0].QXToInt();
        if (parts is [_, var shop, ..]) mShopID = shop.QXToInt();
        if (parts is [_, _, var left, ..]) BuyTime = left.QXToInt();
        if (parts is [_, _, _, var more, ..])
        {
            if (more.Contains("true")) BuySell.buy_lbl.Text = Global.GetTip("D_D_U_E_P_L_10128");
            else mGodHoodBagMaxNum = more.QXToInt();
        }
        mGoodDate = JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._shopid == mShopID && row._itemid == mTypeID);
    }

    private shop_itemDB TakeActivityGoods(NotifyGoodCount goods, int currency)
    {
        (good, mTypeID) = (goods, goods.nItemID);
        if (goods.nLeftCountSpecified) BuyTime = goods.nLeftCount;
        return mGoodDate = new shop_itemDB
        {
            _id = goods.nID, _itemid = goods.nItemID, _price = goods.nPrice, _originalprice = goods.nOriPrice,
            _buytimes = goods.nBuyTimes, _maxbuycount = goods.nSingleMaxBuy, _moneyid = currency, _buypile = 1,
        };
    }

    private void TakeEventGoods(object param)
    {
        if (BusParam.Get(param, "info") is not NotifyGoodCount goods) return;
        var row = TakeActivityGoods(goods, 0);
        if (Has(param, "activetyId")) (activetyId, row._moneyid) = (BusParam.Get<int>(param, "activetyId"), BoundJade);
        if (Has(param, "personScore")) (row._moneyid, limitNum) = (Score, Affordable(BusParam.Get<int>(param, "personScore"), row._price));
    }

    private void OfferForScore(NotifyGoodCount goods, int currency, int score, PriceColours colours)
    {
        TakeActivityGoods(goods, currency);
        if (!ShowItem()) return;
        ShowName();
        Offer(currency, goods.nPrice, Affordable(score, goods.nPrice), colours);
    }

    /// <summary>False for a thing that is not known: the dialog stays empty.</summary>
    private bool ShowItem()
    {
        mInterItemDef = My.Session.TryGetItemDesp(mTypeID);
        if (mInterItemDef?._DB is not { } item)
        {
            LoggerHelper.Warning($"The buy dialog does not know the thing {mTypeID}.");
            return false;
        }
        EquipUtil.AddItemEffect(BuySell.mQua, item._quality, FrameWidth);
        var icon = BuySell.mICON;
        if (InterItemDef.IsGodHood(mTypeID)) UITextureManager.Instance.ClearTexture(icon);
        else UITextureManager.Instance.LoadTexture(
            new(icon.Node) { texturePath = AssetsManager.data_GoodIconPath + item._icon_id, texture = icon }, true);
        return true;
    }
}
