namespace Lantern;

/// <summary>Where the rows of the dragons stand and what they add up to, for the pages and for the server.</summary>
internal static class DragonRules
{
    /// <summary>A dragon that is not active yet is shown as it will be then.</summary>
    public const int First = 1;

    public static RaiseDragonsUpLevelDB? Level(int dragon, int level) =>
        JsonDB.Get_RaiseDragonsUpLevelDB(dragon * 1000 + Math.Max(First, level));

    public static RaiseDragonsUpGradeDB? Grade(int dragon, int grade) =>
        JsonDB.Get_RaiseDragonsUpGradeDB(dragon * 1000 + Math.Max(First, grade));

    public static RaiseDragonsCultureDB? Column(int column, int level) => JsonDB.Get_RaiseDragonsCultureDB(column * 10000 + level);

    /// <summary>What level and grade give together, in the order of the attributes.</summary>
    public static List<(int Type, long Value)> Values(RaiseDragonsUpLevelDB? level, RaiseDragonsUpGradeDB? grade) =>
    [
        .. CellPair.WholeOf($"{level?._attr}|{grade?._attr}").GroupBy(pair => pair.Id, pair => (long)pair.Amount)
            .OrderBy(values => JsonDB.Get_character_attributeDB(values.Key)?._sort).Select(values => (values.Key, values.Sum())),
    ];
}
