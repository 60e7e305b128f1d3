using Lantern;
using LogicLibrary;

namespace InterMsg;

/// <summary>What a quest is called.</summary>
public partial class InterTask
{
    public static string GetTaskColor(int id) => "[E6974E]";

    public static string GetTaskPre(int id) => GetTaskType(id) switch
    {
        DailyTaskType.Main => Global.GetTip("I_T_10275"),
        DailyTaskType.Reward => Global.GetTip("I_T_10277"),
        DailyTaskType.Guild => Global.GetTip("I_T_10278"),
        DailyTaskType.Border => Global.GetTip("I_T_10279"),
        DailyTaskType.Yabiao => Global.GetTip("I_T_1"),
        _ => IsBranchTask(id) || IsDailyTask(id) ? Global.GetTip("I_T_10276") : "",
    };

    public static string GetTaskName(InterTask task) => GetTaskType(task.mTaskID) switch
    {
        DailyTaskType.None => "",
        DailyTaskType.Branch or DailyTaskType.Border => JsonDB.Get_taskdefDB(task.mTaskID)?._t_task_name ?? Unnamed(),
        DailyTaskType.Reward or DailyTaskType.Guild => Global.GetTip("I_T_10280", task.mParam_4),
        DailyTaskType.Business when Lantern.BusinessSummary.Total is { } total =>
            Global.GetTip("I_T_10281", RunBusinessTaskPanelLogic.finishTaskCount, total),
        DailyTaskType.Business => "",
        DailyTaskType.Main => TaskSteps.Of(task.mTaskID, task.mState).t_name,
        _ => TaskSteps.Of(task.mTaskID, task.mState) is { t_status: > 0 } step ? step.t_name : "",
    };

    /// <summary>The picture of its kind; empty for most.</summary>
    public static string GetTaskIcon(int id) => GetTaskType(id) switch
    {
        DailyTaskType.Main => "zhu",
        DailyTaskType.Branch => "zhi",
        DailyTaskType.Reward => "shang",
        DailyTaskType.Guild => "icon_bang",
        DailyTaskType.Border => "bian",
        DailyTaskType.Yabiao => "biao",
        DailyTaskType.Business => "pao",
        _ => id == BusinessSummary ? "pao" : "",
    };

    /// <summary>The escort that is under way; none without one.</summary>
    public static InterTask? GetYabiaoTaskData() =>
        Global.mInterClient.OrNull()?.mMainCharacter.mTasks.Values.FirstOrDefault(task => IsYabiaoTask(task.mTaskID) && task.mState > 0);

    private static string Unnamed()
    {
        LoggerHelper.Debug("任务配置好像有点问题");
        return "";
    }
}
