/*
 * Tells from a position number where an item lies. Negative numbers are worn places, and separate
 * ranges from 6000 upwards are stores of their own, while the ordinary bag is left to
 * InterItemDef. The IsDressedIn tests look a position up in the arrays, and the seven growth bags
 * share one range test, IsInGrowthBag. Nothing here looks at the item itself beyond its position.
 */
namespace Lantern;

/// <summary>Questions about equipment: where it lies and what it is.</summary>
public sealed partial class EquipUtil
{
    private const int GrowthBagPlaces = 121;

    // Worn places of each family, in the order in which views lay them out.

    public static readonly int[] roleEquipPos = [-4, -8, -12, -6, -10, -14, -18, -16, -56, -22, -40, -38];
    /// <summary>
    /// Five places, where each family below has six, so a layout has to go by the length. The
    /// arrays also feed the IsDressedIn tests: a changed entry changes both the layout and the
    /// answer.
    /// </summary>
    public static readonly int[] horseEquipPos = [-44, -46, -48, -50, -52];
    public static readonly int[] wingEquipPos = [-3702, -3704, -3706, -3708, -3710, -3712];
    public static readonly int[] fazhenEquipPos = [-3802, -3804, -3806, -3808, -3810, -3812];
    public static readonly int[] traceEquipPos = [-3902, -3904, -3906, -3908, -3910, -3912];
    public static readonly int[] jadeEquipPos = [-4602, -4604, -4606, -4608, -4610, -4612];
    public static readonly int[] cloakEquipPos = [-4702, -4704, -4706, -4708, -4710, -4712];
    public static readonly int[] trumpEquipPos = [-4802, -4804, -4806, -4808, -4810, -4812];

    /// <summary>
    /// Position 0 does not count as worn.
    /// </summary>
    public static bool IsItemEquiping(int pos) => pos < 0;

    public static bool IsItemEquiping(InterItem item) => IsItemEquiping(item.mPosition);

    public static bool IsItemInBag(int pos) => InterItemDef.IsBagPos(pos);

    public static bool IsItemInBag(InterItem item) => IsItemInBag(item.mPosition);

    /// <summary>
    /// The upper end is excluded here and in the next two ranges: 6099 belongs to it, 6100 does
    /// not.
    /// </summary>
    public static bool IsItemInSpiritEquip(int pos) => pos is >= 6000 and < 6100;

    public static bool IsItemInPet(int pos) => pos is >= 8000 and < 8200;

    public static bool IsItemInPetEquip(int pos) => pos is >= 9000 and < 10000;

    public static bool IsInHorseEquipBag(int pos) => IsInGrowthBag(pos, 10000);

    public static bool IsInWingEquipBag(int pos) => IsInGrowthBag(pos, 11000);

    public static bool IsInFazhenEquipBag(int pos) => IsInGrowthBag(pos, 12000);

    public static bool IsInTraceEquipBag(int pos) => IsInGrowthBag(pos, 13000);

    public static bool IsInJadeEquipBag(int pos) => IsInGrowthBag(pos, 14000);

    public static bool IsInCloakEquipBag(int pos) => IsInGrowthBag(pos, 15000);

    public static bool IsInTrumpEquipBag(int pos) => IsInGrowthBag(pos, 16000);

    /// <summary>
    /// Asks InterItemDef instead of combining the seven bag tests above, so a new range here has to
    /// agree with what that method covers.
    /// </summary>
    public static bool IsInFourSysEquipBag(int pos) => InterItemDef.IsGrowthEquipPos(pos);

    public static bool IsDressedInHorse(int pos) => horseEquipPos.Contains(pos);

    public static bool IsDressedInWing(int pos) => wingEquipPos.Contains(pos);

    public static bool IsDressedInFazhen(int pos) => fazhenEquipPos.Contains(pos);

    public static bool IsDressedInTrace(int pos) => traceEquipPos.Contains(pos);

    public static bool IsDressedInJade(int pos) => jadeEquipPos.Contains(pos);

    public static bool IsDressedInCloak(int pos) => cloakEquipPos.Contains(pos);

    public static bool IsDressedInTrump(int pos) => trumpEquipPos.Contains(pos);

    /// <summary>
    /// Covers seven families, whatever the number in its name says. The places in roleEquipPos are
    /// not among them.
    /// </summary>
    public static bool IsDressInFourSystemEquipPos(int pos) => IsDressedInHorse(pos) || IsDressedInWing(pos) || IsDressedInFazhen(pos)
        || IsDressedInTrace(pos) || IsDressedInJade(pos) || IsDressedInCloak(pos) || IsDressedInTrump(pos);

    /// <summary>
    /// Neither this place nor the shirt's -34 is in roleEquipPos, so a walk over that array misses
    /// both.
    /// </summary>
    public static bool IsTalisman(int pos) => pos == -28;

    public static bool IsShirt(int pos) => pos == -34;

    /// <summary>The place of the cape; the growth system that is called cloak has six others.</summary>
    public static bool IsCloak(int pos) => pos == UtilEquipPos.Cape;

    /// <summary>
    /// Half-open: from 10000 it accepts 10000 to 10120 and refuses 10121.
    /// </summary>
    private static bool IsInGrowthBag(int pos, int first) => pos >= first && pos < first + GrowthBagPlaces;
}
