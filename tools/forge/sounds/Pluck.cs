namespace Lantern.Forge;

/// <summary>A plucked string: a burst of noise that runs round in a loop as long as the string, a little duller each time.</summary>
public sealed record Pluck
{
    /// <summary>The long zither: soft fingers on silk and steel.</summary>
    public static readonly Pluck Zither = new();

    /// <summary>The lute: short and bright.</summary>
    public static readonly Pluck Lute = new() { Ring = 1.1f, Dull = 0.3f, Soft = 0.35f, Where = 0.08f };

    public static readonly Pluck Bass = new() { Ring = 2.6f, Dull = 0.62f, Soft = 0.82f, Where = 0.2f };

    /// <summary>Seconds that a string of middle height rings.</summary>
    public float Ring { get; init; } = 3.4f;

    /// <summary>How quickly it loses its brightness, 0 to 1.</summary>
    public float Dull { get; init; } = 0.42f;

    /// <summary>How soft the finger is.</summary>
    public float Soft { get; init; } = 0.6f;

    /// <summary>Where it is plucked, as a share of its length.</summary>
    public float Where { get; init; } = 0.14f;

    /// <param name="bend">Steps below the note where the left hand begins to press; it slides up to the note.</param>
    /// <param name="tremble">How much the left hand trembles while it rings.</param>
    public float[] Play(float frequency, float seconds, int seed, float bend = 0, float tremble = 0)
    {
        const int rate = Track.Rate;
        var random = new Random(seed);
        var sound = new float[(int)(seconds * rate)];
        var line = new float[(int)(rate / frequency * MathF.Pow(2, bend / 12)) + 4];
        Strike(line, (int)(rate / frequency), random);
        // Short strings are stiffer: brighter, and not as much quieter as they are shorter.
        var ring = Ring * MathF.Pow(220 / frequency, 0.25f);
        var dull = Dull * MathF.Min(1, MathF.Pow(330 / frequency, 0.45f));
        var force = MathF.Pow(MathF.Max(frequency, 110) / 220, 0.35f);
        var loss = MathF.Pow(0.001f, 1 / (frequency * ring));
        float last = 0, body = 0, slow = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (float)rate;
            var pitch = -bend * MathF.Exp(-time * 16) + tremble * MathF.Sin(time * 34) * Math.Clamp((time - 0.18f) * 4, 0, 1)
                * MathF.Exp(-time * 0.6f);
            // Half a sample is lost in the filter below.
            var delay = rate / frequency * MathF.Pow(2, -pitch / 12) - dull;
            var read = i - delay + line.Length * 4;
            var whole = (int)read;
            var value = float.Lerp(line[whole % line.Length], line[(whole + 1) % line.Length], read - whole);
            var damped = (value * (1 - dull) + last * dull) * loss;
            last = value;
            line[i % line.Length] = damped;
            // The wooden body: it swells the low part and swallows what is too slow to hear.
            body += (damped - body) * 0.09f;
            slow += (body - slow) * 0.004f;
            sound[i] = (damped * 0.75f + (body - slow) * 0.8f) * force;
        }
        End(sound);
        return sound;
    }

    private void Strike(float[] line, int length, Random random)
    {
        var noise = new float[length];
        float soft = 0;
        for (var i = 0; i < length; i++)
        {
            soft += (random.NextSingle() * 2 - 1 - soft) * (1 - Soft);
            noise[i] = soft;
        }
        // A string plucked at a fifth of its length lacks every fifth overtone.
        var where = Math.Max(1, (int)(length * Where));
        var mean = noise.Average();
        var loudest = noise.Max(MathF.Abs) + 1e-6f;
        for (var i = 0; i < length; i++)
        {
            var value = (noise[i] - noise[(i + length - where) % length] * 0.9f - mean * 0.1f) / loudest * 0.6f;
            line[(line.Length - length + i) % line.Length] = value;
        }
    }

    internal static void End(float[] sound)
    {
        var fade = Math.Min(sound.Length, Track.Rate / 30);
        for (var i = 0; i < fade; i++) sound[^(i + 1)] *= i / (float)fade;
    }
}
