using System.Collections;

namespace Lantern;

/// <summary>
/// Fetches one file into the cache. What has arrived is kept in a file of its own and continued from there, also after a
/// restart; it takes its place in the cache only when size and sum are right.
/// </summary>
internal sealed class AssetDownload(UnpackAssetsData entry, string address)
{
    private readonly string path = entry.GetCachePath();
    private WebRequest? request;

    /// <summary>None when the file is in its place.</summary>
    public string? Error { get; private set; } = "not finished";

    /// <summary>The fault lies on this computer.</summary>
    public bool DiskFailed { get; private set; }

    /// <summary>Bytes of the file that are here.</summary>
    public long Received => request is null ? 0 : Math.Min(entry.s, request.Offset + request.Received);

    // The sum is in the name: a part of another version is never continued.
    private string PartPath => $"{path}.{entry.m}.part";

    public IEnumerator Run()
    {
        var here = FileHelper.GetFileLength(PartPath);
        if (here < entry.s || here == 0)
        {
            request = new WebRequest(address) { SaveTo = PartPath, Offset = here }.Send();
            while (!request.Done) yield return null;
        }
        (Error, DiskFailed) = request is { Error: not null } ? (request.Error, request.DiskFailed) : TakePlace();
    }

    private (string? Error, bool DiskFailed) TakePlace()
    {
        try
        {
            var whole = entry.MatchesFile(PartPath);
            if (whole) File.Move(PartPath, path, overwrite: true);
            // A damaged one, and those of versions that never arrived.
            foreach (var part in Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + ".*.part")) File.Delete(part);
            return (whole ? null : "damaged on the way", false);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return (error.Message, true);
        }
    }
}
