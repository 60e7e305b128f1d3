namespace Lantern;

/// <summary>
/// Everything that a player can open has a number: icons, tabs, activities, panels. Here stands which of them are open for him,
/// and <see cref="OpenPanel"/> leads there.
/// </summary>
public static partial class SystemOpenUtil
{
    private const int GuildList = 1284;
    private const string OutsideAddress = "thirdpartskipaddrpanel";
    private const string DungeonResults = "activitywinorfailpanel";

    /// <summary>Opens again after the next change of maps; 0 for none.</summary>
    public static int enterOpenUIID;

    /// <summary>These stay closed without a word.</summary>
    private static readonly int[] ClosedSilently = [1186, 1017];

    private static InterClient? Session => Global.mInterClient;

    public static void OpenPanel(
        int uid, object? param = null, bool skipzhiyin = false, Action<object?>? closeCallack = null, int model_z = 0)
    {
        if (CheckIfNeedCrossServer(uid) || !CheckSystemOpen(uid) || !CheckOpenTeam(uid, param)) return;
        if (!CheckUIDOpen(uid.ToString()))
        {
            if (ClosedSilently.Contains(uid)) LoggerHelper.Info("屏蔽激活页面==UID==" + uid);
            else if (GetUIDErrorText(uid) is { Length: > 0 } reason) Global.Alert(reason);
            return;
        }
        LoggerHelper.Debug("uid------------------->" + uid);
        LoggerHelper.Debug("打开页面==新手引导==uid-->" + uid);
        if (OpenHub(uid, param)) return;
        if (FunctionTable.Opening.TryGetValue(uid, out var function)) Open(function, param, skipzhiyin, closeCallack, model_z);
        else if (IsThirdPartSkipAddrPanelID(uid)) UIManager.OpenPanel(OutsideAddress);
        else OpenLumoPanel(uid, param);
        SetUIEffectNode(uid);
    }

    /// <summary>The first tab of a window that is open for the player.</summary>
    public static void OpenSystem(string jsonName, int uid, object? param, bool skipzhiyin, Action<object?>? closeCallBack)
    {
        if (QxWindow.ReadJson(jsonName) is not { menus.Length: > 0 } menu)
        {
            LoggerHelper.Error($"SystemId {uid} 找不到页签配置！！！");
            return;
        }
        if (Array.Find(menu.menus, tab => tab is not null && CheckUIDOpen(tab.UID)) is not { } open) return;
        var function = open.UID.QXToInt();
        // A tab that bears the number of its whole window would lead back here without end.
        if (FunctionTable.Opening.GetValueOrDefault(function)?.Kind == "first tab" && GetQxWindowPanelName(function) == jsonName)
        {
            UIManager.OpenPanel(UIManager.WindowName, new FullShieldWindowMsg(jsonName, open.Name, open.UID, param, closeCallBack, null));
        }
        else OpenPanel(function, param, skipzhiyin, closeCallBack);
    }

    /// <summary>A panel that came with the tables, after this program was made.</summary>
    public static void OpenLumoPanel(int uid, object? param)
    {
        var name = LumoPanel(uid);
        if (name.Length == 0) LoggerHelper.Error("lumosys.json has no key: " + uid);
        else Show(name, param ?? uid.ToString());
    }

    /// <summary>The effect that comes with a function, in place of the one before: <c>name|seconds|pause</c>.</summary>
    public static void SetUIEffectNode(int uid)
    {
        UIEffectNode.EndOfPage();
        if (JsonDB.Get_system_openDB(uid)?._effect_t_uiid.Split('|') is not { Length: > 2 } effect || !Global.uiMsgReceive) return;
        Global.uiMsgReceive.mUIEffectNode = Global.ShowUIEffectPanel(effect[0], effect[1].QXToFloat(), effect[2].QXToFloat(), 0, false);
    }

    /// <summary>The one who starts an activity.</summary>
    public static string GetNPCPos(int key)
    {
        if (JsonDB.Get_ActivitywindowDB(key) is { } row) return row._npc;
        LoggerHelper.Error($"Activitywindow.json Error\nno row {key}");
        return "";
    }

    public static void ClosePanel(int uid)
    {
        if (!FunctionTable.Closing.TryGetValue(uid, out var panel)) LumoClosePanel(uid);
        else if (panel.Length == 0) UIManager.GetInstance().CloseAll();
        else UIManager.GetInstance().Close(panel);
    }

    /// <summary>For scripts: functions that this program does not know.</summary>
    public static void LumoClosePanel(int uid) { }

    private static void Open(FunctionRow function, object? param, bool skipzhiyin, Action<object?>? closeCallack, int model_z)
    {
        if (!HasWhatItNeeds(function)) return;
        Trace(function.Id, skipzhiyin);
        var told = param is null && function.Without.Length > 0 ? function.Without : function.Argument;
        var argument = FunctionArgument.Evaluate(told, function.Id, param);
        var depth = function.Depth ?? model_z;
        switch (function.Kind)
        {
            case "panel": Show(function.Target, argument, depth, function.Layer); break;
            case "window": OpenWindow(function, argument, closeCallack, depth); break;
            case "first tab": OpenSystem(GetQxWindowPanelName(function.Id), function.Id, param, skipzhiyin, null); break;
            case "function": OpenPanel(function.Target.QXToInt(), argument); break;
            case "activity": EnterActivity(function.Id); break;
            case "call": FeatureCall.Invoke(function.Target, function.Argument); break;
            case "results": OpenResults(param); break;
        }
    }

    /// <summary>What is open already comes anew: it may show another page, or lie under a window.</summary>
    private static void Show(string panel, object? argument, int depth = 0, UILayerType layer = UILayerType.Default)
    {
        var panels = UIManager.GetInstance();
        if (layer == UILayerType.Default && panels.IsPanelDisplay(panel) && Session is { Destroyed: false } session)
        {
            // A frame later: it may be one of its own buttons that leads there.
            session.After(0, () => panels.Replace(panel, argument, depth));
        }
        else panels.Open(panel, argument, depth, layerT: layer);
    }

    /// <summary>Marriage, wings and the looks of others say in the log which window they take.</summary>
    private static void Trace(int uid, bool skipzhiyin)
    {
        var window = GetQxWindowPanelName(uid);
        if (uid == 1167) LoggerHelper.Debug($"打开页面==结婚=1={window}==uid=={uid}===skipzhiyin=={skipzhiyin}");
        else if (uid == 1234) LoggerHelper.Debug("打开页面==翅膀=" + window);
        else if (uid is 1233 or 123301) LoggerHelper.Debug($"查看玩家==={window}==={GetQxWindowPanelId(uid)}==={uid}");
    }

    private static void OpenWindow(FunctionRow function, object? argument, Action<object?>? closed, int depth)
    {
        UIManager.OpenPanel(UIManager.WindowName,
            new FullShieldWindowMsg(WindowOf(function), Global.GetTip(function.Title), TabOf(function), argument, closed, null, depth, ""));
    }

    private static string WindowOf(FunctionRow function) =>
        GetQxWindowPanelName(function.Target.Length > 0 ? function.Target.QXToInt() : function.Id);

    private static string TabOf(FunctionRow function) => function.Tab.Length > 0 ? function.Tab : GetQxWindowPanelId(function.Id);

    private static string LumoPanel(int uid) =>
        JsonDB.Get_func_dynamic_openDB(uid)?._sourceName ?? JsonDB.Get_lumosysDB(uid)?._sourceName ?? "";

    /// <summary>Whoever lacks it is told, or led to where he gets it.</summary>
    private static bool HasWhatItNeeds(FunctionRow function)
    {
        switch (function.Needs)
        {
            case "guild" when !GuildUtil.IsInGuild():
                if (function.Otherwise == GuildList && Exists(GuildList)) OpenWindow(FunctionTable.Opening[GuildList], null, null, 1000);
                else Global.Alert("NoAddGuild_Tip", true);
                return false;
            case "big event": return CheckBigNewEventCanOpen();
            case ['n', 'p', 'c', ' ', .. var row] when GetNPCPos(row.QXToInt()).Length == 0:
                OpenPanel(function.Otherwise);
                return false;
            default: return true;
        }
    }

    /// <summary>Events of one kind share a panel: from the icon of all of them, or from one.</summary>
    private static bool OpenHub(int uid, object? param)
    {
        var hub = HubOf(uid);
        if (hub == 0) return false;
        var place = new Dictionary<string, object?> { ["enterId"] = hub };
        if (hub != uid)
        {
            place["activityId"] = uid;
            place["param"] = param;
        }
        else if (param is not null) place["activityId"] = param;
        Show(HubPanel(hub), place);
        return true;
    }

    /// <summary>0 for a function that neither is a hub nor lies in one.</summary>
    private static int HubOf(int uid) => Session.OrNull()?.iconEnterIdDic is not { } hubs ? 0
        : hubs.ContainsKey(uid) ? uid
        : hubs.FirstOrDefault(entry => entry.Value.ContainsKey(uid)).Key;

    private static string HubPanel(int hub) =>
        JsonDB.Get_func_dynamic_openDB(hub)?._sourceName is { Length: > 0 } panel ? panel : "gameactivityallpanel";

    /// <summary>How a dungeon went.</summary>
    private static void OpenResults(object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
        var (kind, married) = (BusParam.Get(param, "nCopyTypeID")?.ToString(), BusParam.Get(param, "IsWedding")?.ToString());
        var wedding = kind is not null && kind.QXToInt() == 0 && married is "True" or "true";
        if (!wedding) LoggerHelper.Debug("副本==结算页面");
        UIManager.OpenPanel(wedding ? "weddingpartyendpanel" : DungeonResults, param, UILayerType.Foreground);
    }
}
