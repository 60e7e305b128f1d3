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
            var halves = code.Classes[routes.Key].ToList();
            var has = MembersOf(routes.Key).OfType<MethodDeclarationSyntax>()
                .Where(method => method.ParameterList.Parameters.Count < 2).Select(method => method.Identifier.Text).ToHashSet();
            var missing = routes.Where(route => !has.Contains(route["operation"])).ToList();
            if (missing.Count == 0) continue;
            // What others call of it may be there before the class itself.
            var isToCome = halves.TrueForAll(half => half.SyntaxTree.FilePath.Contains("/open/"));
            if (missing.Count < routes.Count() && !isToCome)
            {
                foreach (var route in missing) yield return new(route.Place, $"{routes.Key} has no operation {route["operation"]}");
                continue;
            }
            yield return new(missing[0].Place, routes.Key + (isToCome ? " is still to come" : " has none of its operations"));
        }

        // With those that it inherits.
        IEnumerable<MemberDeclarationSyntax> MembersOf(string name) => code.Classes[name].SelectMany(half =>
            half.BaseList?.Types[0].Type is IdentifierNameSyntax parent
                ? half.Members.Concat(MembersOf(parent.Identifier.Text))
                : half.Members);
    }
}
