using InterSource;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>An atlas is there; named by its key.</summary>
public delegate void OnLoadAltasAssetDone(string atlasName);

/// <summary>Loads what the whole client shares, and keeps it for the whole run: atlases, shaders, dependency packages.</summary>
public sealed partial class AssetsCacheManager : Component
{
    public static AssetsCacheManager? _instance;

    public static AssetsCacheManager instance => _instance ? _instance : new Node(nameof(AssetsCacheManager)).Add<AssetsCacheManager>();

    /// <summary>Package name to atlas key.</summary>
    public Dictionary<string, string> loadAtlasDict = [];

    public OnLoadAltasAssetDone? onLoadAtlasAssetDone;

    /// <summary>Atlases that come with the program, for what is shown before anything is loaded.</summary>
    public void LoadPreHotFixAtlas()
    {
        foreach (var key in SharedAtlases.BuiltIn)
        {
            Global.AtlasDic[key] = Resources.Load<SpriteAtlas>("CommonAtlas/" + key)!;
        }
    }

    public void LoadAtlas()
    {
        InitAtlasDict();
        foreach (var (package, key) in loadAtlasDict)
        {
            Global.netload.LoadGameAsset(package, OnLoadAtlasDone, key, "", false, true, SourceLoderType.ATLAS);
        }
    }

    public void InitAtlasDict() => loadAtlasDict = SharedAtlases.Keys.ToDictionary(key => key.ToLowerInvariant());

    public void OnLoadAtlasDone(object? retVal, object? param)
    {
        if (retVal is not SpriteAtlas atlas || param is not string key) return;
        Global.AtlasDic[key] = atlas;
        onLoadAtlasAssetDone?.Invoke(key);
    }

    public void LoadPreAssets()
    {
        LoggerHelper.Debug("加载依赖包");
        NetLoaderMaster.LoadABDependencyPreAsync();
        NetLoaderMaster.LoadAudio();
        LuaLoadPreAssets();
        DynamicIconAtlasManager._instance.NewDynamicIconAtlas();
    }

    /// <summary>For scripts that want more of it.</summary>
    public void LuaLoadPreAssets() { }

    public void LoadShader() =>
        Global.netload.LoadGameAsset("utilgameshader", LoadShaderDone, null, "gameshader", true, true, SourceLoderType.QXASSET);

    public void LoadShaderDone(object? retVal, object? param)
    {
        if (retVal is Node template && template.Copy().Get<UtilGameShader>() is { } shaders) UtilGameShaderManager.Instance().Init(shaders);
        else LoggerHelper.Error("LoadShaderDone Error!!!\n");
    }

    protected override void OnCreate()
    {
        _instance = this;
        LoadPreHotFixAtlas();
    }
}
