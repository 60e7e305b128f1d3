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

    /// <param name="buys">What is missing is bought; a server that doesn't know the wish overlooks it.</param>
    public void Send_UpBtn(int id, int nClickType, int nGradeType, bool buys = false)
    {
        var ask = new StarPulse.C_S_ClickButton { nAttriId = id, nClickType = nClickType, nGradeType = nGradeType };
        if (buys) ask.nAutoBuy = 1;
        ToServer.StarPulse.OpenOrRaiseVein(ask);
    }

    public void UpdateVeinPanelInfo(StarPulse.S_C_OpenPanel state) => MsgDispatch.SendMsg(VienPaneOpenlInfo, state, true);

    public void UpdateUpResultInfo(StarPulse.S_C_ClickButton result) => MsgDispatch.SendMsg(UpVienResult, result, true);
}
