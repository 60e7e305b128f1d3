/*
 * Fills one shop card from its table row and from the counts left, and opens the buy dialog with
 * what it stored. SetJsonData has to come first, because it stores the row and the key by which
 * SetSeverData recognises its own counts. ShowBuyTimes then marks the card as limited or sold out.
 * The two subclasses differ in IsExchange, and the exchange card also sets an upgrade tag.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>Fills one card of the bazaar and opens the buy dialog for it.</summary>
public abstract class MallCellLogic<TCell>() : BoundLogic<TCell>(typeof(TCell).Name) where TCell : MallCell
{
    /// <summary>The only shop whose former prices the bazaar shows.</summary>
    private const int JadeShop = (int)ShopIdType.Shop_ReXiao;

    public MallPanelData? mTarget;
    public shop_itemDB? mJson;
    public ShopType curShopType;

    /// <summary>Purchases left.</summary>
    public int mHaveTime;

    /// <summary>
    /// Gives 0 until a row is set, as do the shop, money and limit ids below.
    /// </summary>
    public int mItemId => mJson?._itemid ?? 0;

    public int mShopId => mJson?._shopid ?? 0;

    public int mMoneyid => mJson?._moneyid ?? 0;

    /// <summary>The limit of purchases; 0 is none.</summary>
    public int mbuyTimes => mJson?._buytimes ?? 0;

    protected abstract bool IsExchange { get; }

    public void SetJsonData(object? given)
    {
        mJson = BusParam.Get<shop_itemDB>(given, "dataParam");
        (mTarget, curShopType) = (BusParam.Get<MallPanelData>(given, "target"), BusParam.Get<ShopType>(given, "shopType"));
        if (mJson is not { } row) return;
        // Must be set before counts arrive, since the listener for SetSeverData compares their key
        // with it.
        DataClass.mItemKey = row._id;
        GetItemDef(row);
        DataClass.card.Mark(row._firstappear == 1 ? Global.GetTip("SHOP_NEW") : "").Buys(DataClass.ShowBuyPanel);
        ShowMoney();
    }

    public virtual void SetSeverData(object? given) => ShowBuyTimes(given);

    public void ShowBuyTimes(object? given)
    {
        mHaveTime = BusParam.Get<int>(given, "havetime");
        var limit = BusParam.Get<int>(given, "sumTime");
        // A limit of 0 means none, so 0 left of 0 is not sold out, while 0 left of 5 is. With 3
        // left of 5 both numbers are shown.
        DataClass.card.SoldOut(limit != 0 && mHaveTime == 0)
            .Limit(limit == 0 ? "" : Global.GetTip(mHaveTime == 0 ? "SHOP_NONE_LEFT" : "SHOP_LEFT", mHaveTime, limit));
    }

    public void ShowMoney()
    {
        if (mJson is not { } row) return;
        // Outside this shop no former price is passed on, and 0 stands for that. Inside it,
        // exchanges show theirs regardless, other cards when it is higher: 80 against a former 100
        // shows 100.
        var reduced = row._shopid == JadeShop && (IsExchange || row._price < row._originalprice);
        DataClass.card.Price(row._moneyid, row._price, reduced ? row._originalprice : 0);
        if (row._shopid == ShopMiddleItemView.Medals) DataClass.card.Held(row._moneyid, row._price);
    }

    public void ShowBuyPanel()
    {
        if (mJson is not null) BuyDialog.Offer(mItemId, mShopId, mHaveTime, mbuyTimes, IsExchange);
    }

    protected override void Bind()
    {
        HearOwn(nameof(SetJsonData), SetJsonData);
        HearOwn(nameof(ShowBuyTimes), ShowBuyTimes);
        HearOwn(nameof(ShowBuyPanel), _ => ShowBuyPanel());
        HearOwn(nameof(SetSeverData), given =>
        {
            if (BusParam.Get<int>(given, "itemkey") == DataClass.mItemKey) SetSeverData(given);
        });
        Hear(InterProtocol.cNotifyItemChange, change =>
        {
            // Redraws when the changed item is the money of this card and the message is not
            // flagged with clientmsg 1.
            if (BusParam.Get<int>(change, "clientmsg") != 1 && BusParam.Get<int>(change, "typeID") == mMoneyid) ShowMoney();
        });
    }

    private void GetItemDef(shop_itemDB row)
    {
        // Exchanges show no pile size. In the plain shop a pile of 1 is passed as 0, while the
        // other shop types pass it as 1.
        var counted = !IsExchange && (curShopType != ShopType.Shop || row._buypile > 1);
        DataClass.card.Show(new UtilItemParam
        {
            mTypeID = mItemId, mZipNum = counted ? row._buypile : 0, CanClick = false, ShowTag = mItemId >= ShopMiddleItemView.FirstTagged,
        });
    }
}

public sealed class MallPanelItemLogic : MallCellLogic<MallPanelItemData>
{
    protected override bool IsExchange => false;
}

/// <summary>Also marks, in the treasury, the medal that is better than the one worn.</summary>
public sealed class MallDuiHuanItemLogic : MallCellLogic<MallDuiHuanItemData>
{
    private const int MedalPlace = -34;

    protected override bool IsExchange => true;

    public override void SetSeverData(object? given)
    {
        base.SetSeverData(given);
        var worn = My.Character.mItems.GetValueOrDefault(MedalPlace);
        // The higher type id counts as better: with 500 worn, 501 gets the tag and 500 does not.
        // With nothing worn each medal of this shop gets it; cards of other shops have it hidden.
        DataClass.upTag.SetActive(mJson is { _shopid: (int)ShopIdType.Shop_GongXun } row && (worn is null || worn.mTypeID < row._itemid));
    }
}
