using System.Numerics;
using InterMsg;
using MarloEngine;

namespace Lantern.Tests.People;

public sealed class MovementTests : Field
{
    [Fact]
    public void He_walks_evenly_looks_where_he_goes_and_stops_there()
    {
        var walker = Meet<Player3D>(1);
        walker.moveSpeed = 3;
        walker.Walk(0, 13, 10);
        var steps = new List<float>();
        for (var before = 10f; walker.IsWalking; before = walker.GetTransformX())
        {
            Step(0);
            steps.Add(walker.GetTransformX() - before);
        }
        Assert.InRange(steps.Count, 59, 62);
        Assert.All(steps[..^2], step => Assert.Equal(0.05f, step, 0.001f));
        Assert.Equal(new Vector3(13, 0, 10), walker.Node.LocalPosition);
        Step(0.2f);
        Assert.Equal(Player3DAnimator.STATE_IDLE_TAG, walker.Body!.NowStateTag);
        Assert.Equal(1, walker.Body.Node.Forward.X, 0.01f);
    }

    [Fact]
    public void Steps_that_are_told_a_little_late_do_not_break_his_run()
    {
        var walker = Meet<Player3D>(1);
        walker.moveSpeed = 4;
        for (var step = 1; step <= 10; step++)
        {
            walker.Walk(0, 10 + step * 0.5f, 10);
            Step(step % 2 == 0 ? 0.2f : 0.12f);
            Assert.Equal(Player3DAnimator.STATE_RUN_TAG, walker.Body!.NowStateTag);
        }
    }

    [Fact]
    public void After_a_pause_of_the_program_nobody_is_thrown_across_the_map()
    {
        var walker = Meet<Player3D>(1);
        walker.moveSpeed = 3;
        walker.Walk(0, 19, 10);
        Engine.Scene.Frame(5);
        Assert.InRange(walker.GetTransformX(), 10.1f, 10.4f);
    }

    [Fact]
    public void A_monster_arrives_about_when_its_next_step_is_due()
    {
        var wolf = Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER);
        wolf.SetLastRecMoveInfo(12, 10);
        wolf.SetMoveSpeed(wolf.ConvertMoveSpeedByLastRec(12, 10, 1000));
        wolf.Walk(0, 12, 10);
        Step(0.9f);
        Assert.True(wolf.IsWalking);
        Step(0.25f);
        Assert.Equal((false, 12f), (wolf.IsWalking, wolf.GetTransformX()));
    }

    [Fact]
    public void A_monster_that_lags_is_put_right_but_its_figure_does_not_jump()
    {
        var wolf = Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER);
        wolf.SetLastRecMoveInfo(10.5f, 10);
        wolf.SetLastRecMoveInfo(12, 10);
        Assert.Equal((10.5f, 10f), (wolf.GetTransformX(), wolf.Body!.Node.Position.X));
        Step(1);
        Assert.Equal(10.5f, wolf.Body.Node.Position.X, 0.01f);
    }

    [Fact]
    public void The_player_follows_a_road_to_its_end_and_says_so_once()
    {
        var (hero, arrivals) = (MeetHero(), 0);
        hero.Listen(LocalMsgType.GOTOEND, () => arrivals++);
        hero.moveSpeed = 4;
        hero.AutoGoToNavPos(new Vector3(16, 0, 14), 0.02f);
        Step(3);
        Assert.Equal((1, false), (arrivals, hero.mFinding));
        Assert.True(Vector3.Distance(new Vector3(16, 0, 14), hero.Node.LocalPosition) < 0.03f);
    }

    [Fact]
    public void In_a_parade_he_goes_after_the_couple_until_he_leaves_it()
    {
        var (hero, couple) = (MeetHero(), Meet<Player3D>(2));
        hero.moveSpeed = 4;
        hero.SetWeddingPartyFollow(true);
        hero.UpdateWeddingFollowData(new WeddingParty.S_C_Wedding_Send_Cruise_Info { nObjID = 2 });
        couple.SetPositionLogic(15, 10);
        Step(6);
        Assert.Equal(15, hero.GetTransformX(), 0.2f);
        hero.SetWeddingPartyFollow(false);
        couple.SetPositionLogic(5, 10);
        Step(6);
        Assert.Equal(15, hero.GetTransformX(), 0.2f);
    }

    [Fact]
    public void Whoever_rides_with_somebody_goes_along_until_he_gets_down()
    {
        var (hero, driver) = (MeetHero(), Meet<Player3D>(2));
        foreach (var (state, driven) in new[] { (2, 15), (0, 5) })
        {
            hero.mDoubleMountFollowInfo = new() { nState = state, nTargetID = 2 };
            hero.SetDoubleMount();
            driver.SetPositionLogic(driven, 10);
            Step(0);
            Assert.Equal(15, hero.GetTransformX());
        }
    }

    [Fact]
    public void Where_no_way_leads_he_says_so_once_and_can_set_out_for_somewhere_else()
    {
        var (hero, told) = (MeetHero(), new List<string>());
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, tip => told.Add(BusParam.Get<string>(tip, "msg")!));
        hero.AutoGoToNavPos(new Vector3(-50.7f, 0, -50.2f), 0.02f);
        Step(0.1f);
        Assert.False(hero.mFinding);
        Assert.Equal("(-50, -50) cannot be reached. ", Assert.Single(told));
        hero.moveSpeed = 4;
        hero.AutoGoToNavPos(new Vector3(13, 0, 10), 0.02f);
        Step(2);
        Assert.Equal(13, hero.GetTransformX(), 0.03f);
    }

    [Fact]
    public void A_dash_is_drawn_in_every_frame_though_it_is_reckoned_in_few()
    {
        var dasher = Meet<Player3D>(1);
        dasher.QuickMoveToLogic(16, 10, 12);
        var before = 10f;
        for (var i = 0; i < 24; i++, before = dasher.GetTransformX())
        {
            Step(0);
            // The first steps only begin it.
            if (i > 3) Assert.InRange(dasher.GetTransformX() - before, 0.1f, 0.3f);
        }
        Step(0.3f);
        Assert.Equal(16, dasher.GetTransformX(), 0.01f);
    }
}
