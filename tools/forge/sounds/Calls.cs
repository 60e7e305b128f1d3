namespace Lantern.Forge;

/// <summary>Instead of words: a few notes by which each school is known at role creation, men lower than women.</summary>
public static class Calls
{
    private static readonly string[] Tunes = ["1:2 5:2 1':6", "6 1' 2' 3':5 0:2", "3':2 5':2 2':6", "6,:3 3,:2 6,:6"];

    /// <summary>Even numbers are the men of the schools, in the order of <see cref="Schools"/>.</summary>
    private static readonly (int Voice, int School)[] Schools = [(900, 0), (902, 2), (904, 3), (906, 1)];

    public static IEnumerable<(int Voice, Func<Track> Make)> All() =>
        from entry in Schools
        from woman in new[] { 0, 1 }
        select (entry.Voice + woman, (Func<Track>)(() => Play(entry.School, woman)));

    private static Track Play(int school, int woman) => Signals.Mix(2.6f, 0.12f, track =>
    {
        var score = new Score(woman == 1 ? 440 : 293.66f, 0.13f);
        var all = new Orchestra(track, score, school);
        if (school == 2) all.Blow(Flute.Bamboo, Tunes[school], 0, 0.5f);
        else all.Pluck(school == 1 ? Pluck.Lute : Pluck.Zither, Tunes[school], 0, 0.8f, 0, 0.25f);
        switch (school)
        {
            case 0: track.Add(Strikes.Blade(1150, 1.6f, 1), 0, 0.5f); break;
            case 1:
                track.Add(Strikes.Blade(1700, 0.8f, 1), 0, 0.3f, -0.4f);
                track.Add(Strikes.Blade(1850, 0.8f, 2), 0.12f, 0.3f, 0.4f);
                break;
            case 2: track.Add(Strikes.Bell(score.PitchOf("5'"), 2, 1), 0, 0.3f); break;
            default: track.Add(Strikes.Drum(62, 1.2f, 1), 0, 1); track.Add(Strikes.Blade(560, 1.4f, 2), 0.05f, 0.4f); break;
        }
    }, 0.35f);
}
