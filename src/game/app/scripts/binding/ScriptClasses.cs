using System.Collections.Concurrent;

namespace Lantern;

/// <summary>A class as a value: call it to make an object, index it for its class-wide members.</summary>
internal sealed record ScriptClass(Type Type)
{
    public override string ToString() => Type.FullName ?? Type.Name;
}

/// <summary>A group of classes, such as the records of one family.</summary>
internal sealed record ScriptGroup(string Name)
{
    public override string ToString() => Name;
}

/// <summary>What a name means to a script: a class of the client, a group of them, or one of a few plain helpers.</summary>
internal static class ScriptClasses
{
    private static readonly ConcurrentDictionary<string, object?> Known = new();
    private static readonly Type[] Plain = [typeof(Math), typeof(DateTime), typeof(TimeSpan), typeof(Convert)];

    public static object? Find(string name) => Known.GetOrAdd(name, static name => Search(name));

    private static object? Search(string name)
    {
        if (Plain.FirstOrDefault(type => type.Name == name) is { } plain) return new ScriptClass(plain);
        if (ClientClasses.Find(name) is { } type) return new ScriptClass(type);
        var start = name + ".";
        return Classes.Projects.SelectMany(project => project.GetTypes())
            .Any(one => one.Namespace is { } group && (group + ".").StartsWith(start, StringComparison.Ordinal))
            ? new ScriptGroup(name)
            : null;
    }
}
