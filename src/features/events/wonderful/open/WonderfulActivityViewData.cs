using Lantern;

namespace DataLibrary;

/// <summary>The events of a young server.</summary>
public partial class WonderfulActivityViewData : ModelBase
{
    /// <summary>What the main screen shows of the first seven days; none until the server has told.</summary>
    public QiTianLe.S_C_MainPanelDisPlay? sevenDayFunInfo;

    public static bool HasSevenDayTasks => ModelManager.Instance.Get<WonderfulActivityViewData>().sevenDayFunInfo is { taskList.Count: > 0 };
}
