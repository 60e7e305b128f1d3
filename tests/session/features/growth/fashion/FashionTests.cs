using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class FashionTests : AtTheBag
{
    private const int Thread = 4611, WardrobeBox = 4653, Robe = 4761, CraneRobe = 4762, MothSilk = 4765, FoxCloth = 4767;
    private const int Lantern = 2001, Crane = 2002, Moth = 3002, Tiger = 4001, Fox = 4002, Frame = 20001, Bubble = 21001;
    private const int Stable = 101, WingTab = 103503, SuitTab = 103506;

    public FashionTests()
    {
        Command("/level 16");
        Hands.Wait(2);
    }

    private static FashionTab Tab => Seen<FashionTab>();

    private Fashions.Closet Closet => Player.Keep<Fashions.Closet>();

    [Fact]
    public void A_look_is_activated_raised_and_worn_for_others_to_see_and_after_a_new_login()
    {
        SystemOpenUtil.OpenPanel(103501);
        Hands.Wait(2);
        Sight.Is("""
            (SSR) | Lantern Night | What it gives
            (SSR) | Lantern Night | ☆☆☆☆☆ | Lowest attack | 1
            (31311)(grey) | (row-on)
            Highest attack | 1
            Life | 20
            (31310)(grey) | White Crane
            (UR) | Sovereign | All Attributes
            (30258)(grey)
            <61101>
            Needed to activate
            [Lantern Night Robe 0/1!]
            The look comes in a Wardrobe Box
            Activate
            """, Tab);
        Press("Activate");
        Assert.Contains(Global.GetTip("fashion_activeTip_103501"), Words);
        Assert.Empty(Closet.Looks);

        Command($"/give {Robe} 1");
        var clothes = Ui.Root.GetAllBelow<menuBtnView>().Single(tab => tab.Item?.UID == "103501");
        Assert.True(Hands.WaitFor(() => clothes.redPoint_go.ActiveSelf));
        var power = Player.Power;
        // On a slow line he presses again: that neither puts on what he activates, nor takes off what he puts on.
        for (var press = 0; press < 2; press++) Tab.ActiveClick();
        Hands.Wait(3.6f);
        Assert.True(Scene.Find("unlockpanel"));
        UIManager.GetInstance().Close("unlockpanel");
        Assert.False(Closet.Worn.ContainsValue(Lantern));
        Press("Raise");
        for (var press = 0; press < 2; press++) Tab.WearClick();
        Hands.Wait(0.6f);
        Assert.Equal((0, 2, 1), (Player.Count(Robe), Player.Count(Thread), Closet.Looks[Lantern].Star));
        Assert.True(Player.Power > power);
        Assert.Contains("Take off", Words);
        Sight.Is("""
            (SSR) | Lantern Night | What it gives
            (SSR) | Lantern Night | • | Lowest attack | 2 | 3
            (31311) | (row-on) | ★☆☆☆☆
            ★ | 1 | Worn | Highest attack | 2 | 3
            Life | 35 | 50
            (31310)(grey) | White Crane
            (UR) | Sovereign | All Attributes
            (30258)(grey)
            <61101>
            Needed for the next star
            [Tailor's Thread 2/1]
            The look comes in a Wardrobe Box
            Take off | •
            Raise
            """, Tab);
        // Things that only one look uses tell its stars; all looks are raised with thread.
        var stars = ModelManager.Instance.Get<FashionSystemPanelLogic>().fashionInfoStarsTable;
        Assert.Equal((1, false), (stars[Robe], stars.ContainsKey(Thread)));

        // What he puts on takes the place of what he wore, on the tab too.
        Closet.Looks[Crane] = new();
        foreach (var look in new[] { Crane, Lantern })
        {
            ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = look });
            Hands.Wait(0.5f);
            var looks = Tab.FashionDataList_RoleFashion;
            Assert.Equal([look], looks.Where(one => one.nState == 2).Select(one => one.nID));
        }

        LogInAgain();
        Assert.Equal(61101, My.Character.mCloth);
        Closet.Looks[Moth] = new();
        var (id, role) = (Player.Id, Player.Role.Id);
        var other = new Visitor(World.Server).Enter("Bo");
        other.Say(new cReqInfoPlayer { roleid = role });
        other.Wait();
        Assert.Equal(61101, other.Last<cResInfoPlayer>().mCloth);
        var seen = other.Records<fashion.ResFashionData>(21, 100)[^1];
        Assert.Equal(((int)id, Lantern, 1), (seen.nUiId, seen.activeList[0].fashionList[0].nFashionID, seen.activeList[0].fashionList[0].nStar));
        // Of a look that runs out, which has no stars, others read 0.
        Assert.Equal((Moth, 0), (seen.activeList[1].fashionList[0].nFashionID, seen.activeList[1].fashionList[0].nStar));

        SystemOpenUtil.OpenPanel(103501);
        Hands.Wait(2);
        Press("Take off");
        Assert.NotEqual(61101, My.Character.mCloth);
        Assert.Contains("Wear", Words);
    }

    [Fact]
    public void One_press_too_many_raises_no_other_look()
    {
        // After one star the thread that is left is too little for this one, and enough for the next.
        (Closet.Looks[Lantern], Closet.Looks[Crane]) = (new() { Star = 2 }, new());
        Player.Pay(new Pile(Thread, 1));
        SystemOpenUtil.OpenPanel(103501);
        Hands.Wait(2);
        var raise = Hands.PlaceOn(Tab.active_go);
        Hands.Tap(raise);
        Assert.True(Hands.WaitFor(() => Tab.curShowFashionId == Crane));
        Hands.Tap(raise);
        Hands.Wait(0.5f);
        Assert.Equal((3, 0), (Closet.Looks[Lantern].Star, Closet.Looks[Crane].Star));
    }

    [Fact]
    public void Mounts_frames_and_bubbles_are_shown_as_others_will_see_them()
    {
        Closet.Looks[Tiger] = new() { Star = 2 };
        Closet.Looks[Frame] = new() { Star = 1 };
        Closet.Looks[Bubble] = new();
        SystemOpenUtil.OpenPanel(103502);
        Hands.Wait(2);
        Sight.Is("""
            (SSR) | Night Tiger | What it gives
            (SSR) | Night Tiger | • | Life | 50 | 65
            (30894) | (row-on) | ★★☆☆☆
            ★ | 2 | Mount: Lowest attack +2.00%
            (UR) | Mount: Highest attack +2.00%
            (30895)(grey) | Moon Fox
            (SSR) | Festival Ox | All Attributes
            (30896)(grey) | <36004>
            Needed for the next star
            [Tailor's Thread 3/1]
            The look comes in a Wardrobe Box
            Wear | •
            Raise
            """, Tab);
        Press("Bubbles");
        Hands.Wait(1);
        Sight.Is("""
            Lantern Bubble | • | What it gives
            (row-on) | Lantern Bubble
            ☆☆☆☆☆ | Life | 10 | 20
            (SSR) | Plum Bubble
            (grey)
            All Attributes
            (head_201_100) | This is how you chat.
            Needed for the next star
            [Tailor's Thread 3/1]
            The look comes in a Wardrobe Box
            Wear | •
            Raise
            """, Tab);
        Press("Frames");
        Hands.Wait(1);
        Sight.Is("""
            Lantern Frame | • | What it gives
            (row-on) | Lantern Frame
            ★ | 1 | ★☆☆☆☆ | Life | 20 | 30
            (SSR) | Plum Frame
            (grey)
            All Attributes
            (head_201_100)
            Needed for the next star
            [Tailor's Thread 3/1]
            The look comes in a Wardrobe Box
            Wear | •
            Raise
            """, Tab);
        Press("Wear");
        Assert.Equal("face-lantern", LeftTopControllerView.Instance!.headKuang_spr.SpriteName);
        Press("Take off");
        Assert.Equal("face", LeftTopControllerView.Instance!.headKuang_spr.SpriteName);
    }

    [Fact]
    public void An_answer_for_another_tab_leaves_this_one_as_it_is()
    {
        SystemOpenUtil.OpenPanel(103501);
        Hands.Wait(2);
        ToServer.fashion.LooksOfTab(new() { nType = 1, nParam1 = FashionSystemPanelLogic.headIconBgIndex });
        Hands.Wait(0.5f);
        Assert.Contains("White Crane", Words);

        Press("White Crane");
        var tab = Tab;
        Assert.Equal(CraneRobe, tab.activeItem_tf.GetBelow<PubItemView>()!.itemParam!.mTypeID);
        Assert.Equal(61102, tab.Node.GetBelow<RoleFashionChange>()!.ui3DModel!.GetCacheUIModelData!.clothID);
        Sight.Is("""
            White Crane | What it gives
            (SSR) | Lantern Night | ☆☆☆☆☆ | Armour | 1
            (31311)(grey)
            Ward | 1
            Life | 20
            (31310)(grey) | (row-on) | White Crane
            (UR) | Sovereign | All Attributes
            (30258)(grey)
            <61102>
            Needed to activate
            [White Crane Robe 0/1!]
            The look comes in a Wardrobe Box or from Fine Silks
            Activate
            """, Tab);
    }

    [Fact]
    public void A_look_that_runs_out_shows_its_time_takes_no_star_and_is_ended_by_the_server()
    {
        Assert.False(RedPointTipsData.HasRedPoint(WingTab));
        Command($"/give {MothSilk} 1");
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(WingTab));
        ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = Moth });
        ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = Moth });
        ToServer.fashion.RaiseLookByOneStar(new() { nFashionID = Moth });
        Hands.Wait(0.5f);
        Assert.Equal((3, 37005), (Player.Count(Thread), Looks.Of(Player)[Looks.Wings]));
        var power = Player.Power;
        SystemOpenUtil.OpenPanel(WingTab);
        Hands.Wait(2);
        Assert.Contains(Global.GetTip("Remain_time").Trim(), Words);
        Assert.Contains("Worn | Lowest attack | 1", Sight.Of(Tab));
        Assert.Contains("<37005>", Sight.Of(Tab));
        Assert.Contains("Time left 23 h 59 min", Sight.Of(Tab));
        Assert.DoesNotContain("Raise", Words);

        Closet.Looks[Moth].Until = World.Server.World.Seconds + 1;
        Hands.Wait(3);
        Assert.Empty(Closet.Looks);
        Assert.NotEqual(37005, Looks.Of(Player)[Looks.Wings]);
        Assert.True(Player.Power < power);

        // The tab still shows them. Another day takes another silk.
        Press("Activate");
        Assert.Empty(Closet.Looks);
        Command($"/give {MothSilk} 1");
        Press("Activate");
        Assert.Equal((0, Moth), (Player.Count(MothSilk), Closet.Looks.Keys.Single()));
    }

    [Fact]
    public void A_suit_gives_what_its_looks_allow_and_its_halo_when_it_is_whole()
    {
        Closet.Looks[Tiger] = new();
        SystemOpenUtil.OpenPanel(SuitTab, Stable);
        Hands.Wait(2);
        Assert.True(RedPointTipsData.HasRedPoint(SuitTab));
        Sight.Is("""
            (UR) | Moonlit Stable | •
            (SSR) | Lantern Night | (SSR) | (UR)
            (30894) | (30895)(grey)
            Looks owned | (number-0)
            (UR) | • | Night Tiger | Moon Fox
            (cell-on) | Moonlit Stable
            Looks owned | (number-1)
            <36005>
            What the suit gives
            With 1: Life +30
            With 2: Base attack +2
            Power 10
            All Attributes
            Power | 18 | •
            Activate
            """, Seen<FashionSuitPanelView>());
        Press("activate_go");
        Hands.Wait(0.6f);
        Assert.Equal((1, false), (Closet.Suits[Stable], RedPointTipsData.HasRedPoint(SuitTab)));
        ToServer.fashion.ActivateSuitAttributes(new() { nSuitID = Stable, nActNum = 2 });
        ToServer.fashion.WearOrTakeOffHaloOfSuit(new() { nSuitID = Stable });
        Hands.Wait(0.5f);
        Assert.Equal((1, 0), (Closet.Suits[Stable], Closet.Halo));

        Command($"/give {FoxCloth} 1");
        ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = Fox });
        Hands.Wait(0.5f);
        // The mount learns at once what its new look adds to its life.
        var mount = ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().mountInfo!;
        Assert.Contains(mount.extraConversionRateList, rate => (rate.nKey, rate.nValue) == (UtilAttriType.Life, 150));
        ToServer.fashion.LooksOfTab(new() { nType = 3, nParam1 = Stable });
        Hands.Wait(0.5f);
        Press("activate_go");
        for (var press = 0; press < 2; press++) Seen<FashionSuitPanelView>().DressEffectClick();
        Hands.Wait(0.6f);
        Assert.Equal((2, 34002), (Closet.Suits[Stable], Looks.Of(Player)[2400]));
        Sight.Is("""
            (UR) | Moonlit Stable | • | •
            (SSR) | Lantern Night | (UR) | (SSR)
            (30895) | (30894)
            Looks owned | (number-0)
            (UR) | Moon Fox | Night Tiger
            (cell-on) | Moonlit Stable
            Looks owned | (number-1)
            <36005>
            What the suit gives
            With 1: Life +30
            With 2: Base attack +2
            Power 10
            All Attributes
            Power | 18 | Wear the suit | Hide halo
            """, Seen<FashionSuitPanelView>());
        Press("dressEffect_go");
        Press("Wear the suit");
        Assert.Equal((0, Fox), (Looks.Of(Player)[2400], Closet.Worn[Fashions.Mount]));
        Press("Lantern Night");
        Sight.Is("""
            (SSR) | Lantern Night
            (SSR) | Lantern Night | (SSR)
            (cell-on) | (31704)(grey) | (31311)(grey)
            Looks owned | (number-0)
            (UR) | Lantern Heart | Lantern Night
            Moonlit Stable
            Looks owned | (number-1) | (SSR)
            (30926)(grey) | (grey)
            <61101 55002 37003>
            What the suit gives
            With 2: Life +40
            With 3: Armour +4
            With 4: Base attack +2
            Power 20
            All Attributes
            Power | 37 | (grey) | Activate
            """, Seen<FashionSuitPanelView>());
        // Its light weapon opens much later: he is told so, and the page stays.
        Press("Lantern Heart");
        Press("Details");
        Assert.Contains("opens this function", Words);

        // What two looks add to the same rate comes together.
        JsonDB.Get_fashionsystem_attri_csv_jsonDB(Tiger * 1000)!._sfeatures = "mount;1*100";
        Press("All Attributes");
        Assert.Contains("Mount: Life", Words);
        Assert.Contains("2.50%", Words);
        Sight.Is("""
            All Attributes
            Power | 18
            Life | 70 | Base attack | 2
            Mount: Life | 2.50%
            """, Seen<FashionAllAttrPanelData>());
    }

    [Fact]
    public void Whoever_wears_all_of_a_suit_but_its_light_weapon_gets_that_into_his_hand()
    {
        Player.Keep<LightWeapons.Lightrack>().Steps[2] = 1;
        (Closet.Looks[Lantern], Closet.Worn[Fashions.Clothes]) = (new(), Lantern);
        Player.ShowLooks();
        Hands.Wait(0.5f);
        var blade = My.Character.mWeapon;
        ToServer.fashion.WearWholeSuit(new() { nSuitID = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((2, LightWeapons.Model(Player.Role)), (LightWeapons.CarriedBy(Player.Role), My.Character.mWeapon));
        Assert.NotEqual(blade, My.Character.mWeapon);
    }

    [Fact]
    public void The_wardrobe_box_offers_what_is_missing()
    {
        Closet.Looks[Lantern] = new();
        Session.BagUseItem(Session.BagItemDic.First(place => place.Value.mTypeID == WardrobeBox).Key, WardrobeBox, 1, 0, 0);
        Hands.Wait(1);
        ToServer.DisItem.PickOptionalReward(new() { nIndex = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((0, 0, 1), (Player.Count(WardrobeBox), Player.Count(Robe), Player.Count(Robe + 1)));

        // Whoever has them all may choose again.
        foreach (var look in JsonDB.fashionsystemDBDict.Keys) Closet.Looks[look] = new();
        Command($"/give {WardrobeBox} 1");
        Session.BagUseItem(Session.BagItemDic.First(place => place.Value.mTypeID == WardrobeBox).Key, WardrobeBox, 1, 0, 0);
        Hands.Wait(1);
        ToServer.DisItem.PickOptionalReward(new() { nIndex = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((0, 1), (Player.Count(WardrobeBox), Player.Count(Robe)));
    }

    [Theory]
    [InlineData(Crane, false)]
    [InlineData(999_999, false)]
    [InlineData(Lantern, true)]
    public void What_may_not_be_done_takes_nothing(int look, bool isOwned)
    {
        // He has the silk for it, but not the years.
        Command($"/give {CraneRobe} 1");
        JsonDB.Get_fashionsystemDB(Crane)!._show = 90;
        if (isOwned) Closet.Looks[look] = new() { Star = 5 };
        ToServer.fashion.RaiseLookByOneStar(new() { nFashionID = look });
        if (!isOwned) ToServer.fashion.ActivateWearOrTakeOffLook(new() { nFashionID = look });
        Hands.Wait(0.5f);
        Assert.Equal((3, 1, isOwned ? 1 : 0), (Player.Count(Thread), Player.Count(CraneRobe), Closet.Looks.Count));
    }

    [Fact]
    public void Looks_stand_by_what_can_be_done_with_them_then_by_their_stars()
    {
        Command($"/give {MothSilk} 1");
        fashion.FashionData Look(int id, int state, int star = 0) => new() { nID = id, nState = state, nStar = star };
        // The last row has no tab: all looks are shown.
        List<fashion.FashionData> looks = [Look(20001, 0), Look(Lantern, 1, 5), Look(3002, 0), Look(Crane, 1, 1), Look(2003, 2)];
        Assert.Equal([2003, 3002, Crane, Lantern, 20001], FashionSystemPanelLogic.FashionSortShow(looks, 0).Select(look => look.nID));
        Assert.Equal([Crane, Lantern], FashionSystemPanelLogic.FashionSortShow(looks[..4], 2).Select(look => look.nID));

        // One thread is enough for the second star, not for the fourth.
        Player.Pay(new Pile(Thread, Player.Count(Thread)));
        Command($"/give {Thread} 1");
        Assert.Equal([Crane, Lantern], FashionSystemPanelLogic.FashionSortShow([Look(Lantern, 1, 3), Look(Crane, 1, 1)], 0).Select(look => look.nID));
    }

    [Theory]
    [InlineData(0, 0, "img_xing1")]
    [InlineData(5, 5, "img_xing1")]
    [InlineData(6, 1, "img_xingzise")]
    [InlineData(15, 5, "img_xingchengse")]
    [InlineData(21, 1, "img_xinghongse")]
    [InlineData(26, 5, "img_xinghongse")]
    public void Stars_go_in_tiers_of_five(int stars, int lit, string picture) => Assert.Equal(
        (lit, picture), (FashionSystemPanelLogic.GetStarShowNum(stars), ModelManager.Instance.Get<FashionSystemPanelLogic>().GetStarIconLevelName(stars)));
}
