using Lantern;

namespace LogicLibrary;

/// <summary>Drives the panel at the left inside dungeons and battles. It opens with the first thing that the server sends for it.</summary>
public sealed partial class FBTipCtrlLogic
{
    private const int Connected = 0;

    public FBTipCtrlData FBTipCtrl = null!;

    /// <summary>The server has driven the panel since it last closed.</summary>
    public bool ServerChange;

    // Titles, from the names of activities.

    public string question = "", guildBoss = "", threeBoundaryDuel = "", immortalWar = "", immortalWorldContending = "", guildWar = "";
    public string hotSpringName = "", boss = "", wedding = "", fairyMagicHegemony = "", pangu = "";

    private readonly ListenerSet listeners = new();

    public FBTipCtrlLogic()
    {
        (EventId Id, Action<object?> Heard)[] all =
        [
            ("FBTipCtrl_Awake", OnHostCreated),
            ("FBTipCtrl_TaskTopClick", TaskTopClick),
            (InterProtocol.cResCommonLuaMsg, CommonLuaMsg),
            (InterProtocol.cNotifyGameMoneyChange, cNotifyGameMoneyChange),
            (LocalMsgType.BACKLOGIN, Close),
            (LocalMsgType.BACKSELECTCHAR, Close),
            (InterProtocol.cNotifySessionClosed, Close),
            (InterProtocol.cResConnetSta, DisConnect),
            (InterProtocol.cNotifyMapLeave, Close),
            // What is driven next on an open map has no name.
            ("littleMap_LeaveMap", _ => DataLibrary.InstanceDungeonViewData.InstanceDungeonName = ""),
            .. ActivityListeners(), .. BossListeners(), .. WarListeners(),
        ];
        foreach (var (id, heard) in all) listeners.Add(id, heard);
        LumoAddListener();
    }

    private static string MapId => Global.GetMapID();

    public void OnHostCreated(object? param)
    {
        if (FBTipCtrl || param is not FBTipCtrlData host) return;
        InitName();
        FBTipCtrl = host;
        (host.LogicUpdate, host.LogicOnDestroy) = (SecondTick, OnHostDestroyed);
        (host.LogicButton1_Click, host.LogicButton2_Click, host.LogicArrow_Click) = (Button1_Click, Button2_Click, Arrow_Click);
        (host.LogicButton_Click, host.LogicLabel_Click) = (Button_Click, Label_Click);
        (host.LogicGWGCLabel_Click, host.LogicGWGCButton_Click) = (GWGCLabel_Click, GWGCButton_Click);
        Close(null);
        LumoAwake();
    }

    public void OnHostDestroyed(object? param)
    {
        listeners.End();
        LumoRemoveListener();
    }

    public void DisConnect(object? param)
    {
        if (param is not Connected) Close(null);
    }

    public void Close(object? param)
    {
        if (!FBTipCtrl) return;
        ShowState = Global.IsInCrossServer() ? Aside : Closed;
        DestroyPlayer();
        HideAllPanel();
        activityMsgDic.Clear();
        ClearLeftItem();
        ClearActivities();
        ClearBosses();
        ClearWars();
        // Nothing of this map is to be seen on the next.
        (isMWMKSetHelpMsg, CoinNum, FBTipCtrl.Button2Font.Text, FBTipCtrl.Name_lbl.Text) = (false, 0, teamStr, "");
        MsgDispatch.SendMsg(LocalMsgType.SET_TASK_ACTIVE, true, true);
        ShowSevenDays(true);
        LumoClose(param);
    }

    public void HideAllPanel()
    {
        ShowOnly(null);
        FBTipCtrl.BG.Node.SetActive(false);
        FBTipCtrl.TopObj.SetActive(true);
        (rankInfo, TipInfo) = (null, null);
    }

    // For scripts.

    public object? questionPanelData;
    public bool questionWaiting = true, isQuestionFirstClickButton1 = true;

    public void LumoAddListener() { }

    public void LumoAwake() { }

    public void LumoInitName(activity_name_configDB activityName) { }

    public void LumoClose(object? param) { }

    public void LumoRemoveListener() { }

    /// <summary>Hears an event only when it carries what is expected.</summary>
    private static (EventId, Action<object?>) On<T>(EventId id, Action<T> heard)
    {
        return (id, Hear);

        void Hear(object? param)
        {
            if (param is T value) heard(value);
        }
    }

    private static void ShowSevenDays(bool show) =>
        LittleMapData.Instance.OrNull()?.CheckShowSevenDayUI(show && DataLibrary.WonderfulActivityViewData.HasSevenDayTasks);

    /// <summary>The first thing from the server opens the panel on its left tab.</summary>
    private void Drive()
    {
        if (ServerChange) return;
        ServerChange = true;
        ShowState = LeftTab;
    }

    /// <summary>Lines, ranking block, siege tips and common rows exclude each other.</summary>
    private void ShowOnly(Node? view)
    {
        foreach (var one in (Node[])[FBTipCtrl.LabelTran, FBTipCtrl.newPanel, FBTipCtrl.newPanel_go, FBTipCtrl.leftCommon_go])
        {
            one.SetActive(one == view);
        }
    }

    private void InitName()
    {
        foreach (var row in JsonDB.activity_name_configDBDict.Values)
        {
            switch (row._id)
            {
                case 3: question = row._activity_name; break;
                case 7: guildBoss = row._activity_name; break;
                case 9: threeBoundaryDuel = row._activity_name; break;
                case 10: immortalWar = row._activity_name; break;
                case 11: immortalWorldContending = row._activity_name; break;
                case 12: guildWar = row._activity_name; break;
                case 14: hotSpringName = row._activity_name; break;
                case 17: boss = row._activity_name; break;
                case 18: wedding = row._activity_name; break;
                case 30: fairyMagicHegemony = row._activity_name; break;
                case 31: pangu = row._activity_name; break;
                default: LumoInitName(row); break;
            }
        }
    }
}
