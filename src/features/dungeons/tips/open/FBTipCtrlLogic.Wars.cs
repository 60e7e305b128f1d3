using FuBenDisplayInfo;
using GuildWar;
using Lantern;
using WeddingParty;

namespace LogicLibrary;

// The panels of wars and weddings; most have a second one in the top bar.
public sealed partial class FBTipCtrlLogic
{
    private const int ImmortalHelp = 132, GuildWarHelp = 134, WeddingHelp = 139;
    private const int ImmortalKey = 36150, GuildWarKey = 2704;

    public readonly SubPanel<IImmortalWarLeftPanel> immortalWarLeftPanelData = new("immortalwarleftpanel", "决战仙域");
    public readonly SubPanel<IImmortalWarTopPanel> immortalWarTopPanelData = new("immortalwartoppanel", "决战仙域顶部", onTop: true);
    public readonly SubPanel<IGuildWarLeftPanel> guildWarLeftPanelData = new("guildwarleftpanel", "仙盟争霸");
    public readonly SubPanel<ICampWarLeftPanel> campWarLeftView = new("campwarleftpanel", "阵营战");
    public readonly SubPanel<IStatusPanel<S_C_LeftRankPanel>> weddingLeftPanelData = new("weddingleftpanel", "婚宴");
    public readonly SubPanel<IStatusPanel<S_C_TopInfo>> weddingTopPanelData = new("weddingtoppanel", "婚宴顶部", onTop: true);

    public readonly SubPanel<IStatusPanel<Msg_S2C_GuildWar_Update_War_Info>> guildWarTopPanelData =
        new("guildwartoppanel", "仙盟争霸顶部", onTop: true);

    /// <summary>The immortal war has not begun on this map.</summary>
    public bool immortalWaiting = true;

    private bool immortalRowsMade;

    private static string WillStart => Global.GetTip("TIP_ACTIVITY_WILL_START");

    /// <summary>Before the panel is there, only the two groups of rows that it draws from the start are kept for it.</summary>
    public void ImmortalWarMainInfo(VecLeftTipsInfo info)
    {
        var loaded = immortalWarLeftPanelData.IsLoaded;
        if (!loaded && info.VecInfo.Count == 0) return;
        var group = info.VecInfo.FirstOrDefault()?.nKey switch { >= 5 and <= 8 => 1, >= 9 and <= 11 => 2, _ => 0 };
        // News tell only of what has changed.
        if (!loaded && activityMsgDic.GetValueOrDefault(ImmortalKey + group) is VecLeftTipsInfo before)
        {
            info.VecInfo.AddRange(before.VecInfo.ExceptBy(info.VecInfo.Select(tip => tip.nKey), tip => tip.nKey).ToArray());
        }
        ToImmortalLeft(ImmortalKey + group, info, (panel, tips) =>
        {
            if (loaded || group > 0) panel.Init(tips);
        });
    }

    public void ImmortalWarScoreTextInfo(GuildScoreDisPanel info) => ToImmortalLeft(3621, info, (panel, text) => panel.SetScoreText(text));

    public void ImmortalWarTopInitTopScore(TopScoreInfo info) =>
        Forward(immortalWarTopPanelData, 3618, info, DressImmortalTop, (panel, score) => panel.InitTopScore(score));

    public void ImmortalWarTopInitItem(TopScoreAwardInfo info) =>
        Forward(immortalWarTopPanelData, 3619, info, DressImmortalTop, (panel, awards) => panel.InitItem(awards));

    public void GuildWarSetHelpInfo(Msg_S2C_GuildWar_send_help_info info)
    {
        Dress(guildWar, info.nHelpInfo);
        StringDesp = WillStart;
    }

    public void CampSystem_UpdateLeftPanel(CampWar.S_C_LeftPanel status)
    {
        if (campWarLeftView.View is { } shown)
        {
            shown.Init(status);
            return;
        }
        MainPanel.instance.OrNull()?.gamePanelController.OrNull()?.StopCampWarCountTime();
        FBTipCtrl.mObj.SetActive(true);
        FBTipCtrl.LeftObj.SetActive(true);
        FBTipCtrl.TopObj.SetActive(false);
        MsgDispatch.SendMsg(LocalMsgType.SET_TASK_ACTIVE, false, true);
        ShowSevenDays(false);
        campWarLeftView.Load(FBTipCtrl, panel => panel.Init(status));
    }

    public void GuildWarUpdateMainInfo(Msg_S2C_GuildWar_Update_War_Info info)
    {
        ToGuildWar(GuildWarKey, info, (panel, status) => panel.SetStatusData(status));
        Forward(guildWarTopPanelData, GuildWarKey, info, null, (panel, status) => panel.SetStatusData(status));
    }

    public void GuildWarUpdateScoreInfo(Msg_S2C_GuildWar_Answer_Score info) =>
        ToGuildWar(2705, info, (panel, score) => panel.SetScoreData(score));

    public void GuildWarUpdateMonsterInfo(Msg_S2C_GuildWar_Send_Init info) =>
        ToGuildWar(2707, info, (panel, monsters) => panel.SetMonsterData(monsters));

    public void WeddingUpdateMainInfo(S_C_LeftRankPanel info) =>
        Forward(weddingLeftPanelData, 10301, info, DressWedding, (panel, status) => panel.SetStatusData(status));

    public void WeddingUpdateProgressInfo(S_C_TopInfo info) =>
        Forward(weddingTopPanelData, 10302, info, null, (panel, status) => panel.SetStatusData(status));

    public void ClearImmortalWarLeftPanelData()
    {
        ClearWithHelp(immortalWarLeftPanelData);
        immortalWarTopPanelData.Clear();
        (immortalWaiting, immortalRowsMade) = (true, false);
    }

    public void ClearGuildWarLeftPanelData()
    {
        ClearWithHelp(guildWarLeftPanelData);
        guildWarTopPanelData.Clear();
    }

    public void ClearWeddingPanelData()
    {
        ClearWithHelp(weddingLeftPanelData);
        weddingTopPanelData.Clear();
    }

    public void ClearCampWarLeftPanelData()
    {
        if (campWarLeftView.Clear()) FBTipCtrl.mObj.SetActive(false);
    }

    /// <summary>For scripts, which may give the guild's boss a panel.</summary>
    public void ClearGuildBossLeftPanelData() { }

    private (EventId, Action<object?>)[] WarListeners() =>
    [
        On<Msg_S2C_GuildWar_Update_War_Info>("GuildWarPanelLogic_UPDATE_WAR_DATA", GuildWarUpdateMainInfo),
        On<Msg_S2C_GuildWar_Answer_Score>("GuildWarPanelLogic_UPDATE_SCORE_DATA", GuildWarUpdateScoreInfo),
        On<Msg_S2C_GuildWar_Send_Init>("GuildWarPanelLogic_UPDATE_MONSTER_DATA", GuildWarUpdateMonsterInfo),
        On<Msg_S2C_GuildWar_send_help_info>("GuildWarPanelLogic_SET_HELP_INFO", GuildWarSetHelpInfo),
        On<S_C_LeftRankPanel>("WeddingPanelLogic_UPDATE_WAR_DATA", WeddingUpdateMainInfo),
        On<S_C_TopInfo>("WeddingPanelLogic_UPDATE_PROGRESS_DATA", WeddingUpdateProgressInfo),
        On<CampWar.S_C_LeftPanel>("CampSystem_UpdateLeftPanel", CampSystem_UpdateLeftPanel),
    ];

    private void ToGuildWar<T>(int key, T record, Action<IGuildWarLeftPanel, T> give) where T : class =>
        Forward(guildWarLeftPanelData, key, record, () => Dress(guildWar, GuildWarHelp), give);

    /// <summary>The first news for the left panel mean that the war has begun.</summary>
    private void ToImmortalLeft<T>(int key, T record, Action<IImmortalWarLeftPanel, T> give) where T : class
    {
        if (!immortalWarLeftPanelData.IsLoaded) immortalWarTopPanelData.View?.SetWaitingState(false);
        immortalWaiting = false;
        Forward(immortalWarLeftPanelData, key, record, DressImmortalLeft, give);
    }

    private void DressImmortalLeft()
    {
        if (!immortalRowsMade) immortalWarLeftPanelData.View!.InitLeftItem();
        immortalRowsMade = true;
        Dress(immortalWar, ImmortalHelp);
        Button1_Click(null);
    }

    /// <summary>Until the war begins he is shown its rules.</summary>
    private void DressImmortalTop()
    {
        Dress(immortalWar, ImmortalHelp);
        StringDesp = immortalWaiting ? WillStart : "";
        ShowState = immortalWaiting ? RightTab : LeftTab;
        immortalWarTopPanelData.View!.SetWaitingState(immortalWaiting);
    }

    private void DressWedding() => Dress(wedding, WeddingHelp);

    private void ClearWars()
    {
        ClearImmortalWarLeftPanelData();
        ClearGuildBossLeftPanelData();
        ClearGuildWarLeftPanelData();
        ClearWeddingPanelData();
        ClearCampWarLeftPanelData();
    }
}
