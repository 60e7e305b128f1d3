using Lantern;

namespace DataLibrary;

/// <summary>Hands the counts of the day on to the daily page.</summary>
public sealed class DailyTaskPanelViewData : ModelBase
{
    public const string UpdateTaskPanel = "DailyTaskPanelViewData_UpdateTaskPanel";
    public const string ClickTaskTypeItem = "DailyTaskPanelViewData_ClickTaskTypeItem";

    public void UpdateDailyTaskPanel(TaskInfo.S_C_OpenDailyPanel? panel) => MsgDispatch.SendMsg(UpdateTaskPanel, panel, true);
}
