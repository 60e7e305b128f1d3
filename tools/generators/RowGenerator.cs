using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Lantern.Generators;

/// <summary>
/// Writes the row classes, the data asset and the store of the configuration tables from <c>tables.csv</c> and
/// <c>columns.csv</c>. What they do stands in the hand-written halves of <c>JsonDB</c> and <c>ClientConfigDB</c>.
/// </summary>
[Generator]
public sealed class RowGenerator : IIncrementalGenerator
{
    private const string Head = "// Written from the table catalogue.\n#nullable enable\nusing System.Collections.Generic;\nnamespace Lantern;\n\n";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider
            .Where(file => file.Path.Replace('\\', '/').Contains("/schema/"))
            .Select((file, stop) => (Name: System.IO.Path.GetFileName(file.Path), Text: file.GetText(stop)?.ToString() ?? ""))
            .Collect();
        context.RegisterSourceOutput(texts, Write);
    }

    private static void Write(SourceProductionContext context, ImmutableArray<(string Name, string Text)> files)
    {
        var tables = Read(files, "tables.csv").Select(line => new Table(line[1], line[2])).ToList();
        if (tables.Count == 0) return;
        var columns = Read(files, "columns.csv").ToLookup(line => line[0]);
        context.AddSource("Rows.g.cs", SourceText.From(Rows(tables, columns), Encoding.UTF8));
        context.AddSource("ClientConfigDB.g.cs", SourceText.From(Asset(tables), Encoding.UTF8));
        context.AddSource("JsonDB.g.cs", SourceText.From(Store(tables), Encoding.UTF8));
    }

    private static IEnumerable<string[]> Read(ImmutableArray<(string Name, string Text)> files, string name) =>
        files.Where(file => file.Name == name).SelectMany(file => Csv.Lines(file.Text).Skip(1)).Select(line => line.Cells);

    private static string Rows(List<Table> tables, ILookup<string, string[]> columns)
    {
        var code = new StringBuilder(Head);
        foreach (var table in tables)
        {
            code.Append($"public partial class {table.Row}\n{{\n");
            foreach (var column in columns[table.Name])
            {
                code.Append($"    /// <summary>{Escape(column[3])}</summary>\n    public {TypeOf(column[2])} _{column[1]}{StartOf(column[2])};\n");
            }
            code.Append($"}}\n\npublic partial class {table.Row}Pair : DBPair<{table.Key}, {table.Row}>;\n\n");
        }
        return code.ToString();
    }

    private static string Asset(List<Table> tables)
    {
        var code = new StringBuilder(Head).Append("public partial class ClientConfigDB\n{\n");
        foreach (var table in tables) code.Append($"    public List<{table.Row}Pair> {table.Row}PairList = [];\n");
        return code.Append("}\n").ToString();
    }

    private static string Store(List<Table> tables)
    {
        var code = new StringBuilder(Head).Append("public static partial class JsonDB\n{\n");
        foreach (var table in tables)
        {
            code.Append($"    public static readonly OrderedDictionary<{table.Key}, {table.Row}> {table.Row}Dict = [];\n");
        }
        foreach (var table in tables)
        {
            code.Append($"\n    public static {table.Row}? Get_{table.Row}({table.Key} key) => Find({table.Row}Dict, key);\n");
        }
        code.Append("\n    /// <summary>All tables in their one order.</summary>\n    public static readonly IReadOnlyList<DBTable> Tables =\n    [\n");
        foreach (var table in tables)
        {
            code.Append($"        new DBTable<{table.Key}, {table.Row}, {table.Row}Pair>(\"{table.Name}\", {table.Row}Dict, static asset => asset.{table.Row}PairList),\n");
        }
        return code.Append("    ];\n}\n").ToString();
    }

    private static string TypeOf(string type) => type.StartsWith("Vector") ? "System.Numerics." + type : type;

    private static string StartOf(string type) => type.EndsWith("[]") ? " = []" : type == "string" ? " = \"\"" : "";

    private static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace("\n", " ");

    private sealed class Table(string name, string key)
    {
        public string Name { get; } = name;

        public string Key { get; } = key;

        public string Row { get; } = name + "DB";
    }
}
