using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// Darkens what lies in corners: under sleeves and eaves, behind collars. Space is cut into cells, each cell that holds
/// something is marked, and every vertex counts the marked cells before it.
/// </summary>
public static class Occlusion
{
    private static readonly Vector3[] Around = Directions(14);

    /// <param name="cell">Size of a cell in metres; corners up to about three cells wide get dark.</param>
    /// <param name="strength">0 for nothing, 1 for black in the deepest corner.</param>
    public static void Bake(MeshBuilder mesh, float cell, float strength)
    {
        var vertices = mesh.Vertices;
        if (vertices.Length == 0) return;
        var grid = new Grid(vertices, cell);
        grid.Mark(vertices, mesh.Corners);

        int[] near = grid.Steps(Around, 0.9f), far = grid.Steps(Around, 2.1f);
        var dark = new float[vertices.Length];
        for (int i = 0; i < dark.Length; i++)
        {
            var normal = vertices[i].Normal;
            // Begins beyond the cells of the own surface.
            int start = grid.Cell(vertices[i].Position + normal * cell * 1.5f);
            float hidden = 0, all = 0;
            for (int k = 0; k < Around.Length; k++)
            {
                float facing = Vector3.Dot(Around[k], normal);
                if (facing < 0.1f) continue;
                all += facing;
                if (grid.Filled[start + near[k]]) hidden += facing;
                else if (grid.Filled[start + far[k]]) hidden += facing * 0.6f;
            }
            dark[i] = hidden / MathF.Max(all, 0.01f) * strength;
        }
        Soften(dark, mesh.Corners);
        for (int i = 0; i < dark.Length; i++)
        {
            ref var paint = ref vertices[i].Paint;
            if (paint.Glow > 0) continue;
            // Strong parts of a colour lose less than weak ones, so corners turn deep and white cloth stays clean.
            paint = paint with { Rgb = paint.Rgb * (Vector3.One - dark[i] * (new Vector3(1.15f) - paint.Rgb * 0.6f)) };
        }
    }

    /// <summary>Cells are coarse; sharing the result over each triangle hides their steps.</summary>
    private static void Soften(float[] dark, ReadOnlySpan<int> corners)
    {
        var sum = new float[dark.Length];
        var count = new int[dark.Length];
        for (int i = 0; i < corners.Length; i += 3)
        {
            float mean = (dark[corners[i]] + dark[corners[i + 1]] + dark[corners[i + 2]]) / 3;
            for (int k = i; k < i + 3; k++)
            {
                sum[corners[k]] += mean;
                count[corners[k]]++;
            }
        }
        for (int i = 0; i < dark.Length; i++)
            if (count[i] > 0) dark[i] = sum[i] / count[i];
    }

    /// <summary>Directions spread evenly over a ball.</summary>
    private static Vector3[] Directions(int count)
    {
        var result = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            float y = 1 - 2 * (i + 0.5f) / count, ring = MathF.Sqrt(1 - y * y), turn = i * 2.39996f;
            result[i] = new Vector3(MathF.Cos(turn) * ring, y, MathF.Sin(turn) * ring);
        }
        return result;
    }

    private sealed class Grid
    {
        // Room around the mesh, so that no look ever leaves the grid.
        private const int Margin = 5;

        private readonly Vector3 corner;
        private readonly float perMetre;
        private readonly int width, depth;

        public bool[] Filled { get; }

        public Grid(ReadOnlySpan<Vertex> vertices, float cell)
        {
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (ref readonly var vertex in vertices)
            {
                low = Vector3.Min(low, vertex.Position);
                high = Vector3.Max(high, vertex.Position);
            }
            perMetre = 1 / cell;
            corner = low - new Vector3(Margin * cell);
            var size = (high - low) * perMetre + new Vector3(Margin * 2 + 1);
            (width, depth) = ((int)size.X + 1, (int)size.Z + 1);
            Filled = new bool[width * depth * ((int)size.Y + 1)];
        }

        public int Cell(Vector3 point)
        {
            var at = (point - corner) * perMetre;
            return ((int)at.Y * depth + (int)at.Z) * width + (int)at.X;
        }

        /// <summary>How far apart in the array two cells are that lie in these directions from each other.</summary>
        public int[] Steps(Vector3[] directions, float cells) => Array.ConvertAll(directions, way =>
            ((int)MathF.Round(way.Y * cells) * depth + (int)MathF.Round(way.Z * cells)) * width + (int)MathF.Round(way.X * cells));

        public void Mark(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners)
        {
            for (int i = 0; i < corners.Length; i += 3)
            {
                var a = vertices[corners[i]].Position;
                var ab = vertices[corners[i + 1]].Position - a;
                var ac = vertices[corners[i + 2]].Position - a;
                float longest = MathF.Sqrt(MathF.Max(ab.LengthSquared(), MathF.Max(ac.LengthSquared(), (ac - ab).LengthSquared())));
                int steps = Math.Clamp((int)MathF.Ceiling(longest * perMetre), 1, 60);
                for (int u = 0; u <= steps; u++)
                    for (int v = 0; v <= steps - u; v++)
                        Filled[Cell(a + ab * (u / (float)steps) + ac * (v / (float)steps))] = true;
            }
        }
    }
}
