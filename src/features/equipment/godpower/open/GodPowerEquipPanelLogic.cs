using Lantern;

namespace DataLibrary;

/// <summary>What the server has told of equipment with god power; none until it has.</summary>
public partial class GodPowerEquipPanelLogic : ModelBase
{
    public GodPowerEquip.S_C_EnterGameSendData? godPowerEquipData;

    /// <summary>Of the player who is looked at.</summary>
    public GodPowerEquip.ResGodPowerData? otherPlayerData;
}
