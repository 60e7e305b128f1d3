using System.Collections.Immutable;
using System.IO;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Generators;

/// <summary>
/// Binds the catalogue of routes to the classes of this project: for every operation that is there it writes the call that hands it its
/// record. Classes that nobody has written yet are left out.
/// </summary>
[Generator]
public sealed class RouteGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var routes = context.AdditionalTextsProvider
            .Where(file => Path.GetFileName(file.Path) == "routes.csv")
            .Select((file, cancel) => Csv.Rows(file.GetText(cancel)?.ToString() ?? "")
                .Where(line => line.Cells[3].Length > 0)
                .Select(line => new Route(line.Cells)).ToImmutableArray())
            .Collect()
            .Select((files, _) => files.SelectMany(file => file).ToImmutableArray());
        // Compared by name and members alone, so that typing inside a method renews nothing.
        var targets = context.SyntaxProvider
            .CreateSyntaxProvider(
                static (node, _) => node is ClassDeclarationSyntax,
                static (found, cancel) => (
                    Type: found.SemanticModel.GetDeclaredSymbol(found.Node, cancel) as INamedTypeSymbol,
                    found.SemanticModel.Compilation))
            .Combine(routes)
            .SelectMany(static (pair, _) => Calls(pair.Left.Type, pair.Right, pair.Left.Compilation))
            .Collect();
        context.RegisterSourceOutput(targets, Write);
    }

    private static IEnumerable<string> Calls(INamedTypeSymbol? type, ImmutableArray<Route> routes, Compilation compilation)
    {
        if (type is null) return [];
        var own = routes.Where(route => route.Class == type.Name);
        return own.Select(route => RouteCall.Of(type, route, compilation)).OfType<string>();
    }

    private static void Write(SourceProductionContext output, ImmutableArray<string> calls)
    {
        if (calls.IsEmpty) return;
        var code = new CodeText();
        code.Line("[assembly: global::Lantern.RouteTable(typeof(global::Lantern.Generated.BoundRoutes))]");
        code.Line("namespace Lantern.Generated;");
        code.Open("internal sealed class BoundRoutes : global::Lantern.IRouteTable");
        code.Open("public void AddTo(global::Lantern.Routes routes)");
        foreach (var call in calls.Distinct().OrderBy(call => call, StringComparer.Ordinal)) code.Line(call);
        code.Close();
        code.Close();
        output.AddSource("BoundRoutes.g.cs", code.ToString());
    }
}
