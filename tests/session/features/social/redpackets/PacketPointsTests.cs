using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using RedPacket;

namespace Lantern.Tests;

public sealed class PacketPointsTests
{
    private const int Small = 1001, Points = 19036;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor lin, mei;

    public PacketPointsTests()
    {
        (lin, mei) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Mei"));
        lin.Player.Reward(new Pile(Money.Jade, 2000));
    }

    private Packet Last => server.World.Keep<Packets.PacketBook>().All[^1];

    [Fact]
    public void FriendsWhoSendTheSameJadeRoundAllDayEarnPointsForTenPackets()
    {
        var jade = lin.Player.Count(Money.Jade);
        for (var i = 0; i < 12; i++)
        {
            Send();
            Grab(mei);
            mei.Say("red_packet", 106, new Msg_C2S_RedPacket_Notify_Thank { nPacketID = Last.Id, sWordsOfThanks = "Thanks" });
            mei.Wait();
        }
        Assert.Equal((10 * 20, 10 * 5), (lin.Player.Count(Points), mei.Player.Count(Points)));

        // The first of each day costs 20 less.
        Assert.Equal(jade - 12 * 100 + 20, lin.Player.Count(Money.Jade));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Send();
        Assert.Equal(jade - 13 * 100 + 40, lin.Player.Count(Money.Jade));
    }

    [Fact]
    public void TheIconGoesWithTheLastShareAndWithTheGuild()
    {
        var bo = Guildsman.Enter(server, "Bo");
        Send();
        Assert.Equal((1, 1), (Waiting(lin), Waiting(bo)));
        server.World.Get<Guilds>().Leave(bo.Player, server.World.Get<Guilds>().Of(bo.Player)!);
        Assert.Equal((1, 0), (Waiting(lin), Waiting(bo)));
        Last.Shares = 1;
        Grab(mei);
        Assert.Equal(0, Waiting(lin));
    }

    [Fact]
    public void OnlyWhoHasTheEnvelopeIsToldToTapIt()
    {
        var newcomer = new Visitor(server).Enter("Bo");
        server.World.Get<TimedEvents>().Begin("packets");
        Assert.Equal([1, 0], new[] { mei, newcomer }.Select(visitor =>
        {
            visitor.Wait();
            return visitor.Heard.OfType<cNotifyAlert>().Count(news => news.msg.Contains("envelope"));
        }));
    }

    private static int Waiting(Visitor player)
    {
        player.Wait();
        return player.Records<Msg_S2C_RedPacket_Have>(48, 6)[^1].nNum;
    }

    private void Send()
    {
        lin.Say("red_packet", 102, new Msg_C2S_RedPacket_Notify_Add
        {
            nCfgId = Small, nPacketType = (int)PacketKind.Guild, nTotalMoney = 100, nCount = 5, strContent = "Again!",
        });
        lin.Wait();
    }

    private void Grab(Visitor player)
    {
        player.Say("red_packet", 103, new Msg_C2S_RedPacket_Notify_Get { nPacketID = Last.Id });
        player.Wait();
    }
}
