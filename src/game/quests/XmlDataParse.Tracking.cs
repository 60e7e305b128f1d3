using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The quests that the main screen lists, and the links in their texts.</summary>
public partial class XmlDataParse
{
    /// <summary>The quests of the player, by their ids.</summary>
    public Dictionary<int, TaskData> mTaskMap = [];

    /// <summary>The one that he last started by hand; 0 for none.</summary>
    public int lastClickTaskID;

    /// <summary>The quest that the player follows, as the main screen shows it.</summary>
    public string mTaskHtml = "";

    /// <summary>A quest has come or changed. Without a text it is over.</summary>
    public virtual void GetTaskData(
        string desp, string name, int id, int state, int param1, int param2, int param3, int param4, int flags, int taskTime)
    {
        if (desp.Length == 0)
        {
            mTaskMap.Remove(id);
        }
        else
        {
            if (!mTaskMap.TryGetValue(id, out var task)) mTaskMap[id] = task = new TaskData();
            task.SetTaskData(desp, name, id, state, param1, param2, param3, param4, taskTime);
            HtmlPaser(task);
            mTaskHtml = task.mDesp;
        }
        MiniTaskControllerData.Instance.OrNull()?.Refresh();
    }

    /// <summary>Puts numbers and names into the text of a quest.</summary>
    public void HtmlPaser(TaskData task) => task.mDesp = task.mDesp
        .Replace("##task_id##", task.mTaskID.ToString())
        .Replace("(##task_param_1##/0)", "")
        .Replace("##task_param_1##", task.mParam_1.ToString())
        .Replace("##task_param_2##", task.mParam_2.ToString())
        .Replace("##task_param_3##", task.mParam_3.ToString())
        .Replace("##task_param_4##", task.mParam_4.ToString())
        .Replace("##user_name##", Global.mInterClient.OrNull()?.mMainCharacter.mName ?? "");

    public virtual void StartToDoTask(int taskId)
    {
        if (mTaskMap.TryGetValue(taskId, out var task)) StartToGetTask(task.mDesp, taskId);
    }

    /// <summary>Follows the last link of the text.</summary>
    public void StartToGetTask(string desp, int taskID)
    {
        const string link = "[url=";
        if (!desp.Contains("openui")) lastClickTaskID = taskID;
        DisplayMap.DigDic = null;
        var at = desp.LastIndexOf(link, StringComparison.Ordinal);
        if (at < 0 || !desp.Contains("[/url]")) return;
        DisplayMap.mIsDoingTask = true;
        DisplayMap.mIsDoingTaskID = taskID;
        ParseLinkText(desp[(at + link.Length)..].Split(']')[0], "", false, 0, false);
    }

    /// <summary>"event:local_goto_map_x_y_target_country" and its kin: a kind, then what it needs.</summary>
    public virtual void ParseLinkText(string link_text, string label_text, bool doingtask, int seed, bool openfromdetect)
    {
        var parts = link_text[(link_text.IndexOf(':') + 1)..].Replace("autovippop_goto", "local_goto").Replace("autovip_goto", "local_goto").Split('_');
        if (parts is ["local", "goto" or "gotopos", ..]) DisplayMap.DoGotoCommand(parts);
        else if (parts is ["openui", ..] or ["local", "openui", ..]) Link_OpenUIPanel(parts);
    }

    public void Link_OpenUIPanel(string[] parts)
    {
        if (parts[^1].QXToInt() is > 0 and var function) SystemOpenUtil.OpenPanel(function);
    }

    public void Link_SubmitTask(string[] parts) => Global.mInterClient.OrNull()?.TaskClick(parts[1].QXToInt(), "");
}
