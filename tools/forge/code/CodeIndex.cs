using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>The code of the game as it is written. Nothing is compiled, so that a check takes seconds and needs no build.</summary>
internal sealed class CodeIndex
{
    private readonly Dictionary<(string Class, string Name), ExpressionSyntax> constants = [];

    public CodeIndex(SourceTree sources)
    {
        var nodes = sources.Files("src", "*.cs")
            .SelectMany(path => CSharpSyntaxTree.ParseText(sources.Text(path), path: path).GetRoot().DescendantNodes())
            .ToList();
        Classes = nodes.OfType<ClassDeclarationSyntax>().ToLookup(type => type.Identifier.Text);
        Calls = nodes.Select(Call.Of).OfType<Call>().ToLookup(call => call.Name);
        Assignments = nodes.OfType<AssignmentExpressionSyntax>().ToLookup(assignment => NameOf(assignment.Left));
        Generics = nodes.OfType<GenericNameSyntax>().ToLookup(name => name.Identifier.Text);
        Marks = nodes.OfType<AttributeSyntax>().ToLookup(mark => NameOf(mark.Name));
        Names = [.. nodes.OfType<SimpleNameSyntax>().Select(name => name.Identifier.Text)];
        Fields = [.. nodes.OfType<FieldDeclarationSyntax>()];
        foreach (var variable in Fields.Where(IsFixed).SelectMany(field => field.Declaration.Variables))
        {
            if (variable.Initializer is { } start) constants[(ClassOf(variable), variable.Identifier.Text)] = start.Value;
        }
    }

    /// <summary>All halves of each class.</summary>
    public ILookup<string, ClassDeclarationSyntax> Classes { get; }

    public ILookup<string, Call> Calls { get; }

    /// <summary>By the name of what is set.</summary>
    public ILookup<string, AssignmentExpressionSyntax> Assignments { get; }

    public ILookup<string, GenericNameSyntax> Generics { get; }

    public ILookup<string, AttributeSyntax> Marks { get; }

    /// <summary>Whatever is called, read or set somewhere.</summary>
    public HashSet<string> Names { get; }

    public List<FieldDeclarationSyntax> Fields { get; }

    public static CodeIndex Of(SourceTree sources) => sources.Once(() => new CodeIndex(sources));

    public static string PlaceOf(SyntaxNode node) =>
        $"{node.SyntaxTree.FilePath}:{node.GetLocation().GetLineSpan().StartLinePosition.Line + 1}";

    public static string ClassOf(SyntaxNode node) => node.FirstAncestorOrSelf<TypeDeclarationSyntax>()?.Identifier.Text ?? "";

    /// <summary>The last name of <c>a.b.c</c>.</summary>
    public static string NameOf(SyntaxNode? node) => node switch
    {
        SimpleNameSyntax name => name.Identifier.Text,
        MemberAccessExpressionSyntax member => NameOf(member.Name),
        MemberBindingExpressionSyntax member => NameOf(member.Name),
        QualifiedNameSyntax name => NameOf(name.Right),
        NullableTypeSyntax type => NameOf(type.ElementType),
        _ => "",
    };

    /// <summary>A comment on its line, or alone on the line above, says that the game does without it.</summary>
    public static bool MayBeAbsent(SyntaxNode node)
    {
        var lines = node.SyntaxTree.GetText().Lines;
        var at = lines.IndexOf(node.SpanStart);
        return Says(lines[at].ToString()) || at > 0 && lines[at - 1].ToString().TrimStart() is ['/', ..] above && Says(above);

        static bool Says(string line) => line.Contains("may be absent", StringComparison.OrdinalIgnoreCase);
    }

    public IEnumerable<string> BasesOf(string name) =>
        Classes[name].SelectMany(half => half.BaseList?.Types ?? []).Select(type => NameOf(type.Type)).Where(Classes.Contains);

    public bool Derives(string name, string from) =>
        name == from || BasesOf(name).Any(above => above != name && Derives(above, from));

    /// <summary>The texts and numbers that it can stand for, as far as they are written out.</summary>
    public IEnumerable<object> ValuesOf(ExpressionSyntax? expression) => expression switch
    {
        LiteralExpressionSyntax { Token.Value: { } value } => [value],
        ParenthesizedExpressionSyntax inner => ValuesOf(inner.Expression),
        ConditionalExpressionSyntax choice => [.. ValuesOf(choice.WhenTrue), .. ValuesOf(choice.WhenFalse)],
        SwitchExpressionSyntax choice => choice.Arms.SelectMany(arm => ValuesOf(arm.Expression)),
        IdentifierNameSyntax name => ValuesOf(Local(name) ?? constants.GetValueOrDefault((ClassOf(name), name.Identifier.Text))),
        MemberAccessExpressionSyntax member => ValuesOf(constants.GetValueOrDefault((NameOf(member.Expression), NameOf(member)))),
        _ => [],
    };

    private static bool IsFixed(FieldDeclarationSyntax field) => field.Modifiers.Any(SyntaxKind.ConstKeyword);

    private static ExpressionSyntax? Local(IdentifierNameSyntax name) => name.Ancestors().OfType<BlockSyntax>()
        .SelectMany(block => block.Statements.OfType<LocalDeclarationStatementSyntax>())
        .Where(local => local.IsConst)
        .SelectMany(local => local.Declaration.Variables)
        .FirstOrDefault(variable => variable.Identifier.Text == name.Identifier.Text)?.Initializer?.Value;
}
