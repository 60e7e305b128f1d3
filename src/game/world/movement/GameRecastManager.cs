using System.Numerics;
using RecastNavMap;

namespace Lantern;

/// <summary>
/// The ground that everybody walks on: one navigation file a map, which keeps its number for the whole run. Heights are never
/// taken from the caller, since the ground has one layer.
/// </summary>
public sealed class GameRecastManager : Component
{
    public const string Tag_Swim = "swim";

    private const float StepSize = 2;
    private const float Slop = 0.01f;
    private const int MostHeld = 4;

    public static GameRecastManager? instance;
    public static Vector3 OrigPos;
    public static float NavMeshWidth;
    public static float NavMeshHeight;

    /// <summary>The map has water: who walks into it swims.</summary>
    public static bool mUseMapHeightMeshCollider;
    public static bool IsInSwim;

    public int InitMapId = 1000;
    public int CurrentMapID = 1000;
    public Dictionary<string, int> cacheMapID = [];
    public Node? pathPoint;

    /// <summary>Grounds in memory, the one used last at the end.</summary>
    private readonly List<int> held = [];

    public static GameRecastManager _instance
    {
        get
        {
            if (instance) return instance;
            LoggerHelper.Debug("GameRecastManager Instance");
            instance = new Node(nameof(GameRecastManager)).Add<GameRecastManager>();
            instance.Init();
            return instance;
        }
    }

    public void Init()
    {
        RecastInterface.SetMessageCallBack();
        LoggerHelper.Debug(RecastInterface.RecastHello());
        RecastInterface.Init();
        Application.Quitting += RecastInterface.Finish;
    }

    /// <summary>Reads the ground of the map that the player enters; on failure everything stays as it was.</summary>
    public bool LoadNavMesh(string fileName)
    {
        if (!Load(fileName, "LoadNavMesh--->>>")) return false;
        CurrentMapID = NumberOf(fileName);
        OrigPos = RecastInterface.Module.Origin(CurrentMapID) ?? OrigPos;
        if (RecastInterface.Module.Size(CurrentMapID) is { } size) (NavMeshWidth, NavMeshHeight) = (size.X, size.Y);
        LoggerHelper.Debug($"GameRecastManager-->>getOrigPos:{OrigPos}   NavMeshWidth:{NavMeshWidth} NavMeshHeight:{NavMeshHeight}");
        return true;
    }

    /// <summary>Brings the ground of a map that is only looked at.</summary>
    public void LoadOtherMap(string file)
    {
        LoggerHelper.Debug($"LoadOtherMap------------>>>>>>>>{file}.bin");
        Global.netload.LoadMapVdm(file + ".bin", (result, _) =>
        {
            if (result is not null) LoadOtherNavMesh(file);
        }, file);
    }

    public bool LoadOtherNavMesh(string fileName)
    {
        if (!Load(fileName, "LoadOtherNavMesh--->>>")) return false;
        LoggerHelper.Debug("LoadOtherNavMesh ok!");
        return true;
    }

    /// <summary>The point on the ground, or the nearest place within a step; none where nobody can stand.</summary>
    /// <param name="checkIdSwim">Told whether it is water, on maps that have some.</param>
    public Vector3? Snap(Vector3 pos, ref bool checkIdSwim, bool calculateHeight = true)
    {
        var point = RecastInterface.Module.Nearest(CurrentMapID, pos);
        if (point is { } at && calculateHeight && mUseMapHeightMeshCollider && RecastInterface.Module.Grid(CurrentMapID) is { } ground)
        {
            checkIdSwim = ground.IsWater(at.X, at.Z);
        }
        return point;
    }

    /// <summary>Like <see cref="Snap"/>, as an array.</summary>
    public float[]? fixposition(Vector3 pos, ref bool checkIdSwim, bool calculateHeight) =>
        RecastInterface.ToArray(Snap(pos, ref checkIdSwim, calculateHeight));

    /// <summary>Zero stands for a place where nobody can stand.</summary>
    public Vector3 fixpositionV3(Vector3 pos, bool calculateHeight)
    {
        var swims = false;
        return Snap(pos, ref swims, calculateHeight) ?? Vector3.Zero;
    }

    public float[]? fixpositionMapID(string map_name, Vector3 pos) =>
        cacheMapID.TryGetValue(map_name, out var id) ? RecastInterface.fixposition(id, pos) : null;

    /// <summary>The place with the height of the ground below, also where nobody can walk.</summary>
    public Vector3 getHeight(float x, float z) =>
        new(x, RecastInterface.Module.Grid(CurrentMapID)?.Ground(x, z) ?? 0, z);

    /// <summary>Where a ray meets the ground; none when it goes past the map.</summary>
    public Vector3? Seen(Ray ray, float longest) => RecastInterface.Module.Grid(CurrentMapID)?.Meet(ray.From, ray.Way, longest);

    /// <summary>The way as points, or none when there is no way.</summary>
    public List<Vector3>? FindRoad(Vector3 startPoint, Vector3 endPoint) => Road(CurrentMapID, startPoint, endPoint);

    public List<Vector3>? FindRoadMapID(int mapid, Vector3 startPoint, Vector3 endPoint)
    {
        var road = Road(mapid, startPoint, endPoint);
        if (road is null) LoggerHelper.Error($"找不到路径！mapid={mapid}-->startPoint={startPoint}-->endPoint={endPoint}");
        return road;
    }

    /// <summary>Walks straight ahead; <see cref="getHitPosition"/> then says how far it went.</summary>
    public bool Raycast(Vector3 mePos, Vector3 targetPos) =>
        RecastInterface.Raycast(CurrentMapID, mePos with { Y = 0 }, targetPos with { Y = 0 });

    public float[]? getHitPosition() => RecastInterface.getHitPosition(CurrentMapID);

    public float[]? getOrigPos() => RecastInterface.getOrigPos(CurrentMapID);

    public float[]? getWitdhHeigth() => RecastInterface.getWitdhHeigth(CurrentMapID);

    public bool FreeMap() => Free(CurrentMapID);

    private int NumberOf(string fileName)
    {
        if (cacheMapID.TryGetValue(fileName, out var id)) return id;
        return cacheMapID[fileName] = ++InitMapId;
    }

    private bool Load(string fileName, string note)
    {
        var path = AssetsManager.instance.LocalPath($"{AssetsManager.data_vdm}{fileName}.bin");
        LoggerHelper.Debug(note + path);
        var id = NumberOf(fileName);
        if (!held.Remove(id) && !RecastInterface.LoadMap(id, path)) return false;
        held.Add(id);
        if (held.Count > MostHeld) Free(held.Find(oldest => oldest != CurrentMapID));
        return true;
    }

    private bool Free(int id) => held.Remove(id) && RecastInterface.FreeMap(id);

    private static List<Vector3>? Road(int map, Vector3 start, Vector3 end)
    {
        if (!RecastInterface.FindPath(map, start with { Y = 0 }, end with { Y = 0 })) return null;
        if (!RecastInterface.Smooth(map, StepSize, Slop)) return null;
        return RecastInterface.Module.Road(map)?.ToList() ?? [];
    }
}
