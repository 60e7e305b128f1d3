namespace Lantern;

/// <summary>
/// The hours of a timed event. A row of <c>bigdeal</c> has them as one span (<c>10:00</c> to <c>12:00</c>), as slots of each day
/// (<c>day:1#10:00|20:00#1</c>) or as slots of a week (<c>week:1#1|3#10:00</c>), whose ends lie side by side (<c>12:00#22:00</c>).
/// </summary>
public sealed class Schedule
{
    private const int Hour = 60, Day = 24 * Hour;

    private readonly string end;

    private Schedule(string[] starts, string end)
    {
        (Starts, this.end) = (starts, end);
        var ends = end.Split('#');
        Slots =
        [
            .. from slot in starts.Index()
               where slot.Item.Contains(':')
               select new Slot(MinuteOf(slot.Item), MinuteOf(ends.ElementAtOrDefault(slot.Index) ?? "")),
        ];
    }

    public Slot[] Slots { get; }

    private string[] Starts { get; }

    /// <summary>None when the text has no slots.</summary>
    public static Schedule? Read(string open, string end)
    {
        var parts = open.Split('#');
        if (parts.Length == 1) return new([open], end);
        if (parts.Length < 3) return null;
        return parts[0].Split(':')[0] switch
        {
            "day" => new(parts[1].Split('|'), end),
            "week" => new(parts[2].Split('|'), end),
            _ => null,
        };
    }

    public bool Runs(TimeOnly now) => Array.Exists(Slots, slot => slot.Start <= MinuteOf(now) && MinuteOf(now) < slot.End);

    /// <summary>
    /// The span that a row shows: what runs, else the first; one of the first hour of the day gives way to the next once it is over.
    /// None for an event that never closes.
    /// </summary>
    /// <param name="isOver">What would run now has been won, or this clock is a little behind that of the server.</param>
    public string? Shown(TimeOnly now, bool isOver = false)
    {
        if (Slots is [{ IsAllDay: true }]) return null;
        if (Starts.Length == 1 || Slots.Length == 0) return $"{Starts[0]}-{end}";
        var (minute, shown) = (MinuteOf(now), Slots[0]);
        if (isOver && Array.Find(Slots, slot => slot.Start <= minute && minute < slot.End) is { End: > 0 } last) minute = last.End;
        foreach (var slot in Slots)
        {
            if (slot.Start <= minute)
            {
                if (slot.IsAllDay) return null;
                if (slot.End > minute) shown = slot;
            }
            else if ((shown.Start < Hour && shown.End <= minute) || shown.Start > slot.Start)
            {
                shown = slot;
            }
        }
        return $"{Written(shown.Start)}-{Written(shown.End)}";
    }

    /// <summary>The minute by which lists are sorted: the next beginning, or the last one when the day has no more.</summary>
    public int Next(TimeOnly now)
    {
        if (Slots.Length == 0) return 0;
        var next = Array.Find(Slots, slot => slot.Start > MinuteOf(now));
        return next.End > 0 ? next.Start : Slots[^1].Start;
    }

    private static int MinuteOf(TimeOnly time) => time.Hour * Hour + time.Minute;

    /// <summary>0 for what is no time, as 10:30 is one.</summary>
    private static int MinuteOf(string time) =>
        time.Split(':') is [var hour, var minute, ..] ? Cells.NumberOr0(hour) * Hour + Cells.NumberOr0(minute) : 0;

    private static string Written(int minute) => $"{minute / Hour:00}:{minute % Hour:00}";

    /// <summary>In minutes of the day.</summary>
    public readonly record struct Slot(int Start, int End)
    {
        public bool IsAllDay => (Start, End) == (0, Day);
    }
}
