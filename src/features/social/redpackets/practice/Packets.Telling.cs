using RedPacket;

namespace Lantern.Practice;

// What players are told of red packets.
public sealed partial class Packets
{
    [Answer("red_packet", 100)]
    private void List(Player player, string kind)
    {
        _ = int.TryParse(kind, out var wanted);
        var open = Book.All.Where(packet => packet.SharesLeft > 0 && IsFor(player, packet));
        if (wanted != 0) open = open.Where(packet => (int)packet.Kind == wanted);
        player.Tell(new Msg_S2C_RedPacket_Answer_List
        {
            nPacketType = wanted, packetList = [.. open.Select(packet => Entry(player, packet))],
        });
    }

    [Answer("red_packet", 104)]
    private void Record(Player player, Msg_C2S_RedPacket_Notify_History ask)
    {
        if (Book.Find(ask.nPacketID) is { } packet && IsFor(player, packet)) TellRecord(player, packet);
    }

    [Answer("red_packet", 107)]
    private void TellFree(Player player)
    {
        player.Tell(new Msg_S2C_RedPacket_SendPanel { data = [Of(PacketKind.Guild), Of(PacketKind.Nation)] });

        SendRedPacketPanelNode Of(PacketKind kind) => new() { nPacketType = (int)kind, nReduceTimes = FreeSends(player, kind) };
    }

    private void TellRecord(Player player, Packet packet)
    {
        var drawn = packet.Drawn.Select(share => new sRedPacketSubInfo { nMoney = share.Money, playerInfo = [FaceOf(share.Role)] });
        player.Tell(new Msg_S2C_RedPacket_Answer_History
        {
            strSenderName = FaceOf(packet.Sender).strPlayerName, strContent = packet.Words, nSelfMoney = packet.ShareOf(player)?.Money ?? 0,
            nTotalNum = packet.Shares, nTotalMoney = packet.Total, subList = [.. drawn],
        });
    }

    private sRedPacketMainInfo Entry(Player player, Packet packet) => new()
    {
        nPacketID = packet.Id, nPacketType = (int)packet.Kind, nTime = packet.Ends - World.Seconds, strContent = packet.Words,
        nRemainCount = packet.SharesLeft, bGet = packet.ShareOf(player) is not null, nCfgId = packet.Row, nTotalMoney = packet.Total,
        playerInfo = [FaceOf(packet.Sender)],
    };

    /// <summary>The icon on his main screen says that something waits.</summary>
    private void TellWaiting(Player player)
    {
        if (player.Client is null || !Serves(player)) return;
        player.Tell(new Msg_S2C_RedPacket_Have
        {
            nNum = Book.All.Count(packet => packet.SharesLeft > 0 && packet.ShareOf(player) is null && IsFor(player, packet)),
        });
    }

    private void TellAllWaiting(Packet packet)
    {
        foreach (var player in World.Players.Where(player => IsFor(player, packet)).ToArray()) TellWaiting(player);
    }

    private sRedPacketPlayerInfo FaceOf(long role) => World.Characters.Find(role) is not { } known
        ? new() { strPlayerName = Starter.Say("PACKET_FROM_WORLD") }
        : new() { strPlayerName = known.Name, nJob = known.Job, nGender = known.Gender, nHeadIcon = HeadIcons.Worn(known) };
}
