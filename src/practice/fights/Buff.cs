namespace Lantern.Practice;

/// <summary>A blessing or an ailment that somebody has for a while.</summary>
public sealed class Buff(buff_msgDB row, Blessing? does, int strength, long end, Fighter? from)
{
    private Buff? covered;

    public buff_msgDB Row { get; } = row;

    public Blessing? Does { get; } = does;

    public int Strength { get; } = strength;

    /// <summary>When it ends, in the world's milliseconds.</summary>
    public long End { get; } = end;

    public Fighter? From { get; } = from;

    /// <summary>This one, and those of its kind that are weaker but last longer.</summary>
    public IEnumerable<Buff> All => covered is null ? [this] : [this, .. covered.All];

    /// <summary>Takes its place among others of its kind, and says which of them works now.</summary>
    public Buff Over(Buff? former)
    {
        if (former is null) return this;
        if ((former.Strength, former.End).CompareTo((Strength, End)) > 0)
        {
            if (End > former.End) former.covered = Over(former.covered);
            return former;
        }
        covered = former.End > End ? former : former.covered;
        return this;
    }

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
