/*
 * Builds a PNG in memory: the signature, then a header chunk, one chunk with all the pixels and an
 * empty end chunk. Compress turns rows into differences and deflates them, while WriteChunk frames
 * each part with its length and checksum. Pixels must hold at least width * height * 4 bytes, or
 * slicing a row throws.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Lantern.Engine;

/// <summary>Writes PNG files. Each row is stored as its difference to the row above, which suits drawn pictures.</summary>
internal static class Png
{
    private const byte Up = 2;
    private static readonly uint[] CrcTable = MakeCrcTable();

    public static byte[] Write(Image image)
    {
        using var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A]);
        // The last three bytes stay zero, which in PNG means deflate, the standard row filters and
        // no interlacing.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, image.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), image.Height);
        header[8] = 8; // bits a channel
        header[9] = 6; // RGBA
        WriteChunk(file, "IHDR"u8, header);
        WriteChunk(file, "IDAT"u8, Compress(image));
        WriteChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    private static byte[] Compress(Image image)
    {
        var length = image.Width * 4;
        var row = new byte[length + 1];
        // PNG wants the filter named before each row. The buffer is reused, and only the bytes
        // after this one are overwritten.
        row[0] = Up;
        using var packed = new MemoryStream();
        // The stream must be closed before packed is read, because closing writes the remaining
        // data and the zlib checksum.
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            for (var y = 0; y < image.Height; y++)
            {
                var now = image.Pixels.AsSpan(y * length, length);
                // Above the first row PNG assumes zeros, so the plain row already is its
                // difference.
                if (y == 0) now.CopyTo(row.AsSpan(1));
                else Subtract(now, image.Pixels.AsSpan((y - 1) * length, length), row.AsSpan(1));
                zip.Write(row);
            }
        }
        return packed.ToArray();
    }

    private static void Subtract(ReadOnlySpan<byte> now, ReadOnlySpan<byte> above, Span<byte> result)
    {
        // Differences wrap at 256: 3 - 5 is stored as 254, and a reader adding 5 gets 3 again.
        for (var i = 0; i < result.Length; i++) result[i] = (byte)(now[i] - above[i]);
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        // The checksum covers kind and data but not the length. It starts with all bits set, runs
        // on from kind into data, and is inverted at the end.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Crc(data, Crc(kind, uint.MaxValue)));
        file.Write(number);
    }

    private static uint Crc(ReadOnlySpan<byte> data, uint crc)
    {
        foreach (var value in data) crc = CrcTable[(byte)(crc ^ value)] ^ (crc >> 8);
        return crc;
    }

    private static uint[] MakeCrcTable()
    {
        var table = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var value = i;
            // Works out eight single-bit steps ahead, so that Crc can take a whole byte at once.
            // For 128, seven shifts leave 1, and the eighth gives 0xEDB88320.
            for (var bit = 0; bit < 8; bit++) value = (value & 1) == 0 ? value >> 1 : 0xEDB88320 ^ (value >> 1);
            table[i] = value;
        }
        return table;
    }
}
