using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>Every click that a view handles can be made: a layout or code names the method, or a comment leaves it to scripts.</summary>
internal sealed class HandlerCheck : SilenceCheck
{
    private static readonly char[] Between = [' ', ';', ':'];

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var code = CodeIndex.Of(sources);
        var named = LayoutIndex.Of(sources).Elements.SelectMany(entry => entry.Element.Values)
            .SelectMany(value => value.Value.Split(Between)).Concat(code.Names).ToHashSet();
        return
            from type in code.Classes
            where code.Derives(type.Key, "Component") || code.Derives(type.Key, "QXBaseData")
            from half in type
            from method in half.Members.OfType<MethodDeclarationSyntax>()
            let name = method.Identifier.Text
            where name.Contains("click", StringComparison.OrdinalIgnoreCase) && !named.Contains(name)
            where !method.Modifiers.Any(SyntaxKind.OverrideKeyword) && method.AttributeLists.Count == 0 && !IsForScripts(half, method)
            select new Finding(CodeIndex.PlaceOf(method), $"nothing that can be clicked leads to {type.Key}.{name}");
    }

    /// <summary>By its own comment, that of its class, or the heading above a group of members.</summary>
    private static bool IsForScripts(ClassDeclarationSyntax half, MethodDeclarationSyntax method)
    {
        var heading = half.Members.TakeWhile(member => member != method).Append(method)
            .LastOrDefault(member => member.GetLeadingTrivia().Any(SyntaxKind.SingleLineCommentTrivia));
        return new SyntaxNode?[] { method, half, heading }.Any(node =>
            node?.GetLeadingTrivia().ToFullString().Contains("scripts", StringComparison.OrdinalIgnoreCase) == true);
    }
}
