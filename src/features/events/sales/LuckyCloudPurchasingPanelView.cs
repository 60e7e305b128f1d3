/*
 * Fills a share-draw panel with fixed rows, items and prices, and answers its buttons, except the
 * one that closes it, with the same alert. OnCreate wires the buttons, OnFirstFrame picks the
 * first tab and draws everything once, and OnUpdate then drives two clocks through Pass on every
 * frame. The chosen tab is kept in curSlelectLeftPanelIndex, which ShowTabs turns into the look of
 * both tabs.
 */
namespace Lantern;

/// <summary>
/// For scripts: the frame of a draw that everybody buys shares of. By itself it shows samples and says that it is not open, so no icon
/// leads here.
/// </summary>
public sealed partial class LuckyCloudPurchasingPanelView : CustomBehavior
{
    private const int Samples = 30, SharesEach = 100;
    private const int Parcel = 2090, Casket = 2092;
    private const int Day = 86400;
    private const string Price = "10000";

    public string panelName = "luckycloudpurchasingpanel";
    public int helpId;
    public string selectSprNameL = "tab-sub-on", unSelectSprNameL = "tab-sub";
    public Colour selectLabColor = ColorFormatHelper.CreateColor(255, 254, 239);
    public Colour unSelectLabColor = ColorFormatHelper.CreateColor(197, 207, 203);

    /// <summary>1 my shares, 2 the record.</summary>
    public int curSlelectLeftPanelIndex;
    public int openWinTime = Day, activityTime = Day;
    public float openWinTimer, activityTimer;

    public void RefreshPanelShowInfo()
    {
        ShowTabs();
        // The numbers start at 1 but the shares at 0: the first row shows (1 - 1) * 100 = 0, the
        // thirtieth 29 * 100 = 2900.
        Rows.Fill<BettingInfoItemView, int>(bettingInfoItem_grid, bettingInfoItemPre, Enumerable.Range(1, Samples), (row, n) =>
            row.InitInfoShow(Global.GetTip("玩家") + n, (n - 1) * SharesEach));
        bettingInfoItem_sv.ResetPosition();
        one_go.SetActive(false);
        two_go.SetActive(true);
        ItemCell.Show(twoItem_tf, Parcel);
        twoTip1_lbl.Text = Global.GetTip("LuckyCloudBuy_Tip_3", 1, "666");
        twoTip2_lbl.Text = Global.GetTip("LuckyCloudBuy_Tip_4", Global.GetTip("暂无"));
        ShowPrice(twoMoneyIcon_spr, twoMoney_lbl);
        // The last place differs from the rest: with four places, indexes 0 to 2 show item 2090
        // and index 3 shows 2092.
        foreach (var (i, place) in middleItemTrans.Index()) ItemCell.Show(place, i < middleItemTrans.Count - 1 ? Parcel : Casket);
        ShowPrice(middleMoney_spr, middleMoney_lbl);
    }

    public void RefreshLeftPanelTopBtnState(int index)
    {
        if (index == curSlelectLeftPanelIndex) return;
        curSlelectLeftPanelIndex = index;
        ShowTabs();
    }

    public void RefreshTimer()
    {
        Pass(ref activityTime, ref activityTimer, activityTimer_lbl, "LuckyCloudBuy_Tip_6");
        Pass(ref openWinTime, ref openWinTimer, openWinTimer_lbl, "LuckyCloudBuy_Tip_5");
    }

    public void ClosePanel() => UIManager.GetInstance().Close("luckycloudpurchasingpanel");

    public void CloseClick() => ClosePanel();

    public void OneClick() => TellClosed();

    public void TwoClick() => TellClosed();

    public void ThreeClick() => TellClosed();

    public void RecordClick() => TellClosed();

    public void MyBettingClick() => TellClosed();

    public void BettingOneClick() => TellClosed();

    public void BettingTenClick() => TellClosed();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        record_go.OnClick(RecordClick);
        myBetting_go.OnClick(MyBettingClick);
        buttonOne_go.OnClick(OneClick);
        buttonTwo_go.OnClick(TwoClick);
        buttonThree_go.OnClick(ThreeClick);
        bettingOne_go.OnClick(BettingOneClick);
        bettingTen_go.OnClick(BettingTenClick);
    }

    protected override void OnFirstFrame()
    {
        // Must be set before the drawing, because ShowTabs returns at an index of 0 and would
        // leave both tabs untouched.
        curSlelectLeftPanelIndex = 1;
        RefreshPanelShowInfo();
    }

    protected override void OnUpdate() => RefreshTimer();

    private static void TellClosed() => Global.Alert(Global.GetTip("Function_OpenTip"));

    private static void ShowPrice(Sprite coin, Label amount)
    {
        Icon.Set(coin, $"{Money.Jade}");
        amount.Text = Price;
    }

    /// <summary>
    /// Gathers frame time in passed and takes one second off left each time at least a whole second
    /// has come together. At a left of 0 passed is held at 0, so the clock stops there and the
    /// label keeps its last text. The label is written only when a second is taken off, so it is
    /// not touched during the first second.
    /// </summary>
    private static void Pass(ref int left, ref float passed, Label label, string text)
    {
        passed = left > 0 ? passed + Clock.Delta : 0;
        if (passed < 1) return;
        passed = 0;
        left--;
        // Whole division splits the seconds: 86399 gives 86399 / 3600 = 23 hours, 1439 % 60 = 59
        // minutes and 59 seconds.
        label.Text = Global.GetTip(text, TimeFormatHelper.TimeToDisplay(left / 3600, left / 60 % 60, left % 60, true, true, true));
    }

    private void ShowTabs()
    {
        // An index other than 1 or 2 leaves both tabs as they are, instead of switching both off.
        if (curSlelectLeftPanelIndex is not (1 or 2)) return;
        Show(myBetting_go, curSlelectLeftPanelIndex == 1);
        Show(record_go, curSlelectLeftPanelIndex == 2);
        void Show(Node tab, bool chosen)
        {
            tab.Get<Sprite>()!.SpriteName = chosen ? selectSprNameL : unSelectSprNameL;
            tab.GetBelow<Label>()!.Colour = chosen ? selectLabColor : unSelectLabColor;
        }
    }
}
