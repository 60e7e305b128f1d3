namespace Lantern.Practice;

/// <summary>Turns things from the bag into what their rows say they are worth.</summary>
public sealed class Selling : Service
{
    [Answer]
    private void SellOne(Player player, cReqDecomposeEquip ask)
    {
        if (Bags.Owns(player, ask.position, ask.itemTypeID) is { } item && ask.num is > 0 && ask.num <= item.Count) Sell(player, ask.position, ask.num);
    }

    /// <summary>One sign for each place of the bag: 1 is sold.</summary>
    [Answer]
    private void SellMarked(Player player, cReqOneKeyDecomposeEquip ask)
    {
        for (var position = 0; position < Math.Min(ask.posFlag.Length, Bags.DepotStart); position++)
        {
            if (ask.posFlag[position] == '1' && player.Role.Items.TryGetValue(position, out var item)) Sell(player, position, item.Count);
        }
    }

    [Answer]
    private void Limits(Player player, cReqAutoBrokenSetting ask)
    {
        var limits = player.Keep<SellLimits>().Values;
        player.Tell(new cNtyAutoBrokenSetting { settings = [.. limits.Select(limit => new setInfo { k = limit.Key, v = limit.Value })] });
    }

    [Answer]
    private void SetLimits(Player player, cReqAutoDecomQualitySet ask)
    {
        foreach (var setting in ask.settings) if (setting.k is >= 1 and <= 8) player.Keep<SellLimits>().Values[setting.k] = setting.v;
    }

    private void Sell(Player player, int position, int count)
    {
        if (JsonDB.Get_itemdefDB(player.Role.Items[position].Type) is not { } row) return;
        var worth = Parse.Piles(row._decompose).Select(pile => pile with { Count = pile.Count * count }).ToArray();
        if (worth.Length > 0 && World.Get<Bags>().Give(player, worth)) World.Get<Bags>().TakeFrom(player, position, count);
    }

    /// <summary>Up to what quality, level and rank gear is marked for sale; -1 is no limit.</summary>
    public sealed class SellLimits
    {
        public SortedDictionary<int, int> Values { get; set; } = new() { [1] = -1, [2] = -1, [3] = -1, [4] = -1 };
    }
}
