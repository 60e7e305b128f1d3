using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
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
    private const string Head =
        "// Written from the table catalogue.\n#nullable enable\nusing System.Collections.Generic;\nnamespace Lantern;\n\n";

    /// <summary>Ends the meaning of a column that nothing reads. The compiler refuses code that reads it all the same.</summary>
    private const string Unread = "unused";

    private const string Refusal = "    [System.Obsolete(\"columns.csv calls it unused: say there what it means\")]\n";

    /// <summary>What a column can be: the types whose cells the table reader knows.</summary>
    private static readonly string[] Types =
    [
        "int", "long", "float", "double", "string", "int[]", "string[]", "Vector2", "Vector2[]", "Vector3", "Vector3[]",
        "DBVector2", "DBVector2[]", "DBVectorL2[]", "DBVectorF2", "DBVector3[]", "DBReward[]", "DBTfData[]",
    ];

    private static readonly DiagnosticDescriptor Mistake = new(
        "LAN011", "Mistake in the table catalogue", "{0}", "Tables", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var texts = context.AdditionalTextsProvider
            .Where(file => file.Path.Replace('\\', '/').Contains("/schema/"))
            .Select((file, stop) => (file.Path, Text: file.GetText(stop)?.ToString() ?? ""))
            .Collect();
        context.RegisterSourceOutput(texts, Write);
    }

    private static void Write(SourceProductionContext context, ImmutableArray<(string Path, string Text)> files)
    {
        var tables = Read(files, "tables.csv").Select(row => new Table(row.Line.Cells[0], row.Line.Cells[1])).ToList();
        if (tables.Count == 0) return;
        var known = Read(files, "columns.csv").ToLookup(row => Types.Contains(row.Line.Cells[2]));
        foreach (var (path, line) in known[false]) context.ReportDiagnostic(UnknownType(path, line));
        var columns = known[true].ToLookup(row => row.Line.Cells[0], row => row.Line.Cells);
        context.AddSource("Rows.g.cs", SourceText.From(Rows(tables, columns), Encoding.UTF8));
        context.AddSource("ClientConfigDB.g.cs", SourceText.From(Asset(tables), Encoding.UTF8));
        context.AddSource("JsonDB.g.cs", SourceText.From(Store(tables), Encoding.UTF8));
    }

    private static IEnumerable<(string Path, CsvLine Line)> Read(ImmutableArray<(string Path, string Text)> files, string name) =>
        from file in files
        where Path.GetFileName(file.Path) == name
        from line in Csv.Rows(file.Text)
        select (file.Path, line);

    private static Diagnostic UnknownType(string path, CsvLine line)
    {
        var text = $"{line.Cells[0]}.{line.Cells[1]}: there is no type {line.Cells[2]}. There are: {string.Join(", ", Types)}.";
        return Diagnostic.Create(Mistake, Places.Line(path, line.Number), text);
    }

    private static string Rows(List<Table> tables, ILookup<string, string[]> columns)
    {
        var code = new StringBuilder(Head);
        foreach (var table in tables)
        {
            code.Append($"public partial class {table.Row}\n{{\n");
            foreach (var column in columns[table.Name])
            {
                code.Append($"    /// <summary>{Escape(column[3])}</summary>\n");
                if (column[3].EndsWith(Unread)) code.Append(Refusal);
                code.Append($"    public {TypeOf(column[2])} _{column[1]}{StartOf(column[2])};\n");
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
        code.Append("\n    /// <summary>All tables in their one order.</summary>\n");
        code.Append("    public static readonly IReadOnlyList<DBTable> Tables =\n    [\n");
        foreach (var table in tables)
        {
            code.Append($"        new DBTable<{table.Key}, {table.Row}, {table.Row}Pair>(");
            code.Append($"\"{table.Name}\", {table.Row}Dict, static asset => asset.{table.Row}PairList),\n");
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
