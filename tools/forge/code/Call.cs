using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>A method is called, or an object is made.</summary>
/// <param name="Receiver">The name before the dot; without one, the class in which the call stands.</param>
internal sealed record Call(SyntaxNode Node, string Receiver, string Name, IReadOnlyList<ArgumentSyntax> Arguments)
{
    public static Call? Of(SyntaxNode node) => node switch
    {
        InvocationExpressionSyntax call => new(call, ReceiverOf(call), CodeIndex.NameOf(call.Expression), call.ArgumentList.Arguments),
        ObjectCreationExpressionSyntax made => new(made, "new", CodeIndex.NameOf(made.Type), made.ArgumentList?.Arguments ?? []),
        _ => null,
    };

    private static string ReceiverOf(InvocationExpressionSyntax call) => call.Expression switch
    {
        SimpleNameSyntax => CodeIndex.ClassOf(call),
        MemberAccessExpressionSyntax member => CodeIndex.NameOf(member.Expression),
        _ => "",
    };
}
