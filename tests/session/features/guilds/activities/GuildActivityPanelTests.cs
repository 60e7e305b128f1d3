using FuBenDisplayInfo;
using GuildActivity;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What members see of what their guild does together.</summary>
public sealed class GuildActivityPanelTests : InAGuild
{
    [Fact]
    public void EachActivityHasACardThatSaysHowFarItIs()
    {
        Join(40, Guilds.Deputy);
        var list = Show<BangPaiActivityPanelView>("bangpaiactivitypanel");
        Sight.Is("""
            Guild Activities
            City War | Guild Quests | Guild Trial | Bandits
            Daily, two minutes after a bid | Daily, all day | Daily, ask the steward | Daily, all day
            From level 46 | From level 18 | From level 21 | From level 21
            Guilds bid for a city, and the best two fight for it. | Ten rounds a day that feed you, the guild and its pig. | A vault below the hall, and what has been asleep in it. Once a day, all together. | They come over the wall whenever the steward leaves the gate open. Ask him to.
            Opens at level 46
            •
            Take part | Go | Go
            """, list);
        ToServer.GuildActivity.OpenGuildSecretPlace();
        Hands.Wait(0.5f);
        Assert.Contains("\n• | •\nTake part | Go | Go", Sight.Of(list.Node));
        // The others stand further on; none of them waits for him.
        for (var page = 0; page < 10; page++) list.ClickRightBtn();
        Hands.Wait(0.5f);
        Assert.EndsWith("\nNot yet: ask the steward\nGo | Go | Go", Sight.Of(list.Node));
        Assert.True(Show<UnionHallPanelData>(Functions.Guild).activityRp_go.ActiveSelf);
    }

    [Fact]
    public void WhoeverGoesToAnActivityHasTheListOutOfHisWay()
    {
        Join(40, Guilds.Deputy);
        Take("Guild Quests");
        Assert.True(Seen<GuildTaskPanelView>());
        Take("Guild Trial");
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Maps.GuildLand));
        Take("Bandits");
        Assert.Contains("You are there already.", Words);

        void Take(string activity)
        {
            UIManager.GetInstance().CloseAll();
            Show<UnionHallPanelData>(Functions.Guild);
            Show<BangPaiActivityPanelView>("bangpaiactivitypanel");
            Tap(Ui.Root.GetAllBelow<BpActivetyItemView>(inactive: false).First(card => card.actName == activity).button_go);
            Hands.Wait(1);
            Assert.Equal(activity == "Bandits", (bool)Seen<BangPaiActivityPanelView>());
        }
    }

    /// <summary>Only whoever may begin it is led there.</summary>
    [Theory]
    [InlineData(Guilds.Leader, true)]
    [InlineData(Guilds.Deputy, true)]
    [InlineData(Guilds.Member, false)]
    public void TheCalendarLeadsWhoeverMayOpenTheTrialToItsSteward(int title, bool goes)
    {
        const int TimedEvents = 1095, Trial = 38, ByGuild = 5, Row = 14;
        JsonDB.bigdealDBDict[Row]._activityID = Trial;
        Join(50, title);
        SystemOpenUtil.OpenPanel(TimedEvents);
        Hands.Wait(1);
        Tell(5, 1, new Activitywindow.Display_panel { npageState = 1, listDisplayInfo = [new() { nFbId = Row, nDisState = ByGuild, strLeftText = "0/1" }] });
        Seen<DailyPanelDataView>().cacheDailyItems[Row].ClickGoIn();
        Hands.Wait(0.5f);
        Assert.Equal(!goes, Words.Contains(Global.GetTip("Union_Tips"), StringComparison.Ordinal));
        Assert.Equal(goes, Hands.WaitFor(() => Player.Place!.Id == Maps.GuildLand, 5));
    }

    [Fact]
    public void TheListOfTheDayLeadsToTheStewardWhoBeginsIt()
    {
        const int Trial = 161, Bandits = 162, Pig = 163;
        Join(40, Guilds.Deputy);
        Go(Bandits);
        Assert.True(Hands.WaitFor(() => Words.Contains("Leave the gate open tonight"), 60));

        Command("/go lanternford 60 54");
        Hands.Wait(4);
        Guild.Keep<GuildPigs.PigDay>().IsOver = true;
        Guild.Keep<GuildPigs.PigDay>().Day = World.Server.World.Get<Days>().Today;
        World.Server.World.Get<GuildActivities>().TellAll(Guild);
        Go(Pig);
        Assert.Contains("It is over for today.", Words);
        Command("/day");
        Hands.Wait(1);
        My.Character.mGuildTitle = Guilds.Member;
        Go(Pig);
        Assert.Contains("Your title does not allow you to open it.", Words);
        My.Character.mGuildTitle = Guilds.Deputy;
        Go(Pig);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Maps.GuildLand, 60));
        // Whoever comes after its beginning goes right in.
        ToServer.GuildActivity.OpenGuildSecretPlace();
        Hands.Wait(0.5f);
        Go(Trial);
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "guildtrial"));

        void Go(int activity)
        {
            UIManager.GetInstance().CloseAll();
            Show<DailyPanelDataView>(Functions.DailyPage).cacheDailyItems[activity].ClickGoIn();
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void TheEndOfTheWayToTheTrufflesLeadsNobodyOutOfHisGuildsLand()
    {
        Join(50);
        var travel = World.Server.World.Get<Travel>();
        travel.Go(Player, World.Server.World.Open("pigpen"), 60, 50);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "pigpen", 20));
        UIManager.OpenPanel(BangPaiMiJingOverPanelView.panelName, new RaisePigs.S_C_CopyDisplay());
        Hands.Wait(1);
        Assert.True(Seen<BangPaiMiJingOverPanelView>());
        travel.Go(Player, Maps.GuildLand, 60, 77);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Maps.GuildLand, 20));
        Hands.Wait(1);
        Assert.False(Seen<BangPaiMiJingOverPanelView>());
    }

    [Fact]
    public void TheTrialEndsWithWhoHurtItsWardenMostAndWhatThatBrings()
    {
        const int Activities = 1020;
        var own = new GuildSecretPlaceRankNode { nRank = 2, sName = Player.Name, nDmg = 4100 };
        var first = new GuildSecretPlaceRankNode { nRank = 1, sName = "Mei", nDmg = 9300 };
        Tell(Activities, 4, new S_C_GuildSecretEndDisplay { nWinFlag = 1, nPassTime = 3725 });
        var end = Seen<BangPaiMiJingOverPanelView>();
        Assert.Equal("Time 01:02:05", end.timeW_lbl.Text);
        Sight.Is("""

            """, end.getItemW_grid);
        Tell(Activities, 2, new S_C_GuildSecretPlaceKillBossDisplayer { myInfo = own, killerInfo = own, rankInfo = [own, first] });
        Sight.Is("""
            Trial Ranking
            Your share
            Your damage: 4100
            Place | Name | Damage | Your place: 2
            Last blow | Lin Qingshan | 4100 | For your place
            (medal-1) | Mei | 9300 | [Silver 2000]
            (medal-2) | Lin Qingshan | 4100 | For its fall
            [Marsh Truffle 2]
            OK
            """, Seen<MiJingBossPanelView>());
        // The last blow has a frame.
        var rows = Ui.Root.GetAllBelow<MJBossListItemView>(inactive: false);
        Assert.Equal([true, false, false], rows.Select(row => row.kuang_spr.Node.ActiveSelf));
        UIManager.GetInstance().Close("mijingbosspanel");
        Tell(Activities, 2, new S_C_GuildSecretPlaceKillBossDisplayer { killerInfo = first, rankInfo = [first] });
        Sight.Is("""
            Trial Ranking
            Your share
            Your damage: 0
            Place | Name | Damage | Your place: 0
            Last blow | Mei | 9300 | For your place
            (medal-1) | Mei | 9300 | None
            For its fall
            None
            OK
            """, Seen<MiJingBossPanelView>());
    }

    [Fact]
    public void TheRankingOfABanditRaidBeginsWithTheGuildsThanks()
    {
        var raid = new S_C_GuildRobbersDisplay { nKillNum = 20, nCostTime = 95 };
        raid.list.AddRange(
        [
            new() { sName = Player.Name, nKillNum = 7, nAddExp = 2400, nAddGuildDonate = 74 },
            new() { sName = "Mei", nKillNum = 8, nAddExp = 900, nAddGuildDonate = 98 },
            new() { sName = "Bo", nKillNum = 5, nAddExp = 3100, nAddGuildDonate = 18 },
        ]);
        Tell(36, 27, raid);
        var ranking = Seen<FactionBanditRankView>();
        Sight.Is("""
            Bandit Raid Ranking
            Fallen | 20 | Time | 00:01:35
            Name | Bandits | Experience | Contribution
            (medal-1) | Mei | 8 | 900 | 98
            (medal-2) | Lin Qingshan | 7 | 2400 | 74
            (medal-3) | Bo | 5 | 3100 | 18
            OK
            """, ranking);
        Tap(ranking.expSort_go);
        Assert.Contains("\n(medal-3) | Mei | 8 | 900 | 98\n(medal-2) | Lin Qingshan | 7 | 2400 | 74\n", Sight.Of(ranking));
        Tap(ranking.jiShaSort_go);
        Assert.Contains("\n(medal-3) | Bo | 5 | 3100 | 18\n(medal-2) | Lin Qingshan | 7 | 2400 | 74\n(medal-1) | Mei | 8 |", Sight.Of(ranking.Node));
    }
}
