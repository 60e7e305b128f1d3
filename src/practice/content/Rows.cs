namespace Lantern.Practice;

/// <summary>Somebody or something that has its place in the world.</summary>
public sealed class Spawn(CsvRow row)
{
    public string Map { get; init; } = row["map"];

    public ThingKind Type { get; init; } = (ThingKind)Parse.Number(row["type"]);

    /// <summary>Its row in <c>npcdef</c> or <c>mondef</c>.</summary>
    public int Kind { get; init; } = Parse.Number(row["kind"]);

    public string Name { get; init; } = row["name"];

    public int Model { get; init; } = Parse.Number(row["model"]);

    public float X { get; init; } = Parse.Decimal(row["x"]);

    public float Y { get; init; } = Parse.Decimal(row["y"]);

    public int Direction { get; init; } = Parse.Number(row["direction"]);

    /// <summary>Life, and for a plant the seconds of gathering.</summary>
    public int Life { get; init; } = Parse.Number(row["life"]);

    public int Level { get; init; } = Parse.Number(row["level"]);

    public int Attack { get; init; } = Parse.Number(row["attack"]);

    /// <summary>Seconds until it comes again.</summary>
    public int Respawn { get; init; } = Parse.Number(row["respawn"]);

    public Drop[] Drops { get; init; } = Array.ConvertAll(Parse.Groups(row["drops"]), drop => new Drop(drop[0], drop[1], drop[2]));

    public int Plate { get; init; } = Parse.Number(row["plate"]);

    /// <summary>How near one may come before it attacks by itself; 0: it never does.</summary>
    public float Sight { get; init; } = Parse.Decimal(row["sight"]);

    /// <summary>Slain or gathered, it does not come again.</summary>
    public bool Once { get; init; }
}

/// <summary>What may be left behind, and how many times in a hundred.</summary>
public readonly record struct Drop(int Item, int Count, int Percent);

/// <summary>What a new character of a school has.</summary>
public sealed class Start(CsvRow row)
{
    public int Job { get; } = Parse.Number(row["job"]);

    public string Map { get; } = row["map"];

    public float X { get; } = Parse.Decimal(row["x"]);

    public float Y { get; } = Parse.Decimal(row["y"]);

    public int Direction { get; } = Parse.Number(row["direction"]);

    public int[] Worn { get; } = Parse.Numbers(row["worn"], '|');

    public Pile[] Bag { get; } = [.. Parse.Piles(row["bag"])];

    public Pile[] Money { get; } = [.. Parse.Piles(row["money"])];

    public int[] Skills { get; } = Parse.Numbers(row["skills"], '|');
}

/// <summary>What a level gives, and what the next one costs.</summary>
public sealed class LevelRow(CsvRow row)
{
    public int Level { get; } = Parse.Number(row["level"]);

    public int Experience { get; } = Parse.Number(row["experience"]);

    public int Life { get; } = Parse.Number(row["life"]);

    public int Mana { get; } = Parse.Number(row["mana"]);

    public int AttackLow { get; } = Parse.Number(row["attack_low"]);

    public int AttackHigh { get; } = Parse.Number(row["attack_high"]);

    public int Armour { get; } = Parse.Number(row["armour"]);

    /// <summary>What reaching the level pays towards better skills.</summary>
    public int Potential { get; } = Parse.Number(row["potential"]);

    public int Silver { get; } = Parse.Number(row["silver"]);
}

/// <summary>Somebody offers the panel of a function.</summary>
public readonly record struct Trade(int Person, int Function, string Word);
