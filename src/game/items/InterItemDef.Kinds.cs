using Lantern;

namespace InterMsg;

/// <summary>What a thing is, told by its number or its row.</summary>
public partial class InterItemDef
{
    public static bool IsMaterial(int typeID) => typeID is >= 1 and <= 19999;

    /// <summary>It gets used up: everything but money and equipment.</summary>
    public static bool IsDissipative(int typeID) => typeID is >= 1 and <= 18999;

    public static bool IsSkillBookItem(int typeID) => typeID is >= 1720 and <= 1749;

    public static bool IsPosInUpgradeStone(int typeID) => typeID is 1170 or 1180 or 1190;

    public static bool IsEscapeItems(int typeID) => typeID is (>= 10001 and <= 10006) or 10041;

    public static bool IsPetEgg(int typeID) => typeID is >= 10001 and <= 10028;

    public static bool IsPetMaterial(int typeID) => typeID is >= 11201 and <= 11299;

    /// <summary>Money and points; they need no room.</summary>
    public static bool IsResourcesItem(int typeID) =>
        typeID is 19000 or 19001 or (>= 19007 and <= 19017) or 19019 or 19021 or 19032 or 19033;

    public static bool IsCardItemTypeId(int typeID) => typeID is >= 5010000 and <= 5011000;

    // These take a sub-type

    public static bool IsMountSkill(int sub_type) => sub_type == 57;

    public static bool IsMountSkillBook(int sub_type) => sub_type == 58;

    /// <summary>The skill book of a beauty.</summary>
    public static bool IsMeiRenSkill(int sub_type) => sub_type == 59;

    // These ask the table

    public static bool IsGodPowerEquip(int typeID) => SubTypeOf(typeID) is >= 7600 and <= 8599;

    public static bool IsGodHood(int typeID) => SubTypeOf(typeID) is >= 2501 and <= 2511;

    public static bool IsGodHoodMaterial(int typeID) => SubTypeOf(typeID) is 2598 or 2599;

    public static bool IsInscriptionEquip(int typeID) => SubTypeOf(typeID) is >= 5700 and <= 5799;

    public static bool IsSignatureSoulItem(int typeID) => SubTypeOf(typeID) == 65;

    public static bool IsDrug(int typeID) => SubTypeOf(typeID) is 4 or 5 or 7 or 8 or 11 or 12;

    public static bool IsTreasureMapItem(int typeID) => JsonDB.Get_itemdefDB(typeID) is { _item_id: >= 2120 and <= 2122 };

    // These ask the definitions of the session

    public static bool IsGemStone(int typeID) => Cached(typeID)?._sub_type is >= 1000 and <= 1799;

    public static bool IsRefineMaterial(int typeID) => Cached(typeID)?._sub_type == 34;

    /// <summary>A box with things inside.</summary>
    public static bool IsBaoXiang(int typeID) => Cached(typeID)?._sf_type == 3;

    private static int SubTypeOf(int typeID) => JsonDB.Get_itemdefDB(typeID)?._sub_type ?? 0;

    private static itemdefDB? Cached(int typeID) => InterClient.mItemDesp2.GetValueOrDefault(typeID)?._DB;
}
