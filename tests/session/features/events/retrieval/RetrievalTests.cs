using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using ResourceRecover;

namespace Lantern.Tests;

public sealed class RetrievalTests : MainScreen
{
    private const int House = 113105;

    private static WinLookingForPanelView Window => Ui.Root.GetBelow<WinLookingForPanelView>(inactive: false)!;

    private static ZhaoHuiPanelData Page => Ui.Root.GetBelow<ZhaoHuiPanelData>(inactive: false)!;

    private static string[] Shown => [.. Ui.Root.GetAllBelow<WinLfMItemView>(inactive: false).Select(row => row.title_lbl.Text)];

    [Fact]
    public void WhatIsBoughtBackIsGoneFromBothPages()
    {
        Command("/level 12");
        Player.Did(Deed.Played, House, 1);
        Command("/day");
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(1194);
        Hands.Wait(1);
        Assert.Equal(["Bounties x10", "Counting House", "Hall of Echoes x2"], Shown);
        Assert.Contains("What You Missed", Words);
        Sight.Is("""
            What You Missed
            (money-silver) | 2000 | (money-jade-bound) | 10
            (31213) | Bounties x10 | (money-exp) | (money-exp)
            3200 | Take 80% | 4000 | Take 100%
            (money-silver) | 600 | (money-jade-bound) | 3
            (31035) | Counting House | (money-gold) | (money-gold)
            1120 | Take 80% | 1400 | Take 100%
            Hall of Echoes x2 | (money-silver) | 1200 | (money-jade-bound) | 6
            (31186) | (money-exp) | (money-exp)
            3000 experience | 2400 | Take 80% | 3000 | Take 100%
            What you left undone on the day before, given back until five in the morning.
            (money-silver) | 19540
            (money-jade-bound) | 0
            (money-silver) | 3800 | All for silver | (money-jade-bound) | 19 | All for bound jade
            """, Window);

        var icon = Ui.Root.GetAllBelow<WinLfWinItemView>(inactive: false)[^2].bg_spr.Node;
        Tap(icon);
        Hands.Wait(0.5f);
        var tip = Seen<WinLfGetItemTipPanelView>();
        Assert.Equal("What comes back\n[Experience 2400]", Sight.Of(tip));
        // It opens towards the middle of the window.
        Assert.True(tip.content_go.Position.X < icon.Position.X);
        UIManager.GetInstance().Close(WinLfGetItemTipPanelView.panelName);

        var (silver, gold) = (Player.Count(Money.Silver), Player.Count(Money.Gold));
        var house = Ui.Root.GetAllBelow<WinLfMItemView>(inactive: false).Single(row => row.GetSlefDb!._t_id == 401);
        Tap(house.button1_go);
        Hands.Wait(0.5f);
        Buy(401, 1);
        Assert.Equal((silver - 600, gold + 1120), (Player.Count(Money.Silver), Player.Count(Money.Gold)));
        Assert.Contains(Ui.Root.GetAllBelow<WinLfMItemView>(inactive: false), row => row is { state: 1, GetSlefDb._t_id: 401 });
        var rest = (Window.rDGold1_lbl.Text, Window.rDGold2_lbl.Text);
        Tap(Window.close_go);
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(1194);
        Hands.Wait(1);
        Assert.Equal((Window.rDGold1_lbl.Text, Window.rDGold2_lbl.Text), rest);
        Tap(Window.close_go);
        Hands.Wait(0.5f);

        Hands.Tap("Welfare");
        Hands.Wait(1);
        Hands.Tap("Missed");
        Hands.Wait(0.5f);
        Assert.Equal([400, 402], Page.zhaoHuiItems.Select(row => row.mID));
        Assert.Contains("Missed, for Gold", Words);
        Sight.Is("""
            Missed, for Gold
            What you left undone on the day before, given back until five in the morning.
            Bounties x10 | [Experience 4000] | [Silver 2300] | (money-gold) | 10000 | (money-jade) | 10 | Take back
            Hall of Echoes x2 | [Experience 3000] | (money-gold) | 4000 | (money-jade) | 4 | Take back
            40% free | (money-gold) | 14000 | 70% for gold | (money-jade) | 14 | 100% for jade
            """, Page);
        Player.Reward(new Pile(Money.Jade, 100));
        var jade = Player.Count(Money.Jade);
        var echoes = Page.zhaoHuiItems[1];
        echoes.ZhaoHui();
        Hands.Wait(0.5f);
        Sight.Is("""
            How much of it do you want back?
            In full it would be:
            [Experience 3000]
            (money-gold) | 4000 | (money-jade) | 4
            40% free | 70% for gold | 100% for jade
            """, Seen<BackItemData>());
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        echoes.ReBack_click("2");
        Hands.Wait(0.5f);
        var question = Ui.Root.GetBelow<BackItemData>(inactive: false)!;
        Assert.Equal(echoes.xyLab.Text + " jade", question.jinB.Text);
        Sight.Is("""
            Take 100% for jade
            4 jade
            [Experience 3000]
            Take back
            """, question);
        Tap(question.OK_Btn);
        Hands.Wait(0.5f);
        Assert.Equal(echoes.xyLab.Text, $"{jade - Player.Count(Money.Jade)}");
        Hands.Tap("70% for gold");
        Hands.Wait(0.5f);
        Sight.Is("""
            All for gold
            70% of everything for 10000 gold
            (money-gold) | 10000
            (money-courage) | 0 | (money-honour) | 0 | (money-exp) | 2800 | (money-gold) | 0
            [Experience 2800] | [Silver 1610]
            Take back
            """, Seen<ReBackPanelData>());
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Assert.Equal([400], Page.zhaoHuiItems.Where(row => row.Node.ActiveSelf).Select(row => row.mID));
        Hands.Tap("40% free");
        Hands.Wait(0.5f);
        Sight.Is("""
            All for nothing
            40% of everything you missed
            [Experience 1600] | [Silver 920]
            Take back
            """, Seen<ReBackPanelData>());
        Hands.Tap("Take back");
        Hands.Wait(0.5f);
        Assert.True(Page.wuZhaoHui.ActiveSelf);
        Buy(400, 2);
        Assert.Contains("There is nothing left to take back.", Words);

        // Another day was missed. Silver comes back as well, so the jade tells how it was paid.
        Command("/day");
        SystemOpenUtil.OpenPanel(1194);
        Hands.Wait(1);
        Assert.All(Ui.Root.GetAllBelow<WinLfMItemView>(inactive: false), row => Assert.Equal(0, row.state));
        Player.Reward(new Pile(Money.Silver, 9000), new Pile(Money.BoundJade, 900));
        Hands.Wait(0.5f);
        var (bound, level) = (Player.Count(Money.BoundJade), (Player.Level, Player.Role.Experience));
        Hands.Tap("All for silver");
        Hands.Wait(0.5f);
        Assert.Equal(bound, Player.Count(Money.BoundJade));
        Assert.NotEqual(level, (Player.Level, Player.Role.Experience));
        Assert.Null(Window);
        Command("/day");
        SystemOpenUtil.OpenPanel(1194);
        Hands.Wait(1);
        silver = Player.Count(Money.Silver);
        var price = int.Parse(Seen<WinLookingForPanelView>().rDGold2_lbl.Text);
        Hands.Tap("All for bound jade");
        Hands.Wait(0.5f);
        Assert.Contains($"Take everything back in full for {price} bound jade?", Words);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal(bound - price, Player.Count(Money.BoundJade));

        // The page of the welfare window lies open while the day turns.
        Command("/day");
        Hands.Wait(0.5f);
        (jade, var all) = (Player.Count(Money.Jade), Page.mAll_diamond);
        Assert.NotEqual("0", all);
        Hands.Tap("100% for jade");
        Hands.Wait(0.5f);
        Assert.Contains($"(money-jade) | {all}\n", Sight.Of(Seen<ReBackPanelData>()));
        Hands.Tap("Take back");
        Hands.Wait(0.5f);
        Assert.Equal(all, $"{jade - Player.Count(Money.Jade)}");

        // Later there is more to miss than the page shows at first.
        Command("/level 30");
        Command("/day");
        Hands.Wait(1);
        var rows = Page.m_ItemGrid.GetChildList().Select(row => row.Get<TaskZhaoHuiItemData>()!).ToArray();
        Assert.True(rows.Length > 10);
        Assert.Equal(Page.mAll_gold, $"{rows.Sum(row => int.Parse(row.ylLab.Text))}");
    }

    [Fact]
    public void WhoeverCannotPayGetsNothingBack()
    {
        Command("/level 12");
        Command("/day");
        Assert.True(Player.Pay(new Pile(Money.Silver, Player.Count(Money.Silver)), new Pile(Money.Gold, Player.Count(Money.Gold))));
        var level = (Player.Level, Player.Role.Experience);
        Buy(402, 1);
        Buy(402, 3);
        Buy(999, 2);
        My.Session.LuaMsg("activitywindow", 400, "20");
        My.Session.LuaMsg("activitywindow", 200, "4029");
        Hands.Wait(0.5f);
        Assert.Equal(level, (Player.Level, Player.Role.Experience));
        Assert.Empty(Player.Keep<Retrieval.MissedActivities>().Returned);
    }

    [Fact]
    public void ALaterListReplacesTheOneBefore()
    {
        var logic = ModelManager.Instance.Get<WinLookingForPanelLogic>();
        logic.ReceivePanelData(new S_C_ResourcePanel { resourceList = { new() { nId = 400 }, new() { nId = 401, nState = -1 } } });
        Assert.False(logic.MainPanelIsGet());
        logic.ReceivePanelData(new S_C_ResourcePanel { resourceList = { new() { nId = 401, nState = 1 } } });
        Assert.True(logic.MainPanelIsGet());
        logic.ReceiveResourceInfo(new ResourceInfo { nId = 402 });
        Assert.False(logic.MainPanelIsGet());
    }

    private void Buy(int id, int way)
    {
        ToServer.ResourceRecover.RetrieveOneActivity(new() { nId = id, nClickType = way });
        Hands.Wait(0.5f);
    }
}

public sealed class RetrievalRowTests
{
    /// <summary>The window shows the text of the row, and the server pays by percent.</summary>
    [Fact]
    public void TheSilverWayPromisesWhatItPays()
    {
        TableFiles.Load();
        foreach (var row in JsonDB.resource_recoverDBDict.Values)
        {
            foreach (var level in new[] { 12, 35, 80 })
            {
                var full = Parse.Piles(LevelBands.Find(row._perc_100_reward, level) ?? "").Select(pile => pile with { Count = pile.Count * 80 / 100 });
                Assert.Equal(full.Where(pile => pile.Count > 0), Parse.Piles(LevelBands.Find(row._perc_80_reward, level) ?? ""));
            }
        }
    }

    [Theory]
    [InlineData(49, "a")]
    [InlineData(59, "b")]
    [InlineData(60, "c")]
    [InlineData(250, null)]
    public void TheFirstBandThatIsHighEnoughCounts(int level, string? list) => Assert.Equal(list, LevelBands.Find("1-x*z#1-49*a#50-59*b#60-200*c", level));
}
