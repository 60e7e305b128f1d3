using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class RevivalTests : Battle
{
    private const int Jade = 19008;

    public RevivalTests()
    {
        Enter();
        GoToTheWolves();
    }

    private static FuHuoData? Panel => Scene.Find(FuHuoData.panelName).OrNull()?.GetBelow<FuHuoData>();

    [Fact]
    public void ThePanelAsksWhatTheServerTakes()
    {
        Command($"/give {Jade} 100");
        var asked = new List<(string Shown, long Taken)>();
        for (var death = 0; death < 9; death++)
        {
            Fall();
            var (shown, before) = (Panel!.costInfos3_go.Active ? Panel.goldNum3_lbl.Text : "free", ItemUtil.CountItemNumber(Jade));
            Tap("fuHuo3_go");
            // Whoever could pay has risen, and hits harder for a while.
            Assert.Equal(!Served.Dead, Served.Buffs.Any(buff => buff.Row._id == World.Server.World.Rules.RiseBlessing));
            asked.Add((shown, before - ItemUtil.CountItemNumber(Jade)));
        }
        Assert.Equal([.. Enumerable.Repeat(("free", 0L), 5), ("20", 20), ("40", 40), ("40", 40), ("40", 0)], asked);

        // The last time he could not pay, and may still go home.
        Sight.Is("""
            Your lantern has gone out
            Free each day: 10 revivals on the spot, 5 with a blessing
            (lantern-off)
            Return to town | Rise where you fell | Rise stronger
            Wake in Lanternford, rested and safe. | Stand up at once with full life and mana. | Stand up at once, and hit harder for a while.
            Free | Free | (money-jade) | 40 | Paid today: 3
            (button-grey) | Go home | Rise | Rise stronger
            Seconds until you wake in town | …
            Rise for free, as a newcomer
            """, Panel!);
        Assert.True(Served.Dead);
        Tap("fuHuo1_go");
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "lanternford" && !Panel));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoRisesOnTheSpotFightsOnByHimself(bool fighting)
    {
        if (fighting) Tap("objHookButton");
        else DisplayMap.CrossAutoFindRoad("lanternford", 58, 46, "10006", 1, FindCountryType.TargetCountry, false, false);
        DisplayMap.mIsDoingTask = true;
        Hands.Wait(1);
        UIMsgReceive.instance!.WhoKillMe = "Grey wolf";
        Fall();
        Assert.DoesNotContain(Hands.Buttons(), button => !button.Node.GetAbove<FuHuoData>());
        Tap("fuHuo2_go");
        Hands.Wait(2);
        // Nobody is blamed for the next time.
        Assert.Empty(UIMsgReceive.instance.WhoKillMe);
        Assert.Equal((false, "mistfall", true), (Hero.isDie, Global.GetMapID(), HookController.instance!.mIsHooking));
        // He fights on for his quest; the road to it was cut, and a finger shows it to him.
        Assert.Equal(fighting, DisplayMap.mIsDoingTask);
    }

    [Fact]
    public void WhoWantsToBecomeStrongerFindsAdviceInTown()
    {
        Fall();
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words == "Go home for advice");
        Tap("Rise for free");
        Fall();
        // His team can lift him a level while he lies there.
        Command("/level 12");
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words.StartsWith("Rise for free"));
        Tap("Go home for advice");
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == "lanternford" && Scene.Find("changestrongerpanel"), 20));
    }

    [Fact]
    public void WhoDoesNotChooseWakesInTownAfterAMinute()
    {
        DisplayMap.mIsDoingTask = true;
        Fall();
        // As a call of his team does.
        UIManager.GetInstance().CloseAll();
        Hands.Wait(57);
        Assert.True(Served.Dead);
        Hands.Wait(8);
        Assert.Equal((false, "lanternford"), (Hero.isDie, Global.GetMapID()));
        // Or no finger would lead him back to his quest.
        Assert.False(DisplayMap.mIsDoingTask);

        // The next time he has a whole minute again.
        GoToTheWolves();
        Fall();
        Assert.InRange(int.Parse(Panel!.countdownFont.Text), 57, 60);
    }

    [Theory]
    [InlineData("/drop")]
    [InlineData("/kick")]
    public void WhoLosesHisConnectionWhileDeadSeesWhatToDo(string loss)
    {
        Fall();
        Command(loss, 3);
        Assert.Contains(Hands.Buttons(), button => button.Words.StartsWith("OK"));
        Assert.False(Panel is { mObj.Active: true });
    }

    [Fact]
    public void WhoComesBackAfterHeLeftDeadCanGoOn()
    {
        Fall();
        Command("/kick", 3);
        var last = Hero;
        Tap("OK");
        Assert.True(Hands.WaitFor(() => last.Destroyed && DisplayMap.mTarget && Global.mInterClient!.isEnterGameOver, 30));
        Hands.Wait(5);
        Assert.Equal((false, false), (Hero.isDie, Global.uiMsgReceive!.IsDie));
        Assert.Contains(Hands.Buttons(), button => button.Node.GetAbove<RotaryContrillerView>());
    }

    [Fact]
    public void WhoLeavesAMapAsHeFallsCanGoOn()
    {
        Service<Wounds>().Strike(Served.Place!.Things.OfType<Monster>().First(), Served, Served.Life);
        Service<Travel>().Go(Served, "lanternford", 64, 60);
        Hands.Wait(5);
        if (Panel) Tap("fuHuo1_go");
        Assert.True(Hands.WaitFor(() => !Panel && !Hero.isDie));
        Assert.Contains(Hands.Buttons(), button => button.Node.GetAbove<RotaryContrillerView>());
    }

    private void Fall()
    {
        Service<Wounds>().Strike(Served.Place!.Things.OfType<Monster>().First(), Served, Served.Life);
        Hands.Wait(1);
    }
}
