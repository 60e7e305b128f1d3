/*
 * Takes a map from known ground to a finished scene, and clears it away again. processVDMOK
 * requests the scene, or goes straight to Finish if the old one stays; Load3DMapModel places the
 * scene that arrives and then calls Finish, which creates the objects and closes the loading
 * screen. mCanCreateMapItemTag says that a scene has yet to be requested, and awaitsScene holds
 * CloseLoading back until the answer comes. ResetMapState and CleanMap make ready for the next
 * map.
 */
using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>From the ground that people walk on to the whole scene.</summary>
public partial class DisplayGround
{
    private const string Tag = "map3d";

    private bool awaitsScene;

    /// <summary>The ground is there, or has turned out to be of no use.</summary>
    public void processVDMOK(object? param)
    {
        // The table holds hundredths: 30 gives a near plane of 0.3.
        minDistanceAngle = (JsonDB.Get_camera_configDB("CameraNearClipPlane")?._var).QXToFloat() / 100;
        if (Map is not { } map) return;
        if (!InterSource.NetLoaderMapData.mapdata)
        {
            LoggerHelper.Warning("processVDMOK---->>displayMapData is null!" + DisplayMap.mMapName);
            GiveUp();
            return;
        }
        // Ground that belongs to another map is only logged. Unlike missing ground it doesn't send
        // the player to the login, and the loading state stays untouched.
        if (DisplayMap.mMapName != map.mMapFile)
        {
            LoggerHelper.Warning("processVDMOK---->>名字不对应" + DisplayMap.mMapName);
            return;
        }
        if (CheckNeedNavigate()) HookController.fubenNavigate.NeedNavigate();
        else HookController.fubenNavigate.NoNavigate();
        initflag = GroundKnown;
        OpenEyes(true);
        if (Node.Get<Camera>() is { } camera) (camera.Orthographic, camera.Near, camera.Far) = (false, minDistanceAngle, farClipPlane);
        // The tag is false after a scene was requested, and ResetMapState raises it only for a map
        // with another scene. So here the scene that already stands is used again.
        if (!mCanCreateMapItemTag) Finish();
        else if (SceneOfMap() is { } scene)
        {
            mCanCreateMapItemTag = false;
            // Set before the request: if the callback ran at once and this came after it,
            // awaitsScene would stay true and CloseLoading would keep returning early.
            awaitsScene = true;
            Global.netload.LoadGameAsset(scene, Load3DMapModel, scene, Tag, sourceLoderType: SourceLoderType.MAP, always: true);
            LoadSubMapAndHDTexture();
        }
        else CloseLoading(false);
        DisplayMap.TheInit();
    }

    public bool CheckNeedNavigate() => Map is { } map && ContainsMapMonsterMap(map.mMap_ID);

    public void Load3DMapModel(object? retVal, object? param)
    {
        // An answer for a scene that the current map doesn't use is dropped and leaves awaitsScene
        // alone, since the right one may still be on its way.
        if (param is not string scene || SceneOfMap() != scene) return;
        // Cleared even if the load failed and retVal is no node; otherwise the cover would never
        // go.
        awaitsScene = false;
        GameTimeWatchLog.GameEnterMapWatchStop();
        if (retVal is Node template && !mMapIsThereTerrainTag.Contains(scene))
        {
            mMapIsThereTerrainTag.Add(scene);
            ShowScene(template);
        }
        else if (retVal is Node) LoggerHelper.Warning("LoadMapEffectDone--->>>场景已存在" + scene);
        // People can walk on a ground that nobody sees, and get off it again.
        Finish();
    }

    /// <summary>Whatever is left of the last map's loads is of no use to a map with another scene.</summary>
    public void ResetMapState()
    {
        // With the same scene the tag stays down, and running loads and queued details are kept.
        if (DisplayMap.IsSameMapVdm()) return;
        mCanCreateMapItemTag = true;
        clearLoad();
        ForgetDetails();
    }

    public void clearLoad()
    {
        Loader.Instance.ClearQueue((int)SourceLoderType.MAP);
        Loader.Instance.ClearAllManaged(false);
    }

    /// <param name="is_same_map">The next map has the same scene, which stays.</param>
    public void CleanMap(bool is_same_map)
    {
        initflag = Unknown;
        awaitsScene = false;
        LoggerHelper.Debug($"CleanMap {Map?.mLastMapFile} {Map?.mMapFile}");
        showNewPlayerTipsCoro?.Stop();
        DisplayMap.mMapName = "";
        List<Node> gone = [];
        // A raised tag means that a scene will be loaded even for the same map, so the old terrain
        // has to go or two copies would stand in one place.
        if (!is_same_map || mCanCreateMapItemTag) CleanMapTerrain(gone);
        if (!is_same_map)
        {
            if (mMapEffectParent) gone.AddRange(mMapEffectParent.Children);
            mMapIsThereEffTag.Clear();
        }
        // Nodes are gathered first and destroyed afterwards, so the lists of children don't change
        // while they are read.
        foreach (var node in gone) node.Destroy();
        mMapIsThereTerrainTag.Clear();
        ClearScreenEffects();
        ClearRoadEffect();
    }

    private void CleanMapTerrain(List<Node> gone)
    {
        if (mMapItem) gone.AddRange(mMapItem.Children);
    }

    private void ShowScene(Node template)
    {
        if (!mMapItem) return;
        mMapItem.QXReset();
        var scene = template.Copy(mMapItem);
        scene.QXReset();
        scene.Name = template.Name;
        Layers.SetAll(scene, Layers.NumberOf("Map"));
        mPrefabLightmapData = scene.Get<PrefabLightmapData>();
        if (scene.Get<Map3DData>() is { } data)
        {
            (DisplayMap.mOstraWidth, DisplayMap.mOstraHeight) = (data._widthNum, data._heightNum);
            GameRecastManager.mUseMapHeightMeshCollider = data.useMapHeightMeshCollider;
        }
        // Has to follow the setting of mPrefabLightmapData, without which the call returns at once
        // and details that came early stay unmerged.
        ApplyMap3DHDTextures();
    }

    private void Finish()
    {
        // Comes first because CloseLoading sets the heights of what is in mLayerMid by then.
        CreateMapObjs();
        CloseLoading(false);
    }

    /// <summary>Without a ground there is no map: better back to the login than in front of a cover for ever.</summary>
    private static void GiveUp()
    {
        Global.Alert(Global.GetTip("MAP_WITHOUT_GROUND"));
        MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, false);
    }

    /// <summary>
    /// Not a silent lookup: if the map's row or its scene name is missing, it alerts with a text
    /// for each case and returns null. Without a current map it returns null quietly.
    /// </summary>
    private static string? SceneOfMap()
    {
        if (Map is not { } map) return null;
        var missing = Global.MapRow is null ? "获取不到地图配置，请检查" : "获取不到地图ostraname配置，请检查";
        if (Global.MapRow is { _ostraname.Length: > 0 } row) return row._ostraname;
        Global.Alert(missing + map.mMap_ID);
        return null;
    }
}
