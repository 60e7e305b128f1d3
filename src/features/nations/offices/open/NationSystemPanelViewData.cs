using Country;
using Lantern;

namespace DataLibrary;

/// <summary>
/// Asks the server for everything about the nations, and hands its answers on. What the player may do follows from his office.
/// </summary>
public sealed partial class NationSystemPanelViewData : ModelBase
{
    public const string ProtoName = "Country";

    // On the bus; the texts are what listeners know
    public const string Nation_ChangOffice = "Nation_ChangOffice";
    public const string Nation_OpneInfo = "Nation_OpneInfo";
    public const string Nation_RespondAllyInfo = "Nation_AllyInfo";
    public const string Nation_EditNotic = "Nation_EditNotic";
    public const string Nation_RoleName = "Nation_RoleName";
    public const string Nation_Office = "Nation_Office";
    public const string Nation_Donate = "Nation_Donate";
    public const string NationStrategy_OpneInfo = "NationStrategy_OpneInfo";
    public const string NationStrategy_Learn = "NationStrategy_Learn";
    public const string NationWar_OpneInfo = "NationWar_OpneInfo";
    public const string Nation_Histroy = "Nation_Histroy";
    public const string Nation_ApplyAlly = "Nation_ApplyAlly";
    public const string Nation_DeclareWar = "Nation_DeclareWar";
    public const string Nation_WarNoticeListInfo = "Nation_WarNoticeListInfo";
    public const string Nation_WarAwardInfo = "Nation_WarAwardInfo";
    public const string Nation_RankInfo = "Nation_RankInfo";
    public const string Nation_WarInfo = "Nation_WarInfo";
    public const string Nation_AddHp = "Nation_AddHp";
    public const string Nation_FlyRefresh = "Nation_FlyNumRefresh";
    public const string Nation_LikeRatio = "Nation_likeRatio";
    public const string Nation_LikeSucc = "Nation_LikeSucc";
    public const string Nation_HaveAlly = "Nation_HaveAlly";
    public const string Nation_GrabMicrophone = "Nation_GrabMicrophone";
    public const string Nation_ChangePlayerOfficeId = "Nation_ChangePlayerOfficeId";
    public const string Nation_ChangeOpen = "Nation_ChangeOpen";
    public const string Nation_Blockbuster = "Nation_Blockbuster";
    public const string Nation_BlockbusterGetSucc = "Nation_BlockbusterGetSucc";
    public const string Nation_UpdateCountryStrengthData = "Nation_UpdateCountryStrengthData";
    public const string Nation_CampWarBlockbuster = "Nation_CampWarBlockbuster";
    public const string Nation_CampWarBlockbusterGetSucc = "Nation_CampWarBlockbusterGetSucc";
    public const string Nation_GuildWarBlockbuster = "Nation_GuildWarBlockbuster";
    public const string Nation_GuildWarBlockbusterGetSucc = "Nation_GuildWarBlockbusterGetSucc";

    // Between the panels of the nations
    public const string Nation_AllySelectItem = "Nation_AllySelectItem";
    public const string Nation_Diplomacy = "Nation_Diplomacy";
    public const string SelectCellItem = "SelectCellItem";
    public const string Nation_WarStart = "Nation_WarStart";
    public const string Nation_WarEnd = "Nation_WarEnd";
    public const string Nation_DomainInfo = "Nation_DomainInfo";
    public const string Nation_NoticeRp = "Nation_NoticeRp";

    /// <summary>The domain that the player's guild holds, as the city panel saw it last.</summary>
    public static string mDomainName = "";

    /// <summary>Funds of the player's nation, as told last.</summary>
    public static int mTreasury;

    /// <summary>Wars and escorts that were declared, with the player's likes; none until the server has told.</summary>
    public static s_c_country_declareWar_list? warInfoList;

    public s_c_country_base_data? NationInfo { get; private set; }

    public void Send_OpenInfo() => ToServer.Country.NationData();

    /// <param name="tp">1 accepts, 2 refuses.</param>
    public void Send_RespondAllyInfo(int applyCountryId, int tp) =>
        ToServer.Country.AnswerAllianceRequest(new() { applyCountryId = applyCountryId, tp = tp });

    public void Send_EditNotic(string notice) => ToServer.Country.EditNationNotice(new() { notice = notice });

    public void Send_GetRoleName(ulong roleId) => ToServer.Country.NameOfRole(new() { roleId = roleId });

    /// <param name="tp">1 appoints, 2 dismisses.</param>
    public void Send_Office(ulong roleId, int office, int tp) =>
        ToServer.Country.AppointOrDismissOfficial(new() { roleId = roleId, office = office, tp = tp });

    /// <param name="tp">A row of <c>country_donate</c>.</param>
    public void Send_Donate(int tp) => ToServer.Country.DonateToNation(new() { tp = tp });

    public void Send_OpenStrategyInfo() => ToServer.Country.NationStrategies();

    public void Send_ResearchSkillInfo(int id) => ToServer.Country.ResearchStrategySkill(new() { id = id });

    public void Send_Learn(int id) => ToServer.Country.LearnStrategySkill(new() { id = id });

    public void Send_WarOpneInfo() => ToServer.Country.NationWarPanel();

    public void Send_HistroyInfo() => ToServer.Country.PastNationWars();

    /// <param name="tp">1 asks for an alliance, 2 ends it.</param>
    public void Send_ApplyAlly(int targetCountryId, int tp) =>
        ToServer.Country.AskAnotherNationForAlliance(new() { targetCountryId = targetCountryId, tp = tp });

    public void Send_DeclareWar(int targetCountryId) => ToServer.Country.DeclareNationWar(new() { targetCountryId = targetCountryId });

    public void Send_WarAward() => ToServer.Country.ClaimNationWarReward();

    public void Send_Rank() => ToServer.Country.NationRanking();

    public void Send_StartGotoWar() => ToServer.Country.GoToNationWar();

    public void Send_AddHp() => ToServer.Country.HealInNationWar();

    public void Send_Fly(int mondefId, int tp) => ToServer.Country.TravelInsideNationWar(new() { mondefId = mondefId, tp = tp });

    public void Send_LikeRatio(string nType, string sId, string sEnemyId) =>
        ToServer.Country.ApprovalRatioOfWarForecast(new() { nType = nType, sId = sId, sEnemyId = sEnemyId });

    /// <param name="nLikeType">1 silver, 2 gold.</param>
    public void Send_Like(string nType, string sId, int nLikeType) =>
        ToServer.Country.ApproveOrDisapproveWarForecast(new() { nType = nType, sId = sId, nLikeType = nLikeType });

    public void Send_OpenChangeNation() => ToServer.Country.NationChangePanel();

    public void Send_Change(int targetCId) => ToServer.Country.ChangeNation(new() { targetCId = targetCId });

    public void Send_BlockbusterInfo() => ToServer.Country.BigNationWarEvent();

    public void Send_GetBlockbusterAward() => ToServer.Country.ClaimBigNationWarEventReward();

    public void Send_CampWarBlockbusterInfo() => ToServer.Country.BigCampWarEvent();

    public void Send_GetCampWarBlockbusterAward() => ToServer.Country.ClaimBigCampWarEventReward();

    public void Send_GuildWarBlockbusterInfo() => ToServer.Country.BigGuildWarEvent();

    public void Send_GetGuildWarBlockbusterAward() => ToServer.Country.ClaimBigGuildWarEventReward();

    /// <summary>The chart of personal honour in a nation.</summary>
    public void Send_GetPersonaltRankInfo(int nation) => Send_RankInfo(GetRankId(nation), 0);

    public void Send_RankInfo(int chart_type, int page) => Global.mInterClient.OrNull()?.GetChartInfo(chart_type, page);

    public int GetRankId(int nation)
    {
        const int FirstChart = 144, LastNation = 4;
        if (nation is >= 1 and <= LastNation) return FirstChart + nation - 1;
        LoggerHelper.Info($"国家ID：{nation}  不存在排行榜 ");
        return FirstChart;
    }
}
