using HelpSystem;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands what the server says of the assistance on to its hub and to the main screen.</summary>
public sealed class HelpUpgradeLogic : ModelBase
{
    public const string HelpButtonIsShow = "HelpButtonIsShowButton";
    public const string OpenPanelData_HelpBase = "HelpUpgradeBasePanelView_OpenPanel";
    public const string XuanShangItemUpdateData = "HelpTwoItemView_UpdateData";

    public void UpdateHelpButtonIsShow(S_C_ShowHelpSystem? button) => MsgDispatch.SendMsg(HelpButtonIsShow, button);

    public void UpdateOpenPanelData(S_C_OpenPanel? hub) => MsgDispatch.SendMsg(OpenPanelData_HelpBase, hub);

    public void UpdateXuanShangData(xuanShangInfo? call) => MsgDispatch.SendMsg(XuanShangItemUpdateData, call);
}
