namespace Lantern.Engine;

/// <summary>Makes an asset from what a package holds under a name.</summary>
public delegate object AssetReader(AssetSource source);

/// <summary>An asset that is being read, and what lies beside it.</summary>
public readonly record struct AssetSource(Package Package, string Name)
{
    public byte[] Bytes => Package.Read(Name);

    public string Text => Package.ReadText(Name);

    /// <summary>Another asset of the same package, such as the texture of a model.</summary>
    public T Load<T>(string name) where T : class => Package.Load<T>(name);
}

/// <summary>
/// Who reads which kind of asset, by the end of its name. An assembly adds its readers in a module initializer, so that they
/// are there whoever opens a package. What nobody reads stays bytes.
/// </summary>
public static class AssetReaders
{
    private static readonly Dictionary<string, AssetReader> Readers = new()
    {
        [".txt"] = static source => source.Text,
    };

    /// <summary>With its dot: <c>.ui</c>.</summary>
    public static void Add(string extension, AssetReader reader) => Readers[extension] = reader;

    internal static object Read(AssetSource source) =>
        Readers.TryGetValue(Path.GetExtension(source.Name), out var reader) ? reader(source) : source.Bytes;
}
