using GameActivity;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class EventHubTests : MainScreen
{
    private const int Lantern = 4201, Stone = 1217;

    private static HuoDongCtrlData Page => Ui.Root.GetBelow<HuoDongCtrlData>(inactive: false)!;

    private static string[] Order => [.. Page.otherGrid.GetChildList().Select(row => row.Name)];

    [Fact]
    public void TheHubsPayAndSellOnceAndKeepTheirRowsInOrder()
    {
        Command("/veteran");
        Open("Festival");
        Assert.Equal("2", Order[0]);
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
        // Others have bought the rest of what everybody shares.
        World.Server.World.Keep<EventStock>().On(World.Server.World.Time)[1010204] = 20;
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = 10102, nSubID = 4 });
        Hands.Wait(0.5f);
        Assert.Equal((lanterns + 7, true), (Player.Count(Lantern), Words.Contains("Sold out until Monday.")));
        // The last ones that he can spare: nothing shines any more.
        Player.Pay(new Pile(Lantern, Player.Count(Lantern) - 3));
        Hands.Tap("Exchange");
        Hands.Wait(1);
        Assert.Equal(0, Player.Count(Lantern));
        Assert.All(Page.subObjs.Values, row => Assert.Equal("row", row.Get<HuoDongRowView>()!.goal_go.Get<Sprite>()!.SpriteName));

        Hands.Tap("close");
        Open("Holiday");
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
    }

    /// <summary>Its page has goods of its own, which are bought in another way.</summary>
    [Fact]
    public void ShopsSellAsEverWhileTheThanksOfTheFestivalAreOpen()
    {
        Command("/veteran");
        Open("Festival");
        Hands.Tap("Thanks");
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
    public void APageThatComesLateDoesNotReplaceThatOfTheTabChosenSince()
    {
        Command("/veteran");
        Open("Festival");
        var hub = Ui.Root.GetBelow<GameActivityAllPanelView>(inactive: false)!;
        var page = hub.activityPanel;
        hub.LoadResourceDone(new Node("late"), 10102);
        Assert.Same(page, hub.activityPanel);
    }

    [Fact]
    public void TheButtonOfAGoalLeadsToWhereItIsReached()
    {
        Command("/veteran");
        Open("Holiday");
        Hands.Tap("Warm Forge");
        Hands.Wait(1);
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
        Assert.DoesNotContain("Come on 2 days", Words);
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
