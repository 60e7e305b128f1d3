using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using QiTianLe;

namespace Lantern.Tests;

public sealed class SevenDayTests : MainScreen
{
    private const int Stone = 1217, Pouch = 3054;

    private static SevenHappyPanelView Panel => Ui.Root.GetBelow<SevenHappyPanelView>(inactive: false)!;

    private static string[] Entries =>
        [.. Ui.Root.GetAllBelow<SevenDaySampleItemView>(inactive: false).Select(entry => entry.content_lbl.Text)];

    [Fact]
    public void TheEntryLeadsToTheTaskWhichPaysOnceAndTomorrowIsRefused()
    {
        Command("/level 9");
        Hands.Wait(1);
        Assert.Contains("8/8", Entries[0]);
        Tap(Ui.Root.GetAllBelow<SevenDaySampleItemView>(inactive: false)[0].bg_go);
        Hands.Wait(1.5f);
        Assert.Equal((1, 1, 2), (Panel.mDay, Panel.mType, Panel.taskTypeList.Count));
        Sight.Is("""
            Seven Days
            (tab-top-on) | Day 1 | • | (grey) | Day 2 | (grey) | Day 3 | (grey) | Day 4 | (grey) | Day 5 | (grey) | Day 6 | (grey) | Day 7
            •
            (tab-sub-on) | First Steps | Keen Edges
            Reach level 8 | •
            [Strengthening Stone 3] | +10 | Claim
            100% | 8 / 8
            Defeat 20 monsters
            [Silver 1000] | [Paper Lantern 5] | +10 | Go
            <33001> | 0% | 0 / 20
            Finish 5 quests
            [Errand Token] | +10 | Go
            0% | 0 / 5
            Progress | Gem Pouch | Bound jade | Fine Gear Chest | Wicker Basket | Lantern Bearer's Sash
            0/400 | (grey) | Claim rewards
            … | [Gem Pouch 3] | [Bound jade 100] | [Fine Gear Chest 2] | [Wicker Basket] | [Lantern Bearer's Sash]
            Friday, 25 September 2026 - Friday, 02 October 2026 | 0% | Ends in __ d __:__:__
            At 80 | At 160 | At 240 | At 320 | At 400
            """, Panel);
        Assert.Contains("8 / 8", Hands.Words(Panel.taskList[0].Node));
        var before = Player.Count(Stone);
        // The second tap of two is not for the way to the next task, which lies there by then.
        var claim = Hands.PlaceOf("Claim");
        Hands.Tap(claim);
        Hands.Wait(0.2f);
        Hands.Tap(claim);
        Hands.Wait(1);
        Assert.Equal([111], Panel.taskList.Select(row => row.taskNode!).Where(task => task.nState == 2).Select(task => task.nId));
        ToServer.QiTianLe.ClaimTaskReward(new() { nId = 111 });
        // What he has done already counts tomorrow.
        Player.Did(Deed.Levelled, 0, 12);
        ToServer.QiTianLe.ClaimTaskReward(new() { nId = 211 });
        ToServer.QiTianLe.TasksOfDay(new() { nDay = 2 });
        Hands.Wait(1);
        Assert.Equal((before + 3, "10/400"), (Player.Count(Stone), Panel.score_lbl.Text));
        Assert.Contains("10/400 | (grey) | Claim rewards", Sight.Of(Panel));
        Hands.Tap("Day 2");
        Hands.Wait(0.5f);
        Assert.Equal(1, Panel.mDay);

        Command("/day");
        Hands.Wait(1);
        Hands.Tap("Day 2");
        Hands.Wait(0.5f);
        Assert.Equal(2, Panel.mDay);
        ToServer.QiTianLe.ClaimTaskReward(new() { nId = 211 });
        Hands.Wait(0.5f);
        Assert.Equal((before + 8, "20/400"), (Player.Count(Stone), Panel.score_lbl.Text));
        Command("/day 6");
        Hands.Wait(1);
        Assert.Empty(Entries);
        Assert.False(SystemOpenUtil.CheckUIDOpen($"{Functions.SevenDays}"));
        ToServer.QiTianLe.ClaimTaskReward(new() { nId = 113 });
        Hands.Wait(0.5f);
        Assert.Contains("The seven days are over.", Words);
    }

    [Fact]
    public void PrizesOnTheWayArePaidOnceAndASecondAnswerDoublesNoMarker()
    {
        Command("/level 9");
        var book = Player.Keep<SevenDays.SevenDayBook>();
        book.Claimed.UnionWith(JsonDB.QiTianLeDBDict.Keys.Take(8));
        UIManager.OpenPanel(SevenHappyPanelView.PanelName);
        Hands.Wait(1);
        ModelManager.Instance.Get<WonderfulActivityViewData>().Send_OpenPanel();
        Hands.Wait(0.5f);
        Assert.Equal(5, Panel.arrowParent_tf.Children.Count(marker => marker.ActiveSelf));
        Assert.Contains("| 20% | Ends in", Sight.Of(Panel));
        Assert.Equal([true, false], Panel.dayBtnList.Take(2).Select(day => day.finish_go!.ActiveSelf));
        Assert.Contains("80/400 | •", Sight.Of(Panel));
        Assert.Contains("""
            [Gem Pouch 3] | [Bound jade 100] | [Fine Gear Chest 2] | [Wicker Basket] | [Lantern Bearer's Sash] | Claim rewards
            """, Sight.Of(Panel));
        var before = Player.Count(Pouch);
        Hands.Tap("Claim rewards");
        Hands.Wait(0.5f);
        Hands.Tap("Claim rewards");
        Hands.Wait(0.5f);
        Assert.Equal((before + 3, false), (Player.Count(Pouch), Panel.isCanGet));
        Assert.Contains("[Gem Pouch 3] | (tick) | [Bound jade 100]", Sight.Of(Panel));
    }

    [Fact]
    public void RowsAreOrderedByWhatCanBeClaimedAndUnknownTasksAreLeftOut()
    {
        Command("/level 9");
        UIManager.OpenPanel(SevenHappyPanelView.PanelName);
        Hands.Wait(1);
        (int Id, int State)[] tasks = [(113, 2), (112, 0), (9999, 1), (111, 1)];
        Tell(2046, 2, new S_C_RecDailyData { list = [.. tasks.Select(task => new TaskDataNode { nId = task.Id, nState = task.State })] });
        Assert.Equal([111, 112, 113], Panel.taskList.Select(row => row.taskNode!.nId));

        Command("/level 30");
        ToServer.QiTianLe.TasksOfDay(new() { nDay = 1 });
        Hands.Wait(0.5f);
        Hands.Tap("Keen Edges");
        Hands.Wait(0.5f);
        Hands.Tap("Go");
        Hands.Wait(1);
        Assert.NotNull(Ui.Root.GetBelow<EquipHardenPanelView>(inactive: false));
    }
}

public sealed class SevenDayLoginTests
{
    [Fact]
    public void TheMarksStayAfterANewLogin()
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(first.Player, 9);
        first.Say("QiTianLe", 103, new C_S_GetTaskAwards { nId = 111 });
        first.Wait();
        var again = new Visitor(server).Enter("Lin");
        again.Say("QiTianLe", 101, new C_S_GetDailyData { nDay = 1 });
        again.Wait();
        Assert.Equal(2, again.Records<S_C_RecDailyData>(2046, 2)[^1].list.Find(task => task.nId == 111)!.nState);
        Assert.DoesNotContain(again.Records<S_C_MainPanelDisPlay>(2046, 5)[^1].taskList, task => task.nId == 111);
    }
}
