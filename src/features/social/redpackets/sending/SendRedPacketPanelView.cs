using LogicLibrary;

namespace Lantern;

/// <summary>How much goes into a red packet, for how many, and with which words.</summary>
public sealed partial class SendRedPacketPanelView : CustomBehavior
{
    public const string panelName = "sendredpacketpanel";

    private const int Send = 102;

    /// <summary>Nothing can be set or sent without one.</summary>
    public player_red_packetDB? curPlayerRedPacketDb;

    public int nReduceTimes;

    private CountChooser people = null!;

    /// <summary>The pad tells everybody what is typed; this says whether the sum is meant.</summary>
    private object? sumRequest;
    private bool typesSum;
    private int totalMoney = 1;

    public SendRedPacketPanelLogic panelLogic => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    public int PackNum => people.Value;

    public int TotalMoney
    {
        get => totalMoney;
        set => goldNum_lbl.Text = (totalMoney = value).ToString();
    }

    public static int mDiamond => (int)Math.Min(int.MaxValue, ItemUtil.CountItemNumber(Money.Jade));

    /// <param name="param">"Data" is a row of <c>player_red_packet</c>, "MianJin" how many sends at the lower price are left.</param>
    public override void Init(object? param)
    {
        if (BusParam.Get(param, "Data") is not player_red_packetDB packet) return;
        curPlayerRedPacketDb = packet;
        nReduceTimes = BusParam.Get<int>(param, "MianJin");
        title_lbl.Text = packet._title;
        CommonTexture.Change(packet_tex, packet._pic);
        mianDan_lbl.Text = Global.GetTip("SendRedPacket_MianDanTip", packet._reductMoney);
        mianDan_go.SetActive(nReduceTimes > 0);
        ShowGuild(packet._type == SendRedPacketPanelLogic.redPacketType_1);
        TotalMoney = packet._money;
        people.Min = packet._minNum;
        people.Show(packet._minNum, packet._maxNum);
        ShowWinItems(packet);
    }

    public void GameMoneyChange() => yongYouNum_lbl.Text = StringHelper.GetMoneyShortNum(mDiamond, 0);

    public void RedPacketInputClick()
    {
        if (curPlayerRedPacketDb is not null) people.OpenPad();
    }

    public void GoldInputClick()
    {
        if (curPlayerRedPacketDb is not { _moneyInput: < 1 } packet) return;
        sumRequest = new Dictionary<string, object?>
        {
            ["default"] = TotalMoney, ["min"] = Math.Min(packet._money, mDiamond), ["max"] = mDiamond, ["pos"] = goldInput_go.Position,
            ["outMinTips"] = Global.GetTip("PACKET_TOTAL", packet._money),
        };
        MsgDispatch.SendMsg(LocalMsgType.NUM_KEY_BOARD, sumRequest, true);
    }

    public void JianClick() => people.Less();

    public void AddClick() => people.More();

    public void SendClick()
    {
        if (curPlayerRedPacketDb is { } packet)
        {
            if (TotalMoney > mDiamond) Global.Alert("SendRedPacket_NotEnough", true);
            else
            {
                panelLogic.SendMsg(Send, new Dictionary<string, object?>
                {
                    ["RedPacketType"] = packet._type, ["TotalMoney"] = TotalMoney, ["Count"] = PackNum, ["redPacketId"] = packet._id,
                    ["Content"] = redPacketDesc.Value.Length > 0 ? redPacketDesc.Value : redPacketDesc.DefaultText,
                });
            }
        }
        ClosePanel();
    }

    public void CloseClick() => ClosePanel();

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        people = CountChooser.Of(redPacketInput_go, redPacketNum_lbl, jian_go, add_go);
        people.Show(1, 1);
        TotalMoney = 1;
        redPacketDesc.DefaultText = Global.GetTip("s_10");
        GameMoneyChange();
        this.Listen("GetGuildMemberEnd", ShowOnline);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen(InterProtocol.cNotifyItemChange, GameMoneyChange);
        this.Listen<object?>(LocalMsgType.NUM_KEY_BOARD, request => typesSum = request is not null && request == sumRequest);
        this.Listen<int>(NumkeyboardLogic.CompleteEnter, sum =>
        {
            if (typesSum) TotalMoney = Math.Min(mDiamond, sum);
        });
        foreach (EventId gone in new EventId[]
        {
            InterProtocol.cNotifyMapLeave, InterProtocol.cNotifySessionClosed, LocalMsgType.BACKLOGIN, LocalMsgType.BACKSELECTCHAR,
        })
        {
            this.Listen(gone, ClosePanel);
        }
        this.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != 0) ClosePanel();
        });
    }

    private void ShowGuild(bool isTheirs)
    {
        renShuInfo_go.SetActive(isTheirs);
        if (!isTheirs) return;
        var members = My.Session.mGuildList.GetValueOrDefault(My.Character.mGuildName)?.mMemberNumber ?? 0;
        renShuL_lbl.Text = Global.GetTip("SendRedPacket_GuildNum", members);
        ShowOnline();
        // Else it counts those who were online when he last saw his guild, or nobody.
        SendRedPacketPanelLogic.AskWhoIsOnline();
    }

    private void ShowOnline() => renShuR_lbl.Text = Global.GetTip("SendRedPacket_LineNum", panelLogic.GetGuildLineNumberNum());

    private void ShowWinItems(player_red_packetDB packet)
    {
        jiangLi_go.SetActive(packet._giveAwards.Length > 0);
        ItemCell.Fill(winItem_grid, AwardText.Read(packet._giveAwards));
    }
}
