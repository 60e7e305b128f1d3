/*
 * Finds the cheapest chain of walkable cells on a grid, over its eight neighbours and the links
 * between distant places. Find takes cells in order of cost so far plus estimate to the target,
 * Spread prices what can be reached from each, Offer records a better price and queues the cell,
 * and Trace follows the predecessors back. The arrays belong to the instance and serve each search
 * in turn, so two searches must not overlap on one object.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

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
    private readonly Visit[] visits;
    private readonly int[] buckets;
    /// <summary>
    /// From a cell to the cells its links end in. Links count one way only.
    /// </summary>
    private readonly Dictionary<int, List<int>> leaps = [];
    private (int Cell, int Next)[] waiting = new (int, int)[1024];
    private int search, targetColumn, targetRow, waitingCount;

    public NavSearch(NavGrid grid)
    {
        this.grid = grid;
        visits = new Visit[grid.Areas.Length];
        // The most by which one step can raise cost plus estimate: its price and as much again for
        // the estimate. The ring must be longer than that, or two different totals would share a
        // bucket. With short links only, 14 * 2 * 2 = 56 gives 64 buckets.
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
        // Marks from earlier searches carry smaller numbers and so count as unset; a fresh array
        // holds 0, and the first search is 1.
        search++;
        (targetColumn, targetRow) = (to % grid.Columns, to / grid.Columns);
        // A search that reaches its target leaves entries behind, whose indices mean nothing once
        // the waiting list starts again.
        Array.Fill(buckets, -1);
        waitingCount = 0;
        var left = 0;
        Offer(from, from % grid.Columns, from / grid.Columns, -1, 0, ref left);
        for (var total = ToTarget(from % grid.Columns, from / grid.Columns); left > 0; total++)
        {
            // By reference, because Spread may add cells with this same total, and they must be
            // taken before moving on.
            ref var bucket = ref buckets[total & (buckets.Length - 1)];
            while (bucket >= 0)
            {
                var (cell, next) = waiting[bucket];
                // Must come before Spread, which may put a new head into this bucket.
                bucket = next;
                left--;
                // A cell that became cheaper was queued again; its older entries are skipped here.
                if (visits[cell].DoneIn == search) continue;
                visits[cell].DoneIn = search;
                if (cell == to) return Trace(to);
                Spread(cell, ref left);
            }
        }
        return null;
    }

    private void Spread(int cell, ref int left)
    {
        int column = cell % grid.Columns, row = cell / grid.Columns, price = visits[cell].Cost;
        var areas = grid.Areas;
        foreach (ref readonly var way in Ways.AsSpan())
        {
            int toColumn = column + way.X, toRow = row + way.Z;
            // As unsigned, -1 becomes huge, so one comparison checks both edges. Without it, a
            // step left from column 0 would land at the end of the row before.
            if ((uint)toColumn >= (uint)grid.Columns || (uint)toRow >= (uint)grid.Rows) continue;
            var to = cell + way.Z * grid.Columns + way.X;
            var area = areas[to];
            if ((area & NavGrid.Walkable) == 0 || visits[to].DoneIn == search) continue;
            // No way between two corners that touch, nor around one.
            if (way.Cost == Slanted && (areas[cell + way.X] & areas[cell + way.Z * grid.Columns] & NavGrid.Walkable) == 0) continue;
            // The cell entered sets the price: a straight step into water costs 20, one out of it
            // onto land 10.
            var factor = (area & NavGrid.Water) != 0 ? WaterFactor : 1;
            Offer(to, toColumn, toRow, cell, price + way.Cost * factor, ref left);
        }
        if (leaps.Count == 0 || !leaps.TryGetValue(cell, out var ends)) return;
        foreach (var end in ends) Offer(end, end % grid.Columns, end / grid.Columns, cell, price + Distance(cell, end), ref left);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Offer(int cell, int column, int row, int from, int price, ref int left)
    {
        ref var visit = ref visits[cell];
        // Also turns away leaps to finished cells, whose cost can no longer be beaten.
        if (visit.SeenIn == search && visit.Cost <= price) return;
        (visit.SeenIn, visit.Cost, visit.CameFrom) = (search, price, from);
        ref var bucket = ref buckets[price + ToTarget(column, row) & (buckets.Length - 1)];
        if (waitingCount == waiting.Length) Array.Resize(ref waiting, waitingCount * 2);
        waiting[waitingCount] = (cell, bucket);
        bucket = waitingCount++;
        left++;
    }

    private int ToTarget(int column, int row) => Length(Math.Abs(column - targetColumn), Math.Abs(row - targetRow));

    private int Distance(int from, int to) =>
        Length(Math.Abs(from % grid.Columns - to % grid.Columns), Math.Abs(from / grid.Columns - to / grid.Columns));

    /// <summary>
    /// Slanted steps for the shorter side, straight ones for the rest: 3 by 1 gives 30 + 4 = 34,
    /// which is 20 + 14. No real way costs less, so the first arrival at the target is the
    /// cheapest.
    /// </summary>
    private static int Length(int x, int z) => x > z ? Straight * x + (Slanted - Straight) * z : Straight * z + (Slanted - Straight) * x;

    private (int From, int To) Ends(NavLink link) => (CellOf(link.From), CellOf(link.To));

    private int CellOf(Vector2 place)
    {
        var (column, row) = grid.CellAt(place.X, place.Y);
        return grid.IsWalkable(column, row) ? row * grid.Columns + column : -1;
    }

    private List<int> Trace(int cell)
    {
        var path = new List<int>();
        // The start has -1 as its predecessor, which ends the walk.
        for (; cell >= 0; cell = visits[cell].CameFrom) path.Add(cell);
        path.Reverse();
        return path;
    }

    /// <summary>What a search knows of a cell, side by side so that one fetch brings it all.</summary>
    private struct Visit
    {
        public int Cost, CameFrom, SeenIn, DoneIn;
    }
}
