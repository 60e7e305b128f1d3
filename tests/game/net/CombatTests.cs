using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Net;

public sealed class CombatTests : SessionFixture
{
    private static cNotifyInjury Blow(uint target, long newhp, long change, int delay) =>
        new() { srcid = target, newhp = newhp, change = change, ttdelay = delay };

    [Fact]
    public void Blows_land_after_their_delay()
    {
        MeetMonster(5, 100);
        var heard = Hear(InterProtocol.cNotifyInjury);
        Say(Blow(5, 60, -30, 200), Blow(5, 90, -10, 100));
        Scene.Frame(0.02f);
        Assert.Empty(heard);
        Assert.Equal(100, Session.mMap.Ghost(5)!.mHp);
        for (var i = 0; i < 12; i++) Scene.Frame(0.02f);

        Assert.Equal([90L, 60L], heard.Select(blow => ((cNotifyInjury)blow!).newhp));
        Assert.Equal(60, Session.mMap.Ghost(5)!.mHp);
        Assert.Equal(2, Asked().OfType<cReqFreshHPMP>().Count());
    }

    [Fact]
    public void Death_waits_for_nothing_but_the_blows_before_it_come_first()
    {
        MeetMonster(5, 100);
        MeetMonster(6, 100);
        var heard = Hear(InterProtocol.cNotifyInjury, InterProtocol.cNotifyDie);
        // The second report is older than what we know: it is shown, but changes nothing.
        Say(Blow(6, 80, -20, 500), Blow(5, 40, -60, 500), Blow(5, 70, -10, 500), new cNotifyDie { srcid = 5 });

        Assert.Equal([40L, 30L], heard.OfType<cNotifyInjury>().Select(blow => blow.newhp));
        Assert.Equal(-40, Assert.IsType<cNotifyDie>(heard[^1]).change);
        Assert.Equal((0L, 1), (Session.mMap.Ghost(5)!.mHp, Session.mMap.Ghost(5)!.mDead));
        Assert.Equal(6u, Assert.Single(Session.mDelayMsg).srcid);

        Say(new cNotifyRelive { srcid = 6 });
        Assert.Empty(Session.mDelayMsg);
    }
}
