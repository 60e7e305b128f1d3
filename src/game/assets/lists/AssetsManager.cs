namespace Lantern;

/// <summary>
/// Knows where every asset file is: delivered with the program, downloaded earlier, or on the server. Also keeps the
/// channel's settings and the texts that are there before the tables are.
/// </summary>
public sealed partial class AssetsManager : Component
{
    /// <summary>The update is over and the login opens.</summary>
    public static bool FinishUpdateProcess;

    /// <summary>The configuration tables are loaded.</summary>
    public static bool FinishParseJsonDB;

    /// <summary>Leaves out what is saved and reported at the end.</summary>
    public static bool nowExite;

    private static AssetsManager? single;

    /// <summary>Delivered with the program.</summary>
    public readonly OrderedDictionary<string, UnpackAssetsData> StreamingAssetsDataDic = [];
    public readonly OrderedDictionary<string, UnpackAssetsData> ObbUnpackAssetsDataDic = [];

    /// <summary>Downloaded earlier.</summary>
    public readonly OrderedDictionary<string, UnpackAssetsData> LocalUnpackAssetsDataDic = [];

    /// <summary>The current version of everything.</summary>
    public readonly OrderedDictionary<string, UnpackAssetsData> ServerUnpackAssetsDataDic = [];
    public readonly Dictionary<string, ChannelAssetsConfigData> ChannelAssetsConfigDataDic = [];
    public Dictionary<string, string> PreLoadConfigDataDic = [];

    public static AssetsManager instance => single ? single : new Node(nameof(AssetsManager)).Add<AssetsManager>();

    public void ClearStreamingUnpackAssetsDic() => StreamingAssetsDataDic.Clear();

    public void AddStreamingAssetsUnpackAssetsDic(UnpackAssetsData?[] data) => Add(StreamingAssetsDataDic, data);

    public void ClearObbUnpackAssetsDic() => ObbUnpackAssetsDataDic.Clear();

    public void AddObbUnpackAssetsDic(UnpackAssetsData?[] data) => Add(ObbUnpackAssetsDataDic, data);

    public void ClearLocalUnpackAssetsDic() => LocalUnpackAssetsDataDic.Clear();

    public void AddLocalUnpackAssetsDic(UnpackAssetsData?[] data) => Add(LocalUnpackAssetsDataDic, data);

    public void ClearServerUnpackAssetsDic() => ServerUnpackAssetsDataDic.Clear();

    public void AddServerUnpackAssetsDic(UnpackAssetsData?[] data) => Add(ServerUnpackAssetsDataDic, data);

    /// <summary>A file has arrived in the cache.</summary>
    public void SetLocalUnpackAssetsData(UnpackAssetsData? serverData)
    {
        if (serverData is not null) LocalUnpackAssetsDataDic[serverData.p] = serverData;
    }

    public void ClearChannelStreamingAssetsDic() => ChannelAssetsConfigDataDic.Clear();

    public void AddChannelStreamingAssetsDic(ChannelAssetsConfigData?[] data)
    {
        foreach (var entry in data)
        {
            if (entry?.name is { } name) ChannelAssetsConfigDataDic[name] = entry;
        }
    }

    public ChannelAssetsConfigData? GetChannelAssetsConfig(string name) => ChannelAssetsConfigDataDic.GetValueOrDefault(name);

    public void ClearPreLoadConfigAssetsDic() => PreLoadConfigDataDic.Clear();

    public void AddPreLoadConfigAssetsDic(Dictionary<string, string> data) => PreLoadConfigDataDic = data;

    public string? GetPreLoadConfigConfig(string name) => PreLoadConfigDataDic.GetValueOrDefault(name);

    public void LoadAsset(
        string url, WWWEnum type, int category, LoadCallback callback,
        bool savefile = false, bool decode = false, bool downloadnow = false, object? param = null) =>
        Loader.Instance.Load(new LoadInfo(url, type, category)
        {
            Callback = callback,
            Param = param,
            IsSaveFile = savefile,
            NeedDecode = decode,
            DownloadNow = downloadnow,
        });

    protected override void OnCreate()
    {
        single = this;
        Application.Paused += OnApplicationPause;
        Application.Quitting += OnApplicationQuit;
        RunOnStart();
    }

    protected override void OnDestroy()
    {
        Application.Paused -= OnApplicationPause;
        Application.Quitting -= OnApplicationQuit;
        Application.WantsToQuit -= WantsToQuit;
    }

    /// <summary>The lists are files, which may hold anything.</summary>
    private static void Add(OrderedDictionary<string, UnpackAssetsData> list, UnpackAssetsData?[] data)
    {
        foreach (var entry in data)
        {
            if (entry?.HasSafePath() == true) list[entry.p] = entry;
            else LoggerHelper.Error("Not an asset path: " + entry?.p);
        }
    }
}
