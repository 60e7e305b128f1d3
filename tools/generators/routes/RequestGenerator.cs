using System.IO;
using System.Security;
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>A method of <c>ToServer</c> for each line of <c>requests.csv</c>, which takes what that request carries.</summary>
[Generator]
public sealed class RequestGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var table = context.AdditionalTextsProvider
            .Where(static file => Path.GetFileName(file.Path) == "requests.csv")
            .Select(static (file, cancelled) => file.GetText(cancelled)?.ToString() ?? "");
        context.RegisterSourceOutput(table, static (output, text) => output.AddSource("ToServer.g.cs", Write(text)));
    }

    private static string Write(string table)
    {
        var columns = Csv.Lines(table).First().Cells;
        var requests = Csv.Rows(table).Select(line => columns.Zip(line.Cells, (column, cell) => (column, cell))
            .ToDictionary(pair => pair.column, pair => pair.cell));
        var code = new CodeText();
        code.Line("namespace Lantern;");
        code.Line("/// <summary>Every request to the server's systems, by system. Without a session it goes nowhere.</summary>");
        code.Open("public static class ToServer");
        foreach (var system in requests.GroupBy(request => request["system"]))
        {
            code.Open($"public static class {CodeText.Name(system.Key)}");
            foreach (var request in system) WriteSender(code, request);
            code.Close();
        }
        code.Close();
        return code.ToString();
    }

    private static void WriteSender(CodeText code, Dictionary<string, string> request)
    {
        var address = $"\"{request["system"]}\", {request["id"]}";
        if (!request.TryGetValue("name", out var name) || name.Length == 0)
        {
            code.Line($"#error requests.csv: {address} has no name.");
            return;
        }
        var head = $"public static void {name}";
        var summary = $"/// <summary>{request["id"]}: {SecurityElement.Escape(request["asks"])}.</summary>";
        foreach (var carried in request["record"].Split([" or "], StringSplitOptions.None))
        {
            code.Line(summary);
            code.Line(head + carried switch
            {
                "none" => $"() {{ if (My.HasSession) My.Session.LuaMsg({address}, \"\"); }}",
                "blank" => $"() => Global.SendLuaMsg({address}, \"\");",
                "text" => $"(string text) {{ if (My.HasSession) My.Session.LuaMsg({address}, text); }}",
                _ => $"(global::{carried} request) => Global.SendLuaMsg({address}, request);",
            });
            if (carried == "text") code.Line($"{head}(long number) => {name}(number.ToString());");
        }
    }
}
