using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The cheapest chain of cells between two places (A*). Costs are small whole numbers, so the open cells wait in a ring of
/// buckets instead of a heap; nothing is cleared between two searches.
/// </summary>
internal sealed class NavSearch
{
    private const int Straight = 10;
    private const int Slanted = 14;
    /// <summary>Swimming costs more than this many steps on land: roads cross bridges.</summary>
    private const int WaterFactor = 2;

    private static readonly (int X, int Z, int Cost)[] Ways =
    [
        (1, 0, Straight), (-1, 0, Straight), (0, 1, Straight), (0, -1, Straight),
        (1, 1, Slanted), (1, -1, Slanted), (-1, 1, Slanted), (-1, -1, Slanted),
    ];

    private readonly NavGrid grid;
    private readonly int[] cost, cameFrom, seenIn, doneIn;
    private readonly int[] buckets;
    private readonly Dictionary<int, List<int>> leaps = [];
    private readonly List<(int Cell, int Next)> waiting = [];
    private int search, targetColumn, targetRow;

    public NavSearch(NavGrid grid)
    {
        this.grid = grid;
        cost = new int[grid.Areas.Length];
        cameFrom = new int[cost.Length];
        seenIn = new int[cost.Length];
        doneIn = new int[cost.Length];
        var longest = Slanted * 2 * WaterFactor;
        for (var i = 0; i < grid.Links.Length; i++)
        {
            var (from, to) = Ends(grid.Links[i]);
            if (from < 0 || to < 0) continue;
            if (!leaps.TryGetValue(from, out var list)) leaps[from] = list = [];
            list.Add(to);
            longest = Math.Max(longest, 2 * Distance(from, to));
        }
        buckets = new int[BitOperations.RoundUpToPowerOf2((uint)longest + 1)];
    }

    public List<int>? Find(int from, int to)
    {
        search++;
        (targetColumn, targetRow) = (to % grid.Columns, to / grid.Columns);
        Array.Fill(buckets, -1);
        waiting.Clear();
        Offer(from, -1, 0);
        for (var (total, left) = (Distance(from, to), 1); left > 0; total++)
        {
            ref var bucket = ref buckets[total & (buckets.Length - 1)];
            while (bucket >= 0)
            {
                var (cell, next) = waiting[bucket];
                bucket = next;
                left--;
                if (doneIn[cell] == search) continue;
                doneIn[cell] = search;
                if (cell == to) return Trace(to);
                left += Spread(cell);
            }
        }
        return null;
    }

    private int Spread(int cell)
    {
        var (offered, column, row) = (0, cell % grid.Columns, cell / grid.Columns);
        foreach (var (x, z, way) in Ways)
        {
            var area = grid.AreaAt(column + x, row + z);
            if ((area & NavGrid.Walkable) == 0) continue;
            // No way between two corners that touch, nor around one.
            if (way == Slanted && !(grid.IsWalkable(column + x, row) && grid.IsWalkable(column, row + z))) continue;
            var factor = (area & NavGrid.Water) != 0 ? WaterFactor : 1;
            offered += Offer(cell + z * grid.Columns + x, cell, cost[cell] + way * factor);
        }
        if (leaps.Count == 0 || !leaps.TryGetValue(cell, out var ends)) return offered;
        foreach (var end in ends) offered += Offer(end, cell, cost[cell] + Distance(cell, end));
        return offered;
    }

    private int Offer(int cell, int from, int price)
    {
        if (seenIn[cell] == search && cost[cell] <= price) return 0;
        seenIn[cell] = search;
        cost[cell] = price;
        cameFrom[cell] = from;
        var total = price + Distance(cell, targetRow * grid.Columns + targetColumn);
        ref var bucket = ref buckets[total & (buckets.Length - 1)];
        waiting.Add((cell, bucket));
        bucket = waiting.Count - 1;
        return 1;
    }

    private int Distance(int from, int to)
    {
        var x = Math.Abs(from % grid.Columns - to % grid.Columns);
        var z = Math.Abs(from / grid.Columns - to / grid.Columns);
        return Straight * Math.Max(x, z) + (Slanted - Straight) * Math.Min(x, z);
    }

    private (int From, int To) Ends(NavLink link) => (CellOf(link.From), CellOf(link.To));

    private int CellOf(Vector2 place)
    {
        var (column, row) = grid.CellAt(place.X, place.Y);
        return grid.IsWalkable(column, row) ? row * grid.Columns + column : -1;
    }

    private List<int> Trace(int cell)
    {
        var path = new List<int>();
        for (; cell >= 0; cell = cameFrom[cell]) path.Add(cell);
        path.Reverse();
        return path;
    }
}
