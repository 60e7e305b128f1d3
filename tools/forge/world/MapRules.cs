namespace Lantern.Forge;

/// <summary>Maps, and the ways between them.</summary>
internal static class MapRules
{
    /// <summary>The client takes a map with one of these in its id for a place with rules of its own.</summary>
    private static readonly string[] Meanings =
    [
        "story", "dqz", "dfdj", "ghz", "lxmk", "jjc", "bjxc", "bianjingxd", "supremeboss", "kfzc", "crosswar", "crossfightwar",
        "huanjtz", "kfrw", "mwmk", "zysx", "_", "#",
    ];

    private static readonly char[] Digits = [.. "0123456789"];

    public static IEnumerable<string> Faults(World world)
    {
        foreach (var (id, map) in world.Maps.Where(map => map.Value._vdm.Length > 0))
        {
            if (MapPlans.All.ContainsKey(map._vdm) && map._ostraname == "scene_" + map._vdm) continue;
            yield return $"{world.PlaceOf("mapinfo", id)}: there is no ground {map._vdm} with the scene {map._ostraname}";
        }
        var ways = world.Asset.mapconnectDBPairList;
        foreach (var (id, map) in world.Maps.Where(map => world.IsPlaced("mapinfo", map.Key)))
        {
            var where = world.PlaceOf("mapinfo", id);
            // The word alone, or numbered, means to be such a place.
            var isMeant = Meanings.Contains(id.TrimEnd(Digits));
            var isTaken = !isMeant && Meanings.Any(id.Contains);
            if (isTaken) yield return $"{where}: the id {id} holds a character or word with a meaning of its own";
            (string, string)[] texts = [("mapname", map._mapname), ("vdm", map._vdm), ("ostraname", map._ostraname), ("di", map._di)];
            foreach (var fault in World.Empty(where, texts)) yield return fault;
            foreach (var fault in world.Point(where, id, map._trans_x, map._trans_y)) yield return fault;
            // A map that only a panel leads to is left by its button.
            if (map._show_leave == 0 && ways.TrueForAll(way => way.Value._tomapid != id)) yield return $"{where}: nobody gets there";
        }
        foreach (var way in ways)
        {
            foreach (var fault in Way(world, world.PlaceOf("mapconnect", way.Key), way.Value)) yield return fault;
        }
    }

    private static IEnumerable<string> Way(World world, string where, mapconnectDB way)
    {
        foreach (var fault in world.Point(where, way._srcmapid, way._srcmapx, way._srcmapy)) yield return fault;
        foreach (var fault in world.Point(where, way._tomapid, way._tomapx, way._tomapy)) yield return fault;
        var others = world.Asset.mapconnectDBPairList.Select(pair => pair.Value).Where(other => other._srcmapid == way._tomapid).ToList();
        if (others.TrueForAll(other => other._tomapid != way._srcmapid)) yield return $"{where}: there is no way back from {way._tomapid}";
        foreach (var other in others)
        {
            var apart = Math.Max(Math.Abs(way._tomapx - other._srcmapx), Math.Abs(way._tomapy - other._srcmapy));
            if (apart <= other._point + 2) yield return $"{where}: ends inside exit {other._conn_id}, which leads on at once";
        }
    }
}
