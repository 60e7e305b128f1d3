/*
 * Flood-fills walkable cells over their four sides, ranks the islands found by size and writes
 * each rank above the two flag bits of its cells.
 */
namespace Lantern.Engine;

/// <summary>Numbers what hangs together, so that an unreachable place is known without a search.</summary>
public static class NavIslands
{
    /// <summary>
    /// The largest number that fits into the six bits left above the two flags.
    /// </summary>
    private const int Most = 63;

    /// <summary>Writes the numbers 1 to 63 into the areas, the largest islands first; what is left over gets 0.</summary>
    public static void Number(byte[] areas, int columns)
    {
        var islandOf = new int[areas.Length];
        // Entry 0 stands for cells of no island, so real islands count from 1 and rank 0 remains
        // for walls.
        var sizes = new List<int> { 0 };
        var open = new Stack<int>();
        for (var start = 0; start < areas.Length; start++)
        {
            if (!IsFree(start)) continue;
            sizes.Add(0);
            Take(start);
            while (open.TryPop(out var cell))
            {
                sizes[^1]++;
                // The column checks keep the fill from wrapping into the next row.
                if (cell % columns > 0) Take(cell - 1);
                if (cell % columns < columns - 1) Take(cell + 1);
                if (cell >= columns) Take(cell - columns);
                if (cell + columns < areas.Length) Take(cell + columns);
            }
        }

        // With sizes 5 and 40 the second island gets rank 1, and its dry cells become 1 << 2 | 1 =
        // 5.
        var ranks = new int[sizes.Count];
        var largest = Enumerable.Range(1, sizes.Count - 1).OrderByDescending(island => sizes[island]).Take(Most).ToArray();
        for (var i = 0; i < largest.Length; i++) ranks[largest[i]] = i + 1;
        for (var i = 0; i < areas.Length; i++)
        {
            areas[i] = (byte)(areas[i] & (NavGrid.Walkable | NavGrid.Water) | ranks[islandOf[i]] << NavGrid.IslandShift);
        }

        bool IsFree(int cell) => (areas[cell] & NavGrid.Walkable) != 0 && islandOf[cell] == 0;

        void Take(int cell)
        {
            if (!IsFree(cell)) return;
            // Marked before it is pushed, so no cell is stacked or counted twice.
            islandOf[cell] = sizes.Count - 1;
            open.Push(cell);
        }
    }
}
