namespace Lantern;

/// <summary>A line between two ends in one process, for tests and for runs that one clock steps.</summary>
public sealed class MemoryLink : ILink
{
    private readonly Queue<byte> _arrived = new();
    private MemoryLink _other;
    private bool _closed;

    private MemoryLink() => _other = this;

    public bool IsOpen => !_closed && (!_other._closed || _arrived.Count > 0);

    /// <summary>What one end sends arrives at the other.</summary>
    public static (ILink Client, ILink Server) Pair()
    {
        var client = new MemoryLink();
        var server = new MemoryLink { _other = client };
        client._other = server;
        return (client, server);
    }

    public int Receive(Span<byte> into)
    {
        var count = Math.Min(into.Length, _arrived.Count);
        for (var i = 0; i < count; i++) into[i] = _arrived.Dequeue();
        return count;
    }

    public void Send(ReadOnlySpan<byte> bytes)
    {
        if (_closed || _other._closed) throw new IOException("The line is closed.");
        foreach (var each in bytes) _other._arrived.Enqueue(each);
    }

    public void Close() => _closed = true;
}
