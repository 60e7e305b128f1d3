using Concentus;
using Concentus.Enums;

namespace Lantern.Engine;

/// <summary>Makes sounds that <see cref="AudioClip"/> plays.</summary>
public static class SoundEncoder
{
    /// <summary>How much a speaker is encoded at a time, in samples.</summary>
    public const int SpeechPiece = AudioClip.PacketSize;

    private const int PacketSize = AudioClip.PacketSize, LongestPacket = 1275;
    private const int VoiceBitrate = 24000;

    /// <summary>A decoder needs a moment until it sounds right; a loop lends it its own end.</summary>
    private const int WarmUp = PacketSize * 4;

    /// <param name="circle">It will be looped, so its end leads into its beginning.</param>
    public static AudioClip Encode(string name, float[] left, float[] right, bool circle = false, int bitrate = 96000)
    {
        var length = left.Length;
        var mono = left.AsSpan().SequenceEqual(right);
        var channels = mono ? 1 : 2;
        var encoder = OpusCodecFactory.CreateEncoder(AudioClip.Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = mono ? bitrate * 2 / 3 : bitrate;
        encoder.UseVBR = true;
        encoder.Complexity = 9;
        var skip = WarmUp + encoder.Lookahead;
        var packets = new byte[(skip + length + PacketSize - 1) / PacketSize][];
        var samples = new float[PacketSize * channels];
        var buffer = new byte[LongestPacket];
        for (var i = 0; i < packets.Length; i++)
        {
            for (var k = 0; k < PacketSize; k++)
            {
                var place = i * PacketSize + k - WarmUp;
                if (circle) place = (place % length + length) % length;
                var inside = place >= 0 && place < length;
                samples[k * channels] = inside ? left[place] : 0;
                if (!mono) samples[k * 2 + 1] = inside ? right[place] : 0;
            }
            var size = encoder.Encode(samples, PacketSize, buffer, buffer.Length);
            packets[i] = buffer[..size];
        }
        return new AudioClip(name, channels, length, skip, packets);
    }

    /// <summary>Somebody who speaks, small enough to be sent at once.</summary>
    public static AudioClip Encode(string name, ReadOnlySpan<short> speech)
    {
        var speaker = new SpeechEncoder();
        var skip = speaker.Lookahead;
        var packets = new List<byte[]>();
        for (var place = 0; place < speech.Length + skip; place += PacketSize)
        {
            packets.Add(speaker.Encode(place < speech.Length ? speech[place..Math.Min(place + PacketSize, speech.Length)] : []));
        }
        return new AudioClip(name, 1, speech.Length, skip, [.. packets]);
    }

    /// <summary>One voice, a fiftieth of a second at a time.</summary>
    public sealed class SpeechEncoder
    {
        private readonly IOpusEncoder encoder = OpusCodecFactory.CreateEncoder(AudioClip.Rate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        private readonly short[] samples = new short[PacketSize];
        private readonly byte[] buffer = new byte[LongestPacket];

        public SpeechEncoder() => (encoder.Bitrate, encoder.Complexity) = (VoiceBitrate, 3);

        internal int Lookahead => encoder.Lookahead;

        /// <summary>What is shorter than a packet is followed by silence.</summary>
        public byte[] Encode(ReadOnlySpan<short> piece)
        {
            Array.Clear(samples);
            piece.CopyTo(samples);
            return buffer[..encoder.Encode(samples, PacketSize, buffer, buffer.Length)];
        }
    }
}
