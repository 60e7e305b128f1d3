namespace Lantern;

/// <summary>Names what the welfare window tells when another page is chosen.</summary>
public sealed class FuLiPanelLogic : ModelBase
{
    public const string FULIPANELDATA_LEFT_CLICK = "FuLiPanelData_Left_Click";
}
