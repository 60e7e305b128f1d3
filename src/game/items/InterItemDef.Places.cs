using Lantern;

namespace InterMsg;

/// <summary>Where an item lies, told by its position alone.</summary>
public partial class InterItemDef
{
    /// <summary>Where a piece of the character's own equipment is worn; its number says the place.</summary>
    public static int GetEquipPosition(int typeID) => -2 * (typeID / 10000);

    public static int GetGodPowerEquipPos(int sub_type) => sub_type % 100 + sub_type / 100 * 20 + 16480;

    public static int GetSpiritEquipPosition(int typeID) => IsSpiritEquip(typeID) ? SubTypeOf(typeID) % 3200 + 6000 : 0;

    /// <summary>Where a growth system wears it.</summary>
    public static int GetSysEquipPosition(int typeID) => -SubTypeOf(typeID);

    /// <summary>The place of the piece that it is compared with.</summary>
    public static int WornPlaceOf(int typeID) => IsGodPowerEquip(typeID) ? GetGodPowerEquipPos(SubTypeOf(typeID)) : GetEquipPosition(typeID);

    public static bool IsItemEquiped(int pos) => pos is < 0 or >= 18000 and <= 19999;

    public static bool IsGodPowerEquip(int typeID) => JsonDB.Get_itemdefDB(typeID) is { _sub_type: >= 7600 and <= 8599 };

    public static bool IsBagPos(int pos) => pos >= ITEM_BAG_BEGIN && pos < BagSize();

    public static bool IsDepotPos(int pos) => pos >= ITEM_DEPOT_BEGIN && pos < ITEM_DEPOT_BEGIN + DepotSize();

    public static bool IsTreasureDepotPos(int pos) => pos is >= 2000 and <= 2119;

    public static bool IsPetPos(int pos) => pos is >= 8000 and <= 8200;

    public static bool IsCardItem(int pos) => pos is >= 20000 and <= 20999;

    public static bool IsDragonBeadType(int pos) => pos is >= 22000 and <= 22200;

    public static bool IsEquipDragBead(int pos) => pos is >= 22900 and <= 22910;

    public static bool IsLingFuItem(int pos) => pos is >= 23000 and <= 23200;

    public static bool IsBaGuaItem(int pos) => pos is >= 23900 and <= 23908;

    public static bool ShenBing_IsLingFuItem(int pos) => pos is >= 24000 and <= 24200;

    public static bool ShenBing_IsBaGuaItem(int pos) => pos is >= 24900 and <= 24906;

    /// <summary>The bags of the seven growth systems: 10000 to 10120, 11000 to 11120 and so on.</summary>
    public static bool IsGrowthEquipPos(int pos) => pos is >= 10000 and < 17000 && pos % 1000 <= 120;

    /// <summary>The largest bag that can ever be reached: by rank, by level and by buying.</summary>
    public static int BagSize() =>
        JsonDB.bag_slotDBDict.Values.Sum(row => row._slotcount)
        + JsonDB.level_bag_slotDBDict.Values.Sum(row => row._slotcount)
        + JsonDB.buy_bag_slotDBDict.Count
        + GetBagBasicSize();

    /// <summary>The slots that are open now.</summary>
    public static int GetBagSlotNum() => GetBagBasicSize() + (Character?.mBagSlotAdd ?? 0);

    public static int DepotSize() => JsonDB.depot_slotDBDict.Values.Sum(row => row._slotcount) + GetDepotBasicSize();

    public static int GetBagBasicSize() => Character?.mBagBasicSize ?? 0;

    public static int GetDepotBasicSize() => Character?.mDepotBasicSize ?? 0;

    private static InterCharacter? Character => Global.mInterClient is { Destroyed: false } session ? session.mMainCharacter : null;
}
