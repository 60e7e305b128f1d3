using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ReminderTests : IDisposable
{
    // A Friday.
    private static readonly DateTimeOffset Evening = new(2026, 9, 25, 19, 30, 0, TimeSpan.Zero);

    private readonly IMachine machine = Application.Machine;
    private readonly TimeProvider clock = Clock.Wall;

    public void Dispose()
    {
        Scene.Clear();
        Application.Machine = machine;
        Clock.Wall = clock;
        Preferences.Store = new MemoryPreferences();
    }

    [Fact]
    public void TheSystemRemindsOnlyWhileTheGameIsNotInFront()
    {
        var noted = new NotedMachine(machine);
        Application.Machine = noted;
        Clock.Wall = new WalkingClock();
        Preferences.Store = new MemoryPreferences();
        Preferences.SetString(NewNotification.NOTIFY_DAILY_KEY, JsonHelper.ToJson<NotifyDaily>(
            [new(1, "War", "", 19, 30, true), new(2, "Feast", "", 20, 0, true), new(3, "Off", "", 21, 0, false)]));
        Preferences.SetString(NewNotification.NOTIFY_WEEKLY_KEY, JsonHelper.ToJson<NotifyWeekly>(
            [new(4, "Fair", "", DayOfWeek.Friday, 19, 0, true), new(5, "Hunt", "", DayOfWeek.Sunday, 8, 15, true)]));
        new Node("Notification").Add<NewNotification>();
        Application.ReportFocus(false);
        Assert.Equal(
            ["1 Sat 19:30 every 24 h", "2 Fri 20:00 every 24 h", "4 Fri 19:00 every 168 h", "5 Sun 08:15 every 168 h"], noted.Notes);
        noted.Notes.Clear();
        Application.ReportFocus(true);
        Assert.Equal(["no 1", "no 2", "no 3", "no 4", "no 5"], noted.Notes);
    }

    /// <summary>A moment passes whenever it is read: a reminder must not come a second early for it.</summary>
    private sealed class WalkingClock : TimeProvider
    {
        private int read;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => Evening.AddMilliseconds(read++);
    }
}
