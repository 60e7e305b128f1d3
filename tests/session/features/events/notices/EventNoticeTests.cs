using Lantern.Practice;

namespace Lantern.Tests;

public sealed class EventNoticeTests : MainScreen
{
    [Fact]
    public void CommandsDriveTheTimetableAndTheClock()
    {
        var (timetable, days) = (World.Server.World.Get<TimedEvents>(), World.Server.World.Get<Days>());
        foreach (var running in timetable.All.Where(timed => timed.Runs).ToArray()) timetable.End(running.Name);
        Command("/start princess");
        Command("/next princess");
        Assert.Equal(2, timetable["princess"].Stage);
        Command("/end princess");
        Assert.False(timetable["princess"].Runs);
        Command("/start nothing");
        Assert.Contains("Events: quiz", Words);

        var today = days.Today;
        Command("/day 7");
        Assert.Equal(today + 7, days.Today);
        Command("/time 18:30");
        Assert.Equal((18, 30), (World.Server.World.Time.Hour, World.Server.World.Time.Minute));
    }
}
