namespace Lantern.Practice;

/// <summary>How a practice server runs. It listens on this machine alone.</summary>
public sealed record ServerSettings
{
    public string Host { get; init; } = "127.0.0.1";

    /// <summary>0 takes any free port.</summary>
    public int GamePort { get; init; }

    public int WebPort { get; init; }

    public int ServerId { get; init; } = 1;

    /// <summary>The file that keeps the characters; none for a world that forgets.</summary>
    public string? CharactersFile { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "lantern", "practice", "characters.json");

    /// <summary>The packages of an update, as the forge wrote them.</summary>
    public string? Assets { get; init; } = TableFiles.Root is { } root ? Path.Combine(root, "build", "packaged", "and") : null;

    /// <summary>Whether the game side takes only accounts that the web side has signed for.</summary>
    public bool NeedsSign { get; init; }

    public string WebAddress => $"http://{Host}:{WebPort}";

    /// <summary>Reads <c>--game PORT --web PORT --characters FILE --assets FOLDER --signed</c>.</summary>
    public static ServerSettings Read(IReadOnlyList<string> arguments)
    {
        var settings = new ServerSettings();
        for (var i = 0; i < arguments.Count; i++)
        {
            string Next() => ++i < arguments.Count ? arguments[i] : throw new ArgumentException($"{arguments[i - 1]} needs a value.");
            settings = arguments[i] switch
            {
                "--game" => settings with { GamePort = int.Parse(Next()) },
                "--web" => settings with { WebPort = int.Parse(Next()) },
                "--characters" => settings with { CharactersFile = Next() },
                "--assets" => settings with { Assets = Next() },
                "--signed" => settings with { NeedsSign = true },
                var other => throw new ArgumentException($"The practice server knows no {other}."),
            };
        }
        return settings;
    }
}
