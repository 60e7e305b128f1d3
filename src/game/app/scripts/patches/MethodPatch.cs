/*
 * Runs a Lua function in place of a client method and lets that function call the method itself.
 * Run is what the slot calls: it returns Missing.Value to let the method's own code go on, or else
 * the result to use instead. RunOriginal enters the method again through DirectCall, which reaches
 * the same slot, so letThrough tells Run to step aside once.
 */
using System.Reflection;

namespace Lantern;

/// <summary>A Lua function in the place of one client method.</summary>
internal sealed class MethodPatch(MethodBase method, ScriptFunction function, Patches owner)
{
    private Func<object?, object?[], object?>? direct;
    private bool letThrough;

    public MethodBase Method => method;

    /// <summary>Stands in the slot. The method itself runs when this has no answer.</summary>
    public object? Run(object? self, object?[] arguments)
    {
        if (letThrough)
        {
            // Cleared on entry, so that calls the method makes to itself meet the patch again.
            letThrough = false;
            return Missing.Value;
        }
        // The top of this stack is the patch that a script's call to original refers to, also when
        // patches call into each other.
        owner.Running.Push(this);
        try
        {
            // The script isn't given out parameters, as they hold nothing yet.
            var given = arguments.Where((_, i) => !method.GetParameters()[i].IsOut);
            var answers = function.Call(method.IsStatic ? [.. given] : [self, .. given]);
            return owner.MeansOriginal(answers.FirstOrDefault()) ? Missing.Value : TakeAnswers(answers, arguments);
        }
        catch (Exception error)
        {
            owner.GiveUp(this, error);
            return Missing.Value;
        }
        finally
        {
            owner.Running.Pop();
        }
    }

    /// <summary>The method as it was written, asked for by its own patch.</summary>
    public object?[] RunOriginal(object?[] arguments)
    {
        if (method is not MethodInfo plain) throw new ScriptError("a constructor goes on with: return original");
        var self = plain.IsStatic ? null : arguments.FirstOrDefault();
        var rest = new Queue<object?>(plain.IsStatic ? arguments : arguments.Skip(1));
        var parameters = plain.GetParameters();
        // Out parameters take nothing from the queue, and missing arguments become defaults. For
        // (int a, out int b, int c), the values 1 and 2 after self give a = 1, b = 0, c = 2.
        var values = Array.ConvertAll(parameters, parameter =>
            ScriptValue.Fit(parameter.IsOut || rest.Count == 0 ? null : rest.Dequeue(), Plain(parameter.ParameterType)));
        direct ??= DirectCall.To(plain);
        letThrough = true;
        try
        {
            var answer = direct(self, values);
            var changed = parameters.Where(parameter => parameter.ParameterType.IsByRef).Select(one => values[one.Position]);
            return plain.ReturnType == typeof(void) ? [.. changed] : [answer, .. changed];
        }
        finally
        {
            // If the call throws before it reaches the slot, the flag would otherwise make the
            // next ordinary call skip the patch.
            letThrough = false;
        }
    }

    private object? TakeAnswers(object?[] answers, object?[] arguments)
    {
        var result = method is MethodInfo plain ? plain.ReturnType : typeof(void);
        // Answers come in the order result, then ref and out parameters. For an int method with
        // (ref int x, out int y), the answers 7, 8, 9 return 7 and set x = 8, y = 9; 7 alone
        // leaves x and makes y 0.
        var next = result == typeof(void) ? 0 : 1;
        foreach (var parameter in method.GetParameters())
        {
            if (!parameter.ParameterType.IsByRef || parameter.IsIn) continue;
            // What the script leaves out of its answers stays as it was.
            if (next < answers.Length || parameter.IsOut)
            {
                arguments[parameter.Position] = ScriptValue.Fit(answers.ElementAtOrDefault(next), Plain(parameter.ParameterType));
            }
            next++;
        }
        return ScriptValue.Fit(answers.FirstOrDefault(), result);
    }

    private static Type Plain(Type type) => type.IsByRef ? type.GetElementType()! : type;
}
