using FashionTreasure;
using GameActivity;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class FashionSaleTests : AtTheBag
{
    private const int Silks = 10019, Ribbons = 1353;
    private const int Thread = 4611, FoxCloth = 4767;

    public FashionSaleTests()
    {
        Command("/level 40");
        Hands.Wait(3);
    }

    private static FashionTreasurePanelView Shop => Ui.Root.GetBelow<FashionTreasurePanelView>(inactive: false)!;

    [Fact]
    public void SilksAreSoldUntilNoneIsLeftAndAThreadIsFreeOnceADay()
    {
        var threads = Player.Count(Thread);
        Player.Reward(new Pile(Money.Jade, 500));
        var jade = Player.Count(Money.Jade);
        Open(Silks);
        Sight.Is("""
            Fine Silks
            •
            Few pieces of each look, and everybody wants them. New ones arrive on Monday. | Ends in _ d _ h __ min __ s | (money-jade) | 530 | Free thread
            White Crane Robe x1 | Night Feathers x1 | Fox Saddlecloth x1 | Plum Frame x1 | Plum Bubble x1
            Power | 8 | Power | 5 | Power | 4 | Power | 2 | Power | 2
            <61102> | <37003> | <36005> | (head_201_100) | This is how you chat.
            Left 3 | Left 3 | Left 2 | Left 5 | Left 5
            (money-jade) | 160 | (money-jade) | 180 | (money-jade) | 220 | (money-jade) | 90 | (money-jade) | 90
            """, Seen<FashionSnatchPanelData>());
        Press("Free thread");
        Press("Free thread");
        Assert.Equal(threads + 1, Player.Count(Thread));

        var cell = Ui.Root.GetBelow<FashionSnatchPanelData>(inactive: false)!.cacheItems.Values.Single(cell => cell.mInfo!.nItemID == FoxCloth);
        for (var left = 2; left > 0; left--)
        {
            Assert.Equal(left, cell.mInfo!.nLeftCount);
            cell.ClickItemBuy();
            Hands.Wait(0.5f);
            Press("OK");
        }
        cell.ClickItemBuy();
        Hands.Wait(0.5f);
        Assert.Contains("Sold out.", Words);
        Assert.Contains("(money-jade) | 90 | (grey) | Free thread", Sight.Of(Seen<FashionSnatchPanelData>()));
        Assert.EndsWith("""
            Left 3 | Left 3 | Left 0 | Left 5 | Left 5
            (money-jade) | 160 | (money-jade) | 180 | (money-jade)(grey) | (grey) | 220 | (money-jade) | 90 | (money-jade) | 90
            """, Sight.Of(Seen<FashionSnatchPanelData>()));

        // Whoever asks all the same, for none, or for something that is not there, pays nothing.
        foreach (var (place, count) in new[] { (cell.index, 1), (1, 0), (1, -1), (1, int.MaxValue), (99, 1), (0, 1) })
        {
            ToServer.GameActivity.BuyFashionEventGoods(new() { nID = place, nBuyNum = count });
        }
        Hands.Wait(0.5f);
        Assert.Equal((2, jade - 440), (Player.Count(FoxCloth), Player.Count(Money.Jade)));
        Assert.False(Ui.Root.GetBelow<FashionSnatchPanelData>(inactive: false)!.freeRp_spr.Node.ActiveSelf);

        Command("/day 7");
        UIManager.GetInstance().Close("fashionsnatchpanel");
        Open(Silks);
        Press("Free thread");
        Assert.Equal(threads + 2, Player.Count(Thread));
        cell = Ui.Root.GetAllBelow<FashionSnatchItemData>(inactive: false).Single(one => one.mInfo!.nItemID == FoxCloth);
        Player.Reward(new Pile(Money.Jade, 500));
        jade = Player.Count(Money.Jade);
        var (buyer, other) = (Player, new Visitor(World.Server).Enter("Bo"));
        ToServer.GameActivity.BuyFashionEventGoods(new() { nID = cell.index, nBuyNum = 2 });
        Hands.Wait(0.5f);
        Assert.Equal((4, jade - 440, 0), (buyer.Count(FoxCloth), buyer.Count(Money.Jade), cell.mInfo!.nLeftCount));
        other.Wait();
        Assert.Equal(0, other.Records<Msg_S2C_Activity_Update_Buy_Info>(61, 17)[^1].nLeftCount);
    }

    [Fact]
    public void ASecondPageOfSilksTakesThePlaceOfTheFirst()
    {
        Open(Silks);
        ToServer.GameActivity.ContentOfActivityPage("20065");
        Hands.Wait(0.5f);
        Assert.Equal(5, Ui.Root.GetAllBelow<FashionSnatchItemData>(inactive: false).Count());
    }

    [Fact]
    public void AGreatEventPaysOnceADayAndItsPointsBuyWhatIsLeft()
    {
        Open(Ribbons);
        const string events = """
            Wardrobe
            Great events pay ribbon points
            Moonlit Stable
            (ribbon-quiz) | Quiz | (ribbon-rift) | Rift Cave
            Every hour, :00 to :10 | Every hour, :50 to :00
            (ribbon-festival) | Festival | (ribbon-holiday) | Holiday
            All day | All day
            Spend them here
            <0>
            <36005>
            """;
        Assert.StartsWith($"""
            {events}
            [Tiger Saddlecloth 1/1] | [Fox Saddlecloth 1/1] | [Plum Frame 1/1] | [Plum Bubble 1/1]
            Tiger Saddlecloth | Fox Saddlecloth | Plum Frame | Plum Bubble
            (money-hunt-fashion) | 400 | (money-hunt-fashion) | 500 | (money-hunt-fashion) | 200 | (money-hunt-fashion) | 200
            """, Sight.Of(Shop));
        Assert.All(Shop.info!.taskList, task => Assert.Equal(1, task.nState));
        var coins = Player.Count(Money.FashionCoins);
        Player.Did(Deed.Played, Functions.Quiz);
        Player.Did(Deed.Played, Functions.Quiz);
        Hands.Wait(0.5f);
        Assert.Equal((90, coins + 20), (Player.Count(Money.RibbonPoints), Player.Count(Money.FashionCoins)));
        Assert.Contains("Quiz: 50 ribbon points and 20 fashion coins are yours.", Words);
        Assert.Equal(0, Shop.info!.taskList.Single(task => task.nId == 1).nState);
        const string red = "[E63030]";
        Assert.Equal([1], Shop.Node.GetAllBelow<TreasureTaskItemView>(inactive: false)
            .Where(row => row.taskTime_lbl.Text.StartsWith(red, StringComparison.Ordinal)).Select(row => row.taskInfo!.nId));

        var threads = Player.Count(Thread);
        Shop.goods_sv.Scroll(400);
        Hands.Wait(1);
        Press("Tailor's Thread");
        Assert.Contains("Pay 20 Ribbon points", Words);
        Press("OK");
        Assert.Equal((70, threads + 1, "70"), (Player.Count(Money.RibbonPoints), Player.Count(Thread), Shop.money_lbl.Text));
        Sight.Is($"""
            {events}
            [Plum Frame 1/1] | [Plum Bubble 1/1] | [Wardrobe Box 2/2] | [Tailor's Thread 19/20]
            Plum Frame | Plum Bubble | Wardrobe Box | Tailor's Thread
            (money-hunt-fashion) | 200 | (money-hunt-fashion) | 200 | (money-hunt-fashion) | 200 | (money-hunt-fashion) | 20
            Ends in … | (money-hunt-fashion) | 70
            """, Shop);
        Press("Wardrobe Box");
        Assert.Contains("Not enough points.", Words);
        Press("Festival");
        Hands.Wait(1);
        Assert.Contains("Lanterns hang over every street", Words);

        foreach (var (goods, times) in new[] { (5, 1), (6, 0), (6, -3), (6, 20), (77, 1) })
        {
            ToServer.FashionTreasure.BuyTreasureShopGoods(new() { nGoodsId = goods, nBuyTimes = times });
        }
        Hands.Wait(0.5f);
        Assert.Equal(70, Player.Count(Money.RibbonPoints));

        Command("/day");
        Assert.Equal(1, Shop.info!.taskList.Single(task => task.nId == 1).nState);
        Player.Did(Deed.Played, Functions.Quiz);
        Assert.Equal(120, Player.Count(Money.RibbonPoints));

        // The next period sells as many again.
        Command("/day 7");
        ToServer.FashionTreasure.BuyTreasureShopGoods(new() { nGoodsId = 6, nBuyTimes = 2 });
        Hands.Wait(0.5f);
        Assert.Equal((80, threads + 3), (Player.Count(Money.RibbonPoints), Player.Count(Thread)));
        Assert.Contains("18/20", Words);

        // An event that this period does not name pays nothing.
        foreach (var period in JsonDB.FashionTreasureTaskDBDict.Values) period._taskId = "3";
        Player.Did(Deed.Played, Functions.Quiz);
        Assert.Equal(80, Player.Count(Money.RibbonPoints));
    }

    [Fact]
    public void TheWardrobeClosesWhenItsTimeIsUpAndBearsAPageOfNothing()
    {
        Open(Ribbons);
        Tell(1033, 1, new S_C_PanelData { key = "88", nRemainTime = 2, taskList = { new TaskStu { nId = 70 } }, goodsList = { new GoodsStu { nGoodsId = 9 } } });
        Tell(1033, 2, new S_C_BuyGoodsSucc());
        Hands.Wait(1);
        Assert.True(Shop);
        Hands.Wait(2);
        Assert.False(Ui.Root.GetBelow<FashionTreasurePanelView>(inactive: false));
    }

    private void Open(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1.5f);
    }
}
