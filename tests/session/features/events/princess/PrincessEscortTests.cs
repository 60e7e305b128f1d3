using EscortPrincess;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>The escort as the server leads it.</summary>
public sealed class PrincessEscortTests
{
    private const int Own = 1, Target = 3, Ally = 2, Window = 1027;
    private const int King = 1, Lifeguard = 9, Fireworks = 3605;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor visitor;

    public PrincessEscortTests()
    {
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 40);
        Say("/ally 2");
    }

    private Player Player => visitor.Player;

    private Offices Offices => server.World.Get<Offices>();

    private TimedEvents Timetable => server.World.Get<TimedEvents>();

    private Fighter Princess =>
        server.World.Places.SelectMany(place => place.Things).OfType<Fighter>().Single(one => one.Name == "Princess Anhe");

    private int Winner => visitor.Records<S_C_KillEnemyRank>(Window, 6).Single().nWinCountry;

    [Theory]
    [InlineData(0, Target)]
    [InlineData(Lifeguard, Target)]
    [InlineData(King, Own)]
    [InlineData(King, Ally)]
    [InlineData(King, 4)]
    [InlineData(King, 77)]
    public void WhatMayNotBeDeclaredCostsNothing(int office, int nation)
    {
        Say($"/office {office}");
        var funds = Offices.FundsOf(Own);
        Ask(101, new C_S_ReqEscortPrincess { nCountry = nation });
        Assert.Null(Timetable.NextStart("princess"));
        Assert.Equal(funds, Offices.FundsOf(Own));
    }

    [Fact]
    public void ADeclaredPrincessSetsOutAfterTwoMinutesAndIsLostUnguarded()
    {
        Declare();
        var funds = Offices.FundsOf(Own);
        Ask(101, new C_S_ReqEscortPrincess { nCountry = Target });
        Assert.Equal(funds, Offices.FundsOf(Own));
        // Nobody is called or taken to her out of a dungeon.
        var instances = server.World.Get<Instances>();
        instances.Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001 });
        visitor.Wait(121_000);
        Ask(106);
        Assert.NotNull(instances.Of(Player));
        Assert.Empty(visitor.Records<S_C_BeginFight>(Window, 3));
        server.World.Get<Travel>().GoBack(Player);
        visitor.Wait(1100);
        var begun = visitor.Records<S_C_BeginFight>(Window, 3).Single();
        Assert.Equal((Own, Target, "jydy2"), (begun.offensiveCountryId, begun.defenderCountryId, Princess.Place!.Id));
        Ask(106);
        Assert.Equal("jydy2", Player.Place!.Id);
        visitor.Wait(3000);
        Assert.Contains(visitor.Heard, told => told is InterMsg.cNotifyAlert { msg: { } text } && text.StartsWith("Drive off her"));
        server.World.Get<Travel>().Go(Player, "lanternford", 60, 54);
        visitor.Wait(170_000);
        Assert.Equal(Target, Winner);
    }

    [Fact]
    public void WhoComesBackToADungeonIsCalledToHerWhenHeLeavesIt()
    {
        var (instances, travel) = (server.World.Get<Instances>(), server.World.Get<Travel>());
        Begin();
        instances.Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001, TakesBack = true });
        travel.Leave(Player);
        var back = new Visitor(server).Enter("Lin");
        back.Say("copy", 105);
        back.Wait(10_000);
        Assert.NotNull(instances.Of(back.Player));
        Assert.Empty(back.Records<S_C_BeginFight>(Window, 3));
        travel.GoBack(back.Player);
        back.Wait(10_000);
        Assert.Single(back.Records<S_C_BeginFight>(Window, 3));
    }

    [Fact]
    public void APrincessWhoseWayARestartHasBrokenOffSetsOutAnew()
    {
        Begin();
        var restarted = Practising.Server(server.World.Characters);
        var again = new Visitor(restarted).Enter("Lin");
        again.Wait(121_000);
        var begun = again.Records<S_C_BeginFight>(Window, 3).Single();
        Assert.Equal((Own, Target), (begun.offensiveCountryId, begun.defenderCountryId));
        restarted.World.Get<TimedEvents>().End("princess");

        restarted = Practising.Server(server.World.Characters);
        restarted.Step(1000);
        Assert.Null(restarted.World.Get<TimedEvents>().NextStart("princess"));
    }

    [Fact]
    public void WhoeverGuardsHerToTheGateWinsAndIsPaid()
    {
        Begin();
        Ask(104);
        var merit = Player.Count(Money.Merit);
        var foes = Player.Place!.Players.Where(one => one.IsCompany && one.Role.Nation == Target).ToArray();
        Assert.NotEmpty(foes);
        // Her own people cannot hurt her.
        Assert.False(server.World.Get<AttackModes>().Allows(Player, Princess));
        Assert.True(server.World.Get<AttackModes>().Allows(foes[0], Princess));
        var friend = new Visitor(server).Enter("Mei").Player;
        server.World.Get<Travel>().Go(friend, Player.Place, Player.X, Player.Y);
        server.World.Get<Wounds>().Strike(Player, friend, friend.Life);
        visitor.Wait(100);
        Ask(103);
        Assert.Equal((true, 0), (friend.Dead, visitor.Records<S_C_KillEnemyRank>(Window, 5)[^1].nMyKillNum));
        for (var second = 0; second < 300 && Timetable["princess"].Runs; second++)
        {
            foreach (var foe in foes.Where(foe => !foe.Dead)) server.World.Get<Wounds>().Strike(Player, foe, foe.Life);
            server.World.Get<Healing>().Give(Player, Player.MostLife);
            visitor.Wait(1000);
        }
        Assert.Equal(Own, Winner);
        var end = visitor.Records<S_C_KillEnemyRank>(Window, 6).Single();
        Assert.True(end.nMyKillNum > 0);
        Assert.Equal((1, Player.Name), (end.nMyRank, end.offensiveInfo!.list[0].sName));
        Assert.Equal(end.offensiveInfo.list.Sum(fighter => fighter.nKillNum), end.offensiveInfo.nTotalKillNum);
        Assert.Equal(merit + 80, Player.Count(Money.Merit));
    }

    /// <summary>The result closes her page, and calls everybody who is not of the winning nation beaten.</summary>
    [Theory]
    [InlineData(Own, true, false, 1)]
    [InlineData(Target, true, false, 1)]
    [InlineData(Own, false, false, 0)]
    [InlineData(Ally, true, true, 0)]
    public void WhoeverReadsHerPageIsToldTheResultAndNobodyOfAnotherNation(int nation, bool reads, bool isThere, int results)
    {
        Begin();
        var mei = new Visitor(server).Enter("Mei");
        Offices.Move(mei.Player, nation);
        if (isThere) server.World.Get<Travel>().Go(mei.Player, Princess.Place!, Princess.X, Princess.Y);
        if (reads) mei.Say("EscortPrincess", 102);
        mei.Wait(2000);
        Timetable.End("princess");
        mei.Wait();
        Assert.Equal(results, mei.Records<S_C_KillEnemyRank>(Window, 6).Count);
        Assert.Contains(mei.Heard, told => told is InterMsg.cNotifyAlert { msg: { } text } && text.EndsWith("northern gate in time."));
    }

    [Fact]
    public void ANationIsPassedThroughThreeTimesADayForItsPriceAndNoMoreAreRewarded()
    {
        var (funds, merit) = (Offices.FundsOf(Own), Player.Count(Money.Merit));
        for (var times = 0; times < 3; times++)
        {
            Begin();
            GuardAndEnd();
        }
        Assert.Equal((funds - 3000, merit + 240), (Offices.FundsOf(Own), Player.Count(Money.Merit)));

        Ask(101, new C_S_ReqEscortPrincess { nCountry = Target });
        Assert.Null(Timetable.NextStart("princess"));
        Timetable.Begin("princess");
        GuardAndEnd();
        Assert.Equal((funds - 3000, merit + 240), (Offices.FundsOf(Own), Player.Count(Money.Merit)));

        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        funds = Offices.FundsOf(Own);
        Begin();
        GuardAndEnd();
        Assert.Equal((funds - 1000, merit + 320), (Offices.FundsOf(Own), Player.Count(Money.Merit)));

        void GuardAndEnd()
        {
            Ask(104);
            visitor.Wait(1100);
            Timetable.End("princess");
        }
    }

    [Fact]
    public void AnOfficerHelpsHerAsOftenAsIsAllowed()
    {
        Begin();
        Player.Reward(new Pile(Fireworks, 9));
        var (princess, funds) = (Princess, Offices.FundsOf(Own));
        Ask(105);
        Assert.Equal(funds, Offices.FundsOf(Own));
        princess.Life = princess.MostLife / 10;
        Say("/office 9");
        Ask(105);
        // Nor does the king of another nation.
        Player.Role.Nation = Ally;
        Say("/office 1");
        Ask(105);
        Player.Role.Nation = Own;
        Assert.Equal((9, funds), (Player.Count(Fireworks), Offices.FundsOf(Own)));
        Say("/office 1");
        for (var times = 0; times < 7; times++)
        {
            princess.Life = princess.MostLife / 10;
            Ask(105);
        }
        Assert.Equal((4, funds - 1000), (Player.Count(Fireworks), Offices.FundsOf(Own)));
        Assert.Equal(0, visitor.Records<S_C_PrincessDataPanel>(Window, 4).Last().nRemainAddHpTimes);
    }

    private void Declare()
    {
        Say("/office 1");
        Ask(101, new C_S_ReqEscortPrincess { nCountry = Target });
        Assert.NotNull(Timetable.NextStart("princess"));
    }

    private void Begin()
    {
        Declare();
        Timetable.Begin("princess");
        visitor.Wait();
    }

    private void Say(string command) => server.World.Get<Lantern.Practice.Commands>().Obey(Player, command);

    private void Ask(int id, ProtoRecord? record = null)
    {
        visitor.Say("EscortPrincess", id, record);
        visitor.Wait(66);
    }
}
