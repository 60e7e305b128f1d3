/*
 * Drives the standalone quest list, while TaskRows keeps, sorts and draws the rows.
 * MiniTaskPanelData calls in by method name: Awake first, which builds the rows and starts the
 * listeners, then LogicStart on the first frame. Game events lead back to LogicRefresh, and rows
 * report their taps through ITaskHost. Frame has to run after the selection changes, since
 * TaskRows knows nothing of the highlight.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The same rows as in the corner of the main screen, ordered by their kinds, and with a box that explains a quest.</summary>
public sealed class MiniTaskPanelLogic : ITaskHost
{
    private const int ButtonReleased = 11;

    /// <summary>
    /// The place in this list is the rank, and the first test that matches wins: main quests get 0,
    /// daily ones 6, and a quest that matches none gets 7.
    /// </summary>
    private static readonly Comparison<TaskData> Compared = TaskOrder.ByKind(
        InterTask.IsMainTask, InterTask.IsYabiaoTask, InterTask.IsRewardTask, InterTask.IsGuildTask, InterTask.IsBranchTask,
        InterTask.IsBorderTask, InterTask.IsDailyTask);

    public MiniTaskPanelData data = null!;

    private TaskRows rows = null!;

    /// <summary>The tap that opened the box is over; the next one closes it.</summary>
    private bool clickOnce;

    public List<TaskData> needShowList => rows.needShowList;

    /// <summary>
    /// Can be longer than needShowList, since spare rows are switched off and kept for reuse.
    /// </summary>
    public List<MiniTaskItemLogic> itemLogicList => rows.itemLogicList;

    public Dictionary<int, MiniTaskItemLogic> targetTaskLogicDic => rows.targetTaskLogicDic;

    public void Awake(object view)
    {
        data = (MiniTaskPanelData)view;
        rows = new TaskRows
        {
            Host = this, Template = data.itemPrefab, View = data.scrollView, Column = data.itemTotalTable, Quests = data.itemGrid,
            Targets = data.targetItemGrid, Order = Compared,
        };
        data.Listen<object?>(LocalMsgType.Mouse_Click, OnMouseEvent);
        data.Listen(LocalMsgType.ENTER_GAME_OVER, LogicRefresh);
        data.Listen(LocalMsgType.LEVELUP, LogicRefresh);
        data.Listen(LocalMsgType.ResetGameData, OnResetGameData);
        // Bound to the object made above, so rows has to exist before this line.
        data.Listen<AchieveSystem.S_C_TaskDisplayAch?>("TargetPanelLoigc_UpTargetTask", rows.UpdateTargetTask);
        data.ListenRecord<TaskInfo.Taskfunclist>(MiniTaskControllerData.HelpWindow, 11, ShowTaskHelp);
        data.ListenRecord<TaskInfo.TaskStateEffect>(MiniTaskControllerData.HelpWindow, 10, effect =>
        {
            if (effect is { nTaskEffect: MiniTaskControllerData.StepDone, nTaskID: InterTask.MainTask }) ResetTaskPos();
        });
    }

    public void LogicStart()
    {
        LogicRefresh();
        LoadSelectEffect();
    }

    public void LogicRefresh()
    {
        if (!rows.Refresh()) return;
        Frame();
        ResetTaskPos();
    }

    /// <summary>Carts and pigs are not started from here.</summary>
    public void LogicClickFirstTask(UtilClickTaskType type) =>
        rows.ClickFirstTask(type is UtilClickTaskType.Yabiao or UtilClickTaskType.Pig ? null : type);

    public void LogicCheckZhiYinActive()
    {
        // A null row hides the finger; when this condition fails, the finger is left as it was.
        if (data.Node.Active && !MiniTaskPanelData.FunctionOpen) rows.Point(data.ZhiYinObj, TaskRows.IsLed ? null : rows.RowToPointAt());
    }

    public void LogicOnPressTip() => clickOnce = false;

    public void OnItemClick(MiniTaskItemLogic row)
    {
        rows.Select(row);
        Frame();
    }

    public void OnHelpClick(MiniTaskItemLogic row)
    {
        if (row.Introduction is not { Length: > 0 } text) return;
        data.labelTip.Text = text;
        data.objTipContent.SetActive(true);
    }

    public Node? GetFlyShoesGuideTransform() => data.flyshoesGuideTf;

    /// <summary>For scripts: lists the line of the merchants, until the next refresh.</summary>
    public void AddRunBusinessTaskItem()
    {
        if (BusinessSummary.Make() is not { } summary) return;
        // Lands behind the sorted quests; Show draws the list as it stands, where Refresh would
        // clear it first.
        needShowList.Add(summary);
        rows.Show();
    }

    public void ShowTaskHelp(TaskInfo.Taskfunclist functions) =>
        MiniTaskControllerData.PutTaskHelp(UIMsgReceive.BuiltIn(ref data.taskHelpPrefab, "Start/TaskHelp"), data.taskHelpParent, functions);

    private void LoadSelectEffect() => Global.LoadEffect("effect_taskfarme", data.selectEffectParent.Get<Sprite>()!);

    private void OnResetGameData()
    {
        rows.Reset();
        Frame();
    }

    private void ResetTaskPos() => data.After(0, data.scrollView.ResetPosition);

    private void Frame()
    {
        data.selectEffect.SetActive(rows.Selected is not null);
        if (rows.Selected is not { } row) return;
        // The one highlight moves under the selected row, so its offset is zeroed after the new
        // parent is set.
        data.selectEffect.SetParent(row.data.Node);
        data.selectEffect.LocalPosition = Vector3.Zero;
    }

    private void OnMouseEvent(object? code)
    {
        if (code is not ButtonReleased || !data.objTipContent.ActiveSelf) return;
        // With the box open, the first release turns this from false to true and the box stays;
        // the second turns it back and hides the box. LogicOnPressTip sets it to false, so the box
        // outlives the next release.
        clickOnce = !clickOnce;
        data.objTipContent.SetActive(clickOnce);
    }
}
