using System.Buffers.Binary;
using System.Text;

namespace Lantern;

/// <summary>Writes the heads of Ogg pages and of Speex sound, for recordings that leave the game.</summary>
public static class AudioUtils
{
    private const int PageHead = 27, SpeexHead = 80;

    public static void writeInt(byte[] data, int offset, int v) => BinaryPrimitives.WriteInt32LittleEndian(data.AsSpan(offset), v);

    public static void writeLong(byte[] data, int offset, long v) => BinaryPrimitives.WriteInt64LittleEndian(data.AsSpan(offset), v);

    public static void writeString(byte[] data, int offset, string v) => Encoding.UTF8.GetBytes(v, data.AsSpan(offset));

    /// <summary>The checksum stays 0.</summary>
    public static int writeOggPageHeader(
        byte[] buf, int offset, int headerType, long granulepos, int streamSerialNumber, int pageCount, int packetCount, byte[] packetSizes)
    {
        writeString(buf, offset, "OggS");
        buf[offset + 4] = 0;
        buf[offset + 5] = (byte)headerType;
        writeLong(buf, offset + 6, granulepos);
        writeInt(buf, offset + 14, streamSerialNumber);
        writeInt(buf, offset + 18, pageCount);
        writeInt(buf, offset + 22, 0);
        buf[offset + 26] = (byte)packetCount;
        packetSizes.AsSpan(0, packetCount).CopyTo(buf.AsSpan(offset + PageHead));
        return PageHead + packetCount;
    }

    public static byte[] buildOggPageHeader(
        int headerType, long granulepos, int streamSerialNumber, int pageCount, int packetCount, byte[] packetSizes)
    {
        var data = new byte[PageHead + packetCount];
        writeOggPageHeader(data, 0, headerType, granulepos, streamSerialNumber, pageCount, packetCount, packetSizes);
        return data;
    }

    /// <param name="mode">0 narrow, 1 wide, 2 ultra-wide.</param>
    public static int writeSpeexHeader(byte[] buf, int offset, int sampleRate, int mode, int channels, bool vbr, int nframes)
    {
        buf.AsSpan(offset, SpeexHead).Clear();
        writeString(buf, offset, "Speex   ");
        writeString(buf, offset + 8, "speex-1.2rc");
        int[] values = [1, SpeexHead, sampleRate, mode, 4, channels, -1, 160 << mode, vbr ? 1 : 0, nframes];
        for (var i = 0; i < values.Length; i++) writeInt(buf, offset + 28 + i * 4, values[i]);
        return SpeexHead;
    }

    public static byte[] buildSpeexHeader(int sampleRate, int mode, int channels, bool vbr, int nframes)
    {
        var data = new byte[SpeexHead];
        writeSpeexHeader(data, 0, sampleRate, mode, channels, vbr, nframes);
        return data;
    }

    public static int writeSpeexComment(byte[] buf, int offset, string comment)
    {
        var length = Encoding.UTF8.GetByteCount(comment);
        writeInt(buf, offset, length);
        writeString(buf, offset + 4, comment);
        writeInt(buf, offset + 4 + length, 0);
        return length + 8;
    }

    public static byte[] buildSpeexComment(string comment)
    {
        var data = new byte[Encoding.UTF8.GetByteCount(comment) + 8];
        writeSpeexComment(data, 0, comment);
        return data;
    }

    public static string GetBytesHex(byte[] bytes) => $"{{{string.Concat(bytes.Select(value => $"0x{value:x}, "))}}}";
}

/// <summary>A recording on its way to a service of the web.</summary>
public sealed class UpLoadSoundInfo
{
    public string sound_name = "";
    public string sound_url = "";
    public string sound_time = "";
    public byte[] sound_data = [];
}
