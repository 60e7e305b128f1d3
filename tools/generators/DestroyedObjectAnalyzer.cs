using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Lantern.Generators;

/// <summary>
/// A destroyed scene object equals null, but <c>?.</c>, <c>??</c> and <c>is null</c> do not ask the object. They are refused
/// on these types; <c>OrNull()</c> turns a destroyed object into a real null where they are wanted.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjectAnalyzer : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Rule = new(
        "LAN001",
        "Null test that a destroyed object passes",
        "'{0}' overlooks that a destroyed object counts as none: use ==, != or if (x), or call OrNull() first",
        "Correctness",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(
            node => Check(node, ((ConditionalAccessExpressionSyntax)node.Node).Expression, "?."),
            SyntaxKind.ConditionalAccessExpression);
        context.RegisterSyntaxNodeAction(
            node => Check(node, ((BinaryExpressionSyntax)node.Node).Left, "??"),
            SyntaxKind.CoalesceExpression);
        context.RegisterSyntaxNodeAction(
            node => Check(node, ((AssignmentExpressionSyntax)node.Node).Left, "??="),
            SyntaxKind.CoalesceAssignmentExpression);
        context.RegisterSyntaxNodeAction(CheckPattern, SyntaxKind.IsPatternExpression);
    }

    private static void CheckPattern(SyntaxNodeAnalysisContext context)
    {
        var test = (IsPatternExpressionSyntax)context.Node;
        var pattern = test.Pattern is UnaryPatternSyntax not ? not.Pattern : test.Pattern;
        if (pattern is ConstantPatternSyntax { Expression.RawKind: (int)SyntaxKind.NullLiteralExpression })
        {
            Check(context, test.Expression, "is null");
        }
    }

    private static void Check(SyntaxNodeAnalysisContext context, ExpressionSyntax tested, string found)
    {
        if (tested is InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Name.Identifier.Text: "OrNull" } }) return;
        var type = context.SemanticModel.GetTypeInfo(tested, context.CancellationToken).Type;
        for (; type is not null; type = type.BaseType)
        {
            if (type is { Name: "EngineObject", ContainingNamespace.Name: "Engine" })
            {
                context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation(), found));
                return;
            }
        }
    }
}
