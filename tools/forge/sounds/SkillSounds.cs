namespace Lantern.Forge;

/// <summary>
/// The 48 skills of the four schools by their numbers: blades sing high, great blades low, the staff rings like glass. What a
/// skill does decides the rest.
/// </summary>
public static class SkillSounds
{
    private enum Kind
    {
        Cut, Two, Thrust, Spin, Dash, Flying, Guard, Circle, Cold, Thunder, Rain, Poison, Mist, Petals,
        Bolt, Wind, Fire, Bloom, Pull, Beam, Stone, Heal, Meteor, Phoenix, Chains, Cry, Quake, Dragon,
    }

    /// <summary>What the skills of each school do, from the first blow of the combo to the last skill.</summary>
    private static readonly string[] Schools =
    [
        "Cut Cut Two Thrust Spin Dash Flying Guard Circle Cold Thunder Rain",
        "Two Two Cut Thrust Spin Dash Rain Mist Poison Dash Petals Rain",
        "Bolt Cold Wind Fire Bloom Pull Beam Stone Heal Thunder Meteor Phoenix",
        "Cut Stone Fire Quake Spin Dash Chains Guard Cry Fire Quake Dragon",
    ];

    private static readonly float[] Pitches = [1150, 1550, 1900, 620];

    /// <summary>Number of the skill and its sound.</summary>
    public static IEnumerable<(int Skill, Func<Track> Make)> All() =>
        from school in Enumerable.Range(0, Schools.Length)
        let kinds = Schools[school].Split(' ')
        from i in Enumerable.Range(0, kinds.Length)
        let skill = school * 100 + i + 1
        select (skill, (Func<Track>)(() => Make(Enum.Parse<Kind>(kinds[i]), Pitches[school], skill)));

    private static Track Make(Kind kind, float pitch, int seed)
    {
        var heavy = pitch < 800 ? 0.62f : 1;
        float length = kind is Kind.Cut or Kind.Two or Kind.Thrust or Kind.Bolt ? 0.55f : 1.5f;
        return Signals.Mix(length, length < 1 ? 0.1f : 0.13f, track => Play(track, kind, pitch, heavy, seed), length < 1 ? 0.15f : 0.3f);
    }

    private static void Play(Track track, Kind kind, float pitch, float heavy, int seed)
    {
        void Swing(float at, float size, float pan = 0) =>
            track.Add(Noises.Whoosh(0.32f * size / heavy, 320 * heavy, 2300 * heavy, seed + (int)(at * 50)), at, 0.9f, pan);
        void Ring(float at, float gain, float tone = 1) => track.Add(Strikes.Blade(pitch * tone, 0.6f, seed + (int)(at * 90)), at, gain);
        void Bells(string notes, float apart, float gain)
        {
            var i = 0;
            foreach (var note in notes.Split(' ')) track.Add(Strikes.Bell(new Score(587, 1).PitchOf(note), 0.9f, seed + i),
                i++ * apart, gain, i % 2 * 0.6f - 0.3f);
        }
        switch (kind)
        {
            case Kind.Cut:
                Swing(0, 1);
                Ring(0.1f, 0.3f);
                break;
            case Kind.Two:
                Swing(0, 0.7f, -0.3f);
                Swing(0.12f, 0.7f, 0.3f);
                Ring(0.08f, 0.2f);
                Ring(0.2f, 0.25f, 1.12f);
                break;
            case Kind.Thrust:
                track.Add(Noises.Whoosh(0.26f, 500 * heavy, 3400 * heavy, seed, 0.75f), 0);
                Ring(0.17f, 0.4f, 1.2f);
                break;
            case Kind.Spin:
                for (var i = 0; i < 4; i++) Swing(i * 0.19f, 0.9f, i % 2 - 0.5f);
                Ring(0.1f, 0.3f);
                Ring(0.6f, 0.3f, 0.94f);
                break;
            case Kind.Dash:
                track.Add(Noises.Whoosh(0.6f, 220 * heavy, 2600 * heavy, seed, 0.8f), 0, 1.1f);
                track.Add(Noises.Thud(90 * heavy, seed), 0.48f, 0.9f);
                Ring(0.48f, 0.4f);
                break;
            case Kind.Flying:
                track.Add(Noises.Whoosh(0.9f, 700, 3600, seed, 0.3f), 0);
                Ring(0, 0.5f, 1.3f);
                Bells("5' 3'", 0.1f, 0.1f);
                break;
            case Kind.Guard:
                Ring(0, 0.6f, 0.8f);
                track.Add(Strikes.Gong(165 * heavy, 1.4f, seed), 0.05f, 0.6f);
                break;
            case Kind.Circle:
                Swing(0, 1.5f);
                Bells("1 3 5 1' 3'", 0.06f, 0.16f);
                Ring(0.3f, 0.3f);
                break;
            case Kind.Cold:
                Bells("1'' 6' 3'' 2'' 5''", 0.07f, 0.2f);
                track.Add(Noises.Whoosh(0.8f, 2500, 6500, seed, 0.2f), 0, 0.5f);
                break;
            case Kind.Thunder:
                track.Add(Noises.Thunder(1.4f, seed), 0.06f, 1);
                Ring(0, 0.3f, 1.5f);
                break;
            case Kind.Rain:
                for (var i = 0; i < 9; i++) Swing(i * 0.1f, 0.5f, i % 3 * 0.5f - 0.5f);
                for (var i = 0; i < 9; i++) Ring(0.08f + i * 0.1f, 0.22f, 1 + i % 4 * 0.12f);
                break;
            case Kind.Poison:
                Swing(0, 0.8f);
                for (var i = 0; i < 6; i++) track.Add(Noises.Bubble(260 + i * 43 % 170, i), 0.2f + i * 0.11f, 0.5f);
                break;
            case Kind.Mist:
                track.Add(Noises.Whoosh(1.3f, 300, 1100, seed, 0.3f), 0, 1);
                Bells("6 3'", 0.2f, 0.1f);
                break;
            case Kind.Petals:
                for (var i = 0; i < 6; i++) Swing(i * 0.13f, 0.5f, i % 2 - 0.5f);
                Bells("5' 6' 1'' 2'' 3''", 0.12f, 0.12f);
                break;
            case Kind.Bolt:
                track.Add(Noises.Whoosh(0.4f, 900, 2600, seed, 0.2f), 0, 0.7f);
                Bells("1'' 5'", 0.05f, 0.25f);
                break;
            case Kind.Wind:
                for (var i = 0; i < 3; i++) track.Add(Noises.Whoosh(0.6f, 500, 2900, seed + i), i * 0.16f, 0.9f, i * 0.5f - 0.5f);
                break;
            case Kind.Fire:
                track.Add(Noises.Whoosh(0.9f, 140, 900, seed, 0.25f), 0, 1.3f);
                track.Add(Noises.Crackle(1.2f, seed, 120), 0.1f, 0.8f);
                track.Add(Noises.Thud(75 * heavy, seed), 0.05f, 0.8f);
                break;
            case Kind.Bloom:
                Bells("1 2 3 5 6 1' 2' 3' 5'", 0.05f, 0.16f);
                track.Add(Noises.Whoosh(0.9f, 500, 1900, seed, 0.5f), 0.1f, 0.6f);
                break;
            case Kind.Pull:
                track.Add(Noises.Whoosh(1.3f, 120, 1500, seed, 0.9f), 0, 1.2f);
                track.Add(Noises.Thud(70, seed), 1.15f, 0.8f);
                break;
            case Kind.Beam:
                track.Add(Noises.Whoosh(1.1f, 1500, 3200, seed, 0.15f), 0, 0.7f);
                track.Add(Strikes.Bell(440, 1.3f, seed), 0, 0.4f);
                track.Add(Strikes.Bell(663, 1.3f, seed), 0.02f, 0.3f);
                break;
            case Kind.Stone:
                for (var i = 0; i < 3; i++) track.Add(Noises.Thud(70 + i * 16, seed + i), i * 0.12f, 1);
                track.Add(Noises.Crackle(0.8f, seed, 300), 0.1f, 0.6f);
                break;
            case Kind.Heal:
                Bells("1' 3' 5' 1'' 5'", 0.13f, 0.2f);
                for (var i = 0; i < 8; i++) track.Add(Noises.Bubble(900 + i * 211 % 700, i), i * 0.13f, 0.15f, i % 3 * 0.5f - 0.5f);
                break;
            case Kind.Meteor:
                track.Add(Noises.Whoosh(0.8f, 150, 1700, seed, 0.95f), 0, 1.1f);
                track.Add(Noises.Thunder(0.8f, seed), 0.7f, 1.1f);
                track.Add(Noises.Thud(50, seed), 0.7f, 1.2f);
                break;
            case Kind.Phoenix:
                track.Add(Noises.Whoosh(1.3f, 250, 1600, seed, 0.5f), 0, 1);
                track.Add(Noises.Crackle(1.3f, seed, 150), 0.1f, 0.7f);
                Bells("5 1' 3' 5' 1''", 0.12f, 0.18f);
                break;
            case Kind.Chains:
                for (var i = 0; i < 8; i++) Ring(i * 0.06f, 0.25f, 1.4f + i * 37 % 5 * 0.13f);
                track.Add(Noises.Whoosh(0.7f, 200, 1300, seed, 0.8f), 0.3f, 0.9f);
                break;
            case Kind.Cry:
                track.Add(Strikes.Drum(62, 1, seed), 0, 1.1f);
                track.Add(Strikes.Drum(62, 1, seed + 1), 0.28f, 1.1f);
                track.Add(Strikes.Gong(98, 1.3f, seed), 0.3f, 0.7f);
                break;
            case Kind.Quake:
                track.Add(Noises.Thud(48, seed), 0, 1.3f);
                track.Add(Noises.Thunder(1.2f, seed), 0.03f, 0.7f);
                track.Add(Noises.Crackle(1, seed, 500), 0.1f, 0.7f);
                break;
            case Kind.Dragon:
                track.Add(Strikes.Gong(49, 1.5f, seed), 0, 1);
                track.Add(Flute.Deep.Play([new Note(0, 0.3f, 110), new Note(0.3f, 0.9f, 165)], 1.4f, seed), 0, 0.8f);
                track.Add(Noises.Whoosh(1.3f, 90, 700, seed, 0.4f), 0, 1.3f);
                break;
        }
    }
}
