using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>The panels of a war for a city, at a player's hands.</summary>
public sealed class CityWarPanelTests : InAGuild
{
    private const int Cities = 1021;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBattleShowsItsPointsAndAtTheEndItsReport(bool dead)
    {
        Command("/level 50");
        Command("/guild 213");
        Command("/start citywar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(12);
        Assert.Equal("citywar", Global.GetMapID());
        var battle = FactionBattlePanelView.Instance!;
        Assert.True(battle.ControlShow.ActiveSelf);

        var world = World.Server.World;
        var enemy = Player.Place!.Players.First(other => other.Side != Player.Side && !other.Dead);
        world.Get<Wounds>().Strike(Player, enemy, enemy.Life);
        Hands.Wait(0.5f);
        Assert.Equal("1", battle.enemyDelNum_lbl.Text);
        if (dead) world.Get<Wounds>().Strike(enemy, Player, Player.Life);
        Command("/end citywar");
        Hands.Wait(4);
        Assert.False(battle.ControlShow.ActiveSelf);
        var report = Seen<BattleFieldReportView>();
        var left = report.timerNum_lbl.Text;
        Hands.Wait(2);
        Assert.NotEqual(left, report.timerNum_lbl.Text);
        Tap(report.tuiChuBtn_go);
        Hands.Wait(5);
        Assert.NotEqual("citywar", Global.GetMapID());
    }

    [Fact]
    public void TheWayOutLeadsOffTheField()
    {
        Command("/level 50");
        Command("/guild 213");
        Command("/start citywar");
        Hands.Wait(1);
        Sight.Is("""
            (word-city-war)
            LMP | (banner-2) | QRD | (banner-2)
            Lamplighters | Quiet Reeds
            Two guilds meet. Yours counts on you!
            (button-grey) | Later | To the battlefield
            """, Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!);
        Hands.Tap("Later");
        Hands.Wait(0.5f);
        Assert.False(Ui.Root.GetBelow<WarStartPanelView>(inactive: false));
        Hands.Tap("mGuildDomainWar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(12);
        var battle = FactionBattlePanelView.Instance!;
        Tap(battle.Likaibtn_go);
        Hands.Wait(1);
        Hands.Tap("OK");
        Assert.False(battle.ControlShow.ActiveSelf);
        Hands.Wait(5);
        Assert.NotEqual("citywar", Global.GetMapID());

        // Whoever comes late sees how much is left of it, and whoever comes back fights by himself again.
        Hands.Wait(20);
        Hands.Tap("mGuildDomainWar");
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!.fly_go);
        Hands.Wait(8);
        Assert.True(HookController.instance!.mIsHooking);
        Assert.InRange(battle.lefttime - World.Server.World.Get<TimedEvents>().SecondsLeft(CityWars.Event), -3, 3);
    }

    [Fact]
    public void WhatThePageOfACityPromisesIsPaidOnce()
    {
        Command("/level 50");
        Command("/guild 213");
        var world = World.Server.World;
        var guild = world.Get<Guilds>().Of(Player)!;
        UIManager.OpenPanel("territoryrewardpanel");
        Hands.Wait(1);
        Assert.Contains("Your guild holds no city.", Words);
        UIManager.GetInstance().Close("territoryrewardpanel");

        world.Get<Domains>().Take(Maps.RoyalCity, guild);
        UIManager.OpenPanel("territoryrewardpanel");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<TerritoryRewardPanelView>(inactive: false)!;
        Assert.Equal("Silver: 6000", panel.todayGet_lbl.Text);
        Sight.Is("""
            Territory Rewards
            For the guild
            (nation-flag-2) | Funds: 1500 | Claim
            Morning Gate
            For you
            Days | 1 | Title: Leader | Title bonus: 20%
            Raids yesterday | 0 | Silver: 6000
            Lowered by 0% | Claim
            Experience: 19800
            """, panel);

        var (silver, funds) = (Player.Count(Money.Silver), guild.Funds);
        foreach (var claim in (Node[])[panel.GetPersonAwardBtn_go, panel.GetGuildAwardBtn_go])
        {
            Tap(claim);
            Hands.Wait(0.5f);
            Assert.False(CanTap(claim));
        }
        Assert.Equal((silver + 6000, funds + 1500), (Player.Count(Money.Silver), guild.Funds));
        Sight.Is("""
            Territory Rewards
            For the guild
            (nation-flag-2) | Funds: 1500 | (stamp-claimed)
            Morning Gate
            For you
            Days | 1 | Title: Leader | Title bonus: 20%
            Raids yesterday | 0 | Silver: 6000
            Lowered by 0% | (stamp-claimed)
            Experience: 19800
            """, panel);
    }

    [Fact]
    public void ThoseWhoHoldTheTitleStandOnItsPage()
    {
        Command("/level 50");
        Command("/guild 201");
        SystemOpenUtil.OpenPanel(Functions.GuildWar);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<UnionWarPanelData>(inactive: false)!;
        Assert.All(page.ui3DModelMemList, member => Assert.True(member!.GetCacheUIModelData is { clothID: > 0 }));
        Sight.Is("""
            Guild War
            Holder of the title: Last Ferry
            Three flags on a red steppe, and every guild is sure that they are its own. Whoever has the most points at the end holds the title until the next war, and defends it.
            <61102 37003>
            Fought
            <61103 37004> | <61102 37004> | Every hour, :00 to :10
            Rules
            Rewards
            Ou Tianhe | Pei Wanqing | Ning Hanxue | To the War Gate
            """, page);
    }

    [Theory]
    [InlineData(true, "word_gongfangsheng")]
    [InlineData(false, "word_shoufangsheng")]
    public void TheEndOfAWarForFlagsSaysWhoHasWon(bool won, string title)
    {
        Tell(27, 6, new GuildWar.Msg_S2C_GuildWar_Send_Result { bSuccess = won, strWinGuildName = "Lamplighters" });
        Hands.Wait(1);
        Assert.Contains("Lamplighters", Words);
        Assert.Contains(Ui.Root.GetAllBelow<Sprite>(inactive: false), sprite => sprite.SpriteName == title);
    }

    [Fact]
    public void EachFlagThatChangesHandsIsReportedAfterTheOther()
    {
        const int own = 1, others = 2, third = 3;
        var reports = Show<GuildWarTopPanelData>("guildwartoppanel");
        reports.SetStatusData(Owners(0, own, others));
        reports.SetStatusData(Owners(own, others, third));
        string[] told =
        [
            "Your side | (word-taken) | (word-spirit-flag-own)", "Your side | (word-lost) | (word-azure-flag-own)",
            "(word-amber-flag) | (word-taken-by)", "",
        ];
        foreach (var report in told)
        {
            Hands.Wait(0.5f);
            Assert.Equal(report, Sight.Of(reports));
            Hands.Wait(5.8f);
        }

        static GuildWar.Msg_S2C_GuildWar_Update_War_Info Owners(params int[] camps) => new()
        {
            nSelfCamp = own,
            columnlist = [.. camps.Select((camp, i) => new GuildWar.sGuildWarColumnInfo { nID = i + 1, nOwnerCamp = camp })],
        };
    }

    [Fact]
    public void AFlagIsWaitedForAsLongAsTheServerSaysHoweverOftenItDoes()
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        var city = Ui.Root.GetAllBelow<cityItemView>(inactive: false).First();
        var news = city.GetNode()!;
        news.nRefreshFlagTm = 100;
        foreach (var _ in (int[])[1, 2]) city.SetInfo(news, city.GetDB()!);
        Hands.Wait(10);
        Assert.InRange(city.refreshTime, 89, 91);
    }

    [Fact]
    public void ABidIsTypedOrSteppedAndGoesOutOnlyIfItIsHighEnough()
    {
        Command("/level 50");
        Command("/guild 213");
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        Tap(Ui.Root.GetAllBelow<cityItemView>(inactive: false).First(city => city.war_go.ActiveSelf).war_go);
        Hands.Wait(0.5f);
        Hands.Tap("Declare");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<declareWarPanelView>(inactive: false)!;
        var told = panel.Info;
        Assert.Equal(("1000", "1000"), (panel.mInput.Value, panel.value_lbl.Text));
        Sight.Is("""
            Declare War
            Pinecrown
            (flag-green) | (flag-red)
            Nobody | Nobody
            Or type it
            Lowest bid: 1000 | (money-guild) | 1000 | 1000
            Bid
            """, panel);
        Assert.Contains("Only the leader of a guild may bid", ReadHelp());
        Tell(Cities, 3, new GuildDomainWar.S_C_DeclareWarPanel { nMinMoney = 5001, sMyGuildDomainId = Maps.RoyalCity });
        Assert.Contains("5001", panel.lowPrice_lbl.Text);
        Tap(panel.apply_go);
        Hands.Wait(0.5f);
        Assert.Contains("You hold Morning Gate. Give it up to attack Pinecrown?", Words);
        Confirm.Close();
        panel.Result_PriceInfo(told);

        foreach (var (typed, button, bid) in ((string, Node, int)[])[("12a3", panel.add_go, 2000), ("500", panel.add_go, 2000), ("1500", panel.minus_go, 500), ("900", panel.minus_go, 0), ("0", panel.add_go, 1000)])
        {
            panel.mInput.Value = typed;
            panel.InputChange();
            var kept = panel.mInput.Value;
            Assert.Equal(kept, panel.value_lbl.Text);
            Tap(button);
            Assert.Equal((bid, $"{bid}", kept), (panel.mPrice, panel.value_lbl.Text, panel.mInput.Value));
        }
        Tap(panel.minus_go);
        Tap(panel.apply_go);
        Assert.True(UIManager.GetInstance().IsPanelDisplay(declareWarPanelView.panelName));
        Tap(panel.add_go);
        Tap(panel.apply_go);
        Hands.Wait(1);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(declareWarPanelView.panelName));
        Assert.Equal(1000, World.Server.World.Get<Domains>().Book.Cities.Values.SelectMany(city => city.Bids.Values).Single());
        var shown = Sight.Of(Ui.Root.GetAllBelow<cityItemView>(inactive: false).First(city => city.war_go.ActiveSelf));
        Assert.All((string[])["Lamplighters", "Somebody has declared war."], line => Assert.Contains(line, shown));
        Assert.Contains("You attack Pinecrown", Sight.Of(Show<BangPaiActivityPanelView>("bangpaiactivitypanel")));
    }

    [Fact]
    public void ACityHasItsHolderItsYieldAndItsChronicle()
    {
        Join(50);
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        var cities = Ui.Root.GetAllBelow<cityItemView>(inactive: false).ToArray();
        var royal = cities.First(city => city.war_go.ActiveSelf);
        Sight.Is("""
            Pinecrown
            QRD
            (nation-2) | Quiet Reeds
            Not raided today
            Its flag stands.
            Details | Declare
            """, royal);
        Assert.EndsWith("(nation-3) | Iron Kettle\nNot raided today\nIts flag stands.\nDetails", Sight.Of(cities.First(city => city != royal)));
        foreach (var (daysAgo, day) in ((int, string)[])[(0, "today"), (1, "yesterday")])
        {
            royal.GetNode()!.nDailyCapture = 1;
            royal.GetNode()!.nDetermineTheListTm = World.Server.World.Seconds - daysAgo * 86400;
            royal.SetInfo(royal.GetNode()!, royal.GetDB()!);
            Assert.Contains($"Fought for {day}, two minutes after a bid", Sight.Of(royal));
            Assert.Contains("Raided today: 1", Sight.Of(royal));
        }
        var moment = (int)new DateTimeOffset(2026, 3, 4, 5, 6, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        var page = Show<CityInfoPanelView>("cityinfopanel", royal);
        var news = new GuildDomainWar.S_C_DomainInfo { sDomainId = royal.GetId(), sCaptureDomainGuildName = "Iron Kettle", nCaptureDays = 3 };
        news.capRcd.Add(new() { nTime = moment, nCountry = 2, sGuildName = "Iron Kettle" });
        news.capRcd.Add(new() { nTime = moment - 86400, nCountry = 1, sGuildName = "Last Ferry" });
        Tell(Cities, 2, news);
        Sight.Is("""
            City
            (tab-side-on) | City | Yield
            Held by | Iron Kettle
            Chronicle
            (nation-flag-2) | Days | 3
            Guild funds | 1500
            Silver | 5000
            Pinecrown | Experience | 16500
            The royal city of its nation | Each day, for the guild and for each member
            Declare
            """, page);
        var chosen = page.cityInfo_lbl.Colour;
        Tap(page.warInfo_go);
        Assert.Equal(chosen, page.warInfo_lbl.Colour);
        Sight.Is("""
            City
            City | (nation-2) | Iron Kettle took the city | 2026-03-04 05:06
            (tab-side-on) | Chronicle | (nation-1) | Last Ferry took the city | 2026-03-03 05:06
            Declare
            """, page);
    }

    [Fact]
    public void TheFlagOfAnotherNationsCityIsWalkedTo()
    {
        const string Kilnhaven = "zc2";
        Join(50);
        World.Server.World.Get<Travel>().Go(Player, Kilnhaven, 60, 50);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Kilnhaven, 20));
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        var city = Ui.Root.GetAllBelow<cityItemView>(inactive: false).First(one => one.GetId() == Kilnhaven);
        Show<CityInfoPanelView>("cityinfopanel", city);
        Sight.Is("""
            City
            (tab-side-on) | City | Yield
            Held by | Iron Kettle
            Chronicle
            (nation-flag-3) | Days | 1
            Guild funds | 1500
            Silver | 5000
            Kilnhaven | Experience | 16500
            The royal city of its nation | Each day, for the guild and for each member
            Go
            """, Seen<CityInfoPanelView>());
        Tap(Seen<CityInfoPanelView>().decareWar_go);
        Assert.True(Hands.WaitFor(() => Player.Distance(60, 78) < 3, 30));
        // Fallen, it says when the next one stands.
        World.Server.World.Get<Wounds>().Strike(Player, Player.Place!.Things.OfType<Ward>().Single(), int.MaxValue);
        Hands.Wait(5);
        Assert.Contains(Ui.Root.GetAllBelow<SceneHeadNameItemData>(inactive: false), plate => plate.timer_lbl.Text.Contains("04:5"));
    }

    [Fact]
    public void TheReportOfABattleAndItsRankingNameTheRightNumbers()
    {
        Join(50);
        var ranking = Show<FactionBattleRankingView>("factionbattleranking");
        var news = new GuildDomainWar.S_C_DomainWarPointRank();
        news.rankList.Add(new() { nRank = 1, sName = "Mei", nLeve = 48, sGuildName = "Iron Kettle", nGuildLevel = 3, nPoint = 90 });
        news.rankList.Add(new() { nRank = 2, sName = Player.Name, nLeve = 50, sGuildName = "Lamplighters", nGuildLevel = 2, nPoint = 70 });
        Tell(Cities, 7, news);
        Sight.Is("""
            Battle Ranking
            Place | Name | Level | Guild | Guild level | Points
            (medal-1) | Mei | 48 | Iron Kettle | 3 | 90
            (medal-2) | Lin Qingshan | 50 | Lamplighters | 2 | 70
            """, ranking);
        Tap(ranking.paixuType_go);
        Tap(ranking.paixuType_go);
        Sight.Is("""
            Battle Ranking
            Place | Name | Level | Guild | Guild level | Points
            (medal-2) | Lin Qingshan | 50 | Lamplighters | 2 | 70
            (medal-1) | Mei | 48 | Iron Kettle | 3 | 90
            """, ranking);
        UIManager.GetInstance().Close("factionbattleranking");

        Assert.Equal("""
            (word-victory)
            Morning Gate is yours! You have beaten Iron Kettle.
            Points | Place in the guild | Place of all
            (head_201_100) | 70 | 3 | 2
            50
            Rewards
            [Contribution 150] | [Guild funds 500] | [Fine Gear Chest] | [Guild Bell]
            """, Report(won: true));
        var lost = Report(won: false);
        Assert.Contains("(word-defeat)\nYou have lost the battle for Morning Gate to Iron Kettle.", lost);
        Assert.EndsWith("Rewards\n[Contribution 50]", lost);

        string Report(bool won)
        {
            Tell(Cities, 8, new GuildDomainWar.S_C_SettlementPanel
            {
                sDomainId = Maps.RoyalCity, sEnemyGuildName = "Iron Kettle", nSuccFlag = won ? 1 : 0, nPoint = 70, nMyGuildRank = 3, nRank = 2,
            });
            Hands.Wait(1);
            var seen = Sight.Of(Seen<BattleFieldReportView>());
            UIManager.GetInstance().Close("battlefieldreport");
            // Below the way out the seconds run.
            return seen.Split("\nLeave")[0];
        }
    }

    [Fact]
    public void TheFlagsSayWhoHoldsThemAndHowTheyStand()
    {
        Command("/level 50");
        Command("/guild 201");
        Command("/start guildwar");
        World.Server.World.Get<Travel>().Go(Player, "amberfields", 92, 34);
        Hands.Wait(6);
        Show<UnionWarPanelData>(Functions.GuildWar).GotoFightClick();
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "ghz", 30));
        Hands.Wait(8);
        Sight.Is("""
            How to Play
            Guild War
            Three flags stand on the field. …
            Each flag that you hold …
            Each enemy whom you fell …
            The guild that holds the title …
            After ten minutes …
            Rewards | [Contribution 150] | [Fine Gear Chest] | [Guild Bell] | (tick-off) | Do not show this again
            """, Seen<GWDespData>());
        UIManager.GetInstance().Close("guildwardesp");
        Hands.Wait(0.5f);

        Tell(27, 8, new GuildWar.Msg_S2C_GuildWar_Send_Ready_Info { nRemainTime = 90 });
        Assert.Matches("01:(30|29)", Words);
        // The war goes on meanwhile, so no time passes between the news and the look.
        var panel = Seen<GuildWarLeftPanelData>();
        var news = new GuildWar.Msg_S2C_GuildWar_Update_War_Info { nSelfCamp = Player.Side };
        news.columnlist.Add(new() { nID = 2, nMaxHp = 800, nCurHp = 200, strOwner = "Iron Kettle", nOwnerCamp = 3 - Player.Side });
        news.columnlist.Add(new() { nID = 1, nMaxHp = 600, nCurHp = 600 });
        news.columnlist.Add(new() { nID = 3, nMaxHp = 500, nCurHp = 250, strOwner = "Lamplighters", nOwnerCamp = Player.Side });
        panel.SetStatusData(news);
        Sight.Is("""
            Spirit | Nobody's | Go
            100% | 600/600
            Azure | Iron Kettle | Go
            25% | 200/800
            Amber | Lamplighters | Go
            50% | 250/500
            Points | Rewards
            """, panel);
        Tap(panel.rank_btn);
        Hands.Wait(0.5f);
        var scores = new GuildWar.Msg_S2C_GuildWar_Answer_Score();
        scores.scoreList.Add(new() { nRank = 1, strGuildName = "Iron Kettle", nScore = 40 });
        scores.scoreList.Add(new() { nRank = 2, strGuildName = Guild.FullName, nScore = 25 });
        scores.scoreList.Add(new() { nRank = 3, strGuildName = "Last Ferry" });
        panel.SetScoreData(scores);
        Sight.Is("""
            Points
            (medal-1) | Iron Kettle（40）!
            (medal-2) | Lamplighters（25）
            (medal-3) | No points yet
            """, panel.integralPanel_go);
        panel.CloseClick();
        var flag = panel.Msg_S2C_GuildWar_Send_Init!.posList.Find(place => place.nID == 3)!;
        Hands.Tap(Hands.Buttons().Where(button => button.Words == "Go").MaxBy(button => button.Place.Y)!.Place);
        Assert.True(Hands.WaitFor(() => MathF.Abs(Player.X - flag.nPosX) + MathF.Abs(Player.Y - flag.nPosY) < 12, 30));
    }

    [Fact]
    public void OnlyTheLeaderDeclaresWarAndWhoeverHoldsACityTravelsThere()
    {
        Join(50);
        ShowRoyalCity();
        Tap(Seen<CityInfoPanelView>().decareWar_go);
        Hands.Wait(0.5f);
        Assert.Contains("Your office does not allow that.", Words);
        var city = Seen<CityInfoPanelView>().selectItem!.GetId();
        UIManager.GetInstance().CloseAll();

        World.Server.World.Get<Domains>().Take(city, Guild);
        ShowRoyalCity();
        Assert.Contains("Held by | Lamplighters", Sight.Of(Seen<CityInfoPanelView>()));
        Tap(Seen<CityInfoPanelView>().decareWar_go);
        Hands.Wait(0.5f);
        Press("Go there");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == city));

        void ShowRoyalCity()
        {
            SystemOpenUtil.OpenPanel(131304);
            Hands.Wait(1);
            Press("Details");
        }
    }

    [Fact]
    public void TheWarForFlagsHasItsRulesAndItsPrizes()
    {
        Join(50);
        Show<UnionWarPanelData>(Functions.GuildWar);
        Press("Rules");
        Sight.Is("""
            Rules
            Three flags stand on the field. Strike one down and it rises again in the colours of your guild.
            Each flag that you hold brings your guild a point every second.
            Each enemy whom you fell brings ten points more. Whoever falls rises in his camp.
            The guild that holds the title defends it, and all others attack together.
            After ten minutes the guild with the most points wins, and its fighters are paid.
            """, Seen<WarRulesView>());
        UIManager.GetInstance().Close("unionwarcapablepanel");
        Hands.Wait(0.3f);
        Press("Rewards");
        Sight.Is("""
            Rewards
            [Contribution 150] | [Fine Gear Chest] | [Guild Bell]
            The guild that wins is given all of this, each of its fighters for himself. Those who lose go home with a third of the contribution.
            """, Seen<WarPrizesView>());
    }

    /// <summary>The door to the activities is marked as long as the war waits for him.</summary>
    [Theory]
    [InlineData(45, false)]
    [InlineData(46, true)]
    public void TheHallCallsThoseWhoMayFight(int level, bool called)
    {
        Join(level, Guilds.Leader);
        World.Server.World.Get<Domains>().Bid(Guild, Maps.RoyalCity, 1);
        Command("/start citywar");
        Hands.Wait(2);
        var hall = Show<UnionHallPanelData>(Functions.Guild);
        Assert.Equal(called, hall.activityRp_go.ActiveSelf);
        Command("/end citywar");
        Hands.Wait(2);
        Assert.False(hall.activityRp_go.ActiveSelf);
    }
}
