using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class BountyPageTests : MainScreen
{
    private static RewardTaskPanelView Page => Ui.Root.GetBelow<RewardTaskPanelView>()!;

    [Fact]
    public void EachButtonTakesThePriceThatStandsBesideIt()
    {
        Command("/level 50");
        Command($"/give {Money.BoundJade} 500");
        SystemOpenUtil.OpenPanel(Functions.Bounties);
        Hands.Wait(1);
        Sight.Is("""
            Wanted | Round 1
            …
            …
            Rewards | With the last one today
            <…>
            [Experience 14.1K] | [Silver 4300] | [Hunt points 10] | [Treasure Map] | [Crusade Order I 3]
            (money-jade-bound) | 5 | (money-jade-bound) | 2
            … | Finish now | Another one | Accept
            ★…
            Bounties done today | 0 | /10 | 10 left today, each with double reward
            (money-hunt) | Finish all
            0% | (money-jade-bound) | 150
            """, Page);
        // The second tap of two exchanges no quest that nobody has seen.
        Buy(Page.refreshTask_go, Page.refreshMoney_lbl, taps: 2);
        // On a slow line the state of the day comes later than the quest. Whoever has seen that one need not wait again.
        Tap(Page.refreshTask_go);
        Hands.Wait(0.5f);
        ToServer.task.BountyTask();
        Hands.Wait(0.3f);
        Buy(Page.refreshTask_go, Page.refreshMoney_lbl);
        Buy(Page.onekeyFinish_go, Page.onekeyNeedMoney_lbl);

        var (id, quest) = Player.Role.Quests.Single(quest => InterTask.IsRewardTask(quest.Key) && quest.Value.State > 0);
        quest.State = QuestFamily.Finished;
        Assert.Contains("""
            Bounties done today | 1 | /10 | 9 left today, each with double reward
            (money-hunt) | Finish all
            10% | (money-jade-bound) | 135
            """, Sight.Of(Page));
        Player.Tell(Choices.State(id, quest, waits: true));
        Assert.True(Hands.WaitFor(() => Session.mRedPointDic.GetValueOrDefault(Functions.Bounties) == 1));
        Assert.Contains("(money-jade-bound) | 5 | (money-jade-bound) | 10", Sight.Of(Page));
        Buy(Page.doubleFinishTask_go, Page.doubleFinishMoney_lbl);
        Assert.True(Hands.WaitFor(() => Session.mRedPointDic.GetValueOrDefault(Functions.Bounties) == 0));

        // The day turns while he reads: all rings are open again.
        Assert.Equal("120", Page.onekeyNeedMoneyAll_lbl.Text);
        Tap(Page.onekeyFinishAll_go);
        Hands.Wait(0.5f);
        Assert.True(CommTipData.IsAsking);
        Command("/day");
        Hands.Wait(1);
        // The question named the old price.
        Assert.Equal(("150", false), (Page.onekeyNeedMoneyAll_lbl.Text, CommTipData.IsAsking));

        // Only the rings that are left cost something. Whoever has just so much can pay.
        Player.Pay(new Pile(Money.BoundJade, Player.Count(Money.BoundJade) - int.Parse(Page.onekeyNeedMoneyAll_lbl.Text)));
        Hands.Wait(0.5f);
        Assert.Equal(ColorFormatHelper.GetEnoughColor(true, false), Page.onekeyNeedMoneyAll_lbl.Colour);
        Buy(Page.onekeyFinishAll_go, Page.onekeyNeedMoneyAll_lbl);
        Assert.True(Page.noTaskTips_go.ActiveSelf);
        Sight.Is("""
            Wanted
            (stamp-done)
            All done for today. This is what you earned.
            With the last one today
            <…>
            [Treasure Map] | [Crusade Order I 3]
            …
            ★…
            Bounties done today | 10 | /10
            (money-hunt)
            100%
            """, Page);
        Assert.Equal(ColorFormatHelper.GetEnoughColor(false, true), Page.refreshMoney_lbl.Colour);

        Command("/day");
        Hands.Wait(1);
        Assert.Equal((false, true), (Page.noTaskTips_go.ActiveSelf, Page.taskDataPanel_go.ActiveSelf));
    }

    [Fact]
    public void WhoTakesABountyIsLedToItsPrey()
    {
        Command("/level 20");
        SystemOpenUtil.OpenPanel(Functions.Bounties);
        Hands.Wait(1);
        Tap(Page.getTask_go);
        Hands.Wait(1);
        Assert.Contains("(money-jade-bound) | 5!", Sight.Of(Page));
        DisplayMap.mIsDoingTask = false;
        Tap(Page.gotoNow_go);
        Hands.Wait(1);
        Assert.True(DisplayMap.mIsDoingTask && InterTask.IsRewardTask(DisplayMap.mIsDoingTaskID));
        Assert.Contains("[Bounty] Round 1 (Running)\n", Sight.Of(Seen<MiniTaskControllerData>()));

        // Handed in for nothing, it makes way for the next one.
        Player.Reward(new Pile(Money.BoundJade, 5));
        var (id, quest) = Player.Role.Quests.Single(quest => InterTask.IsRewardTask(quest.Key) && quest.Value.State > 0);
        quest.State = QuestFamily.Finished;
        Player.Tell(Choices.State(id, quest, waits: true));
        SystemOpenUtil.OpenPanel(Functions.Bounties);
        Hands.Wait(1);
        Tap(Page.finishTask_go);
        Hands.Wait(1);
        Assert.Contains("Wanted | Round 2\n", Sight.Of(Page));
        Assert.Contains("Bounties done today | 1 | /10 | 9 left today", Sight.Of(Page));
        Assert.Equal(5, Player.Count(Money.BoundJade));
    }

    private void Buy(Node button, Label price, int taps = 1)
    {
        var (jade, asked, place) = (Player.Count(Money.BoundJade), int.Parse(price.Text), Hands.PlaceOn(button));
        for (; taps > 0; taps--) Hands.Tap(place);
        Hands.Wait(0.5f);
        if (CommTipData.IsAsking) Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal(jade - asked, Player.Count(Money.BoundJade));
    }
}
