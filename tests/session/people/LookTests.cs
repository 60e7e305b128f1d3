using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Slot = Lantern.Player3DLoadRenderComponent;

namespace Lantern.Tests.People;

/// <summary>What tables and maps make of a figure, and what goes with him.</summary>
public sealed class LookTests : Field
{
    [Theory]
    [InlineData("1#7", Slot.Cloak, true)]
    [InlineData("1#7", Slot.HousePet, true)]
    [InlineData("1#7", Slot.Wing, false)]
    [InlineData("1#7", Slot.Weapon, false)]
    [InlineData("2#", Slot.Cloth, true)]
    public void A_map_hides_what_it_names(string codes, int slot, bool hidden)
    {
        JsonDB.mapinfoDBDict[Session.mMap.mMap_ID = "field"] = new() { _f_nonspecil = codes };
        Assert.Equal(hidden, UtilPlayer3DHelper.IsHideInMap(slot));
        JsonDB.mapinfoDBDict.Remove("field");
    }

    [Fact]
    public void A_monster_has_the_size_height_and_fixed_angle_of_its_kind()
    {
        JsonDB.mondefDBDict[900] = new() { _t_zoom = 150, _t_groundHeight = 2, _tpeffect_tp = 45, _can_turn = 1 };
        var statue = Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER);
        statue.Record!.mMonsterTypeID = 900;
        statue.mPlayer3DRenderComponent.OnLoadClothDone(Body(), null);
        statue.Turn3D(200);
        Assert.Equal((new Vector3(1.5f), 2f), (statue.Body!.Node.LocalScale, statue.Body.Node.LocalPosition.Y));
        Assert.Equal(45, statue.GetAngleForServer(), 0.01f);
        JsonDB.mondefDBDict.Remove(900);
    }

    [Fact]
    public void A_pet_lets_him_take_a_step_runs_after_him_and_is_there_when_he_is_carried_away()
    {
        var master = Meet<Player3D>(2);
        var pet = new Node("pet").Add<PlayerTuTeng>();
        pet.SetPlayer(master, 0);
        pet.AutoFly();
        master.SetPositionLogic(10, 10.5f);
        Step(1);
        Assert.Equal(new Vector3(12, 0, 10), pet.Node.LocalPosition);
        master.SetPositionLogic(10, 15);
        Step(0.1f);
        Assert.True(pet.isRun);
        Step(4);
        Assert.Equal((false, 14f), (pet.isRun, MathF.Round(pet.GetRealZ(), 1)));
        master.SetPositionLogic(10, 10);
        Step(0.1f);
        Assert.True(pet.isRun);
        master.SetPositionLogic(2, 2);
        Step(0);
        Assert.Equal((false, new Vector3(4, 0, 2)), (pet.isRun, pet.Node.LocalPosition));
    }

    /// <summary>What a script has set: from 0.1 metres on it is put right, up to 1 metre slowly.</summary>
    [Theory]
    [InlineData(0.05f, 0.05f, 0.05f)]
    [InlineData(0.5f, 0.3f, 0.1f)]
    [InlineData(-0.5f, -0.3f, -0.1f)]
    [InlineData(3, 0, 0)]
    public void A_pet_sinks_and_rises_to_its_height_as_fast_as_it_may(float above, float soon, float later)
    {
        var master = Meet<Player3D>(2);
        var pet = new Node("pet").Add<PlayerTuTeng>();
        (pet.threshod, pet.updownSpeed) = (0.1f, 0.2f);
        pet.SetPlayer(master, 0);
        pet.AutoFly();
        pet.Node.LocalPosition += new Vector3(0, above, 0);
        foreach (var height in new[] { soon, later })
        {
            Step(1);
            Assert.Equal(height, pet.Node.LocalPosition.Y, 0.01f);
        }
    }

    [Fact]
    public void Clothes_on_their_way_come_although_none_are_named_after_them()
    {
        var somebody = Meet<Player3D>(2);
        var before = somebody.Body;
        foreach (var id in new[] { 61002, 0 }) somebody.Dress(Slot.Cloth, id);
        somebody.mPlayer3DRenderComponent.OnLoadClothDone(Body(), 61002);
        Assert.NotSame(before, somebody.Body);
    }

    [Fact]
    public void Who_is_not_drawn_on_a_slow_machine_stays_so_in_new_clothes()
    {
        var spared = Meet<Player3D>(2);
        FPSDisplayer.lowFPS = true;
        spared.mPlayer3DRenderComponent.HideModel(true);
        spared.mPlayer3DRenderComponent.OnLoadClothDone(Body(), null);
        FPSDisplayer.lowFPS = false;
        Assert.False(spared.Body!.renders[0]!.Enabled);
    }

    [Fact]
    public void A_slow_machine_leaves_out_no_boss_and_nobody_whom_he_fights_and_shows_monsters_again()
    {
        var hero = MeetHero();
        Player3D[] monsters = [.. new uint[] { 2, 3, 4 }.Select(id => Meet<Player3D>(id, InterGhost.GHOST_TYPE_MONSTER))];
        var rival = Meet<Player3D>(5);
        (Session.mMap.mGhosts["2"].mTeXiao, hero.AttackTarget) = (1, monsters[1]);
        new Node("rate").Add<FPSDisplayer>();
        PlayAt(9, 9);
        Assert.Equal([false, false, true, true], Hidden());
        hero.AttackTarget = monsters[2];
        PlayAt(9, 2);
        // Somebody has left, which makes room for others.
        rival.mPlayer3DRenderComponent.OnSettingPlayerActive(null);
        Assert.Equal([false, true, false, true], Hidden());
        hero.AttackTarget = rival;
        PlayAt(9, 2);
        Assert.Equal([false, true, true, false], Hidden());
        PlayAt(60, 6);
        Assert.DoesNotContain(true, Hidden());

        IEnumerable<bool> Hidden() => monsters.Append(rival).Select(one => one.isHide);

        static void PlayAt(int rate, int seconds)
        {
            for (var frame = 0; frame < rate * seconds; frame++) Scene.Frame(1f / rate);
        }
    }

    [Fact]
    public void A_blessing_that_ended_on_its_way_is_not_shown()
    {
        var buffs = Meet<Player3D>(2).playerBuffManager;
        foreach (var id in new[] { 901, 902 }) buffs.AddBuff(id);
        buffs.RemoveBuff(902);
        foreach (var id in new[] { 901, 902 }) buffs.LoadBuffDone(Node.Template("effect"), id);
        Assert.Equal([901], buffs.buffDic.Keys);
    }

    [Fact]
    public void What_shows_that_he_gathers_stays_hidden_when_it_comes_too_late_and_is_there_the_next_time()
    {
        var looks = Meet<Player3D>(2).mPlayer3DRenderComponent;
        foreach (var gathers in new[] { true, false }) looks.ShowCollectingEffect(gathers);
        looks.LoadCollectEffectDone(Node.Template("effect"), null);
        Assert.False(looks.collectingEffect!.Active);
        looks.ShowCollectingEffect(true);
        Assert.True(looks.collectingEffect.Active);
    }

    [Fact]
    public void A_passenger_is_seen_behind_him_only_while_they_ride_together()
    {
        const int robe = 61002;
        var driver = Meet<Player3D>(2);
        var looks = driver.mPlayer3DRenderComponent;
        driver.mDoubleMountFollowInfo = new() { nState = 1, nTCloth = robe };
        driver.SetDoubleMount();
        looks.OnLoadMirrorClothDone(Body(), robe);
        var passenger = looks.playerMirrorAnimator!;
        Assert.True(passenger.Node.Active);
        driver.mDoubleMountFollowInfo = new();
        driver.SetDoubleMount();
        Step(0);
        Assert.True(passenger.Destroyed);
    }

    [Fact]
    public void Who_asks_for_the_effect_of_a_blessing_hears_that_it_cannot_be_had()
    {
        var answers = new List<object?>();
        Player3DBuffManager.LoadBuff("no_such_effect", (asset, _) => answers.Add(asset), null);
        Step(1);
        Assert.Equal([null], answers);
    }

    [Fact]
    public void A_tether_outlasts_new_clothes_and_ends_with_its_sender()
    {
        var (caught, catcher) = (Meet<Player3D>(2), Meet<Player3D>(3));
        var bond = new Node("bond", caught.Node).Add<Player3DBuff>();
        var line = bond.Node.Add<Line>();
        (line.Points, bond.needMoveLineRenderList) = (new Vector3[2], [line]);
        bond.SetBodyModel(caught.mPlayer3DRenderComponent, 3);
        caught.mPlayer3DRenderComponent.OnLoadClothDone(Body(), null);
        Step(0.1f);
        Assert.Equal((true, caught.Body!.Node), (line.Enabled, bond.bodyModel));
        catcher.Node.Destroy();
        Step(0.1f);
        Assert.False(line.Enabled);
    }

    /// <param name="sizes">For each school; the player is of the second.</param>
    [Theory]
    [InlineData(900, 5, new int[0], 2)]
    [InlineData(900, 5, new[] { 110, 120 }, 1.2f)]
    [InlineData(900, 5, new[] { 0, 120 }, 2)]
    [InlineData(900, 5, new[] { 110 }, 2)]
    [InlineData(900, 6, new int[0], 0.5f)]
    [InlineData(901, 5, new int[0], 3)]
    public void A_figure_on_a_panel_has_the_size_of_the_row_that_fits_best(int system, int model, int[] sizes, float scale)
    {
        Session.mMainCharacter.mJob = 101;
        DisplayGround.systemModelSettingDic[900] = new() { [0] = new() { _modelScale = 50 }, [5] = new() { _modelScale = 200, _jobModelSpecialScale = sizes } };
        var view = UI3DModelMgr.Pool(new Node("picture"))!;
        view.SetPanelDbInfo(new() { systemUId = system, instanceID = model, scale = 3 });
        Assert.Equal(scale, view.modelScaleObj!.LocalScale.X);
        DisplayGround.systemModelSettingDic.Remove(900);
    }
}
