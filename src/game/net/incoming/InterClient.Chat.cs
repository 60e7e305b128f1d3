/*
 * Turns the chat messages of the different channels into ChatLine objects and passes them on. Each
 * handler copies the fields it needs and calls Spoken, which names the channel, keeps the line in
 * the history and dispatches it under the channel's event. Handlers that give a voice name also
 * cause a log entry and a call to play recordings. The history is one list for all channels, so a
 * busy channel pushes out the lines of the others.
 */
namespace Lantern;

/// <summary>Lines of all channels. Whoever spoke, they reach the panels as <see cref="ChatLine"/>.</summary>
public sealed partial class InterClient
{
    private const int MostLines = 300;

    /// <summary>
    /// Adds one line and drops at most one: the 301st pushes out the entry at index 0, the oldest.
    /// </summary>
    public void LogChat(ChatLine line)
    {
        mChatHistroy.Add(line);
        if (mChatHistroy.Count > MostLines) mChatHistroy.RemoveAt(0);
    }

    /// <summary>
    /// Sets only the speaker, text, country and office; the other fields keep the defaults of
    /// ChatLine.
    /// </summary>
    [Incoming]
    private void MapLine(cNotifyMapChat msg) => Spoken(InterProtocol.cNotifyMapChat, "P_S_10286", new()
    {
        srcid = msg.srcid, ullRoleID = msg.ullRoleID, name = msg.name, msg = msg.msg, countryId = msg.countryId, office = msg.office,
    });

    /// <summary>
    /// Needs the line in a variable, because the same object goes out twice, the second time as
    /// RedPointState.
    /// </summary>
    [Incoming]
    private void PrivateLine(cNotifyPrivateChat msg)
    {
        var line = new ChatLine
        {
            srcid = msg.srcid, ullRoleID = msg.ullRoleID, name = msg.name, vipflag = msg.vipflag, job = msg.job, title = msg.title,
            level = msg.level, msg = msg.msg, headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID,
            headIconID = msg.headIconID, sex = msg.sex, countryId = msg.countryId, office = msg.office,
        };
        Spoken(InterProtocol.cNotifyPrivateChat, "F_pri_chat", line);
        // Comes after Spoken, so the line already has its type when this message carries it.
        MsgDispatch.SendMsg("RedPointState", line);
    }

    [Incoming]
    private void GuildLine(cNotifyGuildChat msg) => Spoken(InterProtocol.cNotifyGuildChat, "P_S_10288", new()
    {
        ullRoleID = msg.ullRoleID, name = msg.name, msg = msg.msg,
        vipflag = msg.vipflag, job = msg.job, title = msg.title, level = msg.level,
        headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID, headIconID = msg.headIconID, sex = msg.sex,
        countryId = msg.countryId,
    }, voice: "帮派频道");

    [Incoming]
    private void TeamLine(cNotifyGroupChat msg) => Spoken(InterProtocol.cNotifyGroupChat, "O_P_3", new()
    {
        ullRoleID = msg.ullRoleID, name = msg.name, msg = msg.msg,
        vipflag = msg.vipflag, job = msg.job, title = msg.title, level = msg.level,
        headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID, headIconID = msg.headIconID, sex = msg.sex,
        countryId = msg.countryId, office = msg.office,
    }, voice: "组队频道");

    [Incoming]
    private void NearLine(cNotifyNoramlChat msg) => Spoken(InterProtocol.cNotifyNoramlChat, "P_S_10289", new()
    {
        ullRoleID = msg.ullRoleID, name = msg.name, msg = msg.msg,
        vipflag = msg.vipflag, job = msg.job, title = msg.title, level = msg.level,
        headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID, headIconID = msg.headIconID, sex = msg.sex,
        countryId = msg.countryId, office = msg.office,
    }, voice: "附近频道");

    /// <summary>
    /// Gives no voice name, so a horn line is neither logged nor followed by the playing of
    /// recordings. The same holds for map and private lines.
    /// </summary>
    [Incoming]
    private void HornLine(cNotifyHornChat msg) => Spoken(InterProtocol.cNotifyHornChat, "P_S_10287", new()
    {
        srcid = msg.srcid, ullRoleID = msg.ullRoleID, vipflag = msg.vipflag, name = msg.name, msg = msg.msg,
        headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID, headIconID = msg.headIconID, sex = msg.sex,
        countryId = msg.countryId, office = msg.office,
    });

    /// <summary>
    /// The only handler here that passes on flag; lines of the other channels keep its default.
    /// </summary>
    [Incoming]
    private void WorldLine(cNotifyWorldChat msg) => Spoken(InterProtocol.cNotifyWorldChat, "C_word", new()
    {
        srcid = msg.srcid, ullRoleID = msg.ullRoleID, vipflag = msg.vipflag, job = msg.job, title = msg.title, level = msg.level,
        name = msg.name, msg = msg.msg, flag = msg.flag, headBackgroundID = msg.headBackgroundID, chatBubbleID = msg.chatBubbleID,
        headIconID = msg.headIconID, sex = msg.sex, countryId = msg.countryId, office = msg.office,
    }, voice: "世界频道");

    /// <summary>
    /// The country comes from the player's own character and not from the message, so mNation must
    /// be up to date when a line arrives. AllyLine takes it from the message instead.
    /// </summary>
    [Incoming]
    private void CountryLine(cNotifyCountryChat msg) => Spoken(InterProtocol.cNotifyCountryChat, "C_Country", new()
    {
        name = msg.name, msg = msg.msg, ullRoleID = msg.ullRoleID, job = msg.job, sex = msg.sex, headIconID = msg.headIconID,
        chatBubbleID = msg.chatBubbleID, office = msg.office, countryId = mMainCharacter.mNation,
    }, voice: "国家频道");

    [Incoming]
    private void AllyLine(cNotifyCountryAllyChat msg) => Spoken(InterProtocol.cNotifyCountryAllyChat, "C_CountryAlly", new()
    {
        name = msg.name, msg = msg.msg, ullRoleID = msg.ullRoleID, job = msg.job, sex = msg.sex, headIconID = msg.headIconID,
        chatBubbleID = msg.chatBubbleID, countryId = msg.countryId, office = msg.office,
    }, voice: "盟国频道");

    /// <param name="voice">The channel's name in the log, when recordings are sent there too.</param>
    private void Spoken(int channel, string tip, ChatLine line, string? voice = null)
    {
        // A voice name switches on two things, this log entry and the playing at the end; null
        // leaves out both.
        if (voice is not null) LoggerHelper.Debug($"频道消息=={voice}");
        // Handlers leave type unset, so it has to be filled in before the line is stored and sent.
        line.type = Global.GetTip(tip);
        // Stored before it is dispatched, so a panel that reads the history on this event finds
        // the new line there.
        LogChat(line);
        dispatchMsg(channel, line);
        if (voice is not null) Global.AutoPlaySoundMessage();
    }
}
