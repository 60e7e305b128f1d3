namespace Lantern.Practice;

/// <summary>Whom a skill reaches.</summary>
public enum Lands
{
    /// <summary>The enemy it is aimed at.</summary>
    One,
    /// <summary>Everybody around the one who strikes.</summary>
    Around,
    /// <summary>Everybody around the enemy it is aimed at.</summary>
    Circle,
    /// <summary>Everybody between him and the end of its range.</summary>
    Line,
    /// <summary>Everybody whom he passes while it moves him.</summary>
    Way,
    Self,
    /// <summary>He and his friends nearby.</summary>
    Team,
    /// <summary>Never used: its blessing is his for as long as he knows the skill.</summary>
    Always,
}

/// <summary>How a skill lands. What it costs, how far it reaches and how hard it hits stands in <c>skilldef</c>.</summary>
public sealed class Strike(CsvRow row)
{
    /// <summary>A blow on one enemy: what a skill without a row of its own is.</summary>
    public static readonly Strike Plain = new(new CsvFile("plain", "skill,lands\n0,one\n").Rows[0]);

    public int Skill { get; } = Parse.Number(row["skill"]);

    public Lands Lands { get; } = Enum.Parse<Lands>(row["lands"], ignoreCase: true);

    /// <summary>Half the width of its circle or line.</summary>
    public float Reach { get; } = Parse.Decimal(row["reach"]);

    /// <summary>The blessing or ailment it leaves; 0 none.</summary>
    public int Buff { get; } = Parse.Number(row["buff"]);

    /// <summary>How far it draws those it hits towards its middle; below 0 it pushes them away.</summary>
    public float Pull { get; } = Parse.Decimal(row["pull"]);

    /// <summary>Milliseconds from the beginning of its movement to the blow.</summary>
    public int Delay { get; } = Parse.Number(row["delay"]);

    private readonly string strength = row["strength"];
    private readonly string seconds = row["seconds"];

    public int Strength(skilldefDB skill) => Value(strength, skill);

    public int Seconds(skilldefDB skill) => Value(seconds, skill);

    /// <summary>The first number of its description: percent of the attack.</summary>
    public static int Percent(skilldefDB skill) => Value("@1", skill);

    /// <summary>"@2" is the second number that the player reads in the description.</summary>
    private static int Value(string cell, skilldefDB skill)
    {
        if (!cell.StartsWith('@')) return Parse.Number(cell);
        var place = Parse.Number(cell[1..]) - 1;
        var values = skill._t_dec.Split(',');
        return place < values.Length ? Parse.Number(values[place]) : 0;
    }
}
