using System.Reflection;

namespace Lantern;

/// <summary>Makes logic objects by class name and calls their methods by name. Scripts may stand in for any of them.</summary>
public static class HotInterface
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, Dictionary<string, MethodInfo?>> _cacheDictionary = [];

    /// <summary>Asked first: a script may host the class. None: the client's own class is made.</summary>
    public static Func<string, object?>? ScriptClasses { get; set; }

    /// <summary>A new instance of the class with that full name.</summary>
    public static object InitObject(string class_name) =>
        ScriptClasses?.Invoke(class_name)
        ?? Activator.CreateInstance(Classes.Find<object>(class_name)
            ?? throw new InvalidOperationException($"There is no class '{class_name}', neither in the client nor in a script."))!;

    public static void CallMethod(object target, string className, string function, object? param = null)
    {
        if (target is ScriptTable script && script.Function(function) is { } scripted)
        {
            scripted.Call(param is null ? [script] : [script, param]);
            return;
        }
        if (target is ScriptTable || Find(target.GetType(), function) is not { } method)
        {
            LoggerHelper.Debug(className + " 找不到方法 " + function + "，请确认代码!");
            return;
        }
        // A method that takes a value gets one, also when there is none to give.
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? [] : [param], null);
    }

    private static MethodInfo? Find(Type type, string function)
    {
        if (!_cacheDictionary.TryGetValue(type, out var methods)) _cacheDictionary[type] = methods = [];
        if (!methods.TryGetValue(function, out var method)) methods[function] = method = type.GetMethod(function, Members);
        return method;
    }
}
