using System.Numerics;

namespace Lantern.Engine;

/// <summary>Straight ways over a grid.</summary>
public static class NavRay
{
    /// <summary>The share of the way from one place to another, 0 to 1, that can be walked without a turn.</summary>
    /// <param name="dry">Water stops it too.</param>
    public static float Reach(this NavGrid grid, Vector2 from, Vector2 to, bool dry = false)
    {
        // In cells. Doubles: a long flat ray must not slip past a corner.
        double x = (from.X - grid.Origin.X) / grid.Cell, z = (from.Y - grid.Origin.Z) / grid.Cell;
        double alongX = (to.X - from.X) / grid.Cell, alongZ = (to.Y - from.Y) / grid.Cell;
        var (column, row) = grid.CellAt(from.X, from.Y);
        var (lastColumn, lastRow) = grid.CellAt(to.X, to.Y);
        int stepX = Math.Sign(lastColumn - column), stepZ = Math.Sign(lastRow - row);
        // When the ray leaves the present column and row, as shares of its length.
        var nextX = stepX == 0 ? double.PositiveInfinity : (column + (stepX > 0 ? 1 : 0) - x) / alongX;
        var nextZ = stepZ == 0 ? double.PositiveInfinity : (row + (stepZ > 0 ? 1 : 0) - z) / alongZ;
        // Places are rounded: what passes a corner by a hair counts as through it, from wherever on the way one looks.
        var hair = 1e-4 / Math.Max(Math.Abs(alongX), Math.Abs(alongZ));
        if (!Free(grid, column, row, dry)) return 0;

        while (column != lastColumn || row != lastRow)
        {
            double here;
            if (Math.Abs(nextX - nextZ) < hair)
            {
                // Through a corner: not between two blocked cells.
                here = Math.Min(nextX, nextZ);
                if (!Free(grid, column + stepX, row, dry) || !Free(grid, column, row + stepZ, dry)) return (float)here;
                StepX();
                StepZ();
            }
            else if (nextX < nextZ)
            {
                here = nextX;
                StepX();
            }
            else
            {
                here = nextZ;
                StepZ();
            }
            if (!Free(grid, column, row, dry)) return (float)Math.Clamp(here, 0, 1);
        }
        return 1;

        void StepX()
        {
            column += stepX;
            nextX = column == lastColumn ? double.PositiveInfinity : nextX + stepX / alongX;
        }

        void StepZ()
        {
            row += stepZ;
            nextZ = row == lastRow ? double.PositiveInfinity : nextZ + stepZ / alongZ;
        }
    }

    /// <summary>The farthest place that a straight walk gets to.</summary>
    public static Vector2 Stop(this NavGrid grid, Vector2 from, Vector2 to)
    {
        var share = grid.Reach(from, to);
        if (share >= 1) return to;
        // A hair before the obstacle, so that the place itself is still on the ground.
        var length = Vector2.Distance(from, to);
        return Vector2.Lerp(from, to, Math.Max(0, share - grid.Cell / 128 / length));
    }

    private static bool Free(NavGrid grid, int column, int row, bool dry)
    {
        var area = grid.AreaAt(column, row);
        return (area & NavGrid.Walkable) != 0 && (!dry || (area & NavGrid.Water) == 0);
    }
}
