using MonthCard;

namespace Lantern;

/// <summary>A card that runs for some days: bought, lengthened, and its reward claimed every day.</summary>
public abstract class TimedCardView : CardView
{
    public Sprite tishispr_spr = null!;
    public Label tishiTxt_lbl = null!;
    public Label priceValue_lbl = null!;
    public Node getYuanBaobtn_go = null!;
    public Sprite getYuanBao_spr = null!;
    public Label getYuanBao_lbl = null!;
    public Node buyBtn_go = null!;
    public Sprite buySpr_spr = null!;
    public Label buyTxt_lbl = null!;
    public Node redPoint_go = null!;
    public YueKaPanelView? panelData;

    private card_info? card;

    /// <summary>Its row, whatever number the server gives it.</summary>
    protected abstract MonthAndWeekCardDB? Row { get; }

    /// <summary>Where the button to buy stands alone, and beside the one to claim.</summary>
    protected abstract (int Alone, int Beside) BuyPlace { get; }

    protected abstract bool IsClaimed(card_info card);

    public void Fefresh()
    {
        if (card is null || Row is not { } row) return;
        var (runs, price) = (card.nBuy != 0, GameSdkManager.instance.GetAmountShow(row._buyPrice));
        tishispr_spr.Node.SetActive(runs);
        getYuanBaobtn_go.SetActive(runs);
        buyBtn_go.SetActive(true);
        buyBtn_go.QXSetX(runs ? BuyPlace.Beside : BuyPlace.Alone);
        buyTxt_lbl.Text = $"{price} {Global.GetTip(runs ? "p_10163" : "Buy_tip")}";
        tishiTxt_lbl.Text = !runs ? "" : IsForGood(card) ? Global.GetTip("p_10160") : Global.GetTip("VIP_14", card.nRemDay);
        Global.SetGrey(buySpr_spr, runs && IsForGood(card));
        if (card.nRec == 0 || IsClaimed(card))
        {
            Global.SetGrey(getYuanBao_spr, card.nRec != 0);
            getYuanBao_lbl.Text = Global.GetTip(card.nRec == 0 ? "B_P_Get" : "L_R_I_L_10142");
            redPoint_go.SetActive(card.nRec == 0);
        }
        priceValue_lbl.Text = row._buyPrice.ToString();
        ShowRealPrice(row._buyPrice);
    }

    public void BuyBtnClick()
    {
        if (card is not null && !IsForGood(card)) GameSdkManager.instance.SDK_Pay(card.nId, "");
    }

    public void GetYuanBaoClick()
    {
        if (card is not { nBuy: 1, nRec: 0, nRemDay: > 0 or -1 }) return;
        ToServer.MonthCard.ClaimDailyCardReward(new() { nId = card.nId });
        panelData.OrNull()?.Init();
    }

    protected void Show(card_info? card, YueKaPanelView panelData)
    {
        (this.card, this.panelData) = (card, panelData);
        Node.SetActive(card is not null);
        Fefresh();
        ShowContent(Row);
    }
}

/// <summary>The month card.</summary>
public sealed class YueKaItemView : TimedCardView
{
    public card_info? yueKaInfo;

    public MonthAndWeekCardDB? MonthCardDB => JsonDB.Get_MonthAndWeekCardDB(3001);

    protected override MonthAndWeekCardDB? Row => MonthCardDB;

    protected override (int Alone, int Beside) BuyPlace => (324, 228);

    public void Init(card_info? info, YueKaPanelView panelData) => Show(yueKaInfo = info, panelData);

    protected override bool IsClaimed(card_info card) => card.nRec == 1;
}

/// <summary>The week card.</summary>
public sealed class ZhouKaItemView : TimedCardView
{
    public card_info? weekInfo;

    public MonthAndWeekCardDB? weekCardDB => JsonDB.Get_MonthAndWeekCardDB(3002);

    protected override MonthAndWeekCardDB? Row => weekCardDB;

    protected override (int Alone, int Beside) BuyPlace => (-194, -290);

    public void Init(card_info? weekInfo, YueKaPanelView panelData) => Show(this.weekInfo = weekInfo, panelData);

    protected override bool IsClaimed(card_info card) => card.nRec != 0;
}
