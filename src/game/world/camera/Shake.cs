namespace Lantern;

/// <summary>One sine movement that dies away: so many swings, each weaker than the last.</summary>
public sealed class Shake(int speed, int count, float strength, float decay, float delay = 0)
{
    private int left = count;
    private float fade = decay;
    private float time = -delay;

    public bool Started => time >= 0;

    public bool Done => left < 1 || speed < 1;

    public float Value { get; private set; }

    public void Advance(float seconds)
    {
        time += seconds;
        var phase = MathF.Max(0, time) * speed;
        Value = strength * fade * MathF.Sin(phase);
        if (phase < MathF.Tau) return;
        time = 0;
        left--;
        fade *= Math.Clamp(fade, 0, 1);
    }
}
