using System.Security.Cryptography;
using System.Text;
using Lantern;
using MarloEngine.QXUtil;

namespace MarloEngine;

public sealed partial class Loader
{
    private const string FileScheme = "file:///";

    private string mSavePath = "";
    private string serverPath = "";
    private string serverPath2 = "";

    /// <summary>Where downloads are kept; ends with a slash. Moves when a new asset version names another folder.</summary>
    public string SavePath
    {
        get => mSavePath;
        set => mSavePath = value.EndsWith('/') ? value : value + "/";
    }

    /// <summary>The part of an address that does not belong into the name of its cached file.</summary>
    public void SetServerPath(string gp, string gp2)
    {
        serverPath = gp;
        serverPath2 = gp2;
    }

    public string GetLocalPathFromUrl(string url) => UrlToCachePath(url);

    public string UrlToCachePath(string url)
    {
        if (!IsRemote(url) || serverPath.Length == 0) return mSavePath + StableHash(url);
        var path = url.Replace(serverPath, "");
        if (serverPath2.Length > 0) path = path.Replace(serverPath2, "");
        return mSavePath + path;
    }

    private static bool IsRemote(string url) => url.StartsWith("http", StringComparison.Ordinal);

    private static string FileAddress(string path) => FileScheme + path;

    private static string WithoutQuery(string address)
    {
        var query = address.LastIndexOf('?');
        return query > 0 ? address[..query] : address;
    }

    /// <summary>Names files that outlive the process, so it must never change.</summary>
    private static int StableHash(string text)
    {
        var hash = 2166136261u;
        foreach (var value in Encoding.UTF8.GetBytes(text)) hash = (hash ^ value) * 16777619u;
        return (int)hash;
    }

    /// <summary>The version behind the question mark is the checksum of the file, where it has the form of one.</summary>
    private static bool HasChecksum(string url, byte[] bytes)
    {
        var wanted = url[(url.LastIndexOf('?') + 1)..];
        if (wanted.Length != 32 || !wanted.All(char.IsAsciiHexDigit)) return true;
        return Convert.ToHexString(MD5.HashData(bytes)).Equals(wanted, StringComparison.OrdinalIgnoreCase);
    }

    private void SaveFile(string url, byte[] bytes)
    {
        var path = WithoutQuery(UrlToCachePath(url));
        if (!IsInside(path)) LoggerHelper2.Error("!!! not a cache file: " + url);
        // An older version that stayed would pass for this one.
        else if (!FileHelper.WriteBytes(path, bytes)) ForgetDamaged(FileAddress(path));
    }

    /// <summary>The address comes from a server, and must not reach files beside the cache.</summary>
    private bool IsInside(string path) => Path.GetFullPath(path).StartsWith(Path.GetFullPath(mSavePath), StringComparison.Ordinal);

    private bool IsSaved(string url) => url.StartsWith(FileScheme + mSavePath, StringComparison.Ordinal);

    /// <summary>A cached file that cannot be read would stay so for ever; without it the next request downloads it again.</summary>
    private void ForgetDamaged(string url)
    {
        if (!IsSaved(url)) return;
        try
        {
            File.Delete(url[FileScheme.Length..]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LoggerHelper2.Error(error.Message);
        }
    }
}
