namespace InterMsg;

/// <summary>Which kind of equipment a number stands for.</summary>
public partial class InterItemDef
{
    public static bool IsEquip(int typeID) => typeID is >= 20000 and <= 5009999;

    /// <summary>Worn by people.</summary>
    public static bool IsNormalEquip(int typeID) => typeID is >= 20000 and <= 209999;

    public static bool IsWeapon(int typeID) => typeID is >= 20000 and <= 29999;

    public static bool IsCloth(int typeID) => typeID is >= 30000 and <= 39999;

    public static bool IsLoadEquipment(int typeID) => typeID is >= 30001 and <= 129998;

    public static bool IsMedalItems(int typeID) => typeID is >= 80001 and <= 89999;

    public static bool IsDragonBeadID(int typeID) => typeID is >= 120000 and <= 129999;

    public static bool IsGodGrain(int typeID) => typeID is >= 120100 and <= 121999;

    public static bool IsSpiritEquip(int typeID) => typeID is >= 130000 and <= 139999;

    public static bool IsStarEquip(int typeID) => IsSpiritEquip(typeID);

    public static bool IsTalisman(int typeID) => typeID is >= 140000 and <= 149999;

    public static bool IsPetEquip(int typeID) => typeID is >= 150000 and <= 159999;

    /// <summary>What awakens a general.</summary>
    public static bool IsSlaveAwakeEquip(int typeID) => typeID is >= 160001 and <= 164998;

    public static bool IsShirt(int typeID) => typeID is >= 170000 and <= 179999;

    /// <summary>Held in the off hand.</summary>
    public static bool IsDeputy(int typeID) => typeID is >= 200000 and <= 209999;

    public static bool IsHorseEquip(int typeID) => typeID is >= 220000 and <= 269999;

    public static bool IsReins(int typeID) => typeID is >= 220000 and <= 229999;

    public static bool IsSaddle(int typeID) => typeID is >= 230000 and <= 239999;

    public static bool IsStirrup(int typeID) => typeID is >= 240000 and <= 249999;

    public static bool IsHorseshoe(int typeID) => typeID is >= 250000 and <= 259999;

    public static bool IsHorsewhip(int typeID) => typeID is >= 260000 and <= 269999;

    /// <summary>A talisman of the wings.</summary>
    public static bool IsLingFuItemTypeId(int typeID) => typeID is >= 270000 and <= 273005;

    /// <summary>A symbol of a divine weapon.</summary>
    public static bool ShenBing_IsLingFuItemTypeId(int typeID) => typeID is >= 274001 and <= 274506;

    public static bool IsWingEquip(int typeID) => typeID is >= 310000 and <= 319999;

    /// <summary>Worn by the magic array.</summary>
    public static bool IsFazhenEquip(int typeID) => typeID is >= 320000 and <= 329999;

    public static bool IsTraceEquip(int typeID) => typeID is >= 330000 and <= 339999;

    public static bool IsJadeEquip(int typeID) => typeID is >= 340000 and <= 349999;

    public static bool IsCapeEquip(int typeID) => typeID is >= 350000 and <= 359999;

    /// <summary>The gear of the shield lies among the same ids as capes.</summary>
    public static bool IsCape(int typeID) => IsCapeEquip(typeID) && SubTypeOf(typeID) == 42;

    /// <summary>Worn by array, trace, jade and cape.</summary>
    public static bool IsFourSystemEquip(int typeID) => typeID is >= 320000 and <= 359999;

    /// <summary>Which of those four wears it.</summary>
    public static int GrowthSystemOf(int typeID) =>
        IsFazhenEquip(typeID) ? 300
        : IsTraceEquip(typeID) ? 401
        : IsJadeEquip(typeID) ? 407
        : 408;

    public static bool IsTrumpEquip(int typeID) => typeID is >= 360000 and <= 365999;

    /// <summary>A divine artefact.</summary>
    public static bool Isshenqi(int typeID) => typeID is >= ITEM_GOD_EQUIP and < ITEM_GOD_EQUIP_END;

    public static bool IsTopEarring(int typeID) => typeID is >= ITEM_RING and <= ITEM_RING_END;

    public static bool IsGodEquip(int typeID) => Isshenqi(typeID) || IsTopEarring(typeID);

    public static bool IsEquipCanCompose(int typeID) => IsWeapon(typeID) || IsCloth(typeID) || IsDeputy(typeID) || IsHorseEquip(typeID);

    // Scripts may ask for these kinds, of which there is nothing

    public static bool IsYuanShenEquip(int typeID) => false;

    public static bool isAmulet(int typeID) => false;

    public static bool isWindAmulet(int typeID) => false;

    public static bool isLightAmulet(int typeID) => false;

    public static bool isFireAmulet(int typeID) => false;

    public static bool isThunderAmulet(int typeID) => false;

    public static bool IsMagicEquipment(int typeID) => false;
}
