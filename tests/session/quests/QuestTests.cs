using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A new player follows his first quests, with his hands.</summary>
public sealed class QuestTests : IDisposable
{
    private const int Wolves = 12, Bandits = 16;
    private const int SwordOfTheSmith = 20011;

    private readonly Delivery delivery = new();
    private readonly AloneWorld world;
    private readonly Hands hands;

    public QuestTests()
    {
        Log.Output = null;
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
        hands = new Hands(world);
    }

    private static int Step => XmlDataParse.mInstance!.mTaskMap[InterTask.MainTask].mState;

    private static bool Talks => Hands.Words(NpcTalkPanelView.Instance!.Node).Any();

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void OneTapLeadsThroughTalksFightsAndGatheringOnTwoMaps()
    {
        hands.Tap("Elder Wen");
        for (var second = 0; second < 400 && Step < Bandits; second++)
        {
            hands.Wait(1);
            // Figures have no bodies here to strike with: while he fights, the nearest one falls.
            if (DisplayMap.mAutoFightState != AutoFightState.AUTO_FIGHTING) continue;
            var player = world.Server.World.Players.Single(player => player.Client is not null);
            var foe = player.Place!.Around<Monster>(player.X, player.Y, 10).Where(monster => !monster.Dead).MinBy(player.Distance);
            if (foe is not null) world.Server.World.Get<Wounds>().Strike(player, foe, foe.Life);
        }
        Assert.Equal(Bandits, Step);
        var gear = world.Server.World.Players.Single(player => player.Client is not null).Role.Items;
        Assert.Equal(SwordOfTheSmith, gear[Bags.PlaceOf(SwordOfTheSmith)].Type);
    }

    [Fact]
    public void WhoTurnsAwayFromATalkHasNotEndedItsStep()
    {
        var first = Step;
        hands.Tap("Elder Wen");
        Assert.True(hands.WaitFor(() => Talks, 30));
        hands.Tap("objContent/shade");
        hands.Wait(30);
        Assert.False(Talks);
        Assert.True(MiniTaskControllerData.Instance!.taskFinger_go.Active);
        Assert.Equal(first, Step);

        hands.Tap("Elder Wen");
        Assert.True(hands.WaitFor(() => Talks));
        hands.Wait(1);
        Sight.Is("""
            Elder Wen
            Another pair of boots! Good. …
            [Traveller's Pack] | Going on in __ s | Continue
            """, NpcTalkPanelView.Instance!);
        // What lies over the words is answered first.
        Confirm.Tell("Somebody wants to be your friend.");
        hands.Wait(20);
        Assert.Equal((first, true), (Step, Talks));
        Confirm.Close();
        hands.Tap("Continue");
        Assert.True(hands.WaitFor(() => Step == first + 1, 2));
    }

    [Fact]
    public void WhoChoosesSomebodyOnHisWayStillSpeaksToWhomHeSetOutFor()
    {
        hands.Tap("Elder Wen");
        hands.Wait(1);
        hands.Press(Key.Tab, 0.1f);
        Assert.Equal(InterGhost.GHOST_TYPE_PLAYER, DisplayMap.mTarget!.AttackTarget!.mObjectType);
        Assert.True(hands.WaitFor(() => Talks, 30));
    }

    /// <param name="frames">What is on its way then: the answer that lets him set out, or the talk to which it has led him.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void OnASlowLineAQuickHandIsNotLedBackToWhomHeHasJustLeft(int frames)
    {
        var first = Step;
        hands.Tap("Elder Wen");
        Assert.True(hands.WaitFor(() => Talks, 30));
        for (; frames > 0; frames--) world.Step();
        world.HoldsBack = true;
        hands.Tap("Continue");
        world.HoldsBack = false;
        hands.Wait(2);
        Assert.Equal((first + 1, false), (Step, Talks));
    }

    [Fact]
    public void OnATallScreenWhoeverSpeaksStandsAtItsLowerEdge()
    {
        Ui.Pixels = new(1024, 768);
        hands.Wait(0.5f);
        hands.Tap("Elder Wen");
        Assert.True(hands.WaitFor(() => Talks, 30));
        hands.Wait(1);
        Assert.Equal(50 - Ui.Size.Y / 2, NpcTalkPanelView.Instance!.close_go.Position.Y - Ui.Camera.Node.Position.Y, 1f);
        // What he holds is seen up to the upper edge.
        var likeness = NpcTalkPanelView.Instance.modelPoint;
        var stage = likeness.GetAbove<Panel>()!;
        var top = stage.Node.ToLocal(likeness.Position with { Y = Ui.Camera.Node.Position.Y + Ui.Size.Y / 2 });
        Assert.True(stage.Area.Contains(new(top.X, top.Y)));
        Assert.Equal(32001, likeness.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID);
    }

    [Fact]
    public void ASideQuestThatComesWithALevelDoesNotLeadAway()
    {
        hands.Tap("Elder Wen");
        Assert.True(hands.WaitFor(() => Step == Wolves, 90));
        Global.mInterClient!.NormalChat("/level 4", 0);
        Assert.True(hands.WaitFor(() => Global.GetMapID() == "mistfall", 60));
        Assert.Contains(XmlDataParse.mInstance!.mTaskMap.Values, task => task is { taskType: DailyTaskType.Branch, mState: 1 });
    }

    [Fact]
    public void TheHerbsForTheClinicAreGatheredInPeace()
    {
        const int Herbs = 1001, Running = 2;
        var player = world.Server.World.Players.Single(player => player.Client is not null);
        Global.mInterClient!.NormalChat("/level 4", 0);
        hands.Wait(5);
        hands.Tap("Healer Su");
        Assert.True(hands.WaitFor(() => player.Role.Quests[Herbs].State == Running, 60));
        Assert.True(hands.WaitFor(() => player.Role.Quests[Herbs].State != Running, 200), $"{player.X} {player.Y} {player.Role.Quests[Herbs].Count}");
        Assert.Equal(player.MostLife, player.Life);
        Assert.Contains("[Side] Herbs for the Clinic (Finished)\nReturn to Healer Su\n", Sight.Of(MiniTaskControllerData.Instance!));
    }

    [Fact]
    public void WhoeverTurnsAsideBetweenTwoHerbsIsOfferedNoMoreGathering()
    {
        const int Herbs = 1001;
        var player = world.Server.World.Players.Single(player => player.Client is not null);
        Global.mInterClient!.NormalChat("/level 4", 0);
        hands.Wait(5);
        hands.Tap("Healer Su");
        var button = DisplayMap.mPlantLoading!;
        Assert.True(hands.WaitFor(() => player.Role.Quests[Herbs].Count == 1 && !button.isNear, 200));
        hands.Press((Key)'w', 1);
        Assert.False(button.objContent.ActiveSelf);
    }

    [Fact]
    public void LinksLeadToPanelsByNumberAndByName()
    {
        Global.mInterClient!.NormalChat("/level 9", 0);
        hands.Wait(3);
        foreach (var (link, words) in new[] { ("local_goodsTips_10071_3", "Dumplings"), ("local_role_panel", "Attributes"), ("local_openui_depot", "Depot") })
        {
            XmlDataParse.mInstance!.ParseLinkText("event:" + link, "", false, 0, false);
            hands.Wait(1);
            Assert.Contains(words, string.Concat(Hands.Words(Ui.Root)));
            UIManager.GetInstance().CloseAll();
            hands.Wait(0.5f);
        }
    }

    [Fact]
    public void LinksOpenPagesOfTheWebAndNothingElse()
    {
        var machine = new NotedMachine(Application.Machine);
        Application.Machine = machine;
        string[] links =
        [
            "event:urllink_https//example.org/news", "event:urllink_file:///bin/sh", "event:urllink_calc.exe", "event:urllink", "event:", "",
            "event:local", "event:local_goto", "event:local_goto_nowhere_x_y", "event:fly_a", "event:local_GPS_1", "event:talk", "event:local_openui",
        ];
        foreach (var link in links) XmlDataParse.mInstance!.ParseLinkText(link, "", false, 0, false);
        Assert.Equal(["https://example.org/news"], machine.Notes);
    }
}
