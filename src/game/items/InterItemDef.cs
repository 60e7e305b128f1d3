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

    public InterItemDef()
    {
    }

    public InterItemDef(int key, itemdefDB row) => _DB = row;

    public itemdefDB? _DB { get; }

    public static bool IsEquip(int typeID) => typeID is >= 20000 and <= 5009999;

    /// <summary>Worn by people.</summary>
    public static bool IsNormalEquip(int typeID) => typeID is >= 20000 and < 210000;

    public static bool IsHorseEquip(int typeID) => typeID is >= 220000 and < 270000;

    public static int GetHorseEquipPosition(int typeID) => -(typeID / 10000) * 2;

    /// <summary>Money and points; they need no room.</summary>
    public static bool IsResourcesItem(int typeID) => typeID is 19000 or 19001 or (>= 19007 and <= 19017) or 19019 or 19021 or 19032 or 19033;

    public static bool IsLingFuItemTypeId(int typeID) => typeID is >= 270000 and <= 273005;

    public static bool ShenBing_IsLingFuItemTypeId(int typeID) => typeID is >= 274001 and <= 274506;

    /// <summary>For scripts: there are no amulets yet.</summary>
    public static bool isAmulet(int typeID) => false;

    public static bool IsTreasureMapItem(int typeID) => JsonDB.Get_itemdefDB(typeID) is { _item_id: >= 2120 and <= 2122 };
}
