using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WeddingTests : AtTheBag
{
    private const int Price = 99, Heart = 5601;

    public WeddingTests()
    {
        Command("/level 32");
        Player.Reward(new Pile(Money.Jade, 1000));
    }

    private Lantern.Practice.World Server => World.Server.World;

    private List<WeddingBooking> Bookings => Server.Keep<Weddings.BookedWeddings>().All;

    private int Jade => Player.Count(Money.Jade);

    private string Today => $"{Server.Time:yyyy-MM-dd}";

    /// <summary>The first that is free in any case.</summary>
    private int LastSlot => 47;

    [Fact]
    public void ACoupleBooksCelebratesAndHasItsDay()
    {
        Command("/marry");
        var mate = Server.Get<Marriages>().SpouseOf(Player)!;
        SystemOpenUtil.OpenPanel(1209);
        Hands.Wait(1);
        Sight.Is("""
            Tea and Plums | Lantern Wedding | Wedding in the Clouds
            Title for both of you | Title for both of you | Title for both of you
            Plum and Teacup | Two Lanterns | Above the Clouds
            Gifts for both of you | Gifts for both of you | Gifts for both of you
            [Red Thread 5] | [Rose 3] | [Red Thread 10] | [Rose 9] | [Red Thread 20] | [Copper Promise]
            (money-jade) | 99 | (money-jade) | 299 | (money-jade) | 599
            Book | Book | Book
            Choose how you want to celebrate. Everybody is invited.
            """, Seen<MarryWeddingPanelDataView>());
        var cards = Seen<MarryWeddingPanelDataView>().Node.GetAllBelow<MarryWeddingItemDataView>(inactive: false);
        Assert.Distinct(cards.Select(card => card.bg_tex.Node.Get<CommonTexture>()!.name));
        Press("Book");
        Press("confirm_go");
        Assert.Contains("Choose a time first.", Words);
        Press("nextPage_go");
        Assert.StartsWith(
            "When will it be?\n2026-09-26\n00:00 | Free | (tick-off)\n00:30 | Free", Sight.Of(Seen<MarryWeddingBookPanelDataView>()));
        Press("nextPage_go");
        Assert.False(Seen<MarryWeddingBookPanelDataView>().nextPage_go.ActiveSelf);
        Press("prePage_go");
        Press("prePage_go");
        Assert.False(Seen<MarryWeddingBookPanelDataView>().prePage_go.ActiveSelf);
        var jade = Jade;
        Press("touch_go");
        Assert.Contains(
            "\n19:30 | Free | (row-on) | (tick-on)\n20:00 | Free | (tick-off)\n",
            Sight.Of(Seen<MarryWeddingBookPanelDataView>()));
        Press("confirm_go");
        Assert.Equal((jade - Price, 1), (Jade, Bookings.Count));
        Assert.Contains(mate.Name, Words);
        Assert.EndsWith("If you miss it, the money is back in | __:__", Sight.Of(Seen<MarryWeddingPanelDataView>()));
        Assert.Contains(
            "\n19:30 | Taken | Song Muyang | Lin Qingshan | (stamp-booked)\n20:00 | Free | (tick-off)\n",
            Sight.Of(Seen<MarryWeddingBookPanelDataView>()));
        Assert.Contains(Global.GetTip("Marry_yiYuYue"), Words);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);

        Command("/start wedding");
        Press("mMarryWeddingNotify");
        Sight.Is("""
            You Are Invited
            Tea and Plums 2026-09-25 19:30
            The wedding begins.
            <61104> | Every guest gets | <61104>
            [Rose] | [Fireworks 2]
            Song Muyang | Lin Qingshan
            marries Lin Qingshan | marries Song Muyang
            Go to the wedding
            """, Seen<MarryWeddingNotifyPanelDataView>());
        Press("Go to the wedding");
        Assert.True(Hands.WaitFor(() => Player.Place?.Id == "wedding" && Ui.Root.GetBelow<WeddingTopPanelData>() != null, 20));
        Hands.Wait(5);
        var hearts = Player.Count(Heart);
        Command("/next wedding");
        Assert.Equal(hearts + 5, Player.Count(Heart));
        Assert.Contains("Plum and Teacup waits to be activated among your titles.", Words);
        Assert.True(Player.Keep<Marriages.Marriage>().WeddingDay > 0 && mate.Keep<Marriages.Marriage>().WeddingDay > 0);
        Command("/end wedding");
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<WeddingPartyEndPanelView>() != null, 10));
        Sight.Is("""
            A Lovely Party
            The couple thanks everybody who came.
            [Rose] | [Fireworks 2]
            Go home
            Goes on in __ s
            """, Seen<WeddingPartyEndPanelView>());
        Press("Go home");
        Assert.True(Hands.WaitFor(() => Player.Place?.Id != "wedding", 10));
        Assert.Empty(Bookings);
        Hands.Wait(2);
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "mMarryWeddingNotify");
        SystemOpenUtil.OpenPanel(1207);
        Hands.Wait(1);
        Assert.Contains("\nWedding | 2026-09-25\n", Sight.Of(Seen<MarryCouplePanelDataView>()));
    }

    [Fact]
    public void WhoMissesHisWeddingHasHisMoneyBack()
    {
        Command("/marry");
        ToServer.marrySystem.BookWedding(new() { nWeddingType = 1, strDate = Today, nTimeIndex = LastSlot });
        Hands.Wait(0.5f);
        Command("/start wedding");
        Command("/next wedding");
        Command("/end wedding");
        Assert.Equal((Price, 0, 0), (Letters.Of(Player.Role)[^1].Things.Sum(thing => thing.Count), Bookings.Count,
            Player.Keep<Marriages.Marriage>().WeddingDay));
    }

    [Fact]
    public void ACoupleThatComesLateHasItsDayAllTheSame()
    {
        Command("/marry");
        ToServer.marrySystem.BookWedding(new() { nWeddingType = 1, strDate = Today, nTimeIndex = LastSlot });
        Hands.Wait(0.5f);
        Command("/start wedding");
        // The ceremony begins before anybody is there.
        Command("/next wedding");
        Assert.Equal(0, Player.Keep<Marriages.Marriage>().WeddingDay);
        Hands.Wait(8);
        Assert.True(Player.Keep<Marriages.Marriage>().WeddingDay > 0);
        Assert.Empty(Bookings);
    }

    /// <summary>Also when the party has begun, and the next couple still has its own day.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoPartsBeforeThePromiseHasHisMoneyBackOnce(bool atTheParty)
    {
        Command("/marry");
        ToServer.marrySystem.BookWedding(new() { nWeddingType = 1, strDate = Today, nTimeIndex = LastSlot });
        Hands.Wait(0.5f);
        var later = new WeddingBooking { Kind = 1, Time = Server.Time.AddDays(2) };
        (later.Husband, later.Wife) = Server.Get<Company>().With("official").Where(one => one.Role.Gender == 200)
            .Select(one => (one.Role.Id, one.Keep<Marriages.Marriage>().Spouse)).First(couple => couple.Spouse > 0);
        Bookings.Add(later);
        if (atTheParty) Command("/start wedding");
        Server.Get<Marriages>().Part(Player);
        if (atTheParty) Command("/next wedding");
        Command("/end wedding");
        var sent = Letters.Of(Player.Role).SelectMany(letter => letter.Things).Where(thing => thing.Type == Money.Jade);
        Assert.Equal(Price, sent.Sum(thing => thing.Count));
        Assert.Contains("parted", Letters.Of(Player.Role)[^1].Text);
        Assert.Equal([later], Bookings);
        Assert.Equal(later.Time, Server.Get<TimedEvents>().NextStart("wedding"));
    }

    [Fact]
    public void AGuestDrinksOncePerPauseAndBoxesOpenForHim()
    {
        Command("/start wedding");
        ToServer.WeddingParty.GoToWedding();
        Assert.True(Hands.WaitFor(() => Player.Place?.Id == "wedding"
            && Ui.Root.GetBelow<WeddingLeftPanelData>() is { S_C_LeftRankPanel: not null }, 20));
        Hands.Wait(5);
        Sight.Is("""
            Welcome | Ceremony | Banquet | Farewell
            0% | 0
            300 | 700 | 1200
            (word-vows-in) | __:__
            """, Seen<WeddingTopPanelData>());
        Assert.Equal(Seen<WeddingTopPanelData>().stage1_go.Position, Seen<WeddingTopPanelData>().select_go.Position);
        Assert.True(Seen<WeddingTopPanelData>().select_go.ActiveSelf);
        Tap(Seen<WeddingTopPanelData>().box2_go);
        Hands.Wait(0.5f);
        Assert.EndsWith("\n[Rose] | [Red Thread 2]", Sight.Of(Seen<WeddingTopPanelData>()));
        Tap(Seen<WeddingTopPanelData>().rewardMask_go);
        Tap(Seen<WeddingTopPanelData>().stage3_go);
        Hands.Wait(0.5f);
        Assert.Contains(" | Drink, give flowers, and chase the pigs", Sight.Of(Seen<WeddingTopPanelData>()));
        Tap(Seen<WeddingTopPanelData>().descMask_go);
        Tap(Seen<WeddingTopPanelData>().drink_btn);
        Assert.True(Hands.WaitFor(() => Words.Contains("Your points: 20"), 30));
        var table = Player.Place!.Things.OfType<Plant>().First();
        Server.Each(service => service.Gathered(Player, table));
        Server.Each(service => service.Gathered(Player, table));
        Hands.Wait(1.5f);
        Assert.Contains("Your points: 20", Words);
        Assert.DoesNotContain("\n0% | 0\n", Sight.Of(Seen<WeddingTopPanelData>()));

        // It outlasts other events.
        foreach (var order in (string[])["/start quiz", "/end quiz"]) Command(order);
        Command("/next wedding");
        Command("/next wedding");
        Assert.True(Hands.WaitFor(() => Player.Place.Things.OfType<Monster>().Any(), 40));
        var pig = Player.Place.Things.OfType<Monster>().First();
        Server.Get<Wounds>().Strike(Player, pig, 1);
        // It forgets whoever falls or strays, and others finish it.
        pig.Grudges.Clear();
        Server.Get<Wounds>().Strike(Player.Place.Players.First(one => one.IsCompany), pig, pig.Life);
        Hands.Wait(1.5f);
        Assert.Contains("Your points: 35", Words);
        Sight.Is("""
            1 | Lin Qingshan | 35
            2 | …
            3 | …
            Your points: 35 | … guests
            Pigs left: … of 10
            """, Seen<WeddingLeftPanelData>());
        Tap(Seen<WeddingLeftPanelData>().redPacket_btn);
        Hands.Wait(0.5f);
        Seen<SendRedPacketPanelView>().ClosePanel();
        Tap(Seen<WeddingLeftPanelData>().rewards_btn);
        Hands.Wait(0.5f);
        Sight.Is("""
            Rewards by Place
            (medal-1) | [Red Thread 5] | [Rose 3]
            2 to 3 | [Red Thread 3] | [Rose 2]
            4 to 10 | [Red Thread 2] | [Rose]
            (button-grey) | Close
            """, Seen<RankAwardPanelData>());
        Press("Close");
        Tap(Seen<WeddingLeftPanelData>().flower_btn);
        Hands.Wait(0.5f);
        Seen<FlowerSystemPanelView>().CloseClick();
        foreach (var seen in (bool[])[true, false])
        {
            Tap(Seen<WeddingLeftPanelData>().sendBarrage_btn);
            Hands.Wait(0.5f);
            Press("send_btn");
            Assert.Equal(seen, ModelManager.Instance.Get<LogicLibrary.BarrageLogic>().showingList.Count > 0);
            UIManager.GetInstance().CloseAll();
            Tap(Seen<WeddingLeftPanelData>().switchBarrage_btn.Node);
            Hands.Wait(10);
        }
        var fireworks = Player.Count(3605);
        for (var i = 0; i < 10; i++) Player.Did(Deed.Played, Functions.Flowers);
        Player.Did(Deed.Played, Functions.RedPackets);
        Assert.Equal(fireworks + 1, Player.Count(3605));

        // Whoever goes home for a moment keeps his points, and is paid for them at the end.
        Session.Fly("any", 0, 0, 1, "", 10);
        Assert.True(Hands.WaitFor(() => Player.Place?.Id != "wedding", 10));
        Hands.Wait(3);
        ToServer.WeddingParty.GoToWedding();
        Assert.True(Hands.WaitFor(() => Player.Place?.Id == "wedding", 20));
        Hands.Wait(5);
        Assert.Contains("Your points: 385", Words);
        var ranking = Ui.Root.GetBelow<WeddingLeftPanelData>()!.S_C_LeftRankPanel!.listRank;
        Assert.Equal(Enumerable.Range(1, ranking.Count), ranking.Select(guest => guest.nRank));
        var before = Prizes();
        Command("/end wedding");
        Assert.Equal([6, 5, 5], Prizes().Zip(before, (now, then) => now - then));

        int[] Prizes() => [Player.Count(3602), Player.Count(3605), Player.Count(Heart)];
    }

    [Theory]
    [InlineData("single")]
    [InlineData("taken")]
    [InlineData("booked already")]
    [InlineData("over")]
    [InlineData("far away")]
    [InlineData("unknown kind")]
    [InlineData("no date")]
    [InlineData("poor")]
    public void AnImpossibleBookingTakesNothing(string why)
    {
        if (why != "single") Command("/marry");
        if (why == "poor") Player.Pay(new Pile(Money.Jade, Jade));
        var time = new DateTimeOffset(Server.Time.Date, Server.Time.Offset).AddMinutes(30 * LastSlot);
        var other = Server.Get<Company>().With("official").First(one => Server.Get<Marriages>().SpouseOf(one) is not null);
        if (why == "taken") Bookings.Add(new() { Kind = 1, Time = time, Husband = other.Role.Id });
        if (why == "booked already") Bookings.Add(new() { Kind = 1, Time = time.AddDays(1), Husband = Player.Role.Id });
        var (jade, known) = (Jade, Bookings.Count);
        ToServer.marrySystem.BookWedding(new()
        {
            nWeddingType = why == "unknown kind" ? 9 : 1, nTimeIndex = why == "over" ? 0 : LastSlot,
            strDate = why switch { "no date" => "soon", "far away" => $"{Server.Time.AddDays(30):yyyy-MM-dd}", _ => Today },
        });
        Hands.Wait(0.5f);
        Assert.Equal((jade, known), (Jade, Bookings.Count));
    }
}
