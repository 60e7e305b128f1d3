namespace Lantern;

/// <summary>What kind of map this is, and what special places it has.</summary>
public static partial class DisplayMap
{
    private const string Story = "story";
    private const float LeapRange = 1;

    private static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    public static bool IsStoryMap() => Map?.mMap_ID.Contains(Story) == true;

    /// <summary>The map is the story's version of the last one, or the other way round.</summary>
    public static bool IsStoryMapSame() =>
        Map is { mLastMap_ID: { } last } map && map.mMap_ID.Replace(Story, "") == last.Replace(Story, "");

    /// <summary>Both maps share their scene. A session that has ended has neither, and keeps none.</summary>
    public static bool IsSameMapVdm() => Map is { mMapFile.Length: > 0 } map && map.mMapFile == map.mLastMapFile;

    /// <summary>The place from which one leaps here; -1 for none.</summary>
    public static int IsLeapPoint(float x, float z)
    {
        foreach (var id in mapLeapPointId)
        {
            if (JsonDB.Get_jumpmapDB(id) is { } row && CalPointDistance(x, z, row._turnplot.X, row._turnplot.Y) < LeapRange) return id;
        }
        return -1;
    }

    public static bool IsLeapEndPoint(float x, float z, int endpointid) =>
        JsonDB.Get_jumpmapDB(endpointid) is { } row && CalPointDistance(x, z, row._donwplot.X, row._donwplot.Y) < LeapRange;

    /// <summary>For scripts: a map where no skills may be used.</summary>
    public static bool IsMapLimitUseSkill(bool showTip) => false;

    /// <summary>For scripts: places where nobody is attacked.</summary>
    public static bool IsInSafeArea(float x, float y) => false;
}
