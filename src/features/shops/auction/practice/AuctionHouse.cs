using ConsignmentAuction;

namespace Lantern.Practice;

/// <summary>Holds what players offer to each other, and moves it through its states until it is bought or taken back.</summary>
public sealed partial class AuctionHouse : Service
{
    public const int ShownFor = 60, OpeningFor = 10, OnSaleFor = 360;

    private const int Window = 86;

    /// <summary>Whoever has the window open.</summary>
    private readonly HashSet<Player> visitors = [];

    /// <summary>A client adds records to those it has, so each line is sent once in a session.</summary>
    private readonly Dictionary<Player, int> linesTold = [];

    public override int Function => 1160;

    public List<Lot> Lots => World.Keep<AuctionShelves>().Lots;

    /// <summary>Add in <c>Start</c> what a player still lacks for his tasks: the categories of these things get a red point.</summary>
    public List<Func<Player, IEnumerable<int>>> Wanted { get; } = [];

    internal bool HasVisitors => visitors.Count > 0;

    /// <summary>The piece is the house's from now on.</summary>
    public Lot Add(long seller, Item piece, int price)
    {
        var lot = new Lot { Id = ++World.Keep<AuctionShelves>().LastId, Seller = seller, Piece = piece, Price = price, Term = OnSaleFor };
        Lots.Add(lot);
        Show(lot);
        return lot;
    }

    protected internal override void EverySecond()
    {
        var now = World.Seconds;
        foreach (var lot in Lots.FindAll(lot => lot.State != LotState.Unsold && lot.Ends <= now))
        {
            // Several at once when the server was off.
            if (lot.State == LotState.Shown) (lot.State, lot.Ends) = (LotState.Opening, lot.Ends + OpeningFor);
            if (lot.State == LotState.Opening && lot.Ends <= now) (lot.State, lot.Ends) = (LotState.OnSale, lot.Ends + lot.Term);
            if (lot.State == LotState.OnSale && lot.Ends <= now) Expire(lot);
            TellSeller(lot, AuctionTalk.OwnChanged);
        }
    }

    protected internal override void Left(Player player)
    {
        visitors.Remove(player);
        linesTold.Remove(player);
    }

    private static void Tell(Player player, AuctionTalk talk, ProtoRecord? record = null) => player.Tell(Window, (int)talk, record);

    private static SCMsg_Good Gone(double id) => new() { dConsignmentItemID = id, iState = (int)LotState.Gone };

    private static SCMsg_Good Good(Player viewer, Lot lot)
    {
        const int Excellence = 7, Stars = 201;
        var stars = Bags.Entry(viewer, lot.Piece, 0).extData?.paramInfoList.Find(group => group.key == Excellence)
            ?.kvList.Find(pair => pair.subKey == Stars)?.value;
        return new SCMsg_Good
        {
            dConsignmentItemID = lot.Id,
            iItemTypeID = lot.Piece.Type,
            iZipNum = lot.Piece.Count,
            iReserverPrice = lot.Price,
            iBuyoutPrice = lot.Price,
            iState = (int)lot.State,
            iCountDown = lot.Ends,
            iMyGoodFlag = lot.Seller == viewer.Role.Id ? 1 : 0,
            iEqpStarNum = Parse.Number(stars ?? ""),
        };
    }

    private Lot? Find(double id) => Lots.Find(lot => lot.Id == id);

    private void Show(Lot lot) => (lot.State, lot.Ends) = (LotState.Shown, World.Seconds + ShownFor);

    /// <summary>Somebody has paid: the money goes to the seller, wherever he is.</summary>
    private void Sell(Lot lot)
    {
        Remove(lot);
        if (lot.IsStock || World.Reach(lot.Seller) is not { } seller) return;
        seller.Reward(new Pile(Money.Jade, lot.Price));
        seller.Keep<AuctionLedger>().Write(AuctionLedger.Sold, lot);
        var name = lot.Row?._name ?? "";
        World.Get<Letters>().Inform(seller, name, Starter.Say("AUCTION_SOLD", name, lot.Piece.Count, lot.Price));
        seller.Did(Deed.Won, Function);
    }

    private void Expire(Lot lot)
    {
        lot.State = LotState.Unsold;
        if (!lot.IsStock && World.Characters.Find(lot.Seller) is { } seller) seller.Keep<AuctionLedger>().Write(AuctionLedger.Unsold, lot);
        else Lots.Remove(lot);
    }

    private void Remove(Lot lot)
    {
        Lots.Remove(lot);
        lot.State = LotState.Gone;
        TellSeller(lot, AuctionTalk.OwnGone);
        foreach (var follower in visitors.Where(player => lot.Followers.Contains(player.Role.Id)))
        {
            Tell(follower, AuctionTalk.FollowedChanged, Gone(lot.Id));
        }
    }

    private void TellSeller(Lot lot, AuctionTalk talk)
    {
        if (!lot.IsStock && World.Players.Find(player => player.Role.Id == lot.Seller) is { } seller) Tell(seller, talk, Good(seller, lot));
    }
}
