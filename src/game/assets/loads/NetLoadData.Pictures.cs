using Lantern;
using static InterSource.StaticData;

namespace InterSource;

public sealed partial class NetLoadData
{
    private const string PictureEnd = ".bytes";

    /// <summary>Icons come straight from the server, whatever the lists say.</summary>
    public static bool dynamicTest;

    /// <summary><paramref name="always"/>: a load that fails calls back too, with null.</summary>
    public void LoadTexture(string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool always = false)
    {
        if (FilterNullTex(url)) return;
        var info = Prepare(url + PictureEnd, WWWEnum.TEXTURE, CategoryOf(url), LoadTextureDone, loadCompleted, param, always);
        Load(Picture(info, manageTag), "!!! LoadTexture e.Message: ");
    }

    /// <summary>
    /// Calls back in any case, with null when there is no such picture. <paramref name="keepImage"/>: it comes as an image in
    /// memory, not as a texture.
    /// </summary>
    public void LoadIconTexture(
        string url, LoadCallback? loadCompleted, object? param = null, string manageTag = "", bool keepImage = false)
    {
        var info = FilterNullTex(url) ? null
            : dynamicTest ? Direct(url, loadCompleted, param)
            : Prepare(url + PictureEnd, WWWEnum.TEXTURE, CategoryOf(url), LoadIconTextureDone, loadCompleted, param);
        if (Picture(info, manageTag) is null)
        {
            loadCompleted?.Invoke(null, param);
            return;
        }
        info!.KeepImage = keepImage;
        if (Loader.Instance.Load(info) is { } ready) LoadIconTextureDone(ready, info.Param);
    }

    /// <summary>From an address that is final already.</summary>
    public void LoadTextureNoBytes(string url, LoadCallback? loadCompleted, object? param = null, bool always = false)
    {
        LoggerHelper.Debug("LoadTextureNoBytes--->path:" + url);
        LoadFinalTexture(url, url, loadCompleted, param, "!!! LoadTextureNoBytes e.Message: ", always);
    }

    /// <summary>Past the lists: the cached copy, else the delivered one.</summary>
    public void LoadTextureNow(string url, LoadCallback? loadCompleted, object? param = null)
    {
        var address = AssetsManager.instance.ForceParsePathIngoreServer(url + PictureEnd);
        LoggerHelper.Debug("LoadTextureNow--->path:" + address);
        LoadFinalTexture(url, address, loadCompleted, param, "!!! LoadTextureNow e.Message: ");
    }

    public string ReplaceSuffix(string url) => url.Replace(".png", "").Replace(".jpg", "");

    /// <summary>An icon without a name.</summary>
    public bool FilterNullTex(string url) => url == AssetsManager.data_GoodIconPath;

    public void ParseTextureFormat(LoadInfo loadInfo)
    {
        if (!GameConfigManager.UsePlatformTextureFormat) return;
        const int Dxt5 = 12;
        const int Rgba = 4;
        loadInfo.TextureFormat = OperatingSystem.IsWindows() ? Dxt5 : Rgba;
    }

    public void LoadTextureDone(object? result, object? wrapper)
    {
        NameIt(result, wrapper);
        if (result is not null)
        {
            Deliver(result, wrapper, "!!! LoadTextureDone e.Message: ");
            return;
        }
        LoggerHelper.Error("!!! LoadTextureDone e.Message: retValue is null！" + PathOf(wrapper));
        if (wrapper is NetloadParam { always: true } request) request.loadcb?.Invoke(null, request.param);
    }

    public void LoadIconTextureDone(object? result, object? wrapper)
    {
        NameIt(result, wrapper);
        var request = (NetloadParam)wrapper!;
        if (result is null) LoggerHelper.Error("!!! LoadTextureDone e.Message: retValue is null！" + (PathOf(wrapper) ?? "???"));
        else SetLocalCache(request);
        try
        {
            request.loadcb?.Invoke(result, request.param);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"!!! LoadTextureDone e.Message: {error.Message}    StackTrace:{error.StackTrace}");
            if (result is not null) request.loadcb?.Invoke(null, request.param);
        }
    }

    private static void NameIt(object? result, object? wrapper)
    {
        if (!GameConfigManager.IS_QX_DEMO() || result is not Texture picture) return;
        if (wrapper is NetloadParam { unpackAssetsData: { } entry }) picture.Name = "[TEX] " + entry.n;
    }

    private static string? PathOf(object? wrapper) => ((NetloadParam)wrapper!).unpackAssetsData?.p;

    private static SourceLoderType CategoryOf(string url) =>
        url.Contains("/i/", StringComparison.Ordinal) ? SourceLoderType.SAMLLTEXTURE : SourceLoderType.BIGTEXTURE;

    private LoadInfo Direct(string url, LoadCallback? loadCompleted, object? param) =>
        new(config.assetsURL + GameConfigManager.PLATFORM_SERVER_PATH + url + PictureEnd, WWWEnum.TEXTURE, (int)CategoryOf(url))
        {
            Callback = LoadIconTextureDone,
            Param = new NetloadParam { loadcb = loadCompleted, unpackAssetsData = new UnpackAssetsData { n = url }, param = param },
        };

    private LoadInfo? Picture(LoadInfo? info, string manageTag)
    {
        if (info is null) return null;
        info.ManageTag = ((NetloadParam)info.Param!).manageTag = manageTag;
        ParseTextureFormat(info);
        return info;
    }

    private void LoadFinalTexture(
        string url, string address, LoadCallback? loadCompleted, object? param, string failure, bool always = false)
    {
        if (string.IsNullOrEmpty(address))
        {
            LoggerHelper.Error("找不到资源:" + url);
            return;
        }
        var info = new LoadInfo(address, WWWEnum.TEXTURE, (int)SourceLoderType.BIGTEXTURE)
        {
            Callback = LoadTextureDone,
            Param = new NetloadParam { loadcb = loadCompleted, param = param, always = always },
        };
        Load(Picture(info, ""), failure);
    }
}
