namespace Lantern;

/// <summary>What the window with the gear is for: each growth system has places, a bag and a source of its own.</summary>
/// <param name="Points">The red point of the first tab; the other two follow. 0 for none.</param>
/// <param name="Source">Its entry in the setting that tells where gear is to be had; -1 for none.</param>
internal sealed record GearSystem(
    int[] Places, string Title, Func<int, bool> IsInBag, int Kind, Func<int, bool> IsOwn, int Points, int Source)
{
    public static GearSystem? Of(int system) => system switch
    {
        100 => new(EquipUtil.wingEquipPos, "D_C_L_10776", EquipUtil.IsInWingEquipBag, 41, InterItemDef.IsWingEquip, 1244, 0),
        200 => new(EquipUtil.horseEquipPos, "D_C_L_10775", EquipUtil.IsInHorseEquipBag, 40, InterItemDef.IsHorseEquip, 1241, 1),
        300 => new(EquipUtil.fazhenEquipPos, "D_C_L_10777", EquipUtil.IsInFazhenEquipBag, 0, InterItemDef.IsFazhenEquip, 1247, 2),
        401 => new(EquipUtil.traceEquipPos, "D_C_L_10778", EquipUtil.IsInTraceEquipBag, 0, InterItemDef.IsTraceEquip, 1250, 3),
        407 => new(EquipUtil.jadeEquipPos, "D_C_L_10782", EquipUtil.IsInJadeEquipBag, 49, InterItemDef.IsJadeEquip, 1259, 4),
        408 => new(EquipUtil.cloakEquipPos, "D_C_L_10783", EquipUtil.IsInCloakEquipBag, 50, InterItemDef.IsCapeEquip, 1262, 5),
        409 => new(EquipUtil.trumpEquipPos, "D_C_L_10784", EquipUtil.IsInTrumpEquipBag, 51, InterItemDef.IsTrumpEquip, 1265, 6),
        410 => new(EquipUtil.jadeEquipPos, "D_C_L_10790", EquipUtil.IsInJadeEquipBag, 0, InterItemDef.IsJadeEquip, 0, 4),
        411 => new(EquipUtil.cloakEquipPos, "D_C_L_10791", EquipUtil.IsInCloakEquipBag, 0, InterItemDef.IsCapeEquip, 0, -1),
        _ => null,
    };

    public bool Shows(int type) => IsOwn(type) || (Kind > 0 && JsonDB.Get_itemdefDB(type)?._sub_type == Kind);
}
