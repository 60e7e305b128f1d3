using ConsignmentAuction;

namespace Lantern.Practice;

// Lists, details, following and buying.
public sealed partial class AuctionHouse
{
    private const int PerPage = 6, MostFollowed = 30, LongestSearch = 15;
    private const int OwnList = 0, BuyList = 101, FollowedList = 102, ShownList = 103, CategoriesList = 104;
    private const int CategoryLists = 200, LastCategoryList = 499;
    private const int ConsignedThings = 3;

    private static bool IsListed(Lot lot, bool onSale) =>
        onSale ? lot.State == LotState.OnSale : lot.State is LotState.Shown or LotState.Opening;

    /// <summary>What fits into the search box. Many things share it, as all forms of a piece do, and a search names only one.</summary>
    private static string? AsSearched(itemdefDB? row) => row?._name[..Math.Min(row._name.Length, LongestSearch)];

    [Answer("consign", 100)]
    private void Enter(Player player)
    {
        visitors.Add(player);
        World.Get<AuctionTraders>().Restock();
        Tell(player, AuctionTalk.Followed, new SCMsg_Attentions { aAttents = [.. FollowedBy(player).Select(lot => (double)lot.Id)] });
        MarkWanted(player);
    }

    private void MarkWanted(Player player)
    {
        var things = Wanted.SelectMany(ask => ask(player));
        var wanted = things.Select(thing => JsonDB.Get_itemdefDB(thing)?._tag_items_type ?? 0).Where(tag => tag > 0).Distinct().ToList();
        Tell(player, AuctionTalk.Wanted, new SCMsg_RunBusinessRedPoint { iType = wanted, iListLen = wanted.Count });
    }

    [Answer("consign", 101)]
    private void Leave(Player player) => visitors.Remove(player);

    [Answer("consign", 200)]
    private void List(Player player, CSMsg_Get_Goods_Req ask)
    {
        if (ask.iPage == 0)
        {
            var named = ask.aConsignmentItemID.Take(MostFollowed).Select(id => Find(id) is { } lot ? Good(player, lot) : Gone(id));
            Tell(player, AuctionTalk.Page, new SCMsg_Goods_Ntfy { iType = ask.iType, iPage = ask.iPage, goods = [.. named] });
            return;
        }
        var lots = Chosen(player, ask).ToList();
        // Nobody asks for a second page of these.
        var size = ask.iType is OwnList or FollowedList ? MostFollowed : PerPage;
        var page = lots.Chunk(size).ElementAtOrDefault(ask.iPage - 1) ?? [];
        Tell(player, AuctionTalk.Page, new SCMsg_Goods_Ntfy
        {
            iType = ask.iType, iPage = ask.iPage, iAllNum = lots.Count, goods = [.. page.Select(lot => Good(player, lot))],
        });
    }

    /// <summary>The filter reads 1LLLQQKK: from which level, of which quality, and 1 for goods on sale or 2 for those on show.</summary>
    private IEnumerable<Lot> Chosen(Player player, CSMsg_Get_Goods_Req ask)
    {
        if (ask.iType == OwnList) return OfferedBy(player);
        if (ask.iType == FollowedList) return FollowedBy(player).Where(lot => lot.State != LotState.Unsold);
        var (level, quality) = (ask.iTypeParam / 10000 % 1000, ask.iTypeParam / 100 % 100);
        var onSale = ask.iType == BuyList || ask.iType != ShownList && ask.iTypeParam % 100 != 2;
        return Lots
            .Where(lot => IsListed(lot, onSale) && lot.Row is { } row && Belongs(row))
            .Where(lot => Math.Max(1, lot.Row!._need_level) >= level && (quality == 0 || lot.Row._quality == quality))
            .OrderBy(lot => lot.IsStock);

        bool Belongs(itemdefDB row) => ask.iType switch
        {
            BuyList or ShownList => true,
            CategoriesList => ask.aConsignmentItemID.Contains(row._tag_items_type),
            > CategoryLists and <= LastCategoryList => row._tag_items_type == ask.iType - CategoryLists,
            _ => AsSearched(row) == AsSearched(JsonDB.Get_itemdefDB(ask.iType)),
        };
    }

    private IEnumerable<Lot> FollowedBy(Player player) => Lots.Where(lot => lot.Followers.Contains(player.Role.Id));

    [Answer("consign", 1200)]
    private void Count(Player player, CSMsg_Get_Goods_Putaway_Num ask)
    {
        var counts = Lots.Where(lot => IsListed(lot, ask.iGetLabelType == 1)).ToLookup(lot => lot.Row?._tag_items_type);
        Tell(player, AuctionTalk.Counts, new SCMsg_Goods_Putaway_Num
        {
            putawayInfo = [.. ask.iType.Select(tag => new GoodsPutawayNumInfo { iType = tag, iNume = counts[tag].Count() })],
        });
    }

    [Answer("consign", 1000)]
    private void Detail(Player player, CSMsg_Get_Item_Info ask)
    {
        if (Present(player, ask.dConsignmentItemID) is not { } lot) return;
        var entry = Bags.Entry(player, lot.Piece, 0);
        var basis = entry.baseData!;
        player.Tell(new S_C_Consign_Item_Change_Ntfy
        {
            consignmentId = lot.Id,
            mTypeID = entry.typeId,
            mDuraMax = basis.durationMax,
            mDuration = basis.duration,
            mValidation = basis.useValidate,
            mRemainTime = basis.remainTime,
            mItemFlags = basis.itemFlags,
            addPower = basis.addPower,
            addDefence = basis.addDefence,
            mZipNum = basis.zipNum,
            mComat_effectiveness = basis.ce,
        });
        // Only these two blocks can name a good; the others would be taken for news of the viewer's own bag.
        if (entry.extAttr is { } attributes) attributes.ullZipConsignmentItemId = lot.Id;
        if (entry.extData is { } extra) extra.ullZipConsignmentItemId = lot.Id;
        var blocks = new item.SingleItemData { bagType = ConsignedThings, typeId = entry.typeId };
        (blocks.extAttr, blocks.extData) = (entry.extAttr, entry.extData);
        player.Tell(new cResCommonItem { record = new item.s_c_item_list_res { itemList = { blocks } } });
        Tell(player, AuctionTalk.Details, ask);
    }

    [Answer("consign", 500)]
    private void Follow(Player player, CSMsg_Attention ask)
    {
        if (Present(player, ask.dConsignmentItemID) is not { } lot) return;
        if (FollowedBy(player).Count(other => other != lot && other.State != LotState.Unsold) >= MostFollowed)
        {
            player.Refuse("AUCTION_FOLLOW_MOST", MostFollowed);
            return;
        }
        lot.Followers.Add(player.Role.Id);
        Tell(player, AuctionTalk.Following, ask);
    }

    [Answer("consign", 501)]
    private void Unfollow(Player player, CSMsg_Attention ask)
    {
        Find(ask.dConsignmentItemID)?.Followers.Remove(player.Role.Id);
        Tell(player, AuctionTalk.NotFollowing, ask);
    }

    [Answer("consign", 400)]
    private void Buy(Player player, CSMsg_Bid_Good ask)
    {
        if (Present(player, ask.dConsignmentItemID) is not { } lot) return;
        if (!MayBuy(player, lot, ask.iNewPrice) || !player.HandOver(new Pile(Money.Jade, lot.Price)))
        {
            Tell(player, AuctionTalk.Changed, Good(player, lot));
            return;
        }
        player.Keep<AuctionLedger>().Write(AuctionLedger.Bought, lot);
        Sell(lot);
        // Last, since a piece that joins a pile is used up by it.
        World.Get<Bags>().Put(player, [lot.Piece]);
        player.Did(Deed.Played, Function);
        // It may have been the last thing that he was sent for.
        MarkWanted(player);
        Tell(player, AuctionTalk.Changed, Gone(lot.Id));
    }

    private bool MayBuy(Player player, Lot lot, int shownPrice)
    {
        if (lot.Seller == player.Role.Id) return player.Refuse("TIP_AUCTIONBUYPANEL_CANNOTBUYYOURSELFITEMS");
        if (lot.State == LotState.Unsold) return player.Refuse("AUCTION_GONE");
        if (lot.State != LotState.OnSale) return player.Refuse("TIP_AUCTIONBUYPANEL_CANNOTBUYTIPS");
        if (lot.Price != shownPrice) return player.Refuse("AUCTION_NEW_PRICE");
        return World.Get<Bags>().HasRoom(player, [lot.Piece], null) || Bags.RefuseFull(player);
    }

    /// <summary>The good, or he hears that it is gone and his cell goes with it.</summary>
    private Lot? Present(Player player, double id)
    {
        if (Find(id) is { } lot) return lot;
        player.Refuse("AUCTION_GONE");
        Tell(player, AuctionTalk.Changed, Gone(id));
        return null;
    }
}
