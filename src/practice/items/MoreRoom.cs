namespace Lantern.Practice;

/// <summary>Sells more places for the bag and the depot.</summary>
public sealed class MoreRoom : Service
{
    private const int Window = 122;

    public static (int Bag, int Depot) Bought(Player player) => (player.Keep<BoughtRoom>().Bag, player.Keep<BoughtRoom>().Depot);

    /// <summary>Every cell of the bag that is for sale.</summary>
    public void OpenAll(Player player) => player.Keep<BoughtRoom>().Bag = JsonDB.buy_bag_slotDBDict.Count;

    [Answer("bagdepot", 101)]
    private void PriceBag(Player player, bagdepotsystem.c_s_get_buy_bagCell_price ask) =>
        player.Tell(Window, 1, new bagdepotsystem.s_c_buy_bagCell_price { buyNum = ask.buyNum, costDiamond = ask.buyNum * Rules.SlotPrice });

    [Answer("bagdepot", 103)]
    private void PriceDepot(Player player, bagdepotsystem.c_s_get_buy_depotCell_price ask) =>
        player.Tell(Window, 2, new bagdepotsystem.s_c_buy_depotCell_price { buyNum = ask.buyNum, costDiamond = ask.buyNum * Rules.SlotPrice });

    [Answer("bagdepot", 102)]
    private void BuyBag(Player player, bagdepotsystem.c_s_buy_bagCell_confirm ask)
    {
        var left = JsonDB.buy_bag_slotDBDict.Count - player.Keep<BoughtRoom>().Bag;
        if (Pay(player, ask.buyNum, left)) player.Keep<BoughtRoom>().Bag += ask.buyNum;
        World.Get<Bags>().TellSizes(player);
    }

    [Answer("bagdepot", 104)]
    private void BuyDepot(Player player, bagdepotsystem.c_s_buy_depotCell_confirm ask)
    {
        var left = JsonDB.depot_slotDBDict.Values.Sum(row => row._slotcount) - player.Keep<BoughtRoom>().Depot;
        if (Pay(player, ask.buyNum, left)) player.Keep<BoughtRoom>().Depot += ask.buyNum;
        World.Get<Bags>().TellSizes(player);
    }

    private bool Pay(Player player, int count, int left) =>
        count > 0 && count <= left && World.Get<Bags>().Take(player, new Pile(Purse.Jade, count * Rules.SlotPrice));

    /// <summary>Places that a character has paid for.</summary>
    public sealed class BoughtRoom
    {
        public int Bag { get; set; }

        public int Depot { get; set; }
    }
}
