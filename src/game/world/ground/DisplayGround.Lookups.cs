using System.Numerics;

namespace Lantern;

/// <summary>Small questions about tables and the current map.</summary>
public partial class DisplayGround
{
    private const int SaddleHeight = 80;
    private const int NameAbove = 100;

    public static bufftriggerDB? GetBufftriggerDB(int buffType, int level)
    {
        var key = bufftriggerKey(buffType, level);
        if (buffsDic.TryGetValue(key, out var row)) return row;
        LoggerHelper.Debug("bufftriggerDB表没有key: " + key);
        return null;
    }

    /// <summary>How high one sits on it, in hundredths.</summary>
    public static int GetMountingY(int modelID, int gender) => OfRider(modelID, gender, row => row._yHeight) ?? SaddleHeight;

    /// <summary>How much higher the name of its rider stands.</summary>
    public static int GetMountingNameY(int modelID, int gender) => OfRider(modelID, gender, row => row._nameHeight) - NameAbove ?? 0;

    /// <summary>For scripts: whether a place lies on the map.</summary>
    public static bool isInMap(float x, float y) => true;

    public bool isSYZB() => Global.GetMapID().Contains(Maps.ImmortalWar);

    /// <summary>For scripts: places that heal.</summary>
    public List<MapHealDB> GetMapHealRingDef(string mapID) => [];

    public shop_itemDB? GetShopItem(int itemID) => JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._itemid == itemID);

    public plant_posDB? GetPlantPosDef(string modelName) => plantPosDefDic.GetValueOrDefault(modelName);

    /// <summary>There is a way to monsters from where the player came in.</summary>
    public bool ContainsMapMonsterMap(string mapID) => WayFromEntrance(mapID) is not null;

    public List<Vector2>? GetMapMonsterList(string mapID) => WayFromEntrance(mapID);

    private static List<Vector2>? WayFromEntrance(string map)
    {
        foreach (var (key, way) in mapFindMonsterDic.GetValueOrDefault(map) ?? [])
        {
            if (DisplayMap.CheckMapFindMonsterKey(DisplayMap.mEnterMapX, DisplayMap.mEnterMapY, key) != 0) return way;
        }
        return null;
    }

    private static int? OfRider(int model, int gender, Func<mounting_yDB, int[]> column)
    {
        if (model is 0 or -1 || gender is not (200 or 201) || JsonDB.Get_mounting_yDB(model) is not { } row) return null;
        return column(row) is { Length: >= 2 } heights ? heights[gender - 200] : null;
    }
}
