/*
 * Answers a player's requests to open a shop, buy from it, restock it or ask how often a thing may
 * still be bought. Rules come from table rows, while purchases are kept in a daily, a weekly or a
 * lasting store, keyed by goods. A purchase passes MayBuy, is paid by what Bill splits, and only
 * then is counted, so that the answer sent by Tell holds the new remainder. Left works out that
 * remainder for purchases, pages and red points alike.
 */
using shopsystem;

namespace Lantern.Practice;

/// <summary>Sells what the table <c>shop_item</c> offers, at its prices and within its limits.</summary>
public sealed class Shops : Service
{
    private const int Window = 101, Page = 0, Bought = 1, TimesLeft = 2;
    private const int Unlimited = -1;

    /// <summary>In bound jade, after the first of a day, which is free.</summary>
    private const int RestockPrice = 20;

    /// <summary>When the limit of goods begins anew.</summary>
    private enum Renewal
    {
        /// <summary>
        /// The table's _buytimes_type is cast to this enum, so the order from 0 to 3 must stay.
        /// Restock and Never share the lasting store, but only the counts of the former are cleared
        /// by a restock.
        /// </summary>
        Restock,
        Day,
        Week,
        Never,
    }

    /// <summary>What bound jade lacks is paid in jade.</summary>
    public static Pile[] Bill(Player player, Pile price)
    {
        // With 30 bound jade and some jade, a price of 50 becomes 30 bound and 20 jade; with no
        // bound jade the empty part is dropped and 50 jade remain. Without any jade the price
        // stays whole in bound jade. Whether the player can pay is for the caller to find out.
        var bound = Math.Min(price.Count, player.Count(Money.BoundJade));
        if (price.Item != Money.BoundJade || bound == price.Count || player.Count(Money.Jade) == 0) return [price];
        return [.. new Pile[] { price with { Count = bound }, new(Money.Jade, price.Count - bound) }.Where(part => part.Count > 0)];
    }

    /// <summary>Free goods that wait light their shop and the icon.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (!player.HasOpen(Functions.Shop)) return;
        // Set to zero first, since the loop only adds: one for each goods that waits, however many
        // purchases are left.
        points[Functions.Shop] = 0;
        foreach (var goods in JsonDB.shop_itemDBDict.Values.Where(goods => goods is { _price: 0, _buytimes: > 0 }))
        {
            if (JsonDB.Get_shopDB(goods._shopid) is not { _redPointID: not 0 and var point } shop) continue;
            var waits = player.HasOpen(shop._systemUID) && player.Role.VipLevel >= goods._vip_limit && Left(player, goods) > 0 ? 1 : 0;
            points[point] = (points.TryGetValue(point, out var others) ? others : 0) + waits;
            points[Functions.Shop] += waits;
        }
    }

    private static IEnumerable<shop_itemDB> GoodsOf(int shop) => JsonDB.shop_itemDBDict.Values.Where(goods => goods._shopid == shop);

    /// <summary>
    /// Buy writes through the dictionary given back here, so it must be the store itself and no
    /// copy.
    /// </summary>
    private static Dictionary<int, int> Counted(Player player, shop_itemDB goods) => (Renewal)goods._buytimes_type switch
    {
        Renewal.Day => player.Today<Purchases>(),
        Renewal.Week => player.Today<WeeksPurchases>(),
        _ => player.Keep<LastingPurchases>().Times,
    };

    /// <summary>
    /// Goods without a limit give -1, so that 0 can only mean sold out. A limit of 5 with 2 counted
    /// leaves 3; were the limit then lowered to 1, Max gives 0 and not -1, which would read as
    /// unlimited.
    /// </summary>
    private static int Left(Player player, shop_itemDB goods) =>
        goods._buytimes > 0 ? Math.Max(0, goods._buytimes - Counted(player, goods).GetValueOrDefault(goods._id)) : Unlimited;

    private static int PriceOfRestock(Player player, int shop) => player.Today<Restocks>().ContainsKey(shop) ? RestockPrice : 0;

    private static bool MayEnter(Player player, int shop) =>
        JsonDB.Get_shopDB(shop) is not { _systemUID: > 0 } row || player.Needs(row._systemUID);

    private static bool MayBuy(Player player, shop_itemDB goods, int count)
    {
        var (left, most) = (Left(player, goods), Math.Max(1, goods._maxbuycount));
        if (!MayEnter(player, goods._shopid)) return false;
        if (player.Role.VipLevel < goods._vip_limit) return player.Refuse("SHOP_NEEDS_VIP", goods._vip_limit);
        if (count < 1) return player.Refuse("B_S_L_10998");
        if (left == 0) return player.Refuse("M_D_H_I_L_10796");
        // Unlimited must be left out here, as any count of 1 or more is above -1.
        if (left != Unlimited && count > left) return player.Refuse("SHOP_ONLY_LEFT", left);
        return count <= most || player.Refuse("SHOP_AT_ONCE", most);
    }

    private static void Tell(Player player, int talk, int shop, IEnumerable<shop_itemDB> goods) => player.Tell(Window, talk, new shopitem
    {
        shopid = shop, resetmoney = PriceOfRestock(player, shop),
        listInfo = [.. goods.Select(row => new itemInfo { itemkey = row._id, countleft = Left(player, row), countright = row._buytimes })],
    });

    /// <summary>What is limited stands first, the cheapest in front.</summary>
    [Answer("shop", 100)]
    private void Open(Player player, C2S_ReqBuyItem ask) =>
        Tell(player, Page, ask.nshopid, GoodsOf(ask.nshopid).OrderBy(goods => goods._buytimes > 0 ? goods._price : int.MaxValue));

    [Answer("shop", 101)]
    private void Buy(Player player, C2S_ReqBuyItem ask)
    {
        if (JsonDB.Get_shop_itemDB(ask.nid) is not { } goods || goods._shopid != ask.nshopid || goods._itemid != ask.nitemid)
        {
            player.Refuse("SHOP_NOT_SOLD");
            return;
        }
        var count = ask.nbuynum;
        if (!MayBuy(player, goods, count)) return;
        var bill = Bill(player, new Pile(goods._moneyid, goods._price) * count);
        // The dialog offers to recharge by itself; no tip of where to get jade shall lie over that.
        if (goods._moneyid == Money.Jade && !player.Has(bill))
        {
            player.Refuse("Relive_MoneyTip", JsonDB.Get_itemdefDB(Money.Jade)?._name ?? "");
            return;
        }
        if (!World.Get<Costs>().Trade(player, bill, new Pile(goods._itemid, Math.Max(1, goods._buypile)) * count)) return;
        // Limit minus Left is the old count: with a limit of 5 and 2 bought, buying 2 more makes 5
        // - 3 + 2 = 4. It is written after the trade, so a failed one uses up nothing, and before
        // Tell, which reads it.
        if (goods._buytimes > 0) Counted(player, goods)[goods._id] = goods._buytimes - Left(player, goods) + count;
        Tell(player, Bought, goods._shopid, [goods]);
        player.Did(Deed.Bought, goods._shopid, count);
    }

    [Answer("shop", 102)]
    private void Restock(Player player, C2S_ReqBuyItem ask)
    {
        var (shop, times) = (ask.nshopid, player.Keep<LastingPurchases>().Times);
        // Goods not bought since the last restock have no entry in times, so an empty list means
        // full stock and nothing is charged.
        var sold = GoodsOf(shop).Where(goods => goods._buytimes_type == (int)Renewal.Restock && times.ContainsKey(goods._id)).ToList();
        if (!MayEnter(player, shop)) return;
        if (sold.Count == 0)
        {
            player.Refuse("SHOP_STOCK_FULL");
            return;
        }
        if (!player.Pay(Bill(player, new Pile(Money.BoundJade, PriceOfRestock(player, shop))))) return;
        // Marked only after the price was read and paid: the first restock of a day costs 0, and
        // from this entry on PriceOfRestock gives 20.
        player.Today<Restocks>()[shop] = 1;
        sold.ForEach(goods => times.Remove(goods._id));
        Open(player, ask);
    }

    [Answer("shop", 104)]
    private void Count(Player player, C_S_GoodsRemainBuyTimes ask)
    {
        // If a shop lists the same thing twice, the first row in the table's order is counted.
        // Goods without a limit answer -1.
        if (GoodsOf(ask.shopid).FirstOrDefault(row => row._itemid == ask.itemid) is not { } goods) player.Refuse("SHOP_NOT_SOLD");
        else player.Tell(Window, TimesLeft,
            new S_C_GoodsRemainBuyTimes { itemid = ask.itemid, shopid = ask.shopid, nRemainBuyTimes = Left(player, goods) });
    }

    /// <summary>What a character has bought of limited goods: today, this week, and of those whose limit no day renews.</summary>
    public sealed class Purchases : Daily;

    public sealed class WeeksPurchases : Weekly;

    public sealed class LastingPurchases
    {
        public Dictionary<int, int> Times { get; set; } = [];
    }

    /// <summary>The shops that he has had restocked today.</summary>
    public sealed class Restocks : Daily;
}
