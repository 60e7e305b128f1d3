using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>One file of the game, by its path in the asset lists (<c>ab/login.assetbundle</c>).</summary>
public sealed class Job
{
    private Job(string path, IEnumerable<string> sources, Func<byte[]> make)
    {
        Path = path;
        Sources = [.. sources];
        Make = make;
    }

    public string Path { get; }

    /// <summary>Files and folders that the result depends on.</summary>
    public IReadOnlyList<string> Sources { get; }

    /// <summary>What decides the result beside the sources, such as one row of a list.</summary>
    public string Settings { get; private init; } = "";

    /// <summary>Fetched by the update at the start, not on first use.</summary>
    public bool AtStart { get; private init; }

    internal Func<byte[]> Make { get; }

    /// <summary>A plain copy is quicker to make than to look up.</summary>
    internal bool Cached { get; private init; } = true;

    /// <summary>A package, scrambled unless it holds a panel or the tables.</summary>
    public static Job Package(
        string path, IEnumerable<string> sources, Action<PackageWriter> fill,
        string settings = "", bool scrambled = true, bool atStart = false)
    {
        return new Job(path, sources, Make) { Settings = $"{settings} {scrambled}", AtStart = atStart };

        byte[] Make()
        {
            var writer = new PackageWriter();
            fill(writer);
            return writer.ToArray(scrambled);
        }
    }

    public static Job File(string path, IEnumerable<string> sources, Func<byte[]> make, string settings = "", bool atStart = false) =>
        new(path, sources, make) { Settings = settings, AtStart = atStart };

    public static Job Copy(string path, SourceTree tree, string source, bool atStart = false) =>
        new(path, [source], () => tree.Bytes(source)) { Cached = false, AtStart = atStart };
}
