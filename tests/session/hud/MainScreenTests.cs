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
        Assert.Null(PlayAlone.Play(world, Stages.To("created")));
        Scene.Find("characterpanel")!.GetBelow<CharacterPanelView>()!.CreatRole_Click();
        Play(5);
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

    [Fact]
    public void OpeningAndClosingEverythingLeavesNothingBehind()
    {
        for (var round = 0; round < 10; round++) OpenAndCloseAll();
        var before = Count(Ui.Root);
        for (var round = 0; round < 190; round++) OpenAndCloseAll();
        Assert.Equal(before, Count(Ui.Root));
    }

    private void OpenAndCloseAll()
    {
        var portrait = LeftTopControllerView.Instance!;
        var tracker = MiniTaskControllerData.Instance!;
        var potions = Ui.Root.GetAllBelow<QuickHPButton>().Single(button => button.Node.Active);
        portrait.ShowModePanel();
        potions.ShowMoreContent();
        tracker.Left();
        tracker.TeamTagClick();
        DownControllerView.Instance!.ShowButtons(true);
        for (var frame = 0; frame < 3; frame++) world.Step();
        UIManager.GetInstance().Close("attackmodepanel");
        potions.HideMoreContent();
        tracker.Right();
        tracker.TaskTagClick();
        MsgDispatch.SendMsg("DownController_HideSwitchButtons", null, true);
        for (var frame = 0; frame < 3; frame++) world.Step();
    }

    private static int Count(Node node) => 1 + node.Children.Sum(Count);

    private void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += AloneWorld.FrameTime) world.Step();
    }
}
