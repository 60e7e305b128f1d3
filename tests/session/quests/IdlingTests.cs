using InterMsg;
using Lantern.Tests.Combat;

namespace Lantern.Tests;

public sealed class IdlingTests : Battle
{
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
        XmlDataParse.mInstance!.autoDoTaskLevel = 5;
        Hands.Wait(18);
        Assert.False(DisplayMap.mIsDoingTask);
    }

    /// <summary>Whatever he was doing, he has just begun to rest.</summary>
    private static void Stop()
    {
        Global.mGameMsgReceive!.StopMainPlayerAction();
        XmlDataParse.mInstance!.SetmSec(0);
    }
}
