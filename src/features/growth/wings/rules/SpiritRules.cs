namespace Lantern;

/// <summary>The values of wing spirits: five tiers, each with a range for every attribute, and the suits that good ones make.</summary>
internal static class SpiritRules
{
    public const int Places = 5, Tiers = 5;

    /// <summary>By tier from 1, then by attribute; both ends belong to the range.</summary>
    public static Dictionary<int, Dictionary<int, (long Low, long High)>> Ranges(washSpiritDB row)
    {
        string[] columns = [row._rand_green, row._rand_blue, row._rand_purple, row._rand_orange, row._rand_red];
        return columns.Index().ToDictionary(tier => tier.Index + 1, tier => Groups(tier.Item)
            .ToDictionary(range => Of(range, 0), range => ((long)Of(range, 1), (long)Of(range, 2))));
    }

    /// <summary>The lowest that has it, also for a value outside of all.</summary>
    public static int TierOf(Dictionary<int, Dictionary<int, (long Low, long High)>> ranges, int attribute, long value)
    {
        return Math.Max(1, ranges.FirstOrDefault(Holds).Key);

        bool Holds(KeyValuePair<int, Dictionary<int, (long Low, long High)>> tier) =>
            tier.Value.TryGetValue(attribute, out var range) && range.Low <= value && value <= range.High;
    }

    /// <summary>Whether a value of that tier counts for a suit; the first two take purple ones.</summary>
    public static bool Counts(int suit, int tier) => tier >= suit switch { 0 or 1 => 3, 2 => 4, 3 => 5, _ => int.MaxValue };

    /// <summary>The tier that gives a suit its name, and how many values it takes.</summary>
    public static (int Tier, int Count)[] Suits(washSpiritDB row) =>
        [.. CellPair.AllOf(row._attrActiveLimtNum).Select(suit => (suit.Id, suit.Amount))];

    /// <summary>What it adds to the wings, in hundredths of a percent.</summary>
    public static IEnumerable<int> WingBonus(washSpiritDB row, (int Tier, int Count) suit) => Groups(row._suit_add_wing)
        .Where(bonus => (Of(bonus, 0), Of(bonus, 1)) == suit).Select(bonus => Of(bonus, 2));

    /// <summary>Item and count of a price while so many values are locked.</summary>
    public static (int Item, int Count)? Price(string column, int locks) =>
        Groups(column).ElementAtOrDefault(locks) is { } price ? (Of(price, 0), Of(price, 1)) : null;

    private static IEnumerable<int[]> Groups(string column) => column.Split('|', StringSplitOptions.RemoveEmptyEntries)
        .Select(group => Array.ConvertAll(group.Split(';'), part => int.TryParse(part, out var number) ? number : 0));

    private static int Of(int[] group, int at) => at < group.Length ? group[at] : 0;
}
