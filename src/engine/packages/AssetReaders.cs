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
    private static readonly Dictionary<string, AssetReader> Readers = [];
    private static readonly Dictionary<string, AssetReader> Unpackers = [];

    /// <summary>With its dot: <c>.ui</c>.</summary>
    public static void Add(string extension, AssetReader reader) => Readers[extension] = reader;

    /// <summary>
    /// For what takes long: the first step may run on any thread and must not touch the scene or the device, the second one
    /// makes the asset from its result on the main thread.
    /// </summary>
    public static void Add<T>(string extension, Func<AssetSource, T> unpack, Func<AssetSource, T, object> make) where T : notnull
    {
        Unpackers[extension] = source => unpack(source);
        Readers[extension] = source => make(source, (T)source.Package.Unpack(source.Name));
    }

    internal static object Read(AssetSource source) =>
        Readers.TryGetValue(Path.GetExtension(source.Name), out var reader) ? reader(source) : source.Bytes;

    internal static AssetReader? UnpackerOf(string name) => Unpackers.GetValueOrDefault(Path.GetExtension(name));
}
