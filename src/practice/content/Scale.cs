namespace Lantern.Practice;

/// <summary>What is usual at a level: for rewards, monsters and server-led players that grow with whoever meets them.</summary>
public sealed class Scale(CsvRow row)
{
    private const int Hour = 60;

    public int Level { get; } = row.Whole("level");

    /// <summary>Of a player who follows the story and spends his gifts.</summary>
    public (int Life, int Attack, int Armour, int Power) Usual { get; } =
        (row.Whole("usual_life"), row.Whole("usual_attack"), row.Whole("usual_armour"), row.Whole("usual_power"));

    public Foe Monster { get; } = Read(row, "monster");

    public Foe Boss { get; } = Read(row, "boss");

    /// <summary>What so many minutes of play earn in experience, silver or gold.</summary>
    public Pile Wage(int money, int minutes) => new(money, minutes * row.Whole(money switch
    {
        Money.Experience => "experience_hour",
        Money.Silver => "silver_hour",
        Money.Gold => "gold_hour",
        _ => throw new ArgumentException($"{money} is not earned by the hour."),
    }) / Hour);

    /// <summary>The experience of so many seconds of play.</summary>
    public Pile Lesson(int seconds) => new(Money.Experience, Wage(Money.Experience, 1).Count * seconds / 60);

    private static Foe Read(CsvRow row, string kind) =>
        new(row.Whole(kind + "_life"), row.Whole(kind + "_attack"), row.Whole(kind + "_experience"), row.Whole(kind + "_gold"));

    public readonly record struct Foe(int Life, int Attack, int Experience, int Gold);
}
