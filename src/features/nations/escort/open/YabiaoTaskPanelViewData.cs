namespace Lantern;

/// <summary>The player's own carriage.</summary>
public static partial class YabiaoTaskPanelViewData
{
    /// <summary>Where it stands; none when he has none.</summary>
    public static (string Map, int X, int Y)? carPos;

    public static EscortItem.EscortCarInfo? carInfo;

    /// <summary>The kind of person to whom it is handed in.</summary>
    public static int finishTaskNPCId => 0;
}
