namespace Lantern.Forge;

/// <summary>How a key pose is reached from the one before.</summary>
public enum Ease
{
    /// <summary>Flows through without stopping: walking, breathing.</summary>
    Flow,
    /// <summary>Starts slowly and arrives at full speed: a blow.</summary>
    Strike,
    /// <summary>Arrives gently: recovering, settling.</summary>
    Settle,
    Even,
}

public readonly record struct Key(float Time, Pose Pose, Ease Ease = Ease.Flow);

/// <summary>A movement as a table of key poses.</summary>
public sealed record Clip(string Name, float Length, bool Loops, params Key[] Keys)
{
    /// <summary>When a blow lands: the moment for sparks, sound and damage text.</summary>
    public float Impact { get; init; }

    /// <summary>The same movement with something changed throughout, such as what the hands do.</summary>
    public Clip With(Func<Pose, Pose> change) => this with { Keys = Array.ConvertAll(Keys, key => key with { Pose = change(key.Pose) }) };

    /// <summary>The same movement in another time.</summary>
    public Clip In(float length) => this with
    {
        Length = length, Impact = Impact * length / Length, Keys = Array.ConvertAll(Keys, key => key with { Time = key.Time * length / Length }),
    };

    public Pose At(float time)
    {
        time = Loops ? (time % Length + Length) % Length : Math.Clamp(time, 0, Length);
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (!Loops && next == Keys.Length) return Keys[^1].Pose;
        if (!Loops && next == 0) return Keys[0].Pose;
        Key to = KeyAt(next), from = KeyAt(next - 1);
        float t = (time - from.Time) / (to.Time - from.Time);
        return to.Ease switch
        {
            Ease.Strike => Pose.Blend(from.Pose, to.Pose, t * t * t),
            Ease.Settle => Pose.Blend(from.Pose, to.Pose, 1 - (1 - t) * (1 - t) * (1 - t)),
            Ease.Even => Pose.Blend(from.Pose, to.Pose, t),
            _ => Pose.Curve(KeyAt(next - 2).Pose, from.Pose, to.Pose, KeyAt(next + 1).Pose, t),
        };
    }

    // In a loop the table goes on at both ends; elsewhere the last key repeats.
    private Key KeyAt(int index)
    {
        if (!Loops) return Keys[Math.Clamp(index, 0, Keys.Length - 1)];
        int round = (int)MathF.Floor(index / (float)Keys.Length);
        var key = Keys[index - round * Keys.Length];
        return key with { Time = key.Time + round * Length };
    }
}
