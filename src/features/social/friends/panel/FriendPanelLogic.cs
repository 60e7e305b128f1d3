using Lantern;

namespace LogicLibrary;

/// <summary>The log of friends, letters and the game master.</summary>
public sealed partial class FriendPanelLogic : ModelBase
{
    public void MyDebugLog(string text) => LoggerHelper.Debug("社交系统==" + text);

    /// <summary>For a script to patch.</summary>
    public void MyDebugError(string text) { }
}

/// <summary>For scripts to fill.</summary>
public sealed class FriendChatItemLogic : ModelBase;
