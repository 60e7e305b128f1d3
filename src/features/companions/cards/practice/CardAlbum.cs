/*
 * Keeps which fates a player has activated, answers the card requests of the client and turns
 * active fates into traits. The only state of its own is the Album kept with each player; the
 * cards themselves are counted, paid and rewarded through the player. Activate adds a key to the
 * Album, and states, red points and trait sums are worked out anew from the Album, the cards and
 * the tables whenever they are asked for. StateOf is the one place that decides between active,
 * ready and waiting, and the descriptions, the red point and Activate all rely on it.
 */
using CardSystem;

namespace Lantern.Practice;

/// <summary>The cards of a character and the fates that they make up. A fate asks for its cards once, and takes none.</summary>
public sealed class CardAlbum : Service
{
    /// <summary>
    /// These ids tell the two pages apart in red points, in the check of what a player may use and
    /// in the deeds that are counted.
    /// </summary>
    public const int Bag = 221801, Collection = 221802;

    /// <summary>
    /// The first two set the range of the side bag made in Start; Most is the largest number that
    /// one make request may ask for.
    /// </summary>
    private const int FirstPlace = 20000, Places = 1000, Most = 10000;

    private const int CardPack = 6452, CardsInAPack = 3;
    private const int Window = 124, SparesResolved = 9;

    public override int Function => 2218;

    /// <summary>He has each of them.</summary>
    public static bool HasCards(Player player, IEnumerable<int> cards) => cards.All(card => player.Count(card) > 0);

    /// <summary>The power of all active fates, for charts.</summary>
    public static long PowerOf(Player player)
    {
        // Starts from empty traits, so the result is the share of the fates alone and nothing else
        // the player has.
        var traits = new Traits();
        Sum(player, traits);
        return traits.Power;
    }

    protected internal override void Start()
    {
        const int chart = 105;
        // The bag claims a pile by looking its item up in the card table, so a new row there is
        // enough for a new card to be kept here.
        World.Get<Bags>().Add(new SideBag(FirstPlace, Places, row => JsonDB.Get_card_itemDB(row._item_id) is not null) { Piles = true });
        World.Get<Charts>().Add(chart, PowerOf, player => player.Keep<Album>().Fates.Count);
    }

    protected internal override void AddTraits(Player player, Traits traits) => Sum(player, traits);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Collection] = JsonDB.card_fateDBDict.Any(fate => StateOf(player, fate.Key, fate.Value) == CardRules.Ready) ? 1 : 0;

    protected internal override void Furnish(Player player)
    {
        player.Keep<Album>().Fates.UnionWith([1001, 1002]);
        // Skips each third card and numbers the kept ones afresh: the cards at 0, 1, 3 and 4 come
        // in piles of 1, 2, 3 and 4, and then the sizes start over.
        var cards = JsonDB.card_itemDBDict.Keys.Where((_, i) => i % 3 != 2).Select((card, i) => new Pile(card, 1 + i % 4));
        player.Reward(cards.Append(new Pile(Money.Spirit, 900)));
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        var fates = member.Keep<Album>().Fates;
        // Cleared before the check, so a member whose function is not open ends up without fates,
        // whatever was there before.
        fates.Clear();
        if (!member.HasOpen(Function)) return;
        // The remainder is 0 to 4 and the division drops fractions. At level 46 the limit is 2, so
        // fates with remainder 0 or 1 are active; below 38 it leaves none, and from 70 on all are.
        fates.UnionWith(JsonDB.card_fateDBDict.Keys.Where(fate => (part.Id + fate) % 5 < (member.Level - 30) / 8));
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        // False means that the thing is not a card pack. A pack returns true even when it is
        // refused, since it has been dealt with.
        if (thing.Piece.Type != CardPack) return false;
        var cards = Enumerable.Range(0, thing.Count * CardsInAPack).Select(_ => new Pile(World.Get<CardTravels>().Draw(), 1)).ToArray();
        // The cards are drawn first, because room depends on which ones they are: 2 packs give 6
        // draws. Packs are spent only after this check, so a full bag costs nothing.
        if (!World.Get<Bags>().HasRoom(player, cards))
        {
            Bags.RefuseFull(player);
            return true;
        }
        thing.Spend(thing.Count);
        player.Reward(cards);
        return true;
    }

    [Answer("CardSystem", 100)]
    private void Show(Player player)
    {
        player.Tell(new s_c_card_base_data
        {
            chapterList = [.. JsonDB.card_baseDBDict.Values.Select(chapter => Describe(player, chapter._id))],
            attrList = [.. Listed(Flat(player))], roleLevelAttrScaleList = [.. Listed(Scales(player))],
        });
    }

    [Answer("CardSystem", 101)]
    private void Open(Player player, c_s_card_get_fate_data ask)
    {
        // A chapter that is not in the tables gets no answer at all.
        if (JsonDB.Get_card_baseDB(ask.chapterId) is null) return;
        player.Tell(new s_c_card_fate_data
        {
            data = Describe(player, ask.chapterId),
            fateList = [.. FatesOf(ask.chapterId).Select(fate => Describe(player, fate.Key, fate.Value))],
        });
    }

    [Answer("CardSystem", 102)]
    private void Activate(Player player, c_s_card_active_fate ask)
    {
        var key = CardRules.KeyOf(ask.chapterId, ask.fateId);
        var fates = player.Keep<Album>().Fates;
        // An unknown fate and one that is already active end here without an answer from this
        // method, so a repeated request does not count a second deed.
        if (!player.Needs(Collection) || JsonDB.Get_card_fateDB(key) is not { } row || fates.Contains(key)) return;
        // Asked before the cards, so that the refusal can name the fate that has to come first.
        // IsUnlocked fails only for an id of 1 or more, so there is one to look up, and its row
        // must exist.
        if (!IsUnlocked(player, row)) player.Refuse("CARDS_FATE_LOCKED", JsonDB.Get_card_fateDB(row._unlock_need_fate_id)!._name);
        else if (StateOf(player, key, row) != CardRules.Ready) player.Refuse("CARDS_FATE_LACKS");
        else
        {
            // Has to come first: the renewal, the count of the deed and the description sent back
            // are all meant to include the new fate.
            fates.Add(key);
            player.Renew();
            player.Did(Deed.Played, Collection);
            player.Did(Deed.Reached, Collection, fates.Count);
            player.Tell(new s_c_card_active_fate { chapterId = ask.chapterId, newInfo = Describe(player, key, row) });
        }
    }

    [Answer("CardSystem", 103)]
    private void Explain(Player player, c_s_card_get_tips_info ask)
    {
        player.Tell(new s_c_card_tips_info
        {
            cardItemId = ask.cardItemId,
            fateKeyList = [.. player.Keep<Album>().Fates.Where(TakesCard)], jhFateKeyList = [.. Beauties.FatesWith(player, ask.cardItemId)],
        });

        // A kept key that the tables do not know counts as not taking the card.
        bool TakesCard(int fate) => JsonDB.Get_card_fateDB(fate) is { } row && CardRules.CardsOf(row).Contains(ask.cardItemId);
    }

    [Answer("CardSystem", 104)]
    private void Resolve(Player player, c_s_card_decompose ask)
    {
        // An unknown card or a count below 1 is dropped without an answer, which keeps negative
        // counts away from the payment and the reward.
        if (JsonDB.Get_card_itemDB(ask.cardItemId) is not { } row || ask.num < 1) return;
        if (player.Count(row._id) < ask.num)
        {
            player.Refuse("NONE_CARD");
            return;
        }
        // The yield is given only once the cards are paid. A row that yields 5 gives 15 for 3
        // cards.
        if (!player.Pay(new Pile(row._id, ask.num))) return;
        player.Reward(Yield(row) * ask.num);
        player.Did(Deed.Played, Bag);
        player.Tell(new s_c_card_decompose { cardItemId = row._id });
    }

    [Answer("CardSystem", 105)]
    private void Make(Player player, c_s_card_fusion ask)
    {
        if (JsonDB.Get_card_itemDB(ask.cardItemId) is not { } row || ask.num is < 1 or > Most) return;
        if (!CardRules.MayMake(player.Role.VipLevel))
        {
            player.Refuse("CARDS_NEED_VIP");
            return;
        }
        var (money, cost) = CellPair.Of(row._fusion_cost_item);
        // Cost and cards grow by the same number: at 20 for one card, asking for 3 trades 60 for
        // 3. If the trade fails, neither the deed nor the answer follows.
        if (!World.Get<Costs>().Trade(player, [new Pile(money, cost) * ask.num], new Pile(row._id, ask.num))) return;
        player.Did(Deed.Played, Bag);
        player.Tell(new s_c_card_fusion { cardItemId = row._id });
    }

    /// <summary>Nobody is asked first, so one of each card stays, and whatever a fate still needs.</summary>
    [Answer("CardSystem", 108)]
    private void ResolveSpares(Player player)
    {
        // Keeps the larger of the two numbers, not their sum. With 5 cards and 3 needed, 2 are
        // spare; with 1 card and none needed, the count is 0 and the card is left out.
        var spares = (from row in JsonDB.card_itemDBDict.Values
                      let count = player.Count(row._id) - Math.Max(1, Beauties.MostNeeded(player, row._id))
                      where count > 0
                      select (row, count)).ToArray();
        // All spares are paid in one call, and the reward, the deed and the message depend on it.
        if (spares.Length == 0) player.Refuse("CARDS_NO_SPARES");
        else if (player.Pay(spares.Select(spare => new Pile(spare.row._id, spare.count))))
        {
            player.Reward(Pile.Sum(spares.Select(spare => Yield(spare.row) * spare.count)));
            player.Did(Deed.Played, Bag);
            player.Tell(Window, SparesResolved);
        }
    }

    private static Pile Yield(card_itemDB row)
    {
        var (money, amount) = CellPair.Of(row._decompose);
        return new Pile(money, amount);
    }

    private static IEnumerable<KeyValuePair<int, card_fateDB>> FatesOf(int chapter) =>
        JsonDB.card_fateDBDict.Where(fate => fate.Value._chapter_id == chapter).OrderBy(fate => fate.Key);

    /// <summary>
    /// An id below 1 means that no other fate has to come first.
    /// </summary>
    private static bool IsUnlocked(Player player, card_fateDB row) =>
        row._unlock_need_fate_id < 1 || player.Keep<Album>().Fates.Contains(row._unlock_need_fate_id);

    /// <summary>
    /// Active is tested first, so a fate stays active after its cards have been resolved. Ready
    /// needs both the earlier fate and at least one of each card.
    /// </summary>
    private static int StateOf(Player player, int key, card_fateDB row) => player.Keep<Album>().Fates.Contains(key) ? CardRules.Active
        : IsUnlocked(player, row) && HasCards(player, CardRules.CardsOf(row)) ? CardRules.Ready : CardRules.Waiting;

    private static FateNode Describe(Player player, int key, card_fateDB row) => new()
    {
        fateId = row._fate_id, activeState = StateOf(player, key, row),
        preFateActive = row._unlock_need_fate_id > 0 && IsUnlocked(player, row) ? 1 : 0,
    };

    private static ChapterInfo Describe(Player player, int chapter)
    {
        // Worked out once into an array, since both the number of active fates and the red point
        // are taken from it.
        var states = FatesOf(chapter).Select(fate => StateOf(player, fate.Key, fate.Value)).ToArray();
        return new()
        {
            chapterId = chapter, activeNum = states.Count(state => state == CardRules.Active),
            redpoint = states.Contains(CardRules.Ready) ? 1 : 0,
        };
    }

    // What they give

    private static IEnumerable<card_fateDB> Active(Player player) =>
        player.Keep<Album>().Fates.Select(JsonDB.Get_card_fateDB).OfType<card_fateDB>();

    /// <summary>Those of the fates, and of every chapter that is complete.</summary>
    private static SortedDictionary<int, long> Flat(Player player)
    {
        // Held as an array because it is gone through once for the fates' own values and again for
        // each chapter, whose extra values count once its active fates reach _max_num.
        var active = Active(player).ToArray();
        return Sum(active.SelectMany(fate => CellPair.WholeOf(fate._attr)).Concat(
            from chapter in JsonDB.card_baseDBDict.Values
            where active.Count(fate => fate._chapter_id == chapter._id) >= chapter._max_num
            from value in CellPair.WholeOf(chapter._extra_attr)
            select value));
    }

    /// <summary>Hundredths of a percent of what his level gives him.</summary>
    private static SortedDictionary<int, long> Scales(Player player) =>
        Sum(Active(player).SelectMany(fate => CellPair.WholeOf(fate._level_attr_scale)));

    private static SortedDictionary<int, long> Sum(IEnumerable<CellPair> values)
    {
        var sum = new SortedDictionary<int, long>();
        // Values of one type add up: 50 and 30 of type 1 become 80. The sorted dictionary also
        // gives the client its list in order of type.
        foreach (var (type, value) in values) sum[type] = sum.GetValueOrDefault(type) + value;
        return sum;
    }

    private static void Sum(Player player, Traits traits)
    {
        const int whole = 10000;
        traits.Add(Flat(player));
        // The flat values are already added here, so a level without a row loses only the scaled
        // part.
        if (!player.World.Starter.Levels.TryGetValue(player.Level, out var level)) return;
        foreach (var (type, share) in Scales(player))
        {
            // The share is taken of what the level itself gives, not of the player's total.
            // AttackLow draws on AttackHigh and raises Attack, and each type besides Life and
            // AttackLow goes to Armour.
            var (trait, own) = (Trait)type switch
            {
                Trait.Life => (Trait.Life, level.Life),
                Trait.AttackLow => (Trait.Attack, level.AttackHigh),
                _ => (Trait.Armour, level.Armour),
            };
            // Shares count in ten-thousandths: 250 of an own value of 5000 adds 125.
            traits[trait] += own * share / whole;
        }
    }

    private static IEnumerable<AttrNode> Listed(SortedDictionary<int, long> values) =>
        values.Select(value => new AttrNode { attrId = value.Key, attrValue = value.Value });

    /// <summary>
    /// Holds keys only, so names, needs and values are read from the tables each time. As a set it
    /// ignores a key that is added twice.
    /// </summary>
    public sealed class Album
    {
        /// <summary>The keys of those that are active.</summary>
        public SortedSet<int> Fates { get; set; } = [];
    }
}
