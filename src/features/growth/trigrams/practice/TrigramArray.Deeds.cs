/*
 * Carries out what a player asks of an array: Grow feeds or raises a trigram, Handle wears, takes
 * off or decomposes pieces, and Fuse moves an attribute from one piece to another. Each deed
 * checks first, then takes payment, and only then changes state, so a refusal leaves everything as
 * it was. Subclasses settle what differs between arrays, such as CanFuse and Replaces. After a
 * change the bags are told which places to send, and Renew and Did follow where values or deeds
 * are affected.
 */
namespace Lantern.Practice;

// What players do with an array. Each answers whether it was done; a refusal has been told.
public abstract partial class TrigramArray
{
    /// <summary>
    /// A trigram that is not ready stops here, before any food or cost is touched. For all, food
    /// becomes null, which Feed takes as any that fits.
    /// </summary>
    protected bool Grow(Player player, int trigram, int kind, int food, bool all) => Ready(player, trigram) && kind switch
    {
        Feeding => Feed(player, trigram, all ? null : food),
        Raising => Raise(player, trigram),
        _ => false,
    };

    protected bool Handle(Player player, int kind, int from, int to, IReadOnlyCollection<int> qualities)
    {
        // The position is either a trigram or a place in the bag. Any other gives no piece, even
        // if something lies there.
        var isWorn = Trigrams.Contains(from);
        var piece = isWorn || Bag.Has(from) ? player.Role.Items.GetValueOrDefault(from) : null;
        // The order of the cases matters: given qualities win over a single place when
        // decomposing, and a worn piece is refused before the case that would destroy it.
        var done = (kind, piece) switch
        {
            (Wearing, not null) when !isWorn => Wear(player, from, to, piece),
            (TakingOff, not null) when isWorn => World.Get<Bags>().BringBack(player, from),
            (Decomposing, _) when qualities.Count > 0 => Decompose(player, InBag(player, qualities)),
            (Decomposing, not null) when isWorn => player.Refuse("TRIGRAM_WORN"),
            (Decomposing, not null) => Decompose(player, [from]),
            _ => player.Refuse("TRIGRAM_GONE"),
        };
        if (!done) return false;
        player.Renew();
        player.Did(Deed.Reached, Function, Worn(player).Count());
        return true;
    }

    /// <summary>Brings one attribute of another piece into this one, in an empty place or over one that is not locked.</summary>
    protected bool Fuse(Player player, Fusion ask, Func<Item, IEnumerable<Pile>> cost)
    {
        var (items, target, assist) = (player.Role.Items, ask.Target, ask.Assist);
        // The piece that is used up must lie in the bag, while the receiving one may also be worn.
        var isOwn = Bag.Has(assist) && (Bag.Has(target) || Trigrams.Contains(target));
        if (!isOwn || target == assist || !items.TryGetValue(target, out var piece) || !items.TryGetValue(assist, out var other))
        {
            return player.Refuse("TRIGRAM_GONE");
        }
        var (own, others) = (piece.Keep<Talisman>().More, other.Keep<Talisman>().More);
        // Chosen counts from 1, so 0 or a number past the end finds nothing and is refused.
        if (!CanFuse(piece, other) || others.ElementAtOrDefault(ask.Chosen - 1) is not { } brought) return player.Refuse("TRIGRAM_UNLIKE");
        // Places count from 0, locks from 1. Of three attributes with 1 and 3 locked, only place 1
        // stays open.
        var open = Enumerable.Range(0, own.Count).Where(place => !ask.Locked.Contains(place + 1)).ToArray();
        // Locks matter only when the piece is full; with room left, the new attribute is added and
        // replaces none.
        if (own.Count >= ask.Most && open.Length == 0) return player.Refuse("TRIGRAM_ALL_LOCKED");
        // The last step that can fail. It must stay ahead of the changes below, or an unpaid
        // fusion would keep its gain.
        if (!player.Pay(cost(piece), ask.Buys)) return false;
        if (own.Count < ask.Most) own.Add(brought);
        else own[open[World.Chance.Next(open.Length)]] = brought;
        World.Get<Bags>().TakeFrom(player, assist, 1);
        Changed(player, target);
        return true;
    }

    /// <param name="Target">Where the piece lies that receives.</param>
    /// <param name="Assist">Where the one lies that is used up.</param>
    /// <param name="Chosen">Which of its attributes, from 1.</param>
    /// <param name="Locked">Attributes of the target that stay, from 1.</param>
    /// <param name="Most">So many attributes can be added to a piece.</param>
    /// <param name="Buys">Whether what is missing is paid for.</param>
    protected sealed record Fusion(int Target, int Assist, int Chosen, int[] Locked, int Most, bool Buys);

    protected virtual bool CanFuse(Item piece, Item other) => true;

    protected void Changed(Player player, int place)
    {
        World.Get<Bags>().Tell(player, place);
        player.Renew();
        player.Did(Deed.Played, Function);
    }

    private bool Wear(Player player, int from, int to, Item piece)
    {
        if (!Ready(player, to)) return false;
        if (!Fits(piece, to)) return player.Refuse("TRIGRAM_UNLIKE");
        if (player.Role.Items.ContainsKey(to) && !Replaces) return player.Refuse("WingLianLing_Tip_21");
        World.Get<Bags>().Swap(player, from, to);
        return true;
    }

    /// <summary>Whether a piece takes the place of another.</summary>
    protected abstract bool Replaces { get; }

    private bool Decompose(Player player, int[] places)
    {
        if (places.Length == 0) return player.Refuse("TRIGRAM_NOTHING");
        // The yield is worked out while the pieces are still there; after the removal their types
        // could no longer be looked up.
        var yield = Pile.Sum(places.SelectMany(place => YieldOf(player.Role.Items[place]))).ToArray();
        foreach (var place in places) player.Role.Items.Remove(place);
        World.Get<Bags>().Tell(player, places);
        player.Reward(yield);
        return true;
    }

    private int[] InBag(Player player, IReadOnlyCollection<int> qualities) =>
        [.. Bag.Of(player).Where(place => qualities.Contains(JsonDB.Get_itemdefDB(place.Value.Type)!._quality)).Select(place => place.Key)];

    /// <summary>What is bound falls into things that are, too; money never is.</summary>
    private IEnumerable<Pile> YieldOf(Item piece) => Parse.Piles(YieldOf(piece.Type))
        .Select(pile => pile with { Bound = piece.Bound && !Purse.IsMoney(pile.Item) });

    /// <summary>
    /// What each bar still needs, without those that are full: a need of 100 with 70 gathered gives
    /// 30.
    /// </summary>
    private static IEnumerable<(int Bar, int Kind, int Lacks)> Lacking(TrigramLevels.Trigram state, TrigramLevel row) =>
        from bar in TrigramLevel.Pairs(row.Needs)
        let lacks = bar.Amount - state.Experience[bar.Index]
        where lacks > 0
        select (bar.Index, bar.Kind, lacks);

    /// <summary>
    /// Each group is one food: first its item, then the experience that one of it gives.
    /// </summary>
    private int[][] FoodOf(int kind) => Parse.Groups(kind == TrigramLevel.Yang ? Cells.Yang : Cells.Yin);

    /// <summary>One thing, or of all as many as the level takes and he has.</summary>
    private bool Feed(Player player, int trigram, int? only)
    {
        var (state, row) = (Levels(player).Of(trigram), Row(player, trigram));
        if (RowOf(trigram, state.Level + 1) is null) return player.Refuse("TRIGRAM_HIGHEST");
        // A single food counts only for bars that take it, so the list is also empty when it suits
        // none that still lacks.
        var bars = Lacking(state, row).Where(bar => only is null || FoodOf(bar.Kind).Any(food => food[0] == only)).ToArray();
        if (bars.Length == 0) return player.Refuse("TRIGRAM_FULL");
        var fed = false;
        foreach (var (bar, kind, lacks) in bars)
        {
            var missing = lacks;
            foreach (var food in FoodOf(kind).Where(food => only is null || food[0] == only))
            {
                // Rounds up, so that the last bit is filled too: 25 missing with a food of 10
                // makes (25 + 9) / 10 = 3, or 2 if he has no more.
                var count = only is null ? Math.Min(player.Count(food[0]), (missing + food[1] - 1) / food[1]) : 1;
                if (count < 1 || !player.Pay(new Pile(food[0], count))) continue;
                // What goes beyond the bar is lost: three foods of 10 bring only the 25 that were
                // missing.
                var gain = Math.Min(missing, count * food[1]);
                (state.Experience[bar], missing, fed) = (state.Experience[bar] + gain, missing - gain, true);
            }
        }
        // Shows where the first thing that is missing comes from.
        return fed || (only is null && player.Pay(new Pile(FoodOf(bars[0].Kind)[0][0], 1)));
    }

    private bool Raise(Player player, int trigram)
    {
        var (state, row) = (Levels(player).Of(trigram), Row(player, trigram));
        if (RowOf(trigram, state.Level + 1) is null) return player.Refuse("TRIGRAM_HIGHEST");
        if (Lacking(state, row).Any()) return player.Refuse("TRIGRAM_HUNGRY");
        // Payment comes after all checks. Then the level rises by one and both bars start again
        // from 0.
        if (!player.Pay(Parse.Piles(row.Cost))) return false;
        (state.Level, state.Experience) = (state.Level + 1, [0, 0]);
        player.Renew();
        player.Did(Deed.Played, Function);
        return true;
    }

    /// <summary>
    /// Tells whether the next step is within reach, and takes nothing. It looks at the same rows
    /// and needs as Feed and Raise.
    /// </summary>
    private bool CanGrow(Player player, int trigram)
    {
        var (state, row) = (Levels(player).Of(trigram), Row(player, trigram));
        if (RowOf(trigram, state.Level + 1) is null) return false;
        var lacking = Lacking(state, row).ToArray();
        // With full bars the cost decides. Otherwise the food at hand must fill each lacking bar:
        // two of 10 and one of 15 make 35, enough for 30.
        return lacking.Length == 0
            ? player.Has(Parse.Piles(row.Cost))
            : lacking.All(bar => FoodOf(bar.Kind).Sum(food => player.Count(food[0]) * food[1]) >= bar.Lacks);
    }
}
