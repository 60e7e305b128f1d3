namespace Lantern.Practice;

/// <summary>Sells what the table <c>shop_item</c> offers, at its prices and within its limits.</summary>
public sealed class Shops : Service
{
    private const int Window = 101, Page = 0, Bought = 1, TimesLeft = 2;

    [Answer("shop", 100)]
    [Answer("shop", 102)]
    private void Open(Player player, shopsystem.C2S_ReqBuyItem ask) =>
        Tell(player, Page, ask.nshopid, JsonDB.shop_itemDBDict.Values.Where(goods => goods._shopid == ask.nshopid));

    [Answer("shop", 101)]
    private void Buy(Player player, shopsystem.C2S_ReqBuyItem ask)
    {
        if (JsonDB.Get_shop_itemDB(ask.nid) is not { } goods || goods._shopid != ask.nshopid || goods._itemid != ask.nitemid) return;
        var count = ask.nbuynum;
        if (count < 1 || count > Math.Max(1, goods._maxbuycount) || count > Left(player, goods)) return;
        var bags = World.Get<Bags>();
        var wares = new Pile(goods._itemid, count);
        if (!bags.HasRoom(player, wares))
        {
            player.Alert(Starter.Say("EQI_L_10609"));
            return;
        }
        if ((long)goods._price * count > int.MaxValue || !bags.Take(player, new Pile(goods._moneyid, goods._price * count))) return;
        bags.Give(player, wares);
        var bought = Today(player);
        bought[goods._id] = bought.GetValueOrDefault(goods._id) + count;
        Tell(player, Bought, goods._shopid, [goods]);
        player.Did(Deed.Bought, goods._shopid, count);
    }

    [Answer("shop", 104)]
    private void Count(Player player, shopsystem.C_S_GoodsRemainBuyTimes ask)
    {
        var goods = JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._shopid == ask.shopid && row._itemid == ask.itemid);
        if (goods is null) return;
        var left = Math.Min(Left(player, goods), Math.Max(1, goods._maxbuycount));
        player.Tell(Window, TimesLeft, new shopsystem.S_C_GoodsRemainBuyTimes { itemid = ask.itemid, shopid = ask.shopid, nRemainBuyTimes = left });
    }

    private void Tell(Player player, int talk, int shop, IEnumerable<shop_itemDB> goods)
    {
        var page = new shopsystem.shopitem { shopid = shop };
        page.listInfo.AddRange(goods.Select(row => new shopsystem.itemInfo
        {
            itemkey = row._id, countleft = row._buytimes > 0 ? Left(player, row) : 0, countright = row._buytimes,
        }));
        player.Tell(Window, talk, page);
    }

    private int Left(Player player, shop_itemDB goods) =>
        goods._buytimes > 0 ? Math.Max(0, goods._buytimes - Today(player).GetValueOrDefault(goods._id)) : int.MaxValue;

    private Dictionary<int, int> Today(Player player) => player.Keep<Purchases>().On(World.Time);

    /// <summary>What a character has bought today, by goods.</summary>
    public sealed class Purchases : Daily;
}
