namespace Lantern;

/// <summary>Sprites of a panel that wait for a shared atlas.</summary>
[Serializable]
public sealed class CommonAtlasData
{
    public string atlasName = "";
    public string path = "";
    public List<Sprite> SpriteList = [];
}

/// <summary>A picture that only this panel uses.</summary>
[Serializable]
public sealed class CommonUnLoadAtlas
{
    public string name = "";
    public Texture? texture;
    public Material? material;
}

/// <summary>Gives the sprites of a panel their shared atlases, each as soon as it is loaded.</summary>
public sealed class CommonAtlas : Component
{
    public List<CommonAtlasData> AtlasDataList = [];
    public int loadedAtlasNum;
    public List<CommonUnLoadAtlas> UnloadAsset = [];

    /// <summary>The pictures of its own go with the panel.</summary>
    public bool AutoRelease = true;

    public SpriteAtlas? LoadAtlas(string atlasName, string path) => Global.AtlasDic.GetValueOrDefault(atlasName);

    public void OnLoadAtlasAssetDone(string atlasName)
    {
        foreach (var entry in AtlasDataList.Where(entry => entry.atlasName == atlasName))
        {
            var atlas = LoadAtlas(atlasName, entry.path);
            foreach (var sprite in entry.SpriteList)
            {
                if (sprite) sprite.Atlas = atlas;
            }
            loadedAtlasNum++;
        }
        if (loadedAtlasNum >= AtlasDataList.Count) Forget();
    }

    protected override void OnCreate()
    {
        foreach (var name in AtlasDataList.Select(entry => entry.atlasName).Distinct())
        {
            if (name.Length > 0 && LoadAtlas(name, "") is not null) OnLoadAtlasAssetDone(name);
        }
        if (loadedAtlasNum < AtlasDataList.Count) AssetsCacheManager.instance.onLoadAtlasAssetDone += OnLoadAtlasAssetDone;
    }

    protected override void OnDestroy()
    {
        Forget();
        if (AutoRelease) Release(UnloadAsset);
    }

    internal static void Release(List<CommonUnLoadAtlas> assets)
    {
        foreach (var asset in assets) Global.RemoveTexResoure(asset.texture, true);
        assets.Clear();
    }

    private void Forget()
    {
        if (AssetsCacheManager._instance) AssetsCacheManager._instance.onLoadAtlasAssetDone -= OnLoadAtlasAssetDone;
    }
}
