/*
 * Holds the settings of the game as typed properties, filled once by the constructor from the rows
 * of a CSV file. Property names are the keys, so file and class must match exactly, letter case
 * included. A rule missing on either side throws, which also stops the Starter that builds this
 * object.
 */
namespace Lantern.Practice;

/// <summary>The numbers of the game that no table of the client holds. What each means stands beside it in rules.csv.</summary>
public sealed class Rules
{
    public Rules(CsvFile file)
    {
        // A rule that stands twice throws here. A cell that is no number counts as 0 without
        // complaint.
        var values = file.Rows.ToDictionary(row => row["rule"], row => Parse.Decimal(row["value"]));
        foreach (var rule in typeof(Rules).GetProperties())
        {
            // Taking each value out as it is used leaves only the rows that no property claims,
            // which the check after the loop reports.
            if (!values.Remove(rule.Name, out var value)) throw new InvalidDataException($"{file.Name} has no rule {rule.Name}.");
            // Reflection reaches the private setters. For an int property the conversion rounds,
            // halves going to the even number: 2.5 becomes 2 and 3.5 becomes 4.
            rule.SetValue(this, Convert.ChangeType(value, rule.PropertyType));
        }
        if (values.Count > 0) throw new InvalidDataException($"{file.Name}: nobody knows the rule {values.Keys.First()}.");
    }

    /// <summary>
    /// A public property added, renamed or removed here needs the same change in the file, or the
    /// constructor throws.
    /// </summary>
    public int WalkingSpeed { get; private set; }

    public int WalkSlack { get; private set; }

    public int WalkSaved { get; private set; }

    public int AttackSpeed { get; private set; }

    public int BagSlots { get; private set; }

    public int DepotSlots { get; private set; }

    public int SlotPrice { get; private set; }

    public int NameHeight { get; private set; }

    public int WarMails { get; private set; }

    public int MostInPile { get; private set; }

    /// <summary>
    /// As a float it keeps its fraction: 2.5 in the file stays 2.5.
    /// </summary>
    public float TalkReach { get; private set; }

    public float PickUpReach { get; private set; }

    public float ReachSlack { get; private set; }

    public int CooldownSlack { get; private set; }

    public int BlowPause { get; private set; }

    public int BlowDelay { get; private set; }

    public int Lines { get; private set; }

    public int LineCrowd { get; private set; }

    public float ExitSlack { get; private set; }

    public float MonsterSpeed { get; private set; }

    public float MonsterReach { get; private set; }

    public float MonsterGirth { get; private set; }

    public int MonsterPause { get; private set; }

    public float MonsterChase { get; private set; }

    public int CorpseTime { get; private set; }

    public int DropTime { get; private set; }

    public int RestAfter { get; private set; }

    public float RestLife { get; private set; }

    public float RestMana { get; private set; }

    public int CriticalHarm { get; private set; }

    public int PoisonTime { get; private set; }

    public int RiseBlessing { get; private set; }

    public int RiseTime { get; private set; }

    public int FreeRiseLevel { get; private set; }

    public int AwayLeast { get; private set; }

    public int AwayMost { get; private set; }

    public int AwayShare { get; private set; }

    public int AwayPrice { get; private set; }

    public int GiftSilver { get; private set; }

    public int FeudTime { get; private set; }

    public int SaveTime { get; private set; }
}
