using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Step one: what this computer has. Each file is read when the one before has arrived; none is indispensable.</summary>
public sealed partial class GameHttpManager
{
    private static AssetsManager Assets => AssetsManager.instance;

    private Action? InitCallback;

    public void Init(Action? initCallback)
    {
        InitCallback = initCallback;
        Read(Assets.GetVersionLocalUrl(), TakeVersion);
        Assets.ClearLocalUnpackAssetsDic();
        var cached = ReadNow(Assets.SaveAssetsLocalCacheUrl(), "本地缓存资源版本信息获取失败--->>");
        if (cached.Length == 0) LoggerHelper.Info("本地缓存资源版本信息是空！");
        else Assets.AddLocalUnpackAssetsDic(ParseAssetList(cached));
    }

    private static void Read(string file, Action<string> take) =>
        Global.netload.LoadUrl(file, (text, _) => take(text as string ?? ""), file);

    private static string ReadNow(string file, string failure)
    {
        try
        {
            return FileHelper.GetFileText(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LoggerHelper.Error(failure + error.Message);
            return "";
        }
    }

    private static UnpackAssetsData[] ParseAssetList(string text) =>
        Parse("ParseAssetsUpdateFileJson", () => new JsonParse().Parse<UnpackAssetsData[]>(text)) ?? [];

    /// <summary>A file that can't be read counts as empty.</summary>
    private static T? Parse<T>(string name, Func<T?> parse) where T : class
    {
        try
        {
            return parse();
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"{name}(解析文件失败)--->{error.Message}");
            return null;
        }
    }

    private void TakeVersion(string version)
    {
        if (version.Length > 0) config.assetsVersion = version;
        else LoggerHelper.Error("Local_Version_File is null!");
        Read(Assets.GetAssetsStreamingLocalUrl(), TakePackagedList);
    }

    private void TakePackagedList(string list)
    {
        Assets.ClearStreamingUnpackAssetsDic();
        if (list.Length > 0) Assets.AddStreamingAssetsUnpackAssetsDic(ParseAssetList(list));
        else LoggerHelper.Error("本地Streaming资源版本信息获取失败");
        if (GameConfigManager.isUseObb) Read(Assets.GetAssetsObbLocalUrl(), TakeExpansionList);
        else ReadChannel();
    }

    private void TakeExpansionList(string list)
    {
        Assets.ClearObbUnpackAssetsDic();
        if (list.Length > 0) Assets.AddObbUnpackAssetsDic(ParseAssetList(list));
        else LoggerHelper.Warning("本地缓存的obb资源版本信息是空的！" + AssetsManager.Save_Obb_Assets_Name);
        ReadChannel();
    }

    private void ReadChannel() => Read(Assets.GetChannelAssetsStreamingLocalUrl(), TakeChannel);

    private void TakeChannel(string settings)
    {
        Assets.ClearChannelStreamingAssetsDic();
        if (settings.Length == 0) LoggerHelper.Error("本地ChannelStreaming资源版本信息获取失败");
        else
        {
            Assets.AddChannelStreamingAssetsDic(
                Parse("ParseChannelAssetsUpdateFileJson", () => new JsonParse().Parse<ChannelAssetsConfigData[]>(settings)) ?? []);
        }
        GameConfigManager.SET_QX_DEMO(Assets.GetChannelAssetsConfig("QX_DEMO")?.path == "1");
        LoggerHelper.StartFile();
        GameConfigManager.SET_Intranet(Assets.GetChannelAssetsConfig("Intranet")?.path == "1");
        if (Assets.GetChannelAssetsConfig("ChannelInfo") is { } channel)
        {
            ChannelAgent.mPcChannelID = channel.path;
            ChannelAgent.mPcInitUrl = channel.effect;
        }
        if (Assets.GetChannelAssetsConfig("gamereporturl") is { } reports) ChannelAgent.mPcReportUrl = reports.effect;
        if (Assets.GetChannelAssetsConfig("GiftKey") is { } key) config.giftFetchKey = key.path;
        if (Assets.GetChannelAssetsConfig("PayKey") is { } seal) config.payKey = seal.path;
        if (Assets.GetChannelAssetsConfig("RoleQueryKey") is { } salt) GameSdkManager.RoleQuerySalt = salt.path;
        InterfaceSornsdk.reportUrl = Assets.GetChannelAssetsConfig("SornReportUrl")?.path ?? "";
        InterfacePellsdk.TakeSettings(name => Assets.GetChannelAssetsConfig(name)?.path ?? "");
        Read(Assets.GetPreLoadConfigLocalUrl(), TakeFirstTexts);
    }

    private void TakeFirstTexts(string texts)
    {
        Assets.ClearPreLoadConfigAssetsDic();
        if (texts.Length == 0) LoggerHelper.Error("本地PreLoadConfig资源版本信息获取失败");
        else Assets.AddPreLoadConfigAssetsDic(Parse("ParsePreLoadConfigFileJson", () => TextsOf(JsonNode.Parse(texts)!.AsObject())) ?? []);
        GameTimeWatchLog.GameUpdateLoadWatchPrint("local lists");
        InitCallback?.Invoke();
    }

    private static Dictionary<string, string> TextsOf(JsonObject all) =>
        all.ToDictionary(entry => entry.Key, entry => QXJsonUtil.GetString(entry.Value, "content"));
}
