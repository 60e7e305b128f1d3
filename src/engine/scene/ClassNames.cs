using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Lantern.Engine;

/// <summary>
/// Names as they stand in a program file. There are some ten thousand classes, and asking the runtime for all of them would take
/// a good part of the start.
/// </summary>
internal static class ClassNames
{
    /// <summary>Full names of all classes that can be made, nested ones with a plus.</summary>
    public static List<string> In(Assembly project)
    {
        using var file = new PEReader(File.OpenRead(project.Location));
        var reader = file.GetMetadataReader();
        return reader.TypeDefinitions.Select(reader.GetTypeDefinition)
            .Where(type => (type.Attributes & TypeAttributes.Abstract) == 0)
            .Select(type => FullName(reader, type))
            .ToList();
    }

    public static string Short(string name) => name[(name.LastIndexOfAny(['.', '+']) + 1)..];

    private static string FullName(MetadataReader reader, TypeDefinition type)
    {
        var name = reader.GetString(type.Name);
        if (type.GetDeclaringType() is { IsNil: false } outer) return $"{FullName(reader, reader.GetTypeDefinition(outer))}+{name}";
        var space = reader.GetString(type.Namespace);
        return space.Length == 0 ? name : $"{space}.{name}";
    }
}
