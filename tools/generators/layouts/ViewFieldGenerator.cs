using System.Collections.Immutable;
using System.IO;
using System.Text;
using Lantern.Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Lantern.Generators;

/// <summary>
/// Gives every view class the fields that its layouts name, and reports what is wrong in a layout like any other mistake in the
/// code. A field that the class declares itself is left to it.
/// </summary>
[Generator]
public sealed class ViewFieldGenerator : IIncrementalGenerator
{
    private static readonly DiagnosticDescriptor Mistake = new(
        "LAN010", "Mistake in a layout", "{0}", "Layouts", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var layouts = context.AdditionalTextsProvider
            .Where(static file => file.Path.EndsWith(".ui.xml", StringComparison.Ordinal))
            .Select(static (file, cancelled) => (file.Path, Text: file.GetText(cancelled)?.ToString() ?? ""))
            .Collect();
        context.RegisterSourceOutput(layouts.Combine(context.CompilationProvider), static (output, input) =>
            Write(output, input.Left, input.Right));
    }

    private static void Write(SourceProductionContext output, ImmutableArray<(string Path, string Text)> files, Compilation code)
    {
        var problems = new List<LayoutProblem>();
        var views = ReadViews(files, problems);
        var classes = new ViewClasses(code, problems);
        var all = views.ToLookup(view => view.Name);
        foreach (var group in all)
        {
            if (classes.Find(group.Key, group.First().Element) is not { } view) continue;
            foreach (var layout in group) classes.CheckCalls(layout);
            if (classes.Write(view, group, all) is { } source) output.AddSource(HintOf(group.Key), SourceText.From(source, Encoding.UTF8));
        }
        foreach (var problem in problems)
        {
            output.ReportDiagnostic(Diagnostic.Create(Mistake, Places.Line(problem.File, problem.Line), problem.Text));
        }
    }

    /// <summary>Two views may differ only in the case of their first letter, which the names of sources do not tell apart.</summary>
    private static string HintOf(string view) => $"{view}{(char.IsLower(view[0]) ? ".lower" : "")}.layout.g.cs";

    private static List<LayoutView> ReadViews(ImmutableArray<(string Path, string Text)> files, List<LayoutProblem> problems)
    {
        var book = new LayoutBook();
        var panels = new List<LayoutElement>();
        foreach (var (path, text) in files)
        {
            try
            {
                var layout = LayoutElement.Read(path, text);
                if (!book.Add(layout)) panels.Add(layout);
            }
            catch (LayoutException error)
            {
                problems.Add(error.Problem);
            }
        }
        var views = new List<LayoutView>();
        foreach (var layout in panels.Concat(book.Templates.Select(AsRoot)))
        {
            try
            {
                LayoutView.Collect(book.Expand(layout), null, views, problems);
            }
            catch (LayoutException error)
            {
                problems.Add(error.Problem);
            }
        }
        // One mistake in a template shows up in every layout that uses it.
        problems.AddRange(book.Problems.GroupBy(problem => (problem.File, problem.Line, problem.Text)).Select(same => same.First()));
        return views;
    }

    /// <summary>As a use that says nothing would make it.</summary>
    private static LayoutElement AsRoot(LayoutElement template)
    {
        var root = Parameters.Fill(template, template.New("use"));
        root.Kind = "node";
        return root;
    }
}
