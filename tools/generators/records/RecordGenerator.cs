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
    private static readonly DiagnosticDescriptor Mistake = new(
        "LAN012", "Mistake in a record", "{0}", "Records", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var families = context.AdditionalTextsProvider
            .Where(file => Path.GetExtension(file.Path) == ".proto")
            .Select((file, cancel) => (file.Path, Text: file.GetText(cancel)?.ToString() ?? ""));
        context.RegisterSourceOutput(families, (output, family) =>
            output.AddSource(Path.GetFileNameWithoutExtension(family.Path) + ".g.cs", RecordWriter.Classes(ProtoFile.Parse(family.Text))));

        var order = context.AdditionalTextsProvider
            .Where(file => Path.GetFileName(file.Path) == "families.txt")
            .Select((file, cancel) => file.GetText(cancel)?.ToString() ?? "")
            .Collect();
        context.RegisterSourceOutput(families.Collect().Combine(order), (output, all) =>
        {
            if (all.Right.IsEmpty) return;
            var files = all.Left.Select(family => (family.Path, File: ProtoFile.Parse(family.Text))).ToList();
            output.AddSource("RecordNames.g.cs", Names(files.Select(file => file.File), all.Right[0]));
            foreach (var (path, line, text) in RecordMistakes.In(files))
            {
                output.ReportDiagnostic(Diagnostic.Create(Mistake, Places.Line(path, line), text));
            }
        });
    }

    /// <summary>
    /// The full names of all records in the order of their keys; enumerations follow them, and families that are not listed come last.
    /// </summary>
    private static string Names(IEnumerable<ProtoFile> families, string order)
    {
        var places = order.Split('\n').Select((family, place) => (Family: family.Trim(), Place: place)).ToList();
        var files = families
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
