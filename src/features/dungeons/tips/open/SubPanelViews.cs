using FuBenDisplayInfo;

namespace Lantern;

// What the left panel asks of the views that activities bring. Each stands on the root of the layout that is named with it.

/// <summary>hotspringleftpanel</summary>
public interface IHotSpringLeftPanel
{
    void Init(Sauna.Msg_S2C_Sauna_Update_Main_Info msg);

    void InitExp(Sauna.Msg_S2C_Sauna_Update_Exp_Info msg);

    void InitBossTime(Sauna.Msg_S2C_Send_BossRefreshTime msg);
}

/// <summary>panguleftpanel</summary>
public interface IRanksLeftPanel
{
    void InitMain(RankInfos info);
}

/// <summary>fairymagichegemonyleftpanel with the records of the peak fight, threeboundaryduelleftpanel with those of the flag war</summary>
public interface ISidesLeftPanel<in TField, in TTeam> : IRanksLeftPanel
{
    void InitCamp(TField msg);

    void UpdateCamp(TTeam msg);
}

/// <summary>tumobossleftpanel</summary>
public interface IHurtRankLeftPanel
{
    void FreshPanel(BossMeet.S_C_HurtRank hurtRank);
}

/// <summary>worldbossleftpanel</summary>
public interface IWorldBossLeftPanel : IHurtRankLeftPanel
{
    uint BossUID { get; }

    void InitBossId(uint uid);

    void FreshPanel_CountryRank(S_C_InjuryRanking injuryRanking);
}

/// <summary>secretbossleftpanel</summary>
public interface IBossListLeftPanel
{
    /// <summary>The list of the secret, power, personal, mount or supreme bosses.</summary>
    void FreshPanel(ProtoRecord list);

    /// <summary>One boss of these kinds.</summary>
    void FreshSingleBossInfo(ProtoRecord single);

    void FreshCrossServerBossPanel(ServerInfoProto.SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> dateTimeDic);

    void ShowNormalMonster(int index);

    void HideSelectEffect();
}

/// <summary>godpowerleftpanel</summary>
public interface IGodPowerLeftPanel
{
    void FreshPanel(GodPowerEquip.S_C_LeadPanelData data);

    void SettingSelfPanel(int depth);
}

/// <summary>immortalwarleftpanel</summary>
public interface IImmortalWarLeftPanel
{
    void InitLeftItem();

    void Init(VecLeftTipsInfo info);

    void SetScoreText(GuildScoreDisPanel scoreText);
}

/// <summary>immortalwartoppanel</summary>
public interface IImmortalWarTopPanel
{
    void SetWaitingState(bool state);

    void InitTopScore(TopScoreInfo info);

    void InitItem(TopScoreAwardInfo award);

    void AddTip(DisPlayPicTips tip);
}

/// <summary>guildwartoppanel, weddingleftpanel, weddingtoppanel</summary>
public interface IStatusPanel<in TStatus>
{
    void SetStatusData(TStatus msg);
}

/// <summary>guildwarleftpanel</summary>
public interface IGuildWarLeftPanel : IStatusPanel<GuildWar.Msg_S2C_GuildWar_Update_War_Info>
{
    void SetScoreData(GuildWar.Msg_S2C_GuildWar_Answer_Score msg);

    void SetMonsterData(GuildWar.Msg_S2C_GuildWar_Send_Init msg);
}

/// <summary>campwarleftpanel</summary>
public interface ICampWarLeftPanel
{
    void Init(CampWar.S_C_LeftPanel leftPanel);
}
