using System.Globalization;
using System.Reflection;

namespace Lantern.Engine;

/// <summary>Finds classes by the names that assets and tables know them by, and fills their fields from texts.</summary>
public static class Classes
{
    private static readonly Dictionary<(Type Kind, string Name), Type?> Known = [];

    /// <summary>The class of that name, with or without its namespace, that is a <typeparamref name="T"/>; null if there is none.</summary>
    public static Type? Find<T>(string name)
    {
        if (Known.TryGetValue((typeof(T), name), out var known)) return known;
        var found = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => !assembly.IsDynamic && Uses(assembly, typeof(T).Assembly))
            .SelectMany(assembly => assembly.GetTypes())
            .FirstOrDefault(type => !type.IsAbstract && typeof(T).IsAssignableFrom(type) && (type.Name == name || type.FullName == name));
        return Known[(typeof(T), name)] = found;
    }

    /// <summary>Every class that is a <typeparamref name="T"/> and can be made without arguments.</summary>
    public static IEnumerable<Type> All<T>() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => !assembly.IsDynamic && Uses(assembly, typeof(T).Assembly))
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && typeof(T).IsAssignableFrom(type) && type.GetConstructor([]) is not null);

    /// <summary>A number, truth value, text or member of an enumeration.</summary>
    public static object? Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text, true) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    private static bool Uses(Assembly assembly, Assembly used) =>
        assembly == used || assembly.GetReferencedAssemblies().Any(name => name.Name == used.GetName().Name);
}
