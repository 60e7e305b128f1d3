using System.Net.Sockets;

namespace Lantern;

/// <summary>A line over TCP. What cannot leave at once waits here, so that a slow other end holds up nobody.</summary>
public sealed class SocketLink : ILink
{
    private const int MostWaiting = 4 << 20;

    private readonly Socket _socket;
    private readonly Queue<byte[]> _waiting = new();
    private int _waitingBytes;
    private int _sent;

    /// <summary>Nothing can be said any more, but the last that the other end has said is still to be read.</summary>
    private bool _isMute;

    public SocketLink(Socket socket)
    {
        _socket = socket;
        socket.Blocking = false;
        socket.NoDelay = true;
    }

    public bool IsOpen { get; private set; } = true;

    public int Receive(Span<byte> into)
    {
        Push();
        if (!IsOpen) return 0;
        try
        {
            var count = _socket.Receive(into, SocketFlags.None, out var error);
            if (error is SocketError.WouldBlock && !_isMute) return 0;
            if (count == 0) End();
            return count;
        }
        catch (SocketException)
        {
            End();
            return 0;
        }
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (!IsOpen) throw new IOException("The line is closed.");
        _waiting.Enqueue(bytes.ToArray());
        _waitingBytes += bytes.Length;
        Push();
        // Whoever reads nothing for that long is gone.
        if (_waitingBytes > MostWaiting) End();
    }

    public void Close()
    {
        Push();
        // Bytes that nobody read would cut off the last ones on their way out. Whoever never stops sending does without those.
        var rest = new byte[16384];
        for (var left = MostWaiting; left > 0 && Receive(rest) is > 0 and var count;) left -= count;
        End();
    }

    private void Push()
    {
        while (IsOpen && !_isMute && _waiting.TryPeek(out var next))
        {
            var count = _socket.Send(next.AsSpan(_sent), SocketFlags.None, out var error);
            if (error is SocketError.WouldBlock) return;
            if (error is not SocketError.Success)
            {
                _isMute = true;
                return;
            }
            _sent += count;
            if (_sent < next.Length) continue;
            _waiting.Dequeue();
            _waitingBytes -= next.Length;
            _sent = 0;
        }
    }

    private void End()
    {
        if (!IsOpen) return;
        IsOpen = false;
        _socket.Dispose();
    }
}
