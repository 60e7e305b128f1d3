/*
 * Sends people over a leap of two bounds and checks their way through the air, their landing and
 * what they can do afterwards. The constructor writes the rows of the leap into the static tables
 * and puts the leaper on its starting point. ServerLeap then starts the leap for him, while the
 * hero comes upon it as he walks. Step moves time on, and position, IsLeap and the body's movement
 * are compared.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.People;

public sealed class LeapTests : Field
{
    private const int Place = 900;

    private readonly Player3D leaper;

    public LeapTests()
    {
        // From (10, 10) by way of (16, 10) to (4, 4). The first bound lasts 3 × 400 ms at speed 1,
        // so 1.2 seconds; the second 3 × 600 ms at speed 2, so 0.9. The rows are made anew for
        // each test.
        JsonDB.jumpmapDBDict[Place] = new() { _turnplot = new(10, 10), _donwplot = new(4, 4), _jumpAniID = [901, 902] };
        JsonDB.jumpmapdataDBDict[901] = new() { _jumpani = 1, _pathtype = 1, _donwplot = new(16, 10), _jumphight = 8, _leaptime = 400, _flyingtime = 400, _landingtime = 400, _leapspeed = 1, _flyingspeed = 1, _landingspeed = 1 };
        JsonDB.jumpmapdataDBDict[902] = new() { _jumpani = 2, _pathtype = 2, _donwplot = new(4, 4), _jumpMiddlePointData = [new(4, 5), new(4, 5)], _leaptime = 600, _flyingtime = 600, _landingtime = 600, _leapspeed = 2, _flyingspeed = 2, _landingspeed = 2 };
        leaper = Meet<Player3D>(1);
    }

    [Fact]
    public void Two_bounds_carry_him_through_the_air_and_set_him_down_as_he_was()
    {
        leaper.ServerLeap(new LeapParam { type = Place });
        var way = new List<Vector3>();
        // The first ten frames are taken in any case, so that a leap that has not begun yet does
        // not end the loop; 240 frames, four seconds, are the limit.
        for (var i = 0; i < 240 && (i < 10 || leaper.IsLeap); i++)
        {
            Step(0);
            way.Add(leaper.Node.LocalPosition);
        }
        Assert.Equal(new Vector3(4, 0, 4), leaper.Node.LocalPosition);
        Assert.Equal((false, 0), (leaper.IsLeap, leaper.quickMoveType));
        // Halfway along the first bound, at x = 13, he is about 4 high, half of its _jumphight of
        // 8.
        Assert.Contains(way, at => Vector3.Distance(at, new Vector3(13, 4, 10)) < 0.2f);
        Assert.Contains(way, at => Vector3.Distance(at, new Vector3(16, 0, 10)) < 0.3f);
        Assert.Equal(5, way.Max(at => at.Y), 0.3f);
        // A second in the air at six metres, 0.9 at thirteen: no leaps within the leap.
        Assert.True(way.Zip(way.Skip(1), Vector3.Distance).Max() < 0.5f);
        leaper.Walk(0, 6, 4);
        Step(3);
        Assert.Equal(6, leaper.GetTransformX());
    }

    [Fact]
    public void The_player_goes_on_from_where_he_landed_to_where_he_was_going()
    {
        DisplayMap.mapLeapPointId.Add(Place);
        // The hero takes id 1 as well, so his record replaces the leaper's. He stands on the
        // starting point, and the leap begins soon after he sets out.
        var hero = MeetHero();
        hero.moveSpeed = 4;
        hero.AutoGoToNavPos(new Vector3(4.7f, 0, 4), 0.02f);
        Step(0.3f);
        Assert.True(hero.IsLeap);
        // Time enough for the leap and the last 0.7 metres, which take under 0.2 seconds at speed
        // 4.
        Step(5);
        Assert.Equal((false, 4.7f), (hero.IsLeap, hero.GetTransformX()));
    }

    [Fact]
    public void A_leap_is_drawn_in_every_frame_though_it_is_reckoned_in_few()
    {
        leaper.ServerLeap(new LeapParam { type = Place });
        // The thirty frames after this end at about 0.7 seconds, still within the first bound,
        // where x grows evenly.
        Step(0.2f);
        for (var i = 0; i < 30; i++)
        {
            var before = leaper.GetTransformX();
            Step(0);
            // Six metres in 1.2 seconds.
            Assert.Equal(5 * Frame, leaper.GetTransformX() - before, 0.005f);
        }
    }

    [Theory]
    [InlineData("dies")]
    [InlineData("changes clothes")]
    public void Whatever_happens_to_him_in_the_air_he_comes_down_and_can_leap_again(string what)
    {
        leaper.ServerLeap(new LeapParam { type = Place });
        // Still in the first bound, which lasts 1.2 seconds.
        Step(0.9f);
        if (what == "dies") leaper.Die();
        else leaper.mPlayer3DRenderComponent.OnLoadClothDone(Body(), null);
        Step(1);
        Assert.Equal((false, new Vector3(4, 0, 4)), (leaper.IsLeap, leaper.Node.LocalPosition));
        leaper.Relive();
        Step(1);
        leaper.ServerLeap(new LeapParam { type = Place });
        Step(0.5f);
        // Half a second into the new leap the first bound's movement must be running, also on a
        // changed body.
        Assert.Equal(Player3DAnimator.STATE_LEAP1, leaper.Body!.NowStateTag);
    }

    [Fact]
    public void A_bound_without_a_known_path_still_ends_on_the_other_side()
    {
        // Changes the rows in the static table; the constructor puts new ones there before the
        // next test.
        JsonDB.jumpmapdataDBDict[901]._pathtype = JsonDB.jumpmapdataDBDict[902]._pathtype = 7;
        leaper.ServerLeap(new LeapParam { type = Place });
        Step(2);
        Assert.Equal((false, new Vector3(4, 0, 4)), (leaper.IsLeap, leaper.Node.LocalPosition));
    }
}
