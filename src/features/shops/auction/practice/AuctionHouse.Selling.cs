using ConsignmentAuction;

namespace Lantern.Practice;

// The seller's shelf, his records, and what is sold for silver on the spot.
public sealed partial class AuctionHouse
{
    private const int HighestPrice = 9_999_999;
    private const int SaleRecords = 1;

    private static int MostGoods => JsonDB.Get_auction_tag_defDB(1)?._max_num ?? 0;

    private static bool IsPriced(Player player, int type, int count, int price)
    {
        var least = Math.Max(1, (long)count * (JsonDB.Get_itemdefDB(type)?._consign_price ?? 0));
        if (price < least) return player.Refuse("TIP_AUCTIONSHELVEPANEL_PRICEOUTMINTIPS", least);
        return price <= HighestPrice || player.Refuse("TIP_AUCTIONSHELVEPANEL_PRICEOUTMAXTIPS", HighestPrice);
    }

    private IEnumerable<Lot> OfferedBy(Player player) => Lots.Where(lot => lot.Seller == player.Role.Id);

    [Answer("consign", 300)]
    private void PutUp(Player player, CSMsg_Add_Good ask)
    {
        if (!MayPutUp(player, ask)) return;
        var lot = Add(player.Role.Id, World.Get<Bags>().TakeFrom(player, ask.iPos, ask.iZipNum), ask.iBPrice);
        TellSeller(lot, AuctionTalk.OwnAdded);
        player.Did(Deed.Played, Function);
    }

    private bool MayPutUp(Player player, CSMsg_Add_Good ask)
    {
        if (Bags.Owns(player, ask.iPos, ask.iItemTypeID) is not { } piece) return player.Refuse("AUCTION_NOT_THERE");
        if (JsonDB.Get_itemdefDB(piece.Type) is not { _can_putaway: 1, _tag_items_type: > 0 })
        {
            return player.Refuse("TIP_AUCTIONBUYPANEL_CANNOTSELLTIPS");
        }
        if (piece.Bound) return player.Refuse("AUCTION_BOUND");
        if (ask.iZipNum < 1) return player.Refuse("TIP_AUCTIONSHELVEPANEL_OUTMINTIPS1");
        if (ask.iZipNum > piece.Count) return player.Refuse("TIP_AUCTIONSHELVEPANEL_NUMMAXTIPS");
        // A part of it would lose what is kept of the whole, such as its time limit.
        if (ask.iZipNum < piece.Count && !piece.Kept.IsEmpty) return player.Refuse("TIP_AUCTIONSHELVEPANEL_NUMTIPS");
        if (OfferedBy(player).Count() >= MostGoods) return player.Refuse("TIP_AUCTIONSHELVEPANEL_ITEMMAXTIPS");
        return IsPriced(player, piece.Type, ask.iZipNum, ask.iBPrice);
    }

    [Answer("consign", 600)]
    private void TakeDown(Player player, CSMsg_On_Off_Sale ask)
    {
        if (Own(player, ask.dConsignmentItemID) is not { } lot) return;
        var bags = World.Get<Bags>();
        if (IsListed(lot, onSale: false)) player.Refuse("AUCTION_STILL_SHOWN");
        else if (!bags.HasRoom(player, [lot.Piece], null)) Bags.RefuseFull(player);
        else
        {
            player.Keep<AuctionLedger>().Write(AuctionLedger.TakenBack, lot);
            Remove(lot);
            bags.Put(player, [lot.Piece]);
        }
    }

    [Answer("consign", 700)]
    private void Reprice(Player player, CSMsg_Change_Consignment_Price ask)
    {
        if (Own(player, ask.dConsignmentItemID) is not { } lot) return;
        if (lot.State != LotState.Unsold) player.Refuse("AUCTION_STILL_OFFERED");
        else if (IsPriced(player, lot.Piece.Type, lot.Piece.Count, ask.iBPrice))
        {
            (lot.Price, lot.IsRepriced) = (ask.iBPrice, true);
            return;
        }
        lot.IsRepriced = false;
    }

    /// <summary>Always follows a new price. When that was refused he knows why, and the good stays off sale.</summary>
    [Answer("consign", 601)]
    private void OfferAgain(Player player, CSMsg_On_Off_Sale ask)
    {
        if (Find(ask.dConsignmentItemID) is not { IsRepriced: true } lot || lot.Seller != player.Role.Id) return;
        lot.IsRepriced = false;
        Show(lot);
        TellSeller(lot, AuctionTalk.OwnChanged);
    }

    private Lot? Own(Player player, double id)
    {
        if (Find(id) is { } lot && lot.Seller == player.Role.Id) return lot;
        player.Refuse("AUCTION_GONE");
        return null;
    }

    [Answer("consign", 800)]
    private void Records(Player player, CSMsg_Get_Rec_Info ask)
    {
        var ledger = player.Keep<AuctionLedger>();
        var untold = ledger.Lines.TakeLast(ledger.Written - linesTold.GetValueOrDefault(player));
        linesTold[player] = ledger.Written;
        Tell(player, AuctionTalk.Records, new SCMsg_Events_Ntfy { iEventType = SaleRecords, Events = [.. untold.Select(Event)] });

        static SCMsg_Event Event(AuctionLedger.Line line) =>
            new() { iOptFlag = line.Kind, iParam1 = line.Item, iParam2 = line.Count, iParam3 = line.Price };
    }

    /// <summary>Whole piles, and all of them or none.</summary>
    [Answer("consign", 1100)]
    private void HandIn(Player player, CSMsg_Retrieves ask)
    {
        var things = ask.nodes.DistinctBy(node => node.iPos).Select(node => (
            Position: node.iPos,
            Count: Bags.Owns(player, node.iPos, node.iItemTypeID)?.Count ?? 0,
            Each: JsonDB.Get_itemdefDB(node.iItemTypeID)?._retrieve_price ?? 0)).ToList();
        if (things.Exists(thing => thing.Count == 0)) player.Refuse("AUCTION_NOT_THERE");
        else if (things.Exists(thing => thing.Each <= 0)) player.Refuse("TIP_AUCTIONBUYPANEL_CANNOTSELLTIPS");
        else
        {
            foreach (var thing in things) World.Get<Bags>().TakeFrom(player, thing.Position, thing.Count);
            var sum = things.Sum(thing => (long)thing.Each * thing.Count);
            player.Reward(new Pile(Money.Silver, (int)Math.Min(sum, int.MaxValue)));
            Tell(player, AuctionTalk.HandedIn, ask);
        }
    }
}
