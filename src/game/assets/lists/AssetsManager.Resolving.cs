namespace Lantern;

public sealed partial class AssetsManager
{
    /// <summary>
    /// Where a file is to be loaded from: the first place that has the server's version, else the server itself, and then it
    /// is to be saved. What the server does not know is taken as it was delivered.
    /// </summary>
    public UnpackAssetsData? CheckAssetUrl(string path, out string? finalPath, out bool isSave)
    {
        isSave = false;
        var wanted = ServerUnpackAssetsDataDic.GetValueOrDefault(path);
        if (StreamingAssetsDataDic.TryGetValue(path, out var packaged))
        {
            if (wanted is null || wanted.m == packaged.m)
            {
                finalPath = GameConfigManager.STREAM_PLATFORM_PATH_D + packaged.p;
                return packaged;
            }
        }
        else if (ObbUnpackAssetsDataDic.TryGetValue(path, out var expansion) && (wanted is null || wanted.m == expansion.m))
        {
            finalPath = FileScheme + GameConfigManager.OBB_PLATFORM_PATH_D + expansion.p;
            return expansion;
        }
        if (wanted is null)
        {
            LoggerHelper.Error("全世界找不到该资源。。。。。。。。。。" + path);
            finalPath = null;
            return null;
        }
        if (LocalUnpackAssetsDataDic.TryGetValue(path, out var cached) && cached.m == wanted.m && File.Exists(cached.GetCachePath()))
        {
            finalPath = FileScheme + cached.GetCachePath();
            return cached;
        }
        finalPath = config.assetsURL + GameConfigManager.PLATFORM_SERVER_PATH + wanted.p + "?" + wanted.m;
        isSave = true;
        return wanted;
    }

    /// <summary>Delivered, or to be had from the server.</summary>
    public bool IsListed(string path) =>
        StreamingAssetsDataDic.ContainsKey(path) || ObbUnpackAssetsDataDic.ContainsKey(path) || ServerUnpackAssetsDataDic.ContainsKey(path);

    /// <summary>The file on this computer that holds the current version, for those who read it themselves.</summary>
    public string LocalPath(string path)
    {
        return IsListed(path) && CheckAssetUrl(path, out var address, out var remote) is not null && !remote
            ? FileTransport.PathOf(address!)
            : CacheFolder + path;
    }

    /// <summary>Past the lists: the cached copy when there is one, else the delivered one.</summary>
    public string ForceParsePathIngoreServer(string path) =>
        File.Exists(CacheFolder + path) ? ForceParseCachePath(path) : GameConfigManager.STREAM_PLATFORM_PATH_D + path;

    public string ForceParseCachePath(string path) => FileScheme + CacheFolder + path;

    public string CheckIsUseObb(string path) =>
        GameConfigManager.isUseObb && ObbUnpackAssetsDataDic.ContainsKey(path)
            ? GameConfigManager.OBB_PLATFORM_PATH_D
            : GameConfigManager.STREAM_PLATFORM_PATH_D;

    public string ParseLocalUrl(string name, bool cacheP)
    {
        var own = (cacheP ? CacheFolder : GameConfigManager.APP_PATH_D) + name;
        return File.Exists(own) ? FileScheme + own : GameConfigManager.STREAM_PLATFORM_PATH_D + name;
    }
}
