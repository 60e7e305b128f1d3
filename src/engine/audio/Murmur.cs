namespace Lantern.Engine;

/// <summary>Somebody who talks without words: for voices that nobody lends. The same number always talks alike.</summary>
public static class Murmur
{
    private const float Syllable = 0.17f, Quiet = 0.35f;

    /// <summary>Where the mouth rings in a, e, i, o and u.</summary>
    private static readonly (float Low, float High)[] Vowels = [(760, 1250), (520, 1850), (310, 2250), (480, 880), (340, 760)];

    public static short[] Speak(int person, float seconds)
    {
        var chance = new Random(person);
        var sound = new short[(int)(seconds * AudioClip.Rate)];
        // Between a deep and a high voice, which falls towards the end of a sentence.
        var pitch = 105 + person * 37 % 125f;
        var (phase, left, spoken) = (0f, 0, 0);
        var (low, high) = (new Ring(), new Ring());
        var (vowel, length, loud) = (Vowels[0], 1, 0f);
        for (var i = 0; i < sound.Length; i++)
        {
            if (left-- <= 0)
            {
                var pause = spoken > 5 && chance.Next(5) == 0;
                spoken = pause ? 0 : spoken + 1;
                vowel = Vowels[chance.Next(Vowels.Length)];
                length = left = (int)((pause ? Quiet : Syllable * (0.7f + chance.NextSingle() * 0.7f)) * AudioClip.Rate);
                loud = pause ? 0 : 0.6f + chance.NextSingle() * 0.4f;
            }
            var at = 1 - left / (float)length;
            phase += pitch * (1.1f - spoken * 0.02f + 0.05f * MathF.Sin(at * MathF.PI)) / AudioClip.Rate;
            phase -= MathF.Floor(phase);
            var breath = (phase < 0.4f ? MathF.Sin(phase / 0.4f * MathF.PI) : 0) - 0.25f;
            var mouth = low.Sound(breath, vowel.Low) + 0.5f * high.Sound(breath, vowel.High);
            sound[i] = (short)(Math.Clamp(mouth * loud * MathF.Sin(MathF.PI * Math.Clamp(at, 0, 1)) * 0.6f, -0.9f, 0.9f) * short.MaxValue);
        }
        return sound;
    }

    /// <summary>Lets one pitch ring and damps the others.</summary>
    private sealed class Ring
    {
        private const float Damping = 0.985f;

        private float last, before;

        public float Sound(float input, float pitch)
        {
            var echo = 2 * Damping * MathF.Cos(MathF.Tau * pitch / AudioClip.Rate) * last;
            var next = input * (1 - Damping) * 4 + echo - Damping * Damping * before;
            (before, last) = (last, next);
            return next;
        }
    }
}

/// <summary>In place of a real one: somebody murmurs into it as time passes.</summary>
public sealed class MurmurMicrophone(int person = 5) : IMicrophone
{
    private const float Sentence = 8;

    private short[]? speech;
    private double heard;
    private int place;

    public bool Start()
    {
        (speech, heard) = (speech ?? Murmur.Speak(person, Sentence), Clock.RealNow);
        return true;
    }

    public int Read(Span<short> into)
    {
        var count = Math.Min(into.Length, (int)((Clock.RealNow - heard) * AudioClip.Rate));
        for (var i = 0; i < count; i++) into[i] = speech![place++ % speech.Length];
        heard += count / (double)AudioClip.Rate;
        return count;
    }

    public void Stop()
    {
    }
}
