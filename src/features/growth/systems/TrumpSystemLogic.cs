/*
 * Gives the magic treasure's gear system its message names, while the geared base class does the
 * work. Its values differ from those of JadeSystemLogic in the prefix alone, so each system's
 * messages stay its own.
 */
namespace LogicLibrary;

/// <summary>The magic treasure as a system with gear.</summary>
public sealed class TrumpSystemLogic : GearedSystemLogic
{
    public const string SYSTEM_DATE = "TrumpSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "TrumpSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "TrumpSystemLogic_RIGHT_DATE";
    public const string AVATAR = "TrumpSystemLogic_AVATAR";
    public const string UPDATE_TIME = "TrumpSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "TrumpSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "TrumpSystemLogic_MEDICAL_RESULT";
    public const string UPGRADE_EQUIP_RESULT = "TrumpSystemLogic_UPGRADE_EQUIP_RESULT";
}
