/*
 * Shows a horn message twice: as a HornLine sent to the banner, and as a ChatItemParam kept in the
 * world channel and sent to the chat panel. For the player's own horn the speaker's details come
 * from mMainCharacter, for others from the message. Both handlers go through SetLabaChat first and
 * KeepHorn second.
 */
namespace Lantern;

/// <summary>The horn that is heard on all servers: a banner on the screen, and a line in the world channel.</summary>
public sealed partial class InterClient
{
    [Incoming]
    private void OwnHorn(S_C_Cross_Server_Horn_Chat msg)
    {
        var me = mMainCharacter;
        // The fixed 1 fills isSelfServer, as the player's own horn needs no flag from the server.
        // The name is plain text here, not a link.
        SetLabaChat(new HornLine(me.mName, msg.title, msg.msg, msg.serverid, 1, me.mVipLevel, msg.countryId, me.officeId));
        // isRight is set only for the player's own line; others leave it at its default.
        KeepHorn(new ChatItemParam
        {
            isRight = true, name = me.mName, roleid = me.roleID, vipLv = me.mVipLevel, job = me.mGhostJob, title = msg.title,
            level = me.mLevel, msg = msg.msg, sex = me.mGender,
            headBackgroundID = me.GetAppearanceID(UtilPlayerSystemType.HEAD_BACKGROUND),
            chatBubbleID = me.GetAppearanceID(UtilPlayerSystemType.CHAT_BUBBLE),
            headIconID = me.GetAppearanceID(UtilPlayerSystemType.HEAD_ICON),
        });
    }

    [Incoming]
    private void OthersHorn(S_C_Cross_Server_Horn_Chat_Ntfy msg)
    {
        // The name stands in the link's target and again as its text, so a click can tell who was
        // meant. The chat line below takes the bare name.
        var link = $"[url=event.local_name_{msg.name}]{msg.name}";
        SetLabaChat(new HornLine(link, msg.title, msg.msg, msg.serverid, msg.isSelfServer, msg.VipLv, msg.countryId, msg.office));
        KeepHorn(new ChatItemParam
        {
            name = msg.name, roleid = msg.roleid, vipLv = msg.VipLv, job = msg.job, title = msg.title, level = msg.level, msg = msg.msg,
            sex = msg.sex, headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID, headIconID = msg.headIconID,
        });
    }

    /// <summary>The main screen shows banners one after the other.</summary>
    public void SetLabaChat(HornLine tb) => MsgDispatch.SendMsg(SessionEvents.Horn, tb);

    private static void KeepHorn(ChatItemParam line)
    {
        // Both fields must be set before the line is listed and sent. It stays marked as HORN
        // although it is filed under WORLD.
        line.type = line.itemType = (int)NewChatType.HORN;
        ChatChannel.List(line, NewChatType.WORLD);
        MsgDispatch.SendMsg("ChatPanel_SendMsg", line, true);
    }
}

/// <summary>A line for the banner.</summary>
public sealed record HornLine(
    string playerName, int title, string msg, int serverid, int isSelfServer, int VipLv, int countryId, int office);
