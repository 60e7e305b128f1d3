using System.Numerics;
using InterMsg;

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
        Assert.Equal(Player3DAnimator.STATE_IDLE_TAG, walker.Body!.NowStateTag);
        Assert.Equal(1, walker.Body.Node.Forward.X, 0.01f);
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
