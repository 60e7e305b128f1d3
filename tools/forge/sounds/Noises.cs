namespace Lantern.Forge;

/// <summary>Moving air, water, fire, cloth: what has no pitch of its own.</summary>
public static class Noises
{
    /// <summary>Something fast goes by: its pitch rises and falls with its speed.</summary>
    public static float[] Whoosh(float seconds, float low, float high, int seed, float when = 0.4f) =>
        Strikes.Make(seconds, seed, (time, noise) =>
    {
        var t = time / seconds;
        var near = t < when ? t / when : (1 - t) / (1 - when);
        near = near * near * (3 - 2 * near);
        return noise.Band(0, float.Lerp(low, high, near), 2.2f) * near * 1.5f;
    });

    /// <summary>A dull blow against something that gives way.</summary>
    public static float[] Thud(float pitch, int seed) => Strikes.Make(0.35f, seed, (time, noise) =>
        MathF.Sin(MathF.Tau * pitch * (time + 0.03f * (1 - MathF.Exp(-time * 40)))) * MathF.Exp(-time * 17) + noise.Low(700) * 2.2f
            * MathF.Exp(-time * 42));

    public static float[] Crackle(float seconds, int seed, float pieces = 60) => Strikes.Make(seconds, seed, (time, noise) =>
    {
        var spark = MathF.Abs(noise.White) > 1 - pieces / Track.Rate ? noise.White * 5 : 0;
        return noise.Low(260) * 0.25f + noise.Dull(spark, 3500) * 0.9f;
    });

    /// <summary>Paper, cloth, a page that turns.</summary>
    public static float[] Rustle(float seconds, int seed, float rises) => Strikes.Make(seconds, seed, (time, noise) =>
    {
        var t = time / seconds;
        var swell = MathF.Sin(t * MathF.PI);
        var rough = 0.6f + 0.4f * MathF.Sin(time * 90 + MathF.Sin(time * 37) * 3);
        return noise.Band(0, 1700 + rises * t * 1500, 1.2f) * swell * swell * rough * 0.7f;
    });

    /// <summary>A bubble that bursts at the surface.</summary>
    public static float[] Bubble(float pitch, int seed) => Strikes.Make(0.14f, seed, (time, _) =>
        MathF.Sin(MathF.Tau * pitch * (time + 4 * time * time)) * MathF.Exp(-time * 26) * MathF.Min(1, time * 300));

    /// <summary>The crack of lightning and what rolls after it.</summary>
    public static float[] Thunder(float seconds, int seed) => Strikes.Make(seconds, seed, (time, noise) =>
        noise.Low(2600) * 1.6f * MathF.Exp(-time * 26) + noise.Low(110) * 5.5f * (1 - MathF.Exp(-time * 20))
            * MathF.Exp(-time * 3.6f / seconds * 1.4f)
        * (0.7f + 0.3f * MathF.Sin(time * 23 + MathF.Sin(time * 7) * 4)));

    /// <summary>Air that blows on and on; the same at both ends, so that it loops.</summary>
    public static Track Wind(float seconds, float pitch, int seed) => Loop(seconds, seed, (time, turn, noise) =>
        noise.Band(0, pitch * (1 + 0.4f * MathF.Sin(turn * 2) + 0.25f * MathF.Sin(turn * 5 + 1)), 2.2f)
            * (0.55f + 0.3f * MathF.Sin(turn * 3) + 0.15f * MathF.Sin(turn * 7)));

    public static Track Stream(float seconds, int seed) => Loop(seconds, seed, (time, turn, noise) =>
        noise.Band(0, 520 + 120 * MathF.Sin(turn * 31), 1.5f) * 0.6f
            + noise.Band(1, 1350 + 500 * MathF.Sin(turn * 97 + MathF.Sin(turn * 13) * 5), 5) * 0.35f
        + noise.Low(240) * 0.6f);

    /// <param name="at">Gets the time, the angle of a circle that closes with the loop, and the noise.</param>
    private static Track Loop(float seconds, int seed, Func<float, float, Noise, float> at)
    {
        const float overlap = 0.8f;
        var track = new Track(seconds, circle: true);
        foreach (var side in new[] { track.Left, track.Right })
        {
            var sound = Strikes.Make(seconds + overlap, seed++, (time, noise) => at(time, time / seconds * MathF.Tau, noise));
            var fade = (int)(overlap * Track.Rate);
            for (var i = 0; i < side.Length; i++)
            {
                // The end flows into the beginning.
                var share = i < fade ? i / (float)fade : 1;
                side[i] = sound[i] * MathF.Sqrt(share) + (i < fade ? sound[side.Length + i] * MathF.Sqrt(1 - share) : 0);
            }
        }
        return track;
    }
}
