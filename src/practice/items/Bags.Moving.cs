namespace Lantern.Practice;

public sealed partial class Bags
{
    private const int DepotFlag = 1;

    /// <summary>Exchanges what lies in two places, of which one may be empty. The caller knows what may lie there.</summary>
    public void Swap(Player player, int one, int other)
    {
        var items = player.Role.Items;
        items.Remove(one, out var first);
        items.Remove(other, out var second);
        if (first is not null) items[other] = first;
        if (second is not null) items[one] = second;
        Tell(player, one, other);
    }

    /// <summary>Moves a piece from where it is worn or stored into its own bag; false, and it stays, when there is no room.</summary>
    public bool BringBack(Player player, int position)
    {
        if (!player.Role.Items.TryGetValue(position, out var piece)) return false;
        if (!HasRoom(player, [piece], null)) return RefuseFull(player);
        player.Role.Items.Remove(position);
        List<item.SingleItemData> touched = [Entry(player, position)];
        Lay(player, piece, HomeOf(player, piece.Type), touched);
        // It is nothing new to him.
        foreach (var entry in touched) entry.baseData!.showFlags = 0;
        Tell(player, touched);
        return true;
    }

    /// <summary>Puts piles together and lays everything in order. Each piece stays what it is.</summary>
    public void Sort(Player player, SideBag bag)
    {
        var items = player.Role.Items;
        var old = bag.Of(player).ToArray();
        foreach (var place in old) items.Remove(place.Key);
        var sorted = new List<Item>();
        foreach (var piece in old.Select(place => place.Value).OrderBy(piece => (piece.Type, piece.Bound, !piece.Kept.IsEmpty)))
        {
            if (sorted is [.., var last] && last.Joins(piece))
            {
                var some = Math.Clamp(Most(piece.Type) - last.Count, 0, piece.Count);
                (last.Count, piece.Count) = (last.Count + some, piece.Count - some);
            }
            if (piece.Count > 0) sorted.Add(piece);
        }
        for (var i = 0; i < sorted.Count; i++) items[bag.First + i] = sorted[i];
        Tell(player, old.Select(place => place.Key).Union(bag.Places.Take(sorted.Count)).Order().ToArray());
    }

    [Answer]
    private void Sort(Player player, cReqSortItem ask)
    {
        player.Tell(new S_C_Sort_Item_Begin { value = ask.flags });
        Sort(player, sideBags.Find(bag => bag.SortFlag == ask.flags) ?? (ask.flags == DepotFlag ? Depot(player) : Bag(player)));
        player.Tell(new S_C_Sort_Item_End { value = ask.flags });
    }

    /// <summary>Within bag and depot, or within one side bag; any other move is a feature's.</summary>
    [Answer]
    private void Move(Player player, cReqItemPositionExchange ask)
    {
        var items = player.Role.Items;
        if (!items.TryGetValue(ask.from, out var item) || ask.from == ask.to) return;
        if (!(IsOpen(player, ask.from) && IsOpen(player, ask.to)) && !sideBags.Exists(bag => bag.Has(ask.from) && bag.Has(ask.to)))
        {
            World.First(player, service => service.Move(player, ask.from, ask.to));
        }
        else if (items.TryGetValue(ask.to, out var other) && other.Joins(item) && other.Count + item.Count <= Most(item.Type))
        {
            other.Count += item.Count;
            items.Remove(ask.from);
            Tell(player, ask.from, ask.to);
        }
        else if (items.ContainsKey(ask.to) && Depot(player).Has(ask.from) != Depot(player).Has(ask.to))
        {
            // He names a place that looks empty. On a slow line the thing before has come there since.
            var (into, full) = Depot(player).Has(ask.to) ? (Depot(player), "ALERT_DEPOT_ROOM_NOT_ENOUGH") : (Bag(player), "EQI_L_10609");
            if (into.Free(player) is { } free) Swap(player, ask.from, free);
            else player.Refuse(full);
        }
        else Swap(player, ask.from, ask.to);
    }

    private bool IsOpen(Player player, int position) => Bag(player).Has(position) || Depot(player).Has(position);
}
