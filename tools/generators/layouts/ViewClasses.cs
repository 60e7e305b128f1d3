using Lantern.Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Generators;

/// <summary>The view classes as the code has them.</summary>
internal sealed class ViewClasses(Compilation code, List<LayoutProblem> problems)
{
    private readonly Dictionary<string, INamedTypeSymbol?> known = [];

    /// <summary>None when there is no such class, which is a mistake in the layout.</summary>
    public INamedTypeSymbol? Find(string name, LayoutElement at)
    {
        var found = Find(name);
        if (found is null) Report(at, $"There is no view class {name}.");
        return found;
    }

    /// <summary>The missing half of a class of this project; none when nothing is missing or the class lies elsewhere.</summary>
    /// <param name="all">All views: what the layouts of a base class name is there already.</param>
    public string? Write(INamedTypeSymbol view, IEnumerable<LayoutView> layouts, ILookup<string, LayoutView> all)
    {
        var own = view.DeclaringSyntaxReferences.Select(reference => reference.GetSyntax()).OfType<ClassDeclarationSyntax>().ToList();
        if (own.Count == 0) return null;
        var missing = layouts.SelectMany(layout => layout.Fields)
            .GroupBy(field => field.Key)
            .Select(group => (Name: group.Key, group.First().Value.Type, group.First().Value.At))
            .Where(field => Member(view, field.Name) is null && !Inherits(view, field.Name, all))
            .ToList();
        if (missing.Count == 0) return null;
        if (!own.Any(part => part.Modifiers.Any(modifier => modifier.ValueText == "partial")))
        {
            Report(missing[0].At, $"{view.Name} must be partial, so that it can get the field {missing[0].Name}.");
            return null;
        }
        var text = new CodeText();
        text.Line("using System.Collections.Generic;");
        text.Line("using Lantern.Engine;");
        text.Line($"namespace {view.ContainingNamespace.ToDisplayString()};");
        text.Open($"partial class {view.Name}");
        foreach (var (name, type, _) in missing)
        {
            var start = type.StartsWith("List<", StringComparison.Ordinal) ? "[]" : "null!";
            text.Line($"public {type} {CodeText.Name(name)} = {start};");
        }
        text.Close();
        return text.ToString();
    }

    /// <summary>Every handler that a layout names is a method of a view around it.</summary>
    public void CheckCalls(LayoutView layout)
    {
        foreach (var (method, at) in layout.Calls)
        {
            var has = false;
            for (var view = layout; view is not null && !has; view = view.Outer)
            {
                // The private methods of another project's view cannot be seen from here.
                has = Find(view.Name) is { } type && (Member(type, method) is IMethodSymbol || type.DeclaringSyntaxReferences.IsEmpty);
            }
            if (!has) Report(at, $"{layout.Name} has no method {method}.");
        }
    }

    private INamedTypeSymbol? Find(string name)
    {
        if (known.TryGetValue(name, out var type)) return type;
        type = code.GetSymbolsWithName(name, SymbolFilter.Type).OfType<INamedTypeSymbol>().FirstOrDefault()
            ?? code.GetTypeByMetadataName("Lantern." + name)
            ?? code.GetTypeByMetadataName("Lantern.Engine." + name);
        return known[name] = type;
    }

    private static bool Inherits(INamedTypeSymbol view, string field, ILookup<string, LayoutView> all)
    {
        for (var level = view.BaseType; level is not null; level = level.BaseType)
        {
            if (all[level.Name].Any(layout => layout.Fields.ContainsKey(field))) return true;
        }
        return false;
    }

    private static ISymbol? Member(INamedTypeSymbol type, string name)
    {
        for (var level = type; level is not null; level = level.BaseType!)
        {
            if (level.GetMembers(name).FirstOrDefault() is { } member) return member;
        }
        return null;
    }

    private void Report(LayoutElement at, string text) => problems.Add(new LayoutProblem(at.File, at.Line, text));
}
