using BigEvent;

namespace Lantern.Practice;

/// <summary>
/// Announces the events of the timetable to whoever has their level. A feature names its own in an <c>announced.csv</c>: the event, its row of
/// <c>bigdeal</c>, and <c>once</c> where nobody is let in again who has done it as often as it counts today.
/// </summary>
public sealed class EventNotices : Service
{
    private const int Window = 58, Starts = 1, Ends = 2;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private ILookup<string, (int Deal, bool Once)> Rows =>
        field ??= Starter.Rows("announced.csv").ToLookup(row => row["event"], row => (row.Whole("bigdeal"), row["once"] == "yes"));

    protected internal override void Greet(Player player) => Announce(player, Timetable.All.Where(timed => timed.Runs), _ => true);

    /// <summary>What he could not join before.</summary>
    protected internal override void Levelled(Player player) =>
        Announce(player, Timetable.All.Where(timed => timed.Runs), row => row._level == player.Level);

    /// <summary>No popup calls anybody again on the same day.</summary>
    protected internal override void Began(TimedEvent timed)
    {
        foreach (var player in World.Players) Announce(player, [timed], row => row._pop_big_event_window != "1" || !HasDone(player, row._id));
    }

    protected internal override void Ended(TimedEvent timed)
    {
        foreach (var (deal, _) in Rows[timed.Name])
        {
            foreach (var player in World.Players) player.Tell(Window, Ends, new CloseBigEvent { nCloseFlag = deal });
        }
    }

    [Command("start")]
    private string Start(Player player, string name) => Order(name, Timetable.Begin, "begins", "runs already");

    [Command("next")]
    private string Advance(Player player, string name) => Order(name, Timetable.Advance, "goes on to its next stage", "does not run");

    [Command("end")]
    private string End(Player player, string name) => Order(name, Timetable.End, "is over", "does not run");

    [Command("day")]
    private string TurnDay(Player player, int days = 1)
    {
        if (days is < 1 or > 366) return "One to 366 days.";
        World.Get<Days>().Skip(World.Get<Days>().NextTurn.AddDays(days - 1) - World.Time);
        return Now;
    }

    [Command("time")]
    private string MoveClock(Player player, string time)
    {
        if (!TimeOnly.TryParseExact(time, "H:mm", out var wanted)) return "/time 18:30";
        World.Get<Days>().Skip(wanted - TimeOnly.FromDateTime(World.Time.DateTime));
        return Now;
    }

    private string Now => FormattableString.Invariant($"It is {World.Time:dddd, HH:mm}, day {World.Get<Days>().OfServer} of the server.");

    private string Order(string name, Func<string, bool> order, string done, string refused) =>
        Timetable.Find(name) is null ? "Events: " + string.Join(", ", Timetable.All.Select(timed => timed.Name))
        : $"{name} {(order(name) ? done : refused)}.";

    private bool HasDone(Player player, int deal) => World.Get<Calendar>().IsThrough(player, deal);

    private void Announce(Player player, IEnumerable<TimedEvent> running, Func<bigdealDB, bool> wanted)
    {
        var news = new BigEventList();
        foreach (var timed in running)
        {
            var rows = Rows[timed.Name].Where(row => !row.Once || !HasDone(player, row.Deal))
                .Select(row => JsonDB.Get_bigdealDB(row.Deal)).OfType<bigdealDB>();
            news.listEvent.AddRange(rows.Where(row => row._level <= player.Level && wanted(row))
                .Select(row => new BigEventPanel { nPanelId = $"{row._id}#{Timetable.SecondsLeft(timed.Name)}" }));
        }
        if (news.listEvent.Count > 0) player.Tell(Window, Starts, news);
    }
}
