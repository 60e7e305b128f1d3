using InterMsg;
using Lantern.Tests.Combat;

namespace Lantern.Tests;

public sealed class IdlingTests : Battle
{
    private static HookController Hook => HookController.instance!;

    [Fact]
    public void WhoeverStandsAboutGoesOnWithTheStoryWhileHeIsNew()
    {
        Enter();
        Command("/level 5");
        Stop();
        Hands.Wait(13);
        Assert.Equal(0, DisplayMap.mIsDoingTaskID);
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsDoingTaskID == InterTask.MainTask, 5));

        Stop();
        var menu = Global.uiMsgReceive!._PlayerAttributePanel!.Node;
        menu.SetActive(true);
        Hands.Wait(18);
        Assert.False(DisplayMap.mIsDoingTask);
        menu.SetActive(false);
        XmlDataParse.mInstance!.autoDoTaskLevel = 5;
        Hands.Wait(18);
        Assert.False(DisplayMap.mIsDoingTask);
    }

    [Fact]
    public void InTheQuietCavesWhoeverStandsAboutFightsOnByHimself()
    {
        Enter();
        // His story can go on, too.
        Command("/level 25");
        Command("/go idlecave1 60 16");
        Hook.Hook(false);
        Open(Functions.Bag);
        Hands.Wait(15);
        Assert.False(Hook.mIsHooking);
        QxWindowMgrView.Instance!.Close();
        Hands.Wait(7);
        Assert.False(Hook.mIsHooking);
        Assert.True(Hands.WaitFor(() => Hook.mIsHooking, 6));
    }

    /// <summary>Whatever he was doing, he has just begun to rest.</summary>
    private static void Stop()
    {
        Global.mGameMsgReceive!.StopMainPlayerAction();
        XmlDataParse.mInstance!.SetmSec(0);
    }
}
