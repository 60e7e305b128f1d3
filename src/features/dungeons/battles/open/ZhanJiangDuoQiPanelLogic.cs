using GrabFlagWar;
using Lantern;

namespace LogicLibrary;

/// <summary>The flag war as the server tells it: opens the search and the match, and hands the battle on.</summary>
public sealed partial class ZhanJiangDuoQiPanelLogic : ModelBase
{
    public const string DuoQiPanelData_UpdateFieldInfo = "DuoQiPanelData_UpdateFieldInfo";
    public const string DuoQiPanelData_UpdateTeamInfo = "DuoQiPanelData_UpdateTeamInfo";
    public const string DuoQiPanelData_UpdateEndInfo = "DuoQiPanelData_UpdateEndInfo";
    public const string DuoQiPanelData_UpdateSignUpPercent = "DuoQiPanelData_UpdateSignUpPercent";
    public const string DuoQiPanelData_CountDown = "DuoQiPanelData_CountDown";

    public const string RefreshPlayerInfo = "RefreshPlayerInfo";

    private const int Function = 107223, OverModels = 1000;
    private const string Search = "zhanjiangduoqimatchpanel", Match = "zhanjiangmatchsuccesspanel";

    /// <summary>He comes from a match, and the main screen shall count down to its start.</summary>
    public static bool showCutDownTimeIs;

    /// <summary>Whether the match stands on the screen.</summary>
    public bool GetMatchSuccessPanelState { get; set; }

    public void UpdateSignUpStatus(Msg_S2C_SignUpStatus cmd)
    {
        MyDebugLog($"报名状态=={cmd.nStatus}");
        if (cmd.nStatus == 1) UIManager.OpenPanel(Search, Function);
        else if (cmd.nStatus == -1)
        {
            UIManager.GetInstance().Close(Search);
            Global.Alert(Global.GetTip("TIP_MATCH_OVER"));
        }
    }

    public void UpdateSignUpPlayerInfo(Msg_S2C_GetSignUpPlayerInfo match)
    {
        MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
        if (GetMatchSuccessPanelState) MsgDispatch.SendMsg(RefreshPlayerInfo, match);
        else UIManager.GetInstance().Open(Match, match, OverModels);
    }

    public void UpdateFieldInfo(Msg_S2C_FieldInfo field) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateFieldInfo, field);

    public void UpdateTeamInfo(Msg_S2C_UpdateTeamInfo teams) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateTeamInfo, teams);

    public void UpdateEndInfo(Msg_S2C_EndInfo end) => MsgDispatch.SendMsg(DuoQiPanelData_UpdateEndInfo, end);

    /// <summary>Its text is shown nowhere.</summary>
    public void UpdateSignUpPercent(Msg_S2C_SiginUpPercent percent)
    {
    }

    public void MyDebugLog(string content) => LoggerHelper.Debug("斩将夺旗==" + content);

    public void MyDebugError(string content) => LoggerHelper.Info("斩将夺旗==" + content, isShowStack: true);
}
