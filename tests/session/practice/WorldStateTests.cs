using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>The server of these tests begins at midnight.</summary>
public sealed class WorldStateTests : WithSampleFeature
{
    private Days Days => World.Get<Days>();

    [Fact]
    public void TheWorldsStateAndWhatWasGivenToSomebodyAwayOutlastARestart()
    {
        var other = new Visitor(Server).Enter("Mei");
        var id = other.Player.Role.Id;
        other.Ask(new cReqWorldChat { msg = "/drop" }, 200);
        Assert.DoesNotContain(World.Players, player => player.Role.Id == id);

        World.Reach(id)!.Reward(new Pile(Money.Jade, 30), new Pile(Money.Experience, 100));
        World.Reach(id)!.Keep<One.Twin>().Number = 4;
        World.Keep<One.Twin>().Number = 9;
        Restart();
        Restart();

        var mei = new Visitor(Server).Enter("Mei").Player;
        Assert.Equal((30, 2, 4, 9), (mei.Count(Money.Jade), mei.Level, mei.Keep<One.Twin>().Number, World.Keep<One.Twin>().Number));
    }

    [Fact]
    public void TwoKeptClassesOfOneNameAreRefused()
    {
        World.Keep<One.Twin>();
        Assert.Throws<InvalidOperationException>(() => World.Keep<Other.Twin>());

        var error = Assert.Throws<InvalidOperationException>(() => KeptNames.Check(KeptNames.In(GetType().Assembly)));
        Assert.Contains("Other+Twin", error.Message);
        Assert.Contains(typeof(Letters.Mailbox), KeptNames.In(typeof(World).Assembly));
    }

    [Fact]
    public void TheDayTurnsAtFiveForCountsAndDeedsAndIsNotTurnedBackByARestart()
    {
        var duels = new Goal(Deed.Played, SampleFeature.Id);
        Type("/level 5");
        Player.Today<Tries>()[1] = 3;
        Player.Did(Deed.Played, SampleFeature.Id, 2);
        Player.Did(Deed.Reached, SampleFeature.Id, 7);
        Player.Did(Deed.Reached, SampleFeature.Id, 4);
        Days.Skip(TimeSpan.FromHours(5) - TimeSpan.FromSeconds(10));
        Assert.Equal((3, 2, 1), (Player.Today<Tries>()[1], Deeds.Today(Player, duels), Days.OfServer));

        Visitor.Wait(12_000);
        Assert.Equal(["day 1"], Feature.Heard.Where(heard => heard.StartsWith("day", StringComparison.Ordinal)));
        Assert.Equal(2, Records<Misc.Msg_S_C_ServerStartDay>(2009, 5).Last().nDay);
        Assert.Empty(Player.Today<Tries>());
        Assert.Equal((0, 2, 2), (Deeds.Today(Player, duels), Deeds.Yesterday(Player, duels), Deeds.Total(Player, duels)));

        // Three days later this is no longer what he did yesterday.
        Player.Did(Deed.Played, SampleFeature.Id);
        Type("/drop");
        Days.Skip(TimeSpan.FromDays(3) + TimeSpan.FromMinutes(1));
        Restart();
        Assert.Equal(["day 3"], Feature.Heard.Where(heard => heard.StartsWith("day", StringComparison.Ordinal)));
        Assert.Equal((5, 5, 0), (Days.OfServer, Days.Age(Player.Role), Deeds.Yesterday(Player, duels)));
        Assert.Equal((3, 7), (Deeds.Total(Player, new Goal(Deed.Came)), Deeds.Total(Player, duels with { Deed = Deed.Reached })));
    }

    [Fact]
    public void AClockThatWasWrongForOneStartNeitherHaltsTheDaysNorGivesTheirGiftsAgain()
    {
        const int Played = 113105;
        var characters = new Characters(null);
        var noon = DateTimeOffset.UnixEpoch.AddYears(50).AddHours(12);
        Player Start(double days) => new Visitor(Practising.Server(characters, noon.AddDays(days))).Enter("Lin").Player;
        Start(0).Today<Tries>()[1] = 3;
        // Whoever meets a clock that is a day behind finds what he has done tomorrow.
        Assert.Equal(3, Start(-1).Today<Tries>()[1]);
        Assert.Equal(3, Start(0).Today<Tries>()[1]);

        Assert.Equal(31, Start(30).World.Get<Days>().OfServer);
        var back = Start(0);
        back.Did(Deed.Played, Played);
        var came = Deeds.Total(back, new Goal(Deed.Came));
        var next = Start(1);
        Assert.Equal((came + 1, 2), (Deeds.Total(next, new Goal(Deed.Came)), next.World.Get<Days>().OfServer));
        Assert.Equal((0, 1), (Deeds.Today(next, new Goal(Deed.Played, Played)), Deeds.Yesterday(next, new Goal(Deed.Played, Played))));
    }

    [Fact]
    public void WhileTheMachineSleptTheDayHasTurnedAndSummerTimeHasBegun()
    {
        var awake = World.Time.AddHours(12).ToOffset(TimeSpan.FromHours(1));
        Days.Follow(awake);
        Assert.Equal((awake.DateTime, 2), (World.Time.DateTime, Days.OfServer));
        Visitor.Wait();
        Assert.Equal(World.Seconds, Records<Misc.Msg_S_C_Send_Cur_Time>(2009, 1).Last().nCurTime);

        // Whoever puts the machine's clock back gets no hour twice; only winter time does that.
        var now = World.Time;
        Days.Follow(now.AddHours(-8).ToOffset(TimeSpan.Zero));
        Assert.Equal((now, TimeSpan.Zero, 2), (World.Time, World.Time.Offset, Days.OfServer));
    }

    [Theory]
    [InlineData("2026-09-28T04:59:00+02:00", "2026-09-21")]
    [InlineData("2026-09-28T05:00:00+02:00", "2026-09-28")]
    public void TheWeekTurnsOnMondayAtFive(DateTimeOffset time, string monday) =>
        Assert.Equal(DateOnly.Parse(monday).DayNumber, Days.MondayOf(time));

    [Fact]
    public void EventsKeepTheTimetableAndOneThatWasEndedStaysOverUntilItsNextHour()
    {
        var events = World.Get<TimedEvents>();
        string[] After(double minutes, string name)
        {
            Feature.Heard.Clear();
            Days.Skip(TimeSpan.FromMinutes(minutes));
            return [.. Feature.Heard.Where(heard => heard.EndsWith(name, StringComparison.Ordinal))];
        }
        Assert.Equal(["began rift"], After(53, "rift"));
        Assert.InRange(events.SecondsLeft("rift"), 415, 420);
        Assert.True(events.End("rift"));
        Assert.Empty(After(1, "rift"));
        Restart();
        events = World.Get<TimedEvents>();
        Assert.Empty(After(1, "rift"));
        Assert.Equal(["began rift"], After(60, "rift"));
        Restart();
        events = World.Get<TimedEvents>();
        Days.Skip(TimeSpan.Zero);
        Assert.True(events["rift"].Runs);
        Assert.Equal(["ended rift"], After(6, "rift"));

        Assert.True(events.Declare("citywar"));
        Assert.False(events.Declare("citywar"));
        Assert.Empty(After(1.5, "citywar"));
        Restart();
        Assert.Equal(["began citywar"], After(1, "citywar"));
        Assert.Equal(["ended citywar"], After(30, "citywar"));
        Assert.Null(World.Get<TimedEvents>().NextStart("citywar"));
    }

    [Fact]
    public void ARecordWithSeveralAddressesIsNotSentToAGuess() =>
        Assert.Contains("84/1, 84/2", Assert.Throws<InvalidOperationException>(() => Player.Tell(new DisItem.DisplayPanel())).Message);

    [Fact]
    public void WhatLosesItsRoomToAGiftComesByLetter()
    {
        const int Helm = 21011;
        Feature.GivesHay = true;
        Bags.Give(Player, new Pile(Helm, Bags.Bag(Player).Room(Player) - 2));
        Assert.True(Bags.Give(Player, new Pile(SampleFeature.Blade, 1), new Pile(Helm, 1)));
        Assert.Contains(Letters.Of(Player.Role), letter => letter.Things.Exists(thing => thing.Type == Helm));
    }

    private sealed class Tries : Daily;

    private static class One
    {
        public sealed class Twin
        {
            public int Number { get; set; }
        }
    }

    private static class Other
    {
        public sealed class Twin;
    }
}
