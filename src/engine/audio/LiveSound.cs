using System.Collections.Concurrent;
using Concentus;

namespace Lantern.Engine;

/// <summary>Somebody who is heard while he speaks. His pieces come in bursts, so a little is held back.</summary>
public sealed class LiveSound : ISound
{
    private const int HeldBack = 12, Longest = 100;

    private readonly IOpusDecoder decoder = OpusCodecFactory.CreateDecoder(AudioClip.Rate, 1);
    private readonly ConcurrentQueue<byte[]> waiting = [];
    private readonly short[] piece = new short[AudioClip.PacketSize];
    private int place = AudioClip.PacketSize;
    private bool flows;

    /// <summary>0 to 1.</summary>
    public float Volume { get; set; } = 1;

    public bool Stopped { get; set; }

    /// <summary>How many pieces have come.</summary>
    public int Pieces { get; private set; }

    public void Add(byte[] bytes)
    {
        Pieces++;
        waiting.Enqueue(bytes);
        // Whoever falls behind catches up at once.
        if (waiting.Count <= Longest) return;
        while (waiting.Count > HeldBack) waiting.TryDequeue(out _);
    }

    public bool Mix(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length && Next(); i += 2)
        {
            var value = piece[place++] * Volume / 32768;
            stereo[i] += value;
            stereo[i + 1] += value;
        }
        return !Stopped;
    }

    private bool Next()
    {
        if (place < piece.Length) return true;
        flows = (flows || waiting.Count >= HeldBack) && waiting.TryDequeue(out var bytes) && Decode(bytes);
        return flows;
    }

    /// <summary>A damaged piece is silent.</summary>
    private bool Decode(byte[] bytes)
    {
        try
        {
            decoder.Decode(bytes, piece, piece.Length);
        }
        catch (Exception error) when (error is OpusException or ArgumentException)
        {
            Array.Clear(piece);
        }
        place = 0;
        return true;
    }
}
