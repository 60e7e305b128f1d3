using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class AbsenceTests : Battle
{
    public AbsenceTests() => Enter();

    [Fact]
    public void TheTimeAwayIsReportedAndItsRestCanBeClaimedOnce()
    {
        Served.Keep<Absence.Away>().Since = World.Server.World.Time.ToUnixTimeSeconds() - 7265;
        Global.mInterClient!.LuaMsg("plugin", 101, "");
        Hands.Wait(2);
        var gained = Served.Role.Experience;
        Assert.Contains($"]{gained}[", Ui.Root.GetBelow<OfflineHookPanelData>()!.exp_lbl.Text);

        Tap("Claim more");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<OfflineData>()!;
        Assert.Equal(("02", "01", $"{gained}"), (page.LabelHour.Text, page.LabelMinute.Text, page.LabelExp.Text));
        Tap("buttonSingle", "buttonSingle");
        Assert.Equal((2 * gained, "huianniu"), (Served.Role.Experience, page.buttonSingle.SpriteName));
    }

    [Fact]
    public void TermsThatComeTwiceCountDownOnce()
    {
        Open(1118);
        for (var i = 0; i < 2; i++) Served.Tell(new InterMsg.cResNPCTalkWindow { windowid = 41, talkid = 1, msg = "7265#125;1000#5000;300,0,200,4000,1#600,20,400,4000,1;D" });
        Hands.Wait(10.5f);
        var page = Ui.Root.GetBelow<OfflineData>()!;
        Assert.Equal(("01", "55"), (page.Label_Minute.Text, page.Label_Second.Text));
        Assert.Equal((0.2f, 1, 0.05f), (page.SliderExp.FillAmount, page.SliderExp2.FillAmount, page.SliderExp3.FillAmount));
    }
}
