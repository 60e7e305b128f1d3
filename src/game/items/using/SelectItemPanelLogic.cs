using Lantern;

namespace LogicLibrary;

/// <summary>A box has been opened of whose things the player may take one.</summary>
public sealed class SelectItemPanelLogic : ModelBase
{
    public const string TIP_SELECTITEMPANEL_TIP = "TIP_SELECTITEMPANEL_TIP";
    public const string TIP_SELECTITEMPANELBTNTIP = "TIP_SELECTITEMPANELBTNTIP";
    public const string ProtoName = "DisItem";

    public void UpdatePanelInfo(DisItem.Msg_S2C_DisItem_Optional_Award offer) => UIManager.OpenPanel(SelectItemPanelData.panelName, offer);
}
