namespace Lantern.Forge;

/// <summary>Plays scores onto a track. Hands are never exact: every note is a little early, late, soft or strong.</summary>
public sealed class Orchestra(Track track, Score score, int seed)
{
    private readonly Random random = new(seed);

    public Score Score => score;

    public void Pluck(Pluck instrument, string line, int bar, float gain, float pan = 0, float tremble = 0)
    {
        foreach (var note in score.Read(line, bar))
        {
            if (note.Pitch > 0) Strum(instrument, note, gain, pan, tremble);
        }
    }

    /// <summary>The same figure in every bar, each time on the next chord: its digits count the notes of the chord.</summary>
    /// <param name="figure">Eight places of a bar: 0 to 9, or a dot for none.</param>
    public void Accompany(Pluck instrument, string chords, string figure, int bar, float gain, float pan = 0)
    {
        foreach (var chord in chords.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var notes = chord.Split(' ');
            for (var i = 0; i < figure.Length; i++)
            {
                if (figure[i] == '.') continue;
                var pitch = score.PitchOf(notes[Math.Min(figure[i] - '0', notes.Length - 1)]);
                Strum(instrument, new Note(bar * score.Bar + i * score.Bar / figure.Length, score.Unit * 3, pitch,
                    i == 0 ? 1.1f : 0.85f), gain, pan, 0);
            }
            bar++;
        }
    }

    public void Blow(Flute instrument, string line, int bar, float gain, float pan = 0)
    {
        var notes = score.Read(line, 0);
        var seconds = notes[^1].At + notes[^1].Length + 0.4f;
        track.Add(instrument.Play(notes, seconds, random.Next()), bar * score.Bar, gain, pan);
    }

    /// <summary>Bowed strings behind it all: one soft chord a bar.</summary>
    public void Bow(string chords, int bar, float gain)
    {
        foreach (var chord in chords.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var pitches = chord.Split(' ').Select(score.PitchOf).ToArray();
            for (var i = 0; i < pitches.Length; i++)
            {
                track.Add(Strings.Play(pitches[i], score.Bar, random.Next()), bar * score.Bar, gain, i * 0.6f - 0.6f);
            }
            bar++;
        }
    }

    /// <param name="pattern">Signs of one bar: X strong, x soft, anything else nothing.</param>
    public void Strike(Func<int, float[]> instrument, string pattern, int bar, int bars, float gain, float pan = 0)
    {
        for (var i = 0; i < bars * pattern.Length; i++)
        {
            var sign = pattern[i % pattern.Length];
            if (sign is not ('X' or 'x')) continue;
            var at = (bar + i / (float)pattern.Length) * score.Bar + Slip(0.006f);
            track.Add(instrument(random.Next()), MathF.Max(0, at), gain * (sign == 'X' ? 1 : 0.5f) * (1 + Slip(0.1f)), pan);
        }
    }

    /// <summary>A hand that runs over the strings, from one note of the scale to another.</summary>
    public void Sweep(Pluck instrument, string notes, float bar, float seconds, float gain)
    {
        var pitches = notes.Split(' ').Select(score.PitchOf).ToArray();
        for (var i = 0; i < pitches.Length; i++)
        {
            var at = bar * score.Bar + seconds * MathF.Pow(i / (float)pitches.Length, 0.85f);
            track.Add(instrument.Play(pitches[i], 2.5f, random.Next()), at, gain * (0.55f + 0.45f * i / pitches.Length),
                i / (float)pitches.Length - 0.5f);
        }
    }

    private void Strum(Pluck instrument, Note note, float gain, float pan, float tremble)
    {
        var ring = MathF.Max(1.2f, MathF.Min(3.2f, note.Length * 3));
        // Long notes are pressed up from below.
        var bend = tremble > 0 && note.Length > score.Unit * 2.5f ? 2 : 0;
        var sound = instrument.Play(note.Pitch, ring, random.Next(), bend, note.Length > score.Unit * 1.5f ? tremble : 0);
        track.Add(sound, MathF.Max(0, note.At + Slip(0.008f)), gain * note.Force * (1 + Slip(0.12f)), pan);
    }

    private float Slip(float span) => (random.NextSingle() * 2 - 1) * span;
}
