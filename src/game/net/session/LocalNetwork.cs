using System.Net;

namespace Lantern;

/// <summary>Servers in this process: client and server share one clock, and every run is alike.</summary>
public sealed class LocalNetwork : INetwork
{
    private readonly Dictionary<int, Action<ILink>> _servers = [];

    /// <summary>The server gets its end of every line that is opened to the port.</summary>
    public LocalNetwork Listen(int port, Action<ILink> server)
    {
        _servers[port] = server;
        return this;
    }

    public void Resolve(string host, Action<IPAddress[]> done) => done(host == "localhost" ? [IPAddress.Loopback] : []);

    public void Connect(IPAddress address, int port, Action<ILink?> done)
    {
        if (!_servers.TryGetValue(port, out var server))
        {
            done(null);
            return;
        }
        var (client, end) = MemoryLink.Pair();
        server(end);
        done(client);
    }
}
