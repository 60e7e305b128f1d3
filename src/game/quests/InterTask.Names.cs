using Lantern;

namespace InterMsg;

/// <summary>What a quest is called.</summary>
public partial class InterTask
{
    public static string GetTaskColor(int id) => "[E6974E]";

    public static string GetTaskPre(int id) => Global.GetTip(IsMainTask(id) ? "I_T_10275" : IsBorderTask(id) ? "I_T_10279" : "I_T_10276");

    public static string GetTaskName(InterTask task) =>
        TaskSteps.Of(task.mTaskID, task.mState).t_name;
}
