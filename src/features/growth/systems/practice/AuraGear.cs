using player_sys_eqp;

namespace Lantern.Practice;

/// <summary>What the auras wear. Pieces are fed with others, and tied into suits that count together.</summary>
public sealed class AuraGear : Service
{
    private const int Chest = 4853, Result = 2015, Fed = 1, Tied = 2;
    private const int Block = 5, SuitKey = 100, LevelKey = 101, ExperienceKey = 102;
    private const int Shown = 6;

    private Dictionary<int, Aura> auras = [];
    private itemdefDB[] pieces = [];

    /// <summary>That of the first of the four; the others open with functions of their own.</summary>
    public override int Function => 1247;

    protected internal override void Start()
    {
        auras = new()
        {
            [38] = World.Get<MagicArray>(), [39] = World.Get<Footprint>(), [46] = World.Get<SoulRing>(), [47] = World.Get<Shield>(),
        };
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
        (entry.extData ??= new()).paramInfoList.Add(new()
        {
            key = Block, kvList = [Entry(SuitKey, work.Suit), Entry(LevelKey, work.Level), Entry(ExperienceKey, work.Experience)],
        });

        static item.ParamKeyValue Entry(int key, int value) => new() { subKey = key, value = $"{value}" };
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var worn = Worn(player).ToArray();
        foreach (var (row, work) in worn) AddStrength(traits, row, work);
        foreach (var pieces in worn.GroupBy(piece => (Suit: GearSuit.Of(piece.Row), Grade: piece.Work.Suit)))
        {
            if (pieces.Key is not (Suit: { } suit, Grade: > GearSuit.None and var grade)) continue;
            foreach (var (needed, gifts) in suit.Steps.Zip(suit.Gifts(grade)))
            {
                if (pieces.Count() >= needed) traits.Add(gifts);
            }
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var (kind, aura) in auras)
        {
            var first = FunctionOf(kind);
            if (!player.HasOpen(first)) continue;
            var (tier, bag) = (aura.Grade(player), BagOf(kind).Of(player).Select(place => place.Value).ToArray());
            var worn = Worn(player).Where(piece => KindOf(piece.Row) == kind).ToArray();
            // What he would rather wear, now or at a later tier, calls nobody to the feeding.
            var food = bag.Where(piece => !IsBetter(player, piece, int.MaxValue)).Sum(Worth);
            points[first] = bag.Any(piece => IsBetter(player, piece, tier)) ? 1 : 0;
            points[first + 1] = worn.Any(piece => Next(piece.Row, piece.Work)?._exp <= piece.Work.Experience + food) ? 1 : 0;
            points[first + 2] = worn.Any(piece => CanTie(player, piece.Row, piece.Work.Suit)) ? 1 : 0;
        }
    }

    /// <summary>The auras are half dressed, the array a little better, and one of its pieces has been worked on.</summary>
    protected internal override void Furnish(Player player)
    {
        foreach (var gear in pieces.GroupBy(KindOf))
        {
            var isFirst = gear.Key == auras.Keys.First();
            var worn = gear.Where(row => row._phase == 3).Take(isFirst ? 3 : 2).Concat(gear.TakeLast(isFirst ? 1 : 0));
            foreach (var row in worn)
            {
                player.Role.Items[-row._sub_type] = World.Get<Bags>().Pieces(new Pile(row._item_id, 1) { Bound = true }).Single();
            }
            player.Reward(gear.Skip(2).Take(isFirst ? 8 : 3).Select(row => new Pile(row._item_id, 1)));
        }
        var first = player.Role.Items[-pieces[0]._sub_type].Keep<GearWork>();
        (first.Level, first.Suit) = (2, GearSuit.First);
    }

    private static bool IsGear(itemdefDB row) =>
        row._sub_type is >= 3802 and <= 3812 or >= 3902 and <= 3912 or >= 4602 and <= 4612 or >= 4702 and <= 4712;

    /// <summary>Which aura wears it.</summary>
    private static int KindOf(itemdefDB row) => row._sub_type / 100;

    private static int FunctionOf(int kind) => kind switch { 38 => 1247, 39 => 1250, 46 => 1259, _ => 1262 };

    private SideBag BagOf(int kind) =>
        World.Get<Bags>().SideBagAt(kind switch { 38 => 12000, 39 => 13000, 46 => 14000, _ => 15000 });

    private static IEnumerable<(itemdefDB Row, GearWork Work)> Worn(Player player) =>
        from place in player.Role.Items.TakeWhile(place => place.Key < 0)
        let row = JsonDB.Get_itemdefDB(place.Value.Type)
        where row is not null && IsGear(row)
        select (row, place.Value.Peek<GearWork>() ?? new());

    private static player_sys_eqp_strengthenDB? Next(itemdefDB row, GearWork work) => GearRules.NextStep(row, work.Level);

    private static void AddStrength(Traits traits, itemdefDB row, GearWork work) =>
        traits.Add(GearRules.Step(row, work.Level)?._attrib ?? "");

    private static int Worth(Item piece)
    {
        var work = piece.Peek<GearWork>() ?? new();
        return JsonDB.Get_itemdefDB(piece.Type) is { } row ? GearRules.Worth(row, work.Level, work.Experience) : 0;
    }

    /// <summary>Whether he can wear it, and has nothing as good in its place.</summary>
    private static bool IsBetter(Player player, Item piece, int tier)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is not { } row || row._need_param > tier) return false;
        return !player.Role.Items.TryGetValue(-row._sub_type, out var worn) || JsonDB.Get_itemdefDB(worn.Type)?._phase < row._phase;
    }

    private static bool CanTie(Player player, itemdefDB row, int grade) =>
        GearSuit.Of(row) is { } suit && suit.Has(grade + 1) && player.Has(Price(suit, grade, grade + 1));

    private static IEnumerable<Pile> Price(GearSuit suit, int from, int to) =>
        suit.Cost(from, to).Select(pile => new Pile(pile.Id, pile.Amount));

    /// <summary>One piece for an aura that he has; the better ones come more rarely.</summary>
    private void Open(Player player, Usage chest)
    {
        var fitting = pieces.Where(row => player.HasOpen(FunctionOf(KindOf(row)))).ToArray();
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
        var kind = KindOf(thing.Row);
        if (!player.Needs(FunctionOf(kind))) return;
        if (auras[kind].Grade(player) < thing.Row._need_param) player.Refuse("AURA_NEEDS_TIER", thing.Row._need_param);
        else World.Get<Gear>().Wear(player, thing.Position, thing.Row, -thing.Row._sub_type);
    }

    [Answer("PlayerSystemEqpMgr", 100)]
    private void Feed(Player player, C_S_Strengthen ask)
    {
        var done = Feed(player, ask.iEqpPos, ask.iConsumeEqpPos);
        player.Tell(Result, Fed, new S_C_StrengthenResult { iResult = done ? 1 : 0 });
    }

    private bool Feed(Player player, int place, IEnumerable<int> food)
    {
        if (Target(player, place) is not var (piece, row)) return player.Refuse("AURA_GEAR_GONE");
        var work = piece.Keep<GearWork>();
        if (Next(row, work) is null) return player.Refuse("F_S_E_P_D_11556");
        var (bag, items) = (BagOf(KindOf(row)), player.Role.Items);
        var own = food.Distinct().Where(position => bag.Has(position) && items.ContainsKey(position));
        // The least first: once the last level is reached, the better ones are still there.
        var eaten = own.OrderBy(position => Worth(items[position])).ToArray();
        if (eaten.Length == 0) return player.Refuse("F_S_E_P_D_11555");
        foreach (var position in eaten)
        {
            // What is left over stays in the bag.
            if (Next(row, work) is null) break;
            work.Experience += Worth(items[position]);
            World.Get<Bags>().TakeFrom(player, position, 1);
            while (Next(row, work) is { } next && work.Experience >= next._exp)
            {
                (work.Experience, work.Level) = (work.Experience - next._exp, work.Level + 1);
            }
        }
        if (Next(row, work) is null) work.Experience = 0;
        Changed(player, place, FunctionOf(KindOf(row)) + 1);
        return true;
    }

    [Answer("PlayerSystemEqpMgr", 101)]
    private void Tie(Player player, C_S_SuitForge ask)
    {
        var done = Tie(player, ask.iEqpPos, ask.iForgeType);
        player.Tell(Result, Tied, new S_C_SuitForgeResult { iResult = done ? 1 : 0 });
    }

    /// <param name="way">1: the first grade, 2: the second at once, 3: from the first to the second.</param>
    private bool Tie(Player player, int place, int way)
    {
        if (Target(player, place) is not var (piece, row)) return player.Refuse("AURA_GEAR_GONE");
        var work = piece.Keep<GearWork>();
        var (from, to) = way switch
        {
            1 => (GearSuit.None, GearSuit.First),
            2 => (GearSuit.None, GearSuit.Second),
            3 => (GearSuit.First, GearSuit.Second),
            _ => default,
        };
        if (to == GearSuit.None || work.Suit != from) return player.Refuse("F_S_E_P_D_11558");
        if (GearSuit.Of(row) is not { } suit) return player.Refuse("F_S_E_P_D_11557");
        if (!suit.Has(to)) return player.Refuse("F_S_E_P_D_11560");
        if (!player.Pay(Price(suit, from, to))) return false;
        work.Suit = to;
        Changed(player, place, FunctionOf(KindOf(row)) + 2);
        return true;
    }

    private static (Item Piece, itemdefDB Row)? Target(Player player, int place)
    {
        if (place >= 0 || !player.Role.Items.TryGetValue(place, out var piece)) return null;
        return JsonDB.Get_itemdefDB(piece.Type) is { } row && IsGear(row) ? (piece, row) : null;
    }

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
