using System.Numerics;

namespace Lantern;

/// <summary>Which way out leads on. Maps are joined by ways of one direction, and by people who take one along.</summary>
public static partial class DisplayMap
{
    /// <summary>Sets out for the way out that leads there; false when there is none.</summary>
    public static bool GotoNearConnect(string target_mapid)
    {
        if (mTarget is not { Destroyed: false } player || Map is not { mMap_ID.Length: > 0 } map || target_mapid.Length == 0) return false;
        var direct = Nearest(WaysFrom(map.mMap_ID).Where(way => way._tomapid == target_mapid && IsOpen(target_mapid)));
        // A way out with a place below zero is only there for the server.
        if (direct is { X: >= 0 } exit)
        {
            SetOut(player);
            player.AutoGoToNavPos(new Vector3(exit.X, 0, exit.Y), Arrived);
            return true;
        }
        var road = CarriersTo(target_mapid).LastOrDefault() is { } carrier ? GetNextMapPos(map.mMap_ID, carrier._t_place, []) : [];
        if (road.Count == 0) road = GetNextMapPos(map.mMap_ID, target_mapid, []);
        if (road.Count < 2)
        {
            LoggerHelper.Debug("找不到能到目的地的传送点或车夫==TargetMapId==" + target_mapid);
            return false;
        }
        SetOut(player);
        player.AutoGotoNavPosHasDis(road[0], road[1], Arrived);
        return true;
    }

    /// <summary>The first way out on the road from one map to another; empty when there is no road.</summary>
    /// <param name="has_check_mapid_list">Maps that have been searched; grows.</param>
    public static List<float> GetNextMapPos(string cur_mapid, string target_mapid, List<string> has_check_mapid_list)
    {
        var direct = new List<mapconnectDB>();
        var roundabout = new List<mapconnectDB>();
        foreach (var way in WaysFrom(cur_mapid))
        {
            if (has_check_mapid_list.Contains(way._tomapid) || !IsOpen(way._tomapid)) continue;
            if (way._tomapid == target_mapid)
            {
                direct.Add(way);
                continue;
            }
            has_check_mapid_list.Add(cur_mapid);
            if (GetNextMapPos(way._tomapid, target_mapid, has_check_mapid_list).Count > 0) roundabout.Add(way);
        }
        return (Nearest(direct) ?? Nearest(roundabout)) is { } exit ? [exit.X, exit.Y] : [];
    }

    private static IEnumerable<mapconnectDB> WaysFrom(string map) => JsonDB.mapconnectDBDict.Values.Where(way => way._srcmapid == map);

    /// <summary>There is such a map, and the player may enter it.</summary>
    private static bool IsOpen(string map) => JsonDB.Get_mapinfoDB(map) is { } row && Me?.mLevel >= row._need_level;

    /// <summary>No way out leads there, but somebody on this map takes people along: to him, and on from there by himself.</summary>
    private static bool GoToCarrier(Player3DMain player, FindCountryType kind)
    {
        var carrier = CarriersTo(mLastFindMap).LastOrDefault(person => person._t_place == Map?.mMap_ID);
        if (carrier is null || JsonDB.Get_npcgenDB(carrier._t_id) is not { } stand) return false;
        lastEnermyCountryLoadData = new RoadData(mLastFindMap, mLastFindTargetName, mLastFindMapX, mLastFindMapY, kind);
        (mLastFindMap, mLastFindTargetName) = (stand._t_map, $"{carrier._t_id}");
        (mLastFindMapX, mLastFindMapY) = (stand._t_pos._key, stand._t_pos._value);
        GoToTarget(player);
        return true;
    }

    /// <summary>
    /// People of the target's nation who take one there. The kind of their list stands before its maps, as in "2#reedmarsh|mistfall".
    /// </summary>
    private static IEnumerable<npcdefDB> CarriersTo(string map) =>
        from person in JsonDB.npcdefDBDict.Values
        where person._is_map_npc is not ("" or "0") && person._is_map_npc.Split('#', '|', ';').Contains(map)
            && JsonDB.Get_mapinfoDB(person._t_place) is { } place && place._county == JsonDB.Get_mapinfoDB(map)?._county
        select person;

    private static Vector2? Nearest(IEnumerable<mapconnectDB> ways)
    {
        var here = mTarget ? new Vector2(mTarget.GetTransformX(), mTarget.GetTransformZ()) : default;
        var exits = ways.Select(way => (Vector2?)new Vector2(way._srcmapx, way._srcmapy));
        return exits.MinBy(exit => Vector2.Distance(here, exit!.Value));
    }
}
