using Arena;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class ArenaLadderTests : TestsWithFolder
{
    [Fact]
    public void WhatIsRefusedTakesNothing()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Growth>().Raise(player, 25);
        var ladder = player.World.Get<ArenaLadder>();
        var rival = player.World.Get<Company>().With("seller")[0].Role;
        var rank = ladder.RankOf(rival);
        foreach (var (id, at, times) in new[]
        {
            ($"{player.Role.Id}", ladder.RankOf(player.Role), 1), ("77", 1, 1), ("", 1, 1),
            ($"{rival.Id}", rank + 1, 1), ($"{rival.Id}", rank, 11), ($"{rival.Id}", rank, 0), ($"{rival.Id}", rank, int.MinValue),
        })
        {
            lin.Say("arena", 102, new Msg_C_S_Arena_Notify_Fight { strTargetRoleID = id, nTargetRank = at, nFightTimes = times });
            lin.Wait();
            Assert.Null(player.World.Get<Instances>().Of(player));
        }
        lin.Say("arena", 105, new Msg_C_S_Arena_Answer_Enter_Count { nFlag = 1 });
        lin.Say("arena", 100);
        lin.Wait();
        Assert.Equal(0, lin.Records<Msg_S_C_Arena_Answer_Main>(39, 1)[^1].nCurCount);
    }

    [Fact]
    public void TenMoreChallengesAreSoldInADay()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Growth>().Raise(player, 25);
        player.Role.Money.Clear();
        player.Reward(new Pile(Money.Jade, 1000));
        for (var i = 0; i < 12; i++)
        {
            player.Today<ArenaDay>()[ArenaDay.Fought] = 10;
            lin.Say("arena", 105, new Msg_C_S_Arena_Answer_Enter_Count { nFlag = 1 });
            lin.Wait();
        }
        Assert.Equal(1000 - 10 * 20, player.Count(Money.Jade));
        // A page that is open when the day turns shows the new ones.
        player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait();
        Assert.True(lin.Records<Msg_S_C_Arena_Answer_Main>(39, 1)[^1] is { nCurCount: 0, nRemainBuyCount: 10 });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsGoneIsMissedByNobody(bool isDeleted)
    {
        var server = Practising.Server();
        var (lin, mei) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
        foreach (var one in (Player[])[lin.Player, mei.Player]) server.World.Get<Growth>().Raise(one, 25);
        mei.Player.Client!.Close();
        mei.Wait();
        if (isDeleted) new Visitor(server).Delete("Mei");
        else
        {
            // Somebody took her out of the file while the server was off.
            server.World.Characters.Remove(server.World.Characters.Find("Mei")!);
            lin = new Visitor(Practising.Server(server.World.Characters)).Enter("Lin");
        }
        foreach (var request in (int[])[100, 101, 103]) lin.Say("arena", request);
        lin.Wait();
        Assert.Single(lin.Records<Msg_S_C_Arena_Answer_Main>(39, 1));
        Assert.Single(lin.Records<Msg_S_C_Arena_Answer_Change_Target>(39, 2));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(14)]
    [InlineData(31)]
    public void WhereverHeStandsThereAreThreeRivalsAndOneToPass(int rank)
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Growth>().Raise(player, 25);
        var order = player.World.Keep<ArenaStandings>().Order;
        order.Remove(player.Role.Id);
        order.Insert(rank - 1, player.Role.Id);
        lin.Say("arena", 101);
        lin.Wait();
        var ranks = lin.Records<Msg_S_C_Arena_Answer_Change_Target>(39, 2)[^1].playerList.ConvertAll(rival => rival.nRank);
        Assert.Equal(3, ranks.Distinct().Count());
        Assert.DoesNotContain(rank, ranks);
        Assert.Equal(rank > 1, ranks.Exists(other => other < rank));
    }

    [Fact]
    public void WhoeverHasTimeIsOfferedFirst()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var world = lin.Player.World;
        world.Get<Growth>().Raise(lin.Player, 25);
        var order = world.Keep<ArenaStandings>().Order;
        order.Remove(lin.Player.Role.Id);
        order.Insert(13, lin.Player.Role.Id);
        int[] free = [9, 13, 15];
        foreach (var rank in Enumerable.Range(6, 12).Except([14, .. free]))
        {
            world.Get<Company>().Call(world.Reach(order[rank - 1])!, world.Open("cellar"), 60, 60);
        }
        lin.Say("arena", 101);
        lin.Wait();
        Assert.Equal(free, lin.Records<Msg_S_C_Arena_Answer_Change_Target>(39, 2)[^1].playerList.Select(rival => rival.nRank));
    }

    [Fact]
    public void ATeamMateStaysOutOfADuel()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Growth>().Raise(player, 25);
        var friend = player.World.Players.First(other =>
            other.IsCompany && other.Place == player.Place && other.Role.Nation == player.Role.Nation);
        lin.Ask(new C_S_Invite_Group { rollid = friend.Role.Id }, 1500);
        var rival = player.World.Get<Company>().With("seller")[0].Role;
        lin.Say("arena", 102, new Msg_C_S_Arena_Notify_Fight
        {
            strTargetRoleID = $"{rival.Id}", nTargetRank = player.World.Get<ArenaLadder>().RankOf(rival), nFightTimes = 1,
        });
        lin.Wait(1000);
        Assert.True(player.World.Get<Teams>().Together(player, friend));
        Assert.Equal([player.Role, rival], player.Place!.Players.Select(one => one.Role));
    }

    [Fact]
    public void WhoIsBeatenByARivalChangesPlacesWithHim()
    {
        var lin = new Visitor(Practising.Server()).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Veterans>().Make(player);
        lin.Wait();
        var (ladder, reports) = (player.World.Get<ArenaLadder>(), player.Keep<ArenaRecord>().Reports);
        var outcomes = new HashSet<bool>();
        for (var i = 0; i < 40; i++)
        {
            var rank = ladder.RankOf(player.Role);
            player.World.Get<Lantern.Practice.Commands>().Obey(player, "/rival");
            var report = reports[^1];
            outcomes.Add(report.Won);
            Assert.Equal(report.Won ? rank : Math.Max(rank, report.RivalRank), ladder.RankOf(player.Role));
        }
        Assert.Equal(2, outcomes.Count);
    }

    [Fact]
    public void TheRankRewardIsClaimedOnceADayAndAllLastsOverARestart()
    {
        var file = Path.Combine(Folder, "characters.json");
        var lin = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Veterans>().Make(player);
        var honour = player.Count(Money.Honour);
        for (var i = 0; i < 2; i++)
        {
            lin.Say("arena", 107);
            lin.Wait();
        }
        Assert.Equal(honour + 150, player.Count(Money.Honour));
        var rank = player.World.Get<ArenaLadder>().RankOf(player.Role);

        player.World.Characters.Save();
        var again = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        foreach (var id in new[] { 100, 104, 106 }) again.Say("arena", id);
        again.Wait();
        Assert.Equal(rank, again.Records<Msg_S_C_Arena_Answer_Main>(39, 1)[^1].nCurRank);
        Assert.Equal(4, again.Records<Msg_S_C_Arena_Answer_History>(39, 4)[^1].hisList.Count);
        Assert.Equal(2, again.Records<Msg_S_C_Arena_Update_Award_Info>(39, 6)[^1].nAwardState);

        again.Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        again.Wait(2000);
        again.Say("arena", 107);
        again.Wait();
        Assert.Equal(honour + 300, again.Player.Count(Money.Honour));
    }
}
