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
        Buy(Page.refreshTask_go, Page.refreshMoney_lbl);
        Buy(Page.onekeyFinish_go, Page.onekeyNeedMoney_lbl);

        var (id, quest) = Player.Role.Quests.Single(quest => InterTask.IsRewardTask(quest.Key) && quest.Value.State > 0);
        quest.State = QuestFamily.Finished;
        Player.Tell(Choices.State(id, quest, waits: true));
        Assert.True(Hands.WaitFor(() => Session.mRedPointDic.GetValueOrDefault(Functions.Bounties) == 1));
        Buy(Page.doubleFinishTask_go, Page.doubleFinishMoney_lbl);
        Assert.True(Hands.WaitFor(() => Session.mRedPointDic.GetValueOrDefault(Functions.Bounties) == 0));

        // Only the rings that are left cost something. Whoever has just so much can pay.
        Player.Pay(new Pile(Money.BoundJade, Player.Count(Money.BoundJade) - int.Parse(Page.onekeyNeedMoneyAll_lbl.Text)));
        Hands.Wait(0.5f);
        Assert.Equal(ColorFormatHelper.GetEnoughColor(true, false), Page.onekeyNeedMoneyAll_lbl.Colour);
        Buy(Page.onekeyFinishAll_go, Page.onekeyNeedMoneyAll_lbl);
        Assert.True(Page.noTaskTips_go.ActiveSelf);
        Assert.Equal(ColorFormatHelper.GetEnoughColor(false, true), Page.refreshMoney_lbl.Colour);
    }

    [Fact]
    public void WhoTakesABountyIsLedToItsPrey()
    {
        Command("/level 20");
        SystemOpenUtil.OpenPanel(Functions.Bounties);
        Hands.Wait(1);
        Tap(Page.getTask_go);
        Hands.Wait(1);
        DisplayMap.mIsDoingTask = false;
        Tap(Page.gotoNow_go);
        Hands.Wait(1);
        Assert.True(DisplayMap.mIsDoingTask && InterTask.IsRewardTask(DisplayMap.mIsDoingTaskID));
    }

    private void Buy(Node button, Label price)
    {
        var (jade, asked) = (Player.Count(Money.BoundJade), int.Parse(price.Text));
        Tap(button);
        Hands.Wait(0.5f);
        if (CommTipData.IsAsking) Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal(jade - asked, Player.Count(Money.BoundJade));
    }
}
