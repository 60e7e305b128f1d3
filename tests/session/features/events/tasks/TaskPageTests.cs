using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

/// <summary>The pages of the quests that come again each day: what they show is what the server takes and gives.</summary>
public sealed class TaskPageTests : MainScreen
{
    private const int Order = 3201, Crusade = 107207, Border = 1111, Trade = 1272, Daily = 99701;

    [Fact]
    public void OrdersAreUsedAsTypedUpToTheSmallerLimitAndNotOnceTheDayIsOver()
    {
        Command("/level 26");
        Own(Order, 3);
        for (var order = Order; order < Order + 5; order++) PictureOf(order);
        var panel = Open<SelectCrusadeItemPanelView>(Crusade);
        Type(panel.inputNumKuang_go, 9);
        Assert.Equal(3, panel.GetInputNum);
        Sight.Is("""
            Crusade Orders
            5 left to use today
            (cell-on) | (30860) | (grey) | (30861)(grey) | (grey) | (30862)(grey) | (grey) | (31213)(grey) | (grey) | (31180)(grey)
            3 | 0 | 0 | 0 | 0
            3 | (grey) | Max
            Merge orders | Set out
            """, panel);
        Assert.Contains("You have no more of them.", Words);

        Own(Order, 8);
        Hands.Wait(0.5f);
        Type(panel.inputNumKuang_go, 9);
        Assert.Equal(5, panel.GetInputNum);
        Assert.Contains("That is all for today.", Words);
        // What else comes into the bag and goes out of it changes nothing here.
        const int Fang = 1201;
        Own(Fang, 1);
        Own(Fang, 0);
        Assert.Equal(5, panel.GetInputNum);
        Tap(panel.use_go);
        Hands.Wait(0.5f);
        Assert.Equal(3, Player.Count(Order));

        var again = Open<SelectCrusadeItemPanelView>(Crusade);
        Assert.Equal("One crusade at a time. Finish the one you have begun.", again.left_lbl.Text);
        Tap(again.use_go);
        Hands.Wait(0.5f);
        Assert.Equal(3, Player.Count(Order));
        Assert.Contains("That was the last order for today.", Words);
    }

    [Fact]
    public void OrdersAreMergedIntoAGraverOne()
    {
        Command("/level 26");
        Own(Order, 7);
        Player.Reward(new Pile(Money.Gold, 9000));
        Tap(Open<SelectCrusadeItemPanelView>(Crusade).syntheticUp_go);
        Hands.Wait(1);
        var merging = Ui.Root.GetBelow<SyntheticPanelView>(inactive: false)!;
        Sight.Is("""
            Merge Orders
            7/3 | 1
            1 | Max
            Fee for each | (money-gold) | 100
            Merge
            """, merging);
        var (gold, price) = (Player.Count(Money.Gold), int.Parse(merging.goldNum_lbl.Text));
        Press("Max");
        Assert.Contains("7/3 | 2\n2 | (grey) | Max", Sight.Of(merging));
        Tap(merging.synthetic_go);
        Hands.Wait(0.5f);
        Assert.Equal((1, 2, gold - 2 * price), (Player.Count(Order), Player.Count(Order + 1), Player.Count(Money.Gold)));
        Assert.Null(Ui.Root.GetBelow<SyntheticPanelView>(inactive: false));
    }

    [Fact]
    public void TheBorderAsksBeforeItTakesWhatACardCosts()
    {
        Command("/level 40");
        Own(Money.BoundJade, 100);
        var page = Open<BorderFightPanelView>(Border);
        Assert.Contains("""
            Done today: 0 of 6 | Draw others | (money-jade-bound) | 60 | Five stars
            Free draws: 3
            """, Sight.Of(page));
        page.ContinueRefresh();
        Hands.Wait(0.5f);
        Tap(Ui.Root.GetBelow<CommTipData>(inactive: false)!.gouObj_go);
        Answer("bound jade", "Cancel");
        Assert.True(page.refreshFreeTimes > 0);
        for (var free = page.refreshFreeTimes; free > 0; free--)
        {
            // The second tap of two exchanges no cards that nobody has seen.
            var others = Hands.PlaceOn(page.buttonA_go);
            Hands.Tap(others);
            Hands.Tap(others);
            Hands.Wait(1);
            Assert.Equal(free - 1, page.refreshFreeTimes);
        }
        Assert.Equal(100, Player.Count(Money.BoundJade));
        // The tick was cancelled with its question.
        page.ContinueRefresh();
        Answer("bound jade", "Cancel");
        Tap(page.buttonA_go);
        Answer($"for {page.needDiamondA_lbl.Text} bound jade", "Cancel");
        Assert.Equal(100, Player.Count(Money.BoundJade));
        Assert.Contains("Done today: 0 of 6 | (money-jade-bound) | 10 | Draw others", Sight.Of(page));
        Tap(page.buttonA_go);
        Answer($"for {page.needDiamondA_lbl.Text} bound jade", "OK");
        Assert.Equal(90, Player.Count(Money.BoundJade));

        var card = page.itemDataList[0];
        var unwanted = card.GetTaskID();
        Tap(card.close_go);
        Answer("Throw this quest away?", "OK");
        Assert.DoesNotContain(page.itemDataList, other => other.GetTaskID() == unwanted);
        // What takes its place has one star.
        card = page.itemDataList.Find(other => other.GetStar() == 1)!;
        Tap(card.buttonA_go);
        Hands.Wait(0.5f);
        var price = card.finishDia_lbl.Text.Trim();
        Assert.Contains("(money-jade-bound) | 5\nGo | Finish", Sight.Of(card));
        Tap(card.buttonB_go);
        Answer($"for {price} bound jade", "OK");
        Assert.Equal(90 - int.Parse(price), Player.Count(Money.BoundJade));
        Assert.Equal("Done today: 1 of 6", page.tip_lbl.Text);
        Tap(page.buttonB_go);
        Hands.Wait(0.5f);
        Tap(Seen<CommTipData>().gouObj_go);
        Answer("Draw five-star quests for 60 bound jade?", "OK");
        Assert.Equal(90 - int.Parse(price) - 60, Player.Count(Money.BoundJade));
        // He need not be asked again today.
        Own(Money.BoundJade, 60);
        Tap(page.buttonB_go);
        Hands.Wait(0.5f);
        Assert.Equal(0, Player.Count(Money.BoundJade));
        Assert.All(page.itemDataList, best => Assert.Contains("\n★★★★★\n<", Sight.Of(best)));
        var finest = ColorFormatHelper.GetRBGColorByQuality(5, true, false);
        Assert.All(page.itemDataList, best => Assert.Equal(finest, best.taskName_lbl.Colour));
        Tap(page.buttonA_go);
        Answer("There is a five-star quest among them. Draw others for 10 bound jade anyway?", "Cancel");
        var next = page.itemDataList[0].GetTaskID();
        foreach (var word in new[] { "Accept", "Go" })
        {
            var taken = page.itemDataList.Find(other => other.GetTaskID() == next)!;
            Assert.EndsWith(word, taken.buttonA_lbl.Text);
            Tap(taken.buttonA_go);
            Hands.Wait(0.5f);
        }
        Assert.Equal((true, next), (DisplayMap.mIsDoingTask, DisplayMap.mIsDoingTaskID));
    }

    [Fact]
    public void GoodsAreHandedOverOnceAndTheirRingIsClaimedOnce()
    {
        const int Rice = 3211, Second = 3207, Fourth = 3209;
        Command("/level 30");
        foreach (var goods in new[] { Rice, Rice + 1, Rice + 2 }) Own(goods, 2);
        var board = Open<CommercialTaskPanel>(Trade);
        Sight.Is("""
            After 2 errands | After 4 errands | After 5 errands
            Trade Errands
            Done today 0/5 | [Carter's Token 2] | [Silk for the Road] | [Worn Treasure Map]
            0% | (button-grey) | Not finished | (button-grey) | Not finished | (button-grey) | Not finished
            …[Silver 3200] | [Old Coin 2] | Ask for help | Load goods
            …
            [Silver 2700] | [Old Coin 2] | Go
            …
            New errands every morning at five
            """, board);
        // He fights on behind the board.
        const int Toll = 5001;
        Player.Tell(Choices.State(Toll, new Quest { State = 2, Count = 5 }, waits: true));
        Hands.Wait(0.5f);
        Assert.Contains("(5/6)", Sight.Of(board.mItems[Toll]));
        var deliveries = board.mItems.Values.Where(errand => errand.mTaskType == TaskTypeEnum.Box).ToArray();
        Assert.Equal(2, deliveries.Length);
        // Somebody brings the goods of the first.
        Tap(deliveries[0].btn_getHelp);
        Hands.Wait(0.5f);
        Hands.Tap("Ask for help");
        Hands.Wait(8);
        Assert.True(deliveries[0].btn_finish.Active);
        Tap(deliveries[1].btn_getHelp);
        Hands.Wait(0.3f);
        Assert.Contains("You can ask again in a minute.", Words);
        Tap(deliveries[1].btn_loading);
        Hands.Wait(0.5f);
        Assert.Equal(1, new[] { Rice, Rice + 1, Rice + 2 }.Count(goods => Player.Count(goods) < 2));
        foreach (var errand in deliveries)
        {
            var silver = Player.Count(Money.Silver);
            Tap(errand.btn_finish);
            Hands.Wait(0.5f);
            // Goods pay more than a way.
            Assert.Equal((true, silver + 3200), (errand.overTask_spr.ActiveSelf, Player.Count(Money.Silver)));
            Assert.DoesNotContain("•", Sight.Of(errand));
        }
        Assert.Contains("2/5", board.taskProgress_label.Text);
        Sight.Is("""
            After 2 errands | After 4 errands | After 5 errands
            Trade Errands
            Done today 2/5 | [Carter's Token 2] | [Silk for the Road] | [Worn Treasure Map]
            40% | Claim | • | (button-grey) | Not finished | (button-grey) | Not finished
            …(stamp-done)…
            """, board);

        var prizes = (Player.Count(Second), Player.Count(Fourth));
        Tap(board.cacheItemsTb[0].btn_getRewards);
        Hands.Wait(0.5f);
        ToServer.TaskRunBusiness.ClaimRingReward(new() { nRing = 2 });
        ToServer.TaskRunBusiness.ClaimRingReward(new() { nRing = 4 });
        Hands.Wait(0.5f);
        Assert.Equal((prizes.Item1 + 2, prizes.Item2), (Player.Count(Second), Player.Count(Fourth)));
        Assert.Contains("40% | (button-grey) | Not finished | (button-grey) | Not finished | (grey) | Claimed", Sight.Of(board));
    }

    [Fact]
    public void TheDailyPageTellsOfTheChosenKind()
    {
        Command("/level 30");
        JsonDB.task_gcldDBDict[870102] = new() { _t_name = "The Siege", _t_shortdesp = "Take the gate", _t_longdesp = "It has stood for a hundred years." };
        var page = Open<DailyTaskPanelView>(Daily);
        Sight.Is("""
            Errands in town (0/2) | •
            (row-on)
            Available
            Guard (0/3) | •
            Available
            Crusade (0/5) | •
            Available
            Nation errands (0/2) | •
            Available
            Escort (0/3) | •
            Available
            Beacons (0/1)
            Lv 39!
            Enemy land (0/2)
            Lv 42!
            """, page.taskItem_grid.Node);
        var rounds = page.itemViewList.Single(row => row.TaskType == DailyTaskType.Guard);
        Assert.EndsWith("(0/3)", rounds.taskName_lbl.Text);
        Assert.Equal("Available", rounds.taskState_lbl.Text);
        rounds.ItemClick();
        Sight.Is("""
            …
            Guard (0/3) | (row-on)
            Available | New every morning at five
            …
            What to do
            … | Speak with Captain Han
            …
            Available | Rewards
            … | [Experience 6200] | [Bound jade 10] | [Sack of Rice]
            …
            … | Go
            …
            """, page);
        Assert.All(page.itemViewList, row =>
        {
            var (quest, state) = Math.DivRem(row.DefaultTaskId, 100);
            Assert.Equal(TaskSteps.Of(quest, state).t_name, DailyDetail.Of(row.TaskType, row.DefaultTaskId)?.Name);
        });
        // When no errand is left, the quest of the guild's pig stands in their row.
        Assert.Equal("Uninvited Relatives", DailyDetail.Of(DailyTaskType.Daily, 880101)?.Name);

        rounds.InitData("Siege", 1, DailyTaskType.Gcld, 870102, null);
        rounds.ItemClick();
        Assert.Equal(("Take the gate", "It has stood for a hundred years."), (page.taskTargetDesc_lbl.Text, page.taskDesc_lbl.Text));
        Assert.False(page.doTask_go.ActiveSelf);
    }

    [Fact]
    public void TheDailyPageThatStaysOpenOverNightCountsAnew()
    {
        Command("/veteran");
        var page = Open<DailyTaskPanelView>(Daily);
        Assert.Contains("Guard (3/3)", Sight.Of(page));
        Assert.Contains("Done today", Sight.Of(page));
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(1);
        Assert.Contains("Guard (0/3)", Sight.Of(page));
        Assert.DoesNotContain("Done today", Sight.Of(page));
    }

    [Fact]
    public void AFinishedQuestIsClaimedOnTheDailyPage()
    {
        const int Finished = 3;
        Command("/level 39");
        var quests = World.Server.World.Get<DailyQuests>();
        var (id, errand) = Player.Role.Quests.Single(quest => quests.Has(quest.Key));
        // The errand before it is over, and stays in his book.
        var (book, before) = (My.Character.mTasks, id == 6001 ? 6002 : 6001);
        book.Remove(id);
        book[before] = new InterMsg.InterTask { mTaskID = before };
        errand.State = Finished;
        quests.Greet(Player);
        var page = Open<DailyTaskPanelView>(Daily);
        var listed = World.Server.World.Services.OfType<QuestFamily>()
            .Where(family => page.itemViewList.Exists(row => (int)row.TaskType == family.Kind));
        Assert.Subset(RedPointTipsData.Behind(Daily).ToHashSet(), listed.Select(family => family.Function).ToHashSet());
        var errands = page.itemViewList.Single(row => row.TaskType == DailyTaskType.Daily);
        errands.ItemClick();
        Assert.Contains(page.reward_grid.GetChildList(), cell => cell.GetBelow<PubItemView>()!.itemParam!.mTypeID == Money.Experience);
        Assert.Contains("Beacons (0/1) | •\nAvailable", Sight.Of(page.taskItem_grid.Node));
        Assert.StartsWith("Errands in town (0/2) | •\n(row-on)\nReady", Sight.Of(page));
        var jade = Player.Count(Money.BoundJade);
        var go = Hands.PlaceOn(page.doTask_go);
        Hands.Tap(go);
        Hands.Wait(0.2f);
        Hands.Tap(go);
        Hands.Wait(1);
        Assert.Equal((1, jade + 10), (quests.DoneToday(Player), Player.Count(Money.BoundJade)));
        // The next one waits, and the second tap of two has not set out for it.
        Assert.EndsWith("(1/2)", errands.taskName_lbl.Text);
        Assert.Equal(("Available", true), (errands.taskState_lbl.Text, CanTap(page.doTask_go)));
    }

    [Theory]
    [InlineData(Functions.Bounties, "Accept", "Go")]
    [InlineData(Functions.Bounties, "Story", "Go")]
    [InlineData(Functions.Bounties, "Fragments", "Go")]
    [InlineData(Daily, "Go")]
    [InlineData(Border, "Accept", "Go")]
    [InlineData(Trade, "Go")]
    public void ThePageOfTheDayComesBackWhenAQuestPageIsClosedButNotWhenHeSetsOut(int page, params string[] buttons)
    {
        Command("/level 40");
        Open<DailyPanelDataView>(Functions.DailyPage);
        Open<QxWindow>(page);
        Tap(QxWindowMgrView.Instance!.GetCloseTransform()!);
        Hands.Wait(0.5f);
        Assert.NotNull(Seen<DailyPanelDataView>());
        Open<QxWindow>(page);
        Press(buttons);
        Assert.False(QxWindowMgrView.IsOpen);
    }

    private T Open<T>(int function) where T : Component
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1);
        return Ui.Root.GetBelow<T>(inactive: false)!;
    }

    /// <summary>He has just so many, whatever he was given before.</summary>
    private void Own(int item, int count)
    {
        Player.Pay(new Pile(item, Player.Count(item)));
        Player.Reward(new Pile(item, count));
        Hands.Wait(0.5f);
    }

    private void Type(Node field, int digit)
    {
        Tap(field);
        Hands.Wait(0.5f);
        Ui.Root.GetBelow<NumkeyboardData>(inactive: false)!.GetLogic<NumkeyboardLogic>()!.InputNum(digit);
        UIManager.GetInstance().Close("numkeyboard");
        Hands.Wait(0.3f);
    }

    private void Answer(string question, string answer)
    {
        Hands.Wait(0.5f);
        Assert.Contains(question, Words);
        Hands.Tap(answer);
        Hands.Wait(0.5f);
    }
}
