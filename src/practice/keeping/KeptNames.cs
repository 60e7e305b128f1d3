using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Lantern.Practice;

/// <summary>States are stored under the short names of their classes, so two of one name would overwrite each other.</summary>
internal static class KeptNames
{
    private static readonly Lazy<Type[]> Own = new(() => In(Assembly.GetExecutingAssembly()));

    public static void Check() => Check(Own.Value);

    public static void Check(IEnumerable<Type> kept)
    {
        if (kept.GroupBy(type => type.Name).FirstOrDefault(same => same.Count() > 1) is { } twins) throw Clash(twins);
    }

    public static InvalidOperationException Clash(IEnumerable<Type> twins) =>
        new($"{string.Join(" and ", twins.Select(type => type.FullName))} would be kept under one name. Rename the newer one.");

    /// <summary>Every class that some code asks to have kept, read from the list of the generic calls that it makes.</summary>
    public static Type[] In(Assembly code)
    {
        using var file = new PEReader(File.OpenRead(code.Location));
        var tables = file.GetMetadataReader();
        var kept = new HashSet<Type>();
        for (var row = 1; row <= tables.GetTableRowCount(TableIndex.MethodSpec); row++)
        {
            var call = MetadataTokens.MethodSpecificationHandle(row);
            var method = tables.GetMethodSpecification(call).Method;
            var name = method.Kind == HandleKind.MethodDefinition
                ? tables.GetMethodDefinition((MethodDefinitionHandle)method).Name
                : tables.GetMemberReference((MemberReferenceHandle)method).Name;
            if (tables.GetString(name) is nameof(Player.Keep) or nameof(Player.Today) && Argument(code, call) is { } type) kept.Add(type);
        }
        return [.. kept];
    }

    private static Type? Argument(Assembly code, MethodSpecificationHandle call)
    {
        try
        {
            return code.ManifestModule.ResolveMethod(MetadataTokens.GetToken(call))?.GetGenericArguments()[0];
        }
        catch (Exception error) when (error is ArgumentException or BadImageFormatException)
        {
            // It only passes a type parameter on. Those are found out when they meet.
            return null;
        }
    }
}
