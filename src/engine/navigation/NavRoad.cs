using System.Numerics;

namespace Lantern.Engine;

/// <summary>From a chain of cells to a road that a person would walk.</summary>
internal static class NavRoad
{
    /// <summary>The corners of the way, each leap as two of them in a row; the first and last are the given places.</summary>
    public static List<Corner> Tighten(NavGrid grid, List<int> cells, Vector2 start, Vector2 end)
    {
        var corners = new List<Corner>();
        var first = 0;
        for (var i = 1; i < cells.Count; i++)
        {
            if (AreNeighbours(grid, cells[i - 1], cells[i])) continue;
            var link = grid.Links.First(link => IsAt(grid, link.From, cells[i - 1]) && IsAt(grid, link.To, cells[i]));
            TightenLeg(grid, cells[first..i], start, link.From, corners);
            corners[^1] = corners[^1] with { Leaps = true };
            (start, first) = (link.To, i);
        }
        TightenLeg(grid, cells[first..], start, end, corners);
        return corners;
    }

    /// <summary>Points along the corners, no farther apart than a step; none where somebody flies.</summary>
    public static List<Vector3> Measure(NavGrid grid, List<Corner> corners, float step, float slop)
    {
        var points = new List<Vector3>();
        for (var i = 0; i < corners.Count; i++)
        {
            var here = corners[i].Place;
            if (i > 0 && !corners[i - 1].Leaps)
            {
                var before = corners[i - 1].Place;
                var pieces = (int)MathF.Ceiling(Vector2.Distance(before, here) / step);
                for (var k = 1; k < pieces; k++) Add(Vector2.Lerp(before, here, k / (float)pieces));
            }
            Add(here);
        }
        return points;

        void Add(Vector2 place)
        {
            if (grid.Snap(place.X, place.Y) is not { } point) return;
            if (points.Count > 1 && Vector3.Distance(points[^1], point) < slop) points.RemoveAt(points.Count - 1);
            points.Add(point);
        }
    }

    /// <summary>Looks from each corner as far along the cells as the view is free.</summary>
    private static void TightenLeg(NavGrid grid, List<int> cells, Vector2 start, Vector2 end, List<Corner> corners)
    {
        var lastWet = cells.FindLastIndex(cell => (grid.Areas[cell] & NavGrid.Water) != 0);
        corners.Add(new Corner(start, false));
        // The end may be in view although the cells on the way to it bend out of sight.
        for (var at = 0; !Sees(at, cells.Count - 1);)
        {
            var next = at + 1;
            while (next + 1 < cells.Count && Sees(at, next + 1)) next++;
            at = next;
            corners.Add(new Corner(PlaceOf(at), false));
        }
        corners.Add(new Corner(end, false));

        // A way that keeps out of the water must not be straightened through it.
        bool Sees(int from, int to) => grid.Reach(corners[^1].Place, PlaceOf(to), dry: !IsWet(from, to)) >= 1;
        bool IsWet(int from, int to)
        {
            if (lastWet < from) return false;
            for (var i = to; i >= from; i--)
            {
                if ((grid.Areas[cells[i]] & NavGrid.Water) != 0) return true;
            }
            return false;
        }

        Vector2 PlaceOf(int index) => index == cells.Count - 1 ? end : grid.Middle(cells[index]);
    }

    private static bool AreNeighbours(NavGrid grid, int a, int b) =>
        Math.Abs(a % grid.Columns - b % grid.Columns) <= 1 && Math.Abs(a / grid.Columns - b / grid.Columns) <= 1;

    private static bool IsAt(NavGrid grid, Vector2 place, int cell)
    {
        var (column, row) = grid.CellAt(place.X, place.Y);
        return row * grid.Columns + column == cell;
    }

    /// <param name="Leaps">Whether the way to the next corner goes through the air.</param>
    internal readonly record struct Corner(Vector2 Place, bool Leaps);
}
