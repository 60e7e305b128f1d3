using LogicLibrary;
using RedPacket;

namespace Lantern;

/// <summary>The red packets that still hold something: opening them, and the way to send one.</summary>
public sealed partial class RedPacketRecordPanelView : CustomBehavior
{
    public const string panelName = "redpacketrecordpanel";

    private const int ListOfKind = 100, FreeSends = 107;

    /// <summary>As the server counts kinds; 0 for all.</summary>
    public int showRedPacketType;

    private int waiting;

    public SendRedPacketPanelLogic panelLogic => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    public override void Init(object? param)
    {
        if (!int.TryParse($"{param}", out showRedPacketType)) return;
        panelLogic.SendMsg(ListOfKind, showRedPacketType);
    }

    public void RefreshRedPacketListShow(Msg_S2C_RedPacket_Answer_List? list)
    {
        if (list is null) return;
        var open = list.packetList.Where(ConfirmInstantiate).Select(packet => new RedPacketMainInfoData { redPacketMainInfo = packet })
            .ToList();
        panelLogic.SortRedPacketList(open);
        // Else the next news, even of one that is gone, would lead him back to the top.
        waiting = Math.Max(waiting, open.Count(entry => !entry.redPacketMainInfo.bGet));
        Rows.Fill<RedPacketRecordItemView, RedPacketMainInfoData>(redPacketList_grid, redPacketItemPrefab, open,
            (row, entry) => row.InitShowInfo(entry.redPacketMainInfo));
        redPacketList_sv.ResetPosition();
        SettingNoTipsState();
    }

    public static bool ConfirmInstantiate(sRedPacketMainInfo? packet) => packet is { nRemainCount: > 0, nTime: > 0 };

    public void SettingNoTipsState() => none_tf.SetActive(!redPacketList_grid.Node.Children.Any(row => row.ActiveSelf));

    public void GetRefreshShow()
    {
        panelLogic.SendMsg(ListOfKind, showRedPacketType);
        panelLogic.SendMsg(FreeSends);
    }

    public void DeleteItemRefreshShow()
    {
        redPacketList_grid.Reposition();
        SettingNoTipsState();
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void SendClick() => SystemOpenUtil.OpenPanel(SendRedPacketSelectPanelView.Function);

    protected override void OnCreate()
    {
        this.Listen<Msg_S2C_RedPacket_Answer_List?>(SendRedPacketPanelLogic.ListCame, RefreshRedPacketListShow);
        this.Listen(SendRedPacketPanelLogic.Expired, DeleteItemRefreshShow);
        this.Listen(SendRedPacketPanelLogic.Refresh, GetRefreshShow);
        this.ListenRecord<Msg_S2C_RedPacket_Have>(48, 6, Follow);
    }

    /// <summary>A packet that is given while somebody looks at the list appears on it.</summary>
    private void Follow(Msg_S2C_RedPacket_Have news)
    {
        if (news.nNum > waiting) panelLogic.SendMsg(ListOfKind, showRedPacketType);
        waiting = news.nNum;
    }
}
