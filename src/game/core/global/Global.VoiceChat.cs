/*
 * Chooses the channel whose voice messages play by themselves and tells the chat.
 * AutoPlaySoundMessage takes the choice from the player's preferences and keeps it in
 * mAutoChatSoundType, so it has to be called again before a changed preference shows there.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Voice messages that play by themselves.</summary>
public static partial class Global
{
    /// <summary>The first channel that the player wants to hear.</summary>
    public static NewChatType GetAutoPlaySoundChatType()
    {
        (string Key, NewChatType Channel)[] wishes =
        [
            ("little_chat_worldYunYin", NewChatType.WORLD), ("little_chat_mengguoYunYin", NewChatType.CountryAlly),
            ("little_chat_guojiaYunYin", NewChatType.Country), ("little_chat_bangpaiYunYin", NewChatType.GUILD),
            ("little_chat_duiwuYunYin", NewChatType.TEAM), ("little_chat_fujinYunYin", NewChatType.FUJIN),
        ];
        // The order is the ranking: with world and team both at 1, world wins.
        foreach (var (key, channel) in wishes)
        {
            if (Preferences.GetInt(key) == 1) return channel;
        }
        return NewChatType.None;
    }

    public static void AutoPlaySoundMessage()
    {
        // Set before the message goes out, so that its receivers find the new channel.
        mAutoChatSoundType = GetAutoPlaySoundChatType();
        var start = mAutoChatSoundType != NewChatType.None;
        MsgDispatch.SendMsg(start ? "ChatMessage_StartAutoPlaySoundChat" : "ChatMessage_StopAutoPlaySoundChat", null, true);
    }
}
