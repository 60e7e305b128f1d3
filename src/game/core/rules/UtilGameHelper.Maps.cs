namespace Lantern;

public static partial class UtilGameHelper
{
    /// <summary>On the ground of a nation that is neither the own one nor its ally.</summary>
    public static bool IsEnermyCountryInMap(string map_id) =>
        JsonDB.Get_mapinfoDB(map_id) is { } map && !IsFriendly(map._county);

    /// <summary>The nation and its map. Where the map's own name begins with that of the nation, this is enough.</summary>
    public static string NameWithNation(mapinfoDB map, string between = "-") =>
        JsonDB.Get_country_baseDB(map._county)?._name is { } nation && !map._mapname.StartsWith(nation, StringComparison.Ordinal)
            ? nation + between + map._mapname : map._mapname;

    /// <summary>An object on the current map that belongs to the own nation or its ally.</summary>
    public static bool IsSameCountryOrAllyCountry(string id) =>
        Global.mInterClient.OrNull()?.mMap.mGhosts.GetValueOrDefault(id) is { mNation: > 0 } ghost && IsFriendly(ghost.mNation);

    /// <summary>The ways out of a map.</summary>
    public static List<InterMapConn> GetMapConn(string map_id)
    {
        var exits = new List<InterMapConn>();
        foreach (var exit in JsonDB.mapconnectDBDict.Values.Where(exit => exit._srcmapid == map_id))
        {
            var named = exit._tomapid.Length > 0 && JsonDB.Get_mapinfoDB(exit._tomapid) is { _mapname.Length: > 0 };
            exits.Add(new InterMapConn
            {
                mMapID = map_id,
                mFromX = exit._srcmapx,
                mFromY = exit._srcmapy,
                mDesMapID = named ? exit._tomapid : null,
                mDesMapName = named ? JsonDB.Get_mapinfoDB(exit._tomapid)!._mapname : null,
                mDesX = exit._tomapx,
                mDesY = exit._tomapy,
                mSize = exit._point,
                mNeedLevel = LevelFor(exit._tomapid),
            });
        }
        return exits;
    }

    /// <summary>Those that maps show by name.</summary>
    public static List<InterMapMiniNpc> GetMapNpc(string map_id) =>
    [
        .. JsonDB.npcgenDBDict.Where(npc => npc.Value._t_map == map_id && npc.Value._name_show != "1").Select(npc => new InterMapMiniNpc
        {
            mMapID = map_id,
            mNpcName = npc.Value._t_name,
            mNpcDefId = npc.Key,
            mX = npc.Value._t_pos._key,
            mY = npc.Value._t_pos._value,
        }),
    ];

    private static bool IsFriendly(int nation) => Own is { } own && (nation == own.mNation || nation == own.mAllyNation);

    private static int LevelFor(string map) => map.Length == 0
        ? 0
        : JsonDB.worldmapDBDict.Values.FirstOrDefault(row => row._srcmapid == map)?._need_level ?? 0;
}
