namespace Lantern.Forge;

/// <summary>Finished files by the hash of what they were made from, shared by all work trees of this user.</summary>
internal sealed class Cache
{
    private static readonly TimeSpan Kept = TimeSpan.FromDays(14);

    private readonly string folder = Path.Combine(
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } given
            ? given
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"),
        "lantern-forge");

    public byte[] Get(string key, Func<byte[]> make)
    {
        var path = Path.Combine(folder, key[..2], key);
        if (File.Exists(path))
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return File.ReadAllBytes(path);
        }
        var made = make();
        Files.Write(path, made);
        return made;
    }

    /// <summary>Forgets what nobody asked for in a while.</summary>
    public void Tidy()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            if (DateTime.UtcNow - file.LastWriteTimeUtc > Kept) file.Delete();
        }
    }
}
