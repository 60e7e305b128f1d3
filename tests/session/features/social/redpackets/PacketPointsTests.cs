using Lantern.Practice;
using Lantern.Tests.Practice;
using RedPacket;

namespace Lantern.Tests;

public sealed class PacketPointsTests
{
    private const int Small = 1001, Points = 19036;

    [Fact]
    public void FriendsWhoSendTheSameJadeRoundAllDayEarnPointsForTenPackets()
    {
        var server = Practising.Server();
        var (lin, mei) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Mei"));
        lin.Player.Reward(new Pile(Money.Jade, 2000));
        var jade = lin.Player.Count(Money.Jade);
        for (var i = 0; i < 12; i++)
        {
            Send();
            var id = server.World.Keep<Packets.PacketBook>().LastId;
            mei.Say("red_packet", 103, new Msg_C2S_RedPacket_Notify_Get { nPacketID = id });
            mei.Wait();
            mei.Say("red_packet", 106, new Msg_C2S_RedPacket_Notify_Thank { nPacketID = id, sWordsOfThanks = "Thanks" });
            mei.Wait();
        }
        Assert.Equal((10 * 20, 10 * 5), (lin.Player.Count(Points), mei.Player.Count(Points)));

        // The first of each day costs 20 less.
        Assert.Equal(jade - 12 * 100 + 20, lin.Player.Count(Money.Jade));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Send();
        Assert.Equal(jade - 13 * 100 + 40, lin.Player.Count(Money.Jade));

        void Send()
        {
            lin.Say("red_packet", 102, new Msg_C2S_RedPacket_Notify_Add
            {
                nCfgId = Small, nPacketType = (int)PacketKind.Guild, nTotalMoney = 100, nCount = 5, strContent = "Again!",
            });
            lin.Wait();
        }
    }
}
