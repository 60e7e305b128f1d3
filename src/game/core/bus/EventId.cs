namespace MarloEngine;

/// <summary>
/// What an event is posted under: a number, a text, or any other object. The same number as text is another event.
/// Numbers are kept as such, so that posting costs no memory.
/// </summary>
public readonly struct EventId : IEquatable<EventId>
{
    private readonly int number;
    private readonly object? other;

    private EventId(int number, object? other)
    {
        this.number = number;
        this.other = other;
    }

    public static implicit operator EventId(int number) => new(number, null);

    /// <summary>Scripts hand over 64-bit numbers; one that does not fit is an error of the caller.</summary>
    public static implicit operator EventId(long number) => new(checked((int)number), null);

    public static implicit operator EventId(string name) => From(name);

    public static EventId From(object id) => id switch
    {
        null => throw new ArgumentNullException(nameof(id), "An event needs an id."),
        EventId known => known,
        int number => number,
        long number => number,
        _ => new EventId(0, id),
    };

    public bool Equals(EventId another) => number == another.number && Equals(other, another.other);

    public override bool Equals(object? another) => another is EventId id && Equals(id);

    public override int GetHashCode() => other is null ? number : other.GetHashCode();

    public override string ToString() => other?.ToString() ?? number.ToString();
}
