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
        });
    }

    private void Dress(string title, int help)
    {
        Drive();
        (LeftText, StringDesp) = (title, "");
        SetBG_1(leftHelpBgHeight);
        SetHelpMsg(help, true);
    }

    private void DressHegemony() => Dress(fairyMagicHegemony, HegemonyHelp);

    private void DressDuel() => Dress(threeBoundaryDuel, DuelHelp);

    private (EventId, Action<object?>)[] ActivityListeners() =>
    [
        Spring<Sauna.Msg_S2C_Sauna_Update_Main_Info>("HotSpringLeftPanelData_UpdateMainInfo", 200601, (panel, msg) => panel.Init(msg)),
        Spring<Sauna.Msg_S2C_Sauna_Update_Exp_Info>("HotSpringLeftPanelData_UpdateExpInfo", 200602, (panel, msg) => panel.InitExp(msg)),
        Spring<Sauna.Msg_S2C_Send_BossRefreshTime>("HotSpringLeftPanelData_UpdateBossTimeInfo", 200603,
            (panel, msg) => panel.InitBossTime(msg)),
        .. Sides("DianFengPanelData", fairyMagicHegemonyLeftPanelData, 4403, DressHegemony, field => field.nLeftTime),
        On<PeakednessFight.Msg_S2C_EndInfo>("DianFengPanelData_UpdateEndInfo", end =>
            ShowEnd("guandusettlementpanel", new Dictionary<string, object?> { ["matchType"] = 0, ["msg"] = end }, 0)),
        .. Sides("DuoQiPanelData", threeBoundaryDuelLeftPanelData, 4303, DressDuel, field => field.nLeftTime),
        On<GrabFlagWar.Msg_S2C_EndInfo>("DuoQiPanelData_UpdateEndInfo", end => ShowEnd("zhanjiangoverpanel", end, OverModels)),
    ];

    private (EventId, Action<object?>) Spring<T>(string id, int key, Action<IHotSpringLeftPanel, T> give) where T : class =>
        On<T>(id, record =>
        {
            if (MapId.Contains("sauna")) Forward(hotSpringLeftData, key, record, () => Dress(hotSpringName, SpringHelp), give);
        });

    /// <summary>The field of a battle between sides, and under the next key the changes of its teams.</summary>
    private (EventId, Action<object?>)[] Sides<TField, TTeam>(
        string battle, SubPanel<ISidesLeftPanel<TField, TTeam>> slot, int key, Action dress, Func<TField, int> secondsLeft)
        where TField : class
        where TTeam : class =>
    [
        On<TField>(battle + "_UpdateFieldInfo", record => Forward(slot, key, record, dress, (panel, field) =>
        {
            panel.InitCamp(field);
            MsgDispatch.SendMsg(battle + "_CountDown", secondsLeft(field));
        })),
        On<TTeam>(battle + "_UpdateTeamInfo", record => Forward(slot, key + 1, record, dress, (panel, team) => panel.UpdateCamp(team))),
    ];

    private bool ClearWithHelp<T>(SubPanel<T> slot) where T : class
    {
        if (!slot.Clear()) return false;
        FBTipCtrl.HelpLabel.Text = "";
        return true;
    }

    private void ClearActivities()
    {
        if (ClearWithHelp(hotSpringLeftData) && FeatureCall.Has(SpringBoat)) FeatureCall.Invoke(SpringBoat);
        ClearWithHelp(fairyMagicHegemonyLeftPanelData);
        ClearWithHelp(threeBoundaryDuelLeftPanelData);
        ClearWithHelp(panguLeftPanelData);
    }
}
