using System.Collections.Immutable;
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>
/// Writes <c>Take</c> for the classes that mark methods with <c>[Incoming]</c>: it reads the message whose number is given and calls the
/// method whose parameter it is.
/// </summary>
[Generator]
public sealed class IncomingGenerator : IIncrementalGenerator
{
    private const string Mark = "Lantern.IncomingAttribute";

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var handlers = context.SyntaxProvider.ForAttributeWithMetadataName(Mark, static (_, _) => true, static (found, _) => Read(found));
        context.RegisterSourceOutput(handlers.Collect(), Write);
    }

    private static (string Class, string Method, string Message) Read(GeneratorAttributeSyntaxContext found)
    {
        var method = (IMethodSymbol)found.TargetSymbol;
        return (method.ContainingType.Name, method.Name, method.Parameters.FirstOrDefault()?.Type.Name ?? "");
    }

    private static void Write(SourceProductionContext output, ImmutableArray<(string Class, string Method, string Message)> handlers)
    {
        foreach (var owner in handlers.GroupBy(handler => handler.Class))
        {
            var code = new CodeText();
            code.Line("namespace Lantern;");
            code.Open($"partial class {owner.Key}");
            code.Line("/// <summary>Reads a message and hands it to its method; false when none takes it.</summary>");
            code.Open("private bool TakeMarked(int messageType, global::InterMsg.ByteArray message)");
            code.Open("switch (messageType)");
            foreach (var (_, method, type) in owner.OrderBy(handler => handler.Message, StringComparer.Ordinal))
            {
                code.Open($"case global::InterMsg.InterProtocol.{type}:");
                code.Line($"var read = new global::InterMsg.{type}();");
                code.Line("read.Read(message);");
                code.Line($"{method}(read);");
                code.Line("return true;");
                code.Close();
            }
            code.Line("default: return false;");
            code.Close();
            code.Close();
            code.Close();
            output.AddSource(owner.Key + ".Incoming.g.cs", code.ToString());
        }
    }
}
