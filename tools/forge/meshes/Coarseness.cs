using System.Numerics;

namespace Lantern.Forge;

/// <summary>Far versions come from the same recipes: their surfaces just keep fewer points.</summary>
public sealed partial class MeshBuilder
{
    private List<Row> Thinned(IReadOnlyList<Row> rows, bool around)
    {
        int columns = rows[0].Points.Length, fewest = around ? 4 : 2;
        var step = Math.Min(Coarse, Math.Max(1, columns / fewest));
        var kept = new List<Row>();
        int last = 0;
        for (int r = 0; r < rows.Count; r++)
        {
            // Edges stay where they are: those of the shape, of its colours, and the sharp ones.
            bool edge = r == 0 || r == rows.Count - 1 || rows[r].Paint != rows[r - 1].Paint || rows[r].Paint != rows[r + 1].Paint
                || Same(rows[r].Points, rows[r - 1].Points) || Same(rows[r].Points, rows[r + 1].Points);
            if (!edge && r - last < Coarse) continue;
            last = r;
            kept.Add(new Row(Thinned(rows[r].Points, step, around), rows[r].Paint));
        }
        return kept;
    }

    private static Vector3[] Thinned(Vector3[] points, int step, bool around)
    {
        var kept = new List<Vector3>();
        for (int i = 0; i < points.Length; i += step) kept.Add(points[i]);
        if (!around && (points.Length - 1) % step != 0) kept.Add(points[^1]);
        return [.. kept];
    }
}
