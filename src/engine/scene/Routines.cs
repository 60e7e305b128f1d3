using System.Collections;

namespace Lantern.Engine;

/// <summary>What a routine can hand out to pause; null waits for the next frame, another routine for its end.</summary>
public sealed class Wait
{
    /// <summary>After everything else of this frame.</summary>
    public static readonly Wait EndOfFrame = new(0, real: false);

    private Wait(float seconds, bool real)
    {
        Length = seconds;
        Real = real;
    }

    internal float Length { get; }

    internal bool Real { get; }

    /// <summary>Game time. Never changes, so one object may serve many routines.</summary>
    public static Wait Seconds(float seconds) => new(seconds, real: false);

    public static Wait RealSeconds(float seconds) => new(seconds, real: true);
}

/// <summary>A running routine: a function over several frames that belongs to a node.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private double due;
    private bool realTime;
    private Routine? awaited;
    private int lastFrame;

    internal Routine(Node owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool Done { get; private set; }

    internal Node Owner { get; }

    internal bool AtEndOfFrame { get; private set; }


    public void Stop()
    {
        Done = true;
        foreach (var step in steps) (step as IDisposable)?.Dispose();
        steps.Clear();
    }

    /// <summary>Every wait lasts at least until the next frame.</summary>
    internal bool Ready =>
        Clock.Frame > lastFrame && awaited is null or { Done: true } && (realTime ? Clock.RealNow : Clock.Now) >= due;

    internal void Advance()
    {
        awaited = null;
        due = 0;
        lastFrame = Clock.Frame;
        AtEndOfFrame = false;
        try
        {
            while (!Done && steps.Count > 0)
            {
                if (!steps.Peek().MoveNext())
                {
                    if (Done) return;
                    (steps.Pop() as IDisposable)?.Dispose();
                    continue;
                }
                if (Done || Pause(steps.Peek().Current)) return;
            }
            Done = true;
        }
        catch (Exception error)
        {
            Log.Error(error);
            Stop();
        }
    }

    /// <summary>False: go on at once, with the routine that was handed out inside this one.</summary>
    private bool Pause(object? handedOut)
    {
        switch (handedOut)
        {
            case Wait wait when ReferenceEquals(wait, Wait.EndOfFrame):
                AtEndOfFrame = true;
                return true;
            case Wait wait:
                realTime = wait.Real;
                due = (wait.Real ? Clock.RealNow : Clock.Now) + wait.Length;
                return true;
            case Routine other:
                awaited = other;
                return true;
            case IEnumerator inner:
                steps.Push(inner);
                return false;
            default:
                return true;
        }
    }
}

/// <summary>A call that was put off. Survives hiding, dies with its owner.</summary>
public sealed class DelayedCall
{
    internal DelayedCall(EngineObject owner, double due, Action action, float repeat)
    {
        Owner = owner;
        Due = due;
        Action = action;
        Repeat = repeat;
    }

    public bool Done { get; internal set; }

    internal EngineObject Owner { get; }

    internal double Due { get; set; }

    internal Action Action { get; }

    internal float Repeat { get; }

    /// <summary>The list knows it, at least until it has been through once more.</summary>
    internal bool Listed { get; set; }

    public void Cancel() => Done = true;

    /// <summary>The same call once more, from now on, whether it has been made, cancelled or neither.</summary>
    public void Again(float seconds)
    {
        (Due, Done) = (Clock.Now + seconds, false);
        if (!Listed) Scene.Routines.Add(this);
    }
}

internal sealed class Routines
{
    private readonly List<Routine> running = [];
    private readonly List<DelayedCall> calls = [];

    public Routine Start(Node owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Active)
        {
            Log.Warning($"A routine cannot start on '{owner.Name}', which is switched off.", owner);
            routine.Stop();
            return routine;
        }
        routine.Advance();
        if (routine.Done) return routine;
        running.Add(routine);
        owner.HasRoutines = true;
        return routine;
    }

    public DelayedCall After(EngineObject owner, float seconds, Action action, float repeat)
    {
        var call = new DelayedCall(owner, Clock.Now + seconds, action, repeat);
        Add(call);
        return call;
    }

    public void Add(DelayedCall call)
    {
        call.Listed = true;
        calls.Add(call);
    }

    public void StopAll(Node owner)
    {
        if (!owner.HasRoutines) return;
        owner.HasRoutines = false;
        foreach (var routine in running.ToArray())
        {
            if (ReferenceEquals(routine.Owner, owner)) routine.Stop();
        }
    }

    public void Run()
    {
        RunCalls();
        // Routines started on the way have already run up to their first wait.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.Done && !routine.AtEndOfFrame && routine.Ready) routine.Advance();
        }
        running.RemoveAll(static routine => routine.Done);
    }

    public void RunEndOfFrame()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (!running[i].Done && running[i].AtEndOfFrame) running[i].Advance();
        }
    }

    public void Clear()
    {
        foreach (var routine in running.ToArray()) routine.Stop();
        running.Clear();
        calls.Clear();
    }

    private void RunCalls()
    {
        var count = calls.Count;
        for (var i = 0; i < count && i < calls.Count; i++)
        {
            var call = calls[i];
            if (call.Done || call.Due > Clock.Now) continue;
            if (call.Owner.Destroyed)
            {
                call.Done = true;
                continue;
            }
            if (call.Repeat > 0) call.Due += call.Repeat;
            else call.Done = true;
            try
            {
                call.Action();
            }
            catch (Exception error)
            {
                Log.Error(error, call.Owner);
            }
        }
        calls.RemoveAll(static call => !(call.Listed = !call.Done && !call.Owner.Destroyed));
    }
}
