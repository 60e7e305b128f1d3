/*
 * Answers the client's requests about beads: it tells their power, raises, inlays, takes off or
 * decomposes them, and draws new ones. Start has to run first, since it reads the draw weights,
 * slot levels and kind limits that the answers use. Bag and slots are separate ranges of positions
 * in the player's Items, so RowAt reads either. The level is kept in BeadLevel, and item type and
 * level together select the config row that gives attributes, power, costs and yields.
 */
using DragonPulse;

namespace Lantern.Practice;

/// <summary>Beads are found by the weights of <c>finds.csv</c>, lie in a bag of their own, and count while they are in a slot.</summary>
public sealed class DragonVeins : Service
{
    public const int FirstSlot = 22900;

    private const int FindPage = 131601, LairPage = 131602;
    private const int Raising = 1, Inlaying = 2, TakingOff = 3, Decomposing = 4;
    private const int One = 1, Ten = 2, Fine = 3, TenFine = 4;
    private const int LevelParameter = 12;

    public static readonly SideBag BeadBag = new(22000, 200, row => IsBead(row._item_id));

    private (int Quality, int Ordinary, int Fine)[] weights = [];
    private int[] slotLevels = [];
    private Dictionary<int, int> limits = [];

    public override int Function => 1316;

    private Bags Bags => World.Get<Bags>();

    protected internal override void Start()
    {
        Bags.Add(BeadBag);
        weights = [.. Starter.Rows("finds.csv").Select(row => (row.Whole("quality"), row.Whole("ordinary"), row.Whole("high")))];
        var rules = JsonDB.Get_DragonPulseCfgDB(1)!;
        // Each group gives the level for one slot, so the number of groups is also the number of
        // slots.
        slotLevels = [.. Parse.Groups(rules._hold_needLv).Select(slot => slot[1])];
        // A kind may be listed only once, since ToDictionary throws on a duplicate key.
        limits = Parse.Groups(rules._canWearTypeNum).ToDictionary(kind => kind[0], kind => kind[1]);
    }

    /// <summary>
    /// The level is not part of the item type, so it travels as an extra parameter beside those
    /// that extData may already hold.
    /// </summary>
    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (!IsBead(piece.Type)) return;
        entry.extData ??= new();
        entry.extData.paramInfoList.Add(new() { key = LevelParameter, kvList = { new() { subKey = 1, value = $"{LevelOf(piece)}" } } });
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var row in Inlaid(player)) traits.Add(row._attributes);
    }

    /// <summary>
    /// The find page gets 1 when an open slot is empty and the bag holds a bead of a kind still
    /// below its limit. The lair page gets the number of inlaid beads that have a next level and
    /// whose cost the player holds.
    /// </summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var free = Slots.Any(slot => IsOpen(player, slot) && !player.Role.Items.ContainsKey(slot));
        points[FindPage] = free && BeadBag.Of(player).Any(place => RowOf(place.Value) is { } row && TakesMore(player, row._type)) ? 1 : 0;
        points[LairPage] = Inlaid(player).Count(row => row._nextid != 0 && player.Has(Parse.Piles(row._need_item)));
    }

    /// <summary>
    /// The inlaid beads go straight into the first three slots, past the checks and costs of Inlay
    /// and Raise, so the list itself must respect the limits.
    /// </summary>
    protected internal override void Furnish(Player player)
    {
        (int Type, int Level)[] inlaid = [(122104, 3), (122203, 2), (122302, 1)];
        foreach (var (slot, (type, level)) in inlaid.Index())
        {
            var bead = player.Role.Items[FirstSlot + slot] = Bags.Pieces(new Pile(type, 1)).Single();
            bead.Keep<BeadLevel>().Level = level;
        }
        int[] spare = [122205, 122403, 122102, 122502, 122201, 122301, 122400, 122500, 122200];
        player.Reward(spare.Select(type => new Pile(type, 1)));
    }

    private IEnumerable<int> Slots => Enumerable.Range(FirstSlot, slotLevels.Length);

    private static bool IsBead(int type) => type is >= 120000 and < 130000;

    /// <summary>
    /// A bead without a stored level counts as level 1.
    /// </summary>
    private static int LevelOf(Item bead) => bead.Peek<BeadLevel>()?.Level ?? 1;

    /// <summary>
    /// Null for an empty place, for an item that is no bead, and for a level without a row; callers
    /// treat all three as no bead.
    /// </summary>
    private static DragonBallCfgDB? RowOf(Item? bead) =>
        bead is not null && IsBead(bead.Type) ? BeadRows.Of(bead.Type, LevelOf(bead)) : null;

    private static DragonBallCfgDB? RowAt(Player player, int position) => RowOf(player.Role.Items.GetValueOrDefault(position));

    private IEnumerable<DragonBallCfgDB> Inlaid(Player player) => Slots.Select(slot => RowAt(player, slot)).OfType<DragonBallCfgDB>();

    private int Power(Player player) => Inlaid(player).Sum(row => row._dragonBallCe);

    /// <summary>
    /// Takes a position, not an index: 22902 reads slotLevels[2]. A position outside Slots would
    /// throw, so callers check that first.
    /// </summary>
    private bool IsOpen(Player player, int slot) => player.Level >= slotLevels[slot - FirstSlot];

    /// <summary>
    /// A kind that the rules do not list has no limit.
    /// </summary>
    private bool TakesMore(Player player, int kind) =>
        Inlaid(player).Count(row => row._type == kind) < limits.GetValueOrDefault(kind, int.MaxValue);

    [Answer("DragonPulse", 100)]
    private void TellPower(Player player) => player.Tell(new S_C_Dragon_data { nAllCe = Power(player), nUiId = (int)player.Id });

    [Answer("DragonPulse", 200)]
    private void Handle(Player player, C_S_Mosaic ask)
    {
        var from = ask.nStarPos;
        var inBag = BeadBag.Has(from);
        // A position outside both bag and slots gives no row, even if some other item lies there.
        var row = inBag || Slots.Contains(from) ? RowAt(player, from) : null;
        // The order matters. Decomposing by quality names no single bead, so it precedes the null
        // check, and the cases below that check can rely on row. Taking off a bead that lies in
        // the bag, or decomposing one in a slot, falls through to the last case.
        var done = ask.nType switch
        {
            Decomposing when ask.nDecomType.Count > 0 => Decompose(player, Unraised(player, ask.nDecomType)),
            _ when row is null => player.Refuse("BEAD_GONE"),
            Raising => Raise(player, from, row),
            Inlaying => Inlay(player, from, ask.nTargetPos, row._type),
            TakingOff when !inBag => HasRoom(player, 1) && Bags.BringBack(player, from),
            Decomposing when inBag => Decompose(player, [from]),
            _ => player.Refuse("BEAD_GONE"),
        };
        if (done)
        {
            player.Renew();
            // Reports the number of beads now worn, not an increase by one.
            player.Did(Deed.Reached, Function, Inlaid(player).Count());
        }
        player.Tell(new S_C_Decompose { nType = ask.nType, nResult = done ? 1 : 0, nAllCe = Power(player) });
    }

    private static bool HasRoom(Player player, int beads) => BeadBag.Room(player) >= beads || player.Refuse("BEAD_BAG_FULL");

    /// <summary>
    /// Picks level 1 only, so decomposing by quality spares raised beads.
    /// </summary>
    private static int[] Unraised(Player player, List<int> qualities) =>
    [
        .. BeadBag.Of(player).Where(place => RowOf(place.Value) is not null && LevelOf(place.Value) == 1
            && qualities.Contains(JsonDB.Get_itemdefDB(place.Value.Type)!._quality)).Select(place => place.Key),
    ];

    private bool Raise(Player player, int position, DragonBallCfgDB row)
    {
        if (row._nextid == 0) return player.Refuse("DRAGON_MAX_TIP");
        if (!player.Pay(Parse.Piles(row._need_item))) return false;
        // The next row's key is item times 1000 plus level, so 122104004 sets level 4.
        player.Role.Items[position].Keep<BeadLevel>().Level = BeadRows.LevelIn(row._nextid);
        Bags.Tell(player, position);
        player.Did(Deed.Played, LairPage);
        return true;
    }

    /// <summary>A bead that is in the slot already takes the other's place.</summary>
    private bool Inlay(Player player, int from, int slot, int kind)
    {
        if (!Slots.Contains(slot)) return player.Refuse("BEAD_NO_SLOT");
        if (!IsOpen(player, slot)) return player.Refuse("P&T_B_P&10");
        // Moving a bead between slots, or replacing one of the same kind, leaves the count of that
        // kind as it was and skips the limit. With a limit of 2 and two worn, a third is refused
        // in an empty slot but may replace either of the two.
        var addsOne = BeadBag.Has(from) && RowAt(player, slot)?._type != kind;
        // limits[kind] exists here, because TakesMore can only fail for a listed kind.
        if (addsOne && !TakesMore(player, kind)) return player.Refuse("UN_EQUIP_BEAD", limits[kind]);
        if (from != slot) Bags.Swap(player, from, slot);
        return true;
    }

    private bool Decompose(Player player, int[] positions)
    {
        if (positions.Length == 0) return player.Refuse("N_C_R_TIP");
        // The yield must be read before the beads are removed, as RowAt finds nothing afterwards;
        // ToArray forces the sum at this point.
        var souls = Pile.Sum(positions.SelectMany(position => Parse.Piles(RowAt(player, position)!._base_dragonSoul))).ToArray();
        foreach (var position in positions) player.Role.Items.Remove(position);
        Bags.Tell(player, positions);
        player.Reward(souls);
        return true;
    }

    /// <summary>A refusal is answered too: the client waits for it before it lets the player go on.</summary>
    [Answer("DragonPulse", 300)]
    private void Find(Player player, C_S_FindDragon ask)
    {
        var (times, fine) = (ask.nType is Ten or TenFine ? 10 : 1, ask.nType is Fine or TenFine);
        var prices = JsonDB.Get_DragonHoleCfgDB(1)!;
        var cost = Parse.Piles(fine ? prices._high_consume : prices._ordinary_consume).Select(pile => pile * times);
        // Payment is tried last, so an unknown type or a full bag costs nothing.
        if (ask.nType is < One or > TenFine || !HasRoom(player, times) || !player.Pay(cost))
        {
            player.Tell(new S_C_RetFindDragon());
            return;
        }
        var crystals = new Pile(Money.DragonCrystal, Parse.Number(Starter.Setting("DRAGON_FIND_CRYSTALS"))) * times;
        Pile[] found = [.. Enumerable.Range(0, times).Select(_ => new Pile(Draw(fine), 1)), crystals];
        player.Reward(found);
        player.Did(Deed.Played, Function, times);
        player.Tell(new S_C_RetFindDragon
        {
            nResult = true, tItemList = [.. found.Select(pile => new ItemData { nItemId = pile.Item, nNum = pile.Count })],
        });
    }

    private int Draw(bool fine)
    {
        // The roll is below the sum of the weights, and each row's weight is subtracted until it
        // turns negative. With weights 70, 25 and 5, a roll of 80 goes to 10, then to -15, and
        // picks the second row. A row of weight 0 is never picked.
        var roll = World.Chance.Next(weights.Sum(row => fine ? row.Fine : row.Ordinary));
        var quality = weights.First(row => (roll -= fine ? row.Fine : row.Ordinary) < 0).Quality;
        // Beads have one row per level, so the keys are reduced to distinct items; otherwise beads
        // with more levels would be drawn more often.
        var beads = JsonDB.DragonBallCfgDBDict.Keys.Select(BeadRows.ItemIn).Distinct()
            .Where(type => JsonDB.Get_itemdefDB(type)?._quality == quality).ToArray();
        return beads[World.Chance.Next(beads.Length)];
    }

    public sealed class BeadLevel
    {
        /// <summary>
        /// Starts at the same level that LevelOf assumes for a bead without this record.
        /// </summary>
        public int Level { get; set; } = 1;
    }
}
