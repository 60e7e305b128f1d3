using DataLibrary;
using MonthCard;

namespace Lantern;

/// <summary>The page of the card that is bought once and gives something every day.</summary>
public sealed partial class ForeverVipPanelView : CardView
{
    private readonly EffectSet effects = new();

    public int cardId;
    public card_info? selfCardInfo;

    /// <summary>Today's reward waits.</summary>
    public bool GetWinResult { get; private set; }

    private MonthAndWeekCardDB? Row => JsonDB.Get_MonthAndWeekCardDB(cardId);

    public void InitShowInfo()
    {
        LoadEffect("viptequan_effect", effect_tf);
        ToServer.MonthCard.LifetimeCard();
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("MonthCard", id, msg);

    public void RefreshRedPoint(object? param) => buyBtnRp_spr.SetActive(RedPointTipsData.HasRedPoint(Functions.LifetimeCard));

    public void ForeverVipInfo(object? param)
    {
        if (param is not S_C_lifeLongCard { lifeLongCard: { } card }) return;
        GetWinResult = false;
        (selfCardInfo, cardId) = (card, card.nId);
        LoggerHelper.Debug("终身卡页面==数据返回==CardId==" + cardId);
        ShowContent(Row);
        buy_go.SetActive(card.nBuy < 1);
        get_go.SetActive(card.nBuy == 1);
        getMoney_go.SetActive(card.nBuy == 1);
        if (card.nBuy < 1)
        {
            if (Row is not { } row) return;
            buyBtn_lbl.Text = $"{GameSdkManager.instance.GetAmountShow(row._buyPrice)} {Global.GetTip("Buy_tip")}";
            ShowRealPrice(row._buyPrice);
        }
        else if (card.nBuy == 1)
        {
            GetWinResult = card.nRec < 1;
            Global.SetGreyRecursively(get_go, !GetWinResult);
            getBtnRp_spr.SetActive(GetWinResult);
            ShowGetMoneyInfo(true);
        }
    }

    public void ShowGetMoneyInfo(bool state)
    {
        if (!state || Row is not { } row) return;
        Global.SetPrice(row._itemId.ToString(), row._dayGetNum.ToString(), getMoney_spr, getMoney_tex, getMoney_lbl);
    }

    public void BuyClick()
    {
        if (selfCardInfo is { } card && !IsForGood(card)) GameSdkManager.instance.SDK_Pay(cardId, "");
    }

    public void GetClick()
    {
        if (GetWinResult) ToServer.MonthCard.ClaimDailyCardReward(new() { nId = cardId });
        else Global.Alert(Global.GetTip(selfCardInfo?.nRec == 1 ? "TIP_VIPLEGEND_TIP2" : "VIP_ForeverTip_2"));
    }

    public void LoadEffect(string effectName, Node? anchor) => effects.Play(effectName, anchor);

    public void HideAllEffect() => effects.HideAll();

    protected override void OnCreate()
    {
        RefreshRedPoint(null);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_ForeverCard, ForeverVipInfo);
        InitShowInfo();
    }

    protected override void OnDisable() => HideAllEffect();
}
