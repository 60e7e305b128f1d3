using System.Numerics;

namespace Lantern.Forge;

/// <summary>Far versions come from the same recipes: their surfaces just keep fewer points.</summary>
public sealed partial class MeshBuilder
{
    private List<Row> Thinned(IReadOnlyList<Row> rows, bool around)
    {
        int columns = rows[0].Points.Length;
        // Bands and small pieces have no point to spare.
        var step = around && columns >= 8 ? Math.Min(Coarse, columns / 4) : 1;
        // Balls and tips keep a middle.
        int stride = Math.Clamp(rows.Count / 2, 1, Coarse), last = 0;
        var kept = new List<Row>();
        for (int r = 0; r < rows.Count; r++)
        {
            // Edges stay where they are: those of the shape, of its colours, and the sharp ones.
            bool edge = r == 0 || r == rows.Count - 1 || rows[r].Paint != rows[r - 1].Paint || rows[r].Paint != rows[r + 1].Paint
                || Same(rows[r].Points, rows[r - 1].Points) || Same(rows[r].Points, rows[r + 1].Points);
            if (!edge && r - last < stride) continue;
            last = r;
            kept.Add(new Row(Thinned(rows[r].Points, step), rows[r].Paint));
        }
        return kept;
    }

    private static Vector3[] Thinned(Vector3[] points, int step) => step == 1 ? points : [.. points.Where((_, i) => i % step == 0)];
}
