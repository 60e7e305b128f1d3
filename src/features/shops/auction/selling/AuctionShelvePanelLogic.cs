using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>The goods that the player offers, and his records.</summary>
public sealed partial class AuctionShelvePanelLogic : AuctionLogic<AuctionShelvePanelData>
{
    public const string ItemChosen = "AuctionShelvePanelLogic_ShowItemMsg";
    public const string DetailsWanted = "AuctionShelvePanelLogic_SetReqItemMsgType";

    /// <summary>Values of <see cref="mReqItemMsgType"/>.</summary>
    public const int ForOffer = 1, ForTips = 2;

    private const AuctionUIPanelState Owner = AuctionUIPanelState.ShelvePanel;
    private const int RecordsKeep = 10, RowsInSight = 4;
    private const float Retry = 2;

    public readonly List<AuctionShelveItemData> mShelveItemList = [];

    private int mMaxUpItemNum;
    private int mReqRecordTime;

    /// <summary>What the details of a good are awaited for.</summary>
    private int mReqItemMsgType;
    private DelayedCall? retry;

    public void Start()
    {
        mMaxUpItemNum = JsonDB.Get_auction_tag_defDB(1)?._max_num ?? 0;
        ToServer.consign.AuctionHouseOpened();
        ShowTab(ItemPageNum, true);
        CreatePageItem();
        AskOwnGoods();
        Auction.Frame(Global.GetTip("A_S_P_L_10580"), mData.mRecordBgParent, mData.CloseSaleRecord, 481, 614, atOnce: true);
        Auction.Frame(Global.GetTip("Good_putaway_tip"), mData.mBgParent, mData.CloseItemMsg, 703, 435, atOnce: true);
        retry = mData.Every(Retry, Retry, CheckIfNoData);
    }

    public void ReqSaleRecord()
    {
        const int Sales = 1;
        var now = TimerManager.GetCurrentTime();
        if (mReqRecordTime != 0 && now - mReqRecordTime < RecordsKeep)
        {
            ShowSaleRecord();
            return;
        }
        mReqRecordTime = now;
        Auction.Owners.Add(Owner);
        ToServer.consign.OwnSaleRecords(new() { iType = Sales });
    }

    public void CloseSaleRecord() => mData.mRecordPanel.SetActive(false);

    public void ShowHelpMsg() => Global.ShowHelp(Auction.Help);

    public void SetNoShelveItemTips(bool show) => mData.mNoShelveItemTips.SetActive(show);

    public void CommonLuaMsg(object? answer)
    {
        var talk = Auction.TalkOf(answer);
        if (talk == AuctionTalk.Followed ? Auction.ClaimFollowed() : !Auction.Claim(Owner))
        {
            AskOwnGoods();
            return;
        }
        switch (talk)
        {
            case AuctionTalk.Page:
                TakeGoods(Auction.Read<SCMsg_Goods_Ntfy>(answer).goods);
                break;
            case AuctionTalk.OwnAdded or AuctionTalk.OwnChanged or AuctionTalk.OwnGone:
                TakeGoods([Auction.Read<SCMsg_Good>(answer)]);
                break;
            case AuctionTalk.Records:
                ShowSaleRecord();
                break;
            case AuctionTalk.Details:
                TakeDetails((long)Auction.Read<CSMsg_Get_Item_Info>(answer).dConsignmentItemID);
                break;
        }
    }

    protected override void Bind()
    {
        mData.LogicStart = _ => Start();
        mData.LogicInit = param => mInitShowItemPos = param as int? ?? mInitShowItemPos;
        mData.LogicReqSaleRecord = _ => ReqSaleRecord();
        mData.LogicCloseSaleRecord = _ => CloseSaleRecord();
        mData.LogicShowHelpMsg = _ => ShowHelpMsg();
        mData.LogicSetUpItemNum = _ => SetUpItemNum();
        mData.LogicSetUpItemMaxPrice = _ => SetUpItemMaxPrice();
        mData.LogicAddUpItemNum = _ => AddUpItemNum();
        mData.LogicReduceUpItemNum = _ => ReduceUpItemNum();
        mData.LogicSetMaxUpItemNum = _ => SetMaxUpItemNum();
        mData.LogicUpItemEvent = _ => UpItemEvent();
        mData.LogicCloseItemMsg = _ => CloseItemMsg();
        mData.LogicShowShelveItemTips = _ => ShowItemTips();
        mData.LogicShowAllItemPanel = _ => ShowItemPanel(AllTab);
        mData.LogicShowEquipItemPanel = _ => ShowItemPanel(GearTab);
        mData.LogicShowMaterialsItemPanel = _ => ShowItemPanel(MaterialsTab);
        mData.LogicShowBoxItemPanel = _ => ShowItemPanel(BoxesTab);
        mData.Listen<object?>(Auction.Answer, CommonLuaMsg);
        mData.Listen<int>(DetailsWanted, purpose => mReqItemMsgType = purpose);
        BindBag();
        BindOffer();
    }

    private static void AskOwnGoods() => Auction.AskGoods(Owner, new() { iType = Auction.OwnList, iPage = 1 });

    /// <summary>The counter is written by the first answer.</summary>
    private void CheckIfNoData()
    {
        if (mData.mTitleLab.Text.Length == 0) AskOwnGoods();
        else retry?.Cancel();
    }

    private void TakeGoods(List<SCMsg_Good> goods)
    {
        var before = mShelveItemList.Count;
        foreach (var good in goods) ShowGood(good.Id());
        var rows = mShelveItemList.Count;
        mData.mShelveItemGrid.Reposition();
        if (rows > before || rows < RowsInSight) mData.mShelveItemSV.ResetPosition();
        else if (rows < before) mData.mShelveItemSV.RestrictWithinBounds(false);
        SetNoShelveItemTips(rows == 0);
        mData.mTitleLab.Text = Global.GetTip("A_S_P_L_10581", rows, mMaxUpItemNum);
    }

    private void ShowGood(long id)
    {
        var row = mShelveItemList.Find(row => row.GetSignId() == id);
        if (Auction.Cached(id) is { iState: >= 0, iMyGoodFlag: 1 } good)
        {
            if (!row) mShelveItemList.Add(row = Auction.Make<AuctionShelveItemData>(mData.mShelveItem, mData.mShelveItemGrid.Node));
            row.InitData(good);
        }
        else if (row)
        {
            mShelveItemList.Remove(row);
            row.Discard();
        }
    }

    private void TakeDetails(long id)
    {
        if (AuctionShelveItemData.showTipsIs)
        {
            AuctionShelveItemData.showTipsIs = false;
            Auction.ShowTips(id, []);
        }
        else if (Auction.Cached(id) is { } good && Auction.Details(id) is { } item)
        {
            if (mReqItemMsgType == ForTips) Auction.ShowTips(id, new() { ["closeGoto"] = true });
            if (mReqItemMsgType == ForOffer) ShowItemMsg(Offer(OfferAgain, item, good));
            mReqItemMsgType = 0;
        }
    }

    private void ShowSaleRecord()
    {
        var records = My.Session.mAuctionSaleRecordList;
        if (records.Count == 0)
        {
            Global.Alert(Global.GetTip("TIP_AUCTIONSHELVEPANEL_NOSALERECORD"));
            return;
        }
        ShowAbove(mData.mRecordPanel);
        Rows.Fill<AuctionSaleRecordItemData, SCMsg_Event>(
            mData.mRecordItemGrid, mData.mRecordItem, records, (line, record) => line.InitData(record));
        mData.mRecordItemSV.ResetPosition();
    }

    private static void ShowAbove(Node popup)
    {
        popup.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(popup, 20, -500);
    }
}
