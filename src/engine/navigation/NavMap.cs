using System.Numerics;

namespace Lantern.Engine;

/// <summary>Roads over one grid.</summary>
public sealed class NavMap(NavGrid grid)
{
    private const int Islands = 64;

    private readonly ulong[] reachable = JoinIslands(grid);
    private NavSearch? search;

    public NavGrid Grid => grid;

    /// <summary>The cells of the cheapest way, or none where no way leads.</summary>
    public List<int>? FindCells(Vector3 start, Vector3 end)
    {
        if (grid.Snap(start.X, start.Z) is not { } from || grid.Snap(end.X, end.Z) is not { } to) return null;
        var (first, last) = (CellOf(from), CellOf(to));
        if ((reachable[IslandOf(grid.Areas[first])] >> IslandOf(grid.Areas[last]) & 1) == 0) return null;
        search ??= new NavSearch(grid);
        return search.Find(first, last);
    }

    /// <summary>The road through these cells as points on the ground, from start to end, no farther apart than a step.</summary>
    public List<Vector3> Walk(List<int> cells, Vector3 start, Vector3 end, float step, float slop)
    {
        if (grid.Snap(start.X, start.Z) is not { } from || grid.Snap(end.X, end.Z) is not { } to) return [];
        var corners = NavRoad.Tighten(grid, cells, new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));
        return NavRoad.Measure(grid, corners, step, slop);
    }

    private int CellOf(Vector3 place)
    {
        var (column, row) = grid.CellAt(place.X, place.Z);
        return row * grid.Columns + column;
    }

    private static int IslandOf(byte area) => area >> NavGrid.IslandShift;

    /// <summary>For each island the others that leaps lead to. Number 0 holds all that were too small to be counted.</summary>
    private static ulong[] JoinIslands(NavGrid grid)
    {
        var joined = new ulong[Islands];
        for (var i = 0; i < Islands; i++) joined[i] = 1UL << i | 1;
        joined[0] = ulong.MaxValue;
        for (var changed = true; changed;)
        {
            changed = false;
            foreach (var link in grid.Links)
            {
                var (from, to) = (IslandAt(grid, link.From), IslandAt(grid, link.To));
                for (var i = 0; i < Islands; i++)
                {
                    if ((joined[i] >> from & 1) == 0 || (joined[i] | joined[to]) == joined[i]) continue;
                    joined[i] |= joined[to];
                    changed = true;
                }
            }
        }
        return joined;
    }

    private static int IslandAt(NavGrid grid, Vector2 place)
    {
        var (column, row) = grid.CellAt(place.X, place.Y);
        return IslandOf(grid.AreaAt(column, row));
    }
}
