using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>One quest: its kind and name, and what to do next.</summary>
public sealed partial class MiniTaskItemData : Component
{
    private const int InProgress = 2;
    private const string Going = "[4EE556]";
    private const string Achievement = "[E6974E]";

    public TaskData? taskData;

    /// <summary>An achievement in place of a quest.</summary>
    public AchieveSystem.TaskDisplayAchInfo? targetInfo;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void Init(TaskData task)
    {
        taskData = task;
        canClick = true;
        RefreshShow();
    }

    public void ResetTask(bool active)
    {
        taskData = null;
        Node.SetActive(active);
    }

    public void SetSelect(bool select) => effect_spr.Node.SetActive(select);

    public void RefreshShow()
    {
        if (taskData is not { mDesp.Length: > 0 } task) return;
        var (need, level) = (InterTask.GetTaskLevel(task), Me?.mLevel ?? 0);
        var title = InterTask.GetTaskColor(task.mTaskID) + InterTask.GetTaskTypeDesc(task.mTaskID) + task.mName;
        var step = TaskSteps.Of(task.mTaskID, task.mState);
        flyShoes_btn.SetActive(IsShowFlyShoes(task.mTaskID) && step.t_flyShoes.Length > 0 && level >= need);
        taskTimer_lbl.Text = "";
        if (level < need)
        {
            var main = InterTask.IsMainTask(task.mTaskID);
            taskName_lbl.Text = title;
            content_lbl.Text = main
                ? Global.GetTip("TIP_MINITASK_MAINUPLEVELTIP", Global.GetTotalLevelString(need, false, false, false))
                : Global.GetTip("TIP_MINITASK_UPLEVELTIP", Global.GetTotalLevelString(need, false, false, false));
            if (DisplayMap.mIsDoingTask && DisplayMap.mIsDoingTaskID == task.mTaskID) DisplayMap.mIsDoingTask = false;
            return;
        }
        var state = step.t_status_desp.Length > 0 && !(InterTask.IsYabiaoTask(task.mTaskID) && task.mState == InProgress) ? $" ({step.t_status_desp})" : "";
        taskName_lbl.Text = title + (task.mState == InProgress ? Going : "") + state;
        content_lbl.Text = task.mDesp[(task.mDesp.IndexOf('\n') + 1)..];
        CountDown(task);
    }

    public void InitTargetData(AchieveSystem.TaskDisplayAchInfo info)
    {
        targetInfo = info;
        flyShoes_btn.SetActive(false);
        if (JsonDB.Get_achievementDB(info.achieveID) is not { } row || JsonDB.Get_achievement_attrDB(row._t_page) is not { } page) return;
        var progress = $"[FFFFFF]{LevelOrNumber(info.exp, row._isLevelTarget)}/{LevelOrNumber(row._t_task_param1, row._isLevelTarget)}[-]";
        taskName_lbl.Text = Achievement + Global.GetTip("M_T_I_6") + page._name;
        content_lbl.Text = $"{Achievement}{row._t_name.Replace("{0}", progress)}[-]";
    }

    public static bool IsShowFlyShoes(int id) => InterTask.IsMainTask(id) || InterTask.IsRewardTask(id) || InterTask.IsGuildTask(id);

    private static string LevelOrNumber(long value, int isLevel) =>
        isLevel == 1 && Global.GetRebornLevel((int)value) >= 1 ? Global.GetTotalLevelString((int)value, true, false, false) : value.ToString();

    /// <summary>Guards and escorts have a time; a guard's may stand still.</summary>
    private void CountDown(TaskData task)
    {
        var guard = InterTask.IsShouHuBianJinTask(task.mTaskID);
        var clock = taskTimer_lbl.Node.Get<Countdown>();
        if (clock) clock.Stop();
        if (task.mState != InProgress || !(guard || InterTask.IsYabiaoTask(task.mTaskID))) return;
        var left = guard ? task.mParam_4 : (int)(task.mParam_4 - Clock.Wall.GetUtcNow().ToUnixTimeSeconds());
        if (guard && task.mParam_2 != 0) taskTimer_lbl.Text = Countdown.Clockwork(left);
        else if (left > 0) Countdown.Start(taskTimer_lbl, left, () => taskTimer_lbl.Text = "");
    }
}
