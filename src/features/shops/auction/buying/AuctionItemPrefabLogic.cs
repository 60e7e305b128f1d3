using System.Numerics;
using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

/// <summary>Shows a good, counts its time down and asks to be removed when it is gone.</summary>
public sealed class AuctionItemPrefabLogic : AuctionLogic<AuctionItemPrefabData>
{
    public const string DetailsCame = "AutionItemReqTipsDataCallBack";

    private const float Farewell = 0.3f;
    private const int LongestName = 20;
    private const int HandOver = 4, UnderWay = 2;

    public SCMsg_Good? mGoodData;
    public AuctionUIPanelState mUIPanelState;
    public bool mIsAttention;
    public bool mIsSelf;
    public int itemId;

    private Countdown? mCountTimeCor;
    private DelayedCall? removal;

    private SCMsg_Good Good => mGoodData!;

    public void InitData(object? param)
    {
        mCountTimeCor.OrNull()?.Stop();
        removal?.Cancel();
        (mGoodData, mUIPanelState) = (BusParam.Get<SCMsg_Good>(param, "data"), BusParam.Get<AuctionUIPanelState>(param, "uiState"));
        mData.buy_go.SetActive(mUIPanelState != AuctionUIPanelState.PublicPanel);
        mData.redPoint.SetActive(My.Character.mTasks.Values.Any(AsksForIt));
        Auction.ShowPrice(mData.mMaxPriceLab, Good.iBuyoutPrice);
        mData.mNumLab.Text = Good.iZipNum.ToString();
        if (JsonDB.Get_itemdefDB(Good.iItemTypeID) is { } row) ShowItem(row);
        SetAttentionState(My.Session.mAuctionAttenIDDic.GetValueOrDefault(Good.Id()));
        mData.mSelfFlag.SetActive(mIsSelf = Good.iMyGoodFlag == 1);
        ShowPhase();
    }

    public void RefreshData()
    {
        if (Auction.Cached(Good.Id()) is { } cached) mGoodData = cached;
        else Good.iState = Auction.Gone;
        InitData(new Dictionary<string, object?> { ["data"] = Good, ["uiState"] = mUIPanelState });
    }

    public void SetAttentionState(bool followed)
    {
        if (mGoodData is not null) Global.SetGrey(mData.mHeartIcon, !(mIsAttention = followed));
    }

    public void ClickItem()
    {
        if (mGoodData is null) return;
        var buying = mUIPanelState == AuctionUIPanelState.BuyPanel;
        if (buying && Good.iState != Auction.OnSale) Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_CANNOTBUYTIPS"));
        else if (buying && mIsSelf) Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_CANNOTBUYYOURSELFITEMS"));
        else if (!OpenQuestion())
        {
            mData.requestTipDataCallData = () => OpenQuestion();
            Auction.AskDetails(Good.Id());
        }
    }

    public void ClickHeart()
    {
        var good = new CSMsg_Attention { dConsignmentItemID = Good.Id() };
        Auction.Owners.Add(mUIPanelState);
        if (mIsAttention) ToServer.consign.StopFollowingGood(good);
        else ToServer.consign.FollowGood(good);
    }

    public void ShowItemTips()
    {
        if (Auction.ShowTips(Good.Id(), Auction.SideTip())) return;
        AuctionBuyPanelData.showTipsIs = true;
        Auction.AskDetails(Good.Id());
    }

    protected override void Bind()
    {
        mData.Listen(DetailsCame, () =>
        {
            var waiting = mData.requestTipDataCallData;
            mData.requestTipDataCallData = null;
            waiting?.Invoke();
        });
    }

    private static bool IsBetterThanWorn(itemdefDB row)
    {
        if (!InterItemDef.IsEquip(row._item_id)) return false;
        var worn = My.Character.mItems.GetValueOrDefault(InterItemDef.WornPlaceOf(row._item_id));
        return (worn?.DB?._combat_effectiveness ?? int.MinValue) < row._combat_effectiveness;
    }

    private bool OpenQuestion()
    {
        My.Session.mShowAuctionMsgConsingId = Good.Id();
        if (Auction.Details(Good.Id()) is null) return false;
        Auction.Post(AuctionBuyPanelLogic.GoodChosen, Good);
        return true;
    }

    private bool AsksForIt(InterTask task) =>
        InterTask.IsRunBusinessTask(task.mTaskID) && task.mState == UnderWay
        && JsonDB.Get_taskRunBusinessRateDB(task.mTaskID)?._task_type == HandOver
        && JsonDB.Get_taskRunBusinessDB(task.mTaskID * 100 + UnderWay)?._t_target.QXToInt() == Good.iItemTypeID;

    private void ShowItem(itemdefDB row)
    {
        itemId = row._item_id;
        var isSymbol = Auction.IsSymbol(itemId);
        var usable = (row._need_job == 0 || row._need_job == My.Character.mJob) && EquipUtil.IsEnoughLevelToAuction(row);
        mData.needLv_lbl.Text = Auction.LevelText(row);
        mData.tag_spr.Node.SetActive(!isSymbol && !usable);
        mData.arrow_go.SetActive(!isSymbol && usable && IsBetterThanWorn(row));
        var name = mData.mItemNameLab;
        if (row._name.Length > LongestName)
        {
            name.Node.LocalPosition = Global.IsVietnam() ? new Vector3(-35, 20, 0) : new Vector3(-100, 68, 0);
            (name.FontSize, name.Width, name.Height) = (18, 192, 26);
        }
        Auction.ShowName(name, row);
        Auction.ShowIcon(mData.mIconTex, mData.mIconQuaSpr, mData.mQualityAnim, row._icon_id.ToString(), row._quality);
        Auction.ShowStars(mData.star_go, Good.iEqpStarNum);
    }

    private void ShowPhase()
    {
        var (state, left) = (Good.iState, Good.SecondsLeft());
        var onShowList = mUIPanelState == AuctionUIPanelState.PublicPanel;
        if (state is Auction.Gone or Auction.Unsold) mData.mTimeLab.Text = Global.GetTip("A_I_P_L_10570");
        else if (state == Auction.OnSale && left < 1) MarkGone();
        else if (!onShowList || !(state == Auction.OnSale || state == Auction.Opening && left < 1))
        {
            if (left >= 1) mCountTimeCor = Auction.CountDown(mData.mTimeLab, left, TimeIsOver, TimeText);
            else if (state is Auction.Shown or Auction.Opening) TimeIsOver();
            return;
        }
        removal = mData.After(Farewell, Remove);
    }

    private string TimeText(int seconds) => Good.iState switch
    {
        Auction.Opening => Global.GetTip("A_I_P_L_10571"),
        Auction.Shown when mUIPanelState == AuctionUIPanelState.AttentionPanel => Global.GetTip("A_I_P_L_10572"),
        _ => $"({TimeFormatHelper.ConvertTime(seconds, false, false)})",
    };

    private void TimeIsOver()
    {
        if (Good.iState == Auction.OnSale)
        {
            MarkGone();
            Remove();
            return;
        }
        if (Good.iState == Auction.Shown) mData.mTimeLab.Text = Global.GetTip("A_I_P_L_10571");
        if (Good.iState == Auction.Opening) mData.mTimeLab.Text = Global.GetTip("A_I_P_L_10573");
        Auction.AskAgain(mUIPanelState, Good);
    }

    private void MarkGone()
    {
        Good.iState = Auction.Gone;
        if (Auction.Cached(Good.Id()) is { } cached) cached.iState = Auction.Gone;
        mData.mTimeLab.Text = Global.GetTip("A_I_P_L_10570");
    }

    private void Remove() => Auction.Post(AuctionBuyPanelLogic.GoodGone, Good.Id());
}
