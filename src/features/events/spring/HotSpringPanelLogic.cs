using Lantern;
using Sauna;

namespace LogicLibrary;

/// <summary>Hands what comes from the hot spring to its panels, and shows invitations into a boat.</summary>
public sealed class HotSpringPanelLogic : ModelBase
{
    public const string HotSpringLeftPanelData_UpdateMainInfo = "HotSpringLeftPanelData_UpdateMainInfo";
    public const string HotSpringLeftPanelData_UpdateExpInfo = "HotSpringLeftPanelData_UpdateExpInfo";
    public const string HotSpringLeftPanelData_UpdateBossTimeInfo = "HotSpringLeftPanelData_UpdateBossTimeInfo";
    public const string HotSpringCloseBoatData_UpdateBoatInfo = "HotSpringCloseBoatData_UpdateBoatInfo";
    public const string HotSpringSelectPlayerPnaelData_UpdateSelectPlayerInfo = "HotSpringSelectPlayerPnaelData_UpdateSelectPlayerInfo";
    public const string protoFileName = "sauna";
    public const string invitedDouble = "TIP_HOTSPRING_INVITED_DOUBLE";

    private const int ForGood = -1, SecondsToDecide = 10, BoatBits = 31;

    public static bool IsHeld(BoatInfo? boat) => boat is { remainTime: ForGood or >= 1 };

    internal static string TimeLeft(int seconds) => Global.GetTip("F_I_P_D_11364") + TimeFormatHelper.ConvertTime(seconds, false, false);

    public void UpdateMainInfo(Msg_S2C_Sauna_Update_Main_Info msg) => MsgDispatch.SendMsg(HotSpringLeftPanelData_UpdateMainInfo, msg);

    public void UpdateExpInfo(Msg_S2C_Sauna_Update_Exp_Info msg) => MsgDispatch.SendMsg(HotSpringLeftPanelData_UpdateExpInfo, msg);

    /// <summary>Whoever says nothing accepts.</summary>
    public void ShowInvitedWindow(Msg_S2C_Sauna_Be_Notify_Love msg) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Text = Global.GetTip(invitedDouble, StringHelper.GetShortName(msg.strSrcRoleName) ?? ""),
        nCountDown = SecondsToDecide,
        RCallBack = () => ToServer.sauna.AcceptBathingPartner(new() { strInviteRoleID = msg.strSrcRoleID }),
    });

    public void UpdateSelectPlayerInfo(Msg_S2C_Sauna_Send_Can_Love_List msg) =>
        MsgDispatch.SendMsg(HotSpringSelectPlayerPnaelData_UpdateSelectPlayerInfo, msg);

    public void UpdateBossTimeInfo(Msg_S2C_Send_BossRefreshTime msg) => MsgDispatch.SendMsg(HotSpringLeftPanelData_UpdateBossTimeInfo, msg);

    /// <summary>The left panel has gone, and an open boat panel goes with it.</summary>
    public void SetPlayerBoatMsg() => MsgDispatch.SendMsg(HotSpringCloseBoatData_UpdateBoatInfo);

    /// <summary>For scripts: whether a set of boats, a bit for each from 1 on, has this one.</summary>
    public bool CheckHasBoat(int boatMsg, int boatId) => boatId is >= 1 and <= BoatBits && (boatMsg & (1 << (boatId - 1))) != 0;

    public bool CheckHasAllBoat(int boatMsg) => JsonDB.sauna_boatDBDict.Keys.All(boat => CheckHasBoat(boatMsg, boat));
}
