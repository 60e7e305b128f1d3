using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class CompanyTests
{
    [Fact]
    public void TheyAreKeptOnceWithTheValuesOfTheirLevelAndBelongToNobody()
    {
        var characters = new Characters(null);
        Practising.Server(characters).Step(1);
        // As when they had followed somebody to another copy of a map.
        foreach (var role in characters.All()) role.Line = 2;
        var server = Practising.Server(characters);
        server.Step(1);
        var world = server.World;

        Assert.Equal(world.Starter.Company.Select(part => part.Name), characters.All().Select(role => role.Name));
        Assert.Empty(characters.Of(""));
        Assert.All(world.Players, member => Assert.Equal(1, member.Place!.Line));
        Assert.Equal(world.Players.Count, world.Players.DistinctBy(player => (player.Place, player.X, player.Y)).Count());
        Assert.All(world.Starter.Company.Where(part => part.IsGrown), part =>
        {
            var (member, usual) = (world.Reach(part.Id)!, world.Starter.ScaleAt(part.Level).Usual);
            Assert.Equal((part.Online, usual.Life), (member.Place is not null, member.Life));
            Assert.InRange(member.Role.Power, usual.Power * 0.8, usual.Power * 1.3);
        });
    }

    [Fact]
    public void WhoeverIsWhisperedToAgainSaysSomethingElse()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var member = visitor.Player.World.Players.First(player => player.IsCompany);
        for (var i = 0; i < 2; i++) visitor.Ask(new cReqPrivateChat { roleid = member.Role.Id, msg = "Hello!" }, 2000);
        var answers = visitor.Heard.OfType<cNotifyPrivateChat>().Select(line => line.msg).ToArray();
        Assert.Equal((2, 2), (answers.Length, answers.Distinct().Count()));
    }

    [Fact]
    public void NobodyLingersWhereATapIsMeantForOneOfTheTownsPeople()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var town = visitor.Player.Place!;
        var strollers = town.Players.Where(player => player.IsCompany).ToArray();
        var stops = new HashSet<(float X, float Y)>();
        for (var look = 0; look < 120; look++)
        {
            var before = strollers.Select(stroller => (stroller.X, stroller.Y)).ToArray();
            visitor.Wait(1500);
            stops.UnionWith(before.Where((point, i) => point == (strollers[i].X, strollers[i].Y)));
        }
        Assert.True(stops.Count > strollers.Length);
        Assert.All(stops, stop => Assert.Empty(town.Around<Person>(stop.X, stop.Y, 3.5f)));
    }

    [Fact]
    public void OneWhoIsAwayComesWhenCalledActsAndGoesAgain()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var (player, company) = (visitor.Player, visitor.Player.World.Get<Company>());
        var member = company.Call(company.With("seller").First(seller => seller.Place is null));
        var power = member.Power;

        company.Follow(member, player);
        company.Act(member, new cReqNormalChat { msg = "Here I am." });
        visitor.Wait();

        Assert.Contains(visitor.Heard.OfType<cNotifyNoramlChat>(), line => line.name == member.Name && line.msg == "Here I am.");
        Assert.Equal((player.World.Starter.Levels[1].Life, power), (member.MostLife, member.Power));
        player.World.Get<Travel>().Leave(player);
        Assert.DoesNotContain(member, player.World.Players);
    }

    [Fact]
    public void WhoIsAskedIntoATeamFollowsAndFightsAlongAlsoAfterABlowOfItsLeader()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var friend = player.World.Players.First(other => other.Client is null && other.Place == player.Place);

        visitor.Ask(new C_S_Invite_Group { rollid = friend.Role.Id }, 1500);
        var wolf = visitor.Meet("Grey Wolf");
        visitor.Wait(500);

        Assert.True(player.World.Get<Teams>().Together(player, friend));
        Assert.Equal("mistfall", friend.Place!.Id);
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.All });
        visitor.Use(1, friend);
        visitor.Wait(1000);
        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == friend.Id);
        visitor.Use(1, wolf);
        visitor.Wait(6000);
        Assert.True(wolf.Dead);
        Assert.Contains(visitor.Heard.OfType<cNotifyUseSkill>(), skill => skill.srcid == friend.Id);
    }

    [Theory]
    [InlineData("nationwar", "Ren Shuo")]
    [InlineData("wedding", "Cai Yinping")]
    public void WhoeverTravelsWithAPlayerStaysWithHimWhenOthersCelebrateOrGoToWar(string timed, string name)
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var (player, world) = (visitor.Player, visitor.Player.World);
        var (company, teams) = (world.Get<Company>(), world.Get<Teams>());
        visitor.Wait(1000);
        var friend = company.Call(world.Reach(world.Starter.Company.Find(part => part.Name == name)!.Id)!);
        teams.Make(player);
        Assert.True(teams.Join(friend, player));
        world.Get<TimedEvents>().Begin(timed);
        visitor.Wait(8000);
        Assert.Equal(player.Place, friend.Place);
    }

    [Fact]
    public void WhoeverFellRisesAlsoWhereNobodyLooks()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var hunter = visitor.Player.World.Players.First(other => other.Place!.Id == "mistfall");
        hunter.World.Get<Wounds>().Strike(hunter, hunter, hunter.Life);
        Assert.True(hunter.Dead);
        visitor.Wait(8000);
        Assert.False(hunter.Dead);
    }

    [Fact]
    public void AnAttackedPlayerStrikesBackAndIsOnTheListOfFeuds()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var hunter = player.World.Players.First(other => other.Place!.Id == "mistfall");
        player.World.Get<Travel>().Go(player, "mistfall", hunter.X + 1, hunter.Y);

        Assert.DoesNotContain(visitor.Use(1, hunter).OfType<cNotifyInjury>(), hit => hit.srcid == hunter.Id);
        Assert.False(MayBeHurt(visitor, hunter));
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.All });
        Assert.True(MayBeHurt(visitor, hunter));
        visitor.Wait(500);
        visitor.Use(1, hunter);
        visitor.Wait(3000);

        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == hunter.Id);
        Assert.Contains(visitor.Heard.OfType<cNotifyInjury>(), hit => hit.srcid == player.Id && hit.attacker == hunter.Id);
        Assert.Contains(visitor.Heard.OfType<cResCommonLuaMsg>(), message => message is { windowid: 1005, talkid: 2 });

        // In town there is peace.
        player.World.Get<Travel>().Go(player, "lanternford", 60, 54);
        visitor.Wait();
        Assert.Equal(AttackModes.Peace, visitor.Last<cResChangeAttackMode>().mAttackMode);
    }

    [Fact]
    public void AutomaticBattleLeavesTheTeamAloneUntilItPartsWays()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var player = visitor.Player;
        var teams = player.World.Get<Teams>();
        var friend = player.World.Players.First(other => other.Place!.Id == "mistfall" && !teams.Has(other));
        player.World.Get<Travel>().Go(player, "mistfall", friend.X + 1, friend.Y);
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.Guild });
        Assert.True(MayBeHurt(visitor, friend));
        teams.Make(player);
        Assert.True(teams.Join(friend, player));
        visitor.Wait();
        Assert.False(MayBeHurt(visitor, friend));
        (player.Side, friend.Side) = (1, 2);
        visitor.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.Camp });
        Assert.True(MayBeHurt(visitor, friend));
        (player.Side, friend.Side) = (0, 0);
        visitor.Ask(new C_S_Leave_Group());
        Assert.True(MayBeHurt(visitor, friend));
    }

    /// <summary>A client's automatic battle goes by what it was told of somebody.</summary>
    private static bool MayBeHurt(Visitor visitor, Player other) =>
        visitor.Records<BossMeet.S_C_CanbeDamage>(2013, 3).Last(told => told.id == other.Id).canBeDamaged != 0;
}
