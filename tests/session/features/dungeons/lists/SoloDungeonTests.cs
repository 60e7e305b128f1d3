using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class SoloDungeonTests : InADungeon
{
    private const int Charm = 4001;

    [Fact]
    public void TheGoldDungeonShowsGoalsThenCoinsPaysAndLeadsBack()
    {
        Command("/level 11");
        Hands.Wait(3);
        var (x, y, gold) = (Player.X, Player.Y, Player.Count(Money.Gold));
        Open("Experience");
        Assert.Contains("Lv 12 to open", Words);
        Hands.Tap("Gold dungeon");
        Hands.Wait(0.5f);
        // Nothing is swept before it is won.
        Sight.Is("""
            (dungeon-113101) | Story dungeon | Counting House
            (dungeon-1002)(grey) | (grey) | Materials
            (lock)
            •
            (dungeon-113105) | (row-on) | Gold dungeon
            (dungeon-113102)(grey) | (grey) | Experience
            (lock)
            (dungeon-113106)(grey) | (grey) | Card dungeon | From Lv 10 | Suggested power 600!
            (lock)
            Rewards | Left: 2
            (dungeon-1170)(grey) | (grey) | Tower | •
            (lock) | [Gold 8000] | [Silver 6000] | Enter
            Once you have won here, a sweep gives the same at once.
            """, Seen<SelfExperiencePanelView>());
        ToServer.jqfb.SweepGoldDungeon(new() { copyId = 3570001 });
        Hands.Wait(0.5f);
        Assert.Equal(gold, Player.Count(Money.Gold));
        Hands.Tap("Enter");
        AwaitFight();
        Assert.Contains("Wave 1 of 3", Left);
        Assert.Contains("Counting House", Left);
        Assert.False(MiniTaskControllerData.Instance!.Node.Active);
        SlayAll();
        Assert.Contains("Gold gathered\n200", Left);
        Assert.True(Hands.WaitFor(() => Run.Foes.Exists(foe => !foe.Dead), 5));
        SlayAll();
        Assert.Contains("Gold gathered\n440", Left);
        Win();
        Assert.Equal(gold + 11 * 40 + 400 + 8000, Player.Count(Money.Gold));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Assert.Equal((x, y, 0), (Player.X, Player.Y, Tips.CoinNum));
        Assert.True(MiniTaskControllerData.Instance.Node.Active);
        Assert.Equal("", Left);
        Open("Gold dungeon");
        Sight.Is("""
            Counting House
            From Lv 10 | Suggested power 600!
            Rewards | (31185) | 1 | Left: 1
            • | •
            [Gold 8000] | [Silver 6000] | Sweep | Enter
            Once you have won here, a sweep gives the same at once.
            """, Seen<GlodPanelView>());
        Command("/day");
        UIManager.GetInstance().CloseAll();
        Open("Gold dungeon");
        Assert.Contains("Left: 2", Words);
        // As after a sweep.
        Command("/level 12");
        Hands.Tap("Experience");
        Hands.Wait(0.5f);
        Assert.Contains("Hall of Echoes", Words);
    }

    [Fact]
    public void WhoLosesHisLineIsTakenBackInAndWhoGivesUpIsNot()
    {
        Command("/level 11");
        Hands.Wait(3);
        Enter("Gold dungeon");
        var run = Run;
        SlayAll();
        // As if he had started the game anew.
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = "";
        LogInAgain();
        AwaitMap("jkdb");
        Assert.Contains("Counting House\nWave 2 of 3", Left);
        Assert.Same(run, Run);
        // That he is too young for the dungeons of teams is no matter here.
        Assert.DoesNotContain("You need level", Words);
        Hands.Tap("Leave");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        AwaitMap("lanternford");
        Assert.True(run.IsOver);
        Open("Gold dungeon");
        Assert.Contains("Left: 1", Words);
        // Whoever only looks at one takes its name to no other battle.
        Assert.Equal("", DataLibrary.InstanceDungeonViewData.InstanceDungeonName);
    }

    [Fact]
    public void TheLastStoryDungeonIsWonOnce()
    {
        Command("/veteran");
        Player.Keep<StoryDungeons.Cellar>().Won = 1040002;
        Enter("Story dungeon");
        Assert.Equal(1040003, Run.Id);
        Win();
        Assert.False(CanTap(Result!.continue_go));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Open("Story dungeon");
        Sight.Is("""
            (dungeon-113101) | (row-on) | Story dungeon | The Cracked Seal
            •
            (dungeon-1002) | Materials
            •
            (dungeon-113105) | Gold dungeon
            •
            (dungeon-113102) | Experience
            • | From Lv 16 | Suggested power 1100
            (dungeon-113106) | Card dungeon
            • | Rewards
            (dungeon-1170) | Tower
            [Gear Chest 2] | [Strengthening Stone 5] | [Whetstone 5] | [Potential 40] | (grey) | Enter
            """, Seen<SelfExperiencePanelView>());
        Hands.Tap("Enter");
        LogicLibrary.ExperiencePanelLogic.Instance.EnterCopy(104, 1);
        Hands.Wait(0.5f);
        Assert.Contains("You have won every story dungeon.", Words);
        Assert.Null(Player.World.Get<Instances>().Of(Player));
    }

    /// <summary>One page serves them all, and nothing of the last one stays on it.</summary>
    [Fact]
    public void EachKindLooksTheSameWhicheverWasSeenBefore()
    {
        Command("/veteran");
        string[] kinds = ["Story dungeon", "Gold dungeon", "Experience", "Card dungeon"];
        Open(kinds[0]);
        var first = kinds.Select(See).ToArray();
        var again = kinds.Reverse().Select(See).Reverse();
        Assert.Equal(first, again);

        string See(string kind)
        {
            Hands.Tap(kind);
            Hands.Wait(1);
            return Sight.Of(Seen<GlodPanelView>());
        }
    }

    /// <summary>The pages hide such dungeons, but a request can name any.</summary>
    [Fact]
    public void NobodyGetsInAboveHisLevel()
    {
        Command("/veteran");
        JsonDB.story_copy_configDBDict[1040001]._need_level = JsonDB.jqfb_configDBDict[3570001]._need_level = 99;
        JsonDB.copy_common_configDBDict[1010001]._limit_level = JsonDB.jinjie_fb_configDBDict[1]._need_level = 99;
        JsonDB.checkpoints_copyDBDict[1001]._limit = "0;0;99";
        var gold = Player.Count(Money.Gold);
        var copies = LogicLibrary.ExperiencePanelLogic.Instance;
        foreach (var ask in (Action[])[
            () => copies.EnterCopy(104, 1), () => copies.EnterCopy(101, 1), () => StorylineProxy.RequestChallenge(1001),
            () => ToServer.jinjiefb.EnterAdvancementDungeon("1"), () => ToServer.jqfb.EnterGoldDungeon(new() { copyId = 3570001 }),
            () => ToServer.jqfb.SweepGoldDungeon(new() { copyId = 3570001 })])
        {
            ask();
            Hands.Wait(0.3f);
            Assert.Null(Player.World.Get<Instances>().Of(Player));
            Assert.Contains($"level {Awakening.NameOf(99)}", Words);
        }
        Assert.Equal(gold, Player.Count(Money.Gold));
    }

    [Fact]
    public void ATabComesWithItsLevelWhileTheWindowIsOpen()
    {
        Command("/level 13");
        Hands.Wait(3);
        Open("Gold dungeon");
        Command("/level 14");
        Press("Chapters");
        Assert.True(UIManager.GetInstance().IsPanelDisplay("storylinepanel"));
    }

    [Fact]
    public void ASweepCostsACharmAndAnEntry()
    {
        Command("/veteran");
        Player.Pay(new Pile(Charm, Player.Count(Charm) - 2));
        var gold = Player.Count(Money.Gold);
        Open("Gold dungeon");
        var sweep = Hands.PlaceOf("one_go");
        Hands.Tap(sweep);
        // On a slow line the second press of two comes before the answer, on a quick one after it.
        Seen<GlodPanelView>().OneClick();
        Hands.Wait(0.2f);
        Hands.Tap(sweep);
        Hands.Wait(1);
        Assert.Contains("Left: 1", Words);
        Player.Pay(new Pile(Charm, 1));
        Hands.Wait(0.3f);
        Hands.Tap("one_go");
        Hands.Wait(0.5f);
        Assert.Contains("You lack what a sweep costs.", Words);
        Assert.Equal((gold + 8000, 0), (Player.Count(Money.Gold), Player.Count(Charm)));
        Command($"/give {Charm} 2");
        for (var i = 0; i < 2; i++)
        {
            Hands.Tap("one_go");
            Hands.Wait(1);
        }
        Assert.Contains("no entries left", Words);
        Sight.Is("""
            •
            (dungeon-113101) | Story dungeon | Counting House
            •
            (dungeon-1002) | Materials
            (dungeon-113105) | (row-on) | Gold dungeon
            •
            (dungeon-113102) | Experience
            • | From Lv 10 | Suggested power 600
            (dungeon-113106) | Card dungeon
            • | Rewards | (31185) | 1 | Left: 0
            (dungeon-1170) | Tower
            [Gold 8000] | [Silver 6000] | Sweep | Enter
            Once you have won here, a sweep gives the same at once.
            """, Seen<SelfExperiencePanelView>());
        Assert.Equal((gold + 16000, 1), (Player.Count(Money.Gold), Player.Count(Charm)));
        Press("Experience", "Sweep");
        Sight.Is("""
            Hall of Echoes
            From Lv 12 | Suggested power 750
            Rewards | (31185) | 1! | Left: 1
            •
            [Experience 16.8K] | [Potential 60] | Sweep | Enter
            Once you have won here, a sweep gives the same at once.
            """, Seen<GlodPanelView>());
        // The page stays open until the new day.
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(0.5f);
        Assert.Contains("Left: 2", Words);
    }

    [Fact]
    public void EchoesComeByTheClockAndTheBlessingStaysBehind()
    {
        Command("/veteran");
        Enter("Experience");
        var silver = Player.Count(Money.Silver);
        // What he has drunk before is still there afterwards.
        World.Server.World.Get<Blessings>().Give(Player, 1001, 0, 600_000, Player);
        Hands.Wait(5);
        Assert.Matches(@"More come in\n(9|10|11) s", Left);
        Tap(LittleMapData.Instance!.mZhuFuButton);
        Hands.Wait(1);
        Hands.Tap("Bless");
        Hands.Wait(0.5f);
        Assert.Equal((silver - 500, 1), (Player.Count(Money.Silver), Player.Buffs.Count));
        // The fifth blessing is the last.
        for (var i = 0; i < 6; i++) ToServer.jyfb.BlessOneselfInExperienceDungeon();
        Hands.Wait(0.5f);
        Assert.Equal((silver - 2500, 1), (Player.Count(Money.Silver), Player.Buffs.Count));
        // Whoever is back after a lost line still has what he paid for.
        LogInAgain();
        AwaitMap("jytz");
        Assert.Equal(50, Assert.Single(Player.Buffs).Strength);
        Win();
        Assert.Equal(20, Run.Foes.Count);
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Assert.Equal(20, Assert.Single(Player.Buffs).Strength);
    }
}
