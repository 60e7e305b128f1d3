namespace Lantern;

/// <summary>What the rows of the hidden weapons say, for the panels and the practice server alike.</summary>
internal static class HiddenWeaponRules
{
    /// <summary>What a level adds is told in parts of this.</summary>
    private const int Whole = 10000;

    private const int SlotsOfAWeapon = 100;

    public static hiddenWeapon_publicDB? Common => JsonDB.Get_hiddenWeapon_publicDB(1);

    public static int TopLevel(hiddenWeapon_baseDB row) => LevelList.Count(row._strengthen_consume) - 1;

    public static hiddenWeapon_superAttrDB? Slot(int weapon, int position) =>
        JsonDB.Get_hiddenWeapon_superAttrDB(weapon * SlotsOfAWeapon + position);

    /// <summary>0 past the end.</summary>
    public static int At(DBVector2[]? values, int level) => values?.ElementAtOrDefault(level)._value ?? 0;

    /// <summary>A weapon's own values at a level, rounded down; null for a quality that it does not come in.</summary>
    public static List<(int Type, long Value)>? Values(hiddenWeapon_baseDB row, int quality, int level)
    {
        if (LevelList.Texts(quality - 1, row._base_attr) is null) return null;
        var share = Whole + At(Common?._strengthen_add_attr, level);
        var plain = LevelList.At(quality - 1, row._base_attr).Where(pair => pair.Key > 0);
        return [.. plain.Select(pair => (pair.Key, (long)pair.Value * share / Whole))];
    }

    /// <summary>By set, by how many weapons it takes: what it gives.</summary>
    public static Dictionary<int, Dictionary<int, Dictionary<int, int>>> Sets()
    {
        var sets = new Dictionary<int, Dictionary<int, Dictionary<int, int>>>();
        foreach (var (head, values) in LevelList.All(Common?._suit_attr ?? ""))
        {
            if (head.Split(';') is not [var type, var count]) continue;
            if (!int.TryParse(type, out var set) || !int.TryParse(count, out var weapons)) continue;
            if (!sets.TryGetValue(set, out var tiers)) sets[set] = tiers = [];
            if (!tiers.TryGetValue(weapons, out var given)) tiers[weapons] = given = [];
            foreach (var (attribute, value) in values) given.TryAdd(attribute, value);
        }
        return sets;
    }
}
