using System.Numerics;

namespace Lantern.Engine;

/// <summary>What one sees of the ground.</summary>
public static class NavSight
{
    private const int Halvings = 12;

    /// <summary>Where a slanting line of sight first meets the ground, walkable or not; none when it leaves the map before.</summary>
    public static Vector3? Meet(this NavGrid grid, Vector3 from, Vector3 way, float longest)
    {
        var step = grid.Cell;
        for (var far = step; far <= longest; far += step)
        {
            var at = from + way * far;
            if (Above(grid, at)) continue;
            var near = far - step;
            for (var i = 0; i < Halvings; i++)
            {
                var middle = (near + far) / 2;
                if (Above(grid, from + way * middle)) near = middle;
                else far = middle;
            }
            at = from + way * far;
            return Inside(grid, at) ? at : null;
        }
        return null;
    }

    private static bool Above(NavGrid grid, Vector3 at) => at.Y > grid.Ground(at.X, at.Z);

    private static bool Inside(NavGrid grid, Vector3 at) =>
        at.X >= grid.Origin.X && at.Z >= grid.Origin.Z && at.X <= grid.Origin.X + grid.Width && at.Z <= grid.Origin.Z + grid.Height;
}
