using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Slot = Lantern.Player3DLoadRenderComponent;

namespace Lantern.Tests.People;

/// <summary>A real client with the real models, dressed and led by its server.</summary>
public sealed class WearingTests : IDisposable
{
    private const int Horse = 36001, Skiff = 36101;

    private readonly Delivery delivery = new(figures: true);
    private readonly AloneWorld world;

    public WearingTests()
    {
        Log.Output = null;
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
        Setting3DStatic.hideOtherAttendants = false;
        Say("/level 20");
    }

    private static Player3DMain Own => DisplayMap.mTarget!;

    private static Player3DLoadRenderComponent Worn => Own.mPlayer3DRenderComponent;

    private Player OnServer => world.Server.World.Players.Single(player => player.Client is not null);

    /// <summary>As all others see him.</summary>
    private bool Rides => world.Server.World.Get<Mounts>().Rides(OnServer);

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void What_he_wears_shows_as_his_state_allows_and_outlives_his_clothes()
    {
        foreach (var (system, model) in new[] { (Slot.Wing, 37001), (Slot.Cloak, 38001), (Slot.Halo, 34001), (Slot.SoulRing, 34101), (Slot.HousePet, 35001) }) Say($"/wear {system} {model}");
        const string all = "sword wing cloak halo ring pet";
        Assert.Equal(all, Seen());
        Own.Dress(Slot.Cloth, 61002);
        Wait(1);
        Assert.Equal(all, Seen());
        Worn.HideModel(false);
        Assert.Equal("", Seen());
        Worn.ShowModel();
        Own.Die();
        Assert.Equal("cloak ring pet", Seen());
        Own.Relive();
        Say($"/wear {Slot.Mount} {Horse}");
        Assert.Equal("wing cloak ring pet", Seen());
        Own.DownMount3D();
        // As after a journey with a cart.
        Worn.ShowHousePet(false);
        Say($"/wear {Slot.Wing} 0");
        Worn.ShowWing(true);
        // His own again.
        Assert.Equal(all, Seen());

        static string Seen() => string.Join(" ", new (string Name, Node? Model)[]
        {
            ("sword", Worn.playerWeapon!._RHand), ("wing", Worn.objWing), ("cloak", Worn.objCloak), ("halo", Worn.objHalo), ("ring", Worn.objHuHuan), ("pet", Worn.objHousePet),
        }.Where(part => part.Model && part.Model.Active).Select(part => part.Name));
    }

    [Fact]
    public void A_cape_comes_off_under_a_cloak_and_on_again_without_it()
    {
        const int Sovereign = 61103;
        Own.Dress(Slot.Cloth, Sovereign);
        Wait(1);
        var body = (MeshRenderer)Own.Body!.renders[0]!;
        var caped = body.Mesh!;
        Own.Dress(Slot.Cloak, 38001);
        Wait(1);
        Assert.True(body.Mesh!.Indices.Length < caped.Indices.Length);
        Own.Dress(Slot.Cloak, 0);
        Wait(1);
        Assert.Same(caped, body.Mesh);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_boat_stays_on_the_water_and_he_goes_on_on_foot(bool riding)
    {
        Say($"/wear boat {Skiff}");
        if (riding) Own.UpMount3D();
        Wait(1);
        Own.checkIdSwim = true;
        Wait(1);
        Assert.Equal((true, Skiff, Player3DAnimator.STATE_MOUNT_IDLE_TAG), (Own.onMount, Worn.curMountID, Own.Body!.NowStateTag));
        Own.checkIdSwim = false;
        Wait(1);
        Assert.Equal((false, false, false), (Own.isSwim, Own.onMount, Own.Body!.IsInSwimAni()));
        Own.UpMount3D();
        Wait(1);
        Assert.Equal((true, Horse), (Own.onMount, Worn.curMountID));
    }

    [Fact]
    public void A_model_that_did_not_come_is_asked_for_again_after_a_while()
    {
        const int unknown = 59999;
        Say($"/wear {Slot.Wing} 37001");
        var log = new StringWriter();
        Log.Output = log;
        var complaints = AskAfter(0);
        Assert.NotEqual(0, complaints);
        Assert.Equal(complaints, AskAfter(1));
        Assert.Equal(2 * complaints, AskAfter(10));

        int AskAfter(float seconds)
        {
            Wait(seconds);
            foreach (var slot in new[] { Slot.Cloth, Slot.Weapon, Slot.Mount, Slot.Wing }) Own.Dress(slot, unknown);
            return log.ToString().AsSpan().Count($"{unknown}");
        }
    }

    [Fact]
    public void A_tap_on_the_stick_gets_him_up_and_down_with_his_name()
    {
        var hands = new Hands(world);
        var stick = Hands.Buttons().Single(button => button.Node == UIJoystickView.Instance!.Node).Place;
        var plate = SceneUIManager.PlateOf(Own.mParam)!;
        var onFoot = plate.nameOffset.Y;
        hands.Tap(stick);
        Wait(2);
        Assert.True(Own.onMount && Rides && plate.nameOffset.Y > onFoot);
        hands.Tap(stick);
        Wait(2);
        Assert.Equal((false, false, onFoot), (Own.onMount, Rides, plate.nameOffset.Y));
    }

    /// <summary>Else all others would see him ride.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_sat_down_sends_his_horse_back(bool sits)
    {
        DisplayMap.mIsSitting = sits;
        Global.mInterClient!.OperatorMount(1, 0);
        Wait(2);
        Assert.Equal((!sits, !sits), (Own.onMount, Rides));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_dies_or_strikes_while_his_horse_is_coming_is_on_the_ground(bool dies)
    {
        Say($"/wear {Slot.Mount} {Horse}");
        Own.DownMount3D();
        Global.uiMsgReceive!.isClickHandleCtrlMount = true;
        Own.UpMount3D();
        Wait(0.5f);
        if (dies) Own.Die();
        else new Hands(world).Press((Key)'f', 0.1f);
        Wait(1);
        Assert.Equal((false, Vector3.Zero), (Own.onMount, Worn.playerMountTf!.LocalPosition));
    }

    [Fact]
    public void Who_takes_him_along_gets_up_again_after_a_fight()
    {
        Say($"/wear {Slot.Mount} {Horse}");
        Own.DownMount3D();
        Say("/ride");
        Wait(3);
        var driver = world.Server.World.Get<Company>().With("driver").First(one => one.Place == OnServer.Place);
        var figure = (Player3D)DisplayMap.mLayerMid!.find_object(driver.Id)!;
        Assert.True(figure.onMount);
        figure.DownMount3D();
        ToServer.mount.AcceptRide(new() { strInviteRoleID = $"{driver.Role.Id}" });
        Wait(1);
        Assert.Equal((figure, true), (Own.mDoubleMountMain, figure.onMount));
        // His own horse waits until he is alone again.
        Own.UpMount3D();
        Assert.False(Own.onMount);
    }

    [Fact]
    public void He_keeps_near_the_leader_whom_the_server_names()
    {
        var leader = world.Server.World.Players.First(one => one.Client is null && one.Place == OnServer.Place);
        var teams = world.Server.World.Get<Teams>();
        teams.Make(leader);
        teams.Join(OnServer, leader);
        Global.mInterClient!.GroupReqFollow();
        var (start, farthest) = (Own.Node.Position, 0f);
        for (var second = 0; second < 40; second++)
        {
            Wait(1);
            if (second > 4) farthest = MathF.Max(farthest, leader.Distance(Own.GetTransformX(), Own.GetTransformZ()));
        }
        Assert.InRange(farthest, 4, 10);
        Assert.NotEqual(start, Own.Node.Position);
    }

    [Theory]
    [InlineData("", "mistfall")]
    [InlineData("moves", "lanternford")]
    [InlineData("is struck", "lanternford")]
    public void A_flight_takes_him_away_unless_he_moves_or_is_struck_before(string what, string map)
    {
        Say("/give 1132 1");
        Own.Fly(new FlyParam("mistfall", 59, 28) { flyTime = 1 });
        Wait(0.5f);
        var other = DisplayMap.mLayerMid!.mObjs.First(one => one.mObjectType == InterGhost.GHOST_TYPE_PLAYER);
        if (what == "moves") Own.MovePixelAdd(new Vector3(30, 0, 0));
        if (what == "is struck") OnServer.Tell(new cNotifyInjury { srcid = Own.mParam, attacker = (int)other.mParam, newhp = 50, change = 1 });
        Wait(4);
        Assert.Equal(map, Global.GetMapID());
    }

    [Fact]
    public void A_panel_keeps_the_body_and_shows_only_the_last_wish()
    {
        var model = UI3DModelMgr.Pool(new Node("picture", Ui.Root).Add<Sprite>().Node)!;
        void Show(int job, int wing, int weapon = -1) => model.LoadClothModel(new() { clothID = -1, job = job, gender = 200, wingID = wing, lWeaponID = weapon });
        Show(103, 37003);
        Show(101, 37001);
        Wait(1);
        var body = model.modelInstance!;
        Assert.StartsWith("61002", body.Name);
        Assert.True(model.weaponModel);
        Show(101, 37003);
        // A page that is filled anew asks a second time before the first wings have come.
        for (var time = 0; time < 2; time++) Show(101, 37002, weapon: -1000);
        Wait(1);
        Assert.Same(body, model.modelInstance);
        Assert.StartsWith("37002", Assert.Single(body.Get<Player3DAnimator>()!.wingPoint!.Children).Name);
        Assert.False(model.weaponModel);
        var index = model.index;
        model.Node.Destroy();
        Wait(0.1f);
        Assert.DoesNotContain(index, UI3DModelMgr.modelDict.Keys);
    }

    [Fact]
    public void A_panel_may_show_the_player_without_wings_and_weapon()
    {
        const int Wings = 100, Bare = -1000;
        Global.mInterClient!.mMainCharacter.mPlayerSystem[Wings] = 37001;
        var picture = new Node("picture", Ui.Root).Add<RoleModeChangeData>();
        Assert.Equal(37001, picture.cacheWing);
        (picture.showWing, picture.showWeapon) = (false, false);
        picture.ShowModel(picture.GetScrid);
        Assert.Equal((0, Bare), (picture.cacheWing, picture.cacheWeapon));
    }

    [Fact]
    public void A_figure_on_a_panel_is_drawn_with_its_picture_and_turned_by_hand()
    {
        var panel = new Node("panel", Ui.Root) { Layer = Ui.Layer };
        panel.Add<Panel>().Depth = 100;
        var picture = new Node("picture", panel) { Layer = Ui.Layer, LocalPosition = new Vector3(0, -200, 0) }.Add<Sprite>();
        (picture.Atlas, picture.SpriteName) = (SpriteAtlas.Common, "strip");
        var model = UI3DModelMgr.Pool(picture.Node)!;
        model.LoadClothModel(new() { clothID = -1, job = 100, gender = 200 });
        Wait(1);
        var withFigure = Triangles();
        picture.Enabled = false;
        Assert.True(withFigure - Triangles() > 10_000);
        picture.Enabled = true;

        foreach (var turns in new[] { true, false })
        {
            model.SetRotateStatus(turns);
            var before = model.modelBaseObj!.LocalRotation;
            new Hands(world).Drag(new Vector2(600, 360), new Vector2(700, 360));
            Assert.Equal(turns, model.modelBaseObj.LocalRotation != before);
        }

        static long Triangles()
        {
            var device = new NullDevice();
            UiDrawing.Draw(device);
            return device.Triangles;
        }
    }

    [Fact]
    public void A_statue_wears_what_its_king_wears()
    {
        var session = Global.mInterClient!;
        session.countryKingDic[JsonDB.Get_mapinfoDB(Global.GetMapID())!._county] = new() { nCareer = 103, nGender = 200, mSuitHalo = 34002 };
        var statue = DisplayMap.mLayerMid!.mObjs.OfType<Player3D>().First(one => one.mObjectType == InterGhost.GHOST_TYPE_NPC);
        statue.mUniqueID = "10401";
        statue.Dress(Slot.Cloth, -1);
        statue.Dress(Slot.Halo, 34001);
        Wait(1);
        Assert.StartsWith("61004", statue.Body!.Node.Name);
        Assert.StartsWith("34002", statue.mPlayer3DRenderComponent.objHalo!.Name);
    }

    [Fact]
    public void Gains_of_experience_rise_one_after_another_where_they_can_be_read()
    {
        Wait(6);
        foreach (var gain in new[] { 10, 20, 0, 30 }) Own.playerTextManager.AddExpText(gain, 1, "E");
        // Those that wait for their next use have no size.
        var rising = MainPanel.instance!.gamePanelController!.expPanel!.Children.Where(label => label.LocalScale != default);
        Assert.Single(rising);
        Own.playerTextManager.AddExpText(5, 1000, "Z");
        Wait(0.55f);
        Assert.Equal(["EXP +10", "EXP +20", "EXP +30", "Mount EXP +5"], rising.OrderByDescending(label => label.Position.Y).Select(label => label.Need<RisingText>().labelPane!.Text));
        Assert.All(rising, label => Assert.InRange(Ui.Root.ToLocal(label.Position).Y, -220, -50));
    }

    private void Say(string text, float seconds = 0.6f)
    {
        Global.mInterClient!.NormalChat(text, 0);
        Wait(seconds);
    }

    private void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= AloneWorld.FrameTime) world.Step();
    }
}
