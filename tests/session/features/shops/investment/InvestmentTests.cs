using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class InvestmentTests : Shopper
{
    private const int Savings = 10016, WeekPlan = 10075, GrandPlan = 10077, FundsWindow = 10079;
    private const int SavingsPlan = 20144, Week = 20132, CloudPlan = 20138;
    private const int Purses = 6651, Stone = 1217, PerfectStone = 3004;

    [Fact]
    public void SavingsAreBoughtOnceAndClaimedDayByDay()
    {
        Open(Savings);
        Assert.Contains("[Jade 100] | [Jade 50] | [Jade 50] | [Jade 50]", Sight.Of(Seen<InvestmentPanelData>()!));
        Assert.Contains("Buy for $30", Words);
        Claim(SavingsPlan, 1);
        Assert.Equal(0, Player.Count(Purses));
        Press("Buy for $30", "Pay $30");
        Confirm.Close();
        Hands.Wait(0.3f);
        var panel = Seen<InvestmentPanelData>()!;
        Assert.False(panel.investBtn_spr.Node.Active);
        var bright = Assert.Single(panel.mAwardItemList, row => row.btn_spr.Effect == WidgetEffect.None);
        Assert.Equal(1, bright.mInfo!.changeInfo!.nSubID);
        Press("Claim");
        Assert.Equal(3, Player.Count(Purses));
        Assert.Equal([2, 3, 4, 5, 6, 7, 1], panel.mAwardItemList.Select(row => row.mInfo!.changeInfo!.nSubID));
        Assert.Contains("On its way\nEnds in __ d __:__:__\nDay 2 | Day 3 | Day 4 | Day 5 | Day 6 | Day 7 | Day 1", Sight.Of(panel));
        Sight.Is("""
            Day 1
            [Jade 100]
            (row-off)
            [Purse of Silver 3]
            (stamp-claimed)
            """, panel.mAwardItemList[^1]);
        foreach (var day in new[] { 1, 2, 0, 99 }) Claim(SavingsPlan, day);
        GameSdkManager.instance.SDK_Pay(2802, "");
        Hands.Wait(0.4f);
        Press("Pay $30");
        Confirm.Close();
        Assert.Equal(3, Player.Count(Purses));

        var stones = Player.Count(Stone);
        LogInAgain();
        Command("/day 1");
        Claim(SavingsPlan, 1);
        Claim(SavingsPlan, 2);
        Assert.Equal(stones + 10, Player.Count(Stone));
        Command("/day 10");
        foreach (var day in new[] { 3, 4, 5, 6, 7 }) Claim(SavingsPlan, day);
        Open(Savings);
        Assert.DoesNotContain("Buy for $30", Words);
        UIManager.GetInstance().CloseAll();
        Command("/day 1");
        Open(Savings);
        Assert.Contains("Buy for $30", Words);
    }

    [Fact]
    public void TheWeekPlanShowsItsDaysInTwoRowsAndGreysWhatWasClaimed()
    {
        Open(WeekPlan);
        var panel = Seen<SevenDayInvestPanelData>()!;
        Sight.Is("""
            Seven Good Mornings
            Paid for once. Each day has its parcel.
            Day 1 | Day 2 | Day 3 | Day 4
            [Jade 60] | (stage-red) | [Purse of Silver 2] | (stage-red) | [Strengthening Stone 10] | (stage-red) | [Jade 60] | (stage-red)
            60 jade | 2 purses | 10 stones | 60 jade
            Day 5 | Day 6 | Day 7
            [Pedlar's Basket 2] | (stage-red) | [Perfect Stone] | (stage-red) | [Jade 100] | (stage-red)
            Buy for $12 | 2 baskets | A perfect stone | 100 jade
            """, panel);
        Press("Buy for $12", "OK", "Pay $12");
        Confirm.Close();
        Hands.Wait(0.3f);
        Assert.Equal((7, 7), (panel.itemDic.Count, Ui.Root.GetAllBelow<InvestItemData>(inactive: false).Count()));
        Tap(panel.itemDic[1].bg_btn);
        panel.itemDic[2].BgClick();
        Hands.Wait(0.3f);
        Assert.Contains("[Jade 60] | (grey) | (stamp-claimed)", Sight.Of(panel));
        Hands.Wait(0.3f);
        Assert.Equal((true, false, false), (panel.itemDic[1].end_go.Active, panel.itemDic[2].end_go.Active, panel.buy_go.Active));
        Assert.Equal(0, Player.Count(Purses));
    }

    [Fact]
    public void TheGreatPlansStandInOneWindow()
    {
        Command("/level 43");
        Open(GrandPlan);
        Assert.Contains("The last day\n", Sight.Of(Seen<SuperInvestPanelData>()!));
        Assert.Contains("[Jade 400] | [Perfect Stone 4]\n", Sight.Of(Seen<SuperInvestPanelData>()!));
        Press("Star Plan");
        Assert.Contains("Buy for $128", Words);
        Assert.Contains("[Jade 200] | [Jade 250] | [Jade 300] | [Jade 350]", Sight.Of(Seen<SuperInvestPanelData>()!));
        Assert.Single(Ui.Root.GetAllBelow<InvestDaysPanelView>(inactive: false));
        // On a slow line the plan that he taps next is not there yet.
        Seen<SuperInvestPanelData>()!.curID = CloudPlan;
        Press("Buy for $128");
        Assert.Contains("Pay $128 for Star Plan?", Words);
        Confirm.Close();
        Press("Cloud Plan", "Buy for $68", "OK", "Pay $68");
        Confirm.Close();
        Hands.Wait(0.3f);
        Press("Claim");
        Assert.Equal(2, Player.Count(6652));
        Assert.Contains("(stamp-claimed) | (grey) | Claim", Sight.Of(Seen<SuperInvestPanelData>()!));
        Assert.Single(Ui.Root.GetAllBelow<InvestmentAwardItemData>(inactive: false), day => day.hasGet_go.Active);
        var stones = Player.Count(PerfectStone);
        Claim(CloudPlan, 3);
        Assert.Equal((stones, false), (Player.Count(PerfectStone), Seen<SuperInvestPanelData>()!.buy_btn.Active));
    }

    [Fact]
    public void APlanIsNotSoldBeforeItIsOpen()
    {
        const int SoulJade = 19046, StarPlan = 2805;
        Own(SoulJade, 300);
        foreach (var (level, left) in new[] { (30, 300), (43, 172), (43, 172) })
        {
            Command($"/level {level}");
            ToServer.misc.PayRechargeWithCashPoints(new() { nRechargeType = StarPlan });
            Hands.Wait(0.3f);
            Assert.Equal(left, Player.Count(SoulJade));
        }
    }

    [Fact]
    public void AFundPaysByLetterEveryDayUntilItIsOver()
    {
        Command("/level 33");
        Own(Money.Jade, 150);
        Open(FundsWindow);
        var panel = Seen<JiJin>()!;
        Assert.Equal(["100", "200", "2 times"], panel.mLab.Take(3).Select(label => label.Text));
        Sight.Is("""
            Funds
            Funds
            Lend the Lamplighters some jade. Every morning a letter brings a share of it back, as bound jade.
            Sprout | Green Leaf | Orchard
            2 times | 3 times | 4 times
            You lend | (money-jade) | 100 | You lend | (money-jade) | 300 | You lend | (money-jade) | 800
            You get back | (money-jade-bound) | 200 | You get back | (money-jade-bound) | 900 | You get back | (money-jade-bound) | 3200
            Lend | Lend | Lend
            """, panel);
        var letters = Letters.Of(Player.Role).Count;
        panel.GouMai2();
        panel.GouMai1();
        panel.GouMai1();
        Hands.Wait(0.4f);
        Assert.Equal((50, letters + 1), (Player.Count(Money.Jade), Letters.Of(Player.Role).Count));
        Assert.Equal([false, true, true], panel.E.Select(offer => offer.Active));
        Assert.Contains("Growing | Lend | Lend", Sight.Of(panel));
        Command("/day 30");
        My.Session.IconTalk("foundation", "", "100");
        Hands.Wait(0.4f);
        Assert.True(panel.E[0].Active);
        var paid = Letters.Of(Player.Role).Where(letter => letter.Title == "Your fund pays").SelectMany(letter => letter.Things);
        Assert.Equal(200, paid.Sum(thing => thing.Count));
    }

    private void Claim(int activity, int day)
    {
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = activity, nSubID = day });
        Hands.Wait(0.2f);
    }
}
