using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>A class that takes records has every operation that the catalogue of routes names.</summary>
internal sealed class RouteCheck : SilenceCheck
{
    public const string Catalogue = "src/game/net/routes.csv";

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var code = CodeIndex.Of(sources);
        foreach (var routes in sources.Rows(Catalogue).Rows.Where(row => row["class"].Length > 0).GroupBy(row => row["class"]))
        {
            if (!code.Classes[routes.Key].Any())
            {
                yield return new(routes.First().Place, $"there is no class {routes.Key}");
                continue;
            }
            var has = MembersOf(routes.Key).OfType<MethodDeclarationSyntax>()
                .Where(method => method.ParameterList.Parameters.Count < 2).Select(method => method.Identifier.Text).ToHashSet();
            foreach (var route in routes.Where(route => !has.Contains(route["operation"])))
            {
                yield return new(route.Place, $"{routes.Key} has no operation {route["operation"]}");
            }
        }

        // With those that it inherits.
        IEnumerable<MemberDeclarationSyntax> MembersOf(string name) => code.Classes[name].SelectMany(half =>
            half.BaseList?.Types[0].Type is IdentifierNameSyntax parent
                ? half.Members.Concat(MembersOf(parent.Identifier.Text))
                : half.Members);
    }
}
