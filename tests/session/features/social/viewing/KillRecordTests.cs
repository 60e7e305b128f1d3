using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class KillRecordTests : MainScreen
{
    [Fact]
    public void AFallLightsTheIconAndStandsInTheRecord()
    {
        var enemy = World.Server.World.Get<Company>().With("rival")[0];
        World.Server.World.Get<Company>().Call(enemy, Player.Place!, Player.X + 1, Player.Y);
        World.Server.World.Get<Wounds>().Strike(enemy, Player, 1_000_000);
        Hands.Wait(1);
        Hands.Tap("down_go");
        Hands.Wait(2);
        Hands.Tap("mKillRecord");
        Hands.Wait(1);
        Assert.Equal(enemy.Name, Ui.Root.GetAllBelow<KillRecordItemData>().Single(row => row.Info is not null).Info!.strName);
        Sight.Is("""
            Fight Records
            (tab-top-on) | Defeats | Victories
            Killed by | Level | Where | When
            Dai Luoying | 1★3 | Lanternford | 2026-09-25 19:00:…
            Close
            """, Seen<KillrecordPanelData>());
        Hands.Tap("Victories");
        Hands.Wait(1);
        Assert.Contains("Nothing has happened yet", Words);

        World.Server.World.Get<Wounds>().Strike(Player, enemy, 1_000_000);
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel("killrecordpanel");
        Hands.Wait(1);
        Hands.Tap("Victories");
        Hands.Wait(1);
        Hands.Tap("Defeats");
        Hands.Tap("Victories");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<KillrecordPanelData>()!;
        Assert.Equal(["1", "1"], new[] { panel.grid_grid, panel.grid2_grid }.Select(list => $"{list.Node.ChildCount}"));
        Assert.DoesNotContain("Nothing has happened yet", Words);
        Hands.Tap("Defeats");
        Hands.Wait(1);
        Assert.Contains("(tab-top-on) | Defeats | Victories\nKilled by", Sight.Of(panel));
    }
}
