namespace Lantern;

/// <summary>What a divine weapon gives by its rows, for its page and for the server.</summary>
internal static class WeaponRules
{
    /// <summary>None while it sleeps, at level 0.</summary>
    public static godWeapon_strengthenDB? Step(int weapon, int level)
    {
        if (level < 1 || JsonDB.Get_godWeapon_baseDB(weapon) is not { } row) return null;
        return JsonDB.Get_godWeapon_strengthenDB((weapon - 1) * row._qh_max + level);
    }

    /// <summary>The first slot has the number 1.</summary>
    public static godWeapon_refineDB? Slot(int weapon, int slot)
    {
        if (JsonDB.Get_godWeapon_baseDB(weapon) is not { } row || slot < 1 || slot > row._xl_max) return null;
        return JsonDB.Get_godWeapon_refineDB((weapon - 1) * row._xl_max + slot);
    }

    /// <summary>Attribute and value of each option of a slot: <c>1;32;10|2;4;1</c>, with their own numbers in front.</summary>
    public static (int Type, long Value)[] Options(godWeapon_refineDB slot) =>
    [
        .. from option in slot._refine_attr.Split('|', StringSplitOptions.RemoveEmptyEntries)
           let parts = option.Split(';')
           select (Number(parts, 1), (long)Number(parts, 2)),
    ];

    /// <summary>What it is by itself and by its level; a step adds by its place, whatever attribute it names.</summary>
    public static List<(int Type, long Value)> Own(int weapon, int level)
    {
        var bonus = CellPair.WholeOf(Step(weapon, level)?._attr);
        return [.. CellPair.WholeOf(JsonDB.Get_godWeapon_baseDB(weapon)?._attr)
            .Select((pair, i) => (pair.Id, pair.Amount + (i < bonus.Count ? (long)bonus[i].Amount : 0)))];
    }

    private static int Number(string[] parts, int at) => int.TryParse(parts.ElementAtOrDefault(at), out var number) ? number : 0;
}
