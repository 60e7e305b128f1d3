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
        Press("auto_go");
        Assert.True(Hands.WaitFor(() => Player.Count(Thread) == 0, 10));
        Hands.Wait(0.5f);
        Assert.Equal((3, 40), (Ring.Level, Ring.Progress));
        var page = Ui.Root.GetBelow<MarryRingPanelDataView>()!;
        Assert.False(page.AutoLevelUpStatus);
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
        // Only souls that he has call for him.
        Assert.Equal([false, true, true], Ui.Root.GetBelow<MarryRingFosterPanelDataView>()!.redPointList.Select(point => point.ActiveSelf));
        Press("Feed one");
        Assert.Equal((life + 40, 1), (Player.MostLife, Ring.Fed[Warmth]));
        Player.World.Get<Relations>().AddIntimacy(Player, Mate, 60);
        Player.Did(Deed.Played, Functions.Flowers);
        Assert.Equal(life + 40 + 4, Player.MostLife);
    }

    [Fact]
    public void ABetterRingIsForBothAndALesserOneStaysInTheBag()
    {
        Player.Reward(new Pile(Money.Jade, 150));
        SystemOpenUtil.OpenPanel(1210);
        Hands.Wait(1);
        Press("changeRing_go");
        var jade = Player.Count(Money.Jade);
        Tap(Ui.Root.GetBelow<MarrySelectRingPanelDataView>()!.ringItemDict[Jade].buy_btn);
        Hands.Wait(0.5f);
        Press("OK");
        Assert.Equal(jade - 150, Player.Count(Money.Jade));
        Press("Choose");
        Assert.Equal((2, 2, 0), (Ring.Kind, Mate.Keep<WeddingRing>().Kind, Player.Count(Jade)));
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_RING_ITEM, Copper);
        Hands.Wait(1);
        Assert.Equal((2, 1), (Ring.Kind, Player.Count(Copper)));
        Player.Reward(new Pile(Jade, 1));
        MsgDispatch.SendMsg(MarrySystemLogic.CLICK_RING_ITEM, Jade);
        Hands.Wait(1);
        Assert.Equal((2, 1), (Ring.Kind, Player.Count(Jade)));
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
        Press("divorce_go");
        Type("yes");
        Assert.Equal(mate, Mate);
        // Without a letter he is offered one.
        Press("Cancel");
        Player.Reward(new Pile(Letter, 1));
        Press("divorce_go");
        Type("Yes");
        Assert.Equal(mate, Mate);
        Type("yes");
        Assert.Equal((MarrySystemLogic.Divorced, 0L, 0), (My.Character.mMarryState, mate.Keep<Marriages.Marriage>().Spouse, Player.Count(Letter)));
        Assert.Contains("To the marriage hall", Words);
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
        Assert.DoesNotContain(Mate.Name, Singles);
        var everybody = Singles.Count;
        Press("gouKuang_btn");
        Assert.InRange(Singles.Count, 1, everybody - 1);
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
