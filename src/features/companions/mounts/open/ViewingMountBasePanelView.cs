namespace Lantern;

public sealed partial class ViewingMountBasePanelView
{
    /// <summary>The player who was looked at last.</summary>
    public static uint TempId;
    public static InterGhost? mIg;
}
