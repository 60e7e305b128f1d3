using GodWeapon;

namespace Lantern;

/// <summary>What a divine weapon is worth and costs, as the server told of it.</summary>
internal static class WeaponRows
{
    private const float Whole = 10000;

    public static IEnumerable<(int Slot, godWeapon_refineDB Row)> Slots(int id)
    {
        for (var slot = 1; slot <= JsonDB.Get_godWeapon_baseDB(id)?._xl_max; slot++)
        {
            if (WeaponRules.Slot(id, slot) is { } row) yield return (slot, row);
        }
    }

    /// <summary>The options that were drawn in its open slots.</summary>
    public static IEnumerable<(int Type, long Value)> Refined(GodWeaponInfo weapon) =>
        from slot in Slots(weapon.id).Zip(weapon.refineList, (slot, drawn) => (slot.Row, Pick: drawn.selectIndex))
        let options = WeaponRules.Options(slot.Row)
        where slot.Pick >= 1 && slot.Pick <= options.Length
        select options[slot.Pick - 1];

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
        ? CellPair.WholeOf(WeaponRules.Step(weapon.id, weapon.strengthenLv)?._cost_item)
        : [.. CellPair.AllOf(JsonDB.Get_godWeapon_baseDB(weapon.id)?._unlock_cost)];
}
