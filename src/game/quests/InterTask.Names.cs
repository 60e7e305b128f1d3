using Lantern;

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
        DailyTaskType.Branch or DailyTaskType.Border => JsonDB.Get_taskdefDB(task.mTaskID)?._t_task_name ?? "",
        DailyTaskType.Reward or DailyTaskType.Guild => Global.GetTip("I_T_10280", task.mParam_4),
        _ => TaskSteps.Of(task.mTaskID, task.mState).t_name,
    };
}
