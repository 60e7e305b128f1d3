/*
 * Finds a way between two nodes on the navigation map and marks each of its points with a copy of
 * a node. FindRoad runs when Q is pressed and replaces the markers of the last search, which it
 * keeps in pathPointList. Apart from that, every frame checks the ground under the start, and
 * OnCreate fills the shared folder paths.
 */
using System.Numerics;
using RecastNavMap;

namespace Lantern;

/// <summary>Draws the road between two nodes when Q is pressed.</summary>
public sealed class @testmap : Component
{
    private const int Map = 1000;

    public static string PLATFORM_PATH = "";
    public static string PLATFORM_SERVER_PATH = "";
    public static string APP_PATH_D = "";
    public static string STREAM_PLATFORM_PATH_D = "";
    public static string STREAM_PATH_D = "";
    public static string STREAM_PLATFORM_PATH = "";
    public static string ASSET_CACHE_NAME_D = "cache/";
    public static string DEFAULT_ASSET_CACHE_NAME = "cache";

    public Node? startPoint;
    public Node? endPoint;

    /// <summary>Copied to every point of the road.</summary>
    public Node? pathPoint;
    public List<Node> pathPointList = [];

    /// <summary>The start stands on the ground, and whether that is water.</summary>
    public bool isOk;
    public bool checkIdSwim;

    public void FindRoad()
    {
        // The old markers go before anything is checked, so a search that fails or lacks a node
        // leaves none on the map.
        foreach (var marker in pathPointList) marker.Destroy();
        pathPointList.Clear();
        if (!startPoint || !endPoint || !pathPoint) return;
        if (!RecastInterface.FindPath(Map, startPoint.Position, endPoint.Position))
        {
            Log.Error("找不到路径！");
            return;
        }
        // FindPath only says whether there is a way. The points are smoothed and read from the
        // module under the same map number, so the three calls must keep this order.
        if (!RecastInterface.Smooth(Map, 2, 0.01f) || RecastInterface.Module.Road(Map) is not { } road) return;
        Log.Plain("smoothcount-->>" + road.Count);
        foreach (var point in road)
        {
            Log.Plain($"{point.X},{point.Y},{point.Z}");
            var marker = pathPoint.Copy();
            // Clears the rotation that the copy took from pathPoint, then moves it to the point in
            // world space.
            marker.LocalAngles = Vector3.Zero;
            marker.Position = point;
            pathPointList.Add(marker);
        }
    }

    protected override void OnCreate()
    {
        PLATFORM_PATH = "and/";
        APP_PATH_D = Application.Machine.PersistentFolder + "/";
        STREAM_PATH_D = Application.Machine.PackagedFolder + "/";
        // Joined from the two values above, so both must be set first: a packaged folder "/data"
        // gives "/data/and/".
        STREAM_PLATFORM_PATH_D = STREAM_PATH_D + PLATFORM_PATH;
    }

    protected override void OnUpdate()
    {
        if (Ui.Input.WentDown((Key)'q')) FindRoad();
        // No result from Snap means that the start does not stand on the ground. Without a start
        // node both flags keep their last values.
        if (startPoint) isOk = GameRecastManager._instance.Snap(startPoint.Position, ref checkIdSwim) is not null;
    }
}
