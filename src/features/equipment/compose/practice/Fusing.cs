using EquipSystem;

namespace Lantern.Practice;

/// <summary>Melts three pieces from the bag into a fourth. What that becomes stands in a <c>fusing.csv</c>.</summary>
public sealed class Fusing : Service
{
    private const int Materials = 3;

    /// <summary>Of the four spare pieces of the veteran; too low to be offered to him.</summary>
    private const int SpareLevel = 20, SpareQuality = 2;

    private Dictionary<int, int> results = [];

    public override int Function => 104802;

    /// <summary>Weapons, clothes, what the off hand holds, and the gear of mounts.</summary>
    public static bool IsMaterial(int type) => type is >= 20000 and < 40000 or >= 200000 and < 210000 || Fittings.IsMountGear(type);

    protected internal override void Start() =>
        results = Starter.Rows("fusing.csv").ToDictionary(row => row.Whole("piece"), row => row.Whole("result"));

    protected internal override void Furnish(Player player)
    {
        var spare = GearChains.Fitting(player.Role.Job, SpareLevel, SpareQuality).Where(row => IsMaterial(row._item_id)).ToList();
        player.Reward(spare.Append(spare[0]).Select(row => new Pile(row._item_id, 1) { Bound = true }));
    }

    private static Item? InBag(Player player, int position) =>
        position is >= 0 and < Bags.DepotStart ? player.Role.Items.GetValueOrDefault(position) : null;

    private static bool Matches(Item? material, itemdefDB main) =>
        material is not null && IsMaterial(material.Type) && JsonDB.Get_itemdefDB(material.Type) is { } row
        && row._quality == main._quality && (main._need_level == 0 || row._need_level == main._need_level);

    /// <summary>The panel celebrates every answer, so a refusal is only an alert.</summary>
    [Answer("EquipSystem", 110)]
    private void Answer(Player player, C_S_ReqEquipFusion ask)
    {
        if (Fuse(player, ask.nMainEqpPos, ask.nAssistiveEqpPos)) player.Tell(new S_C_EquipFusionResult { nResult = 1 });
    }

    private bool Fuse(Player player, int position, List<int> others)
    {
        var main = position < 0 ? player.Role.Items.GetValueOrDefault(position) : InBag(player, position);
        if (main is null || JsonDB.Get_itemdefDB(main.Type) is not { } row || JsonDB.Get_EquipFusionDB(main.Type) is not { } recipe
            || !results.TryGetValue(main.Type, out var result))
        {
            return player.Refuse("FUSING_NOT_THIS");
        }
        var matching = others.Distinct().Count(other => other != position && Matches(InBag(player, other), row));
        if (others.Count != Materials || matching != Materials) return player.Refuse("FUSING_NEEDS", Materials);
        if (!player.Pay(Parse.Piles(recipe._consume))) return false;

        var bags = World.Get<Bags>();
        // What is bound does not become free by way of the forge.
        foreach (var other in others) main.Bound |= bags.TakeFrom(player, other, 1).Bound;
        main.Type = result;
        bags.Tell(player, position);
        player.Renew();
        player.ShowLooks();
        player.Did(Deed.Played, Function);
        return true;
    }
}
