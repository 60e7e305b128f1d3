using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>The keys that this server shares with the channel: both read them from the settings of <c>content/channel</c>.</summary>
internal static class ChannelKeys
{
    private static readonly Lazy<Dictionary<string, string>> All = new(() =>
        TableFiles.Root is { } root && File.Exists(Path.Combine(root, "content", "channel", "assetsconfig.json"))
            ? JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content", "channel", "assetsconfig.json")))!.AsArray()
                .ToDictionary(entry => (string)entry!["name"]!, entry => (string)entry!["path"]!)
            : []);

    public static string Get(string key) => All.Value.GetValueOrDefault(key, "");

    /// <summary>A key that is not set equals nothing.</summary>
    public static bool Is(string key, string given) =>
        Get(key) is { Length: > 0 } known && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(known), Encoding.UTF8.GetBytes(given));

    /// <summary>A key that is not set signs nothing.</summary>
    public static bool Signed(string key, string text, string sign, Func<string, string, string> how) =>
        All.Value.GetValueOrDefault(key) is { Length: > 0 } secret
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(how(text, secret)), Encoding.UTF8.GetBytes(sign));

    public static string Digest(string text, string secret) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text + secret)));

    public static string Seal(string text, string secret) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text)));
}
