using System.Collections.Immutable;
using System.IO;
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>
/// Turns the schema files of the records into classes with their own readers and writers, one namespace a family. Every family is a
/// source file of its own, so a changed schema renews only its own classes.
/// </summary>
[Generator]
public sealed class RecordGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var families = context.AdditionalTextsProvider
            .Where(file => Path.GetExtension(file.Path) == ".proto")
            .Select((file, cancel) => (Name: Path.GetFileNameWithoutExtension(file.Path), Text: file.GetText(cancel)?.ToString() ?? ""));
        context.RegisterSourceOutput(families, (output, family) =>
            output.AddSource(family.Name + ".g.cs", RecordWriter.Classes(ProtoFile.Parse(family.Text))));

        var order = context.AdditionalTextsProvider
            .Where(file => Path.GetFileName(file.Path) == "families.txt")
            .Select((file, cancel) => file.GetText(cancel)?.ToString() ?? "")
            .Collect();
        context.RegisterSourceOutput(families.Collect().Combine(order), (output, all) =>
        {
            if (!all.Right.IsEmpty) output.AddSource("RecordNames.g.cs", Names(all.Left, all.Right[0]));
        });
    }

    /// <summary>
    /// The full names of all records in the order of their keys; enumerations follow them, and families that are not listed come last.
    /// </summary>
    private static string Names(ImmutableArray<(string Name, string Text)> families, string order)
    {
        var places = order.Split('\n').Select((family, place) => (Family: family.Trim(), Place: place)).ToList();
        var files = families.Select(family => ProtoFile.Parse(family.Text))
            .OrderBy(file => places.FindIndex(place => place.Family == file.Family))
            .ThenBy(file => file.Family, StringComparer.Ordinal)
            .ToLookup(file => places.Exists(place => place.Family == file.Family));
        var code = new CodeText();
        code.Line("namespace Lantern;");
        code.Open("internal static class RecordNames");
        code.Open("public static readonly string[] All =");
        foreach (var listed in new[] { files[true], files[false] })
        {
            foreach (var file in listed) foreach (var record in file.Records) code.Line($"\"{file.Family}.{record.Name}\",");
            foreach (var file in listed) foreach (var members in file.Enums) code.Line($"\"{file.Family}.{members.Name}\",");
        }
        code.Close(";");
        code.Close();
        return code.ToString();
    }
}
