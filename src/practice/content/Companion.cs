namespace Lantern.Practice;

/// <summary>The part of a player whom the server leads, so that nobody is alone: a row of <c>company.csv</c>.</summary>
public sealed class Companion(CsvRow row, int index)
{
    private const long FirstId = 9_000_000;
    private const int GrownAt = 10;

    /// <summary>His role id. It follows from his place in the file, so new rows go to its end.</summary>
    public long Id { get; } = FirstId + index;

    public string Name { get; } = row["name"];

    public int Job { get; } = row.Whole("job");

    public int Gender { get; } = row.Whole("gender");

    public int Nation { get; } = row.Whole("nation");

    public int Level { get; } = row.Whole("level");

    /// <summary>Has the gear and the values that are usual at his level; the others are newcomers.</summary>
    public bool IsGrown => Level >= GrownAt;

    /// <summary>Whether he stands in the world when nobody has called him.</summary>
    public bool Online { get; } = row["online"] == "1";

    /// <summary>Whether he fights what he meets on his way.</summary>
    public bool Hunts { get; } = row["mind"] == "hunt";

    public string Map { get; } = row["map"];

    public (float X, float Y)[] Way { get; } = Array.ConvertAll(Parse.Groups(row["way"]), point => ((float)point[0], (float)point[1]));

    public string Greeting { get; } = row["greeting"];

    /// <summary>Keys of what he tells the whole world now and then.</summary>
    public string[] Remarks { get; } = row["remarks"].Split('|', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Numbers of a system and of its model.</summary>
    public int[][] Wears { get; } = Parse.Groups(row["wears"]);

    /// <summary>The name of his guild; empty for none.</summary>
    public string Guild { get; } = row["guild"];

    /// <summary>In the guild: 213 leader, 212 deputy, 203 elder, 202 veteran, 201 member.</summary>
    public int Title { get; } = Parse.Number(row["title"]);

    /// <summary>In the nation: 1 king, 2 chancellor, 3 marshal, 4 treasurer, 9 lifeguard.</summary>
    public int Office { get; } = Parse.Number(row["office"]);

    public string Spouse { get; } = row["spouse"];

    /// <summary>Three words for whoever writes his lines.</summary>
    public string Temper { get; } = row["temper"];

    /// <summary>What features use him for: <c>seller</c>, <c>mate</c>, <c>anchor</c>.</summary>
    public string[] Roles { get; } = row["roles"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
