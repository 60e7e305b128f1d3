using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The main screen of a player whose character is there. The map is not: models and places take too long to make here.</summary>
public sealed class MainScreenTests : IDisposable
{
    private readonly Delivery delivery = new();
    private readonly AloneWorld world;

    public MainScreenTests()
    {
        Log.Output = null;
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
    }

    private static RotaryContrillerView Wheel => Global.uiMsgReceive!.Rotary!;

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void ASkillRestsAfterItsUseAndIsReadyAgain()
    {
        var skill = Wheel.ButtonTrans[0];
        var seconds = SkillUtil.GetDefByIDAndLevel(skill.ButtonID, -1)!._t_cd / 1000;
        MsgDispatch.SendMsg(LocalMsgType.SKILL_ENTER_CD, skill.ButtonID, true);
        Play(seconds - 0.5f);
        Assert.True(skill.IsCDIng());
        Assert.False(Wheel.ButtonTrans[1].IsCDIng());
        Play(1);
        Assert.False(skill.IsCDIng());
    }

    [Fact]
    public void TheStoryIsOnTheListAndItsNextStepToo()
    {
        var row = MiniTaskControllerData.Instance!.itemLogicList[0];
        Assert.Contains("Elder Wen", row.data.content_lbl.Text);
        XmlDataParse.mInstance!.GetTaskData("", "", InterTask.MainTask, 11, 0, 0, 0, 0, 0, 0);
        Assert.False(row.data.Node.ActiveSelf);
    }

    private void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += AloneWorld.FrameTime) world.Step();
    }
}
