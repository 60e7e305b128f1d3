using System.Collections.Concurrent;
using System.Reflection;

namespace Lantern;

/// <summary>Every class of the client by name, those that cannot be made included: scripts call their class-wide members.</summary>
internal static class ClientClasses
{
    private static readonly string[] Groups = ["Lantern.", "", "MarloEngine.", "Lantern.Engine."];
    private static readonly ConcurrentDictionary<string, Type?> Known = new();

    static ClientClasses() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => Known.Clear();

    public static IEnumerable<Assembly> Assemblies => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name?.StartsWith("lantern", StringComparison.OrdinalIgnoreCase) == true);

    public static Type? Find(string name) => Known.GetOrAdd(name, static name =>
        Groups.SelectMany(group => Assemblies.Select(assembly => assembly.GetType(group + name))).FirstOrDefault(type => type is not null));
}
