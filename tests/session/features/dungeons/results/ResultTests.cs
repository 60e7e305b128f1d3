using System.Numerics;
using MarloEngine;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class ResultTests : InADungeon
{
    /// <summary>Those of the gold dungeon.</summary>
    private const int GoldenPrizes = 40002;

    private readonly List<string> sounds = [];

    [Fact]
    public void TwoVictoriesGoOnAndADefeatLeadsToTheAdvice()
    {
        Command("/veteran");
        Host.Listen<string>(LocalMsgType.PLAY_SOUND, sounds.Add);
        Enter("Story dungeon");
        Win();
        Assert.Equal((true, false), (sounds.Contains("fbsuccess"), sounds.Contains("fbfailure")));
        Assert.True(CanTap(Result!.strong_go));
        Sight.Is("""
            (word-victory)
            The Cellar Stair
            Rewards
            [Gear Chest 2] | [Strengthening Stone 5] | [Whetstone 5] | [Potential 40]
            Become stronger | (button-grey) | Leave | Continue
            Goes on in … s
            """, Result);
        Hands.Tap("Continue");
        AwaitFight();
        Assert.Contains("The Hall of Bells", Left);
        Win();
        // The countdown goes on by itself.
        AwaitFight();
        Assert.Equal(1040003, Run.Id);
        Player.World.Get<Wounds>().Strike(Run.Foes[0], Player, Player.Life);
        AwaitResult();
        Sight.Is("""
            (grey) | (grey)
            (word-defeat)
            Better gear and higher skills will turn the next fight.
            No reward this time.
            Become stronger
            (button-grey) | Leave (…)
            """, Result!);
        Hands.Tap("Become stronger");
        AwaitMap("lanternford");
        Assert.True(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false));
        Assert.False(Player.Dead);
    }

    [Fact]
    public void ANextLayerAboveHisLevelIsNamedAndTheCountdownLeaves()
    {
        Command("/level 10");
        Hands.Wait(3);
        Enter("Story dungeon");
        Win();
        Assert.Contains("To go on you need Lv 13", Words);
        Assert.False(Result!.continue_go.Active);
        AwaitMap("lanternford");
        Assert.False(Result);
    }

    /// <summary>After a sweep in town or a quiz in a dungeon nobody leaves, so the advice does not wait for that.</summary>
    [Fact]
    public void WhereNobodyLeavesTheAdviceOpensAtOnce()
    {
        Command("/veteran");
        AskForAdvice(new() { ["nWin"] = true, ["commonAward"] = GoldenPrizes }, "[Gold 8000] | [Silver 6000]");
        Player.World.Get<Instances>().Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001 });
        AwaitMap("cellar");
        AskForAdvice(new() { ["nCopyID"] = 1142, ["clickLeaveNeedSendMsg"] = false });
        Hands.Wait(3);
        Assert.Equal("cellar", Global.GetMapID());

        void AskForAdvice(Dictionary<string, object?> result, string prizes = "")
        {
            SystemOpenUtil.OpenPanel(992, result);
            Hands.Wait(2);
            Assert.Contains(prizes, Sight.Of(Result!));
            Hands.Tap("Become stronger");
            Hands.Wait(1);
            Assert.True(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false));
            Assert.Equal(0, SystemOpenUtil.enterOpenUIID);
            UIManager.GetInstance().CloseAll();
        }
    }

    [Fact]
    public void UntilHeHasSeenAResultOnlyItsButtonsLeave()
    {
        Vector2 beside = new(40, 40);
        Open();
        Hands.Tap(beside);
        Assert.True(Result);
        Hands.Tap("Leave");
        Assert.False(Result);

        Open();
        Hands.Wait(1.5f);
        Hands.Tap(beside);
        Assert.False(Result);

        void Open()
        {
            SystemOpenUtil.OpenPanel(992, new Dictionary<string, object?> { ["nWin"] = true });
            Assert.True(Hands.WaitFor(() => Result));
        }
    }

    /// <summary>The second is that of a sweep, which also leaves his fighting alone.</summary>
    [Theory]
    [InlineData(Maps.GuildLand, true)]
    [InlineData("idlecave1", false)]
    public void NobodyIsSentAwayFromTheLandOfHisGuildOrByASweep(string map, bool leaves)
    {
        Command("/veteran");
        Command($"/go {map} 60 77");
        AwaitMap(map);
        var hooks = 0;
        Host.Listen("hook", () => hooks++);
        SystemOpenUtil.OpenPanel(992, new Dictionary<string, object?> { ["time"] = 2, ["clickLeaveNeedSendMsg"] = leaves });
        Hands.Wait(1);
        Assert.True(Result);
        Hands.Wait(5);
        Assert.False(Result);
        Assert.Equal((map, leaves ? 1 : 0), (Player.Place!.Id, hooks));
    }

    [Theory]
    [InlineData("activitywinorfailpanel", "Continue")]
    [InlineData("fubenwin", "Challenge next")]
    public void AfterAStageTheNextOneIsChallenged(string panel, string button)
    {
        Command("/veteran");
        UIManager.OpenPanel(panel, new Dictionary<string, object?>
        {
            ["nCopyTypeID"] = 353, ["nCopyID"] = 1001, ["nWin"] = true, ["time"] = 30, ["rewards"] = new List<int> { 1217, 0, 3005, 2, 7 },
        });
        Hands.Wait(2);
        Assert.Single(Ui.Root.GetBelow<ResultView>(inactive: false)!.Node.GetAllBelow<PubItemView>(inactive: false));
        Assert.False(StorylineManager.CanOpenLeaveStoryline);
        Hands.Tap(button);
        AwaitFight();
        Assert.Equal((353, 1002), (Run.Type, Run.Id));
    }

    [Fact]
    public void AnEventsResultWithAWrongValueClosesInPlaceOfHalfOfIt()
    {
        var hooks = 0;
        Host.Listen("hook", () => hooks++);
        foreach (var (time, open) in new (object, bool)[] { (30, true), ("soon", false) })
        {
            UIManager.OpenPanel(ActivityRewardData.PanelName, new Dictionary<string, object?> { ["time"] = time, ["rewards"] = new List<int> { 1217, 5, 3054, 0, 7 } });
            Hands.Wait(1);
            var result = Ui.Root.GetBelow<ActivityRewardData>(inactive: false);
            Assert.Equal(open, (bool)result!);
            if (open) Assert.Single(result!.Node.GetAllBelow<PubItemView>(inactive: false));
            UIManager.GetInstance().Close(ActivityRewardData.PanelName);
            Hands.Wait(0.5f);
        }
        Assert.Equal(2, hooks);
    }

    [Fact]
    public void WhoeverClosesAnEventsResultLeavesItsPlace()
    {
        Command("/veteran");
        Player.World.Get<Instances>().Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001 });
        AwaitMap("cellar");
        UIManager.OpenPanel(ActivityRewardData.PanelName, new Dictionary<string, object?>());
        Hands.Wait(1);
        Hands.Tap("Leave");
        AwaitMap("lanternford");
    }

    [Fact]
    public void FiftyDungeonsLeaveNothingOnTheScreen()
    {
        Command("/veteran");
        var instances = Player.World.Get<Instances>();
        var counts = new List<int>();
        for (var i = 0; i < 50; i++)
        {
            instances.Enter(Player, new Instance { Map = "cellar", Type = 357, Id = 3570001, Rewards = [new Pile(Money.Silver, 1)] });
            Hands.Wait(2);
            Run.Win();
            AwaitResult();
            Hands.Tap("leave_go");
            AwaitMap("lanternford");
            counts.Add(Host.Node.GetAllBelow<Component>().Count + Ui.Root.GetAllBelow<CustomBehavior>().Count);
        }
        Assert.Equal(counts[1], counts[^1]);
        Assert.DoesNotContain(Player.World.Places, place => place.IsPrivate);
    }

    [Fact]
    public void AStageThatRunsOutEndsWithTheFailureScreen()
    {
        Command("/veteran");
        Player.World.Get<Instances>().Enter(Player, new Instance { Map = "cellar", Type = 353, Id = 1001, Seconds = 3 });
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<FuBenFailData>(inactive: false), 30));
        Hands.Wait(2);
        Assert.DoesNotContain("Try again", Words);
        Hands.Tap("leaveButton_btn");
        AwaitMap("lanternford");
    }
}
