using Lantern;

namespace DataLibrary;

/// <summary>Hands what the server says of bounties and guild quests on to their pages.</summary>
public sealed class TaskPanelViewData : ModelBase
{
    public const string UpdateRewardTask_Data = "TaskPanelViewData_UpdateRewardTask_Data";
    public const string UpdateGuildTask_Data = "TaskPanelViewData_UpdateGuildTask_Data";

    // Keys of texts.

    public const string TIP_MAIN_TASK_NONEWTIP = nameof(TIP_MAIN_TASK_NONEWTIP);
    public const string TIP_MAIN_TASK_NOTASKTIP = nameof(TIP_MAIN_TASK_NOTASKTIP);
    public const string TIP_MAIN_TASK_NEEDLEVELTIP = nameof(TIP_MAIN_TASK_NEEDLEVELTIP);
    public const string TIP_GUILD_TASK_NOGUILD_TIP = nameof(TIP_GUILD_TASK_NOGUILD_TIP);
    public const string TIP_GUILD_REWARD_LEFTTIP = nameof(TIP_GUILD_REWARD_LEFTTIP);
    public const string TIP_GUILD_REWARD_DOWNTIP = nameof(TIP_GUILD_REWARD_DOWNTIP);
    public const string TIP_GUILD_REWARD_FINISHNUM = nameof(TIP_GUILD_REWARD_FINISHNUM);
    public const string TIP_GUILD_REWARD_FINISHTIP = nameof(TIP_GUILD_REWARD_FINISHTIP);
    public const string TIP_GUILD_RWWARD_ONEKEYTIP = nameof(TIP_GUILD_RWWARD_ONEKEYTIP);

    public void UpdateRewardTaskData(TaskInfo.TaskInfo? data) => MsgDispatch.SendMsg(UpdateRewardTask_Data, data, true);

    public void UpdateGuildTaskData(TaskInfo.TaskInfo? data) => MsgDispatch.SendMsg(UpdateGuildTask_Data, data, true);
}
