using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class CompanyTests
{
    [Fact]
    public void WhoIsAskedIntoATeamFollowsAndFightsAlong()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var friend = player.World.Players.First(other => other.Client is null && other.Place == player.Place);

        visitor.Ask(new C_S_Invite_Group { rollid = friend.Role.Id }, 1500);
        var wolf = visitor.Meet("Grey Wolf");
        visitor.Wait(500);

        Assert.True(player.World.Get<Teams>().Together(player, friend));
        Assert.Equal("mistfall", friend.Place!.Id);
        visitor.Use(1, wolf);
        visitor.Wait(6000);
        Assert.True(wolf.Dead);
        Assert.Contains(visitor.Heard.OfType<cNotifyUseSkill>(), skill => skill.srcid == friend.Id);
    }

    [Fact]
    public void AnAttackedPlayerStrikesBackAndIsOnTheListOfFeuds()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var hunter = player.World.Players.First(other => other.Place!.Id == "mistfall");
        player.World.Get<Travel>().Go(player, "mistfall", hunter.X + 1, hunter.Y);

        Assert.DoesNotContain(visitor.Use(1, hunter).OfType<cNotifyInjury>(), hit => hit.srcid == hunter.Id);
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.All });
        visitor.Wait(500);
        visitor.Use(1, hunter);
        visitor.Wait(3000);

        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == hunter.Id);
        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == player.Id && hit.attacker == hunter.Id);
        Assert.Contains(visitor.Heard.OfType<cResCommonLuaMsg>(), message => message is { windowid: 1005, talkid: 2 });
    }
}
