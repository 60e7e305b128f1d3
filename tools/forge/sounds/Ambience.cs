/*
 * Makes the looping background sounds from noise and synthetic voices. Clip looks a place up by
 * name and has its track built, levelled and encoded on the first request; Lazy keeps the result
 * for later ones. With scatters voices such as Bird or Frog over a bed of wind, and returns the
 * same track so that calls can be nested. Fixed seeds make the scattering repeatable.
 */
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What one hears of a place when nothing happens. All of it loops.</summary>
public static class Ambience
{
    private const float Length = 24;

    private static readonly Dictionary<string, Lazy<AudioClip>> Clips = new()
    {
        ["valley"] = Make("valley", 0.05f, () => With(Noises.Wind(Length, 420, 1), 11, 3, Bird)),
        ["marsh"] = Make("marsh", 0.05f, () => With(With(Noises.Wind(Length, 330, 2), 7, 4, Bird), 22, 5, Frog)),
        ["night"] = Make("night", 0.045f, () => With(With(Noises.Wind(Length, 260, 3), 34, 6, Cricket), 2, 7, Owl)),
        ["cave"] = Make("cave", 0.04f, () => With(Noises.Wind(Length, 140, 4), 16, 8, Drip)),
        ["stream"] = Make("stream", 0.09f, () => Noises.Stream(9, 8)),
        ["fire"] = Make("fire", 0.08f, () =>
        {
            var track = new Track(8, circle: true);
            track.Add(Noises.Crackle(8, 9, 26), 0);
            return track;
        }),
    };

    /// <summary>
    /// A name that is not in the table throws KeyNotFoundException.
    /// </summary>
    public static AudioClip Clip(string name) => Clips[name].Value;

    private static Lazy<AudioClip> Make(string name, float loudness, Func<Track> make) =>
        new(() => make().Level(loudness).Encode(name, 64000));

    private static Track With(Track track, int voices, int seed, Func<Random, float[]> voice)
    {
        var random = new Random(seed);
        for (var i = 0; i < voices; i++)
        {
            // The arguments draw from one random sequence, left to right. Another draw, in a voice
            // or here, shifts all that follow and so changes the whole scene.
            track.Add(voice(random), random.NextSingle() * Length, 0.08f + 0.2f * random.NextSingle(), random.NextSingle() * 2 - 1);
        }
        return track;
    }

    private static float[] Bird(Random random)
    {
        float pitch = 2300 + 2200 * random.NextSingle(), way = random.NextSingle() * 2 - 1, quick = 7 + 8 * random.NextSingle();
        int notes = random.Next(2, 7), seed = random.Next();
        return Strikes.Make(notes / quick + 0.05f, seed, (time, _) =>
        {
            // Splits time into a note number and the part of that note gone by: at 0.3 s and 8
            // notes a second, 2.4 gives note 2 and 0.4. The note sounds for the first 62 percent,
            // then rests.
            var (note, within) = ((int)(time * quick), time * quick % 1);
            var high = pitch * (1 + 0.14f * way * MathF.Sin(note * 2.4f)) * (1 + 0.13f * way * (within - 0.5f));
            return within > 0.62f ? 0 : MathF.Sin(MathF.Tau * high * time) * MathF.Pow(MathF.Sin(within / 0.62f * MathF.PI), 1.5f) * 0.5f;
        });
    }

    private static float[] Drip(Random random)
    {
        const float echo = 0.27f;
        var pitch = 900 + 900 * random.NextSingle();
        // The remainder restarts the drip every 0.27 s, four times in all. The slower decay runs
        // through, so each echo has about a third of the strength of the one before, exp(-1.08)
        // being 0.34.
        return Strikes.Make(echo * 4, random.Next(), (time, _) =>
            MathF.Sin(MathF.Tau * pitch * (time % echo) * (1 + time % echo * 4)) * MathF.Exp(-45 * (time % echo) - 4 * time));
    }

    private static float[] Frog(Random random)
    {
        float pitch = 380 + 300 * random.NextSingle(), rough = 27 + 14 * random.NextSingle();
        // Cutting off the negative half of the slow wave leaves 27 to 41 separate bursts a second,
        // which makes the croak rattle.
        return Strikes.Make(0.35f, random.Next(), (time, _) =>
            MathF.Sin(MathF.Tau * pitch * time * (1 + time * 0.3f)) * MathF.Max(0, MathF.Sin(MathF.Tau * rough * time))
                * MathF.Sin(time / 0.35f * MathF.PI) * 1.2f);
    }

    private static float[] Cricket(Random random)
    {
        float pitch = 3900 + 700 * random.NextSingle(), pause = 0.42f + 0.2f * random.NextSingle();
        return Strikes.Make(3.5f, random.Next(), (time, _) =>
        {
            // The pause is counted from chirp to chirp. Each chirp lasts 0.13 s, and the squared
            // sine over three half waves splits it into three pulses.
            var within = time % pause;
            return within > 0.13f ? 0 : MathF.Sin(MathF.Tau * pitch * time) * MathF.Pow(MathF.Sin(within / 0.13f * MathF.PI * 3), 2)
                * 0.25f * MathF.Sin(time / 3.5f * MathF.PI);
        });
    }

    private static float[] Owl(Random random)
    {
        var flute = Flute.Deep with { Vibrato = 0.05f };
        // The tune is fixed; the seed only changes the hiss of the air. The last note ends at 1.9
        // s, which leaves 0.3 s for the breath to die away.
        return flute.Play([new Note(0, 0.4f, 370), new Note(0.6f, 0.25f, 370), new Note(0.9f, 1, 392)], 2.2f, random.Next());
    }
}
