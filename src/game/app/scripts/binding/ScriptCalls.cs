/*
 * Carries out calls from Lua on classes, methods, delegates and registered functions by
 * reflection. Call sorts out what is being called; Choose then tries each overload, with Close
 * filling in generic types and Fit converting the arguments and measuring how far they are from
 * the parameters. The nearest overload is invoked with the converted values. When none fits, a
 * ScriptError names the argument types.
 */
using System.Reflection;

namespace Lantern;

/// <summary>Calls from scripts into the client: finds the overload that the arguments fit best.</summary>
internal static class ScriptCalls
{
    public static object?[] Call(object called, object?[] arguments)
    {
        switch (called)
        {
            case ScriptFunctionOfOurs ours: return ours.Call(arguments);
            case ScriptClass { Type: var type }:
                // Choose gives null when a type has no public constructors and no arguments came,
                // as with a plain struct; the Activator then makes its default value.
                return [Choose(type.GetConstructors(), arguments, type.Name, null, out var values) is ConstructorInfo constructor
                    ? constructor.Invoke(values)
                    : Activator.CreateInstance(type)];
            case Delegate callback:
                var invoke = callback.GetType().GetMethod("Invoke")!;
                Choose([invoke], arguments, "callback", callback, out values);
                return [callback.DynamicInvoke(values)];
            case ScriptMethod method: return Call(method, arguments);
            default: throw new ScriptError($"a {called.GetType().Name} can't be called");
        }
    }

    private static object?[] Call(ScriptMethod method, object?[] arguments)
    {
        // A colon call in Lua passes the object as the first argument. It is checked and cut off
        // here, so that the overloads see just the real arguments.
        var self = method.ClassWide ? null : arguments.FirstOrDefault();
        if (!method.ClassWide)
        {
            if (self is null || !method.Overloads[0].DeclaringType!.IsInstanceOfType(self))
            {
                throw new ScriptError($"{method.Name} wants its object: call it with a colon");
            }
            arguments = arguments[1..];
        }
        var chosen = (MethodInfo)Choose(method.Overloads, arguments, method.Name, self, out var values)!;
        var answer = chosen.Invoke(chosen.IsStatic ? null : self, values);
        // Invoke writes ref and out results back into values, and they follow the return value: a
        // method like TryGet(key, out item) answers with its bool and then the item. A void method
        // answers with these alone.
        var changed = chosen.GetParameters().Where(parameter => parameter.ParameterType.IsByRef).Select(one => values[one.Position]);
        return chosen.ReturnType == typeof(void) ? [.. changed] : [answer, .. changed];
    }

    /// <summary>
    /// The smallest distance wins, and on a tie the earlier overload stays. On success values holds
    /// one converted entry per parameter of the chosen method.
    /// </summary>
    private static MethodBase? Choose(MethodBase[] overloads, object?[] arguments, string name, object? self, out object?[] values)
    {
        values = [];
        MethodBase? best = null;
        var distance = int.MaxValue;
        foreach (var overload in overloads)
        {
            if (Close(overload, arguments) is not var (method, rest)) continue;
            if (Fit(method, rest, out var fitted) is not { } far || far >= distance) continue;
            (best, distance, values) = (method, far, fitted);
        }
        if (best is null && (overloads.Length > 0 || arguments.Length > 0))
        {
            var given = string.Join(", ", arguments.Select(argument => argument?.GetType().Name ?? "nil"));
            throw new ScriptError($"{self?.GetType().Name}{(self is null ? "" : ".")}{name} takes no ({given})");
        }
        return best;
    }

    /// <summary>A general method gets its types as the first arguments: <c>node:Get(Label)</c>.</summary>
    private static (MethodBase Method, object?[] Arguments)? Close(MethodBase method, object?[] arguments)
    {
        if (!method.IsGenericMethodDefinition) return (method, arguments);
        var count = method.GetGenericArguments().Length;
        var types = arguments.Take(count).OfType<ScriptClass>().Select(one => one.Type).ToArray();
        // Too few classes, or types that break a constraint, just rule this overload out; the
        // others still get their turn.
        if (types.Length < count) return null;
        try
        {
            return (((MethodInfo)method).MakeGenericMethod(types), arguments[count..]);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    /// <summary>
    /// Gives the sum of the distances, or null when an argument does not fit, a required one is
    /// missing or one is left over.
    /// </summary>
    private static int? Fit(MethodBase method, object?[] arguments, out object?[] values)
    {
        var parameters = method.GetParameters();
        values = new object?[parameters.Length];
        var distance = 0;
        var next = 0;
        foreach (var parameter in parameters)
        {
            // Scripts pass nothing for an out parameter; its slot stays null until the call fills
            // it.
            if (parameter.IsOut) continue;
            var type = parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;
            // The list itself may be handed over too.
            var isList = next == arguments.Length - 1 && arguments[next] is Array or ScriptTable;
            if (parameter.IsDefined(typeof(ParamArrayAttribute)) && !isList)
            {
                // Collects the remaining arguments, and with none left makes an empty array. The
                // cost is a flat 5 however many there are, which favours an overload that takes
                // them closely one by one.
                var rest = Array.CreateInstance(type.GetElementType()!, arguments.Length - next);
                for (var i = 0; next < arguments.Length; i++, next++)
                {
                    if (ScriptValue.TryFit(arguments[next], type.GetElementType()!, out var item) is null) return null;
                    rest.SetValue(item, i);
                }
                values[parameter.Position] = rest;
                distance += 5;
            }
            else if (next < arguments.Length)
            {
                if (ScriptValue.TryFit(arguments[next++], type, out values[parameter.Position]) is not { } far) return null;
                distance += far;
            }
            else if (parameter.HasDefaultValue)
            {
                values[parameter.Position] = parameter.DefaultValue;
                // An unused default costs 1, so between F(int) and F(int, int = 0) a single number
                // picks the first.
                distance++;
            }
            else return null;
        }
        return next == arguments.Length ? distance : null;
    }
}
