using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Lantern.Forge;

/// <summary>The files that everything is made from. Paths are relative to the root, with slashes.</summary>
public sealed class SourceTree(string root)
{
    private readonly ConcurrentDictionary<string, string> hashes = new();
    private readonly ConcurrentDictionary<Type, Lazy<object>> read = new();

    public string Root { get; } = root;

    /// <summary>All files below a folder, in a fixed order; none when there is no such folder.</summary>
    public IEnumerable<string> Files(string folder, string pattern = "*")
    {
        var start = Path.Combine(Root, folder);
        if (!Directory.Exists(start)) return [];
        return Directory.EnumerateFiles(start, pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }

    public bool Has(string path) => File.Exists(Path.Combine(Root, path));

    public byte[] Bytes(string path) => File.ReadAllBytes(Path.Combine(Root, path));

    public string Text(string path) => File.ReadAllText(Path.Combine(Root, path));

    public CsvFile Rows(string path) => new(path, Text(path));

    /// <summary>What several checks look at is read once, by the first that asks for its type.</summary>
    public T Once<T>(Func<T> make) where T : class => (T)read.GetOrAdd(typeof(T), _ => new(make)).Value;

    /// <summary>Changes with the content of the file, or of any file below the folder.</summary>
    public string Hash(string path) => hashes.GetOrAdd(path, ReadHash);

    private string ReadHash(string path)
    {
        if (!Directory.Exists(Path.Combine(Root, path))) return Convert.ToHexString(SHA256.HashData(Bytes(path)));
        var all = new StringBuilder();
        foreach (var file in Files(path)) all.Append(file).Append(' ').Append(Hash(file)).Append('\n');
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())));
    }
}
