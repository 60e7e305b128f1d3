using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

public sealed class MarriageTests : AtTheBag
{
    private const int Copper = 2080, Jade = 2081, Star = 2082, Courage = 2084, Warmth = 2086, Thread = 5601, Letter = 5602;

    public MarriageTests()
    {
        Command("/level 32");
        Command("/marry");
    }

    private Player Mate => Player.World.Get<Marriages>().SpouseOf(Player)!;

    private WeddingRing Ring => Player.Keep<WeddingRing>();

    [Fact]
    public void FlowersRaiseTheLoveOnTheCouplesPage()
    {
        Mate.Keep<WeddingRing>().Level = 2;
        SystemOpenUtil.OpenPanel(1207);
        Hands.Wait(1);
        Assert.Contains($"{Player.Name}'s other half", Words);
        Assert.Contains($"{Mate.Name}'s other half", Words);
        var page = Ui.Root.GetBelow<MarryCouplePanelDataView>()!;
        Player.World.Get<Relations>().AddIntimacy(Player, Mate, 60);
        UIManager.OpenPanel(FlowerSystemOverPanelView.panelName);
        Hands.Wait(0.5f);
        Ui.Root.GetBelow<FlowerSystemOverPanelView>()!.CloseClick();
        Hands.Wait(0.5f);
        Assert.Equal("60", page.loveValue_lbl.Text);
        // What is reached is green.
        var reached = Hands.Words(page.attriGrid.Node).Where(text => text.StartsWith("[8FDC9A]Love", StringComparison.Ordinal));
        Assert.Equal(["[8FDC9A]Love needed: 50"], reached);
        Sight.Is("""
            Together
            Wedding | No wedding yet
            Love | 60
            My ring | Level 1
            Partner's ring | Level 2
            <61102> | <0>
            What love does
            [Copper Promise] | Love needed: 50 | Ring +10%
            Love needed: 200 | Ring +20%
            (nation-2) | Song Muyang | (nation-2) | Lin Qingshan | Love needed: 520 | Ring +30%
            Lin Qingshan's other half | Song Muyang's other half | Love needed: 1314 | Ring +40%
            Power | … | Power | … | Love needed: 3344 | Ring +50%
            (button-grey) | Divorce | Whisper | Two Lamps | Flowers | Find more love
            """, Seen<MarryCouplePanelDataView>());
    }

    [Fact]
    public void TheCouplesPageLeadsToTheMateTheGardenAndMoreLove()
    {
        (string Button, Func<string> Shown, string Words)[] ways =
        [
            ("Whisper", () => Sight.Of(Seen<FriendPanelView>()), $"Conversation with {Mate.Name}"),
            ("Flowers", () => Sight.Of(Seen<FlowerSystemPanelView>()), $" | {Mate.Name} | Choose"),
            ("Find more love", () => Sight.Of(Seen<FlowerSystemPanelView>()), "\nGive"),
            ("Two Lamps", () => Sight.Of(Seen<TeamExperiencePanelView>()), "Two Lamps"),
        ];
        foreach (var (button, shown, words) in ways)
        {
            UIManager.GetInstance().CloseAll();
            SystemOpenUtil.OpenPanel(1207);
            Hands.Wait(1);
            Press(button);
            Hands.Wait(0.5f);
            Assert.Contains(words, shown());
        }
    }

    [Fact]
    public void AMarriageLastsBeyondALogin()
    {
        var mate = Mate.Role;
        LogInAgain();
        Assert.Equal((MarrySystemLogic.Married, mate.Id), (My.Character.mMarryState, My.Character.mMarryRoleID));
        Assert.Contains($"Partner of {mate.Name}", Words);
    }

    [Fact]
    public void WhoseMateWasDeletedIsFreeAgain()
    {
        Player.World.Characters.Remove(Mate.Role);
        LogInAgain();
        Assert.Equal((MarrySystemLogic.Divorced, 0L), (My.Character.mMarryState, My.Character.mMarryRoleID));
    }

    [Fact]
    public void TheRingRisesUntilTheThreadRunsOut()
    {
        var power = Player.Power;
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Sight.Is("""
            Copper Promise | What it gives
            Level 1 | Life 55 | +15
            Love +0 | Souls +0
            Base attack 2
            Love +0 | Souls +0
            Armour 1
            Love +0 | Souls +0
            Ward 1
            Love +0 | Souls +0
            0% | 0/20
            • | • | •
            [Red Thread 10/1] | Each step takes one. It stops when none are left, or at the top.
            0/1 | 0/1 | 0/1
            Power | 19 | •
            Another ring | Raise by itself
            """, Seen<MarryRingPanelDataView>());
        Press("auto_go");
        Assert.True(Hands.WaitFor(() => Player.Count(Thread) == 0, 10));
        Hands.Wait(0.5f);
        Assert.Equal((3, 40), (Ring.Level, Ring.Progress));
        var page = Ui.Root.GetBelow<MarryRingPanelDataView>()!;
        Assert.False(page.AutoLevelUpStatus);
        Sight.Is("""
            Copper Promise | What it gives
            Level 3 | Life 85 | +15
            …
            67% | 40/60
            • | • | •
            [Red Thread 0/1!] | …
            0/1 | 0/1 | 0/1
            Power | 25 | Another ring | Raise by itself
            """, Seen<MarryRingPanelDataView>());
        Assert.Equal((3, 40), (page.S_C_Ring_Panel!.nRingLevel, page.S_C_Ring_Panel.nUpgradeValue));
        Assert.True(Player.Power > power);
        // The thread is gone, but there are souls to feed.
        var points = new Dictionary<int, int>();
        Player.World.Get<WeddingRings>().AddRedPoints(Player, points);
        Assert.Equal(1, points[1210]);
    }

    [Fact]
    public void ARingTakesSoManySoulsAsItsLevelSays()
    {
        Player.Reward(new Pile(Courage, 4));
        for (var i = 0; i < 3; i++) ToServer.MarriageRing.FeedSoulOfRing(new() { nItemId = Courage });
        ToServer.MarriageRing.FeedSoulOfRing(new() { nItemId = Thread });
        Hands.Wait(0.5f);
        Assert.Equal((1, 4, 10), (Ring.Fed[Courage], Player.Count(Courage), Player.Count(Thread)));
    }

    [Fact]
    public void SoulsAndLoveMakeARingStronger()
    {
        var life = Player.MostLife;
        Player.Pay(new Pile(Courage, 1));
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Press("hp_go");
        Sight.Is("""
            Souls of the Ring
            Courage | Patience | • | (tab-sub-on) | Warmth | •
            [Soul of Warmth] | Soul of Warmth
            Held 1
            Fed 0 of 1, a higher ring takes 1 more
            Life      0 | 40
            Feed one
            """, Seen<MarryRingFosterPanelDataView>());
        // Only souls that he has call for him.
        Assert.Equal([false, true, true], Ui.Root.GetBelow<MarryRingFosterPanelDataView>()!.redPointList.Select(point => point.ActiveSelf));
        Press("Feed one");
        Sight.Is("""
            Souls of the Ring
            Courage | Patience | • | (tab-sub-on) | Warmth
            [Soul of Warmth] | Soul of Warmth
            Held 0
            Fed 1 of 1, a higher ring takes 1 more
            Life      40 | 80
            (grey) | Feed one
            """, Seen<MarryRingFosterPanelDataView>());
        Assert.Equal((life + 40, 1), (Player.MostLife, Ring.Fed[Warmth]));
        Player.World.Get<Relations>().AddIntimacy(Player, Mate, 60);
        Player.Did(Deed.Played, Functions.Flowers);
        Assert.Equal(life + 40 + 4, Player.MostLife);
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Assert.Contains("Level 1 | Life 55 | +15\nLove +4 | Souls +40\n", Sight.Of(Seen<MarryRingPanelDataView>()));
        // One soul is missing, one is fed.
        Assert.Equal([false, true, false], Seen<MarryRingPanelDataView>().soulRedPoints.Select(point => point.ActiveSelf));
    }

    [Fact]
    public void ABetterRingIsForBothAndALesserOneStaysInTheBag()
    {
        Player.Reward(new Pile(Money.Jade, 150));
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Press("changeRing_go");
        Sight.Is("""
            Rings
            Copper Promise
            [Copper Promise] | (money-jade) | 50 | Worn
            Held: 1
            Jade Promise
            [Jade Promise] | (money-jade) | 150 | Buy
            Held: 0
            Star Promise…
            [Star Promise] | (money-jade) | 400 | Buy
            Held: 0
            """, Seen<MarrySelectRingPanelDataView>());
        var jade = Player.Count(Money.Jade);
        Tap(Ui.Root.GetBelow<MarrySelectRingPanelDataView>()!.ringItemDict[Jade].buy_btn);
        Hands.Wait(0.5f);
        Press("OK");
        Assert.Equal(jade - 150, Player.Count(Money.Jade));
        Assert.Contains("[Jade Promise] | (money-jade) | 150 | Choose\nHeld: 1", Sight.Of(Seen<MarrySelectRingPanelDataView>()));
        Press("Choose");
        Assert.StartsWith("Jade Promise | What it gives\nLevel 1 | Life 95 | +15", Sight.Of(Seen<MarryRingPanelDataView>()));
        Assert.Equal((2, 2, 0), (Ring.Kind, Mate.Keep<WeddingRing>().Kind, Player.Count(Jade)));
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_RING_ITEM, Copper);
        Hands.Wait(1);
        Assert.Equal((2, 1), (Ring.Kind, Player.Count(Copper)));
        Player.Reward(new Pile(Jade, 1));
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_RING_ITEM, Jade);
        Hands.Wait(1);
        Assert.Equal((2, 1), (Ring.Kind, Player.Count(Jade)));

        // Nobody asks any more. On a slow line the second press of two comes before the ring.
        ModelManager.Instance.Get<MarrySystemLogic>().isPopWindow = false;
        Player.Reward(new Pile(Money.Jade, 800));
        UIManager.OpenPanel(MarrySelectRingPanelDataView.Panel);
        Hands.Wait(0.5f);
        var star = Seen<MarrySelectRingPanelDataView>().ringItemDict[Star];
        Tap(star.buy_btn);
        star.BuyClick();
        Hands.Wait(0.5f);
        Assert.Equal(1, Player.Count(Star));
    }

    /// <summary>Each one's values depend on the other's character.</summary>
    [Fact]
    public void ACoupleOfWhomBothAreAwayCanBeReached()
    {
        var world = Player.World;
        var away = world.Get<Company>().With("single").Where(one => !world.Players.Contains(one)).Take(2).ToArray();
        foreach (var one in away) one.Role.Level = 40;
        world.Get<Marriages>().Marry(away[0], away[1], Copper);
        Assert.Equal(away[1].Role, world.Get<Marriages>().SpouseOf(world.Reach(away[0].Role.Id)!)!.Role);
    }

    [Fact]
    public void OnlyTheRightWordParts()
    {
        var mate = Mate;
        SystemOpenUtil.OpenPanel(1207);
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(1210));
        Press("divorce_go");
        Type("yes");
        Assert.Equal(mate, Mate);
        // Without a letter he is offered one.
        Press("Cancel");
        Player.Reward(new Pile(Letter, 1));
        Press("divorce_go");
        Sight.Is("""
            Notice
            A divorce costs 1 Parting Letter. Type "yes" to go through with it.
            (button-grey) | Divorce | Stay together
            """, Seen<MarryDivorcePanelDataView>());
        Type("Yes");
        Assert.Equal(mate, Mate);
        Type("yes");
        Assert.Equal((MarrySystemLogic.Divorced, 0L, 0), (My.Character.mMarryState, mate.Keep<Marriages.Marriage>().Spouse, Player.Count(Letter)));
        Assert.Contains("To the marriage hall", Words);
        // The ring stays with him, and can be raised as before.
        Assert.True(RedPointTipsData.HasRedPoint(1210));
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Assert.Contains("Raise by itself", Words);
        Ring.Kind = 3;
        Command("/marry");
        Assert.Equal(Star, WeddingRings.ItemOf(Player));
    }

    [Fact]
    public void TheFairShowsWhoIsSingleAndWhatTheySay()
    {
        Command("/start singles");
        var company = Player.World.Get<Company>();
        var single = company.With("single").First(one => one.Role.Nation == Player.Role.Nation && one != Mate);
        company.Act(single, "GameActivity", 946, new GameActivity2.C_S_WantFindMateSetManifesto { sManifesto = "Read to me, please" });
        Press("mSingleBtn");
        Assert.Contains("Read to me", Words.Split('\n'));
        Assert.StartsWith("(nation-2) | Zhou Chuan | Read to me\n(head_200_101) | Add friend | Flowers | Whisper | Propose\nLv 36 | ",
            Sight.Of(Seen<SingleItemData>()));
        Assert.DoesNotContain(Mate.Name, Singles);
        var everybody = Singles.Count;
        Press("gouKuang_btn");
        Assert.InRange(Singles.Count, 1, everybody - 1);
        Press("Say who you are");
        Press("mInput");
        Hands.Type("I sing");
        Press("Save");
        Hands.Wait(0.5f);
        Assert.Contains("Everybody reads it now: \"I sing\"", Words);
        (string Button, Func<string> Shown)[] ways =
        [
            ("Whisper", () => Sight.Of(Seen<FriendPanelView>())), ("Flowers", () => Sight.Of(Seen<FlowerSystemPanelView>())),
            ("Propose", () => Sight.Of(Seen<MarryProposePanelDataView>())),
        ];
        foreach (var (button, shown) in ways)
        {
            var name = StringHelper.GetShortName(Seen<SingleItemData>().mInfo!.sName)!;
            Press(button);
            Assert.Contains(name, shown());
            if (button == "Whisper") Assert.Contains($"(nation-{Player.Role.Nation}) | {name}", shown());
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
            Press("mSingleBtn");
        }
        var rows = Seen<SinglePopUpPanelData>().item_grid.Node.Children.Select(row => row.Get<SingleItemData>()!);
        var stranger = rows.First(row => row.add_btn.ActiveSelf);
        stranger.AddClick();
        Assert.True(Hands.WaitFor(() => !stranger.add_btn.ActiveSelf));
        Tap(Seen<SinglePopUpPanelData>().close_btn);
        Hands.Wait(0.5f);
        Assert.Null(Seen<SinglePopUpPanelData>());
        Command("/end singles");
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "mSingleBtn");
    }

    private static List<string> Singles => [.. Ui.Root.GetBelow<SinglePopUpPanelData>()!.item_grid.Node.Children
        .Where(row => row.ActiveSelf).Select(row => row.Get<SingleItemData>()!.mInfo!.sName ?? "")];

    private void Type(string word)
    {
        Ui.Root.GetBelow<MarryDivorcePanelDataView>()!.editorInput.Value = word;
        Press("confirm_btn");
    }
}
