namespace Lantern.Forge;

/// <summary>
/// Music written in numbers: 1 to 7 are the steps of the scale, ' lifts a note by an octave and , lowers it, 0 is a rest, and
/// :3 makes it three units long. Bars are only for the reader.
/// </summary>
/// <param name="Home">Pitch of step 1 in Hertz.</param>
/// <param name="Unit">Seconds of one unit, an eighth.</param>
public sealed record Score(float Home, float Unit)
{
    private static readonly int[] Steps = [0, 2, 4, 5, 7, 9, 11];

    public float Bar => Unit * 8;

    /// <summary>The notes of a line that begins with the given bar.</summary>
    public List<Note> Read(string text, int bar, float force = 1)
    {
        var notes = new List<Note>();
        var at = bar * Bar;
        foreach (var word in text.Split([' ', '\n', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            var length = (parts.Length > 1 ? float.Parse(parts[1]) : 1) * Unit;
            notes.Add(new Note(at, length, PitchOf(parts[0]), force));
            at += length;
        }
        return notes;
    }

    /// <summary>The pitch of one written note.</summary>
    public float PitchOf(string note)
    {
        var step = note[0] - '0';
        if (step == 0) return 0;
        var octaves = note.Count(sign => sign == '\'') - note.Count(sign => sign == ',');
        return Home * MathF.Pow(2, octaves + Steps[step - 1] / 12f);
    }
}
