using GuildDomainWar;
using GuildWar;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>The wars for cities and for the three flags, as the server leads them.</summary>
public sealed class GuildWarTests
{
    private const int Leader = 213, Deputy = 212, Cities = 1021, Flags = 27;

    private PracticeServer server = Practising.Server();
    private Visitor visitor;

    public GuildWarTests()
    {
        server.World.Get<TimedEvents>().OnlyOnCommand = true;
        visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(Player, 50);
        Guilds.Join(Player, Guilds.Find("Lamplighters")!, Deputy);
        visitor.Wait();
    }

    private Player Player => visitor.Player;

    private Guilds Guilds => server.World.Get<Guilds>();

    private Guild Own => Guilds.Of(Player)!;

    private string City => JsonDB.GuildDomainWarCfgDBDict.Values.First(row => row._country == Player.Role.Nation)._sDomainId;

    [Fact]
    public void OnlyALeadersGoodBidForACityOfHisNationStands()
    {
        var funds = Own.Funds;
        Bid(City, 1000);
        Say($"/guild {Leader}");
        Bid(City, 999);
        Bid("lanternford", 1000);
        Bid(JsonDB.GuildDomainWarCfgDBDict.Values.First(row => row._country != Player.Role.Nation)._sDomainId, 1000);
        Bid(City, funds + 1);
        Assert.Equal((funds, 0), (Own.Funds, Node.sBidGuildName.Count));
        Bid(City, 1500);
        Bid(City, 1200 + 300 + 500);
        Assert.Equal((funds - 2000, Own.FullName), (Own.Funds, Assert.Single(Node.sBidGuildName)));

        Assert.Equal(City, Assert.Single(server.World.Get<CityNews>().Wars(Player)).sDomainId);

        // Whoever is outbid hears of it, does not fight, and has his money back.
        var (holder, domains) = (Guilds.HolderOf(City), server.World.Get<Domains>());
        var other = Guilds.All.First(guild => guild != Own && guild != holder);
        domains.Bid(other, City, 5000);
        Assert.Empty(server.World.Get<CityNews>().Wars(Player));
        Say("/start citywar");
        Assert.Equal(funds, Own.Funds);
        const int BiddingIsOver = -4;
        var list = visitor.Records<GuildActivity.S_C_PanelInfo>(1020, 1)[^1];
        Assert.Equal((BiddingIsOver, ""), (list.nState, list.sDeclareWarDomainId));
        Assert.Equal(2, visitor.Heard.OfType<cNotifyAlert>().Count(alert => alert.msg.Contains(other.Name, StringComparison.Ordinal)));
    }

    [Fact]
    public void ForeignersWhoFellAFlagLowerWhatTheCityYieldsOnTheNextDay()
    {
        var domains = server.World.Get<Domains>();
        // The flag of whoever held it before goes.
        domains.Take(City, Guilds.All.First(guild => guild != Own));
        visitor.Wait(1100);
        domains.Take(City, Own);
        Say("/guild 202");
        var mei = new Visitor(server).Enter("Mei").Player;
        mei.Role.Nation = Player.Role.Nation % 3 + 1;
        visitor.Wait(1100);
        // Where nobody may fight his neighbour, its people stay in peace.
        var standing = server.World.Find(City)!.Things.OfType<Ward>().Single();
        Assert.Equal(Own.FullName, standing.Introduce().OfType<cNotifyGhostGuildInfo>().Single().guild_name);
        server.World.Get<Travel>().Go(Player, standing.Place!, standing.X, standing.Y);
        server.World.Get<Travel>().Go(mei, standing.Place!, standing.X, standing.Y);
        server.World.Get<Wounds>().Strike(mei, standing, 1);
        visitor.Wait(1100);
        Assert.Equal(AttackModes.Peace, Player.Role.AttackMode);
        for (var raid = 1; raid <= 2; raid++)
        {
            var flag = server.World.Find(City)!.Things.OfType<Ward>().Single();
            server.World.Get<Travel>().Go(mei, flag.Place!, flag.X, flag.Y);
            server.World.Get<Wounds>().Strike(mei, flag, int.MaxValue);
            visitor.Wait(2000);
            Assert.Equal((raid, 298), (Node.nDailyCapture, Node.nRefreshFlagTm));
            Assert.True(server.World.Find(City)!.Things.OfType<Ward>().Single().Dead);
            visitor.Wait(300_000);
        }
        // Honour is given once a day.
        Assert.Equal(60, mei.Count(Guilds.Contribution));

        // His title adds a twentieth to the city's 5000; each raid took a tenth of it.
        domains.Book.Of(City).RaidsToday = 3;
        foreach (var expected in (int[])[5250, 3675, 5250])
        {
            var (silver, learnt) = (Player.Count(Money.Silver), Learnt());
            var lesson = JsonDB.Get_GuildDomainDailyExpDB(Player.Level)!._exp;
            foreach (var _ in (int[])[1, 2]) Ask("GuildDomainWar", 108, new C_S_GetDomainAwards { nType = 2 });
            Assert.Equal((silver + expected, learnt + lesson * expected / 5000), (Player.Count(Money.Silver), Learnt()));
            server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
            visitor.Wait();
        }

        long Learnt() => Deeds.Total(Player, new Goal(Deed.Got, Money.Experience));
    }

    [Fact]
    public void TheBattleForACityIsFoughtWonAndPaidAndTheNextOneCanBeLost()
    {
        Say($"/guild {Leader}");
        Bid(City, 1000);
        Ask("GuildDomainWar", 104);
        Assert.Null(server.World.Get<Instances>().Of(Player));
        visitor.Wait(121_000);
        Assert.Equal(Own.FullName, visitor.Records<S_C_DomainWarBeginPopWindow>(Cities, 4).Single().list[0].nGuildName);
        Assert.Equal(1, visitor.Records<S_C_DomainWarBeginIcon>(Cities, 5)[^1].nFlag);

        var contribution = Player.Count(Guilds.Contribution);
        Fight(enemiesFall: true);
        var report = visitor.Records<S_C_SettlementPanel>(Cities, 8).Single();
        Assert.Equal((1, 200, 1, 1), (report.nSuccFlag, report.nPoint, report.nMyGuildRank, report.nRank));
        Assert.Equal((City, contribution + 150), (Own.City, Player.Count(Guilds.Contribution)));
        Assert.Equal(0, visitor.Records<S_C_DomainWarBeginIcon>(Cities, 5)[^1].nFlag);

        Claim(1, 1, 2, 2);
        visitor = new Visitor(server).Enter("Lin");
        Ask("GuildDomainWar", 107);
        Assert.Equal((2, 2), visitor.Records<S_C_DomainAwardsPanel>(Cities, 10).Select(page => (page.nGuildMoneyState, page.nPersonState)).Single());

        Say("/start citywar");
        Fight(enemiesFall: false);
        Assert.Equal(0, visitor.Records<S_C_SettlementPanel>(Cities, 8)[^1].nSuccFlag);
        Assert.Equal("", Own.City);
        // The page that he had open before still offers its yield.
        Ask("GuildDomainWar", 108, new C_S_GetDomainAwards { nType = 2 });
        Assert.Empty(visitor.Records<S_C_GetDomainAwardsSucc>(Cities, 11));
    }

    [Fact]
    public void WhoLostHisLineInABattleForACityIsPaidWithHisSide()
    {
        Say("/start citywar");
        Ask("GuildDomainWar", 104);
        var (war, role, side) = ((Battle)server.World.Get<Instances>().Of(Player)!, Player.Role, Player.Side);
        var before = Player.Count(Guilds.Contribution);
        visitor.HangUp();
        server.Step(1000);
        war.End(side);
        Assert.Equal(before + 150, server.World.Reach(role.Id)!.Count(Guilds.Contribution));
    }

    [Fact]
    public void WhoeverJoinsTheEnemyInABattleForACityTakesNoPointsAlong()
    {
        Say("/start citywar");
        Ask("GuildDomainWar", 104);
        var enemy = Guilds.Find(visitor.Records<S_C_DomainWarBeginPopWindow>(Cities, 4).Single().list[1].nGuildName)!;
        FellOne();
        Assert.Equal((10, 0), Points());
        server.World.Get<Travel>().GoBack(Player);
        Guilds.Leave(Player, Own);
        Guilds.Join(Player, enemy);
        Ask("GuildDomainWar", 104);
        Assert.Equal((0, 10), Points());

        (int Own, int Enemy) Points()
        {
            var scene = visitor.Records<S_C_DomainWarSceneData>(Cities, 6)[^1];
            return (scene.nMyGuildPoint, scene.nEnemyGuildPoint);
        }
    }

    [Theory]
    [InlineData(true, "takes")]
    [InlineData(false, "keeps")]
    public void AGuildThatIsDissolvedInItsBattleForACityLosesIt(bool isHolder, string news)
    {
        Guilds.Leave(Player, Own);
        var own = Guilds.Found(Player, "Red Hats", "RED");
        var (city, enemy, domains) = (City, Guilds.HolderOf(City)!, server.World.Get<Domains>());
        if (isHolder) domains.Take(city, own);
        domains.Bid(isHolder ? enemy : own, city, 1000);
        Say("/start citywar");
        Ask("GuildDomainWar", 104);
        FellOne();
        Ask("guild", 141);
        visitor.Wait(2000);
        Assert.Equal((enemy, false), (Guilds.HolderOf(city), server.World.Get<CityWars>().IsFought(city)));
        Assert.Equal(0, visitor.Records<S_C_SettlementPanel>(Cities, 8).Single().nSuccFlag);
        var victory = enemy.Log[^1];
        Assert.Equal(((int)GuildNews.Captured, "Red Hats", 0, 10), (victory.Kind, victory.Other, victory.First, victory.Second));
        Assert.Contains(visitor.Heard.OfType<cNotifyAlert>(), alert => alert.msg.Contains($"{enemy.Name} {news}", StringComparison.Ordinal));
    }

    [Fact]
    public void AGuildThatIsDissolvedBeforeTheWarBidsNoMore()
    {
        var (city, holder) = (City, Guilds.HolderOf(City)!);
        var defender = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(defender.Player, 50);
        Guilds.Join(defender.Player, holder);
        Guilds.Leave(Player, Own);
        server.World.Get<Domains>().Bid(Guilds.Found(Player, "Red Hats", "RED"), city, 5000);
        Assert.InRange(StateOfWar(), 1, 120);
        Ask("guild", 141);
        const int NoBids = -2;
        Assert.Equal(NoBids, StateOfWar());
        Ask("GuildDomainWar", 102, new C_S_GetDeclareWarPanel { sDomainId = city });
        Assert.Equal(1000, visitor.Records<S_C_DeclareWarPanel>(Cities, 3)[^1].nMinMoney);
        visitor.Wait(121_000);
        Assert.False(server.World.Get<CityWars>().IsFought(city));

        // Another guild that has bid fights all the same, also when one of many has left it.
        var other = Guilds.Find("Iron Kettle")!;
        Guilds.Join(Player, other);
        server.World.Get<Domains>().Bid(other, city, 1000);
        Guilds.Leave(Player, other);
        server.World.Get<Domains>().Bid(Guilds.Found(Player, "Blue Hats", "BLU"), city, 5000);
        Ask("guild", 141);
        visitor.Wait(121_000);
        Assert.True(server.World.Get<CityWars>().IsFought(city));

        int StateOfWar()
        {
            defender.Wait();
            return defender.Records<GuildActivity.S_C_PanelInfo>(1020, 1)[^1].nState;
        }
    }

    [Fact]
    public void AfterABattleItsFightersLiveInPeaceAgain()
    {
        Say("/start citywar");
        Ask("GuildDomainWar", 104);
        var enemies = Player.Place!.Players.Where(other => other.Side != Player.Side).ToArray();
        foreach (var enemy in enemies) server.World.Get<Company>().Attack(enemy, Player);
        Say("/end citywar");
        visitor.Wait(32_000);
        Assert.All(enemies.Where(enemy => enemy.Place is not null).ToArray(), enemy =>
        {
            server.World.Get<Travel>().Go(Player, enemy.Place!, enemy.X, enemy.Y);
            visitor.Wait(2000);
            Assert.NotEqual(AttackModes.All, enemy.Role.AttackMode);
        });
    }

    [Fact]
    public void ACityThatNobodyHoldsGoesToTheLowerBidderIfHeWins()
    {
        Say($"/guild {Leader}");
        Guilds.Give(City, null);
        Bid(City, 1000);
        server.World.Get<Domains>().Bid(Guilds.Find("Iron Kettle")!, City, 5000);
        var funds = Own.Funds;
        Say("/start citywar");
        Fight(enemiesFall: true);
        // Whoever fights has paid for it; his victory brings 500.
        Assert.Equal((City, funds + 500), (Own.City, Own.Funds));
    }

    [Fact]
    public void ACityThatNobodyHoldsGoesToTheHigherBidderIfNobodyComes()
    {
        var (domains, higher) = (server.World.Get<Domains>(), Guilds.Find("Iron Kettle")!);
        Guilds.Give(City, null);
        domains.Bid(Own, City, 1000);
        domains.Bid(higher, City, 5000);
        Say("/start citywar");
        Say("/end citywar");
        Assert.Equal(higher, Guilds.HolderOf(City));
    }

    /// <summary>A restart breaks off the other wars, which are fought anew.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACityThatIsDecidedIsNotFoughtForAgainAfterARestart(bool isDefended)
    {
        Say($"/guild {Leader}");
        if (!isDefended) Guilds.Give(City, null);
        var (city, funds) = (City, Own.Funds);
        Bid(city, 1000);
        var elsewhere = JsonDB.GuildDomainWarCfgDBDict.Keys.First(map => map != city && Guilds.HolderOf(map) is not null);
        var other = Guilds.All.First(guild => guild != Own && guild.City != city && guild.City != elsewhere);
        server.World.Get<Domains>().Bid(other, elsewhere, 1000);
        Say("/start citywar");
        if (isDefended) Fight(enemiesFall: true);

        Restart();
        Assert.Equal((false, true), (server.World.Get<CityWars>().IsFought(city), server.World.Get<CityWars>().IsFought(elsewhere)));
        // His victory brings 500.
        Assert.Equal((city, funds - 1000 + (isDefended ? 500 : 0)), (Own.City, Own.Funds));
    }

    [Fact]
    public void AWarThatARestartBreaksOffIsFoughtAnewForTheSameMoney()
    {
        Say($"/guild {Leader}");
        var (city, funds) = (City, Own.Funds);
        Bid(city, 1000);
        var other = Guilds.All.First(guild => guild != Own && guild.City != city);
        server.World.Get<Domains>().Bid(other, city, 5000);
        Say("/start citywar");
        Restart();
        Assert.True(server.World.Get<CityWars>().IsFought(city));
        Assert.Equal(funds, Own.Funds);

        Say("/end citywar");
        Restart();
        Assert.False(server.World.Get<CityWars>().IsFought(city));
        Assert.Equal(funds, Own.Funds);
    }

    [Fact]
    public void SomebodyOfTheCompanyAlwaysWantsTheCityOfAPlayer()
    {
        Say($"/guild {Leader}");
        Guilds.Give(City, null);
        Bid(City, 1000);
        visitor.Wait(15_000);
        Assert.Single(Node.sBidGuildName);
        visitor.Wait(10_000);
        Assert.Equal(2, Node.sBidGuildName.Count);

        // Half an hour of peace is granted, and once a day is enough.
        var (domains, timetable) = (server.World.Get<Domains>(), server.World.Get<TimedEvents>());
        Own.Keep<CityWars.CityDefence>().Day = -1;
        foreach (var (minutes, bidders) in ((int, int)[])[(29, 0), (2, 1), (2, 0)])
        {
            domains.Book.Of(City).Bids.Clear();
            timetable.Cancel(CityWars.Event);
            if (minutes == 29) domains.Take(City, Own);
            server.World.Get<Days>().Skip(TimeSpan.FromMinutes(minutes));
            visitor.Wait(1100);
            Assert.Equal(bidders, Node.sBidGuildName.Count);
        }
    }

    [Fact]
    public void EachWarForACityStandsAmongTheNewsAndCanBeCheeredFor()
    {
        Say($"/guild {Leader}");
        Player.Reward(new Pile(Money.Silver, 5000));
        for (var war = 1; war <= 2; war++)
        {
            Bid(City, 1000);
            var news = Assert.Single(News());
            // The attacker is the last one.
            Assert.Equal((City, Own.FullName), (news.sDomainId, news.sWarringGuild[^1].sGuildName));
            Ask("Country", 161, new Country.c_s_advance_do_like { nType = "2", sId = Own.FullName, nLikeType = 1 });
            Assert.Equal(war, visitor.Records<Country.s_c_advance_do_like_succ>(128, 22).Count);
            Say("/start citywar");
            Say("/end citywar");
            Assert.Empty(News());
        }

        List<Country.GuildDomainWarAdvance> News() => visitor.Records<Country.s_c_country_declareWar_list>(128, 13)[^1].guildList;
    }

    [Fact]
    public void ThreeFlagsDecideWhoHoldsTheTitleAndDefendsItNext()
    {
        Go();
        Assert.Equal("amberfields", Player.Place!.Id);
        Say("/start guildwar");
        Go();
        Assert.Equal("ghz", Player.Place!.Id);
        visitor.Say("copy", 105);
        visitor.Wait(4500);
        Assert.Equal(3, visitor.Records<Msg_S2C_GuildWar_Send_Init>(Flags, 7)[^1].posList.Count);

        // Flags and defenders fall, so that no chance decides the war.
        for (var round = 0; round < 4; round++)
        {
            foreach (var foe in Player.Place.Things.OfType<Fighter>().Where(foe => foe != Player && !foe.Dead && foe.Side != Player.Side).ToArray()) server.World.Get<Wounds>().Strike(Player, foe, foe.Life);
            visitor.Wait(6000);
        }
        var state = visitor.Records<Msg_S2C_GuildWar_Update_War_Info>(Flags, 4)[^1];
        Assert.Contains(state.columnlist, column => column.strOwner == Own.FullName && column.nOwnerCamp == state.nSelfCamp);
        Ask("guild_war", 103);
        Assert.Equal(Own.FullName, visitor.Records<Msg_S2C_GuildWar_Answer_Score>(Flags, 5)[^1].scoreList[0].strGuildName);

        Say("/end guildwar");
        visitor.Wait(2000);
        var end = visitor.Records<Msg_S2C_GuildWar_Send_Result>(Flags, 6).Single();
        Assert.Equal((true, Own.FullName), (end.bSuccess, end.strWinGuildName));
        Ask("guild_war", 100);
        var page = visitor.Records<Msg_S2C_GuildWar_Answer_Main_Info>(Flags, 1)[^1];
        Assert.Equal((Own.FullName, 3), (page.strOwnerGuild, page.facadeList.Count));

        // His result counts down from 60.
        visitor.Wait(50_000);
        Assert.Equal("ghz", Player.Place.Id);
        visitor.Wait(10_000);
        Assert.Equal("amberfields", Player.Place.Id);

        // Also when others come before him: his guild is there, whoever leads it.
        Say($"/guild {Leader}");
        var (lin, own) = (visitor, Own);
        Say("/start guildwar");
        visitor = new Visitor(server).Enter("Mei");
        server.World.Get<Growth>().Raise(Player, 50);
        Guilds.Join(Player, Guilds.Find("Iron Kettle")!, Deputy);
        Go();
        Assert.Equal(own, Assert.Single(Player.Place!.Players.Where(other => other.Side == 1).Select(Guilds.Of).Distinct()));
        visitor = lin;
        Go();
        Assert.Equal(1, Player.Side);
    }

    [Fact]
    public void AHolderOfWhomNobodyCameIsNamedWhenNobodyTookAFlag()
    {
        Guilds.Leave(Player, Own);
        var holder = Guilds.Found(Player, "Red Hats", "RED");
        server.World.Keep<GuildWars.WarTitle>().Guild = holder.Id;
        Say("/start guildwar");
        visitor = Guildsman.Enter(server, "Mei");
        server.World.Get<Growth>().Raise(Player, 50);
        Go();
        Say("/end guildwar");
        visitor.Wait(2000);
        var end = visitor.Records<Msg_S2C_GuildWar_Send_Result>(Flags, 6).Single();
        Assert.Equal((false, holder.FullName), (end.bSuccess, end.strWinGuildName));
    }

    [Fact]
    public void WhoeverChangesHisGuildInTheWarFightsOnForTheOneWithWhichHeCame()
    {
        Say("/start guildwar");
        Go();
        visitor.Say("copy", 105);
        visitor.Wait(4500);
        var came = Own;
        Guilds.Leave(Player, came);
        Guilds.Found(Player, "Red Hats", "RED");
        var flag = Player.Place!.Things.OfType<Charge>().First();
        server.World.Get<Wounds>().Strike(Player, flag, flag.Life);
        visitor.Wait(6000);
        Ask("guild_war", 103);
        Assert.True(visitor.Records<Msg_S2C_GuildWar_Answer_Score>(Flags, 5)[^1].scoreList.Single(row => row.strGuildName == came.FullName).nScore > 0);
    }

    private DomainPanelNode Node
    {
        get
        {
            Ask("GuildDomainWar", 100);
            return visitor.Records<S_C_DomainPanelData>(Cities, 1)[^1].domainList.Single(node => node.sDomainId == City);
        }
    }

    private void Bid(string city, int money) => Ask("GuildDomainWar", 103, new C_S_Bid { sDomainId = city, nMoney = money });

    private void Claim(params int[] types)
    {
        foreach (var type in types) Ask("GuildDomainWar", 108, new C_S_GetDomainAwards { nType = type });
        Assert.Equal(2, visitor.Records<S_C_GetDomainAwardsSucc>(Cities, 11).Count);
    }

    private void Fight(bool enemiesFall)
    {
        Ask("GuildDomainWar", 104);
        Assert.Equal("citywar", Player.Place!.Id);
        visitor.Say("copy", 105);
        visitor.Wait(4500);
        var war = server.World.Get<Instances>().Of(Player)!;
        for (var i = 0; i < 100 && !war.IsOver; i++)
        {
            var enemy = war.Players.FirstOrDefault(other => other.Side != Player.Side && !other.Dead);
            if (enemy is not null && !Player.Dead) server.World.Get<Wounds>().Strike(enemiesFall ? Player : enemy, enemiesFall ? enemy : Player, int.MaxValue);
            visitor.Wait(1000);
        }
        visitor.Wait(2000);
    }

    private void FellOne()
    {
        var enemy = Player.Place!.Players.First(other => other.Side != Player.Side);
        server.World.Get<Wounds>().Strike(Player, enemy, int.MaxValue);
        visitor.Wait();
    }

    /// <summary>Up to the War Gate, and through it if it stands open.</summary>
    private void Go()
    {
        server.World.Get<Travel>().Go(Player, "amberfields", 92, 34);
        visitor.Wait(6000);
        visitor.Walk(92, 32);
        visitor.Wait();
    }

    /// <summary>The server begins anew with what it wrote down, and goes on until a war that was broken off has begun.</summary>
    private void Restart()
    {
        var time = server.World.Time;
        server.Stop("1#");
        server = Practising.Server(server.World.Characters.Reread(), time);
        server.World.Get<TimedEvents>().OnlyOnCommand = true;
        visitor = new Visitor(server).Enter("Lin");
        visitor.Wait(121_000);
    }

    private void Say(string command)
    {
        server.World.Get<Lantern.Practice.Commands>().Obey(Player, command);
        visitor.Wait();
    }

    private void Ask(string system, int id, ProtoRecord? record = null)
    {
        visitor.Say(system, id, record);
        visitor.Wait();
    }
}
