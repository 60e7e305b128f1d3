using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using Mount;

namespace Lantern.Tests;

/// <summary>Through the pages as a player does it; only what no page would send is said to the server directly.</summary>
public sealed class MountTests : AtTheForge
{
    private const int Hay = 4601, Oats = 4602, Pill = 4603, Root = 4604, OldBlood = 4605, Book = 4701, Manual = 4702, Crystal = 6601;
    private const int Base = 123505, Advance = 123501, Skills = 123502, Blood = 123503, Washing = 123504;

    private OwnMount Own => Player.Keep<OwnMount>();

    private static S_C_MountData Known => ModelManager.Instance.Get<MountBasePanelViewData>().mountInfo!;

    [Fact]
    public void ItIsFedNamedAndDressed()
    {
        Give(Hay, 5);
        Give(Oats, 100);
        Give(220201, 1);
        Give(Silver, 500);
        Open(Base);
        var (life, power) = (Player.Traits[Trait.Life], Known.nCE);
        Press("Feed");
        Sight.Is("""
            Feed
            [Hay 5] | Hay | +10
            A tap feeds all of them
            [Sweet Oats 100] | Sweet Oats | +50
            A tap feeds all of them
            It eats no more than it needs to grow
            Feed everything
            """, Seen<mountUseTipView>());
        Press("Hay");
        Assert.Equal((3, 10, 0), (Own.Level, Own.Experience, Player.Count(Hay)));
        Press("Feed everything");
        // It eats no more than it needs.
        Assert.Equal((20, 17), (Own.Level, 100 - Player.Count(Oats)));
        Assert.True(Player.Traits[Trait.Life] > life && Known.nCE > power);
        Assert.Contains($"\n{Known.nCE}\n", Words);
        // Nothing adds to its shares yet.
        Assert.Equal("[E58B11]60.00%[-]", Seen<MountValueView>().rate_lbl.Text);
        Seen<mountUseTipView>().MashClick();

        Press("rename_go");
        Press("change_go");
        Assert.Equal(500, Player.Count(Silver));
        Seen<PubMountShowView>().inputName.Value = "Thunder";
        Press("change_go");
        Press("OK");
        Assert.Equal(("Thunder", "Thunder", 0), (Own.Name, Seen<PubMountShowView>().name_lbl.Text, Player.Count(Silver)));
        // Others are called what they are, and his own keeps its name.
        Press("right_go");
        Assert.Equal("Jade Stag", Seen<PubMountShowView>().name_lbl.Text);
        Press("left_go");
        Assert.Equal("Thunder", Seen<PubMountShowView>().name_lbl.Text);

        // The reins are for level 21.
        foreach (var level in new[] { 20, 21 })
        {
            My.Character.mLevel = level;
            Seen<PubMountShowView>().CreatEquip();
            Assert.Equal(level == 21, Seen<PubMountShowView>().addList[0].Active);
        }
        Tap(Seen<PubMountShowView>().addList[0]);
        Hands.Wait(0.5f);
        Assert.Equal(220201, Player.Role.Items[UtilEquipPos.HorseReins].Type);
        Sight.Is("""
            Thunder | Lv 20
            Tier | Value | Growth | Share
            1 | Life | 260 | 100 | 60.00%
            [Plain Reins] | Lowest attack | 7 | 2 | 60.00%
            Highest attack | 7 | 2 | 60.00%
            Armour | 3 | 1 | 60.00%
            Looks | (230010) | Ward | 3 | 1 | 60.00%
            Quality | Speed on the road | 30.00%
            <36001> | (240010) | Main bloodline | none
            Stars
            (250010) | Free | Free | Free | Free | Free
            (260010) | Growth | ★☆☆☆☆ | Share | ★☆☆☆☆
            13% | 10 / 80
            Power | 55 | Feed
            """, Seen<MountBasePanelView>());
        Press("Stars");
        Assert.True(UIManager.GetInstance().IsPanelDisplay("hardensuitpanel"));
    }

    [Fact]
    public void ItIsAtMostFiveLevelsAheadOfItsMaster()
    {
        Player.Level = 10;
        ToServer.mount.UseAllLevelItems();
        Hands.Wait(0.3f);
        Assert.Contains("You have nothing that it eats.", Words);
        Give(Oats, 100);
        ToServer.mount.UseAllLevelItems();
        Hands.Wait(0.3f);
        var left = Player.Count(Oats);
        ToServer.mount.UseAllLevelItems();
        Hands.Wait(0.3f);
        Assert.Equal((15, left), (Own.Level, Player.Count(Oats)));
    }

    [Fact]
    public void StarByStarItComesToItsNextGradeAndThatIsWhatHeRides()
    {
        Give(Pill, 1);
        Open(Advance);
        Sight.Is("""
            White Horse | Tier 1
            Tier | Life | 70 | 112
            1
            Lowest attack | 4 | 5
            (220010) | Highest attack | 4 | 5
            Armour | 2 | 2
            Looks | (230010) | Ward | 2 | 2
            Quality | Speed on the road | 30.00% | 31.00%
            <36001> | (240010)
            Stars
            Next star | ☆☆☆☆☆
            (250010) | 0% | 0 / 100
            [Hoof Pill 1/1] | Hoof Pill
            (260010)
            (tick-off) | Buy if missing
            Power | 20 | • | • | •
            To next tier | Automatic | Advance
            """, Seen<MountAdvancePanelView>());
        Assert.Equal("+40", Seen<MountAdvancePanelView>().gain_lbl.Text);
        Press("up_go/upBtn_go");
        Assert.Equal((1, 1, 0), (Own.Grade, Own.Star, Player.Count(Pill)));
        Assert.Contains("""
            Next star | ★☆☆☆☆
            (250010) | 0% | 0 / 100
            [Hoof Pill 0/1!] | Hoof Pill
            """, Sight.Of(Seen<MountAdvancePanelView>()));

        Assert.Contains("Life | 112 | 154", Sight.Of(Seen<MountAdvancePanelView>()));

        // Nothing is bought for whoever has not ticked that.
        Give(Money.BoundJade, 1000);
        var jade = Player.Count(Money.BoundJade);
        Press("up_go/upBtn_go");
        Press("Cancel");
        Assert.Equal((1, jade), (Own.Star, Player.Count(Money.BoundJade)));

        // It ends with each star, and the last pill is too little for the fourth.
        Give(Pill, 3);
        for (var tries = 0; tries < 3; tries++) Press("Automatic", 1);
        Press("Cancel");
        Assert.Equal((1, 3, 1), (Own.Grade, Own.Star, Player.Count(Pill)));
        Assert.Contains("Automatic", Words);

        World.Server.World.Get<Mounts>().Sit(Player, true);
        var growth = Known.growthValList.Sum(value => value.nValue);
        Give(Pill, 200);
        Press("To next tier");
        Press("OK");
        Assert.Equal((2, 0), (Own.Grade, Own.Star));
        Assert.InRange(Player.Count(Pill), 1, 201 - 3 * 2);
        Assert.Equal((2, 0, 36002), (Known.nGrade, Known.nStar, Seen<PubMountShowView>().showModelId));
        Assert.True(Known.growthValList.Sum(value => value.nValue) > growth);
        // From here on a try can fail, and only fills the bar.
        Tell(2012, 13, new S_C_CultivateResult { nGrade = 2, nExp = 40 });
        Assert.Contains("40% | 40 / 100", Sight.Of(Seen<MountAdvancePanelView>()));
        Press("left_go");
        Assert.Equal(("White Horse", 36001), (Seen<PubMountShowView>().name_lbl.Text, Seen<PubMountShowView>().showModelId));
        Press("right_go");
        Assert.Equal(36002, Seen<PubMountShowView>().showModelId);
        Assert.Equal(36002, My.Character.mPlayerSystem[Mounts.Look]);
        // Whoever looks at the next one, and then at its looks, comes back to his own.
        Press("right_go");
        Open(103502);
        UIManager.GetInstance().Close(UIManager.WindowName);
        Hands.Wait(0.5f);
        Assert.Equal(("Jade Stag", 36002), (Seen<PubMountShowView>().name_lbl.Text, Seen<PubMountShowView>().showModelId));
        // A look that he wears is what all see.
        const int fox = 4002;
        var closet = Player.Keep<Fashions.Closet>();
        (closet.Looks[fox], closet.Worn[Fashions.Mount]) = (new(), fox);
        Assert.Equal(JsonDB.Get_fashionsystemDB(fox)!._avata, Mounts.ModelOf(Player));
    }

    [Fact]
    public void ABookAlwaysTeachesAndItsPriceGoesWithIt()
    {
        Give(Silver, 2500);
        Open(Skills);
        Press("book_go");
        Assert.Contains(Global.GetTip("N_S_B_T"), Words);
        Give(Book, 1);
        Press("book_go");
        Sight.Is("""
            Skill books
            [Riding Primer] | Riding Primer
            Held: 1
            Choose a skill book to learn from.
            """, Seen<SkillBookPanelView>());
        Press($"{Book}/bg_go");
        Assert.Contains("\n500\n", Words);
        Press("Teach", 3);
        Assert.Equal((1, 0, 2000), (Own.Skills.Count, Player.Count(Book), Player.Count(Silver)));
        Sight.Is("""
            White Horse
            Tier | [Thick Hide]
            1
            (220010)
            Free | Free
            Looks | (230010)
            Quality
            <36001> | (240010)
            Stars
            Free | Free
            (250010)
            (260010) | Choose a book, or let it find out by itself
            From a book it learns for certain
            (money-silver) | 1000
            Power | 22 | Skill books | Teach
            """, Seen<MountSkillPanelView>());
        Assert.Contains("\n1000\n", Words);
        Press("Teach");
        Press("OK");
        Assert.Equal(1000, Player.Count(Silver));
        Assert.Equal(Own.Skills, Known.skillList.Select(skill => skill.nSkillId));
    }

    [Fact]
    public void WhoeverKnowsFiveSkillsLearnsOnlyBetterOnes()
    {
        Own.Level = 20;
        Own.Skills.AddRange([13, 23, 33, 43, 51]);
        Give(Book, 1);
        Give(Manual, 1);
        Give(Silver, 5000);
        ToServer.mount.LearnMountSkill(new() { nSkillBookId = Book });
        Hands.Wait(0.3f);
        Assert.Equal((1, 5000), (Player.Count(Book), Player.Count(Silver)));
        ToServer.mount.LearnMountSkill(new() { nSkillBookId = Manual });
        Hands.Wait(0.3f);
        Assert.Equal((0, 3500), (Player.Count(Manual), Player.Count(Silver)));
        Assert.Equal([13, 23, 33, 43], Own.Skills.Take(4));
        Assert.Contains(Own.Skills[4], new[] { 52, 62 });
    }

    [Fact]
    public void ABloodlineIsRaisedBreaksThroughAndLeads()
    {
        Give(Root, 3);
        Give(OldBlood, 2);
        Own.Lines[4].Quality = 5;
        Open(Blood);
        Assert.Equal(Global.GetTip("TIP_GODSKILL_MAXLEVEL"), Seen<MountBloodlinesView>().bloodItemList[4].level_lbl.Text);
        // The best that he has is offered first.
        Assert.Equal(OldBlood, Seen<MaterialChoice>().Item);
        Seen<MaterialChoice>().Choose(0);
        Press("up_go/auto_go", 0.1f);
        // Nothing else is spent because he looks at it.
        Press("materials/right_go", 1);
        Assert.Equal(Seen<MaterialChoice>().item_grid.GetChildList()[1].Position, Seen<MaterialChoice>().chosen_go.Position);
        Assert.Equal(2, Player.Count(OldBlood));
        Press("materials/left_go");
        Press("up_go/auto_go", 2);
        Assert.Equal((30, 0), (Own.Lines[0].Experience, Player.Count(Root)));
        Sight.Is("""
            Main | None yet | Change | •
            White Horse
            Tier | •
            1 | Old Tortoise | (row-on) | Asleep
            100% | 30/30
            (220010) | Grey Wolf | Asleep
            0% | 0/30
            Looks | (230010) | Tiger | Asleep
            0% | 0/30
            Quality
            <36001> | Mountain Boar | Asleep
            Stars | (240010) | 0% | 0/30
            White Crane | Royal
            (250010) | 100% | Highest level reached
            [Old Blood 2/1] | (cell-on)
            (260010)
            (tick-off) | Buy if missing
            Power | 20 | •
            Break through
            """, Seen<MountBloodlinesView>());
        var life = Player.Traits[Trait.Life];
        Press("Break through");
        Assert.Equal((1, 0, 1), (Own.Lines[0].Quality, Own.Lines[0].Experience, Player.Count(OldBlood)));
        Assert.True(Player.Traits[Trait.Life] > life);
        life = Player.Traits[Trait.Life];
        Assert.True(Seen<MountBloodlinesView>().changeRp_go.ActiveSelf);
        Assert.Contains("""
            Old Tortoise | (row-on) | Stirring
            0% | 0/50
            """, Sight.Of(Seen<MountBloodlinesView>()));
        Press("Change");
        Sight.Is("""
            Main bloodline
            [Old Blood 1/1] | Old Tortoise · Stirring | Choose
            [Old Blood 1/1] | Grey Wolf · Asleep | Choose
            [Old Blood 1/1] | Tiger · Asleep | Choose
            [Old Blood 1/1] | Mountain Boar · Asleep | Choose
            [Old Blood 1/1] | White Crane · Royal | Choose
            One that has broken through can lead. Its attribute gives you more.
            """, Seen<SkillBookPanelView>());
        Seen<BookItemView>().BuyClick();
        Hands.Wait(0.5f);
        Assert.Equal((1, 1, 0), (Own.Main, Known.mainBlooblineInfo!.nAttrType, Player.Count(OldBlood)));
        Assert.True(Player.Traits[Trait.Life] > life);
        Assert.Contains("Old Tortoise", Seen<MountBloodlinesView>().main_lbl.Text);
        // Whoever has one is not called to choose another.
        Give(OldBlood, 1);
        Hands.Wait(1);
        Assert.False(Seen<MountBloodlinesView>().changeRp_go.ActiveSelf);

        // What is missing can be bought on the way.
        Give(Money.BoundJade, 100);
        var jade = Player.Count(Money.BoundJade);
        Press("Grey Wolf");
        Seen<MaterialChoice>().Choose(0);
        Press("gou_go");
        Press("upBtn_go");
        Assert.Equal(10, Own.Lines[1].Experience);
        Assert.True(Player.Count(Money.BoundJade) < jade);
    }

    [Fact]
    public void AWashLeavesLockedSharesAloneAndOutlastsALogin()
    {
        Give(Crystal, 1);
        Player.Pay(new Pile(Money.BoundJade, Player.Count(Money.BoundJade)));
        Give(Money.BoundJade, 40);
        Open(Washing);
        foreach (var row in Seen<MountWashPanelView>().itemList) row.LockClick();
        Hands.Wait(0.3f);
        Assert.Equal([1, 2, 3, 4], Seen<MountWashPanelView>().lockList);
        Assert.Equal(40, Price(Seen<MountWashPanelView>().lockPrice_go));
        Assert.Contains(Global.GetTip("MAX_LOCK"), Words);
        Assert.Contains("Lowest attack | (lock)", Sight.Of(Seen<MountWashPanelView>()));
        Assert.Contains("Ward | (lock-open)", Sight.Of(Seen<MountWashPanelView>()));
        Assert.Contains("(money-jade-bound) | 40", Sight.Of(Seen<MountWashPanelView>()));
        Press("Wash");
        Assert.Equal((0, 0), (Player.Count(Crystal), Player.Count(Money.BoundJade)));
        Assert.Equal(Own.Rates.Take(4), Own.Roll.Take(4));
        // Whatever was drawn, it differs from now on.
        Own.Roll[4] = 7000;
        Own.Roll = [6250, 5900, 6000, 6000, 7000];
        var roll = Own.Roll.ToArray();

        (Own.Level, Own.Experience, Own.Effort) = (20, 7, 9);
        LogInAgain();
        Assert.Equal((20, 7), (Known.nLevel, Known.nExp));
        Open(Washing);
        Sight.Is("""
            White Horse | What it shares with you
            Tier
            1 | Life | +2.50% | (lock-open)
            63% | 60% | 60.00% → 62.50%
            (220010) | Lowest attack | -1.00% | (lock-open)
            60% | 59% | 60.00% → 59.00%
            Highest attack | (lock-open)
            Looks | (230010) | 0% | 60% | 60.00% → 60.00%
            Quality | Armour | (lock-open)
            0% | 60% | 60.00% → 60.00%
            <36001> | (240010)
            Stars | Ward | +10.00% | (lock-open)
            70% | 60% | 60.00% → 70.00%
            (250010) | Share | ★☆☆☆☆ | none
            [Washing Crystal 0/1!] | (cell-on) | [Spring Water 0/1!] | Locks
            (260010) | (money-jade-bound) | 0
            (tick-off) | Buy if missing
            Power | 55 | 56 | Keep | (button-grey) | Discard
            """, Seen<MountWashPanelView>());
        Press("Keep");
        Assert.Equal(roll, Own.Rates);
        Assert.Empty(Own.Roll);
        Assert.Equal(roll, Known.conversionRateList.Select(rate => (int)rate.nValue));
        Assert.Equal(roll, Seen<MountWashPanelView>().itemList.Select(row => (int)row.Rate!.nExp));

        Give(Crystal, 1);
        // A double click discards nothing that nobody has seen.
        var wash = Hands.PlaceOf("Wash");
        Hands.Tap(wash);
        Hands.Tap(wash);
        Hands.Wait(1);
        Assert.NotEmpty(Own.Roll);
        // Nor does another one replace it.
        Give(Crystal, 1);
        ToServer.mount.WashMount(new() { nItemId = Crystal });
        Hands.Wait(0.5f);
        Press("Discard");
        // On a slow line the second click comes together with the roll.
        ToServer.mount.WashMount(new() { nItemId = Crystal });
        Hands.Wait(0.1f);
        Hands.Tap(wash);
        Hands.Wait(1);
        Assert.NotEmpty(Own.Roll);
        // Nor does one on Discard pay for the next wash.
        Give(Crystal, 1);
        Hands.Tap(wash);
        Hands.Wait(0.2f);
        Hands.Tap(wash);
        Hands.Wait(1);
        Assert.Empty(Own.Roll);
        Assert.Equal(roll, Own.Rates);
        Assert.Equal(roll, Seen<MountWashPanelView>().itemList.Select(row => (int)row.Rate!.nExp));

        // What is missing is bought for whoever has ticked that.
        Give(Money.BoundJade, 500);
        Press("gou_go");
        Press("Wash");
        Assert.NotEmpty(Own.Roll);

        Own.Roll = [.. roll.Select(_ => OwnMount.BestRate)];
        var life = Player.Traits[Trait.Life];
        ToServer.mount.KeepWashedValues();
        Hands.Wait(0.3f);
        Assert.True(Player.Traits[Trait.Life] > life);
        Give(Crystal, 5);
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Washing));
        // A wash could only take from it, and costs nothing. Nor does one that leaves alone what could still grow.
        Press("Wash");
        Own.Rates[^1] = OwnMount.FirstRate;
        ToServer.mount.WashMount(new() { nItemId = Crystal, nLockId = [Own.Rates.Count] });
        Hands.Wait(0.3f);
        Assert.Equal((5, 0), (Player.Count(Crystal), Own.Roll.Count));
    }

    /// <summary>One thing fewer, and there is nothing to do.</summary>
    [Theory]
    [InlineData(Base, Hay, 5)]
    [InlineData(Advance, Pill, 1)]
    [InlineData(Skills, Book, 1)]
    [InlineData(Blood, Root, 10)]
    [InlineData(Washing, Crystal, 5)]
    public void ARedPointSaysWhatCanBeDone(int page, int thing, int count)
    {
        Give(thing, count);
        Player.Renew();
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(page));
        Player.Pay(new Pile(thing, 1));
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(page));
    }

    [Fact]
    public void EachIsShownWithHisOwnMountAndWhoeverHasNoneWithout()
    {
        var people = World.Server.World.Get<Company>().With("showcase");
        var hub = ModelManager.Instance.Get<MountBasePanelViewData>();
        Assert.NotEmpty(View(people[0], null)!.name_lbl.Text);
        Assert.Equal(5, Seen<ViewingMountBasePanelView>().attr_grid.Node.GetAllBelow<MountValueView>(inactive: false).Count);
        Sight.Is("""
            Sun Lion | Lv 20
            Tier | Value | Growth | Share
            3 | Life | 1715 | 219 | 90.00% +12.00%
            [Plain Reins] | Lowest attack | 29 | 4 | 89.00%
            Highest attack | 29 | 4 | 88.00%
            Armour | 15 | 2 | 87.00% +2.50%
            [Plain Saddle] | Ward | 13 | 2 | 86.00% +2.50%
            Quality | Speed on the road | 57.00%
            <36003> | [Plain Stirrups] | Main bloodline | Old Tortoise · Royal
            Stars
            [Plain Horseshoes] | [Steady Gait] | [Thunder Hooves] | [Thick Hide] | [Calm Eye] | [Long Breath]
            [Plain Whip] | Growth | ★★★★★ | Share | ★★★☆☆
            [Fox Saddlecloth] | [Festival Halter]
            Power | 503 | ★ | 1 | ★ | 3
            """, Seen<ViewingMountBasePanelView>());
        View(World.Server.World.Players.First(player => player.Level < 10 && player != Player), null);
        Assert.Contains("No looks for this mount yet", Words);
        Assert.Null(View(people[1], hub.otherPlayerMountInfo));
        Assert.Contains("No mount yet", Words);
        // He can find himself in a chart.
        Assert.Equal(Known.sDefauleMountName, View(Player, null)!.name_lbl.Text);
        Assert.Contains(MountValues.SpeedOf(Known), Words);

        PubViweingMountShowView? View(Player somebody, S_C_MountData? lastTold)
        {
            UIManager.GetInstance().CloseAll("");
            var who = new Ranking3DDetailData.OpenParam { roleid = somebody.Role.Id, playerName = somebody.Name, rank = -1 };
            SystemOpenUtil.OpenPanel(Functions.PlayerDetails, who);
            Hands.Wait(2);
            hub.UpdateMountData(lastTold);
            Press("Mount", 1);
            return Seen<PubViweingMountShowView>();
        }
    }

    [Fact]
    public void ACompanionRidesAlongUntilOneOfThemLeaves()
    {
        var company = World.Server.World.Get<Company>();
        Command("/wear 200 36401");
        var guest = company.Call(company.With("single").First(), Player.Place!, Player.X + 2, Player.Y);
        ToServer.mount.InvitePlayerOntoMount(new() { strTargetRoleID = $"{guest.Role.Id}" });
        Hands.Wait(3);
        Assert.Equal((1, guest.Name), (DisplayMap.mTarget!.mDoubleMountFollowInfo.nState, DisplayMap.mTarget.mDoubleMountFollowInfo.szTName));
        // He is as fast as his mount.
        Assert.True(World.Server.World.Get<Mounts>().Rides(Player));
        World.Server.World.Get<Walking>().Put(Player, Player.X + 6, Player.Y);
        Hands.Wait(0.3f);
        Assert.Equal((Player.X, Player.Y), (guest.X, guest.Y));
        ToServer.mount.EndSharedRide();
        Hands.Wait(0.3f);
        Assert.Equal(0, DisplayMap.mTarget.mDoubleMountFollowInfo.nState);
    }

    [Fact]
    public void AFriendOfHisTeamWhoRodeAlongFollowsHimAgain()
    {
        var (company, teams) = (World.Server.World.Get<Company>(), World.Server.World.Get<Teams>());
        Command("/wear 200 36401");
        var guest = company.Call(company.With("single").First(one => teams.Find(one) is null), Player.Place!, Player.X + 2, Player.Y);
        teams.Make(Player);
        Assert.True(teams.Join(guest, Player));
        ToServer.mount.InvitePlayerOntoMount(new() { strTargetRoleID = $"{guest.Role.Id}" });
        Hands.Wait(3);
        Assert.True(World.Server.World.Get<SharedRides>().IsGuest(guest));
        ToServer.mount.EndSharedRide();
        Hands.Wait(0.3f);
        Command("/go mistfall 60 40");
        Assert.Equal(("mistfall", Player.Place), (guest.Place!.Id, guest.Place));
    }

    [Theory]
    [InlineData("/go mistfall 60 40")]
    [InlineData("/wear 200 36003")]
    public void ARideEndsInAnotherLandAndOnAnotherMount(string change)
    {
        var company = World.Server.World.Get<Company>();
        Command("/wear 200 36401");
        var guest = company.Call(company.With("single").First(), Player.Place!, Player.X + 2, Player.Y);
        ToServer.mount.InvitePlayerOntoMount(new() { strTargetRoleID = $"{guest.Role.Id}" });
        Hands.Wait(3);
        Assert.Equal(1, DisplayMap.mTarget!.mDoubleMountFollowInfo.nState);
        Command(change);
        Hands.Wait(3);
        Assert.Equal(0, DisplayMap.mTarget!.mDoubleMountFollowInfo.nState);
        Assert.False(World.Server.World.Get<SharedRides>().IsGuest(guest));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADriverAsksWhoeverStaysBesideHimAndTakesHimAlongIfHeAgreesInTime(bool agrees)
    {
        var company = World.Server.World.Get<Company>();
        var driver = company.Call(company.With("driver").First(), Player.Place!, Player.X + 2, Player.Y);
        var question = Global.GetTip("TIP_DOUBLE_MOUNT_REQ", driver.Name);
        Open(Functions.Bag);
        Assert.True(Hands.WaitFor(() => Words.Contains(question), 10));
        if (agrees) Press(Global.GetTip("t_1"));
        else Hands.Wait(11);
        Assert.DoesNotContain(question, Words);
        Assert.Equal(agrees ? 2 : 0, DisplayMap.mTarget!.mDoubleMountFollowInfo.nState);
        var start = (Player.X, Player.Y);
        // Also behind the leader of his team he is carried, and not asked at each step whether he gets down.
        if (agrees) DisplayMap.mTarget.Update_Follow_OBJ_ID((int)driver.Id);
        Hands.Wait(12);
        Assert.Equal(agrees, start != (Player.X, Player.Y));
        Assert.DoesNotContain(Global.GetTip("TIP_CANCEL_DOUBLE_MOUNT"), Words);
        Assert.InRange(DisplayMap.CalPointDistance(DisplayMap.mTarget.GetTransformX(), DisplayMap.mTarget.GetTransformZ(), Player.X, Player.Y), 0, 2);
        // Nor does he look for a leader who is out of sight.
        const int FarAway = 9;
        var looks = false;
        World.Server.Heard += request => looks |= request is InterMsg.C_S_Group_FindRoadAndGoTo;
        DisplayMap.mTarget.Update_Follow_OBJ_ID(FarAway);
        Hands.Wait(2);
        Assert.Equal(!agrees, looks);
        // The tour ends by itself.
        Hands.Wait(36);
        Assert.Equal(0, DisplayMap.mTarget.mDoubleMountFollowInfo.nState);
    }

    [Fact]
    public void AGuestWhoHasHimselfTakenElsewhereGetsThereAlone()
    {
        Command("/ride");
        Assert.True(Hands.WaitFor(() => Words.Contains(Global.GetTip("t_1")), 10));
        Press(Global.GetTip("t_1"));
        Assert.Equal(2, DisplayMap.mTarget!.mDoubleMountFollowInfo.nState);
        World.Server.World.Get<Travel>().Go(Player, Player.Place!, 40, 60, anew: true);
        Hands.Wait(6);
        Assert.Equal((0, 40, 60), (DisplayMap.mTarget!.mDoubleMountFollowInfo.nState, DisplayMap.mTarget.GetTransformX(), DisplayMap.mTarget.GetTransformZ()));
        Assert.Equal((40, 60), (Player.X, Player.Y));
    }

    [Fact]
    public void WhoeverSatBehindADriverWithoutALineGoesOnAloneFromThere()
    {
        var me = Player;
        var (driver, onlooker) = (Enter("Mei"), Enter("Bo"));
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(driver.Player, "/wear 200 36401");
        var invitation = new Msg_C2S_Mount_Notify_Love { strTargetRoleID = $"{me.Role.Id}" };
        World.Server.World.Get<Relations>().Change(me, driver.Player, Relations.Blocked);
        Assert.Equal([$"{me.Name} takes no requests."], driver.Try("mount", 200, invitation));
        World.Server.World.Get<Relations>().Change(me, driver.Player, 0);
        Assert.Equal([$"{me.Name} was invited to ride along."], driver.Try("mount", 200, invitation));
        Hands.Wait(0.5f);
        Press(Global.GetTip("t_1"));
        Assert.Equal(2, DisplayMap.mTarget!.mDoubleMountFollowInfo.nState);
        // An invitation is good for one ride.
        ToServer.mount.EndSharedRide();
        ToServer.mount.AcceptRide(new() { strInviteRoleID = $"{driver.Player.Role.Id}" });
        Hands.Wait(0.5f);
        Assert.Equal(0, DisplayMap.mTarget.mDoubleMountFollowInfo.nState);
        // Who has gone elsewhere meanwhile takes nobody along.
        driver.Say("mount", 200, invitation);
        Hands.Wait(0.5f);
        World.Server.World.Get<Travel>().Go(driver.Player, "highpass", 58, 86);
        Press(Global.GetTip("t_1"));
        Assert.Contains("This player is not on this map.", Words);
        Assert.Equal(0, DisplayMap.mTarget.mDoubleMountFollowInfo.nState);
        World.Server.World.Get<Travel>().Go(driver.Player, me.Place!, me.X, me.Y);
        driver.Say("mount", 200, invitation);
        Hands.Wait(0.5f);
        Press(Global.GetTip("t_1"));
        World.Server.World.Get<Walking>().Put(driver.Player, me.X + 6, me.Y);
        Hands.Wait(0.5f);
        var (x, y) = (driver.Player.X, driver.Player.Y);
        driver.HangUp();
        Hands.Wait(1);
        Assert.Contains("Mei has left the game, so your ride ends here.", Words);
        Assert.Equal((0, x, y), (DisplayMap.mTarget.mDoubleMountFollowInfo.nState, DisplayMap.mTarget.GetTransformX(), DisplayMap.mTarget.GetTransformZ()));
        Hands.Press((Key)'w', 1);
        Assert.True(me.Distance(x, y) > 2);

        // Nobody sees him behind her when she is back.
        Enter("Mei");
        onlooker.Wait();
        var seats = onlooker.Heard.OfType<InterMsg.S_C_DoubleMount_State_Ntfy>().Select(seat => seat.info).ToLookup(info => info.nSrcID);
        Assert.Equal([0, 0], seats.Select(told => told.Last().nState));

        Visitor Enter(string name)
        {
            var visitor = new Visitor(World.Server).Enter(name);
            World.Server.World.Get<Growth>().Raise(visitor.Player, 50);
            return visitor;
        }
    }

    [Fact]
    public void WhatCannotBeDoneTakesNothing()
    {
        foreach (var thing in new[] { Pill, Root, OldBlood, 4703, Crystal, Silver }) Give(thing, 5000);
        var had = Things();
        Action[] asked =
        [
            () => ToServer.mount.RaiseMountLevelWithItems(new() { nItemId = Pill, nCount = 5 }),
            () => ToServer.mount.RaiseMountLevelWithItems(new() { nItemId = Hay, nCount = -5 }),
            () => ToServer.mount.LearnMountSkill(new() { nSkillBookId = 4703 }),
            () => ToServer.mount.LearnMountSkill(new() { nSkillBookId = Crystal }),
            () => ToServer.mount.RaiseBloodline(new() { nAttrType = 6, nItemId = Root }),
            () => ToServer.mount.RaiseBloodline(new() { nAttrType = 1, nItemId = Pill }),
            () => ToServer.mount.BreakThroughBloodline(new() { nAttrType = 1 }),
            () => ToServer.mount.ChooseMainBloodline(new() { nAttrType = 1 }),
            () => ToServer.mount.WashMount(new() { nItemId = Root }),
            () => ToServer.mount.RenameMount(new() { sName = "  " }),
            () => ToServer.mount.RenameMount(new() { sName = new string('a', 13) }),
        ];
        foreach (var ask in asked) ask();
        Hands.Wait(1);
        Assert.Equal(had, Things());

        int[] Things() => [.. new[] { Pill, Root, OldBlood, 4703, Crystal, Silver }.Select(thing => Player.Count(thing))];
    }

    [Fact]
    public void WhoPressesItsKeyRides()
    {
        UIManager.GetInstance().CloseAll();
        var mounts = World.Server.World.Get<Mounts>();
        Assert.False(mounts.Rides(Player));
        Hands.Press((Key)'y', 0.1f);
        Assert.True(Hands.WaitFor(() => mounts.Rides(Player)));
    }

    [Fact]
    public void WhereNobodyRidesOnlyWhoeverPressesTheButtonIsTold()
    {
        World.Server.World.Get<Mounts>().Sit(Player, true);
        World.Server.World.Get<Travel>().Go(Player, "vipboss", 60, 16);
        Hands.Wait(6);
        DisplayMap.mIsCrossAuto = true;
        Hands.Wait(0.5f);
        var refusal = Global.GetTip("CanNotUpMountTips");
        Assert.DoesNotContain(refusal, Words);
        var told = 0;
        Global.uiMsgReceive!.Listen<object?>(LocalMsgType.ADDTASKTIPS, _ => told++);
        UIJoystickView.ToggleMount();
        Hands.Wait(0.5f);
        Assert.Contains(refusal, Words);
        Assert.Equal(1, told);
        Global.mInterClient!.OperatorMount(1, 0);
        Command("/wear 200 36401");
        var company = World.Server.World.Get<Company>();
        var guest = company.Call(company.With("single").First(), Player.Place!, Player.X + 2, Player.Y);
        ToServer.mount.InvitePlayerOntoMount(new() { strTargetRoleID = $"{guest.Role.Id}" });
        Hands.Wait(3);
        Assert.Equal((false, false), (DisplayMap.mTarget!.onMount, World.Server.World.Get<Mounts>().Rides(Player)));
    }
}
