/*
 * Makes a soft string note: Play sums three slightly detuned sawtooth waves, runs them through two
 * low-pass filters in a row and shapes the loudness. The same seed gives the same starting phases.
 */
namespace Lantern.Forge;

/// <summary>Three players on the same note, none quite in tune with the others, behind a curtain.</summary>
public static class Strings
{
    public static float[] Play(float pitch, float seconds, int seed)
    {
        const int rate = Track.Rate;
        var random = new Random(seed);
        var sound = new float[(int)((seconds + 1.2f) * rate)];
        float[] tuning = [0.9975f, 1, 1.0028f];
        var phases = tuning.Select(_ => random.NextSingle()).ToArray();
        float first = 0, second = 0;
        var share = 1 - MathF.Exp(-MathF.Tau * MathF.Min(pitch * 3.2f, 2600) / rate);
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (float)rate;
            float sum = 0;
            for (var k = 0; k < phases.Length; k++)
            {
                phases[k] += pitch * tuning[k] * (1 + 0.0022f * MathF.Sin(time * (29 + k * 3) + k)) / rate;
                if (phases[k] > 1) phases[k]--;
                sum += phases[k] * 2 - 1;
            }
            first += (sum - first) * share;
            second += (first - second) * share;
            // Rises over 0.55 seconds and falls over the 1.2 added to the note: one of 2 seconds
            // starts to fade at 2 and ends at 3.2.
            var swell = MathF.Min(1, time / 0.55f) * MathF.Min(1, (seconds + 1.2f - time) / 1.2f);
            sound[i] = second * 0.075f * swell * swell;
        }
        return sound;
    }
}
