using RedPacket;

namespace Lantern;

/// <summary>Who got how much of a red packet, and what is left.</summary>
public sealed partial class RobRedPacketRecordPanelView : CustomBehavior
{
    public const string panelName = "robredpacketrecordpanel";

    public override void Init(object? param) => RefreshPanelShowInfo(param as Msg_S2C_RedPacket_Answer_History);

    public void RefreshPanelShowInfo(Msg_S2C_RedPacket_Answer_History? record)
    {
        if (record is null) return;
        sendName_lbl.Text = StringHelper.GetShortName(record.strSenderName) ?? "";
        redPacketDesc_lbl.Text = record.strContent ?? "";
        Rows.Fill<RobRedPacketItemView, sRedPacketSubInfo>(list_grid, ItemPrefab, record.subList, (row, share) => row.InitShowInfo(share));
        infoR_lbl.Text = Global.GetTip("RedPacketRecord_YuNum", record.nTotalNum - record.subList.Count, record.nTotalNum);
        var left = record.nTotalMoney - record.subList.Sum(share => share.nMoney);
        infoL_lbl.Text = Global.GetTip("RedPacketRecord_YuMoney", left, record.nTotalMoney);
        list_sv.ResetPosition();
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void MaskClick() => CloseClick();
}

/// <summary>Somebody who drew a share.</summary>
public sealed partial class RobRedPacketItemView : Component
{
    public void InitShowInfo(sRedPacketSubInfo share)
    {
        goldNum_lbl.Text = share.nMoney.ToString();
        if (share.playerInfo.FirstOrDefault() is not { } player) return;
        Icon.Set(headIcon_spr, Global.GetPlayerHeadIconName(player.nHeadIcon, player.nGender, player.nJob, false));
        roleName_lbl.Text = StringHelper.GetShortName(player.strPlayerName) ?? "";
    }
}
