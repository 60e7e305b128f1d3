using System.Collections;
using LogicLibrary;

namespace Lantern;

// What the server announces. Its level and its flags together say where.
public partial class ChatMessage
{
    private const int Comprehensive = 10, WarNews = 20, Floating = 100, Gain = 999, Flying = 1000, Flowers = 2000, Running = 10000;

    /// <summary>Flags: for the tracker of tasks alone; a running notice that is none.</summary>
    private const int TaskOnly = 4, Silent = 10;

    private static bool GroundIsLoaded => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown };

    public void ShowSystemMessage(object? param)
    {
        var (lv, flags) = (BusParam.Get<int>(param, "lv"), BusParam.Get<int>(param, "flags"));
        var text = BuildPlayerName(BuildItem(ReplaceTag(FormatNameArea(ChatNames.Short(BusParam.Get<string>(param, "msg"))))));
        text = ChatMarkUp.AddPacketState(text);
        if (TabsOf(lv, flags) is [_, ..] tabs) AddSystemMsg(text, tabs);

        if (flags != 0 && lv % 10 == 1 && flags % 10 != 1)
        {
            ExpectedAnswer.Refused();
            Notify(LocalMsgType.ADDTASKTIPS);
        }
        if (lv % 100 is >= 10 and <= 19 && flags is 4 or 5) Notify(LocalMsgType.ADDTASKTIPS);
        else if (lv == WarNews && flags is 1 or 2 or 3) Global.uiMsgReceive.OrNull()?.KeepLocalEmail(text);
        if (lv % 1000 == Floating && GroundIsLoaded) AddtipMess(new(text, 0, MessageTip.MessageType.System));
        switch (lv, flags)
        {
            case (Gain, 0) when GroundIsLoaded: AddtipMess(new(text)); break;
            case (Flying, 1 or 2): ModelManager.Instance.Get<BarrageLogic>().UpdateBarrageData(flags - 1, text); break;
            case (Flowers, 0): ModelManager.Instance.Get<FlowerSystemPanelLogic>().OnFlowerResult(text); break;
        }
        if (lv % 100000 == Running && flags != Silent) Notify(LocalMsgType.ADDACTIVITYTIPS);

        void Notify(int notice)
        {
            if (GroundIsLoaded) MsgDispatch.SendMsg(notice, new Dictionary<string, object> { ["msg"] = text, ["flag"] = flags });
        }
    }

    /// <summary>The same, a moment later.</summary>
    public IEnumerator GetData(object? param)
    {
        yield return Wait.RealSeconds(0.1f);
        ShowSystemMessage(param);
    }

    private static NewChatType[] TabsOf(int lv, int flags) => (lv, flags) switch
    {
        (_, TaskOnly) or (Floating or Flowers or Running, 0) or (Flying, 1 or 2 or Silent) => [],
        (1 or Running, 3) or (Comprehensive, 0) => [NewChatType.Normal],
        (Running, 2) => [NewChatType.FUJIN],
        (Running, 13) => [NewChatType.WORLD, NewChatType.Normal],
        _ => [NewChatType.SYSTEM],
    };

    private void AddSystemMsg(string text, NewChatType[] tabs)
    {
        var entry = new ChatItemParam { msg = text, type = (int)NewChatType.SYSTEM, itemType = (int)NewChatType.SYSTEM };
        foreach (var tab in tabs) ChatChannel.List(entry, tab);
        MsgDispatch.SendMsg(NewEntry, entry, true);
        if (Preferences.GetInt(ChatChannel.Of(entry.type).Switch, 1) == 1) AddChat(entry, text);
    }
}
