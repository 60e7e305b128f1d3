using System.Numerics;
using System.Text.RegularExpressions;
using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class BigMapTests : InTheWorld
{
    private const int Shoes = 1132;

    public BigMapTests() => Hands.Wait(2);

    private static NpcMapPanelView Map => Shown<NpcMapPanelView>();

    [Fact]
    public void Everybody_in_town_has_a_point_and_no_name_covers_another()
    {
        Open();
        var names = Map.Node.GetAllBelow<MiniMapNpcPointData>(inactive: false).Select(point => (point.m_NameLab.Text, point.NameSize, At: point.Node.LocalPosition + point.m_NameLab.Node.LocalPosition)).ToList();
        Assert.Superset(new HashSet<string> { "Elder Wen", "Keeper Yu", "Reed Marsh" }, names.Select(name => name.Text).ToHashSet());
        Assert.DoesNotContain(names, one => names.Exists(other => other != one
            && MathF.Abs(one.At.X - other.At.X) < (one.NameSize.X + other.NameSize.X) / 2 && MathF.Abs(one.At.Y - other.At.Y) < one.NameSize.Y));
        Assert.Equal("Held by: Nobody", Map.guildName_lbl.Text);
        Sight.Is("""
            Lanternford
            Held by: Nobody | You are at | 60,54
            (tab-sub-on) | People | Ways out
            (31662) | Elder Wen | (31663) | Smith Tao
            60,80 | 51,55
            (31664) | Auntie Luo | (31665) | Healer Su
            52,67 | 53,71
            (31666) | Trader Qiao | (31674) | Captain Han
            63,66 | 58,46
            (31667) | Ferryman Gu | (31675) | Little Ping
            77,55 | 57,60
            (31668) | Scholar Bai | (31676) | Keeper Yu
            78,61 | 62,69
            Tap the map to walk, twice to fly.
            """, Map.mCurMapPanel);
    }

    [Fact]
    public void People_have_faces_of_their_own_and_leave_none_to_the_ways_out()
    {
        Open();
        var rows = Map.npcNameList;
        Assert.All(rows, row => Assert.False(row.mPoint.Node.Active));
        Assert.Equal(rows.Count, rows.Select(row => row.face_spr.SpriteName).Distinct().Count());
        Tap("Ways out");
        Sight.Is("""
            Lanternford
            Held by: Nobody | You are at | 60,54
            People | (tab-sub-on) | Ways out
            Reed Marsh | Mistfall Valley
            Level 4 · 62,14 | Level 1 · 44,100
            The High Pass | Amber Terraces
            Level 50 · 100,62 | Level 10 · 18,48
            Tap the map to walk, twice to fly.
            """, Map.mCurMapPanel);
        Assert.All(rows.Where(row => row.Node.Active), row => Assert.Equal((true, null), (row.mPoint.Node.Active, row.face_spr.SpriteName)));
    }

    [Fact]
    public void A_tap_on_another_land_walks_there_but_a_closed_land_stays_closed()
    {
        Open("World", "Ember", "The High Pass");
        Assert.Equal("lanternford", Map.curShowMapId);
        Tap("Mistfall Valley");
        Assert.DoesNotContain("You are at", Hands.Words(Map.Node));
        Hands.Tap(OnPicture(60, 30));
        Hands.Wait(1);
        Hands.Press((Key)'m');
        Hands.Wait(0.5f);
        Assert.True(Shown<AutoActTipView>().objAutoGo.Active);
        AssertComesTo("mistfall", 60, 30, 40);
        Assert.False(Shown<AutoActTipView>().objAutoGo.Active);
    }

    [Fact]
    public void The_end_of_his_road_is_marked_until_he_is_there_and_so_is_whom_he_goes_to()
    {
        Open();
        Hands.Tap(OnPicture(66, 54));
        Hands.Wait(0.5f);
        Assert.True(Map.mDisplayNpcMap.mEndPoint.Active);
        AssertComesTo("lanternford", 66, 54);
        Assert.False(Map.mDisplayNpcMap.mEndPoint.Active);
        Tap("close_go");
        DisplayMap.CrossAutoFindRoad("lanternford", 58, 46, "10006", 1, FindCountryType.TargetCountry, false, false);
        Open();
        Assert.Equal("Captain Han", Assert.Single(Map.npcNameList, row => row.select_go.Active).mNpcName);
        // Whom he chooses here he goes to in place of his quest.
        DisplayMap.mIsDoingTask = true;
        Tap("Smith Tao");
        Assert.False(DisplayMap.mIsDoingTask);
    }

    [Fact]
    public void The_dots_of_his_road_go_as_he_passes_them()
    {
        Open();
        Hands.Tap(OnPicture(60, 78));
        Hands.Wait(1);
        var road = Map.mDisplayNpcMap.LineTransform;
        var dots = road.ChildCount;
        Assert.True(Hands.WaitFor(() => road.ChildCount > 0 && road.ChildCount < dots));
    }

    [Fact]
    public void A_nation_that_is_not_open_yet_has_no_page()
    {
        NationSystemPanelViewData.GetShowIdList().Remove(3);
        Open("World", "Ember");
        Sight.Is("""
            (nation-1)
            Dawn
            (tag-ours)
            (nation-2) | (flag-red)
            Frost | (nation-3)(grey)
            You are here
            (grey) | Ember
            """, Map.worldMapPanel_go);
        Assert.Equal(0, Map.curSelectCountry);
        Tap("Frost");
        Assert.Equal(2, Map.curSelectCountry);
        Sight.Is("""
            Map
            This land | (tab-top-on) | Nation | World | (nation-2) | Frost
            Open at level 26 | Open at level 26 | Open at level 10
            Frost Marches | Mistfall Valley | Mistfall by Night
            Snowmere
            (flag-red)
            Open at level 10
            Open at level 50
            Open at level 10
            Frost Fields | Lanternford
            The High Pass
            Amber Terraces
            Open at level 10
            Open at level 4
            Pinecrown
            Reed Marsh
            """, Map);
    }

    [Theory]
    [InlineData(2, 0, "Enemy", "Our side")]
    [InlineData(3, 1, "Our side", "Enemy")]
    public void In_the_war_of_the_camps_it_says_who_is_on_his_side(int nation, int ally, string attackers, string defenders)
    {
        var war = new Country.CampWarStu { attackCountryId = 1, defenseCountryId = 2 };
        (Me.mNation, Me.mAllyNation) = (nation, ally);
        NationSystemPanelViewData.warInfoList = ally == 0 ? new() { campWarAnnounce = war } : new() { allycampWarAnnounce = war };
        Global.mInterClient!.mMap.mMap_ID = "zyz";
        Open();
        var map = Map.mDisplayNpcMap;
        Assert.Equal((attackers, defenders), (map.xzCountry_lbl.Text, map.beCountry_lbl.Text));
    }

    [Theory]
    [InlineData("lanternford", false)]
    [InlineData("mistfall", false)]
    [InlineData("lanternford", true)]
    public void Two_taps_fly_there_for_one_pair_of_shoes(string land, bool atOnce)
    {
        var shoes = InterItemDef.GetItemNumInBag(Shoes);
        Open("Nation", JsonDB.Get_mapinfoDB(land)!._mapname);
        if (atOnce) Tap("makeSureFly_go");
        Hands.Tap(OnPicture(20, 20));
        Hands.Tap(OnPicture(20, 20));
        Hands.Wait(0.5f);
        if (!atOnce) Tap("sure_go");
        AssertComesTo(land, 20, 20, 2);
        Assert.Equal((shoes - 1, false), (InterItemDef.GetItemNumInBag(Shoes), DisplayMap.mIsCrossAuto));
    }

    [Theory]
    [InlineData("cancel_go", 50, 54)]
    [InlineData("close_go", 60, 54)]
    public void Who_declines_a_flight_walks_or_stays_and_keeps_his_shoes(string button, float x, float z)
    {
        var shoes = InterItemDef.GetItemNumInBag(Shoes);
        UIManager.OpenPanel("quickflytipspanel", new Dictionary<string, object> { ["MapId"] = "lanternford", ["posX"] = 50f, ["posY"] = 54f });
        Hands.Wait(0.5f);
        Sight.Is("""
            How will you go?
            Fly to Lanternford (50, 54)?
            [Cloud Shoes 5]
            A flight takes one pair of Cloud Shoes or else 5 Bound jade.
            (button-grey) | Cancel | Walk | Fly
            """, Shown<QuickFlyTipsPanelView>());
        Tap(button);

        AssertComesTo("lanternford", x, z);
        Assert.Equal(shoes, InterItemDef.GetItemNumInBag(Shoes));
        Assert.Empty(Ui.Root.GetAllBelow<QuickFlyTipsPanelView>(inactive: false));
    }

    [Fact]
    public void The_shoes_beside_the_road_end_it_at_once_and_the_ferryman_takes_him_on()
    {
        Command("/go lanternford 20 20");
        Open("Ferryman Gu", "close_go", "shoesFly_go");
        Hands.Wait(3);
        Sight.Is("""
            Where to?
            You are in Lanternford
            Reed Marsh
            Mistfall Valley
            Hot Spring
            Court of Far Lanterns
            """, Shown<NPCSelectMapPanelView>());
        Tap("Mistfall Valley");
        AssertComesTo("mistfall", 56, 20);
    }

    [Fact]
    public void The_shoes_beside_the_road_are_counted_down_to_the_last_pair()
    {
        Command("/go lanternford 20 20");
        Open("Ferryman Gu", "close_go");
        var shoes = Shown<AutoActTipView>().shoesNum_lbl;
        Assert.Equal($"{Player.Count(Shoes)}", shoes.Text);
        Player.Pay(new Pile(Shoes, Player.Count(Shoes)));
        Hands.Wait(0.5f);
        Assert.Equal("0", shoes.Text);
    }

    [Fact]
    public void Without_shoes_a_flight_costs_what_the_question_says()
    {
        const int BoundJade = 19009;
        var bags = World.Server.World.Get<Bags>();
        bags.Take(Player, new Pile(Shoes, bags.Count(Player, Shoes)));
        bags.Give(Player, new Pile(BoundJade, 7));
        var before = bags.Count(Player, BoundJade);
        Hands.Wait(0.5f);
        // Whoever is VIP is asked too: what he pays, the server knows.
        VIPData.VIPTIME = 60;
        LogicLibrary.TaskFlyShoesLogic.RequestqUseFlyingShoes("mistfall_100_20", 0, null);
        Hands.Wait(0.5f);
        Assert.EndsWith("Fly there for 5 Bound jade? VIPs fly for nothing.", Shown<CommTipData>().content_lbl.Text);
        Assert.Contains(Hands.Words(Ui.Root), line => Regex.IsMatch(line, @"Not enough \[\w+\]Cloud Shoes\."));
        Tap("OK");
        AssertComesTo("mistfall", 100, 20);
        Assert.Equal(before - 5, bags.Count(Player, BoundJade));
    }

    [Fact]
    public void The_lone_button_of_the_shoes_explains_itself_three_times_and_flies_to_the_last_goal()
    {
        (DisplayMap.CouldUseFeiXie, VIPData.VIPTIME) = (true, 60);
        var hints = Enumerable.Range(0, 4).Select(_ =>
        {
            NewLuaManager.Instance.PatchScript("MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 1, true)", "shoes");
            return FlyShoeButton.Instance!.FirstThreeTips.Active;
        });
        Assert.Equal([true, true, true, false], hints.ToList());
        (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = ("mistfall", 100, 20);
        FlyShoeButton.Instance!.Click_FlyButton();
        AssertComesTo("mistfall", 100, 20);
    }

    [Theory]
    [InlineData("0#lanternford|mistfall|zc1|zc2", "mistfall zc1")]
    [InlineData("1#lanternford|mistfall|zc1|zc2", "zc1 zc2")]
    [InlineData("2#lanternford|mistfall|zc1|zc2", "mistfall zc1 zc2")]
    public void A_guide_offers_the_lands_of_his_kind_once_however_often_the_server_answers(string list, string lands)
    {
        Me.mAllyNation = 2;
        UIManager.OpenPanel("npcselectmappanel", new Dictionary<string, object> { ["MapData"] = list });
        Hands.Wait(0.5f);
        MsgDispatch.SendMsg("Nation_UpdateCountryStrengthData", new Country.S_C_CountryStengthData());
        Hands.Wait(0.5f);
        Assert.Equal(lands.Split(' '), Ui.Root.GetAllBelow<NPCSelectMapItemView>(inactive: false).Select(item => item.mapId));
    }

    [Fact]
    public void A_point_shows_its_kind_and_keeps_its_secrets()
    {
        JsonDB.Get_npcdefDB(10001)!._name_show = "1";
        Open();
        var point = Map.Node.GetAllBelow<MiniMapNpcPointData>(inactive: false).First();
        Assert.Equal(("img_dt_boss", "Wolf(Boss)"), Show(new() { monsterType = "2" }));
        Assert.Equal(("img_wf_hong", ""), Show(new() { monsterType = "9" }));
        Assert.Equal(("img_dt_macheicon", "Wolf"), Show(new() { monsterType = "8" }));
        Assert.Equal((null, ""), Show(new() { type = 1, defId = 10001 }));
        Assert.Equal(("img_dt_dian1", "Wolf"), Show(new() { type = 1, defId = 10002 }));

        (string?, string) Show(MapPoint what)
        {
            what.name = "Wolf";
            point.InitData(what);
            return (point.m_Point.Node.ActiveSelf ? point.m_Point.SpriteName : null, point.m_NameLab.Text);
        }
    }

    [Fact]
    public void A_slain_boss_says_when_he_comes_back()
    {
        Command("/go mistfall 100 20");
        Open("Monsters");
        var row = Map.npcNameList.Single(row => row.mNpcName.StartsWith("Old Greyjaw"));
        Assert.Equal("Present", row.state_lbl.Text);
        // By nobody's hand, or his spoils could come up over the map.
        var boss = Player.Place!.Things.OfType<Monster>().Single(monster => monster.Name == "Old Greyjaw");
        World.Server.World.Get<Deaths>().Die(boss, boss);
        Tap("People", "Monsters");
        Assert.Equal(("Dead", "2 min"), (row.state_lbl.Text, row.refreshTime_lbl.Text));
        Hands.Wait(124);
        Player.Tell(64, 1, new BossStateDis.MapBoss { listInfo = { new() { nReliveState = 2, nReliveTime = 90 } } }); // names nobody
        Hands.Wait(0.5f);
        Assert.Equal(("Present", ""), (row.state_lbl.Text, row.refreshTime_lbl.Text));
    }

    [Fact]
    public void A_boss_is_not_taken_for_another_whose_name_begins_like_his()
    {
        World.Server.World.Get<TimedEvents>().End("border");
        Command("/go mojie2 14 60");
        Open("Monsters");
        Assert.Equal("", Map.npcNameList.Single(row => row.mNpcName.StartsWith("The Uninvited Guard")).state_lbl.Text);
    }

    [Fact]
    public void A_flight_with_a_bar_asks_the_server_before_and_after()
    {
        DisplayMap.mTarget!.Fly(new FlyParam("mistfall", 100, 20) { flyTime = 2 });
        Hands.Wait(1);
        Assert.InRange(Ui.Root.GetBelow<FlyProgress>()!.spriteFg.FillAmount, 0.3f, 0.6f);
        AssertComesTo("mistfall", 100, 20);
    }

    [Fact]
    public void A_button_of_a_transfer_list_follows_the_link_of_its_own_list()
    {
        var (list, other) = (new Node("list").Add<TransferControllerData>(), new Node("other").Add<TransferControllerData>());
        list.Init(0);
        other.Init(1);
        Command("/go lanternford 60 78");
        var elder = Player.Place!.Things.OfType<Person>().Single(person => person.Name == "Elder Wen");
        XmlDataParse.mInstance!.mCurNpcID = (int)elder.Id;
        var answers = 0;
        list.Listen((int)InterProtocol.S_C_NPCProtoTalk, () => answers++);
        other.ClickToFly(new Node("npc_100"));
        Hands.Wait(0.5f);
        Assert.Equal(0, answers);
        list.ClickToFly(new Node("npc_100"));
        Hands.Wait(0.5f);
        Assert.Equal(1, answers);
    }

    private void Open(params string[] buttons)
    {
        Hands.Press((Key)'m');
        Hands.Wait(0.5f);
        Tap(buttons);
    }

    private void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
    }

    private static Vector2 OnPicture(float x, float z)
    {
        var picture = Map.mDisplayNpcMap;
        var place = MapScale.Of(Map.curShowMapId)!.Value.ToPicture(new(picture.mNpcMap.Width, picture.mNpcMap.Height), x, z);
        var screen = Ui.Camera.WorldToScreen(picture.Node.ToWorld(new Vector3(place, 0)));
        return screen with { Y = Ui.Pixels.Y - screen.Y };
    }
}
