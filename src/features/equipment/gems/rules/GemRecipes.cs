namespace Lantern;

/// <summary>Gems rise by the recipes of merging, and for the same fee: the page shows what the server takes.</summary>
internal static class GemRecipes
{
    /// <summary>What one gem of the next grade takes; nothing for the finest.</summary>
    public static DBVector2[] Of(int gem) => JsonDB.Get_AutoFusionDB(gem) is null
        ? []
        : JsonDB.FusionSystemDBDict.Values.FirstOrDefault(row => row._mergeID == Next(gem))?._consume ?? [];

    public static int Next(int gem) => gem + 1;

    /// <summary>Each kind from its plainest grade on.</summary>
    public static IEnumerable<int> Grades(IEnumerable<int> kinds) => kinds.SelectMany(kind =>
        JsonDB.itemdefDBDict.Values.Where(row => row._sub_type == kind).OrderBy(row => row._phase).Select(row => row._item_id));

    /// <summary>Merging all loose gems of these kinds as far as they go: by thing, how many more he has in the end, or fewer.</summary>
    public static Dictionary<int, int> MergingAll(IEnumerable<int> kinds, Func<int, int> held)
    {
        var change = new Dictionary<int, int>();
        foreach (var gem in Grades(kinds))
        {
            var recipe = Of(gem);
            if (Array.Find(recipe, part => part._key == gem)._value is not (> 0 and var each)) continue;
            var times = (held(gem) + change.GetValueOrDefault(gem)) / each;
            foreach (var part in recipe) change[part._key] = change.GetValueOrDefault(part._key) - part._value * times;
            change[Next(gem)] = times;
        }
        return change;
    }
}
