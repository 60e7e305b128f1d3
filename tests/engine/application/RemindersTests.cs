using Lantern.Engine;

namespace Lantern.Tests;

public sealed class RemindersTests : IDisposable
{
    private readonly TimeProvider clock = Clock.Wall;
    private readonly NotedClock noted = new();

    public RemindersTests() => Clock.Wall = noted;

    public void Dispose() => Clock.Wall = clock;

    [Fact]
    public void EachComesAtItsTimeUntilItIsCancelledOrReplaced()
    {
        var shown = new List<string>();
        var reminders = new Reminders((title, text) => shown.Add($"{title}: {text}"));
        reminders.Set(1, 60_000, 3_600_000, "War", "soon");
        reminders.Set(1, 90_000, 3_600_000, "War", "now");
        reminders.Set(2, -5, 3_600_000, "Feast", "late");
        foreach (var timer in noted.Timers.Where(timer => !timer.Over)) timer.Ring();
        Assert.Equal(["War: now", "Feast: late"], shown);
        Assert.Equal([60, 90, 0], noted.Timers.Select(timer => timer.Due.TotalSeconds));
        reminders.Cancel(1);
        Assert.Equal([true, true, false], noted.Timers.Select(timer => timer.Over));
    }

    /// <summary>It is 1970, and stays so.</summary>
    private sealed class NotedClock : TimeProvider
    {
        public List<NotedTimer> Timers { get; } = [];

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            Timers.Add(new(() => callback(state), dueTime));
            return Timers[^1];
        }
    }

    private sealed class NotedTimer(Action ring, TimeSpan due) : ITimer
    {
        public TimeSpan Due => due;

        public bool Over { get; private set; }

        public void Ring() => ring();

        public bool Change(TimeSpan dueTime, TimeSpan period) => true;

        public void Dispose() => Over = true;

        public ValueTask DisposeAsync() => default;
    }
}
