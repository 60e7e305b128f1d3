namespace Lantern.Practice;

/// <summary>What a blessing or an ailment does to whoever has it. Its name, text and bans stand in <c>buff_msg</c>.</summary>
public sealed class Blessing(CsvRow row)
{
    public int Buff { get; } = Parse.Number(row["buff"]);

    /// <summary>The trait that it changes, if any.</summary>
    public Trait? Trait { get; } = row["trait"] is { Length: > 0 } cell ? (Trait)Parse.Number(cell) : null;

    /// <summary>Points of the trait for each percent of strength.</summary>
    public int Points { get; } = Parse.Number(row["points"]);

    /// <summary>1 gives life each second, -1 takes it.</summary>
    public int Life { get; } = Parse.Number(row["life"]);

    /// <summary>How strong it is when nothing else says so: from food and drink.</summary>
    public int Strength { get; } = Parse.Number(row["strength"]);
}
