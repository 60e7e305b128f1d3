using System.Reflection;

namespace Lantern;

/// <summary>Makes logic objects by class name and calls them by method name. Scripts may bring classes of their own.</summary>
public static class HotInterface
{
    private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, Dictionary<string, MethodInfo?>> _cacheDictionary = new(10);

    /// <summary>Asked first: makes an object for a class that only scripts know, or nothing.</summary>
    public static Func<string, object?>? ScriptClass { get; set; }

    public static object InitObject(string class_name) =>
        ScriptClass?.Invoke(class_name)
        ?? (ClientClasses.Find(class_name) is { } type ? Activator.CreateInstance(type)! : null)
        ?? throw new ArgumentException($"No class is called {class_name}.");

    public static void CallMethod(object target, string className, string function, object? param)
    {
        if (target is ScriptTable script)
        {
            script.Function(function)?.Call(param is null ? [script] : [script, param]);
            return;
        }
        var type = target.GetType();
        if (!_cacheDictionary.TryGetValue(type, out var methods)) _cacheDictionary[type] = methods = new(1);
        if (!methods.TryGetValue(function, out var method)) methods[function] = method = type.GetMethod(function, Instance);
        if (method is null) LoggerHelper.Debug($"{className} 找不到方法 {function}，请确认代码!");
        else method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, param is null ? null : [param], null);
    }
}
