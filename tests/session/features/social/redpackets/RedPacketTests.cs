using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;
using RedPacket;

namespace Lantern.Tests;

public sealed class RedPacketTests : AtTheBag
{
    private const int Small = 1001, ForNation = 5001, ForWedding = 3030, Points = 19036;

    public RedPacketTests()
    {
        Command("/level 26");
        Player.Reward(new Pile(Money.Jade, 2000));
    }

    private Lantern.Practice.World Server => World.Server.World;

    private List<Packet> Sent => Server.Keep<Packets.PacketBook>().All;

    private int Jade => Player.Count(Money.Jade);

    [Fact]
    public void AGuildSharesWhatOneOfThemGives()
    {
        SystemOpenUtil.OpenPanel(SendRedPacketSelectPanelView.Function);
        Hands.Wait(1);
        // The level that opens them is enough.
        My.Character.mLevel = JsonDB.Get_system_openDB(Functions.RedPackets)!._t_level_active;
        Press("Choose");
        Assert.Contains("Join a guild first.", Words);
        Command("/guild 201");
        var (jade, points) = (Jade, Player.Count(Points));
        Assert.Contains("Today 20 jade off", Words);
        Sight.Is("""
            Give a Red Packet
            (tab-sub-on) | Guild | Nation
            Guild Packet | Great Guild Packet
            (money-jade) | 100 | (money-jade) | 300
            You get | You get
            [Packet points 20] | [Packet points 60]
            Today 20 jade off | Today 20 jade off
            Choose | Choose
            (money-jade) | 2030 | (money-packet) | 0 | Who gives most
            """, Seen<SendRedPacketSelectPanelView>());
        Press("Choose");
        Assert.Contains("Today 20 jade off", Hands.Words(Ui.Root.GetBelow<SendRedPacketPanelView>()!.Node));
        Sight.Is("""
            Guild Packet
            Jade inside | (money-jade) | 100
            Shares | (grey) | 5
            Members 6 | Online 5
            Your words
            Good luck to everybody!
            You get | [Packet points 20]
            (money-jade) | Today 20 jade off
            You have
            (money-jade) | 2030 | Send
            """, Seen<SendRedPacketPanelView>());
        Press("Send");
        // The first of the day costs 20 less. Points come with the first guest.
        Assert.Equal((jade - 80, points), (Jade, Player.Count(Points)));
        var packet = Assert.Single(Sent);
        var waiting = Ui.Root.FindDeep("WorldRedPacket")!;
        Assert.True(waiting.ActiveSelf);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        Press("chat");
        Press("Guild");
        XmlDataParse.mInstance!.ParseLinkText($"event:redpacket_{packet.Id}", "", false, 0, false);
        Hands.Wait(1);
        Assert.False(waiting.ActiveSelf);
        Assert.Equal(jade - 80 + packet.Drawn[0].Money, Jade);
        Assert.Contains(Global.GetTip("TIP_REDPACKAGE_EMPTY"), Sight.Of(Seen<ChatPanelData>()));
        ToServer.red_packet.WhoGrabbedRedPacket(new() { nPacketID = packet.Id });
        Hands.Wait(0.3f);
        Assert.Contains($"Shares left {packet.SharesLeft}/5", Words);
        Assert.Contains($"Jade left {packet.MoneyLeft}/100", Words);
        Sight.Is("""
            Who Got What
            Lin Qingshan
            Good luck to everybody!
            (head_201_100) | Lin Qingshan | … | (money-jade)
            Shares left 4/5 | Jade left …/100
            """, Seen<RobRedPacketRecordPanelView>());
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "thank_go");
        Assert.True(Hands.WaitFor(() => packet.SharesLeft == 0, 60));
        Assert.Equal((5, 100, 0), (packet.Drawn.Count, packet.Drawn.Sum(share => share.Money), packet.MoneyLeft));
        Assert.Equal(points + 20, Player.Count(Points));
        // Among the givers counts what others drew.
        Assert.Equal(100 - packet.ShareOf(Player)!.Money, Player.Keep<Packets.SentPackets>().Ever);
    }

    [Fact]
    public void APacketForTheNationHasAsManySharesAsHeChooses()
    {
        SystemOpenUtil.OpenPanel(SendRedPacketSelectPanelView.Function);
        Hands.Wait(1);
        Press("Nation");
        Assert.Contains(
            "\nGuild | (tab-sub-on) | Nation\nNation Packet | Great Nation Packet\n(money-jade) | 200 | (money-jade) | 600\n",
            Sight.Of(Seen<SendRedPacketSelectPanelView>()));
        Press("Choose");
        foreach (var button in (string[])["add_go", "add_go", "jian_go"]) Press(button);
        Press("redPacketDesc");
        Hands.Type("For all");
        Sight.Is("""
            Nation Packet
            Jade inside | (money-jade) | 200
            Shares | 11
            Your words
            For all
            You get | [Packet points 20]
            (money-jade) | Today 20 jade off
            You have
            (money-jade) | 2030 | Send
            """, Seen<SendRedPacketPanelView>());
        Press("Send");
        var packet = Assert.Single(Sent);
        Assert.Equal((PacketKind.Nation, 200, 11, "For all"), (packet.Kind, packet.Total, packet.Shares, packet.Words));
        Press("Who gives most");
        Assert.Contains("\n(tab-sub-on) | Givers today\n", Sight.Of(Seen<RankingPanelView>()));
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.3f);
        Press("WorldRedPacket");
        Press("Open");
        Hands.Wait(0.5f);
        Assert.EndsWith("jade for you!\nGive one", Sight.Of(Seen<RobRedPacketGetPanelView>()));
        Press("Give one");
        Assert.NotNull(Seen<SendRedPacketSelectPanelView>());
    }

    [Fact]
    public void ThanksArePaidOnceAndAPacketStaysGrabbedAfterALogin()
    {
        Command("/start packets");
        var forAll = Sent.Find(one => one.Kind == PacketKind.World)!;
        forAll.Shares = 4;
        Press("WorldRedPacket");
        var packet = Sent.Find(one => one.Kind == PacketKind.Nation && one.Group == Player.Role.Nation)!;
        ToServer.red_packet.GrabRedPacket(new() { nPacketID = packet.Id });
        Hands.Wait(1);
        Press("Say thank you");
        var thanks = Ui.Root.GetBelow<RedPacketThankPanelView>()!;
        Sight.Is("""
            Say Thank You
            Thank you!
            You get | [Packet points 5]
            Send
            """, Seen<RedPacketThankPanelView>());
        thanks.mInput.Value = "";
        Press("Send");
        Assert.Contains("Enter some words first.", Words);
        thanks.mInput.Value = "So kind!";
        var points = Player.Count(Points);
        // Of the company, nobody tells what he heard.
        var (giver, mei) = (packet.Sender, new Visitor(World.Server).Enter("Mei"));
        packet.Sender = mei.Player.Role.Id;
        Press("Send");
        mei.Wait();
        Assert.Contains(mei.Heard.OfType<cNotifyPrivateChat>(), said => said.msg == "So kind!");
        packet.Sender = giver;
        mei.HangUp();
        Hands.Wait(0.5f);
        ToServer.red_packet.ThankSender(new() { nPacketID = packet.Id, sSendRoleId = $"{packet.Sender}", sWordsOfThanks = "More?" });
        Hands.Wait(0.5f);
        Assert.Equal(points + 5, Player.Count(Points));

        var (jade, foreign) = (Jade, Sent.Find(one => one.Kind == PacketKind.Nation && one.Group != Player.Role.Nation)!);
        ToServer.red_packet.WhoGrabbedRedPacket(new() { nPacketID = foreign.Id });
        Hands.Wait(0.5f);
        Assert.Null(Ui.Root.GetBelow<RobRedPacketRecordPanelView>());
        foreach (var id in new[] { packet.Id, foreign.Id }) ToServer.red_packet.GrabRedPacket(new() { nPacketID = id });
        Hands.Wait(0.5f);
        Assert.Equal((jade, null), (Jade, foreign.ShareOf(Player)));
        Assert.Contains("This red packet is for others.", Words);
        LogInAgain();
        Press("WorldRedPacket");
        var list = Ui.Root.GetBelow<RedPacketRecordPanelView>()!.redPacketList_grid.Node;
        Sight.Is("""
            Red Packets
            (tag-nation)
            Lantern Packet | Nation Packet
            The Lantern Keepers | Yan Sufei
            Good luck to everybody! | Good luck to everybody!
            (money-jade) | 300 | (money-jade) | 200
            __ min left | __ min left
            Open | (stamp-claimed)
            Give one
            """, Seen<RedPacketRecordPanelView>());
        var pictures = list.GetAllBelow<RedPacketRecordItemView>(inactive: false).Select(row => row.redPacket_tex.Node.Get<CommonTexture>()!.name);
        Assert.Equal(["hb_world", "hb_nation"], pictures);
        Assert.Contains(list.Children, row =>
            row.Get<RedPacketRecordItemView>() is { selfData: { bGet: true } shown } && shown.nPacketID == packet.Id);

        // The company leaves half of it to players.
        Hands.Wait(25);
        Assert.Equal(2, forAll.SharesLeft);

        // What is given while he looks at the list appears there.
        var rows = list.Children.Count(row => row.ActiveSelf);
        Command("/end packets");
        Command("/start packets");
        Hands.Wait(1);
        Assert.True(list.Children.Count(row => row.ActiveSelf) > rows);
    }

    [Theory]
    [InlineData(Small, 1, 100, 5)]
    [InlineData(ForNation, 1, 200, 10)]
    [InlineData(ForNation, 5, 200, 9)]
    [InlineData(ForNation, 5, 200, 41)]
    [InlineData(ForNation, 5, 201, 10)]
    [InlineData(5002, 5, 599, 10)]
    [InlineData(5002, 5, 50000, 10)]
    [InlineData(5002, 5, -600, 10)]
    [InlineData(ForWedding, 3, 100, 5)]
    [InlineData(77, 5, 200, 10)]
    public void APacketAgainstTheRulesTakesNothing(int row, int kind, int total, int shares)
    {
        var jade = Jade;
        ToServer.red_packet.SendRedPacket(new()
        {
            nCfgId = row, nPacketType = kind, nTotalMoney = total, nCount = shares,
            strContent = "!"
        });
        Hands.Wait(0.5f);
        Assert.Equal((jade, 0), (Jade, Sent.Count));
    }

    [Fact]
    public void WhatNobodyTookComesBackAndNoLinkHidesInTheWords()
    {
        var points = Player.Count(Points);
        ToServer.red_packet.SendRedPacket(new()
        {
            nCfgId = ForNation, nPacketType = 5, nTotalMoney = 200, nCount = 40,
            strContent = "[url=event:join_group_1]Hi[/url]"
        });
        Hands.Wait(0.5f);
        var packet = Assert.Single(Sent);
        Assert.Equal("Hi", packet.Words);
        packet.Ends = Server.Seconds + 3;
        Press("WorldRedPacket");
        Assert.DoesNotContain("No red packets just now", Words);
        Hands.Wait(4);
        Assert.Contains("No red packets just now", Words);
        // He paid 20 less than is in it, and nobody got anything that would earn him points.
        Assert.Equal((180, 0), (Letters.Of(Player.Role)[^1].Things.Sum(thing => thing.Count), packet.SharesLeft));
        Assert.Equal(points, Player.Count(Points));
        ToServer.red_packet.GrabRedPacket(new() { nPacketID = packet.Id });
        Hands.Wait(0.5f);
        Assert.Empty(packet.Drawn);
        Assert.Contains("Too late! There is nothing left in it.", Words);
    }

    /// <summary>Also where there is just 1 for each.</summary>
    [Theory]
    [InlineData(100, 5)]
    [InlineData(7, 7)]
    [InlineData(int.MaxValue, 3)]
    public void EverybodyGetsSomethingAndTogetherAll(int total, int shares)
    {
        var packet = new Packet { Total = total, Shares = shares };
        for (var i = 0; i < shares; i++) Assert.True(packet.Draw(Player, Server.Chance) > 0);
        Assert.Equal((0, 0), (packet.MoneyLeft, packet.SharesLeft));
    }

    [Fact]
    public void WhatCanBeOpenedStandsFirst()
    {
        sRedPacketMainInfo[] packets =
        [
            new() { nPacketID = 1, nTime = 30, nRemainCount = 1 }, new() { nPacketID = 2, nTime = 100, nRemainCount = 1, bGet = true },
            new() { nPacketID = 3, nTime = 90, nRemainCount = 1 }, new() { nPacketID = 4, nTime = 200 },
        ];
        var sorted = new SendRedPacketPanelLogic().SortRedPacketList([.. packets.Select(packet =>
            new RedPacketMainInfoData { redPacketMainInfo = packet })]);
        Assert.Equal([3, 1, 2, 4], sorted.Select(entry => entry.redPacketMainInfo.nPacketID));
    }
}
