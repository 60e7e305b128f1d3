/*
 * Keeps loaded maps under ids that the caller chooses and answers questions about ways over them.
 * FindPath stores its two ends and the cells it found beside the map, Smooth turns these into a
 * road, and Raycast stores the place where it stopped; the getters hand out what was stored last.
 * Smooth therefore needs a successful FindPath on the same id first. An unknown id gives a failure
 * status, false or null.
 */
using System.Numerics;

namespace Lantern.Engine;

public sealed class NavModule : INavModule
{
    private readonly Dictionary<int, Held> maps = [];
    private Action<string> tell = _ => { };

    public void SetMessageCallback(Action<string> callback) => tell = callback;

    public string Hello() => "Navigation on grids is ready.";

    public bool Start() => true;

    public void End() => maps.Clear();

    public bool LoadMap(int id, string path)
    {
        try
        {
            // The entry is replaced only after the whole file was read, so a failed load keeps an
            // older map under this id. A successful one drops that map's stored results with it.
            maps[id] = new Held(new NavMap(NavFile.Read(File.ReadAllBytes(path))));
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            tell($"Cannot read the ground of map {id}, '{path}': {error.Message}.");
            return false;
        }
    }

    public bool FreeMap(int id) => maps.Remove(id);

    /// <summary>
    /// The old road goes at once, as it belongs to other ends. A failed search leaves the cells
    /// null, which makes Smooth return false.
    /// </summary>
    public uint FindPath(int id, Vector3 start, Vector3 end)
    {
        if (!maps.TryGetValue(id, out var map)) return NavStatus.Failure | NavStatus.InvalidParameter;
        (map.Start, map.End, map.Road) = (start, end, null);
        map.Cells = map.Map.FindCells(start, end);
        return map.Cells is null ? NavStatus.Failure : NavStatus.Success;
    }

    public bool Smooth(int id, float step, float slop)
    {
        if (!maps.TryGetValue(id, out var map) || map.Cells is null) return false;
        map.Road = map.Map.Walk(map.Cells, map.Start, map.End, step, slop);
        return true;
    }

    public uint Raycast(int id, Vector3 from, Vector3 to)
    {
        if (!maps.TryGetValue(id, out var map)) return NavStatus.Failure | NavStatus.InvalidParameter;
        var grid = map.Map.Grid;
        map.Hit = null;
        if (grid.Snap(from.X, from.Z) is not { } start) return NavStatus.Failure;
        var stop = grid.Stop(new Vector2(start.X, start.Z), new Vector2(to.X, to.Z));
        // A blocked line is a success too: its hit then lies short of the target.
        map.Hit = grid.Snap(stop.X, stop.Y) ?? start;
        return NavStatus.Success;
    }

    public IReadOnlyList<int>? PathCells(int id) => maps.GetValueOrDefault(id)?.Cells;

    public IReadOnlyList<Vector3>? Road(int id) => maps.GetValueOrDefault(id)?.Road;

    public Vector3? Nearest(int id, Vector3 point) => Grid(id)?.Snap(point.X, point.Z);

    public Vector3? Hit(int id) => maps.GetValueOrDefault(id)?.Hit;

    public Vector3? Origin(int id) => Grid(id)?.Origin;

    public Vector2? Size(int id) => Grid(id) is { } grid ? new Vector2(grid.Width, grid.Height) : null;

    public NavGrid? Grid(int id) => maps.GetValueOrDefault(id)?.Map.Grid;

    private sealed class Held(NavMap map)
    {
        public NavMap Map => map;
        public Vector3 Start, End;
        public List<int>? Cells;
        public List<Vector3>? Road;
        public Vector3? Hit;
    }
}
