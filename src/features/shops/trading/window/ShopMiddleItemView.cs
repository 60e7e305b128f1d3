/*
 * Draws one offer of the shop window and starts its purchase, for shops, exchanges, personal shops
 * and god power shops. In the window, DataConfig takes the entry of middleItemDataList at the
 * cell's index; scripts set the kind and then call InitInfo. Both end in SetChangeUI, which sets
 * curShopType and chooses the layout, and a click goes by that same kind. The row found while
 * drawing stays in mJson or godPowerdb, on which the price, the words on the limit and the god
 * power purchase depend.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>One offer of the shop window.</summary>
public sealed record ShopMiddleItemData
{
    /// <summary>A key of <c>shop_item</c>, <c>personal_shop_item</c> or <c>GodPowerShop</c>, by the kind.</summary>
    public int itemKey;
    public int shopId;
    public int itemId;
    public ShopType shopType;

    /// <summary>Purchases left, and their limit; below 1 there is none.</summary>
    public int haveTimes;
    public int sumTimes;

    /// <summary>Of a place in a personal shop.</summary>
    public int nState;
    public int extState;
}

/// <summary>The card of one offer in the shop window, laid out for the kind of its shop.</summary>
public sealed partial class ShopMiddleItemView : PaneScrollItemBase
{
    /// <summary>Things from this number on are gear, whose cell says whether it is better than what is worn.</summary>
    public const int FirstTagged = 20_000;

    /// <summary>The shop whose prices say how many the player has.</summary>
    public const int Medals = 11;
    private const string Sweep = "shangcheng_saoguang_effect";
    private const float effTimeDistance = 3;

    public GoodsCard card = null!;
    public int Index;
    public ShopMiddleItemData dataItem = new();
    public ShopType curShopType;
    public shop_itemDB? mJson;
    public GodPowerShopDB? godPowerdb;
    public ShopNewPanelView? mTarget;

    private readonly EffectSet effects = new();
    private float effTimer;

    public int GetItemID => dataItem.itemId;

    public int GetItemShopID => mShopId;

    public int GetShopItemKey => mShopItemKey;

    public int mShopId => dataItem.shopId;

    public int mShopItemKey => dataItem.itemKey;

    public int mMoneyid => mJson?._moneyid ?? 0;

    /// <summary>The limit of purchases; below 1 there is none.</summary>
    public int mbuyTimes => dataItem.sumTimes;

    public int mHaveTime => dataItem.haveTimes;

    /// <summary>When that limit begins anew.</summary>
    public int buyType => mJson?._buytimes_type ?? 0;

    public Node iconParent_tf => card.item_tf;

    public Node moneyIcon_go => card.price_go;

    public Label curPrice_lbl => card.price_lbl;

    /// <summary>The former price.</summary>
    public Label yuanPrice_lbl => card.former_lbl;

    public Label VipLevel_lbl => card.mark_lbl;

    public Label buyTimes_lbl => card.limit_lbl;

    /// <summary>
    /// Only the shop kind has the sweep of light and the words on when a limit renews; an exchange
    /// may have a limit too, yet gets neither.
    /// </summary>
    private bool IsLimited => curShopType == ShopType.Shop && mbuyTimes > 0;

    public static void GoldNotEnoughTip(int goldId) => BuyDialog.OfferRecharge(Global.GetTip("Wing_GoldTip_" + goldId), OpenChongZhi);

    public static void OpenChongZhi() => ShopNewPanelView.GoChongZhi();

    public override void DataConfig(int index)
    {
        (Index, dataItem) = (index, ShopNewPanelView.middleItemDataList[index]);
        SetChangeUI(dataItem.shopType);
    }

    public void UpdateItemInfo() => DataConfig(Index);

    public void ShowBuyTimes(int haveTime, int sumTime)
    {
        // The copy leaves the entry in the window's list as it was. Counts that shall outlast the
        // next DataConfig must be set in the list, as SetCounts of the window does.
        dataItem = dataItem with { haveTimes = haveTime, sumTimes = sumTime };
        SetChangeUI(curShopType);
    }

    public void SetSeverData(int havetime, int itemkey, int sumTime) => ShowBuyTimes(havetime, sumTime);

    /// <summary>For scripts, which fill cells without the window's list.</summary>
    public void InitInfo(ScrollView? view, int shopId, int shopItemId, int shopItemKey, int havetime, int sumTime)
    {
        // The kind comes from curShopType, so SetJsonData has to be called before this.
        dataItem = new ShopMiddleItemData { shopId = shopId, itemId = shopItemId, itemKey = shopItemKey, shopType = curShopType };
        ShowBuyTimes(havetime, sumTime);
    }

    public void SetJsonData(shop_itemDB? row, ShopNewPanelView? window, ShopType shopType) => curShopType = shopType;

    public void SetJsonData(object? param)
    {
        (mJson, mTarget) = (BusParam.Get<shop_itemDB>(param, "dataParam"), BusParam.Get<ShopNewPanelView>(param, "target"));
        curShopType = BusParam.Get<ShopType>(param, "shopType");
        // Nothing is drawn yet; ShowBuyTimes does that, once the counts are known. Without a row
        // the cell keeps the offer it had.
        if (mJson is not null) dataItem = dataItem with { itemKey = mJson._id, itemId = mJson._itemid, shopId = mJson._shopid };
    }

    public void SettingHideState() => card.Limit("").name_lbl.Text = yuanPrice_lbl.Text = "";

    public void ItemChange(object? change)
    {
        // Only the money that this offer costs matters, and messages whose clientmsg is 1 are
        // passed over.
        if (BusParam.Get<int>(change, "clientmsg") != 1 && BusParam.Get<int>(change, "typeID") == mMoneyid) ShowMoney();
    }

    public void ShowMoney()
    {
        if (mJson is not { } row) return;
        card.Price(row._moneyid, row._price, row._originalprice);
        if (row._shopid == Medals) card.Held(row._moneyid, row._price);
    }

    /// <summary>What the guide taps.</summary>
    public void BgClick()
    {
        Global.OpenCloseSound();
        OnClickBuyItem();
    }

    public void OnClickBuyItem()
    {
        // Goes by curShopType and not by dataItem.shopType, which SetJsonData leaves alone. Shops
        // and exchanges share the last branch.
        if (curShopType == ShopType.pShop) BuyPShopItem();
        else if (curShopType == ShopType.GodPower) BuyGodPowerItem();
        else ShowBuyPanel();
    }

    public void ShowBuyPanel() => BuyDialog.Offer(GetItemID, mShopId, mHaveTime, mbuyTimes);

    public void BuyPShopItem() => PersonalShop.Buy(mShopItemKey);

    public void BuyGodPowerItem()
    {
        if (godPowerdb is not null) BuyDialog.Open(BuySellItemData.Of(godPowerdb, mHaveTime, mbuyTimes));
    }

    public void ItemIconClick() => Global.ShowItemTips(mJson?._itemid ?? GetItemID);

    /// <summary>Light runs over what is limited.</summary>
    protected override void OnUpdate()
    {
        // The timer runs only while the offer is limited, because the test stops before adding
        // otherwise; the light comes each time it reaches 3.
        if (!IsLimited || (effTimer += Clock.Delta) < effTimeDistance) return;
        effTimer = 0;
        effects.Play(Sweep, card.effectParent_tf);
    }

    protected override void OnDisable()
    {
        // A cell that is shown again waits the full time anew, without light left over from
        // before.
        effTimer = 0;
        effects.HideAll();
    }

    private void SetChangeUI(ShopType kind)
    {
        curShopType = kind;
        switch (kind)
        {
            case ShopType.Shop or ShopType.Change: UpdateInitInfo(); break;
            case ShopType.pShop: SetPShop(); break;
            case ShopType.GodPower: SetGodPowerInfoUI(); break;
        }
    }

    private void UpdateInitInfo()
    {
        // The row comes first, since ShowMoney and buyType read it from mJson. An unknown key ends
        // here and leaves the card as it was.
        mJson = ShopNewPanelLogic.GetShopItemDb_shopItemKey(dataItem.itemKey);
        if (mJson is not { } row) return;
        GetItemDef(row);
        ShowMoney();
        // A new entry has 0 left of 0, which means no limit and not sold out, so both parts of the
        // test are needed.
        card.Mark(row._vip_limit > 0 ? Global.GetTip("SHOP_VIP", row._vip_limit) : "").SoldOut(mbuyTimes > 0 && mHaveTime == 0);
        if (curShopType == ShopType.Change) card.Buys(OnClickBuyItem, Global.GetTip("D_D_U_E_P_L_10128"));
        else card.Buys(OnClickBuyItem);
        if (IsLimited) SetXianBuyTxt(buyType);
        RefreshRpShowState(row);
    }

    private void GetItemDef(shop_itemDB row)
    {
        // With 2 left of 5, mZipNum is 5 and mComparNum 2; without a limit both are 0 and the
        // flags that show them are off.
        var limited = mbuyTimes > 0;
        card.Show(new UtilItemParam
        {
            mTypeID = row._itemid, ShowTag = row._itemid >= FirstTagged, BgClick = _ => ItemIconClick(),
            mZipNum = limited ? mbuyTimes : 0, mComparNum = limited ? mHaveTime : 0, ShowComparNum = limited, mAlwaysShowNum = limited,
        });
    }

    /// <summary>
    /// Follows the rule of AddRedPoints: free, some left, and the VIP level reached. Goods without
    /// a limit come with -1 left and get no point.
    /// </summary>
    private void RefreshRpShowState(shop_itemDB row) =>
        card.red_go.SetActive(curShopType == ShopType.Shop && row._price < 1 && mHaveTime > 0 && My.Character.mVipLevel >= row._vip_limit);

    /// <summary>
    /// No row is looked up here; key and state go to the card, and a click buys by that same key.
    /// </summary>
    private void SetPShop() =>
        card.Show(new shopsystem.pShopItemNode { itemIndex = mShopItemKey, state = dataItem.nState }, OnClickBuyItem);

    /// <summary>
    /// The numbers are those of Renewal, one below the number in the name of the text; any other
    /// leaves the line empty.
    /// </summary>
    private void SetXianBuyTxt(int type) => card.Limit(type switch
    {
        0 => Global.GetTip("shopPanel_BuyType1"),
        1 => Global.GetTip("shopPanel_BuyType2"),
        2 => Global.GetTip("shopPanel_BuyType3"),
        3 => Global.GetTip("shopPanel_BuyType4"),
        _ => "",
    });

    private void SetGodPowerInfoUI()
    {
        // Set even when no row is found, so that a reused cell cannot buy the offer it showed
        // before.
        godPowerdb = JsonDB.Get_GodPowerShopDB(dataItem.itemKey);
        if (godPowerdb is not null) card.Show(godPowerdb, dataItem.haveTimes, dataItem.sumTimes, OnClickBuyItem);
    }
}
