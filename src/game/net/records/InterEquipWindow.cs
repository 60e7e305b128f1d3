/*
 * Keeps the place, luck, level and bonuses of one worn thing as plain numbers, next to constants
 * for the places.
 */
namespace InterMsg;

/// <summary>An older record of worn equipment; scripts may fill it.</summary>
public sealed class InterEquipWindow
{
    /// <summary>
    /// The places are negative and leave gaps: -4 is followed by -6, -8 and -10, so they can't be
    /// array indexes or be counted through.
    /// </summary>
    public const int ITEM_WEAPON_POSITION = -4;
    public const int ITEM_CLOTH_POSITION = -6;
    public const int ITEM_HAT_POSITION = -8;
    public const int ITEM_RING1_POSITION = -10;
    public const int ITEM_RING2_POSITION = -11;
    public const int ITEM_GLOVE1_POSITION = -12;
    public const int ITEM_GLOVE2_POSITION = -13;
    public const int ITEM_NICKLACE_POSITION = -14;
    public const int ITEM_BELT_POSITION = -18;
    public const int ITEM_BOOT_POSITION = -20;

    public int mPosition, mLuck, mLevel;
    public int mAddAC, mAddACMax, mAddMAC, mAddMACMax, mAddDC, mAddDCMax, mAddMC, mAddMCMax, mAddSC, mAddSCMax;
    public int mAddHp, mAddMp;
}
