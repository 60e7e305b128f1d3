namespace Lantern;

// Each channel has a message for what others say, and one that brings the player's own line back.
public partial class ChatMessage
{
    public void processWorldChat(ChatLine line) => FreshRecieveMessage(NewChatType.WORLD, line);

    public void processGuildChat(ChatLine line) => FreshRecieveMessage(NewChatType.GUILD, line);

    public void processTeamChat(ChatLine line) => FreshRecieveMessage(NewChatType.TEAM, line);

    public void processNormalChat(ChatLine line) => FreshRecieveMessage(NewChatType.FUJIN, line);

    public void processCountryChat(ChatLine line) => FreshRecieveMessage(NewChatType.Country, line);

    public void processCountryAllyChat(ChatLine line) => FreshRecieveMessage(NewChatType.CountryAlly, line);

    public void processAnchorChar(ChatLine line) => FreshRecieveMessage(NewChatType.ZHUBO, line);

    public void GetResWorld(ChatLine line) => TakeOwn(NewChatType.WORLD, line);

    public void GetResGuild(ChatLine line) => TakeOwn(NewChatType.GUILD, line);

    public void GetResGroup(ChatLine line) => TakeOwn(NewChatType.TEAM, line);

    public void GetResNormal(ChatLine line) => TakeOwn(NewChatType.FUJIN, line);

    public void GetResCountry(ChatLine line) => TakeOwn(NewChatType.Country, line);

    public void GetResCountryAlly(ChatLine line) => TakeOwn(NewChatType.CountryAlly, line);

    private void TakeOwn(NewChatType channel, ChatLine line) => FreshRecieveMessage(channel, AddSelfImsg(line), right: true);

    private void ListenToChannels()
    {
        this.Listen<ChatLine>(InterProtocol.cNotifyWorldChat, processWorldChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyGuildChat, processGuildChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyGroupChat, processTeamChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyNoramlChat, processNormalChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyCountryChat, processCountryChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyCountryAllyChat, processCountryAllyChat);
        this.Listen<ChatLine>(InterProtocol.cResWorldChat, GetResWorld);
        this.Listen<ChatLine>(InterProtocol.cResGuildChat, GetResGuild);
        this.Listen<ChatLine>(InterProtocol.cResGroupChat, GetResGroup);
        this.Listen<ChatLine>(InterProtocol.cResNormalChat, GetResNormal);
        this.Listen<ChatLine>(InterProtocol.cResCountryChat, GetResCountry);
        this.Listen<ChatLine>(InterProtocol.cResCountryAllyChat, GetResCountryAlly);
        this.Listen<ChatLine>(InterProtocol.cNotifyHornChat, processHornChat);
        this.Listen<ChatLine>(InterProtocol.cNotifyPrivateChat, processPrivateChat);
        this.Listen<ChatLine>(InterProtocol.cResPrivateChat, GetResPrivate);
        this.Listen<RoomText>(LocalMsgType.RECV_PR_MESSAGE, Result_AchorMsg);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, RecallPartners);
    }

    // For scripts to fill.

    public void processHornChat(ChatLine line) { }

    public void ReedFromList() { }

    public void AddMessageToChatting() { }

    public void CountDown() { }

    public void RecieveActivityFlag(object? param) { }

    public void RecieveActivity(object? param) { }

    public void moveOver() { }

    public void moveOver2() { }
}
