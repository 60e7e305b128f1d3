using ConsignmentAuction;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using shopsystem;

namespace Lantern.Tests;

/// <summary>Whatever somebody buys, makes and sells again, he ends no richer: all things are counted by what they bring at once.</summary>
public sealed class MarketTests
{
    private const int TakeApart = 3, Sword = 20200, Box = 3, BlueJade = 19041;

    private static readonly int[] Odd = [0, -1, 1 << 30, (1 << 30) + 1, int.MaxValue, int.MinValue, 429_496_730];

    private readonly Dictionary<(int, bool), double> worths = [];
    private readonly PracticeServer server = Practising.Server();

    public static TheoryData<int> Seeds => [.. Hostile.Seeds];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void NobodyGrowsRichByTradingWithHimself(int seed)
    {
        const int Deeds = 1500, ASale = (AuctionHouse.ShownFor + AuctionHouse.OpeningFor + AuctionTraders.Hesitation + 5) * 1000;
        var visitor = new Visitor(server).Enter("Merchant");
        var (player, chance) = (visitor.Player, new Random(seed));
        server.World.Get<Veterans>().Make(player);
        // What he has reached so far is paid before he begins.
        visitor.Wait(3000);
        for (var deed = 0; deed < Deeds; deed++)
        {
            // The last third is done with a full bag.
            if (deed == Deeds * 2 / 3) player.Reward(new Pile(Sword, server.World.Get<Bags>().Bag(player).Room(player)));
            var (before, request) = (Wealth(player), Next(player, chance));
            if (chance.Next(4) == 0) visitor.Say(request);
            visitor.Ask(request);
            if (deed % (Deeds / 3) == 0) server.World.Step(ASale);
            var after = Wealth(player);
            Assert.True(after < before + 0.001, $"Seed {seed}, deed {deed}: from {before:f2} to {after:f2} by {Describe(request)}");
        }
    }

    [Fact]
    public void NothingOnSaleBringsMoreThanItCosts()
    {
        TableFiles.Load();
        (Pile Price, Pile Goods)[] shops =
        [
            .. JsonDB.shop_itemDBDict.Values.Select(row => Offer(row._moneyid, row._price, row._itemid, row._buypile)),
            .. JsonDB.personal_shop_itemDBDict.Values.Select(row =>
                Offer(row._buy_cost_item_id, row._buy_cost_item_num, row._item_id, row._item_num)),
            .. JsonDB.GodPowerShopDBDict.Values.Select(row => Offer(row._consumeItemId, row._consumeNum, row._itemId, row._count)),
            .. JsonDB.BlueDiamondShopGoodsDBDict.Values.Select(row => Offer(row._useItemID, row._useItemNum, row._itemID, row._num)),
        ];
        // The least that a trader takes there.
        var market = JsonDB.itemdefDBDict.Values.Where(row => row is { _can_putaway: 1, _tag_items_type: > 0, _consign_max_price: > 0 })
            .Select(row => (Price: new Pile(Money.Jade, row._consign_max_price), Goods: new Pile(row._item_id, 1)));
        var offers = shops.Where(offer => offer.Price.Count > 0 && Purse.IsMoney(offer.Price.Item))
            .Select(offer => (offer.Price, Goods: offer.Goods with { Bound = true })).Concat(market);
        Assert.Equal([], offers.Where(offer => Worth(offer.Price) < Worth(offer.Goods))
            .Select(offer => $"{JsonDB.Get_itemdefDB(offer.Goods.Item)?._name}: {Worth(offer.Goods):f2} for {Worth(offer.Price):f2}"));

        static (Pile Price, Pile Goods) Offer(int money, int price, int thing, int count) =>
            (new(money, price), new(thing, Math.Max(1, count)));
    }

    /// <summary>Whoever has all heroes gets points for every card, and the shop takes points for the letters that bring cards.</summary>
    [Fact]
    public void HeroPointsDoNotPayForTheLettersThatBringThem()
    {
        const int Letter = 6405, Points = 19035, Count = 5, ForLetters = 1;
        var visitor = new Visitor(server).Enter("Host");
        var player = visitor.Player;
        server.World.Get<Veterans>().Make(player);
        foreach (var hero in JsonDB.HeroCfgDBDict.Values) player.Keep<Heroes.HeroHall>().Heroes.TryAdd(hero._heroId, new());
        player.Reward(new Pile(Letter, Count));
        var before = player.Count(Points);
        visitor.Ask(Request("Hero", 106, new hero.C_S_Recruit { nType = ForLetters, nCount = Count }));
        var cards = JsonDB.HeroCfgDBDict.Values.Select(hero => hero._actConsumeCard._key).ToHashSet();
        foreach (var (place, card) in player.Role.Items.Where(item => cards.Contains(item.Value.Type)).ToArray())
        {
            visitor.Ask(new cReqBagUseItem { position = place, type_id = card.Type, use_count = card.Count });
        }
        var letter = JsonDB.shop_itemDBDict.Values.Single(goods => (goods._itemid, goods._moneyid) == (Letter, Points));
        Assert.InRange(player.Count(Points) - before, Count, Count * letter._price - 1);
    }

    private static object Describe(BinaryMessage request) =>
        request is cReqCommonLuaMsg asked ? $"{asked.sysname} {asked.msgid}" : request.GetType().Name;

    private static cReqCommonLuaMsg Request(string system, int id, ProtoRecord record) =>
        new() { sysname = system, msgid = id, payload = ModelSerializer.ToBytes(record), end = true };

    private static T Any<T>(Random chance, IReadOnlyList<T> among) => among[chance.Next(among.Count)];

    private static int Some(Random chance, int most) => chance.Next(20) == 0 ? Any(chance, Odd) : chance.Next(most) + 1;

    private BinaryMessage Next(Player player, Random chance)
    {
        var (place, piece) = Any(chance, [.. player.Role.Items.Where(item => item.Key >= 0)]);
        var some = Some(chance, piece.Count);
        switch (chance.Next(10))
        {
            case 0 or 1 or 2:
                var goods = Any(chance, [.. JsonDB.shop_itemDBDict.Values]);
                return Request("shop", 101, new C2S_ReqBuyItem
                {
                    nshopid = goods._shopid, nid = goods._id, nitemid = goods._itemid, nbuynum = Some(chance, 12),
                });
            case 3:
                var type = Any(chance, [.. JsonDB.personal_shop_baseDBDict.Keys]);
                return player.Keep<PersonalShops.PersonalShelves>().Shelves.TryGetValue(type, out var shelf) && chance.Next(12) > 0
                    ? Request("shop", 202, new c_s_pShop_buy { shopType = type, itemIndex = Any(chance, shelf.Goods) })
                    : Request("shop", 203, new c_s_pShop_refresh { shopType = type });
            case 4 or 5:
                var recipe = Any(chance, [.. JsonDB.FusionSystemDBDict.Values]);
                return new cReqGemStoneFusion { typeid = recipe._id, type = recipe._type, num = Some(chance, 4) };
            case 6:
                var price = unchecked((JsonDB.Get_itemdefDB(piece.Type)?._consign_max_price ?? 0) * some);
                return Request("consign", 300, new CSMsg_Add_Good { iPos = place, iItemTypeID = piece.Type, iZipNum = some, iBPrice = price });
            case 7:
                return Request("consign", 1100, new CSMsg_Retrieves { nodes = [new() { iPos = place, iItemTypeID = piece.Type }] });
            case 8: return new cReqDecomposeEquip { position = place, itemTypeID = piece.Type, num = some };
            default:
                if (JsonDB.Get_card_itemDB(piece.Type) is not null)
                {
                    return Request("CardSystem", 104, new CardSystem.c_s_card_decompose { cardItemId = piece.Type, num = some });
                }
                return JsonDB.Get_SpiritSymbolDB(piece.Type) is not null
                    ? Request("Wing", 202, new Wing.C_S_SpiritSymbol { nType = TakeApart, nStarPos = place })
                    : Request("GodWeapon", 106, new GodWeapon.C_S_SpiritSymbol { nType = TakeApart, nStarPos = place });
        }
    }

    private double Wealth(Player player)
    {
        var posted = Letters.Of(player.Role).Where(letter => letter.Waits).SelectMany(letter => letter.Things);
        var offered = server.World.Get<AuctionHouse>().Lots.Where(lot => lot.Seller == player.Role.Id).Select(lot => lot.Piece);
        return player.Role.Money.Sum(money => Worth(new Pile(money.Key, money.Value)))
            + player.Role.Items.Values.Concat(posted).Concat(offered)
                .Sum(piece => Worth(new Pile(piece.Type, piece.Count) { Bound = piece.Bound }));
    }

    /// <summary>In jade of any kind, which is a hundred of silver or gold, and two points of the others.</summary>
    private double Worth(Pile pile) => pile.Count * (pile.Item switch
    {
        Money.Experience => 0,
        Money.Jade or Money.BoundJade or BlueJade => 1,
        Money.Gold or Money.Silver => 0.01,
        _ when Purse.IsMoney(pile.Item) => 0.5,
        _ when worths.TryGetValue((pile.Item, pile.Bound), out var known) => known,
        _ => worths[(pile.Item, pile.Bound)] = Best(pile.Item, pile.Bound),
    });

    /// <summary>
    /// By the way that pays most: sold, taken apart, opened, exchanged, made into something else, or left to the traders of the
    /// auction house, who buy nothing that is bound.
    /// </summary>
    private double Best(int type, bool bound)
    {
        if (JsonDB.Get_itemdefDB(type) is not { } row) return 0;
        string?[] yields =
        [
            row._decompose, JsonDB.Get_SpiritSymbolDB(type)?._decompose, JsonDB.Get_godWeapon_spiritSymbolDB(type)?._decompose,
            JsonDB.Get_card_itemDB(type)?._decompose,
        ];
        var made = from recipe in JsonDB.FusionSystemDBDict.Values
                   from material in Parse.Piles(recipe._consume)
                   where material.Item == type
                   let fee = Parse.Piles(recipe._consume).Where(pile => Purse.IsMoney(pile.Item)).Sum(Worth)
                   select (Worth(new Pile(recipe._mergeID, 1) { Bound = bound }) - fee) / material.Count;
        return yields.Select(yield => Parse.Piles(yield ?? "").Sum(pile => Worth(pile with { Bound = bound })))
            .Concat(made)
            .Append(row._sf_type == Box ? Inside(row, [.. Parse.Piles(row._use).Select(pile => Worth(pile with { Bound = bound }))]) : 0)
            .Concat(JsonDB.shop_itemDBDict.Values.Where(goods => goods._moneyid == type)
                .Select(goods => Worth(new Pile(goods._itemid, Math.Max(1, goods._buypile)) { Bound = bound }) / goods._price))
            .Append(Worth(new Pile(Money.Silver, Math.Max(0, row._retrieve_price))))
            .Append(!bound && row is { _can_putaway: 1, _tag_items_type: > 0 } ? row._consign_max_price : 0).Max();
    }

    private static double Inside(itemdefDB box, double[] things) => things.Length == 0 ? 0
        : box._use_param switch { "pick" => things.Max(), "any" => things.Average(), _ => things.Sum() };
}
