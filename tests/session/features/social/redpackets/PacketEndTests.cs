using Lantern.Practice;
using Lantern.Tests.Practice;
using RedPacket;

namespace Lantern.Tests;

public sealed class PacketEndTests
{
    private const int Great = 1002, Jade = 300, Discount = 20;

    private static readonly DateTimeOffset Noon = DateTimeOffset.UnixEpoch.AddYears(50).AddHours(12);

    [Fact]
    public void ThoseOfAnHourAreHandedOutOnceThoughTheServerBeginsAnew()
    {
        var server = Practising.Server(new Characters(null), Noon.AddMinutes(6));
        server.Step(2000);
        var packets = server.World.Keep<Packets.PacketBook>().All.Count;
        Assert.True(packets > 0);
        server = Practising.Server(server.World.Characters.Reread(), Noon.AddMinutes(8));
        server.Step(2000);
        Assert.Equal(packets, server.World.Keep<Packets.PacketBook>().All.Count);
    }

    [Fact]
    public void WhatIsLeftWhileTheServerIsDownReachesItsGiverOnceThoughHeIsAway()
    {
        var server = Practising.Server(new Characters(null), Noon);
        var (lin, mei, late) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Mei"), Guildsman.Enter(server, "Bo"));
        lin.Player.Reward(new Pile(Money.Jade, Jade));
        var (had, owned) = (lin.Player.Count(Money.Jade), mei.Player.Count(Money.Jade));
        lin.Say("red_packet", 102, new Msg_C2S_RedPacket_Notify_Add
        {
            nCfgId = Great, nPacketType = (int)PacketKind.Guild, nTotalMoney = Jade, nCount = 30,
        });
        lin.Wait();
        Assert.Equal(had - Jade + Discount, lin.Player.Count(Money.Jade));
        mei.Say("red_packet", 103, new Msg_C2S_RedPacket_Notify_Get { nPacketID = 1 });
        mei.Wait();
        var drawn = mei.Player.Count(Money.Jade) - owned;
        Assert.InRange(drawn, 1, Jade / 10);

        server = Practising.Server(server.World.Characters.Reread(), Noon.AddMinutes(31));
        (mei, late) = (new Visitor(server).Enter("Mei"), new Visitor(server).Enter("Bo"));
        late.Wait(2000);
        Assert.Equal([1, 0], late.Records<Msg_S2C_RedPacket_Have>(48, 6).Select(waiting => waiting.nNum));
        mei.Say("red_packet", 103, new Msg_C2S_RedPacket_Notify_Get { nPacketID = 1 });
        mei.Wait();
        Assert.Equal(owned + drawn, mei.Player.Count(Money.Jade));
        var letter = Letters.Of(server.World.Characters.Find("Lin")!).Single(letter => letter.Title == "Your red packet");
        // He gets back what he paid for it.
        Assert.Equal((Jade - drawn) * (Jade - Discount) / Jade, letter.Things.Single().Count);
    }
}
