namespace Lantern;

/// <summary>
/// What talismans and symbols give together, besides the attributes of each. Panels and tips show it, the practice server grants it.
/// </summary>
public static class TalismanRules
{
    private static godWeapon_refineSpiritDB? Weapons => JsonDB.Get_godWeapon_refineSpiritDB(1);

    /// <summary>How many signs each step takes, and what it gives.</summary>
    private static CellPair[] WeaponSteps => [.. CellPair.AllOf(Weapons?._add_godweapon_attr)];

    /// <summary>What a talisman adds to the wings beside its partner, in hundredths of a percent; none for a quality without.</summary>
    public static int? PartnerBonus(int quality) => CellPair.AllOf(JsonDB.Get_refineSpirit_publicDB(1)?._soul_chain_attr)
        .Where(bonus => bonus.Id == quality).Select(bonus => (int?)bonus.Amount).FirstOrDefault();

    /// <summary>The last step of its weapon's bonus that a symbol with so many signs reaches; -1 for none.</summary>
    public static int WeaponStep(int signs) => Array.FindLastIndex(WeaponSteps, step => signs >= step.Id);

    /// <summary>What it adds to that weapon, in hundredths of a percent.</summary>
    public static int WeaponBonus(int signs) => WeaponSteps.ElementAtOrDefault(WeaponStep(signs)).Amount;

    /// <summary>By the level of the lowest trigram, once all are open: "attribute;value" and more, parted by bars.</summary>
    public static IEnumerable<(int Level, string Gifts)> ArrayLevels =>
        from level in Entries(Weapons?._gossipArray_attr, '#')
        let parts = level.Split('_')
        where parts.Length > 1
        select (Cells.NumberOr0(parts[0]), parts[1]);

    /// <summary>The attributes of each suit, in the same form.</summary>
    public static string[] SuitGifts => Entries(Weapons?._spiritSymbol_attr, '_');

    /// <summary>
    /// How many suits are complete, given the signs on each symbol that is worn. A suit takes so many symbols, none of them with fewer
    /// signs than it asks for, and the suits before it.
    /// </summary>
    public static int Suits(IReadOnlyCollection<int> signs) => CellPair.AllOf(Weapons?._attrActiveLimtNum)
        .TakeWhile(suit => signs.Count >= suit.Id && signs.DefaultIfEmpty().Min() >= suit.Amount).Count();

    private static string[] Entries(string? cell, char separator) => (cell ?? "").Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
