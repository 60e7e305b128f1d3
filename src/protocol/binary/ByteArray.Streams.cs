using System.IO.Compression;
using System.Text;

namespace InterMsg;

/// <summary>Streams over parts of a buffer, and their compression.</summary>
public sealed partial class ByteArray
{
    private const int BlockSize = 4096;

    /// <summary>Kinds of values, for scripts that read by kind.</summary>
    public enum ValueType
    {
        UNSIGNEDSHORT = 0,
        SHORT = 1,
        BYTE = 2,
        INT = 3,
        INT64 = 4,
        FLOAT = 5,
    }

    /// <summary>
    /// Compresses or unpacks part of an array in the zlib format. What ends too early gives what came before; what is damaged is an error.
    /// </summary>
    public static byte[] ZOutput(byte[] _bytes, int offset, int count, bool compress)
    {
        using var input = BytesToStream(_bytes, offset, count);
        using var output = new MemoryStream();
        if (compress)
        {
            using (var packing = new ZLibStream(output, CompressionLevel.Optimal, leaveOpen: true)) CopyStream(input, packing);
        }
        else
        {
            using var unpacking = new ZLibStream(input, CompressionMode.Decompress);
            CopyStream(unpacking, output);
        }
        return output.ToArray();
    }

    public static string ZOutput(byte[] _bytes, int offset, int count) => Encoding.UTF8.GetString(ZOutput(_bytes, offset, count, false));

    public static void CopyStream(Stream input, Stream output) => input.CopyTo(output, BlockSize);

    /// <summary>A view of a part, which shares the array.</summary>
    public static Stream BytesToStream(byte[] data, int pos, int length) =>
        new MemoryStream(data, pos, length, writable: true, publiclyVisible: true);

    public int ReadData(int offset, ValueType type) => type switch
    {
        ValueType.SHORT => readShort(),
        ValueType.INT => readInt(),
        ValueType.BYTE => readByte(),
        _ => 0,
    };

    public uint UReadData(int offset, ValueType type) => type switch
    {
        ValueType.SHORT => readUnsignedShort(),
        ValueType.INT => readUnsignedInt(),
        ValueType.BYTE => (uint)readByte(),
        _ => 0,
    };

    public long ReadLongData(int offset, ValueType type) => type == ValueType.INT64 ? readInt64() : 0;

    public float ReadFloatData(int offset, ValueType type) => type == ValueType.FLOAT ? readFloat() : 0;
}
