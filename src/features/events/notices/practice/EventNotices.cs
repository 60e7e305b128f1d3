using BigEvent;

namespace Lantern.Practice;

/// <summary>
/// Announces the events of the timetable to whoever has their level and has not done with them today. A feature names its own in an <c>announced.csv</c>:
/// the event, and its row of <c>bigdeal</c>.
/// </summary>
public sealed class EventNotices : Service
{
    private const int Window = 58, Starts = 1, Ends = 2;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private ILookup<string, int> Rows =>
        field ??= Starter.Rows("announced.csv").ToLookup(row => row["event"], row => row.Whole("bigdeal"));

    protected internal override void Greet(Player player) => Announce(player, Timetable.All.Where(timed => timed.Runs), _ => true);

    /// <summary>What he could not join before.</summary>
    protected internal override void Levelled(Player player) =>
        Announce(player, Timetable.All.Where(timed => timed.Runs), row => row._level == player.Level);

    protected internal override void Began(TimedEvent timed)
    {
        foreach (var player in World.Players) Announce(player, [timed], _ => true);
    }

    protected internal override void Ended(TimedEvent timed)
    {
        foreach (var row in Rows[timed.Name])
        {
            foreach (var player in World.Players) player.Tell(Window, Ends, new CloseBigEvent { nCloseFlag = row });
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

    private void Announce(Player player, IEnumerable<TimedEvent> running, Func<bigdealDB, bool> wanted)
    {
        var news = new BigEventList();
        foreach (var timed in running)
        {
            var rows = Rows[timed.Name].Select(JsonDB.Get_bigdealDB).OfType<bigdealDB>();
            news.listEvent.AddRange(rows.Where(row => row._level <= player.Level && wanted(row) && !World.Get<Calendar>().IsThrough(player, row._id))
                .Select(row => new BigEventPanel { nPanelId = $"{row._id}#{Timetable.SecondsLeft(timed.Name)}" }));
        }
        if (news.listEvent.Count > 0) player.Tell(Window, Starts, news);
    }
}
