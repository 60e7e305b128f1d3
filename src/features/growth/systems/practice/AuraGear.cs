using player_sys_eqp;

namespace Lantern.Practice;

/// <summary>What the auras wear. Pieces are fed with others, and tied into suits that count together.</summary>
public sealed class AuraGear : Service
{
    private const int Chest = 4853, Result = 2015, Fed = 1, Tied = 2;
    private const int Block = 5, SuitKey = 100, LevelKey = 101, ExperienceKey = 102;
    private const int NoSuit = 0, FirstSuit = 1, SecondSuit = 2, SecondFrom = 5;
    private const int Shown = 6;

    private Dictionary<int, Aura> auras = [];
    private itemdefDB[] pieces = [];

    /// <summary>That of the first of the four; the others open with functions of their own.</summary>
    public override int Function => 1247;

    protected internal override void Start()
    {
        auras = new Dictionary<int, Aura> { [38] = World.Get<MagicArray>(), [39] = World.Get<Footprint>(), [46] = World.Get<SoulRing>(), [47] = World.Get<Shield>() };
        pieces = [.. JsonDB.itemdefDBDict.Values.Where(IsGear)];
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type == Chest) Open(player, thing);
        else if (IsGear(thing.Row)) Wear(player, thing);
        else return false;
        return true;
    }

    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is not { } row || !IsGear(row)) return;
        var work = piece.Peek<GearWork>() ?? new();
        var traits = new Traits();
        traits.Add(row._attributes);
        AddStrength(traits, row, work);
        entry.baseData!.ce = entry.baseData.equipCE = (int)traits.Power;
        var block = new item.ParamInfo { key = Block };
        foreach (var (key, value) in new[] { (SuitKey, work.Suit), (LevelKey, work.Level), (ExperienceKey, work.Experience) })
        {
            block.kvList.Add(new item.ParamKeyValue { subKey = key, value = $"{value}" });
        }
        (entry.extData ??= new()).paramInfoList.Add(block);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var worn = Worn(player).ToArray();
        foreach (var (row, work) in worn) AddStrength(traits, row, work);
        foreach (var suit in worn.Where(piece => piece.Work.Suit > NoSuit).GroupBy(piece => (Key: SuitOf(piece.Row), piece.Work.Suit)))
        {
            if (JsonDB.Get_player_sys_eqp_suitDB(suit.Key.Key) is not { } row) continue;
            var steps = (suit.Key.Suit == FirstSuit ? row._low_attrib : row._high_attrib).Split('|');
            foreach (var (needed, gifts) in Parse.Numbers(row._need_num, '|').Zip(steps))
            {
                if (suit.Count() >= needed) traits.Add(gifts.Replace('#', '|'));
            }
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var (kind, aura) in auras)
        {
            var first = FunctionOf(kind);
            if (!player.HasOpen(first)) continue;
            var items = player.Role.Items;
            var own = BagOf(kind).Of(player).Select(place => JsonDB.Get_itemdefDB(place.Value.Type)).OfType<itemdefDB>()
                .Where(row => row._need_param <= aura.Grade(player));
            points[first] = own.Any(row => !items.TryGetValue(-row._sub_type, out var worn) || JsonDB.Get_itemdefDB(worn.Type)?._phase < row._phase) ? 1 : 0;
            var worn = Worn(player).Where(piece => piece.Row._sub_type / 100 == kind).ToArray();
            var food = BagOf(kind).Of(player).Sum(place => Worth(place.Value));
            points[first + 1] = worn.Any(piece => Next(piece.Row, piece.Work) is { } next && piece.Work.Experience + food >= next._exp) ? 1 : 0;
            points[first + 2] = worn.Any(piece => CanTie(piece.Row, piece.Work) && player.Has(CostOf(piece.Row, piece.Work.Suit, piece.Work.Suit + 1))) ? 1 : 0;
        }
    }

    /// <summary>The auras are half dressed, the array a little better, and one of its pieces has been worked on.</summary>
    protected internal override void Furnish(Player player)
    {
        foreach (var gear in pieces.GroupBy(row => row._sub_type / 100))
        {
            var isFirst = gear.Key == auras.Keys.First();
            var worn = gear.Where(row => row._phase == 3).Take(isFirst ? 3 : 2).Concat(gear.TakeLast(isFirst ? 1 : 0));
            foreach (var row in worn) player.Role.Items[-row._sub_type] = World.Get<Bags>().Pieces(new Pile(row._item_id, 1) { Bound = true }).Single();
            player.Reward(gear.Skip(2).Take(isFirst ? 8 : 3).Select(row => new Pile(row._item_id, 1)));
        }
        var first = player.Role.Items[-pieces[0]._sub_type].Keep<GearWork>();
        (first.Level, first.Suit) = (2, FirstSuit);
    }

    private static bool IsGear(itemdefDB row) => row._sub_type is >= 3802 and <= 3812 or >= 3902 and <= 3912 or >= 4602 and <= 4612 or >= 4702 and <= 4712;

    private static int FunctionOf(int kind) => kind switch { 38 => 1247, 39 => 1250, 46 => 1259, _ => 1262 };

    private static int SuitOf(itemdefDB row) => row._phase + row._sub_type / 100 * 10000;

    private SideBag BagOf(int kind) => World.Get<Bags>().SideBagAt(kind switch { 38 => 12000, 39 => 13000, 46 => 14000, _ => 15000 });

    private static IEnumerable<(itemdefDB Row, GearWork Work)> Worn(Player player) =>
        from place in player.Role.Items.TakeWhile(place => place.Key < 0)
        let row = JsonDB.Get_itemdefDB(place.Value.Type)
        where row is not null && IsGear(row)
        select (row, place.Value.Peek<GearWork>() ?? new());

    private static player_sys_eqp_strengthenDB? Step(itemdefDB row, int level) => JsonDB.Get_player_sys_eqp_strengthenDB(row._sub_type * 1000 + level);

    /// <summary>What the next level takes; none at the last.</summary>
    private static player_sys_eqp_strengthenDB? Next(itemdefDB row, GearWork work) => work.Level < row._strengthen ? Step(row, work.Level) : null;

    private static void AddStrength(Traits traits, itemdefDB row, GearWork work) => traits.Add(Step(row, work.Level)?._attrib ?? "");

    /// <summary>The experience that a piece is worth as food.</summary>
    private static int Worth(Item piece)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is not { } row) return 0;
        var (work, step) = (piece.Peek<GearWork>() ?? new(), Step(row, piece.Peek<GearWork>()?.Level ?? 0));
        var all = work.Experience + (JsonDB.Get_player_sys_eqp_expDB(row._phase)?._base_exp ?? 0) + (step?._total_exp ?? 0);
        return (int)((step?._coef ?? 10000) / 10000f * all);
    }

    private static bool CanTie(itemdefDB row, GearWork work) =>
        JsonDB.Get_player_sys_eqp_suitDB(SuitOf(row)) is not null && (work.Suit == NoSuit || work.Suit == FirstSuit && row._phase >= SecondFrom);

    /// <summary>Whoever has the first grade pays only the rest of the second.</summary>
    private static IEnumerable<Pile> CostOf(itemdefDB row, int from, int to)
    {
        if (JsonDB.Get_player_sys_eqp_suitDB(SuitOf(row)) is not { } suit) return [];
        if (to == FirstSuit) return Parse.Piles(suit._low_consume);
        var paid = from == FirstSuit ? Parse.Piles(suit._low_consume).ToDictionary(pile => pile.Item, pile => pile.Count) : [];
        return Parse.Piles(suit._high_consume).Select(pile => pile with { Count = Math.Max(0, pile.Count - paid.GetValueOrDefault(pile.Item)) });
    }

    /// <summary>One piece for an aura that he has; the better ones come more rarely.</summary>
    private void Open(Player player, Usage chest)
    {
        var fitting = pieces.Where(row => player.HasOpen(FunctionOf(row._sub_type / 100))).ToArray();
        if (fitting.Length == 0)
        {
            player.Needs(Function);
            return;
        }
        var lots = fitting.SelectMany(row => Enumerable.Repeat(row._item_id, row._phase == 3 ? 3 : 1)).ToArray();
        World.Chance.Shuffle(lots);
        World.Get<Boxes>().Draw(chest, [.. lots.Distinct().Take(Shown).Select(type => new Pile(type, 1))]);
    }

    private void Wear(Player player, Usage thing)
    {
        var kind = thing.Row._sub_type / 100;
        if (!player.Needs(FunctionOf(kind))) return;
        if (auras[kind].Grade(player) < thing.Row._need_param) player.Refuse("AURA_NEEDS_TIER", thing.Row._need_param);
        else World.Get<Gear>().Wear(player, thing.Position, thing.Row, -thing.Row._sub_type);
    }

    [Answer("PlayerSystemEqpMgr", 100)]
    private void Feed(Player player, C_S_Strengthen ask) => player.Tell(Result, Fed, new S_C_StrengthenResult { iResult = Feed(player, ask.iEqpPos, ask.iConsumeEqpPos) ? 1 : 0 });

    private bool Feed(Player player, int place, IEnumerable<int> food)
    {
        if (Target(player, place) is not var (piece, row)) return player.Refuse("AURA_GEAR_GONE");
        var work = piece.Keep<GearWork>();
        if (Next(row, work) is null) return player.Refuse("F_S_E_P_D_11556");
        var bag = BagOf(row._sub_type / 100);
        var items = player.Role.Items;
        // The least first: once the last level is reached, the better ones are still there.
        var eaten = food.Distinct().Where(position => bag.Has(position) && items.ContainsKey(position)).OrderBy(position => Worth(items[position])).ToArray();
        if (eaten.Length == 0) return player.Refuse("F_S_E_P_D_11555");
        foreach (var position in eaten)
        {
            // What is left over stays in the bag.
            if (Next(row, work) is null) break;
            work.Experience += Worth(items[position]);
            World.Get<Bags>().TakeFrom(player, position, 1);
            while (Next(row, work) is { } next && work.Experience >= next._exp) (work.Experience, work.Level) = (work.Experience - next._exp, work.Level + 1);
        }
        if (Next(row, work) is null) work.Experience = 0;
        Changed(player, place, FunctionOf(row._sub_type / 100) + 1);
        return true;
    }

    [Answer("PlayerSystemEqpMgr", 101)]
    private void Tie(Player player, C_S_SuitForge ask) => player.Tell(Result, Tied, new S_C_SuitForgeResult { iResult = Tie(player, ask.iEqpPos, ask.iForgeType) ? 1 : 0 });

    /// <param name="way">1: the first grade, 2: the second at once, 3: from the first to the second.</param>
    private bool Tie(Player player, int place, int way)
    {
        if (Target(player, place) is not var (piece, row)) return player.Refuse("AURA_GEAR_GONE");
        var work = piece.Keep<GearWork>();
        var (from, to) = way switch { 1 => (NoSuit, FirstSuit), 2 => (NoSuit, SecondSuit), 3 => (FirstSuit, SecondSuit), _ => (SecondSuit, FirstSuit) };
        if (work.Suit != from || !CanTie(row, work)) return player.Refuse("F_S_E_P_D_11558");
        if (to == SecondSuit && row._phase < SecondFrom) return player.Refuse("F_S_E_P_D_11560");
        if (!player.Pay(CostOf(row, from, to))) return false;
        work.Suit = to;
        Changed(player, place, FunctionOf(row._sub_type / 100) + 2);
        return true;
    }

    private static (Item Piece, itemdefDB Row)? Target(Player player, int place) =>
        place < 0 && player.Role.Items.TryGetValue(place, out var piece) && JsonDB.Get_itemdefDB(piece.Type) is { } row && IsGear(row) ? (piece, row) : null;

    private void Changed(Player player, int place, int function)
    {
        World.Get<Bags>().Tell(player, place);
        player.Renew();
        player.Did(Deed.Played, function);
    }

    /// <summary>What was done to a piece.</summary>
    public sealed class GearWork
    {
        public int Level { get; set; }

        public int Experience { get; set; }

        public int Suit { get; set; }
    }
}
