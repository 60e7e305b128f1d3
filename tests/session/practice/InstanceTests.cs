using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public sealed class InstanceTests
{
    private const int Function = 990002, Prize = 1217, Gold = Money.Gold, OutOfMap = 10;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor lin;
    private readonly (string, float, float) home;
    private int wins;

    public InstanceTests()
    {
        lin = new Visitor(server).Enter("Lin");
        lin.Walk(Player.X + 2, Player.Y);
        home = Where;
    }

    private World World => server.World;

    private Player Player => lin.Player;

    private Instances Instances => World.Get<Instances>();

    private (string, float, float) Where => (Player.Place!.Id, Player.X, Player.Y);

    [Fact]
    public void WavesFollowTheCountdownAndTheLastOnePaysOnce()
    {
        Player.Life = 1;
        var run = Begin();
        Assert.Equal((2, Player.MostLife), (run.Foes.Count, Player.Life));
        Assert.Equal(60, lin.Last<cNotifyFBCountDown>().limittime);
        World.Get<Wounds>().Strike(Player, run.Foes[0], run.Foes[0].Life);
        lin.Wait(100);
        Assert.Contains("1 / 2", lin.Records<FuBenDisplayInfo.S_C_CopyLeftDisplayCommon>(36, 25).Last().infoList[0].sDesc);
        Slay(run);
        Assert.Equal((Phase.Fighting, 2), (run.Phase, run.WavesCome));
        Slay(run);
        var result = Assert.Single(Results());
        Assert.Equal((1, 357, 7), (result.mPass, result.nCopyTypeID, result.nCopyID));
        Assert.Equal([Prize, 3], result.mAwards);
        Assert.InRange(lin.Last<cNotifyFBCountDown>().limittime, 25, 30);
        lin.Wait(31_000);
        Assert.Equal((3, 1, home), (Player.Count(Prize), wins, Where));
        Assert.DoesNotContain(run.Place, World.Places);
        Assert.Equal(1, Deeds.Today(Player, new Goal(Deed.Won, Function)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DeathOrTimeLosesAndLeavesHimAlive(bool dies)
    {
        var run = Begin();
        if (dies) World.Get<Wounds>().Strike(run.Foes[0], Player, Player.Life);
        lin.Wait(dies ? 2000 : 63_000);
        var result = Assert.Single(Results());
        Assert.Equal((0, 0, 0, 0), (result.mPass, result.mAwards.Count, wins, Player.Count(Prize)));
        Assert.False(Player.Dead);
        Assert.Empty(run.Place.Things.OfType<Monster>());
        lin.Ask(new cReqFly { maptag = "any", type = OutOfMap });
        Assert.Equal(home, Where);
    }

    [Fact]
    public void ShoesCarryNobodyOutOfARunThatGoesOn()
    {
        const int Shoes = 1132, Charm = 1601;
        var run = Begin();
        Player.Reward(new Pile(Shoes, 1), new Pile(Charm, 1));
        var pairs = Player.Count(Shoes);
        Fly();
        // Nor does the charm that leads home, a flight home that was begun outside, or the buttons that lead to the guild's own land.
        var place = Player.Role.Items.Single(item => item.Value.Type == Charm).Key;
        lin.Ask(new cReqBagUseItem { position = place, type_id = Charm, use_count = 1 });
        lin.Ask(new cReqFly { maptag = "lanternford", type = 1 });
        World.Get<Growth>().Raise(Player, 50);
        World.Get<Guilds>().Found(Player, "Red Hats", "RED");
        lin.Ask(new cReqFly { maptag = Maps.GuildLand, newx = 60, newy = 60 });
        lin.Say("enterguildmap", 100);
        lin.Wait();
        Assert.Equal((run.Place, pairs), (Player.Place, Player.Count(Shoes)));
        // After the victory nothing holds him.
        run.Win();
        Fly();
        Assert.Equal(("lanternford", pairs - 1), (Player.Place!.Id, Player.Count(Shoes)));

        void Fly()
        {
            lin.Say("flying_shoes", 100, new FlyingShoes.C_S_UseFlyingShoes { sMapId = "lanternford", nX = 60, nY = 54 });
            lin.Wait();
        }
    }

    [Fact]
    public void ALostLineReturnsHimToWhereHeStoodAlsoFromTheSecondRun()
    {
        Begin().Win();
        var second = Begin();
        Player.Client!.Close();
        lin.Wait(100);
        var again = new Visitor(server).Enter("Lin").Player;
        Assert.Equal(home, (again.Place!.Id, again.X, again.Y));
        Assert.Equal(Phase.Lost, second.Phase);
        Assert.DoesNotContain(World.Places, place => place.IsPrivate);
    }

    [Fact]
    public void ARunWaitsForHimNoLongerThanItsTime()
    {
        var run = Begin();
        run.TakesBack = true;
        Player.Client!.Close();
        lin.Wait(55_000);
        Assert.Equal(Phase.Fighting, run.Phase);
        lin.Wait(10_000);
        Assert.DoesNotContain(World.Places, place => place.IsPrivate);
    }

    [Fact]
    public void ARefusalTakesNothing()
    {
        var gold = Player.Count(Gold);
        Assert.False(Instances.Enter(Player, Run(cost: gold + 1)));
        var run = Begin();
        Assert.False(Instances.Enter(Player, Run(cost: gold)));
        Assert.Equal((gold, run.Place), (Player.Count(Gold), Assert.Single(World.Places, place => place.IsPrivate)));
        run.Win();
        Assert.True(Instances.Enter(Player, Run(cost: 5)));
        Assert.Equal(gold - 5, Player.Count(Gold));
    }

    [Fact]
    public void FiftyRunsWithCompanyLeaveNothingBehind()
    {
        var friend = World.Players.First(player => player.IsCompany);
        var (places, his) = (World.Places.Count, friend.Place);
        for (var i = 0; i < 50; i++)
        {
            Assert.True(Instances.Enter(Player, Run(), friend));
            Assert.Same(Player.Place, friend.Place);
            lin.Ask(new cReqFly { maptag = "any", type = OutOfMap }, 100);
        }
        lin.Wait(15_000);
        Assert.Equal((places, home, his), (World.Places.Count, Where, friend.Place));
        Assert.Null(Instances.Of(friend));
        Assert.Empty(Results());
    }

    [Fact]
    public void ABattleGoesBySidesAndOutlastsWhoeverLeavesIt()
    {
        var battle = new Melee(Player) { Seconds = 60, Rewards = [new Pile(Prize, 3)] };
        var mode = Player.Role.AttackMode;
        Assert.True(Instances.Enter(Player, battle));
        battle.Call(World.Players.Where(player => player.IsCompany && player.Role.Nation == Player.Role.Nation).Take(2), 1);
        lin.Say("copy", 105);
        lin.Wait(6000);
        var enemy = battle.Players.First(player => player.IsCompany);
        Assert.True(World.Get<AttackModes>().Allows(Player, enemy));
        Assert.False(World.Get<AttackModes>().Allows(enemy, battle.Players.Last(player => player.IsCompany)));
        Assert.Contains(lin.Heard.OfType<cNotifyTeamInfo>(), told => told.id == (int)enemy.Id && told.mTeamID == 2);
        World.Get<Wounds>().Strike(enemy, Player, Player.Life);
        lin.Wait(5500);
        Assert.InRange(Player.Distance(30, 60), 0, 10);

        lin.Ask(new cReqFly { maptag = "any", type = OutOfMap }, 100);
        Assert.Equal((0, mode, Phase.Fighting), (Player.Side, Player.Role.AttackMode, battle.Phase));
        Assert.Equal(0, lin.Last<cNotifyFBCountDown>().limittime);
        lin.Wait(10_000);
        Assert.True(Instances.Join(Player, battle));
        lin.Wait(100);
        Assert.Equal(battle.Seconds - battle.Elapsed, lin.Last<cNotifyFBCountDown>().limittime);
        battle.End(1);
        Assert.Equal((3, 0), (Player.Count(Prize), enemy.Count(Prize)));
        lin.Wait(31_000);
        Assert.DoesNotContain(World.Places, place => place.IsPrivate);
    }

    [Fact]
    public void AfterACrashInABattleHeFightsAsHeChoseOutside()
    {
        World.Get<Travel>().Go(Player, "highpass", 58, 58);
        lin.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.Team });
        Assert.True(Instances.Enter(Player, new Melee(Player)));
        lin.Ask(new cReqChangeAttackMode { attack_mode = AttackModes.All });
        Player.Store();
        var restarted = Practising.Server(World.Characters);
        var back = new Visitor(restarted).Enter("Lin").Player;
        Assert.Equal(("highpass", AttackModes.Team), (back.Place!.Id, back.Role.AttackMode));
        // Where nobody may fight he is at peace, and stays so after the next battle.
        foreach (var map in (string[])["lanternford", "highpass"]) restarted.World.Get<Travel>().Go(back, map, 58, 58);
        Assert.True(restarted.World.Get<Instances>().Enter(back, new Melee(back)));
        restarted.World.Get<Travel>().GoBack(back);
        Assert.Equal(("highpass", AttackModes.Peace), (back.Place.Id, back.Role.AttackMode));
    }

    private Instance Run(int cost = 0)
    {
        var rows = new CsvFile("waves", "wave,kind,count,x,y,sight\n1,20001,2,60,60,0\n2,20003,1,60,60,0").Rows;
        return new Instance
        {
            Map = "mistfall", Type = 357, Id = 7, Function = Function, Seconds = 60, Waves = Wave.Read(rows, World.Starter.ScaleAt(10), 10),
            Cost = cost > 0 ? [new Pile(Gold, cost)] : [], Rewards = [new Pile(Prize, 3)], OnWin = _ => wins++,
        };
    }

    private Instance Begin()
    {
        var run = Run();
        Assert.True(Instances.Enter(Player, run));
        lin.Say("copy", 105);
        lin.Wait(3500);
        Assert.Empty(run.Place.Things.OfType<Monster>());
        lin.Wait(700);
        return run;
    }

    private void Slay(Instance run)
    {
        foreach (var foe in run.Foes.ToArray()) World.Get<Wounds>().Strike(Player, foe, foe.Life);
        lin.Wait(2000);
    }

    private List<FuBenDisplayInfo.DisPlay> Results() => lin.Records<FuBenDisplayInfo.DisPlay>(36, 1);

    [method: System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    private sealed class Melee(Player first) : Battle("mistfall", InstanceTests.Function, new Dictionary<int, (float, float)> { [1] = (30, 60), [2] = (90, 60) })
    {
        protected override int SideOf(Player player) => player == first ? 1 : 2;
    }
}
