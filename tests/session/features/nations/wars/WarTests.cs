using CampWar;
using Country;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class WarTests
{
    private const int Dawn = 1, Frost = 2, Ember = 3, Thorn = 4, Cost = 5000;
    private const int Silver = 1, Gold = 2, Whistle = 5603;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor lin;

    public WarTests()
    {
        lin = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(lin.Player, 50);
        lin.Player.Reward(new Pile(Money.Jade, 1000), new Pile(Money.Silver, 50_000));
    }

    private Offices Offices => server.World.Get<Offices>();

    private CampWars Camps => server.World.Get<CampWars>();

    private TimedEvents Timetable => server.World.Get<TimedEvents>();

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
    public void ANationIsAttackedThreeTimesADayAndCampWarsPayAsOften()
    {
        Offices.Appoint(lin.Player, Offices.King);
        Offices.Give(Dawn, 100_000);
        var (funds, merit) = (Offices.FundsOf(Dawn), lin.Player.Count(Money.Merit));
        foreach (var (target, isDeclared, paid) in new[] { (Frost, true, 1), (Frost, true, 2), (Frost, true, 3), (Frost, false, 3), (Ember, true, 3) })
        {
            Declare(target);
            Assert.Equal(isDeclared, Camps.Book.Next is not null);
            if (!isDeclared) continue;
            Timetable.Begin("campwar");
            Ask("CampWar", 104);
            lin.Wait(6000);
            Timetable.End("campwar");
            lin.Wait(3000);
            Assert.Equal((0, merit + 90 * paid), (Camps.Book.Past[0].Winner, lin.Player.Count(Money.Merit)));
        }
        // What the last result shows is not paid.
        Assert.Single(lin.Heard.OfType<cNotifyAlert>(), news => news.msg == Starter.Say("WAR_PAID_ENOUGH", 3));
        Assert.Equal(funds - 4 * Cost, Offices.FundsOf(Dawn));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Declare(Frost);
        Assert.NotNull(Camps.Book.Next);
        // The day has brought taxes.
        Assert.Equal(funds - 5 * Cost + 2000, Offices.FundsOf(Dawn));
    }

    [Fact]
    public void AWarThatARestartHasBrokenOffIsFoughtAnewForTheSamePrice()
    {
        Offices.Appoint(lin.Player, Offices.King);
        Declare(Frost);
        Timetable.Begin("campwar");
        var funds = Offices.FundsOf(Dawn);
        var night = DateTimeOffset.UnixEpoch.AddYears(50).AddHours(3);
        var restarted = Restart();
        var camps = restarted.World.Get<CampWars>();
        Assert.Equal(new Declaration(1, Dawn, Frost, (int)night.ToUnixTimeSeconds() + 120), camps.Book.Next);
        restarted.Step(121_000);
        Assert.Equal((Dawn, Frost), (camps.Battle!.Declared.Attacker, camps.Battle.Declared.Defender));
        restarted.World.Get<TimedEvents>().End("campwar");
        Assert.Equal(funds, restarted.World.Get<Offices>().FundsOf(Dawn));
        // It is decided now.
        Assert.Null(Restart().World.Get<TimedEvents>().NextStart("campwar"));

        PracticeServer Restart()
        {
            var begun = Practising.Server(server.World.Characters, night);
            begun.Step(1000);
            return begun;
        }
    }

    [Fact]
    public void OnlyWhatOneCanCheerForLightsTheWarNews()
    {
        Offices.Appoint(lin.Player, Offices.King);
        Ask("Country", 112, new c_s_country_declareWar { targetCountryId = Frost });
        Assert.NotNull(server.World.Get<NationWars>().Book.Next);
        Assert.Equal(0, NewsPoint());
        Declare(Frost);
        Assert.Equal(1, NewsPoint());
        Cheer(Silver);
        Assert.Equal(0, NewsPoint());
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
        var announced = lin.Records<s_c_country_declareWar_list>(128, 13)[^1].campWarAnnounce;
        Assert.True(announced is { attackCountryId: Dawn, defenseCountryId: Frost, startTime: > 0 });

        var whistles = lin.Player.Count(Whistle);
        var (silver, jade) = (lin.Player.Count(Money.Silver), lin.Player.Count(Money.Jade) + lin.Player.Count(Money.BoundJade));
        foreach (var like in new[] { Silver, Silver, Gold, Gold }) Cheer(like);
        Assert.Equal(silver - 500, lin.Player.Count(Money.Silver));
        Assert.Equal(jade - 20, lin.Player.Count(Money.Jade) + lin.Player.Count(Money.BoundJade));
        var cheered = lin.Records<s_c_advance_do_like_succ>(128, 22);
        Assert.Equal([Silver, Gold], cheered.ConvertAll(news => news.nLikeType));
        // Ten cheer for each side from the start, and gold counts twice.
        Assert.Equal(13 * 10_000 / 23, cheered[^1].list[0].nRatio);
        for (var i = 0; i < 2; i++) Ask("Country", 224);
        Assert.Equal(whistles + 1 + 3 + 2, lin.Player.Count(Whistle));
        Ask("Country", 223);
        Assert.Equal(0, lin.Records<s_c_campWar_heavyweight_panel>(128, 73)[^1].nCanGetTimes);

        Timetable.Begin("campwar");
        Ask("CampWar", 104);
        server.World.Get<Travel>().GoBack(lin.Player);
        Ask("CampWar", 104);
        Assert.Equal(1, Deeds.Today(lin.Player, new Goal(Deed.Played, Camps.Page)));
        lin.Wait(6000);
        var battle = Camps.Battle!;
        Assert.Equal("zyz", lin.Player.Place!.Id);
        lin.Player.Keep<NationHonours.NationHonour>().Beaten = 5;
        var foes = battle.Players.Where(enemy => !enemy.Dead && server.World.Get<AttackModes>().Allows(lin.Player, enemy)).Take(2);
        foreach (var foe in foes.ToArray()) server.World.Get<Wounds>().Strike(lin.Player, foe, long.MaxValue);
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
        // Nobody goes on striking in vain, nor reads that the last guard still stands.
        Assert.Equal(0, lin.Last<cNotifyAutoFight>().state);
        var sides = lin.Records<S_C_LeftPanel>(1028, 4)[^1].info;
        Assert.Equal(0, sides.Single(side => side.nCountryId == Frost).finalBoss!.nRemainHpPer);
        var end = lin.Records<S_C_EndDisplay>(1028, 6).Single();
        var side = end.rankList.Single(side => side.nCountryId == Dawn);
        Assert.Equal((Dawn, 2), (end.nWinCountry, end.selfRank!.nKillNum));
        Assert.Equal(side.plyList.Sum(fighter => fighter.nKillNum), side.nTotalKillNum);
        Assert.Equal(5 + 2, lin.Player.Keep<NationHonours.NationHonour>().Beaten);
        Assert.Equal(1, Offices.Of(Dawn).WarsWon);
        var beacons = lin.Player.Count(2057);
        for (var i = 0; i < 2; i++) Ask("CampWar", 106, new C_S_ReceiveDailyAward { nType = 2 });
        Assert.Equal(beacons + 1, lin.Player.Count(2057));
        Ask("CampWar", 102);
        Assert.True(lin.Records<S_C_CampWarHistory>(1028, 2)[^1].recordList.Single() is { nAttackCountryId: Dawn, nWinCountryId: Dawn });

        // The next war has cheers and a gift of its own, and stands on the page that is still open.
        Assert.Empty(lin.Records<S_C_SendCampWarPanel>(1028, 1)[^1].announceList);
        Declare(Frost);
        Assert.Equal(Frost, lin.Records<S_C_SendCampWarPanel>(1028, 1)[^1].announceList.Single().nDefenseCountryId);
        whistles = lin.Player.Count(Whistle);
        Cheer(Silver);
        Ask("Country", 224);
        Assert.Equal(whistles + 1 + 2, lin.Player.Count(Whistle));
        Assert.Equal(11 * 10_000 / 21, lin.Records<s_c_advance_do_like_succ>(128, 22)[^1].list[0].nRatio);
    }

    /// <summary>The victors have a beacon more than their allies.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void AlliesShareTheVictoryInACampWar(bool isAlly, int beacons)
    {
        var king = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(king.Player, 50);
        if (isAlly) Offices.Move(king.Player, Ember);
        Offices.Appoint(king.Player, Offices.King);
        Offices.Give(king.Player.Role.Nation, Cost);
        Offices.Ally(Dawn, Ember);
        king.Say("CampWar", 103, new C_S_CountryDeclareWar { nTargetCountryId = Frost });
        king.Wait();
        Timetable.Begin("campwar");
        Ask("CampWar", 104);
        lin.Wait(6000);
        var (signs, merit) = (lin.Player.Count(2057), lin.Player.Count(Money.Merit));
        Camps.Battle!.End(lin.Player.Side);
        lin.Wait(3000);
        Assert.Equal((signs + beacons, true), (lin.Player.Count(2057), lin.Player.Count(Money.Merit) > merit));
    }

    [Fact]
    public void WhoseGuildFightsForACityHasOneGiftADay()
    {
        var (guilds, domains) = (server.World.Get<Guilds>(), server.World.Get<Domains>());
        var city = JsonDB.GuildDomainWarCfgDBDict.Values.First(row => row._country == Dawn)._sDomainId;
        var own = guilds.Find("Lamplighters")!;
        guilds.Join(lin.Player, own, 212);
        var jade = lin.Player.Count(Money.BoundJade);
        Ask("Country", 228);
        Assert.Equal(jade, lin.Player.Count(Money.BoundJade));
        domains.Bid(own, city, 2000);
        domains.Bid(guilds.All.First(guild => guild != own && guild != guilds.HolderOf(city)), city, 1000);
        for (var i = 0; i < 2; i++) Ask("Country", 228);
        Assert.Equal(jade + 30, lin.Player.Count(Money.BoundJade));
    }

    [Fact]
    public void AttackersFlyToCampsThatTheyHaveTaken()
    {
        Timetable.Begin("nationwar");
        Ask("Country", 151);
        lin.Wait(6000);
        var battle = server.World.Get<NationWars>().Battle!;
        Assert.InRange(lin.Last<cNotifyFBCountDown>().limittime, 595, 596);
        Ask("Country", 153, new c_s_country_war_convey { mondefId = 23522, tp = 2 });
        Assert.Empty(lin.Records<s_c_country_war_convey>(128, 19));
        server.World.Get<Wounds>().Strike(lin.Player, Guard(battle, 23522), long.MaxValue);
        var silver = lin.Player.Count(Money.Silver);
        for (var i = 0; i < 10; i++) Ask("Country", 153, new c_s_country_war_convey { mondefId = 23522, tp = 2 });
        var flights = lin.Records<s_c_country_war_convey>(128, 19).ConvertAll(news => (news.remainFreeFlyNum, news.usePayFlyNum));
        Assert.Equal([(2, 0), (1, 0), (0, 0), (0, 1), (0, 2), (0, 3), (0, 4), (0, 5), (0, 6)], flights);
        Assert.Equal(silver - 2 * (500 + 1000 + 2000), lin.Player.Count(Money.Silver));
        Ask("Country", 109);
        var cells = lin.Records<s_c_country_war_data_extra>(128, 17)[^1].cellList;
        Assert.Equal([2, 0, 1, 1, 0, 0, 0, 0, 0], cells.ConvertAll(cell => cell.state));

        Timetable.End("nationwar");
        lin.Wait(3000);
        Assert.Equal(battle.Declared.Defender, lin.Records<s_c_country_war_end_panel>(128, 20).Single().winCid);
        for (var i = 0; i < 2; i++) Ask("Country", 113);
        Assert.Single(lin.Records<s_c_country_get_war_award>(128, 14));

        // Another war has flights of its own.
        Timetable.Begin("nationwar");
        Ask("Country", 109);
        Assert.Equal(3, lin.Records<s_c_country_war_data_extra>(128, 17)[^1].remainFreeFlyNum);
    }

    [Fact]
    public void DefendersPayForEachFlightAndRestoreTheirBannerThreeTimes()
    {
        const int Marshal = 3, OfficersWay = 2059;
        var mei = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(mei.Player, 50);
        Offices.Move(mei.Player, Frost);
        Offices.Appoint(mei.Player, Marshal);
        mei.Player.Reward(new Pile(OfficersWay, 1), new Pile(Whistle, 1), new Pile(Money.Silver, 1000), new Pile(Money.BoundJade, 100));
        Timetable.Begin("nationwar");
        mei.Say("Country", 151);
        mei.Wait(6000);
        var battle = server.World.Get<NationWars>().Battle!;
        Assert.Equal(Frost, battle.Declared.Defender);
        var (ways, whistles, silver) = (mei.Player.Count(OfficersWay), mei.Player.Count(Whistle), mei.Player.Count(Money.Silver));
        for (var i = 0; i < ways + whistles + 1; i++) mei.Say("Country", 153, new c_s_country_war_convey { mondefId = 23522, tp = 2 });
        mei.Wait();
        Assert.Equal((0, 0, silver - 300), (mei.Player.Count(OfficersWay), mei.Player.Count(Whistle), mei.Player.Count(Money.Silver)));

        var banner = battle.Guards[^1].Who;
        foreach (var guard in battle.Guards.SkipLast(1)) server.World.Get<Wounds>().Strike(lin.Player, guard.Who, long.MaxValue);
        server.World.Get<Wounds>().Strike(lin.Player, banner, banner.MostLife * 9 / 10);
        var (life, funds, jade) = (banner.Life, Offices.FundsOf(Frost), mei.Player.Count(Money.BoundJade));
        for (var i = 0; i < 4; i++) mei.Say("Country", 152);
        mei.Wait();
        Assert.InRange(banner.Life, life + banner.MostLife / 2, life + banner.MostLife * 6 / 10);
        Assert.Equal((funds - 1500, jade - 60), (Offices.FundsOf(Frost), mei.Player.Count(Money.BoundJade)));

        // Whoever cannot pay stays where he is; with a whistle he gets there from anywhere.
        server.World.Get<Travel>().Go(mei.Player, lin.Player.Place!, lin.Player.X, lin.Player.Y);
        mei.Player.Pay(new Pile(Money.Silver, mei.Player.Count(Money.Silver)));
        foreach (var fares in new[] { 0, 1 })
        {
            if (fares > 0) mei.Player.Reward(new Pile(Whistle, fares));
            mei.Say("Country", 153, new c_s_country_war_convey { mondefId = banner.Spawn.Kind, tp = 2 });
            mei.Wait();
            Assert.Equal((fares > 0, 0), (mei.Player.Place == battle.Place, mei.Player.Count(Whistle)));
        }
        Assert.Equal(0, RestoresLeft());
        server.World.Get<Wounds>().Strike(lin.Player, banner, long.MaxValue);
        mei.Wait(3000);
        var goals = mei.Records<FuBenDisplayInfo.S_C_CopyLeftDisplayCommon>(36, 25)[^1].infoList.Single();
        Assert.Equal(("Hold", "The Banner  0%"), (goals.sTitle, goals.sDesc));
        Timetable.Begin("nationwar");
        Assert.Equal(3, RestoresLeft());

        int RestoresLeft()
        {
            mei.Say("Country", 109);
            mei.Wait();
            return mei.Records<s_c_country_war_data_extra>(128, 17)[^1].remainAddHpNum;
        }
    }

    [Fact]
    public void WhoeverHasNoPartInACampWarLosesItsIcon()
    {
        Camps.Book.Next = new(1, Frost, Ember, server.World.Seconds);
        Timetable.Begin("campwar");
        Ask("CampWar", 105);
        Assert.Single(lin.Records<BigEvent.CloseBigEvent>(58, 2), news => news.nCloseFlag == 48);
        Assert.Empty(lin.Records<S_C_FightStartPanel>(1028, 7));
    }

    [Fact]
    public void WhoeverComesWhileAWarIsFoughtIsCalledToo()
    {
        Timetable.Begin("campwar");
        Ask("CampWar", 104);
        Timetable.Begin("nationwar");
        Ask("CampWar", 105);
        // Not in the middle of another fight.
        Assert.Empty(lin.Records<s_c_country_war_start>(128, 16));
        Assert.Empty(lin.Records<S_C_FightStartPanel>(1028, 7));
        server.World.Get<Travel>().GoBack(lin.Player);
        lin.Wait(1100);
        Assert.Single(lin.Records<s_c_country_war_start>(128, 16));

        // Who has answered is not called again when he crosses to the shared server or back. Whoever was away is, also from the battle.
        var (client, role) = (lin, lin.Player.Role);
        foreach (var (isAcross, fights, calls) in new[] { (true, false, 0), (false, false, 0), (false, false, 1), (false, true, 1) })
        {
            if (fights) client.Say("Country", 151);
            client.Wait();
            role.Keep<Crossing.FarPassage>().IsAcross = isAcross;
            client.Player.Client!.Close();
            client.Wait();
            client = new Visitor(server).Resume("Lin", role.Id);
            client.Wait(5100);
            Assert.Equal((isAcross, calls), (client.Player.Place!.Id == Crossing.Court, client.Records<s_c_country_war_start>(128, 16).Count));
        }
    }

    [Fact]
    public void ThreeNationWarsADayAreEachPaidWheneverTheyAreClaimed()
    {
        foreach (var winner in new[] { WarBattle.Defenders, WarBattle.Attackers, WarBattle.Defenders, WarBattle.Attackers })
        {
            Timetable.Begin("nationwar");
            Ask("Country", 151);
            lin.Wait(6000);
            server.World.Get<NationWars>().Battle!.End(winner);
            lin.Wait(3000);
        }
        var (beacons, merit) = (lin.Player.Count(2057), lin.Player.Count(Money.Merit));
        for (var i = 0; i < 4; i++) Ask("Country", 113);
        Assert.Equal((beacons + 1, merit + 150 + 60 + 60), (lin.Player.Count(2057), lin.Player.Count(Money.Merit)));
        Assert.Equal([1, 1, 2], lin.Records<s_c_country_get_war_award>(128, 14).ConvertAll(news => news.warAwardState));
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

        // An enemy is not even asked.
        Declare(Frost);
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Frost, tp = 1 });
        Assert.Equal([1, 2], lin.Records<s_c_country_apply_ally>(128, 11).ConvertAll(news => news.tp));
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

    [Fact]
    public void AnAllysWarsAreNewsAsLongAsHeIsOne()
    {
        var mei = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(mei.Player, 50);
        Offices.Move(mei.Player, Ember);
        foreach (var king in new[] { lin, mei }) Offices.Appoint(king.Player, Offices.King);
        Offices.Give(Ember, Cost);
        mei.Say("CampWar", 103, new C_S_CountryDeclareWar { nTargetCountryId = Frost });
        mei.Wait();
        Assert.Null(AllysWar());
        mei.Say("Country", 111, new c_s_country_apply_ally { targetCountryId = Dawn, tp = 1 });
        mei.Wait();
        Ask("Country", 101, new c_s_country_ally_approve { applyCountryId = Ember, tp = 1 });
        Assert.True(AllysWar() is { attackCountryId: Ember, defenseCountryId: Frost });
        Ask("Country", 111, new c_s_country_apply_ally { targetCountryId = Ember, tp = 2 });
        Assert.Null(AllysWar());

        CampWarStu? AllysWar()
        {
            lin.Wait();
            return lin.Records<s_c_country_declareWar_list>(128, 13)[^1].allycampWarAnnounce;
        }
    }

    private static Monster Guard(WarBattle battle, int kind) => battle.Guards.Single(guard => guard.Who.Spawn.Kind == kind).Who;

    /// <summary>Guards that the client was told it can hurt.</summary>
    private int[] Targets(WarBattle battle)
    {
        var told = lin.Records<BossMeet.S_C_CanbeDamage>(2013, 3);
        var standing = battle.Guards.Select(guard => guard.Who).Where(who => !who.Dead);
        return [.. standing.Where(who => told.FindLast(news => news.id == (int)who.Id) is { canBeDamaged: 1 }).Select(who => who.Spawn.Kind)];
    }

    /// <summary>On the icon of the war news.</summary>
    private int NewsPoint()
    {
        var points = new Dictionary<int, int>();
        server.World.Get<WarNews>().AddRedPoints(lin.Player, points);
        return points[1323];
    }

    /// <summary>For Dawn in the next camp war.</summary>
    private void Cheer(int like) => Ask("Country", 161, new c_s_advance_do_like { nType = "4", sId = $"{Dawn}", nLikeType = like });

    private void Declare(int nation) => Ask("CampWar", 103, new C_S_CountryDeclareWar { nTargetCountryId = nation });

    private void Ask(string system, int id, ProtoRecord? record = null)
    {
        lin.Say(system, id, record);
        lin.Wait();
    }
}
