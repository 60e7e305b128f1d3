using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class GuideTests : MainScreen
{
    private const int ShopGuide = 40000, Nation = 30;

    public GuideTests()
    {
        World.Server.World.Get<Beginnings>().Over = false;
        World.Server.World.Get<Guides>().Greet(Player);
        Command("/level 4");
        Assert.True(Hands.WaitFor(() => IsAt(GuideManagerLogic.GuideIdentify.ShopPanelIcon)));
    }

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    private static Node Frame => GuidePanelData.GetInstance()!.guideTipPanelData!.frame_spr.Node;

    private int Ended => Player.Keep<Guides.GuideBook>().Ended.GetValueOrDefault(ShopGuide);

    [Fact]
    public void ANewLevelLeadsThroughTheShopTapByTap()
    {
        Assert.Equal((1, true), (Ended, Player.LeftAloneUntil > Player.World.Now));
        foreach (var step in new[] { "ShopPanelItemBtn", "ShopPanelBuyBtn", "ShopPanelClose" })
        {
            // What began it may be announced again at any time.
            GuidePanelData.GetInstance()!.EnqueueGuide(ShopGuide);
            Hands.Tap("frame_spr");
            Assert.True(Hands.WaitFor(() => IsAt(Enum.Parse<GuideManagerLogic.GuideIdentify>(step))), step);
        }
        Hands.Tap("frame_spr");
        Hands.Wait(1);
        Assert.Equal(2, Ended);
        Assert.False(Guide.isGuiding);
        Assert.Equal(InterTask.MainTask, DisplayMap.mIsDoingTaskID);
        // The bag shines for the chest that he has bought, until it is open.
        var (place, chest) = Player.Role.Items.Single(thing => thing.Value.Type == 3052);
        var light = Ui.Root.GetAllBelow<QXQuickButton>(inactive: false).Single(button => button.function == "OnBag").red_go;
        Assert.True(Hands.WaitFor(() => light.ActiveSelf));
        // In the depot it is put by.
        Global.mInterClient!.ItemPositionExchange(place, Bags.DepotStart);
        Assert.True(Hands.WaitFor(() => !light.ActiveSelf));
        Global.mInterClient.ItemPositionExchange(Bags.DepotStart, place);
        Assert.True(Hands.WaitFor(() => light.ActiveSelf));
        Global.mInterClient.BagUseItem(place, chest.Type, 1, 0, 0);
        Assert.True(Hands.WaitFor(() => !light.ActiveSelf));
    }

    /// <summary>Through the list of the day, to the goals, and into a dungeon whose page opens by itself.</summary>
    [Theory]
    [InlineData(23)]
    [InlineData(24)]
    [InlineData(350000)]
    public void AGuideLeadsTapByTapToItsEnd(int guide)
    {
        Guide.BreakOff();
        Command("/level 25");
        GuidePanelData.GetInstance()!.EnqueueGuide(guide);
        var steps = JsonDB.Get_guide_configDB(guide)!._step.Split('|').Select(int.Parse);
        foreach (var step in steps.Where(step => JsonDB.Get_guide_step_configDB(step)!._guide_type == (int)GuideManagerLogic.GuideType.Tip))
        {
            Assert.True(Hands.WaitFor(() => IsAt((GuideManagerLogic.GuideIdentify)step) && CanTap(Frame)), $"{step}");
            Hands.Tap("frame_spr");
        }
        Assert.True(Hands.WaitFor(() => Player.Keep<Guides.GuideBook>().Ended.GetValueOrDefault(guide) == 2));
    }

    [Theory]
    [InlineData(210000, 110901, true)]
    [InlineData(210000, 110901, false)]
    [InlineData(GuideManagerLogic.flyShoesGuide, GuideManagerLogic.flyShoesGuide, true)]
    [InlineData(GuideManagerLogic.flyShoesGuide, GuideManagerLogic.flyShoesGuide, false)]
    public void AGuideToAQuestBringsTheQuestsIntoSight(int guide, int step, bool away)
    {
        Guide.BreakOff();
        Command("/level 20");
        Guide.BreakOff();
        var quests = MiniTaskControllerData.Instance!;
        if (away) quests.Left();
        else quests.TeamTagClick();
        Hands.Wait(1);
        Guide.guideStateDic[guide] = 0;
        quests.Refresh();
        GuidePanelData.GetInstance()!.EnqueueGuide(guide);
        Assert.True(Hands.WaitFor(() => IsAt((GuideManagerLogic.GuideIdentify)step)));
        var target = Guide.allBtnDic[step].target!;
        Assert.True(target.Active);
        Assert.Equal((target.Position.X, false), (Frame.Position.X, quests.mHideTaskButton));
        Assert.True(CanTap(Frame));
    }

    [Fact]
    public void WhoeverClosesTheShopInTheMiddleIsNotLedAgain()
    {
        Hands.Tap("frame_spr");
        Assert.True(Hands.WaitFor(() => IsAt(GuideManagerLogic.GuideIdentify.ShopPanelItemBtn)));
        UIManager.GetInstance().Close("shopnewpanel");
        Hands.Wait(2);
        Assert.Equal((1, false, null), (Ended, Guide.isGuiding, GuidePanelData.GetInstance()!.guideTipPanelData));
        Command("/level 4");
        Hands.Wait(1);
        Assert.False(Guide.isGuiding);
    }

    /// <summary>The story waits for the guide. He does not: he gets where he wants to, and only a quest counts as one.</summary>
    [Theory]
    [InlineData(InterTask.MainTask, 60, 78, "Quests", "Go")]
    [InlineData(InterTask.MainTask, 60, 78, "Quests", "Fragments", "Go")]
    [InlineData(0, 51, 55, "map", "Smith Tao")]
    public void WhoeverSetsOutByAPressOfHisOwnIsNoLongerLed(int quest, float x, float y, params string[] presses)
    {
        // Fragments open with it.
        Command("/level 9");
        XmlDataParse.mInstance!.StartToDoTask(InterTask.MainTask);
        Hands.Wait(1);
        Assert.Equal((false, true), (DisplayMap.mIsCrossAuto, Guide.isGuiding));
        Press(presses);
        Assert.Equal((quest, false), (DisplayMap.mIsDoingTaskID, Guide.isGuiding));
        Assert.True(Hands.WaitFor(() => Player.Distance(x, y) < 4), $"{Player.X} {Player.Y}");
    }

    [Fact]
    public void WhoeverGoesHomeToTheCityIsNoLongerLed()
    {
        Command("/level 30");
        Command("/go mojie 14 60");
        Hands.Wait(4);
        Assert.True(Guide.isGuiding);
        Press("To the city");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id.StartsWith(Maps.RoyalCity, StringComparison.Ordinal)));
    }

    /// <summary>The story would lead him to the smith.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverTurnsToSomebodyIsNoLongerLedAndStaysWithHim(bool taps)
    {
        Command("/story 11");
        Command("/go lanternford 60 80");
        Hands.Wait(1);
        Assert.True(Guide.isGuiding);
        if (taps)
        {
            var elder = Player.Place!.Things.OfType<Person>().Single(person => person.Name == "Elder Wen");
            var at = CameraManager.MainCamera!.WorldToScreen(DisplayMap.mLayerMid!.find_object(elder.Id)!.Node.Position);
            Hands.Tap(new Vector2(at.X, Ui.Pixels.Y - at.Y));
        }
        else Press("NPCTalkButton");
        Hands.Wait(2);
        Assert.Equal((true, false), (NpcTalkPanelView.Instance!.objContent.ActiveSelf, Guide.isGuiding));
        Assert.True(Player.Distance(60, 80) < 1, $"{Player.X} {Player.Y}");
    }

    [Fact]
    public void AGuideThatHasJustBegunStaysWhenAnEarlierPressIsAnswered()
    {
        Guide.BreakOff();
        GuidePanelData.GetInstance()!.EnqueueGuide(Guide.guideStateDic.First(guide => guide.Value == 0).Key);
        Assert.True(Hands.WaitFor(() => Guide.isGuiding));
        Session.TaskClick(InterTask.MainTask, "");
        Hands.Wait(0.4f);
        Assert.Equal((false, true), (DisplayMap.mIsCrossAuto, Guide.isGuiding));
    }

    [Fact]
    public void TheHandPointsAtNothingThroughAWindow()
    {
        Hands.Press((Key)'b');
        Hands.Wait(1);
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "frame_spr");
        Hands.Press((Key)'b');
        Hands.Wait(1);
        Hands.Tap("frame_spr");
        Assert.True(Hands.WaitFor(() => IsAt(GuideManagerLogic.GuideIdentify.ShopPanelItemBtn)));
    }

    [Fact]
    public void APresentationThatIsPutAwayLeavesNobodyWaitingForIt()
    {
        PresentNation();
        Sight.Is("""
            Nation
            A king, a treasury, and eight people who know better.
            Continue
            Closes in … s
            """, Ui.Root.GetBelow<UnLockPanelView>(inactive: false)!);
        // As an invitation does, or an offer.
        UIManager.GetInstance().CloseAll();
        Hands.Wait(1);
        Assert.Equal((false, 2), (Guide.isGuiding, Player.Keep<Guides.GuideBook>().Ended.GetValueOrDefault(Nation)));
    }

    [Fact]
    public void WhoeverKeepsPressingContinueGetsOn()
    {
        PresentNation();
        var place = Hands.PlaceOf("Continue");
        for (var taps = 0; taps < 5; taps++)
        {
            Hands.Tap(place);
            Hands.Wait(0.2f);
        }
        Assert.False(UIManager.GetInstance().IsPanelDisplay("unlockpanel"));
    }

    [Fact]
    public void AGuideThatIsAnnouncedTwiceBeginsOnceAndClosesWhatIsOpen()
    {
        Guide.BreakOff();
        Hands.Tap("Bag");
        Hands.Wait(1);
        var next = Guide.guideStateDic.First(guide => guide.Value == 0).Key;
        GuidePanelData.GetInstance()!.EnqueueGuide(next);
        GuidePanelData.GetInstance()!.EnqueueGuide(next);
        Hands.Wait(0.5f);
        Assert.Equal((true, next, false), (Guide.isGuiding, Guide.guideId, QxWindowMgrView.IsOpen));
    }

    [Fact]
    public void AGuideLetsPeopleFinishWhatTheySay()
    {
        Guide.BreakOff();
        World.Server.World.Get<Talks>().Begin(Player, Player.Place!.Things.OfType<Person>().First());
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking));
        GuidePanelData.GetInstance()!.EnqueueGuide(Guide.guideStateDic.First(guide => guide.Value == 0).Key);
        Hands.Wait(1);
        Assert.False(Guide.isGuiding);
        Hands.Tap("objContent/shade");
        Assert.True(Hands.WaitFor(() => Guide.isGuiding));
    }

    [Fact]
    public void TheGuideOfANewLevelWaitsForTheEndOfTheQuiz()
    {
        Guide.BreakOff();
        Command("/level 34");
        SystemOpenUtil.OpenPanel(Functions.Quiz);
        Hands.Wait(1);
        Command("/level 35");
        Hands.Wait(1);
        Assert.Equal((false, true), (Guide.isGuiding, UIManager.GetInstance().IsPanelDisplay(AnswerPanelData.panelName)));
        SystemOpenUtil.ClosePanel(Functions.Quiz);
        Assert.True(Hands.WaitFor(() => Guide.isGuiding));
    }

    [Fact]
    public void AGuideLetsThePlayerFinishTheLineThatHeWrites()
    {
        Guide.BreakOff();
        Press("chat", "World", "mInputMsg");
        Hands.Type("Is it");
        GuidePanelData.GetInstance()!.EnqueueGuide(Guide.guideStateDic.First(guide => guide.Value == 0).Key);
        Hands.Wait(1);
        Assert.Equal((false, "Is it"), (Guide.isGuiding, InputField.Focused!.Value));
        Hands.Press(Key.Enter);
        Assert.True(Hands.WaitFor(() => Guide.isGuiding));
    }

    private void PresentNation()
    {
        Guide.BreakOff();
        Command("/level 26");
        GuidePanelData.GetInstance()!.EnqueueGuide(Nation);
        Assert.True(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("unlockpanel")));
        Hands.Wait(1);
    }

    /// <summary>The step is shown and can be tapped.</summary>
    private static bool IsAt(GuideManagerLogic.GuideIdentify step) =>
        Guide is { isGuiding: true } guide && guide.guideStep == (int)step && GuidePanelData.GetInstance()!.guideTipPanelData is { Destroyed: false, Node.Active: true, configdb: { } shown } && shown._id == (int)step;
}
