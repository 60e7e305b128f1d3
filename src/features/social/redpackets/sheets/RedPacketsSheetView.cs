using LogicLibrary;
using RedPacket;

namespace Lantern;

public sealed partial class RedPacketsSheetView : CustomBehavior
{
    private const int GuildPacket = 1001, AllKinds = 0;

    private static readonly (string Name, int Job, int Gender, int Jade)[] Guests =
        [("Lin Yue", 101, 201, 31), ("Tao Anlan", 102, 200, 8), ("Fang Lie", 103, 200, 24)];

    public string Kind = "";

    public override void Init(object? param)
    {
        switch (Kind)
        {
            case "list":
                UIManager.OpenPanel(RedPacketRecordPanelView.panelName, AllKinds);
                break;
            case "send":
                // Who of the guild is online is known after an answer.
                ModelManager.Instance.Get<SendRedPacketPanelLogic>().RequestGuildNumberData();
                After(0.5f, Send);
                break;
            case "got":
                UIManager.OpenPanel(RobRedPacketGetPanelView.panelName, new Msg_S2C_RedPacket_Answer_Get
                {
                    nMoney = 31, nPacketType = SendRedPacketPanelLogic.redPacketType_1, nCfgId = GuildPacket, strSendRoleID = "0",
                });
                break;
            case "thanks":
                UIManager.OpenPanel(RedPacketThankPanelView.panelName, new Dictionary<string, object?> { ["nCfgID"] = GuildPacket });
                break;
            case "record":
                UIManager.OpenPanel(RobRedPacketRecordPanelView.panelName, new Msg_S2C_RedPacket_Answer_History
                {
                    strSenderName = "Kong Songbai", strContent = Global.GetTip("s_10"), nTotalNum = 5, nTotalMoney = 100,
                    subList = [.. Guests.Select(guest => new sRedPacketSubInfo { nMoney = guest.Jade, playerInfo = [Face(guest)] })],
                });
                break;
        }

        static void Send() => UIManager.OpenPanel(SendRedPacketPanelView.panelName, new Dictionary<string, object?>
        {
            ["Data"] = JsonDB.Get_player_red_packetDB(GuildPacket), ["MianJin"] = 1,
        });

        static sRedPacketPlayerInfo Face((string Name, int Job, int Gender, int Jade) guest) =>
            new() { strPlayerName = guest.Name, nJob = guest.Job, nGender = guest.Gender };
    }
}
