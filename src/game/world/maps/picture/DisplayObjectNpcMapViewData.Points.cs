using System.Numerics;
using Lantern;

namespace DataLibrary;

/// <summary>Who and what is on the map.</summary>
public sealed partial class DisplayObjectNpcMapViewData
{
    private const int Monsters = 0;
    private const int People = 1;
    private const int WaysOut = 2;

    public readonly List<MiniMapNpcPointData> mConnPointList = [];

    private readonly List<MiniMapNpcPointData> shown = [];

    public void ShowNPCPointType(object? type)
    {
        if (!m_data) return;
        mShowType = type is int kind ? kind : -1;
        // Otherwise they are drawn with the picture.
        if (mCurMapTexture is not null) ShowNPCPoint();
    }

    public void ShowNPCPoint()
    {
        foreach (var point in shown) point.Node.Destroy();
        shown.Clear();
        if (!m_data) return;
        if (mShowType == People) ShowPeople();
        else if (mShowType != WaysOut) ShowMonsters(everyName: mShowType != Monsters);
        MapNames.Spread([.. mConnPointList.Where(exit => exit.Node.ActiveSelf), .. shown], Size, m_data.playerTranParent);
    }

    public List<InterMapConn> GetMapConn() => UtilGameHelper.GetMapConn(curShowMapId);

    /// <summary>Who can be met on a map; here as the server has told it.</summary>
    public static List<InterMapMiniNpc> PeopleOf(string map)
    {
        var told = map == Global.GetMapID() ? Global.mInterClient.OrNull()?.mMap.mMiniNpc : null;
        return told is { Count: > 0 } ? told : UtilGameHelper.GetMapNpc(map);
    }

    /// <summary>Where monsters of a kind live on a map.</summary>
    public static IEnumerable<Vector2> PlacesOf(handbook_seedeDB seed, Func<string, bool> isMap)
    {
        foreach (var place in seed._pos.Split(';'))
        {
            if (place.Split('_') is [var map, var x, var z, ..] && isMap(map)) yield return new Vector2(x.QXToFloat(), z.QXToFloat());
        }
    }

    private void ShowExits()
    {
        var exits = GetMapConn();
        for (var i = 0; i < Math.Max(exits.Count, mConnPointList.Count); i++)
        {
            if (i == mConnPointList.Count) mConnPointList.Add(NewPoint("conn"));
            mConnPointList[i].Node.SetActive(i < exits.Count);
            if (i >= exits.Count) continue;
            var exit = exits[i];
            Describe(mConnPointList[i], new MapPoint { type = WaysOut, name = exit.mDesMapName, pos = new(exit.mFromX, exit.mFromY) });
        }
    }

    private void ShowPeople()
    {
        foreach (var person in PeopleOf(curShowMapId))
        {
            Add("npc", new MapPoint { type = People, name = person.DDNpcName, defId = person.mNpcDefId, pos = new(person.mX, person.mY) });
        }
    }

    /// <summary>Maps that are the same land in different nations have the same monsters.</summary>
    private void ShowMonsters(bool everyName)
    {
        var families = JsonDB.CountryMapDBDict.Values.Select(row => row._sameNameDiffCountry.Split(';'));
        var alike = everyName ? families.FirstOrDefault(maps => maps.Contains(curShowMapId)) : null;
        foreach (var seed in JsonDB.handbook_seedeDBDict.Values)
        {
            foreach (var place in PlacesOf(seed, map => map == curShowMapId || alike?.Contains(map) == true))
            {
                var name = everyName || seed._show_name == 1 ? seed._name : "";
                Add("monster", new MapPoint { type = Monsters, name = name, monsterType = seed._type.ToString(), pos = place });
            }
        }
    }

    private void Add(string kind, MapPoint point)
    {
        shown.Add(NewPoint(kind));
        Describe(shown[^1], point);
    }

    private MiniMapNpcPointData NewPoint(string kind)
    {
        var node = m_data!.mMapNpcPoint.Copy(m_data.ItemMyTransform);
        node.Name = kind;
        node.SetActive(true);
        return node.Need<MiniMapNpcPointData>();
    }

    private void Describe(MiniMapNpcPointData point, MapPoint what)
    {
        var place = ParseOrvelToTexturePos(what.pos.X, what.pos.Y);
        point.Node.LocalPosition = new Vector3(place, PointDepth);
        // Away from the middle, where most people stand.
        what.rot = place.X < Size.X / 2 ? "left" : "right";
        point.InitData(what);
    }
}
