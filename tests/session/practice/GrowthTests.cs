using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class GrowthTests
{
    private readonly Visitor lin = new Visitor(Practising.Server()).Enter("Lin");

    private Player Player => lin.Player;

    private World World => Player.World;

    [Fact]
    public void EachLevelThatIsPassedPaysItsOwnAndHealsHim()
    {
        var levels = World.Starter.Levels;
        var before = Player.Count(Money.Potential);
        Player.Life = 1;
        World.Get<Growth>().Learn(Player, levels[1].Experience + levels[2].Experience + 7);
        Assert.Equal((3, 7, Player.MostLife), (Player.Level, Player.Role.Experience, Player.Life));
        Assert.Equal(before + levels[2].Potential + levels[3].Potential, Player.Count(Money.Potential));
    }

    [Theory]
    [InlineData(599, 0)]
    [InlineData(600, 600)]
    [InlineData(90_000, 28_800)]
    public void OnlyALongAbsenceIsTrainingAndNoneLastsForEver(int seconds, int counted)
    {
        Player.Keep<Absence.Away>().Since = World.Seconds - seconds;
        for (var asked = 0; asked < 2; asked++) lin.Say("plugin", 101);
        lin.Wait();
        Assert.Equal(counted > 0 ? [counted] : [], lin.Records<Plugin.Msg_S2C_Hook_Answer_Result>(57, 1).Select(result => result.nCostTime));
        Assert.Equal((long)(World.Starter.Levels[1].Experience * 0.08 * counted / 3600), Player.Role.Experience);
    }

    [Fact]
    public void WhatWasNotClaimedWaitsOnAfterTheNextAbsence()
    {
        var away = Player.Keep<Absence.Away>();
        foreach (var (seconds, waiting) in ((int, int)[])[(7200, 7200), (600, 7800), (28_800, 28_800)])
        {
            away.Since = World.Seconds - seconds;
            lin.Say("plugin", 101);
            lin.Wait();
            Assert.Equal(waiting, away.Seconds);
        }
    }
}
