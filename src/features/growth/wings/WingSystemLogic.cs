using Lantern;

namespace LogicLibrary;

/// <summary>The wings as one of the growth systems.</summary>
public sealed class WingSystemLogic : SkilledSystemLogic
{
    public const string SYSTEM_DATE = "WingSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "WingSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "WingSystemLogic_RIGHT_DATE";
    public const string AVATAR = "WingSystemLogic_AVATAR";
    public const string UPDATE_TIME = "WingSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "WingSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "WingSystemLogic_MEDICAL_RESULT";
    public const string UPDATE_SKILL_LIST = "WingSystemLogic_UPDATE_SKILL_LIST";

    public PlayerSystemDef? wingPlayerSystemDef => Step;

    public int GetBreakLayerNum(int dbKey) => BreakCondition(dbKey);

    public bool CheckCanBreak(int layerNum, int dbKey) => layerNum >= GetBreakLayerNum(dbKey);
}
