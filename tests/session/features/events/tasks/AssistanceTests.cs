using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class AssistanceTests : MainScreen
{
    private const string Hub = "helpupgradebasepanel";
    private const int ForNothing = 1, ForSilver = 2, ForJade = 3;

    [Fact]
    public void ACallTakesThePriceThatItShowsAndPaysOnce()
    {
        Begin();
        Sight.Is("""
            A Helping Hand
            All of it would take you to level | 22
            A small favour | A good turn | A great service
            1513 experience | 2270 experience | 3783 experience
            Up to Lv 21 | Up to Lv 21 | Up to Lv 21
            (money-silver) | 2000 | (money-jade-bound) | 20
            Ask around
            Ask for it | Ask for it
            2 left today | 2 left today | 1 left today
            (money-jade-bound) | 900 | (money-silver) | 150K
            """, Ui.Root.GetBelow<HelpUpgradeBasePanelView>(inactive: false)!);
        var call = Ui.Root.GetAllBelow<HelpTwoItemView>(inactive: false).Single(call => call.itemType == ForSilver);
        var dot = DownControllerView.Instance!.AssistanceRp;
        foreach (var first in new[] { 2000, 3000 })
        {
            Assert.Equal(first, Pay(call, Money.Silver));
            // Of the fifteen minutes some seconds are gone, and the last one begun counts in full.
            Hands.Wait(2);
            Assert.Equal(15, Pay(call, Money.BoundJade));
            Assert.True(Hands.WaitFor(() => dot.ActiveSelf));
            var before = Growth;
            Tap(call.release_go);
            Hands.Wait(0.5f);
            Assert.True(Growth.CompareTo(before) > 0, "the call has not paid");
            Assert.True(Hands.WaitFor(() => !dot.ActiveSelf));
        }
        var (all, silver) = (Growth, Player.Count(Money.Silver));
        Assert.Contains("""
            Ask around | (grey) | Ask for it
            Ask for it
            2 left today | 0 left today | 1 left today
            """, Sight.Of(Ui.Root.GetBelow<HelpUpgradeBasePanelView>(inactive: false)!));
        Tap(call.release_go);
        ToServer.HelpSystem.UseBountyButton(new() { xuanShangId = ForSilver, clickType = 1 });
        ToServer.HelpSystem.UseBountyButton(new() { xuanShangId = ForSilver, clickType = 3 });
        Hands.Wait(0.5f);
        Assert.Equal((all, silver), (Growth, Player.Count(Money.Silver)));
    }

    /// <summary>After the calls what was missed, then a level for nothing, once in ten; and the hub is gone until the next day.</summary>
    [Fact]
    public void OneKindOfHelpFollowsTheOther()
    {
        Begin();
        Command("/day");
        var calls = Player.Today<Assistance.ClaimedCalls>();
        (calls[ForNothing], calls[ForSilver], calls[ForJade]) = (2, 2, 1);
        ToServer.HelpSystem.AssistancePanel();
        ToServer.HelpSystem.AssistancePanel();
        Hands.Wait(0.5f);
        var (jade, before) = (Player.Count(Money.BoundJade), Growth);
        Sight.Is("""
            A Helping Hand
            What you missed
            All of it at once
            (money-silver) | 14000 | (money-jade-bound) | 79
            For silver | For bound jade
            (money-jade-bound) | 900 | (money-silver) | 150K
            """, Ui.Root.GetBelow<HelpUpgradeBasePanelView>(inactive: false)!);
        Hands.Tap("For silver");
        Hands.Wait(0.5f);
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Assert.True(Growth.CompareTo(before) > 0, "nothing has come back");
        Sight.Is("""
            A Helping Hand
            Straight up to level 26
            Level 26 | Gifts with it
            Take the level
            …
            """, Ui.Root.GetBelow<HelpUpgradeBasePanelView>(inactive: false)!);

        var gifts = Ui.Root.GetAllBelow<HelpThreeItemView>(inactive: false).Last().icon_spr.Node;
        Tap(gifts);
        Hands.Wait(0.5f);
        Assert.Contains("Rewards\n[Silver 2000] | [Strengthening Stone 3]\n", Sight.Of(Seen<HelpUpgradeBasePanelView>()));
        Assert.False(CanTap(gifts), "The list of gifts lies below the chest.");
        Hands.Tap(new System.Numerics.Vector2(60, 360));
        Hands.Wait(0.5f);
        var level = Player.Level;
        Hands.Tap("Take the level");
        ToServer.HelpSystem.ClaimFreeLevelUp();
        Hands.Wait(1);
        Assert.Equal(level + 1, Player.Level);
        Assert.Null(Ui.Root.GetBelow<HelpUpgradeBasePanelView>(inactive: false));

        Command("/day");
        UIManager.OpenPanel(Hub);
        Hands.Wait(1);
        Assert.Equal(3, Ui.Root.GetAllBelow<HelpTwoItemView>(inactive: false).Count);
    }

    private (int Level, long Experience) Growth => (Player.Level, Player.Role.Experience);

    private void Begin()
    {
        Command("/level 21");
        Player.Reward(new Pile(Money.Silver, 90_000), new Pile(Money.BoundJade, 900));
        UIManager.OpenPanel(Hub);
        Hands.Wait(1);
    }

    /// <summary>Presses the button, and answers what that took: just what stood above it.</summary>
    private int Pay(HelpTwoItemView call, int money)
    {
        var (shown, before) = (call.moneyNum_lbl.Text, Player.Count(money));
        Tap(call.release_go);
        Hands.Wait(0.5f);
        var taken = before - Player.Count(money);
        Assert.Equal(shown, $"{taken}");
        return taken;
    }
}
