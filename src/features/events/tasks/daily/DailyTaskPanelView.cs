using System.Numerics;
using DataLibrary;

namespace Lantern;

/// <summary>What comes again each day: every kind of quests with how far it is, and the chosen one with its rewards.</summary>
public sealed partial class DailyTaskPanelView : CustomBehavior
{
    private const int Offered = 1, Finished = 3;

    public readonly List<DailyTaskItemView> itemViewList = [];

    /// <summary>How far each kind is. Where two share a number, the first counts.</summary>
    public readonly Dictionary<int, TaskInfo.TaskInfo> taskInfoDic = [];

    public TaskInfo.S_C_OpenDailyPanel? panelData { get; private set; }

    public DailyTaskItemView? curSelectView { get; private set; }

    /// <summary>Quests that are over stay in the book. The guild's pig shares its number with the errands, which go first.</summary>
    public static InterTask? GetInterTaskByType(DailyTaskType taskType) => My.Character.mTasks.Values
        .Where(task => InterTask.GetTaskType(task.mTaskID) == taskType && (task.mState != 0 || taskType == DailyTaskType.Main))
        .MinBy(task => InterTask.IsRaisePigTask(task.mTaskID));

    public static string TaskDespPaser(string desp, int task_id, TaskData? task_data, string defaul_desp)
    {
        var task = task_data ?? new TaskData();
        return XmlDataParse.LuaHtmlPaser(
            desp, task_id, task.mParam_1, task.mParam_2, task.mParam_3, task.mParam_4, My.Character.mName);
    }

    public void InitDBData()
    {
        var kinds = JsonDB.Get_taskpublicdefDB(1)?._taskDailyTypeId ?? "";
        foreach (var entry in kinds.Split('|'))
        {
            if (entry.Split(';') is not [var kind, var level, var name, var step, ..]) continue;
            var type = (DailyTaskType)kind.QXToInt();
            if (Global.AddWidget<DailyTaskItemView>(taskItem_grid.Node, DailyTaskItem_pref) is not { } row) continue;
            row.Node.SetActive(true);
            itemViewList.Add(row);
            row.InitData(name, level.QXToInt(), type, step.QXToInt(), GetInterTaskByType(type));
        }
        taskItem_grid.Reposition();
        taskItem_sv.ResetPosition();
        if (taskItem_grid.GetChildList() is [var first, ..]) first.Get<DailyTaskItemView>()!.ItemClick();
    }

    public void UpdateDailyTaskPanelData(TaskInfo.S_C_OpenDailyPanel? panel)
    {
        if (panel is null) return;
        panelData = panel;
        taskInfoDic.Clear();
        foreach (var info in panel.taskList) taskInfoDic.TryAdd(info.iTaskType, info);
        foreach (var row in itemViewList)
        {
            if (taskInfoDic.TryGetValue((int)row.TaskType, out var info)) row.SetTaskProgress(info);
        }
        taskItem_grid.Reposition();
    }

    public void ClickTaskTypeItem(DailyTaskItemView? row)
    {
        if (!row) return;
        curSelectView = row;
        SettingItemSelectLabColor();
        taskItemSelect_tf.SetParent(row.Node);
        taskItemSelect_tf.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        taskItemSelect_tf.QXHideShow();
        doTask_go.SetActive(!row.EnoughLevel || row.InterTaskData is { mState: not 0 });
        ShowTaskData(row);
    }

    public void SettingItemSelectLabColor()
    {
        foreach (var row in itemViewList) row.SettingSelectLabColor(row == curSelectView);
    }

    public void ShowTaskData(DailyTaskItemView view)
    {
        var step = view.InterTaskData is { mState: not 0 } task ? task.mTaskID * 100 + task.mState : view.DefaultTaskId;
        var id = step / 100;
        var detail = DailyDetail.Of(view.TaskType, step);
        if (detail is not null) taskName_lbl.Text = detail.Name;
        var known = XmlDataParse.mInstance.OrNull()?.mTaskMap.GetValueOrDefault(id);
        taskTargetDesc_lbl.Text = TaskDespPaser(detail?.Target ?? "", id, known, "");
        taskDesc_lbl.Text = detail?.Description ?? "";
        ItemCell.Fill(reward_grid, detail?.Rewards ?? []);
        reward_sv.ResetPosition();
    }

    /// <summary>Where a quest is over, the next one of its kind may wait already.</summary>
    public void OnTaskChange(InterTask? task)
    {
        if (task is null) return;
        var type = InterTask.GetTaskType(task.mTaskID);
        if (itemViewList.Find(row => row.EnoughLevel && row.TaskType == type) is not { } changed) return;
        changed.RefreshData(GetInterTaskByType(type));
        if (changed == curSelectView) changed.ItemClick();
        if (task.mState != 0) return;
        // The second tap of two claims, and does not set out for the next one.
        readFirst.Begin();
        ToServer.task.DailyQuestPanel();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        doTask_go.OnClick(DoTaskClick);
        this.Listen<DailyTaskItemView>(DailyTaskPanelViewData.ClickTaskTypeItem, ClickTaskTypeItem);
        this.Listen<TaskInfo.S_C_OpenDailyPanel>(DailyTaskPanelViewData.UpdateTaskPanel, UpdateDailyTaskPanelData);
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, OnTaskChange);
        InitDBData();
        ToServer.task.DailyQuestPanel();
    }

    private void DoTaskClick()
    {
        if (!curSelectView) return;
        if (!curSelectView.EnoughLevel)
        {
            Global.Alert("P&D_T_P&5", true);
            return;
        }
        if (curSelectView.InterTaskData is not { } active || XmlDataParse.mInstance is not { Destroyed: false } links) return;
        if (!links.mTaskMap.TryGetValue(active.mTaskID, out var task)) return;
        var link = task.mDesp[(task.mDesp.IndexOf(':') + 1)..].Split(']')[0].Split('_');
        if (task.mState == Offered && task.mDesp.Split('_').Length == 2 && task.mDesp.Contains("openui"))
        {
            if (link[0] == "openui") links.Link_OpenUIPanel(link);
        }
        else if (task.mState == Finished && task.mDesp.Contains("submitTask"))
        {
            if (link is ["submitTask", _, ..]) links.Link_SubmitTask(link);
        }
        else
        {
            UIManager.GetInstance().CloseAllQxwindow();
            My.Session.TaskClick(task.mTaskID, "");
        }
    }
}
