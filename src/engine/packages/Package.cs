using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Lantern.Engine;

/// <summary>
/// A file of assets that belong together: an ordinary zip file, scrambled or not. Its first entry says which asset is the
/// main one. An asset is read once and stays what it is after the package is closed.
/// </summary>
public sealed class Package : IDisposable
{
    internal const string Contents = "package.json";

    /// <summary>Bytes from which an asset is worth a thread of its own, as a page of an atlas is.</summary>
    private const int Large = 1 << 20;

    private readonly byte[] file;
    private readonly ZipArchive archive;
    private readonly Dictionary<string, object> unpacked = [];
    private readonly Dictionary<string, object> loaded = [];

    private Package(byte[] file, string name)
    {
        (this.file, Name) = (file, name);
        archive = new ZipArchive(new MemoryStream(file, writable: false), ZipArchiveMode.Read);
        using var contents = JsonDocument.Parse(Read(Contents));
        MainName = contents.RootElement.GetProperty("main").GetString()!;
        Names = archive.Entries.Select(entry => entry.FullName).Where(entry => entry != Contents).ToArray();
    }

    /// <summary>For messages.</summary>
    public string Name { get; }

    public IReadOnlyList<string> Names { get; }

    public string MainName { get; }

    public object Main => Load(MainName);

    /// <summary>Changes a scrambled buffer into its plain form. Throws <see cref="InvalidDataException"/> when it is no package.</summary>
    public static Package Open(byte[] bytes, string name = "")
    {
        if (Scrambling.IsScrambled(bytes)) Scrambling.Restore(bytes);
        try
        {
            return new Package(bytes, name);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IOException)
        {
            throw new InvalidDataException($"{name}: its list of contents is damaged.", error);
        }
    }

    public static Package Open(string path) => Open(File.ReadAllBytes(path), path);

    /// <summary>The asset, made by the reader for its extension; the same object every time.</summary>
    public object Load(string name)
    {
        if (loaded.TryGetValue(name, out var known)) return known;
        var asset = loaded[name] = AssetReaders.Read(new AssetSource(this, name));
        unpacked.Remove(name);
        return asset;
    }

    /// <summary>
    /// The slow part of reading everything, for another thread than the main one, which must leave the package alone meanwhile.
    /// </summary>
    public void Unpack()
    {
        var slow = Names.Where(name => AssetReaders.UnpackerOf(name) is not null).ToList();
        if (slow.FindAll(name => Find(name).Length >= Large) is { Count: > 1 } large) UnpackSideBySide(large);
        foreach (var name in slow) Unpack(name);
    }

    public T Load<T>(string name) where T : class =>
        Load(name) as T ?? throw new InvalidDataException($"{Name}/{name} is no {typeof(T).Name}.");

    /// <summary>The bytes of an asset as they were packed.</summary>
    public byte[] Read(string name)
    {
        var entry = Find(name);
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    public Stream OpenStream(string name) => Find(name).Open();

    public string ReadText(string name) => Encoding.UTF8.GetString(Read(name));

    public void Dispose() => archive.Dispose();

    /// <summary>An archive serves one reader at a time, so each gets his own over the same bytes.</summary>
    private void UnpackSideBySide(List<string> names) => Parallel.ForEach(names, name =>
    {
        using var twin = new Package(file, Name);
        var asset = twin.Unpack(name);
        lock (unpacked) unpacked[name] = asset;
    });

    private ZipArchiveEntry Find(string name) => archive.GetEntry(name) ?? throw new InvalidDataException($"{Name} has no {name}.");

    internal object Unpack(string name)
    {
        if (unpacked.TryGetValue(name, out var known)) return known;
        return unpacked[name] = AssetReaders.UnpackerOf(name)!(new AssetSource(this, name));
    }
}
