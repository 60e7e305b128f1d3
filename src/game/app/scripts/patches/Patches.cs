using System.Reflection;

namespace Lantern;

/// <summary>
/// All methods that scripts have replaced. A patch that fails is taken out and reported, and the game goes on with the
/// method as it was written.
/// </summary>
internal sealed class Patches
{
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private readonly List<(MethodBase Method, Func<object?, object?[], object?>? Before)> changes = [];
    private readonly ScriptFunction original;

    public Patches(LuaEnvironment lua)
    {
        lua.Register("original", RunOriginal);
        lua.Register("patch", arguments =>
        {
            Set(arguments[0], arguments.ElementAtOrDefault(1), arguments.ElementAtOrDefault(2));
            return [];
        });
        original = lua.Globals.Function("original")!;
    }

    public Stack<MethodPatch> Running { get; } = new();

    public bool MeansOriginal(object? answer) => ReferenceEquals(answer, original);

    /// <summary>Takes back what was replaced since then, newest first.</summary>
    public void Undo(int since = 0)
    {
        for (var i = changes.Count - 1; i >= since; i--) PatchSlots.Fill(changes[i].Method, changes[i].Before);
        changes.RemoveRange(since, changes.Count - since);
    }

    public int Count => changes.Count;

    public void GiveUp(MethodPatch patch, Exception error)
    {
        PatchSlots.Fill(patch.Method, null);
        LoggerHelper.Error($"The patch of {patch.Method.DeclaringType?.Name}.{patch.Method.Name} failed and is undone: {error.Message}");
    }

    /// <summary>
    /// <c>patch(UIManager, "Close", function(self, name) ... end)</c>, several at once as a table, nothing takes it back.
    /// </summary>
    private void Set(object? target, object? what, object? function)
    {
        if (target is not ScriptClass { Type: var type }) throw new ScriptError("patch wants a class of the client first");
        if (what is ScriptTable several)
        {
            foreach (var (name, one) in several.Entries) Set(target, name, one);
            return;
        }
        var found = Find(type, what as string ?? "");
        if (found.Count == 0) throw new ScriptError($"{type.Name} has no method '{what}' that can be replaced");
        foreach (var method in found)
        {
            changes.Add((method, PatchSlots.Read(method)));
            PatchSlots.Fill(method, function is ScriptFunction mine ? new MethodPatch(method, mine, this).Run : null);
        }
    }

    /// <summary>All of a name, or the one whose parameter types are given: <c>"Add(Int32, Int32)"</c>.</summary>
    private static List<MethodBase> Find(Type type, string name)
    {
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            IEnumerable<MethodBase> all = name == "new"
                ? level.GetConstructors(Own).Where(one => !one.IsStatic)
                : level.GetMethods(Own).Where(one => one.Name == name || Signature(one) == name.Replace(" ", ""));
            var found = all.Where(PatchSlots.Has).ToList();
            if (found.Count > 0) return found;
        }
        return [];
    }

    private static string Signature(MethodBase method) =>
        $"{method.Name}({string.Join(',', method.GetParameters().Select(parameter => parameter.ParameterType.Name))})";

    private object?[] RunOriginal(object?[] arguments) =>
        Running.TryPeek(out var patch) ? patch.RunOriginal(arguments) : throw new ScriptError("original is for patches while they run");
}
