using GuildDomainWar;
using Lantern;

namespace DataLibrary;

/// <summary>Asks about the wars for cities, and hands on what the server tells of them.</summary>
public sealed partial class BangPaiDuiZhanViewData : ModelBase
{
    public const string ProtoName = "GuildDomainWar";
    public const string DomainAwardPanel = "territoryrewardpanel";

    // On the bus
    public const string Guild_DomainInfo = "Guild_DomainInfo";
    public const string Guild_DomainInfoDetails = "Guild_DomainInfoDetails";
    public const string Guild_DeclareWar = "Guild_DeclareWarInfo";
    public const string Guild_DomainBeginIcon = "Guild_DomainBeginIcon";
    public const string Guild_DomainWarData = "Guild_DomainWarData";
    public const string Guild_RankingData = "Guild_RankingData";
    public const string Guild_Settlement = "Guild_Settlement";
    public const string Guild_DomainAwardsPanel = "Guild_DomainAwardsPanel";
    public const string Guild_GetDomainAwards = "Guild_GetDomainAwards";
    public const string Guild_DomainWarBegin = "Guild_DomainWarBegin";
    public const string Guild_WarStart = "Guild_WarStart";

    /// <summary>A city was tapped; with its cell.</summary>
    public const string CityItemClick_Info = "CityItemClick_Info";

    private const int Activity = 1, AboveOthers = 2000, EnterWar = 104;

    /// <summary>Which guild holds which city; none until the server has told.</summary>
    public static S_C_UpdateDomainBelong? DomainBelongInfo;

    /// <summary>The battle that is about to begin; none until it was told.</summary>
    public static S_C_DomainWarBeginPopWindow? DomainWarPanelInfo;

    /// <summary>The next character may see another war.</summary>
    public override void Dipsose() => DomainWarPanelInfo = null;

    public void Send_DomainInfo() => ToServer.GuildDomainWar.GuildDomains();

    public void Send_DomainInfoDetails(string sDomainId) => ToServer.GuildDomainWar.OneDomain(new() { sDomainId = sDomainId });

    public void Send_DeclarWar(string sDomainId) => ToServer.GuildDomainWar.WarDeclarationOfDomain(new() { sDomainId = sDomainId });

    public void Send_DeclarWarPrice(string sDomainId, int nMoney) =>
        ToServer.GuildDomainWar.BidForDomain(new() { sDomainId = sDomainId, nMoney = nMoney });

    /// <summary>Without a body, which <c>ToServer.GuildDomainWar.EnterDomainWar</c> has.</summary>
    public void Send_IntoDomainWar() => Global.mInterClient.OrNull()?.LuaMsg(ProtoName, EnterWar, "");

    public void Send_OpenRankingPanel() => ToServer.GuildDomainWar.DomainWarRanking();

    public void Send_FlyDomain(string sDomainId) => ToServer.GuildDomainWar.TravelToDomain(new() { sDomainId = sDomainId });

    public void Send_DomainReward() => ToServer.GuildDomainWar.DomainRewards();

    /// <param name="_type">1: the guild's money, 2: his own reward.</param>
    public void Send_GetPersonAndGuildAward(int _type) => ToServer.GuildDomainWar.ClaimDomainReward(new() { nType = _type });

    public void Result_DomainInfo(S_C_DomainPanelData? news) => MsgDispatch.SendMsg(Guild_DomainInfo, news);

    public void Result_DomainInfoDetails(S_C_DomainInfo? news) => MsgDispatch.SendMsg(Guild_DomainInfoDetails, news);

    public void Result_DeclareWar(S_C_DeclareWarPanel? news) => MsgDispatch.SendMsg(Guild_DeclareWar, news);

    public void Result_WarStart(S_C_DomainWarBeginPopWindow? news)
    {
        UIManager.GetInstance().Open("warstartpanel", news, AboveOthers);
        DomainWarPanelInfo = news;
    }

    /// <summary>The next war has other sides.</summary>
    public void Result_DomainWarIcon(S_C_DomainWarBeginIcon? news)
    {
        if (news is not { nFlag: not 0 }) DomainWarPanelInfo = null;
        MsgDispatch.SendMsg(Guild_DomainBeginIcon, news);
    }

    public void Result_DomainWarPanelData(S_C_DomainWarSceneData? news) => MsgDispatch.SendMsg(Guild_DomainWarData, news);

    public void Result_DomainWarRankingData(S_C_DomainWarPointRank? news) => MsgDispatch.SendMsg(Guild_RankingData, news);

    public void Result_DomainWarSettlement(S_C_SettlementPanel? news) => MsgDispatch.SendMsg(Guild_Settlement, news);

    public void Update_CityDomainInfo(S_C_UpdateDomainBelong? news) => DomainBelongInfo = news;

    public void Result_DomainAwardsPanel(S_C_DomainAwardsPanel? news) => MsgDispatch.SendMsg(Guild_DomainAwardsPanel, news);

    public void Result_GetDomainAwards(S_C_GetDomainAwardsSucc? news) => MsgDispatch.SendMsg(Guild_GetDomainAwards, news);

    public void Result_DomainWarBegin(S_C_DomainWarBeginPopWindow? news) => MsgDispatch.SendMsg(Guild_DomainWarBegin, news);

    /// <summary>The war's row among the guild's activities.</summary>
    public GuildActCfgDB? GetDomainDB() => JsonDB.Get_GuildActCfgDB(Activity);

    public string GetDomainStartTime() => GetDomainDB()?._openTime ?? "";
}
