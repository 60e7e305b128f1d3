/*
 * Holds the shield's system id, star count and panel type, with two log helpers that put the
 * shield's prefix before the text.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>The numbers of the shield; its answers are heard by <see cref="FaZhenSystemLogic"/>.</summary>
public sealed class HuDunSystemLogic : ModelBase
{
    public const string systemName = "cloak";
    public const string debugLogTitle = "Shield==";

    public int systemId = 408;
    public int fullLevelStarNum = 9;
    public int uiPanelType = 8;

    /// <summary>
    /// Reads and writes the public field itself, so a change made through either shows in both.
    /// </summary>
    public int GetSystemId { get => systemId; set => systemId = value; }

    public int GetfullLevelStarNum { get => fullLevelStarNum; set => fullLevelStarNum = value; }

    public int GetUiPanelType { get => uiPanelType; set => uiPanelType = value; }

    public void MyDebugLog(string content) => LoggerHelper.Debug(debugLogTitle + content);

    public void MyDebugInfo(string content) => LoggerHelper.Info(debugLogTitle + content);
}
