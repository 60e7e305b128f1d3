using FuBenDisplayInfo;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;
using lxmk;

namespace Lantern.Tests;

public sealed class RiftCaveTests : MainScreen
{
    private const int Crystal = 6601, ChosenFace = 2200;

    private static PanguLeftPanelData Left => Ui.Root.GetBelow<PanguLeftPanelData>(inactive: false)!;

    [Fact]
    public void VictoriesLeadDownToTheSixthFloorAndTheEndSendsHimHome()
    {
        Command("/veteran");
        var home = Player.Place;
        SystemOpenUtil.OpenPanel(Functions.RiftCave);
        Hands.Wait(1.5f);
        Hands.Tap("Enter");
        Hands.Wait(1);
        Assert.Contains("The rift is closed.", Words);
        Sight.Is("""
            The Rift Cave
            Six floors of hot stone, and everybody in it is your enemy. …
            Every hour, :50 to :00
            Rewards
            [Honour 100] | [Washing Crystal 5] | [Brass Pin 3]
            Ranking | Enter
            """, Ui.Root.GetBelow<FractureCaveData>(inactive: false)!);
        Assert.Equal(home, Player.Place);

        Command("/start rift");
        Hands.Tap("Enter");
        Hands.Wait(4);
        Assert.Equal(("lxmk1", AttackModes.All), (Player.Place!.Id, Player.Role.AttackMode));
        Assert.Contains("Floor 1: 3 more to win", Words);
        Sight.Is("""
            Floor 1: 3 more to win
            Victories: 0 | Fallen: 0
            Score: 0 | Best: 0
            Next floor: | [Washing Crystal 2] | Rewards
            """, Left);
        Assert.Equal(Global.GetTip("Masked_men"), SceneUIManager.PlateOf(Global.mInterClient!.mMainCharacter.mID)!.name_lbl.Text);
        Tap(Left.awardPreview_btn);
        Hands.Wait(1);
        Assert.Contains("Second and third", Words);
        Sight.Is("""
            Rewards
            First | Second and third | Fourth to tenth
            [Honour 60] | [Honour 45] | [Honour 30]
            All others | For the floors, together
            [Honour 15] | [Washing Crystal 5] | [Brass Pin 3] | [Honour 40]
            Each new floor and your place are paid once a day.
            """, Ui.Root.GetBelow<PanguPreviewAwardPanelData>(inactive: false)!);
        UIManager.GetInstance().Close(PanguPreviewAwardPanelData.panelName);

        var (crystals, honour) = (Player.Count(Crystal), Player.Count(Money.Honour));
        string[] prizes = ["Washing Crystal 2", "Brass Pin", "Washing Crystal 3", "Brass Pin 2", "Honour 40"];
        for (var floor = 1; floor < 6; floor++)
        {
            Assert.Contains($"Next floor: | [{prizes[floor - 1]}] | Rewards", Sight.Of(Left));
            Win(3);
            Hands.Wait(4);
            Assert.Equal($"lxmk{floor + 1}", Player.Place!.Id);
        }
        Sight.Is("""
            Floor | 6
            There is nothing below but fire.
            Every victory still counts for your score.
            This floor's prize is yours, once a day.
            Closes in … s
            """, Ui.Root.GetBelow<FractureCaveTipsView>(inactive: false)!);
        Assert.Equal((crystals + 5, honour + 40), (Player.Count(Crystal), Player.Count(Money.Honour)));
        Assert.True(Left.MaxTips_lbl.Node.ActiveSelf);
        Assert.Contains("""
            Floor 6: hold out
            Victories: 15 | Fallen: 0
            Score: 450 | Best: 450
            You stand on the lowest floor. | Rewards
            """, Sight.Of(Left));

        Command("/end rift");
        Hands.Wait(1);
        Assert.Contains("For your place", Words);
        Sight.Is("""
            (word-event-over)
            Place | Name | Score
            1 | (medal-1) | Lin Qingshan | 450 | For your place
            2 | (medal-2) | …
            [Honour 60]
            3 | (medal-3) | …
            1 | (medal-1) | Lin Qingshan | 450 | (button-grey) | Leave (…)
            """, Ui.Root.GetBelow<PanguAccountPanelData>(inactive: false)!);
        Assert.DoesNotContain("No reward this time.", Words);
        Assert.Equal(honour + 100, Player.Count(Money.Honour));
        // Nobody is struck while he reads.
        Assert.True(Player.Place!.IsAtPeace);
        Hands.Wait(25);
        Assert.Equal((home, AttackModes.Peace), (Player.Place, Player.Role.AttackMode));

        // Another rift on the same day pays neither floor nor place, and the next one finds nobody over the old scores.
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(4);
        Win(3);
        Hands.Wait(4);
        Command("/end rift");
        Command("/start rift");
        Assert.Equal((home, AttackModes.Peace), (Player.Place, Player.Role.AttackMode));
        Assert.Equal((crystals + 5, honour + 100), (Player.Count(Crystal), Player.Count(Money.Honour)));
    }

    [Fact]
    public void TheRankingNamesTheServerOfEach()
    {
        Command("/veteran");
        SystemOpenUtil.OpenPanel(Functions.RiftCave);
        Hands.Wait(1.5f);
        Hands.Tap("Ranking");
        Hands.Wait(2);
        Assert.Contains("Server 1", Words);
    }

    [Fact]
    public void WhoeverFallsBeginsHisFloorAgain()
    {
        Command("/veteran");
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(3);
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(0.5f);
        Assert.Contains("You are there already.", Words);
        HookController.instance!.ForceSetFightState(1);
        Hands.Wait(0.7f);
        Win(2);
        var entrance = Player.Place!.Row;
        World.Server.World.Get<Walking>().Put(Player, entrance._trans_x + 30, entrance._trans_y);
        Fell(Player, Player.Place.Players.First(player => player.IsCompany));
        Assert.True(Hands.WaitFor(() => !Player.Dead));
        Assert.InRange(Player.Distance(entrance._trans_x, entrance._trans_y), 0, 10);
        Hands.Wait(1);
        Assert.True(HookController.instance.mIsHooking);
        HookController.instance.ForceSetFightState(0);
        Win(1);
        Hands.Wait(2);
        Assert.Equal("lxmk1", Player.Place!.Id);
        ModelManager.Instance.Get<FractureCaveLogic>().ShowAccount(new() { nSelfRank = 4 });
        Hands.Wait(1);
        var prizes = Ui.Root.GetBelow<PanguAccountPanelData>(inactive: false)!.awardGrid_grid.Node;
        Assert.Equal(30, prizes.GetBelow<PubItemView>()!.itemParam!.mZipNum);
        Assert.DoesNotContain("No reward this time.", Words);
        UIManager.GetInstance().Close(PanguAccountPanelData.panelName);
        ModelManager.Instance.Get<FractureCaveLogic>().ShowAccount(new());
        Hands.Wait(1);
        Assert.Contains("No reward this time.", Words);
    }

    [Fact]
    public void WhoeverLeftWithHisThirdVictoryIsTakenDownAfterTheNext()
    {
        Command("/veteran");
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(4);
        Win(3);
        World.Server.World.Get<Travel>().GoBack(Player);
        Hands.Wait(3);
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(4);
        Assert.Equal("lxmk1", Player.Place!.Id);
        Win(1);
        Hands.Wait(4);
        Assert.Equal("lxmk2", Player.Place!.Id);
    }

    [Fact]
    public void FourWaitThereHoweverManyOthersAreBusy()
    {
        Command("/veteran");
        var (world, teams) = (World.Server.World, World.Server.World.Get<Teams>());
        teams.Make(Player);
        var friends = world.Starter.Company.Where(part => part.Level > 50 && !teams.Has(world.Reach(part.Id)!)).Take(2)
            .Select(part => world.Get<Company>().Call(world.Reach(part.Id)!)).ToArray();
        Assert.All(friends, friend => Assert.True(teams.Join(friend, Player)));
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(1);
        Assert.Equal(4, Player.Place!.Players.Count(player => player.IsCompany && !friends.Contains(player)));
    }

    [Fact]
    public void WhoeverGoesFromThereToAWarFightsForHisSideAndThenAsBefore()
    {
        Command("/veteran");
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(3);
        Command("/start nationwar");
        My.Session.LuaMsg("Country", 151, "");
        Hands.Wait(3);
        Assert.Equal(("nationwar", AttackModes.Camp), (Player.Place!.Id, Player.Role.AttackMode));
        World.Server.World.Get<Travel>().GoBack(Player);
        Assert.Equal(AttackModes.Peace, Player.Role.AttackMode);
    }

    [Fact]
    public void NobodyThereLearnsWhoTheOthersAre()
    {
        Command("/veteran");
        Command("/start rift");
        ToServer.lxmk.EnterRiftCave();
        Hands.Wait(3);
        var rival = Player.Place!.Players.First(player => player.IsCompany);
        var seen = My.Session.mMap.mGhosts[$"{rival.Id}"];
        Assert.Equal((0, false), (seen.mNation, seen.mPlayerSystem.ContainsKey(ChosenFace)));
        World.Server.World.Each(service => service.Wounded(Player, rival));
        DisplayMap.mTarget!.AttackTarget = DisplayMap.mLayerMid!.find_object(rival.Id);
        Hands.Wait(1);
        var bar = Ui.Root.GetBelow<BossHeadControllerView>(inactive: false)!;
        var card = Ui.Root.GetBelow<CounterAttackItemData>(inactive: false)!;
        Assert.Equal(("Masked stranger", "Masked stranger"), (bar.m_bossNameLab.Text, card.name_lbl.Text));
        bar.ShowPlayerMsg();
        Hands.Wait(1);
        Assert.DoesNotContain("Add friend", Words);
        UIManager.OpenPanel("teaminvitorpanel");
        Hands.Wait(1);
        Assert.Contains("Nobody here is without a team.", Words);
    }

    [Fact]
    public void StrangeRecordsBreakNoPanel()
    {
        Tell(47, 1, new FloorTips { nFloor = 9 });
        Tell(47, 2, new AwardPanel { strName = { "Somebody" }, nCountDown = 30 });
        Hands.Wait(1);
        Assert.Contains("Not listed", Words);
        Tell(36, 12, new RankInfos { iIndex = 4 });
        Hands.Wait(1);
        Assert.Equal(9, ModelManager.Instance.Get<FractureCaveLogic>().floorData!.nFloor);
    }

    private void Win(int times)
    {
        for (var i = 0; i < times; i++)
        {
            Player.Life = 1;
            Fell(Player.Place!.Players.First(player => player is { IsCompany: true, Dead: false }), Player);
            Assert.True(Player.Life > Player.MostLife / 2);
            Hands.Wait(0.1f);
        }
    }

    private void Fell(Player who, Player by)
    {
        who.Life = 0;
        World.Server.World.Get<Deaths>().Die(who, by);
        World.Server.World.Each(service => service.Wounded(who, by));
    }
}
