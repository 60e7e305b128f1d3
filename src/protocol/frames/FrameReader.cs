using InterMsg;

namespace Lantern;

/// <summary>Collects received bytes, however they were cut on their way, and gives back the bodies of the frames in them.</summary>
public sealed class FrameReader(bool toServer, FrameKeys? keys = null)
{
    private readonly FrameKeys _keys = keys ?? FrameKeys.Current;
    private byte[] _received = new byte[4096];
    private int _start;
    private int _end;

    public void Append(ReadOnlySpan<byte> bytes)
    {
        if (_end + bytes.Length > _received.Length)
        {
            var waiting = _received.AsSpan(_start, _end - _start);
            var target = waiting.Length + bytes.Length > _received.Length
                ? new byte[Math.Max(_received.Length * 2, waiting.Length + bytes.Length)]
                : _received;
            waiting.CopyTo(target);
            (_received, _start, _end) = (target, 0, waiting.Length);
        }
        bytes.CopyTo(_received.AsSpan(_end));
        _end += bytes.Length;
    }

    /// <summary>The next whole body, or null while it is still on its way.</summary>
    /// <exception cref="InvalidDataException">The peer does not speak in frames; nothing after this can be read.</exception>
    public ByteArray? Read()
    {
        while (_end - _start >= FrameCodec.HeaderSize)
        {
            var waiting = _received.AsSpan(_start, _end - _start);
            var length = FrameCodec.Length(waiting, _keys);
            if (length == 0)
            {
                // Filling: the next header follows at once.
                _start += FrameCodec.HeaderSize;
                continue;
            }
            if (length < FrameCodec.HeaderSize) throw new InvalidDataException($"A frame of {length} bytes.");
            if (waiting.Length < length) return null;
            var body = new byte[length - FrameCodec.HeaderSize];
            FrameCodec.Read(waiting[FrameCodec.HeaderSize..length], body, toServer, _keys);
            _start += length;
            return new ByteArray(body);
        }
        return null;
    }
}
