using Lantern;

namespace InterMsg;

/// <summary>Kinds of quests, by their numbers.</summary>
public partial class InterTask
{
    public const int MainTask = 150;

    public static bool IsMainTask(int id) => id == MainTask;

    public static bool IsBorderTask(int id) => id is > 4000 and <= 5000;

    public static string GetTaskColor(int id) => "[E6974E]";

    public static string GetTaskPre(int id) => Global.GetTip(IsMainTask(id) ? "I_T_10275" : IsBorderTask(id) ? "I_T_10279" : "I_T_10276");

    public static string GetTaskName(InterTask task) =>
        DisplayGround.TaskSteps.GetValueOrDefault((task.mTaskID, task.mState))?.t_name ?? "";
}
