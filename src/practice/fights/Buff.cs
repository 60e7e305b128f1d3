namespace Lantern.Practice;

/// <summary>A blessing or an ailment that somebody has for a while.</summary>
public sealed class Buff(buff_msgDB row, Blessing? does, int strength, long end, Fighter? from)
{
    public buff_msgDB Row { get; } = row;

    public Blessing? Does { get; } = does;

    public int Strength { get; } = strength;

    /// <summary>When it ends, in the world's milliseconds.</summary>
    public long End { get; } = end;

    public Fighter? From { get; } = from;

    /// <summary>A weaker one of its kind, which works again when this has ended.</summary>
    public Buff? Covers { get; set; }

    /// <summary>The message that shows it; one without seconds left takes it away.</summary>
    public cNotifyStatusChange Tell(Fighter bearer, long now) => new()
    {
        srcID = bearer.Id,
        status = new Status
        {
            id = Row._id,
            dura = (int)Math.Max(0, (End - now + 999) / 1000),
            from_type = (int)(From?.Kind ?? 0),
            from_id = (int)(From?.Id ?? 0),
            from_name = From?.Name ?? "",
            // Descriptions write "#1" for hundredths and "|1" for the number as it is.
            param = [Row._desc.Contains('#') ? Strength * 100 : Strength],
        },
    };
}
