using ConsignmentAuction;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class AuctionHouseTests : TestsWithFolder
{
    private const int Stone = 3001, Letter = 1801, Place = 30, Dear = 500;

    private PracticeServer server;
    private readonly Visitor seller;
    private Visitor buyer;

    public AuctionHouseTests() => (server, seller, buyer) = Begin();

    private AuctionHouse House => server.World.Get<AuctionHouse>();

    [Theory]
    [InlineData(Stone, true, 5, Dear, "AUCTION_BOUND")]
    [InlineData(Letter, false, 1, Dear, "TIP_AUCTIONBUYPANEL_CANNOTSELLTIPS")]
    [InlineData(Stone, false, 11, Dear, "TIP_AUCTIONSHELVEPANEL_NUMMAXTIPS")]
    [InlineData(Stone, false, -1, Dear, "TIP_AUCTIONSHELVEPANEL_OUTMINTIPS1")]
    [InlineData(Stone, false, 5, 19, "TIP_AUCTIONSHELVEPANEL_PRICEOUTMINTIPS")]
    public void WhatMayNotBeOfferedStaysInTheBag(int type, bool bound, int count, int price, string reason)
    {
        seller.Player.Role.Items[Place] = new Item { Type = type, Count = 10, Bound = bound };
        Send(seller, 300, new CSMsg_Add_Good { iPos = Place, iItemTypeID = type, iZipNum = count, iBPrice = price });
        Assert.Equal((10, 0), (seller.Player.Role.Items[Place].Count, House.Lots.Count));
        AssertTold(seller, reason, 20);
    }

    [Fact]
    public void AShelfHoldsEightGoods()
    {
        for (var i = 0; i < 9; i++) Offer();
        Assert.Equal(8, House.Lots.Count);
        AssertTold(seller, "TIP_AUCTIONSHELVEPANEL_ITEMMAXTIPS");
    }

    [Theory]
    [InlineData("early", "TIP_AUCTIONBUYPANEL_CANNOTBUYTIPS")]
    [InlineData("own", "TIP_AUCTIONBUYPANEL_CANNOTBUYYOURSELFITEMS")]
    [InlineData("cheaper", "AUCTION_NEW_PRICE")]
    [InlineData("full", "EQI_L_10609")]
    public void ARefusedPurchaseTakesNothing(string how, string reason)
    {
        var lot = Offer();
        var who = how == "own" ? seller : buyer;
        if (how != "early") lot.State = LotState.OnSale;
        if (how == "full") FillBag(who);
        Send(who, 400, new CSMsg_Bid_Good { dConsignmentItemID = lot.Id, iNewPrice = how == "cheaper" ? 1 : Dear });
        Assert.Equal((Dear, lot), (who.Player.Count(Money.Jade), House.Lots.Single()));
        AssertTold(who, reason);
    }

    [Fact]
    public void OnlyItsOwnerTakesAGoodBackOrPricesItAnewAndOnlyWithRoomAndAtAFairPrice()
    {
        var lot = Offer();
        lot.State = LotState.Unsold;
        var good = new CSMsg_On_Off_Sale { dConsignmentItemID = lot.Id };
        FillBag(seller);
        foreach (var (who, price) in new[] { (buyer, 100), (seller, 1) })
        {
            Send(who, 600, good);
            Send(who, 700, new CSMsg_Change_Consignment_Price { dConsignmentItemID = lot.Id, iBPrice = price });
            Send(who, 601, good);
        }
        Assert.Equal((LotState.Unsold, Dear), (House.Lots.Single().State, lot.Price));
    }

    [Fact]
    public void AGoodOutlastsARestartIsSoldOnceAndPaysASellerWhoIsAway()
    {
        var (lot, owner) = (Offer(), seller.Player.Role.Id);
        lot.State = LotState.OnSale;
        server.World.Characters.Save();
        server = Practising.Server(new Characters(File));
        buyer = Join(server, "Other");
        var bid = new CSMsg_Bid_Good { dConsignmentItemID = lot.Id, iNewPrice = Dear };
        buyer.Player.Role.Money[Money.Jade] = 2 * Dear;
        var before = buyer.Player.Count(Stone);
        Send(buyer, 400, bid);
        Send(buyer, 400, bid);
        Assert.Equal((Dear, before + 5), (buyer.Player.Count(Money.Jade), buyer.Player.Count(Stone)));
        var away = server.World.Reach(owner)!;
        Assert.Equal(2 * Dear, away.Count(Money.Jade));
        Assert.Equal(new AuctionLedger.Line(AuctionLedger.Sold, Stone, 5, Dear), away.Keep<AuctionLedger>().Lines.Single());
        Assert.Equal(lot.Row!._name, Letters.Of(away.Role)[^1].Title);
    }

    [Fact]
    public void WhatNobodyBoughtWhileTheServerWasOffWaitsForItsOwner()
    {
        var lot = Offer();
        server.World.Get<Days>().Skip(TimeSpan.FromHours(1));
        seller.Wait(1500);
        Assert.Equal(LotState.Unsold, lot.State);
        Assert.Equal(AuctionLedger.Unsold, Assert.Single(seller.Player.Keep<AuctionLedger>().Lines).Kind);
    }

    [Fact]
    public void TheCategoriesThatTasksAskForAreMarkedAndTheirGoodsAreInStock()
    {
        const int Rice = 3211;
        var missing = true;
        House.Wanted.Add(_ => missing ? [Rice] : []);
        Send(buyer, 100, null);
        Assert.Equal([19], buyer.Records<SCMsg_RunBusinessRedPoint>(86, 21).Single().iType);
        var rice = House.Lots.First(lot => lot is { State: LotState.OnSale, Piece.Type: Rice });
        missing = false;
        Send(buyer, 400, new CSMsg_Bid_Good { dConsignmentItemID = rice.Id, iNewPrice = rice.Price });
        Assert.Empty(buyer.Records<SCMsg_RunBusinessRedPoint>(86, 21)[^1].iType);
    }

    [Fact]
    public void WhatAFeatureKnowsOfAPieceIsToldUnderTheIdOfItsGoodAndNotAsNewsOfTheBag()
    {
        server = Practising.Server(null, typeof(TwoStars));
        buyer = Join(server, "Other");
        var lot = House.Add(0, new Item { Type = Stone }, Dear);
        Send(buyer, 200, new CSMsg_Get_Goods_Req { iType = 103, iPage = 1 });
        Assert.Equal(2, buyer.Records<SCMsg_Goods_Ntfy>(86, 1).Single().goods.Single().iEqpStarNum);
        Send(buyer, 1000, new CSMsg_Get_Item_Info { dConsignmentItemID = lot.Id });
        var told = buyer.Last<cResCommonItem>().record!.itemList.Single();
        Assert.Equal((3, lot.Id, null), (told.bagType, told.extData!.ullZipConsignmentItemId, told.refineData));
    }

    private string File => Path.Combine(Folder, "characters.json");

    private static Visitor Join(PracticeServer server, string name)
    {
        var visitor = new Visitor(server).Enter(name);
        server.World.Get<Growth>().Raise(visitor.Player, 30);
        visitor.Player.Role.Money[Money.Jade] = Dear;
        return visitor;
    }

    private static void Send(Visitor who, int id, ProtoRecord? record)
    {
        who.Say("consign", id, record);
        who.Wait();
    }

    private static void AssertTold(Visitor who, string reason, params object[] values)
    {
        var expected = Bytes(Herald.Float(Starter.Say(reason, values)));
        Assert.Contains(who.Heard.TakeLast(10), message => Bytes(message).SequenceEqual(expected));

        static byte[] Bytes(BinaryMessage message)
        {
            var body = new ByteArray();
            message.Write(body);
            return body.bytes[..body.wpos];
        }
    }

    private (PracticeServer, Visitor, Visitor) Begin()
    {
        var begun = Practising.Server(new Characters(File));
        return (begun, Join(begun, "Seller"), Join(begun, "Buyer"));
    }

    private Lot Offer()
    {
        seller.Player.Role.Items[Place] = new Item { Type = Stone, Count = 5 };
        Send(seller, 300, new CSMsg_Add_Good { iPos = Place, iItemTypeID = Stone, iZipNum = 5, iBPrice = Dear });
        return House.Lots[^1];
    }

    private void FillBag(Visitor who)
    {
        foreach (var place in server.World.Get<Bags>().Bag(who.Player).Places) who.Player.Role.Items[place] = new Item { Type = Letter };
    }

    private sealed class TwoStars : Service
    {
        protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
        {
            entry.extData = new() { paramInfoList = { new() { key = 7, kvList = { new() { subKey = 201, value = "2" } } } } };
            entry.refineData = new();
        }
    }
}
