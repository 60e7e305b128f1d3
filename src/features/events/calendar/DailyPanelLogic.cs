using Activitywindow;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands on what the server says of the calendar, and knows which activities errand tokens can finish.</summary>
public sealed class DailyPanelLogic : ModelBase
{
    public const string DailyPanel_Data = "DailyPanelLogic_DailyPanel_Data";
    public const string ActivePoint_Data = "DailyPanelLoigc_ActivePoint_Data";
    public const string SomeActivity_Data = "DailyPanelLogic_SomeActivity_Data";
    public const string MiaoRenWuOneKeyPerform_Data = "DailPanelLogic_MiaoRenWuOneKeyPerform_Data";

    public static readonly List<CalendarEntry> MiaoRenwuList = [];

    public void UpdateDailyPanelData(Display_panel? page) => MsgDispatch.SendMsg(DailyPanel_Data, page);

    public void UpdateActivePointData(HuoYueDu? bar) => MsgDispatch.SendMsg(ActivePoint_Data, bar);

    public void UpdateSomeActivityData(DisplayInfo? activity) => MsgDispatch.SendMsg(SomeActivity_Data, activity);

    /// <summary>For scripts.</summary>
    public void UpdateMiaoRenWuOneKeyPerform(object? cmd) { }

    /// <summary>What is not done yet as far as is known. The page leaves out what is above his level when it opens.</summary>
    public static void ListErrands(IEnumerable<CalendarEntry> daily)
    {
        MiaoRenwuList.Clear();
        var timed = JsonDB.bigdealDBDict.Values.Where(row => row._view == "1").Select(row => new CalendarEntry(row));
        MiaoRenwuList.AddRange(daily.Concat(timed).Where(entry => entry is { TakesErrands: true, taskState: not 1 }));
    }
}
