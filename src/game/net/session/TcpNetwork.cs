/*
 * Looks up host names and opens TCP connections off the caller's thread, and hands each outcome to
 * a callback. Socket and argument errors become an empty address list or a null link, so callers
 * test the result instead of catching.
 */
using System.Net;
using System.Net.Sockets;

namespace Lantern;

public sealed class TcpNetwork : INetwork
{
    public void Resolve(string host, Action<IPAddress[]> done) => Task.Run(async () =>
    {
        try
        {
            done(await Dns.GetHostAddressesAsync(host));
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            done([]);
        }
    });

    public void Connect(IPAddress address, int port, Action<ILink?> done) => Task.Run(async () =>
    {
        // Without NoDelay, small messages could be held back to be merged.
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(address, port);
            done(new SocketLink(socket));
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            socket.Dispose();
            done(null);
        }
    });
}
