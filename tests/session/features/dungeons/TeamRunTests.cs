using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class TeamRunTests
{
    private const int BanditDen = 10040001, Refuses = 1, Agrees = 2;

    private readonly PracticeServer server = Practising.Server();

    [Fact]
    public void WhoLostHisLineIsTakenBackInAndWhoWentByHimselfIsNot()
    {
        var (leader, member) = Call();
        var (teams, runs) = (server.World.Get<Teams>(), server.World.Get<Instances>());
        member.Say("GroupCopy", 102, new GroupCopy.C2SMemberAnswer { nAnswer = Agrees });
        leader.Wait(1500);
        var run = runs.Of(leader.Player)!;
        Assert.Same(run, runs.Of(member.Player));
        Assert.False(IsRefused(member));
        Assert.False(teams.IsFollowing(member.Player));

        server.World.Get<Travel>().Leave(member.Player);
        var back = new Visitor(server).Enter("Mei");
        back.Say("copy", 105);
        back.Wait();
        Assert.Equal([leader.Player, back.Player], run.Players);
        Assert.Equal(1, Deeds.Today(back.Player, new Goal(Deed.Played, run.Function)));

        server.World.Get<Travel>().GoBack(back.Player);
        back.Ask(new C_S_Group_Leader_Follow());
        Assert.True(IsRefused(back));
        server.World.Get<Travel>().Leave(back.Player);
        var again = new Visitor(server).Enter("Mei");
        again.Say("copy", 105);
        again.Wait();
        Assert.Equal([leader.Player], run.Players);

        static bool IsRefused(Visitor follower) =>
            follower.Ask(new C_S_Group_FindRoadAndGoTo()).OfType<cNotifyAlert>().Any(alert => alert.msg == "You cannot follow Lin there.");
    }

    [Theory]
    [InlineData("away", 1)]
    [InlineData("back", 1)]
    [InlineData("inside again", 1)]
    [InlineData("in another run", 0)]
    [InlineData("gone by himself", 0)]
    public void WhoLostHisLineIsPaidOnceWhenTheOthersWin(string isNow, int prizes)
    {
        var (leader, member) = Call();
        member.Say("GroupCopy", 102, new GroupCopy.C2SMemberAnswer { nAnswer = Agrees });
        leader.Wait(1500);
        var (runs, id) = (server.World.Get<Instances>(), member.Player.Role.Id);
        var run = runs.Of(leader.Player)!;
        var prize = run.Rewards.First(pile => !Purse.IsMoney(pile.Item));
        var before = member.Player.Count(prize.Item);
        if (isNow == "gone by himself") server.World.Get<Travel>().GoBack(member.Player);
        member.HangUp();
        leader.Wait();
        if (isNow is not "away") member = new Visitor(server).Enter("Mei");
        if (isNow == "inside again")
        {
            member.Say("copy", 105);
            member.Wait();
        }
        if (isNow == "in another run") runs.Enter(member.Player, new Instance { Map = "mistfall", Type = 0 });
        Assert.Equal(isNow == "inside again", run.Players.Count == 2);
        run.Win();
        leader.Wait(3000);
        Assert.Equal(before + prizes * prize.Count, server.World.Reach(id)!.Count(prize.Item));
    }

    [Fact]
    public void WhoIsStillAskedReadsThatSomebodyHasLeftTheGame()
    {
        var (leader, member) = Call();
        server.World.Get<Travel>().Leave(member.Player);
        leader.Wait();
        Assert.Equal("Mei does not come along this time.", leader.Last<cNotifyAlert>().msg);
    }

    [Fact]
    public void NobodyIsAskedInTheMiddleOfAFight()
    {
        var (leader, member) = Call();
        member.Say("GroupCopy", 102, new GroupCopy.C2SMemberAnswer { nAnswer = Refuses });
        member.Wait();
        server.World.Get<Instances>().Enter(member.Player, new Instance { Map = "mistfall", Type = 0 });
        leader.Say("GroupCopy", 101, new GroupCopy.Msg_C2S_EnterCopy { copyId = BanditDen });
        leader.Wait(500);
        Assert.Equal("Mei cannot come just now.", leader.Last<cNotifyAlert>().msg);
    }

    [Fact]
    public void ALeaderOfTheCompanyWaitsForTheEndOfAFightButNotForever()
    {
        var member = Enter("Mei");
        var leader = server.World.Players.First(other => other.IsCompany && other.Role.Nation == member.Player.Role.Nation);
        server.World.Get<Teams>().Make(leader);
        server.World.Get<Teams>().Join(member.Player, leader);
        foreach (var calls in (int[])[0, 1])
        {
            for (var second = 0; second < 45; second++)
            {
                member.Player.StruckAt = server.World.Now;
                member.Wait(1000);
            }
            Assert.Equal(calls, member.Records<GroupCopy.S2CLeaderWantEnter>(1018, 200).Count);
        }
    }

    /// <summary>The leader asks a member who follows him into the den.</summary>
    private (Visitor Leader, Visitor Member) Call()
    {
        var (leader, member) = (Enter("Lin"), Enter("Mei"));
        server.World.Get<Teams>().Make(leader.Player);
        server.World.Get<Teams>().Join(member.Player, leader.Player);
        member.Ask(new C_S_Group_Leader_Follow());
        leader.Say("GroupCopy", 101, new GroupCopy.Msg_C2S_EnterCopy { copyId = BanditDen });
        leader.Wait(500);
        return (leader, member);
    }

    private Visitor Enter(string name)
    {
        var visitor = new Visitor(server).Enter(name);
        server.World.Get<Veterans>().Make(visitor.Player);
        return visitor;
    }
}
