using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A motion of a value that belongs to a target: <c>Motion.Move(node, place, 0.3f).With(Ease.OutSine).Then(Close)</c>.
/// It runs on real time and ends with its target.
/// </summary>
public sealed class Motion
{
    private static readonly List<Motion> Running = [];

    private readonly EngineObject target;
    private readonly Func<Action<float>> begin;
    private readonly float duration;
    private Action<float>? apply;
    private float elapsed;
    private float delay;
    private Ease ease;
    private int loops = 1;
    private bool pingPong;
    private Action? onComplete;
    private bool ended;

    /// <param name="begin">Looks where the target stands when its motion begins, and answers what moves it.</param>
    private Motion(EngineObject target, float duration, Func<Action<float>> begin)
    {
        this.target = target;
        this.duration = duration;
        this.begin = begin;
        Running.Add(this);
    }

    public bool IsRunning => !ended;

    public static Motion Move(Node node, Vector3 to, float seconds) => new(node, seconds, () =>
    {
        var from = node.LocalPosition;
        return share => node.LocalPosition = Vector3.Lerp(from, to, share);
    });

    /// <summary>Degrees, also beyond a full turn.</summary>
    public static Motion Turn(Node node, Vector3 to, float seconds) => new(node, seconds, () =>
    {
        var from = node.LocalAngles;
        return share => node.LocalAngles = Vector3.Lerp(from, to, share);
    });

    public static Motion Scale(Node node, Vector3 to, float seconds) => new(node, seconds, () =>
    {
        var from = node.LocalScale;
        return share => node.LocalScale = Vector3.Lerp(from, to, share);
    });

    public static Motion Fade(Widget widget, float to, float seconds) => new(widget, seconds, () =>
    {
        var from = widget.Alpha;
        return share => widget.Alpha = from + (to - from) * share;
    });

    /// <summary>Any number, handed to the setter on its way.</summary>
    public static Motion Value(EngineObject target, float from, float to, float seconds, Action<float> set) =>
        new(target, seconds, () => share => set(from + (to - from) * share));

    /// <summary>Ends the motions of a target where they are, or jumps to their end and tells it.</summary>
    public static void Kill(EngineObject target, bool complete = false)
    {
        // What begins when one of them ends goes on.
        var count = Running.Count;
        for (var i = 0; i < count && i < Running.Count; i++)
        {
            if (ReferenceEquals(Running[i].target, target)) Running[i].Kill(complete);
        }
    }

    public Motion With(Ease value)
    {
        ease = value;
        return this;
    }

    public Motion After(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>-1: for ever.</summary>
    public Motion Loops(int count, bool thereAndBack = false)
    {
        loops = count;
        pingPong = thereAndBack;
        return this;
    }

    public Motion Then(Action action)
    {
        onComplete += action;
        return this;
    }

    public void Kill(bool complete = false)
    {
        if (ended) return;
        ended = true;
        if (!complete || !target) return;
        Apply(pingPong && loops % 2 == 0 ? 0 : 1);
        onComplete?.Invoke();
    }

    /// <summary>Moves all of them on by real time; part of every frame.</summary>
    internal static void RunAll()
    {
        // What begins while they run has its first step in the next frame.
        var count = Running.Count;
        for (var i = 0; i < count && i < Running.Count; i++)
        {
            var motion = Running[i];
            try
            {
                motion.Run(Clock.RealDelta);
            }
            catch (Exception error)
            {
                motion.Kill();
                Log.Error(error, motion.target);
            }
        }
        Running.RemoveAll(static motion => motion.ended);
    }

    internal static void KillAll()
    {
        foreach (var motion in Running) motion.ended = true;
        Running.Clear();
    }

    private void Run(float seconds)
    {
        if (ended) return;
        if (!target)
        {
            Kill();
            return;
        }
        elapsed += seconds;
        if (elapsed < delay) return;
        var rounds = duration > 0 ? (elapsed - delay) / duration : float.MaxValue;
        if (duration <= 0 || (loops >= 0 && rounds >= loops))
        {
            Kill(complete: true);
            return;
        }
        var round = (int)Math.Min(rounds, int.MaxValue / 2);
        var share = rounds - round;
        Apply(ease.At(pingPong && round % 2 == 1 ? 1 - share : share));
    }

    private void Apply(float share)
    {
        apply ??= begin();
        apply(share);
    }
}
