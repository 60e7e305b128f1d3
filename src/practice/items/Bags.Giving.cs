namespace Lantern.Practice;

public sealed partial class Bags
{
    /// <summary>Whether a thing and all its fellows would find room.</summary>
    public bool HasRoom(Player player, params IEnumerable<Pile> piles) => HasRoom(player, Wanted(piles));

    /// <param name="into">A store in place of each thing's own bag.</param>
    public bool HasRoom(Player player, IEnumerable<Item> pieces, SideBag? into = null) => pieces
        .Where(piece => !Purse.IsMoney(piece.Type))
        .GroupBy(piece => into ?? HomeOf(player, piece.Type))
        .All(home => PlacesNeeded(player, home.Key, home) <= home.Key.Room(player));

    /// <summary>Gives things, money or experience; false, and nothing, when the bag is full.</summary>
    public bool Give(Player player, params IEnumerable<Pile> piles) => Give(player, piles, null);

    public bool Give(Player player, IEnumerable<Pile> piles, SideBag? into)
    {
        var gifts = piles.Where(pile => pile.Count > 0).ToArray();
        if (!HasRoom(player, Wanted(gifts), into)) return RefuseFull(player);
        foreach (var pile in gifts) Deliver(player, [.. Pieces(pile)], into, pile.Untold);
        return true;
    }

    /// <summary>Hands over pieces that exist already, with all that is kept of them; false, and nothing, when there is no room.</summary>
    public bool Put(Player player, IEnumerable<Item> pieces, SideBag? into = null)
    {
        var all = pieces.ToArray();
        if (!HasRoom(player, all, into)) return RefuseFull(player);
        foreach (var piece in all) Deliver(player, [piece], into);
        return true;
    }

    /// <summary>Makes new things, as many to a piece as lie in one place, and lets services give them their state.</summary>
    public IEnumerable<Item> Pieces(Pile pile)
    {
        var most = Purse.IsMoney(pile.Item) ? int.MaxValue : Most(pile.Item);
        for (var left = pile.Count; left > 0; left -= most)
        {
            var piece = new Item { Type = pile.Item, Count = Math.Min(left, most), Bound = pile.Bound, Created = World.Seconds };
            if (!Purse.IsMoney(pile.Item)) World.Each(service => service.Made(piece));
            yield return piece;
        }
    }

    private static IEnumerable<Item> Wanted(IEnumerable<Pile> piles) =>
        piles.Where(pile => pile.Count > 0).Select(pile => new Item { Type = pile.Item, Count = pile.Count, Bound = pile.Bound });

    private long PlacesNeeded(Player player, SideBag home, IEnumerable<Item> pieces)
    {
        var needed = 0L;
        foreach (var same in pieces.GroupBy(piece => (piece.Type, piece.Bound, Own: piece.Kept.IsEmpty ? null : piece)))
        {
            var most = Most(same.Key.Type);
            var space = home.Of(player).Where(place => place.Value.Joins(same.First())).Sum(place => Math.Max(0, most - place.Value.Count));
            needed += (Math.Max(0, same.Sum(piece => (long)piece.Count) - space) + most - 1) / most;
        }
        return needed;
    }

    /// <summary>Pieces of one kind.</summary>
    private void Deliver(Player player, Item[] pieces, SideBag? into, bool untold = false)
    {
        var pile = new Pile(pieces[0].Type, pieces.Sum(piece => piece.Count)) { Bound = pieces[0].Bound };
        if (pile.Item == Money.Experience) World.Get<Growth>().Learn(player, pile.Count);
        else if (Purse.IsMoney(pile.Item)) World.Get<Purse>().Give(player, pile.Item, pile.Count, untold);
        else
        {
            var touched = new List<item.SingleItemData>();
            var homeless = pieces.Where(piece => !Lay(player, piece, into ?? HomeOf(player, pile.Item), touched)).ToList();
            // Whoever fills a store shows it himself.
            if (untold || into is not null) foreach (var entry in touched) entry.baseData!.showFlags = 0;
            Tell(player, touched);
            // What came just before, or what somebody gave on hearing of it, may have taken the room.
            if (homeless.Count > 0)
            {
                World.Get<Letters>().Send(player.Role, Starter.Say("WORLD_NO_ROOM_TITLE"), Starter.Say("WORLD_NO_ROOM_TEXT"), homeless);
                pile = pile with { Count = pile.Count - homeless.Sum(piece => piece.Count) };
            }
            if (pile.Count > 0) World.Each(service => service.Got(player, pile));
        }
        player.Did(Deed.Got, pile.Item, pile.Count);
    }

    /// <summary>Fills up piles, then takes an empty place; false when something of the piece is left over.</summary>
    private bool Lay(Player player, Item piece, SideBag home, List<item.SingleItemData> touched)
    {
        foreach (var (position, other) in home.Of(player).Where(place => place.Value.Joins(piece)))
        {
            var some = Math.Min(piece.Count, Most(piece.Type) - other.Count);
            if (some <= 0) continue;
            (other.Count, piece.Count) = (other.Count + some, piece.Count - some);
            touched.Add(Entry(player, position, some));
        }
        if (piece.Count == 0) return true;
        if (home.Free(player) is not { } free) return false;
        player.Role.Items[free] = piece;
        touched.Add(Entry(player, free, piece.Count));
        return true;
    }
}
