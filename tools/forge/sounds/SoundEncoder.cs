/*
 * Turns a finished track into Opus packets of a fiftieth of a second each. Encode passes the
 * samples through one encoder in order, because each packet builds on the state the last one left.
 * The packets begin before the track does, so the clip also carries the number of samples to skip.
 */
using Concentus;
using Concentus.Enums;
using Lantern.Engine;

namespace Lantern.Forge;

public static class SoundEncoder
{
    private const int PacketSize = AudioClip.Rate / 50;

    /// <summary>A decoder needs a moment until it sounds right; a loop lends it its own end.</summary>
    private const int WarmUp = PacketSize * 4;

    public static AudioClip Encode(string name, Track track, int bitrate = 96000)
    {
        var mono = track.Left.AsSpan().SequenceEqual(track.Right);
        var channels = mono ? 1 : 2;
        var encoder = OpusCodecFactory.CreateEncoder(AudioClip.Rate, channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = mono ? bitrate * 2 / 3 : bitrate;
        encoder.UseVBR = true;
        encoder.Complexity = 9;
        // The encoder's own delay comes on top of the warm-up; both precede the first true sample.
        var skip = WarmUp + encoder.Lookahead;
        var packets = new byte[(skip + track.Length + PacketSize - 1) / PacketSize][];
        var samples = new float[PacketSize * channels];
        var buffer = new byte[1275];
        for (var i = 0; i < packets.Length; i++)
        {
            for (var k = 0; k < PacketSize; k++)
            {
                var place = i * PacketSize + k - WarmUp;
                // Place -1 of a loop becomes its last sample; a track that does not loop has
                // silence there.
                if (track.Circle) place = (place % track.Length + track.Length) % track.Length;
                var inside = place >= 0 && place < track.Length;
                samples[k * channels] = inside ? track.Left[place] : 0;
                if (!mono) samples[k * 2 + 1] = inside ? track.Right[place] : 0;
            }
            var size = encoder.Encode(samples, PacketSize, buffer, buffer.Length);
            packets[i] = buffer[..size];
        }
        return new AudioClip(name, channels, track.Length, skip, packets);
    }
}
