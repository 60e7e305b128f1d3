/*
 * Holds the soul ring's system id, star count and panel type, each as a field with a property over
 * it, and the names of the messages its page listens for. Nothing is sent from here, and SendMsg
 * does nothing.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>The numbers of the soul ring; its answers are heard by <see cref="FaZhenSystemLogic"/>.</summary>
public sealed class HunHuanSystemLogic : ModelBase
{
    public const string systemName = "jade";
    public const string debugLogTitle = "Soul ring==";
    /// <summary>
    /// These values repeat those of FaZhenSystemLogic letter for letter; change them together, or a
    /// listener that uses one set will miss messages sent under the other.
    /// </summary>
    public const string SYSTEM_DATE = "FaZhenSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "FaZhenSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "FaZhenSystemLogic_RIGHT_DATE";
    public const string AVATAR = "FaZhenSystemLogic_AVATAR";
    public const string UPDATE_TIME = "FaZhenSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "FaZhenSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "FaZhenSystemLogic_MEDICAL_RESULT";
    public const string UPDATE_SKILL_LIST = "FaZhenSystemLogic_UPDATE_SKILL_LIST";

    public int systemId = 410;
    public int fullLevelStarNum = 9;
    public int uiPanelType = 7;

    public int GetSystemId { get => systemId; set => systemId = value; }

    public int GetfullLevelStarNum { get => fullLevelStarNum; set => fullLevelStarNum = value; }

    public int GetUiPanelType { get => uiPanelType; set => uiPanelType = value; }

    /// <summary>For scripts; the page sends its requests itself.</summary>
    public void SendMsg(int msgId, params object[] paramData) { }
}
