using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class SittingTests : MainScreen
{
    [Fact]
    public void TheBoxFollowsTheServersWordAboutHimAloneAndGoesWhenHeWalks()
    {
        var box = SittingData.Instance!.sittingMsg_go;
        Hands.Tap("sitting_btn");
        Hands.Wait(0.5f);
        Sight.Is("""
            Meditating
            Walk to get up
            """, box);
        Assert.Equal([true, false, true], new[] { Status(Player.Id + 1, 0), Status(Player.Id, 0), Status(Player.Id, 1) });
        Hands.Press((Key)'w', 1);
        Assert.False(box.Active || DisplayMap.mIsSitting);

        // Getting up by the button is told to all.
        var told = new List<int>();
        Global.uiMsgReceive!.Listen<S_C_OnLineMeditationStatusChange>(
            InterProtocol.S_C_OnLineMeditationStatusChange, change => told.Add(change.nStatus));
        for (var press = 0; press < 2; press++)
        {
            Hands.Tap("sitting_btn");
            Hands.Wait(0.5f);
        }
        Assert.Equal([1, 0], told);

        // So is a blow that ends it.
        Hands.Tap("sitting_btn");
        Hands.Wait(0.5f);
        World.Server.World.Get<Wounds>().Strike(Player.Place!.Things.OfType<Fighter>().First(other => other != Player), Player, 1);
        Hands.Wait(0.5f);
        Assert.Equal([1, 0, 1, 0], told);
        Assert.False(box.Active);

        // Whoever comes by finds him sitting, and sees him go.
        Hands.Tap("sitting_btn");
        Hands.Wait(0.5f);
        var sitting = Player;
        var other = new Visitor(World.Server).Enter("Bai Mo");
        Assert.Equal(1, Seen());
        World.Server.World.Get<Travel>().Go(sitting, sitting.Place!.Id, sitting.X + 4, sitting.Y);
        other.Wait();
        Assert.Equal(0, Seen());

        // Not every place is quiet enough.
        JsonDB.plugin_posDBDict.Clear();
        Hands.Tap("sitting_btn");
        Hands.Wait(0.5f);
        Assert.Contains("You cannot sit here.", Words);
        Assert.False(DisplayMap.mIsSitting);

        int Seen() => other.Heard.OfType<S_C_OnLineMeditationStatusChange>().Last(change => change.nPlayerObjId == sitting.Id).nStatus;

        bool Status(uint who, int state)
        {
            Player.Tell(new S_C_OnLineMeditationStatusChange { nPlayerObjId = (int)who, nStatus = state });
            Hands.Wait(0.3f);
            return box.Active;
        }
    }
}
