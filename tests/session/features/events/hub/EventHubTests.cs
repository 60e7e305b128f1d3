using GameActivity;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class EventHubTests : MainScreen
{
    private const int Lantern = 4201, Stone = 1217;

    private static GameActivityAllPanelView Hub => Ui.Root.GetBelow<GameActivityAllPanelView>(inactive: false)!;

    private static HuoDongCtrlData Page => Ui.Root.GetBelow<HuoDongCtrlData>(inactive: false)!;

    private static string[] Order => [.. Page.otherGrid.GetChildList().Select(row => row.Name)];

    [Fact]
    public void TheHubsPayAndSellOnceAndKeepTheirRowsInOrder()
    {
        Command("/veteran");
        Open("Festival");
        Assert.Equal("2", Order[0]);
        Sight.Is("""
            Lanterns
            Lanterns hang over every street this week. Whoever keeps busy below them is rewarded, and on Monday all begins anew.
            Ends in _ d _ h __ min __ s
            •
            Log in on 5 days (5/5) | [Paper Lantern 10] | [Gem Pouch] | Claim
            Defeat 50 monsters (0/50) | [Paper Lantern 3] | [Gold 2000] | (stamp-not-yet)
            Defeat 300 monsters (0/300) | [Paper Lantern 8] | [Strengthening Stone 5] | (stamp-not-yet)
            Defeat 3 bosses (0/3) | [Paper Lantern 5] | [Gear Chest] | (stamp-not-yet)
            """, Page);
        Assert.False(Page.topBT.ActiveSelf);
        var lanterns = Player.Count(Lantern);
        Hands.Tap("Claim");
        Hands.Wait(1);
        Assert.Equal(lanterns + 10, Player.Count(Lantern));
        Assert.Equal(["1", "2"], Order[^2..]);
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 10101, nSubID = 2 });
        Hands.Wait(0.5f);
        Assert.Equal(lanterns + 10, Player.Count(Lantern));

        Hands.Tap("Stalls");
        Hands.Wait(1);
        Hands.Tap("Exchange");
        Hands.Wait(1);
        Assert.Equal(lanterns + 7, Player.Count(Lantern));
        Assert.Contains("You: 1/10", Words);
        Sight.Is($"""
            Stalls
            The festival stalls take paper lanterns in place of money.
            Ends in _ d _ h __ min __ s
            •
            [Paper Lantern {lanterns + 7}/3] | [Errand Token] | You: 1/10 | Exchange
            •
            [Paper Lantern {lanterns + 7}/3] | [Gem Pouch] | You: 0/10 | Exchange
            •
            [Paper Lantern {lanterns + 7}/13] | [Pedlar's Basket] | You: 0/3 | Exchange
            •
            [Paper Lantern {lanterns + 7}/25] | [Fine Gear Chest] | Everybody: 0/20 | Exchange
            """, Page);
        // Others have bought the rest of what everybody shares.
        World.Server.World.Keep<EventStock>().On(World.Server.World.Time)[1010204] = 20;
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 10102, nSubID = 4 });
        Hands.Wait(0.5f);
        Assert.Equal((lanterns + 7, true), (Player.Count(Lantern), Words.Contains("Sold out until Monday.")));
        Assert.Contains("Everybody: 20/20", Words);
        // The last ones that he can spare: nothing shines any more.
        Player.Pay(new Pile(Lantern, Player.Count(Lantern) - 3));
        Hands.Tap("Exchange");
        Hands.Wait(1);
        Assert.Equal(0, Player.Count(Lantern));
        Sight.Is("""
            Stalls
            The festival stalls take paper lanterns in place of money.
            Ends in _ d _ h __ min __ s
            [Paper Lantern 0/3!] | [Errand Token] | You: 2/10 | (button-grey) | Exchange
            [Paper Lantern 0/3!] | [Gem Pouch] | You: 0/10 | (button-grey) | Exchange
            [Paper Lantern 0/13!] | [Pedlar's Basket] | You: 0/3 | (button-grey) | Exchange
            [Paper Lantern 0/25!] | [Fine Gear Chest] | Everybody: 20/20 | (button-grey) | Sold out
            """, Page);
        Assert.All(Page.subObjs.Values, row => Assert.Equal("row", row.Get<HuoDongRowView>()!.goal_go.Get<Sprite>()!.SpriteName));
        // The page stays open over Monday.
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        Hands.Wait(1);
        Assert.Contains("Everybody: 0/20", Words);

        Hands.Tap("close");
        Open("Holiday");
        Sight.Is("""
            Small Stock
            Small prices, small stock. The shelves are filled again on Monday.
            Ends in _ d _ h __ min __ s
            A whetted edge for 30 bound jade | [Strengthening Stone 10] | Left 3/3 | Buy
            A pouch of gems for 40 bound jade | [Gem Pouch 2] | Left 2/2 | Buy
            A chest of gear for 60 bound jade | [Fine Gear Chest] | Left 1/1 | Buy
            A purse for the road for 20 bound jade | [Purse of Silver] | Left 5/5 | Buy
            """, Page);
        Sight.Is("""
            (tab-side-on) | Small Stock | •
            Visits | •
            Shopping | •
            Warm Forge | •
            For Free | •
            Gold Eggs | •
            """, Hub.item_grid);
        Assert.True(Hub.commonAwardRp_go.ActiveSelf);
        var jade = Player.Count(Money.BoundJade);
        for (var i = 0; i < 4; i++)
        {
            ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 20091, nSubID = 1 });
            Hands.Wait(0.5f);
        }
        Assert.Equal(jade - 90, Player.Count(Money.BoundJade));
        Assert.Contains("Sold out", Words);
        Hands.Tap("Daily gift");
        Hands.Wait(0.5f);
        Hands.Tap("Daily gift");
        Hands.Wait(0.5f);
        Assert.Contains("Today's gift is yours already.", Words);
        Assert.False(Hub.commonAwardRp_go.ActiveSelf);
        Assert.Contains("[Strengthening Stone 10] | Left 0/3 | (button-grey) | Sold out", Sight.Of(Page));

        Command("/day");
        Assert.Equal(1, UtilGameHelper.GetActIconPic(10111)!.nPanelAwardFlag);
        Command("/day 7");
        var (later, stones) = (Player.Count(Money.BoundJade), Player.Count(Stone));
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 20091, nSubID = 1 });
        Hands.Wait(0.5f);
        Hands.Tap("Daily gift");
        Hands.Wait(0.5f);
        Assert.Equal((later - 30, stones + 13), (Player.Count(Money.BoundJade), Player.Count(Stone)));
    }

    [Fact]
    public void TheButtonBelowAGiftTakesNoPressWhileItIsSoldOut()
    {
        Command("/veteran");
        Open("Holiday");
        Hands.Tap("For Free");
        Hands.Wait(1);
        Sight.Is("""
            For Free
            Everything on this table costs nothing. One set for each guest.
            Ends in _ d _ h __ min __ s
            [Lucky Parcel] | [Strengthening Stone 5] | [Gem Pouch]
            [Hunter's Incense] | [Purse of Silver] | [Daisy 3]
            [Sweeping Charm 3]
            •
            Claim
            """, Page);
        var stones = Player.Count(Stone);
        Tell(61, 4, new NotifyActivityChange { nSubID = 1, nState = 9 });
        Page.TopButton_Click();
        Hands.Wait(0.5f);
        Assert.Equal(stones, Player.Count(Stone));
        Tell(61, 4, new NotifyActivityChange { nSubID = 1, nState = 1 });
        Page.TopButton_Click();
        Page.TopButton_Click();
        Hands.Wait(0.5f);
        Assert.Equal(stones + 5, Player.Count(Stone));
        Assert.Contains("(button-grey) | Claimed", Sight.Of(Page));
    }

    /// <summary>Its page has goods of its own, which are bought in another way.</summary>
    [Fact]
    public void ShopsSellAsEverWhileTheThanksOfTheFestivalAreOpen()
    {
        Command("/veteran");
        Open("Festival");
        Hands.Tap("Thanks");
        Hands.Wait(1);
        Hands.Wait(1);
        Assert.NotNull(Scene.Find("ganenpanel"));
        var had = Player.Count(Stone);
        Global.ShowItemTips(Stone);
        Hands.Wait(1);
        Hands.Tap("Bound jade shop");
        Hands.Wait(0.5f);
        Hands.Tap("BuyButton");
        Hands.Wait(0.5f);
        Assert.Equal(had + 1, Player.Count(Stone));
    }

    [Fact]
    public void TheDayOnWhichTheFestivalOpensForSomebodyIsHisFirst()
    {
        World.Server.World.Get<Growth>().Raise(Player, 15);
        var lanterns = Player.Count(Lantern);
        foreach (var gift in (int[])[0, 3])
        {
            ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 10103, nSubID = 2 });
            Hands.Wait(0.5f);
            Assert.Equal(lanterns + gift, Player.Count(Lantern));
            Command("/day");
        }
    }

    [Fact]
    public void APageThatComesLateDoesNotReplaceThatOfTheTabChosenSince()
    {
        Command("/veteran");
        Open("Festival");
        var page = Hub.activityPanel;
        Hub.LoadResourceDone(new Node("late"), 10102);
        Assert.Same(page, Hub.activityPanel);
    }

    [Fact]
    public void TheButtonOfAGoalLeadsToWhereItIsReached()
    {
        Command("/veteran");
        Open("Holiday");
        Hands.Tap("Gold Eggs");
        Hands.Wait(1);
        Assert.EndsWith("Break an egg | [Silver 2000] | (row-off) | (stamp-claimed)", Sight.Of(Page));
        Hands.Tap("Warm Forge");
        Hands.Wait(1);
        Sight.Is("""
            Warm Forge
            The forge is warm all through the holiday. Strengthen your gear and be paid for it.
            Ends in _ d _ h __ min __ s | Go there
            •
            Strengthen 20 times (20/20) | [Strengthening Stone 10] | [Silver 5000] | Claim
            Strengthen 50 times (20/50) | [Fine Gear Chest] | [Bound jade 50] | (stamp-not-yet)
            Strengthen 5 times (5/5) | [Strengthening Stone 5] | [Silver 2000] | (row-off) | (stamp-claimed)
            """, Page);
        Page.TopButton_Click();
        Hands.Wait(1);
        Assert.NotNull(Ui.Root.GetBelow<EquipHardenPanelView>(inactive: false));
    }

    [Fact]
    public void AStampGoesWhenItsRowCanBeClaimed()
    {
        Command("/veteran");
        Open("Festival");
        var row = Page.subObjs[5];
        Assert.True(row.FindDeep("done")!.ActiveSelf);
        Tell(61, 4, new NotifyActivityChange { nSubID = 5, nState = 1 });
        Assert.Equal((false, true, "5"), (row.FindDeep("done")!.ActiveSelf, row.FindDeep("claim")!.ActiveSelf, Order[1]));
    }

    /// <summary>Kinds whose answer has no rows, no header or unknown numbers.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(99)]
    public void AnEmptyAnswerBreaksNoPage(int kind)
    {
        Command("/veteran");
        Open("Festival");
        Tell(61, 2, new NotifyPanelInfo { nInfo = new NotifyActivityInfo { nType = kind } });
        Page.TopButton_Click();
        Tell(61, 4, new NotifyActivityChange { nSubID = 77, nState = 1 });
        Tell(61, 2, new NotifyPanelInfo());
        Assert.DoesNotContain("Log in on 2 days", Words);
    }

    private void Open(string group)
    {
        Hands.Wait(2);
        Hands.Tap("Events");
        Hands.Wait(1);
        Hands.Tap(group);
        Hands.Wait(1.5f);
    }
}
