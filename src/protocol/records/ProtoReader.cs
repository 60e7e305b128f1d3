using System.Buffers.Binary;
using System.Text;

namespace Lantern;

/// <summary>Reads the fields of records. Nothing from outside is believed: every length is held against the bytes that are left.</summary>
public sealed class ProtoReader
{
    private const int DeepestNesting = 64;

    private byte[] _data;
    private int _at;
    private int _end;
    private int _fieldStart;
    private int _wire;
    private int _depth;

    public ProtoReader(ArraySegment<byte> bytes)
    {
        _data = [];
        Open(bytes);
    }

    public void Open(ArraySegment<byte> bytes)
    {
        _data = bytes.Array ?? [];
        _at = bytes.Offset;
        _end = bytes.Offset + bytes.Count;
        _depth = 0;
    }

    /// <summary>The number of the next field, 0 at the end of the current message.</summary>
    public int NextField()
    {
        if (_at >= _end) return 0;
        _fieldStart = _at;
        var tag = (uint)Varint();
        _wire = (int)(tag & 7);
        return tag >= 8 ? (int)(tag >> 3) : throw Damaged("field number 0");
    }

    public int Int32() => (int)UInt64();

    public long Int64() => (long)UInt64();

    public uint UInt32() => (uint)UInt64();

    public ulong UInt64()
    {
        Expect(0);
        return Varint();
    }

    public bool Bool() => UInt64() switch
    {
        0 => false,
        1 => true,
        var other => throw Damaged($"{other} as a truth value"),
    };

    public float Float()
    {
        Expect(5);
        return BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    }

    public double Double()
    {
        Expect(1);
        return BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
    }

    public string Text()
    {
        Expect(2);
        return Encoding.UTF8.GetString(Take(Length()));
    }

    public byte[] Bytes()
    {
        Expect(2);
        return Take(Length()).ToArray();
    }

    /// <summary>Narrows the reader to a nested record; the result goes to <see cref="Leave"/>.</summary>
    public int Enter()
    {
        Expect(2);
        if (++_depth > DeepestNesting) throw Damaged("records nested too deep");
        var outer = _end;
        _end = Length() + _at;
        return outer;
    }

    public void Leave(int outer)
    {
        _end = outer;
        _depth--;
    }

    /// <summary>Begins the values of a list: a single one, or a packed run of them.</summary>
    public int Run(int wire)
    {
        if (_wire != 2) return -1;
        _wire = wire;
        return Length() + _at;
    }

    /// <summary>Whether the run that <see cref="Run"/> began has another value.</summary>
    public bool InRun(ref int run)
    {
        if (run == -1)
        {
            run = 0;
            return true;
        }
        return run > _at || (run != 0 && run < _at ? throw Damaged("a value across the end of its run") : false);
    }

    public void Skip() => SkipField();

    /// <summary>Passes over the current field and returns all its bytes, header included.</summary>
    internal ReadOnlySpan<byte> SkipField()
    {
        switch (_wire)
        {
            case 0: Varint(); break;
            case 1: Take(8); break;
            case 2: Take(Length()); break;
            case 5: Take(4); break;
            default: throw Damaged($"wire type {_wire}");
        }
        return _data.AsSpan(_fieldStart, _at - _fieldStart);
    }

    private ulong Varint()
    {
        var data = _data;
        var at = _at;
        if (at < _end && data[at] < 0x80)
        {
            _at = at + 1;
            return data[at];
        }
        ulong value = 0;
        for (var shift = 0; shift < 70 && at < _end; shift += 7)
        {
            var next = data[at++];
            value |= (ulong)(next & 0x7F) << shift;
            if (next < 0x80)
            {
                _at = at;
                return value;
            }
        }
        throw Damaged("a number without an end");
    }

    private int Length()
    {
        var length = Varint();
        return length <= (ulong)(_end - _at) ? (int)length : throw Damaged($"a length of {length}");
    }

    private ReadOnlySpan<byte> Take(int size)
    {
        if (size > _end - _at) throw Damaged("the end too early");
        var taken = _data.AsSpan(_at, size);
        _at += size;
        return taken;
    }

    private void Expect(int wire)
    {
        if (_wire != wire) throw Damaged($"wire type {_wire} in place of {wire}");
    }

    private InvalidDataException Damaged(string found) => new($"Damaged record: {found} at byte {_at}.");
}
