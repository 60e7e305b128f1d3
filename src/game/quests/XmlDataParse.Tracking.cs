using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The quests that the main screen lists.</summary>
public partial class XmlDataParse
{
    /// <summary>The quests of the player, by their ids.</summary>
    public Dictionary<int, TaskData> mTaskMap = [];

    /// <summary>The text of the quest that changed last.</summary>
    public string mTaskHtml = "";

    /// <summary>Puts numbers and names into the text of a quest.</summary>
    public static string LuaHtmlPaser(string desp, int taskId, int param1, int param2, int param3, int param4, string userName) => desp
        .Replace("##task_id##", taskId.ToString())
        .Replace("(##task_param_1##/0)", "")
        .Replace("##task_param_1##", param1.ToString())
        .Replace("##task_param_2##", param2.ToString())
        .Replace("##task_param_3##", param3.ToString())
        .Replace("##task_param_4##", param4.ToString())
        .Replace("##user_name##", userName);

    /// <summary>Whom the last link of a quest's text leads to; empty for nobody.</summary>
    public static string FindTaskTargetName(string text) =>
        LastLink(text) is { } link ? Body(link).Split('_').LastOrDefault(part => !int.TryParse(part, out _)) ?? "" : "";

    public void HtmlPaser(TaskData task) => task.mDesp = LuaHtmlPaser(
        task.mDesp, task.mTaskID, task.mParam_1, task.mParam_2, task.mParam_3, task.mParam_4, Session.OrNull()?.mMainCharacter.mName ?? "");

    /// <summary>A quest has come or changed. Without a text it is over.</summary>
    public void GetTaskData(string desp, string name, int id, int state, int param1, int param2, int param3, int param4, int flags, int taskTime)
    {
        if (desp.Length == 0)
        {
            mTaskMap.Remove(id);
            if (lastClickTaskID == id) lastClickTaskID = 0;
            if (DisplayMap.mIsDoingTaskID == id) DisplayMap.mIsDoingTask = false;
        }
        else
        {
            if (!mTaskMap.TryGetValue(id, out var task)) mTaskMap[id] = task = new TaskData();
            task.SetTaskData(desp, name, id, state, param1, param2, param3, param4, taskTime);
            HtmlPaser(task);
            mTaskHtml = task.mDesp;
            if (Session is { Destroyed: false, isEnterGameOver: true }) GoOnWith(task);
        }
        MiniTaskControllerData.Instance.OrNull()?.Refresh();
    }

    private static string? LastLink(string text)
    {
        const string start = "[url=";
        var at = text.LastIndexOf(start, StringComparison.Ordinal);
        return at >= 0 && text.IndexOf(']', at) is >= 0 and var end ? text[(at + start.Length)..end] : null;
    }
}
