using System.Collections.Concurrent;
using System.Globalization;

namespace Lantern.Practice;

/// <summary>Counts that begin anew each day. A feature keeps them under a class of its own that derives from this one.</summary>
public abstract class Daily
{
    /// <summary>All counts of all characters ask for it, all the time.</summary>
    private static readonly ConcurrentDictionary<int, string> Names = [];

    public string Day { get; set; } = "";

    public Dictionary<int, int> Times { get; set; } = [];

    public Dictionary<int, int> On(DateTimeOffset time)
    {
        var today = NameOf(time);
        // What was counted tomorrow stays: the clock has gone back, and will come there again.
        if (Day != today && Day != NameOf(time.AddDays(1))) (Day, Times) = (today, []);
        return Times;
    }

    private string NameOf(DateTimeOffset time) => Names.GetOrAdd(
        FirstDay(time), static day => DateOnly.FromDayNumber(day).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));

    protected virtual int FirstDay(DateTimeOffset time) => Days.Of(time);
}

/// <summary>Counts that begin anew on Monday.</summary>
public abstract class Weekly : Daily
{
    protected override int FirstDay(DateTimeOffset time) => Days.MondayOf(time);
}
