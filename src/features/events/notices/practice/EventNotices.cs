using BigEvent;

namespace Lantern.Practice;

/// <summary>
/// Announces the events of the timetable to whoever has their level. A feature names its own in an <c>announced.csv</c>: the event, its
/// row of <c>bigdeal</c>, and <c>once</c> where nobody is let in again who has done it as often as it counts today.
/// </summary>
public sealed class EventNotices : Service
{
    private const int Window = 58, Starts = 1, Ends = 2;

    /// <summary>Whom the present runs have called.</summary>
    private readonly HashSet<(int Deal, long Role)> called = [];

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private ILookup<string, (int Deal, bool Once)> Rows =>
        field ??= Starter.Rows("announced.csv").ToLookup(row => row["event"], row => (row.Whole("bigdeal"), row["once"] == "yes"));

    protected internal override void Greet(Player player) => Announce(player, Timetable.All.Where(timed => timed.Runs), _ => true);

    /// <summary>What he could not join before. He may have gained several levels at once.</summary>
    protected internal override void Levelled(Player player) =>
        Announce(player, Timetable.All.Where(timed => timed.Runs), row => !IsCalled(player, row));

    protected internal override void Began(TimedEvent timed)
    {
        called.RemoveWhere(one => Rows[timed.Name].Any(row => row.Deal == one.Deal));
        foreach (var player in World.Players) Announce(player, [timed], _ => true);
    }

    protected internal override void Ended(TimedEvent timed)
    {
        foreach (var (deal, _) in Rows[timed.Name])
        {
            foreach (var player in World.Players) player.Tell(Window, Ends, new CloseBigEvent { nCloseFlag = deal });
        }
    }

    [Command("start")]
    private string Start(Player player, string name = "") => Order(name, Timetable.Begin, "begins", "runs already");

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

    /// <summary>No popup calls anybody to another run on the same day, but whoever comes back to one finds its icon again.</summary>
    private bool Concerns(bigdealDB row, bool once, Player player)
    {
        if (!World.Get<Calendar>().IsThrough(player, row._id)) return true;
        if (once) return false;
        return row._pop_big_event_window != "1" || IsCalled(player, row);
    }

    private bool IsCalled(Player player, bigdealDB row) => called.Contains((row._id, player.Role.Id));

    private void Announce(Player player, IEnumerable<TimedEvent> running, Func<bigdealDB, bool> wanted)
    {
        var news = new BigEventList();
        foreach (var timed in running)
        {
            foreach (var (deal, once) in Rows[timed.Name])
            {
                if (JsonDB.Get_bigdealDB(deal) is not { } row || row._level > player.Level) continue;
                if (!wanted(row) || !Concerns(row, once, player)) continue;
                called.Add((deal, player.Role.Id));
                news.listEvent.Add(new BigEventPanel { nPanelId = $"{deal}#{Timetable.SecondsLeft(timed.Name)}" });
            }
        }
        if (news.listEvent.Count > 0) player.Tell(Window, Starts, news);
    }
}
