using Lantern;
using MountBoss;
using PowerBoss;
using SecretBoss;
using ServerInfoProto;
using SupremeBoss;

namespace LogicLibrary;

// The one list that serves all lairs with several bosses.
public sealed partial class FBTipCtrlLogic
{
    private const int SecretKey = 200702, PowerKey = 202302, PersonalKey = 202305, MountKey = 202308, SupremeKey = 203002;
    private const int CrossKey = 999999;

    public readonly SubPanel<IBossListLeftPanel> secretBossLeftPanelData = new("secretbossleftpanel", "秘境boss");

    /// <summary>When the bosses of the shared server come back, by their names.</summary>
    public readonly Dictionary<string, DateTimeOffset> crossServerBossDateTimeDic = [];

    private bool ListIsInSight => FBTipCtrl.buttonSpr1.SpriteName == FBTipCtrl.btnSelectName;

    /// <summary>With the list there, a record tells only of those bosses that have changed.</summary>
    public void CrossServerBossUpdateInfo(SC_LeftBossWindow window)
    {
        if (!secretBossLeftPanelData.IsLoaded) crossServerBossDateTimeDic.Clear();
        foreach (var one in window.LeftBossInfoList)
        {
            crossServerBossDateTimeDic[one.sBossName ?? ""] = Clock.Wall.GetUtcNow().AddSeconds(one.iReliveSec);
        }
        if (secretBossLeftPanelData.View is not { } panel)
        {
            activityMsgDic[CrossKey] = window;
            LoadBossList(CrossKey);
            return;
        }
        var known = (activityMsgDic.GetValueOrDefault(CrossKey) as SC_LeftBossWindow)?.LeftBossInfoList ?? [];
        foreach (var one in window.LeftBossInfoList) Replace(known, one, entry => entry.sBossName);
        panel.FreshCrossServerBossPanel(window, crossServerBossDateTimeDic);
    }

    public void SecretBossUpdateInfo(ProtoRecord list) => WholeList(SecretKey, list);

    public void PowerBossUpdateInfo(ProtoRecord list) => WholeList(PowerKey, list);

    public void SelfCommonUpdateInfo(ProtoRecord list) => WholeList(PersonalKey, list);

    public void MountBossUpdateInfo(ProtoRecord list) => WholeList(MountKey, list);

    public void SupremeBossUpdateInfo(ProtoRecord list) => WholeList(SupremeKey, list);

    public void SecretBossUpdateSingleInfo(Msg_S2C_SecretBoss_SingleLeadPanleInfo one) =>
        OneBoss<Msg_S2C_SecretBoss_LeadPanleInfo>(SecretKey, one, all =>
            Replace(all.leadPanleInfo, one.singleleadPanleInfo, entry => entry.nSecretBossID));

    public void PowerBossUpdateSingleInfo(Msg_S2C_PowerBoss_SingleLeadPanleInfo one) =>
        OneBoss<Msg_S2C_PowerBoss_LeadPanleInfo>(PowerKey, one, all =>
            Replace(all.leadPanleInfo, one.singleleadPanleInfo, entry => entry.nPowerBossID));

    public void MountBossUpdateSingleInfo(Msg_S2C_MountBoss_SingleLeadPanleInfo one) =>
        OneBoss<Msg_S2C_MountBoss_LeadPanleInfo>(MountKey, one, all =>
            Replace(all.leadPanleInfo, one.singleleadPanleInfo, entry => entry.nMountBossID));

    public void SupremeBossUpdateSingleInfo(s_c_supremeBoss_singleLeadPanleInfo one) =>
        OneBoss<s_c_supremeBoss_leadPanleInfo>(SupremeKey, one, all =>
            Replace(all.leadPanleInfo, one.singleleadPanleInfo, entry => entry.key));

    public void ClearSecretBossLeftPanelData() => ClearWithHelp(secretBossLeftPanelData);

    public void ClearWolrdBossLeftPanelData() => ClearSecretBossLeftPanelData();

    public void ClearPowerBossLeftPanelData() => ClearSecretBossLeftPanelData();

    private static void Replace<T>(List<T> list, T? entry, Func<T, object?> identity) where T : class
    {
        if (entry is not null && list.FindIndex(other => Equals(identity(other), identity(entry))) is >= 0 and var at) list[at] = entry;
    }

    private static string ListTitle(int key) => key switch
    {
        SecretKey => Global.GetTip("N_B_L_10944"),
        SupremeKey => Global.GetTip("N_B_L_10957"),
        CrossKey => Global.GetTip("N_B_L_10943"),
        MountKey => Global.GetTip("N_B_L_10945"),
        _ => Global.GetTip("N_B_L_10948"),
    };

    private (EventId, Action<object?>)[] BossListListeners() =>
    [
        On<ProtoRecord>("NewBossViewData_SecretBoss_LeftPanel_Data", SecretBossUpdateInfo),
        On<ProtoRecord>("NewBossViewData_Power_Boss_LeftPanel_Data", PowerBossUpdateInfo),
        On<ProtoRecord>("SelfCommonBoss_LeadPanleInfo", SelfCommonUpdateInfo),
        On<ProtoRecord>("NewBossViewData_Mount_Boss_LeftPanel_Data", MountBossUpdateInfo),
        On<ProtoRecord>("NewBossViewData_SupremeBoss_LeftPanel_Data", SupremeBossUpdateInfo),
        On<SC_LeftBossWindow>("NewBossViewData_CrossServer_Task_Boss_Data", CrossServerBossUpdateInfo),
        On<Msg_S2C_SecretBoss_SingleLeadPanleInfo>("SecretBoss_LeftPanel_SingleBoss_Data", SecretBossUpdateSingleInfo),
        On<Msg_S2C_PowerBoss_SingleLeadPanleInfo>("NewBossViewData_Power_Boss_LeftPanel_SingleBoss_Data", PowerBossUpdateSingleInfo),
        On<Msg_S2C_MountBoss_SingleLeadPanleInfo>("NewBossViewData_Mount_Boss_LeftPanel_SingleBoss_Data", MountBossUpdateSingleInfo),
        On<s_c_supremeBoss_singleLeadPanleInfo>("SupremeBoss_LeftPanel_SingleBoss_Data", SupremeBossUpdateSingleInfo),
    ];

    private void WholeList(int key, ProtoRecord list)
    {
        activityMsgDic[key] = list;
        if (secretBossLeftPanelData.View is not { } panel) LoadBossList(key);
        else if (ListIsInSight) panel.FreshPanel(list);
    }

    private void OneBoss<TList>(int key, ProtoRecord one, Action<TList> replace)
    {
        if (activityMsgDic.GetValueOrDefault(key) is not TList list) return;
        replace(list);
        if (secretBossLeftPanelData.View is not { } panel) LoadBossList(key);
        else panel.FreshSingleBossInfo(one);
    }

    private void LoadBossList(int key) => secretBossLeftPanelData.Load(FBTipCtrl, panel =>
    {
        Drive();
        StringDesp = "";
        SetBG();
        if (FillBossList(panel, key)) LeftText = ListTitle(key);
    });

    private bool FillBossList(IBossListLeftPanel panel, int key)
    {
        if (activityMsgDic.GetValueOrDefault(key) is not ProtoRecord list) return false;
        if (list is SC_LeftBossWindow window) panel.FreshCrossServerBossPanel(window, crossServerBossDateTimeDic);
        else panel.FreshPanel(list);
        return true;
    }

    /// <summary>The list comes back in place of the ordinary monsters or the quests, with the news that it missed.</summary>
    private void RefreshBossList(bool putAway)
    {
        if (secretBossLeftPanelData.View is not { } panel) return;
        var afterMonsters = !putAway && RightText == littleMonsterStr;
        if (!afterMonsters && !IsShowInCrossServerWar()) return;
        panel.HideSelectEffect();
        int[] keys = afterMonsters ? [SecretKey, PowerKey, SupremeKey, MountKey] : [CrossKey];
        FillBossList(panel, keys.FirstOrDefault(activityMsgDic.ContainsKey));
    }
}
