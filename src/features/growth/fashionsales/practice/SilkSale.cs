using GameActivity;

namespace Lantern.Practice;

/// <summary>Looks for jade, few of each: whoever comes first gets them. New stock arrives with every week.</summary>
public sealed class SilkSale : Service
{
    private const int Activity = 20065, Panel = 10019, Kind = 13;
    private const int Window = 61, Update = 17;
    private const int Thread = 4611;

    private CsvRow[] offers = [];

    public override int Function => Panel;

    protected internal override void Start()
    {
        offers = [.. Starter.Rows("silks.csv")];
        World.Get<EventHub>().Add(new Page(this) { Function = Panel, Gift = [new Pile(Thread, 1)] });
    }

    private Dictionary<int, int> Sold => World.Keep<SoldSilks>().On(World.Time);

    /// <summary>Goods are asked for by their place on the page.</summary>
    [Answer("GameActivity", 520)]
    private void Buy(Player player, Msg_C2S_Activity_Fashion_Buy_Item ask)
    {
        if (ask.nID < 1 || ask.nID > offers.Length || ask.nBuyNum < 1) return;
        var goods = Goods(ask.nID - 1);
        if (goods.nLeftCount < ask.nBuyNum) player.Refuse("SILKS_GONE");
        else if (World.Get<Costs>().Trade(player, [new Pile(Money.Jade, goods.nPrice) * ask.nBuyNum], new Pile(goods.nItemID, ask.nBuyNum)))
        {
            Sold[goods.nID] = Sold.GetValueOrDefault(goods.nID) + ask.nBuyNum;
            player.Did(Deed.Played, Panel);
            foreach (var somebody in World.Players) somebody.Tell(Window, Update, Changed(Goods(ask.nID - 1)));
        }
    }

    private NotifyGoodCount Goods(int place)
    {
        var (offer, id) = (offers[place], Activity * 100 + 1 + place);
        var look = offer.Whole("look");
        return new()
        {
            nID = id,
            nItemID = JsonDB.Get_fashionsystemDB(look)!._material_id._key,
            nPrice = offer.Whole("price"),
            nOriPrice = offer.Whole("former"),
            nLeftCount = offer.Whole("stock") - Sold.GetValueOrDefault(id),
            nBuyTimes = offer.Whole("stock"),
            nSingleMaxBuy = 1,
            strFashion = $"{look};1",
        };
    }

    private static Msg_S2C_Activity_Update_Buy_Info Changed(NotifyGoodCount goods) => new()
    {
        nID = goods.nID, nItemID = goods.nItemID, nPrice = goods.nPrice, nOriPrice = goods.nOriPrice, nLeftCount = goods.nLeftCount,
        nBuyTimes = goods.nBuyTimes, nSingleMaxBuy = goods.nSingleMaxBuy,
    };

    private sealed class Page(SilkSale sale) : EventPage(Activity)
    {
        public override NotifyPanelInfo Show(Player player) => new()
        {
            nInfo = new()
            {
                nID = Id,
                nType = Kind,
                nLeftTime = sale.World.Get<EventHub>().SecondsOfWeek,
                nDesp = Starter.Say("SILKS_RULES"),
            },
            goodInfo = new() { goodList = [.. Enumerable.Range(0, sale.offers.Length).Select(sale.Goods)] },
        };

        /// <summary>The free thread of the day.</summary>
        public override int Waiting(Player player) => player.Today<EventHub.EventGifts>().ContainsKey(Id) ? 0 : 1;
    }

    /// <summary>By goods, for everybody.</summary>
    public sealed class SoldSilks : Weekly;
}
