using System.Text;
using Lantern;

namespace InterMsg;

/// <summary>Texts, blocks of bytes and records inside messages.</summary>
public sealed partial class ByteArray
{
    private const int LongestText = 65536;

    /// <summary>Gives the next bytes, or those that are left when they are fewer.</summary>
    public void readBytes(ref byte[] _bytes, int length) => _bytes = Next(length).ToArray();

    /// <summary>Reads a text of known length and passes over the zero byte behind it.</summary>
    public string readMultiByte(int length, string charSet)
    {
        var text = Encoding.GetEncoding(charSet).GetString(Next(length));
        if (rpos < wpos) rpos++;
        return text;
    }

    /// <summary>Reads a text up to its zero byte, or to the end of what is there.</summary>
    public string readString()
    {
        if (!Has(1)) return "";
        var left = bytes.AsSpan(rpos, Math.Min(wpos - rpos, LongestText));
        var length = left.IndexOf((byte)0);
        if (length < 0)
        {
            Overread = true;
            length = left.Length;
        }
        return length == 0 ? Skip(1) : readMultiByte(length, "utf-8");
    }

    /// <summary>Reads a byte count and that many bytes, which stay where they are.</summary>
    public ArraySegment<byte> readBlock()
    {
        var length = Fitting(readInt(), 1);
        var block = new ArraySegment<byte>(bytes, rpos, length);
        rpos += length;
        return block;
    }

    public T readRecord<T>() where T : ProtoRecord, new() => ModelSerializer.FromBytes<T>(readBlock());

    /// <summary>The zero byte that may end a message: whether it is there.</summary>
    public bool readEnd()
    {
        if (rpos >= wpos) return false;
        rpos++;
        return true;
    }

    /// <summary>
    /// A count from outside, cut down to what the bytes that are left can hold, so that nothing is sized by a number alone.
    /// </summary>
    public int Fitting(int count, int smallest)
    {
        if (count <= 0) return 0;
        var most = (wpos - rpos) / Math.Max(1, smallest);
        if (count <= most) return count;
        Overread = true;
        return most;
    }

    public void writeBytes(byte[] data) => writeBytes(data, 0, data.Length);

    public void writeBytes(byte[] data, int offset, int length) => Append(data.AsSpan(offset, length));

    /// <summary>Puts bytes in front of everything written so far.</summary>
    public void writeBytesHead(byte[] data, int offset, int length)
    {
        var head = data.AsSpan(offset, length);
        var joined = wpos + length > bytes.Length ? new byte[wpos + length] : bytes;
        bytes.AsSpan(0, wpos).CopyTo(joined.AsSpan(length));
        head.CopyTo(joined);
        bytes = joined;
        wpos += length;
    }

    public void writeMultiByte(string writeMultiByte, string charSet) => Append(Encoding.GetEncoding(charSet).GetBytes(writeMultiByte));

    /// <summary>Writes a text and its zero byte. A zero character inside would end it early for the reader, so it is left out.</summary>
    public void writeString(string? text)
    {
        if (text?.Contains('\0') == true) text = text.Replace("\0", "");
        Append(Encoding.UTF8.GetBytes(text ?? ""));
        writeByte(0);
    }

    public void writeBlock(ArraySegment<byte> block)
    {
        writeInt(block.Count);
        Append(block);
    }

    public void writeRecord(ProtoRecord record) => writeBlock(ModelSerializer.ToBytes(record));

    public void writeEnd(bool end)
    {
        if (end) writeByte(0);
    }

    private ReadOnlySpan<byte> Next(int length)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        var taken = bytes.AsSpan(rpos, Math.Min(length, wpos - rpos));
        rpos += taken.Length;
        return taken;
    }

    private string Skip(int count)
    {
        rpos += count;
        return "";
    }

    private void Append(ReadOnlySpan<byte> data)
    {
        if (wpos + data.Length > bytes.Length)
        {
            var grown = new byte[wpos + data.Length];
            bytes.AsSpan(0, wpos).CopyTo(grown);
            bytes = grown;
        }
        data.CopyTo(bytes.AsSpan(wpos));
        wpos += data.Length;
    }
}
