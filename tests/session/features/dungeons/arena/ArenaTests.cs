using System.Numerics;
using Arena;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class ArenaTests : InADungeon
{
    [Fact]
    public void AWonDuelTakesTheRivalsRankAndLeadsBackToTheArena()
    {
        Command("/veteran");
        var ladder = Player.World.Get<ArenaLadder>();
        var (rank, honour) = (ladder.RankOf(Player.Role), Player.Count(Money.Honour));
        Player.Keep<HeadIcons.Portraits>().Worn = 2;
        Challenge("One");
        var rival = Run.Players.Single(member => member.IsCompany);
        var better = ladder.RankOf(rival.Role);
        Assert.True(better < rank);
        // As strong as his card says, and he waits where he came in.
        Assert.Equal(Player.World.Starter.ScaleAt(rival.Level).Usual.Life, rival.MostLife);
        Assert.InRange(rival.Distance(68, 60), 0, 3);
        Sight.Is($"""
            (nation-2) | {Player.Name} | 50 | … | 50 | {rival.Name} | (nation-{rival.Role.Nation})
            (portrait-hunter) | 100% | 100% | (head_{rival.Role.Gender}_{rival.Role.Job})
            Swordsman | Power | {Player.Power} | (button-grey) | Give up | Power | {rival.Power} | {Global.GetJobString(rival.Role.Job)}
            """, Seen<ArenaFightData>());
        Player.World.Get<Wounds>().Strike(Player, rival, rival.Life);
        Assert.True(Hands.WaitFor(() => Words.Contains("You have beaten"), 5));
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<DuelResultView>(inactive: false)!.Node.GetBelow<PubItemView>(inactive: false), 2));
        Assert.Equal((better, rank), (ladder.RankOf(Player.Role), ladder.RankOf(rival.Role)));
        Hands.Wait(1);
        Sight.Is($"""
            (word-victory)
            You have beaten
            (nation-{rival.Role.Nation}) | {rival.Name}
            Rewards
            [Honour 30]
            Leave (…)
            """, Seen<DuelResultView>());
        Hands.Tap("leaveButton_go");
        Assert.True(Hands.WaitFor(() => Words.Contains("New Best Place"), 20));
        Sight.Is($"""
            New Best Place
            Before | Now
            {rank} | (Up | {rank - better}) | {better}
            Rewards
            [Honour {10 * (rank - better)}] | [Bound jade {rank - better}]
            Tap to go on
            """, Seen<ArenaHistoryHighestRankPanelView>());
        Assert.Equal(honour + 30 + 10 * (rank - better), Player.Count(Money.Honour));
        Hands.Wait(2);
        Hands.Tap("arenahistoryhighestrankpanel/node");
        Hands.Wait(0.5f);
        Assert.Contains("Challenges 9/10", Words);
        // The same place is no news again.
        ToServer.arena.RewardForBestRankSoFar();
        Hands.Wait(0.5f);
        Assert.DoesNotContain("New Best Place", Words);
        rival.Role.Level = 47;
        Hands.Tap("Reports");
        Hands.Wait(0.5f);
        var reports = Ui.Root.GetAllBelow<ReportNewItemView>(inactive: false);
        Assert.Equal((rival.Name, "Lv 47"), (reports[0].playerName_lbl.Text, reports[0].level_lbl.Text));
        Assert.DoesNotContain(Player.Name, reports.Select(report => report.playerName_lbl.Text));

        // Whoever wants his place is news until he has read of it.
        var page = Ui.Root.GetBelow<ArenaPanelData>(inactive: false)!;
        Command("/rival");
        Assert.True(page.warReportRedPoint_spr.Node.ActiveSelf);
        ToServer.arena.BattleReports();
        ToServer.arena.RankRewards();
        Hands.Wait(0.5f);
        Assert.False(page.warReportRedPoint_spr.Node.ActiveSelf);
        // What his own rank brings stands apart.
        Assert.Single(page.ArenaRewardPanelFun.MyRewardTf.Children);
        Sight.Is("""
            Rewards
            (medal-1) | [Honour 400] | [Bound jade 60]
            (medal-2) | [Honour 340] | [Bound jade 50]
            (medal-3) | [Honour 300] | [Bound jade 45]
            Place 4-6 | [Honour 250] | [Bound jade 35]
            Now: Place 11-20
            [Honour 150] | [Bound jade 20] | Claim
            Your place
            """, page.ArenaRewardPanelFun);
        Tap(page.ArenaRewardPanelFun.claim_go);
        Hands.Wait(0.5f);
        page.GetLogic<ArenaPanelLogic>()!.ClosePanel();
        ToServer.arena.RankRewards();
        Hands.Wait(0.5f);
        Assert.Contains("[Honour 150] | [Bound jade 20] | (grey) | Claimed", Sight.Of(page.ArenaRewardPanelFun));
    }

    [Fact]
    public void AllChallengesAreOneDuelAndTheNextOneMustBeBought()
    {
        Command("/veteran");
        var ladder = Player.World.Get<ArenaLadder>();
        var (rank, honour) = (ladder.RankOf(Player.Role), Player.Count(Money.Honour));
        Challenge("All");
        Hands.Wait(1.5f);
        Assert.Matches("00:01:5[0-9]", Words);
        GiveUp();
        Assert.Equal((rank, honour), (ladder.RankOf(Player.Role), Player.Count(Money.Honour)));
        // Nor is that a best place to be shown.
        Assert.Equal(0, Player.Keep<ArenaRecord>().ShownBest);
        var money = new[] { Money.Jade, Money.BoundJade }.Select(kind => new Pile(kind, Player.Count(kind))).ToArray();
        Assert.True(Player.Pay(money));
        Buy();
        Assert.Null(Player.World.Get<Instances>().Of(Player));
        Player.Reward(new Pile(Money.BoundJade, 50));
        // Beside the tip that says where to get jade.
        Hands.Tap(new Vector2(20, 400));
        Hands.Wait(0.5f);
        // A tick without a yes buys nothing the next time.
        for (var i = 0; i < 2; i++)
        {
            Hands.Tap("2/node/ChallengeButton");
            Hands.Wait(0.5f);
            Hands.Tap("Not again today");
            Hands.Tap("Cancel");
            Hands.Wait(0.5f);
        }
        // One that is bought beside the count is kept for later.
        Buy("refreshChallengeTimes_go", notAgain: true);
        Assert.Contains("Challenges 1/10", Words);
        Assert.Equal((30, null), (Player.Count(Money.BoundJade), Player.World.Get<Instances>().Of(Player)));
        // With a single one there is nothing to ask.
        Hands.Tap("2/node/ChallengeButton");
        AwaitFight();
        Hands.Wait(1.5f);
        GiveUp();
        // He wanted to be asked no more.
        Hands.Tap("2/node/ChallengeButton");
        AwaitFight();
        Assert.Equal(10, Player.Count(Money.BoundJade));

        void GiveUp()
        {
            Press("Give up", "OK");
            AwaitMap("lanternford");
            Assert.Contains("Challenges 0/10", Words);
        }

        void Buy(string button = "2/node/ChallengeButton", bool notAgain = false)
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
            if (notAgain) Hands.Tap("Not again today");
            Hands.Tap("OK");
            Hands.Wait(1);
        }
    }

    [Fact]
    public void RivalsStandInTheOrderOfTheirRanksHoweverOftenTheyChange()
    {
        Command("/veteran");
        Hands.Tap("Arena");
        Hands.Wait(1);
        foreach (var ranks in (int[][])[[3, 1, 2], [5, 4], [30, 10, 20]])
        {
            var rivals = ranks.Select(rank => new sArenaPlayerInfo { nRank = rank, strName = "Rival", nJob = 100, nGender = 200 });
            Tell(39, 2, new Msg_S_C_Arena_Answer_Change_Target { playerList = [.. rivals] });
            var cards = Ui.Root.GetAllBelow<ArenaChallengeItemData>(inactive: false).OrderBy(card => card.Node.LocalPosition.X);
            Assert.Equal(ranks.Order().Select(rank => $"{rank}"), cards.Select(card => card.Rank.Text));
            Assert.All(cards, card => Assert.Equal(200, card.ModelParentTf.Get<UI3DModel>()!.GetCacheUIModelData!.gender));
        }
    }

    [Fact]
    public void ThePageShowsWhoIsStrongerAndAReportWhoWon()
    {
        Command("/veteran");
        Hands.Tap("Arena");
        Hands.Wait(1);
        My.Character.mAllce = 5000;
        Tell(39, 1, new Msg_S_C_Arena_Answer_Main
        {
            nCurRank = 14, nCurCount = 3, nMaxCount = 10,
            playerList = [Rival("Mei", rank: 12, power: 5001), Rival("Tao", rank: 15, power: 4999)],
        });
        Sight.Is("""
            Top
            <61101 51001> | <61101 51001>
            Reports
            •
            Place | Place
            12 | 15 | Rewards
            (nation-2) | Mei | (nation-2) | Tao | (money-honour)
            Power | 5001 | Power | 4999 | Honour
            • | •
            Challenge | Challenge
            (head_201_100) | Place | 14 | Power | 5000 | Challenges 7/10 | Other rivals
            """, Seen<ArenaPanelData>());
        var own = Sight.Of(Seen<ArenaPanelData>());
        Hands.Tap("Top");
        Hands.Wait(1);
        // Nothing there is for him.
        Assert.All(["Mei", "Reports", "Rewards", "Other rivals"], word => Assert.DoesNotContain(word, Sight.Of(Seen<ArenaPanelData>())));
        Tap(Seen<ArenaPanelData>().backMain_spr.Node);
        Assert.Equal(own, Sight.Of(Seen<ArenaPanelData>()));
        Assert.Contains("[FF8A70]5001\n", Words);
        Assert.Contains("[8FDC9A]4999\n", Words);
        Tell(39, 1, new Msg_S_C_Arena_Answer_Main
        {
            nCurRank = 12, nCurCount = 10, nMaxCount = 10, playerList = [Rival("Mei", rank: 14, power: 5001)],
        });
        Sight.Is("""
            Top
            <61101 51001>
            Reports
            •
            Place
            14 | Rewards
            (nation-2) | Mei | (money-honour)
            Power | 5001 | Honour
            Challenge
            (head_201_100) | Place | 12 | Power | 5000 | Challenges 0/10 | Other rivals
            """, Seen<ArenaPanelData>());
        Tell(39, 4, new Msg_S_C_Arena_Answer_History
        {
            hisList =
            [
                Report(Player.Name, "Mei", by: Player.Name, rise: 4, ago: 600),
                Report("Mei", Player.Name, by: Player.Name, rise: 0, ago: 7200),
                Report("Mei", Player.Name, by: "Mei", rise: 2, ago: 200_000),
            ],
        });
        Sight.Is("""
            Reports
            (tag-attack) | (head_201_101) | (nation-2) | Mei | by 4 | (stamp-won)
            Lv 34 | 10 min ago
            (tag-attack) | (head_201_101) | (nation-2) | Mei | (stamp-lost)
            Lv 30 | 2 h ago
            (tag-defend) | (head_201_101) | (nation-2) | Mei | by 2 | (stamp-lost)
            Lv 32 | 2 d ago
            """, Seen<ArenaWarReport>());

        static sArenaPlayerInfo Rival(string name, int rank, int power) => new()
        {
            strName = name, nRank = rank, nFightPower = power, nJob = 100, nGender = 200, nCloth = 61101, nWeapon = 51001, nCountry = 2,
        };

        static sArenaHisInfo Report(string winner, string loser, string by, int rise, int ago) => new()
        {
            strWinerName = winner, strLoserName = loser, strAttackName = by, nWinerRank = 9, nLoserRank = 9 + rise,
            nIsExchangeRank = rise > 0 ? 1 : 0, nBattleTime = ago, nOpponentLevel = 30 + rise, nOpponentCountry = 2,
            nOpponentJob = 101, nOpponentGender = 201,
        };
    }

    [Fact]
    public void OtherRivalsAreAskedForOnceInSixSeconds()
    {
        Command("/veteran");
        Hands.Tap("Arena");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<ArenaPanelData>(inactive: false)!.GetLogic<ArenaPanelLogic>()!;
        Hands.Tap("Other rivals");
        Hands.Wait(3);
        var rivals = page.Arena_Answer_Change_Target;
        Assert.NotNull(rivals);
        Hands.Tap("changeOne_spr");
        Hands.Wait(3.5f);
        Assert.Same(rivals, page.Arena_Answer_Change_Target);
        Hands.Tap("Other rivals");
        Hands.Wait(1);
        Assert.NotSame(rivals, page.Arena_Answer_Change_Target);
    }

    [Fact]
    public void AGeneralComesAlongAndFellsForHisMaster()
    {
        Command("/veteran");
        ToServer.slave.SendGeneralToBattle(new() { nSlaveID = 1 });
        Challenge("One");
        var general = Player.World.Get<Followers>().Of(Player)!;
        Assert.Equal(Run.Place, general.Place);
        var rival = Run.Players.Single(member => member.IsCompany);
        Player.World.Get<Wounds>().Strike(general, rival, rival.Life);
        Assert.True(Run.IsOver && Run.HasWon(Player));
        Assert.Equal(1, ((Battle)Run).Kills[Player.Role]);
        Hands.Wait(2);
        Hands.Tap("leaveButton_go");
        AwaitMap("lanternford");
        Assert.Equal(Player.Place, general.Place);
    }

    private void Challenge(string times)
    {
        Hands.Tap("Arena");
        Hands.Wait(1);
        Hands.Tap("1/node/ChallengeButton");
        Hands.Wait(0.5f);
        Hands.Tap(times);
        AwaitFight();
    }
}
