namespace Lantern;

/// <summary>Where a piece of equipment is worn.</summary>
public static class UtilEquipPos
{
    public const int Weapon = -4;
    public const int Cloth = -6;
    public const int Helmet = -8;
    public const int Bracelet = -10;
    public const int Necklace = -12;
    public const int Belt = -14;
    public const int Shoe = -16;
    public const int LegProtection = -18;
    public const int Ring = -22;
    public const int JadePendant = -38;
    public const int Deputy = -40;
    public const int Cape = -42;
    public const int HorseReins = -44;
    public const int HorseSaddle = -46;
    public const int HorseStirrup = -48;
    public const int HorseShoe = -50;
    public const int HorseWhip = -52;
    public const int Mask = -56;
}

/// <summary>The same places under the names that scripts know, and those of spirit equipment.</summary>
public static class EquipPos
{
    public const int EQUIP_WEAPON = UtilEquipPos.Weapon;
    public const int EQUIP_CLOTH = UtilEquipPos.Cloth;
    public const int EQUIP_HAT = UtilEquipPos.Helmet;
    public const int EQUIP_BANGLE = UtilEquipPos.Bracelet;
    public const int EQUIP_SHOULDERPAD = UtilEquipPos.Necklace;
    public const int EQUIP_WAISTBAND = UtilEquipPos.Belt;
    public const int EQUIP_SHOES = UtilEquipPos.Shoe;
    public const int EQUIP_GAITER = UtilEquipPos.LegProtection;
    public const int SPIRITEQUIP_WEAPON = 6004;
    public const int SPIRITEQUIP_CLOTH = 6006;
    public const int SPIRITEQUIP_HAT = 6008;
    public const int SPIRITEQUIP_BANGLE = 6010;
    public const int SPIRITEQUIP_SHOULDERPAD = 6012;
    public const int SPIRITEQUIP_WAISTBAND = 6014;
    public const int SPIRITEQUIP_SHOES = 6016;
    public const int SPIRITEQUIP_GAITER = 6018;
}
