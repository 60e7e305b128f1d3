namespace Lantern;

public static partial class SystemOpenUtil
{
    private const int NeverOpen = 1126;
    private const int Wedding = 1210;
    private const int TeamList = 1182;

    private static readonly int[] AlwaysOpen = [992, 993, 996, 997, 998, 999];
    private static readonly int[] BigEvents = [994, 995];

    private static InterCharacter? Me => Session.OrNull()?.mMainCharacter;

    /// <summary>None or "0" stands for nothing that could be closed.</summary>
    public static bool CheckUIDOpen(string? uid)
    {
        if (uid is null or "" or "0") return true;
        var key = QXUtil.ParseInt(uid);
        if (BigEvents.Contains(key)) return Session.OrNull()?.BigNewStateDic.GetValueOrDefault(key) == true;
        if (CheckSpecialForceOpenID(key)) return true;
        if (key == NeverOpen || Session is not { Destroyed: false } session || (key == Wedding && !IsMarried)) return false;
        if (key == session.HDUID) return session.mSubIcons.Any(icon => icon.Value.nPos == 0 && CheckUIDOpen(icon.Key.ToString()));
        if (session.iconEnterIdDic.TryGetValue(key, out var entries)) return entries.Keys.Any(entry => CheckUIDOpen(entry.ToString()));
        if (key == session.MergeUid1 || key == session.MergeUid2) return true;
        // What the server says counts more than the player's level.
        if (session.serverSystemOpenDic.TryGetValue(key, out var state)) return state == 1;
        return JsonDB.Get_system_openDB(key) is { } row && IsByLevel(row) && Me?.mLevel >= row._t_level_active && CheckSystemOpen(key);
    }

    /// <summary>New functions need a new program.</summary>
    public static bool CheckSystemOpen(int uid) =>
        JsonDB.Get_system_openDB(uid) is not { } row || Session.OrNull()?.nVersion >= row._version;

    public static bool CheckSpecialForceOpenID(int key) => AlwaysOpen.Contains(key);

    /// <summary>Leads out of the game.</summary>
    public static bool IsThirdPartSkipAddrPanelID(int id) => id is >= 30000 and <= 31000;

    public static system_openDB? GetSystemOpenDef(string? uid) => uid is null or "" or "0" ? null : JsonDB.Get_system_openDB(uid.QXToInt());

    public static int GetUIDOPenLevel(int uid) => InterItemDef.isAmulet(uid)
        ? InterClient.mItemDesp2.GetValueOrDefault(uid)?._DB?._need_level ?? 0
        : JsonDB.Get_system_openDB(uid)?._t_level_active ?? 0;

    /// <summary>Why it is closed; may be empty.</summary>
    public static string GetUIDErrorText(int uid)
    {
        if (JsonDB.Get_words_configDB("TIP_OPEN_PANEL_FAILED_" + uid) is { } own) return own._content;
        if (JsonDB.Get_system_openDB(uid) is not { } row) return "";
        if (IsByLevel(row) && uid == Wedding && Me?.mLevel >= row._t_level_active && CheckSystemOpen(uid))
        {
            return IsMarried ? "" : Global.GetTip("ALERT_BAG_USE_ITEM_NOT_MARRY");
        }
        return LevelText(row._t_level_active) + Global.GetTip(IsByLevel(row) ? "S_O_U_11142" : "S_O_U_11143");
    }

    /// <summary>Its icon shines until it is clicked for the first time.</summary>
    public static bool CheckOpenEffect(int uid)
    {
        if (uid == 0) return true;
        if (BigEvents.Contains(uid) || Session is not { Destroyed: false } session) return false;
        if (uid == session.HDUID) return session.mSubIcons.Any(icon => icon.Value.nPos == 0 && CheckOpenEffect(icon.Key));
        if (session.serverOpenEffectDic.TryGetValue(uid, out var state)) return state == 1;
        if (session.iconEnterIdDic.TryGetValue(uid, out var entries))
        {
            var known = entries.Keys.FirstOrDefault(session.serverOpenEffectDic.ContainsKey);
            return session.serverOpenEffectDic.GetValueOrDefault(known) == 1;
        }
        return JsonDB.Get_system_openDB(uid)?._circles == "1";
    }

    /// <summary>Tells the player which level an activity asks for.</summary>
    public static bool CheckActivityOpen(int uid)
    {
        const int FirstFunction = 1001;
        if (uid < FirstFunction) return true;
        if (!CheckSystemOpen(uid)) return false;
        if (CheckUIDOpen(uid.ToString())) return true;
        if (GetUIDOPenLevel(uid) is > 0 and var level) Global.Alert(LevelText(level) + Global.GetTip("S_O_U_11142"));
        return false;
    }

    /// <summary>No great event calls anybody away from a dungeon.</summary>
    public static bool IsFreeForEvents => Global.MapRow?._show_leave is not { } leaving || leaving is <= 0 or 2;

    public static bool CheckBigNewEventCanOpen()
    {
        if (IsFreeForEvents) return true;
        Global.Alert("mainBigEvent_Tip_1", true);
        return false;
    }

    /// <summary>Who has a team sees it, whoever has none the list; the other one opens when it was asked for.</summary>
    public static bool CheckOpenTeam(int uid, object? param = null, bool skipzhiyin = false, Action<object?>? closeCallack = null)
    {
        var other = (uid, HasTeam: Me?.mGroupID > 0) switch
        {
            (Functions.Team, false) => TeamList,
            (TeamList, true) => Functions.Team,
            _ => 0,
        };
        if (other != 0) OpenPanel(other, param, skipzhiyin, closeCallack);
        return other == 0;
    }

    /// <summary>Some things can only be done on the player's own server: he is offered the way back.</summary>
    public static bool CheckIfNeedCrossServer(int uid)
    {
        var atHomeOnly = Global.GetGlobalConfig("Check_UI_Back_SelfServer").Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (!atHomeOnly.Any(id => id.QXToInt() == uid) || !Global.IsInCrossServer()) return false;
        var home = Preferences.GetString("lastserver_id").QXToInt();
        UIMsgReceive.OfferServer(home, home, uid);
        return true;
    }

    private static bool IsMarried => Me?.mMarryState is 3 or 4;

    private static bool IsByLevel(system_openDB row) => row is { _t_type: 1, _t_active_way: 1 };

    private static string LevelText(int level) => Global.GetTotalLevelString(level, true, false, false);
}
