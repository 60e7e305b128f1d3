using LogicLibrary;

namespace Lantern;

/// <summary>The quests of the player on the main screen, each a tap away from its next step.</summary>
public sealed partial class MiniTaskControllerData : QXBaseData, ITaskHost
{
    public const int HelpWindow = 1002;
    public const int StepDone = 2;

    public static MiniTaskControllerData? Instance;

    /// <summary>Kind after kind, for a list that has the line of the merchants in it.</summary>
    private static readonly Comparison<TaskData> Compared = TaskOrder.ByKind(
        InterTask.IsMainTask, InterTask.IsRewardTask, InterTask.IsGuildTask, id => id == InterTask.BusinessSummary, InterTask.IsBranchTask,
        InterTask.IsBorderTask, InterTask.IsShouHuBianJinTask, InterTask.IsWoXinChangDanTask, InterTask.IsFHLYL, InterTask.IsDGSL,
        InterTask.IsQDTF, InterTask.IsCTJQ, InterTask.IsQYZZ, InterTask.GongChengLueDi, InterTask.IsRaisePigTask);

    /// <summary>Ways to grow when the story waits for a level; an edition without it shows none.</summary>
    public Node? TaskHelp_pref;

    private TaskRows rows = null!;

    /// <summary>The followed quest and its place in the list, when it was last brought into view.</summary>
    private (int Quest, int Row)? inView;

    public List<TaskData> needShowList => rows.needShowList;

    public List<MiniTaskItemLogic> itemLogicList => rows.itemLogicList;

    public Dictionary<int, MiniTaskItemLogic> targetTaskLogicDic => rows.targetTaskLogicDic;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>A quest is there, but comes onto the list only after the title of its chapter.</summary>
    private static bool Waits => Me?.mTasks.Values
        .Any(task => task.mState > 0 && TaskSteps.Of(task.mTaskID, task.mState).t_shortdesp.Length > 0) == true;

    private (int Quest, int Row)? Followed =>
        rows.Selected is { taskData: { } task } row ? (task.mTaskID, itemLogicList.IndexOf(row)) : null;

    public static int SortTaskItem(TaskData left, TaskData right) => TaskOrder.ByState(left, right);

    /// <summary>How many of story, bounties and quests of the guild the player has.</summary>
    public static int GetTaskIndex() => XmlDataParse.mInstance is { mTaskMap: { } quests }
        ? new Func<int, bool>[] { InterTask.IsMainTask, InterTask.IsRewardTask, InterTask.IsGuildTask }.Count(quests.Keys.Any)
        : 0;

    public static void PutTaskHelp(Node? template, Node parent, TaskInfo.Taskfunclist functions)
    {
        if (!template) return;
        var help = template.Copy(parent);
        help.PlaceLocally(new(415, -250, 0), default, System.Numerics.Vector3.One);
        help.SetActive(true);
        help.Get<CustomBehavior>().OrNull()?.Init(functions);
    }

    public void Refresh()
    {
        if (!rows.Refresh()) return;
        Fit();
        // The followed quest comes into view when it is new or has moved, as one does that is accepted.
        if (Followed == inView) return;
        inView = Followed;
        if (rows.Selected is { } row) rows.ScrollTo(row);
        else scrollView.ResetPosition();
    }

    public void ClickFirstTask(UtilClickTaskType type) => rows.ClickFirstTask(type);

    public void OnItemClick(MiniTaskItemLogic row)
    {
        rows.Select(row);
        // It is in view, and must not move under the finger.
        inView = Followed;
    }

    public void OnHelpClick(MiniTaskItemLogic row)
    {
        if (row.Introduction is { Length: > 0 } text) Confirm.Tell(text);
    }

    public Node? GetFlyShoesGuideTransform() =>
        itemLogicList.Find(row => row.taskData is not null && row.data.flyShoes_btn.ActiveSelf)?.data.flyShoes_btn;

    public void UpdateTargetTask(AchieveSystem.S_C_TaskDisplayAch? news)
    {
        rows.UpdateTargetTask(news);
        Fit();
    }

    /// <summary>For scripts: lists the line of the merchants, until the next refresh.</summary>
    public void AddRunBusinessTaskItem()
    {
        if (BusinessSummary.Make() is not { } summary) return;
        List<TaskData> all = [.. needShowList.Append(summary).Order(Comparer<TaskData>.Create(Compared))];
        needShowList.Clear();
        needShowList.AddRange(all);
        rows.Show();
        Fit();
    }

    public void ShowTaskHelp(TaskInfo.Taskfunclist functions)
    {
        const int help = Functions.SevenDays;
        var onlyWay = functions.funclist is [{ nfuncid: help }] && Me is { mLevel: >= 50 and <= 70 };
        if (onlyWay && SystemOpenUtil.CheckSystemOpen(help) && SystemOpenUtil.CheckUIDOpen($"{help}")) SystemOpenUtil.OpenPanel(help);
        else PutTaskHelp(UIMsgReceive.BuiltIn(ref TaskHelp_pref, "Start/TaskHelp"), leftTask_go, functions);
    }

    /// <summary>Back to the story at the top, once the rows have their new places.</summary>
    public void ChangeTaskMsgPos() => After(0, scrollView.ResetPosition);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        Instance = this;
        rows = new TaskRows
        {
            Host = this, Template = MiniTaskItem_pref, View = scrollView, Column = item_tb, Quests = item_grid, Targets = target_grid,
            Order = SortTaskItem,
        };
        this.Listen(LocalMsgType.ENTER_GAME_OVER, Refresh);
        this.Listen(LocalMsgType.LEVELUP, Refresh);
        this.Listen(LocalMsgType.ResetGameData, rows.Reset);
        this.Listen<AchieveSystem.S_C_TaskDisplayAch?>("TargetPanelLoigc_UpTargetTask", UpdateTargetTask);
        this.ListenRecord<TaskInfo.Taskfunclist>(HelpWindow, 11, ShowTaskHelp);
        this.ListenRecord<TaskInfo.TaskStateEffect>(HelpWindow, 10, effect =>
        {
            if (effect is { nTaskEffect: StepDone, nTaskID: InterTask.MainTask }) ChangeTaskMsgPos();
        });
        ListenForTabs();
        Every(0, 0.1f, CheckZhiYinActive);
    }

    protected override void OnEnable() => ToServer.achieve.AchievementsTrackedOnMainScreen();

    protected override void OnFirstFrame() => Refresh();

    /// <summary>Points at what can be gone on with while the player stands about; without such a quest, at the dragon.</summary>
    private void CheckZhiYinActive()
    {
        if (!Node.Active || MiniTaskPanelData.FunctionOpen) return;
        if (TaskRows.IsLed || ShowState != QuestTab)
        {
            taskFinger_go.SetActive(false);
            return;
        }
        var target = rows.RowToPointAt();
        rows.Point(taskFinger_go, target);
        if (Global.GetGlobalConfig("GuideDragonTargetLevel") is not { Length: > 0 } level) return;
        LeftTopControllerView.Instance.OrNull()?.dgtFinger_go.SetActive(target is null && Me?.mLevel <= level.QXToInt());
    }
}
