using DataLibrary;
using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

public sealed class LittleMapTests : InTheWorld
{
    public LittleMapTests() => Hands.Wait(2);

    private static LittleMapData Corner => LittleMapData.Instance!;

    private static bool IconsShown => Corner.iconsManagerData.Logic.isShowing;

    [Fact]
    public void It_names_the_place_and_changes_the_line()
    {
        Assert.Equal(("Lanternford", "60,54", false), (Corner.Label_MapName.Text, Corner.Label_Coordinate.Text, Corner.mLinePanel.Active));
        Command("/go mistfall 100 20");
        Corner.ShowLines();
        Hands.Wait(0.5f);
        Assert.StartsWith("Mistfall Valley | 100,20\nLine 1\nLine 1\nLine 2\n", Sight.Of(Corner));
        Hands.Tap("Line 2");
        AssertComesTo("mistfall", 100, 20);
        Assert.Equal((2, "Line 2", "100,20"), (Player.Place!.Line, Corner.mCurLineData.m_lineAndStateLab.Text, Corner.Label_Coordinate.Text));
    }

    [Fact]
    public void A_closed_place_is_left_by_its_button_and_the_icons_come_back_unless_he_has_put_them_away()
    {
        Command("/level 10");
        Command("/go mistnight 100 20");
        Assert.Equal(("Open all day", false), (Corner.fubenTime.Text, IconsShown));
        Assert.Empty(Icons());
        // Whoever leaves goes nowhere else.
        DisplayMap.mContinuFindRoud = "mistfall_62_80_0__103";
        DisplayMap.mIsDoingTask = true;
        Hands.Tap("Leave");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        AssertComesTo("mistfall", 62, 100);
        Assert.False(DisplayMap.mIsDoingTask);
        Assert.True(IconsShown);
        Assert.Equal(["Dungeons", "Shop", "Events"], Icons().Intersect(["Dungeons", "Shop", "Events"]));
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words == "Leave");
        Assert.False(Corner.fuBenTimeBg_go.ActiveSelf);
        Corner.PickUpMapPanel();
        Command("/go lanternford 60 54");
        Assert.False(IconsShown);

        static IEnumerable<string> Icons() =>
            Hands.Buttons().Where(button => button.Node.GetAbove<IconsManagerData>()).Select(button => button.Words);
    }

    [Fact]
    public void Nothing_beside_it_covers_anything_else()
    {
        Command("/level 10");
        Command("/go mistnight 100 20");
        Player.Tell(new Zdfb.IconFlag { nAppear = 1 });
        Hands.Wait(0.5f);
        var team = Corner.Node.GetBelow<ZuDuiYaoQingData>()!.mLoge;
        Node[] shown =
            [Corner.mLeaveButton, Corner.fuBenTimeBg_go, team, Corner.mMapTeamBtn, Corner.mNeedHelp, Corner.Label_MapName.Node];
        Assert.All(shown, one => Assert.True(one.Active));
        var boxes = shown.Select(one => Areas.Of(one, Ui.Root)).ToList();
        Assert.DoesNotContain(boxes, one => boxes.Exists(other => other != one && other.Overlaps(one)));
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void In_a_royal_city_newcomers_find_the_icons_that_they_have_put_away(int level, bool shown)
    {
        JsonDB.global_configDBDict["ShowTopIconLevel"]._var = "10";
        Command("/level " + level);
        Corner.PickUpMapPanel();
        Command("/go zc 60 20");
        Assert.Equal(("zc", shown), (Global.GetMapID(), IconsShown));
    }

    [Fact]
    public void The_picture_shows_whoever_is_near_and_alive()
    {
        const uint Wolf = 70001;
        Hear(InTheWorld.Wolf(Wolf));
        Assert.Single(Foes());
        Hear(new cNotifyDie { srcid = Wolf });
        Assert.Empty(Foes());

        static IEnumerable<Sprite> Foes() => Shown<LittleMapPicture>().dots.Where(dot => dot.Node.Active && dot.SpriteName == "img_hong");
    }

    [Fact]
    public void Count_downs_below_the_upper_edge_are_seen_in_closed_places_only()
    {
        var tips = Global.uiMsgReceive!._GamePanelController!.mTopTips!.Node;
        bool OnScreen() => Math.Abs(Ui.Root.ToLocal(tips.Position).Y) < Ui.Size.Y / 2;
        Assert.False(OnScreen());
        Command("/level 10");
        Command("/go mistnight 100 20");
        Assert.True(OnScreen());
        Command("/go mistfall 100 20");
        Assert.False(OnScreen());
    }

    [Fact]
    public void The_time_runs_out_and_is_red_only_at_the_end()
    {
        var red = ColorFormatHelper.NewGetPanelColor(NewPanelColor.red_light_4);
        Player.Tell(new cNotifyFBCountDown { limittime = 12 });
        Hands.Wait(0.3f);
        Assert.Equal(("00:12", false), (Corner.fubenTime.Text, Corner.fubenTime.Colour == red));
        Hands.Wait(5);
        Assert.Equal(red, Corner.fubenTime.Colour);
        Hands.Wait(9);
        Assert.False(Corner.fuBenTimeBg_go.ActiveSelf);
    }

    [Fact]
    public void Who_has_fallen_can_call_for_help_again_after_fifteen_seconds()
    {
        Assert.False(Corner.mNeedHelp.Active);
        Command("/go mistfall 100 20");
        Hands.Tap("mNeedHelp");
        Hands.Wait(0.2f);
        Assert.Equal("", Corner.labelNeedHelpTime.Text);
        World.Server.World.Get<Lantern.Practice.Wounds>().Strike(Player, Player, Player.Life);
        Hands.Wait(2);
        World.Server.World.Get<Lantern.Practice.Revivals>().Rise(Player, Lantern.Practice.Revivals.Here);
        Hands.Wait(1);
        Hands.Tap("mNeedHelp");
        Hands.Wait(5.5f);
        Hands.Tap("mNeedHelp");
        Hands.Wait(0.2f);
        Assert.Equal("10", Corner.labelNeedHelpTime.Text);
        Hands.Wait(11);
        Assert.Equal("", Corner.labelNeedHelpTime.Text);
    }

    [Fact]
    public void What_was_wanted_before_a_change_of_servers_is_done_on_arrival()
    {
        (UIMsgReceive.instance!.mServerCrossRequestEventID, XmlDataParse.mInstance!.mGPSPosMsg) = (3001, "local_gps_mistfall_90_20");
        World.Server.World.Get<Lantern.Practice.Travel>().Go(Player, "mistfall", 100, 20);
        AssertComesTo("mistfall", 90, 20, 10);
        Assert.Equal(0, UIMsgReceive.instance.mServerCrossRequestEventID);
    }

    [Fact]
    public void A_family_of_maps_opens_its_window_from_the_second_departure_on()
    {
        const int Skills = 1036;
        var valley = JsonDB.Get_mapinfoDB("mistfall")!;
        (valley._prefix, valley._first_open, valley._open_panel) = ("mist", 1, Skills);
        foreach (var opens in new[] { false, true })
        {
            Command("/go mistfall 100 20");
            Command("/go lanternford 60 54");
            Assert.Equal(opens, QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false });
        }
    }

    [Fact]
    public void Only_a_dungeon_of_experience_has_the_blessing()
    {
        var (logic, map) = ((LogicLibrary.LittleMapLogic)Corner.GetTypeObj()!, Global.mInterClient!.mMap);
        foreach (var (land, blessed) in new[] { ("jytz1", true), ("lanternford", false) })
        {
            map.mMap_ID = land;
            logic.IsJingYan();
            Assert.Equal(blessed, Corner.mZhuFuButton.Active);
        }
        foreach (var (kind, money) in new[] { (2, "silver"), (1, "gold") })
        {
            logic.ZhuFuTips([0, kind, 10, 20, 30]);
            Hands.Wait(1);
            Assert.Contains($"30 {money}", string.Join(' ', Hands.Words(Ui.Root)));
        }
        Hands.Tap(Global.GetTip("BUTTON_NAME_BLESS"));
        Hands.Wait(0.5f);
        Assert.True(logic.mIsClickButton);
    }

    [Fact]
    public void A_slide_out_waits_for_the_slide_in_and_is_done_once()
    {
        var slider = new Node("corner").Add<LittleMapAnimation>();
        (slider.shop, slider.battery) = (new Node("shop"), new Node("battery"));
        var done = 0;
        LittleMapAnimation.SendMsg(LittleMapAnimation.RightTopIdle, null);
        for (var i = 0; i < 2; i++) LittleMapAnimation.SendMsg(LittleMapAnimation.RightOutScreen, () => done++);
        Hands.Wait(0.6f);
        Assert.Equal(6.68f, slider.shop.LocalPosition.X, 0.01f);
        Hands.Wait(2);
        Assert.Equal(356.68f, slider.shop.LocalPosition.X, 0.01f);
        Assert.Equal(1, done);
    }

    [Fact]
    public void The_hint_at_the_shoes_waits_for_a_road_and_fighting_takes_the_place_of_the_road()
    {
        var tip = Shown<AutoActTipView>();
        Command("/level 5");
        DisplayMap.CrossAutoFindRoad("lanternford", 20, 20, "", 1, FindCountryType.TargetCountry, false, false);
        Hands.Wait(0.5f);
        Assert.Equal((true, true), (tip.shoesFly_go.Active, tip.flyShoesTips_go.Active));
        Assert.EndsWith("(10)", tip.flyShoesTips_lbl.Text);
        Hands.Tap("Auto-fight");
        Hands.Wait(11);
        Assert.Equal((true, false, false), (tip.objAutoFight.Active, tip.shoesFly_go.Active, tip.flyShoesTips_go.Active));
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(1, 1)]
    public void Two_tasks_of_the_seven_days_are_shown_at_most(int tasks, int shown)
    {
        foreach (var count in new[] { 2, tasks })
        {
            var news = ModelManager.Instance.Get<WonderfulActivityViewData>().sevenDayFunInfo = new();
            news.taskList.AddRange(Enumerable.Range(1, count).Select(id => new QiTianLe.TaskDataNode { nId = id }));
            MsgDispatch.SendMsg("QitianLe_UpdatePanelInfo", news, true);
        }
        Assert.Equal(shown, Corner.sevenDayFun_grid.Node.Children.Count(item => item.ActiveSelf));
    }
}
