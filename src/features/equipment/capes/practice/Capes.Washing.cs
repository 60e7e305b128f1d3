/*
 * Washing on the practice server rolls new values into Pending and leaves those in force until the
 * player keeps the roll. Wash takes the locks from the request, checks and charges the price, then
 * rolls; KeepWashed moves Pending to Washed. Find, LevelRow and Changed come from the other half
 * of the class.
 */
using EquipSystem;

namespace Lantern.Practice;

public sealed partial class Capes
{
    private const int Washing = 104812;

    /// <summary>A cape has so many washed values.</summary>
    private const int Values = 3;

    /// <summary>
    /// Fields are parted by semicolons and values by bars: trait 6 with amount 2, 2 stars and no
    /// lock becomes 6;2;2;0.
    /// </summary>
    private static string Text(List<WashedValue> values) =>
        string.Join('|', values.Select(value => $"{value.Trait};{value.Amount};{value.Stars};{(value.Locked ? 1 : 0)}"));

    private static long PowerOf(List<WashedValue> values) => WashedValue.Sum(values).Power;

    /// <summary>None for a cape that cannot be washed.</summary>
    private static IEnumerable<Pile>? WashingCost(Item piece, int locks) =>
        JsonDB.Get_EquipCapeWashDB(JsonDB.Get_itemdefDB(piece.Type)?._quality ?? 0) is { } row
            ? [.. Parse.Piles(row._washConsume), .. Parse.Piles(row._lockConsume).Select(pin => pin * locks),
                new Pile(Money.Gold, LevelRow(piece.Keep<Cape>().Level)?._washConsume ?? 0)]
            : null;

    /// <summary>
    /// Three empty old places hold no lock, so all three values are rolled fresh.
    /// </summary>
    private List<WashedValue> FirstValues(itemdefDB cape) => Roll(cape, new WashedValue?[Values], "first_stars");

    /// <param name="most">The column of <c>capewashing.csv</c> with the most stars that a value can get.</param>
    private List<WashedValue> Roll(itemdefDB cape, IReadOnlyList<WashedValue?> old, string most) =>
        Starter.Rows("capewashing.csv").FirstOrDefault(row => Parse.Number(row["quality"]) == cape._quality) is { } rule
            ? WashedValue.Roll(old, Parse.Piles(rule["star_gives"]), Parse.Number(rule[most]), World.Chance)
            : [];

    [Answer("EquipSystem", 141)]
    private void Wash(Player player, C_S_CapeWash ask)
    {
        if (!player.Needs(Washing) || Find(player, ask.nCapePos) is not { } piece) return;
        var cape = piece.Keep<Cape>();
        var values = cape.Washed.Select((value, i) => value with { Locked = ask.nLockIndex.Contains(i + 1) }).ToList();
        var locks = values.Count(value => value.Locked);
        if (WashingCost(piece, locks) is not { } cost) player.Refuse("WASH_CANNOT");
        else if (locks == values.Count) player.Refuse("P&E_C_W_P&9");
        else if (player.Pay(cost, ask.nAutoBuy == 1))
        {
            (cape.Washed, cape.Pending) = (values, Roll(JsonDB.Get_itemdefDB(piece.Type)!, values, "most_stars"));
            // The owner's traits are not renewed here, because the wash changes nothing in Washed
            // but the lock flags.
            World.Get<Bags>().Tell(player, ask.nCapePos);
            player.Did(Deed.Played, Washing);
        }
    }

    [Answer("EquipSystem", 142)]
    private void KeepWashed(Player player, C_S_CapeSaveWashAttr ask)
    {
        if (!player.Needs(Washing) || Find(player, ask.nCapePos)?.Keep<Cape>() is not { } cape) return;
        if (cape.Pending.Count == 0)
        {
            player.Refuse("CAPE_NOTHING_WASHED");
            return;
        }
        (cape.Washed, cape.Pending) = (cape.Pending, []);
        // Now the values in force differ, so the traits are renewed as well.
        Changed(player, ask.nCapePos);
    }
}
