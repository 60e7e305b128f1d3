namespace Lantern.Engine;

/// <summary>
/// Packages may have their first bytes shifted: by a key that lies in the file itself, and by one less in every further
/// block. It keeps casual hands out of them, no more.
/// </summary>
public static class Scrambling
{
    private const int KeyPlace = 5;
    private const int Block = 512;
    private const int Span = 4096;
    private const byte Base = 0;

    /// <summary>The first bytes of every plain package.</summary>
    public static ReadOnlySpan<byte> Header => [0x50, 0x4B, 0x03, 0x04, 0x14];

    public static bool IsScrambled(ReadOnlySpan<byte> bytes) => bytes.Length > KeyPlace && !bytes.StartsWith(Header);

    /// <summary>In place. A buffer too short to hold the key stays as it is.</summary>
    public static void Restore(Span<byte> bytes)
    {
        if (bytes.Length <= KeyPlace) return;
        Shift(bytes, Base - bytes[KeyPlace], -1);
    }

    /// <summary>In place, with a key from 1 to 175: the header then stays recognisable.</summary>
    public static void Apply(Span<byte> bytes, byte key) => Shift(bytes, key - Base, 1);

    private static void Shift(Span<byte> bytes, int amount, int step)
    {
        var end = Math.Min(Span, bytes.Length);
        for (var i = 0; i < end; i++) bytes[i] = (byte)(bytes[i] + amount + i / Block * step);
    }
}
