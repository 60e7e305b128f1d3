using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>What a tap on a quest does: the next step, whatever that is.</summary>
public sealed partial class MiniTaskItemData
{
    private const int Finished = 3;
    private const int BusinessPage = 1272;
    private const int BountyPage = 1109;
    private const int GuildPage = 1110;
    private const int Forbidden = 1;

    private bool canClick = true;

    private static MiniTaskControllerData? Tracker => MiniTaskControllerData.Instance;

    public void PlaySound() => Global.OpenCloseSound();

    public void OnItemClick()
    {
        PlaySound();
        if (targetInfo is not null) GoToAchievement();
        else if (taskData is { } task) GoOn(task);
    }

    /// <summary>Once a second at most.</summary>
    public void FlyShoesClick()
    {
        if (!canClick || taskData is not { } task) return;
        canClick = false;
        After(1, () => canClick = true);
        var place = TaskSteps.Of(task.mTaskID, task.mState).t_flyShoes;
        if (place.Length > 0) TaskFlyShoesLogic.RequestqUseFlyingShoes(place, task.mTaskID, null);
    }

    public void OneKeyClick()
    {
        if (taskData is not { } task) return;
        if (InterTask.IsRewardTask(task.mTaskID)) SystemOpenUtil.OpenPanel(BountyPage);
        else if (InterTask.IsGuildTask(task.mTaskID)) SystemOpenUtil.OpenPanel(GuildPage);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cRes_Task_Forbit_Staus, CheckTaskState);
        this.Listen("OnItemClickNew", () => ClickIf(task => InterTask.IsQDTF(task.mTaskID)));
        this.Listen("OnBpActGCLDClickNew", () => ClickIf(task => InterTask.GongChengLueDi(task.mTaskID)));
        this.Listen<int>("MiTaskTaskItemClick", type => ClickIf(task => (int)task.taskType == type));
    }

    /// <summary>The server lets the player go on.</summary>
    private void CheckTaskState(object? answer)
    {
        if (taskData is not { } task || BusParam.Get<int>(answer, "TaskId") != task.mTaskID || BusParam.Get<int>(answer, "State") == Forbidden) return;
        Tracker.OrNull()?.OnItemClick(this);
        XmlDataParse.mInstance.OrNull()?.StartToGetTask(task.mDesp, task.mTaskID);
    }

    private void GoToAchievement()
    {
        if (JsonDB.Get_achievementDB(targetInfo!.achieveID) is not { } row) return;
        if (row._pos.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._pos, "", false, 0, false);
        else if (row._panel_id != 0) SystemOpenUtil.OpenPanel(row._panel_id);
    }

    private void GoOn(TaskData task)
    {
        var link = task.mDesp[(task.mDesp.IndexOf(':') + 1)..].Split(']')[0].Split('_');
        if (InterTask.IsYabiaoTask(task.mTaskID) && Me?.escortCarStatus == 1)
        {
            Tracker.OrNull()?.OnItemClick(this);
            Global.uiMsgReceive.OrNull()?.Rotary.OrNull()?.UpEscortCarClick(null);
        }
        else if (InterTask.IsRunBusinessTask(task.mTaskID)) SystemOpenUtil.OpenPanel(BusinessPage, task.mTaskID);
        else if (task.mTaskID == InterTask.BusinessSummary) SystemOpenUtil.OpenPanel(BusinessPage);
        else if (InterTask.IsDailyTask(task.mTaskID) && task.mState == Finished)
        {
            Global.SendLuaMsg("task", 202, new TaskInfo.C_S_GetDailyTaskReward { nTaskId = task.mTaskID });
        }
        else if (task.mState == 1 && link is ["openui", _]) XmlDataParse.mInstance.OrNull()?.Link_OpenUIPanel(link);
        else if (task.mState == Finished && link is ["submitTask", _, ..]) XmlDataParse.mInstance.OrNull()?.Link_SubmitTask(link);
        else if (DisplayMap.mTarget is { Destroyed: false } player && player.CheckIsLeapState()) Global.mInterClient.OrNull()?.TaskClick(task.mTaskID, "");
    }

    private void ClickIf(Func<TaskData, bool> wanted)
    {
        if (taskData is { } task && wanted(task)) OnItemClick();
    }
}
