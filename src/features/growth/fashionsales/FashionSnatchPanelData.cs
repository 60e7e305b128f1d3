using GameActivity;
using GameActivity2;

namespace Lantern;

/// <summary>Looks for jade, few of each, until the sale is over.</summary>
public sealed partial class FashionSnatchPanelData : CustomBehavior
{
    private const string Activity = "20065";
    private const int Function = 10019, Kind = 13;
    private const int Window = 61;

    public int selfIconId;
    public NotifyPanelInfo? mPanelInfo;
    public readonly Dictionary<int, FashionSnatchItemData> cacheItems = [];

    private Countdown? timeCount;

    public int GetSelfIconId
    {
        get => selfIconId;
        set
        {
            selfIconId = value;
            LoggerHelper.Debug("时装抢购==selfIconId-->" + value);
        }
    }

    public override void Init(object? param)
    {
        GetSelfIconId = param?.ToString() is { Length: > 0 } icon ? QXUtil.ParseInt(icon) : Function;
        InitFreeGetAwardRpState();
    }

    public void UpdatePanelInfo(NotifyPanelInfo? info)
    {
        if (info is null) return;
        mPanelInfo = info;
        if (info.nInfo is not { nType: Kind } sale) return;
        if (sale.nLeftTime > 0) ShowTime();
        rule_lbl.Text = sale.nDesp ?? "";
        MakeItems(info.goodInfo);
    }

    /// <summary>A second page takes the place of the first.</summary>
    public void MakeItems(NotifyGoodInfo? goods)
    {
        if (goods is null) return;
        cacheItems.Clear();
        var place = 0;
        Rows.Fill<FashionSnatchItemData, NotifyGoodCount>(goods_grid, FashionSnatchItem_pref, goods.goodList, (cell, good) =>
        {
            cell.SetInfo(++place, good);
            cacheItems[good.nID] = cell;
        });
    }

    public void UpdateSingleItemInfo(Msg_S2C_Activity_Update_Buy_Info? update)
    {
        if (update is not null && cacheItems.TryGetValue(update.nID, out var cell)) cell.FreshInfo(update);
    }

    public void ShowTime()
    {
        if (timeCount) timeCount.Stop();
        if (mPanelInfo?.nInfo is not { nLeftTime: > 0 } sale)
        {
            time_lbl.Text = "";
            return;
        }
        timeCount = Countdown.Start(time_lbl, sale.nLeftTime, null, left =>
        {
            sale.nLeftTime = left;
            return Global.GetTip("F_S_P_D_11360", Part(left / 86400, "p_10161"), Part(left / 3600 % 24, "T_F_H_10534"),
                Part(left / 60 % 60, "P_S_10284"), left % 60);
        });

        static string Part(int count, string unit) => count > 0 ? count + Global.GetTip(unit) : "";
    }

    public void OnClickItemBuy(FashionSnatchItemData cell) => Confirm.Show(new TipParam
    {
        Text = Global.GetTip("TIP_FASHIONSNATCH_BUYTIP", cell.mInfo?.nPrice ?? 0), RCallBack = () => SendBuyItem(cell.index, 1),
    });

    public void SendBuyItem(int index, int num) => ToServer.GameActivity.BuyFashionEventGoods(new() { nID = index, nBuyNum = num });

    public void FreeGetAwardOnClickEvent() => ToServer.GameActivity.ClaimFreeRewardOfActivity(new() { nIconId = selfIconId });

    public void SetFreeGetAwardRpState(bool state)
    {
        freeRp_spr.Node.SetActive(state);
        Global.SetGreyRecursively(free_go, !state);
    }

    /// <summary>Something is free once a day.</summary>
    public void InitFreeGetAwardRpState() => SetFreeGetAwardRpState(RedPointTipsData.HasRedPoint(Function));

    public void SetFreeGetAwardRpInfo(S_C_GetActivityFreeAwardsSucc answer)
    {
        if (answer.nIconId == selfIconId) SetFreeGetAwardRpState(answer.nPanelAwardFlag == 1);
    }

    public void GameMoneyChange(object? param) => diamond_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamond, 0);

    public void OnClickCloseBtn() => UIManager.GetInstance().Close("fashionsnatchpanel");

    protected override void OnCreate()
    {
        this.ListenRecord<NotifyPanelInfo>(Window, 2, UpdatePanelInfo);
        this.ListenRecord<Msg_S2C_Activity_Update_Buy_Info>(Window, 17, UpdateSingleItemInfo);
        this.ListenRecord<S_C_GetActivityFreeAwardsSucc>(Window, 148, SetFreeGetAwardRpInfo);
        this.Listen<FashionSnatchItemData>(FashionSnatchItemData.ClickBuy, OnClickItemBuy);
        this.Listen<object?>((int)InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen(LocalMsgType.FRESH_RED_POINT, InitFreeGetAwardRpState);
        ToServer.GameActivity.ContentOfActivityPage(Activity);
    }

    protected override void OnEnable() => GameMoneyChange(null);
}
