using Lantern;

namespace DataLibrary;

/// <summary>Asks for the veins and hands the answers to their page.</summary>
public sealed class VeinPanelViewData : ModelBase
{
    public const string VienPaneOpenlInfo = "VeinPanelViewData_StarPulse1";
    public const string UpVienResult = "VeinPanelViewData_StarPulse2";
    public const string ResetSelectItem = "veinTypeBtnData_Click";
    public const string ClickItem = "Vein_ClickItem";
    public const string ProtoName = "StarPulse";

    public void Send_OpenInfo() => ToServer.StarPulse.StarVeins();

    public void Send_UpBtn(int id, int nClickType, int nGradeType) =>
        ToServer.StarPulse.OpenOrRaiseVein(new() { nAttriId = id, nClickType = nClickType, nGradeType = nGradeType });

    public void UpdateVeinPanelInfo(StarPulse.S_C_OpenPanel state) => MsgDispatch.SendMsg(VienPaneOpenlInfo, state, true);

    public void UpdateUpResultInfo(StarPulse.S_C_ClickButton result) => MsgDispatch.SendMsg(UpVienResult, result, true);
}
