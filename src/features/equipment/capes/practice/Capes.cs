/*
 * Runs capes on the practice server, with the state of each in a Cape record kept in its piece.
 * Made rolls the first washed values, Describe writes the state for the client, and AddTraits and
 * AddLooks let the worn cape count for the player. Requests go through Find, which accepts the
 * worn place or the bag, and successful training ends in Changed, which sends the piece and renews
 * the player. The level table caps the columns, while training columns brings the experience that
 * raises the level.
 */
using EquipSystem;

namespace Lantern.Practice;

/// <summary>Capes are worn, hidden, trained and taken apart. All that they have gained is kept in the piece.</summary>
public sealed partial class Capes : Service
{
    /// <summary>
    /// The worn cape lies in the same item dictionary as the bag's pieces, under this negative
    /// position.
    /// </summary>
    public const int Place = -42;

    private const int Training = 104811, SubType = 42, Look = 2900, Block = 11, FirstColumnKey = 101;
    private const int ExperienceOfAStep = 10;
    private const int PineCloak = 350001, RedCloak = 350002;

    public override int Function => 104810;

    protected internal override void Greet(Player player) =>
        player.Tell(new S_C_CapeHide { nState = player.Keep<CapeShowing>().Hidden ? 1 : 0 });

    protected internal override void Made(Item piece)
    {
        if (JsonDB.Get_itemdefDB(piece.Type) is { _sub_type: SubType } row) piece.Keep<Cape>().Washed = FirstValues(row);
    }

    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (piece.Peek<Cape>() is not { } cape) return;
        // The order is part of the format: these six get the sub keys 1 to 6, and the four trained
        // columns get 101 to 104.
        object[] state = [cape.Level, cape.Experience, Text(cape.Washed), PowerOf(cape.Washed), Text(cape.Pending), PowerOf(cape.Pending)];
        (entry.extData ??= new()).paramInfoList.Add(new()
        {
            key = Block,
            kvList =
            [
                .. state.Select((value, i) => Entry(1 + i, value)),
                .. cape.Columns.Select((level, i) => Entry(FirstColumnKey + i, level)),
            ],
        });
        // The sum starts from empty traits, so this is the power of the cape alone: its level, its
        // columns and its washed values, without the pending roll.
        entry.baseData!.ce = entry.baseData.equipCE = (int)AddTo(new Traits(), cape).Power;

        static item.ParamKeyValue Entry(int key, object value) => new() { subKey = key, value = $"{value}" };
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Row._sub_type != SubType) return false;
        World.Get<Gear>().Wear(player, thing.Position, thing.Row, Place);
        return true;
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (Worn(player)?.Peek<Cape>() is { } cape) AddTo(traits, cape);
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        if (Fittings.Worn(player, Place) is { } row && !player.Keep<CapeShowing>().Hidden) looks[Look] = row._avatar_id;
        // Clients keep a look until they hear of another.
        else looks.TryAdd(Look, 0);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Worn(player) is not { } piece || piece.Peek<Cape>() is not { } cape) return;
        // The point carries a number: with three columns that may rise and can be paid singly, it
        // is 3. A column at its cap has no cost and does not count.
        points[Training] = Enumerable.Range(1, cape.Columns.Length)
            .Count(column => TrainingCost(cape, column) is { } cost && player.Has(cost));
        // Priced without locks, the cheapest wash there is.
        points[Washing] = player.HasOpen(Washing) && WashingCost(piece, 0) is { } price && player.Has(price) ? 1 : 0;
    }

    protected internal override void Furnish(Player player)
    {
        var bags = World.Get<Bags>();
        // A cape already worn is left alone; the bag gets its cloak either way.
        if (Worn(player) is null) player.Role.Items[Place] = Trained(RedCloak, 3, [4, 3, 3, 2]);
        bags.Put(player, [Trained(PineCloak, 2, [3, 2, 2, 1])]);

        Item Trained(int type, int level, int[] columns)
        {
            var piece = bags.Pieces(new Pile(type, 1) { Bound = true }).Single();
            var cape = piece.Keep<Cape>();
            (cape.Level, cape.Experience, cape.Columns) = (level, ExperienceOfAStep, columns);
            return piece;
        }
    }

    private static Item? Worn(Player player) => player.Role.Items.GetValueOrDefault(Place);

    /// <summary>
    /// The key joins sub type and level: level 3 is row 42003.
    /// </summary>
    private static EquipCapeUpLevelDB? LevelRow(int level) => JsonDB.Get_EquipCapeUpLevelDB(SubType * 1000 + level);

    /// <summary>
    /// The key joins column and level: column 2 at level 3 is row 20003.
    /// </summary>
    private static EquipCapeCultureDB? ColumnRow(int column, int level) => JsonDB.Get_EquipCapeCultureDB(column * 10000 + level);

    /// <summary>None for a column that does not exist, or is as high as the cape's level allows.</summary>
    private static IEnumerable<Pile>? TrainingCost(Cape cape, int column) =>
        cape.Columns.ElementAtOrDefault(column - 1) is > 0 and var level && level < LevelRow(cape.Level)?._attrColumnLvMax
        && ColumnRow(column, level) is { } row ? Parse.Piles(row._consume) : null;

    private static Traits AddTo(Traits traits, Cape cape)
    {
        traits.Add(LevelRow(cape.Level)?._attr ?? []);
        // The index starts at 0, but the table's columns start at 1.
        foreach (var (i, level) in cape.Columns.Index()) traits.Add(ColumnRow(i + 1, level)?._attr_1 ?? "");
        foreach (var value in cape.Washed) traits.Add(value.Trait, value.Amount);
        return traits;
    }

    /// <summary>The cape that he wears or has in his bag; he is told when there is none.</summary>
    private Item? Find(Player player, int position)
    {
        // Other negative or foreign positions may hold items too, so the place is checked before
        // the piece is looked up.
        var near = position == Place || World.Get<Bags>().Bag(player).Has(position);
        if (near && player.Role.Items.GetValueOrDefault(position) is { } piece && piece.Peek<Cape>() is not null) return piece;
        player.Refuse("CAPE_NONE");
        return null;
    }

    private void Changed(Player player, int position)
    {
        World.Get<Bags>().Tell(player, position);
        player.Renew();
    }

    /// <summary>
    /// The result is sent after a refusal too, since the client's automatic training waits for it
    /// and stops at 0.
    /// </summary>
    [Answer("EquipSystem", 140)]
    private void Train(Player player, C_S_CapeCulture ask) =>
        player.Tell(new S_C_CapeCultureResult { nResult = Trains(player, ask) ? 1 : 0 });

    private bool Trains(Player player, C_S_CapeCulture ask)
    {
        if (!player.Needs(Training) || Find(player, ask.nCapePos)?.Keep<Cape>() is not { } cape) return false;
        // At the highest level no row follows: columns may still rise to their cap, but the cape
        // gains no more experience. The same flag picks the refusal, as a higher level could lift
        // the cap.
        var grows = LevelRow(cape.Level + 1) is not null;
        if (TrainingCost(cape, ask.nEqpColumnId) is not { } cost) return player.Refuse(grows ? "CAPE_COLUMN_WAITS" : "CAPE_COLUMN_FULL");
        if (!player.Pay(cost, ask.nAutoBuy == 1)) return false;
        // A cost was found, so the column exists and lies below its cap; the request counts
        // columns from 1 and the array from 0.
        cape.Columns[ask.nEqpColumnId - 1]++;
        if (grows) cape.Experience += ExperienceOfAStep;
        // What exceeds the need is dropped: if the level asks 25, the third step reaches 30, and
        // the cape starts the next level at 0.
        if (grows && cape.Experience >= LevelRow(cape.Level)!._exp) (cape.Level, cape.Experience) = (cape.Level + 1, 0);
        Changed(player, ask.nCapePos);
        player.Did(Deed.Played, Training);
        player.Did(Deed.Reached, Training, cape.Level);
        return true;
    }

    [Answer("EquipSystem", 143)]
    private void Decompose(Player player, C_S_CapeDecompose ask)
    {
        if (Find(player, ask.nCapePos) is not { } piece) return;
        if (ask.nCapePos == Place)
        {
            player.Refuse("CAPE_IS_WORN");
            return;
        }
        // One piece leaves the bag, but its record is still at hand here, so the refund can be
        // worked out from its columns. A column at level 3 gives back the costs of levels 1 and 2.
        World.Get<Bags>().TakeFrom(player, ask.nCapePos, 1);
        // Bought silk does not become free by way of a cape.
        player.Reward(CapeRefund.Of(piece.Keep<Cape>().Columns).Select(back => new Pile(back.Item, back.Count) { Bound = true }));
    }

    [Answer("EquipSystem", 144)]
    private void HideOrShow(Player player)
    {
        // Flips the flag; Greet then sends the new state, and the looks follow, where a hidden
        // cape no longer sets its own.
        player.Keep<CapeShowing>().Hidden ^= true;
        Greet(player);
        player.ShowLooks();
    }
}
