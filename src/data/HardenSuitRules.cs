namespace Lantern;

/// <summary>What the suits of strengthening give; the popup shows it and the practice server grants it.</summary>
public static class HardenSuitRules
{
    private const int Life = 1, Armour = 4, Ward = 5, Attack = 32;
    private const int UsualBase = 20;

    /// <summary>From the first step to the last.</summary>
    public static List<EquipHardenSuitDB> Steps(int kind) =>
        [.. JsonDB.EquipHardenSuitDBDict.Values.Where(row => row._type == kind).OrderBy(row => (row._hardenLevel, row._num))];

    public static bool HasFixed(EquipHardenSuitDB step) => step._attr.Any(pair => pair._key > 0);

    public static int GetAttrValue(int type, int base_attr, EquipHardenSuitDB suit_db) => type switch
    {
        Life => base_attr * suit_db._coef,
        Attack => base_attr * suit_db._coef / 20,
        Armour or Ward => base_attr * suit_db._coef / 40,
        _ => 0,
    };

    /// <summary>What grows with the level: of each attribute the most that one of the steps gives.</summary>
    public static IEnumerable<DBVectorL2> Scaled(IEnumerable<EquipHardenSuitDB> steps, int level) =>
        from step in steps
        from text in step._attrType.SelectMany(types => types.Split(';'))
        let type = int.TryParse(text, out var number) ? number : 0
        where type > 0
        group GetAttrValue(type, BaseAt(level), step) by type into amounts
        select new DBVectorL2(amounts.Key, amounts.Max());

    /// <summary>A level without a row has the base of the next lower one.</summary>
    private static int BaseAt(int level) => JsonDB.EquipHardenSuitBaseAttrDBDict
        .Where(row => row.Key <= level).OrderBy(row => row.Key).LastOrDefault().Value?._value ?? UsualBase;
}
