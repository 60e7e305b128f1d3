/*
 * Loads the detail packages listed for the current map and merges them into its scene.
 * LoadSubMapAndHDTexture requests them, and the callback copies each one under mMapItem and queues
 * it in waitingDetails. ApplyMap3DHDTextures works off that queue once mPrefabLightmapData is set,
 * which is why ShowScene calls it too. ForgetDetails drops the queue when the next map has another
 * scene.
 */
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Finer pictures for the scene. Scene and pictures come in any order; whichever is last puts them together.</summary>
public partial class DisplayGround
{
    public PrefabLightmapData? mPrefabLightmapData;
    public List<PrefabLightmapDataItem> mPrefabLightmapDataItem = [];
    public List<Map3DHDTextures> mMap3DHDTextures = [];

    /// <summary>The last of them, and those that the scene doesn't have yet.</summary>
    public Node? mHdTextureGameObject;
    private readonly List<Node> waitingDetails = [];

    public void LoadSubMapAndHDTexture()
    {
        if (DisplayMap.mMapName is not { } map || JsonDB.Get_map_cdnDB(map) is not { } row) return;
        mPrefabLightmapDataItem.Clear();
        mMap3DHDTextures.Clear();
        foreach (var package in row._depe_res)
        {
            Global.netload.LoadGameAsset(package, LoadSubMapHDTextureDone, map, Tag, sourceLoderType: SourceLoderType.MAP);
        }
    }

    public void LoadSubMapHDTextureDone(object? retVal, object? param)
    {
        // The map's name travelled with the request as param. CleanMap empties mMapName, so a
        // package that arrives after the map was left no longer matches and is dropped.
        if (retVal is not Node template || param as string != DisplayMap.mMapName || !mMapItem) return;
        if (mMapIsThereTerrainTag.Contains(template.Name))
        {
            LoggerHelper.Warning("LoadMapEffectDone--->>>场景已存在" + template.Name);
            return;
        }
        // Load3DMapModel keeps scene names in this same set, so a package named like the scene
        // would be refused as well.
        mMapIsThereTerrainTag.Add(template.Name);
        mHdTextureGameObject = template.Copy(mMapItem);
        mHdTextureGameObject.QXReset();
        waitingDetails.Add(mHdTextureGameObject);
        ApplyMap3DHDTextures();
    }

    public void ApplyMap3DHDTextures()
    {
        // Without the scene's light data the details stay queued for the next call.
        if (!mPrefabLightmapData) return;
        foreach (var detail in waitingDetails)
        {
            // A queued copy may be destroyed before its turn, for instance with the terrain in
            // CleanMap, which doesn't empty this queue.
            if (!detail) continue;
            if (detail.Get<PrefabLightmapDataItem>() is { } item) mPrefabLightmapDataItem.Add(item);
            SetMapLightmap(detail);
            if (detail.Get<Map3DHDTextures>() is not { } textures) continue;
            mMap3DHDTextures.Add(textures);
            Map3DHDTextures.ApplyHDMapTexs(textures.mMap3dHDTextureData, mPrefabLightmapData.m_Map3dHDInfo);
            // The list also holds items of packages merged earlier, so new textures reach those
            // details too.
            foreach (var part in mPrefabLightmapDataItem) Map3DHDTextures.ApplyHDMapTexs(textures.mMap3dHDTextureData, part.m_Map3dHDInfo);
        }
        waitingDetails.Clear();
    }

    public void SetMapLightmap(Node go)
    {
        if (mPrefabLightmapData && go.Get<PrefabLightmapDataItem>() is { } item) item.Init(mPrefabLightmapData);
    }

    private void ForgetDetails()
    {
        mPrefabLightmapData = null;
        mHdTextureGameObject = null;
        waitingDetails.Clear();
    }
}
