using Activitywindow;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class CalendarTests : MainScreen
{
    private const int EarlyChest = 4351, Token = 1702;
    private const int Echoes = 113102, House = 113105;

    private static DailyPanelDataView Page => Ui.Root.GetBelow<DailyPanelDataView>(inactive: false)!;

    [Fact]
    public void DoingSomethingFillsTheBarAndItsChestPaysOnce()
    {
        Command("/level 12");
        Open(Functions.DailyPage);
        var row = Page.cacheDailyItems[101];
        Assert.Equal((0, true), (row.taskState, row.JoinBtn.ActiveSelf));
        Sight.Is("""
            Counting House | •
            Gold
            (31035) | Done 0/2
            Points 0/20 | Go
            """, row);
        row.ClickItem();
        Assert.Equal((row.Entry!.Name, $"{row.Entry.Level}"), (Page.label_ActivityName_lbl.Text, Page.label_ActivityLevel_lbl.Text));
        Sight.Is("""
            Counting House
            Its guards spill their coins with every blow. Pick up what you can carry; they will not count.
            Who | Alone
            <31010> | When | All day, new at 05:00
            Level | 10 | Points | 10 for each of 2
            Rewards
            [Gold] | [Silver]
            Coin Guard
            Go
            """, Page.Go_DesPanel);
        Page.ClickHideDesPanel();
        Player.Did(Deed.Played, House, 2);
        Hands.Wait(0.5f);
        Assert.Equal((1, true, false), (row.taskState, row.Accomplish.ActiveSelf, row.JoinBtn.ActiveSelf));
        // Nothing is left to gain there, so it makes room for the others.
        Assert.True(row.Node.SiblingIndex > Page.cacheDailyItems[102].Node.SiblingIndex);

        Hands.Wait(0.5f);
        Assert.Equal(("20", 1), (Page.NowactiveValue_label.Text, Page.listActiveItems[0].mState));
        Assert.Contains("""
            20 | New at 05:00
            20 | 40 | 20% | 60 | 80 | 100
            """, Sight.Of(Page));
        Assert.Equal("chest-ready", Page.listActiveItems[0].icon_tex.SpriteName);
        Tap(Page.listActiveItems[0].Node);
        Hands.Wait(0.5f);
        Assert.Equal("chest-open", Page.listActiveItems[0].icon_tex.SpriteName);
        ToServer.activitywindow.ClaimActivityPointChest("1");
        ToServer.activitywindow.ClaimActivityPointChest("2");
        Hands.Wait(0.5f);
        Assert.Equal((1, 0, 2), (Player.Count(EarlyChest), Player.Count(EarlyChest + 1), Page.listActiveItems[0].mState));
        Sight.Is("""
            Counting House | Gold
            (31035) | Done 2/2
            Points 20/20 | (stamp-done)
            """, row);
        Command("/day");
        Hands.Wait(1);
        Assert.Equal(("0", 0, 0), (Page.NowactiveValue_label.Text, row.taskState, Page.listActiveItems[0].mState));
        Player.Did(Deed.Played, House, 2);
        Hands.Wait(1);
        Tap(Page.listActiveItems[0].Node);
        Hands.Wait(0.5f);
        Assert.Equal(2, Player.Count(EarlyChest));
    }

    [Fact]
    public void WhatAVeteranHasDoneStandsOnEveryPageAlike()
    {
        Command("/veteran");
        Assert.Equal((2, 3), (Player.World.Get<Bounties>().DoneToday(Player), Player.World.Get<GuardRounds>().DoneToday(Player)));
        Open(Functions.DailyPage);
        Assert.Contains("Done 2/10", Sight.Of(Page.cacheDailyItems[100]));
        Assert.Contains("Done 0/2", Sight.Of(Page.cacheDailyItems[101]));
        Assert.Equal(1, Page.cacheDailyItems[106].taskState);
    }

    [Fact]
    public void ErrandTokensFinishAnActivityAndUseUpItsEntries()
    {
        Command("/level 16");
        Open(1320);
        var panel = Ui.Root.GetBelow<MiaoRenWuPanelView>(inactive: false)!;
        Assert.All(panel.list_MiaoRenwus, row => Assert.InRange(row.Entry!.Level, 1, Player.Level));
        var echoes = panel.list_MiaoRenwus.Single(row => row.activityID == 102);
        Player.Did(Deed.Played, House);
        Hands.Wait(0.5f);
        Assert.Equal((2, 1), (echoes.MianZuoNum, panel.list_MiaoRenwus.Single(row => row.activityID == 101).MianZuoNum));
        Sight.Is("""
            Hall of Echoes | (31156) | 2
            (31186) | Done 0/2
            Points 0/20 | Finish
            """, echoes);
        Assert.True(Player.Pay(new Pile(Token, Player.Count(Token))));
        Hands.Wait(0.3f);
        echoes.ClickOnKeyAccmp();
        Hands.Wait(0.5f);
        Assert.Contains("You need more errand tokens.", Words);
        ToServer.activitywindow.FinishCalendarActivityAtOnce(new() { nActivityId = 102 });
        Hands.Wait(0.5f);
        Assert.Equal(0, Deeds.Today(Player, new Goal(Deed.Played, Echoes)));

        Player.Reward(new Pile(Token, 5));
        Hands.Wait(0.3f);
        var before = (Player.Level, Player.Role.Experience);
        echoes.ClickOnKeyAccmp();
        Hands.Wait(0.5f);
        ToServer.activitywindow.FinishCalendarActivityAtOnce(new() { nActivityId = 102 });
        ToServer.activitywindow.FinishCalendarActivityAtOnce(new() { nActivityId = 103 });
        Hands.Wait(0.5f);
        Assert.Equal(3, Player.Count(Token));
        Assert.NotEqual(before, (Player.Level, Player.Role.Experience));
        Assert.DoesNotContain(panel.list_MiaoRenwus, row => row.activityID == 102);
        Assert.Equal(2, Player.Today<DailyDungeon.DungeonEntries>().Values.Sum());

        // On the next day it is there again, and so is what he has reached by then.
        panel.GuanBiBtn_click(null);
        Command("/day");
        Command("/level 20");
        Open(1320);
        var next = Ui.Root.GetBelow<MiaoRenWuPanelView>(inactive: false)!.list_MiaoRenwus;
        Assert.Equal(2, next.Count(row => row.activityID is 102 or 106));
    }

    [Fact]
    public void TimedEventsStandByTheirStateAndThenByTheirHour()
    {
        const int ByGuild = 5;
        Command("/level 30");
        JsonDB.bigdealDBDict[91] = new() { _id = 91, _open_time = "23:59", _end_time = "24:00" };
        var order = DailyPanelDataView.SetSortNum(
        [
            Info(1, 0), Info(91, 2), Info(2, 2), Info(3, 3), Info(1, 2, level: 99), Info(1, ByGuild), Info(2, 1, "1/1"), Info(3, 4),
        ]);
        (int, int)[] expected = [(2, 2), (91, 2), (3, 3), (2, 1), (3, 4), (1, 0), (1, 2), (1, ByGuild)];
        Assert.Equal(expected, order.Select(info => (info.nFbId, info.nDisState)));
        JsonDB.bigdealDBDict.Remove(91);

        static DisplayInfo Info(int id, int state, string done = "0/1", int level = 1) =>
            new() { nFbId = id, nDisState = state, strLeftText = done, nLevel = level };
    }

    [Fact]
    public void ATimedEventLetsNobodyInBeforeAndAfterIt()
    {
        const int Quiz = 4;
        Command("/level 30");
        Open(1095);
        foreach (var (state, answer, button) in new[]
        {
            (0, "This is over for today.", "(grey) | Over"), (1, "This has not begun yet.", "Go"), (5, "Join a guild first.", "Go"),
            (2, "Scholar Bai Asks", "Go"),
        })
        {
            DisplayInfo quiz = new() { nFbId = Quiz, nDisState = state, strLeftText = "0/1" };
            Tell(5, 1, new Display_panel { npageState = 1, listDisplayInfo = [quiz] });
            Assert.Matches(@"\d\d:00-\d\d:10", Page.cacheDailyItems[Quiz].label_Num_lbl.Text);
            Page.cacheDailyItems[Quiz].ClickGoIn();
            Hands.Wait(0.5f);
            Assert.Contains(answer, Words);
            Assert.EndsWith(button, Sight.Of(Page.cacheDailyItems[Quiz]));
        }
        // With the news comes its next hour, also when it was won early.
        Command("/time 21:05");
        Tell(5, 1, new Display_panel { npageState = 1, listDisplayInfo = [new() { nFbId = Quiz, nDisState = 1, strLeftText = "0/1" }] });
        Assert.Contains("22:00-22:10", Page.cacheDailyItems[Quiz].label_Num_lbl.Text);
    }

    [Fact]
    public void TheWayToAWarThatAnybodyMayDeclareIsNeverClosed()
    {
        const int NationWar = 34, CampWar = 48;
        Command("/level 50");
        foreach (var (war, answer) in new[] { (NationWar, "All is quiet."), (CampWar, "No Camp War declared") })
        {
            Open(1095);
            Page.cacheDailyItems[war].ClickGoIn();
            Hands.Wait(1);
            Assert.Contains(answer, Words);
        }
    }

    [Theory]
    [InlineData(161)]
    [InlineData(162)]
    public void WhoeverHasNoGuildIsToldSoWhereOneIsNeeded(int activity)
    {
        Command("/level 30");
        Open(Functions.DailyPage);
        Page.cacheDailyItems[activity].ClickGoIn();
        Hands.Wait(0.5f);
        Assert.Contains("Join a guild first.", Words);
    }

    [Fact]
    public void AnActivityLeadsToItsPerson()
    {
        const int VisitTheKing = 190;
        Command("/level 30");
        Command("/go zc 50 50");
        Hands.Wait(5);
        SystemOpenUtil.OpenPanel(Functions.BecomeStronger);
        Hands.Wait(1);
        Open(Functions.DailyPage);
        Page.cacheDailyItems[VisitTheKing].ClickGoIn();
        Hands.Wait(0.5f);
        Assert.Equal("10401", DisplayMap.mLastFindTargetName);
        // What had led him to the page does not come back over his way.
        Assert.False(QxWindowMgrView.IsOpen);
    }

    [Fact]
    public void AnEmptyOrStrangeAnswerBreaksNoPage()
    {
        Command("/level 12");
        Open(Functions.DailyPage);
        Tell(5, 1, new Display_panel());
        Tell(5, 1, new Display_panel { npageState = 1, listDisplayInfo = { new() { nFbId = 999 } } });
        DisplayInfo[] strange = [new() { nFbId = 999, strLeftText = "x" }, new() { nFbId = 101, strLeftText = "x" }];
        Tell(5, 1, new Display_panel { npageState = 0, listDisplayInfo = [.. strange] });
        Tell(5, 5, new HuoYueDu { nPoint = 500, nState = { 1 } });
        Tell(5, 7, new DisplayInfo { nFbId = 12345 });
        Assert.Equal(("500", 1), (Page.NowactiveValue_label.Text, Page.listActiveItems[0].mState));
    }

    [Fact]
    public void ACellOfTheWeekTellsOfItsEvent()
    {
        Command("/level 12");
        Open(1094);
        Sight.Is("""
            Hours | Monday | Tuesday | Wednesday | Thursday | Friday | (cell-on) | Saturday | Sunday
            (31291) | Festival | (31291) | (31291) | (31291) | (31291) | (row-on) | (31291) | (31291) | (31291)
            All day
            …
            Hourly, :00 | Big quiz
            …
            Tap an event to learn more. What runs today is marked.
            """, Ui.Root.GetBelow<WeeklyPanelDataView>(inactive: false)!);
        Hands.Tap("Festival");
        Hands.Wait(0.5f);
        Assert.Contains("The festival of lanterns lasts all week.", Words);
    }

    private void Open(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1.5f);
    }
}

public sealed class CalendarLoginTests
{
    [Fact]
    public void TimesAndChestsAreTheSameAfterANewLogin()
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(first.Player, 12);
        first.Player.Did(Deed.Played, 113105, 2);
        first.Player.Today<Calendar.OpenedChests>()[1] = 1;
        first.Wait();
        var again = new Visitor(server).Enter("Lin");
        again.Say(new InterMsg.cReqCommonLuaMsg { sysname = "activitywindow", msgid = 100, payload = "200"u8.ToArray() });
        again.Say(new InterMsg.cReqCommonLuaMsg { sysname = "activitywindow", msgid = 100, payload = "300"u8.ToArray() });
        again.Wait(100);
        var daily = again.Records<Display_panel>(5, 1).First(page => page.npageState == 0);
        Assert.Equal("2/2", daily.listDisplayInfo.Find(row => row.nFbId == 101)!.strLeftText);
        Assert.Equal([2, 0, 0, 0, 0], again.Records<HuoYueDu>(5, 5)[^1].nState);
    }

    [Fact]
    public void WhoeverWaitsOnThePageSeesAnEventBeginAndEnd()
    {
        var server = Practising.Server();
        var lin = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(lin.Player, 12);
        var timetable = server.World.Get<TimedEvents>();
        foreach (var (change, runs) in new (Action<string>, bool)[] { (name => timetable.Begin(name), true), (name => timetable.End(name), false) })
        {
            change("immortal");
            lin.Wait(100);
            Assert.Equal(runs, lin.Records<Display_panel>(5, 1)[^1].listDisplayInfo.Find(row => row.nFbId == 10)!.nDisState == 2);
        }
    }
}

public sealed class ScheduleTests
{
    private const string Two = "day:1#10:00|20:00#1", Ends = "12:00#22:00";
    private const string Hourly = "day:1#00:10|01:10|02:10#1", HourlyEnds = "00:20#01:20#02:20";

    [Theory]
    [InlineData("10:00", "12:00", "15:00", "10:00-12:00", 600)]
    [InlineData(Two, Ends, "09:00", "10:00-12:00", 600)]
    [InlineData(Two, Ends, "11:30", "10:00-12:00", 1200)]
    [InlineData(Two, Ends, "13:00", "10:00-12:00", 1200)]
    [InlineData(Two, Ends, "21:00", "20:00-22:00", 1200)]
    [InlineData("day:1#00:30|20:00#1", "02:00#22:00", "13:00", "20:00-22:00", 1200)]
    [InlineData(Hourly, HourlyEnds, "00:05", "00:10-00:20", 10)]
    [InlineData(Hourly, HourlyEnds, "00:15", "00:10-00:20", 70)]
    [InlineData(Hourly, HourlyEnds, "00:20", "01:10-01:20", 70)]
    [InlineData("week:1#1|3|5#08:00|18:30", "09:00#19:00", "18:45", "18:30-19:00", 1110)]
    [InlineData("day:1#00:00#1", "24:00", "13:00", null, 0)]
    public void ARowShowsItsHoursAndIsSortedByTheNextOnes(string open, string end, string now, string? shown, int next)
    {
        var schedule = Schedule.Read(open, end)!;
        Assert.Equal((shown, next), (schedule.Shown(TimeOnly.Parse(now, null)), schedule.Next(TimeOnly.Parse(now, null))));
    }

    [Theory]
    [InlineData("day:1#10:00")]
    [InlineData("month:1#10:00#1")]
    public void OtherTextsHaveNone(string open) => Assert.Null(Schedule.Read(open, "12:00"));
}
