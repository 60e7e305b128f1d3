using System.Collections.Concurrent;

namespace Lantern;

/// <summary>Every class of the client by name, those that cannot be made included: scripts call their class-wide members.</summary>
internal static class ClientClasses
{
    private static readonly string[] Groups = ["Lantern.", "", "MarloEngine.", "Lantern.Engine."];
    private static readonly ConcurrentDictionary<string, Type?> Known = new();

    public static Type? Find(string name) => Known.GetOrAdd(name, static name => Groups
        .SelectMany(group => Classes.Projects.Select(project => project.GetType(group + name)))
        .FirstOrDefault(type => type is not null));
}
