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
