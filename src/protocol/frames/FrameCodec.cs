using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Lantern;

/// <summary>
/// Turns message bodies into frames and back: a header of four bytes that carries the length under a mask, then the scrambled body.
/// What the client sends has its words in reverse order, what the server sends has them in forward order.
/// </summary>
public static class FrameCodec
{
    public const int HeaderSize = 4;
    public const int LongestBody = ushort.MaxValue - HeaderSize;

    /// <summary>Writes the frame of a body into <paramref name="frame"/>, which is exactly as long as both together.</summary>
    public static void Write(ReadOnlySpan<byte> body, Span<byte> frame, bool toServer, FrameKeys keys)
    {
        if (body.Length > LongestBody)
        {
            throw new ArgumentException($"A message of {body.Length} bytes does not fit into a frame.", nameof(body));
        }
        var length = (uint)(body.Length + HeaderSize);
        var header = ((~length << 16) | length) ^ keys.Header;
        BinaryPrimitives.WriteUInt32LittleEndian(frame, uint.RotateLeft(header, 8));
        var scrambled = frame[HeaderSize..];
        if (toServer) Backward(body, scrambled, keys, reading: false);
        else Forward(body, scrambled, keys);
    }

    /// <summary>The length of a whole frame, read from its first bytes.</summary>
    public static int Length(ReadOnlySpan<byte> header, FrameKeys keys) =>
        BinaryPrimitives.ReadUInt16LittleEndian(header[1..]) ^ (ushort)keys.Header;

    /// <summary>Whether the header's other half agrees, which only a sender with the same keys can bring about.</summary>
    public static bool IsGenuine(ReadOnlySpan<byte> header, FrameKeys keys)
    {
        var plain = uint.RotateRight(BinaryPrimitives.ReadUInt32LittleEndian(header), 8) ^ keys.Header;
        return plain >> 16 == (~plain & 0xFFFF);
    }

    /// <summary>Reads the body of a frame into <paramref name="body"/>, which is as long as the scrambled one.</summary>
    public static void Read(ReadOnlySpan<byte> scrambled, Span<byte> body, bool toServer, FrameKeys keys)
    {
        if (toServer) Backward(scrambled, body, keys, reading: true);
        else Forward(scrambled, body, keys);
    }

    private static void Forward(ReadOnlySpan<byte> from, Span<byte> to, FrameKeys keys)
    {
        var words = MemoryMarshal.Cast<byte, uint>(from);
        var target = MemoryMarshal.Cast<byte, uint>(to);
        var masks = keys.Words;
        for (var k = 0; k < words.Length; k++) target[k] = words[k] ^ masks[k & 3];
        var tail = words.Length * 4;
        for (var t = tail; t < from.Length; t++) to[t] = (byte)(from[t] ^ keys.Tail[t - tail]);
    }

    private static void Backward(ReadOnlySpan<byte> from, Span<byte> to, FrameKeys keys, bool reading)
    {
        var words = MemoryMarshal.Cast<byte, uint>(from);
        var target = MemoryMarshal.Cast<byte, uint>(to);
        var masks = keys.Words;
        var last = words.Length - 1;
        // The key goes by the word's place in the body, whichever side that is.
        for (var k = 0; k <= last; k++) target[k] = words[last - k] ^ masks[(reading ? k : last - k) & 3];
        for (var t = words.Length * 4; t < from.Length; t++) to[t] = (byte)(from[t] ^ keys.Tail[from.Length - 1 - t]);
    }
}
