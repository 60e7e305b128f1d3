using LogicLibrary;
using RedPacket;

namespace Lantern;

/// <summary>A red packet of the list. A tap opens it, or shows who got how much.</summary>
public sealed partial class RedPacketRecordItemView : Component
{
    private const string Taken = "img_youbiao1", Empty = "img_hb_qgl", OfGuild = "img_hb_bqbang", OfNation = "img_hb_bqguo";
    private const int Grab = 103, Record = 104;

    public sRedPacketMainInfo selfData = new();

    /// <summary>Who sent it; none for a packet of nobody.</summary>
    public sRedPacketPlayerInfo? playerInfo;

    public SendRedPacketPanelLogic panelLogic => ModelManager.Instance.Get<SendRedPacketPanelLogic>();

    public void InitShowInfo(sRedPacketMainInfo packet)
    {
        (selfData, playerInfo) = (packet, packet.playerInfo.FirstOrDefault());
        // The last minute counts as one.
        Countdown.Start(timer_lbl, packet.nTime, HideItem, seconds => Global.GetTip("RedPacketRecord_Timer", (seconds + 59) / 60));
        SettingShowData(packet.nPacketType);
    }

    /// <summary>Packets of players and of the game are described in two tables. An unknown kind keeps what it showed.</summary>
    public void SettingShowData(int type)
    {
        var badge = type switch
        {
            SendRedPacketPanelLogic.redPacketType_1 => OfGuild,
            SendRedPacketPanelLogic.redPacketType_2 => OfNation,
            _ => "",
        };
        typeIcon_spr.SpriteName = badge;
        typeIcon_spr.Node.SetActive(badge.Length > 0);
        if (type is < 1 or > 6) return;
        if (playerInfo is not null || badge.Length == 0) name_lbl.Text = StringHelper.GetShortName(playerInfo?.strPlayerName) ?? "";
        var (name, picture) = SendRedPacketPanelLogic.IsSentByPlayers(type)
            ? panelLogic.GetPlayerRedPacketDb(selfData.nCfgId) is { } sent ? (sent._name, sent._pic) : default
            : panelLogic.GetRed_PacketDB(selfData.nCfgId) is { } given ? (given._typeneme, given._pic) : default;
        if (name is not null)
        {
            (redPacketName_lbl.Text, goldNum_lbl.Text) = (name, selfData.nTotalMoney.ToString());
            CommonTexture.Change(redPacket_tex, picture);
        }
        zhuFuYu_lbl.Text = selfData.strContent ?? "";
        SettingRedPacketState();
    }

    public void SettingRedPacketState()
    {
        var state = selfData.bGet ? Taken : selfData.nRemainCount < 1 ? Empty : "";
        get_go.SetActive(state.Length == 0);
        state_spr.SpriteName = state;
    }

    public void HideItem()
    {
        Node.SetActive(false);
        MsgDispatch.SendMsg(SendRedPacketPanelLogic.Expired, null);
    }

    public void ClickSelf()
    {
        if (!selfData.bGet && selfData.nRemainCount > 0) panelLogic.SendMsg(Grab, selfData.nPacketID);
        else panelLogic.SendMsg(Record, new Dictionary<string, object?> { ["RedPacketID"] = selfData.nPacketID });
    }

    public void GetClick() => panelLogic.SendMsg(Grab, selfData.nPacketID);
}
