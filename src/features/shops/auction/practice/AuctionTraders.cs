using ConsignmentAuction;

namespace Lantern.Practice;

/// <summary>Server-led players in the auction house: they keep its shelves full, and buy what is fairly priced.</summary>
public sealed class AuctionTraders : Service
{
    private const int OnSale = 72, OnShow = 8;
    private const int TradeGoods = 19;
    private const int MostInLot = 10;
    private const int ShortestTerm = 600, LongestTerm = 1800, LongestShow = 300;
    private const int RestockEvery = 20;

    /// <summary>Seconds that real buyers have a good to themselves.</summary>
    public const int Hesitation = 40;

    private List<long> sellers = [];

    private AuctionHouse House => World.Get<AuctionHouse>();

    public override int Function => House.Function;

    /// <summary>Nobody sees the shelves of an empty house, so they are filled when somebody comes.</summary>
    internal void Restock()
    {
        var wares = JsonDB.itemdefDBDict.Values
            .Where(row => row is { _can_putaway: 1, _tag_items_type: > 0, _consign_max_price: > 0 }).ToList();
        if (wares.Count == 0 || sellers.Count == 0) return;
        var stock = House.Lots.FindAll(lot => lot.IsStock);
        var selling = stock.FindAll(lot => lot.State == LotState.OnSale);
        // Tasks ask for trade goods, so each of them is always to be had.
        foreach (var row in wares.Where(row => row._tag_items_type == TradeGoods && !selling.Exists(lot => lot.Piece.Type == row._item_id)))
        {
            Offer(row, LotState.OnSale);
        }
        var categories = wares.GroupBy(row => row._tag_items_type).Select(category => category.ToArray()).ToArray();
        World.Chance.Shuffle(categories);
        for (var i = selling.Count; i < OnSale; i++) Offer(Any(categories[i % categories.Length]), LotState.OnSale);
        for (var i = stock.Count - selling.Count; i < OnShow; i++) Offer(Any(categories[i % categories.Length]), LotState.Shown);
    }

    protected internal override void CompanyArrived() =>
        sellers = World.Get<Company>().With("seller").ConvertAll(seller => seller.Role.Id);

    protected internal override void EverySecond()
    {
        var now = World.Seconds;
        if (House.HasVisitors && now % RestockEvery == 0) Restock();
        foreach (var lot in House.Lots.FindAll(lot => IsBargain(lot) && now >= lot.Ends - lot.Term + Hesitation)) Buy(lot);
    }

    /// <summary>A good of each state on his shelf, too dear for the traders, and a sale in his records.</summary>
    protected internal override void Furnish(Player player)
    {
        const int Hay = 4601, HeronFeather = 4801, KeenStone = 3001, Count = 5, Dear = 60;
        if (House.Lots.Exists(lot => lot.Seller == player.Role.Id)) return;
        var lots = Array.ConvertAll([KeenStone, HeronFeather, Hay],
            type => House.Add(player.Role.Id, new Item { Type = type, Count = Count }, Dear));
        (lots[0].State, lots[0].Ends) = (LotState.OnSale, World.Seconds + lots[0].Term);
        lots[1].State = LotState.Unsold;
        player.Keep<AuctionLedger>().Write(AuctionLedger.Sold, lots[0]);
        player.Keep<AuctionLedger>().Write(AuctionLedger.Unsold, lots[1]);
    }

    private static bool IsBargain(Lot lot) =>
        lot is { IsStock: false, State: LotState.OnSale, Row: { } row } && lot.Price <= (long)row._consign_max_price * lot.Piece.Count;

    /// <summary>One of them buys it like anybody else. He always has the money, and uses up what he gets, so his bag never fills.</summary>
    private void Buy(Lot lot)
    {
        var company = World.Get<Company>();
        if (company.With("buyer").FindAll(buyer => buyer.HasOpen(Function)) is not [_, ..] buyers) return;
        var (buyer, goods) = (Any(buyers), new Pile(lot.Piece.Type, lot.Piece.Count));
        World.Get<Purse>().Give(buyer, Money.Jade, Math.Max(0, lot.Price - buyer.Count(Money.Jade)));
        company.Act(buyer, "consign", 400, new CSMsg_Bid_Good { dConsignmentItemID = lot.Id, iNewPrice = lot.Price });
        if (lot.State == LotState.Gone) World.Get<Bags>().Take(buyer, goods);
    }

    private T Any<T>(IReadOnlyList<T> among) => among[World.Chance.Next(among.Count)];

    /// <summary>Never below what they would pay themselves.</summary>
    private void Offer(itemdefDB row, LotState state)
    {
        var (bags, chance) = (World.Get<Bags>(), World.Chance);
        var isTradeGood = row._tag_items_type == TradeGoods;
        var count = isTradeGood ? 1 : chance.Next(Math.Min(MostInLot, bags.Most(row._item_id))) + 1;
        var fair = row._consign_max_price * count;
        var price = isTradeGood ? fair : chance.Next(fair, 2 * fair + 1);
        var lot = House.Add(Any(sellers), bags.Pieces(new Pile(row._item_id, count)).First(), price);
        (lot.IsStock, lot.State, lot.Term) = (true, state, chance.Next(ShortestTerm, LongestTerm));
        lot.Ends = World.Seconds + (state == LotState.OnSale ? lot.Term : chance.Next(AuctionHouse.ShownFor, LongestShow));
    }
}
