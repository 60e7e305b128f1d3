using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Lantern.Forge;

/// <summary>One file in the lists that client and server compare: name, MD5, path, 1 when the start fetches it, size.</summary>
public sealed record AssetEntry(string n, string m, string p, int f, int s)
{
    public static AssetEntry Of(string path, byte[] bytes, bool atStart) =>
        new(Path.GetFileName(path), Convert.ToHexStringLower(MD5.HashData(bytes)), path, atStart ? 1 : 0, bytes.Length);
}

public static class AssetList
{
    // Readers compare names as texts and do not trim: no escapes, no byte order mark, no last line break.
    private static readonly JsonSerializerOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(IEnumerable<AssetEntry> entries) =>
        JsonSerializer.SerializeToUtf8Bytes(entries.OrderBy(entry => entry.p, StringComparer.Ordinal), Format);

    /// <summary>
    /// Fourteen digits that change with any file. The last two stay 0, since they choose the folder of the client's cache.
    /// </summary>
    public static string VersionOf(byte[] list)
    {
        var number = new BigInteger(SHA256.HashData(list), isUnsigned: true) % BigInteger.Pow(10, 12);
        return number.ToString("D12") + "00";
    }

    /// <summary>Writes the list of these files and its version into the folder that a server hands out.</summary>
    public static void Publish(string folder, IEnumerable<AssetEntry> entries)
    {
        var list = Write(entries);
        Files.Write(Path.Combine(folder, "unpack.json"), list);
        Files.Write(Path.Combine(folder, "version.txt"), Text(VersionOf(list)));
    }

    /// <summary>Brings list and version up to date with files that were replaced by hand; says which these are.</summary>
    public static List<string> Renew(string folder)
    {
        var before = JsonSerializer.Deserialize<List<AssetEntry>>(File.ReadAllBytes(Path.Combine(folder, "unpack.json")))!;
        var now = before.ConvertAll(entry => AssetEntry.Of(entry.p, File.ReadAllBytes(Path.Combine(folder, entry.p)), entry.f == 1));
        Publish(folder, now);
        return [.. now.Except(before).Select(entry => entry.p)];
    }

    public static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);
}
