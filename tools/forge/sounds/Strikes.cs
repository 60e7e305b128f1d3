namespace Lantern.Forge;

/// <summary>Everything that is struck: drums, wood, metal.</summary>
public static class Strikes
{
    private const int Rate = Track.Rate;

    /// <summary>A skin over a barrel. Its pitch falls a little after the blow.</summary>
    public static float[] Drum(float pitch, float ring, int seed, float hard = 0.5f) => Make(ring * 1.6f, seed, (time, noise) =>
    {
        // The angle of a tone that falls from half as high again to its pitch.
        var turn = MathF.Tau * pitch * (time + 0.55f / 28 * (1 - MathF.Exp(-time * 28)));
        return MathF.Sin(turn) * MathF.Exp(-time * 5 / ring) + 0.45f * MathF.Sin(turn * 1.59f) * MathF.Exp(-time * 9 / ring)
            + 0.2f * MathF.Sin(turn * 2.3f) * MathF.Exp(-time * 14 / ring) + noise.Low(900) * hard * 1.4f * MathF.Exp(-time * 55);
    });

    /// <summary>A hollow block of wood.</summary>
    public static float[] Wood(float pitch, int seed) => Make(0.16f, seed, (time, noise) =>
        MathF.Sin(MathF.Tau * pitch * time) * MathF.Exp(-time * 52) + 0.5f * MathF.Sin(MathF.Tau * pitch * 1.52f * time)
            * MathF.Exp(-time * 80)
        + noise.Low(5000) * 0.35f * MathF.Exp(-time * 260));

    /// <summary>A bronze bell; its overtones are not those of a string.</summary>
    public static float[] Bell(float pitch, float ring, int seed) => Make(ring, seed, (time, noise) =>
    {
        ReadOnlySpan<float> tones = [0.5f, 1, 1.19f, 1.5f, 2, 2.67f, 4.1f], parts = [0.35f, 1, 0.3f, 0.22f, 0.4f, 0.2f, 0.12f];
        float sum = 0;
        for (var i = 0; i < tones.Length; i++) sum += parts[i] * MathF.Sin(MathF.Tau * pitch * tones[i] * time)
            * MathF.Exp(-time * (2.2f + i * 1.3f) * 2 / ring);
        return sum * 0.5f * MathF.Min(1, time * 900) + noise.Low(7000) * 0.06f * MathF.Exp(-time * 120);
    });

    /// <summary>A large gong: it blooms after the blow.</summary>
    public static float[] Gong(float pitch, float ring, int seed) => Make(ring, seed, (time, noise) =>
    {
        float sum = 0;
        for (var i = 0; i < 14; i++)
        {
            var tone = 1 + i * 0.43f + i * i * 0.031f;
            var bloom = 1 - MathF.Exp(-time * (14 - i * 0.8f));
            sum += MathF.Sin(MathF.Tau * pitch * tone * time + i) * bloom * MathF.Exp(-time * (1.1f + i * 0.34f) * 3 / ring)
                / (1 + i * 0.32f);
        }
        return sum * 0.32f + noise.Low(400) * 0.4f * MathF.Exp(-time * 30);
    });

    /// <summary>Steel on steel.</summary>
    public static float[] Blade(float pitch, float ring, int seed) => Make(ring, seed, (time, noise) =>
    {
        ReadOnlySpan<float> tones = [1, 1.47f, 2.09f, 2.56f, 3.39f, 4.08f, 5.2f];
        float sum = 0;
        for (var i = 0; i < tones.Length; i++) sum += MathF.Sin(MathF.Tau * pitch * tones[i] * time + i * 2)
            * MathF.Exp(-time * (4 + i * 2.2f) / ring) / (1 + i * 0.45f);
        return sum * 0.3f + (noise.White - noise.Low(3500)) * 0.3f * MathF.Exp(-time * 70);
    });

    public static float[] Cymbal(float ring, int seed) => Make(ring, seed, (time, noise) =>
        (noise.White - noise.Low(4200)) * 0.5f * (MathF.Exp(-time * 5 / ring) * 0.6f + 0.4f * MathF.Exp(-time * 60)));

    internal static float[] Make(float seconds, int seed, Func<float, Noise, float> at)
    {
        var sound = new float[(int)(seconds * Rate)];
        var noise = new Noise(seed);
        for (var i = 0; i < sound.Length; i++)
        {
            noise.Next();
            sound[i] = at(i / (float)Rate, noise);
        }
        Pluck.End(sound);
        return sound;
    }
}

/// <summary>Random sound that can be heard through filters.</summary>
internal sealed class Noise(int seed)
{
    private readonly Random random = new(seed);
    private readonly Dictionary<int, float> lows = [];
    private readonly Dictionary<int, (float Low, float Band)> bands = [];

    public float White { get; private set; }

    public void Next() => White = random.NextSingle() * 2 - 1;

    /// <summary>Only what is lower. Ask with the same number in every sample.</summary>
    public float Low(int frequency)
    {
        var share = 1 - MathF.Exp(-MathF.Tau * frequency / Track.Rate);
        var value = lows.GetValueOrDefault(frequency);
        return lows[frequency] = value + (White - value) * share;
    }

    /// <summary>Only what lies around a pitch, which may glide; the number tells several such filters apart.</summary>
    public float Band(int number, float frequency, float narrow)
    {
        var width = 2 * MathF.Sin(MathF.PI * MathF.Min(frequency, 9000) / Track.Rate);
        // Twice, or too much of the hiss above gets through.
        return Pass(number * 2 + 1, Pass(number * 2, White, width, narrow), width, narrow) / narrow;
    }

    /// <summary>Any sound without what is higher.</summary>
    public float Dull(float value, int frequency)
    {
        var known = lows.GetValueOrDefault(-frequency);
        return lows[-frequency] = known + (value - known) * (1 - MathF.Exp(-MathF.Tau * frequency / Track.Rate));
    }

    private float Pass(int number, float value, float width, float narrow)
    {
        var (low, band) = bands.GetValueOrDefault(number);
        low += width * band;
        band += width * (value - low - band / narrow);
        bands[number] = (low, band);
        return band;
    }
}
