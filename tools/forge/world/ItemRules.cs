/*
 * Checks items, their trade, the shops and the fusion recipes, and reports each broken rule as
 * text that names the row. Faults runs the four checks in turn and gathers all they yield. Many
 * rules turn on number ranges, such as ids from FirstGear on for gear, or on the text of a field,
 * so renumbering or rewording items can switch a check on or off. Lists of items inside a field
 * are handed to World.ItemsOf.
 */
namespace Lantern.Forge;

/// <summary>Items, shops, recipes.</summary>
internal static class ItemRules
{
    private const int FirstGear = 20000;

    /// <summary>Gear is worn where its id says: id / 10000.</summary>
    private static readonly int[] Worn = [2, 3, 4, 5, 6, 7, 8, 9, 11, 19, 20, 28];

    public static IEnumerable<string> Faults(World world) => [.. Items(world), .. Traded(world), .. Sold(world), .. Recipes(world)];

    private static IEnumerable<string> Items(World world)
    {
        var attributes = World.ByKey(world.Asset.character_attributeDBPairList);
        foreach (var (id, item) in world.Items)
        {
            var where = $"{world.PlaceOf("itemdef", id)} ({item._name})";
            (string, string)[] texts = [("name", item._name), ("desp", item._desp), ("type_desp", item._type_desp)];
            foreach (var fault in World.Empty(where, texts)) yield return fault;
            if (!world.Icons.Contains(item._icon_id.ToString())) yield return $"{where}: there is no icon {item._icon_id}";
            // Features have gear, cards and beads of their own, with their own places.
            if (world.IsPlaced("itemdef", id))
            {
                // True when just one of the two holds: id 20010 with another type is a fault, and
                // so is id 500 with type 1.
                if (id >= FirstGear != (item._sf_type == 1)) yield return $"{where}: gear has ids from {FirstGear} on, all else below";
                // Id 45012 gives 4, which is in Worn; 100500 gives 10, which is not.
                if (id >= FirstGear && !Worn.Contains(id / 10000)) yield return $"{where}: cannot be worn anywhere";
            }
            var job = item._need_job;
            // School 0 stands for no demand and is not looked up.
            if (job != 0 && !world.Jobs.ContainsKey(job)) yield return $"{where}: there is no school {job}";
            // "-1" means that the item yields nothing. Other values part their entries with ":",
            // which becomes the "|" that ItemsOf is given elsewhere.
            if (item._decompose != "-1")
            {
                foreach (var fault in world.ItemsOf(where, item._decompose.Replace(':', '|'))) yield return fault;
            }
            // What a box or a meal holds.
            if (item._sf_type == 3)
            {
                foreach (var fault in world.ItemsOf(where, item._use)) yield return fault;
            }
            // Meals are known by their shown type text, so rewording it here or in the table alone
            // ends this check. The first part of _use must be the id of a buff.
            var isMeal = item._type_desp == "Food and drink";
            if (isMeal && !world.Buffs.ContainsKey(int.Parse(item._use.Split(';')[0]))) yield return $"{where}: gives no blessing";
            foreach (var attribute in item._attributes.Where(attribute => !attributes.ContainsKey(attribute._key)))
            {
                yield return $"{where}: there is no attribute {attribute._key}";
            }
        }
    }

    private static IEnumerable<string> Traded(World world)
    {
        foreach (var (id, item) in world.Items)
        {
            var where = $"{world.PlaceOf("itemdef", id)} ({item._name})";
            // Or one could leave it there and take it out again until the points buy all the rest.
            var isCheap = item._guild_depot_integral > Math.Max(0, item._guild_depot_take_out_integral);
            // An item that gives 50 points and takes 40 would earn 10 each round; equal numbers
            // pass. A negative price for taking out counts as 0.
            if (isCheap) yield return $"{where}: the guild's depot gives more points for it than it takes";
            // Chests hold such gear, and players count on selling it.
            var isFromChest = Worn.Contains(id / 10000) && id % 1000 >= 100 && item._quality is >= 1 and <= 4;
            // Id 50120 counts as such gear, for 5 is in Worn and the last three digits reach 100;
            // 50020 does not. All four trading values must be right together, or the gear is
            // reported.
            var isTraded = item is { _can_putaway: 1, _tag_items_type: >= 1 and <= 3, _consign_price: > 0, _retrieve_price: > 0 };
            if (isFromChest && !isTraded) yield return $"{where}: the auction house does not take this gear";
        }
    }

    private static IEnumerable<string> Sold(World world)
    {
        var shops = world.Asset.shop_itemDBPairList;
        // Offers are grouped by shop and item, and all but the first of a group are reported:
        // three equal offers give two faults, a single one none.
        foreach (var row in shops.GroupBy(row => (row.Value._shopid, row.Value._itemid)).SelectMany(offers => offers.Skip(1)))
        {
            var where = world.PlaceOf("shop_item", row.Key);
            yield return $"{where}: shop {row.Value._shopid} has {row.Value._itemid} twice, and its dialog would buy the first offer";
        }
        foreach (var row in shops)
        {
            var where = world.PlaceOf("shop_item", row.Key);
            // The ware and what it is paid with are both items, so one call checks the two.
            foreach (var fault in world.ItemsOf(where, $"{row.Value._itemid}|{row.Value._moneyid}")) yield return fault;
        }
        foreach (var (id, item) in world.Items.Where(item => item.Value._sub_type is 7 or 12))
        {
            // An offer in any shop is enough.
            if (!shops.Exists(row => row.Value._itemid == id))
            {
                yield return $"{world.PlaceOf("itemdef", id)}: the client buys {item._name} by itself, but no shop sells it";
            }
        }
        foreach (var row in world.Asset.death_reliveDBPairList)
        {
            foreach (var fault in world.ItemsOf(world.PlaceOf("death_relive", row.Key), row.Value._price)) yield return fault;
        }
    }

    private static IEnumerable<string> Recipes(World world)
    {
        var types = World.ByKey(world.Asset.FusionTypeSystemDBPairList);
        foreach (var (id, recipe) in World.ByKey(world.Asset.FusionSystemDBPairList))
        {
            var where = world.PlaceOf("FusionSystem", id);
            // What a recipe uses up, what it makes and what it shows must all exist.
            var needed = recipe._consume.Select(cost => cost._key).Append(recipe._mergeID).Append(recipe._showItemID);
            foreach (var item in needed.Where(item => !world.Items.ContainsKey(item))) yield return $"{where}: there is no item {item}";
            if (!types.ContainsKey(recipe._type)) yield return $"{where}: there is no type {recipe._type}";
            // The first cost needs a key from 19000 to 19999. An empty list fails too, since the
            // pattern asks for a first entry.
            if (recipe._consume is not [{ _key: >= 19000 and < 20000 }, ..]) yield return $"{where}: money must stand first in consume";
            // Types from 200 on may have more costs. Below that the limit of two includes the
            // money, which leaves one material.
            if (recipe._type < 200 && recipe._consume.Count() > 2) yield return $"{where}: the panels show one fee and one material";
        }
    }
}
