using System.Collections;
using System.Security.Cryptography;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Fetches one file into the cache. What has arrived is kept in a file of its own and continued from there, also after a
/// restart; it takes its place in the cache only when size and sum are right.
/// </summary>
internal sealed class AssetDownload(UnpackAssetsData entry, string address)
{
    private WebRequest? request;

    // The sum is in the name: a part of another version is never continued.
    private string PartPath => $"{entry.GetCachePath()}.{entry.m}.part";

    public bool Succeeded { get; private set; }

    public string? Error { get; private set; }

    /// <summary>Bytes of the file that are here.</summary>
    public long Received => request is null ? 0 : Math.Min(entry.s, request.Offset + request.Received);

    public IEnumerator Run()
    {
        FileHelper.CreateDirectory(Path.GetDirectoryName(entry.GetCachePath())!);
        var here = FileHelper.GetFileLength(PartPath);
        if (here < entry.s || here == 0)
        {
            request = new WebRequest(address) { SaveTo = PartPath, Offset = here }.Send();
            while (!request.Done) yield return null;
            Error = request.Error;
        }
        if (Error is null) TakePlace();
    }

    private void TakePlace()
    {
        try
        {
            if (FileHelper.GetFileLength(PartPath) == entry.s && SumOf(PartPath) == entry.m)
            {
                File.Move(PartPath, entry.GetCachePath(), overwrite: true);
                Succeeded = true;
                return;
            }
            Error = "damaged on the way";
            File.Delete(PartPath);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Error = error.Message;
        }
    }

    private static string SumOf(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }
}
