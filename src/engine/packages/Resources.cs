namespace Lantern.Engine;

/// <summary>
/// What the program brings along and never updates: packages in its <c>resources</c> folder, read at once by path. For what is
/// needed before anything can be loaded, and for small pieces that everybody copies.
/// </summary>
public static class Resources
{
    public const string Folder = "resources";

    private static readonly Dictionary<string, object?> Loaded = [];
    private static readonly Dictionary<string, Task<Package>> Coming = [];

    static Resources()
    {
        Scene.Ended += Loaded.Clear;
        Scene.Ended += Coming.Clear;
    }

    /// <summary>The main asset of the package, the same object every time; nothing when it is missing or of another kind.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (!Loaded.TryGetValue(path, out var asset)) Loaded[path] = asset = Read(path);
        return asset as T;
    }

    /// <summary>Unpacks it beside the frames. Whoever loads it earlier waits for the rest, so no frame depends on its time.</summary>
    public static void ReadAhead(string path)
    {
        if (Loaded.ContainsKey(path) || Coming.ContainsKey(path)) return;
        var file = FileOf(path);
        Coming[path] = Task.Run(() =>
        {
            var package = Package.Open(file);
            package.Unpack();
            return package;
        });
    }

    public static bool Has(string path) => File.Exists(FileOf(path));

    /// <summary>Gives back the memory of everything that nobody refers to any more. Takes a moment.</summary>
    /// <param name="wait">Else it is only begun.</param>
    public static void ReleaseUnused(bool wait = true)
    {
        // Without a window nothing lies on a card, and no frame has to be in time.
        if (Graphics.Device is NullDevice) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, wait);
        if (!wait) return;
        GC.WaitForPendingFinalizers();
        Graphics.Device.ReleaseUnused();
    }

    private static object? Read(string path)
    {
        var file = FileOf(path);
        if (!File.Exists(file))
        {
            Log.Warning($"There is no built-in {path}.");
            return null;
        }
        try
        {
            using var package = Coming.Remove(path, out var coming) ? coming.GetAwaiter().GetResult() : Package.Open(file);
            return package.Main;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            Log.Error($"{file} is damaged ({error.Message}) Remove it and install or forge the game again.");
            return null;
        }
    }

    private static string FileOf(string path) =>
        Path.Combine(Application.Machine.PackagedFolder, Folder, path.ToLowerInvariant() + ".assetbundle");
}
