using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>Every view stands in a layout or is put on a node by code, and every template that a view declares is filled.</summary>
internal sealed class ViewCheck : SilenceCheck
{
    private static readonly string[] TemplateEndings = ["Prefab", "Pref", "_pref"];

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var (code, layouts) = (CodeIndex.Of(sources), LayoutIndex.Of(sources));
        return [.. WithoutLayout(code, layouts), .. Unfilled(code, layouts)];
    }

    private static IEnumerable<Finding> WithoutLayout(CodeIndex code, LayoutIndex layouts)
    {
        var inLayouts = layouts.Elements.SelectMany(entry => Words(entry.Element["view"], entry.Element["comp"], entry.Element["is"]));
        var byCode = Words("Add Need Template Make").SelectMany(method => code.Generics[method])
            .SelectMany(call => call.TypeArgumentList.Arguments).Select(CodeIndex.NameOf);
        var used = inLayouts.Concat(byCode).Concat(code.Classes.SelectMany(type => code.BasesOf(type.Key))).ToHashSet();
        return
            from type in code.Classes
            where !used.Contains(type.Key) && !code.Calls[type.Key].Any(call => call.Receiver == "new") && IsView(code, type.Key)
            where !type.Any(half => half.Modifiers.Any(SyntaxKind.AbstractKeyword) || CodeIndex.MayBeAbsent(half))
            let main = type.MinBy(half => half.SyntaxTree.FilePath.Length)!
            select new Finding(CodeIndex.PlaceOf(main), $"the view {type.Key} has no layout");
    }

    private static bool IsView(CodeIndex code, string name) =>
        code.Derives(name, "QXBaseData") || name.EndsWith("View", StringComparison.Ordinal) && code.Derives(name, "Component");

    private static IEnumerable<Finding> Unfilled(CodeIndex code, LayoutIndex layouts)
    {
        var named = layouts.Elements
            .SelectMany(entry => Words(entry.Element["name"], entry.Element["also"]).Select(name => (name, entry.Views)))
            .ToLookup(entry => entry.name, entry => entry.Views);
        var loaded = code.Calls["BuiltIn"].SelectMany(call => call.Arguments.Take(1)).Select(argument => argument.Expression).ToList();
        return
            from field in code.Fields
            where CodeIndex.NameOf(field.Declaration.Type) == "Node" && !CodeIndex.MayBeAbsent(field)
            from variable in field.Declaration.Variables
            let name = variable.Identifier.Text
            let owner = CodeIndex.ClassOf(field)
            where TemplateEndings.Any(name.EndsWith) && variable.Initializer?.Value.ToString() is null or "null" or "null!"
            where !named[name].Any(views => views.Any(view => code.Derives(view, owner)))
            where !code.Assignments[name].Select(set => set.Left).Concat(loaded).Any(target => IsField(target, name, owner))
            select new Finding(CodeIndex.PlaceOf(variable), $"nothing fills the template {owner}.{name}");

        // Behind a dot or in an initializer it may be that of any class.
        bool IsField(ExpressionSyntax target, string name, string owner) => CodeIndex.NameOf(target) == name
            && (target is not IdentifierNameSyntax || target.Parent!.Parent is InitializerExpressionSyntax
                || code.Derives(CodeIndex.ClassOf(target), owner));
    }

    private static IEnumerable<string> Words(params string?[] values) =>
        values.SelectMany(value => value?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? []);
}
