using Lantern;

namespace InterMsg;

/// <summary>Where an item lies, told by its position alone.</summary>
public partial class InterItemDef
{
    /// <summary>Where a piece of the character's own equipment is worn; its number says the place.</summary>
    public static int GetEquipPosition(int typeID) => -2 * (typeID / 10000);

    public static int GetHorseEquipPosition(int itemID) => GetEquipPosition(itemID);

    public static int GetPetEquipPosition(int petID, InterItem item) =>
        JsonDB.Get_pet_baseDB(petID) is { } pet ? pet._pet_equip_pos + (item._DB?._sub_type ?? 0) % 100 : 0;

    public static int GetGodPowerEquipSystem(int sub_type) => sub_type / 100 - 75;

    public static int GetGodPowerEquipPos(int sub_type) => sub_type % 100 + sub_type / 100 * 20 + 16480;

    public static int GetSpiritEquipPosition(int typeID) =>
        IsSpiritEquip(typeID) && Cached(typeID) is { } row ? row._sub_type % 3200 + 6000 : 0;

    /// <summary>Where a growth system wears it.</summary>
    public static int GetSysEquipPosition(int typeID) => -SubTypeOf(typeID);

    /// <summary>The place of the piece that it is compared with.</summary>
    public static int WornPlaceOf(int typeID) => IsGodPowerEquip(typeID) ? GetGodPowerEquipPos(SubTypeOf(typeID))
        : IsCape(typeID) ? Lantern.UtilEquipPos.Cape : GetEquipPosition(typeID);

    public static bool IsItemEquiped(int pos) => pos is < 0 or >= 18000 and <= 19999;

    public static bool IsPosOnLoad(int pos) => pos < -1;

    public static bool IsBagPos(int pos) => pos >= ITEM_BAG_BEGIN && pos < BagSize();

    public static bool IsPosInBag(int pos) => IsBagPos(pos);

    public static bool IsInBag(int pos) => IsBagPos(pos);

    public static bool IsDepotPos(int pos) => pos >= ITEM_DEPOT_BEGIN && pos < ITEM_DEPOT_BEGIN + DepotSize();

    public static bool IsTreasureDepotPos(int pos) => pos is >= 2000 and <= 2119;

    public static bool IsPetPos(int pos) => pos is >= 8000 and <= 8200;

    public static bool GodEuqipIsInBoxHole(int pos) => pos is >= 17000 and <= 17256;

    public static bool IsCardItem(int pos) => pos is >= 20000 and <= 20999;

    public static bool IsDragonBeadType(int pos) => pos is >= 22000 and <= 22200;

    public static bool IsEquipDragBead(int pos) => pos is >= 22900 and <= 22910;

    /// <summary>In the bag of the wings' talismans.</summary>
    public static bool IsLingFuItem(int pos) => pos is >= 23000 and <= 23200;

    /// <summary>Set into the wings' trigram.</summary>
    public static bool IsBaGuaItem(int pos) => pos is >= 23900 and <= 23908;

    public static bool ShenBing_IsLingFuItem(int pos) => pos is >= 24000 and <= 24200;

    public static bool ShenBing_IsBaGuaItem(int pos) => pos is >= 24900 and <= 24906;

    /// <summary>The bags of the seven growth systems: 10000 to 10120, 11000 to 11120 and so on.</summary>
    public static bool IsGrowthEquipPos(int pos) => pos is >= 10000 and < 17000 && pos % 1000 <= 120;
}
