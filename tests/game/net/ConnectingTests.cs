using System.Net;
using System.Net.Sockets;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Net;

/// <summary>Over the loopback of this machine.</summary>
public sealed class ConnectingTests : IDisposable
{
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    private readonly List<object?> states = [];
    private InterClient? session;

    public ConnectingTests()
    {
        server.Start();
        MsgDispatch.AddListener(InterProtocol.cResConnetSta, states.Add);
    }

    public void Dispose()
    {
        server.Dispose();
        Scene.Clear();
    }

    private void Connect(string host)
    {
        session = InterClient.Connect(new Node("QX_Recieve"), host, ((IPEndPoint)server.LocalEndpoint).Port);
        Wait(() => states.Count > 0);
    }

    private static void Wait(Func<bool> done)
    {
        for (var i = 0; !done(); i++)
        {
            Assert.True(i < 1000, "It never happens.");
            Scene.Frame(0.02f);
            Thread.Sleep(5);
        }
    }

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("127.000.000.001")]
    [InlineData("localhost")]
    public void A_server_is_found_heard_and_missed(string host)
    {
        Connect(host);
        Assert.Equal([ConnectionState.Connected], states);
        using (var client = server.AcceptTcpClient())
        {
            session!.Turn(3);
            Wait(() => client.Available > 0);
            client.GetStream().Write(SessionFixture.Frame(new cNotifyAutoFight { state = 1 }));
            Wait(() => session.mLastCommand == InterProtocol.cNotifyAutoFight);
        }
        Wait(() => states.Count > 1);
        Assert.Equal([ConnectionState.Connected, ConnectionState.Lost], states);
    }

    [Fact]
    public void A_line_that_opens_when_nobody_waits_any_more_is_closed()
    {
        var home = new Node("QX_Recieve");
        InterClient.Connect(home, "127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port);
        home.DestroyNow();
        using var client = server.AcceptTcpClient();
        client.ReceiveTimeout = 10_000;
        Assert.Equal(0, client.GetStream().Read(new byte[1]));
    }

    /// <summary>He tries again already, and would take it for the end of that.</summary>
    [Fact]
    public void Who_has_given_up_is_not_told_that_the_name_is_unknown()
    {
        var network = QXSocket.Network;
        QXSocket.Network = new Nameless();
        try
        {
            var home = new Node("QX_Recieve");
            InterClient.Connect(home, "no such host", 1);
            home.DestroyNow();
            Scene.Frame(0.02f);
            Assert.Empty(states);
        }
        finally
        {
            QXSocket.Network = network;
        }
    }

    [Theory]
    [InlineData("127.0.0.1")]
    [InlineData("no such host")]
    public void Nobody_there_is_told_once(string host)
    {
        server.Stop();
        Connect(host);
        Scene.Frame(0.02f);
        Assert.Equal([ConnectionState.ConnectFailed], states);
    }

    /// <summary>Knows no host.</summary>
    private sealed class Nameless : INetwork
    {
        public void Resolve(string host, Action<IPAddress[]> done) => done([]);

        public void Connect(IPAddress address, int port, Action<ILink?> done) => done(null);
    }
}
