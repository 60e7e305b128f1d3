namespace Lantern.Practice;

/// <summary>A row of <c>events.csv</c>, and how it stands now.</summary>
public sealed class TimedEvent(CsvRow row)
{
    public string Name { get; } = row["name"];

    /// <summary>The minute of every hour at which it begins; none for one that is declared or booked.</summary>
    public int? Minute { get; } = row["minute"].Length > 0 ? row.Whole("minute") : null;

    public TimeSpan Length { get; } = TimeSpan.FromMinutes(row.Whole("minutes"));

    /// <summary>From its declaration to its beginning.</summary>
    public TimeSpan Notice { get; } = TimeSpan.FromMinutes(row.Number("notice"));

    public bool Runs => Stage > 0;

    /// <summary>From 1 on while it runs.</summary>
    public int Stage { get; internal set; }

    public DateTimeOffset Ends { get; internal set; }
}
