/*
 * Shows the flash sale and keeps its cards up to date. OnCreate registers the handlers, and Init
 * sends the request for the activity. Show takes a full page and rebuilds all cards, while Refresh
 * takes a single offer and changes only its card. Both rely on buyCount and buyItems, which share
 * the offer number as their key.
 */
using GameActivity;

namespace Lantern;

/// <summary>The flash sale: few goods, cheap for a day.</summary>
public sealed partial class xsqgpanelData : CustomBehavior
{
    private const int Activity = 20002;

    public NotifyPanelInfo? Info;
    public NotifyActivityInfo? totalInfo;
    public NotifyActivitybt? btInfo;
    public Countdown? timeCount;

    /// <summary>The offers and their cards, by the number of the offer.</summary>
    public readonly OrderedDictionary<int, NotifyGoodCount> buyCount = [];
    public readonly Dictionary<int, xsqgItemData> buyItems = [];

    public override void Init(object? param) => SendMsg("GameActivity", 200, Activity.ToString());

    public void SendMsg(string system, int id, string text) => My.Session.LuaMsg(system, id, text);

    public void GameMoneyChange(object? param) => xianbi.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamond, 0);

    public void ClosePanel() => UIManager.GetInstance().Close("xsqgpanel");

    protected override void OnCreate()
    {
        this.ListenRecord<NotifyActivitybt>(61, 1, buttons => btInfo = buttons);
        this.ListenRecord<NotifyPanelInfo>(61, 2, Show);
        this.ListenRecord<NotifyGoodCount>(61, 5, Refresh);
        this.Listen<object?>(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
    }

    private void Show(NotifyPanelInfo page)
    {
        (Info, totalInfo) = (page, page.nInfo);
        // The argument is not read, as the amount comes from My.Character, so null will do to fill
        // the label.
        GameMoneyChange(null);
        if (totalInfo is null) return;
        des_lbl.Text = totalInfo.nDesp ?? "";
        ShowTime(totalInfo);
        // Both maps are emptied before the old cards are destroyed, so no number still leads to a
        // card that is gone.
        buyItems.Clear();
        buyCount.Clear();
        // Offers keep the order of the message. Those without a number are dropped, and a repeated
        // number replaces the earlier offer, so each number gets one card.
        foreach (var offer in page.goodInfo?.goodList ?? []) if (offer.nIDSpecified) buyCount[offer.nID] = offer;
        // New cards: an offer of something unknown fills in too little to cover another one.
        item_grid.Node.DestroyChildren();
        Rows.Fill<xsqgItemData, NotifyGoodCount>(item_grid, xsqgItem_pref, buyCount.Values, (card, offer) =>
        {
            buyItems[offer.nID] = card;
            card.InitData(offer);
        });
    }

    private void ShowTime(NotifyActivityInfo sale)
    {
        // A second page may arrive while the clock runs; without this stop two countdowns would
        // write into the same label.
        if (timeCount) timeCount.Stop();
        timer_lbl.Text = "";
        if (sale.nLeftTime < 1) return;
        timeCount = Countdown.Start(timer_lbl, sale.nLeftTime, null, left =>
        {
            // Written back so that totalInfo, which is this same object, holds the time that is
            // really left.
            sale.nLeftTime = left;
            return Global.GetTip("F_C_D_11379") + TimeFormatHelper.ConvertTime(left, false, false);
        });
    }

    private void Refresh(NotifyGoodCount offer)
    {
        if (!offer.nIDSpecified) return;
        buyCount[offer.nID] = offer;
        // An offer without a card is still kept in buyCount, but nothing is drawn for it.
        if (buyItems.TryGetValue(offer.nID, out var card)) card.FreshNum(offer);
    }
}
