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
        var call = Ui.Root.GetAllBelow<HelpTwoItemView>(inactive: false).Single(call => call.itemType == ForSilver);
        foreach (var first in new[] { 2000, 3000 })
        {
            Assert.Equal(first, Pay(call, Money.Silver));
            // Of the fifteen minutes some seconds are gone, and the last one begun counts in full.
            Hands.Wait(2);
            Assert.Equal(15, Pay(call, Money.BoundJade));
            var before = Growth;
            Tap(call.release_go);
            Hands.Wait(0.5f);
            Assert.True(Growth.CompareTo(before) > 0, "the call has not paid");
        }
        var (all, silver) = (Growth, Player.Count(Money.Silver));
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
        Hands.Wait(0.5f);
        var (jade, before) = (Player.Count(Money.BoundJade), Growth);
        Hands.Tap("For silver");
        Hands.Wait(0.5f);
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Assert.True(Growth.CompareTo(before) > 0, "nothing has come back");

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
