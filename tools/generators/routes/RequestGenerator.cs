/*
 * Reads requests.csv and feeds two outputs from it. The source of ToServer comes from the table
 * alone, while the check of the table also needs the compilation, to see whether the records it
 * names exist. Write makes a nested class for each system, and WriteSender adds a method for each
 * thing that a request can carry.
 */
using System.IO;
using System.Security;
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>A method of <c>ToServer</c> for each line of <c>requests.csv</c>, which takes what that request carries.</summary>
[Generator]
public sealed class RequestGenerator : IIncrementalGenerator
{
    private static readonly DiagnosticDescriptor Mistake = new(
        "LAN013", "Mistake in the catalogue of requests", "{0}", "Requests", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var table = context.AdditionalTextsProvider
            .Where(static file => Path.GetFileName(file.Path) == "requests.csv")
            .Select(static (file, cancelled) => (file.Path, Text: file.GetText(cancelled)?.ToString() ?? ""));
        context.RegisterSourceOutput(table, static (output, file) => output.AddSource("ToServer.g.cs", Write(Request.All(file.Text))));
        // Runs again whenever the code changes, since the compilation is an input. Kept apart from
        // it, the output above is renewed only when the table changes.
        context.RegisterSourceOutput(table.Combine(context.CompilationProvider), static (output, all) =>
        {
            var (file, code) = all;
            foreach (var (line, text) in RequestMistakes.In(Request.All(file.Text), name => code.GetTypeByMetadataName(name) is not null))
            {
                output.ReportDiagnostic(Diagnostic.Create(Mistake, Places.Line(file.Path, line), text));
            }
        });
    }

    private static string Write(List<Request> requests)
    {
        var code = new CodeText();
        code.Line("namespace Lantern;");
        code.Line("/// <summary>Every request to the server's systems, by system. Without a session it goes nowhere.</summary>");
        code.Open("public static class ToServer");
        // The lines of one system need not stand together: grouping gathers them, so its class is
        // opened once.
        foreach (var system in requests.GroupBy(request => request.System))
        {
            code.Open($"public static class {CodeText.Name(system.Key)}");
            foreach (var request in system) WriteSender(code, request);
            code.Close();
        }
        code.Close();
        return code.ToString();
    }

    private static void WriteSender(CodeText code, Request request)
    {
        var address = $"\"{request.System}\", {request.Id}";
        var head = $"public static void {request.Name}";
        // Escaped because the text lands in an XML comment, where an ampersand or a less-than sign
        // would break it.
        var summary = $"/// <summary>{request.Id}: {SecurityElement.Escape(request.Asks)}.</summary>";
        foreach (var carried in request.Carried)
        {
            code.Line(summary);
            // A request with "none or text" gets Name() and Name(string). As none and blank both
            // give a method without parameters, one request cannot have the two; RequestMistakes
            // reports that.
            code.Line(head + carried switch
            {
                "none" => $"() {{ if (My.HasSession) My.Session.LuaMsg({address}, \"\"); }}",
                "blank" => $"() => Global.SendLuaMsg({address}, \"\");",
                "text" => $"(string text) {{ if (My.HasSession) My.Session.LuaMsg({address}, text); }}",
                _ => $"(global::{carried} request) => Global.SendLuaMsg({address}, request);",
            });
            // Lets a caller pass a number directly; it goes out as text through the overload just
            // written.
            if (carried == "text") code.Line($"{head}(long number) => {request.Name}(number.ToString());");
        }
    }
}
