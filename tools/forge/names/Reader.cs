using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>A method that is handed the name of something.</summary>
/// <param name="Receiver">How the name before its dot ends, in any case: <c>Player</c> fits <c>player.Refuse</c>.</param>
/// <param name="At">Which of its arguments is the name.</param>
internal sealed record Reader(Named Kind, string Receiver, string Method, int At = 0)
{
    private static readonly Reader[] Known =
    [
        new(Named.Text, "Global", "GetTip") { ValuesFrom = 1 },
        new(Named.Text, "Global", "Alert") { ValuesFrom = 2, If = 1 },
        new(Named.Text, "Starter", "Say") { ValuesFrom = 1 },
        new(Named.Text, "", "Refuse") { ValuesFrom = 1 },
        new(Named.Setting, "JsonDB", "Get_global_configDB"),
        new(Named.Help, "Global", "ShowHelp"),
        new(Named.Help, "JsonDB", "Get_HelpDB"),
        new(Named.Item, "JsonDB", "Get_itemdefDB"),
        new(Named.Item, "new", "Pile"),
        new(Named.Item, "ItemCell", "Show", 1),
        new(Named.Item, "ItemCell", "ShowCost", 1),
        new(Named.Item, "PriceTag", "Show", 1),
        new(Named.Item, "PriceTag", "ShowCost", 1),
        new(Named.Effect, "effects", "Play"),
        new(Named.Effect, "Global", "ShowUIEffectPanel"),
        new(Named.Template, "UIMsgReceive", "BuiltIn", 1),
        new(Named.Template, "StartScene", "BuiltIn"),
    ];

    /// <summary>Where the values for the blanks of a text begin among the arguments.</summary>
    public int? ValuesFrom { get; init; }

    /// <summary>How many values it fills in, whatever it is given.</summary>
    public int? OwnValues { get; init; }

    /// <summary>The argument that must be <c>true</c> for the name to be one.</summary>
    public int? If { get; init; }

    /// <summary>The known ones, and every method that hands a parameter on to one of them.</summary>
    public static List<Reader> All(CodeIndex code)
    {
        var all = Known.ToList();
        for (var i = 0; i < all.Count; i++)
        {
            foreach (var found in all[i].Calls(code).Select(all[i].Around).OfType<Reader>())
            {
                if (!all.Exists(found.IsSame)) all.Add(found);
            }
        }
        return all;
    }

    public IEnumerable<Call> Calls(CodeIndex code) =>
        from call in code.Calls[Method]
        where call.Receiver.EndsWith(Receiver, StringComparison.OrdinalIgnoreCase) && call.Arguments.Count > At
        where If is not { } flag || call.Arguments.ElementAtOrDefault(flag)?.Expression.IsKind(SyntaxKind.TrueLiteralExpression) == true
        // A class may have a method of that name for itself.
        where Receiver.Length > 0 || call.Node.SyntaxTree.FilePath.Contains("/practice/") && !HasItsOwn(code, call)
        where !CodeIndex.MayBeAbsent(call.Node)
        select call;

    /// <summary>How many values the text gets; none where that cannot be seen.</summary>
    public int? ValuesOf(Call call) => ValuesFrom is not { } first ? OwnValues : call.Arguments.Skip(first).ToList() switch
    {
        [{ Expression: CollectionExpressionSyntax list }] => list.Elements.Any(SyntaxKind.SpreadElement) ? null : list.Elements.Count,
        [var one] when IsArray(one.Expression) => null,
        var values => values.Count,
    };

    private static bool HasItsOwn(CodeIndex code, Call call) => call.Receiver != "Player" && code.Classes[call.Receiver]
        .SelectMany(half => half.Members).Any(member => member is MethodDeclarationSyntax method && method.Identifier.Text == call.Name);

    private static bool IsArray(ExpressionSyntax value) => value switch
    {
        ArrayCreationExpressionSyntax or ImplicitArrayCreationExpressionSyntax => true,
        InvocationExpressionSyntax call => CodeIndex.NameOf(call.Expression) is "ToArray" or "Split" or "ConvertAll",
        ElementAccessExpressionSyntax part => part.ArgumentList.Arguments is [{ Expression: RangeExpressionSyntax }],
        _ => CodeIndex.NameOf(value) is "values" or "args" or "param" or "parts",
    };

    private bool IsSame(Reader other) => (Kind, Receiver, Method, At) == (other.Kind, other.Receiver, other.Method, other.At);

    private Reader? Around(Call call)
    {
        var around = call.Node.Ancestors().FirstOrDefault(node => node is MethodDeclarationSyntax or LocalFunctionStatementSyntax);
        var (name, parameters) = around switch
        {
            MethodDeclarationSyntax method => (method.Identifier.Text, method.ParameterList.Parameters),
            LocalFunctionStatementSyntax local => (local.Identifier.Text, local.ParameterList.Parameters),
            _ => ("", default),
        };
        var at = parameters.IndexOf(parameter => IsGiven(parameter, call.Arguments[At]));
        // Overloads cannot be told apart here, and items are handed about too much for that.
        if (at < 0 || Kind == Named.Item) return null;
        var handsOn = parameters[^1].Modifiers.Any(SyntaxKind.ParamsKeyword) && IsGiven(parameters[^1], call.Arguments[^1]);
        return new(Kind, CodeIndex.ClassOf(call.Node), name, at)
        {
            ValuesFrom = handsOn && call.Arguments.Count - 1 == ValuesFrom ? parameters.Count - 1 : null,
            OwnValues = handsOn ? null : ValuesOf(call),
        };

        static bool IsGiven(ParameterSyntax parameter, ArgumentSyntax argument) =>
            argument.Expression is IdentifierNameSyntax given && given.Identifier.Text == parameter.Identifier.Text;
    }
}
