using System.IO;
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>Turns the catalogue of binary messages into one class each, with its reader and its writer.</summary>
[Generator]
public sealed class MessageGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var catalogue = context.AdditionalTextsProvider
            .Where(file => Path.GetFileName(file.Path) == "messages.txt")
            .Select((file, cancel) => file.GetText(cancel)?.ToString() ?? "");
        context.RegisterSourceOutput(catalogue, (output, text) =>
        {
            var file = MessageFile.Parse(text);
            output.AddSource("InterProtocol.g.cs", MessageWriter.Numbers(file));
            output.AddSource("Messages.g.cs", MessageWriter.Classes(file));
        });
    }
}
