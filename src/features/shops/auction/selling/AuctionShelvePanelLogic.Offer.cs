using ConsignmentAuction;
using DataLibrary;
using Lantern;

namespace LogicLibrary;

// The window in which count and price are set. The price is that of all pieces together.
public sealed partial class AuctionShelvePanelLogic
{
    /// <summary>What the window is open for, by the number of the request.</summary>
    public const int PutUp = 300, OfferAgain = 601;

    private const int mSystemMaxPrice = 9999999;
    private const int PadDepth = 210;

    private InterItem? selfInterItem;
    private SCMsg_Good? mShowItemMsgData;
    private int mUpItemCommond, mUpItemZipNum, mUpItemPosition, mUpItemTypeId;

    /// <summary>For one piece.</summary>
    private int mSystemMinPrice;

    /// <summary>The label that the number pad writes to.</summary>
    private Label? padTarget;

    private int Count => mData.mItemNumLab.Text.QXToInt();

    private int Price => mData.mMaxPriceLab.Text.QXToInt();

    public static Dictionary<string, object?> Offer(int command, InterItem item, SCMsg_Good? good = null) =>
        new() { ["commond"] = command, ["item"] = item, ["data"] = good };

    public void ShowItemMsg(object? offer)
    {
        if (BusParam.Get<InterItem>(offer, "item") is not { } item) return;
        ShowAbove(mData.mShelvePanel);
        selfInterItem = item;
        (mUpItemCommond, mShowItemMsgData) = (BusParam.Get<int>(offer, "commond"), BusParam.Get<SCMsg_Good>(offer, "data"));
        (mUpItemZipNum, mUpItemPosition, mUpItemTypeId) = (item.mZipNum, item.mPosition, item.mTypeID);
        if (JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) return;
        if (mShowItemMsgData is { } good) ShowTerms(good.iZipNum, good.iBuyoutPrice);
        else ShowTerms(item.mZipNum, (long)row._consign_max_price * item.mZipNum);
        mSystemMinPrice = row._consign_price;
        Auction.ShowName(mData.mItemNameLab, row);
        Auction.ShowItem(mData.shelveItemParent_tf, item.mTypeID, item.mZipNum);
        ShowExcellentStar(item);
    }

    public void ShowExcellentStar(InterItem? item) => Auction.ShowStars(mData.star_go, item?.mExcellentStar ?? 0);

    public void SetUpItemNum()
    {
        var whole = Global.GetTip("TIP_AUCTIONSHELVEPANEL_NUMTIPS");
        if (mUpItemCommond == OfferAgain) OpenPad(mData.mItemNumLab, mUpItemZipNum, mUpItemZipNum, whole, whole);
        else OpenPad(mData.mItemNumLab, 1, mUpItemZipNum,
            Global.GetTip("TIP_AUCTIONSHELVEPANEL_OUTMINTIPS1"), Global.GetTip("TIP_AUCTIONSHELVEPANEL_OUTMAXTIPS1"));
    }

    public void SetUpItemMaxPrice()
    {
        var least = Count * mSystemMinPrice;
        OpenPad(mData.mMaxPriceLab, least, mSystemMaxPrice,
            Global.GetTip("TIP_AUCTIONSHELVEPANEL_PRICEOUTMINTIPS", least),
            Global.GetTip("TIP_AUCTIONSHELVEPANEL_PRICEOUTMAXTIPS", mSystemMaxPrice));
    }

    public void AddUpItemNum() => ChangeCount(Count + 1);

    public void ReduceUpItemNum() => ChangeCount(Count - 1);

    public void SetMaxUpItemNum() => ChangeCount(mUpItemZipNum);

    public void UpItemEvent()
    {
        if (mUpItemCommond <= 0) return;
        var isFull = mUpItemCommond == PutUp && mShelveItemList.Count >= mMaxUpItemNum;
        if (isFull) Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_ITEMMAXTIPS"));
        else if (Price <= 0) Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_MONEYTIPS"));
        else
        {
            SendOffer();
            CloseItemMsg();
        }
    }

    public void CloseItemMsg()
    {
        mData.mShelvePanel.SetActive(false);
        Auction.Post(Auction.CloseMaterialTip);
    }

    public void ShowItemTips()
    {
        if (selfInterItem is not { mPosition: var place } item) return;
        if (InterItemDef.ShenBing_IsLingFuItem(place))
        {
            Auction.ShowWeaponSymbol(ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>().GetLianLingItemData(place), false);
        }
        else if (InterItemDef.IsLingFuItem(place))
        {
            Auction.ShowWingSymbol(ModelManager.Instance.Get<WingLianLingPanelLogic>().GetLianLingItemData(place), false);
        }
        else
        {
            var tip = new Dictionary<string, object?> { ["typeid"] = item.mTypeID, ["interitem"] = item };
            MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, tip, false);
        }
    }

    private void BindOffer()
    {
        mData.Listen<object?>(ItemChosen, ShowItemMsg);
        mData.Listen<int>(NumkeyboardLogic.CompleteEnter, number =>
        {
            if (padTarget) padTarget.Text = number.ToString();
        });
    }

    private void SendOffer()
    {
        if (mUpItemCommond == PutUp)
        {
            Auction.Owners.Add(Owner);
            ToServer.consign.PutBagItemUpForSale(
                new() { iPos = mUpItemPosition, iItemTypeID = mUpItemTypeId, iRPrice = Price, iBPrice = Price, iZipNum = Count });
        }
        else if (mUpItemCommond == OfferAgain && mShowItemMsgData is { } good)
        {
            Auction.Owners.AddRange([Owner, Owner]);
            ToServer.consign.NewPriceOfOwnGood(new() { dConsignmentItemID = good.Id(), iRPrice = Price, iBPrice = Price });
            ToServer.consign.PutOwnGoodBackOnSale(new() { dConsignmentItemID = good.Id() });
        }
    }

    private void ChangeCount(int count)
    {
        if (mUpItemCommond == OfferAgain) Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_NUMTIPS"));
        else if (count > mUpItemZipNum) Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_NUMMAXTIPS"));
        else if (count < 1) Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_OUTMINTIPS1"));
        else ShowTerms(count, Count > 0 ? (long)(Price / Count) * count : 0);
    }

    private void ShowTerms(int count, long price) =>
        (mData.mItemNumLab.Text, mData.mMaxPriceLab.Text) = (count.ToString(), Math.Min(price, mSystemMaxPrice).ToString());

    private void OpenPad(Label target, int min, int max, string belowMin, string aboveMax)
    {
        padTarget = target;
        Auction.Post(LocalMsgType.NUM_KEY_BOARD, new Dictionary<string, object?>
        {
            ["default"] = target.Text.QXToInt(),
            ["min"] = min,
            ["max"] = max,
            ["outMinTips"] = belowMin,
            ["outMaxTips"] = aboveMax,
            ["depth"] = PadDepth,
            ["pos"] = target.Node.Position,
        });
    }
}
