/*
 * Sets up the native side of the bridge and answers calls that come from Lua. OpenBridge creates
 * the registry tables and the shared metatable, exposes the native functions, and then runs
 * bridge.lua, whose scope and resume functions are kept for later. A call from Lua enters through
 * Answer, which reads the arguments, runs the C# function and pushes a success flag with the
 * results. Register uses the same road for functions added later.
 */
using System.Reflection;
using KeraLua;

namespace Lantern;

/// <summary>What Lua can ask of us. Every answer starts with whether it worked.</summary>
public sealed partial class LuaEnvironment
{
    /// <summary>
    /// Lua holds no more than a raw pointer to a callback, so this list keeps the delegates from
    /// being collected while Lua can still call them.
    /// </summary>
    private readonly List<LuaFunction> kept = [];
    private readonly Func<string, string?> findModule;
    private int referenceNumbers;
    private ScriptFunction newScope = null!;
    private ScriptFunction resume = null!;

    /// <summary>Makes a function of ours callable under a name; it gets the arguments and gives the answers.</summary>
    public void Register(string name, Func<object?[], object?[]> function)
    {
        // The record type makes ScriptCalls pass the arguments on as they are, without choosing an
        // overload. The name is pasted into Lua source, so it must be something that Lua can
        // assign to.
        Globals["native"] = new ScriptFunctionOfOurs(function);
        Run($"{name} = wrap(native); native = nil", name);
    }

    /// <summary>One step of a coroutine: whether it goes on, and what it handed out.</summary>
    internal (bool Alive, object? Value) Resume(ScriptReference coroutine)
    {
        var answers = resume.Call(coroutine);
        return ((bool)answers[0]!, answers.ElementAtOrDefault(1));
    }

    internal ScriptReference NewCoroutine(ScriptFunction function) =>
        (ScriptReference)((ScriptTable)Globals["coroutine"]!).Function("create")!.Call(function)[0]!;

    private void OpenBridge()
    {
        // Weak values let Lua collect an object's userdata although it is cached here; weak keys
        // do the same for tables and functions that have a reference number.
        objectCache = NewWeakTable("v");
        referenceNumbers = NewWeakTable("k");
        // One table serves twice: as the metatable of client objects, found through the registry,
        // and as the global "objects", where Lua code can reach it.
        lua.NewTable();
        lua.PushCopy(-1);
        objectKind = lua.Ref(LuaRegistry.Index);
        // Lua marks a value for finalizing when its metatable is set, so __gc must be in place
        // before the first object is pushed.
        lua.PushCFunction(Keep(state =>
        {
            Forget(Lua.FromIntPtr(state));
            return 0;
        }));
        lua.SetField(-2, "__gc");
        lua.SetGlobal("objects");
        Expose("get", arguments => [ScriptMembers.Get(arguments[0]!, arguments[1]!)]);
        Expose("set", arguments =>
        {
            ScriptMembers.Set(arguments[0]!, arguments[1]!, arguments[2]);
            return [];
        });
        Expose("call", arguments => ScriptCalls.Call(arguments[0]!, arguments[1..]));
        Expose("same", arguments => [Equals(arguments[0], arguments[1])]);
        Expose("text", arguments => [arguments[0]?.ToString()]);
        Expose("class", arguments => [ScriptClasses.Find((string)arguments[0]!)]);
        Expose("elements", arguments => [ScriptMembers.Elements(arguments[0]!)]);
        Expose("module", arguments => [findModule((string)arguments[0]!)]);
        Expose("write", arguments =>
        {
            LoggerHelper.Info(string.Join('\t', arguments.Select(argument => argument ?? "nil")));
            return [];
        });
        // The script must run after the natives are exposed; until it has, newScope and resume are
        // null.
        var made = (ScriptTable)Run(FindResourceText("bridge.lua")!, "bridge")[0]!;
        newScope = made.Function("scope")!;
        resume = made.Function("resume")!;
    }

    internal static string? FindResourceText(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("lua/" + name);
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    private int NewWeakTable(string mode)
    {
        lua.NewTable();
        lua.NewTable();
        lua.PushString(mode);
        lua.SetField(-2, "__mode");
        lua.SetMetaTable(-2);
        return lua.Ref(LuaRegistry.Index);
    }

    private void Expose(string name, Func<object?[], object?[]> function)
    {
        lua.PushCFunction(Keep(state => Answer(state, function)));
        lua.SetGlobal("native_" + name);
    }

    private int Answer(IntPtr state, Func<object?[], object?[]> function)
    {
        var caller = lua;
        // A call may come from a coroutine with its own stack. Whatever the function does through
        // the lua field must happen there, and the finally block puts the caller back.
        var here = lua = state == caller.Handle ? caller : Lua.FromIntPtr(state);
        try
        {
            var arguments = new object?[here.GetTop()];
            for (var i = 0; i < arguments.Length; i++) arguments[i] = Read(here, i + 1);
            var answers = function(arguments);
            // Besides the answers and the flag, pushing an object needs a few slots for a moment.
            if (!here.CheckStack(answers.Length + 4)) throw new ScriptError("Too many calls within each other.");
            here.PushBoolean(true);
            foreach (var answer in answers) Push(here, answer);
            return answers.Length + 1;
        }
        catch (Exception error)
        {
            // Reflection wraps what a called member throws; the inner exception is the one that
            // tells a script something.
            var cause = error is TargetInvocationException { InnerException: { } inner } ? inner : error;
            here.PushBoolean(false);
            Push(here, cause is ScriptError ? cause.Message : $"{cause.GetType().Name}: {cause.Message}");
            // Lua takes the top two values, so answers pushed before a failure do not get through.
            return 2;
        }
        finally
        {
            lua = caller;
        }
    }

    private LuaFunction Keep(LuaFunction function)
    {
        kept.Add(function);
        return function;
    }
}

internal sealed record ScriptFunctionOfOurs(Func<object?[], object?[]> Call);
