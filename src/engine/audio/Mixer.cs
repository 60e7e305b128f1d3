namespace Lantern.Engine;

/// <summary>Anything that can be heard.</summary>
public interface ISound
{
    /// <summary>Adds its next piece to the picture of sound, left and right by turns; false when it is over.</summary>
    bool Mix(Span<float> stereo);
}

/// <summary>Adds up all voices. The device that makes them heard asks for more from a thread of its own.</summary>
public sealed class Mixer
{
    private readonly List<ISound> voices = [];

    public int Playing
    {
        get
        {
            lock (voices) return voices.Count;
        }
    }

    /// <param name="from">Where it begins, in seconds.</param>
    public Voice Start(AudioClip clip, bool loops, float left, float right, float from = 0)
    {
        var voice = new Voice(clip, loops, left, right, from);
        Add(voice);
        return voice;
    }

    public void Add(ISound sound)
    {
        lock (voices) voices.Add(sound);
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
