using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace InterMsg;

/// <summary>
/// A growing buffer with a place to read and a place to write; all numbers are little-endian. A read past the written bytes gives 0 and
/// moves nothing, so a message that ends too early has zeros for what is missing; <see cref="Overread"/> tells that it happened.
/// </summary>
public sealed partial class ByteArray
{
    private const int GrowthStep = 64;

    public byte[] bytes;
    public int rpos;
    public int wpos;

    public ByteArray() : this(128)
    {
    }

    public ByteArray(int length) => bytes = new byte[length];

    /// <summary>Takes over the array without copying it.</summary>
    public ByteArray(byte[] bs)
    {
        bytes = bs;
        wpos = bs.Length;
    }

    /// <summary>Something was asked for that the buffer does not hold.</summary>
    public bool Overread { get; set; }

    public int readByte() => Has(1) ? bytes[rpos++] : 0;

    public int readShort() => Has(2) ? BinaryPrimitives.ReadInt16LittleEndian(Take(2)) : 0;

    public uint readUnsignedShort() => Has(2) ? BinaryPrimitives.ReadUInt16LittleEndian(Take(2)) : 0u;

    public int readInt() => Has(4) ? BinaryPrimitives.ReadInt32LittleEndian(Take(4)) : 0;

    public uint readUnsignedInt() => Has(4) ? BinaryPrimitives.ReadUInt32LittleEndian(Take(4)) : 0;

    public long readInt64() => Has(8) ? BinaryPrimitives.ReadInt64LittleEndian(Take(8)) : 0;

    public ulong readUnsignedInt64() => Has(8) ? BinaryPrimitives.ReadUInt64LittleEndian(Take(8)) : 0;

    public float readFloat() => Has(4) ? BinaryPrimitives.ReadSingleLittleEndian(Take(4)) : 0;

    public void writeByte(int num) => Room(1)[0] = (byte)num;

    public void writeShort(int num) => BinaryPrimitives.WriteInt16LittleEndian(Room(2), (short)num);

    public void writeInt(int num) => BinaryPrimitives.WriteInt32LittleEndian(Room(4), num);

    public void writeUnsignedInt(uint num) => BinaryPrimitives.WriteUInt32LittleEndian(Room(4), num);

    public void writeInt64(long num) => BinaryPrimitives.WriteInt64LittleEndian(Room(8), num);

    public void writeFloat(float num) => BinaryPrimitives.WriteSingleLittleEndian(Room(4), num);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Has(int size)
    {
        if (size <= wpos - rpos) return true;
        Overread = true;
        return false;
    }

    private ReadOnlySpan<byte> Take(int size)
    {
        var taken = bytes.AsSpan(rpos, size);
        rpos += size;
        return taken;
    }

    private Span<byte> Room(int size)
    {
        if (wpos + size > bytes.Length) Array.Resize(ref bytes, bytes.Length + GrowthStep);
        var room = bytes.AsSpan(wpos, size);
        wpos += size;
        return room;
    }
}
