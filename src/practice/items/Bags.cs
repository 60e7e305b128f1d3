namespace Lantern.Practice;

/// <summary>What characters carry. All that they get or give goes through here.</summary>
public sealed partial class Bags : Service
{
    public const int DepotStart = 1000;

    /// <summary>Things from this id on are worn, unless a side bag takes them.</summary>
    public const int FirstGear = 20000;

    private const int OwnThings = 1;

    private readonly List<SideBag> sideBags = [];

    /// <summary>A place on the character: below 0, and from 18001 on for gear with god power.</summary>
    public static bool IsWorn(int position) => position is < 0 or > 18000 and < 20000;

    public static bool IsInBag(int position) => position is >= 0 and < DepotStart;

    /// <summary>Where a piece of gear is worn.</summary>
    public static int PlaceOf(int type) => -2 * (type / 10000);

    public static bool RefuseFull(Player player) => player.Refuse("EQI_L_10609");

    /// <summary>What lies at a place of the bag, the depot or a side bag, if it is what the client believes. Never what is worn.</summary>
    public static Item? Owns(Player player, int position, int type) =>
        player.Role.Items.TryGetValue(position, out var item) && item.Type == type
        && (position is >= 0 and < 2 * DepotStart || player.World.Get<Bags>().sideBags.Exists(bag => bag.Has(position))) ? item : null;

    public void Add(SideBag bag)
    {
        if (bag.First < 2 * DepotStart || sideBags.Exists(other => other.Has(bag.First) || bag.Has(other.First)))
        {
            throw new InvalidOperationException($"The places from {bag.First} on belong to another bag.");
        }
        sideBags.Add(bag);
    }

    public SideBag SideBagAt(int position) => sideBags.Find(bag => bag.Has(position))
        ?? throw new ArgumentOutOfRangeException(nameof(position), position, "No side bag lies there.");

    public int BagSize(Player player) => Rules.BagSlots + MoreRoom.InBag(player);

    public SideBag Bag(Player player) => new(0, BagSize(player));

    public SideBag Depot(Player player) => new(DepotStart, Rules.DepotSlots + MoreRoom.InDepot(player));

    /// <summary>Where things of a kind come to lie.</summary>
    public SideBag HomeOf(Player player, int type) => SideBagOf(type) ?? Bag(player);

    /// <summary>How many lie in one place.</summary>
    public int Most(int type) => (SideBagOf(type)?.Piles ?? type < FirstGear) ? Rules.MostInPile : 1;

    public int Count(Player player, int type)
    {
        if (Purse.IsMoney(type)) return Purse.Has(player, type);
        // Red points ask this a thousand times a second, and by number a list is read several times faster.
        var (items, home, count) = (player.Role.Items, SideBagOf(type) ?? WholeBag, 0);
        for (var i = 0; i < items.Count; i++)
        {
            if (items.GetValueAtIndex(i) is var item && item.Type == type && home.Has(items.GetKeyAtIndex(i))) count += item.Count;
        }
        return count;
    }

    public void TellSizes(Player player) => player.Tell(new cNotifySlotAdd
    {
        mBagBasicSize = Rules.BagSlots, mBagSlotAdd = MoreRoom.InBag(player),
        mDepotBasicSize = Rules.DepotSlots, mDepotSlotAdd = MoreRoom.InDepot(player),
    });

    /// <summary>Shows what lies in these places now: call it after changing a piece's state.</summary>
    public void Tell(Player player, params IEnumerable<int> positions) =>
        Tell(player, positions.Select(position => Entry(player, position)));

    /// <summary>What lies in a place. With <paramref name="fresh"/> the client says how many have just come.</summary>
    public static item.SingleItemData Entry(Player player, int position, int fresh = 0) =>
        Entry(player, player.Role.Items.GetValueOrDefault(position), position, fresh);

    /// <summary>A piece as clients see it, wherever it is: also in a letter or on a shelf.</summary>
    public static item.SingleItemData Entry(Player owner, Item? piece, int position, int fresh = 0)
    {
        var power = piece is null ? 0 : JsonDB.Get_itemdefDB(piece.Type)?._combat_effectiveness ?? 0;
        var entry = new item.SingleItemData
        {
            bagType = OwnThings,
            typeId = piece?.Type ?? 0,
            pos = position,
            baseData = new item.BaseData
            {
                zipNum = piece?.Count ?? 0, itemFlags = piece is { Bound: true } ? 1 : 0, showFlags = fresh,
                ce = power, equipCE = power, createTime = piece?.Created ?? 0,
            },
        };
        if (piece is not null) owner.World.Each(service => service.Describe(owner, piece, entry));
        return entry;
    }

    /// <summary>Bags that hold all things of a range of ids are rows; a feature adds others itself.</summary>
    protected internal override void Start()
    {
        foreach (var row in Starter.Rows("sidebags.csv"))
        {
            var (from, to) = (row.Whole("from"), row.Whole("to"));
            Add(new SideBag(row.Whole("first"), row.Whole("size"), thing => thing._item_id >= from && thing._item_id <= to));
        }
    }

    protected internal override void Greet(Player player)
    {
        TellSizes(player);
        Tell(player, player.Role.Items.Keys.ToArray());
    }

    protected internal override void Levelled(Player player) => TellSizes(player);

    private SideBag? SideBagOf(int type) =>
        sideBags.Count > 0 && JsonDB.Get_itemdefDB(type) is { } row ? sideBags.Find(bag => bag.Holds?.Invoke(row) == true) : null;

    /// <summary>Also in cells of the bag that are locked again.</summary>
    private IEnumerable<KeyValuePair<int, Item>> Lying(Player player, int type) =>
        (SideBagOf(type) ?? WholeBag).Of(player).Where(place => place.Value.Type == type);

    private static SideBag WholeBag { get; } = new(0, DepotStart);

    private static void Tell(Player player, IEnumerable<item.SingleItemData> entries)
    {
        // A message has a greatest length, and a grown character owns much.
        const int Portion = 200;
        var portions = entries.Chunk(Portion).DefaultIfEmpty([]).ToArray();
        foreach (var portion in portions)
        {
            player.Tell(new cResCommonItem
            {
                record = new item.s_c_item_list_res { finish = portion == portions[^1], itemList = [.. portion] },
            });
        }
    }
}
