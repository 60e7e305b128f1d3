using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Lantern;

namespace RecastNavMap;

/// <summary>The path finder as scripts and the game know it: numbered maps, points as arrays of three floats.</summary>
public static class RecastInterface
{
    public const string RecastDLL = "RecastNavMesh";

    /// <summary>Where the last path began and ended, on the ground.</summary>
    public static Vector3 SPos, EPos;

    public delegate void callBackHandler(string message);

    public enum dtStatus : uint
    {
        DT_FAILURE = NavStatus.Failure,
        DT_SUCCESS = NavStatus.Success,
        DT_IN_PROGRESS = NavStatus.InProgress,
        DT_STATUS_DETAIL_MASK = 0x00FFFFFF,
        DT_WRONG_MAGIC = 0x1,
        DT_WRONG_VERSION = 0x2,
        DT_OUT_OF_MEMORY = 0x4,
        DT_INVALID_PARAM = NavStatus.InvalidParameter,
        DT_BUFFER_TOO_SMALL = 0x10,
        DT_OUT_OF_NODES = 0x20,
        DT_PARTIAL_RESULT = 0x40,
        DT_ALREADY_OCCUPIED = 0x80,
        DT_COORD_INVALID = 0x2000,
    }

    public static INavModule Module { get; set; } = new NavModule();

    public static void SetMessageCallBack() => Module.SetMessageCallback(new callBackHandler(localFun).Invoke);

    public static void localFun(string message) => LoggerHelper.Warning(message);

    public static string RecastHello() => Module.Hello();

    public static bool Init() => Module.Start();

    public static void Finish() => Module.End();

    public static bool LoadMap(int id, string? path) => !string.IsNullOrEmpty(path) && Module.LoadMap(id, path);

    public static bool FreeMap(int id) => Module.FreeMap(id);

    public static float[]? getOrigPos(int id) => ToArray(Module.Origin(id));

    public static float[]? getWitdhHeigth(int id) => Module.Size(id) is { } size ? [size.X, size.Y] : null;

    public static float[]? fixposition(int id, Vector3 pos) => ToArray(Module.Nearest(id, pos));

    public static bool FindPath(int id, Vector3 start, Vector3 end)
    {
        SPos = OnGround(id, start);
        EPos = OnGround(id, end);
        var status = Module.FindPath(id, SPos, EPos);
        return !dtStatusFailed(status) && !dtStatusInProgress(status);
    }

    public static bool Smooth(int id, float stepSize, float slop) => Module.Smooth(id, stepSize, slop);

    public static bool Raycast(int id, Vector3 from, Vector3 to)
    {
        var status = Module.Raycast(id, from, to);
        if (dtStatusFailed(status)) return false;
        if (!dtStatusInProgress(status)) return true;
        LoggerHelper.Error($"错误:Recast寻路 Error：寻路尚未结束! - MapId:{id}");
        return false;
    }

    public static float[]? getHitPosition(int id) => ToArray(Module.Hit(id));

    public static int[]? GetPathPoly(int id, out int count)
    {
        var cells = Module.PathCells(id);
        count = cells?.Count ?? 0;
        return cells?.ToArray();
    }

    /// <summary>Three floats a point.</summary>
    public static float[]? GetPathSmooth(int id, out int count)
    {
        var road = Module.Road(id);
        count = road?.Count ?? 0;
        return road?.SelectMany(point => new[] { point.X, point.Y, point.Z }).ToArray();
    }

    public static bool dtStatusSucceed(uint status) => (status & NavStatus.Success) != 0;

    public static bool dtStatusFailed(uint status) => (status & NavStatus.Failure) != 0;

    public static bool dtStatusInProgress(uint status) => (status & NavStatus.InProgress) != 0;

    public static bool dtStatusDetail(uint status, uint detail) => (status & detail) != 0;

    [return: NotNullIfNotNull(nameof(point))]
    internal static float[]? ToArray(Vector3? point) => point is { } at ? [at.X, at.Y, at.Z] : null;

    private static Vector3 OnGround(int id, Vector3 point) =>
        Module.Nearest(id, point) is { } ground ? point with { Y = ground.Y } : point;
}
