using DataLibrary;

namespace Lantern;

/// <summary>The bounties of the day.</summary>
public sealed partial class RewardTaskPanelView : RingTaskPage
{
    private const int Kind = (int)DailyTaskType.Reward * 1000;
    private const string Exchanged = "renwu_xuanshang_effect";

    public List<Sprite> starList { get; private set; } = [];

    protected override RingCosts? Costs => DisplayGround.taskPublicDef is { } row
        ? new(row._rewardFinishMonyId, row._rewardprice, row._rewardRefreshTask, row._doubExp) : null;

    public void OnUpdateRewardTaskData(TaskInfo.TaskInfo? data)
    {
        if (data is not null) ShowDay(data);
    }

    public void InitTaskStar() => starList = [.. star_grid.Node.Children.Select(star => star.Get<Sprite>()).OfType<Sprite>()];

    protected override void OnCreate()
    {
        base.OnCreate();
        InitTaskStar();
        this.Listen<TaskInfo.TaskInfo>(TaskPanelViewData.UpdateRewardTask_Data, OnUpdateRewardTaskData);
    }

    protected override bool IsMine(int task) => InterTask.IsRewardTask(task);

    protected override void AskData() => ToServer.task.BountyTask();

    protected override void FinishAll(int task) => ToServer.task.FinishAllBountyRings(task.ToString());

    protected override (int Usual, int Extra)? RewardsOf(InterTask task) =>
        JsonDB.Get_taskringrewardDB(Kind + task.mParam_4) is { } row ? (row._t_reward_front, row._t_exreward_show) : null;

    protected override string LeftInWords(int left) => Global.GetTip("P&R_T_P&17", left);

    /// <summary>The best bounties leave without any ado.</summary>
    protected override string? EffectOf(InterTask? before, InterTask now) => before is not null && before.mTaskID != now.mTaskID
        && JsonDB.Get_taskdefDB(before.mTaskID)?._t_task_star < starList.Count ? Exchanged : null;
}
