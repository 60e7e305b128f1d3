namespace Lantern;

/// <summary>What the tables say about divine beasts.</summary>
internal static class BeastRows
{
    public const int HighestQuality = 5;

    private const int FirstSet = 3;

    /// <summary>The set that comes after those reached; none after the last.</summary>
    public static godBeast_suitDB? NextSet(int type, int stage, IReadOnlyCollection<int> reached) =>
        JsonDB.Get_godBeast_suitDB(reached.Count > 0 ? reached.Max() + 1 : BeadRules.Key(type, stage, FirstSet));

    /// <summary>Attribute and value at a quality.</summary>
    public static string Text(godBeastDB row, int quality)
    {
        var values = row._quality_param.Split('|').ElementAtOrDefault(quality - 1)?.Split(';');
        return values is [_, _, _, var value, ..] ? $"{Global.GetDBAttriTypeName(row._attr_id, false)}+{value}" : "";
    }

    public static string Picture(godBeastDB row, int quality) => (JsonDB.Get_godBeast_typeDB(row._type)?._btnPic ?? "") + quality;
}
