// People move far more often than beasts, so their tables get the short names.
global using Clip = Lantern.Forge.Motion<Lantern.Forge.Pose>;
global using Key = Lantern.Forge.Moment<Lantern.Forge.Pose>;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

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

public readonly record struct Moment<TPose>(float Time, TPose Pose, Ease Ease = Ease.Flow) where TPose : unmanaged;

/// <summary>A movement as a table of key poses.</summary>
/// <typeparam name="TPose">Nothing but numbers, so blending treats it as a row of them.</typeparam>
public sealed record Motion<TPose>(string Name, float Length, bool Loops, params Moment<TPose>[] Keys) where TPose : unmanaged
{
    /// <summary>When a blow lands: the moment for sparks, sound and damage text.</summary>
    public float Impact { get; init; }

    /// <summary>The same movement with something changed throughout, such as what the hands do.</summary>
    public Motion<TPose> With(Func<TPose, TPose> change) => this with { Keys = Array.ConvertAll(Keys, key => key with { Pose = change(key.Pose) }) };

    /// <summary>The same movement in another time.</summary>
    public Motion<TPose> In(float length) => this with
    {
        Length = length, Impact = Impact * length / Length, Keys = Array.ConvertAll(Keys, key => key with { Time = key.Time * length / Length }),
    };

    public TPose At(float time)
    {
        time = Loops ? (time % Length + Length) % Length : Math.Clamp(time, 0, Length);
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (!Loops && next == Keys.Length) return Keys[^1].Pose;
        if (!Loops && next == 0) return Keys[0].Pose;
        Moment<TPose> to = KeyAt(next), from = KeyAt(next - 1);
        float t = (time - from.Time) / (to.Time - from.Time);
        return to.Ease switch
        {
            Ease.Strike => Blend(from.Pose, to.Pose, t * t * t),
            Ease.Settle => Blend(from.Pose, to.Pose, 1 - (1 - t) * (1 - t) * (1 - t)),
            Ease.Even => Blend(from.Pose, to.Pose, t),
            _ => Curve(KeyAt(next - 2).Pose, from.Pose, to.Pose, KeyAt(next + 1).Pose, t),
        };
    }

    // In a loop the table goes on at both ends; elsewhere the last key repeats.
    private Moment<TPose> KeyAt(int index)
    {
        if (!Loops) return Keys[Math.Clamp(index, 0, Keys.Length - 1)];
        int round = (int)MathF.Floor(index / (float)Keys.Length);
        var key = Keys[index - round * Keys.Length];
        return key with { Time = key.Time + round * Length };
    }

    private static Span<float> Numbers(ref TPose pose) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<TPose, float>(ref pose), Unsafe.SizeOf<TPose>() / sizeof(float));

    private static TPose Blend(TPose a, TPose b, float t)
    {
        var from = Numbers(ref a);
        var to = Numbers(ref b);
        for (int i = 0; i < from.Length; i++) from[i] += (to[i] - from[i]) * t;
        return a;
    }

    /// <summary>A smooth curve through b and c, with a and d as the neighbours that give the direction.</summary>
    private static TPose Curve(TPose a, TPose b, TPose c, TPose d, float t)
    {
        Span<float> before = Numbers(ref a), from = Numbers(ref b), to = Numbers(ref c), after = Numbers(ref d);
        for (int i = 0; i < from.Length; i++)
        {
            float p = before[i], q = from[i], r = to[i], s = after[i];
            from[i] = q + 0.5f * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p)));
        }
        return b;
    }
}
