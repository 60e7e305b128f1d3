namespace Lantern.Practice;

// What waits to be done, its boxes, and the mounts of those who were given one.
public sealed partial class Mounts
{
    private const int Satchel = 4651, Chest = 4652, BookType = 58, Plenty = 5, Gear = 123506;

    /// <summary>Levels of those whom the server leads, for a step of their mounts.</summary>
    private const int LevelsToAStep = 4;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var mount = player.Keep<OwnMount>();
        Point(Feeding, mount.Level < MostLevel(player, mount) && Food.Sum(food => player.Count(food.Item)) >= Plenty);
        Point(Advance, StepOf(mount)._next_id > 0 && player.Has(AdvanceCost(mount)));
        // There are many more books than things that he owns.
        var owned = player.Role.Items.Values.Select(piece => JsonDB.Get_itemdefDB(piece.Type)).OfType<itemdefDB>();
        Point(Learning, owned.Any(book => IsBook(book) && book._need_level <= mount.Level && player.Count(book._item_id) > 0
            && JsonDB.MountSkillCfgDBDict.Values.Any(skill => IsIn(book._item_id, skill) && PlaceFor(mount, skill) >= 0)));
        Point(Blood, Enumerable.Range(1, OwnMount.Attributes).Any(one => LineRow(mount, one) is { _next_id: > 0 } row && (
            mount.Lines[one - 1].Experience >= row._exp ? player.Has(Parse.Piles(row._breakCosume))
                : Parse.Piles(row._upConsume).Any(root => player.Count(root.Item) >= 2 * Plenty))));
        Point(Washing, mount.Rates.Exists(rate => rate < OwnMount.BestRate)
            && Parse.Piles(WashRow._consume).Any(water => player.Count(water.Item) >= Plenty));

        void Point(int function, bool lit) => points[function] = lit && player.HasOpen(function) ? 1 : 0;
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type is not (Satchel or Chest)) return false;
        var inside = thing.Piece.Type == Satchel ? Books() : JsonDB.itemdefDBDict.Values.Where(row => Fittings.IsMountGear(row._item_id));
        World.Get<Boxes>().Draw(thing, [.. inside.Select(row => new Pile(row._item_id, 1))]);
        return true;
    }

    protected internal override void Furnish(Player player)
    {
        var mount = player.Keep<OwnMount>();
        Raise(mount, 9);
        (mount.Name, mount.Experience, mount.Effort) = ("", 20, 40);
        Saddle(player, 3);
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        var steps = part.Level / LevelsToAStep;
        Raise(member.Keep<OwnMount>(), steps);
        if (member.HasOpen(Gear)) Saddle(member, steps / 3);
    }

    /// <summary>Plain gear in the first places that are empty.</summary>
    private void Saddle(Player player, int pieces)
    {
        foreach (var gear in JsonDB.itemdefDBDict.Values.Where(row => Fittings.IsMountGear(row._item_id) && row._quality < 3).Take(pieces))
        {
            var piece = World.Get<Bags>().Pieces(new Pile(gear._item_id, 1) { Bound = true }).Single();
            player.Role.Items.TryAdd(Bags.PlaceOf(gear._item_id), piece);
        }
    }

    private static IEnumerable<itemdefDB> Books() => JsonDB.itemdefDBDict.Values.Where(IsBook);

    private static bool IsBook(itemdefDB row) => row._sub_type == BookType;

    /// <summary>Has come so many steps far, on all its ways.</summary>
    private static void Raise(OwnMount mount, int steps)
    {
        var step = JsonDB.MountAdvancedCfgDBDict.Values.ElementAt(Math.Min(steps, JsonDB.MountAdvancedCfgDBDict.Count - 1));
        (mount.Grade, mount.Star, mount.Level) = (step._grade, step._star, Math.Min(1 + steps, JsonDB.MountLevelCfgDBDict.Count));
        mount.Skills.Clear();
        var easy = JsonDB.MountSkillCfgDBDict.Values.Where(skill => skill._level == 1);
        mount.Skills.AddRange(easy.Take(Math.Min(Places, steps / 3)).Select(skill => skill._skillId));
        for (var i = 0; i < mount.Lines.Count; i++) mount.Lines[i].Quality = Math.Clamp(steps / 4 - i, 0, 5);
        mount.Main = mount.Lines[0].Quality > 0 ? 1 : 0;
        mount.Rates = [.. Enumerable.Range(0, OwnMount.Attributes)
            .Select(one => Math.Clamp(OwnMount.FirstRate + 150 * steps - 100 * one, OwnMount.FirstRate, OwnMount.BestRate))];
    }
}
