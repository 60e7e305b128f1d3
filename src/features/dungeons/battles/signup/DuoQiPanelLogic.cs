using GrabFlagWar;
using Lantern;

namespace LogicLibrary;

/// <summary>For scripts: shows the search and the match of the flag war on its page, in place of the panels over it.</summary>
public sealed partial class DuoQiPanelLogic : ModelBase
{
    public const string DuoQiPanelData_UpdateSignUpPlayerInfo = "DuoQiPanelData_UpdateSignUpPlayerInfo";
    public const string DuoQiPanelData_UpdateSignUpStatus = "DuoQiPanelData_UpdateSignUpStatus";
    public const string DuoQiPanelData_UpdateFieldInfo = "DuoQiPanelData_UpdateFieldInfo";
    public const string DuoQiPanelData_UpdateTeamInfo = "DuoQiPanelData_UpdateTeamInfo";
    public const string DuoQiPanelData_UpdateEndInfo = "DuoQiPanelData_UpdateEndInfo";
    public const string DuoQiPanelData_CountDown = "DuoQiPanelData_CountDown";

    public void UpdateSignUpPlayerInfo(Msg_S2C_GetSignUpPlayerInfo match) =>
        MsgDispatch.SendMsg(DuoQiPanelData_UpdateSignUpPlayerInfo, match);

    public void UpdateSignUpStatus(Msg_S2C_SignUpStatus status) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateSignUpStatus, status);

    public void UpdateFieldInfo(Msg_S2C_FieldInfo field) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateFieldInfo, field);

    public void UpdateTeamInfo(Msg_S2C_UpdateTeamInfo teams) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateTeamInfo, teams);

    public void UpdateEndInfo(Msg_S2C_EndInfo end) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateEndInfo, end);

    public void UpdateSignUpPercent(Msg_S2C_SiginUpPercent percent)
    {
    }
}
