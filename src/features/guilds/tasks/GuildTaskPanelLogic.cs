using Lantern;

namespace LogicLibrary;

/// <summary>Hands the day's bounties and guild quests to the older page of both.</summary>
public sealed class GuildTaskPanelLogic : ModelBase
{
    public const string UpdateRewardTask_Data = "GuildTaskPanelLogic_UpdateRewardTask_Data";
    public const string UpdateGuildTask_Data = "GuildTaskPanelLoigc_UpdateRewardTask_Data";

    public void UpdateRewardTaskData(TaskInfo.TaskInfo? data) => MsgDispatch.SendMsg(UpdateRewardTask_Data, data, true);

    public void UpdateGuildTaskData(TaskInfo.TaskInfo? data) => MsgDispatch.SendMsg(UpdateGuildTask_Data, data, true);
}
