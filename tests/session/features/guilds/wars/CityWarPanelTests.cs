using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>The panels of a war for a city, at a player's hands.</summary>
public sealed class CityWarPanelTests : MainScreen
{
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
        Tap(Ui.Root.GetBelow<BattleFieldReportView>(inactive: false)!.tuiChuBtn_go);
        Hands.Wait(5);
        Assert.NotEqual("citywar", Global.GetMapID());
    }
}
