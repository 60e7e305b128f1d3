namespace Lantern;

/// <summary>Questions about equipment: where it lies and what it is.</summary>
public static partial class EquipUtil
{
    // Worn places of each family, in the order in which views lay them out.

    public static readonly int[] roleEquipPos = [-4, -8, -12, -6, -10, -14, -18, -16, -56, -22, -40, -38];
    public static readonly int[] horseEquipPos = [-44, -46, -48, -50, -52];
    public static readonly int[] wingEquipPos = [-3702, -3704, -3706, -3708, -3710, -3712];
    public static readonly int[] fazhenEquipPos = [-3802, -3804, -3806, -3808, -3810, -3812];
    public static readonly int[] traceEquipPos = [-3902, -3904, -3906, -3908, -3910, -3912];
    public static readonly int[] jadeEquipPos = [-4602, -4604, -4606, -4608, -4610, -4612];
    public static readonly int[] cloakEquipPos = [-4702, -4704, -4706, -4708, -4710, -4712];
    public static readonly int[] trumpEquipPos = [-4802, -4804, -4806, -4808, -4810, -4812];

    public static bool IsInFourSysEquipBag(int pos) => InterMsg.InterItemDef.IsGrowthEquipPos(pos);

    public static bool IsDressInFourSystemEquipPos(int pos) =>
        new[] { horseEquipPos, wingEquipPos, fazhenEquipPos, traceEquipPos, jadeEquipPos, cloakEquipPos, trumpEquipPos }.Any(places => places.Contains(pos));
}
