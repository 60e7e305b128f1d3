using System.Collections.Concurrent;
using System.Text;
using KeraLua;

namespace Lantern;

/// <summary>
/// One Lua world and its bridge to the client's objects. Errors never jump across our own frames: whatever fails in here is
/// handed to Lua as an answer, and a few lines of Lua raise it there.
/// </summary>
public sealed partial class LuaEnvironment : IDisposable
{
    // Closed by hand only: the collector would take our side of the bridge away before the other one.
    private static readonly HashSet<LuaEnvironment> Open = [];

    private readonly Lua main;
    private readonly ConcurrentQueue<int> dropped = new();
    private readonly Dictionary<int, WeakReference<ScriptReference>> references = [];
    private readonly int traceback;

    /// <summary>The innermost running one: scripts may be in a coroutine when they call us.</summary>
    private Lua lua;
    private bool closed;

    public LuaEnvironment(Func<string, string?> findModule)
    {
        main = lua = new Lua(openLibs: true) { Encoding = Encoding.UTF8 };
        this.findModule = findModule;
        lua.GetGlobal("debug");
        lua.GetField(-1, "traceback");
        traceback = lua.Ref(LuaRegistry.Index);
        lua.Pop(1);
        Open.Add(this);
        OpenBridge();
    }

    public ScriptTable Globals
    {
        get
        {
            lua.PushGlobalTable();
            return (ScriptTable)Take()!;
        }
    }

    /// <summary>A table of its own that sees all globals.</summary>
    public ScriptTable NewTable() => (ScriptTable)newScope.Call()[0]!;

    public ScriptTable NewPlainTable()
    {
        lua.NewTable();
        return (ScriptTable)Take()!;
    }

    /// <summary>Runs a text; what it names lands in the scope. Throws <see cref="ScriptError"/>.</summary>
    public object?[] Run(string text, string chunkName, ScriptTable? scope = null)
    {
        var top = lua.GetTop();
        // Text only: a prepared chunk could do anything to the process.
        if (lua.LoadBuffer(Encoding.UTF8.GetBytes(text), chunkName, "t") != LuaStatus.OK) throw Failure(top);
        if (scope is not null)
        {
            Push(scope);
            lua.SetUpValue(-2, 1);
        }
        return Invoke(top, 0);
    }

    /// <summary>Frees what C# has dropped since the last call. Once a frame.</summary>
    public void Tick()
    {
        if (closed || dropped.IsEmpty) return;
        while (dropped.TryDequeue(out var reference))
        {
            if (references.TryGetValue(reference, out var known) && known.TryGetTarget(out _)) continue;
            references.Remove(reference);
            lua.Unref(LuaRegistry.Index, reference);
        }
        // To Lua a whole panel weighs four bytes, so by itself it would hardly ever let one go.
        CollectGarbage();
    }

    public void Dispose()
    {
        if (closed) return;
        closed = true;
        main.Dispose();
        Open.Remove(this);
    }

    /// <summary>Client objects that Lua still knows.</summary>
    internal int ObjectsHeld => places.Count;

    internal void CollectGarbage() => main.GarbageCollector(LuaGC.Collect, 0);

    internal void Drop(int reference) => dropped.Enqueue(reference);

    internal object?[] Call(ScriptReference function, object?[] arguments)
    {
        if (closed) throw new ScriptError("The scripts have ended.");
        var top = lua.GetTop();
        if (!lua.CheckStack(arguments.Length + 8)) throw new ScriptError("Too many calls within each other.");
        Push(function);
        foreach (var argument in arguments) Push(argument);
        return Invoke(top, arguments.Length);
    }

    /// <summary>Calls what lies above <paramref name="top"/> and takes its answers.</summary>
    private object?[] Invoke(int top, int arguments)
    {
        lua.RawGetInteger(LuaRegistry.Index, traceback);
        lua.Insert(top + 1);
        var caller = lua;
        var status = lua.PCall(arguments, -1, top + 1);
        lua = caller;
        if (status != LuaStatus.OK) throw Failure(top);
        var answers = new object?[lua.GetTop() - top - 1];
        for (var i = 0; i < answers.Length; i++) answers[i] = Read(lua, top + 2 + i);
        lua.SetTop(top);
        return answers;
    }

    private ScriptError Failure(int top)
    {
        var text = lua.ToString(-1, false) ?? "an error without a message";
        lua.SetTop(top);
        return new ScriptError(text);
    }

    private object? Take()
    {
        var value = Read(lua, -1);
        lua.Pop(1);
        return value;
    }
}

/// <summary>What a script did wrong, with its lines.</summary>
public sealed class ScriptError(string message) : Exception(message);
