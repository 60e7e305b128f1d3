namespace Lantern;

/// <summary>
/// Most features get records from the server, all in one kind of message. Each goes to the operations that the catalogue of routes names,
/// and over the bus to everybody who listens for event 219.
/// </summary>
public sealed partial class InterClient
{
    /// <summary>A call to a whole nation or guild; its body is the caller's name.</summary>
    private const int CallWindow = 1025;

    /// <summary>What concerns the whole game: time, day, limits.</summary>
    private const int NoticeWindow = 2009;

    /// <summary>Windows whose every record leaves a line in the log, also those that nobody takes.</summary>
    private static readonly Dictionary<int, string> Watched = new() { [44] = "官渡战场", [47] = "官渡战场47" };

    [Incoming]
    private void netResCommonLuaMsg(cResCommonLuaMsg msg)
    {
        LoggerHelper.Debug($"收到 lua消息==={msg.windowid}=={msg.talkid}");
        var message = new TunnelMessage(msg.windowid, msg.talkid, msg.record);
        dispatchMsg(InterProtocol.cResCommonLuaMsg, message);
        TranslateMsg(msg.windowid, msg.talkid, message.msg);
    }

    /// <summary>Also for scripts, which hand in records of their own.</summary>
    public void TranslateMsg(int windowid, int talkid, Stream msg)
    {
        if (LumoChangeTranslate(windowid, talkid, msg)) return;
        LoggerHelper.Debug($"windowId-->{windowid}==talkId-->{talkid}");
        if (Watched.TryGetValue(windowid, out var name)) LoggerHelper.Debug(name + talkid);
        if (windowid == NoticeWindow) Log.Plain($"windowId---------{windowid}   talkId------------{talkid}");
        var message = new TunnelMessage(windowid, talkid, msg);
        if (windowid == CallWindow && message.Text == mMainCharacter.mName) Global.Alert(Global.GetTip("CallAllSucc"));
        else if (Routes.All.Knows(windowid)) Routes.All.Send(this, message);
        else LumoTransLate(windowid, talkid, msg);
        LumoAddTransLate(windowid, talkid, msg);
    }

    // For scripts: before everything else (true takes the record), for a window that no route knows, and behind everything else.

    public bool LumoChangeTranslate(int windowid, int talkid, Stream msg) => false;

    public void LumoTransLate(int windowid, int talkid, Stream msg)
    {
    }

    public void LumoAddTransLate(int windowid, int talkid, Stream msg)
    {
    }
}
