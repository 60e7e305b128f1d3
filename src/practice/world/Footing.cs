using System.Numerics;

namespace Lantern.Practice;

/// <summary>Where one can walk on a map. Without a grid everything is a meadow.</summary>
public sealed class Footing(NavGrid? grid)
{
    private readonly NavMap? map = grid is null ? null : new NavMap(grid);

    /// <summary>Reads the grids that the forge made; none where it made none.</summary>
    public static Func<string, NavGrid?> Forged(string? assets) => name =>
    {
        if (assets is null) return null;
        var file = Path.Combine(assets, "data", "vdm", name + ".bin");
        return File.Exists(file) ? NavFile.Read(File.ReadAllBytes(file)) : null;
    };

    /// <summary>The point itself or one right beside it; none where nobody can stand.</summary>
    public (float X, float Y)? Stand(float x, float y)
    {
        if (map is null) return (x, y);
        return map.Grid.Snap(x, y) is { } ground ? (ground.X, ground.Z) : null;
    }

    /// <summary>Whoever swims or rows there is ashore.</summary>
    public bool IsDry(float x, float y) => map is not null && !map.Grid.IsWater(x, y);

    /// <summary>How far one gets in a straight line.</summary>
    public (float X, float Y) Stop(float fromX, float fromY, float toX, float toY)
    {
        if (map is null || map.Grid.Snap(fromX, fromY) is not { } start) return (toX, toY);
        var stop = map.Grid.Stop(new Vector2(start.X, start.Z), new Vector2(toX, toY));
        return (stop.X, stop.Y);
    }

    /// <summary>The point that one reaches on the way to another within some length, around whatever stands between.</summary>
    public (float X, float Y) Stride(float fromX, float fromY, float toX, float toY, float length)
    {
        var (from, to) = (new Vector2(fromX, fromY), new Vector2(toX, toY));
        if (map is not null && map.Grid.Reach(from, to) < 1) to = Corner(from, to, length);
        var distance = Vector2.Distance(from, to);
        var end = distance <= length ? to : Vector2.Lerp(from, to, length / distance);
        return (end.X, end.Y);
    }

    /// <summary>The next turn of the road.</summary>
    private Vector2 Corner(Vector2 from, Vector2 to, float length)
    {
        var (start, end) = (new Vector3(from.X, 0, from.Y), new Vector3(to.X, 0, to.Y));
        if (map!.FindCells(start, end) is not { } cells) return from;
        var road = map.Walk(cells, start, end, length, 0.01f);
        var next = road.Find(point => Vector2.Distance(new Vector2(point.X, point.Z), from) > 0.1f);
        return next == default ? from : new Vector2(next.X, next.Z);
    }
}
