namespace Lantern.Practice;

/// <summary>
/// The one timetable: begins and ends events by the clock, by declaration or on command. What happens in one is its
/// feature's business, which hears <see cref="Service.Began"/>, <see cref="Service.Advanced"/> and <see cref="Service.Ended"/>.
/// </summary>
public sealed class TimedEvents : Service
{
    /// <summary>The hourly slot in which each last began, so that one that was ended early stays over.</summary>
    private readonly Dictionary<TimedEvent, DateTimeOffset> slots = [];

    /// <summary>No event begins by the clock: a game for pictures and tests wants none that it did not ask for.</summary>
    public bool OnlyOnCommand { get; set; }

    public IReadOnlyList<TimedEvent> All => field ??= Starter.Rows("events.csv").ConvertAll(row => new TimedEvent(row));

    public TimedEvent this[string name] => Find(name) ?? throw new ArgumentException($"events.csv has no event '{name}'.");

    private Dictionary<string, DateTimeOffset> Booked => World.Keep<BookedEvents>().Times;

    private Dictionary<string, DateTimeOffset> Decided => World.Keep<BookedEvents>().Decided;

    public TimedEvent? Find(string name) => All.FirstOrDefault(timed => timed.Name == name);

    /// <summary>0 when it does not run.</summary>
    public int SecondsLeft(string name) =>
        this[name] is { Runs: true } timed ? (int)Math.Max(0, Math.Ceiling((timed.Ends - World.Time).TotalSeconds)) : 0;

    /// <summary>When it begins next; none for one that nobody has declared or booked.</summary>
    public DateTimeOffset? NextStart(string name) => Booked.TryGetValue(name, out var time) ? time : Slot(this[name])?.AddHours(1);

    /// <summary>Lets it begin after its notice; false when it runs or waits already.</summary>
    public bool Declare(string name) => !this[name].Runs && Book(name, World.Time + this[name].Notice);

    /// <summary>One booking at a time, which outlasts a restart; false when there is one already.</summary>
    public bool Book(string name, DateTimeOffset time) => Booked.TryAdd(this[name].Name, time);

    public bool Cancel(string name) => Booked.Remove(name);

    /// <summary>Begins it now, for its whole length and in place of its booking; false when it runs already.</summary>
    public bool Begin(string name)
    {
        var timed = this[name];
        if (timed.Runs) return false;
        Booked.Remove(name);
        Begin(timed, World.Time);
        return true;
    }

    public bool Advance(string name)
    {
        if (this[name] is not { Runs: true } timed) return false;
        timed.Stage++;
        World.Each(service => service.Advanced(timed));
        return true;
    }

    public bool End(string name)
    {
        if (this[name] is not { Runs: true } timed) return false;
        timed.Stage = 0;
        Decide(name);
        World.Each(service => service.Ended(timed));
        return true;
    }

    /// <summary>What it is about has been won, though it may run on: after a restart it does not begin again in this hour.</summary>
    public void Decide(string name)
    {
        if (slots.TryGetValue(this[name], out var slot)) Decided[name] = slot;
    }

    protected internal override void EverySecond()
    {
        var now = World.Time;
        foreach (var timed in All)
        {
            if (timed.Runs && now >= timed.Ends) End(timed.Name);
            if (Booked.TryGetValue(timed.Name, out var booked) && now >= booked) Begin(timed.Name);
            if (OnlyOnCommand || Slot(timed) is not { } slot) continue;
            if (now >= slot + timed.Length) continue;
            if (slots.GetValueOrDefault(timed) == slot || Decided.GetValueOrDefault(timed.Name) == slot) continue;
            slots[timed] = slot;
            if (timed.Runs) timed.Ends = slot + timed.Length > timed.Ends ? slot + timed.Length : timed.Ends;
            else Begin(timed, slot);
        }
    }

    private void Begin(TimedEvent timed, DateTimeOffset from)
    {
        (timed.Stage, timed.Ends) = (1, from + timed.Length);
        World.Each(service => service.Began(timed));
    }

    /// <summary>The latest beginning that the timetable has for it.</summary>
    private DateTimeOffset? Slot(TimedEvent timed)
    {
        if (timed.Minute is not { } minute) return null;
        var now = World.Time;
        var slot = new DateTimeOffset(now.Year, now.Month, now.Day, now.Hour, minute, 0, now.Offset);
        return slot > now ? slot.AddHours(-1) : slot;
    }

    public sealed class BookedEvents
    {
        public Dictionary<string, DateTimeOffset> Times { get; set; } = [];

        /// <summary>The last hourly slot of each that is over or decided.</summary>
        public Dictionary<string, DateTimeOffset> Decided { get; set; } = [];
    }
}
