using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

// The question before a purchase.
public sealed partial class AuctionBuyPanelLogic
{
    private SCMsg_Good? mShowMsgItemData;

    public void ShowItemMsgPanel(SCMsg_Good? good)
    {
        if (good is null) return;
        mData.readFirst.Node.SetActive(false);
        mShowMsgItemData = good;
        if (JsonDB.Get_itemdefDB(good.iItemTypeID) is not { } row) Global.Alert(Global.GetTip("A_B_P_L_10565"));
        else if (GetNewInterItem(good.Id()) is not { } item) Auction.AskDetails(good.Id(), State);
        else
        {
            My.Session.mShowAuctionMsgConsingId = good.Id();
            mData.mItemMsgPanel.SetActive(true);
            mData.secondTap.BeginAtFinger();
            Auction.ShowName(mData.mItemMsgNameLab, row);
            Auction.ShowPrice(mData.mItemMsgPrice, good.iBuyoutPrice);
            Auction.ShowItem(mData.buyItem_tf, good.iItemTypeID, good.iZipNum);
            ShowExcellentStar(item);
        }
    }

    /// <summary>Whether he can pay is for the server to say.</summary>
    public void ReqMaxPriceGet()
    {
        const int AtShownPrice = 2;
        if (mShowMsgItemData is not { } good) return;
        CloseItemMsgPanel();
        HoldPlace();
        Auction.Owners.Add(State);
        var price = mData.mItemMsgPrice.Text.QXToInt();
        ToServer.consign.BuyGood(new() { dConsignmentItemID = good.Id(), iBidType = AtShownPrice, iNewPrice = price });
    }

    /// <summary>Whoever presses on where he has just bought, while nothing seems to happen, does not mean what lies there.</summary>
    private void HoldPlace() => mData.readFirst.BeginAtFinger(ReadFirst.UntilAnswered);

    public void CloseItemMsgPanel()
    {
        OthernCloseItemMsgPanel();
        Auction.Post(Auction.CloseMaterialTip);
    }

    public void OthernCloseItemMsgPanel() => mData.mItemMsgPanel.SetActive(false);

    public void ShowBuyItemTips()
    {
        if (mShowMsgItemData is { } good && !Auction.ShowTips(good.Id(), Auction.SideTip())) Auction.AskDetails(good.Id());
    }

    public void ShowItemTips(long consignId)
    {
        if (Auction.Cached(consignId) is not { } good) return;
        My.Session.mShowAuctionMsgConsingId = consignId;
        if (!Auction.ShowTips(consignId, [])) Global.ShowItemTips(good.iItemTypeID);
    }

    public InterItem? GetNewInterItem(long consignId) => Auction.Details(consignId);

    public void ShowExcellentStar(InterItem? interItem) => Auction.ShowStars(mData.star_go, interItem?.mExcellentStar ?? 0);

    private void TakeDetails(long id)
    {
        var forTips = AuctionBuyPanelData.showTipsIs;
        AuctionBuyPanelData.showTipsIs = false;
        if (Auction.Cached(id) is not { } good || Auction.Details(id) is null) return;
        if (forTips)
        {
            Auction.ShowTips(id, []);
            return;
        }
        if (State == AuctionUIPanelState.BuyPanel) ShowItemMsgPanel(good);
        MsgDispatch.SendMsg(AuctionItemPrefabLogic.DetailsCame, null, false);
    }
}
