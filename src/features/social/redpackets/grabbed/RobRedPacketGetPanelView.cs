using System.Globalization;
using LogicLibrary;
using RedPacket;

namespace Lantern;

/// <summary>How much was in the share that the player drew.</summary>
public sealed partial class RobRedPacketGetPanelView : CustomBehavior
{
    public const string panelName = "robredpacketgetpanel";

    private Msg_S2C_RedPacket_Answer_Get drawn = new();

    public override void Init(object? param)
    {
        drawn = param as Msg_S2C_RedPacket_Answer_Get ?? new();
        titleInfo_lbl.Text = Global.GetTip("RedPacket_GetTip", drawn.nMoney);
        var fromPlayer = drawn.nPacketType is SendRedPacketPanelLogic.redPacketType_1 or SendRedPacketPanelLogic.redPacketType_2;
        // Nobody thanks himself.
        thank_go.SetActive(fromPlayer && My.Character.roleID.ToString(CultureInfo.InvariantCulture) != drawn.strSendRoleID);
        send_go.SetActive(fromPlayer);
        buttons_grid.Reposition();
        if (param is not null) MsgDispatch.SendMsg(SendRedPacketPanelLogic.Refresh, null);
    }

    public void ThankClick()
    {
        MaskCloseClick();
        SendRedPacketPanelLogic.Open(RedPacketThankPanelView.panelName, new Dictionary<string, object?>
        {
            ["RedPacketID"] = drawn.nPacketID, ["nCfgID"] = drawn.nCfgId, ["RedPacketType"] = drawn.nPacketType,
            ["SendRoleID"] = drawn.strSendRoleID,
        });
    }

    public void SendClick()
    {
        MaskCloseClick();
        SystemOpenUtil.OpenPanel(SendRedPacketSelectPanelView.Function);
    }

    public void MaskCloseClick() => UIManager.GetInstance().Close(panelName);
}
