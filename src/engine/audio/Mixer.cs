namespace Lantern.Engine;

/// <summary>Adds up all voices. The device that makes them heard asks for more from a thread of its own.</summary>
public sealed class Mixer
{
    private readonly List<Voice> voices = [];

    public int Playing
    {
        get
        {
            lock (voices) return voices.Count;
        }
    }

    public Voice Start(AudioClip clip, bool loops, float left, float right)
    {
        var voice = new Voice(clip, loops, left, right);
        lock (voices) voices.Add(voice);
        return voice;
    }

    /// <summary>The next piece, left and right by turns, never louder than 1.</summary>
    public void Fill(Span<float> stereo)
    {
        stereo.Clear();
        lock (voices)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].Mix(stereo)) voices.RemoveAt(i);
            }
        }
        foreach (ref var value in stereo) value = Soften(value);
    }

    /// <summary>Many sounds at once press against the limit instead of breaking at it.</summary>
    private static float Soften(float value)
    {
        const float knee = 0.7f;
        var size = MathF.Abs(value);
        return size <= knee ? value : MathF.CopySign(knee + (1 - knee) * MathF.Tanh((size - knee) / (1 - knee)), value);
    }
}
