namespace Lantern;

/// <summary>What tells one channel from another wherever lines are kept or shown.</summary>
/// <param name="Switch">The preference that keeps its lines off the main screen.</param>
/// <param name="NameTip">With <paramref name="ColourTip"/>, the mark before a line of the main screen.</param>
/// <param name="Tag">With <paramref name="TagTip"/>, the mark of a row in the panel.</param>
public sealed record ChatChannel(List<ChatItemParam>? History, string Switch, string NameTip, string ColourTip, string Tag, string TagTip)
{
    public const int MostLines = 200;

    private static readonly ChatChannel Unknown = new(null, "", "", "", "", "");

    public static ChatChannel Of(int channel) => (NewChatType)channel switch
    {
        NewChatType.Normal => Unknown with { History = Global.ZongHeChatList },
        NewChatType.WORLD => new(
            Global.ShiJieChatList, "little_chat_world", "chanel_world", "ChanelWorld_M_Color", "img_pindaobiaoqian7", "C_word"),
        NewChatType.GUILD => new(
            Global.GongHuiChatList, "little_chat_guild", "chanel_guild", "ChanelGuild_M_Color", "img_pindaobiaoqian5", "C_union"),
        NewChatType.TEAM => new(
            Global.DuiWuChatList, "little_chat_team", "chanel_team", "ChanelTeam_M_Color", "img_pindaobiaoqian2", "C_troop"),
        NewChatType.FUJIN => new(
            Global.FuJinChatList, "little_chat_near", "chanel_near", "ChanelNear_M_Color", "img_pindaobiaoqian3", "C_nearby"),
        NewChatType.ZHUBO => new(
            Global.ZhuBoChatList, "little_chat_zhubo", "chanel_reportor", "ChanelReportor_M_Color", "img_pindaobiaoqian1", "C_anchor"),
        NewChatType.SYSTEM => new(
            Global.XiTongChatList, "little_chat_system", "chanel_system", "ChanelSystem_M_Color", "img_xtbiaoqiandi", "C_system"),
        NewChatType.HORN => Unknown with { Tag = "img_pindaobiaoqian7", TagTip = "P_S_10287" },
        NewChatType.Country => new(
            Global.CountryChatList, "little_chat_guojia", "chanel_country", "ChanelCountry_M_Color", "img_pindaobiaoqian4", "Chat_GuoJia"),
        NewChatType.CountryAlly => new(Global.CountryAllyChatList, "little_chat_mengguo", "Chat_countryAlly", "ChatCountryAlly_M_Color",
            "img_pindaobiaoqian6", "Chat_MengGuo"),
        _ => Unknown,
    };

    public string Prefix => NameTip.Length == 0 ? "" : Global.GetTip(ColourTip, Global.GetTip(NameTip));

    /// <summary>Lists an entry on a tab. A full history loses its oldest.</summary>
    public static void List(ChatItemParam entry, NewChatType tab)
    {
        if (Of((int)tab).History is not { } history) return;
        if (history.Count >= MostLines)
        {
            history.RemoveAt(0);
            if (tab == Global.mAutoChatSoundType && Global.mAutoSoundChatIndex > 0) Global.mAutoSoundChatIndex--;
        }
        history.Add(entry);
        entry.showTypes.Add((int)tab);
    }

    /// <summary>Whether the player belongs to the guild or team that a recording would go to; he is told when not.</summary>
    public static bool TakesVoice(NewChatType channel)
    {
        if (channel == NewChatType.GUILD && !GuildUtil.IsInGuild()) Global.Alert("C_P_L_10596", true);
        else if (channel == NewChatType.TEAM && My.Character.mGroupID <= 0) Global.Alert("C_P_L_10597", true);
        else return channel is not (NewChatType.SYSTEM or NewChatType.None);
        return false;
    }
}
