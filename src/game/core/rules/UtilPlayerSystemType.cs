/*
 * Numbers the growth systems of a character and the parts he is drawn from. The second class takes
 * most of its values from the first, so a change to a system's number also changes the matching
 * part.
 */
namespace Lantern;

/// <summary>The systems by which a character grows and changes his looks.</summary>
public static class UtilPlayerSystemType
{
    public const int WING = 100;
    public const int MOUNT = 200;
    public const int MATRIX = 300;
    public const int TOTEMS = 400;
    public const int STEP = 401;
    public const int TARGET_ATTS = 402;
    public const int REALM = 403;
    public const int FLORAL = 404;
    public const int MATE_RING = 405;
    public const int STAR_PULSE = 406;
    public const int JADE = 407;
    public const int SYSTEM_CLOAK = 408;
    public const int TRUMP = 409;
    public const int FUWEN = 500;
    public const int GLYPHS = 600;
    public const int HANDBOOK = 700;
    public const int FASHION = 800;
    public const int AWAKE = 900;
    public const int HEAD_BACKGROUND = 2000;
    public const int CHAT_BUBBLE = 2100;
    public const int HEAD_ICON = 2200;
    public const int SPIRIT_PET = 2300;
    public const int SUIT_HALO = 2400;
    public const int HOUSEPET = 2800;
    public const int CLOAK = 2900;
    public const int EQUIP_HARDEN = 3000;
    public const int TREASURE = 3100;
    public const int GODPOWEREQUIP = 3200;
    public const int RAISEDRAGON = 3300;

    /// <summary>The halo of the soul shares its number with the jade.</summary>
    public const int HunHuan = JADE;
}

/// <summary>The parts that a character is drawn from.</summary>
public static class UtilPlayerSystemDrawType
{
    /// <summary>
    /// These two have no counterpart among the systems. Zero is a real part here, which is why
    /// UtilGameHelper.GetModelType answers -1 for none.
    /// </summary>
    public const int CLOTH = 0;
    public const int WEAPON = 1;
    /// <summary>
    /// GetModelType returns this for models 37000 to 37999: 37012 / 1000 is 37, which gives 100.
    /// </summary>
    public const int WING = UtilPlayerSystemType.WING;
    public const int MOUNT = UtilPlayerSystemType.MOUNT;
    /// <summary>
    /// Leads through HunHuan to JADE and so is 407; one switch cannot hold separate cases for the
    /// two.
    /// </summary>
    public const int HunHuan = UtilPlayerSystemType.HunHuan;
    /// <summary>
    /// Takes the number of SUIT_HALO, 2400, and not that of FASHION, 800.
    /// </summary>
    public const int FASHION_SUIT = UtilPlayerSystemType.SUIT_HALO;
    public const int HOUSEPET = UtilPlayerSystemType.HOUSEPET;
    public const int CLOAK = UtilPlayerSystemType.CLOAK;
    public const int EQUIP_HARDEN = UtilPlayerSystemType.EQUIP_HARDEN;
    public const int TREASURE = UtilPlayerSystemType.TREASURE;
    public const int GODPOWEREQUIP = UtilPlayerSystemType.GODPOWEREQUIP;
    public const int RAISEDRAGON = UtilPlayerSystemType.RAISEDRAGON;
}
