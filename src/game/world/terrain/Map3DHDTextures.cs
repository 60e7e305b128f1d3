namespace Lantern;

/// <summary>Where a finer picture belongs.</summary>
public sealed class Map3dMaterialData
{
    public int mMaterialGUID;
    public string mMaterialName = "";

    /// <summary>What the shader calls it.</summary>
    public string mShaderProName = "";
}

public sealed class Map3dHDTextureData
{
    public int mTextureGUID;
    public Texture? mMainTexture;
    public List<Map3dMaterialData> mMap3dMatData = [];
}

/// <summary>A material of the scene that finer pictures are made for.</summary>
public sealed class Map3dHDMaterialData
{
    public int mMaterialGUID;
    public Material? mMainMateria;
    public string[] mShaderProNames = [];
}

/// <summary>Finer pictures for a scene. They come in a package of their own, so that the scene shows before they are there.</summary>
public sealed class Map3DHDTextures : Component
{
    public List<Map3dHDTextureData> mMap3dHDTextureData = [];

    public static void ApplyHDMapTexs(List<Map3dHDTextureData>? mMap3dHDTextureData, Map3dHDMaterialData?[]? map3dHDInfo)
    {
        if (mMap3dHDTextureData is null || map3dHDInfo is null) return;
        var materials = map3dHDInfo.OfType<Map3dHDMaterialData>().DistinctBy(info => info.mMaterialGUID)
            .ToDictionary(info => info.mMaterialGUID);
        foreach (var picture in mMap3dHDTextureData)
        {
            if (picture.mMainTexture is not { } texture) continue;
            foreach (var slot in picture.mMap3dMatData)
            {
                if (materials.TryGetValue(slot.mMaterialGUID, out var info)) info.mMainMateria?.Values.Set(slot.mShaderProName, texture);
            }
        }
    }

    protected override void OnDestroy()
    {
        foreach (var picture in mMap3dHDTextureData) Global.RemoveTexResoure(picture.mMainTexture, true);
        mMap3dHDTextureData.Clear();
    }
}
