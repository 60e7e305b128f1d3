using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Sound in the making, left and right. A circle wraps what rings on past its end to its beginning, so it can loop.</summary>
public sealed class Track(int length, bool circle)
{
    public const int Rate = AudioClip.Rate;

    public Track(float seconds, bool circle = false)
        : this((int)(seconds * Rate), circle)
    {
    }

    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    public int Length => Left.Length;

    public bool Circle => circle;

    /// <param name="pan">-1 is left, 1 right.</param>
    public void Add(float[] sound, float at, float gain = 1, float pan = 0)
    {
        var start = (int)(at * Rate);
        float left = gain * MathF.Min(1, 1 - pan * 0.8f), right = gain * MathF.Min(1, 1 + pan * 0.8f);
        for (var i = 0; i < sound.Length; i++)
        {
            var place = start + i;
            if (place >= Length)
            {
                if (!circle) break;
                place %= Length;
            }
            Left[place] += sound[i] * left;
            Right[place] += sound[i] * right;
        }
    }

    public void Add(Track other, float gain = 1)
    {
        for (var i = 0; i < Length && i < other.Length; i++)
        {
            Left[i] += other.Left[i] * gain;
            Right[i] += other.Right[i] * gain;
        }
    }

    public AudioClip Encode(string name, int bitrate = 96000) => SoundEncoder.Encode(name, Left, Right, circle, bitrate);

    public float Peak => MathF.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));

    /// <summary>How loud it is on the whole, where it is not silent: the mean of its louder fifths of a second.</summary>
    public float Loudness
    {
        get
        {
            const int piece = Rate / 5;
            var powers = new List<float>();
            for (var start = 0; start < Length; start += piece)
            {
                double sum = 0;
                var end = Math.Min(Length, start + piece);
                for (var i = start; i < end; i++) sum += Left[i] * Left[i] + Right[i] * Right[i];
                powers.Add((float)(sum / (2 * (end - start))));
            }
            powers.Sort();
            return MathF.Sqrt(powers.Skip(powers.Count / 2).DefaultIfEmpty(0).Average());
        }
    }

    /// <summary>Brings it to a loudness. Single peaks are pressed down rather than everything made quieter.</summary>
    public Track Level(float loudness)
    {
        var gain = MathF.Min(loudness / MathF.Max(Loudness, 1e-6f), 1.6f / MathF.Max(Peak, 1e-6f));
        for (var i = 0; i < Length; i++)
        {
            Left[i] = Press(Left[i] * gain);
            Right[i] = Press(Right[i] * gain);
        }
        return this;
    }

    private static float Press(float value)
    {
        const float knee = 0.55f, limit = 0.9f;
        var size = MathF.Abs(value);
        return size <= knee ? value : MathF.CopySign(knee + (limit - knee) * MathF.Tanh((size - knee) / (limit - knee)), value);
    }

    /// <summary>Ends softly, so that nothing breaks off.</summary>
    public Track Fade(float seconds = 0.03f)
    {
        var count = Math.Min(Length, (int)(seconds * Rate));
        for (var i = 0; i < count; i++)
        {
            Left[Length - 1 - i] *= i / (float)count;
            Right[Length - 1 - i] *= i / (float)count;
        }
        return this;
    }
}
