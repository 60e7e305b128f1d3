using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class SittingTests : MainScreen
{
    [Fact]
    public void TheBoxFollowsTheServersWordAboutHimAloneAndGoesWhenHeWalks()
    {
        var box = SittingData.Instance!.sittingMsg_go;
        Hands.Tap("sitting_btn");
        Hands.Wait(0.5f);
        Assert.Equal([true, false, true], new[] { Status(Player.Id + 1, 0), Status(Player.Id, 0), Status(Player.Id, 1) });
        Hands.Press((Key)'w', 1);
        Assert.False(box.Active || DisplayMap.mIsSitting);

        bool Status(uint who, int state)
        {
            Player.Tell(new S_C_OnLineMeditationStatusChange { nPlayerObjId = (int)who, nStatus = state });
            Hands.Wait(0.3f);
            return box.Active;
        }
    }
}
