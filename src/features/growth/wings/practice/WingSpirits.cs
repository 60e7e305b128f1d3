using WingWashSpirit;

namespace Lantern.Practice;

/// <summary>Spirits join the wings by level. Their values are unsealed one by one and washed; good ones make suits.</summary>
public sealed class WingSpirits : Service, IWingBonus
{
    private const int FirstValues = 2, Release = 1;

    /// <summary>How often each tier comes, from green to red: without crystals, with orange and with red ones.</summary>
    private static readonly int[] Plain = [50, 35, 15, 0, 0], Orange = [10, 25, 35, 30, 0], Red = [0, 10, 30, 35, 25];

    public override int Function => 123403;

    public int WingBonus(Player player)
    {
        return Open(player).Sum(row => Reached(player, row).Sum(suit => BonusOf(row, suit)));

        static int BonusOf(washSpiritDB row, int suit) => SpiritRules.WingBonus(row, SpiritRules.Suits(row)[suit]).Sum();
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var row in Open(player)) AddTo(traits, player, row);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => points[Function] = Open(player)
        .Count(row => Values(player, row).Count < SpiritRules.Places && player.Has(Parse.Piles(row._unseal_consume)));

    protected internal override void Furnish(Player player) => player.Keep<Souls>().Values[1] =
        [new(1, 12), new(6, 3, Locked: true), new(13, 4)];

    private static IEnumerable<washSpiritDB> Open(Player player) =>
        JsonDB.washSpiritDBDict.Values.Where(row => player.Level >= row._open_limit);

    /// <summary>A spirit comes with its first values.</summary>
    private List<SpiritValue> Values(Player player, washSpiritDB row)
    {
        var all = player.Keep<Souls>().Values;
        if (all.TryGetValue(row._id, out var values)) return values;
        all[row._id] = values = [];
        while (values.Count < FirstValues) values.Add(Roll(row, values, Plain));
        return values;
    }

    private SpiritValue Roll(washSpiritDB row, IEnumerable<SpiritValue> others, int[] weights)
    {
        var roll = World.Chance.Next(weights.Sum());
        var tier = 1 + Array.FindIndex(weights, weight => (roll -= weight) < 0);
        var free = SpiritRules.Ranges(row)[tier].Where(range => others.All(other => other.Trait != range.Key)).ToArray();
        var (trait, (low, high)) = free[World.Chance.Next(free.Length)];
        return new(trait, World.Chance.NextInt64(low, high + 1));
    }

    private IEnumerable<int> Reached(Player player, washSpiritDB row)
    {
        var ranges = SpiritRules.Ranges(row);
        var tiers = Values(player, row).Select(value => SpiritRules.TierOf(ranges, value.Trait, value.Amount)).ToArray();
        return SpiritRules.Suits(row).Index().Where(suit => tiers.Count(tier => SpiritRules.Counts(suit.Index, tier)) >= suit.Item.Count)
            .Select(suit => suit.Index);
    }

    private Traits AddTo(Traits traits, Player player, washSpiritDB row)
    {
        foreach (var value in Values(player, row)) traits.Add(value.Trait, value.Amount);
        foreach (var suit in Reached(player, row)) traits.Add(row._suit_attr.Split('_').ElementAtOrDefault(suit) ?? "");
        return traits;
    }

    private singWashleSpiritNode Node(Player player, washSpiritDB row)
    {
        var values = Values(player, row).Select((value, i) =>
            new sAttribute { nPos = i + 1, key = value.Trait, value = value.Amount, bLock = value.Locked });
        return new()
        {
            nId = row._id, nCe = AddTo(new Traits(), player, row).Power, nModelId = row._modelId, attributeList = [.. values],
        };
    }

    private void Changed(Player player, washSpiritDB row)
    {
        player.Renew();
        player.Tell(new S_C_WashSpirit { newInfo = Node(player, row) });
    }

    private static washSpiritDB? Find(Player player, int id)
    {
        if (JsonDB.Get_washSpiritDB(id) is not { } row) return null;
        return player.NeedsLevel(row._open_limit) ? row : null;
    }

    [Answer("WingWashSpirit", 100)]
    private void Show(Player player)
    {
        player.Tell(new S_C_WingWashSpiritPanel { list = [.. Open(player).Select(row => Node(player, row))] });
    }

    [Answer("WingWashSpirit", 200)]
    private void Unseal(Player player, C_S_UnlockAttrPos ask)
    {
        if (Find(player, ask.nId) is not { } row) return;
        var values = Values(player, row);
        if (values.Count >= SpiritRules.Places) player.Refuse("SPIRIT_ALL_OPEN");
        else if (player.Pay(Parse.Piles(row._unseal_consume)))
        {
            values.Add(Roll(row, values, Plain));
            Changed(player, row);
        }
    }

    /// <summary>Crystals come on top of the usual price.</summary>
    [Answer("WingWashSpirit", 300)]
    private void Wash(Player player, C_S_WashSpirit ask)
    {
        if (Find(player, ask.nId) is not { } row) return;
        var values = Values(player, row);
        var locks = values.Count(value => value.Locked);
        (string Price, int[] Weights)[] crystals = [(row._orange_clear, Orange), (row._red_clear, Red)];
        var chosen = crystals.FirstOrDefault(crystal => SpiritRules.Price(crystal.Price, locks)?.Item == ask.nUseItemId);
        if (ask.nUseItemId != 0 && chosen.Price is null) return;
        if (locks == values.Count)
        {
            player.Refuse("P&E_C_W_P&9");
            return;
        }
        Pile[] price = chosen.Price is null ? [Price(row._ordinary_clear)] : [Price(row._ordinary_clear), Price(chosen.Price)];
        if (!player.Pay(price, ask.nAutoBuy == 1)) return;
        var kept = values.Where(value => value.Locked).ToList();
        for (var i = 0; i < values.Count; i++)
        {
            if (!values[i].Locked) kept.Add(values[i] = Roll(row, kept, chosen.Weights ?? Plain));
        }
        player.Did(Deed.Played, Function);
        Changed(player, row);

        Pile Price(string column)
        {
            var (item, count) = SpiritRules.Price(column, locks)!.Value;
            return new(item, count);
        }
    }

    /// <summary>One value always stays open to be washed.</summary>
    [Answer("WingWashSpirit", 400)]
    private void Lock(Player player, C_S_LockAttr ask)
    {
        if (Find(player, ask.nId) is not { } row) return;
        var values = Values(player, row);
        if (ask.nPos < 1 || ask.nPos > values.Count) return;
        var locks = ask.nType != Release;
        if (locks && values.Index().All(value => value.Item.Locked || value.Index == ask.nPos - 1))
        {
            player.Refuse("P&E_C_W_P&9");
            return;
        }
        values[ask.nPos - 1] = values[ask.nPos - 1] with { Locked = locks };
        Changed(player, row);
    }

    public sealed record SpiritValue(int Trait, long Amount, bool Locked = false);

    public sealed class Souls
    {
        public Dictionary<int, List<SpiritValue>> Values { get; set; } = [];
    }
}
