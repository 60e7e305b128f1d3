namespace Lantern.Practice;

/// <summary>Pays for the first steps of a function when it opens: the rows of every <c>gifts.csv</c>, and some silver.</summary>
public sealed class OpeningGifts : Service
{
    /// <summary>How many gifts' worth a grown character has of what piles.</summary>
    private const int Plenty = 10;

    internal ILookup<int, Pile> Gifts
    {
        get => field ??= Starter.Rows("gifts.csv")
            .ToLookup(
                row => row.Whole("function"),
                row => new Pile(row.Whole("item"), row.Whole("count")) { Bound = row["bound"] == "1" });
        set;
    }

    protected internal override void Opened(Player player, int function)
    {
        if (player.IsCompany || !Gifts.Contains(function)) return;
        var name = JsonDB.Get_system_openDB(function)?._t_system_name;
        var title = name is null ? null : Starter.Say("WORLD_GIFT_TITLE", name);
        World.Get<Letters>().Reward(player, [.. Gifts[function], new Pile(Money.Silver, Rules.GiftSilver)], title);
    }

    protected internal override void Furnish(Player player)
    {
        var bags = World.Get<Bags>();
        var more = Gifts.Where(gift => player.HasOpen(gift.Key)).SelectMany(gift => gift)
            .Where(pile => Purse.IsMoney(pile.Item) || bags.Most(pile.Item) > 1);
        player.Reward(more.Select(pile => pile * (Plenty - 1)));
    }
}
