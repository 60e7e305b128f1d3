namespace Lantern.Forge;

/// <param name="Length">Seconds until the next one.</param>
/// <param name="Pitch">In Hertz; 0 is a rest.</param>
public readonly record struct Note(float At, float Length, float Pitch, float Force = 1);

/// <summary>A bamboo flute that plays a whole line in one breath after the other: notes flow into each other.</summary>
public sealed record Flute
{
    public static readonly Flute Bamboo = new();

    /// <summary>Lower, with more air than tone.</summary>
    public static readonly Flute Deep = new() { Overtones = [1, 0.22f, 0.1f, 0.03f], Air = 0.085f, Vibrato = 0.16f };

    public float[] Overtones { get; init; } = [1, 0.42f, 0.26f, 0.12f, 0.07f, 0.03f];

    public float Air { get; init; } = 0.05f;

    /// <summary>In steps of a semitone.</summary>
    public float Vibrato { get; init; } = 0.22f;

    public float[] Play(IReadOnlyList<Note> notes, float seconds, int seed)
    {
        const int rate = Track.Rate;
        var sound = new float[(int)(seconds * rate)];
        var random = new Random(seed);
        double phase = 0;
        float pitch = 0, breath = 0, low = 0, band = 0;
        var current = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = i / (float)rate;
            while (current + 1 < notes.Count && notes[current + 1].At <= time) current++;
            var note = notes[current];
            var age = time - note.At;
            var blown = note.Pitch > 0 && age >= 0 && age < note.Length * 0.97f;
            // A little air is taken before a repeated note and at the end of a phrase.
            var wanted = blown ? note.Force * (0.82f + 0.18f * MathF.Min(1, age * 3)) : 0;
            breath += (wanted - breath) * (wanted > breath ? 0.00055f : 0.0008f);
            if (blown)
            {
                // Longer notes begin with a short touch of the one above.
                var touch = note.Length > 0.45f && age < 0.065f ? 2 : 0;
                var swing = Vibrato * MathF.Sin(time * 33) * Math.Clamp((age - 0.3f) * 2.5f, 0, 1);
                var goal = note.Pitch * MathF.Pow(2, (touch + swing) / 12);
                pitch += (goal - pitch) * (pitch == 0 ? 1 : 0.0035f);
            }
            phase += pitch / rate;
            if (phase > 1) phase -= 1;
            float tone = 0;
            for (var k = 0; k < Overtones.Length; k++) tone += Overtones[k] * MathF.Pow(breath, 1 + k * 0.3f)
                * MathF.Sin((float)(phase * (k + 1) * Math.Tau));
            // The air beside the edge hisses around the same pitch.
            var noise = random.NextSingle() * 2 - 1;
            var width = 2 * MathF.Sin(MathF.PI * MathF.Min(pitch * 2, 6000) / rate);
            low += width * band;
            band += width * (noise - low - band * 0.5f);
            sound[i] = (tone * 0.33f + band * Air * 1.3f * breath) * (1 + 0.05f * MathF.Sin(time * 33));
        }
        return sound;
    }
}
