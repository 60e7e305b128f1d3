using System.Collections;

namespace Lantern;

/// <summary>Taking part in activities: a request, a task, or the way to the one who starts it.</summary>
public static partial class SystemOpenUtil
{
    private const string GuildMap = "ghcj";
    private const string RoyalCity = "zc";

    private static string MapId => Session.OrNull()?.mMap.mMap_ID ?? "";

    /// <param name="param">For many of them the link to the one who starts it.</param>
    public static void EnterActivity(int uid, object? param = null)
    {
        var open = CheckActivityOpen(uid);
        LoggerHelper.Debug($"日常任务==按钮点击==进入活动=={uid}=={open}");
        if (!open) EnterLumoActivityError(uid, param);
        else if (!FunctionTable.Entering.TryGetValue(uid, out var activity)) EnterLumoActivity(uid, param);
        else if (Enter(activity, param as string ?? "") && activity.Closes) UIManager.GetInstance().CloseAllQxwindow();
    }

    /// <summary>For scripts: activities that this program does not know.</summary>
    public static void EnterLumoActivity(int uid, object? param) { }

    /// <summary>For scripts: one that is closed.</summary>
    public static void EnterLumoActivityError(int uid, object? param) { }

    /// <summary>The one who is looked for stands only on the first line of the map.</summary>
    public static IEnumerator ChnageMapLineDoneGoToNPC(string NPC)
    {
        while (Session.OrNull()?.mMap.mLine != 1) yield return DelayWaitCache.Delay_01;
        if (NPC.Length == 0) yield break;
        Follow(NPC);
        UIManager.GetInstance().CloseAllQxwindow();
    }

    /// <summary>Answers whether the player is on his way.</summary>
    private static bool Enter(ActivityRow activity, string link)
    {
        var target = activity.Target;
        switch (activity.Action)
        {
            case "request": return Request(target);
            case "record": return SendRecord(target);
            case "empty record":
                Session.OrNull()?.ByteLuaMsg(target.Split(' ')[0], target.Split(' ')[1].QXToInt(), []);
                return true;
            case "link": return Follow(link);
            case "first line" when Session.OrNull()?.mMap.mLine != 1:
                Session.OrNull()?.ReqChangeMapLine(1);
                UIMsgReceive.instance.OrNull()?.StartRoutine(ChnageMapLineDoneGoToNPC(link));
                return false;
            case "first line": return Follow(link);
            case "asked link": return AskAndFollow(link);
            case "kneel": return Kneel(link);
            case "call": return FeatureCall.Invoke(target.Split(' ')[0], target.Split(' ')[1]) is null or true;
            case "task outside" when MapId.Contains(GuildMap): return Refuse("TIP_DAILYPANEL_INSCENE");
            case "nation task" when Global.NationStateDic.GetValueOrDefault(Me?.mNation ?? 0) != 1:
                Refuse("WoXinChangDanTips_1");
                return BeginTask(target);
            case "guild task": return BeginGuildTask();
            case "pigs": return RaisePigs();
            case "drinking": return Drink();
            case "secret place": return EnterSecretPlace();
            default: return BeginTask(target);
        }
    }

    /// <param name="target">A system of the server and a number.</param>
    private static bool Request(string target)
    {
        Session.OrNull()?.LuaMsg(target.Split(' ')[0], target.Split(' ')[1].QXToInt(), "");
        return true;
    }

    private static bool SendRecord(string target)
    {
        Global.SendLuaMsg(target.Split(' ')[0], target.Split(' ')[1].QXToInt(), "");
        return true;
    }

    private static bool BeginTask(string kind)
    {
        MsgDispatch.SendMsg("MiTaskTaskItemClick", Enum.Parse<DailyTaskType>(kind));
        return true;
    }

    private static bool Follow(string link)
    {
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
        return true;
    }

    private static bool Refuse(string tip)
    {
        Global.Alert(tip, true);
        return false;
    }

    /// <summary>Whoever is in the royal city walks to the king's statue; the server takes all others there.</summary>
    private static bool Kneel(string link)
    {
        var inCity = MapId.Contains(RoyalCity);
        LoggerHelper.Debug($"日常==点击==国王雕像=={MapId}=={link}");
        LoggerHelper.Debug("日常==点击==国王雕像==" + (inCity ? 222 : 111));
        return inCity ? Follow(link) : SendRecord("kingkneel 500");
    }

    /// <summary>From elsewhere the way is long.</summary>
    private static bool AskAndFollow(string link)
    {
        if (link.Length == 0) return false;
        if (MapId.StartsWith(RoyalCity, StringComparison.Ordinal) && MapId.Length < 4) return Follow(link);
        Confirm.Ask(Global.GetTip("TIP_DAILYPANEL_KEY210"), () =>
        {
            Follow(link);
            UIManager.GetInstance().CloseAllQxwindow();
        });
        return false;
    }

    private static bool BeginGuildTask()
    {
        if (!GuildUtil.IsInGuild())
        {
            OpenPanel(GuildList);
            return false;
        }
        FeatureCall.Invoke("MiniTaskControllerData.ClickFirstTask", "Guild");
        return true;
    }
}
