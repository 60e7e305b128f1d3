namespace Lantern;

/// <summary>Steps of quests, as everybody asks for them.</summary>
public partial class DisplayGround
{
    public static readonly Dictionary<int, TaskXDef> task150DefDic = [];

    /// <summary>By quest x 100 + step.</summary>
    public static readonly Dictionary<int, TaskXDef> taskXDefDic = [];

    public TaskXDef GetTaskXDef(int taskID, int taskState) => TaskSteps.Of(taskID, taskState);

    public TaskXDef GetMainTaskXDef(int taskID, int taskState) => TaskSteps.Of(InterMsg.InterTask.MainTask, taskState);

    public TaskXDef GetOtherTaskXDef(int taskID, int taskState) => TaskSteps.Of(taskID, taskState);
}
