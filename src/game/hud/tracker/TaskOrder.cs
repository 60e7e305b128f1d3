namespace Lantern;

/// <summary>Orders in which quests are listed.</summary>
public static class TaskOrder
{
    /// <summary>The story first, then bounties; what can be handed in before what is still to do; daily ones last.</summary>
    public static int ByState(TaskData left, TaskData right) => KeyOf(left).CompareTo(KeyOf(right));

    /// <summary>Kind after kind, all others last; side quests among themselves as their table wants it.</summary>
    public static Comparison<TaskData> ByKind(params Predicate<int>[] kinds)
    {
        return (left, right) => Key(left).CompareTo(Key(right));

        (int Kind, int Place) Key(TaskData task) => (
            Array.FindIndex(kinds, kind => kind(task.mTaskID)) is >= 0 and var rank ? rank : kinds.Length,
            InterTask.IsBranchTask(task.mTaskID) ? TaskSteps.Of(task.mTaskID, task.mState).sort : 0);
    }

    private static (int Group, int Rank, int Sort, int Id) KeyOf(TaskData task)
    {
        var group = task.mState == 0 ? 2
            : InterTask.IsMainTask(task.mTaskID) ? 0
            : InterTask.IsRewardTask(task.mTaskID) ? 1
            : InterTask.IsDailyTask(task.mTaskID) ? 3
            : 2;
        var rank = task.mState switch
        {
            >= 1 and <= 3 => 4 - task.mState,
            0 => 99,
            _ => 100,
        };
        return (group, rank, task.mSort, task.mTaskID);
    }
}
