using Lantern;

namespace LogicLibrary;

/// <summary>What a tap on a quest does: the next step, whatever that is.</summary>
public sealed partial class MiniTaskItemLogic
{
    private const int Offered = 1;
    private const int Forbidden = 1;

    private bool canClick = true;

    private static XmlDataParse? Links => XmlDataParse.mInstance.OrNull();

    public void LogicOnItemClick()
    {
        if (targetInfo is not null) GoToAchievement(targetInfo);
        else if (taskData is { } task) GoOn(task);
    }

    /// <summary>Once a second at most.</summary>
    public void LogicFlyShoesClick()
    {
        if (!canClick || taskData is not { } task) return;
        canClick = false;
        data.After(1, ResetFlyShoesClickState);
        LoggerHelper.Debug("对话==NPC==点击选项==点击任务==" + task.mTaskID);
        if (StepOf(task).t_flyShoes is { Length: > 0 } place) TaskFlyShoesLogic.RequestqUseFlyingShoes(place, task.mTaskID, null);
    }

    public void LogicOneKeyClick()
    {
        if (taskData is { } task && OneKeyPage(task.mTaskID) is { } page) SystemOpenUtil.OpenPanel(page);
    }

    /// <summary>Where such a quest can be finished at once.</summary>
    private static int? OneKeyPage(int task) =>
        InterTask.IsRewardTask(task) ? Functions.Bounties : InterTask.IsGuildTask(task) ? Functions.GuildQuests : null;

    public void LogicOnHelpClick() => host?.OnHelpClick(this);

    /// <summary>The server lets the player go on.</summary>
    public void CheckTaskState(object? answer)
    {
        if (taskData is not { } task || BusParam.Get<int>(answer, "TaskId") != task.mTaskID) return;
        if (BusParam.Get<int>(answer, "State") == Forbidden) return;
        if (InterTask.IsMainTask(task.mTaskID) && Links is { NextStep.IsDue: true }) return;
        host?.OnItemClick(this);
        Links.OrNull()?.StartToGetTask(data.content_lbl.Text, task.mTaskID);
    }

    private static void GoToAchievement(AchieveSystem.TaskDisplayAchInfo target)
    {
        if (JsonDB.Get_achievementDB(target.achieveID) is not { } row) return;
        if (row._pos.Length > 0) Links.OrNull()?.ParseLinkText(row._pos, "", false, 0, false);
        else if (row._panel_id != 0) SystemOpenUtil.OpenPanel(row._panel_id);
    }

    private void ListenForTaps()
    {
        data.Listen<object?>(InterProtocol.cRes_Task_Forbit_Staus, CheckTaskState);
        data.Listen("OnItemClickNew", LogicOnItemClickNew);
        data.Listen("OnBpActGCLDClickNew", LogicOnGCLDTaskClickNew);
        data.Listen<DailyTaskType>("MiTaskTaskItemClick", LogicOnClickItem);
    }

    private void LogicOnItemClickNew() => ClickIf(InterTask.IsQDTF);

    private void LogicOnGCLDTaskClickNew() => ClickIf(InterTask.GongChengLueDi);

    private void LogicOnClickItem(DailyTaskType type) => ClickIf(id => InterTask.GetTaskType(id) == type);

    private void ResetFlyShoesClickState() => canClick = true;

    private static void OnClickDailyTaskFinish(int id) => ToServer.task.ClaimDailyQuest(new() { nTaskId = id });

    private void ClickIf(Predicate<int> wanted)
    {
        if (taskData is { } task && wanted(task.mTaskID)) data.OnItemClick();
    }

    private void GoOn(TaskData task)
    {
        MiniTaskPanelData.FunctionOpen = false;
        if (Lead(task))
        {
            host?.OnItemClick(this);
            return;
        }
        var id = task.mTaskID;
        var link = task.mDesp.Split("[url=event:") is [_, var first, ..] ? first.Split(']')[0].Split('_') : [];
        if (InterTask.IsRunBusinessTask(id)) SystemOpenUtil.OpenPanel(BusinessSummary.Function, id);
        else if (id == InterTask.BusinessSummary) SystemOpenUtil.OpenPanel(BusinessSummary.Function);
        else if (InterTask.IsDailyTask(id) && task.mState == Finished) OnClickDailyTaskFinish(id);
        else if (task.mState == Offered && link is ["openui", _]) Links.OrNull()?.Link_OpenUIPanel(link);
        else if (task.mState == Finished && link is ["submitTask", _, ..]) Links.OrNull()?.Link_SubmitTask(link);
        else if (DisplayMap.mTarget.OrNull()?.CheckIsLeapState() == true) Global.mInterClient.OrNull()?.TaskClick(id, "");
    }

    /// <summary>Carts and pigs are found without asking the server. False for all other quests.</summary>
    private static bool Lead(TaskData task)
    {
        if (Links is { } links && links.LeadToCart(task.mTaskID)) return true;
        if (!InterTask.IsRaisePigTask(task.mTaskID) || task.mState is not (Offered or Finished)) return false;
        ModelManager.Instance.Get<BangPaiActivityPanelLogic>().RaisePigQianWang();
        return true;
    }
}
