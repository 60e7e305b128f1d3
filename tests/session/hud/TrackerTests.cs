using InterMsg;
using Lantern.Engine;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

public sealed class TrackerTests : MainScreen
{
    private const int Herbs = 1001;
    private const int AtTheBorder = 23;

    private static MiniTaskControllerData Tracker => MiniTaskControllerData.Instance!;

    [Fact]
    public void TheCardGrowsWithTheQuestsAndATapFollowsOne()
    {
        var low = Tracker.bg_spr.Height;
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_FIGHTING);
        Hands.Wait(0.2f);
        Assert.True(Tracker.taskFinger_go.Active);
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_NONE);
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        guide.isGuiding = true;
        Hands.Wait(0.2f);
        Assert.False(Tracker.taskFinger_go.Active);
        guide.isGuiding = false;
        Command("/level 5");
        Assert.True(Tracker.bg_spr.Height > low);
        Sight.Is("""
            Quests | Team
            [Main] Lanterns for Strangers (Talk)
            Speak with Elder Wen
            [Side] Herbs for the Clinic (Offered)
            Speak with Healer Su
            [Side] Hats for the Winter (Offered)
            Speak with Auntie Luo
            [Side] The Bell Under the Water (Offered)
            """, Tracker);

        Hands.Tap("Healer Su");
        Hands.Wait(0.5f);
        Assert.Equal(Herbs, XmlDataParse.mInstance!.lastClickTaskID);
        Assert.Equal([Herbs], Tracker.itemLogicList.Where(row => row.data.effect_spr.Node.Active).Select(row => row.taskData!.mTaskID));
        Assert.False(Tracker.taskFinger_go.Active);
    }

    [Fact]
    public void OtherFeaturesStartTheFirstQuestOfAKindOrAreToldThatThereIsNone()
    {
        SystemOpenUtil.EnterActivity(AtTheBorder);
        Hands.Wait(0.3f);
        Assert.Contains(Global.GetTip("M_T_P_L_10807"), Words);
        Assert.False(DisplayMap.mIsDoingTask);

        MsgDispatch.SendMsg("MiTaskTaskItemClick", DailyTaskType.Main);
        Hands.Wait(0.5f);
        Assert.True(DisplayMap.mIsDoingTask);
    }

    [Fact]
    public void AStoryThatWaitsForALevelSaysSoAndTheFingerGoesToABounty()
    {
        Give(InterTask.MainTask, 20, text: "[url=event:local_goto_mistfall_56_60__0]There[/url]");
        Assert.Equal("The story goes on at level 10.", Tracker.itemLogicList[0].data.content_lbl.Text);
        Assert.False(Tracker.itemLogicList[0].data.flyShoes_btn.ActiveSelf);
        Assert.False(Tracker.taskFinger_go.Active);

        Give(2901, 1);
        // A guide ends by sending him on with the story.
        XmlDataParse.mInstance!.StartToDoTask(InterTask.MainTask);
        Hands.Wait(1);
        Assert.True(Tracker.taskFinger_go.Active);
        Assert.Equal(Tracker.itemLogicList[1].data.Node.Position.Y, Tracker.taskFinger_go.Position.Y, 6f);
    }

    /// <summary>The next round may draw the same one.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "What to do")]
    public void WhoHasHandedInABountyStopsFightingAndIsLedNowhere(int next, string text)
    {
        const int Bounty = 2901;
        var quests = XmlDataParse.mInstance!;
        Give(Bounty, 3);
        (quests.lastClickTaskID, DisplayMap.mIsDoingTask) = (Bounty, true);
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_FIGHTING);
        Give(Bounty, next, text: text);
        Assert.Equal((AutoFightState.AUTO_NONE, false), (DisplayMap.mAutoFightState, DisplayMap.mIsDoingTask));
        Hands.Wait(3);
        Assert.Equal((0, false), (quests.lastClickTaskID, DisplayMap.mIsDoingTask));
    }

    [Fact]
    public void ABountyThatIsHandedInDoesNotEndTheFightThatThePlayerHasBegun()
    {
        Give(2901, 3);
        HookController.instance!.Hook(true);
        Hands.Wait(2);
        Give(2901, 0, text: "");
        Hands.Wait(2);
        Assert.True(HookController.instance.mIsHooking);
    }

    /// <summary>Trade errands are handed in on their board. He would stand idle among his foes.</summary>
    [Fact]
    public void AnErrandThatIsDoneByTheWayDoesNotEndTheFightThatThePlayerHasBegun()
    {
        const int Hunt = 5003;
        My.Character.mLevel = 50;
        HookController.instance!.Hook(true);
        Hands.Wait(2);
        XmlDataParse.mInstance!.GetTaskData("Name\nHe has lowered his prices.", "Name", Hunt, 3, 0, 0, 0, 0, 0, 0);
        Hands.Wait(2);
        Assert.True(HookController.instance.mIsHooking);
    }

    [Fact]
    public void AGuardsTimeRunsUnlessItStandsAndARowThatIsUsedAgainForgetsIt()
    {
        const int Guard = 7001;
        Give(Guard, 2, param2: 1, param4: 65);
        var label = Tracker.itemLogicList[1].data.taskTimer_lbl;
        Hands.Wait(2);
        Assert.Equal("01:05", label.Text);

        Give(Guard, 2, param4: 65);
        Hands.Wait(2);
        Tracker.Refresh();
        Assert.Equal("01:03", label.Text);

        Give(2901, 1);
        Hands.Wait(2);
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void ThePanelListsByKindAndExplainsAQuestUntilTheSecondTap()
    {
        Give(2901, 1);
        Give(8901, 1);
        Give(5001, 1);
        Give(4002, 1);
        TaskSteps.Of(InterTask.MainTask, 10).t_introduction = "He lights the lanterns.";
        UIManager.OpenPanel("minitaskpanel");
        Hands.Wait(1);
        var panel = MiniTaskPanelData.Intance!;
        var rows = panel.GetLogic<MiniTaskPanelLogic>()!.itemLogicList;
        Sight.Is("""
            [Main] Lanterns for Strangers (Talk)
            Speak with Elder Wen
            [Escort] Name
            Reach level 27 to take this quest.
            [Bounty] Name
            What to do
            """, panel);
        Assert.Equal([InterTask.MainTask, 8901, 2901], rows.Select(row => row.taskData!.mTaskID));

        rows[0].data.OnHelpCLick();
        MsgDispatch.SendMsg(LocalMsgType.Mouse_Click, 11, true);
        Assert.Contains("He lights the lanterns.", Words);
        MsgDispatch.SendMsg(LocalMsgType.Mouse_Click, 11, true);
        Assert.False(panel.objTipContent.ActiveSelf);
    }

    [Fact]
    public void AchievementsComeAndGoBelowTheQuests()
    {
        foreach (var (id, flag, listed) in new[] { (1, 0, 0), (1, 2, 0), (1, 1, 1), (1, 0, 1), (2, 1, 2), (1, 2, 1) })
        {
            Tell(new AchieveSystem.TaskDisplayAchInfo { achieveID = id, flag = flag });
            Assert.Equal(listed, Tracker.target_grid.GetChildList().Count);
        }
        Tell(new AchieveSystem.TaskDisplayAchInfo { achieveID = 1003, exp = 2, flag = 1 });
        Assert.Equal("Achievement: Valour\nDefeat 2/3 bosses", Sight.Of(Tracker.target_grid));
        Command("/level 12");
        Tracker.targetTaskLogicDic[1003].data.OnItemClick();
        Hands.Wait(1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("targetpanel"));
        MsgDispatch.SendMsg(LocalMsgType.ResetGameData, null, true);
        Assert.Empty(Tracker.target_grid.GetChildList());

        static void Tell(AchieveSystem.TaskDisplayAchInfo target)
        {
            var news = new AchieveSystem.S_C_TaskDisplayAch();
            news.displayList.Add(target);
            MsgDispatch.SendMsg("TargetPanelLoigc_UpTargetTask", news, true);
        }
    }

    [Fact]
    public void ASideQuestThatIsAcceptedComesUpBelowTheStory()
    {
        Command("/level 10");
        var last = Tracker.needShowList[^1].mTaskID;
        Hands.Turn(Hands.PlaceOf("Elder Wen"), -10);
        Hands.Wait(2);
        Assert.False(CanTap(Tracker.itemLogicList[0].data.Node));
        Tap(Tracker.itemLogicList[^1].data.Node);
        Hands.Wait(0.3f);

        Give(last, 2);
        Assert.Equal(last, Tracker.needShowList[1].mTaskID);
        Assert.All(Tracker.itemLogicList[..2], row => Assert.True(CanTap(row.data.Node)));
    }

    [Fact]
    public void ALongTextGetsMoreLinesAndPushesTheNextRowDown()
    {
        Give(2901, 1, text: "Look for the lantern among the ghosts of the valley, and bring it home before the night is over");
        Give(2902, 1);
        var (wordy, next) = (Tracker.itemLogicList[1].data, Tracker.itemLogicList[2].data);
        Assert.True(wordy.content_lbl.PrintedFontSize >= 14);
        Assert.True(Areas.Of(wordy.content_lbl.Node, Tracker.Node).Bottom >= Areas.Of(next.taskName_lbl.Node, Tracker.Node).Top);
    }

    [Fact]
    public void AQuestThatComesWhileTheListIsHiddenIsOnItAfterwards()
    {
        Tracker.TeamTagClick();
        Give(2901, 1);
        Tracker.TaskTagClick();
        Assert.Contains("What to do", Words);
    }

    [Fact]
    public void TradeErrandsHaveOneLineThatLeadsToTheirPage()
    {
        Command("/level 30");
        Tracker.AddRunBusinessTaskItem();
        Hands.Wait(0.3f);
        var line = Tracker.itemLogicList.Find(row => row.taskData?.mTaskID == InterTask.BusinessSummary)!.data;
        Assert.Equal("[Trade] Errands\nDone 0/5", Sight.Of(line));
        line.OnItemClick();
        Hands.Wait(1);
        Assert.Contains("Trade Errands", Words);
    }

    [Fact]
    public void ABountyLeadsToItsPageAndTheCardToTheTeamOrAside()
    {
        Command("/level 20");
        Hands.Tap("oneKey_go");
        Hands.Wait(1);
        Assert.Contains("Bounties done today", Words);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        Hands.Tap("arrow_go");
        Hands.Wait(0.5f);
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words.Contains("Elder Wen"));
        Hands.Tap("arrow_go");
        Hands.Wait(0.5f);
        Assert.Contains(Hands.Buttons(), button => button.Words.Contains("Elder Wen"));
        Hands.Tap("teamTag_go");
        Hands.Wait(0.5f);
        Assert.Equal("Quests | Team", Sight.Of(Tracker));
        Hands.Tap("teamTag_go");
        Hands.Wait(1);
        Assert.Contains("Form a team", Words);
    }

    [Fact]
    public void ShoesCarryToWhomAQuestIsAbout()
    {
        const int Shoes = 1132;
        Have(Shoes, 1);
        Hands.Tap("flyShoes_btn");
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking, 15));
        Assert.Equal(0, Player.Count(Shoes));
        Assert.InRange(Player.Y, 74, 80);
    }

    [Fact]
    public void TheDragonsErrandStandsAboveTheQuestsOnTheSameCard()
    {
        var (errand, story) = (LeftTopControllerView.Instance!.gotoDragonGodTarget_go, Tracker.itemLogicList[0].data.Node);
        MsgDispatch.SendMsg("DGT_OnLineInfo", new DragonGodTarget.S_C_SendLeftTaskInfo { nOpen = 1 });
        Hands.Wait(0.3f);
        Assert.True(CanTap(errand) && CanTap(story));
        Assert.True(Areas.Of(errand, Tracker.Node).Bottom >= Areas.Of(story, Tracker.Node).Top);
    }

    private void Give(int quest, int state, int param2 = 0, int param4 = 0, string text = "What to do")
    {
        // With the third number set the character does not set out by itself.
        XmlDataParse.mInstance!.GetTaskData(text.Length > 0 ? "Name\n" + text : "", "Name", quest, state, 0, param2, 1, param4, 0, 0);
        Hands.Wait(0.3f);
    }
}
