using LogicLibrary;
using RedPacket;

namespace Lantern;

/// <summary>Which red packet to send: those for the guild, and those for the nation.</summary>
public sealed partial class SendRedPacketSelectPanelView : CustomBehavior
{
    public const string panelName = "sendredpacketselectpanel";
    public const int Function = Functions.RedPackets;

    private const int FreeSends = 107, Help = 70, GivenToday = 113;

    /// <summary>Hundredths of the list that an arrow moves, and how fast.</summary>
    private const int Stride = 15;
    private const float Speed = 15, Near = 0.005f;

    private static readonly int[] Kinds = [SendRedPacketPanelLogic.redPacketType_1, SendRedPacketPanelLogic.redPacketType_2];

    /// <summary>The kind of packets on the page; -1 before the first.</summary>
    public int curType = -1;

    /// <summary>By kind.</summary>
    public readonly Dictionary<int, SendRedPacketPanelNode> sendRedPacketDatas = [];

    private Choice tabs = null!;
    private float? scrollBarTargetPos;

    public SendRedPacketPanelLogic panelLogic => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    public override void Init(object? param)
    {
        RefreshGoldShow();
        panelLogic.SendMsg(FreeSends);
        tabs.Choose(0);
    }

    public void RefreshGoldShow()
    {
        gold_lbl.Text = StringHelper.GetMoneyShortNum(ItemUtil.CountItemNumber(Money.Jade), 0);
        integral_lbl.Text = StringHelper.GetMoneyShortNum(ItemUtil.CountItemNumber(Money.PacketPoints), 0);
    }

    public void RefreshShowRedPacketType(int showType) => tabs.Choose(showType == SendRedPacketPanelLogic.redPacketType_2 ? 1 : 0);

    public void RefreshRedPacketListShow()
    {
        scrollBarTargetPos = null;
        var packets = panelLogic.GetCurPlayerRedPacketDb(curType);
        Rows.Fill<RedPacketSelectItemView, player_red_packetDB>(list_grid, redPacketItemPrefab, packets, (row, packet) =>
        {
            row.InitShowInfo(packet);
            row.RefreshMianJinState(sendRedPacketDatas.GetValueOrDefault(curType));
        });
        redPacketList_sv.ResetPosition();
        var turns = redPacketList_sv.Bounds.Width > redPacketList_sv.Panel.Area.Width;
        leftBtn_go.SetActive(turns);
        rightBtn_go.SetActive(turns);
    }

    public void RefreshRedPacketFreeMoneyNums(Msg_S2C_RedPacket_SendPanel? free)
    {
        if (free is null) return;
        foreach (var node in free.data.Where(node => Kinds.Contains(node.nPacketType))) sendRedPacketDatas[node.nPacketType] = node;
        foreach (var row in list_grid.Node.Children.Where(row => row.ActiveSelf))
        {
            row.Get<RedPacketSelectItemView>()!.RefreshMianJinState(sendRedPacketDatas.GetValueOrDefault(curType));
        }
    }

    public void HelpClick() => Global.ShowHelp(Help);

    public void RankClick() => SystemOpenUtil.OpenPanel(Functions.Rankings, GivenToday);

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void LeftBtnClick() => scrollBarTargetPos = Math.Max(0, Page - 1) * Stride / 100f;

    public void RightBtnClick() => scrollBarTargetPos = Math.Min(1, (Page + 1) * Stride / 100f);

    protected override void OnCreate()
    {
        tabs = new Choice([guild_go, nation_go], page =>
        {
            curType = Kinds[page];
            RefreshRedPacketListShow();
        });
        panelLogic.RequestGuildNumberData();
        this.Listen(InterProtocol.cNotifyGameMoneyChange, RefreshGoldShow);
        this.Listen(InterProtocol.cNotifyItemChange, RefreshGoldShow);
        this.Listen<Msg_S2C_RedPacket_SendPanel?>(SendRedPacketPanelLogic.FreeSendsCame, RefreshRedPacketFreeMoneyNums);
    }

    protected override void OnUpdate()
    {
        if (scrollBarTargetPos is not { } target) return;
        var value = float.Lerp(listScrollBar.Value, target, Math.Min(1, Clock.Delta * Speed));
        var arrived = Math.Abs(value - target) < Near;
        listScrollBar.Value = arrived ? target : value;
        if (arrived) scrollBarTargetPos = null;
    }

    private int Page => (int)(listScrollBar.Value * 100) / Stride;
}
