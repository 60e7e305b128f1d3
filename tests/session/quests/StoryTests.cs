using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The story, its chapters, what may be chosen on the way, and waiting for a level.</summary>
public sealed class StoryTests : MainScreen
{
    private const int MoonCake = 10073, GemPouch = 3054;

    private static TaskSelectRewardPanel? Choice => Ui.Root.GetBelow<TaskSelectRewardPanel>(inactive: false);

    private int Step => Player.Role.Quests[Story.Id].State;

    [Fact]
    public void WhoDoesNotChooseGetsOneOfTheFreeRewardsByChance()
    {
        var before = Player.Count(GemPouch) + Player.Count(MoonCake);
        End(27, "lanternford 78 57", "Scholar Bai");
        Assert.True(Hands.WaitFor(() => Choice));
        Assert.Contains("Choose your reward", Words);
        Assert.Equal(before, Player.Count(GemPouch) + Player.Count(MoonCake));
        Hands.Wait(9);
        Assert.True(Choice);
        Hands.Wait(2);
        Assert.False(Choice);
        Assert.True(Player.Count(GemPouch) + Player.Count(MoonCake) - before is 2 or 3);
        Assert.Equal(0, StoryChoices.Due(Player));
        // Only now he sets out.
        Assert.True(Hands.WaitFor(() => Global.GetMapID() != "lanternford", 60));
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 1)]
    public void WhoChoosesGetsThatAlone(int place, int pouches, int cakes)
    {
        End(27, "lanternford 78 57", "Scholar Bai");
        Assert.True(Hands.WaitFor(() => Choice));
        var (before, had) = (Player.Count(GemPouch), Player.Count(MoonCake));
        Sight.Is("""
            Choose your reward
            [Gem Pouch 2] | [Moon Cake 3]
            Gem Pouch | Moon Cake
            Take | Take
            Chance decides in __ s
            """, Choice!);
        var take = Global.GetTip("STORY_TAKE");
        var offers = Hands.Buttons().Where(button => button.Words == take).OrderBy(button => button.Place.X).ToArray();
        Hands.Tap(offers[place].Place);
        Hands.Wait(1);
        Assert.Equal((pouches, cakes), (Math.Sign(Player.Count(GemPouch) - before), Math.Sign(Player.Count(MoonCake) - had)));
    }

    [Fact]
    public void AfterTheLastStepATitleWithoutANumberSaysThatTheStoryIsTold()
    {
        Preferences.SetInt("chapterbegin_" + My.Character.mName, 44);
        End(44, "highpass 58 86", "Wen Qiu");
        Assert.True(Hands.WaitFor(() => Words.Contains("The story is told."), 20));
        Assert.False(Ui.Root.GetBelow<ChapterBeginData>()!.chapter_go.Active);
    }

    [Fact]
    public void ARewardThatCannotBePaidWaitsForThePlayer()
    {
        End(35, "lanternford 54 57", "Smith Tao");
        Player.Pay([new Pile(Money.Jade, Player.Count(Money.Jade))]);
        Assert.True(Hands.WaitFor(() => Choice));
        Assert.Contains("One of these for jade?", Words);
        Sight.Is("""
            One of these for jade?
            [Gem Pouch 5] | [Fine Gear Chest]
            Gem Pouch | Fine Gear Chest
            Buy | (money-jade) | 30 | Buy
            for either of them
            """, Choice!);
        var pouches = Player.Count(GemPouch);
        Hands.Tap("Buy");
        Hands.Wait(1);
        Assert.Equal((pouches, 35), (Player.Count(GemPouch), StoryChoices.Due(Player)));
        // The tip of what he lacks gives way to the next touch.
        Hands.Tap(new System.Numerics.Vector2(640, 600));

        Command($"/give {Money.Jade} 30");
        // A greeting is not talked over; the next step asks again.
        UIManager.OpenPanel("newplayertips");
        Hands.Wait(0.5f);
        Command("/story 38");
        Hands.Wait(0.5f);
        Assert.False(Choice);
        UIManager.GetInstance().Close("newplayertips");
        Command("/story 37");
        Assert.True(Hands.WaitFor(() => Choice));
        Hands.Tap("close_go");
        Hands.Wait(1);
        // He said no: only his quest page asks again.
        LogInAgain();
        Hands.Wait(2);
        Assert.False(Choice);
        Hands.Tap("taskTag_go");
        Hands.Wait(1);
        Hands.Tap("select_go");
        Hands.Wait(1);
        Hands.Tap("Buy");
        Hands.Wait(1);
        Assert.Equal((pouches + 5, 0, 0), (Player.Count(GemPouch), Player.Count(Money.Jade), StoryChoices.Due(Player)));
        Assert.DoesNotContain("Choose your reward", Words);
        // A late second answer buys nothing.
        Global.SendLuaMsg("task", 109, new TaskInfo.Msg_C_S_MainTask_Select_Award { index = 1 });
        Hands.Wait(0.5f);
        Assert.Equal(pouches + 5, Player.Count(GemPouch));
    }

    [Fact]
    public void AnEndedChapterMakesStrongerAndTheNextOneWaits()
    {
        Command("/level 9");
        Command("/story 19");
        var life = Player.MostLife;
        Command("/story 20");
        Assert.Equal(life + 20, Player.MostLife);

        Command("/level 21");
        Command("/story 27");
        Hands.Tap("Walk Where");
        Hands.Wait(1);
        Assert.Equal("Bounty quests\nExperience dungeon\nDaily\nMeditate", Sight.Of(Seen<TaskHelpView>()));
        Hands.Tap("Meditate");
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsSitting));
        Assert.False(Ui.Root.GetBelow<TaskHelpView>(inactive: false));

        Hands.Tap("taskTag_go");
        Hands.Wait(1);
        Assert.Contains("New Coins", Words);
        Assert.Contains("The story goes on at", Words);
        Sight.Is("""
            (tab-sub-on) | Chapter | This step
            New Coins
            7 | 88% | /8
            The tale so far | Walk Where You Are Told (Return)
            One bar of silver was left in the press. It is heavier than it should be, and it hums.
            Whoever paid for the stone strikes his own money, and it is cold to the touch. …
            The story goes on at level 22.
            Whoever ends this chapter gains | [Fine Gear Chest] | [Jade 50] | [Bastion Armour] | [Silver 1800] | …
            Life:  180…Armour:  2…Lowest attack:  3…Highest attack:  3  | Go
            """, Seen<MainTaskPanelView>());
        Hands.Tap("This step");
        Hands.Wait(0.5f);
        Sight.Is("""
            New Coins
            88% | 7/8
            Walk Where You Are Told
            The story goes on at level 22.
            <32009>
            Rewards
            [Fine Gear Chest] | [Jade 50] | [Bastion Armour] | [Silver 1800]
            [Potential 30] | [Experience 18.9K] | [Gold 2750]
            Go
            """, Seen<MainTaskPanelData>());
        Hands.Tap("Chapter");
        Hands.Wait(0.3f);
        Hands.Tap("left_go");
        Assert.Contains("The Broken Seal", Words);
        Assert.Contains("\n10 | 100% | /10 | (stamp-done)\n", Sight.Of(Seen<MainTaskPanelView>()));
        Assert.True(Ui.Root.GetBelow<MainTaskPanelView>()!.finished_go.ActiveSelf);
        Assert.False(CanTap(Ui.Root.GetBelow<MainTaskPanelView>()!.left_go));
        Hands.Tap("right_go");
        Assert.Contains("New Coins", Sight.Of(Seen<MainTaskPanelView>()));
        Hands.Tap("Go");
        Hands.Wait(1);
        Assert.False(DisplayMap.mIsCrossAuto);
        Command($"/level {TaskSteps.Of(InterTask.MainTask, 27).t_needlevel}");
        Hands.Tap("taskTag_go");
        Hands.Wait(1);
        Assert.DoesNotContain("The story goes on at", Ui.Root.GetBelow<MainTaskPanelView>()!.target_lbl.Text);
        Assert.Contains("\nTake the last bar to Scholar Bai\n", Sight.Of(Seen<MainTaskPanelView>()));
        Hands.Tap("This step");
        Hands.Wait(0.5f);
        Assert.Contains("Walk Where You Are Told\nTake the last bar to Scholar Bai\n<32009>\n", Sight.Of(Seen<MainTaskPanelData>()));
        Hands.Tap("Go");
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsDoingTaskID == InterTask.MainTask && DisplayMap.mIsDoingTask, 3));
    }

    /// <summary>Guides wait until nobody speaks, and the story waits for them.</summary>
    [Fact]
    public void WhoeverSpeaksBehindAnOfferEndsWithIt()
    {
        Talk("Auntie Luo");
        UIManager.OpenPanel(TaskSelectRewardPanel.PanelName, 35);
        Hands.Wait(1);
        Hands.Tap("close_go");
        Hands.Wait(0.5f);
        Assert.False(StoryManager.IsTalking);
    }

    [Fact]
    public void WhoeverIsCarriedToAnotherMapEndsHisTalk()
    {
        Talk("Auntie Luo");
        Command("/go mistfall 60 60");
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "mistfall"));
        Hands.Wait(1);
        Assert.False(StoryManager.IsTalking);
    }

    [Fact]
    public void WhoeverFallsEndsHisTalk()
    {
        Talk("Auntie Luo");
        World.Server.World.Get<Wounds>().Strike(Player, Player, Player.Life);
        Hands.Wait(1);
        Assert.False(StoryManager.IsTalking);
    }

    [Fact]
    public void ADungeonOnlyInterruptsTheStory()
    {
        const string Dungeon = "stagewood";
        Command("/level 14");
        Command("/story 12");
        XmlDataParse.mInstance!.StartToDoTask(InterTask.MainTask);
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsDoingTask));
        var world = World.Server.World;
        Assert.True(world.Get<Instances>().Enter(Player, new Instance { Map = Dungeon, Type = 0 }));
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Dungeon));
        Hands.Wait(3);
        Assert.False(DisplayMap.mIsDoingTask);
        world.Get<Travel>().GoBack(Player);
        Assert.True(Hands.WaitFor(() => DisplayMap.mIsDoingTaskID == InterTask.MainTask, 8));
    }

    [Fact]
    public void WhoTurnsToSomethingElseInATalkIsNotLedOnByHisQuest()
    {
        Command("/level 30");
        Command("/story 11");
        XmlDataParse.mInstance!.StartToDoTask(InterTask.MainTask);
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking, 60));
        Assert.Equal(InterTask.MainTask, DisplayMap.mIsDoingTaskID);
        Hands.Wait(1);
        Hands.Tap("Make something of my ore");
        Hands.Wait(0.5f);
        Assert.False(DisplayMap.mIsDoingTask);
    }

    [Fact]
    public void WhatIsPressedWhileATalkComesUpWasMeantForTheMainScreen()
    {
        Talk("Auntie Luo");
        Hands.Tap(Vector2.One);
        Hands.Wait(0.6f);
        Assert.True(StoryManager.IsTalking);
        Hands.Tap(Vector2.One);
        Assert.False(StoryManager.IsTalking);
    }

    /// <summary>A talk can be led by scripts. What they have begun in one is over with it.</summary>
    [Fact]
    public void TheNextTalkKnowsNothingOfAButtonThatPressedItself()
    {
        Talk("Auntie Luo");
        Script("AutoClickButton(2)");
        Hands.Wait(0.5f);
        Assert.Contains("Farewell (2)", Words);
        Hands.Tap("objContent/shade");
        Hands.Wait(0.5f);
        Talk("Smith Tao");
        Hands.Wait(3);
        Assert.True(StoryManager.IsTalking);
        Assert.Contains("Farewell", Hands.Words(NpcTalkPanelView.Instance!.Node));
    }

    [Fact]
    public void ScriptsShowSomebodyAsHeIsArmedForAsLongAsTheyLike()
    {
        const int Axe = 50001, Feathers = 16001;
        var smith = Talk("Smith Tao");
        Script("CondownClose(1)");
        Hands.Wait(0.5f);
        Assert.Contains("1", Hands.Words(NpcTalkPanelView.Instance!.label_condown.Node).Single());
        Hands.Tap("objContent/shade");
        Hands.Wait(0.5f);

        var ghost = Session.mMap.Ghost(smith.Id)!;
        (ghost.mWeapon, ghost.mWing) = (Axe, Feathers);
        Script($"ShowNpcCamera({smith.Id}, Global.mInterClient.mMap:Ghost({smith.Id}), JsonDB.Get_npcdefDB({smith.Spawn.Kind}))");
        Hands.Wait(3);
        Assert.True(StoryManager.IsTalking);
        var shown = UI3DModelMgr.Pool(NpcTalkPanelView.Instance.modelPoint)!.GetCacheUIModelData!;
        Assert.Equal((Axe, Feathers), (shown.lWeaponID, shown.wingID));
        Script("HideNpcCamera()");
        Assert.False(NpcTalkPanelView.Instance.modelPoint.ActiveSelf);
    }

    [Fact]
    public void WhoeverWaitsForALevelIsLedToTheKingsStatue()
    {
        Command("/level 27");
        Command("/story 31");
        Hands.Tap("The Road Through");
        Hands.Wait(1);
        Hands.Tap("Worship the king");
        Hands.Wait(1);
        Assert.Equal((true, "10401"), (DisplayMap.mIsCrossAuto, DisplayMap.mLastFindTargetName));
        Assert.False(Ui.Root.GetBelow<TaskHelpView>(inactive: false));
    }

    /// <summary>Which quests lead the player on by themselves, by kind, state and numbers. None of these has a row, and so no level.</summary>
    [Theory]
    [InlineData(2999, 1, 0, 0, false)]
    [InlineData(2999, 2, 0, 0, true)]
    [InlineData(2999, 3, 0, 0, false)]
    [InlineData(3999, 3, 0, 0, true)]
    [InlineData(4999, 2, 0, 0, false)]
    [InlineData(4999, 2, 0, 1, true)]
    [InlineData(7099, 2, 1, 0, false)]
    [InlineData(7099, 2, 0, 0, true)]
    [InlineData(9099, 2, 0, 0, false)]
    public void SomeQuestsWaitForThePlayer(int id, int state, int second, int fourth, bool goes)
    {
        const int Other = 1999;
        const string text = "[-]\n[url=event:local_goto_lanternford_60_70__0]There[/url]";
        XmlDataParse.mInstance!.GetTaskData(text, "", id, state, 0, second, 0, fourth, 0, 0);
        Hands.Wait(1);
        Assert.Equal(goes ? id : 0, DisplayMap.mIsDoingTaskID);
        if (!goes) return;
        // Even if he stops on the way, no other one leads him off before he has given it up.
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION, null, true);
        XmlDataParse.mInstance.GetTaskData(text, "", Other, 2, 0, 0, 0, 0, 0, 0);
        Hands.Wait(1);
        Assert.Equal(0, DisplayMap.mIsDoingTaskID);
        XmlDataParse.mInstance.GetTaskData("", "", id, 0, 0, 0, 0, 0, 0, 0);
        XmlDataParse.mInstance.GetTaskData(text, "", Other, 2, 0, 0, 0, 0, 0, 0);
        Hands.Wait(1);
        Assert.Equal(Other, DisplayMap.mIsDoingTaskID);
    }

    private static void Script(string call) =>
        Assert.True(NewLuaManager.Instance.PatchScript($"NpcTalkPanelView.Instance.logic:{call}", "talk"));

    /// <summary>Beside somebody who has no business with him.</summary>
    private Person Talk(string name)
    {
        var person = GoTo(name);
        World.Server.World.Get<Talks>().Begin(Player, person);
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking));
        return person;
    }

    private void End(int step, string place, string person)
    {
        Command($"/level {JsonDB.Get_task150defDB(step)!._t_needlevel}");
        Command("/go " + place);
        Hands.Wait(5);
        Command($"/story {step}");
        Hands.Wait(0.5f);
        Hands.Tap(person);
        Assert.True(Hands.WaitFor(() => Hands.Words(NpcTalkPanelView.Instance!.Node).Contains("Continue"), 20));
        Hands.Wait(1);
        Hands.Tap("Continue");
        Assert.True(Hands.WaitFor(() => Step == step + 1));
    }
}
