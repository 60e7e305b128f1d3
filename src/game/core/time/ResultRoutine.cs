using System.Collections;

namespace Lantern;

/// <summary>A routine that leaves a result: the last value of this type that it handed out.</summary>
public sealed class ResultRoutine<T>
{
    private T? returnValue;
    private Exception? e;

    /// <summary>Ends it before its next step.</summary>
    public bool isCancelled { get; set; }

    /// <summary>Another routine hands this out to wait for the end.</summary>
    public Routine? routineHandle { get; internal set; }

    /// <summary>Raises what ended the routine, if it was an error.</summary>
    public T? Value => e is null ? returnValue : throw e;

    public IEnumerator InternalRoutine(IEnumerator inner)
    {
        while (Step(inner))
        {
            if (inner.Current is T value) returnValue = value;
            yield return inner.Current;
        }
    }

    private bool Step(IEnumerator inner)
    {
        if (isCancelled)
        {
            e = new RoutineCancelledException();
            return false;
        }
        try
        {
            return inner.MoveNext();
        }
        catch (Exception error)
        {
            e = error;
            return false;
        }
    }
}

public sealed class RoutineCancelledException : Exception
{
    public RoutineCancelledException()
    {
    }

    public RoutineCancelledException(string message) : base(message)
    {
    }

    public RoutineCancelledException(string message, Exception inner) : base(message, inner)
    {
    }
}

public static class BehaviourExt
{
    public static ResultRoutine<T> StartRoutine<T>(this Component obj, IEnumerator inner)
    {
        var result = new ResultRoutine<T>();
        result.routineHandle = obj.StartRoutine(result.InternalRoutine(inner));
        return result;
    }
}
