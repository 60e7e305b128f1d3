using System.IO;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Lantern.Generators;

/// <summary>The numbered local events of <c>events.csv</c> as constants of <c>LocalMsgType</c>.</summary>
[Generator]
public sealed class EventIdGenerator : IIncrementalGenerator
{
    // Below lie the message types of the wire, above the events of the session.
    private const int First = 100000;
    private const int Last = 999999;

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var table = context.AdditionalTextsProvider
            .Where(static file => Path.GetFileName(file.Path) == "events.csv")
            .Select(static (file, cancelled) => file.GetText(cancelled)?.ToString() ?? "");
        context.RegisterSourceOutput(table, static (output, text) =>
            output.AddSource("LocalMsgType.g.cs", SourceText.From(Write(text), Encoding.UTF8)));
    }

    private static string Write(string table)
    {
        var code = new StringBuilder("namespace Lantern;\n\npublic static partial class LocalMsgType\n{\n");
        foreach (var line in table.Split('\n'))
        {
            var cells = line.Split(',');
            if (cells.Length < 2 || !int.TryParse(cells[0], out var id) || id < First || id > Last) continue;
            code.Append("    public const int ").Append(cells[1].Trim()).Append(" = ").Append(id).Append(";\n");
        }
        return code.Append("}\n").ToString();
    }
}
