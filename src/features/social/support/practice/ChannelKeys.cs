using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>The keys that this server shares with the channel: both read them from the settings of <c>content/channel</c>.</summary>
internal static class ChannelKeys
{
    private static readonly Lazy<Dictionary<string, string>> All = new(Read);

    public static string Get(string key) => All.Value.GetValueOrDefault(key, "");

    /// <summary>A key that is not set equals nothing.</summary>
    public static bool Is(string key, string given) => Get(key) is { Length: > 0 } known && AreEqual(known, given);

    /// <summary>A key that is not set signs nothing.</summary>
    public static bool Signed(string key, string text, string sign, Func<string, string, string> how) =>
        Get(key) is { Length: > 0 } secret && AreEqual(how(text, secret), sign);

    public static string Digest(string text, string secret) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text + secret)));

    public static string Seal(string text, string secret) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text)));

    /// <summary>How long it takes tells nobody where a guess went wrong.</summary>
    private static bool AreEqual(string known, string given) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(given));

    private static Dictionary<string, string> Read()
    {
        if (TableFiles.Root is not { } root) return [];
        var file = Path.Combine(root, "content", "channel", "assetsconfig.json");
        if (!File.Exists(file)) return [];
        var settings = JsonNode.Parse(File.ReadAllText(file))!.AsArray();
        return settings.ToDictionary(entry => (string)entry!["name"]!, entry => (string)entry!["path"]!);
    }
}
