namespace Lantern;

public sealed partial class GodPowerEquipPanelData
{
    /// <summary>The player who was looked at last.</summary>
    public static uint curPlayerId;
    public static long curPlayerRoleId;
}
