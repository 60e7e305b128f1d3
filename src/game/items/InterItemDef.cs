using Lantern;

namespace InterMsg;

/// <summary>The definition of an item type, and the rules by which numbers say what an item is and where it lies.</summary>
public partial class InterItemDef
{
    public const int ITEM_BAG_BEGIN = 0;
    public const int ITEM_DEPOT_BEGIN = 1000;
    public const int ITEM_GOD_EQUIP = 500000;
    public const int ITEM_GOD_EQUIP_END = 599999;
    public const int ITEM_RING = 600000;
    public const int ITEM_RING_END = 699999;

    private const int UsedInBatches = 9;

    public InterItemDef()
    {
    }

    public InterItemDef(int key, itemdefDB row) => _DB = row;

    [Flags]
    public enum ItemFlag
    {
        Bind = 1,
        Use_Bind = 2,

        /// <summary>Of the finest make.</summary>
        JiPin = 4,

        /// <summary>Appraised.</summary>
        JianDing = 8,
        TimeLimit = 16,
    }

    public itemdefDB? _DB { get; }

    public itemdefDB? DB => _DB;

    public static bool CheckItemFlag(int itemFlags, ItemFlag checkFlag) => (itemFlags & (int)checkFlag) != 0;

    /// <summary>The player is asked how many.</summary>
    public static bool CouldUseBatch(InterItemDef? def) => def?._DB?._use_type == UsedInBatches;

    public static bool CouldUseAll(InterItemDef? def) => def?._DB?._use_type is 2 or (>= 4 and <= 999);

    /// <summary>It may be offered at the auction.</summary>
    public static bool CanPutaway(int type_id) => JsonDB.Get_itemdefDB(type_id) is { _tag_items_type: >= 1, _can_putaway: 1 };

    /// <summary>Some recipe takes it.</summary>
    public static bool CanCompose(int type_id) =>
        JsonDB.FusionSystemDBDict.Values.Any(recipe => recipe._consume.Any(cost => cost._key == type_id));

    /// <summary>Money and price in the first shop that sells it, both 0 without one. The list is shared: do not change it.</summary>
    public static List<int> GetItemPriceInShop(int type_id) => InterClient.ItemPriceInShopDic.GetValueOrDefault(type_id) ?? [0, 0];

    /// <summary>The model is there once for each job and sex.</summary>
    public static bool ItemTipsIsGender(int id) => Global.GetGlobalConfig("Fashion_Gender") // may be absent
        .Split('|').Select(range => range.Split(';'))
        .Any(ends => ends.Length > 1 && int.TryParse(ends[0], out var low) && int.TryParse(ends[1], out var high)
            && id >= low && id <= high);

    // Keys of the tables in which capes and dragons grow

    public static int GetCapeUpLevelDBId(int type_id, int level) =>
        JsonDB.Get_itemdefDB(type_id) is { } row ? row._sub_type % 100 * 1000 + level : 0;

    public static int GetCapeCulturelDBId(int pos_id, int level) => pos_id * 10000 + level;

    public static int GetRaiseDragonCulturelDBId(int pos_id, int level) => pos_id * 10000 + level;

    public static int GetRaiseDragonUpLevelDBId(int type_id, int level) => type_id * 1000 + level;

    public static int GetRaiseDragonUpGradeDBId(int type_id, int level) => type_id * 1000 + level;
}
