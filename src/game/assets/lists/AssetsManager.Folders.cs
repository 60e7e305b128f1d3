/*
 * Builds the paths and addresses of asset files and of the lists that describe them, by joining
 * fixed names to the roots in GameConfigManager. Delivered files, written files and server files
 * each have their own root. SetAssetsCacheDir chooses the cache folder, so it belongs before any
 * lookup or download that uses that folder.
 */
namespace Lantern;

public sealed partial class AssetsManager
{
    public const string ab_dir = "ab/";
    public const string map_dir = "map/";
    public const string data_GoodIconPath = "data/i/";
    public const string data_SkillIcon = "data/i/";
    public const string data_TitleTexturePath = "data/TitleTexture/";
    public const string data_zpcjPath = "data/CommonTex/";
    public const string data_loginbjPath = "data/CommonTex/";
    public const string data_CommonTexPath = "data/CommonTex/";
    public const string data_huodongL = "data/CommonTex/";
    public const string data_huodong = "data/CommonTex/";
    public const string data_huodong_yue = "data/CommonTex/";
    public const string data_huodong_bigbg = "data/CommonTex/";
    public const string data_rmbranking = "data/CommonTex/";
    public const string data_ancientruins = "data/CommonTex/";
    public const string data_shizhuang = "data/CommonTex/";
    public const string data_libao = "data/CommonTex/";
    public const string data_PlantPath = "data/Plant/";
    public const string data_mmPath = "data/mm/";
    public const string data_sfp = "data/sfp/";
    public const string data_vdm = "data/vdm/";

    public const string channelassets_dir = "channelassets/";
    public const string channelassets_path = "channelassets/assetsconfig.json";
    public const string pre_load_configuration_path = "channelassets/pre_load_configuration.json";

    /// <summary>
    /// This list is read from the delivered files; the one that the client writes itself is
    /// Save_Local_Cache_Assets_Name.
    /// </summary>
    public const string Save_Local_Assets_Name = "unpack.json";
    public const string Save_Local_Cache_Assets_Name = "unpackCache.json";
    public const string Save_Server_Assets_Name = "unpackServer.json";
    public const string Save_Local_Version_Name = "version.txt";
    public const string Save_Obb_Assets_Name = "obbunpack.json";

    /// <summary>
    /// Goes before plain paths that are handed to a loader; File and FileHelper calls get the path
    /// without it.
    /// </summary>
    private const string FileScheme = "file:///";

    /// <summary>
    /// Put together at each call, so it follows a later change by SetAssetsCacheDir.
    /// </summary>
    private static string CacheFolder => GameConfigManager.APP_PATH_D + GameConfigManager.ASSET_CACHE_NAME_D;

    public string GetAssetsStreamingLocalUrl() => GameConfigManager.STREAM_PLATFORM_PATH_D + Save_Local_Assets_Name;

    /// <summary>
    /// The list of the expansion lies with the delivered files, though CheckAssetUrl takes the
    /// files it names from OBB_PLATFORM_PATH_D.
    /// </summary>
    public string GetAssetsObbLocalUrl() => GameConfigManager.STREAM_PLATFORM_PATH_D + Save_Obb_Assets_Name;

    public string GetAssetsLocalCacheUrl() => FileScheme + SaveAssetsLocalCacheUrl();

    /// <summary>
    /// The plain path for writing; GetAssetsLocalCacheUrl is the same place as an address for
    /// reading.
    /// </summary>
    public string SaveAssetsLocalCacheUrl() => GameConfigManager.APP_PATH_D + Save_Local_Cache_Assets_Name;

    public string GetAssetsLocalServerUrl() => FileScheme + SaveAssetsLocalServerLocalUrl();

    public string SaveAssetsLocalServerLocalUrl() => GameConfigManager.APP_PATH_D + Save_Server_Assets_Name;

    /// <summary>
    /// The hash after the question mark gives a changed list a new address, so a copy cached under
    /// the old one is not taken for it.
    /// </summary>
    public string GetAssetsUpdateUrl(string md5) =>
        config.assetsURL + GameConfigManager.PLATFORM_SERVER_PATH + Save_Server_Assets_Name + "?" + md5;

    public string SaveVersionLocalUrl() => GameConfigManager.APP_PATH_D + Save_Local_Version_Name;

    /// <summary>The version of the last update, else the one that was delivered.</summary>
    public string GetVersionLocalUrl() => ParseLocalUrl(Save_Local_Version_Name, cacheP: false);

    public string GetChannelAssetsStreamingLocalUrl() => GameConfigManager.STREAM_PATH_D + channelassets_path;

    public string GetPreLoadConfigLocalUrl() => GameConfigManager.STREAM_PATH_D + pre_load_configuration_path;

    /// <summary>Names the cache folder after two digits of the asset version: 00 is the usual one.</summary>
    public void SetAssetsCacheDir(string? cacheDir)
    {
        var name = GameConfigManager.DEFAULT_ASSET_CACHE_NAME;
        // Null or empty keeps the default name without a warning.
        if (!string.IsNullOrEmpty(cacheDir))
        {
            // The two digits are at positions 12 and 13 and are added as a number: 00000000000007
            // gives the default name followed by 7, not 07. Digits that make zero, or text that is
            // no number, keep the default name.
            if (cacheDir.Length is not (14 or 15)) LoggerHelper.Warning($"版本号位数不对，使用默认{name}/目录！");
            else if (int.TryParse(cacheDir.AsSpan(12, 2), out var number) && number != 0) name += number;
        }
        // The slash is needed because file names are added to CacheFolder directly. This must be
        // set before SavePath below, which reads it through CacheFolder.
        GameConfigManager.ASSET_CACHE_NAME_D = name + "/";
        // What is downloaded must land where it is looked for.
        MarloEngine.Loader.Instance.SavePath = CacheFolder;
        LoggerHelper.Debug("SetAssetsCacheDir:" + GameConfigManager.ASSET_CACHE_NAME_D);
    }
}
