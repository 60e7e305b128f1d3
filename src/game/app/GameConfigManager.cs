namespace Lantern;

/// <summary>Switches of this run, and the folders that every file and package address starts with.</summary>
public sealed partial class GameConfigManager : Component
{
    public const string configName = "/GameConfig.txt";

    private const string Platform = "and/";

    private static GameConfigManager? single;

    /// <summary>A development build, which logs more.</summary>
    public static bool QX_DEMO;

    /// <summary>Runs against the internal test environment.</summary>
    public static bool isIntranet;
    public static bool isUseObb;
    public static bool UsePlatformTextureFormat = true;
    public static bool AudioAssetBundleUseUnloadFalse;

    public static string PLATFORM_PATH = Platform;
    public static string PLATFORM_SERVER_PATH = "";

    /// <summary>Everything that the client writes. Like all folders here it ends with a slash.</summary>
    public static string APP_PATH_D = "";

    /// <summary>What the client was delivered with.</summary>
    public static string STREAM_PATH_D = "";
    public static string STREAM_PLATFORM_PATH_D = "";
    public static string STREAM_PLATFORM_PATH = "";
    public static string OBB_PLATFORM_PATH_D = "";
    public static string DEFAULT_ASSET_CACHE_NAME = "cache";
    public static string ASSET_CACHE_NAME_D = "cache/";

    public bool isUseInsideUI;
    public bool isUseInsideGameAsset;
    public bool isCanWriteAndroidOutLog;
    public string Editor_ChannelID = "";
    public string Editor_Domain = "";

    public static GameConfigManager instance => single ? single : new Node(nameof(GameConfigManager)).Add<GameConfigManager>();

    public static bool IS_QX_DEMO() => QX_DEMO;

    public static void SET_QX_DEMO(bool on) => QX_DEMO = on;

    public static bool IS_Intranet() => isIntranet;

    public static void SET_Intranet(bool on)
    {
        isIntranet = on;
        PLATFORM_SERVER_PATH = on ? Platform : "";
    }

    /// <summary>The name that web services know this system by.</summary>
    public static string GetOs() => OperatingSystem.IsWindows() ? "windows" : "unknown";

    /// <summary>Asks scripts only: whether the portal edition runs with that portal's own interface.</summary>
    public static bool IsTarnSDK() => false;

    /// <summary>The loader accepts this once; a folder of another version is given to it later.</summary>
    public static void InitLoader()
    {
        LoggerHelper.Debug("InitLoader缓存目录: " + APP_PATH_D + ASSET_CACHE_NAME_D);
        Loader.Instance.Init(APP_PATH_D + ASSET_CACHE_NAME_D);
    }

    public static void SaveLoaderPath() => LoggerHelper.Debug("SaveLoaderPath缓存目录: " + APP_PATH_D + ASSET_CACHE_NAME_D);

    /// <summary>Tells the loader where downloads come from.</summary>
    public static void SetServerPath()
    {
        LoggerHelper.Debug("服务器地址: " + config.assetsURL + PLATFORM_SERVER_PATH);
        Loader.Instance.SetServerPath(config.assetsURL + PLATFORM_SERVER_PATH, config.assetsURL2 + PLATFORM_SERVER_PATH);
    }

    // For tools: a file beside the program says where tables come from.

    public static string GetExportJsonPath() => ToolPath(0)!;

    public static string GetExcelConfigPath() => ToolPath(2) ?? "";

    public void GetAllFile(string dirPath)
    {
        foreach (var file in Directory.EnumerateFileSystemEntries(STREAM_PATH_D + dirPath))
        {
            Log.Error("fileName: " + Path.GetFileName(file));
        }
    }

    protected override void OnCreate()
    {
        single = this;
        LoggerHelper.Debug("GameConfigManager Awake!");
        var machine = Application.Machine;
        PLATFORM_PATH = Platform;
        APP_PATH_D = machine.PersistentFolder + "/";
        STREAM_PATH_D = machine.PackagedFolder + "/";
        STREAM_PLATFORM_PATH_D = STREAM_PLATFORM_PATH = STREAM_PATH_D + PLATFORM_PATH;
        isUseObb = GameSdkManager.GetIsUseObb();
        OBB_PLATFORM_PATH_D = GameSdkManager.GetObbDecoPath();
        LoggerHelper.Debug("APP_PATH_D----------> " + APP_PATH_D);
        LoggerHelper.Debug("STREAM_PATH_D----------> " + STREAM_PATH_D);
        LoggerHelper.Debug("STREAM_PLATFORM_PATH_D----------> " + STREAM_PLATFORM_PATH_D);
        LoggerHelper.Info($"GameConfigManager------------------->>>>isUseObb:{isUseObb}    OBB_PLATFORM_PATH_D:{OBB_PLATFORM_PATH_D}");
        InitLoader();
    }

    private static string? ToolPath(int line)
    {
        var lines = File.ReadAllLines(AppContext.BaseDirectory.TrimEnd('/', '\\') + configName);
        return lines.ElementAtOrDefault(line)?.Split('#')[0].Trim().Replace('\\', '/');
    }
}
