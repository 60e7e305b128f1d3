using DataLibrary;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// How records reach the panels that activities bring; and those of the hot spring, the peak fight, the flag war and the rift.
public sealed partial class FBTipCtrlLogic
{
    private const int RanksKey = 3612;
    private const int SpringHelp = 1198, HegemonyHelp = 127, DuelHelp = 128, PanguHelp = 129;
    private const int OverModels = 1000;
    private const string SpringBoat = "HotSpringPanelLogic.SetPlayerBoatMsg";

    /// <summary>The last record of each kind that waits for its panel. A key is the record's window and talk.</summary>
    public readonly Dictionary<int, object> activityMsgDic = [];

    public readonly SubPanel<IHotSpringLeftPanel> hotSpringLeftData = new("hotspringleftpanel", "瑶池温泉");
    public readonly SubPanel<IRanksLeftPanel> panguLeftPanelData = new("panguleftpanel", "盘古之巅");

    public readonly SubPanel<ISidesLeftPanel<PeakednessFight.Msg_S2C_FieldInfo, PeakednessFight.Msg_S2C_UpdateTeamInfo>>
        fairyMagicHegemonyLeftPanelData = new("fairymagichegemonyleftpanel", "仙魔争霸");

    public readonly SubPanel<ISidesLeftPanel<GrabFlagWar.Msg_S2C_FieldInfo, GrabFlagWar.Msg_S2C_UpdateTeamInfo>>
        threeBoundaryDuelLeftPanelData = new("threeboundaryduelleftpanel", "三界对决");

    public void FairyMagicHegemonyMainInfo(RankInfos info) =>
        Forward(fairyMagicHegemonyLeftPanelData, RanksKey, info, DressHegemony, (panel, ranks) => panel.InitMain(ranks));

    public void ThreeBoundaryDuelMainInfo(RankInfos info) =>
        Forward(threeBoundaryDuelLeftPanelData, RanksKey, info, DressDuel, (panel, ranks) => panel.InitMain(ranks));

    public void PanguMainInfo(RankInfos info) =>
        Forward(panguLeftPanelData, RanksKey, info, () => Dress(pangu, PanguHelp), (panel, ranks) => panel.InitMain(ranks));

    public bool ChecInkHotSpringMap() => MapId.Contains(Maps.HotSpring);

    public void HotSpringUpdateMainInfo(Sauna.Msg_S2C_Sauna_Update_Main_Info info) =>
        ToSpring(200601, info, (panel, msg) => panel.Init(msg));

    public void HotSpringUpdateExpInfo(Sauna.Msg_S2C_Sauna_Update_Exp_Info info) =>
        ToSpring(200602, info, (panel, msg) => panel.InitExp(msg));

    public void HotSpringUpdateBossTimeInfo(Sauna.Msg_S2C_Send_BossRefreshTime info) =>
        ToSpring(200603, info, (panel, msg) => panel.InitBossTime(msg));

    public void FairyMagicHegemonyUpdateFieldInfo(PeakednessFight.Msg_S2C_FieldInfo info) =>
        Forward(fairyMagicHegemonyLeftPanelData, 4403, info, DressHegemony, (panel, field) =>
        {
            panel.InitCamp(field);
            MsgDispatch.SendMsg("DianFengPanelData_CountDown", field.nLeftTime);
        });

    public void FairyMagicHegemonyUpdateTeamInfo(PeakednessFight.Msg_S2C_UpdateTeamInfo info) =>
        Forward(fairyMagicHegemonyLeftPanelData, 4404, info, DressHegemony, (panel, team) => panel.UpdateCamp(team));

    public void FairyMagicHegemonyUpdateEndInfo(PeakednessFight.Msg_S2C_EndInfo end)
    {
        LoggerHelper.Debug("打开战场界面");
        ShowEnd("guandusettlementpanel", new Dictionary<string, object?> { ["matchType"] = 0, ["msg"] = end }, 0);
    }

    public void ThreeBoundaryDuelUpdateFieldInfo(GrabFlagWar.Msg_S2C_FieldInfo info) =>
        Forward(threeBoundaryDuelLeftPanelData, 4303, info, DressDuel, (panel, field) =>
        {
            panel.InitCamp(field);
            MsgDispatch.SendMsg("DuoQiPanelData_CountDown", field.nLeftTime);
        });

    public void ThreeBoundaryDuelUpdateTeamInfo(GrabFlagWar.Msg_S2C_UpdateTeamInfo info) =>
        Forward(threeBoundaryDuelLeftPanelData, 4304, info, DressDuel, (panel, team) => panel.UpdateCamp(team));

    public void ThreeBoundaryDuelUpdateEndInfo(GrabFlagWar.Msg_S2C_EndInfo end) => ShowEnd("zhanjiangoverpanel", end, OverModels);

    public void ClearHotSpringData()
    {
        if (ClearWithHelp(hotSpringLeftData) && FeatureCall.Has(SpringBoat)) FeatureCall.Invoke(SpringBoat);
    }

    public void ClearFairyMagicHegemonyData() => ClearWithHelp(fairyMagicHegemonyLeftPanelData);

    public void ClearThreeBoundaryDuelData() => ClearWithHelp(threeBoundaryDuelLeftPanelData);

    public void ClearPanguData() => ClearWithHelp(panguLeftPanelData);

    private static void ShowEnd(string panel, object result, int modelZ)
    {
        UIManager.GetInstance().CloseAll();
        UIManager.GetInstance().Open(panel, result, modelZ);
    }

    /// <summary>Hands a record to its panel. Where that must be loaded first, it gets the last of that kind which came meanwhile.</summary>
    /// <param name="dress">Sets up what stands around a panel that has just come.</param>
    private void Forward<TView, TRecord>(SubPanel<TView> slot, int key, TRecord record, Action? dress, Action<TView, TRecord> give)
        where TView : class
        where TRecord : class
    {
        if (slot.View is { } view)
        {
            give(view, record);
            return;
        }
        activityMsgDic[key] = record;
        slot.Load(FBTipCtrl, loaded =>
        {
            dress?.Invoke();
            if (activityMsgDic.GetValueOrDefault(key) is TRecord last) give(loaded, last);
            else LoggerHelper.Debug($"不存在==111==Key=={key}");
        });
    }

    private void Dress(string title, int help)
    {
        Drive();
        // What the last dungeon was called and gave would stand among its rows.
        (InstanceDungeonViewData.InstanceDungeonName, InstanceDungeonViewData.InstanceDungeonAward, FBTipCtrl.Name_lbl.Text) = ("", [], "");
        SetDownAward();
        (LeftText, StringDesp) = (title, "");
        SetBG_1(leftHelpBgHeight);
        SetHelpMsg(help, true);
    }

    private void DressHegemony() => Dress(fairyMagicHegemony, HegemonyHelp);

    private void DressDuel() => Dress(threeBoundaryDuel, DuelHelp);

    private (EventId, Action<object?>)[] ActivityListeners() =>
    [
        On<Sauna.Msg_S2C_Sauna_Update_Main_Info>("HotSpringLeftPanelData_UpdateMainInfo", HotSpringUpdateMainInfo),
        On<Sauna.Msg_S2C_Sauna_Update_Exp_Info>("HotSpringLeftPanelData_UpdateExpInfo", HotSpringUpdateExpInfo),
        On<Sauna.Msg_S2C_Send_BossRefreshTime>("HotSpringLeftPanelData_UpdateBossTimeInfo", HotSpringUpdateBossTimeInfo),
        On<PeakednessFight.Msg_S2C_FieldInfo>("DianFengPanelData_UpdateFieldInfo", FairyMagicHegemonyUpdateFieldInfo),
        On<PeakednessFight.Msg_S2C_UpdateTeamInfo>("DianFengPanelData_UpdateTeamInfo", FairyMagicHegemonyUpdateTeamInfo),
        On<PeakednessFight.Msg_S2C_EndInfo>("DianFengPanelData_UpdateEndInfo", FairyMagicHegemonyUpdateEndInfo),
        On<GrabFlagWar.Msg_S2C_FieldInfo>("DuoQiPanelData_UpdateFieldInfo", ThreeBoundaryDuelUpdateFieldInfo),
        On<GrabFlagWar.Msg_S2C_UpdateTeamInfo>("DuoQiPanelData_UpdateTeamInfo", ThreeBoundaryDuelUpdateTeamInfo),
        On<GrabFlagWar.Msg_S2C_EndInfo>("DuoQiPanelData_UpdateEndInfo", ThreeBoundaryDuelUpdateEndInfo),
    ];

    private void ToSpring<T>(int key, T record, Action<IHotSpringLeftPanel, T> give) where T : class
    {
        if (ChecInkHotSpringMap()) Forward(hotSpringLeftData, key, record, () => Dress(hotSpringName, SpringHelp), give);
    }

    private bool ClearWithHelp<T>(SubPanel<T> slot) where T : class
    {
        if (!slot.Clear()) return false;
        FBTipCtrl.HelpLabel.Text = "";
        return true;
    }

    private void ClearActivities()
    {
        ClearHotSpringData();
        ClearFairyMagicHegemonyData();
        ClearThreeBoundaryDuelData();
        ClearPanguData();
    }
}
