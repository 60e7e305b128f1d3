/*
 * Gives the soul ring's gear system its message names and inherits all its behaviour from the
 * geared base class. The prefix keeps these names apart from those of TrumpSystemLogic, which have
 * the same endings.
 */
namespace LogicLibrary;

/// <summary>The soul ring as a system with gear.</summary>
public sealed class JadeSystemLogic : GearedSystemLogic
{
    public const string SYSTEM_DATE = "JadeSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "JadeSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "JadeSystemLogic_RIGHT_DATE";
    public const string AVATAR = "JadeSystemLogic_AVATAR";
    public const string UPDATE_TIME = "JadeSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "JadeSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "JadeSystemLogic_MEDICAL_RESULT";
    public const string UPGRADE_EQUIP_RESULT = "JadeSystemLogic_UPGRADE_EQUIP_RESULT";
}
