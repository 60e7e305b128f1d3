/*
 * Fits the shared page of ring tasks to the guild's daily quests: which tasks count, what they
 * cost and bring, and which requests go out. RingTaskPage calls the overrides, while the server's
 * answer comes as a message to OnUpdateGuildTaskData. ShowNoTask draws the page both for a
 * finished day and for a player without a guild.
 */
using DataLibrary;

namespace Lantern;

/// <summary>The guild's quests of the day. More stars bring more.</summary>
public sealed partial class GuildTaskPanelView : RingTaskPage
{
    /// <summary>Rewards by stars follow this row of <c>taskrewardrate</c>.</summary>
    private const int Rates = 4000;
    private const string Exchanged = "renwu_bangpai_effect";

    /// <summary>The next quest that takes the place of another one is announced.</summary>
    public bool canPlsyTaskRefreshEffect { get; private set; }

    /// <summary>
    /// Null while there is no public row, so users of the costs must allow for that.
    /// </summary>
    protected override RingCosts? Costs => DisplayGround.taskPublicDef is { } row
        ? new(row._guildFinishMonyId, row._guildprice, row._guilidRefreshTask, row._guilidDoubExp) : null;

    public void OnUpdateGuildTaskData(TaskInfo.TaskInfo? data)
    {
        if (data is null) return;
        // Set before ShowDay, so that drawing this answer already sees the new flag.
        canPlsyTaskRefreshEffect = data.iTaskState == 0;
        ShowDay(data);
        // Any state but 0 means that no quest is left. This comes last, so that it has the final
        // word on the page.
        if (data.iTaskState != 0) ShowNoTask();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<TaskInfo.TaskInfo>(TaskPanelViewData.UpdateGuildTask_Data, OnUpdateGuildTaskData);
    }

    public override void Requestor(FullShieldWindowMsg menu)
    {
        base.Requestor(menu);
        // Nobody answers whoever has no guild.
        if (!GuildUtil.IsInGuild()) RefreshPanel();
    }

    protected override bool IsMine(int task) => InterTask.IsGuildTask(task);

    protected override void AskData() => ToServer.task.GuildTask();

    protected override void FinishAll(int task) => ToServer.task.FinishAllGuildRings(task.ToString());

    protected override (int Usual, int Extra)? RewardsOf(InterTask task)
    {
        // A task without a row counts as 0 stars. With 3 stars, row 4003 is read; if it is
        // missing, the result is null.
        var stars = JsonDB.Get_taskdefDB(task.mTaskID)?._t_task_star ?? 0;
        return JsonDB.Get_taskrewardrateDB(Rates + stars) is { } row ? (row._t_award_real_front, row._t_exreward_show) : null;
    }

    protected override string LeftInWords(int left) => Global.GetTip("P&R_T_P&10", left);

    protected override string? EffectOf(InterTask? before, InterTask now)
    {
        // A first task replaces nothing, and the flag stays set for a later exchange.
        if (before is null || !canPlsyTaskRefreshEffect) return null;
        // The effect is used up: further changes play nothing until another answer in state 0.
        canPlsyTaskRefreshEffect = false;
        return Exchanged;
    }

    protected override void ShowNoTask()
    {
        // Members see the finished day and its extra reward, others the way into a guild and an
        // empty progress bar.
        var guild = GuildUtil.IsInGuild();
        leftTaskData_go.SetActive(guild);
        done_go.SetActive(guild);
        exReward_go.SetActive(guild);
        enterGuild_go.SetActive(!guild);
        hall_go.SetActive(!guild);
        if (!guild) taskProgress_spr.FillAmount = 0;
        noTaskTips_lbl.Text = Global.GetTip(guild ? "P&R_T_P&1" : "P&G_T_P&3");
    }

    private void EnterGuildClick()
    {
        // Closing first keeps the sweep from reaching the window opened next.
        UIManager.GetInstance().CloseAllQxwindow();
        SystemOpenUtil.OpenPanel(Functions.Guild);
    }
}
