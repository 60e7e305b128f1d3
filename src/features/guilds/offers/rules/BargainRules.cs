namespace Lantern;

/// <summary>What goods cost that friends help to bargain down.</summary>
internal static class BargainRules
{
    /// <summary>With more helpers than the row has prices, the last one stays.</summary>
    public static int PriceAfter(guild_assistDB goods, int helpers)
    {
        var prices = goods._bargain_price;
        return helpers < 1 || prices.Length == 0 ? goods._old_price : (int)prices[Math.Min(helpers, prices.Length) - 1]._value;
    }
}
