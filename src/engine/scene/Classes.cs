using System.Globalization;
using System.Reflection;

namespace Lantern.Engine;

/// <summary>Finds classes by the names that assets and tables know them by, and fills their fields from texts.</summary>
public static class Classes
{
    /// <summary>All that this program consists of. Nobody names a feature, so each is only loaded because it is looked for here.</summary>
    public static IReadOnlyList<Assembly> Projects { get; } = FindProjects();

    private static readonly Lazy<ILookup<string, (Assembly Project, string Name)>> ByName = new(() => Projects
        .Where(project => Uses(project, typeof(Classes).Assembly))
        .SelectMany(project => ClassNames.In(project).SelectMany(name => new[] { ClassNames.Short(name), name }.Distinct()
            .Select(key => (Key: key, Class: (project, name)))))
        .ToLookup(entry => entry.Key, entry => entry.Class));

    /// <summary>The class of that name, with or without its namespace, that is a <typeparamref name="T"/>; null if there is none.</summary>
    public static Type? Find<T>(string name) => ByName.Value[name]
        .Select(found => found.Project.GetType(found.Name, throwOnError: true)!)
        .FirstOrDefault(type => typeof(T).IsAssignableFrom(type));

    /// <summary>Every class that is a <typeparamref name="T"/> and can be made without arguments.</summary>
    public static IEnumerable<Type> All<T>() => Projects
        .Where(project => Uses(project, typeof(T).Assembly))
        .SelectMany(project => project.GetTypes())
        .Where(type => !type.IsAbstract && typeof(T).IsAssignableFrom(type) && type.GetConstructor([]) is not null);

    /// <summary>A number, truth value, text or member of an enumeration.</summary>
    public static object? Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text, true) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);

    private static Assembly[] FindProjects()
    {
        var anyCase = new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive };
        return [.. Directory.EnumerateFiles(AppContext.BaseDirectory, "lantern*.dll", anyCase).Order(StringComparer.Ordinal)
            .Select(file => Assembly.Load(AssemblyName.GetAssemblyName(file)))];
    }

    private static bool Uses(Assembly project, Assembly used) =>
        project == used || project.GetReferencedAssemblies().Any(name => name.Name == used.GetName().Name);
}
