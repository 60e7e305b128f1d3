using System.Security.Cryptography;

namespace Lantern;

/// <summary>One file in an asset list. The names are those of the list files.</summary>
public sealed class UnpackAssetsData
{
    /// <summary>For messages.</summary>
    public string n = "";

    /// <summary>MD5; equal ones mean the same version.</summary>
    public string m = "";

    /// <summary>Path below the assets, the key of every list.</summary>
    public string p = "";

    /// <summary>1: fetched before the login, else when it is first needed.</summary>
    public int f;

    /// <summary>Bytes.</summary>
    public int s;

    public string GetCachePath() => GameConfigManager.APP_PATH_D + GameConfigManager.ASSET_CACHE_NAME_D + p;

    /// <summary>These bytes are the file that is meant.</summary>
    public bool Matches(byte[] bytes) => IsSum(MD5.HashData(bytes));

    /// <summary>The file is there, can be read, and is the one that is meant.</summary>
    public bool MatchesFile(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            return file.Length == s && IsSum(MD5.HashData(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Path and sum come from a server and become a file name here: they may not lead out of the cache.</summary>
    internal bool HasSafePath() =>
        p is { Length: > 0 } && p.IndexOfAny([':', '\\', '\0']) < 0 && !p.Split('/').Any(static part => part is "" or "." or "..")
        && m is not null && m.All(char.IsAsciiLetterOrDigit);

    private bool IsSum(byte[] sum) => Convert.ToHexString(sum).Equals(m, StringComparison.OrdinalIgnoreCase);
}

/// <summary>A file or switch of the channel that the client is delivered through.</summary>
public sealed class ChannelAssetsConfigData
{
    public string name = "";

    /// <summary>A file below the channel's folder, or a value.</summary>
    public string path = "";

    /// <summary>An effect to play, or a further value.</summary>
    public string effect = "";

    public string GetPath() => GameConfigManager.STREAM_PATH_D + AssetsManager.channelassets_dir + path;
}
