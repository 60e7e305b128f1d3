namespace Lantern.Practice;

/// <summary>The one turn of the day, at five in the morning, and the clock that clients are told.</summary>
public sealed class Days : Service
{
    private const int Week = 7;

    private static readonly TimeSpan Turn = TimeSpan.FromHours(5);

    /// <summary>Days are numbered, so that the difference of two is the number of turns between them.</summary>
    public int Today => Of(World.Time);

    /// <summary>Which day of the server this is, from 1 on.</summary>
    public int OfServer => Today - World.Keep<ServerDays>().First + 1;

    public DateTimeOffset NextTurn => new(DateOnly.FromDayNumber(Today + 1).ToDateTime(default) + Turn, World.Time.Offset);

    public static int Of(DateTimeOffset time) => DateOnly.FromDateTime((time - Turn).DateTime).DayNumber;

    /// <summary>Day 0 was a Monday.</summary>
    public static int MondayOf(DateTimeOffset time) => Of(time) / Week * Week;

    /// <summary>
    /// A day far ahead was kept while the machine's clock was wrong; until it came, no day would turn. The next one may be right: the
    /// clock has gone back a little.
    /// </summary>
    public static int Believable(int day, int today) => day > today + 1 ? today : day;

    /// <summary>Which day of a character's life this is, from 1 on.</summary>
    public int Age(Role role) => Today - Of(DateTimeOffset.FromUnixTimeSeconds(role.Created).ToOffset(World.Time.Offset)) + 1;

    /// <summary>Moves the clock on for good. What waits in <see cref="World.After"/> still takes its time.</summary>
    public void Skip(TimeSpan time)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(time, TimeSpan.Zero);
        World.Keep<Skipped>().Time += time;
        Moved();
    }

    /// <summary>The machine's clock goes on while the machine sleeps, and changes to summer time and back.</summary>
    public void Follow(DateTimeOffset clock)
    {
        if (World.SetClock(clock)) Moved();
    }

    protected internal override void Start()
    {
        var days = World.Keep<ServerDays>();
        if (days.First == 0) days.First = days.Last = Today;
        (days.First, days.Last) = (Believable(days.First, Today), Believable(days.Last, Today));
    }

    protected internal override void Greet(Player player) => TellClock(player);

    protected internal override void Arrived(Player player) => Wake(player);

    protected internal override void EverySecond()
    {
        var days = World.Keep<ServerDays>();
        if (Today <= days.Last) return;
        var turns = Today - days.Last;
        days.Last = Today;
        World.Each(service => service.DayTurned(turns));
        foreach (var player in World.Players.ToArray())
        {
            TellClock(player);
            Wake(player);
        }
    }

    /// <summary>Between two seconds too: no request may find the counts of a new day beside what the old one has left.</summary>
    protected internal override void Step() => EverySecond();

    private void Wake(Player player)
    {
        var seen = player.Keep<LastDay>();
        seen.Day = Believable(seen.Day, Today);
        if (Today <= seen.Day) return;
        var turns = seen.Day == 0 ? 0 : Today - seen.Day;
        seen.Day = Today;
        if (turns > 0) World.Each(player, service => service.NewDay(player, turns));
        player.Did(Deed.Came);
    }

    private void Moved()
    {
        foreach (var player in World.Players) TellClock(player);
        EverySecond();
        World.Get<TimedEvents>().EverySecond();
    }

    private void TellClock(Player player)
    {
        player.Tell(new Misc.Msg_S_C_Send_Cur_Time { nCurTime = World.Seconds });
        player.Tell(new Misc.Msg_S_C_ServerStartDay { nDay = OfServer });
    }

    public sealed class ServerDays
    {
        public int First { get; set; }

        public int Last { get; set; }
    }

    /// <summary>How far the world is ahead of the machine. It lasts, or a restart would bring days back that were paid already.</summary>
    public sealed class Skipped
    {
        public TimeSpan Time { get; set; }
    }

    public sealed class LastDay
    {
        public int Day { get; set; }
    }
}
