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
            if (!IsOption(arguments[i]))
            {
                words.Enqueue(arguments[i]);
                continue;
            }
            var option = arguments[i][2..];
            var hasValue = i + 1 < arguments.Count && !IsOption(arguments[i + 1]);
            options[option] = hasValue ? arguments[++i] : "";
        }
        // An option alone is a wish about playing.
        if (words.Count == 0 && options.ContainsKey("help")) words.Enqueue("help");
    }

    public string? Next() => words.TryDequeue(out var word) ? word : null;

    public string? this[string option] => options.GetValueOrDefault(option);

    /// <summary>The file or folder that an option names; none without the option.</summary>
    public string? File(string option) => this[option] is { Length: 0 }
        ? throw new UsageException($"--{option} wants the name of a file or folder behind it.")
        : this[option];

    public bool Has(string option) => options.ContainsKey(option);

    private static bool IsOption(string argument) => argument.StartsWith("--", StringComparison.Ordinal);
}
