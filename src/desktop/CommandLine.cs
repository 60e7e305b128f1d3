namespace Lantern;

/// <summary>Words in their order, and options with their values: <c>panel login --shot a.png</c>.</summary>
public sealed class CommandLine
{
    private readonly Queue<string> words = new();
    private readonly Dictionary<string, string> options = [];

    public CommandLine(IReadOnlyList<string> arguments)
    {
        for (var i = 0; i < arguments.Count; i++)
        {
            if (!arguments[i].StartsWith("--", StringComparison.Ordinal)) words.Enqueue(arguments[i]);
            else if (i + 1 < arguments.Count && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal)) options[arguments[i][2..]] = arguments[++i];
            else options[arguments[i][2..]] = "";
        }
        // An option alone is a wish about playing.
        if (words.Count == 0 && options.ContainsKey("help")) words.Enqueue("help");
    }

    public string? Next() => words.TryDequeue(out var word) ? word : null;

    public string? this[string option] => options.GetValueOrDefault(option);

    public bool Has(string option) => options.ContainsKey(option);
}
