using InterMsg;
using Lantern.Engine;

namespace Lantern;

public sealed partial class ChatRowsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        if (Global.uiMsgReceive.OrNull()?._ChatMessage.OrNull() is not { } chat) return;
        chat.FreshRecieveMessage(NewChatType.WORLD, Line("Kong Songbai", 103, "[url=event:redpacket_5_1]A packet[/url]"));
        chat.FreshRecieveMessage(NewChatType.WORLD, Line("Kong Songbai", 103, "[url=event:redpacket_6_1]A packet[/url]"));
        Global.ZongHeChatList[^1].redPacketState = 1;
        chat.FreshRecieveMessage(NewChatType.Country, Line("Ou Tianhe", 100, "soundKey#75#a#Who left the gate open?#"));
        chat.FreshRecieveMessage(NewChatType.GUILD, Line("Shi Bowen", 102, "Two seats, one ox #9$"));
        chat.FreshRecieveMessage(NewChatType.FUJIN, ChatMessage.AddSelfImsg(Line("", 0, "soundKey#4#b##")), right: true);
        UIManager.OpenPanel(ChatMessage.PanelName);
        ShowScore(new() { nAppear = 1, nScore = 60, nScoreMax = 100 });

        static ChatLine Line(string name, int job, string text) =>
            new() { ullRoleID = 1, name = name, job = job, sex = 200, countryId = 1, vipflag = 3, msg = text };
    }

    protected override void OnDestroy()
    {
        UIManager.GetInstance().Close(ChatMessage.PanelName);
        ShowScore(new() { nAppear = 0 });
    }

    private static void ShowScore(NpcContentSpace.S_C_ScoreBar bar) =>
        MsgDispatch.SendMsg(InterProtocol.cResCommonLuaMsg, new Dictionary<string, object>
        {
            ["windowid"] = 100, ["talkid"] = 3, ["msg"] = new MemoryStream(ModelSerializer.ToBytes(bar)),
        });
}
