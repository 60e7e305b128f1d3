using GodWeapon;

namespace Lantern;

/// <summary>The rows of a divine weapon, and what it is worth by them.</summary>
public static class WeaponRows
{
    private const float Whole = 10000;

    public static godWeapon_strengthenDB? Strengthening(int id, int level) => JsonDB.Get_godWeapon_baseDB(id) is { } row
        ? JsonDB.Get_godWeapon_strengthenDB(level + row._qh_max * (id - 1)) : null;

    /// <summary>Of all its slots; the first has the number 1.</summary>
    public static IEnumerable<(int Slot, godWeapon_refineDB Row)> Slots(int id)
    {
        if (JsonDB.Get_godWeapon_baseDB(id) is not { } weapon) yield break;
        for (var slot = 1; slot <= weapon._xl_max; slot++)
        {
            if (JsonDB.Get_godWeapon_refineDB(weapon._xl_max * (id - 1) + slot) is { } row) yield return (slot, row);
        }
    }

    /// <summary>Attribute and value of each option of a slot.</summary>
    public static (int Type, long Value)[] Options(godWeapon_refineDB slot) =>
        [.. slot._refine_attr.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(option => option.Split(';'))
            .Select(parts => (parts.ElementAtOrDefault(1).QXToInt(), (long)parts.ElementAtOrDefault(2).QXToInt()))];

    /// <summary>What it is by itself and by its level; a bonus adds by its place, whatever attribute it names.</summary>
    public static List<(int Type, long Value)> Own(int id, godWeapon_strengthenDB? level)
    {
        var bonus = CellPair.WholeOf(level?._attr);
        return [.. CellPair.WholeOf(JsonDB.Get_godWeapon_baseDB(id)?._attr)
            .Select((pair, i) => (pair.Id, pair.Amount + (i < bonus.Count ? (long)bonus[i].Amount : 0)))];
    }

    /// <summary>The options that were drawn in its open slots.</summary>
    public static IEnumerable<(int Type, long Value)> Refined(GodWeaponInfo weapon) =>
        Slots(weapon.id).Zip(weapon.refineList, (slot, pick) => (Options: Options(slot.Row), Index: pick.selectIndex - 1))
            .Where(slot => slot.Index >= 0 && slot.Index < slot.Options.Length).Select(slot => slot.Options[slot.Index]);

    /// <summary>As it is shown: raised by the symbols of its trigram.</summary>
    public static string Text(GodWeaponInfo weapon, int type, long value)
    {
        LoggerHelper.Debug($"神兵炼灵加成=={type}=={value}=={weapon.hostAttrAdd}");
        return Global.GetAttributeNum(type, value + value * (weapon.hostAttrAdd / Whole));
    }

    public static long Power(GodWeaponInfo weapon, IEnumerable<(int Type, long Value)> attributes) => Global.ComputeFightByAttri(
        attributes.GroupBy(pair => pair.Type, pair => pair.Value).ToDictionary(
            same => same.Key, same => same.Sum() + (long)(weapon.hostAttrAdd / Whole * same.Sum())));

    /// <summary>What feeds a sleeping weapon, whether or not its row says how much that is worth; or the price of the next level.</summary>
    public static List<CellPair> Cost(GodWeaponInfo weapon) => weapon.lockState
        ? CellPair.WholeOf(Strengthening(weapon.id, weapon.strengthenLv)?._cost_item)
        : [.. CellPair.AllOf(JsonDB.Get_godWeapon_baseDB(weapon.id)?._unlock_cost)];
}
