using System.Globalization;
using System.Reflection;

namespace Lantern.Engine;

/// <summary>Finds classes by the names that assets and tables know them by, and fills their fields from texts.</summary>
public static class Classes
{
    private static readonly Dictionary<string, List<Type>> ByName = [];
    private static readonly HashSet<Assembly> Listed = [];

    /// <summary>The class of that name, with or without its namespace, that is a <typeparamref name="T"/>; null if there is none.</summary>
    public static Type? Find<T>(string name) => FindListed<T>(name) ?? (ListNew() ? FindListed<T>(name) : null);

    /// <summary>Every class that is a <typeparamref name="T"/> and can be made without arguments.</summary>
    public static IEnumerable<Type> All<T>() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => !assembly.IsDynamic && Uses(assembly, typeof(T).Assembly))
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && typeof(T).IsAssignableFrom(type) && type.GetConstructor([]) is not null);

    /// <summary>A number, truth value, text or member of an enumeration.</summary>
    public static object? Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text, true) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    private static Type? FindListed<T>(string name) =>
        ByName.TryGetValue(name, out var found) ? found.Find(type => typeof(T).IsAssignableFrom(type)) : null;

    /// <summary>Takes in the assemblies that were loaded since, each once: there are some ten thousand classes.</summary>
    private static bool ListNew()
    {
        var fresh = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => !assembly.IsDynamic && Uses(assembly, typeof(Classes).Assembly) && Listed.Add(assembly))
            .ToList();
        foreach (var type in fresh.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.IsAbstract))
        {
            List(type.Name, type);
            if (type.FullName != type.Name) List(type.FullName!, type);
        }
        return fresh.Count > 0;
    }

    private static void List(string name, Type type)
    {
        if (!ByName.TryGetValue(name, out var types)) ByName[name] = types = [];
        types.Add(type);
    }

    private static bool Uses(Assembly assembly, Assembly used) =>
        assembly == used || assembly.GetReferencedAssemblies().Any(name => name.Name == used.GetName().Name);
}
