using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class HostileTests
{
    public static TheoryData<int> Seeds => [.. Hostile.Seeds];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void NoRequestHarmsTheWorldOrWhoeverSendsTheNextOne(int seed)
    {
        var errors = new List<string>();
        void Hear(string text, LogKind kind, EngineObject? about)
        {
            if (kind == LogKind.Error) errors.Add(text);
        }
        Log.Written += Hear;
        var server = Practising.Server();
        var neighbour = new Visitor(server).Enter("Lin");
        var visitor = neighbour;
        var chance = new Random(seed);
        for (var round = 0; round < 8000; round++)
        {
            if (round % 500 == 0 || !visitor.IsOpen)
            {
                visitor = new Visitor(server).Enter($"Su{round}");
                // A grown one gets further.
                if (round / 500 % 2 == 0) server.World.Get<Veterans>().Make(visitor.Player);
            }
            var type = chance.Next(1, 1180);
            if (BinaryMessage.Create(type) is not { } message || !IsRequest(message.GetType().Name)) continue;
            var bytes = new byte[chance.Next(60)];
            chance.NextBytes(bytes);
            // Small numbers reach further than random ones.
            for (var i = 0; i + 4 <= bytes.Length; i += 4) if (chance.Next(3) > 0) BitConverter.TryWriteBytes(bytes.AsSpan(i), chance.Next(-2, 130));
            message.Read(new ByteArray(bytes));
            visitor.Say(message);
            if (round % 50 == 0) visitor.Wait();
        }

        neighbour.Wait();
        Log.Written -= Hear;
        Assert.Empty(errors);
        Assert.NotEmpty(neighbour.Ask(new cReqPing()).OfType<cResPing>());
        Assert.All(server.World.Players, player => Assert.True(player.Role.Items.Values.All(item => item.Count > 0) && player.Role.Money.Values.All(money => money >= 0)));
    }

    [Fact]
    public void WhoNeverStopsTalkingHoldsUpNobody()
    {
        var server = Practising.Server();
        var neighbour = new Visitor(server).Enter("Lin");
        server.Connect(new Flood());
        Assert.NotEmpty(neighbour.Ask(new cReqPing()).OfType<cResPing>());
    }

    [Fact]
    public void WhoAsksForMuchWorkIsAnsweredInTurnsToTheEndEvenIfHeHasLeft()
    {
        var server = new PracticeServer(Practising.Server().World) { Turn = TimeSpan.Zero };
        var visitor = new Visitor(server).Enter("Lin");
        var player = visitor.Player;
        var heard = 0;
        server.Heard += _ => heard++;
        for (var i = 0; i < 4; i++) visitor.Say(new cReqSortItem());
        visitor.HangUp();

        for (var step = 1; step <= 4; step++)
        {
            Assert.Contains(player, server.World.Players);
            server.Step(33);
            Assert.Equal(step, heard);
        }
        server.Step(33);
        Assert.DoesNotContain(player, server.World.Players);
    }

    private static bool IsRequest(string name) => name.StartsWith("cReq", StringComparison.Ordinal) || name.StartsWith("C_S_", StringComparison.Ordinal);

    [Fact]
    public void LegsAreBelievedWingsAreNot()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        visitor.Walk(60, 58);
        visitor.Ask(new cReqSlowWalk { newx = 100, newy = 100, dir = 3, step = 9 });

        Assert.True(visitor.Player.Distance(60, 58) < 0.1f);
        Assert.Equal((visitor.Player.X, Walking.Place), (visitor.Last<cNotifyForceMove>().newx, visitor.Last<cNotifyForceMove>().action));
    }

    [Theory]
    [InlineData(float.NaN, 0)]
    [InlineData(0, float.PositiveInfinity)]
    [InlineData(40, 0)]
    public void NobodyDashesOutOfTheWorld(float right, float up)
    {
        const int LeapingBlow = 6;
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        visitor.Ask(new cReqWorldChat { msg = "/level 20" });
        var wolf = visitor.Meet("Grey Wolf");
        var player = visitor.Player;
        var (x, y) = (player.X, player.Y);

        var told = visitor.Ask(new cReqUseSkill
        {
            skill_type = LeapingBlow, paramID = wolf.Id, playerX = x, playerZ = y, iChangePosX = x + right, iChangePosY = y + up,
        });

        Assert.Contains(told, message => message is cResUseSkill);
        Assert.Equal((x, y), (player.X, player.Y));
    }

    [Fact]
    public void WhoDoesNotSpeakInFramesIsSentAway()
    {
        var server = Practising.Server();
        var (stranger, line) = MemoryLink.Pair();
        server.Connect(line);
        // A length of 2: less than the header itself.
        stranger.Send(BitConverter.GetBytes((FrameKeys.Current.Header ^ 2) << 8));
        server.Step(33);
        Assert.False(line.IsOpen);
    }

    private sealed class Flood : ILink
    {
        private long taken;

        public bool IsOpen { get; private set; } = true;

        public int Receive(Span<byte> into)
        {
            Assert.True((taken += into.Length) < 64 << 20, "The server listens to nobody else.");
            into.Clear();
            return into.Length;
        }

        public void Send(ReadOnlySpan<byte> bytes) { }

        public void Close() => IsOpen = false;
    }
}
