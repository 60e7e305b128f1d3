using System.Text;

namespace Lantern;

/// <summary>
/// A record from the server with its address: a window, which is a feature, and a talk, which is one kind of record in it. It stays
/// readable for as long as somebody holds it.
/// </summary>
public sealed class TunnelMessage(int windowid, int talkid, ArraySegment<byte> bytes)
{
    private Stream? _stream;

    /// <summary>From what a script holds.</summary>
    public TunnelMessage(int windowid, int talkid, Stream? msg) : this(windowid, talkid, BytesOf(msg)) => _stream = msg as MemoryStream;

    public int windowid { get; } = windowid;

    public int talkid { get; } = talkid;

    /// <summary>The bytes as a stream, empty when the record has nothing set.</summary>
    public Stream msg => _stream ??= new MemoryStream(bytes.Array ?? [], bytes.Offset, bytes.Count, writable: false, publiclyVisible: true);

    public string Text => Encoding.UTF8.GetString(bytes);

    /// <summary>A record of its own for everybody who asks.</summary>
    public T Record<T>() where T : ProtoRecord, new() => ModelSerializer.FromBytes<T>(bytes);

    /// <summary>All that it holds, and it stays where it is, since hooks read it too. Any other kind of stream is used up.</summary>
    private static ArraySegment<byte> BytesOf(Stream? msg)
    {
        if (msg is null) return ArraySegment<byte>.Empty;
        if (msg is MemoryStream held) return held.TryGetBuffer(out var bytes) ? bytes : held.ToArray();
        using var copy = new MemoryStream();
        msg.CopyTo(copy);
        return copy.ToArray();
    }
}
