using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class LadderTests : InADungeon
{
    private const int Leaf = 3405, DuskCrystal = 4808, Oats = 4602;

    [Fact]
    public void TheTowerLeadsUpwardsFloorByFloorAndBeginsAnewOnceADay()
    {
        Command("/level 34");
        Hands.Wait(3);
        var leaves = Player.Count(Leaf);
        Open("Tower");
        Hands.Tap("Challenge");
        AwaitFight();
        Assert.Contains("Jade Pagoda 1", Left);
        Win();
        Hands.Tap("Continue");
        AwaitFight();
        Win();
        Assert.Equal(leaves + 12, Player.Count(Leaf));
        // The first skill is innate, each of these floors unlocked one more.
        Assert.Equal([204001, 204002, 204003], Player.Keep<InnateSkills.Talents>().Levels.Keys);
        Hands.Tap("Continue");
        AwaitFight();
        Assert.Equal(1010003, Run.Id);
        Player.World.Get<Wounds>().Strike(Run.Foes[0], Player, Player.Life);
        AwaitResult();
        Hands.Tap("Become stronger");
        AwaitMap("lanternford");
        UIManager.GetInstance().CloseAll();
        Open("Tower");
        Sight.Is("""
            Ranking | Jade Pagoda
            Floor 3 | Floor 4
            (dungeon-1170) | (dungeon-1170) | (lock)
            From Lv 25 | Suggested power 1760! | Best floor 2
            Rewards | Left: 1
            [Leaf of Talent 6] | [Insight 120] | [Bound jade 20] | Reset | (grey) | Sweep | Challenge
            """, Seen<TowerPanelView>());
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        Assert.Contains("nothing to sweep", Words);
        Hands.Tap("Reset");
        Hands.Wait(0.5f);
        Sight.Is("""
            Ranking | Jade Pagoda
            Floor 1 | Floor 2
            (dungeon-1170) | (dungeon-1170) | (lock)
            From Lv 20 | Suggested power 1280 | Best floor 2
            Rewards | Left: 0
            • | •
            [Leaf of Talent 3] | [Insight 60] | [Bound jade 10] | (grey) | Reset | Sweep | Challenge
            """, Seen<TowerPanelView>());
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        Assert.Equal(leaves + 18, Player.Count(Leaf));
        Sight.Is("""
            Ranking | Jade Pagoda
            Floor 3 | Floor 4
            (dungeon-1170) | (dungeon-1170) | (lock)
            From Lv 25 | Suggested power 1760! | Best floor 2
            Rewards | Left: 0
            [Leaf of Talent 6] | [Insight 120] | [Bound jade 20] | (grey) | Reset | (grey) | Sweep | Challenge
            """, Seen<TowerPanelView>());
        Hands.Tap("Reset");
        Hands.Wait(0.5f);
        Assert.Contains("begun anew today already", Words);
        Seen<TowerPanelView>().SetFloor(9);
        Assert.Equal("Floor 10", Seen<TowerPanelView>().name2_lbl.Text);
    }

    [Fact]
    public void WhoClimbsCanNeitherSweepNorBeginAnew()
    {
        Command("/veteran");
        Player.Today<Ladder.FloorsToday>()[101] = 2;
        var leaves = Player.Count(Leaf);
        LogicLibrary.ExperiencePanelLogic.Instance.EnterCopy(101, 1);
        AwaitFight();
        ToServer.copy.SweepDungeon(new() { nCopyTypeID = 101, nScale = 10 });
        ToServer.copy.ResetDungeon(new() { nCopyTypeID = 101 });
        Hands.Wait(0.5f);
        Assert.Equal(leaves, Player.Count(Leaf));
        // The day turns while he fights for the third floor: the new one begins at the foot.
        Player.Today<Ladder.FloorsToday>()[101] = 0;
        Win();
        Assert.Equal(0, Player.Today<Ladder.FloorsToday>()[101]);
    }

    /// <summary>His fall ends the run while the others of the pack still think.</summary>
    [Fact]
    public void WhoFallsAmongManyHasLost()
    {
        var troubles = new List<Exception>();
        Command("/level 20");
        Hands.Wait(3);
        Open("Tower");
        Hands.Tap("Challenge");
        AwaitFight();
        Log.Thrown += troubles.Add;
        try
        {
            // All of them are upon him, and the next blow is the last.
            Hands.Wait(4);
            Player.Life = 1;
            AwaitResult();
        }
        finally
        {
            Log.Thrown -= troubles.Add;
        }
        Assert.False(Result!.IsWin);
        Assert.Empty(troubles);
    }

    [Fact]
    public void WhoeverEntersFromTheSameGroundSeesTheFight()
    {
        Command("/veteran");
        Command("/go mojie 60 40");
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(1169);
        Press("Challenge");
        AwaitFight();
        Assert.Null(Seen<SelfExperiencePanelData>());
    }

    [Fact]
    public void EachLadderCountsItsOwnFloorsAndTheNextDayPaysThemAgain()
    {
        Command("/veteran");
        var before = Player.Count(Leaf);
        foreach (var (kind, floor, map) in new[] { ("Trial", 1000004, "proving"), ("Palace", 1020001, "palace"), ("Tower", 1010001, "tower") })
        {
            Open("Ladders");
            Hands.Tap(kind);
            Hands.Wait(1);
            Hands.Tap("help_btn");
            Hands.Wait(0.5f);
            Assert.Contains(kind switch { "Trial" => "Ten floors", "Palace" => "Ten halls", _ => "the pagoda" }, Words);
            Hands.Tap(new Vector2(20, 400));
            Hands.Wait(0.5f);
            Hands.Tap("Challenge");
            Hands.Wait(0.5f);
            // Who could sweep is asked.
            if (kind != "Trial") Hands.Tap("Fight");
            AwaitFight();
            Assert.Equal((floor, map), (Run.Id, Run.Map));
            Win();
            Hands.Tap("leave_go");
            AwaitMap("lanternford");
        }
        // He has been higher before, so the pagoda paid its floor once.
        Assert.Equal(before + 3, Player.Count(Leaf));
        Open("Ladders");
        // The turn of the day does not take him away from the floors that he looks at.
        var floors = Seen<TrialPanelData>().trialPanelItem_wrap.Node.GetAbove<ScrollView>()!;
        floors.MoveRelative(new Vector2(0, 50));
        var place = floors.Node.LocalPosition;
        Command("/day");
        Hands.Wait(0.5f);
        Assert.Equal(place, floors.Node.LocalPosition);
        UIManager.GetInstance().CloseAll();
        var (leaves, jade) = (Player.Count(Leaf), Player.Count(Money.BoundJade));
        Open("Ladders");
        // The trial goes on where he left it.
        Sight.Is("""
            Floor 7 | Not yet reached | (lock) | Trial
            Suggested power 3200
            <31104> | Ranking
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000]
            Floor 6 | Not yet reached | (lock)
            Suggested power 2800
            <31101>
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000]
            Floor 5 | Challenge
            Suggested power 2400 | Win floor after floor. The first victory on each pays double.
            <31103> | (row-on)
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000] | Challenge
            """, Seen<TrialPanelData>());
        Hands.Tap("Tower");
        Hands.Wait(1);
        Sight.Is("""
            •
            (dungeon-1169) | Trial | Ranking
            (skill-off) | Floor 3
            •
            (dungeon-1170) | (row-on) | Tower
            •
            (dungeon-1001) | Advancement | (skill-off) | Floor 2
            •
            (dungeon-1004) | Dream
            (dungeon-1170) | (row-on) | Floor 1
            •
            (dungeon-1171) | Palace | Suggested power 1280
            Floor 1 rewards | Floors 1 to 3
            • | •
            [Leaf of Talent 3] | [Insight 60] | [Bound jade 10] | Sweep | Challenge
            Attack helps here.
            """, Seen<SelfExperiencePanelData>());
        var tower = Ui.Root.GetBelow<TowerPanelData>(inactive: false)!;
        var awards = tower.awardGrid_grid.Node.GetAllBelow<PubItemView>(inactive: false).Select(award => award.itemParam!.mTypeID);
        Assert.Contains(Leaf, awards);
        tower.OnRankClick();
        Hands.Wait(0.5f);
        Assert.Equal(3, tower.ranking.Node.GetAllBelow<RankPlayerItemData>(inactive: false).Count);
        tower.OnRankClick();
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        Sight.Is("""
            Sweep
            Sweeps up to floor 3
            [Leaf of Talent 9] | [Insight 180] | [Bound jade 30]
            (money-jade) | 15 | (money-jade) | 30
            Free | Rewards x1.5 | Rewards x2
            """, Seen<PubSweepPanelData>());
        Hands.Tap("Rewards x2");
        Hands.Wait(0.5f);
        Assert.Contains("Pay 30 jade for 2 times", Words);
        Hands.Tap("Cancel");
        Hands.Wait(0.5f);
        Assert.Equal((leaves, jade), (Player.Count(Leaf), Player.Count(Money.BoundJade)));
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        Hands.Tap("Rewards x2");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((leaves + 18, jade - 30 + 60), (Player.Count(Leaf), Player.Count(Money.BoundJade)));
        Sight.Is("""
            Ranking
            (skill-off) | Floor 5
            (dungeon-1170) | (row-on) | Floor 4
            (tick) | Floor 3
            Suggested power 2160
            Floor 4 rewards
            •
            [Leaf of Talent 6] | [Insight 120] | [Bound jade 20] | (grey) | Done for today | Challenge
            Attack helps here.
            """, Seen<TowerPanelData>());
        // Nobody is urged to a floor that is too strong for him.
        My.Character.mAllce = 1;
        LogicLibrary.ExperiencePanelLogic.Instance.GetBriefInfo(101);
        Hands.Wait(0.5f);
        Assert.Contains("Suggested power 2160!\nFloor 4 rewards\n[Leaf of Talent 6]", Sight.Of(Seen<TowerPanelData>()));

        // The day turns before he has chosen how to sweep the last floor: now there are three, and he reads what they cost.
        Player.Today<Ladder.FloorsToday>()[101] = 2;
        LogicLibrary.ExperiencePanelLogic.Instance.GetBriefInfo(101);
        Hands.Wait(0.5f);
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        Assert.Contains("\n(money-jade) | 5 | (money-jade) | 10\n", Sight.Of(Seen<PubSweepPanelData>()));
        Command("/day");
        Hands.Wait(0.5f);
        Assert.Contains("\n(money-jade) | 15 | (money-jade) | 30\n", Sight.Of(Seen<PubSweepPanelData>()));

        // Or he is being asked already: the question goes with the price that it names.
        Player.Today<Ladder.FloorsToday>()[101] = 2;
        LogicLibrary.ExperiencePanelLogic.Instance.GetBriefInfo(101);
        Hands.Wait(0.5f);
        Hands.Tap("Rewards x2");
        Hands.Wait(0.5f);
        Assert.Contains("Pay 10 jade for 2 times", Words);
        Command("/day");
        Hands.Wait(0.5f);
        Assert.False(CommTipData.IsAsking);
    }

    [Fact]
    public void TheDreamIsSweptInBulkAndItsChestsOpenOnce()
    {
        Command("/veteran");
        Player.Role.VipLevel = 0;
        Open("Ladders");
        // He looks elsewhere until its first answer is there.
        var kinds = Seen<SelfExperiencePanelData>().leftItemDataList;
        foreach (var kind in new[] { "Dream", "Tower" }) kinds.Find(cell => cell.itemName_lbl.Text == kind)!.ItemClick();
        Hands.Wait(0.5f);
        Hands.Tap("Dream");
        Hands.Wait(1);
        Sight.Is("""
            Long Dream | Ranking
            Floors 1 - 10 | Floors 11 - 20
            (stamp-passed)
            10 of 10 won | 2 of 10 won
            VIP 1: 1.5 times the rewards
            Floors 1 to 12
            •
            Sweep | Challenge
            Floor 10 | Floor 20
            """, Seen<JingYanPanelData>());
        var (crystals, jade) = (Player.Count(DuskCrystal), Player.Count(Money.BoundJade));
        Hands.Tap("Floor 10");
        Hands.Wait(0.5f);
        Sight.Is("""
            Chest for 10 Floors
            [Dusk Crystal 5] | [Spring Water 5] | [Dragon crystal 60]
            Claim
            """, Seen<JingYanPanelData>().RewaerdPanel);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Assert.Equal(crystals + 5, Player.Count(DuskCrystal));
        ToServer.jyfb.ClaimFloorChest("10");
        ToServer.jyfb.ClaimFloorChest("20");
        Hands.Wait(0.5f);
        Assert.Equal(crystals + 5, Player.Count(DuskCrystal));
        Assert.Contains("This chest opens with floor 20.", Words);
        Assert.DoesNotContain("This chest opens with floor 10.", Words);
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Hands.Tap("Floor 20");
        Hands.Wait(0.5f);
        Sight.Is("""
            Chest for 20 Floors
            …
            (grey) | Claim
            """, Seen<JingYanPanelData>().RewaerdPanel);
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Hands.Tap("Sweep");
        Hands.Wait(0.5f);
        var ways = Ui.Root.GetBelow<BackJingYanTipData>(inactive: false)!;
        Sight.Is("""
            Sweep
            Rewards x1 | Rewards x1.5 | Rewards x2
            Free | (money-jade) | 36 | (money-jade) | 72
            Sweep | Sweep | Sweep
            """, ways);
        // The third way, although it has the rate of the second.
        ways.GetLogic<LogicLibrary.BackJingYanTipLogic>()!.RateList[2] = 1.5f;
        ways.SaoDang200();
        Hands.Wait(0.5f);
        Assert.True(ways.Destroyed);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((crystals + 5 + 24, jade - 72), (Player.Count(DuskCrystal), Player.Count(Money.BoundJade)));
        Sight.Is("""
            Long Dream | Ranking
            Floors 1 - 10 | Floors 11 - 20
            (stamp-passed)
            10 of 10 won | 2 of 10 won
            VIP 1: 1.5 times the rewards
            (grey) | (stamp-claimed)
            (grey) | Sweep | Challenge
            Floor 10 | Floor 20
            """, Seen<JingYanPanelData>());
        Hands.Tap("right_go");
        Hands.Wait(0.5f);
        Assert.Equal((true, false), (CanTap(Seen<JingYanPanelData>().left_go), CanTap(Seen<JingYanPanelData>().right_go)));
        // The next day it is free again, and as a VIP he gets half as much more.
        Command("/day");
        Player.Role.VipLevel = 1;
        ToServer.jyfb.BulkSweep("1");
        Hands.Wait(0.5f);
        Assert.Equal((crystals + 5 + 24 + 18, jade - 72), (Player.Count(DuskCrystal), Player.Count(Money.BoundJade)));

        // The day turns while another window lies over the page.
        SystemOpenUtil.OpenPanel(Functions.Gems);
        Hands.Wait(1);
        Command("/day");
        QxWindowMgrView.Instance!.Close();
        Hands.Wait(1);
        Assert.Contains("\nSweep | Challenge\n", Sight.Of(Seen<JingYanPanelData>()));

        // Floors that he has fought for today cost nothing.
        Player.Today<Ladder.FloorsToday>()[103] = 2;
        ToServer.jyfb.SweepExperiencePageDungeon();
        Hands.Wait(0.5f);
        Assert.Contains("\nFree | (money-jade) | 30 | (money-jade) | 60\n", Sight.Of(Seen<BackJingYanTipData>()));
        // The day turns before he has chosen.
        Command("/day");
        Hands.Wait(0.5f);
        Assert.Contains("\nFree | (money-jade) | 36 | (money-jade) | 72\n", Sight.Of(Seen<BackJingYanTipData>()));
        Seen<BackJingYanTipData>().SaoDang200();
        Press("OK");
        Assert.Equal(jade - 72 - 72, Player.Count(Money.BoundJade));

        // Or he is being asked already.
        Player.Today<Ladder.FloorsToday>()[103] = 2;
        Seen<JingYanPanelData>().Init();
        ToServer.jyfb.SweepExperiencePageDungeon();
        Hands.Wait(0.5f);
        Seen<BackJingYanTipData>().SaoDang200();
        Hands.Wait(0.5f);
        Assert.True(CommTipData.IsAsking);
        Command("/day");
        Hands.Wait(0.5f);
        Assert.False(CommTipData.IsAsking);
    }

    [Fact]
    public void AnAdvancementDungeonIsFreeOnceAndThenAsks()
    {
        Command("/veteran");
        Player.Role.VipLevel = 0;
        var (oats, jade) = (Player.Count(Oats), Player.Count(Money.BoundJade));
        Advance();
        AwaitFight();
        Win();
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Advance();
        Sight.Is("""
            The Bridle Path | • | •
            From Lv 23 | The Feather Ledge | The Relic Steps
            From Lv 28 | From Lv 34
            (1235) | (cell-on) | (1234) | (1318)
            Attack helps here. | Attack helps here.
            Attack helps here. | Suggested power 2160 | Suggested power 2880
            Suggested power 1600
            Rewards | (money-jade) | 20 | Half price
            [Sweet Oats 3] | [Old Blood 2] | [Peach 3] | [Collar Bell 3] | [Rider's Satchel] | Reset
            Resets left: 1
            """, Seen<JinJiePanelData>());
        Assert.Contains("Pay 20 jade", Words);
        Assert.Null(Player.World.Get<Instances>().Of(Player));
        // A tick without a yes silences nothing.
        Hands.Tap("Do not ask again until the next login");
        Seen<CommTipData>().Close_Click();
        Seen<JinJiePanelData>().ComeIn();
        Hands.Wait(0.5f);
        Assert.Contains("Pay 20 jade", Words);
        Hands.Tap("Do not ask again until the next login");
        Hands.Tap("Reset");
        AwaitFight();
        Win();
        Assert.Equal((oats + 6, jade - 20), (Player.Count(Oats), Player.Count(Money.BoundJade)));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Advance();
        // Without VIP there is no third.
        Assert.Contains("VIP 1", Words);
        ToServer.jinjiefb.EnterAdvancementDungeon("1");
        Hands.Wait(0.5f);
        Assert.Null(Player.World.Get<Instances>().Of(Player));
        // With it there is, at the full price, and he is no longer asked.
        Player.Role.VipLevel = 1;
        Hands.Tap("Cancel");
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        Advance();
        AwaitFight();
        Assert.Equal(jade - 60, Player.Count(Money.BoundJade));
        Win();
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Command("/day");
        Advance();
        AwaitFight();
        Assert.Equal(jade - 60, Player.Count(Money.BoundJade));
        // The run waits for whoever loses his line. From that login on it asks again.
        Command("/kick");
        Hands.Wait(4);
        Hands.Tap("OK");
        AwaitMap("climb");
        Hands.Tap("Leave");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        AwaitMap("lanternford");
        Advance();
        Assert.Contains("Pay 20 jade", Words);
        Assert.Null(Player.World.Get<Instances>().Of(Player));

        void Advance()
        {
            Open("Ladders");
            Hands.Tap("Advancement");
            Hands.Wait(1);
            // It says what is won there.
            Assert.True(Ui.Root.GetBelow<JinJieItemData>(inactive: false)!.sign_go.Active);
            Hands.Tap("The Bridle Path");
            Hands.Wait(0.5f);
            Ui.Root.GetBelow<JinJiePanelData>(inactive: false)!.ComeIn();
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void ADungeonOpensToWhoeverReachesItsLevelBeforeItsPage()
    {
        Command("/level 27");
        Open("Ladders");
        Hands.Tap("Advancement");
        Hands.Wait(1);
        Hands.Tap("The Feather Ledge");
        Assert.False(Seen<JinJiePanelData>().isLevelEnough);
        Command("/level 28");
        Hands.Tap("The Feather Ledge");
        Assert.True(Seen<JinJiePanelData>().isLevelEnough);
    }

    /// <summary>Advancement stood where the materials are now, and shares their guide.</summary>
    [Fact]
    public void AGuideToTheMaterialsGoesOnAtTheChallenge()
    {
        Command("/veteran");
        JsonDB.guide_step_configDBDict[1] = new() { _id = 1, _guide_type = 3, _guide_open_panel = 1002 };
        var guide = ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>();
        (guide.isGuiding, guide.guideStep) = (true, 1);
        UIManager.OpenPanel("jinjiepanel");
        Hands.Wait(1);
        Assert.Contains((int)LogicLibrary.GuideManagerLogic.GuideIdentify.GuideCopyMaterialInItemChallenge, guide.allBtnDic.Keys);
    }

    [Fact]
    public void NearTheTopThePagesShowWhatIsLeft()
    {
        Command("/veteran");
        // A floor that is won no longer promises the reward of the first time.
        Assert.NotEqual(Promised(best: 4), Promised(best: 5));
        Assert.Equal(Promised(best: 6), Promised(best: 5));
        Open("Ladders");
        // A row of the table can place its guardians.
        DisplayGround.systemModelSettingDic[1171] = new() { [0] = new() { _modelScale = 70 } };
        Hands.Tap("Palace");
        Hands.Wait(1);
        Assert.Equal(0.7f, Seen<PalacePanelData>().palaceItemList.ui3DModel!.modelScaleObj!.LocalScale.X);
        DisplayGround.systemModelSettingDic.Remove(1171);
        Assert.False(CanTap(Seen<PalacePanelData>().left_go));
        Hands.Tap("right_go");
        Hands.Wait(0.5f);
        Sight.Is("""
            Best | Floor 3 | Hall 2 | Ranking
            Today | Floor 0
            (stamp-passed)
            <33005>
            Suggested power 2800
            Daily rewards | Floors 1 to 3
            •
            [Golden Needle 2] | [Root Pill] | [Dragon soul 60] | Sweep | Challenge
            Attack helps here.
            """, Seen<PalacePanelData>());
        // The stamp is for halls that were ever won, up to the very last.
        Climb(102, 3);
        Player.Today<Ladder.FloorsToday>()[102] = 2;
        LogicLibrary.ExperiencePanelLogic.Instance.GetBriefInfo(102);
        Hands.Wait(0.5f);
        Assert.DoesNotContain("(stamp-passed)", Sight.Of(Seen<PalacePanelData>()));
        Hands.Tap("left_go");
        Hands.Wait(0.5f);
        Assert.Contains("Hall 3 | Ranking\nToday | Floor 2\n(stamp-passed)", Sight.Of(Seen<PalacePanelData>()));
        Climb(102, 9);
        LogicLibrary.ExperiencePanelLogic.Instance.GetBriefInfo(102);
        Hands.Wait(0.5f);
        Sight.Is("""
            Best | Floor 9 | Hall 10 | Ranking
            Today | Floor 9
            <33007>
            Suggested power 5520
            First victory
            [Golden Needle 4] | [Root Pill 2] | [Dragon soul 120] | (grey) | Done for today | Challenge
            Attack helps here.
            """, Seen<PalacePanelData>());
        Climb(101, 10);
        Hands.Tap("Tower");
        Hands.Wait(1);
        Sight.Is("""
            Ranking
            (tick) | Floor 10
            (tick) | Floor 9
            (tick) | Floor 8
            Suggested power 5280
            Floor 10 rewards
            [Leaf of Talent 3] | [Insight 60] | [Bound jade 10] | (grey) | Done for today | Challenge
            Attack helps here.
            """, Seen<TowerPanelData>());
        Hands.Tap("Challenge");
        Hands.Wait(0.5f);
        Assert.Contains("You stand at the top", Words);
        Assert.Equal(0, Session.mRedPointDic[1170]);
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(1169);
        Hands.Wait(1);
        Sight.Is("""
            Floor 6 | Not yet reached | (lock) | Trial
            Suggested power 2800
            <31101> | Ranking
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000]
            Floor 5 | Not yet reached | (lock)
            Suggested power 2400
            <31103>
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000]
            Floor 4 | Challenge
            Suggested power 2000 | Win floor after floor. The first victory on each pays double.
            <31110> | (row-on)
            [Star Iron 2] | [Clear Mind Pill 2] | [Silver 2000] | Challenge
            """, Seen<TrialPanelData>());
        // The last examiner of the trial waits once a day.
        Climb(100, 10);
        Player.Today<Ladder.FloorsToday>()[100] = 0;
        LogicLibrary.ExperiencePanelLogic.Instance.EnterCopy(100, 1);
        AwaitFight();
        Assert.Equal(1000010, Run.Id);
        Win();
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        LogicLibrary.ExperiencePanelLogic.Instance.EnterCopy(100, 1);
        Hands.Wait(0.5f);
        Assert.Null(Player.World.Get<Instances>().Of(Player));

        static string Promised(int best) => string.Join(
            ' ', LogicLibrary.ExperiencePanelLogic.Instance.GetRewardMsg(101, 5, best)!.Select(award => $"{award.typeId}x{award.num}"));

        void Climb(int type, int floor) => (Player.Keep<Ladder.FloorsClimbed>().Best[type], Player.Today<Ladder.FloorsToday>()[type]) = (floor, floor);
    }

    /// <summary>A tap brings the board, and the next one takes it away.</summary>
    [Fact]
    public void EachLadderShowsWhoHasClimbedHighest()
    {
        Command("/veteran");
        List<copy.RankRoleInfo> climbers =
        [
            new() { sRoleName = "Hua", nLayer = 15, nSex = 201, nCareer = 101 },
            new() { sRoleName = "Lin Qingshan", nLayer = 9, nSex = 200, nCareer = 102 },
        ];
        Open("Ladders");
        foreach (var (kind, type) in new[] { ("Trial", 100), ("Tower", 101), ("Palace", 102), ("Dream", 0) })
        {
            Hands.Tap(kind);
            Hands.Wait(1);
            if (type > 0) Tell(2000, 0, new copy.S_C_Brief_Info { nCopyTypeID = type, rank = climbers });
            else Player.Tell(new DreamDungeon.Msg_S2C_Dream { rank = climbers });
            Hands.Tap("Ranking");
            Hands.Wait(0.5f);
            Sight.Is("""
                Ranking
                (head_201_101) | Hua
                Floor 15
                (head_200_102) | Lin Qi...
                Floor 9
                """, Seen<LadderRankingView>());
            Hands.Tap("Ranking");
            Hands.Wait(0.5f);
            Assert.Equal("Ranking", Sight.Of(Seen<LadderRankingView>()));
        }
        Hands.Tap("Advancement");
        Hands.Wait(1);
        Press("The Feather Ledge", "The Relic Steps");
        Sight.Is("""
            •
            • | • | The Relic Steps
            The Bridle Path | The Feather Ledge | From Lv 34
            From Lv 23 | From Lv 28
            (1235) | (1234) | (1318) | (cell-on)
            Attack helps here. | Attack helps here.
            Suggested power 1600 | Suggested power 2160 | Attack helps here.
            Suggested power 2880
            Rewards
            [Temple Oil 10] | [Night Iron 10] | [Quenching Brine 8] | [Beast Bead 10] | [Inscription Case 2] | Challenge
            Free today
            """, Seen<JinJiePanelData>());
    }

    [Fact]
    public void TheListOfSweepsFollowsTheirReveal()
    {
        var sweeps = Enumerable.Range(0, 7).Select(_ => new copy_checkpoint.SweepNode { items = { new() { nItemID = Oats, nCount = 3 } } }).ToList();
        UIManager.OpenPanel("sotrylinesweeppanel", sweeps);
        Hands.Wait(4);
        var panel = Ui.Root.GetBelow<StorylineSweepPanel>(inactive: false)!;
        Sight.Is("""
            Sweep
            Sweep 3 | [Sweet Oats 3]
            Sweep 4 | [Sweet Oats 3]
            Sweep 5 | [Sweet Oats 3]
            Sweep 6 | [Sweet Oats 3]
            Sweep 7 | [Sweet Oats 3]
            """, panel);
        Assert.Equal((7, 1f), (panel.rewardItemList.Count(row => row.Active), panel.awardScrollBar.Value));
    }

    [Fact]
    public void WhatNobodyMayDoTakesNothing()
    {
        Command("/veteran");
        var (leaves, jade) = (Player.Count(Leaf), Player.Count(Money.BoundJade));
        var copies = LogicLibrary.ExperiencePanelLogic.Instance;
        copies.SweepCopy(101, 0.5f, 0);
        ToServer.copy.SweepDungeon(new() { nCopyTypeID = 101, nScale = 500 });
        ToServer.copy.SweepDungeon(new() { nCopyTypeID = 100, nScale = 10 });
        ToServer.copy.ResetDungeon(new() { nCopyTypeID = 102 });
        ToServer.jyfb.BulkSweep("7");
        ToServer.jinjiefb.EnterAdvancementDungeon("99");
        Hands.Wait(0.5f);
        Assert.Equal((leaves, jade), (Player.Count(Leaf), Player.Count(Money.BoundJade)));
        Assert.Null(Player.World.Get<Instances>().Of(Player));
    }
}
