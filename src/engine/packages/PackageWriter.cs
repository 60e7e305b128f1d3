using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lantern.Engine;

/// <summary>Collects assets into a package. The same assets always give the same bytes.</summary>
public sealed class PackageWriter
{
    // What is compressed already gains nothing and would be slower to read.
    private static readonly string[] Compressed = [".png", ".jpg", ".ogg", ".mp3", ".ttf"];
    private static readonly DateTimeOffset Time = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly SortedDictionary<string, byte[]> assets = new(StringComparer.Ordinal);

    /// <summary>The first asset added, unless somebody says otherwise.</summary>
    public string? Main { get; set; }

    public void Add(string name, byte[] bytes)
    {
        assets.Add(name, bytes);
        Main ??= name;
    }

    public void Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    public byte[] ToArray(bool scrambled = false)
    {
        if (Main is null || !assets.ContainsKey(Main)) throw new InvalidOperationException("A package needs a main asset.");
        using var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            Write(archive, Package.Contents, JsonSerializer.SerializeToUtf8Bytes(new { main = Main }));
            foreach (var (name, bytes) in assets) Write(archive, name, bytes);
        }
        var result = file.ToArray();
        if (scrambled) Scrambling.Apply(result, (byte)(1 + MD5.HashData(result)[0] % 175));
        return result;
    }

    private static void Write(ZipArchive archive, string name, byte[] bytes)
    {
        var level = Compressed.Contains(Path.GetExtension(name)) ? CompressionLevel.NoCompression : CompressionLevel.Optimal;
        var entry = archive.CreateEntry(name, level);
        entry.LastWriteTime = Time;
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}
