/*
 * Tests the two panels that tell a player what the time away brought: OfflineHookPanelData with
 * the report and OfflineData with the claim. The constructor enters the game; a test then sets the
 * server's Away record, opens a panel with ready data or sends the client finished messages,
 * waits, and reads the panel's words and fields. Where something is claimed, experience and jade
 * are checked on the served role as well as on the page.
 */
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class AbsenceTests : Battle
{
    public AbsenceTests() => Enter();

    [Fact]
    public void TheTimeAwayIsReportedAndItsRestCanBeClaimedOnce()
    {
        // 7265 seconds are 2 hours, 1 minute and 5 seconds, which the panels show as 2 hours and 1
        // minute.
        Served.Keep<Absence.Away>().Since = World.Server.World.Time.ToUnixTimeSeconds() - 7265;
        Global.mInterClient!.LuaMsg("plugin", 101, "");
        Hands.Wait(2);
        // This experience is in the role already when the report is read. The claim adds the same
        // amount again, so 12 becomes 24, the 2 * gained below.
        var gained = Served.Role.Experience;
        Sight.Is("""
            Offline Experience
            Experience gained
            12
            VIP +0%, buffs +0%
            Away for | 2 h 1 min（Time left: 8 h 0 min） | Lv 1 | Lv 1
            Picked up
            Nothing was picked up this time.
            (button-grey) | Settings | Claim more | Good
            """, Ui.Root.GetBelow<OfflineHookPanelData>()!);
        Assert.Equal($"{gained}", Ui.Root.GetBelow<OfflineHookPanelData>()!.exp_lbl.Text);

        Tap("Claim more");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<OfflineData>()!;
        Sight.Is("""
            You were away for | 02 | hours | 01 | minutes
            Claim it | Claim it twice
            (money-exp) | (money-exp)
            12 | 24
            experience | experience
            30% | 15% | 0% | 45% | 15% | 0%
            Levels gained | 0 | Levels gained | 0
            (money-jade) | for 10 jade
            Claim | Claim twice
            """, page);
        Assert.Equal(("02", "01", $"{gained}"), (page.LabelHour.Text, page.LabelMinute.Text, page.LabelExp.Text));
        Tap("buttonSingle", "buttonSingle");
        Sight.Is("""
            You were away for | 00 | hours | 00 | minutes
            Claim it | Claim it twice
            (money-exp) | (money-exp)
            0 | 0
            experience | experience
            30% | 30% | 0% | 30% | 30% | 0%
            Levels gained | 0 | Levels gained | 0
            (money-jade) | for 10 jade
            (button-grey) | Claim | (button-grey) | Claim twice
            """, page);
        Assert.Equal((2 * gained, "huianniu"), (Served.Role.Experience, page.buttonSingle.SpriteName));

        // Twice as much has its price.
        var price = World.Server.World.Rules.AwayPrice;
        Assert.Contains($"{price}", page.LabelYuanBaoDouble.Text);
        Served.Keep<Absence.Away>().Waiting = 1;
        // There is no jade yet, so nothing is paid out and Waiting stays at 1.
        Service<Absence>().Claim(Served, "2");
        Assert.Equal(2 * gained, Served.Role.Experience);
        Served.Reward(new Pile(Money.Jade, price + 1));
        // With price + 1 jade, the first claim takes the price and gives 1 * 2 experience; the
        // second finds nothing waiting, so one jade is left.
        foreach (var _ in (int[])[1, 2]) Service<Absence>().Claim(Served, "2");
        Assert.Equal((2 * gained + 2, 1), (Served.Role.Experience, Served.Count(Money.Jade)));
    }

    /// <summary>
    /// Two finds still fill the grid to 18 cells, 25 finds get 25, and none leaves it empty with
    /// noItemTips shown.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 18)]
    [InlineData(25, 25)]
    public void HeSeesWhatHeHasFoundAndHowHeHasGrown(int found, int cells)
    {
        Command("/level 9");
        var gains = new Plugin.Msg_S2C_Hook_Answer_Result { nPlayerAddLevel = 3 };
        gains.pickupList.AddRange(Enumerable.Range(0, found).Select(_ => new Plugin.sHookItemInfo { nItemID = 1201, nCount = 1 }));
        UIManager.OpenPanel("offlinehookpanel", gains);
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<OfflineHookPanelData>()!;
        // Level 9 less the 3 gained is 6; the bracket makes sure that the number ends there.
        Assert.Contains("Lv 6[", panel.level_lbl.Text);
        Assert.Contains("Lv 9[", panel.level_up.Text);
        Assert.Equal((cells, found == 0), (panel.item_grid.Node.Children.Count, panel.noItemTips.Active));
    }

    [Fact]
    public void TermsThatComeTwiceCountDownOnce()
    {
        Open(1118);
        // Of 125 seconds, 10 whole ones pass, which leaves 115, shown as 01 : 55. Two countdowns
        // at once would have reached 105, or 01 : 45.
        for (var i = 0; i < 2; i++) Tell(1, "7265#125;1000#5000;300,0,200,4000,1#600,20,400,4000,1;D");
        Hands.Wait(10.5f);
        var page = Ui.Root.GetBelow<OfflineData>()!;
        Sight.Is("""
            You were away for | 02 | hours | 01 | minutes
            Claim it | Claim it twice
            (money-exp) | (money-exp)
            300 | 600
            experience | experience
            100% | 20% | 5% | 100% | 20% | 10%
            Levels gained | 1 | Levels gained | 1
            (money-jade) | for 20 jade
            Claim | Claim twice
            Can be claimed for another | 01 | : | 55
            """, page);
        Assert.Equal(("01", "55"), (page.Label_Minute.Text, page.Label_Second.Text));
        // The fills follow from the text sent: 1000 of 5000 is 0.2 and 200 of 4000 is 0.05; in the
        // doubled part, 400 of 4000 is 0.1.
        Assert.Equal((0.2f, 1, 0.05f), (page.SliderExp.FillAmount, page.SliderExp2.FillAmount, page.SliderExp3.FillAmount));
        Assert.Equal((1, 0.1f), (page.SliderExpDouble2.FillAmount, page.SliderExpDouble3.FillAmount));

        // The last second is told, and what was lost is gone.
        Tell(1, "7265#1;1000#5000;300,0,200,4000,1#600,20,400,4000,1;D");
        // The wait outlasts the term of 1 second, so the deadline is hidden and the tip appears.
        Hands.Wait(1.5f);
        Assert.False(page.objDeadLine.ActiveSelf);
        Assert.Contains(Global.GetTip("O_L_L_10936"), WordsOf(Ui.Root));
        Tell(4, "");
        Hands.Wait(0.2f);
        Assert.Equal(("00", "00", "0", "huianniu"), (page.LabelHour.Text, page.LabelMinute.Text, page.LabelExp.Text, page.buttonDouble.SpriteName));

        // Sends the page's text straight to the client, so the terms do not depend on what the
        // Absence service works out.
        void Tell(int talk, string text) => Served.Tell(new InterMsg.cResNPCTalkWindow { windowid = 41, talkid = talk, msg = text });
    }
}
