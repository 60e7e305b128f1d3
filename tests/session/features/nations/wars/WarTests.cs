using CampWar;
using Country;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class WarTests
{
    private const int Dawn = 1, Frost = 2, Ember = 3, Thorn = 4, Cost = 5000;
    private const int Silver = 1, Gold = 2;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor lin;

    public WarTests()
    {
        lin = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(lin.Player, 50);
        lin.Player.Reward(new Pile(Money.Jade, 1000), new Pile(Money.Silver, 50_000));
    }

    private Offices Offices => server.World.Get<Offices>();

    [Theory]
    [InlineData(0, Frost, 50_000)]
    [InlineData(Offices.King, Dawn, 50_000)]
    [InlineData(Offices.King, Thorn, 50_000)]
    [InlineData(Offices.King, Ember, 50_000)]
    [InlineData(Offices.King, Frost, Cost - 1)]
    public void WhatMayNotBeDeclaredCostsNothing(int office, int target, int funds)
    {
        Offices.Appoint(lin.Player, office);
        Offices.Ally(Dawn, Ember);
        Offices.Give(Dawn, funds - Offices.FundsOf(Dawn));
        Declare(target);
        Ask("Country", 112, new c_s_country_declareWar { targetCountryId = target });
        Assert.Equal(funds, Offices.FundsOf(Dawn));
        Assert.All(server.World.Services.OfType<NationalWar>(), war => Assert.Null(war.Book.Next));
    }

    [Fact]
    public void ACampWarIsAnnouncedCheeredForFoughtAndPaid()
    {
        Offices.Appoint(lin.Player, Offices.King);
        var funds = Offices.FundsOf(Dawn);
        Ask("CampWar", 101);
        Declare(Frost);
        Declare(Frost);
        // The page that stands open shows it.
        Assert.Equal(Frost, lin.Records<S_C_SendCampWarPanel>(1028, 1)[^1].announceList.Single().nDefenseCountryId);
        Assert.Equal(funds - Cost, Offices.FundsOf(Dawn));
        Assert.True(lin.Records<s_c_country_declareWar_list>(128, 13)[^1].campWarAnnounce is { attackCountryId: Dawn, defenseCountryId: Frost, startTime: > 0 });

        var whistles = lin.Player.Count(5603);
        foreach (var like in new[] { Silver, Silver, Gold, Gold }) Ask("Country", 161, new c_s_advance_do_like { nType = "4", sId = "1", nLikeType = like });
        var cheered = lin.Records<s_c_advance_do_like_succ>(128, 22);
        Assert.Equal([Silver, Gold], cheered.ConvertAll(news => news.nLikeType));
        Assert.True(cheered[^1].list[0].nRatio > 5000);
        for (var i = 0; i < 2; i++) Ask("Country", 224);
        Assert.Equal(whistles + 1 + 3 + 2, lin.Player.Count(5603));

        server.World.Get<TimedEvents>().Begin("campwar");
        Ask("CampWar", 104);
        lin.Wait(6000);
        var battle = server.World.Get<CampWars>().Battle!;
        Assert.Equal("zyz", lin.Player.Place!.Id);
        var (captain, warden) = (Guard(battle, 23511), Guard(battle, 23512));
        Assert.False(server.World.Get<AttackModes>().Allows(lin.Player, warden));
        Assert.False(server.World.Get<AttackModes>().Allows(lin.Player, Guard(battle, 23501)));
        Assert.Equal([23511, 23513], Targets(battle));
        foreach (var kind in new[] { 23511, 23512, 23515 })
        {
            Assert.True(server.World.Get<AttackModes>().Allows(lin.Player, Guard(battle, kind)));
            server.World.Get<Wounds>().Strike(lin.Player, Guard(battle, kind), long.MaxValue);
            lin.Wait();
            if (kind == 23511) Assert.Equal([23512, 23513], Targets(battle));
        }
        Assert.DoesNotContain(battle.Players, enemy => server.World.Get<AttackModes>().Allows(lin.Player, enemy));
        lin.Wait(3000);
        Assert.Equal(Dawn, lin.Records<S_C_EndDisplay>(1028, 6).Single().nWinCountry);
        Assert.Equal(1, Offices.Of(Dawn).WarsWon);
        var beacons = lin.Player.Count(2057);
        for (var i = 0; i < 2; i++) Ask("CampWar", 106, new C_S_ReceiveDailyAward { nType = 2 });
        Assert.Equal(beacons + 1, lin.Player.Count(2057));
        Ask("CampWar", 102);
        Assert.True(lin.Records<S_C_CampWarHistory>(1028, 2)[^1].recordList.Single() is { nAttackCountryId: Dawn, nWinCountryId: Dawn });
    }

    [Fact]
    public void AttackersFlyToCampsThatTheyHaveTakenAndDefendersRestoreTheirBanner()
    {
        server.World.Get<TimedEvents>().Begin("nationwar");
        Ask("Country", 151);
        lin.Wait(6000);
        var battle = server.World.Get<NationWars>().Battle!;
        Ask("Country", 153, new c_s_country_war_convey { mondefId = 23522, tp = 2 });
        Assert.Empty(lin.Records<s_c_country_war_convey>(128, 19));
        server.World.Get<Wounds>().Strike(lin.Player, Guard(battle, 23522), long.MaxValue);
        for (var i = 0; i < 4; i++) Ask("Country", 153, new c_s_country_war_convey { mondefId = 23522, tp = 2 });
        Assert.Equal([(2, 0), (1, 0), (0, 0), (0, 1)], lin.Records<s_c_country_war_convey>(128, 19).ConvertAll(news => (news.remainFreeFlyNum, news.usePayFlyNum)));
        Ask("Country", 109);
        var cells = lin.Records<s_c_country_war_data_extra>(128, 17)[^1].cellList;
        Assert.Equal([2, 0, 1, 1, 0, 0, 0, 0, 0], cells.ConvertAll(cell => cell.state));

        server.World.Get<TimedEvents>().End("nationwar");
        lin.Wait(3000);
        Assert.Equal(battle.Declared.Defender, lin.Records<s_c_country_war_end_panel>(128, 20).Single().winCid);
        for (var i = 0; i < 2; i++) Ask("Country", 113);
        Assert.Single(lin.Records<s_c_country_get_war_award>(128, 14));
    }

    [Fact]
    public void WhoeverComesWhileAWarIsFoughtIsCalledToo()
    {
        server.World.Get<TimedEvents>().Begin("nationwar");
        lin.Wait();
        Assert.Single(lin.Records<s_c_country_war_start>(128, 16));
        server.World.Get<Travel>().Reload(lin.Player);
        lin.Wait(5100);
        Assert.Equal(2, lin.Records<s_c_country_war_start>(128, 16).Count);
    }

    [Fact]
    public void AVictoryThatWaitsToBeClaimedOutlastsALostWar()
    {
        foreach (var winner in new[] { WarBattle.Attackers, WarBattle.Defenders })
        {
            server.World.Get<TimedEvents>().Begin("nationwar");
            Ask("Country", 151);
            lin.Wait(6000);
            server.World.Get<NationWars>().Battle!.End(winner);
            lin.Wait(3000);
        }
        var beacons = lin.Player.Count(2057);
        Ask("Country", 113);
        Assert.Equal(beacons + 1, lin.Player.Count(2057));
    }

    [Fact]
    public void AKingWhomTheServerLeadsAnswersForHisNation()
    {
        Offices.Appoint(lin.Player, Offices.King);
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Frost, tp = 1 });
        lin.Wait(4000);
        Assert.Equal((Frost, Dawn), (Offices.AllyOf(Dawn), Offices.AllyOf(Frost)));
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Ember, tp = 1 });
        lin.Wait(4000);
        Assert.Equal(Frost, Offices.AllyOf(Dawn));
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Frost, tp = 2 });
        Assert.Equal(0, Offices.AllyOf(Frost));
    }

    [Theory]
    [InlineData(1, Dawn)]
    [InlineData(2, 0)]
    [InlineData(null, Dawn)]
    public void AKingWhoIsAPlayerAnswersOrAsksAsWell(int? answer, int ally)
    {
        var mei = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(mei.Player, 50);
        Offices.Move(mei.Player, Frost);
        foreach (var king in new[] { lin, mei }) Offices.Appoint(king.Player, Offices.King);
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Frost, tp = 1 });
        mei.Wait(4000);
        Assert.Equal(0, Offices.AllyOf(Frost));
        mei.Say("Country", 100);
        mei.Wait();
        Assert.Equal(Dawn, mei.Records<s_c_country_base_data>(128, 1)[^1].applyList.Single().applyCountryId);

        if (answer is { } reply) mei.Say("Country", 101, new c_s_country_ally_approve { applyCountryId = Dawn, tp = reply });
        else mei.Say("Country", 111, new c_s_country_apply_ally { targetCountryId = Dawn, tp = 1 });
        mei.Wait();
        Assert.Equal((ally, 0), (Offices.AllyOf(Frost), mei.Records<s_c_country_ally_state>(128, 23)[^1].state));
    }

    private static Monster Guard(WarBattle battle, int kind) => battle.Guards.Single(guard => guard.Who.Spawn.Kind == kind).Who;

    /// <summary>Guards that the client was told it can hurt.</summary>
    private int[] Targets(WarBattle battle)
    {
        var told = lin.Records<BossMeet.S_C_CanbeDamage>(2013, 3);
        return [.. battle.Guards.Where(guard => !guard.Who.Dead && told.FindLast(news => news.id == (int)guard.Who.Id) is { canBeDamaged: 1 }).Select(guard => guard.Who.Spawn.Kind)];
    }

    private void Declare(int nation) => Ask("CampWar", 103, new C_S_CountryDeclareWar { nTargetCountryId = nation });

    private void Ask(string system, int id, ProtoRecord? record = null)
    {
        lin.Say(system, id, record);
        lin.Wait();
    }
}
