using Country;
using Lantern;

namespace DataLibrary;

public sealed partial class NationSystemPanelViewData
{
    public void Update_Open(s_c_country_base_data? news)
    {
        NationInfo = news;
        mTreasury = news?.funds ?? mTreasury;
        Post(Nation_OpneInfo, news);
    }

    public void Result_ResponAllyInfo(s_c_country_ally_approve? news) => Post(Nation_RespondAllyInfo, news);

    public void Result_EditNotic(s_c_country_edit_notice? news) => Post(Nation_EditNotic, news);

    public void Result_RoleName(s_c_country_get_role_name? news) => Post(Nation_RoleName, news);

    public void Result_OfficeInfo(s_c_country_appointment_office? news) => Post(Nation_Office, news);

    public void Result_DonateInfo(s_c_country_donate? news)
    {
        mTreasury = news?.funds ?? mTreasury;
        Post(Nation_Donate, news);
    }

    public void Update_StrategyOpenInfo(s_c_country_tech_base_data? news)
    {
        mTreasury = news?.funds ?? mTreasury;
        Post(NationStrategy_OpneInfo, news);
    }

    public void Result_LearnInfo(s_c_country_learn_techSkill? news) => Post(NationStrategy_Learn, news);

    public void Update_WarOpenInfo(s_c_country_war_data? news) => Post(NationWar_OpneInfo, news);

    public void Result_HistroyInfo(s_c_country_war_record? news) => Post(Nation_Histroy, news);

    public void Result_ApplyAllyInfo(s_c_country_apply_ally? news) => Post(Nation_ApplyAlly, news);

    public void Result_DeclareWar(s_c_country_declareWar? news) => Post(Nation_DeclareWar, news);

    public void Reslut_WarListInfo(s_c_country_declareWar_list? news)
    {
        warInfoList = news;
        Post(Nation_WarNoticeListInfo, news);
    }

    public void Result_WarAwardInfo(s_c_country_get_war_award? news) => Post(Nation_WarAwardInfo, news);

    public void Reslut_Rank(s_c_country_rank? news) => Post(Nation_RankInfo, news);

    public void Result_WarStart(s_c_country_war_start? news) => UIManager.OpenPanel("warstartpanel", news);

    public void Result_WarInfo(s_c_country_war_data_extra? news) => Post(Nation_WarInfo, news);

    public void Result_AddHp(s_c_country_war_addHp? news) => Post(Nation_AddHp, news);

    public void Result_FlyNum(s_c_country_war_convey? news) => Post(Nation_FlyRefresh, news);

    public void Update_WarEndInfo(s_c_country_war_end_panel? news) => UIManager.OpenPanel("warendpanel", news);

    public void Result_LikeRatio(s_c_advance_like_ratio? news) => Post(Nation_LikeRatio, news);

    public void Result_AllyState(s_c_country_ally_state? news) => Post(Nation_HaveAlly, news);

    /// <summary>Their figures stand in the cities.</summary>
    public void Update_King_data(s_c_king_data? news)
    {
        var kings = My.Session.countryKingDic;
        kings.Clear();
        foreach (var king in news?.list ?? []) kings[king.nCountry] = king;
    }

    public void Update_MyOfficeId(s_c_office_change? news)
    {
        if (news is null) return;
        My.Character.officeId = news.newOffice;
        officeDB = JsonDB.Get_country_officeDB(news.newOffice);
        ChangeOffice();
    }

    /// <summary>Somebody whom the player sees has another office.</summary>
    public void UpdateOtherPlayerOfficeId(s_c_Inform_office_change? news)
    {
        if (news is null || !My.Session.mMap.mGhosts.TryGetValue(news.srcId.ToString(), out var ghost)) return;
        ghost.officeId = news.newOffice;
        Post(Nation_ChangePlayerOfficeId, news);
    }

    public void Open_ChangeInfo(s_c_country_change_ui_data? news) => Post(Nation_ChangeOpen, news);

    public void Update_Blockbuster(s_c_heavyweight_panel? news) => Post(Nation_Blockbuster, news);

    public void Result_GetBlockbusterAward(s_c_get_heavyweight_result? news) => Post(Nation_BlockbusterGetSucc, news);

    public void UpdateContryStrengthData(S_C_CountryStengthData? news) => Post(Nation_UpdateCountryStrengthData, news);

    public void Update_CampWarBlockbuster(s_c_campWar_heavyweight_panel? news) => Post(Nation_CampWarBlockbuster, news);

    public void Result_GetCampWarBlockbusterAward(s_c_get_campWar_heavyweight_result? news) => Post(Nation_CampWarBlockbusterGetSucc, news);

    public void Update_GuildWarBlockbuster(s_c_guildDomainWar_heavyweight_panel? news) => Post(Nation_GuildWarBlockbuster, news);

    public void Result_GetGuildWarBlockbusterAward(s_c_get_guildDomainWar_heavyweight_result? news) =>
        Post(Nation_GuildWarBlockbusterGetSucc, news);

    private static void Post(string id, object? news) => MsgDispatch.SendMsg(id, news);
}
