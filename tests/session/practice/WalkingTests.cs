using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class WalkingTests
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Short_steps_do_not_make_anybody_faster_than_his_legs(float times, bool heldBack)
    {
        var walker = new Visitor(Practising.Server()).Enter("Ming");
        var (x, y) = (walker.Player.X, walker.Player.Y);
        for (var frame = 0; frame < 150; frame++)
        {
            x -= times * walker.Player.Speed * 0.033f;
            walker.Ask(new cReqSlowWalk { newx = x, newy = y });
        }
        Assert.Equal(heldBack, walker.Heard.OfType<cNotifyForceMove>().Any(move => move.srcid == walker.Player.Id));
    }

    [Fact]
    public void Nobody_pays_for_a_flight_that_cannot_land()
    {
        var flyer = new Visitor(Practising.Server()).Enter("Ming");
        var (bags, shoes) = (flyer.Player.World.Get<Bags>(), 1132);
        var before = bags.Count(flyer.Player, shoes);
        flyer.Ask(new cReqFly { maptag = "mistfall", newx = float.NaN, newy = 20 });
        Assert.Equal("lanternford", flyer.Player.Place!.Id);
        Assert.Equal(before, bags.Count(flyer.Player, shoes));
    }
}
