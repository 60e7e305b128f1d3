namespace Lantern.Practice;

/// <summary>Turns things from the bag into what their rows say they are worth.</summary>
public sealed class Selling : Service
{
    private const int Level = 1, Quality = 2, Phase = 3, GodPowerQuality = 4, Automatic = 5;
    private const int NoLimit = -1;

    /// <summary>Gear made within this second. What has had an owner before is never sold unasked.</summary>
    private readonly HashSet<Item> brandNew = [];

    protected internal override void Made(Item piece)
    {
        if (IsPlainGear(piece.Type)) brandNew.Add(piece);
    }

    protected internal override void EverySecond() => brandNew.Clear();

    protected internal override void Got(Player player, Pile pile)
    {
        if (!IsPlainGear(pile.Item) || !SellsByItself(player)) return;
        // He is offered to put one on. More of them would fill his bag while he is away.
        var spared = JsonDB.Get_itemdefDB(pile.Item) is { } row && Gear.IsWorthWearing(player, row) ? 1 : 0;
        var alike = World.Get<Bags>().Bag(player).Of(player).Where(place => place.Value.Type == pile.Item);
        foreach (var (position, piece) in alike.OrderBy(place => brandNew.Contains(place.Value)).Skip(spared))
        {
            if (!brandNew.Remove(piece) || !IsWithinLimits(player, piece) || Marks.Of(player, piece).IsPrecious) continue;
            // Whoever gave it may not be done with it yet.
            World.After(1, () =>
            {
                if (player.Role.Items.GetValueOrDefault(position) == piece) Sell(player, [(position, piece.Count)]);
            });
        }
    }

    private static bool IsPlainGear(int type) => type is >= Bags.FirstGear and <= 209999;

    private static bool SellsByItself(Player player) => player.Keep<SellLimits>().Values.GetValueOrDefault(Automatic) == 1
        && player.Role.VipLevel >= Parse.Number(JsonDB.Get_global_configDB("AutoSellEquip_VipLevel")?._var ?? "1");

    private static bool IsWithinLimits(Player player, Item piece)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is not { } row) return false;
        var limits = player.Keep<SellLimits>().Values;
        (int Value, int Most)[] both = row._sub_type is >= 7600 and <= 8599
            ? [(row._phase, limits[Phase]), (row._quality, limits[GodPowerQuality])]
            : [(row._need_level, limits[Level]), (row._quality, limits[Quality])];
        return both.Any(limit => limit.Most >= 0) && both.All(limit => limit.Most == NoLimit || limit.Value <= limit.Most);
    }

    /// <summary>What one of them yields; nothing when it cannot be sold.</summary>
    private static Pile[] Worth(Player player, Item piece)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is not { _decompose: not ("-1" or "") } row) return [];
        if (!IsPlainGear(piece.Type)) return [.. Parse.Piles(row._decompose)];
        var marks = Marks.Of(player, piece);
        if (piece.Type is >= 130000 and <= 139999)
        {
            return [.. Parse.Piles(JsonDB.Get_spirit_equip_purify_consumeDB(row._phase * 1000 + marks.Upgrades)?._decompose ?? "")];
        }
        return
        [
            .. Parse.Piles(row._decompose),
            .. marks.Stars > 0 ? Extra(piece.Type * 10000 + marks.Stars * 100 + 1) : [],
            .. marks.Spirit > 0 ? Extra(-Bags.PlaceOf(piece.Type) * 1000000 + marks.Spirit * 100 + 2) : [],
        ];

        static IEnumerable<Pile> Extra(int key) => Parse.Piles(JsonDB.Get_DecomposeDB(key)?._decompose ?? []);
    }

    [Answer]
    private void SellOne(Player player, cReqDecomposeEquip ask)
    {
        if (Bags.Owns(player, ask.position, ask.itemTypeID) is not { } item || ask.num < 1 || ask.num > item.Count) return;
        if (!Sell(player, [(ask.position, ask.num)])) player.Refuse("P&S_S_I_P&9");
    }

    /// <summary>One sign for each place of the bag: 1 is sold.</summary>
    [Answer]
    private void SellMarked(Player player, cReqOneKeyDecomposeEquip ask)
    {
        var marked = player.Role.Items
            .Where(place => place.Key is >= 0 and < Bags.DepotStart && ask.posFlag.ElementAtOrDefault(place.Key) == '1');
        if (!Sell(player, [.. marked.Select(place => (place.Key, place.Value.Count))])) player.Refuse("SELLING_NOTHING");
    }

    [Answer]
    private void Limits(Player player, cReqAutoBrokenSetting ask)
    {
        var limits = player.Keep<SellLimits>().Values;
        limits.TryAdd(Automatic, 0);
        player.Tell(new cNtyAutoBrokenSetting { settings = [.. limits.Select(limit => new setInfo { k = limit.Key, v = limit.Value })] });
    }

    [Answer]
    private void SetLimits(Player player, cReqAutoDecomQualitySet ask)
    {
        foreach (var setting in ask.settings.Where(setting => setting.k is >= Level and <= Automatic))
        {
            player.Keep<SellLimits>().Values[setting.k] = setting.v;
        }
    }

    /// <summary>The things go first, so that a full bag has room for their yield. False when none of them can be sold.</summary>
    private bool Sell(Player player, (int Position, int Count)[] wares)
    {
        var proceeds = new List<Pile>();
        foreach (var (position, count) in wares)
        {
            var piece = player.Role.Items[position];
            if (Worth(player, piece) is not { Length: > 0 } worth) continue;
            World.Get<Bags>().TakeFrom(player, position, count);
            proceeds.AddRange(worth.Select(pile => pile with { Bound = piece.Bound && !Purse.IsMoney(pile.Item) } * count));
        }
        if (proceeds.Count == 0) return false;
        player.Reward(Pile.Sum(proceeds));
        player.Did(Deed.Played, Functions.QuickSale);
        return true;
    }

    /// <summary>Up to what level, quality and stage gear is marked (-1 is no limit), and whether it is sold as it arrives.</summary>
    public sealed class SellLimits
    {
        public SortedDictionary<int, int> Values { get; set; } =
            new() { [Level] = NoLimit, [Quality] = NoLimit, [Phase] = NoLimit, [GodPowerQuality] = NoLimit };
    }

    /// <summary>What features have made of a piece, read from what its owner is shown: so the sale pays what he was promised.</summary>
    private readonly record struct Marks(int Stars, int Spirit, int Upgrades)
    {
        public bool IsPrecious => Stars > 1 || Upgrades > 0;

        public static Marks Of(Player owner, Item piece)
        {
            var entry = Bags.Entry(owner, piece, 0);
            return new(Extra(7, 201), Extra(2, 101), entry.strongData?.upgradeCount ?? 0);

            int Extra(int group, int key) => Parse.Number(entry.extData?.paramInfoList
                .Where(info => info.key == group).SelectMany(info => info.kvList).LastOrDefault(pair => pair.subKey == key)?.value ?? "");
        }
    }
}
