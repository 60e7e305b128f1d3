using GuildActivity;
using Lantern;

namespace LogicLibrary;

/// <summary>What a guild does together: how its trial and its pig stand, and alerts about its flags.</summary>
public partial class BangPaiActivityPanelLogic : ModelBase
{
    public const string systemName = "GuildActivity";
    public const string debugLogTitle = "帮派活动主页面==";
    public const string BpAct_RefreshPanel = "BpAct_RefreshPanel";

    private const int GuildQuests = 1013;
    private const int AlertWidth = 500, AlertHeight = 340;

    // As the server told them last

    public int mMiJingState;
    public int mRaiseState;

    /// <summary>The guild's trial: 0 not opened today, 1 open, 2 over.</summary>
    public int GetMiJingState => mMiJingState;

    /// <summary>How far the raising of the pig is: 0 not begun, 1 or 2 it is there, 3 over.</summary>
    public int GetRaiseState => mRaiseState;

    /// <summary>Asks how the guild's activities stand (100), or enters the trial (201).</summary>
    public static void SendMsg(int msgId)
    {
        if (msgId is 100 or 200 or 201) Global.SendLuaMsg(systemName, msgId, "");
    }

    public static bool TargetMapIsGuildMap(GuildActCfgDB? activity) => activity is { _guildMapIs: > 0 };

    public static void UseFlying(string targetMap, float targetX, float targetY, int level, string npcId) =>
        Global.mInterClient.OrNull()?.Fly(targetMap, targetX, targetY, level, npcId, 0);

    public void BackPanelInfo(S_C_PanelInfo? state)
    {
        if (state is null) return;
        (mMiJingState, mRaiseState) = (state.nSecretPlaceState, state.nRaisePigsState);
        MyDebugLog($"帮派秘境状态=={mMiJingState}==养猪状态=={mRaiseState}");
        MsgDispatch.SendMsg(BpAct_RefreshPanel, state);
    }

    public void MiJingBossPanelData(S_C_GuildSecretPlaceKillBossDisplayer? ranking)
    {
        if (ranking is not null) UIManager.OpenPanel("mijingbosspanel", ranking);
    }

    public void MiJingOverPanel(S_C_GuildSecretEndDisplay? end)
    {
        if (end is not null) UIManager.OpenPanel("bangpaimijingoverpanel", end);
    }

    /// <summary>Something happens to a flag of the guild.</summary>
    public void GongChengLueDiFlagsIsAttacked(Misc.S_C_GCLDFlagAttacked? alert)
    {
        const int Attacked = 1, Taken = 2, Raised = 3;
        if (alert is null) return;
        LoggerHelper.Debug("攻城略地==旗子提示==nType==" + alert.nType);
        var map = JsonDB.Get_mapinfoDB(alert.sMapId ?? "")?._mapname ?? "";
        var text = alert.nType switch
        {
            Attacked => Global.GetTip("GCLD_Tip_5", map, Percent(alert.sParam.FirstOrDefault())),
            Taken => Global.GetTip("GCLD_Tip_6", map),
            Raised => Global.GetTip("GCLD_Tip_1", map),
            _ => null,
        };
        if (text is null) return;
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"), Text = text, Width = AlertWidth, Height = AlertHeight,
            LButtonFont = Global.GetTip("GCLD_Tip_2"), RButtonFont = Global.GetTip(alert.nType == Taken ? "GCLD_Tip_3" : "GCLD_Tip_4"),
            RCallBack = alert.nType == Taken ? null : () => GoToFlag(alert.sMapId ?? ""),
        });
    }

    /// <summary>The flying shoes that he has, else those that he could buy; 0 when there are none for him.</summary>
    public int GetShonesId() => FlyingShoesChoice.Choose()?._nItemId ?? 0;

    /// <summary>Guild quests wait for him.</summary>
    public bool IsHaveGuildTask() => RedPointTipsData.HasRedPoint(GuildQuests);

    /// <summary>The state of his siege quest; 0 when he has none.</summary>
    public int IsHaveGuildGongChengLueDiTask() =>
        My.Character.mTasks.Values.Where(task => InterTask.GongChengLueDi(task.mTaskID)).Select(task => task.mState).LastOrDefault();

    /// <summary>When something begins, in whole minutes or hours.</summary>
    public string GetTimeInfo(int timerNum)
    {
        const int Minute = 60, Hour = 3600;
        if (timerNum < 0) return "";
        return timerNum <= Hour ? Global.GetTip("GangAct_Tip_8", timerNum / Minute) : Global.GetTip("GangAct_Tip_4", timerNum / Hour);
    }

    // Rows, also for scripts.

    public GuildActCfgDB? GetGuildActCfgDB(int id) => JsonDB.Get_GuildActCfgDB(id);

    public GuildDomainWarCfgDB? GetGuildDomainWarCfgDB(string mapName) => JsonDB.Get_GuildDomainWarCfgDB(mapName);

    public GuildDomainWarPublicCfgDB? GetGuildDomainWarPublicCfgDB(int key) => JsonDB.Get_GuildDomainWarPublicCfgDB(key);

    public GuildSecretPlaceCfgDB? GetGuildSecretPlaceCfgDB(int key) => JsonDB.Get_GuildSecretPlaceCfgDB(key);

    public void MyDebugLog(string text) => LoggerHelper.Debug(debugLogTitle + text);

    public void MyDebugError(string text) => LoggerHelper.Error(debugLogTitle + text);

    private static string Percent(string? text)
    {
        if (!float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var left)) return "";
        return FormattableString.Invariant($"{left:G7}%");
    }

    /// <summary>By flying shoes; who has none may buy a pair.</summary>
    private void GoToFlag(string map)
    {
        var shoes = GetShonesId();
        if (FlyingShoesChoice.CanFly)
        {
            if (JsonDB.Get_task_gcld_monDB(map) is not { _flagPos: var flag }) return;
            (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (map, flag.X, flag.Y);
            Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(map, flag.X, flag.Y, 0);
        }
        else if (shoes > 0 && JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == shoes) is { } goods)
        {
            BuyDialog.Open(shoes, goods._shopid, goods._maxbuycount);
        }
        else Global.Alert("Shoes_NoTips", true);
    }
}
