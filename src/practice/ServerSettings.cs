namespace Lantern.Practice;

/// <summary>Who takes the money for a payment that was announced.</summary>
public enum WebPayment
{
    Channel,
    Page,
}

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
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        "lantern", "practice", "characters.json");

    /// <summary>The packages of an update, as the forge wrote them.</summary>
    public string? Assets { get; init; } = TableFiles.Root is { } root ? Path.Combine(root, "build", "packaged", "and") : null;

    /// <summary>Whether the game side takes only accounts that the web side has signed for.</summary>
    public bool NeedsSign { get; init; }

    /// <summary>Makes clients announce a payment to the web first; none where the channel takes it at once.</summary>
    public WebPayment? WebPay { get; init; }

    /// <summary>Hears of every web call, with the status of its answer.</summary>
    public Action<WebCall, int>? Called { get; init; }

    public string WebAddress => $"http://{Host}:{WebPort}";
}
