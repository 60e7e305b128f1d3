using MarriageRing;

namespace Lantern;

/// <summary>What rings and their souls give, as their items say.</summary>
internal static class RingAttributes
{
    /// <summary>Life, attack and both kinds of armour; nothing else counts on a ring.</summary>
    private static readonly int[] Counting = [1, 32, 4, 5];

    /// <summary>By attribute, in the order above; empty for an item that is not known.</summary>
    public static Dictionary<int, long> Of(int item)
    {
        var all = new Dictionary<int, long>();
        foreach (var (type, value) in CellPair.WholeOf(JsonDB.Get_itemdefDB(item)?._use)) all[type] = value;
        return Counting.Where(all.ContainsKey).ToDictionary(type => type, type => all[type]);
    }

    public static bool HasRoom(sRingSoul soul) => soul.nNowUse < soul.nCanUse;
}
