using Lantern;

namespace LogicLibrary;

/// <summary>The kinds of groups in the menu of charts.</summary>
public enum RankingType { FlowerRank, GuardRank, PersonRank, NationalityRank, Faction, Athletics }

/// <summary>What the ranking panels and their rows share. It also hands two answers on to the panels of the flowers.</summary>
public sealed class Ranking3DPanelLogic : ModelBase
{
    /// <summary>Groups of <c>ranking_base</c>, which are functions too.</summary>
    public const int PersonalOpenKey = 1080, CountryRank = 1081, FactionRank = 1082, AthleticsRank = 1083;
    public const int SocialOpenKey = 1087, CrossServer = 1088, FlowerPanel = 105901, AnchorPanel = 105902;

    public const string RANKING_NORANK_TIP = "RANKING_NORANK_TIP";
    public const string Ranking3DPanelLogic_Flower_GetAndSendNum = "Ranking3DPanelLogic_Flower_GetAndSendNum";
    public const string Ranking3DPanelLogic_Flower_JiLuPanel = "Ranking3DPanelLogic_Flower_JiLuPanel";

    /// <summary>The chart that the list last switched to.</summary>
    public int GetClickRankTypeTagId { get; set; }

    /// <summary>The kind of the group in which a chart was last clicked.</summary>
    public RankingType GetCurClickRankType { get; set; } = RankingType.PersonRank;

    public bool CurIsCrossServer() => GetClickRankTypeTagId == Ranking3DUtil.CHART_TYPE_ChiBi;

    /// <summary>The rows of the chart are nations, each shown by one of its people.</summary>
    public bool NationalityRankSpecialDealWitch() =>
        GetClickRankTypeTagId is Ranking3DUtil.CHART_TYPE_ComprehensiveStrength or Ranking3DUtil.CHART_TYPE_Destiny;

    public void UpDateGetAndSendNum(FlowerSystem.S_C_GetAndSendNum counts) =>
        MsgDispatch.SendMsg(Ranking3DPanelLogic_Flower_GetAndSendNum, counts);

    /// <summary>The record of flowers given and received.</summary>
    public void UpDateGetAndSendJiLu(FlowerSystem.S_C_SendAndRecevieRecord record) =>
        MsgDispatch.SendMsg(Ranking3DPanelLogic_Flower_JiLuPanel, record);
}
