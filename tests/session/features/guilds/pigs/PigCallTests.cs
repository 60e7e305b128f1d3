using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class PigCallTests : MainScreen
{
    /// <summary>Pigs are called on the fields and the marches of one's own nation.</summary>
    [Fact]
    public void WhoBlowsItElsewhereIsAskedWhereTo()
    {
        World.Server.World.Get<Growth>().Raise(Player, 26);
        Player.Role.Nation = My.Character.mNation = 1;
        var travel = World.Server.World.Get<Travel>();
        foreach (var (map, asks) in new[] { ("jydy", false), ("mojie", false), ("jydy1", true) })
        {
            travel.Go(Player, map, 60, 60);
            Assert.True(Hands.WaitFor(() => Global.GetMapID() == map), map);
            Tell(1022, 11, new RaisePigs.S_C_UseCallPigItemResult());
            Assert.Equal((map, asks), (map, Panel));
        }
        Hands.Wait(3);
        Tap(Ui.Root.GetBelow<GrazingPigTipPanelView>(inactive: false)!.moJie_go);
        Assert.False(Panel);
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "mojie", 60));
    }

    private static bool Panel => Ui.Root.GetBelow<GrazingPigTipPanelView>(inactive: false);
}
