namespace Lantern.Practice;

/// <summary>
/// An array of trigrams. Each opens at a level, is fed until it can rise, and holds one piece from a bag of their own. The wings
/// have one such array, the divine weapons another.
/// </summary>
public abstract partial class TrigramArray : Service
{
    protected const int Feeding = 1, Raising = 2;
    protected const int Wearing = 1, TakingOff = 2, Decomposing = 3;

    /// <summary>Blocks and parameters by which clients know what a piece has.</summary>
    private const int OwnBlock = 13, MoreBlock = 14, FirstExtra = 101;

    private Dictionary<int, Making> makings = [];

    /// <summary>Of the trigrams, which are also the places of what is worn.</summary>
    protected abstract int First { get; }

    protected abstract int BagStart { get; }

    /// <summary>The box that holds one piece.</summary>
    protected abstract int Pouch { get; }

    protected abstract (string Trigrams, string Yang, string Yin) Cells { get; }

    protected SideBag Bag => World.Get<Bags>().SideBagAt(BagStart);

    protected int[] Trigrams { get; private set; } = [];

    protected internal override void Start()
    {
        makings = Starter.Rows("talismans.csv").Select(row => new Making(
                row.Whole("item"), Parse.Groups(row["base"]), Parse.Groups(row["pool"]), row.Whole("most"), row.Whole("signs")))
            .Where(making => Owns(making.Item)).ToDictionary(making => making.Item);
        Trigrams = Parse.Numbers(Cells.Trigrams);
    }

    protected internal override void Made(Item piece)
    {
        if (!makings.TryGetValue(piece.Type, out var making)) return;
        var talisman = piece.Keep<Talisman>();
        talisman.More = [.. Enumerable.Range(0, making.Most).Select(_ => Roll(making))];
        Attune(talisman, JsonDB.Get_itemdefDB(piece.Type)!._need_level);
    }

    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (!makings.TryGetValue(piece.Type, out var making) || piece.Peek<Talisman>() is not { } talisman) return;
        var (power, extra) = ((int)AddTo(new(), piece, entry.pos).Power, entry.extData ??= new());
        entry.baseData!.ce = entry.baseData.equipCE = power;
        entry.extAttr = new();
        entry.extAttr.attrInfoList.Add(Attributes(OwnBlock, making.Base.Select(pair => (pair[0], pair[1]))));
        entry.extAttr.attrInfoList.Add(Attributes(MoreBlock, talisman.More.Select(more => (more.Trait, more.Amount))));
        extra.paramInfoList.Add(Parameters(OwnBlock, [(1, power), (2, talisman.PartnerIn), (3, KindThatLights(piece, talisman))]));
        extra.paramInfoList.Add(Parameters(MoreBlock, [.. talisman.More.Select((more, i) => (i + 1, more.Mark)),
            .. talisman.More.Select((more, i) => (FirstExtra + i, Extra(more, entry.pos))).Where(pair => pair.Item2 > 0)]));
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != Pouch) return false;
        const int Shown = 6;
        var lots = makings.Keys.Order().SelectMany(type => Enumerable.Repeat(type, LotsOf(type))).ToArray();
        World.Chance.Shuffle(lots);
        World.Get<Boxes>().Draw(thing, [.. lots.Distinct().Take(Shown).Select(type => new Pile(type, 1))]);
        return true;
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (place, piece) in Worn(player)) AddTo(traits, piece, place);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var waiting = Trigrams.Any(trigram => IsReady(player, trigram) && !player.Role.Items.ContainsKey(trigram)
            && Bag.Of(player).Any(place => Fits(place.Value, trigram)));
        points[Function] = waiting || Trigrams.Any(trigram => IsReady(player, trigram) && CanGrow(player, trigram)) ? 1 : 0;
    }

    protected abstract TrigramLevels Levels(Player player);

    protected abstract TrigramLevel? RowOf(int trigram, int level);

    /// <summary>Whether a thing is a piece of this array.</summary>
    protected abstract bool Owns(int type);

    protected abstract string YieldOf(int type);

    /// <summary>Whether a piece may lie in that trigram.</summary>
    protected virtual bool Fits(Item piece, int trigram) => true;

    /// <summary>What a trigram waits for besides the level; the player is told if he asks.</summary>
    protected virtual bool IsAwake(Player player, int trigram, bool tell = false) => true;

    /// <summary>Gives a piece its wish for a partner.</summary>
    protected virtual void Attune(Talisman talisman, int level)
    {
    }

    protected abstract int KindThatLights(Item piece, Talisman talisman);

    /// <summary>How much more an attribute gives in a place.</summary>
    protected virtual int Extra(Talisman.Added more, int place) => 0;

    protected virtual int MarkOf(int signs) => Trigrams[World.Chance.Next(Trigrams.Length)];

    protected IEnumerable<(int Place, Item Piece)> Worn(Player player) => Trigrams
        .Select(place => (place, player.Role.Items.GetValueOrDefault(place)!)).Where(slot => slot.Item2 is not null);

    protected int Power(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        return (int)traits.Power;
    }

    /// <summary>The bars of its level, and what each of them holds.</summary>
    protected IEnumerable<(int Kind, int Experience)> Bars(Player player, int trigram) => TrigramLevel.Pairs(Row(player, trigram).Needs)
        .Select(bar => (bar.Kind, Levels(player).Of(trigram).Experience[bar.Index]));

    protected TrigramLevel Row(Player player, int trigram) => RowOf(trigram, Levels(player).Of(trigram).Level)!;

    protected bool IsReady(Player player, int trigram) => player.Level >= Row(player, trigram).OpenLevel && IsAwake(player, trigram);

    /// <summary>The same, but he is told why not.</summary>
    protected bool Ready(Player player, int trigram)
    {
        if (!Trigrams.Contains(trigram)) return player.Refuse("TRIGRAM_NONE");
        var row = Row(player, trigram);
        return player.Level >= row.OpenLevel ? IsAwake(player, trigram, tell: true) : player.Refuse("WingLianLing_Tip_25", row.Name);
    }

    /// <summary>So many attributes, each with its mark; they may come twice.</summary>
    private Talisman.Added Roll(Making making)
    {
        var pair = making.Pool[World.Chance.Next(making.Pool.Length)];
        return new(pair[0], pair[1], MarkOf(making.Signs));
    }

    private Traits AddTo(Traits traits, Item piece, int place)
    {
        foreach (var pair in makings[piece.Type].Base) traits.Add(pair[0], pair[1]);
        foreach (var more in piece.Peek<Talisman>()?.More ?? []) traits.Add(more.Trait, more.Amount + Extra(more, place));
        return traits;
    }

    private static item.AttrInfo Attributes(int key, IEnumerable<(int Trait, int Amount)> pairs) =>
        new() { key = key, kvList = [.. pairs.Select(pair => new item.AttrKeyValue { subKey = pair.Trait, value = pair.Amount })] };

    private static item.ParamInfo Parameters(int key, IEnumerable<(int Key, int Value)> pairs) =>
        new() { key = key, kvList = [.. pairs.Select(pair => new item.ParamKeyValue { subKey = pair.Key, value = $"{pair.Value}" })] };

    /// <summary>Better ones come more rarely.</summary>
    private static int LotsOf(int type) => 1 << (6 - JsonDB.Get_itemdefDB(type)!._quality);

    /// <summary>How a piece comes into the world.</summary>
    private sealed record Making(int Item, int[][] Base, int[][] Pool, int Most, int Signs);
}
