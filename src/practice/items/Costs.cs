namespace Lantern.Practice;

/// <summary>Takes a cost whole or not at all. A player who lacks something is told what, and shown where to get it.</summary>
public sealed class Costs : Service
{
    /// <summary>A price in bound jade if that covers it, else in jade.</summary>
    public static Pile InJade(Player player, int price) =>
        new(Purse.Has(player, Money.BoundJade) >= price ? Money.BoundJade : Money.Jade, price);

    /// <param name="buyMissing">What he lacks is paid in jade at the shop's price.</param>
    public bool Take(Player player, IEnumerable<Pile> cost, bool buyMissing = false)
    {
        var bags = World.Get<Bags>();
        var bill = buyMissing ? WithPurchases(player, [.. cost]) : [.. cost];
        if (bags.Missing(player, bill) is { } missing) ShowWay(player, missing.Item);
        return bags.Take(player, bill);
    }

    /// <summary>
    /// Takes a cost and gives goods, or does neither. What is bought for money, or made of anything bound, is bound to him: the auction
    /// house pays jade, and would pay for every bargain.
    /// </summary>
    public bool Trade(Player player, IEnumerable<Pile> cost, params IEnumerable<Pile> goods)
    {
        var (bags, price) = (World.Get<Bags>(), cost.ToArray());
        var binds = price.Length > 0 && price.All(pile => Purse.IsMoney(pile.Item)) || bags.TakesBound(player, price);
        var wares = goods.Select(pile => pile with { Bound = pile.Bound || binds }).ToArray();
        if (!bags.HasRoom(player, wares)) return Bags.RefuseFull(player);
        if (!Take(player, price)) return false;
        player.Reward(wares);
        return true;
    }

    /// <summary>Goods that anybody may buy as often as he likes: those for bound jade first, then those for jade.</summary>
    private static IEnumerable<shop_itemDB> Offers(int item) => JsonDB.shop_itemDBDict.Values
        .Where(goods => goods._itemid == item && goods is { _buytimes: <= 0, _vip_limit: <= 0, _moneyid: Money.BoundJade or Money.Jade })
        .OrderBy(goods => goods._moneyid != Money.BoundJade);

    private static void ShowWay(Player player, int item)
    {
        var sold = Offers(item).FirstOrDefault() ?? JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == item);
        if (sold is not null && !Purse.IsMoney(item)) player.Tell(new itemnotenough.quickbuy { itemid = item, shopid = sold._shopid });
        else if (JsonDB.Get_itemdefDB(item) is not null) player.Tell(new itemnotenough.itemgetway { itemid = item });
    }

    private List<Pile> WithPurchases(Player player, List<Pile> bill)
    {
        var bags = World.Get<Bags>();
        foreach (var item in bill.Select(pile => pile.Item).Distinct().Where(item => !Purse.IsMoney(item)).ToArray())
        {
            if (bags.Missing(player, bill.Where(pile => pile.Item == item)) is not { } missing) continue;
            var prices = Offers(item).Select(goods => new Pile(goods._moneyid, goods._price) * missing.Count).ToList();
            if (prices.Count == 0) continue;
            // Jade buys whatever bound jade buys.
            if (prices[^1].Item == Money.BoundJade) prices.Add(prices[^1] with { Item = Money.Jade });
            bill.RemoveAll(pile => pile.Item == item);
            bill.Add(new Pile(item, bags.Count(player, item)));
            bill.Add(prices.FirstOrDefault(price => player.Has([price, .. bill.Where(pile => pile.Item == price.Item)]), prices[^1]));
        }
        return bill;
    }
}
