namespace Lantern;

/// <summary>Channels of the chat and what the player wants to hear of them.</summary>
public static partial class Global
{
    /// <summary>Whose voice messages may play by themselves, the first that is switched on.</summary>
    private static readonly (string Key, NewChatType Channel)[] VoiceSwitches =
    [
        ("little_chat_worldYunYin", NewChatType.WORLD),
        ("little_chat_mengguoYunYin", NewChatType.CountryAlly),
        ("little_chat_guojiaYunYin", NewChatType.Country),
        ("little_chat_bangpaiYunYin", NewChatType.GUILD),
        ("little_chat_duiwuYunYin", NewChatType.TEAM),
        ("little_chat_fujinYunYin", NewChatType.FUJIN),
    ];

    public static bool ChatYuYinIsOpen() => GetGlobalConfig("Chat_YuYinIsOpen") == "1";

    /// <summary>The channel's number on the wire.</summary>
    public static int GetMainChatChannelType(NewChatType chatType) => chatType switch
    {
        NewChatType.Normal or NewChatType.WORLD => 1,
        NewChatType.GUILD => 2,
        NewChatType.TEAM => 3,
        NewChatType.FUJIN => 4,
        NewChatType.Country => 6,
        NewChatType.CountryAlly => 7,
        NewChatType.ZHUBO => 8,
        _ => 0,
    };

    public static int GetLittleChatChannelType(UtilMainUISoundType chatType) => chatType switch
    {
        UtilMainUISoundType.World => 1,
        UtilMainUISoundType.Guild => 2,
        UtilMainUISoundType.Team => 3,
        UtilMainUISoundType.Near => 4,
        UtilMainUISoundType.Country => 6,
        UtilMainUISoundType.GroupCountries => 7,
        _ => 0,
    };

    public static bool ChannelSendMsgCondition(int channelType) => true;

    /// <summary>Messages fly over the screen, unless the player has unticked them.</summary>
    public static bool BarrageMessageIsOpen() => Preferences.GetInt("w5_little_chat_other2", 1) == 1;

    public static NewChatType GetAutoPlaySoundChatType()
    {
        foreach (var (key, channel) in VoiceSwitches)
        {
            if (Preferences.GetInt(key) == 1) return channel;
        }
        return NewChatType.None;
    }

    public static void AutoPlaySoundMessage()
    {
        mAutoChatSoundType = GetAutoPlaySoundChatType();
        var play = mAutoChatSoundType != NewChatType.None;
        MsgDispatch.SendMsg(play ? "ChatMessage_StartAutoPlaySoundChat" : "ChatMessage_StopAutoPlaySoundChat", null, true);
    }
}
