/*
 * Puts Lua functions where the client expects delegates or enumerators. Make compiles a lambda of
 * the wanted delegate type that packs its parameters into an object array for Answer, which calls
 * the function and fits its first result to the return type. Made links each delegate to its
 * function, so FunctionOf can find the way back.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Runtime.CompilerServices;

namespace Lantern;

/// <summary>Lets a Lua function stand where the client wants a callback, whatever its kind.</summary>
internal static class ScriptDelegates
{
    /// <summary>
    /// Holds its keys weakly: an entry goes when its delegate is collected, even though delegate
    /// and function refer to each other.
    /// </summary>
    private static readonly ConditionalWeakTable<Delegate, ScriptFunction> Made = [];

    public static ScriptFunction? FunctionOf(Delegate callback) => Made.TryGetValue(callback, out var function) ? function : null;

    public static Delegate Make(Type type, ScriptFunction function)
    {
        var invoke = type.GetMethod("Invoke")!;
        var parameters = invoke.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType)).ToArray();
        var arguments = Expression.NewArrayInit(typeof(object), parameters.Select(one => Expression.Convert(one, typeof(object))));
        var call = Expression.Call(typeof(ScriptDelegates), nameof(Answer), null,
            Expression.Constant(function), arguments, Expression.Constant(invoke.ReturnType));
        // Answer returns object, so the result must be cast or unboxed. When the script returns
        // nothing, Fit has already made it the default, so an int callback gives 0 instead of
        // failing here.
        Expression body = invoke.ReturnType == typeof(void) ? call : Expression.Convert(call, invoke.ReturnType);
        var made = Expression.Lambda(type, body, parameters).Compile();
        Made.Add(made, function);
        return made;
    }

    private static object? Answer(ScriptFunction function, object?[] arguments, Type wanted)
    {
        var answer = function.Call(arguments).FirstOrDefault();
        return wanted == typeof(void) ? null : ScriptValue.Fit(answer, wanted);
    }
}

/// <summary>A Lua function in the place of a function over several frames: it runs as a coroutine and yields what it waits for.</summary>
internal sealed class ScriptRoutine(ScriptFunction function) : IEnumerator
{
    private readonly ScriptReference coroutine = function.Home.NewCoroutine(function);

    public object? Current { get; private set; }

    /// <summary>
    /// Each call resumes the coroutine up to its next yield; the yielded value becomes Current.
    /// </summary>
    public bool MoveNext()
    {
        (var alive, Current) = function.Home.Resume(coroutine);
        return alive;
    }

    public void Reset() => throw new NotSupportedException();
}
