using LogicLibrary;
using RedPacket;

namespace Lantern;

/// <summary>A red packet that can be sent. Choosing it asks how much goes into it.</summary>
public sealed partial class RedPacketSelectItemView : Component
{
    private const int AnyPacket = 1325, NationPackets = 132502;

    public player_red_packetDB curPlayerRedPacketDb = null!;

    /// <summary>How often he may still send one at the lower price.</summary>
    public int nReduceTimes;

    public void InitShowInfo(player_red_packetDB packet)
    {
        curPlayerRedPacketDb = packet;
        CommonTexture.Change(redPacketIcon_tex, packet._pic);
        mianJin_lbl.Text = Global.GetTip("RedPacketSI_PriceTip", packet._reductMoney);
        (redPacketName_lbl.Text, goldNum_lbl.Text) = (packet._name, packet._money.ToString());
        ItemCell.Fill(winItemList_grid, AwardText.Read(packet._giveAwards));
    }

    public void RefreshMianJinState(SendRedPacketPanelNode? free)
    {
        nReduceTimes = free?.nReduceTimes ?? 0;
        mianJin_go.SetActive(nReduceTimes > 0);
    }

    public void ClickSelf()
    {
        var forGuild = curPlayerRedPacketDb._type == SendRedPacketPanelLogic.redPacketType_1;
        if (!HasLevel(AnyPacket) || !HasLevel(forGuild ? SendRedPacketSelectPanelView.Function : NationPackets)) return;
        if (forGuild && !GuildUtil.IsInGuild())
        {
            Global.Alert("RedpacketMainPanel_Tip_1", true);
            return;
        }
        SendRedPacketPanelLogic.Open(SendRedPacketPanelView.panelName, new Dictionary<string, object?>
        {
            ["MianJin"] = nReduceTimes, ["Data"] = curPlayerRedPacketDb,
        });
    }

    private bool HasLevel(int function)
    {
        var needed = JsonDB.Get_system_openDB(function)?._t_level_active ?? 0;
        if (My.Character.mLevel >= needed) return true;
        Global.Alert("RedpacketMainPanel_Tip_2", true, needed, curPlayerRedPacketDb._title);
        return false;
    }
}
