namespace Lantern;

/// <summary>What the server has told about running events.</summary>
public partial class WonderfulActivityViewData : ModelBase
{
    /// <summary>The feast of the first seven days has something to show on the main screen.</summary>
    public static bool HasSevenDayTasks;
}
