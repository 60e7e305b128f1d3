namespace Lantern.Forge;

/// <summary>What the practice server alone reads: blows, blessings, trades, company, announced events.</summary>
internal static class ServerRules
{
    /// <summary>Milliseconds between a blow and its number that nobody sees.</summary>
    private const int Unnoticed = 100;

    public static IEnumerable<string> Faults(World world) => [.. Lists(world), .. Announced(world)];

    private static IEnumerable<string> Lists(World world)
    {
        var skills = world.Asset.skilldefDBPairList.Select(pair => pair.Value._skill_id).ToHashSet();
        foreach (var row in world.List("strikes"))
        {
            foreach (var fault in World.Unknown(row.Place, row["skill"], "skill", skills.Contains)) yield return fault;
            foreach (var fault in World.Unknown(row.Place, row["buff"], "blessing", world.Buffs.ContainsKey)) yield return fault;
            foreach (var fault in Delay(row)) yield return fault;
        }
        foreach (var row in world.List("blessings"))
        {
            foreach (var fault in World.Unknown(row.Place, row["buff"], "blessing", world.Buffs.ContainsKey)) yield return fault;
        }
        foreach (var row in world.List("trades"))
        {
            foreach (var fault in World.Unknown(row.Place, row["person"], "person", world.People.ContainsKey)) yield return fault;
            if (!world.Functions.Contains(row["function"])) yield return $"{row.Place}: there is no function {row["function"]}";
            if (!world.Texts.ContainsKey(row["word"])) yield return $"{row.Place}: there is no text {row["word"]}";
        }
        foreach (var row in world.List("company"))
        {
            foreach (var fault in World.Unknown(row.Place, row["job"], "school", world.Jobs.ContainsKey)) yield return fault;
            if (!world.Texts.ContainsKey(row["greeting"])) yield return $"{row.Place}: there is no text {row["greeting"]}";
            foreach (var step in row["way"].Split('|').Select(step => step.Split(';')))
            {
                foreach (var fault in world.Point(row.Place, row["map"], float.Parse(step[0]), float.Parse(step[1]))) yield return fault;
            }
        }
    }

    /// <summary>The icon of an event on the main screen shows its picture and its name.</summary>
    private static IEnumerable<string> Announced(World world)
    {
        var events = world.List("events").Select(row => row["name"]).ToHashSet();
        var activities = World.ByKey(world.Asset.activity_name_configDBPairList);
        var rows = World.ByKey(world.Asset.bigdealDBPairList);
        foreach (var row in world.List("announced"))
        {
            if (!events.Contains(row["event"])) yield return $"{row.Place}: there is no event {row["event"]}";
            if (!rows.TryGetValue(row.Whole("bigdeal"), out var shown))
            {
                yield return $"{row.Place}: there is no row {row["bigdeal"]} of bigdeal";
                continue;
            }
            var where = world.PlaceOf("bigdeal", shown._id);
            foreach (var fault in World.Empty(where, ("name", shown._name), ("icon", shown._icon))) yield return fault;
            if (!activities.ContainsKey(shown._activityID)) yield return $"{where}: there is no activity {shown._activityID}";
        }
    }

    /// <summary>The number of a blow appears when the movement strikes.</summary>
    private static IEnumerable<string> Delay(CsvRow row)
    {
        if (row["lands"] is "self" or "team" or "always") yield break;
        if (!int.TryParse(row["skill"], out var skill)) yield break;
        var school = (School)(skill / 100);
        if (!Enum.IsDefined(school)) yield break;
        var blow = (int)MathF.Round(FigureMotions.BlowOf(school, skill % 100) * 1000);
        if (int.TryParse(row["delay"], out var delay) && Math.Abs(delay - blow) <= Unnoticed) yield break;
        yield return $"{row.Place}: the delay of skill {skill} should be {blow}, when its movement strikes";
    }
}
