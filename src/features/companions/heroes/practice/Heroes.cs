/*
 * Keeps each player's heroes and answers the requests to look at them, call them, feed them, give
 * them stars and rise in position. The state is one HeroHall per player; traits, power and
 * influence are worked out from it and the tables when needed and are not stored. A change to a
 * hero is paid first, then written to the hall, and then goes through Changed, which renews the
 * player and tells the new totals.
 */
using hero;

namespace Lantern.Practice;

/// <summary>
/// The heroes of a character: called with cards or soul stones, fed, given stars. Whoever likes them lifts him to higher positions.
/// </summary>
public sealed partial class Heroes : Service
{
    public const int Roster = 131501, Recruiting = 131502;

    /// <summary>What the cards of those who are there already bring besides their soul stones.</summary>
    private const int PointsForCard = 40;

    public override int Function => 1315;

    protected internal override void Greet(Player player)
    {
        var own = player.Keep<HeroHall>();
        var total = Total(own);
        player.Tell(new S_C_SendHeroDataOnEnterGame
        {
            totalHeroAttr = [.. Listed(total)], nTotalHeroCE = PowerOf(total),
            nOfficialPositionId = own.Position, nOfficialPositionCE = PowerOf(PositionOf(own)),
            actHeroList = [.. own.Heroes.Keys.Select(id => Describe(own, id))], influenceData = Influence(own),
        });
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var own = player.Keep<HeroHall>();
        traits.Add(Total(own).Concat(PositionOf(own)));
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var own = player.Keep<HeroHall>();
        // The roster is marked when a position is within reach or some hero can be called, fed or
        // given a star.
        points[Roster] = CanRise(own) || JsonDB.HeroCfgDBDict.Values.Any(HasTask) ? 1 : 0;
        points[Recruiting] = JsonDB.HeroRecruitRuleDBDict.Keys.Any(kind => IsFree(player, kind)) ? 1 : 0;

        bool HasTask(HeroCfgDB row)
        {
            if (!own.Heroes.TryGetValue(row._heroId, out var hero)) return Prices(row).Any(price => player.Has(price));
            return HeroRules.CanRaise(row._heroId, hero.Level, hero.Experience, player.Count)
                || HeroRules.CanAddStar(row._heroId, hero.Stars, hero.Level, player.Count);
        }
    }

    protected internal override void Furnish(Player player)
    {
        var own = player.Keep<HeroHall>();
        foreach (var (id, level, stars) in new[] { (1, 6, 2), (2, 4, 1), (4, 3, 0), (9, 1, 0), (7, 5, 2) })
        {
            // Written straight into the hall, with no payment or message. Stars count from the
            // hero's first one, so hero 1 at level 6 gets star 8, below his limit of 9.
            own.Heroes[id] = new() { Level = level, Stars = JsonDB.Get_HeroCfgDB(id)!._initStar + stars };
        }
        own.Position = 2;
    }

    /// <summary>A card calls its hero; whoever is there already leaves soul stones.</summary>
    protected internal override bool Use(Player player, Usage thing)
    {
        if (HeroRules.ByCard(thing.Piece.Type) is not { } row) return false;
        if (!player.Keep<HeroHall>().Heroes.ContainsKey(row._heroId))
        {
            // Calling takes a single card. The answer is true even when the payment fails, because
            // the thing was still a hero card.
            if (player.Pay(PileOf(row._actConsumeCard))) Win(player, row);
            return true;
        }
        thing.Spend(thing.Count);
        // The stones are bound if the card was. Three spare cards of one hero turn into 15 stones
        // and 120 points.
        var souls = PileOf(row._cardDecompose) with { Bound = thing.Piece.Bound };
        player.Reward(souls * thing.Count, new Pile(Money.HeroPoints, PointsForCard * thing.Count));
        return true;
    }

    /// <summary>Also one who is not there yet: he has no star then.</summary>
    [Answer("Hero", 100)]
    private void Look(Player player, C_S_SingleHeroDetail ask)
    {
        if (JsonDB.Get_HeroCfgDB(ask.nHeroId) is null) return;
        player.Tell(new S_C_SingleHeroDetail { data = { Describe(player.Keep<HeroHall>(), ask.nHeroId) } });
    }

    [Answer("Hero", 101)]
    private void Activate(Player player, C_S_HeroAct ask)
    {
        if (JsonDB.Get_HeroCfgDB(ask.nHeroId) is not { } row) return;
        var (card, souls) = (Prices(row)[0], Prices(row)[1]);
        if (player.Keep<HeroHall>().Heroes.ContainsKey(row._heroId)) player.Refuse("HEROES_THERE", row._name);
        else if (player.Pay(player.Has(card) || !player.Has(souls) ? card : souls)) Win(player, row);
    }

    /// <summary>He eats as much as the next level takes, or all there is.</summary>
    [Answer("Hero", 102)]
    private void RaiseLevel(Player player, C_S_HeroUpLevel ask)
    {
        if (Find(player, ask.nHeroId) is not { } hero || HeroRules.Level(ask.nHeroId, hero.Level) is not { } row) return;
        // Checked before paying, since the last level also has a row with a price, and food given
        // there would lead nowhere.
        if (HeroRules.Level(ask.nHeroId, hero.Level + 1) is null)
        {
            player.Refuse("HEROES_FULL_LEVEL");
            return;
        }
        var food = row._consume;
        // At least the row's smallest portion, so somebody without food fails at Pay instead of
        // eating nothing. At level 4, which takes 2, five rations in the bag mean 2 eaten and
        // level 5; a single one leaves him at level 4 with 1.
        var eaten = Math.Max(food._value, Math.Min(player.Count(food._key), row._needExp - hero.Experience));
        if (!player.Pay(new Pile(food._key, eaten))) return;
        hero.Experience += eaten;
        // One request gives at most one level, and anything eaten beyond the need is carried over.
        if (hero.Experience >= row._needExp) (hero.Level, hero.Experience) = (hero.Level + 1, hero.Experience - row._needExp);
        Changed(player, ask.nHeroId);
    }

    [Answer("Hero", 103)]
    private void AddStar(Player player, C_S_HeroUpStar ask)
    {
        if (Find(player, ask.nHeroId) is not { } hero || HeroRules.Star(ask.nHeroId, hero.Stars) is not { } row) return;
        if (HeroRules.Star(ask.nHeroId, hero.Stars + 1) is null) player.Refuse("HEROES_ALL_STARS");
        else if (hero.Stars >= HeroRules.Level(ask.nHeroId, hero.Level)?._upStarLimit) player.Refuse("HEROES_STAR_LIMIT");
        else if (player.Pay(PileOf(row._needSoulStoneNum)))
        {
            hero.Stars++;
            Changed(player, ask.nHeroId);
        }
    }

    /// <summary>Influence is not spent.</summary>
    [Answer("Hero", 104)]
    private void Rise(Player player)
    {
        var own = player.Keep<HeroHall>();
        if (JsonDB.Get_HeroOfficialPositionDB(own.Position + 1) is null) player.Refuse("HEROES_POSITION_TOP");
        else if (!CanRise(own))
        {
            var needed = JsonDB.Get_HeroOfficialPositionDB(own.Position)!._consume;
            player.Refuse("HEROES_POSITION_NEEDS", Nations.NameOf(needed._key), needed._value);
        }
        else
        {
            own.Position++;
            // A position has traits of its own, which AddTraits adds, so the player is renewed
            // though no hero changed.
            player.Renew();
            player.Did(Deed.Played, Roster);
            player.Tell(new S_C_UpOfficialPositionResult
            {
                nOfficialPositionId = own.Position, nOfficialPositionCE = PowerOf(PositionOf(own)), influenceData = Influence(own),
            });
        }
    }

    private static Pile PileOf(DBVector2 pair) => new(pair._key, pair._value);

    private static Pile[] Prices(HeroCfgDB row) => [PileOf(row._actConsumeCard), PileOf(row._actConsumeSoulStone)];

    private static Hero? Find(Player player, int id) => player.Keep<HeroHall>().Heroes.GetValueOrDefault(id);

    /// <summary>
    /// Expects the price to be paid and the hero not to be there, because a second call would reset
    /// his level and stars. He is entered first, since the count and Changed both read the hall.
    /// </summary>
    private static void Win(Player player, HeroCfgDB row)
    {
        var own = player.Keep<HeroHall>();
        own.Heroes[row._heroId] = new() { Stars = row._initStar };
        player.Did(Deed.Reached, Roster, own.Heroes.Count);
        Changed(player, row._heroId);
        player.Tell(new S_C_HeroAct { nHeroId = { row._heroId } });
    }

    /// <summary>
    /// To be called after the hall is written. One level or star also moves the sums over all
    /// heroes, so these go out along with the hero himself.
    /// </summary>
    private static void Changed(Player player, int id)
    {
        player.Renew();
        player.Did(Deed.Played, Roster);
        var own = player.Keep<HeroHall>();
        var total = Total(own);
        player.Tell(new S_C_UpdateHeroData
        {
            totalHeroAttr = [.. Listed(total)], nTotalHeroCE = PowerOf(total), data = { Describe(own, id) }, influenceData = Influence(own),
        });
    }

    /// <summary>
    /// The present row holds the demand and the next one has to exist: position 1 asks for 4
    /// influence with nation 1. If that nation is not in the list, the comparison with null is
    /// false and nobody rises.
    /// </summary>
    private static bool CanRise(HeroHall own) =>
        JsonDB.Get_HeroOfficialPositionDB(own.Position) is { } row && JsonDB.Get_HeroOfficialPositionDB(own.Position + 1) is not null
        && Influence(own).Find(value => value.nInfluenceId == row._consume._key)?.nInfluenceVal >= row._consume._value;

    /// <summary>
    /// Adds up the same trait over all heroes, so two with 27 life give 54. The position's traits
    /// are left out, and the messages tell them apart from these.
    /// </summary>
    private static Dictionary<int, long> Total(HeroHall own) => own.Heroes
        .SelectMany(hero => HeroRules.Values(hero.Key, hero.Value.Level, hero.Value.Stars))
        .GroupBy(value => value.Key, value => value.Value).ToDictionary(values => values.Key, values => values.Sum());

    /// <summary>
    /// Empty for a position without a row. A trait may stand only once in a row, as ToDictionary
    /// throws on a repeated key.
    /// </summary>
    private static Dictionary<int, long> PositionOf(HeroHall own) =>
        (JsonDB.Get_HeroOfficialPositionDB(own.Position)?._attr ?? []).ToDictionary(pair => pair._key, pair => (long)pair._value);

    private static long PowerOf(Dictionary<int, long> values) => new Traits(values).Power;

    private static List<InfluenceDataNode> Influence(HeroHall own)
    {
        // Starts each nation at 0, so those without influence are listed too. The table has to
        // hold each nation that a hero counts for, because += on a missing key throws.
        var total = JsonDB.country_baseDBDict.Keys.ToDictionary(nation => nation, _ => 0);
        foreach (var (id, hero) in own.Heroes)
        {
            foreach (var (nation, value) in HeroRules.Influence(JsonDB.Get_HeroCfgDB(id)!, hero.Stars)) total[nation] += value;
        }
        return [.. total.Select(value => new InfluenceDataNode { nInfluenceId = value.Key, nInfluenceVal = value.Value })];
    }

    private static IEnumerable<AttrNode> Listed(Dictionary<int, long> values) =>
        values.Select(value => new AttrNode { nAttrKey = value.Key, nAttrVal = value.Value });

    private static HeroDataNode Describe(HeroHall own, int id)
    {
        if (!own.Heroes.TryGetValue(id, out var hero)) return new() { nHeroId = id };
        var values = HeroRules.Values(id, hero.Level, hero.Stars);
        return new()
        {
            nHeroId = id, nStar = hero.Stars, nLevel = hero.Level, nLevelExp = hero.Experience,
            heroAttr = [.. Listed(values)], nHeroCE = PowerOf(values),
        };
    }

    public sealed class HeroHall
    {
        public Dictionary<int, Hero> Heroes { get; set; } = [];

        public int Position { get; set; } = 1;

        /// <summary>When the next free draw of each kind is due, in seconds.</summary>
        public Dictionary<int, long> FreeAt { get; set; } = [];
    }

    public sealed class Hero
    {
        public int Level { get; set; } = 1;

        /// <summary>
        /// Food eaten toward the next level, not a sum over all levels.
        /// </summary>
        public int Experience { get; set; }

        /// <summary>
        /// Counted on through the qualities: a hero of quality 2 runs from 6 to 10, one of quality
        /// 5 from 21 to 25.
        /// </summary>
        public int Stars { get; set; }
    }
}
