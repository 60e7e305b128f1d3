using System.Numerics;
using System.Runtime.InteropServices;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Draws triangles without a graphics card, straight ahead and without perspective. Used for shadows that never move and for
/// the pictures of maps.
/// </summary>
/// <param name="look">From the world into the picture: x and y in points, z towards the viewer.</param>
/// <param name="coloured">Shadows need only the depth.</param>
public sealed class Canvas(int width, int height, Matrix4x4 look, bool coloured = true)
{
    public int Width => width;

    public int Height => height;

    /// <summary>How near the nearest surface is at each point; the larger the nearer.</summary>
    public float[] Depth { get; } = Empty(width * height);

    /// <summary>Its colour, and where it looks.</summary>
    public Vector3[] Colours { get; } = new Vector3[coloured ? width * height : 0];

    public Vector3[] Normals { get; } = new Vector3[coloured ? width * height : 0];

    public Vector3 Place(Vector3 world) => Vector3.Transform(world, look);

    public void Draw(MeshData mesh, Matrix4x4 world, float shade = 0)
    {
        var size = mesh.Layout.Size;
        var corners = new Corner[mesh.VertexCount];
        for (var i = 0; i < corners.Length; i++)
        {
            var vertex = MemoryMarshal.Read<SurfaceVertex>(mesh.Vertices.AsSpan(i * size));
            corners[i] = new Corner(
                Place(Vector3.Transform(vertex.Place, world)), Unpack(vertex.Colour) * (1 + shade),
                Vector3.TransformNormal(Unpack(vertex.Normal) * 2 - Vector3.One, world));
        }
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            Fill(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]]);
        }
    }

    private void Fill(in Corner a, in Corner b, in Corner c)
    {
        var area = Cross(b.At - a.At, c.At - a.At);
        if (MathF.Abs(area) < 1e-6f) return;
        int left = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.At.X, MathF.Min(b.At.X, c.At.X)) - 0.5f));
        int right = Math.Min(width - 1, (int)MathF.Floor(MathF.Max(a.At.X, MathF.Max(b.At.X, c.At.X)) - 0.5f));
        int low = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.At.Y, MathF.Min(b.At.Y, c.At.Y)) - 0.5f));
        int high = Math.Min(height - 1, (int)MathF.Floor(MathF.Max(a.At.Y, MathF.Max(b.At.Y, c.At.Y)) - 0.5f));
        for (var y = low; y <= high; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var point = new Vector3(x + 0.5f, y + 0.5f, 0);
                float u = Cross(b.At - point, c.At - point) / area, v = Cross(c.At - point, a.At - point) / area, w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0) continue;
                var depth = a.At.Z * u + b.At.Z * v + c.At.Z * w;
                var index = y * width + x;
                if (depth <= Depth[index]) continue;
                Depth[index] = depth;
                if (!coloured) continue;
                Colours[index] = a.Colour * u + b.Colour * v + c.Colour * w;
                Normals[index] = a.Normal * u + b.Normal * v + c.Normal * w;
            }
        }
    }

    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;

    private static Vector3 Unpack(uint bytes) => new Vector3(bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255) / 255;

    private static float[] Empty(int size)
    {
        var depths = new float[size];
        Array.Fill(depths, float.MinValue);
        return depths;
    }

    private readonly record struct Corner(Vector3 At, Vector3 Colour, Vector3 Normal);
}
