using System.Net.Sockets;

namespace Lantern;

/// <summary>A line over TCP.</summary>
public sealed class SocketLink(Socket socket) : ILink
{
    private bool _closed;

    public bool IsOpen => !_closed;

    public int Receive(Span<byte> into)
    {
        try
        {
            if (_closed || !socket.Poll(0, SelectMode.SelectRead)) return 0;
            var count = socket.Receive(into);
            // Readable without a byte to read: the other end has closed it.
            if (count == 0) Close();
            return count;
        }
        catch (SocketException)
        {
            Close();
            return 0;
        }
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0) bytes = bytes[socket.Send(bytes)..];
    }

    public void Close()
    {
        _closed = true;
        socket.Dispose();
    }
}
