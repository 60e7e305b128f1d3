namespace LogicLibrary;

/// <summary>The cloak as a growth system, with pills and gear; the cape of the forge is another thing.</summary>
public sealed class PifengSystemLogic : GearedSystemLogic
{
    public const string SYSTEM_DATE = "PifengSystemLogic_SYSTEM_DATE";
    public const string UPDATE_MEDICAL_INFO = "PifengSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "PifengSystemLogic_MEDICAL_RESULT";
    public const string AUTO_JJ_STATUS = "PifengSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "PifengSystemLogic_RIGHT_DATE";
}
