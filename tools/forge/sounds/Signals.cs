namespace Lantern.Forge;

/// <summary>Short sounds of the interface and of great moments, played on the instruments of the music.</summary>
public static class Signals
{
    private static readonly Score Tuning = new(293.66f, 0.1f);

    public static IReadOnlyDictionary<string, Func<Track>> All { get; } = new Dictionary<string, Func<Track>>
    {
        ["clickbutton"] = () => Mix(0.16f, 0.1f, track =>
        {
            track.Add(Strikes.Wood(720, 3), 0, 0.5f);
            track.Add(Pluck.Lute.Play(Tuning.PitchOf("5"), 0.16f, 1), 0.004f, 0.35f);
        }),
        ["clickloginbutton"] = () => Ringing(1.8f, "1 5 1' 3' 5'", 0.05f, track => track.Add(Strikes.Drum(98, 0.7f, 2), 0, 0.6f)),
        ["openui"] = () => Mix(0.42f, 0.08f, track =>
        {
            track.Add(Noises.Rustle(0.3f, 1, 1), 0, 0.7f);
            track.Add(Pluck.Lute.Play(Tuning.PitchOf("1'"), 0.3f, 4), 0.06f, 0.28f);
            track.Add(Pluck.Lute.Play(Tuning.PitchOf("3'"), 0.3f, 5), 0.12f, 0.28f);
        }),
        ["closeui"] = () => Mix(0.36f, 0.07f, track =>
        {
            track.Add(Noises.Rustle(0.26f, 2, -0.5f), 0, 0.7f);
            track.Add(Pluck.Lute.Play(Tuning.PitchOf("1'"), 0.25f, 6), 0.07f, 0.24f);
        }),
        ["upgradequality"] = () =>
            Ringing(2, "1 2 3 5 6 1' 2' 3' 5'", 0.045f, track => track.Add(Strikes.Bell(1175, 1.8f, 3), 0.42f, 0.3f)),
        ["upgradeskill"] = () => Ringing(1.6f, "5 1' 2' 5'", 0.07f, track => track.Add(Strikes.Blade(880, 0.9f, 4), 0, 0.22f)),
        ["upgradelevel"] = () => Ringing(3, "1, 5, 1 3 5 1' 3' 5' 1''", 0.06f, track =>
        {
            foreach (var at in new[] { 0, 0.18f, 0.36f }) track.Add(Strikes.Drum(82, 0.9f, (int)(at * 10)), at, 0.9f);
            track.Add(Strikes.Gong(147, 2.6f, 5), 0.54f, 0.7f);
            track.Add(Flute.Bamboo.Play([new Note(0, 0.18f, Tuning.PitchOf("5")), new Note(0.18f, 0.18f, Tuning.PitchOf("1'")),
                new Note(0.36f, 1.4f, Tuning.PitchOf("5'"))], 2.2f, 6), 0.18f, 0.4f);
        }),
        ["openfunction"] = () => Ringing(2.2f, "3 5 1' 6 2' 5'", 0.09f, track => track.Add(Strikes.Bell(880, 2, 7), 0, 0.4f)),
        // In place of words: whoever is spoken to has two or three notes.
        ["greet_man"] = () => Greeting(Flute.Deep, "1 5,"),
        ["greet_woman"] = () => Greeting(Flute.Bamboo, "3 5"),
        ["greet_child"] = () => Greeting(Flute.Bamboo, "5 6 1'"),
        ["dressequip"] = () => Mix(0.6f, 0.1f, track =>
        {
            track.Add(Noises.Rustle(0.3f, 4, 0.3f), 0, 1);
            track.Add(Strikes.Blade(1450, 0.35f, 8), 0.16f, 0.4f);
            track.Add(Noises.Thud(140, 9), 0.18f, 0.35f);
        }),
        ["dropitem"] = () => Mix(0.8f, 0.09f, track =>
        {
            foreach (var (at, pitch) in new[] { (0f, 2350f), (0.07f, 2780), (0.17f, 2500),
                (0.31f, 2950) }) track.Add(Strikes.Blade(pitch, 0.28f, (int)pitch), at, 0.5f - at);
            track.Add(Noises.Thud(210, 3), 0, 0.3f);
        }),
        ["2003"] = () => Mix(0.8f, 0.09f, track =>
        {
            foreach (var (at, pitch) in new[] { (0f, 310f), (0.15f, 350), (0.29f, 410) }) track.Add(Noises.Bubble(pitch, 1), at, 0.8f);
            track.Add(Strikes.Bell(1568, 0.6f, 2), 0.42f, 0.25f);
        }),
        ["fly"] = () => Mix(2.4f, 0.11f, track =>
        {
            track.Add(Noises.Whoosh(2.2f, 180, 1900, 5, 0.75f), 0, 0.9f, -0.3f);
            track.Add(Noises.Whoosh(2.0f, 240, 2600, 6, 0.8f), 0.2f, 0.7f, 0.3f);
            foreach (var (note, i) in "1' 2' 3' 5' 6' 1'' 2''".Split(' ').Select((note, i) =>
                (note, i))) track.Add(Strikes.Bell(Tuning.PitchOf(note), 1, i), 0.5f + i * 0.14f, 0.12f);
        }),
        ["fbsuccess"] = () => Ringing(3.6f, "1 3 5 1'", 0.11f, track =>
        {
            track.Add(Strikes.Drum(82, 1, 1), 0, 0.9f);
            track.Add(Strikes.Drum(82, 1, 2), 0.44f, 0.9f);
            track.Add(Strikes.Gong(110, 3, 3), 0.66f, 0.8f);
            track.Add(Flute.Bamboo.Play([new Note(0, 0.33f, Tuning.PitchOf("5")), new Note(0.33f, 0.33f, Tuning.PitchOf("6")),
                new Note(0.66f, 1.9f, Tuning.PitchOf("1'"))], 3, 6), 0, 0.42f);
        }),
        ["fbfailure"] = () => Mix(3.2f, 0.1f, track =>
        {
            track.Add(Flute.Deep.Play([new Note(0, 0.5f, Tuning.PitchOf("3'")), new Note(0.5f, 0.5f, Tuning.PitchOf("2'")),
                new Note(1, 1.6f, Tuning.PitchOf("6"))], 3, 6), 0, 0.5f);
            track.Add(Strikes.Gong(82, 3, 3), 0.95f, 0.5f);
        }, 0.5f),
        ["activitydone"] = () => Ringing(2, "5 1'", 0.14f, track => track.Add(Strikes.Bell(1175, 1.9f, 7), 0.14f, 0.35f)),
        ["materialsuccess"] = () => Ringing(2, "1' 3' 5' 6'", 0.08f, track =>
        {
            track.Add(Strikes.Blade(620, 0.9f, 1), 0, 0.8f);
            track.Add(Strikes.Blade(640, 0.9f, 2), 0.3f, 0.9f);
        }, 0.6f),
        ["welcome"] = () => Ringing(5, "5, 1 2 3 5 6 1' 2' 3'", 0.28f, track => track.Add(Strikes.Gong(98, 4, 3), 0, 0.4f)),
        ["vod-bt001"] = () => Ringing(2.4f, "1' 5' 3' 1''", 0.12f, _ => { }),
        ["die1"] = () => Fall(110, 1),
        ["die2"] = () => Fall(147, 2),
        ["bossdie"] = () => Mix(4, 0.14f, track =>
        {
            track.Add(Noises.Thunder(3.6f, 3), 0, 0.9f);
            track.Add(Strikes.Gong(55, 4, 4), 0.1f, 1);
            for (var i = 0; i < 7; i++) track.Add(Noises.Thud(60 + i * 13, i), 0.2f + i * i * 0.04f, 0.7f - i * 0.07f, i % 2 * 0.8f - 0.4f);
        }, 0.4f),
        // For whoever slays one player after the other.
        ["kill_1"] = () => Series("1 5"),
        ["kill_2"] = () => Series("1 5 1'"),
        ["kill_3"] = () => Series("1 5 1' 3'"),
        ["kill_4"] = () => Series("1 5 1' 3' 5'"),
        ["kill_5"] = () => Series("1 5 1' 3' 5' 1''"),
        // What a body tells: steps, blows, hits.
        ["step"] = () => Step(1),
        ["step2"] = () => Step(2),
        ["blow"] = () => Mix(0.35f, 0.09f, track => track.Add(Noises.Whoosh(0.3f, 300, 2100, 7), 0)),
        ["hit"] = () => Mix(0.4f, 0.14f, track =>
        {
            track.Add(Noises.Thud(125, 5), 0, 1);
            track.Add(Strikes.Blade(980, 0.22f, 6), 0, 0.35f);
        }),
        ["injure"] = () => Mix(0.35f, 0.11f, track => track.Add(Noises.Thud(165, 8), 0, 1)),
    };

    internal static Track Mix(float seconds, float loudness, Action<Track> play, float wet = 0.12f)
    {
        var track = new Track(seconds);
        play(track);
        return Room.Play(track, 0.5f, wet, 1.1f).Fade().Level(loudness);
    }

    private static Track Greeting(Flute flute, string notes) => Mix(0.9f, 0.07f, track =>
    {
        const float Apart = 0.13f;
        var line = notes.Split(' ');
        // The last one rings on.
        Note Sound(string note, int i) => new(i * Apart, i == line.Length - 1 ? 0.4f : Apart, Tuning.PitchOf(note));
        track.Add(flute.Play([.. line.Select(Sound)], 0.8f, line.Length), 0, 0.5f);
    });

    /// <summary>A run of the zither with something below it.</summary>
    private static Track Ringing(float seconds, string notes, float apart, Action<Track> more, float wet = 0.4f) =>
        Mix(seconds, 0.12f, track =>
    {
        more(track);
        foreach (var (note, i) in notes.Split(' ').Select((note, i) => (note, i)))
        {
            track.Add(Pluck.Zither.Play(Tuning.PitchOf(note), MathF.Min(2, seconds), i), i * apart, 0.5f + 0.03f * i, i % 2 * 0.4f - 0.2f);
        }
    }, wet);

    private static Track Series(string notes) =>
        Ringing(1.8f, notes, 0.08f, track => track.Add(Strikes.Drum(98, 0.8f, 3), 0, 0.8f));

    private static Track Fall(float pitch, int seed) => Mix(1.6f, 0.11f, track =>
    {
        track.Add(Noises.Whoosh(0.5f, 260, 900, seed, 0.8f), 0, 0.6f);
        track.Add(Noises.Thud(pitch * 0.7f, seed), 0.42f, 1);
        track.Add(Noises.Rustle(0.5f, seed, -0.6f), 0.4f, 0.5f);
        track.Add(Strikes.Drum(pitch / 2, 1, seed), 0.42f, 0.5f);
        track.Add(Flute.Deep.Play([new Note(0, 0.3f, pitch * 4), new Note(0.3f, 0.7f, pitch * 3)], 1.2f, seed), 0.45f, 0.25f);
    }, 0.35f);

    private static Track Step(int seed) => Mix(0.2f, 0.05f, track =>
    {
        track.Add(Noises.Thud(95 + seed * 14, seed), 0, 0.5f);
        track.Add(Noises.Rustle(0.14f, seed, 0), 0.01f, 0.8f);
    });
}
