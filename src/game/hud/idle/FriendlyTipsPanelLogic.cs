using Lantern;

namespace LogicLibrary;

public sealed class FriendlyTipsPanelLogic : ModelBase
{
    public const string AutoPushPanelInfo = "FriendlyTipsPanelLogic_AutoPushPanelInfo";

    public void SetApfMainPanelInfo(AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo record) =>
        MsgDispatch.SendMsg(AutoPushPanelInfo, record, true);
}
