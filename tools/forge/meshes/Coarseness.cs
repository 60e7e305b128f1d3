using System.Numerics;

namespace Lantern.Forge;

/// <summary>Far versions come from the same recipes: their surfaces just keep fewer points.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>All points of one bone that share a cube of that size become one; triangles that vanish by it are left out.</summary>
    public MeshBuilder Merged(float cube)
    {
        var cubes = vertices.Select(vertex => (Vector3.Round(vertex.Position / cube), vertex.Skin.First)).ToArray();
        var middles = Enumerable.Range(0, cubes.Length).GroupBy(i => cubes[i], i => vertices[i].Position)
            .ToDictionary(points => points.Key, points => points.Aggregate(Vector3.Add) / points.Count());
        var merged = new MeshBuilder();
        var numbers = new Dictionary<int, int>();
        foreach (var triangle in corners.Chunk(3).Where(triangle => triangle.DistinctBy(corner => cubes[corner]).Count() == 3))
        {
            foreach (var corner in triangle)
            {
                if (numbers.TryAdd(corner, numbers.Count)) merged.vertices.Add(vertices[corner] with { Position = middles[cubes[corner]] });
                merged.corners.Add(numbers[corner]);
            }
        }
        return merged;
    }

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
