namespace Lantern.Practice;

/// <summary>Every channel has a message of its own for the same things.</summary>
internal static class ChatNotices
{
    private const int FrameLook = 2000, BubbleLook = 2100, IconLook = 2200;

    public static BinaryMessage Of(Speech speech)
    {
        var (player, role, text, title, office) = (speech.Speaker, speech.Speaker.Role, speech.Text, speech.Title, speech.Office);
        var looks = Looks.Systems(player).systems.ToDictionary(look => look.mtype, look => look.avatarid);
        var (frame, bubble, icon) =
            (looks.GetValueOrDefault(FrameLook), looks.GetValueOrDefault(BubbleLook), looks.GetValueOrDefault(IconLook));
        return speech.Channel switch
        {
            Channel.World => new cNotifyWorldChat
            {
                srcid = player.Id, ullRoleID = role.Id, name = role.Name, job = role.Job, level = player.Level,
                sex = role.Gender, msg = text,
                vipflag = role.VipLevel, title = title, office = office, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Guild => new cNotifyGuildChat
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, level = player.Level, sex = role.Gender, msg = text,
                vipflag = role.VipLevel, title = title, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Team => new cNotifyGroupChat
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, level = player.Level, sex = role.Gender, msg = text,
                vipflag = role.VipLevel, title = title, office = office, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Near => new cNotifyNoramlChat
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, level = player.Level, sex = role.Gender, msg = text,
                vipflag = role.VipLevel, title = title, office = office, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Horn => new S_C_Cross_Server_Horn_Chat_Ntfy
            {
                isSelfServer = 1, roleid = role.Id, name = role.Name, job = role.Job, level = player.Level, sex = role.Gender, msg = text,
                VipLv = role.VipLevel, title = title, office = office, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Nation => new cNotifyCountryChat
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, sex = role.Gender, msg = text, office = office,
                chatBubbleID = bubble, headIconID = icon,
            },
            Channel.Allies => new cNotifyCountryAllyChat
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, sex = role.Gender, msg = text, office = office,
                countryId = role.Nation,
                chatBubbleID = bubble, headIconID = icon,
            },
            _ => new cNotifyPrivateChat
            {
                srcid = player.Id, ullRoleID = role.Id, name = role.Name, job = role.Job, level = player.Level,
                sex = role.Gender, msg = text,
                vipflag = role.VipLevel, title = title, office = office, countryId = role.Nation,
                headBackgroundID = frame, chatBubbleID = bubble, headIconID = icon,
            },
        };
    }
}
