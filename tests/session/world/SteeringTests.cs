using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class SteeringTests : InTheWorld
{
    private static readonly Vector2 Sky = new(640, 200);

    public SteeringTests() : base(bodies: true) => Hands.Wait(2);

    private static CameraController View => CameraController.instance!;

    [Theory]
    [InlineData("key")]
    [InlineData("stick")]
    [InlineData("pad")]
    public void Up_is_where_the_view_looks(string by)
    {
        Hands.Drag(Sky, Sky + new Vector2(360, 0));
        var start = Place;
        if (by == "key") Hands.Press((Key)'w', 2);
        if (by == "stick") Hands.Drag(StickPlace(), StickPlace() - new Vector2(0, 70), 1.8f);
        if (by == "pad")
        {
            World.Hand.Pad = Vector2.UnitY;
            Hands.Wait(2);
            World.Hand.Pad = default;
        }
        AssertComesTo("lanternford", start.X + 10.5f, start.Y, 0, 1.5f);

        static Vector2 StickPlace() => Hands.Buttons().Single(button => button.Node == UIJoystickView.Instance!.Node).Place;
    }

    [Fact]
    public void Whoever_lets_the_stick_go_stops_also_when_its_hint_has_come_meanwhile()
    {
        var stick = UIJoystickView.Instance!;
        var place = Hands.Buttons().Single(button => button.Node == stick.Node).Place;
        stick.After(0.5f, () => stick.tips_tf!.SetActive(true));
        Hands.Drag(place, place - new Vector2(0, 70), 1);
        Assert.False(UIJoystickView.isDrag);
    }

    [Fact]
    public void Whoever_held_the_stick_while_it_went_walks_by_keys_afterwards()
    {
        var (start, stick) = (Place, UIJoystickView.Instance!);
        ((ITouched)stick).OnPress(true);
        stick.Node.SetActive(false);
        stick.Node.SetActive(true);
        Hands.Press((Key)'w', 1);
        Assert.True(Vector2.Distance(start, Place) > 2);
    }

    [Theory]
    [InlineData("wa", 0, 0, 0, 0, 7)]
    [InlineData("d", -1, 0, -1, 0, 2)]
    [InlineData("", 1, -1, -1, 0, 3)]
    [InlineData("", 0, 0, -0.5f, 0.5f, 7)]
    [InlineData("", 0, 0, 0, -1, 4)]
    [InlineData("", 0, 0, 0, 0, -1)]
    public void Scripts_learn_the_direction_from_keys_before_cross_before_stick(
        string keys, float crossX, float crossY, float stickX, float stickY, int direction)
    {
        foreach (var key in keys) World.Hand.Press((Key)key);
        (World.Hand.Cross, World.Hand.Pad) = (new(crossX, crossY), new(stickX, stickY));
        Assert.Equal(direction, Ui.Root.GetBelow<VMHotkey>()!.GetDirection());
    }

    [Fact]
    public void A_key_opens_a_window_and_closes_it_again_but_not_while_somebody_talks()
    {
        Command("/level 30");
        foreach (var key in "cbzpgxtqvo")
        {
            Hands.Press((Key)key);
            Assert.True(Hands.WaitFor(IsOpen, 5), $"{key} opens nothing");
            Hands.Wait(1);
            Hands.Press((Key)key);
            Assert.True(Hands.WaitFor(() => !IsOpen(), 5), $"{key} closes nothing");
            Hands.Wait(1);
        }
        Hands.Tap("Elder Wen");
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking, 30));
        Hands.Press((Key)'b');
        Hands.Wait(2);
        Assert.False(IsOpen());

        static bool IsOpen() => QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false }
            || new[] { "petsystempanel", "unionhallpanel", "rankingpanel", "targetpanel" }.Any(UIManager.GetInstance().IsPanelDisplay);
    }

    [Fact]
    public void The_world_is_seen_in_the_very_frame_in_which_a_window_or_a_talk_closes()
    {
        Hands.Press((Key)'b');
        Hands.Wait(1);
        AssertHidden();
        QxWindowMgrView.Instance!.Close();
        World.Step();
        AssertSeen();

        Hands.Tap("Elder Wen");
        Assert.True(Hands.WaitFor(() => StoryManager.IsTalking, 30));
        Hands.Wait(0.5f);
        AssertHidden();
        NpcTalkPanelView.Instance!.Hide();
        AssertSeen();

        static void AssertHidden() => Assert.Equal(0, CameraManager.MainCamera!.CullingMask);
        static void AssertSeen() => Assert.NotEqual(0, CameraManager.MainCamera!.CullingMask);
    }

    [Fact]
    public void A_tap_on_the_ground_walks_there_under_a_mark_that_goes_but_a_drag_does_not()
    {
        var (start, ground) = (Place, new Vector2(520, 470));
        DisplayMap.mTarget!.AttackTarget = Layer.mObjs.First(one => one != DisplayMap.mTarget);
        Hands.Drag(ground, ground + new Vector2(40, 0));
        Hands.Wait(1);
        Assert.Equal(start, Place);
        Hands.Tap(ground);
        Hands.Wait(0.2f);
        var mark = Scene.Roots.SelectMany(root => root.GetAllBelow<TargetPointer>(inactive: false)).Single().Node;
        Assert.True(Vector2.Distance(start, new(mark.Position.X, mark.Position.Z)) > 1.5f);
        AssertComesTo("lanternford", mark.Position.X, mark.Position.Z, within: 0.2f);
        Assert.False(mark.Active);
        Assert.Null(DisplayMap.mTarget.AttackTarget);
    }

    [Fact]
    public void Whoever_walks_to_somebody_he_taps_gives_up_what_he_was_about()
    {
        var stopped = 0;
        View.Listen("Player3DMain_StopWork", () => stopped++);
        var person = Layer.mObjs.Where(one => one.mObjectType == InterMsg.InterGhost.GHOST_TYPE_NPC && Away(one) > 4).MinBy(Away)!;
        var at = CameraManager.MainCamera!.WorldToScreen(person.Node.Position);
        Hands.Tap(new Vector2(at.X, Ui.Pixels.Y - at.Y));
        Assert.Equal((person.mParam, 1), (DisplayMap.mLastFindTargetID, stopped));
        Assert.True(Hands.WaitFor(() => Away(person) < 3.2f, 5));

        static float Away(DisplayPixesObject one) => Vector2.Distance(Place, new(one.GetTransformX(), one.GetTransformZ()));
    }

    [Fact]
    public void On_a_long_way_the_view_swings_behind_him_and_on_a_new_map_it_stands_there_at_once()
    {
        DisplayMap.CrossAutoFindRoad("lanternford", 20, 54, "", 1, FindCountryType.TargetCountry, false, false);
        Hands.Wait(1);
        var hint = Global.uiMsgReceive!._AutoActTip!.Content;
        Assert.True(hint.ActiveSelf);
        AssertComesTo("lanternford", 20, 54, 12);
        Assert.False(hint.ActiveSelf);
        Assert.Equal(0, Angles.Difference(-90, View.Node.WorldAngles.Y), 3f);
        World.Server.World.Get<Lantern.Practice.Travel>().Arrive(Player, "mistfall", 60, 100);
        Hands.WaitFor(() => Global.GetMapID() == "mistfall" && DisplayMap.mTarget && Place.Y > 99);
        Hands.Wait(0.1f);
        Assert.Equal(0, Angles.Difference(180, View.Node.WorldAngles.Y), 1f);
    }

    [Fact]
    public void A_flight_on_his_own_map_ends_the_road_that_he_was_on()
    {
        var (x, y) = (Player.X, Player.Y);
        DisplayMap.CrossAutoFindRoad("lanternford", 20, 54, "", 1, FindCountryType.TargetCountry, false, false);
        Hands.Wait(3);
        World.Server.World.Get<Lantern.Practice.Travel>().Arrive(Player, "lanternford", x, y);
        AssertComesTo("lanternford", x, y);
        Assert.InRange(Player.Distance(x, y), 0, 1);
    }

    [Fact]
    public void Another_camera_shakes_to_its_end_whatever_is_asked_meanwhile_and_then_again()
    {
        const int Short = 9000, Long = 9001;
        const string Name = "Another";
        foreach (var (id, swings) in new[] { (Short, 2), (Long, 50) })
        {
            JsonDB.camera_shake_eff_configDBDict[id] = new() { _shake_type = 2, _vertical_speed = 20, _vertical_count = swings, _vertical_strength = 9, _vertical_decay = 1 };
        }
        var (lens, shaker) = (new Node("lens") { LocalPosition = Vector3.One }, CameraShakeEffectManager.Instance);
        shaker.Register(Name, lens.Add<Camera>());
        for (var round = 0; round < 2; round++)
        {
            shaker.DoShake(Short, Name);
            Assert.True(Hands.WaitFor(() => lens.LocalPosition.Y > 1.05f, 0.3f));
            shaker.DoShake(Long, Name);
            Hands.Wait(1);
            Assert.Equal((0, Vector3.One), (shaker.CheckIsShaking(Name), lens.LocalPosition));
        }

        // Switched off on its way it stands still, and shakes again the next time.
        shaker.DoShake(Long, Name);
        Hands.Wait(0.2f);
        lens.SetActive(false);
        lens.SetActive(true);
        Assert.Equal((0, Vector3.One), (shaker.CheckIsShaking(Name), lens.LocalPosition));
        shaker.DoShake(Short, Name);
        Assert.True(Hands.WaitFor(() => lens.LocalPosition.Y > 1.05f, 0.3f));
    }

    [Fact]
    public void The_wheel_glides_from_where_the_view_stands_to_its_bounds_and_the_lens_stays_above_ground()
    {
        var before = View.CurrentCameraDistance;
        Hands.Turn(Sky, 1);
        Hands.Wait(0);
        Assert.InRange(View.CurrentCameraDistance, View.currentScaleDistance + 0.1f, before - 0.1f);
        Hands.Turn(Sky, -50);
        for (var i = 0; i < 3; i++) Hands.Drag(new(640, 330), new(640, 200));
        Hands.Wait(2);
        Assert.Equal(View.maxScaleDistance, View.currentScaleDistance, 0.01f);
        Assert.True(View.targetAngleX < 0 && View.Node.Position.Y > 0.3f, $"{View.targetAngleX}°, {View.Node.Position}");
    }

    [Fact]
    public void Two_shakes_show_at_once_a_pulse_comes_back_and_a_step_of_size_waits_for_it()
    {
        const int Quake = 9000, LevelUp = 21;
        JsonDB.camera_shake_eff_configDBDict[Quake] = new()
        {
            _shake_type = 6, _vertical_speed = 35, _vertical_count = 4, _vertical_strength = 11, _vertical_decay = 0.85f,
            _horizontal_speed = 45, _horizontal_count = 4, _horizontal_strength = 6, _horizontal_decay = 0.85f,
        };
        var (rest, shaker) = (View.Node.Position, CameraShakeEffectManager.Instance);
        shaker.DoShake(Quake, "MainGame");
        Assert.True(Hands.WaitFor(() => Vector3.Abs(View.Node.Position - rest) is { X: > 0.02f, Y: > 0.02f }, 1));
        Hands.Wait(2);
        shaker.DoShake(LevelUp, "MainGame");
        var (size, steps) = (DisplayMap.GameCameraSize, View.Node.Get<QXDragRota>()!);
        steps.SetGameCameraSize();
        Assert.True(Hands.WaitFor(() => Vector3.Distance(View.Node.Position, rest) > 1, 1));
        Assert.True(Hands.WaitFor(() => !shaker.CheckIsScaling("MainGame"), 2));
        Assert.Equal((size, true), (DisplayMap.GameCameraSize, Vector3.Distance(View.Node.Position, rest) < 0.01f));
        Hands.Wait(1);
        Assert.Equal(450, DisplayMap.GameCameraSize);
    }

    [Fact]
    public void A_pulse_ends_on_the_next_map_too_and_the_wheel_moves_the_view_again()
    {
        const int LevelUp = 21;
        CameraShakeEffectManager.Instance.DoShake(LevelUp, "MainGame");
        Hands.Wait(0.1f);
        Command("/go mistfall 56 20");
        Hands.Wait(4);
        var before = View.CurrentCameraDistance;
        Hands.Turn(Sky, 2);
        Hands.Wait(1);
        Assert.True(View.CurrentCameraDistance < before && !CameraShakeEffectManager.Instance.CheckIsScaling("MainGame"));
    }

    [Fact]
    public void The_light_of_a_gate_goes_while_the_camera_stands_in_it()
    {
        var gate = new Node("gate").Add<DisplayObjectConn>();
        var light = gate._mapFlyEffect = new Node("light", gate.Node);
        var eye = View.Node.Position;
        foreach (var (away, seen) in new[] { (5, true), (1, false), (3, true) })
        {
            gate.SetMapConnData("", eye.X + 9, eye.Z, DisplayObjectConn.Door);
            gate.Node.Position = eye with { X = eye.X + away, Y = 0 };
            Hands.Wait(0);
            Assert.Equal(seen, light.ActiveSelf);
        }
    }

    [Fact]
    public void The_sun_throws_shadows_again_when_the_quality_rises()
    {
        var sun = DisplayMap.mGround!.Sun!;
        foreach (var (quality, shines) in new[] { (1, false), (3, true), (1, false), (2, true) })
        {
            Setting3DStatic.mQualityLevel = quality;
            Hands.Wait(0.1f);
            Assert.Equal(shines, sun.Node.Active);
        }
    }

    [Fact]
    public void A_model_turns_while_it_is_dragged_on_its_own_area()
    {
        var model = new Node("model", UIJoystickView.Instance!.Node.Parent);
        var turner = model.Add<QXDragRota>();
        (turner.ScreenTouch, turner.respondCollider) = (false, UIJoystickView.Instance.Node.Get<TouchArea>());
        var area = Hands.Buttons().Single(button => button.Node == UIJoystickView.Instance.Node).Place;
        Hands.Drag(Sky, Sky + new Vector2(16, 0));
        Assert.Equal(0, model.LocalAngles.Y);
        Hands.Drag(area, area + new Vector2(16, 0));
        Assert.Equal(-40, Angles.Difference(0, model.LocalAngles.Y), 0.5f);
    }

    [Fact]
    public void In_a_dungeon_he_walks_from_point_to_point_of_its_road()
    {
        const string Land = "lanternford";
        DisplayGround.mapFindMonsterDic[Land] = new() { [60 * 100000 + 54] = [new(60, 40), new(80, 40), new(80, 20)] };
        // The last dungeon had a longer road.
        HookController.fubenNavigate.navigateIndex = 3;
        var corner = false;
        Hands.WaitFor(() =>
        {
            DisplayMap.mTarget!.FubenNavigateIndexCheck();
            DisplayMap.mTarget.FubenNavigateWithSpan();
            corner |= Vector2.Distance(Place, new(80, 40)) < 4;
            return Vector2.Distance(Place, new(80, 20)) < 1;
        }, 20);
        Assert.True(corner);
        AssertComesTo(Land, 80, 20);
    }
}
