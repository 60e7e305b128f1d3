namespace Lantern.Practice;

/// <summary>The places of bag and depot beyond the first ones: they come with levels and VIP levels, or are bought.</summary>
public sealed class MoreRoom : Service
{
    private const int Window = 122;

    public static int InBag(Player player) =>
        JsonDB.level_bag_slotDBDict.Values.Where(row => row._level <= player.Level).Sum(row => row._slotcount)
        + JsonDB.bag_slotDBDict.Values.Where(row => row._vip <= player.Role.VipLevel).Sum(row => row._slotcount)
        + player.Keep<BoughtRoom>().Bag;

    public static int InDepot(Player player) =>
        JsonDB.depot_slotDBDict.Values.Where(row => row._vip <= player.Role.VipLevel).Sum(row => row._slotcount)
        + player.Keep<BoughtRoom>().Depot;

    /// <summary>Every cell of the bag that is for sale.</summary>
    public void OpenAll(Player player) => player.Keep<BoughtRoom>().Bag = JsonDB.buy_bag_slotDBDict.Count;

    /// <summary>His depot holds the gear that he has outgrown.</summary>
    protected internal override void Furnish(Player player)
    {
        const int Modest = 2;
        const int Pieces = 9;
        var outgrown = JsonDB.itemdefDBDict.Values
            .Where(row => Gear.IsPlainGear(row._item_id) && row._need_job == player.Role.Job && row._quality <= Modest)
            .OrderBy(row => row._need_level).Take(Pieces).Select(row => new Pile(row._item_id, 1));
        World.Get<Bags>().Give(player, outgrown, World.Get<Bags>().Depot(player));
    }

    /// <summary>What the next cells cost together; 0, and he is told, when there are not that many.</summary>
    private static int Price(Player player, IEnumerable<int> prices, int bought, int count)
    {
        var next = prices.Skip(bought).Take(count).ToArray();
        if (count > 0 && next.Length == count) return next.Sum();
        player.Refuse("BAG_NOT_FOR_SALE");
        return 0;
    }

    private int BagPrice(Player player, int count) =>
        Price(player, JsonDB.buy_bag_slotDBDict.Select(_ => Rules.SlotPrice), player.Keep<BoughtRoom>().Bag, count);

    private static int DepotPrice(Player player, int count) =>
        Price(player, JsonDB.buy_depot_slotDBDict.Values.Select(row => row._cost_diamond), player.Keep<BoughtRoom>().Depot, count);

    [Answer("bagdepot", 101)]
    private void PriceBag(Player player, bagdepotsystem.c_s_get_buy_bagCell_price ask) => player.Tell(
        Window, 1, new bagdepotsystem.s_c_buy_bagCell_price { buyNum = ask.buyNum, costDiamond = BagPrice(player, ask.buyNum) });

    [Answer("bagdepot", 103)]
    private void PriceDepot(Player player, bagdepotsystem.c_s_get_buy_depotCell_price ask) => player.Tell(
        Window, 2, new bagdepotsystem.s_c_buy_depotCell_price { buyNum = ask.buyNum, costDiamond = DepotPrice(player, ask.buyNum) });

    [Answer("bagdepot", 102)]
    private void BuyBag(Player player, bagdepotsystem.c_s_buy_bagCell_confirm ask) =>
        Buy(player, BagPrice(player, ask.buyNum), room => room.Bag += ask.buyNum);

    [Answer("bagdepot", 104)]
    private void BuyDepot(Player player, bagdepotsystem.c_s_buy_depotCell_confirm ask) =>
        Buy(player, DepotPrice(player, ask.buyNum), room => room.Depot += ask.buyNum);

    private void Buy(Player player, int price, Action<BoughtRoom> open)
    {
        if (price < 1 || !player.Pay([Costs.InJade(player, price)])) return;
        open(player.Keep<BoughtRoom>());
        World.Get<Bags>().TellSizes(player);
    }

    /// <summary>Places that a character has paid for.</summary>
    public sealed class BoughtRoom
    {
        public int Bag { get; set; }

        public int Depot { get; set; }
    }
}
