using GuildWineShop;

namespace Lantern.Practice;

/// <summary>
/// The wine shop of each guild. Goods come at the times of <c>GuildMisc</c>; an officer may pay to have more of them brought at once.
/// </summary>
public sealed class GuildCellar : Service
{
    private const int Shop = 107803;
    private const int MostTimes = 3;
    private const int PerDay = 30;

    private int delivered;

    private CsvRow[] Goods => field ??= [.. Starter.Rows("guildgoods.csv")];

    public override int Function => Shop;

    private Guilds Guilds => World.Get<Guilds>();

    /// <summary>Grows by one with each delivery.</summary>
    private int LastDelivery
    {
        get
        {
            var times = (JsonDB.Get_GuildMiscDB(1)?._wineShopRefrshTime ?? "").Split('|')
                .Select(time => Parse.Numbers(time, ':'))
                .Select(time => time is [var hour, var minute, var second] ? new TimeSpan(hour, minute, second) : default)
                .ToArray();
            return DateOnly.FromDateTime(World.Time.DateTime).DayNumber * times.Length + times.Count(time => time <= World.Time.TimeOfDay);
        }
    }

    /// <summary>Whoever waits for it sees it come. A second later clients name the next one.</summary>
    protected internal override void EverySecond()
    {
        if (delivered == LastDelivery) return;
        delivered = LastDelivery;
        World.After(1000, () =>
        {
            foreach (var player in World.Players.Where(player => player.Client is not null && Guilds.Of(player) is not null)) Show(player);
        });
    }

    protected internal override void NewDay(Player player, int days)
    {
        if (Guilds.Of(player) is not null) Show(player);
    }

    /// <summary>More goods cost more then.</summary>
    protected internal override void RaisedBuilding(Player player, int type)
    {
        if (type == Guild.WineShop) Show(player);
    }

    [Answer("GuildWineShop", 100)]
    private void Show(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var stock = StockOf(guild);
        var offered = Goods.Where(row => stock.Left.GetValueOrDefault(row.Whole("item")) > 0);
        player.Tell(new S_C_WineShopPanelInfo
        {
            nPlyRemainTotalBuyTimes = LeftToday(player), nRefreshMult = stock.Times, nWineLevel = guild.Buildings[Guild.WineShop],
            goodsList = [.. offered.Select(row => Node(player, stock, row))],
        });
    }

    [Answer("GuildWineShop", 101)]
    private void Close(Player player)
    {
        // Who looks is not kept: a change is told to all members.
    }

    [Answer("GuildWineShop", 102)]
    private void Buy(Player player, C_S_Buy ask)
    {
        var (thing, count) = (ask.nItemID, ask.nNum);
        if (Guilds.With(player) is not { } guild || count < 1) return;
        if (Array.Find(Goods, row => row.Whole("item") == thing) is not { } row) return;
        var stock = StockOf(guild);
        var node = Node(player, stock, row);
        if (count > node.nRemainNum)
        {
            player.Refuse("GUILD_SHOP_TOO_FEW", node.nRemainNum);
            return;
        }
        if (count > node.nPlyCanBuyTimes)
        {
            player.Refuse("GUILD_SHOP_LIMIT", node.nPlyCanBuyTimes);
            return;
        }
        var price = Parse.Piles(JsonDB.Get_guild_wine_shop_refreshDB(thing)?._buyConsume ?? "").Select(each => each * count);
        if (!World.Get<Costs>().Trade(player, price, new Pile(thing, count))) return;
        stock.Left[thing] -= count;
        player.Today<CellarVisits>()[thing] = player.Today<CellarVisits>().GetValueOrDefault(thing) + count;
        player.Did(Deed.Bought, Shop, count);
        player.Did(Deed.Played, Shop);
        player.Tell(new C_S_BuySucc { nPlyRemainTotalBuyTimes = LeftToday(player), goods = Node(player, stock, row) });
        foreach (var member in Guilds.Here(guild).Where(member => member != player))
        {
            member.Tell(new S_C_UpdateGoodsData { nItemID = thing, nRemainNum = stock.Left[thing] });
        }
    }

    [Answer("GuildWineShop", 103)]
    private void BringMore(Player player, C_S_SetWineShopRefreshMult ask)
    {
        if (ask.nMult is < 1 or > MostTimes || Guilds.With(player, rights => rights._canInteriorUp == 1) is not { } guild) return;
        var stock = StockOf(guild);
        if (ask.nMult <= stock.Times)
        {
            player.Refuse("GUILD_SHOP_BROUGHT");
            return;
        }
        var prices = (JsonDB.Get_GuildWineShopDB(guild.Buildings[Guild.WineShop])?._refreshWineShopConsume ?? "").Split('|');
        if (prices.ElementAtOrDefault(ask.nMult - 1) is not { } price || Parse.Numbers(price) is not [_, var funds]) return;
        if (!Guilds.Spend(guild, funds, player))
        {
            player.Refuse("GUILD_FUNDS_SHORT");
            return;
        }
        Fill(guild, stock, ask.nMult);
        foreach (var member in Guilds.Here(guild).Where(member => !member.IsCompany))
        {
            member.Tell(new S_C_SetWineShopRefreshMult { nMult = ask.nMult });
            Show(member);
        }
    }

    private static int LeftToday(Player player) => Math.Max(0, PerDay - player.Today<CellarVisits>().Values.Sum());

    private static GoodsNode Node(Player player, GuildStock stock, CsvRow row)
    {
        var thing = row.Whole("item");
        var ofThis = Math.Max(0, row.Whole("each") - player.Today<CellarVisits>().GetValueOrDefault(thing));
        var mayBuy = Math.Min(ofThis, LeftToday(player));
        return new() { nItemID = thing, nPlyCanBuyTimes = mayBuy, nRemainNum = stock.Left.GetValueOrDefault(thing) };
    }

    private GuildStock StockOf(Guild guild)
    {
        var stock = guild.Keep<GuildStock>();
        if (stock.Delivery != LastDelivery) Fill(guild, stock, 1);
        return stock;
    }

    /// <summary>A better shop gets better goods.</summary>
    private void Fill(Guild guild, GuildStock stock, int times)
    {
        (stock.Delivery, stock.Times) = (LastDelivery, times);
        var offered = Goods.Where(row => row.Whole("level") <= guild.Buildings[Guild.WineShop]);
        stock.Left = offered.ToDictionary(row => row.Whole("item"), row => row.Whole("stock") * times);
    }

    public sealed class GuildStock
    {
        public int Delivery { get; set; }

        /// <summary>How many times the usual amount was brought.</summary>
        public int Times { get; set; }

        public Dictionary<int, int> Left { get; set; } = [];
    }

    public sealed class CellarVisits : Daily;
}
