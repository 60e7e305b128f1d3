using System.Diagnostics.CodeAnalysis;

namespace Lantern.Engine;

/// <summary>
/// Base of everything that lives in the scene. A destroyed object counts as none: <c>==</c>, <c>!=</c> and a plain
/// <c>if (thing)</c> say so, which is why <c>?.</c>, <c>??</c> and <c>is null</c> are forbidden on these types.
/// </summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>Unique for the run; never 0.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref lastId);

    public bool Destroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        var left = a is { Destroyed: false };
        var right = b is { Destroyed: false };
        return left && right ? ReferenceEquals(a, b) : left == right;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public static implicit operator bool([NotNullWhen(true)] EngineObject? thing) => thing is { Destroyed: false };

    /// <summary>Identity, also for destroyed objects, so that dictionaries keyed by them keep working.</summary>
    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => InstanceId;
}

public static class EngineObjectExtensions
{
    /// <summary>The object itself while it lives, else a real null: <c>label.OrNull()?.Text</c>.</summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing is { Destroyed: false } ? thing : null;
}
