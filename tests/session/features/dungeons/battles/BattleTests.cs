using FuBenDisplayInfo;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class BattleTests : MainScreen
{
    private const int FlagWar = 107223, Carrying = 100015;

    [Fact]
    public void ThePeakFightIsWonByVictoriesPaysOnceAndFillsTheChestOfTheDay()
    {
        Command("/veteran");
        Player.Today<PeakDay>().Clear();
        var (home, prestige) = (Player.Place, Player.Count(Money.Prestige));
        Open(Functions.PeakFight);
        // What the first victory brings can be seen before it.
        Tap(Seen<DianFengPanelData>().redPoint_spr.Node.Parent!);
        Hands.Wait(0.5f);
        Assert.Contains("[Prestige 50] | [Gem Pouch] | [Treasure Shard 5]", Sight.Of(Seen<AwardObjView>()));
        Tap(Seen<AwardObjView>().bg_btn);
        foreach (var answer in (string[])["Your call has gone out to everybody.", "You have just called."])
        {
            Hands.Tap("Call others");
            Hands.Wait(0.5f);
            Assert.Contains(answer, Words);
        }
        AssertSearchEnds(home);

        Hands.Tap("Find a match");
        Hands.Wait(2);
        Assert.Contains("Searching… 29 s", Words);
        Hands.Tap("Stop");
        Hands.Wait(3);
        Assert.Contains("The teams are drawn", Words);
        // The search that he wants to go on with is over.
        Hands.Tap("Cancel");
        Hands.Wait(0.3f);
        Assert.DoesNotContain("Searching", Words);
        Hands.Wait(12);
        Assert.Equal("dfdj", Player.Place!.Id);
        for (var i = 0; i < 10; i++) Beat();
        Hands.Wait(3);
        Assert.Contains("Red: 10 victories", Words);
        Assert.Equal(prestige + 140, Player.Count(Money.Prestige));
        Hands.Tap("Leave");
        Hands.Wait(3);
        Assert.Equal((home, prestige + 140), (Player.Place, Player.Count(Money.Prestige)));

        Open(Functions.PeakFight);
        var page = Ui.Root.GetBelow<DianFengPanelData>(inactive: false)!;
        Sight.Is(Shown("•\nFirst victory of the day"), page);
        for (var i = 0; i < 2; i++)
        {
            ToServer.peakedness_fight.ClaimFirstWinReward();
            Hands.Wait(0.5f);
        }
        Assert.Equal(prestige + 190, Player.Count(Money.Prestige));
        Sight.Is(Shown("First victory of the day | (stamp-claimed)"), page);

        static string Shown(string prize) => $"""
            Peak Fight
            Three against three on the ring above the clouds. You sign up alone, and the teams are drawn.
            All day
            <37001>
            Victories | 8
            Prestige today | 140/500
            {prize}
            Rewards | Shop | Call others | Find a match
            """;
    }

    [Fact]
    public void TheFlagCountsWhereItsBearerIsAtHomeAndFallsWithHim()
    {
        Command("/veteran");
        var (home, honour) = (Player.Place, Player.Count(Money.Honour));
        Open(FlagWar);
        Sight.Is("""
            Flag War
            Three teams, three isles and one flag between them. Bring it home, and do not fall on the way.
            Open: All day
            <40107>
            To be won
            [Honour 160] | [Prestige 80] | [Gem Pouch]
            Rewards | Find a match
            """, Ui.Root.GetBelow<ZhanJiangDuoQiPanelView>(inactive: false)!);
        AssertSearchEnds(home);
        Hands.Tap("Find a match");
        Hands.Wait(5);
        Assert.Equal(9, Ui.Root.GetAllBelow<ZhanJiangMatchItemView>(inactive: false).Count);
        Hands.Wait(7);
        Assert.Equal("dqz", Player.Place!.Id);
        for (var i = 0; i < 20 && !Player.Place.Things.OfType<Plant>().Any(); i++) Hands.Wait(0.5f);
        Hands.Tap("Hand in");
        Hands.Wait(0.5f);
        Assert.Contains("You do not carry the flag.", Words);

        var war = World.Server.World.Get<Instances>().Of(Player)!;
        Gather();
        Hands.Wait(0.5f);
        Assert.True(My.Character.mStatus[Carrying].dura > 0);
        Fell(Player, war.Players.First(other => other.Side != Player.Side));
        Assert.NotEmpty(Player.Place.Things.OfType<Plant>());
        // He stands behind those who have felled him: the next place brings more, and the last one less.
        Hands.Wait(1);
        Ui.Root.GetBelow<ThreeBoundaryDuelLeftPanelData>(inactive: false)!.AwardPreviewClick();
        Hands.Wait(1);
        var honours = Ui.Root.GetAllBelow<MatchPreviewAwardItemData>(inactive: false)
            .Select(place => place.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mZipNum).ToArray();
        Assert.True(honours is [var now, var next, var last] && next > now && now >= last);
        Sight.Is("""
            Rewards
            Now: place 9 | Next: place 8
            [Honour 60] | [Prestige 30] | [Honour 70] | [Prestige 35]
            The last place is paid:
            [Honour 60] | [Prestige 30]
            """, Ui.Root.GetBelow<MatchPreviewAwardPanelData>(inactive: false)!);
        // A tap beside it is enough.
        Press("maskClose_go");
        Assert.False(Seen<MatchPreviewAwardPanelData>());
        Hands.Wait(5);
        Assert.Equal(0, My.Character.mStatus[Carrying].dura);

        // Nobody runs away with it.
        var runaway = war.Players.First(other => other is { IsCompany: true, Dead: false });
        Gather(runaway);
        World.Server.World.Get<Travel>().GoBack(runaway);
        Gather();
        var (x, y) = ((Battle)war).Camps[Player.Side];
        World.Server.World.Get<Walking>().Put(Player, x, y - 12);
        Hands.Wait(0.5f);
        // The flag on his back says so, and there are no figures here.
        My.Character.ThreeBoundaryFlag = 1;
        Hands.Tap("Hand in");
        Hands.Wait(3);
        Sight.Is("""
            (flag-red) | 20% | 50/250
            (flag-green) | 0% | 0/250
            (flag-blue) | 4% | 10/250
            Your points: 50, place 1
            Nobody is before you.
            Rewards | Hand in
            """, Ui.Root.GetBelow<ThreeBoundaryDuelLeftPanelData>(inactive: false)!);
        Assert.Equal(0, My.Character.mStatus[Carrying].dura);

        while (!war.IsOver) Beat();
        Hands.Wait(3);
        Assert.Contains("[Honour 160] | [Prestige 80]", Sight.Of(Seen<ZhanJiangOverPanelView>()));
        Press("Leave");
        Hands.Wait(3);
        Assert.Equal((home, honour + 160), (Player.Place, Player.Count(Money.Honour)));
    }

    [Fact]
    public void TheChestStaysClaimedOverARestart()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var file = Path.Combine(folder, "characters.json");
        var lin = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        lin.Player.World.Get<Veterans>().Make(lin.Player);
        lin.Say("peakedness_fight", 108);
        lin.Wait();
        lin.Player.World.Characters.Save();

        var again = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        var prestige = again.Player.Count(Money.Prestige);
        foreach (var id in new[] { 107, 108 }) again.Say("peakedness_fight", id);
        again.Wait();
        Assert.Equal(2, again.Records<PeakednessFight.Msg_S2C_PanelInfo>(44, 9)[^1].nFirstWinState);
        Assert.Equal(prestige, again.Player.Count(Money.Prestige));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ASecondVictoryFillsNoSecondChestAndPaysNoMorePrestigeThanTheDayHas()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Veterans>().Make(player);
        lin.Say("peakedness_fight", 108);
        lin.Wait();
        player.Today<PeakDay>()[PeakDay.Prestige] = JsonDB.Get_peakedness_fight_configDB(1)!._get_prestige_limit - 20;
        var prestige = player.Count(Money.Prestige);
        FightOut(lin, wins: true);
        lin.Say("peakedness_fight", 108);
        lin.Wait();
        Assert.Equal(2, lin.Records<PeakednessFight.Msg_S2C_GetFirstWinAwardResult>(44, 10)[^1].nFirstWinState);
        var promised = lin.Records<RankInfos>(36, 12)[0].mRewardInfo[0].itemList.Find(prize => prize.nItemID == Money.Prestige)!;
        Assert.Equal((20, prestige + 20), (promised.nItemMinNum, player.Count(Money.Prestige)));
    }

    [Fact]
    public void ALostFightIsNoVictoryAndFillsNoChest()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        lin.Player.World.Get<Veterans>().Make(lin.Player);
        lin.Player.Today<PeakDay>().Clear();
        var wins = lin.Player.Keep<PeakRecord>().Wins;
        FightOut(lin, wins: false);
        lin.Say("peakedness_fight", 107);
        lin.Wait();
        var state = lin.Records<PeakednessFight.Msg_S2C_PanelInfo>(44, 9)[^1];
        Assert.Equal((wins, 0), (state.nWinTimes, state.nFirstWinState));
    }

    [Fact]
    public void AFlagWarBeginsAlsoForWhoeverHasClosedTheDrawOfTheTeams()
    {
        Command("/veteran");
        Open(FlagWar);
        Hands.Tap("Find a match");
        Hands.Wait(5);
        Assert.True(Seen<ZhanJiangMatchSuccessPanelView>());
        // As the key of any window does.
        UIManager.GetInstance().CloseAll();
        Hands.Wait(6);
        Assert.Equal("dqz", Player.Place!.Id);
    }

    [Fact]
    public void WhoDeletesHisCharacterAfterTheDrawHoldsUpNobody()
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        foreach (var one in (Visitor[])[lin, mei])
        {
            server.World.Get<Veterans>().Make(one.Player);
            one.Say("peakedness_fight", 101);
        }
        lin.Wait(4500);
        mei.Wait();
        Assert.Single(mei.Records<PeakednessFight.Msg_S2C_GetSignUpPlayerInfo>(44, 0));
        mei.Player.Client!.Close();
        mei.Wait();
        new Visitor(server).Delete("Mei");
        lin.Wait(8000);
        // Nobody takes his place.
        Assert.Equal(5, server.World.Get<Instances>().Of(lin.Player)!.Players.Count());
    }

    [Fact]
    public void WhoCannotEnterHisMatchMaySearchAgain()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Veterans>().Make(player);
        lin.Say("peakedness_fight", 101);
        lin.Wait(4100);
        Assert.Single(lin.Records<PeakednessFight.Msg_S2C_GetSignUpPlayerInfo>(44, 0));
        player.World.Get<Wounds>().Strike(player.World.Players.First(other => other.IsCompany), player, int.MaxValue);
        lin.Wait(10_000);
        player.World.Get<Revivals>().Rise(player, Revivals.Here);
        lin.Say("peakedness_fight", 101);
        lin.Wait();
        Assert.Equal([1, -1, 1], lin.Records<PeakednessFight.Msg_S2C_SignUpStatus>(44, 1).Select(told => told.nStatus));
    }

    [Fact]
    public void WhoeverIsInATeamLeavesItFirst()
    {
        Command("/veteran");
        My.Session.CreateGroup(0);
        Hands.Wait(1);
        foreach (var page in new[] { Functions.PeakFight, FlagWar })
        {
            Open(page);
            Hands.Tap("Find a match");
            Hands.Wait(1);
            Assert.Contains("Everybody signs up alone. Leave your team?", Words);
            Hands.Tap("Cancel");
            Hands.Wait(7);
            Assert.False(Player.Place!.IsPrivate);
        }

        // Also out of a team that somebody else leads, and which goes on without him.
        var teams = World.Server.World.Get<Teams>();
        var leader = World.Server.World.Players.First(player =>
            player.IsCompany && player.Role.Nation == Player.Role.Nation && !teams.Has(player));
        My.Session.LeaveGroup();
        Hands.Wait(1);
        teams.Make(leader);
        Assert.True(teams.Join(Player, leader));
        Hands.Wait(1);
        Press("Find a match", "OK");
        Assert.Equal((false, true), (teams.Has(Player), teams.Has(leader)));
    }

    [Fact]
    public void StrangeRecordsBreakNoPanel()
    {
        Tell(44, 1, new PeakednessFight.Msg_S2C_SignUpStatus { nStatus = 7 });
        Tell(44, 3, new PeakednessFight.Msg_S2C_FieldInfo { nRedCredit = 5 });
        Hands.Wait(1);
        Assert.Contains("5/0", Words);
        // The own side comes first.
        Tell(44, 3, new PeakednessFight.Msg_S2C_FieldInfo { nMyTeamId = 2, nCreditMax = 100, nRedCredit = 5, nBlueCredit = 7 });
        Sight.Is("""
            (flag-blue) | 7% | 7/100
            (flag-red) | 5% | 5/100
            Rewards
            """, Ui.Root.GetBelow<FairyMagicHegemonyLeftPanelData>(inactive: false)!);
        Tell(36, 12, new RankInfos { iIndex = 5, mRankInfo = new() { stringDesp = "one\ntwo" } });
        Tell(43, 6, new GrabFlagWar.Msg_S2C_EndInfo { nLeftTime = 30 });
        Hands.Wait(1);
        Assert.Contains("No prizes this time", Words);
        Tell(44, 6, new PeakednessFight.Msg_S2C_EndInfo { nLeftTime = 30 });
        Hands.Wait(1);
        Assert.Contains("Red: 0 victories", Words);
    }

    [Fact]
    public void AMatchShowsTheTeamsAndItsPageThePrizes()
    {
        Command("/veteran");
        Open(Functions.PeakFight);
        Hands.Tap("Rewards");
        Hands.Wait(1);
        Sight.Is("""
            Rewards by Place
            (medal-1) | [Prestige 140] | [Treasure Shard 5]
            (medal-2) | [Prestige 120] | [Treasure Shard 4]
            (medal-3) | [Prestige 110] | [Treasure Shard 3]
            …
            """, Ui.Root.GetBelow<RankAwardPanelData>(inactive: false)!);
        UIManager.GetInstance().CloseAll();
        var match = new GrabFlagWar.Msg_S2C_GetSignUpPlayerInfo
        {
            lstSignUpPlayerInfo =
            [
                .. new[] { "Mei", "Tao", Player.Name, "Lin", "Su" }.Select((name, i) =>
                    new GrabFlagWar.sSignUpPlayerInfo { strName = name, nJob = 100 + i % 4, gender = 200, nCountry = 1 + i % 3 }),
            ],
        };
        Tell(43, 0, match);
        Hands.Wait(1);
        Sight.Is("""
            The teams are drawn
            (flag-blue) | (nation-2) | (flag-blue) | (nation-2)
            (head_200_101) | (head_200_100)
            Tao | Su
            (flag-red) | (nation-1) | (flag-red) | (nation-1) | (flag-green) | (nation-3)
            (head_200_100) | (head_200_103) | (flag-gold) | (head_200_102)
            Mei | Lin | Lin Qingshan
            The fight begins in … s
            """, Ui.Root.GetBelow<ZhanJiangMatchSuccessPanelView>(inactive: false)!);
        UIManager.GetInstance().CloseAll();
        // Among the battlefields each page makes way for the next.
        Open(1019);
        Assert.True(Seen<ArenaPanelData>());
        Hands.Tap("Flag War");
        Hands.Wait(1);
        Assert.True(Seen<DuoQiPanelData>() && !Seen<ArenaPanelData>());
        var page = Seen<DuoQiPanelData>();
        page.UpdateSignUpPlayerInfo(match);
        Hands.Wait(0.5f);
        Sight.Is("""
            The teams are drawn
            (flag-red) | (flag-blue) | (flag-green)
            (flag-green) | You
            (head_200_100) | Mei | (head_200_101) | Tao | (head_200_102) | Lin Qingshan
            Swordsman | Twin Blades | Spirit Staff
            (head_200_103) | Lin | (head_200_100) | Su
            Great Blade | Swordsman
            The fight begins in … s
            """, page.mEnterPanel);
        Assert.Equal(["strip-red", "strip-blue", "strip-jade"], new[] { page.left_tf, page.mid_tf, page.right_tf }
            .Select(team => team.Node.GetBelow<MatchPlayerItemData>()!.ItemBg_spr.SpriteName));
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.3f);
        Open(Functions.PeakFight);
        Tell(44, 0, new PeakednessFight.Msg_S2C_GetSignUpPlayerInfo
        {
            lstSignUpPlayerInfo =
            [
                .. new[] { "Mei", "Tao", "Hua", Player.Name }.Select((name, i) =>
                    new PeakednessFight.sSignUpPlayerInfo { strName = name, nJob = 100 + i, gender = 200 }),
            ],
        });
        Sight.Is("""
            The teams are drawn
            Mei | (head_200_100) | (head_200_101) | Tao
            Swordsman | Twin Blades
            (flag-blue) | You
            Hua | (head_200_102) | (flag-red) | (flag-blue) | (head_200_103) | Lin Qingshan
            Spirit Staff | Great Blade
            The fight begins in … s
            """, Ui.Root.GetBelow<DianFengPanelData>(inactive: false)!.piPaiPanel);
    }

    [Fact]
    public void TheEndOfABattleShowsWhoDidWhat()
    {
        List<CommonSpace.ItemNode> prizes = [new() { nItemID = Money.Honour, nCount = 140 }];
        foreach (var won in (bool[])[false, true])
        {
            UIManager.GetInstance().CloseAll();
            Tell(44, 6, new PeakednessFight.Msg_S2C_EndInfo
            {
                bWin = won, nLeftTime = 200, itemList = prizes,
                rankList = [Fighter(Player.Name, 4, 1), Fighter("Mei", 3, 1), Fighter("Tao", 2, 2)],
            });
            Hands.Wait(1);
            var end = Seen<GuanDuSettlementPanelView>();
            Assert.Equal(won ? end.VictoryTex : end.FailTex, end.endTexType_tex.Node.Get<CommonTexture>()!.name);
        }
        Sight.Is("""
            Red: 7 victories | Blue: 2 victories
            1 | Lin Qingshan | 4 | 1 | Tao | 2
            2 | Mei | 3
            Rewards
            [Honour 140]
            Goes on in 19… s
            (button-grey) | Leave
            """, Ui.Root.GetBelow<GuanDuSettlementPanelView>(inactive: false)!);
        UIManager.GetInstance().CloseAll();
        Tell(43, 6, new GrabFlagWar.Msg_S2C_EndInfo
        {
            nLeftTime = 200, itemList = prizes,
            rankList =
            [
                new() { playerName = "Mei", nCredit = 120, nKillPlayerCount = 5, nBeKilledPlayerCount = 1 },
                new() { playerName = Player.Name, nCredit = 90, nKillPlayerCount = 3, nBeKilledPlayerCount = 2 },
            ],
        });
        Hands.Wait(1);
        Sight.Is("""
            (word-event-over)
            Place | Name | Victories | Falls | Points
            (medal-1) | Mei | 5 | 1 | 120 | Rewards
            (medal-2) | Lin Qingshan | 3 | 2 | 90
            [Honour 140]
            (button-grey) | Leave (19…)
            (medal-2) | Lin Qingshan | 3 | 2 | 90
            """, Ui.Root.GetBelow<ZhanJiangOverPanelView>(inactive: false)!);

        static PeakednessFight.RankRoleInfo Fighter(string name, int kills, int team) =>
            new() { playerName = name, nKillPlayerCount = kills, nTeamId = team };
    }

    private void Open(int page)
    {
        SystemOpenUtil.OpenPanel(page);
        Hands.Wait(1.5f);
    }

    /// <summary>Whoever stops searching is not fetched later.</summary>
    private void AssertSearchEnds(Place? home)
    {
        Hands.Tap("Find a match");
        Hands.Wait(2);
        Hands.Tap("Stop");
        Hands.Wait(1);
        Hands.Tap("OK");
        Hands.Wait(8);
        Assert.Equal(home, Player.Place);
    }

    /// <summary>One side fells the other and leads when the time is up.</summary>
    private static void FightOut(Visitor lin, bool wins)
    {
        lin.Say("peakedness_fight", 101);
        lin.Wait(20_000);
        var fight = lin.Player.World.Get<Instances>().Of(lin.Player)!;
        var sides = fight.Players.ToLookup(player => player.Side == lin.Player.Side == wins);
        foreach (var loser in sides[false]) lin.Player.World.Get<Wounds>().Strike(sides[true].First(), loser, loser.Life);
        fight.TimeIsUp();
        Assert.Equal(wins, fight.HasWon(lin.Player));
    }

    /// <summary>As he would after three seconds beside it.</summary>
    private void Gather(Player? by = null)
    {
        var flag = Player.Place!.Things.OfType<Plant>().Single();
        Player.Place.Remove(flag);
        World.Server.World.Each(service => service.Gathered(by ?? Player, flag));
    }

    private void Beat()
    {
        Fell(Player.Place!.Players.First(player => !player.Dead && player.Side != Player.Side), Player);
        Hands.Wait(2.5f);
    }

    private void Fell(Player who, Player by)
    {
        who.Life = 0;
        World.Server.World.Get<Deaths>().Die(who, by);
        World.Server.World.Each(service => service.Wounded(who, by));
    }
}
