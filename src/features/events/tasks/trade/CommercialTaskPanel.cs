using LogicLibrary;
using TaskRunBusiness;

namespace Lantern;

/// <summary>The trade board: the errands of the day, and what a full ring of them gives.</summary>
public sealed partial class CommercialTaskPanel : CustomBehavior
{
    private const int Running = 2, Finished = 3;
    private const int Ready = 1, Over = 2;
    private const int HelpText = 1014;

    public readonly Dictionary<int, CommercialTaskItem> mItems = [];
    public readonly List<CommercialTaskTotalItem> cacheItemsTb = [];

    /// <summary>What stands in place of the errands when all are done.</summary>
    public Node noTipsGo => finishTaskTip_go;

    /// <summary>The last state of the board; none until it has come.</summary>
    public S_C_OpenPanel? board { get; private set; }

    public List<InterTask>? tasksTb { get; private set; }

    public int totalCount { get; private set; }

    public int seekHelpMaxNum { get; private set; }

    /// <summary>The errand that was tapped in the tracker.</summary>
    public int locateTaskID { get; private set; }

    public bool serverLockPanel { get; private set; }

    public static int GetTaskRunBusinessDBKey(int taskId, int state) => taskId * 100 + state;

    public override void Init(object? param)
    {
        if (param is int task) locateTaskID = task;
    }

    public void Init()
    {
        if (Global.GetGlobalConfig("TASK_RUNBUSINESS_REFRESH_TYPE") is { Length: > 0 } type)
        {
            tips_label.Text = Global.GetTip(type == "1" ? "TIP_TASKRUNBUSINESS_PANELDOWN1" : "TIP_TASKRUNBUSINESS_PANELDOWN");
        }
        finishTaskTip_go.SetActive(false);
        if (JsonDB.Get_taskpublicdefDB(1) is { } row) (totalCount, seekHelpMaxNum) = (row._runBusinessCnt, row._runBusinessAidCnt);
        this.Listen<S_C_OpenPanel>(RunBusinessTaskPanelLogic.UPDATE_RUNBUSINESS_DATA, FreshPanel);
        this.Listen<S_C_RefreshWholePanel>(RunBusinessTaskPanelLogic.UPDATE_WHOLE_DATA, GetNoticeFreshPanel);
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, OnTaskChange);
        FreshItems();
        ToServer.TaskRunBusiness.TradeBoard();
    }

    public void FreshPanel(S_C_OpenPanel? cmd)
    {
        if (cmd is null) return;
        board = cmd;
        taskProgress_label.Text = $"[381414FF]{Global.GetTip("CommercialTaskPanel_tips")}[-]"
            + $"{ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.green_lihgt_6, true)}{cmd.nFinishCnt}/{totalCount}[-]";
        progress_spr.FillAmount = totalCount > 0 ? (float)cmd.nFinishCnt / totalCount : 0;
        FreshItems();
        MakeTotalRewardItem(cmd.ExtraAward);
    }

    public void GetNoticeFreshPanel(S_C_RefreshWholePanel? cmd)
    {
        if (cmd?.nFlag == 1) serverLockPanel = false;
        if (cmd?.nFlag != 2) return;
        serverLockPanel = true;
        FreshItems();
        if (board is not null) MakeTotalRewardItem(board.ExtraAward);
    }

    public void FreshItems()
    {
        tasksTb = GetTaskInfo();
        var shown = new HashSet<int>();
        foreach (var (place, task) in (tasksTb ?? []).Index())
        {
            if (Row(task.mTaskID, task.mState) is not { } row || row._t_needlevel > My.Character.mLevel) continue;
            if (!mItems.TryGetValue(task.mTaskID, out var cell))
            {
                if (Global.AddWidget<CommercialTaskItem>(commercialTask_grid.Node, commercialTaskItem) is not { } made) continue;
                cell = mItems[task.mTaskID] = made;
            }
            shown.Add(task.mTaskID);
            cell.Node.Name = "-" + place;
            cell.Node.SetActive(true);
            cell.SetInfo(task, board, commercialTask_scrollView);
        }
        foreach (var (id, cell) in mItems) cell.Node.SetActive(shown.Contains(id));
        commercialTask_scrollView.Node.SetActive(shown.Count > 0);
        noTipsGo.SetActive(shown.Count == 0);
        commercialTask_grid.Reposition();
        commercialTask_scrollView.ResetPosition();
    }

    public static List<InterTask>? GetTaskInfo()
    {
        var mine = My.Character.mTasks.Values.Where(task => InterTask.IsRunBusinessTask(task.mTaskID) && task.mState != 0).ToList();
        return mine.Count == 0 ? null : SortByState(mine);
    }

    /// <summary>What can be handed in or delivered comes first, what is over last.</summary>
    public static List<InterTask> SortByState(List<InterTask> tasks)
    {
        var sorted = from task in tasks let place = GroupOf(task) where place > 0 orderby place, task.mTaskID select task;
        return [.. sorted];
    }

    public static int SortTask(InterTask a, InterTask b) => a.mTaskID.CompareTo(b.mTaskID);

    /// <summary>Rewards to claim, then those to earn, then those of the past.</summary>
    public static List<ExtraAwardInfo> SortTotalReward(List<ExtraAwardInfo> rings)
    {
        int[] order = [1, 0, 2];
        return [.. order.SelectMany(state => rings.Where(ring => ring.nState == state).OrderBy(ring => ring.nRing))];
    }

    public static int SortAwardListTb(ExtraAwardInfo a, ExtraAwardInfo b) => a.nRing.CompareTo(b.nRing);

    public void MakeTotalRewardItem(List<ExtraAwardInfo> list)
    {
        foreach (var (place, ring) in SortTotalReward(list).Index())
        {
            if (place == cacheItemsTb.Count)
            {
                if (Global.AddWidget<CommercialTaskTotalItem>(totalReward_grid.Node, commercialTaskTotalItem) is not { } made) return;
                made.Node.SetActive(true);
                cacheItemsTb.Add(made);
            }
            cacheItemsTb[place].SetInfo(ring, totalReward_scrollView);
        }
        totalReward_grid.Reposition();
    }

    public void HelpClick() => MsgDispatch.SendMsg("PubHelp_ShowHelp", HelpText);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Init();

    internal static taskRunBusinessDB? Row(int task, int state) => JsonDB.Get_taskRunBusinessDB(GetTaskRunBusinessDBKey(task, state));

    /// <summary>He may fight on behind the board. Each errand keeps its place: he may be about to press one.</summary>
    private void OnTaskChange(InterTask errand)
    {
        if (mItems.TryGetValue(errand.mTaskID, out var cell)) cell.SetInfo(errand, board, commercialTask_scrollView);
    }

    /// <summary>0 for what is not listed.</summary>
    private static int GroupOf(InterTask task)
    {
        var delivers = CommercialTaskItem.TypeOf(task.mTaskID) == TaskTypeEnum.Box;
        if (Row(task.mTaskID, task.mState) is not { } row) return 0;
        return task switch
        {
            { mState: Finished, mParam_2: Over } => 3,
            { mState: Finished, mParam_2: Ready } => 1,
            { mState: Running } when delivers => GroupOfDelivery(row),
            { mState: Running } => 2,
            { mState: Finished } => 3,
            _ => delivers ? 3 : 0,
        };
    }

    private static int GroupOfDelivery(taskRunBusinessDB row)
    {
        if (!int.TryParse(row._t_target, out var goods)) return 0;
        return CommercialTaskItem.Owned(goods) > 0 ? 1 : 2;
    }
}
