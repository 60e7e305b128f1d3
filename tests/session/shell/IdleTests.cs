using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>What happens by itself while a character stands about.</summary>
public sealed class IdleTests : InTheWorld
{
    private const int SecondsToSit = 6, SecondsToHint = 4;

    private int hints;

    public IdleTests() : base(bodies: true)
    {
        Command("/level 60");
        Hands.Wait(5);
        UIManager.GetInstance().CloseAll();
        World.Server.Heard += request => hints += request is cReqCommonLuaMsg { sysname: "autopushfunction" } ? 1 : 0;
        var shell = UIMsgReceive.instance!;
        (shell.mAutoSittingTime, shell.friendlyTipPnaelWaittingTime) = (SecondsToSit, SecondsToHint);
        (shell.mCountAutoSittingTime, shell.mCountStandTime) = (0, 0);
    }

    [Fact]
    public void HeSitsDownUnlessHeHasWalkedOrHasATeam()
    {
        Hands.Wait(SecondsToSit - 1);
        Hands.Press((Key)'w', 0.5f);
        Hands.Wait(SecondsToSit - 1);
        Assert.False(DisplayMap.mIsSitting);
        Hands.Wait(2);
        Assert.True(DisplayMap.mIsSitting);

        Hands.Press((Key)'w', 0.5f);
        Me.mGroupID = 7;
        Hands.Wait(SecondsToSit + 2);
        Assert.False(DisplayMap.mIsSitting);
    }

    [Fact]
    public void HeIsGivenIdeasUnlessHeReadsSomething()
    {
        UIMsgReceive.instance!.mAutoSittingTime = UIMsgReceive.Never;
        Hands.Wait(SecondsToHint + 0.5f);
        Assert.Equal(1, hints);
        UIManager.OpenPanel("unioneditnotice");
        Hands.Wait(SecondsToHint + 1);
        Assert.Equal(1, hints);
    }
}
