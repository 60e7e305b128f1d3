namespace Lantern;

public sealed record ChatMesRepeatCheck(long roleid, string msg, double cachetime);

// From a line of the session to the histories.
public partial class ChatMessage
{
    public static readonly Dictionary<int, ChatMesRepeatCheck> ChatMesRepeatCheckDic = [];
    public static float intervalRepeatTime = 0.5f;
    public static bool isChatMesRepeatCheck = true;

    public void FreshRecieveMessage(NewChatType channel, ChatLine line, bool right = false)
    {
        if (CheckRepeatMsg((int)channel, line)) return;
        var text = FormatNameArea(line.msg);
        if (channel is NewChatType.GUILD or NewChatType.TEAM)
        {
            line.msg = text;
            BarrageMassage(channel, line);
        }
        var entry = new ChatItemParam
        {
            isRight = right, type = (int)channel, itemType = (int)channel, msg = text, name = line.name, roleid = line.ullRoleID,
            job = line.job, title = line.title, bangPai_officeId = line.title, level = line.level, vipLv = line.vipflag,
            countryId = line.countryId, country_officeId = line.office, headBackgroundID = line.headBackgroundID,
            chatBubbleID = line.chatBubbleID, headIconID = line.headIconID,
        };
        if (line.sex != 0) entry.sex = line.sex;
        if (ChatMarkUp.Voice(text) is { } clip) (entry.isNewSound, entry.soundTime, entry.soundKey) = (true, clip.Seconds, clip.Key);
        else entry.msg = ChatMarkUp.AddPacketState(text);
        if (channel != NewChatType.WORLD || line.flag == 0) ChatChannel.List(entry, channel);
        ChatChannel.List(entry, NewChatType.Normal);
        MsgDispatch.SendMsg(NewEntry, entry, true);
        if (Preferences.GetInt(ChatChannel.Of(entry.type).Switch, 1) == 0) return;
        var speaker = line.name.Length > 0 ? $"[url={NameLink}{line.name}]{Global.GetTip("CHAT_SPEAKER", line.name)}[/url]" : "";
        AddChat(entry, speaker + FormatNameArea(ReplaceTag(BuildPlayerName(ItmeFilter(line.msg)))));
    }

    /// <summary>The same words of the same speaker, right after the first time.</summary>
    public static bool CheckRepeatMsg(int channel, ChatLine line)
    {
        if (!isChatMesRepeatCheck) return false;
        var last = ChatMesRepeatCheckDic.GetValueOrDefault(channel);
        if (last?.roleid == line.ullRoleID && last.msg == line.msg && Clock.Now - last.cachetime < intervalRepeatTime) return true;
        ChatMesRepeatCheckDic[channel] = new(line.ullRoleID, line.msg, Clock.Now);
        return false;
    }

    /// <summary>Hands a line of the guild or the team to their banner.</summary>
    public static void BarrageMassage(NewChatType channel, ChatLine line)
    {
        if (!line.msg.Contains(ChatMarkUp.VoiceMark)) Global.BarrageTip(new BarrageTip((int)channel, line));
    }

    /// <summary>The echo of an own line does not say who spoke.</summary>
    public static ChatLine AddSelfImsg(ChatLine line)
    {
        var me = My.Character;
        (line.name, line.job, line.level, line.vipflag, line.sex) = (me.mName, me.mJob, me.mLevel, me.mVipLevel, me.mGender);
        line.headBackgroundID = me.GetAppearanceID(PlayerHead.FrameLook);
        line.chatBubbleID = me.GetAppearanceID(PlayerHead.BubbleLook);
        line.headIconID = me.GetAppearanceID(PlayerHead.IconLook);
        return line;
    }

    public void processPrivateChat(ChatLine line)
    {
        var partners = My.Character.mListPrivate;
        if (!partners.TryGetValue(line.ullRoleID, out var partner))
        {
            partners[line.ullRoleID] = partner = My.Character.mFriends.GetValueOrDefault(line.ullRoleID) ?? new cResFriendChange
            {
                ullRoleID = line.ullRoleID, name = line.name, online_state = 1, job = line.job, level = line.level,
                gender = line.sex, headIconID = line.headIconID, frameID = line.headBackgroundID, countryId = line.countryId,
            };
        }
        partner.isNew = true;
        var said = new FriendChatParam { msg = FormatNameArea(line.msg), countryId = line.countryId, job = line.job.ToString() };
        if (ChatMarkUp.Voice(said.msg) is { } clip) (said.isNewSound, said.soundTime, said.soundKey) = (true, clip.Seconds, clip.Key);
        KeepPrivate(line.ullRoleID, said);
        MsgDispatch.SendMsg("sendFriendMsg",
            new Dictionary<string, object> { ["roleid"] = line.ullRoleID, ["friendChatParam"] = said }, true);
        MsgDispatch.SendMsg(LocalMsgType.PRIVATEMESSAGE, partner, true);
        CountUnread();
    }

    /// <summary>An own whisper has gone out. Its page may be closed by then: a clip is uploaded first.</summary>
    public void GetResPrivate(ChatLine echo)
    {
        if (!long.TryParse(echo.uid, out var to)) return;
        if (My.Character.mFriends.GetValueOrDefault(to) is { } friend) My.Character.mListPrivate.TryAdd(to, friend);
        var said = new FriendChatParam { msg = echo.msg, right = true, job = $"{My.Character.mJob}", countryId = echo.countryId };
        if (ChatMarkUp.Voice(said.msg) is { } clip) (said.isNewSound, said.soundTime, said.soundKey) = (true, clip.Seconds, clip.Key);
        KeepPrivate(to, said);
    }

    /// <summary>After a lost line his talks are still there, and so is what he has not read.</summary>
    private static void RecallPartners()
    {
        if (Global.uiMsgReceive.OrNull() is not { } shell || shell.mPlayerRoleId != My.Character.roleID) return;
        var partners = My.Character.mListPrivate;
        foreach (var (role, partner) in shell.mListPrivate)
        {
            // A friend has a new record by now.
            if (partners.TryAdd(role, My.Character.mFriends.GetValueOrDefault(role) ?? partner)) partners[role].isNew |= partner.isNew;
        }
        (shell.mPlayerRoleId, shell.mListPrivate) = (0, []);
        CountUnread();
        MsgDispatch.SendMsg(LocalMsgType.PRIVATEMESSAGE, null, true);
    }

    /// <summary>The tab of the whispers is marked while somebody in it waits.</summary>
    public static void CountUnread()
    {
        var (points, unread) = (My.Session.mRedPointDic, My.Character.mListPrivate.Values.Count(static partner => partner.isNew));
        if (points.GetValueOrDefault(Functions.Whispers) == unread) return;
        points[Functions.Whispers] = unread;
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT, Functions.Whispers);
    }

    public static void KeepPrivate(long partner, FriendChatParam said)
    {
        foreach (var talks in (Dictionary<long, List<FriendChatParam>>[])[Global.FriendChatDic, Global.PrivateChatDic])
        {
            if (!talks.TryGetValue(partner, out var talk)) talks[partner] = talk = [];
            if (talk.Count >= ChatChannel.MostLines) talk.RemoveAt(0);
            talk.Add(said);
        }
    }

    /// <summary>The anchor's room is shared by servers; only those of the own one are heard.</summary>
    public void Result_AchorMsg(RoomText message)
    {
        if (message.AttachParam.Split('|')
            is not [_, var id, var name, var sex, var job, var frame, var bubble, var icon, var room, var right, ..])
        {
            return;
        }
        if (room != $"{GameParlasdkConfig.GetChannelD()}_{My.Character.mFromServerID}") return;
        // A line without a sender would count as the system's, whose links are all followed.
        if (!long.TryParse(id, out var sender) || sender < 1) return;
        var line = new ChatLine
        {
            ullRoleID = sender, name = name, sex = sex.QXToInt(), job = job.QXToInt(), msg = message.Content,
            type = Global.GetTip("C_anchor"),
            headBackgroundID = frame.QXToInt(), chatBubbleID = bubble.QXToInt(), headIconID = icon.QXToInt(),
        };
        My.Session.LogChat(line);
        FreshRecieveMessage(NewChatType.ZHUBO, line, right == "1");
    }
}

/// <summary>A line for the banner of guild and team; <paramref name="Type"/> is its channel.</summary>
public sealed record BarrageTip(int Type, ChatLine Data);
