using Lantern;
using static InterSource.StaticData;

namespace InterSource;

/// <summary>
/// Where the game asks for panels, models, effects, pictures and texts by their paths in the asset lists. What is in memory
/// comes back inside the call; a load that fails is logged and calls nobody, except where it says so.
/// </summary>
public sealed partial class NetLoadData
{
    private const string PackageEnd = ".assetbundle";

    /// <summary>For a script that serves panels itself.</summary>
    public bool UseInsideUI(string url, LoadCallback? loadCompleted, object? param) => false;

    /// <summary>For a script that serves other packages itself.</summary>
    public bool UseInsideGameAsset(string url, LoadCallback? loadCompleted, object? param) => false;

    /// <summary>
    /// The main asset of the package of that name, such as a model or an effect. <paramref name="always"/>: a load that fails
    /// calls back too, with null. <paramref name="overtakes"/>: somebody looks at the place where it will be.
    /// </summary>
    public object? LoadGameAsset(
        string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool DontDestroy = false,
        bool needDecode = true, SourceLoderType sourceLoderType = SourceLoderType.QXASSET, bool always = false, bool overtakes = false)
    {
        if (UseInsideGameAsset(url, loadCompleted, param)) return null;
        var info = Prepare(PackagePath(url), WWWEnum.MAIN_ASSET, sourceLoderType, LoadGameAssetDone, loadCompleted, param, always);
        if (info is not null) info.InsertQueue = overtakes;
        return Load(Keep(info, manageTag, DontDestroy, needDecode), "!!! LoadGameAsset e.Message: ");
    }

    /// <summary>Like <see cref="LoadGameAsset"/>; the package of a sound stays open where the platform wants that.</summary>
    public object? LoadGameAudioAsset(
        string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool DontDestroy = false,
        bool needDecode = true, SourceLoderType sourceLoderType = SourceLoderType.STREAM)
    {
        if (UseInsideGameAsset(url, loadCompleted, param) || string.IsNullOrEmpty(url)) return null;
        var info = Prepare(PackagePath(url), WWWEnum.MAIN_ASSET, sourceLoderType, LoadGameAudioAssetDone, loadCompleted, param);
        if (info is not null) CheckAudioUseUnloadFalse(info);
        return Load(Keep(info, manageTag, DontDestroy, needDecode), "!!! LoadGameAsset e.Message: ");
    }

    /// <summary>By its whole path in the asset lists.</summary>
    public object? LoadOtherGameAsset(
        string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool DontDestroy = false,
        bool needDecode = true)
    {
        var info = Prepare(url, WWWEnum.MAIN_ASSET, SourceLoderType.QXASSET, LoadOtherGameAssetDone, loadCompleted, param);
        return Load(Keep(info, manageTag, DontDestroy, needDecode), "!!! LoadOtherGameAsset e.Message: ");
    }

    /// <summary>A panel overtakes whatever else waits. One that is in memory comes back, and its callback stays silent.</summary>
    public object? LoadPanelAsset(
        string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool needDecode = false)
    {
        if (UseInsideUI(url, loadCompleted, param)) return null;
        var info = Prepare(url, WWWEnum.MAIN_ASSET, SourceLoderType.ASSET, LoadPanelAssetDone, loadCompleted, param);
        LoggerHelper.Debug("LoadPanelAsset-------------finalPath>>" + info?.Url);
        if (Keep(info, manageTag, false, needDecode) is null) return null;
        info!.InsertQueue = true;
        return Loader.Instance.Load(info);
    }

    public bool HasPackage(string name) => AssetsManager.instance.IsListed(PackagePath(name));

    /// <summary>For the panel manager, which must hear of a failure too: another attempt is allowed then.</summary>
    public void LoadPanelTemplate(string name, Action<Node?> done)
    {
        LoadCallback arrived = (panel, _) => done(panel as Node);
        if (UseInsideUI(PackagePath(name), arrived, null)) return;
        if (!HasPackage(name))
        {
            done(null);
            return;
        }
        var info = Prepare(PackagePath(name), WWWEnum.MAIN_ASSET, SourceLoderType.ASSET, LoadPanelAssetDone, arrived, null, always: true);
        if (info is null) return;
        info.InsertQueue = true;
        if (Loader.Instance.Load(info) is { } held) done(held as Node);
    }

    /// <summary>Keeps the panel in memory for the rest of the run.</summary>
    public void LoadPanelAssetPre(string url)
    {
        var info = Prepare(url, WWWEnum.MAIN_ASSET, SourceLoderType.ASSET, LoadPanelAssetPreDone, null, null);
        if (info is null) LoggerHelper.Error("LoadPanelAssetPre-----url is null!");
        else Loader.Instance.Load(Keep(info, "Panelcache", true, false)!);
    }

    /// <summary>A package that others refer to. It stays open; the action hears whether it is there, whatever happens.</summary>
    public void LoadABDependencyPre(string url, Action<bool>? loadDoneAction, bool DontDestroy = true)
    {
        var info = Prepare(url, WWWEnum.ASSETBUNDLE, SourceLoderType.QXLOCALASSET, LoadABDependencyPreDone, null, loadDoneAction);
        if (info is null)
        {
            LoggerHelper.Error("LoadABDependencyPre-----url is null!");
            loadDoneAction?.Invoke(false);
            return;
        }
        LoggerHelper.Debug("LoadABDependencyPre-->>" + info.Url);
        if (Loader.Instance.Load(Keep(info, "dependency", true, true)!) is not null) loadDoneAction?.Invoke(true);
    }

    public void CheckAudioUseUnloadFalse(LoadInfo loadInfo)
    {
        if (!GameConfigManager.AudioAssetBundleUseUnloadFalse) loadInfo.AssetBundleUnloadFalse = false;
    }

    /// <summary>None for nothing.</summary>
    private static string PackagePath(string? name) => string.IsNullOrEmpty(name) ? "" : AssetsManager.ab_dir + name + PackageEnd;

    /// <summary>None when no list knows the path; who wants to hear of failures too has heard of it then.</summary>
    private static LoadInfo? Prepare(
        string path, WWWEnum kind, SourceLoderType category, LoadCallback done, LoadCallback? loadCompleted, object? param,
        bool always = false)
    {
        string? address = null;
        var isSave = false;
        var entry = path.Length == 0 ? null : AssetsManager.instance.CheckAssetUrl(path, out address, out isSave);
        if (string.IsNullOrEmpty(address))
        {
            if (always) loadCompleted?.Invoke(null, param);
            return null;
        }
        return new LoadInfo(address, kind, (int)category)
        {
            Callback = done,
            IsSaveFile = isSave,
            Param = new NetloadParam { loadcb = loadCompleted, unpackAssetsData = entry, param = param, isSave = isSave, always = always },
        };
    }

    private static LoadInfo? Keep(LoadInfo? info, string manageTag, bool dontDestroy, bool needDecode)
    {
        if (info is null) return null;
        info.ManageTag = manageTag;
        info.DontDestroy = dontDestroy;
        info.NeedDecode = needDecode;
        return info;
    }

    /// <summary>What is in memory already reaches the caller before this returns.</summary>
    private static object? Load(LoadInfo? info, string failure)
    {
        if (info is null) return null;
        var result = Loader.Instance.Load(info);
        if (result is null) return null;
        var wrapper = (NetloadParam)info.Param!;
        try
        {
            wrapper.loadcb?.Invoke(result, wrapper.param);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"{failure}{error.Message}  path:{info.Url}    StackTrace:{error.StackTrace}");
        }
        return result;
    }
}
