using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>Shows the state of an own good, and takes it down or offers it again.</summary>
public sealed class AuctionShelveItemLogic : AuctionLogic<AuctionShelveItemData>
{
    private const AuctionUIPanelState Owner = AuctionUIPanelState.ShelvePanel;

    public SCMsg_Good mGoodData = new();

    private Countdown? mCountTimeCor;

    public void InitData(SCMsg_Good good)
    {
        mCountTimeCor.OrNull()?.Stop();
        mGoodData = good;
        mData.mMaxPriceLab.Text = good.iBuyoutPrice.ToString();
        if (JsonDB.Get_itemdefDB(good.iItemTypeID) is { } row)
        {
            (mData.mNameLab.Text, mData.mItemLv_lbl.Text) = (row._name, Auction.LevelText(row));
            Auction.ShowItem(mData.itemParent_tf, good.iItemTypeID, good.iZipNum);
        }
        ShowState(good.iState);
        if (good.iState > Auction.Unsold && good.SecondsLeft() >= 1) CountTime(good.SecondsLeft());
    }

    public void DownItemEvent()
    {
        Auction.Owners.Add(Owner);
        ToServer.consign.TakeOwnGoodOffSale(new() { dConsignmentItemID = mGoodData.Id() });
    }

    public void ClickItem()
    {
        if (Auction.ShowTips(mGoodData.Id(), new() { ["closeGoto"] = true })) return;
        AuctionShelveItemData.showTipsIs = true;
        Auction.AskDetails(mGoodData.Id(), Owner);
    }

    public void UpItemEvent()
    {
        if (SureUpItemEvent()) return;
        MsgDispatch.SendMsg(AuctionShelvePanelLogic.DetailsWanted, AuctionShelvePanelLogic.ForOffer, false);
        Auction.AskDetails(mGoodData.Id(), Owner);
    }

    /// <summary>False when the details have not come yet.</summary>
    public bool SureUpItemEvent()
    {
        if (Auction.Details(mGoodData.Id()) is not { } item) return false;
        var offer = AuctionShelvePanelLogic.Offer(AuctionShelvePanelLogic.OfferAgain, item, mGoodData);
        Auction.Post(AuctionShelvePanelLogic.ItemChosen, offer);
        return true;
    }

    protected override void Bind()
    {
        mData.LogicInitData = good => InitData((SCMsg_Good)good!);
        mData.LogicDownItemEvent = _ => DownItemEvent();
        mData.LogicUpItemEvent = _ => UpItemEvent();
        mData.LogicClickItem = _ => ClickItem();
        AuctionShelveItemData.showTipsIs = false;
    }

    private void ShowState(int state)
    {
        var waits = state is Auction.Shown or Auction.Opening;
        mData.mDownBtnLab.Text = waits ? Global.GetTip("Good_sold_out_tip2") : Global.GetTip("Good_sold_out_tip");
        mData.mTimeLab.Text = state == Auction.Opening ? Global.GetTip("Good_back_on_tip2") : "";
        mData.publicityBtn.SetActive(waits);
        mData.mDownBtn.SetActive(!waits);
        mData.mUpBtn.SetActive(state == Auction.Unsold);
        mData.timeBg_go.SetActive(!waits && state != Auction.Unsold);
    }

    private void CountTime(int seconds)
    {
        var label = mData.timeBg_go.ActiveSelf ? mData.mTimeLab2 : mData.mTimeLab;
        mCountTimeCor = Auction.CountDown(label, seconds, TimeIsOver,
            left => mGoodData.iState == Auction.Opening ? label.Text : TimeFormatHelper.ConvertTime(left, false, false));
    }

    private void TimeIsOver()
    {
        if (mGoodData.iState == Auction.OnSale) ShowState(Auction.Unsold);
        Auction.AskAgain(Owner, mGoodData);
    }
}
