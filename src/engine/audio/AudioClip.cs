/*
 * Keeps a sound compressed and shares one decoded copy among all who play it at the same time.
 * Register ties ".sound" to Load, which checks the numbers before it builds a clip. Open hands out
 * an AudioSamples at once while Decode fills it on another thread, so readers must stay below
 * Ready. Save and Load have to keep the same order of fields.
 */
using System.Runtime.CompilerServices;
using Concentus;

namespace Lantern.Engine;

/// <summary>
/// A recorded sound: Opus packets, decoded in the background when it is first played and forgotten when nobody plays it.
/// </summary>
public sealed class AudioClip
{
    public const int Rate = 48000;

    /// <summary>Samples in one packet, a fiftieth of a second.</summary>
    internal const int PacketSize = Rate / 50;

    private const int LongestPacket = 1275;

    private readonly byte[][] packets;
    private readonly int skip;
    /// <summary>
    /// Weak, so the clip does not keep the decoded sound in memory; whoever plays it does. The
    /// reference also serves as the lock in Open.
    /// </summary>
    private readonly WeakReference<AudioSamples?> samples = new(null);

    /// <param name="skip">Samples at the start that only warm the decoder up.</param>
    public AudioClip(string name, int channels, int length, int skip, byte[][] packets)
    {
        Name = name;
        Channels = channels;
        Length = length;
        this.skip = skip;
        this.packets = packets;
    }

    public string Name { get; }

    public int Channels { get; }

    /// <summary>In samples.</summary>
    public int Length { get; }

    /// <summary>
    /// Length counts each channel once: 96000 is two seconds in mono and in stereo, though stereo
    /// holds 192000 values.
    /// </summary>
    public float Seconds => Length / (float)Rate;

    public void Save(BinaryWriter file)
    {
        file.Write((byte)Channels);
        file.Write(Length);
        file.Write(skip);
        file.Write(packets.Length);
        foreach (var packet in packets)
        {
            file.Write((ushort)packet.Length);
            file.Write(packet);
        }
    }

    public static AudioClip Load(string name, BinaryReader file)
    {
        int channels = file.ReadByte(), length = file.ReadInt32(), skip = file.ReadInt32(), count = file.ReadInt32();
        var left = file.BaseStream.Length - file.BaseStream.Position;
        // Each packet takes at least the two bytes of its size, so a count above half the rest is
        // refused before an array of that size is made. The packets must also cover skip and
        // length: 50 of them hold 48000 samples, so a skip of 312 leaves at most 47688. The sum is
        // done in long because it could overflow an int.
        if (channels is not (1 or 2) || skip < 0 || count < 0 || count > left / 2 || length < 0 || skip + (long)length > (long)count
            * PacketSize)
        {
            throw new InvalidDataException($"The sound '{name}' is damaged.");
        }
        var packets = new byte[count][];
        for (var i = 0; i < count; i++)
        {
            var size = file.ReadUInt16();
            packets[i] = size <= LongestPacket ? file.ReadBytes(size) : throw new InvalidDataException($"The sound '{name}' is damaged.");
        }
        return new AudioClip(name, channels, length, skip, packets);
    }

    /// <summary>The sound itself; its start is ready within moments, the rest long before it is heard.</summary>
    internal AudioSamples Open()
    {
        // Two callers at once get the same samples, and only one decoding starts.
        lock (samples)
        {
            if (samples.TryGetTarget(out var known)) return known!;
            var fresh = new AudioSamples(Channels, Length);
            samples.SetTarget(fresh);
            Task.Run(() => Decode(fresh));
            return fresh;
        }
    }

    internal void Decode(AudioSamples into)
    {
        // An Opus decoder carries state from packet to packet, so each run needs a fresh one and
        // takes the packets in order.
        var decoder = OpusCodecFactory.CreateDecoder(Rate, Channels);
        var packet = new short[PacketSize * Channels];
        // Where the current packet begins in the finished sound; negative while samples are still
        // to be skipped.
        var place = -skip;
        foreach (var bytes in packets)
        {
            decoder.Decode(bytes, packet, PacketSize);
            // With a skip of 312 and a length of 1000, the first packet drops 312 samples and
            // writes 648; the second starts at 648 and writes the last 352. A packet wholly before
            // the start or past the end gives a count of 0 or less.
            var first = Math.Max(0, -place);
            var count = Math.Min(PacketSize, Length - place) - first;
            if (count > 0) into.Write(packet.AsSpan(first * Channels, count * Channels));
            place += PacketSize;
        }
    }

    /// <summary>
    /// Runs when the assembly is loaded, so nobody has to call it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AssetReaders.Add(".sound", static source =>
    {
        using var file = new BinaryReader(new MemoryStream(source.Bytes));
        return Load(Path.GetFileNameWithoutExtension(source.Name), file);
    });
}

/// <summary>Decoded sound that may still be growing at its end.</summary>
internal sealed class AudioSamples(int channels, int length)
{
    /// <summary>
    /// Full size from the start, so the array never moves while others read it.
    /// </summary>
    private readonly short[] values = new short[channels * length];
    private volatile int ready;

    public int Channels => channels;

    public int Length => length;

    /// <summary>How many samples are there.</summary>
    public int Ready => ready / channels;

    /// <summary>
    /// The whole buffer; values beyond Ready are still zero.
    /// </summary>
    public ReadOnlySpan<short> Values => values;

    public void Write(ReadOnlySpan<short> more)
    {
        more.CopyTo(values.AsSpan(ready));
        // Raised only after the copy, and volatile, so a thread that sees the new count sees the
        // samples too. The addition is not atomic: only one thread may write.
        ready += more.Length;
    }
}
