using Lantern;
using PeakednessFight;

namespace LogicLibrary;

/// <summary>Hands on what the server tells of the peak fight.</summary>
public sealed partial class DianFengPanelLogic : ModelBase
{
    public const string DianFengPanelData_UpdateSignUpPlayerInfo = "DianFengPanelData_UpdateSignUpPlayerInfo";
    public const string DianFengPanelData_UpdateSignUpStatus = "DianFengPanelData_UpdateSignUpStatus";
    public const string DianFengPanelData_UpdateFieldInfo = "DianFengPanelData_UpdateFieldInfo";
    public const string DianFengPanelData_UpdateTeamInfo = "DianFengPanelData_UpdateTeamInfo";
    public const string DianFengPanelData_UpdateEndInfo = "DianFengPanelData_UpdateEndInfo";
    public const string DianFengPanelData_OpenPanel = "DianFengPanelData_OpenPanel";
    public const string DianFengPanelData_FirstState = "DianFengPanelData_FirstState";
    public const string DianFengPanelData_CountDown = "DianFengPanelData_CountDown";

    public void UpdateSignUpPlayerInfo(Msg_S2C_GetSignUpPlayerInfo match) =>
        MsgDispatch.SendMsg(DianFengPanelData_UpdateSignUpPlayerInfo, match);

    public void UpdateSignUpStatus(Msg_S2C_SignUpStatus status) => MsgDispatch.SendMsg(DianFengPanelData_UpdateSignUpStatus, status);

    public void UpdateFieldInfo(Msg_S2C_FieldInfo field) => MsgDispatch.SendMsg(DianFengPanelData_UpdateFieldInfo, field);

    public void UpdateTeamInfo(Msg_S2C_UpdateTeamInfo teams) => MsgDispatch.SendMsg(DianFengPanelData_UpdateTeamInfo, teams);

    public void UpdateEndInfo(Msg_S2C_EndInfo end) => MsgDispatch.SendMsg(DianFengPanelData_UpdateEndInfo, end);

    public void UpdateOpenPanel(Msg_S2C_PanelInfo info) => MsgDispatch.SendMsg(DianFengPanelData_OpenPanel, info);

    public void UpdateFirstState(Msg_S2C_GetFirstWinAwardResult result) => MsgDispatch.SendMsg(DianFengPanelData_FirstState, result);

    /// <summary>Its text is shown nowhere.</summary>
    public void UpdateSignUpPercent(Msg_S2C_SiginUpPercent percent)
    {
    }
}
