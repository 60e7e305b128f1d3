namespace Lantern.Practice;

/// <summary>What characters carry. All that they get or give goes through here.</summary>
public sealed class Bags : Service
{
    public const int DepotStart = 1000;

    /// <summary>Things from this id on are worn.</summary>
    public const int FirstGear = 20000;

    /// <summary>Where a piece of gear is worn.</summary>
    public static int PlaceOf(int type) => -2 * (type / 10000);

    public int BagSize(Player player) => Rules.BagSlots + Added(player);

    public int Count(Player player, int type) => Purse.IsMoney(type)
        ? Purse.Has(player, type)
        : InBag(player).Where(place => place.Value.Type == type).Sum(place => place.Value.Count);

    /// <summary>Whether a thing and all its fellows would find room.</summary>
    public bool HasRoom(Player player, params IEnumerable<Pile> piles)
    {
        var room = BagSize(player) - InBag(player).Count();
        foreach (var pile in piles.GroupBy(one => one.Item).Select(same => new Pile(same.Key, same.Sum(one => one.Count))))
        {
            if (Purse.IsMoney(pile.Item)) continue;
            var left = pile.Count - InBag(player).Where(place => place.Value.Type == pile.Item).Sum(place => Most(pile.Item) - place.Value.Count);
            if (left > 0) room -= (left + Most(pile.Item) - 1) / Most(pile.Item);
        }
        return room >= 0;
    }

    /// <summary>Gives things, money or experience; false, and nothing, when the bag is full.</summary>
    public bool Give(Player player, params IEnumerable<Pile> piles)
    {
        if (!HasRoom(player, piles))
        {
            player.Alert(Starter.Say("EQI_L_10609"));
            return false;
        }
        foreach (var pile in piles)
        {
            if (pile.Item == Purse.Experience) World.Get<Growth>().Learn(player, pile.Count);
            else if (Purse.IsMoney(pile.Item)) World.Get<Purse>().Give(player, pile.Item, pile.Count);
            else Put(player, pile);
        }
        return true;
    }

    /// <summary>Takes things or money; false, and nothing, when some of it is missing.</summary>
    public bool Take(Player player, params IEnumerable<Pile> piles)
    {
        var needed = piles.GroupBy(pile => pile.Item).Select(same => new Pile(same.Key, same.Sum(pile => pile.Count))).ToArray();
        if (needed.FirstOrDefault(pile => pile.Count < 0 || Count(player, pile.Item) < pile.Count) is { Item: > 0 } missing)
        {
            player.Alert(Starter.Say("Relive_MoneyTip", JsonDB.Get_itemdefDB(missing.Item)?._name ?? ""));
            return false;
        }
        foreach (var pile in needed)
        {
            if (Purse.IsMoney(pile.Item)) World.Get<Purse>().Give(player, pile.Item, -pile.Count);
            else Remove(player, pile);
        }
        return true;
    }

    /// <summary>Takes some of what lies in one place.</summary>
    public void TakeFrom(Player player, int position, int count)
    {
        var item = player.Role.Items[position];
        item.Count -= count;
        if (item.Count <= 0) player.Role.Items.Remove(position);
        Tell(player, position);
    }

    public void TellSizes(Player player) => player.Tell(new cNotifySlotAdd
    {
        mBagBasicSize = Rules.BagSlots, mBagSlotAdd = Added(player),
        mDepotBasicSize = Rules.DepotSlots, mDepotSlotAdd = MoreRoom.Bought(player).Depot,
    });

    /// <summary>Shows what lies in these places now.</summary>
    public void Tell(Player player, params IEnumerable<int> positions) => Tell(player, positions.Select(position => Entry(player, position)));

    protected internal override void Greet(Player player)
    {
        TellSizes(player);
        Tell(player, player.Role.Items.Keys.ToArray());
    }

    protected internal override void Levelled(Player player) => TellSizes(player);

    [Answer]
    private void Move(Player player, cReqItemPositionExchange ask)
    {
        var items = player.Role.Items;
        if (!items.TryGetValue(ask.from, out var item) || !IsOpen(player, ask.from) || !IsOpen(player, ask.to) || ask.from == ask.to) return;
        if (items.TryGetValue(ask.to, out var other) && other.Type == item.Type && other.Count + item.Count <= Most(item.Type))
        {
            other.Count += item.Count;
            items.Remove(ask.from);
        }
        else
        {
            items.Remove(ask.from);
            if (other is not null) items[ask.from] = other;
            items[ask.to] = item;
        }
        Tell(player, ask.from, ask.to);
    }

    [Answer]
    private void Destroy(Player player, cReqDestoryItem ask)
    {
        if (Owns(player, ask.position, ask.type_id) is { } item) TakeFrom(player, ask.position, item.Count);
    }

    [Answer]
    private void Drop(Player player, cReqDropItem ask)
    {
        if (Owns(player, ask.pos, ask.type_id) is { } item) TakeFrom(player, ask.pos, item.Count);
    }

    /// <summary>Puts piles together and lays everything in order: bag 0, depot 1.</summary>
    [Answer]
    private void Sort(Player player, cReqSortItem ask)
    {
        var start = ask.flags == 1 ? DepotStart : 0;
        var size = ask.flags == 1 ? DepotSize(player) : BagSize(player);
        var items = player.Role.Items;
        var old = items.Where(place => place.Key >= start && place.Key < start + size).ToArray();
        foreach (var place in old) items.Remove(place.Key);
        var next = start;
        foreach (var kind in old.GroupBy(place => (place.Value.Type, place.Value.Bound)).OrderBy(kind => kind.Key))
        {
            for (var left = kind.Sum(place => place.Value.Count); left > 0; left -= Most(kind.Key.Type))
            {
                items[next++] = new Item { Type = kind.Key.Type, Bound = kind.Key.Bound, Count = Math.Min(left, Most(kind.Key.Type)) };
            }
        }
        player.Tell(new S_C_Sort_Item_Begin { value = ask.flags });
        Tell(player, old.Select(place => place.Key).Union(Enumerable.Range(start, next - start)).Order().ToArray());
        player.Tell(new S_C_Sort_Item_End { value = ask.flags });
    }

    /// <summary>What lies in the bag or the depot at a place, if it is what the client believes.</summary>
    public static Item? Owns(Player player, int position, int type) =>
        position >= 0 && player.Role.Items.TryGetValue(position, out var item) && item.Type == type ? item : null;

    private static IEnumerable<KeyValuePair<int, Item>> InBag(Player player) =>
        player.Role.Items.Where(place => place.Key is >= 0 and < DepotStart);

    private bool IsOpen(Player player, int position) =>
        (position >= 0 && position < BagSize(player)) || (position >= DepotStart && position < DepotStart + DepotSize(player));

    private int Most(int type) => type >= FirstGear ? 1 : Rules.MostInPile;

    private int DepotSize(Player player) => Rules.DepotSlots + MoreRoom.Bought(player).Depot;

    /// <summary>Places that came with levels or were bought.</summary>
    private static int Added(Player player) =>
        JsonDB.level_bag_slotDBDict.Values.Where(row => row._level <= player.Level).Sum(row => row._slotcount) + MoreRoom.Bought(player).Bag;

    private void Put(Player player, Pile pile)
    {
        var left = pile.Count;
        var touched = new List<item.SingleItemData>();
        for (var position = 0; left > 0 && position < BagSize(player); position++)
        {
            var fresh = !player.Role.Items.TryGetValue(position, out var item);
            if (fresh) item = new Item { Type = pile.Item, Count = 0, Created = (int)World.Time.ToUnixTimeSeconds() };
            if (item!.Type != pile.Item || item.Bound || item.Count >= Most(pile.Item)) continue;
            var some = Math.Min(left, Most(pile.Item) - item.Count);
            (item.Count, left) = (item.Count + some, left - some);
            player.Role.Items[position] = item;
            touched.Add(Entry(player, position, some));
        }
        Tell(player, touched);
        World.Each(service => service.Got(player, pile));
    }

    private void Remove(Player player, Pile pile)
    {
        var left = pile.Count;
        foreach (var (position, item) in InBag(player).Where(place => place.Value.Type == pile.Item).ToArray())
        {
            var some = Math.Min(left, item.Count);
            if (some > 0) TakeFrom(player, position, some);
            left -= some;
        }
    }

    /// <summary>What lies in a place. With <paramref name="fresh"/> the client says how many have just come.</summary>
    internal static item.SingleItemData Entry(Player player, int position, int fresh = 0)
    {
        var item = player.Role.Items.GetValueOrDefault(position);
        var power = item is null ? 0 : JsonDB.Get_itemdefDB(item.Type)?._combat_effectiveness ?? 0;
        return new item.SingleItemData
        {
            bagType = 1,
            typeId = item?.Type ?? 0,
            pos = position,
            baseData = new item.BaseData
            {
                zipNum = item?.Count ?? 0, itemFlags = item is { Bound: true } ? 1 : 0, showFlags = fresh,
                ce = power, equipCE = power, createTime = item?.Created ?? 0,
            },
        };
    }

    private static void Tell(Player player, IEnumerable<item.SingleItemData> entries)
    {
        var list = new item.s_c_item_list_res { finish = true };
        list.itemList.AddRange(entries);
        player.Tell(new cResCommonItem { record = list });
    }
}
