using System.Buffers.Binary;
using System.Text;

namespace Lantern;

/// <summary>
/// Writes the fields of records. A tag is the field number times 8 plus the wire type. Nested records and texts are written behind
/// one byte kept for their length; only when they turn out longer than 127 bytes are they moved.
/// </summary>
public sealed class ProtoWriter
{
    private byte[] _data = new byte[256];
    private int _at;

    public ReadOnlySpan<byte> Written => _data.AsSpan(0, _at);

    public void Clear() => _at = 0;

    public void Int32(int tag, int value) => UInt64(tag, (ulong)value);

    public void Int64(int tag, long value) => UInt64(tag, (ulong)value);

    public void UInt32(int tag, uint value) => UInt64(tag, value);

    public void Bool(int tag, bool value) => UInt64(tag, value ? 1u : 0u);

    public void UInt64(int tag, ulong value)
    {
        Tag(tag, 10);
        Varint(value);
    }

    public void Float(int tag, float value)
    {
        Tag(tag, 4);
        BinaryPrimitives.WriteSingleLittleEndian(_data.AsSpan(_at), value);
        _at += 4;
    }

    public void Double(int tag, double value)
    {
        Tag(tag, 8);
        BinaryPrimitives.WriteDoubleLittleEndian(_data.AsSpan(_at), value);
        _at += 8;
    }

    public void Text(int tag, string value)
    {
        // No character takes more than three bytes.
        Tag(tag, value.Length * 3 + 5);
        var start = ++_at;
        _at += Encoding.UTF8.GetBytes(value, _data.AsSpan(start));
        Length(start);
    }

    public void Bytes(int tag, byte[] value)
    {
        Tag(tag, value.Length + 5);
        Varint((uint)value.Length);
        Raw(value);
    }

    public void Record(int tag, ProtoRecord value)
    {
        Tag(tag, 1);
        var start = ++_at;
        value.Write(this);
        Length(start);
    }

    internal void Raw(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        bytes.CopyTo(_data.AsSpan(_at));
        _at += bytes.Length;
    }

    /// <summary>Fills in the length of what begins at <paramref name="start"/>, in the byte before it.</summary>
    private void Length(int start)
    {
        var length = _at - start;
        if (length < 0x80)
        {
            _data[start - 1] = (byte)length;
            return;
        }
        var extra = length < 1 << 14 ? 1 : length < 1 << 21 ? 2 : length < 1 << 28 ? 3 : 4;
        Reserve(extra);
        _data.AsSpan(start, length).CopyTo(_data.AsSpan(start + extra));
        _at = start - 1;
        Varint((uint)length);
        _at += length;
    }

    private void Tag(int tag, int valueSize)
    {
        Reserve(valueSize + 5);
        if (tag < 0x80) _data[_at++] = (byte)tag;
        else Varint((uint)tag);
    }

    private void Varint(ulong value)
    {
        var data = _data;
        var at = _at;
        while (value >= 0x80)
        {
            data[at++] = (byte)(value | 0x80);
            value >>= 7;
        }
        data[at++] = (byte)value;
        _at = at;
    }

    private void Reserve(int size)
    {
        if (_data.Length - _at < size) Array.Resize(ref _data, Math.Max(_data.Length * 2, _at + size));
    }
}
