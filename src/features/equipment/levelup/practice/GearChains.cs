namespace Lantern.Practice;

/// <summary>Knows the chains of gear, and fills the chests that hold a piece for their opener's school and level.</summary>
public sealed class GearChains : Service
{
    private static readonly Dictionary<int, int> QualityOfChest = new() { [3051] = 2, [3052] = 3, [3053] = 4 };

    /// <summary>For each place the form of that quality and of the highest level up to this one, before any stage of that level.</summary>
    public static IEnumerable<itemdefDB> Fitting(int job, int level, int quality) => JsonDB.itemdefDBDict.Values
        .Where(row => IsLink(row) && row._quality == quality && row._need_level <= level && (row._need_job == 0 || row._need_job == job))
        .GroupBy(row => Bags.PlaceOf(row._item_id), (_, forms) => forms.MaxBy(row => (row._need_level, -row._item_id))!);

    protected internal override bool Use(Player player, Usage thing)
    {
        if (!QualityOfChest.TryGetValue(thing.Piece.Type, out var quality)) return false;
        var inside = Fitting(player.Role.Job, player.Level, quality);
        // The plainest chest feeds the fusing: any four of its pieces make one.
        if (quality == QualityOfChest.Values.Min()) inside = inside.Where(row => Fusing.IsMaterial(row._item_id));
        World.Get<Boxes>().Draw(thing, [.. inside.Select(row => new Pile(row._item_id, 1))]);
        return true;
    }

    /// <summary>The hundreds of its number are its quality; pieces that are found in the world have none.</summary>
    private static bool IsLink(itemdefDB row) => Gear.IsPlainGear(row._item_id) && row._item_id % 1000 >= 100;
}
