using System.Globalization;

namespace Lantern;

/// <summary>
/// The fixed masks under which frames travel; client and server must hold the same. They are a setting: eight hexadecimal numbers in
/// the environment variable <c>LANTERN_FRAME_KEYS</c> (header, four words, three tail bytes) replace the usual ones.
/// </summary>
public sealed class FrameKeys
{
    private const string Usual = "6B4D2F91 1F3A5C79 8B24D6E1 4E97A30D C6581BF2 5A C3 17";

    private readonly uint[] _words;
    private readonly byte[] _tail;

    private FrameKeys(uint header, uint[] words, byte[] tail) => (Header, _words, _tail) = (header, words, tail);

    public static FrameKeys Current { get; set; } = Parse(Environment.GetEnvironmentVariable("LANTERN_FRAME_KEYS") ?? Usual);

    public uint Header { get; }

    public ReadOnlySpan<uint> Words => _words;

    public ReadOnlySpan<byte> Tail => _tail;

    public static FrameKeys Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(key => uint.Parse(key, NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToArray();
        if (keys.Length != 8) throw new FormatException($"Frame keys are 8 numbers, not {keys.Length}.");
        return new FrameKeys(keys[0], keys[1..5], [.. keys[5..].Select(key => checked((byte)key))]);
    }
}
