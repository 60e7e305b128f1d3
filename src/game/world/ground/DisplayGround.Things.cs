using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>What stands on a map besides its scene: ways out, places to leap from, barriers, effects.</summary>
public partial class DisplayGround
{
    private const string Connections = "MapconnPool";

    /// <summary>Barriers of this map; each is named by its number.</summary>
    public static readonly List<MapBlockItemData> mBlockList = [];

    /// <summary>Barriers that the server holds open.</summary>
    public static readonly List<int> mBlockKeyList = [];

    public void CreateMapObjs()
    {
        ClearMapConnect();
        var story = DisplayMap.IsStoryMap();
        CreateMapConnect(!story);
        if (!story) CreateJumpPoint();
        UpdateBlockKey();
        CreateMapEffect();
        CheckIfShowUIEffect();
        ShowLiveries();
    }

    /// <summary>Nations share a scene; its banners take the colour of the one whose map this is.</summary>
    private void ShowLiveries()
    {
        if (!mMapItem) return;
        var nation = (Global.MapRow?._county ?? 0).ToString();
        var sets = mMapItem.Children.SelectMany(scene => scene.Children).Where(part => part.Name == "liveries");
        foreach (var livery in sets.SelectMany(set => set.Children)) livery.SetActive(livery.Name == nation);
    }

    public void ClearMapConnect() => PoolManager.Instance().RecycleAll(Connections);

    public void CreateMapConnect(bool isCreate)
    {
        if (Map is not { } map) return;
        map.mIsShowPlayerHead = (Global.MapRow?._head_ui ?? 0) == 0;
        if (!isCreate) return;
        foreach (var way in JsonDB.mapconnectDBDict.Values)
        {
            if (way._srcmapid != map.mMap_ID) continue;
            Place(JsonDB.Get_mapinfoDB(way._tomapid)?._mapname ?? "", way._srcmapx, way._srcmapy, DisplayObjectConn.Door);
        }
    }

    public void CreateJumpPoint()
    {
        DisplayMap.mapLeapPointId.Clear();
        foreach (var (id, leap) in JsonDB.jumpmapDBDict)
        {
            if (leap._srcmapid != DisplayMap.mMapName) continue;
            DisplayMap.mapLeapPointId.Add(id);
            foreach (var motion in leap._jumpAniID)
            {
                if (JsonDB.Get_jumpmapdataDB(motion) is not null) Place("", leap._turnplot.X, leap._turnplot.Y, DisplayObjectConn.Leap);
            }
        }
    }

    /// <summary>A barrier that the server holds open isn't seen.</summary>
    public void UpdateBlockKey()
    {
        foreach (var block in mBlockList)
        {
            if (block) block.ShowBlock(!mBlockKeyList.Contains(block.Name.QXToInt()));
        }
    }

    public void CreateMapEffect()
    {
        if (Map is not { } map) return;
        foreach (var placed in Global.MapRow?._mapefffect_id ?? [])
        {
            if (placed._name.Length == 0) continue;
            var name = placed._name.ToLowerInvariant();
            var wanted = new PlacedEffect(name, Floats(placed._pos), Floats(placed._rot), 1, map.mMap_ID);
            Global.netload.LoadGameAsset(name, LoadMapEffectDone, wanted, Tag, sourceLoderType: SourceLoderType.MAP);
        }
    }

    public void LoadMapEffectDone(object? retValue, object? param)
    {
        if (retValue is not Node template || param is not PlacedEffect wanted || Map?.mMap_ID != wanted.mapId) return;
        if (mMapIsThereEffTag.Contains(wanted.name))
        {
            LoggerHelper.Warning("LoadMapEffectDone--->>>场景已存在特效：" + wanted.name);
            return;
        }
        mMapIsThereEffTag.Add(wanted.name);
        var effect = template.Copy(mMapEffectParent);
        var swims = false;
        // Rows say x, z and height.
        var ground = GameRecastManager._instance.Snap(new Vector3(wanted.pos.X, 0, wanted.pos.Y), ref swims) ?? Vector3.Zero;
        effect.LocalPosition = wanted.pos.Z == 0 ? ground : ground with { Y = wanted.pos.Z };
        effect.LocalScale *= wanted.scale;
        effect.LocalAngles = wanted.rot;
    }

    /// <summary>Effects over the whole screen, such as rain: name, duration, pause and delay.</summary>
    public void CheckIfShowUIEffect()
    {
        ClearScreenEffects();
        foreach (var entry in (Global.MapRow?._tipefffect_id ?? "").Split('#'))
        {
            if (entry.Split('|') is not [var name, var duration, var pause, var delay, ..]) continue;
            var shown = Global.ShowUIEffectPanel(name, duration.QXToInt(), pause.QXToInt(), delay.QXToInt(), true);
            if (shown) mMapUIEffectList.Add(shown);
        }
    }

    private void ClearScreenEffects()
    {
        foreach (var effect in mMapUIEffectList)
        {
            if (effect) effect.DestroyNow();
        }
        mMapUIEffectList.Clear();
    }

    private static void Place(string name, float x, float y, int look)
    {
        if (PoolManager.Instance().Spawn(Connections).OrNull()?.Get<DisplayObjectConn>() is { } way) way.SetMapConnData(name, x, y, look);
    }

    private static Vector3 Floats(DBVector3 value) => new(value._value_x, value._value_y, value._value_z);

    private sealed record PlacedEffect(string name, Vector3 pos, Vector3 rot, float scale, string mapId);
}
